/** Seconds that run down, and that stand still while the player reads or the phone sleeps. */
import { computed, signal } from '@angular/core';

const TICK_MS = 100;
/** A longer silence means that the phone slept: the player has not lost that time. */
const LONGEST_TICK_MS = 1_000;

export class Countdown {
  private readonly msLeft = signal(0);
  /** Whole seconds, the last one counted in full. */
  readonly seconds = computed(() => Math.ceil(this.msLeft() / 1_000));
  /** Of the most that the clock can show. */
  readonly fraction = computed(() => (this.mostMs ? this.msLeft() / this.mostMs : 0));
  private mostMs = 0;
  private lastTick = 0;
  private timer: ReturnType<typeof setInterval> | undefined;
  private readonly ended: () => void;

  /** `ended` hears of the end once; the page that owns it calls `stop` when it goes. */
  constructor(ended: () => void) {
    this.ended = ended;
  }

  start(seconds: number): void {
    this.set(seconds);
    this.resume();
  }

  /** It runs from `resume` on. */
  set(seconds: number, most = seconds): void {
    this.mostMs = most * 1_000;
    this.msLeft.set(seconds * 1_000);
  }

  /** Never beyond the most that it can show. */
  add(seconds: number): void {
    this.msLeft.update(left => Math.min(this.mostMs, left + seconds * 1_000));
  }

  resume(): void {
    this.stop();
    if (this.msLeft() <= 0) return;
    this.lastTick = performance.now();
    this.timer = setInterval(() => this.tick(), TICK_MS);
  }

  /** The time that is left stays. */
  stop(): void {
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private tick(): void {
    const now = performance.now();
    const passed = Math.min(now - this.lastTick, LONGEST_TICK_MS);
    this.lastTick = now;
    this.msLeft.update(left => Math.max(0, left - passed));
    if (this.msLeft() > 0) return;
    this.stop();
    this.ended();
  }
}
