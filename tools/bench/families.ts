/** Lets some hundred families share a tablet at random, and says who has lost something there. `FAMILY=17` repeats one. */
import { run } from '../project.js';

const file = 'src/account/testing/families.bench.ts';
// Each app that was played leaves something in memory.
const rounds = process.env['FAMILY'] ? 1 : 4;
for (let round = 0; round < rounds; round++) {
  run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`]);
}
