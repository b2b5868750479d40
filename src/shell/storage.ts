/** Opens the local store before anybody reads it. */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../platform/key-value-store';
import { InstanceService } from './instance';

const PREVIEW_WIPE_AFTER_MS = 1_000;

@Injectable({ providedIn: 'root' })
export class StorageSrvService {
  private readonly store = inject(KeyValueStore);
  private readonly instance = inject(InstanceService);

  constructor() {
    if (this.instance.isPreview) {
      this.store.stopKeeping();
      setTimeout(() => void this.store.clear(), PREVIEW_WIPE_AFTER_MS);
    }
    void this.store.keys().catch(() => {});
    // Asks the browser not to clear a player's story when space runs short.
    void navigator.storage?.persist?.().catch(() => {});
  }
}
