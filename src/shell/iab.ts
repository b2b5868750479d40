/** Opens addresses outside the app, and the app's own page in the phone's settings. */
import { inject, Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { DeviceService } from './device';

/** Addresses come from content and players: nothing that runs or reads on the phone is opened. */
const SCHEMES = ['http:', 'https:', 'mailto:', 'tel:', 'itms-apps:', 'market:'];

function isOpenable(address: string): boolean {
  return URL.canParse(address, location.href) && SCHEMES.includes(new URL(address, location.href).protocol);
}

@Injectable({ providedIn: 'root' })
export class IabService {
  private readonly device = inject(DeviceService);

  create(address: string, _target?: string, _options?: unknown): void {
    void this.openSystem(address);
  }

  async openSystem(address: string): Promise<void> {
    if (!isOpenable(address)) return;
    if (!(await this.device.isPhone())) {
      window.open(address, '_blank', 'noopener');
      return;
    }
    try {
      await AppLauncher.openUrl({ url: address });
    } catch (error) {
      console.warn('Failed to open with AppLauncher, falling back to window.open:', error);
      window.open(address, '_system', 'noopener');
    }
  }

  async openSettings(): Promise<void> {
    const platform = await this.device.getPlatform();
    if (platform !== 'ios' && platform !== 'android') return;
    const { openPhoneSettings } = await import('../platform/phone/phone-settings');
    await openPhoneSettings(platform).catch(() => {});
  }
}
