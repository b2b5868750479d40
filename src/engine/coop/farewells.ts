/** Tells partners that the player has left. What finds no connection is told later, by the account that held the seat. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { oneAfterAnother } from '../../kit/one-after-another';
import { Auth } from '../../platform/auth';
import { Documents, isOffline } from '../../platform/documents';
import { SharedClock } from '../../platform/shared-clock';
import { Farewell, isForeign, RunDocument } from './run';
import { CoopRuns } from './runs';

const SENT_AGAIN_AFTER_MS = 10_000;

@Injectable({ providedIn: 'root' })
export class Farewells {
  private readonly runs = inject(CoopRuns);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly auth = inject(Auth);
  private readonly inOrder = oneAfterAnother();
  private sendingAgain: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    const stop = this.documents.whenConnected(() => void this.send());
    inject(DestroyRef).onDestroy(() => {
      stop();
      clearTimeout(this.sendingAgain);
    });
  }

  send(): Promise<void> {
    clearTimeout(this.sendingAgain);
    return this.inOrder(async () => {
      const player = this.auth.user();
      if (!player) return;
      for (const farewell of this.runs.farewells.filter(left => !isForeign(left, player))) {
        const { run, seat } = farewell;
        try {
          const at = await this.clock.now();
          // It must not arrive after the player has come back.
          await this.documents.transaction(async transaction => {
            transaction.set(['coop', run, 'vars', `_left_${seat}`], { v: true, by: seat, at });
          });
        } catch (error) {
          if (isOffline(error)) return this.sendLater();
          // Refused for any other reason, it is tried again when the app starts.
          if (await this.holdsSeat(farewell, player.uid)) continue;
        }
        await this.runs.told(run);
      }
    });
  }

  /** Whoever comes back has not left. */
  takeBack<T>(run: string, comeBack: () => Promise<T>): Promise<T> {
    return this.inOrder(async () => {
      const back = await comeBack();
      await this.runs.told(run);
      return back;
    });
  }

  private async holdsSeat({ run, seat }: Farewell, uid: string): Promise<boolean> {
    const document = this.documents.get<RunDocument>(['coop', run]);
    return document.then(
      found => found?.[seat]?.u === uid,
      () => true,
    );
  }

  private sendLater(): void {
    this.sendingAgain = setTimeout(() => void this.send(), SENT_AGAIN_AFTER_MS);
  }
}
