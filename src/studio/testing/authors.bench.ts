/** Two authors write at random, over and over: `npm run bench -- authors`. `SEED=17 RUNS=1` repeats one run and tells it. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { testBackend } from '../../testing/backend';
import { playRandomly } from './random-authors';

/**
 * Environment values are strings, hence the Number calls below. By default 100 games of 150 steps
 * are played.
 */
const { SEED = '1', RUNS = '100', STEPS = '150' } = process.env;

it(
  'loses nothing',
  async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    // Only these timers are faked, so promises still settle by themselves while playRandomly winds
    // the clock on.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    const troubles: unknown[] = [];
    // SEED=17 with RUNS=3 plays the numbers 17, 18 and 19.
    for (let seed = Number(SEED); seed < Number(SEED) + Number(RUNS); seed++) {
      TestBed.resetTestingModule();
      const run = playRandomly(testBackend(), seed, Number(STEPS), ms => vi.advanceTimersByTimeAsync(ms));
      // A game that throws becomes a trouble with its number, and the remaining games still run.
      const { log, troubles: found } = await run.catch(error => ({ log: [], troubles: `Number ${seed}: ${error}` }));
      if (found) troubles.push(found);
      if (RUNS === '1') console.log(log.join('\n'));
    }
    vi.useRealTimers();
    console.log(`two authors did ${Number(RUNS) * Number(STEPS)} things at random, from number ${SEED}`);
    expect(troubles).toEqual([]);
  },
  30 * 60_000,
);
