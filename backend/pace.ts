/** Counts how often somebody does something. */
import type { PaceLimit } from './limits.ts';

export class Pace {
  private readonly limit: PaceLimit;
  private readonly counts = new Map<string, { count: number; until: number }>();
  private tidiesAt = 0;

  constructor(limit: PaceLimit) {
    this.limit = limit;
  }

  /** Counts one more, or as many as are said; false when it is too many. */
  allows(who: string, more = 1): boolean {
    const { most, withinMs } = this.limit;
    const now = Date.now();
    this.tidy(now);
    const last = this.counts.get(who);
    // What ends later was counted by a clock that was wrong.
    const isOpen = !!last && last.until > now && last.until <= now + withinMs;
    const counted = isOpen ? last : { count: 0, until: now + withinMs };
    if (counted.count + more > most) return false;
    counted.count += more;
    this.counts.set(who, counted);
    return true;
  }

  forget(who: string): void {
    this.counts.delete(who);
  }

  private tidy(now: number): void {
    if (now < this.tidiesAt) return;
    for (const [who, { until }] of this.counts) if (until <= now) this.counts.delete(who);
    this.tidiesAt = now + this.limit.withinMs;
  }
}
