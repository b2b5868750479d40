/** Opens the player's mail program with a letter to the support. */
import { inject, Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { SETTINGS } from '../platform/settings';
import { DeviceService } from './device';
import { InstanceService } from './instance';
import { VERSION } from './version';

@Injectable({ providedIn: 'root' })
export class MailService {
  private readonly instance = inject(InstanceService);
  private readonly device = inject(DeviceService);
  private readonly localization = inject(LocalizationService);
  private readonly auth = inject(Auth);

  /**
   * Arguments are accepted and ignored. A failure to open the mail program rejects to the caller.
   */
  async support(..._unused: unknown[]): Promise<void> {
    const appName = this.instance.instance === 'lkhapp' ? 'Larkmoor Hills' : 'Emberlace Society';
    // On an iPhone set to German the brackets read "(iOS | DE)".
    const subject = `${appName} (${await this.systemLabel()} | ${this.localization.lang})`;
    // "0" stands in the letter when nobody is signed in.
    const uid = this.auth.user()?.uid ?? '0';
    const body = `[Version ${VERSION} - ${uid}] ${this.localization.texts.mail_greeting}`;
    // Both parts are encoded, since a raw "&" or "#" in a text would cut the letter short.
    await AppLauncher.openUrl({
      url: `mailto:${SETTINGS.supportMail}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`,
    });
  }

  private async systemLabel(): Promise<string> {
    // Must come before operatingSystem is read, as getPlatform is what fills it.
    const platform = await this.device.getPlatform();
    if (platform === 'ios') return 'iOS';
    if (platform === 'android') return 'Android';
    // From here on the app runs in a browser: a phone's browser gets its own label, a desktop's
    // ends at "App".
    if (this.device.operatingSystem === 'ios') return this.localization.texts.mail_systemIosWeb;
    if (this.device.operatingSystem === 'android') return this.localization.texts.mail_systemAndroidWeb;
    return 'App';
  }
}
