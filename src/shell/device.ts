/** Knows what the app runs on, and closes the chat when the phone's app goes to sleep. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { later } from '../platform/later';
import { liveFields } from '../platform/live-fields';
import { NavigationService } from './navigation';

export type PlatformName = 'ios' | 'android' | 'web' | 'unknown';

const PROMPT_ENDS_AFTER_MS = 500;

@Injectable({ providedIn: 'root' })
export class DeviceService extends liveFields({
  platform: 'unknown' as PlatformName,
  operatingSystem: 'unknown',
  native: false,
  permissionPromptOpen: false,
}) {
  private readonly router = inject(Router);
  private readonly navigation = later(() => NavigationService);

  constructor() {
    super();
    const pauses = App.addListener('pause', () => this.leaveChat());
    inject(DestroyRef).onDestroy(() => void pauses.then(listener => listener.remove()));
    void this.getPlatform();
  }

  async getPlatform(): Promise<PlatformName> {
    if (this.platform === 'unknown') {
      const info = await Device.getInfo();
      // A pretended phone reads its information from the browser, which calls itself "web".
      const platform = Capacitor.getPlatform() as PlatformName;
      this.operatingSystem = platform === 'web' ? info.operatingSystem : platform;
      this.native = platform === 'ios' || platform === 'android';
      this.platform = platform;
    }
    return this.platform;
  }

  /** False in every browser, that of a phone included. */
  async isPhone(): Promise<boolean> {
    await this.getPlatform();
    return this.native;
  }

  /** While the phone asks the player something, it reports a pause that is none. */
  async withPermissionPrompt<T>(action: () => Promise<T>): Promise<T> {
    this.permissionPromptOpen = true;
    try {
      return await action();
    } finally {
      setTimeout(() => (this.permissionPromptOpen = false), PROMPT_ENDS_AFTER_MS);
    }
  }

  private leaveChat(): void {
    // A hidden browser tab is reported as a pause, too, but its player comes back to the chat.
    if (!Capacitor.isNativePlatform() || this.permissionPromptOpen) return;
    if (this.router.url.startsWith('/chat')) void this.navigation().pop();
  }
}
