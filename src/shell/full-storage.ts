/** Says when the phone cannot keep what the player does. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { KeyValueStore } from '../platform/key-value-store';
import { Overlays } from '../platform/overlays';

@Injectable({ providedIn: 'root' })
export class FullStorage {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(LocalizationService).texts;

  constructor() {
    // The hook is set in the constructor, so the service must be injected once before the store
    // can report anything. The texts are read when the alert opens, not here.
    inject(KeyValueStore).cannotKeep = () => void this.tell();
  }

  private async tell(): Promise<void> {
    const { storage_full: subHeader, storage_full_b: message, ok } = this.texts;
    await this.overlays.showAlert({ subHeader, message, buttons: [ok] });
  }
}
