/*
 * Wraps `setTimeout` in a promise, and shows an alert with a single OK button through `Overlays`.
 */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';

/** A pause and a plain alert. */
@Injectable({ providedIn: 'root' })
export class UtilService {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;

  sleep(milliseconds: number): Promise<void> {
    return new Promise(resolve => setTimeout(resolve, milliseconds));
  }

  /**
   * The subheader comes before the header here; both are strings, so the compiler does not notice
   * a swap.
   */
  async alert(subHeader: string, header: string, message: string): Promise<void> {
    await this.overlays.showAlert({
      subHeader,
      header,
      message,
      buttons: [this.texts.ok],
    });
  }
}
