/** Frames that come late while a slow phone scrolls through the community's showcase. */
import { sampleShowcase } from '../../src/community/testing/sample-showcase.ts';
import { PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

const STORIES = 60;
const SWIPES = 30;

const stories = sampleShowcase(STORIES, Date.now());
const game = await startGame({
  ...stories,
  'cugc/feeds/featured/EN': { slots: Array.from({ length: STORIES }, (_, at) => `shown${at}`) },
});
const context = await game.browser.newContext(PHONE);
const page = await context.newPage();
await page.goto(`${game.address}/applets/ugc`);
await page.locator('app-community-hero').first().waitFor();
await page.waitForTimeout(1_000);
const client = await slowDown(page);
const late = await watchFrames(page);
for (let swipe = 0; swipe < SWIPES; swipe++) {
  // Down to the last story, where covers come into sight for the first time, and up again.
  const distance = swipe < SWIPES / 2 ? -500 : 500;
  await client.send('Input.synthesizeScrollGesture', { x: 195, y: 420, yDistance: distance, speed: 1_600 });
}
console.log(`${String(STORIES).padStart(5)} stories: ${await late()}`);
await game.end();
console.log(`(processor slowed ${SLOWER} times)`);
