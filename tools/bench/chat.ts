/** How the chat runs on a slow phone: opened with few and with many earlier lines, while lines arrive, and after an hour. */
import type { BrowserContext, Locator, Page } from '@playwright/test';
import { setVariables } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

const RUNS = 5;
const FEED = 'bench';
const FEW = 30;
const MANY = 3_000;
const ARRIVING = 20;
/** Stands in the last line that arrives. */
const NEWEST = 'Good night.';
const PEOPLE = ['tobin', 'ilka', 'hesper'].map(i => ({ i, n: i, im: `${i}.jpg` }));
const YOU = { i: 'user', n: 'You' };

const game = await startGame(documents());

for (const lines of [FEW, MANY]) {
  console.log(`${String(lines).padStart(5)} earlier lines: ${await opening(lines)} ms from the tap to the lines`);
}
console.log(`      an answer is sent: ${await sending()}`);
console.log(`      ${ARRIVING} lines arrive at the end: ${await arriving(false)}`);
console.log(`      ${ARRIVING} lines arrive while a finger scrolls: ${await arriving(true)}`);
console.log(`      memory, ${await anHourOfPlay()}`);
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();

/** From the tap on a chat that was begun before until its last lines are painted; the middle of several. */
async function opening(lines: number): Promise<number> {
  const context = await aPhone();
  const page = await openFeed(context);
  const beat = rowOf(page, `opens${lines}`);
  const times: number[] = [];
  for (let run = 0; run <= RUNS; run++) {
    await beat.scrollIntoViewIfNeeded();
    await page.waitForTimeout(1_000);
    // The first time the chat is loaded and begun.
    const client = run ? await slowDown(page) : null;
    const painted = page.evaluate(
      () =>
        new Promise<number>(resolve => {
          let began = 0;
          addEventListener('pointerdown', () => (began = performance.now()), { capture: true, once: true });
          const look = () => {
            const isThere = document.querySelector('app-chat .container.here app-chat-line');
            if (began && isThere) requestAnimationFrame(() => resolve(performance.now() - began));
            else requestAnimationFrame(look);
          };
          look();
        }),
    );
    await beat.tap();
    if (run) times.push(await painted);
    else await painted;
    await client?.detach();
    await page.waitForTimeout(1_000);
    await page.goBack();
  }
  await context.close();
  return middle(times);
}

async function sending(): Promise<string> {
  const context = await aPhone();
  const page = await openChat(context, 'asks');
  const option = page.locator('app-decision-options button');
  await option.first().waitFor();
  await page.waitForTimeout(2_000);
  await slowDown(page);
  const frames = await watchFrames(page);
  await option.first().tap();
  await page.waitForTimeout(1_500);
  const figures = await frames();
  await context.close();
  return figures;
}

async function arriving(isScrolled: boolean): Promise<string> {
  const context = await aPhone();
  const page = await openChat(context, 'arrives');
  const client = await slowDown(page);
  const last = page.locator('app-chat-line', { hasText: NEWEST });
  const frames = await watchFrames(page);
  const [x, y] = [195, 400];
  while (!(await last.count())) {
    if (!isScrolled) await page.waitForTimeout(200);
    // Up and back down to the end.
    else for (const yDistance of [700, -900]) await client.send('Input.synthesizeScrollGesture', { x, y, yDistance });
  }
  const figures = await frames();
  await context.close();
  return figures;
}

