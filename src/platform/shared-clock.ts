/**
 * The time of whatever others see: letters, comments, publications. Phones' clocks are wrong by days, as many players set
 * theirs ahead to skip a wait. Stories go by the phone's own clock, `Date.now()`.
 *
 *     const comment = { m, at: await this.clock.now() };
 */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class SharedClock {
  /** By so many milliseconds the phone's clock is ahead, as far as the backend has told. */
  ahead = 0;

  /** In milliseconds, as the backend has it. Without an answer from there it is the phone's. */
  async now(): Promise<number> {
    return Date.now() - this.ahead;
  }

  protected hear(time: number): void {
    this.ahead = Date.now() - time;
  }
}
