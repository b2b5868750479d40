/** Says in the run that the player has a chat of it open. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { Documents } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { CoopRun } from './run';

const SAID_EVERY_MS = 20_000;

@Injectable({ providedIn: 'root' })
export class RunPresence {
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private present: CoopRun | null = null;
  private timer: ReturnType<typeof setInterval> | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  set(run: CoopRun | null): void {
    const before = this.present;
    // The run that is no longer open gets a 0 at once, in place of its last time. Setting the same
    // run again skips this and only starts the interval afresh.
    if (before && before !== run) this.say(before, 0);
    this.present = run;
    clearInterval(this.timer);
    if (!run) return;
    const sayNow = async () => {
      const now = await this.clock.now();
      // Asked after the clock has answered: by then the player may have gone elsewhere, and a late
      // time would overwrite the 0.
      if (document.visibilityState === 'visible' && this.present === run) this.say(run, now);
    };
    void sayNow();
    this.timer = setInterval(() => void sayNow(), SAID_EVERY_MS);
  }

  private say({ run, seat }: CoopRun, at: number): void {
    // A failed write is let go, as the next round says it again.
    this.documents.set(['coop', run, 'seen', seat], { at }).catch(() => {});
  }
}