/** What the page holds after a minute and after an hour, once what is not needed has been thrown away. */
async function anHourOfPlay(): Promise<string> {
  const context = await aPhone();
  const page = await openChat(context, 'lasts', true);
  const client = await context.newCDPSession(page);
  await client.send('Performance.enable');
  const figures: string[] = [];
  let seconds = 0;
  for (const [name, until] of Object.entries({ 'a minute': 60, 'an hour': 3_600 })) {
    for (; seconds < until; seconds++) await page.clock.runFor(1_000);
    await client.send('HeapProfiler.collectGarbage');
    const { metrics } = await client.send('Performance.getMetrics');
    const valueOf = (metric: string) => metrics.find(({ name }) => name === metric)!.value;
    const megabytes = (valueOf('JSHeapUsedSize') / 1024 / 1024).toFixed(1);
    const lines = await page.locator('app-chat-line').count();
    figures.push(`after ${name}: ${megabytes} MB, ${valueOf('Nodes')} nodes, ${lines} lines in the list`);
  }
  await context.close();
  return figures.join('; ');
}

async function aPhone(): Promise<BrowserContext> {
  // Without the permission the app asks for it.
  const context = await game.browser.newContext({ ...PHONE, permissions: ['notifications'] });
  await setVariables(context, game.address, ['stt_lang=EN', `sys_prog_${FEED}=1000`, 'usr_name=Robin']);
  return context;
}

async function openFeed(context: BrowserContext, hasFastClock = false): Promise<Page> {
  const page = await context.newPage();
  if (hasFastClock) await page.clock.install();
  await page.goto(`${game.address}/applets/feed/${FEED}`);
  return page;
}

async function openChat(context: BrowserContext, chat: string, hasFastClock = false): Promise<Page> {
  const page = await openFeed(context, hasFastClock);
  await rowOf(page, chat).tap();
  await page.locator('app-chat .container.here app-chat-line').first().waitFor();
  return page;
}

function rowOf(page: Page, chat: string): Locator {
  return page.locator(`[data-feed-anchor-id=${chat}]`);
}

function documents(): Record<string, object> {
  // They are there when the chat begins.
  const early = { pres: true };
  // Nobody types them, so that they come second by second.
  const quick = { in: true, c: PEOPLE[0], stg: '(quickly)' };
  const chats = {
    [`opens${FEW}`]: [...linesOf(FEW, early), aLine(0, { p: 600 })],
    [`opens${MANY}`]: [...linesOf(MANY, early), aLine(0, { p: 600 })],
    asks: [...linesOf(FEW, early), { d: true, p: ['Yes.', 'No.'].map(t => ({ t, c: YOU, n: [] })) }],
    arrives: [...linesOf(100, early), ...linesOf(ARRIVING - 1, quick), aLine(0, { ...quick, t: NEWEST })],
    lasts: linesOf(1_500),
  };
  const feed = `cugc/feeds/feeds/${FEED}`;
  const stored: Record<string, object> = { [feed]: { ty: 'feed', ugc: true, l: true, uat: 1, lang: 'EN' } };
  Object.entries(chats).forEach(([i, lines], index) => {
    const nr = index + 1;
    stored[`${feed}/beats/${i}`] = { i, prog: nr * 100, nr, prj: FEED, scn: i, cid: i, n: i, txt: i, conds: [] };
    const messages = lines.map((line, place) => {
      const next = lines[place + 1] && { n: [{ conds: [], n: `${i}_${place + 1}` }] };
      return { i: `${i}_${place}`, scn: i, s: !place, ...(!('d' in line) && next), ...line };
    });
    stored[`${feed}/scenes/${i}/langs/EN`] = { info: { i, lang: 'EN', sc: PEOPLE[0], pres: true }, messages };
  });
  return stored;
}

function linesOf(count: number, more = {}): object[] {
  return Array.from({ length: count }, (_, index) => aLine(index + 1, more));
}

/** Every fifth is the player's. */
function aLine(nr: number, more: object): object {
  const words = 'the lamp blinked again tonight, and I counted with you. '.repeat((nr % 3) + 1);
  const isOwn = nr % 5 === 0;
  return {
    in: !isOwn,
    c: isOwn ? YOU : PEOPLE[(nr >> 1) % PEOPLE.length],
    t: `Line ${nr} of many: ${words}`,
    p: 0,
    ...more,
  };
}
