/** Measures the story engine after a year of play. It needs the app's services, so it runs where the unit tests do. */
import { run } from '../project.js';

const file = 'src/engine/testing/engine.bench.ts';
run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`]);
