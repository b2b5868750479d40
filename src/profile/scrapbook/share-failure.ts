/** Tells the player that there is no picture of the page. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { Overlays } from '../../platform/overlays';

/**
 * Holds no state of its own, so two quick calls make two toasts. A toast that can't be made or
 * presented rejects the promise of tell(), and the caller has to deal with that.
 */
@Injectable({ providedIn: 'root' })
export class ShareFailure {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;

  async tell(): Promise<void> {
    const toast = await this.overlays.createToast({
      cssClass: 'BLM__TOAST',
      position: 'top',
      duration: 2_800,
      header: this.texts.scrapbook_shareFailed,
      message: this.texts.scrapbook_shareFailedText,
    });
    await toast.present();
  }
}
