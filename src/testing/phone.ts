/** Lets services believe that they run in the phone's app. */
import { Capacitor } from '@capacitor/core';
import { vi } from 'vitest';

export function pretendPhone(platform: 'ios' | 'android'): void {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
}
