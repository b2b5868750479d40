/** Starts the whole app anew. */
import { inject, Injectable } from '@angular/core';
import { HifiService } from '../sound/hifi';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { KeyValueStore } from '../platform/key-value-store';
import { cancelAllNotifications } from '../platform/phone/local-notifications';
import { EventsService } from '../platform/events';
import { UtilService } from '../shell/util';
import { LoadingOverlay } from '../kit/loading-overlay';
import { Story } from './story';

/** Until then all that is on its way to the store or to the backend has arrived. */
const RESTARTS_AFTER_MS = 10_000;

@Injectable({ providedIn: 'root' })
export class Restarting {
  private readonly auth = inject(Auth);
  private readonly store = inject(KeyValueStore);
  private readonly story = inject(Story);
  private readonly events = inject(EventsService);
  private readonly hifi = inject(HifiService);
  private readonly util = inject(UtilService);
  private readonly loading = inject(LoadingOverlay);
  private readonly texts = inject(LocalizationService).texts;

  /** Forgets everything that the player has done. */
  reset(): Promise<void> {
    return this.story.inTurn(async () => {
      this.story.clear();
      // Nothing that is still under way may write into the empty store.
      this.store.stopKeeping();
      try {
        await Promise.all([cancelAllNotifications(), this.store.clear()]);
        this.events.publish('updateStoryboardsOverview');
        await this.hifi.cleanup();
        // Or half of it would come straight back from the account, which keeps its copy for the next sign-in.
        await this.auth.signOut().catch(() => {});
      } finally {
        // Whatever has failed: from here on nothing is kept that the player does.
        this.reload();
      }
    });
  }

  /** Every screen and service starts again, such as in another language. */
  async restart(): Promise<void> {
    void this.loading.show(this.texts.oneMomentPlease);
    await this.util.sleep(RESTARTS_AFTER_MS);
    await this.hifi.cleanup();
    this.reload();
  }

  reload(address = '/'): void {
    location.replace(new URL(address.slice(1), document.baseURI));
  }
}
