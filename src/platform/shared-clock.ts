/**
 * The time of whatever others see: letters, comments, publications. Phones' clocks are wrong by days, as many players set
 * theirs ahead to skip a wait. Stories go by the phone's own clock, `Date.now()`.
 *
 *     const comment = { m, at: await this.clock.now() };
 */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class SharedClock {
  /** What time it was for the backend, and for how long the app had run: that clock cannot be set. */
  private told: { time: number; after: number } | null = null;
  private lastAhead = 0;

  constructor() {
    // It may stand still, though, while the phone sleeps. Then the phone's own is the better one.
    document.addEventListener('visibilitychange', () => {
      if (document.hidden) this.lastAhead = this.ahead;
      else if (this.told) this.hear(Date.now() - this.lastAhead);
    });
  }

  /** By so many milliseconds the phone's clock is ahead, as far as the backend has told. */
  get ahead(): number {
    if (!this.told) return 0;
    const { time, after } = this.told;
    return Math.round(Date.now() - time - (performance.now() - after));
  }

  /** In milliseconds, as the backend has it. Without an answer from there it is the phone's. */
  async now(): Promise<number> {
    return Date.now() - this.ahead;
  }

  protected hear(time: number): void {
    this.told = { time, after: performance.now() };
    this.lastAhead = Date.now() - time;
  }
}
