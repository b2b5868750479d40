/** Lets two phones of a player do thousands of things at random, and says whether both are the same afterwards. `RUN=17` repeats a run. */
import { run } from '../project.js';

const file = 'src/account/testing/phones.bench.ts';
run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`]);
