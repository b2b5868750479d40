/** What happens a little later, unless the screen or the service that planned it has gone by then. */
import { DestroyRef, inject } from '@angular/core';

/** `private readonly timers = new Timers()`, then `this.timers.later(() => this.close(), CLOSES_AFTER_MS)`. */
export class Timers {
  private readonly owner = inject(DestroyRef);
  private readonly running = new Set<ReturnType<typeof setTimeout>>();

  constructor() {
    this.owner.onDestroy(() => this.clear());
  }

  later(work: () => void, ms: number): void {
    if (this.owner.destroyed) return;
    const timer = setTimeout(() => {
      this.running.delete(timer);
      work();
    }, ms);
    this.running.add(timer);
  }

  clear(): void {
    for (const timer of this.running) clearTimeout(timer);
    this.running.clear();
  }
}
