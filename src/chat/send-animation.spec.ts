/*
 * Moves a fake clock by hand and reads whether the fuse is active and its progress in tenths, once
 * for a single line and once for a line that interrupts it.
 */
import { vi } from 'vitest';
import { SendAnimation } from './send-animation';

it('burns for half a second, glows, and starts anew with the next line', () => {
  vi.useFakeTimers();
  const fuse = new SendAnimation();
  const after = (ms: number) => {
    vi.advanceTimersByTime(ms);
    return [fuse.active(), Math.round(fuse.progress() / 10)];
  };
  fuse.start();
  expect(after(256)).toEqual([true, 5]);
  fuse.start();
  // The second start burns until 512 ms and glows until 962: the reading at 958 ms is still
  // active, the one at 998 no longer.
  expect([after(0), after(256), after(272), after(430), after(40)]).toEqual([
    [true, 0],
    [true, 5],
    [true, 10],
    [true, 10],
    [false, 10],
  ]);
});
