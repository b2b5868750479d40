/** The clock of a level that ends on the second, however late its ticks come. While the player reads, it stands still. */
import { computed, signal } from '@angular/core';
import { clockText } from '../../kit/clock-text';

const TICK_MS = 250;
const LOW_SECONDS = 10;

export class Deadline {
  /** Whole seconds, the last one counted in full. */
  readonly seconds = signal(0);
  /** "1:05" */
  readonly text = computed(() => clockText(this.seconds()));
  private readonly total = signal(0);
  readonly percent = computed(() => (this.total() ? (100 * this.seconds()) / this.total() : 0));
  readonly isLow = computed(() => this.seconds() <= LOW_SECONDS);
  private endsAt = 0;
  private timer: ReturnType<typeof setInterval> | undefined;
  private readonly ended: () => void;

  /** `ended` hears of the end once; the page that owns it calls `stop` when it goes. */
  constructor(ended: () => void) {
    this.ended = ended;
  }

  /** Shows the time that a level gives, and begins with `resume`. */
  set(seconds: number): void {
    this.total.set(seconds);
    this.seconds.set(seconds);
  }

  /** Goes on from the whole second that the player sees. */
  resume(): void {
    this.stop();
    this.endsAt = Date.now() + 1_000 * this.seconds();
    this.timer = setInterval(() => this.tick(), TICK_MS);
  }

  stop(): void {
    clearInterval(this.timer);
  }

  private tick(): void {
    this.seconds.set(Math.max(0, Math.ceil((this.endsAt - Date.now()) / 1_000)));
    if (this.seconds() > 0) return;
    this.stop();
    this.ended();
  }
}
