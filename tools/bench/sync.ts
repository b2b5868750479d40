/** Measures how long "Sync now" takes after a year of play. It needs the app's services, so it runs where the unit tests do. */
import { run } from '../project.js';

const file = 'src/account/testing/sync.bench.ts';
run('ng', ['test', '--watch=false', '--progress=false', '--reporters=dot', `--include=${file}`]);
