/*
 * Runs `calm` on fake time, with `touchmove` events standing for a finger that scrolls.
 */
import { Injector, runInInjectionContext, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { calm } from './calm';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const scroll = () => document.dispatchEvent(new Event('touchmove'));

it('shows what changes at once, but not under a finger that scrolls', () => {
  const votes = signal<number | undefined>(undefined);
  const shown = runInInjectionContext(TestBed.inject(Injector), () => calm(votes));
  expect(shown()).toBeUndefined();
  scroll();
  votes.set(1);
  expect(shown()).toBe(1);
  votes.set(2);
  expect(shown()).toBe(1);
  // The second touch starts the wait anew: 1800 ms after the first touch the 1 still holds, and
  // 1000 ms after the second the 2 appears.
  vi.advanceTimersByTime(900);
  scroll();
  vi.advanceTimersByTime(900);
  expect(shown()).toBe(1);
  vi.advanceTimersByTime(100);
  expect(shown()).toBe(2);
  votes.set(3);
  expect(shown()).toBe(3);
});
