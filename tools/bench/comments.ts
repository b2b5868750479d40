/** How long a reader waits on a slow phone for what others say about a story, with few comments and with many. */
import { manyComments } from '../../src/community/testing/sample-comments.ts';
import { enterState } from '../enter-state.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

const COUNTS = [5, 200];
const ROUNDS = 5;
/** They fetch the code, and let the browser get used to it. */
const EARLIER_ROUNDS = 4;

const game = await startGame();
const context = await game.browser.newContext(PHONE);
await enterState(context, game.backend, {
  variables: { stt_lang: 'EN', stt_darkmode: 'never' },
  documents: (_, now) =>
    Object.assign(
      {},
      ...COUNTS.map(count => ({
        [`cugc/feeds/catalogue/bench${count}`]: { t: `${count} voices`, l: true, priv: false },
        ...manyComments(`bench${count}`, count, now),
      })),
    ),
});
const page = await context.newPage();
await slowDown(page);

for (const count of COUNTS) {
  await page.goto(`${game.address}/applets/ugc/bench${count}`);
  const opens = page.getByRole('button', { name: 'Comments' });
  const times: number[] = [];
  for (let round = 0; round < EARLIER_ROUNDS + ROUNDS; round++) {
    await opens.waitFor();
    await page.waitForTimeout(1_000);
    const waited = page.evaluate(
      () =>
        new Promise<number>(resolve => {
          let tapped = 0;
          addEventListener('pointerdown', () => (tapped = performance.now()), { capture: true, once: true });
          const look = () => {
            if (document.querySelector('app-comment-row')) resolve(performance.now() - tapped);
            else requestAnimationFrame(look);
          };
          look();
        }),
    );
    await opens.tap();
    const time = await waited;
    if (round >= EARLIER_ROUNDS) times.push(time);
    await page.keyboard.press('Escape');
    await page.locator('app-ugc-comments').waitFor({ state: 'detached' });
  }
  console.log(`${count} comments stand ${middle(times)} ms after the tap (of ${ROUNDS})`);
}
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();
