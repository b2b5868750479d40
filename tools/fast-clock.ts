/** Lets the app run fast: its clock and its timers, not what moves on the screen. */
import type { BrowserContext, Page } from '@playwright/test';

interface Pace {
  speed: number;
  /** The time at which the app opens. */
  at?: number;
  /** The clock runs on from here when the app is opened again; else it begins anew each time. */
  since?: number;
  /** Timers of this length keep their time, as a hand has to be quicker than they are. */
  unhurriedMs?: number;
}

export async function speedUp(
  where: Page | BrowserContext,
  { speed, at = Date.now(), since, unhurriedMs = 0 }: Pace,
): Promise<void> {
  await where.addInitScript(
    ([start, speed, unhurried, since]) => {
      const { Date: Clock, setTimeout: later, setInterval: often } = window;
      const opened = since ?? Clock.now();
      const now = () => start + (Clock.now() - opened) * speed;
      window.Date = class extends Clock {
        constructor(...parts: [number]) {
          super(...(parts.length ? parts : ([now()] as const)));
        }
        static override now = now;
      } as DateConstructor;
      const shorter = (ms: number) => (ms && ms === unhurried ? ms : ms / speed);
      window.setTimeout = ((work: TimerHandler, ms = 0) => later(work, shorter(ms))) as typeof later;
      window.setInterval = ((work: TimerHandler, ms = 0) => often(work, ms / speed)) as typeof often;
    },
    [at, speed, unhurriedMs, since] as const,
  );
}
