/** Builds the app into the projects for Android and iOS: `npm run phones`. */
import { join } from 'node:path';
import { build, install, ROOT, run } from './project.js';

const { GAME_ADDRESS = '' } = process.env;
const address = GAME_ADDRESS && new URL(GAME_ADDRESS).origin;

install();
build(join(ROOT, 'dist-phones'), [`--define=GAME_ADDRESS='${address}'`]);
run('cap', ['sync']);
