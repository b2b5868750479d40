/** Looks for boards that are worth a level, and prints the table of `signal-flow.ts`: `npx node content/levels/find-signal-flow.ts`. */
import { fewestMoves } from './fewest-moves.ts';
import { grow, SHAPES } from './signal-flow.ts';
import type { SignalFlowDifficulty } from '../../src/minigames/signal-flow/rules.ts';

for (const [difficulty, { moves, count }] of Object.entries(SHAPES)) {
  const [least, most] = moves;
  const found: [number, number][] = [];
  for (let seed = 1; found.length < count; seed++) {
    const fewest = fewestMoves(grow(difficulty as SignalFlowDifficulty, seed), most);
    if (fewest !== null && fewest >= least) found.push([seed, fewest]);
  }
  found.sort(([, one], [, other]) => one - other);
  console.log(`  ${difficulty}: ${JSON.stringify(found).replaceAll(',', ', ')},`);
}
