/**
 * Lets two authors write one scene at random, over slow lines that break, and looks whether anything was lost.
 * `SEED=17 RUNS=1 npm run bench -- authors` repeats the game with this number, and tells it step by step.
 */
import { run } from '../project.js';

const { RUNS = '100', STEPS = '150' } = process.env;
const file = 'src/studio/testing/random-authors.spec.ts';
run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`], { RUNS, STEPS });
