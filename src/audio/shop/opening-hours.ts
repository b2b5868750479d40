/** When a shop of the town is open, by the clock of the phone. */
import { DestroyRef, inject, signal } from '@angular/core';

const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;
type Weekday = (typeof WEEKDAYS)[number];
/** From and until, in hours since midnight: half past nine is 9.5. */
export type Hours = readonly [from: number, until: number];
/** On days without hours the shop stays closed. */
export type OpeningHours = Partial<Record<Weekday, Hours | null>>;

/** `day` counts from Sunday, 0. After Saturday comes Sunday. */
export function hoursOn(hours: OpeningHours | undefined, day: number): Hours | null {
  return hours?.[WEEKDAYS[day % WEEKDAYS.length]] ?? null;
}

export function hourOf(time: Date): number {
  return time.getHours() + time.getMinutes() / 60;
}

export function isOpen(hours: OpeningHours | undefined, time: Date): boolean {
  const today = hoursOn(hours, time.getDay());
  return !!today && today[0] <= hourOf(time) && hourOf(time) < today[1];
}

/** 9 is "9am", 12.5 is "12:30pm", 24 is "12am". */
export function hourLabel(hour: number): string {
  const minutes = Math.round(hour * 60);
  const [whole, rest] = [Math.floor(minutes / 60) % 24, minutes % 60];
  return `${whole % 12 || 12}${rest ? `:${String(rest).padStart(2, '0')}` : ''}${whole < 12 ? 'am' : 'pm'}`;
}

/** The same line all day, and another one tomorrow. */
export function lineOfDay(lines: readonly string[] | undefined, day: number): string {
  return lines?.length ? lines[day % lines.length] || lines[0] : '';
}

const MINUTE_MS = 60_000;

/** The clock over a shop's door. It moves on once a minute while the page is in sight: `start` and `stop` it there. */
export class ShopClock {
  private readonly time = signal(new Date());
  readonly now = this.time.asReadonly();
  private timer?: ReturnType<typeof setInterval>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  start(): void {
    this.stop();
    this.refresh();
    this.timer = setInterval(() => this.refresh(), MINUTE_MS);
  }

  stop(): void {
    clearInterval(this.timer);
  }

  refresh(): void {
    this.time.set(new Date());
  }
}
