/** How long a slow phone takes from a tap on a feed to its rows, and from one theme to the other. */
import type { Page } from '@playwright/test';
import { setVariables } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

const RUNS = 7;
/**
 * The two counts also serve as keys of the results and as ends of feed names, so 50 stands for
 * times[50] and for the feed bench50.
 */
const FEW = 50;
const MANY = 2_000;
const CONTACTS = ['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara'];

const game = await startGame(feeds());

/**
 * The official feed holds the same 2,010 beats in both cases, and only the player's progress
 * differs. The community feeds differ in length: 50 or 2,000 beats, all of them behind the player.
 */
const official = await compare((page, _beats) => tileOf(page).tap());
const community = await compare((page, beats) => open(page, `/applets/feed/bench${beats}`));
for (const beats of [FEW, MANY]) {
  console.log(`${String(beats).padStart(5)} beats behind the player: ${middle(official[beats])} ms`);
}
for (const beats of [FEW, MANY]) {
  console.log(
    `${String(beats).padStart(5)} beats of a player's story, which comes whole: ${middle(community[beats])} ms`,
  );
}
const switches = await switchThemes();
const frames = middle(switches.map(({ frames }) => frames));
console.log(
  `the other theme is painted with frame ${frames} after the tap, in ${middle(switches.map(({ ms }) => ms))} ms`,
);
console.log(`(the middle of ${RUNS}, processor slowed ${SLOWER} times)`);
await game.end();

/** In turns, so that what else the machine does falls on both. */
async function compare(openFeed: (page: Page, beats: number) => Promise<unknown>): Promise<Record<number, number[]>> {
  const times: Record<number, number[]> = { [FEW]: [], [MANY]: [] };
  // The bound is inclusive: run 0 is dropped, and runs 1 to 7 leave seven times for each count.
  for (let run = 0; run <= RUNS; run++) {
    for (const beats of [FEW, MANY]) {
      const time = await measure(beats, page => openFeed(page, beats));
      // The first run only warms the machine up.
      if (run) times[beats].push(time);
    }
  }
  return times;
}

/** From the tap until the first rows are painted; each run has a phone of its own. */
async function measure(beats: number, openFeed: (page: Page) => Promise<unknown>): Promise<number> {
  const page = await aPhone(beats, '/applets/themes');
  // The promise is kept and awaited only after the feed has been opened. Awaiting it here would
  // hang, since it resolves only after the tap that follows.
  const painted = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let began = 0;
        // A tap starts the clock with pointerdown, and open() starts it with popstate, where no
        // finger is involved. If both come, the first one counts, because ||= leaves a time that
        // is already set.
        const start = () => (began ||= performance.now());
        addEventListener('pointerdown', start, { capture: true, once: true });
        addEventListener('popstate', start, { capture: true, once: true });
        const look = () => {
          const row = document.querySelector('app-feed-chat-row');
          // A row that is in the document but not laid out has a height of 0 and does not count.
          // Once it has a height, the answer waits for one more frame callback, by which time the
          // frame with the row has been drawn.
          if (began && row?.clientHeight) requestAnimationFrame(() => resolve(performance.now() - began));
          else requestAnimationFrame(look);
        };
        look();
      }),
  );
  await openFeed(page);
  const time = await painted;
  await page.context().close();
  return time;
}

/** Forth and back on the screen of a long feed: how many frames it takes, and how long the last one. */
async function switchThemes(): Promise<{ frames: number; ms: number }[]> {
  const page = await aPhone(MANY, '/applets/feed/kst');
  const times: { frames: number; ms: number }[] = [];
  for (let run = 0; run <= RUNS; run++) {
    const painted = page.evaluate(
      () =>
        new Promise<{ frames: number; ms: number }>(resolve => {
          const { classList } = document.documentElement;
          // This is read before the tap, so a switch in either direction shows as a difference
          // from it.
          const wasDay = classList.contains('theme-day');
          // A frame callback runs before its frame is painted. A message posted from there is
          // handled as a task of its own afterwards, so the time includes style, layout and paint.
          const { port1, port2 } = new MessageChannel();
          let frames = 0;
          let began = 0;
          const draw = () =>
            requestAnimationFrame(() => {
              began = performance.now();
              frames++;
              port2.postMessage(null);
            });
          // Comes when the frame is painted.
          port1.onmessage = () => {
            // While the class is unchanged, another frame is asked for. If the theme changes in
            // the second frame, the result is frames 2, and ms covers that second frame alone,
            // because began is set anew in each.
            if (classList.contains('theme-day') === wasDay) draw();
            else resolve({ frames, ms: performance.now() - began });
          };
          // Listening in the capture phase on the window asks for the first frame before the
          // button's own click handlers run, so counting starts with the tap.
          addEventListener('click', draw, { capture: true, once: true });
        }),
    );
    await page.getByRole('button', { name: 'Dark mode' }).tap();
    if (run) times.push(await painted);
    else await painted;
    // The next round reads the current theme as its starting point, so this one gets a moment to
    // settle first.
    await page.waitForTimeout(300);
  }
  await page.context().close();
  return times;
}

async function aPhone(beats: number, address: string): Promise<Page> {
  const context = await game.browser.newContext(PHONE);
  const page = await context.newPage();
  // Progress is counted in hundreds, as in aBeat: 50 beats give 5000, which is exactly the prog of
  // beat 50. Both feeds are set, so one phone serves either way of opening.
  const progress = ['kst', `bench${beats}`].map(feed => `sys_prog_${feed}=${beats * 100}`);
  await setVariables(context, game.address, progress);
  await page.goto(game.address + address);
  await tileOf(page).waitFor();
  await page.waitForTimeout(500);
  // The processor is slowed only after the page has loaded and rested, which keeps the start of
  // the app out of the figures.
  await slowDown(page);
  return page;
}

function tileOf(page: Page) {
  return page.getByRole('group', { name: 'Favourites' }).getByRole('button', { name: 'Kestrine' });
}

/** Leads to an address without starting the app anew. */
function open(page: Page, address: string): Promise<void> {
  // pushState changes the address without firing popstate, so the event is sent by hand. It is
  // also what starts the clock in measure().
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
  // Ten beats lie beyond even the furthest progress: beat 2,001 has prog 200100, while the player
  // stands at 200000.
  add('feed/kst/beats/public/EN', MANY + 10);
  for (const count of [FEW, MANY]) {
    const feed = `cugc/feeds/feeds/bench${count}`;
    documents[feed] = { ty: 'feed', ugc: true, l: true, uat: 1, lang: 'EN' };
    add(`${feed}/beats`, count);
  }
  return documents;
}

function aBeat(nr: number): object {
  // The contacts take turns by remainder: beat 1 is from ilka, beat 5 from mara, and beat 6 from
  // tobin again.
  const cid = CONTACTS[nr % CONTACTS.length];
  const txt = `The lamp blinked ${nr} times tonight. I counted twice, and then once more for you.`;
  const scn = `bench_${nr}`;
  return { i: scn, prog: nr * 100, nr, prj: 'kst', scn, cid, n: cid, pic: `${cid}.jpg`, txt, msgs: 3, conds: [] };
}
