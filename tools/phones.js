/** Builds the app into the projects for Android and iOS: `npm run phones`. */
import { join } from 'node:path';
import { readKeys, speakTo } from './keys.js';
import { build, install, ROOT, run } from './project.js';

const { GAME_ADDRESS = '' } = process.env;
const address = GAME_ADDRESS && new URL(GAME_ADDRESS).origin;

const keys = readKeys();

install();
build(join(ROOT, 'dist-phones'), [`--define=GAME_ADDRESS='${address}'`, ...(keys ? speakTo(keys) : [])]);
run('cap', ['sync']);
