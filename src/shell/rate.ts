/** Asks for a review inside the app, and offers the store's page where that is not possible. */
import { inject, Injectable } from '@angular/core';
import { AppLauncher } from '@capacitor/app-launcher';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { StorePlatform } from '../platform/phone/store';
import { SETTINGS } from '../platform/settings';
import { DeviceService } from './device';
import { EventsService } from '../platform/events';

/**
 * NavigationService injects this without keeping it, just to have it constructed: the constructor
 * subscribes to the event, and until then a request for a rating would not reach it.
 */
@Injectable({ providedIn: 'root' })
export class RateService {
  private readonly store = inject(StorePlatform);
  private readonly device = inject(DeviceService);
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;

  constructor() {
    inject(EventsService).subscribe('askForRating', () => this.rate());
  }

  async rate(): Promise<void> {
    try {
      // What it resolves to is ignored, so the player sees nothing more from here; a rejection
      // brings the alert instead.
      await this.store.requestReview();
    } catch {
      await this.askForRating();
    }
  }

  async askForRating(): Promise<void> {
    await this.overlays.showAlert({
      subHeader: this.texts.rate_title2,
      message: this.texts.rate_message2,
      buttons: [
        { text: this.texts.notNow, role: 'cancel' },
        { text: this.texts.rate_rateNow, handler: () => void this.openStorePage() },
      ],
    });
  }

  async openStorePage(): Promise<void> {
    const platform = await this.device.getPlatform();
    // On a platform that is neither of the two the address stays null, and the tap on the button
    // opens nothing.
    const url =
      platform === 'ios'
        ? `itms-apps://itunes.apple.com/app/id${SETTINGS.appStoreId}`
        : platform === 'android'
          ? `market://details?id=${SETTINGS.playStoreId}`
          : null;
    // A failed launch is swallowed, as the button's handler does not wait for this promise and a
    // rejection would go unhandled.
    if (url) await AppLauncher.openUrl({ url }).catch(() => {});
  }
}
