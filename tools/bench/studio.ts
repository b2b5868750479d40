/** How two authors write one long scene: on a slow machine with the map open, and from the tap on "send" to a phone. */
import type { BrowserContextOptions, Page } from '@playwright/test';
import { authorPlace, projectPlace } from '../../src/studio/places.ts';
import type { StudioItem } from '../../src/studio/records.ts';
import { enterState } from '../enter-state.ts';
import { middle, PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

/**
 * Two authors open the same scene, each in a context of their own. First `ada` sends lines and the
 * script takes the time until each stands on the screen of `bea`; then `ada` alone is slowed down
 * and types on while her frames are watched. The slowing comes between the two parts, so it does
 * not weigh on the first. `theScene` makes the long scene both work in.
 */
const ITEMS = 280;
const LINES = 10;
const PROJECT = 'bench';
/** There the map stands beside the lines. */
const TABLET = { viewport: { width: 1280, height: 800 }, hasTouch: true };
const PEOPLE = ['tobin', 'ilka', 'hesper'];

const game = await startGame();
/**
 * The order counts: `ada` brings the scene along, and `bea` waits for its lines to show.
 */
const [ada, bea] = [await anAuthor('ada', TABLET), await anAuthor('bea', PHONE)];

const times: number[] = [];
for (let line = 0; line <= LINES; line++) {
  const text = `Line ${line} of a new day.`;
  // Set up before the text is typed, so the line cannot arrive unseen. It looks once per frame,
  // which is as fine as the result gets.
  const stands = bea.evaluate(
    wanted =>
      new Promise<number>(resolve => {
        const look = () => {
          const last = document.querySelector('app-item-block:last-of-type .bubble');
          // `Date.now()` on both sides, because `performance.now()` counts from a different start
          // in each page. Both pages run on one machine and share its clock.
          if (last?.textContent.includes(wanted)) resolve(Date.now());
          else requestAnimationFrame(look);
        };
        look();
      }),
    text,
  );
  await fieldOf(ada).pressSequentially(text);
  // Listens only after the typing and only once, so it catches the tap on the send button.
  const sent = ada.evaluate(
    () =>
      new Promise<number>(resolve => {
        addEventListener('pointerdown', () => resolve(Date.now()), { capture: true, once: true });
      }),
  );
  await ada.locator('app-composer .send').tap();
  // The first one only warms the machine up.
  if (line) times.push((await stands) - (await sent));
}
console.log(`a line stands on the co-author's screen ${middle(times)} ms after the tap (the middle of ${LINES})`);

// The map has to be drawn before the frames are watched, or its first drawing would count too.
await ada.locator('app-branch-graph .box').first().waitFor();
await slowDown(ada);
const frames = await watchFrames(ada);
// 27 letters with 60 ms between them take about 1.6 seconds a line, near to how a person types.
for (let line = 0; line < LINES - 1; line++) {
  await fieldOf(ada).pressSequentially('And the lamp blinked again.', { delay: 60 });
  await ada.locator('app-composer .send').tap();
  await ada.waitForTimeout(300);
}
console.log(`${LINES - 1} lines typed and sent in a scene of ${ITEMS} with its map: ${await frames()}`);
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();

async function anAuthor(name: string, device: BrowserContextOptions): Promise<Page> {
  const context = await game.browser.newContext(device);
  await enterState(context, game.backend, {
    email: `${name}@example.com`,
    variables: { stt_lang: 'EN', stt_darkmode: 'never' },
    // For `bea` the condition is false, and spreading false adds nothing. Both add themselves as
    // collaborators.
    documents: player => ({
      ...(name === 'ada' && theScene()),
      [projectPlace(PROJECT, 'collabs', player).join('/')]: { id: player, n: name },
      [authorPlace(player).join('/')]: { n: name },
    }),
  });
  const page = await context.newPage();
  await page.goto(`${game.address}/quest_editor?projectId=${PROJECT}&sceneId=long`);
  await page.locator('app-item-block').first().waitFor({ state: 'attached' });
  return page;
}

function fieldOf(page: Page) {
  return page.locator('app-composer textarea');
}

/** Every fifth item is a fork whose ways meet again. */
function theScene(): Record<string, object> {
  const at = (...below: string[]) => projectPlace(PROJECT, ...below).join('/');
  const documents: Record<string, object> = {
    [at()]: { id: PROJECT, n: 'Bench', d: '', lang: 'DE' },
    [at('scenes', 'long')]: { id: 'long', t: 'Long', n: 'end', s: true, sce: true, que: false, c: PEOPLE[0] },
  };
  for (const id of PEOPLE) documents[at('contacts', id)] = { id, n: id, im: `${id}.jpg` };
  for (let nr = 0; nr < ITEMS; nr++) {
    const i = String(1_000 + nr);
    const n = nr === ITEMS - 1 ? 'end' : String(1_001 + nr);
    // Shifting halves the number, so each person speaks twice in a row: 0 and 1 are `tobin`, 2 and
    // 3 `ilka`, 4 and 5 `hesper`, and 6 is `tobin` again.
    const c = PEOPLE[(nr >> 1) % PEOPLE.length];
    // The sentence stands one, two or three times, so the bubbles differ in height.
    const m = `Line ${nr} of many: ${'the lamp blinked again tonight, and I counted. '.repeat((nr % 3) + 1)}`;
    // Both answers lead to the same next item. Those of item `1004` are `100400` and `100401`, and
    // both go on to `1005`.
    const o = ['Yes.', 'No.'].map((text, place) => ({ i: `${i}0${place}`, m: text, c, n }));
    const item: StudioItem = { i, m, c, n, frs: !nr, spl: false };
    // Items 4, 9, 14 and so on up to 279 become forks, 56 of 280, with the first answer as `chs`.
    documents[at('scenes', 'long', 'items', i)] = nr % 5 === 4 ? { ...item, spl: true, chs: o[0].i, o } : item;
  }
  return documents;
}
