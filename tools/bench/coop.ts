/** How long the partner's open chat still waits after an answer, in a story for two. */
import type { Page } from '@playwright/test';
import { setVariables } from '../set-variables.ts';
import { middle, PHONE, startGame } from '../slow-phone.ts';

const ANSWERS = 10;
const STORY = 'bench';
const FRIEND = { i: 'partner', n: '[partnername]' };
const YOU = { i: 'user', n: 'You' };

const game = await startGame({
  'serials/stories/langs/EN': { spinoffs: [{ id: STORY, ty: 'coop', t: 'Bench', live: true }] },
  ...storyOf('a', [{ c: FRIEND, in: true, t: 'Go.', n: [to('asks1')] }, ...asking()]),
  ...storyOf('b', waiting()),
});
const [ada, bea] = [await aPhone('Ada'), await aPhone('Bea')];
await ada.getByRole('button', { name: 'New game' }).tap();
await ada.getByRole('button', { name: 'Character A' }).tap();
const code = await ada.locator('.slot--open app-coop-code .visually-hidden').textContent();
await bea.getByRole('button', { name: 'Join game' }).tap();
await bea.getByRole('textbox', { name: 'Invite code' }).fill(code!);
await bea.getByRole('button', { name: 'Join', exact: true }).tap();
await Promise.all([openChat(ada, 'Bea'), openChat(bea, 'Ada')]);

const times: number[] = [];
for (let answer = 0; answer <= ANSWERS; answer++) {
  const option = ada.locator('app-decision-options button');
  await option.waitFor();
  await bea.getByText('Waiting for Ada').waitFor();
  const goesOn = bea.evaluate(
    () =>
      new Promise<number>(resolve => {
        const look = () => {
          const isWaiting = document.querySelector('app-state-line')!.textContent.includes('Waiting for');
          if (isWaiting) requestAnimationFrame(look);
          else resolve(Date.now());
        };
        look();
      }),
  );
  const answered = ada.evaluate(
    () =>
      new Promise<number>(resolve => {
        addEventListener('pointerdown', () => resolve(Date.now()), { capture: true, once: true });
      }),
  );
  await option.tap();
  // The first run only warms the machine up.
  if (answer) times.push((await goesOn) - (await answered));
}
await game.end();
console.log(`the partner's chat goes on ${middle(times)} ms after an answer (the middle of ${ANSWERS})`);

async function aPhone(name: string): Promise<Page> {
  const context = await game.browser.newContext({ ...PHONE, permissions: ['notifications'] });
  await setVariables(context, game.address, ['stt_lang=EN', `usr_name=${name}`]);
  const page = await context.newPage();
  await page.goto(`${game.address}/applets/stories?details=${STORY}`);
  return page;
}

async function openChat(page: Page, friend: string): Promise<void> {
  await page.locator('.slot--turn').getByRole('button', { name: friend }).tap();
  await page.locator('app-feed-chat-row').first().tap();
}

/** One answer after the other, each of which the partner hears. */
function asking(): object[] {
  return Array.from({ length: ANSWERS + 1 }, (_, index) => {
    const option = { c: YOU, t: 'Now.', vars: [{ key: `co_${index + 1}`, val: true }], n: [to(`asks${index + 2}`)] };
    return { i: `asks${index + 1}`, d: true, p: [option] };
  });
}

function waiting(): object[] {
  return Array.from({ length: ANSWERS + 2 }, (_, index) => {
    const conds = [{ key: `co_${index + 1}`, val: true, equ: true }];
    return {
      i: `hears${index}`,
      c: FRIEND,
      in: true,
      t: `Heard ${index}.`,
      n: [{ ...to(`hears${index + 1}`), conds }],
    };
  });
}

function to(n: string) {
  return { conds: [], n };
}

function storyOf(role: string, lines: object[]): Record<string, object> {
  const stb = STORY + role;
  const i = `${stb}_lake`;
  const messages = lines.map((line, place) => ({ i: `line${place}`, scn: i, s: !place, p: 0, ...line }));
  const info = { i, stb, s: true, sc: FRIEND, lang: 'EN', n: [to('end')] };
  return {
    [`episodes_EN/${stb}`]: { i: stb, n: 'Bench', epi: true, lang: 'EN', v: 1 },
    [`episodes_EN/${stb}/versions/40/scenes/${i}`]: { info, messages },
  };
}
