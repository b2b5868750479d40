/** Lets the app run fast from now on: its clock and its timers, not what moves on the screen. */
import { test, type Page } from '@playwright/test';

const SPEED = 20;
/** The hosted database's client would soon give up waiting. */
const HOSTED_SPEED = 4;

/** `at`: the time at which the app opens. */
export async function runFast(page: Page, at = Date.now()): Promise<void> {
  await page.addInitScript(
    ([start, speed]) => {
      const { Date: Clock, setTimeout: later, setInterval: often } = window;
      const opened = Clock.now();
      const now = () => start + (Clock.now() - opened) * speed;
      window.Date = class extends Clock {
        constructor(...parts: [number]) {
          super(...(parts.length ? parts : ([now()] as const)));
        }
        static override now = now;
      } as DateConstructor;
      window.setTimeout = ((work: TimerHandler, ms = 0) => later(work, ms / speed)) as typeof later;
      window.setInterval = ((work: TimerHandler, ms = 0) => often(work, ms / speed)) as typeof often;
    },
    [at, test.info().project.name === 'hosted' ? HOSTED_SPEED : SPEED],
  );
}
