/**
 * Lets two authors write one scene at random, over slow lines that break, and looks whether anything was lost.
 * `SEED=17 RUNS=1 npm run bench -- authors` repeats the run with this number, and tells it step by step.
 */
import { run } from '../project.js';

const file = 'src/studio/testing/authors.bench.ts';
run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`]);
