/** Looks for days that are worth a level, and prints the seeds for `radio-schedule.ts`: `npx node content/levels/find-radio-schedule.ts`. */
import type { RadioScheduleDifficulty } from '../../src/minigames/radio-schedule/rules.ts';
import { waysToFill } from './fill-radio-schedule.ts';
import { grow, PLANS } from './radio-schedule.ts';

const COUNT = 5;

for (const [difficulty, { ways }] of Object.entries(PLANS)) {
  const [least, most] = ways;
  const found: number[] = [];
  for (let seed = 1; found.length < COUNT; seed++) {
    const count = waysToFill(grow(difficulty as RadioScheduleDifficulty, seed), most + 1).length;
    if (count >= least && count <= most) found.push(seed);
  }
  console.log(`${difficulty}: ${found.join(', ')}`);
}
