/** Covers everything while the account and this device come together. Who opens it closes it. */
import { inject, Injectable } from '@angular/core';
import { ModalController } from '../../platform/modal-controller';
import { ALERT } from '../../alerts/card-modals';
import { SyncPage } from '../../alerts/sync-page';
import { LocalizationService } from '../../localization/localization';

@Injectable({ providedIn: 'root' })
export class SyncCard {
  private readonly modals = inject(ModalController);
  private readonly localization = inject(LocalizationService);

  async open(): Promise<{ close(): Promise<unknown> }> {
    // The label below is read at once, so the texts have to be loaded first.
    await this.localization.complete();
    const htmlAttributes = { 'aria-label': this.localization.texts.oneMomentPlease };
    // A tap beside the card does not close it. `ALERT` comes last, so its settings win over those
    // named before it.
    const modal = await this.modals.create({ component: SyncPage, backdropDismiss: false, htmlAttributes, ...ALERT });
    await modal.present();
    // The caller gets this handle only when the card is shown, so it can't be closed too early.
    return { close: () => modal.dismiss() };
  }
}
