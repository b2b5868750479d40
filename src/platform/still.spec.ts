/*
 * Drives `whenStill` by fake timers and `touchmove` events sent to the document, so that the waits
 * take no real time.
 */
import { whenStill } from './still';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const scroll = () => document.dispatchEvent(new Event('touchmove'));

it('waits until nobody has scrolled for a while, and works once', () => {
  const work = vi.fn();
  whenStill(1_000, work);
  vi.advanceTimersByTime(900);
  scroll();
  vi.advanceTimersByTime(900);
  expect(work).not.toHaveBeenCalled();
  // This completes the 1,000 ms since the last scroll; the scroll that follows must not start
  // another wait.
  vi.advanceTimersByTime(100);
  scroll();
  vi.advanceTimersByTime(5_000);
  expect(work).toHaveBeenCalledTimes(1);
});

it('does nothing more once it is called off', () => {
  const work = vi.fn();
  const callOff = whenStill(1_000, work);
  callOff();
  scroll();
  vi.advanceTimersByTime(5_000);
  expect(work).not.toHaveBeenCalled();
});
