/** Lets some hundred families play on a tablet at random, and says who has lost something there. `FAMILY=17` repeats one. */
import { run } from '../project.js';

const file = 'src/account/testing/families.bench.ts';
run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`]);
