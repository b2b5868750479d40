/** A short run of `npm run bench -- authors`. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { testBackend } from '../../testing/backend';
import { playRandomly } from './random-authors';

const STEPS = 60;

it.each([1, 2, 3, 4, 5, 6, 7])('two authors lose nothing, whatever they do (number %i)', async seed => {
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  const run = playRandomly(testBackend(), seed, STEPS, ms => vi.advanceTimersByTimeAsync(ms));
  const { troubles } = await run.finally(() => vi.useRealTimers());
  TestBed.resetTestingModule();
  expect(troubles).toBeNull();
});
