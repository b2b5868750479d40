/** Frames that come late while a slow phone scrolls through the town's feed, with a few and with many posts loaded. */
import { setVariables } from '../set-variables.ts';
import { PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

const PAGE = 7;
/** Each language has a feed of its own. */
const POSTS = { EN: 14, DE: 200 };
const SWIPES = 30;

const game = await startGame(
  Object.fromEntries(
    Object.entries(POSTS).flatMap(([language, count]) =>
      Array.from({ length: count }, (_, at) => [`socials/posts/${language}/bench${at}`, post(at)]),
    ),
  ),
);

for (const [language, count] of Object.entries(POSTS)) {
  const context = await game.browser.newContext(PHONE);
  const page = await context.newPage();
  await setVariables(context, game.address, [`stt_lang=${language}`]);
  await page.goto(`${game.address}/applets/socials`);
  const cards = page.locator('app-post-card');
  for (let loaded = PAGE; loaded < count; loaded += PAGE) {
    await page.locator('.more').dispatchEvent('click');
    await cards.nth(Math.min(count, loaded + PAGE) - 1).waitFor({ state: 'attached' });
  }
  await page.evaluate(() =>
    (document.querySelector('app-socials ion-content') as unknown as { scrollToTop(ms: number): void }).scrollToTop(0),
  );
  await page.waitForTimeout(1_000);
  const client = await slowDown(page);
  const late = await watchFrames(page);
  for (let swipe = 0; swipe < SWIPES; swipe++) {
    // Up and down again, so that both feeds scroll as far.
    const distance = swipe < SWIPES / 2 ? -500 : 500;
    await client.send('Input.synthesizeScrollGesture', { x: 195, y: 420, yDistance: distance, speed: 1_600 });
  }
  console.log(`${String(count).padStart(5)} posts: ${await late()}`);
  await context.close();
}
await game.end();
console.log(`(processor slowed ${SLOWER} times)`);

function post(at: number): object {
  const kinds = [
    { imgs: ['mwr_bakery.jpg'] },
    { imgs: ['mwr_lake_one.jpg', 'mwr_lake_two.jpg'] },
    { vid: 'mwr_goose' },
    { aud: 'kst_bellwether', imgs: ['kst_telescope.jpg'] },
    { poll: { q: 'Which one?', o: ['This', 'That', 'Neither'] } },
  ];
  return {
    act: true,
    // Newer than all that the game ships.
    at: Date.parse('2025-01-01') + at * 60_000,
    n: 'LKHR 94.4',
    pic: 'mwr_lkhr.jpg',
    date: 'Monday',
    t: 'Nothing has happened. We stay with it.',
    coms: [{ n: 'Tobin', t: 'same here' }],
    ...kinds[at % kinds.length],
  };
}
