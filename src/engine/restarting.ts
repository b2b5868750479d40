/** Starts the whole app anew. */
import { inject, Injectable } from '@angular/core';
import { HifiService } from '../audio/hifi';
import { KeyValueStore } from '../platform/key-value-store';
import { cancelAllNotifications } from '../platform/phone/local-notifications';
import { EventsService } from '../shell/events';
import { Story } from './story';

@Injectable({ providedIn: 'root' })
export class Restarting {
  private readonly store = inject(KeyValueStore);
  private readonly story = inject(Story);
  private readonly events = inject(EventsService);
  private readonly hifi = inject(HifiService);

  /** Forgets everything that the player has done. */
  reset(): Promise<void> {
    return this.story.inTurn(async () => {
      this.story.clear();
      // Nothing that is still under way may write into the empty store.
      this.store.write = this.store.set = this.store.remove = async () => {};
      await Promise.all([cancelAllNotifications(), this.store.clear()]);
      this.events.publish('updateStoryboardsOverview');
      await this.hifi.cleanup();
      this.reload();
    });
  }

  reload(): void {
    location.replace(document.baseURI);
  }
}
