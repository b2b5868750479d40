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

  async alert(subHeader: string, header: string, message: string): Promise<void> {
    const alert = await this.overlays.createAlert({
      cssClass: 'blm__alert',
      subHeader,
      header,
      message,
      buttons: [this.texts.ok],
    });
    await alert.present();
  }
}
