/** Plays families that share a tablet. Run by `tools/bench/families.ts`. */
import { playFamily } from './family-run';

const STEPS = 100;
const FAMILIES = 100;

const only = Number(process.env['FAMILY']);
const numbers = only ? [only] : Array.from({ length: FAMILIES }, () => Math.ceil(Math.random() * 1_000_000));

it.each(numbers)('everybody in family %i has what is theirs', async number => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await playFamily(number, STEPS);
});
