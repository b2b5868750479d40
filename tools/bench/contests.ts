/** Frames that come late while a slow phone scrolls through a contest's catalogue and votes come in. */
import { presetPlace } from '../../src/contests/places.ts';
import { aContest, CONTEST } from '../../src/contests/testing/a-contest.ts';
import { enterState } from '../enter-state.ts';
import { PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

const ENTRIES = 500;
const SWIPES = 40;
const VOTE_EVERY_MS = 500;
const COVERS = ['kst_lamp_lit', 'mwr_bakery', 'kst_telescope', 'mwr_lake_two', 'kst_boat', 'mwr_robot'];

const placeOf = (entry: number) => presetPlace(CONTEST, 'catalogue', `entry${entry}`);
const catalogue = Array.from({ length: ENTRIES }, (_, at) => [
  placeOf(at).join('/'),
  {
    t: `Roof number ${at}`,
    d: 'Somebody sits up there with a thermos.',
    athrn: `Author ${at}`,
    vts: ENTRIES - at,
    pre: CONTEST,
    uid: `author${at}`,
    ...(at % 3 && { cov: COVERS[at % COVERS.length] }),
  },
]);

const game = await startGame();
const context = await game.browser.newContext(PHONE);
await enterState(context, game.backend, {
  variables: { stt_lang: 'EN', stt_darkmode: 'never' },
  documents: () => ({ ...aContest(), ...Object.fromEntries(catalogue) }),
});
const page = await context.newPage();
await page.goto(`${game.address}/contest?presetId=${CONTEST}`);
await page.getByRole('tab', { name: 'All entries' }).tap();
await page.locator('app-entry-catalogue .rest app-entry-poster').first().waitFor();
await page.waitForTimeout(2_000);

const client = await slowDown(page);
let votes = 0;
const voting = setInterval(() => {
  const entry = (votes++ * 37) % ENTRIES;
  void game.backend.data.write({ type: 'update', path: placeOf(entry), data: { vts: ENTRIES - entry + votes } });
}, VOTE_EVERY_MS);
const late = await watchFrames(page);
for (let swipe = 0; swipe < SWIPES; swipe++) {
  // Far down, where posters come into sight for the first time, and up again.
  const distance = swipe < SWIPES / 2 ? -700 : 700;
  await client.send('Input.synthesizeScrollGesture', { x: 195, y: 420, yDistance: distance, speed: 1_600 });
}
console.log(`${ENTRIES} entries, ${votes} votes: ${await late()}`);
clearInterval(voting);
await game.end();
console.log(`(processor slowed ${SLOWER} times)`);
