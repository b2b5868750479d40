/**
 * Two authors do at random what they can do. `npm run bench -- authors` plays longer games, and more of them.
 * `BACKEND=hosted` plays on the hosted project's engine, in real time, where a number does not lead to quite the same game.
 */
import { expect, it, vi } from 'vitest';
import { BACKENDS } from '../../testing/hosted/backend';
import { playRandomly } from './random-authors';

const { SEED = '1', RUNS = '7', STEPS = '60', BACKEND = 'embedded' } = process.env;
const LINE_MS = 250;
/** An engine can't be wound on: there, all but its own work is so much faster. */
const FASTER = 25;
const LONGEST_GAME_MS = 300_000;

const isReal = BACKEND === 'hosted';
const [, open] = BACKENDS.find(([name]) => name === BACKEND)!;
const pass = (ms: number) =>
  isReal ? new Promise(resolve => setTimeout(resolve, ms / FASTER)) : vi.advanceTimersByTimeAsync(ms);
const numbers = Array.from({ length: Number(RUNS) }, (_, place) => Number(SEED) + place);

it.each(numbers)(
  'two authors lose nothing, whatever they do (number %i)',
  async seed => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const backend = await open();
    if (!isReal) vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    const run = playRandomly(backend, seed, Number(STEPS), pass, isReal ? LINE_MS / FASTER : LINE_MS);
    const { log, troubles } = await run.finally(() => vi.useRealTimers());
    if (RUNS === '1') console.log(log.join('\n'));
    expect(troubles).toBeNull();
  },
  LONGEST_GAME_MS,
);
