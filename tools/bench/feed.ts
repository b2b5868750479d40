/** How long a slow phone takes from a tap on a feed to its rows, with few and with many beats behind the player. */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from '@playwright/test';
import { startBackend } from '../../backend/server.ts';
import { findChromium } from '../chromium.js';
import { DIST } from '../project.js';
import { setVariables } from '../set-variables.ts';

const SLOWER = 4;
const RUNS = 7;
const FEW = 50;
const MANY = 2_000;
const CONTACTS = ['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara'];

const folder = mkdtempSync(join(tmpdir(), 'feed-bench-'));
mkdirSync(join(folder, 'documents'));
writeFileSync(join(folder, 'documents/feeds.json'), JSON.stringify(feeds()));
const backend = await startBackend({ appFolder: DIST, contentFolders: ['content', folder] });
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });

for (const beats of [FEW, MANY]) {
  const official = await measure(beats, page => tileOf(page).tap());
  console.log(`${String(beats).padStart(5)} beats behind the player: ${official} ms`);
}
for (const beats of [FEW, MANY]) {
  const community = await measure(beats, page => open(page, `/applets/feed/bench${beats}`));
  console.log(`${String(beats).padStart(5)} beats of a player's story, which comes whole: ${community} ms`);
}
console.log(`(the middle of ${RUNS}, processor slowed ${SLOWER} times)`);
await browser.close();
await backend.close();
rmSync(folder, { recursive: true });

/** From the tap until the first rows are painted; each run has a phone of its own. */
async function measure(beats: number, openFeed: (page: Page) => Promise<unknown>): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run <= RUNS; run++) {
    const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });
    const page = await context.newPage();
    const progress = ['kst', `bench${beats}`].map(feed => `sys_prog_${feed}=${beats * 100}`);
    await setVariables(context, backend.address, progress);
    await page.goto(`${backend.address}/applets/themes`);
    await tileOf(page).waitFor();
    await page.waitForTimeout(500);
    await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    const painted = page.evaluate(
      () =>
        new Promise<number>(resolve => {
          let began = 0;
          const start = () => (began ||= performance.now());
          addEventListener('pointerdown', start, { capture: true, once: true });
          addEventListener('popstate', start, { capture: true, once: true });
          const look = () => {
            const row = document.querySelector('app-feed-chat-row');
            if (began && row?.clientHeight) requestAnimationFrame(() => resolve(performance.now() - began));
            else requestAnimationFrame(look);
          };
          look();
        }),
    );
    await openFeed(page);
    // The first run only warms the machine up.
    if (run) times.push(await painted);
    else await painted;
    await context.close();
  }
  return Math.round(times.sort((a, b) => a - b)[times.length >> 1]);
}

function tileOf(page: Page) {
  return page.getByRole('group', { name: 'Favourites' }).getByRole('button', { name: 'Kestrine' });
}

/** Leads to an address without starting the app anew. */
function open(page: Page, address: string): Promise<void> {
  return page.evaluate(to => {
    history.pushState({}, '', to);
    dispatchEvent(new PopStateEvent('popstate', { state: {} }));
  }, address);
}

function feeds(): Record<string, object> {
  const documents: Record<string, object> = {};
  const add = (folder: string, count: number) => {
    for (let nr = 1; nr <= count; nr++) documents[`${folder}/bench_${nr}`] = aBeat(nr);
  };
  add('feed/kst/beats/public/EN', MANY + 10);
  for (const count of [FEW, MANY]) {
    const feed = `cugc/feeds/feeds/bench${count}`;
    documents[feed] = { ty: 'feed', ugc: true, l: true, uat: 1, lang: 'EN' };
    add(`${feed}/beats`, count);
  }
  return documents;
}

function aBeat(nr: number): object {
  const cid = CONTACTS[nr % CONTACTS.length];
  const txt = `The lamp blinked ${nr} times tonight. I counted twice, and then once more for you.`;
  const scn = `bench_${nr}`;
  return { i: scn, prog: nr * 100, nr, prj: 'kst', scn, cid, n: cid, pic: `${cid}.jpg`, txt, msgs: 3, conds: [] };
}
