/** What surrounds the page, such as its buttons: it comes with a touch and goes again, so that one can look at the page. */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';

const RESTS_AFTER_MS = 3_500;

@Injectable()
export class Chrome {
  readonly controls = signal(false);

  private timer: ReturnType<typeof setTimeout> | undefined;
  private swallowTap = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  awake(): void {
    clearTimeout(this.timer);
    this.controls.set(true);
    this.timer = setTimeout(() => this.rest(), RESTS_AFTER_MS);
  }

  rest(): void {
    clearTimeout(this.timer);
    this.controls.set(false);
  }

  /** A touch on a button that nobody sees only brings it back. */
  wake(): void {
    this.swallowTap = !this.controls();
    this.awake();
  }

  /** Whether the tap that follows may do its work. */
  act(): boolean {
    const acts = !this.swallowTap;
    this.swallowTap = false;
    return acts;
  }
}
