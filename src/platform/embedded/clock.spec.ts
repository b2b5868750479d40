/** Players change the clock, in the game and outside, while the line stays open. */
import { expect, it, vi } from 'vitest';
import { sessionsInMemory } from '../../testing/backend';
import { EmbeddedClock } from './clock';
import { Connection } from './connection';

/**
 * Runs a clock over a hand-made line that reports one fixed time, while the device clock jumps by
 * days around it.
 */
const DAY_MS = 86_400_000;

it('has the time of the backend from the first greeting on, whatever the clock is set to, and anew when the phone wakes', async () => {
  vi.useFakeTimers();
  const time = Date.now();
  const connection = new Connection(({ opened, heard }) => {
    const tell = () => queueMicrotask(() => heard(JSON.stringify({ time })));
    // Put off until the dial has returned, because the connection's handlers refer to the line it
    // returns.
    queueMicrotask(opened);
    return { send: tell, check: tell, close: () => {} };
  }, sessionsInMemory());
  const clock = new EmbeddedClock(connection);
  for (const days of [2, -3, 0]) {
    vi.setSystemTime(time + days * DAY_MS);
    connection.wake();
    await vi.advanceTimersByTimeAsync(0);
    expect(await clock.now()).toBe(time);
    // No wake follows this jump, from two days ahead to two behind at first, so the time heard
    // before must hold.
    vi.setSystemTime(time - days * DAY_MS);
    expect(await clock.now()).toBe(time);
  }
  connection.close();
});
