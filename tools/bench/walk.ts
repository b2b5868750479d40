/**
 * Ten restless players tap through all rooms, and look after each step for what must always hold: what can be tapped and
 * answered, what loads, what is heard. `WALK=reader:7:/applets STEPS=1000 npm run bench -- walk` sends one of them: a state of
 * `src/testing/states/`, a number for chance, and where to begin. Pictures of what broke lie in `look/walk/`.
 */
import { mkdirSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { startBackend } from '../../backend/server.ts';
import { findChromium } from '../chromium.js';
import { DIST } from '../project.js';
import { Walker, type Walk } from '../walk/walker.ts';

const { STEPS = '300', SIDE_BY_SIDE = '4', WALK } = process.env;
const FOLDER = 'look/walk';

const WALKS: Walk[] = [
  ['', '/'],
  ['reader', '/applets/feed/kst'],
  ['friends', '/applets/stories'],
  ['talkOfTheTown', '/applets/socials'],
  ['records', '/applets/musicstore'],
  ['books', '/applets/library'],
  ['scrapbook', '/applets/scrapbook'],
  ['contestant', '/applets/contests'],
  ['author', '/quest_projects'],
  ['maker', '/account'],
].map(([state, start], at) => ({ state, start, seed: at + 1 }));

const walks = WALK
  ? WALK.split(' ').map((one): Walk => {
      const [state, seed = '1', start = '/applets'] = one.split(':');
      return { state, seed: Number(seed), start };
    })
  : WALKS;

mkdirSync(FOLDER, { recursive: true });
const backend = await startBackend({ appFolder: DIST, approvesComments: true });
const browser = await chromium.launch({
  executablePath: findChromium() ?? undefined,
  args: ['--autoplay-policy=no-user-gesture-required', '--mute-audio'],
});
let broken = 0;
const left = [...walks];
await Promise.all(
  Array.from({ length: Number(SIDE_BY_SIDE) }, async () => {
    for (let walk; (walk = left.shift());) {
      const walker = new Walker(walk, backend, FOLDER);
      await walker.go(browser, Number(STEPS));
      const { places, troubles } = walker;
      const name = `${walk.state || 'a newcomer'} (${walk.seed})`;
      console.log(`${name}: ${STEPS} steps through ${places.size} screens, ${troubles.length} troubles`);
      for (const { what, steps, picture } of troubles) {
        broken++;
        console.log(`  ${what}\n    ${picture}, after:\n${steps.map(step => `      ${step}\n`).join('')}`);
      }
    }
  }),
);
await browser.close();
await backend.close();
process.exitCode = broken ? 1 : 0;
