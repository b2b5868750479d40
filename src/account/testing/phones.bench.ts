/** Plays long random runs of two phones. Run by `tools/bench/phones.ts`. */
import { playAtRandom } from './random-run';

const STEPS = 5_000;
const RUNS = 20;

const only = Number(process.env['RUN']);
/**
 * RUN repeats a single run by its number. When it is unset, empty or 0 it counts as false, and
 * twenty numbers up to 1,000,000 are drawn anew.
 */
const numbers = only ? [only] : Array.from({ length: RUNS }, () => Math.ceil(Math.random() * 1_000_000));

it.each(numbers)('two phones are the same after run %i', { timeout: 600_000 }, async number => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await playAtRandom(number, STEPS);
  process.stdout.write(`run ${number}: the same on both phones after ${STEPS} steps\n`);
});
