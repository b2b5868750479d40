/** Builds the app into the projects for Android and iOS: `npm run phones`. */
import { join } from 'node:path';
import { readKeys, speakTo } from './keys.js';
import { build, install, ROOT, run } from './project.js';

const keys = readKeys();
const { GAME_ADDRESS = keys ? `https://${keys.projectId}.web.app` : '' } = process.env;
if (GAME_ADDRESS && !/^https:\/\/\w/.test(GAME_ADDRESS)) {
  console.error('GAME_ADDRESS has to begin with https://, as phones refuse all else.');
  process.exit(1);
}
const address = GAME_ADDRESS && new URL(GAME_ADDRESS).origin;

install();
build(join(ROOT, 'dist-phones'), [`--define=GAME_ADDRESS='${address}'`, ...(keys ? speakTo(keys) : [])]);
run('cap', ['sync']);
