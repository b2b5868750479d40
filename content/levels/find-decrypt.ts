/** Looks for walls that are worth a level, and prints the table of `decrypt.ts`: `npx node content/levels/find-decrypt.ts`. */
import { rng } from '../../src/minigames/frame/seeds.ts';
import { grow, SHAPES } from './decrypt.ts';
import { canBeWon, givesAllItsChips, play } from './play-decrypt.ts';

const RUNS = 150;
const CARE = 0.8;
const HELPERS = 0.15;

for (const name of Object.keys(SHAPES) as (keyof typeof SHAPES)[]) {
  const { wins, count } = SHAPES[name];
  const found: { seed: number; won: number }[] = [];
  for (let seed = 1; found.length < count; seed++) {
    const level = { id: name, order: 0, ...grow(name, seed) };
    // These two checks come first because they spare the 150 plays of a hopeless seed. The par is
    // the number of chips the wall needs, so a win within it leaves no move for a spare chip.
    if (!givesAllItsChips(level) || !canBeWon(level, level.par!)) continue;
    const ends = (helpers: number) =>
      Array.from({ length: RUNS }, (_, run) => play(level, rng(`${seed} ${run}`), CARE, helpers).end);
    const won = ends(0).filter(end => end === 'won').length / RUNS;
    // One stuck run among the 150 with helpers rejects the seed, however good its share of wins
    // without them.
    if (won >= wins[0] && won <= wins[1] && !ends(HELPERS).includes('stuck')) found.push({ seed, won });
  }
  // Equal shares keep the order in which their seeds were found, since the sort is stable.
  found.sort((one, other) => other.won - one.won);
  console.error(name, found.map(({ won }) => won.toFixed(2)).join(' '));
  console.log(`  ${name}: [${found.map(({ seed }) => seed).join(', ')}],`);
}
