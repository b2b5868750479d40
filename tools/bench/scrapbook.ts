/** How a slow phone moves a piece of the scrapbook, and how long it takes to make a picture of a full page. */
import type { Page } from '@playwright/test';
import { setVariables } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame } from '../slow-phone.ts';

/**
 * Measures two things on the slowed phone: how soon a dragged piece is painted, in a small and in
 * a large book, and how soon a full page arrives as a download. `openBook` prepares a page for
 * both and puts `watchPaints` into it. From then on the page notes its own paint times in
 * `window.painted`, and `movePiece` reads them after each drag.
 */
const RUNS = 9;
const BOOKS = [20, 500];
const PAGE_MAX = 24;
const PHOTOS = ['kst_boat', 'kst_lamp_lit', 'kst_roofs', 'kst_kettle', 'kst_gauge', 'kst_logbook'];

const game = await startGame();
for (const pieces of BOOKS) {
  const page = await openBook(pieces);
  const moves: Move[] = [];
  for (let run = 0; run <= RUNS; run++) {
    // Odd runs go back the way the even ones came, so the piece does not wander off over ten
    // drags.
    const move = await movePiece(page, run % 2 ? -1 : 1);
    // The first run only warms the machine up.
    if (run) moves.push(move);
  }
  const [drop, follow] = [middle(moves.map(({ drop }) => drop)), middle(moves.map(({ follow }) => follow))];
  console.log(
    `${String(pieces).padStart(5)} pieces: one lies after ${drop} ms, and followed the finger within ${follow} ms`,
  );
  await page.context().close();
}
console.log(`a picture of a full page is made in ${middle(await sharePage())} ms`);
console.log(`(the middle of ${RUNS}, processor slowed ${SLOWER} times)`);
await game.end();

declare global {
  interface Window {
    /**
     * Keyed by the event's name. A later event of the same kind overwrites the earlier time.
     */
    painted: Record<string, number>;
  }
}

interface Move {
  /** From the lift of the finger until the page is painted. */
  drop: number;
  /** The same for one of its moves. */
  follow: number;
}

/**
 * Drags the last piece by its middle, 30 pixels aside and 8 up or down, and returns what the page
 * noted. It needs `watchPaints` to be running. The pauses let each paint be noted before the next
 * event, and the last one lets the time of the lift arrive before it is read; without it, the
 * value of the drag before could come back.
 */
async function movePiece(page: Page, way: number): Promise<Move> {
  const { x, y, width, height } = (await page.locator('app-piece').last().boundingBox())!;
  const [left, top] = [x + width / 2, y + height / 2];
  await page.mouse.move(left, top);
  await page.mouse.down();
  await page.mouse.move(left + way * 12, top);
  await page.waitForTimeout(100);
  await page.mouse.move(left + way * 30, top + way * 8);
  await page.waitForTimeout(100);
  await page.mouse.up();
  await page.waitForTimeout(300);
  return page.evaluate(() => ({ drop: window.painted['pointerup'], follow: window.painted['pointermove'] }));
}

/** Notes how long it takes from the latest event of each kind until the page is painted. */
function watchPaints(): void {
  window.painted = {};
  for (const name of ['pointermove', 'pointerup']) {
    // A message sent from a frame's callback is handled as a task of its own, after the callback
    // and usually after the painting that follows it. Taking the time in the callback itself would
    // leave the painting out.
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => (window.painted[name] = performance.now() - data);
    // The start travels along as the message, so events in quick succession do not mix up their
    // times.
    const note = () => {
      const began = performance.now();
      requestAnimationFrame(() => port2.postMessage(began));
    };
    addEventListener(name, note, { capture: true });
  }
}

/**
 * Shares the same page four times and returns the four times. The wait for the download is set up
 * before the tap, as an event that fires earlier would be missed.
 */
async function sharePage(): Promise<number[]> {
  const page = await openBook(PAGE_MAX);
  const times: number[] = [];
  for (let run = 0; run <= 3; run++) {
    await page.locator('footer').tap({ position: { x: 195, y: 22 } });
    const file = page.waitForEvent('download');
    const began = Date.now();
    await page.getByRole('button', { name: 'Share' }).tap();
    await file;
    times.push(Date.now() - began);
    await page.waitForTimeout(500);
  }
  await page.context().close();
  return times;
}

/**
 * Builds a book, stores it and opens it in a context of its own, which the caller closes through
 * the page. The book must be stored before `goto`, and `watchPaints` must come after it, since
 * loading a page throws away its listeners and variables.
 */
async function openBook(pieces: number): Promise<Page> {
  const context = await game.browser.newContext({ ...PHONE, acceptDownloads: true });
  const page = await context.newPage();
  const entries = Array.from({ length: pieces }, (_, n) => ({
    key: `piece${String(n).padStart(3, '0')}`,
    kind: 'photo',
    caption: 'Unsinkable Two',
    captionFont: 'pen',
    src: `/media/images/${PHOTOS[n % PHOTOS.length]}.jpg`,
    x: (n * 13) % 60,
    y: (n * 17) % 70,
  }));
  // 500 pieces make 21 pages: twenty full ones of 24, and a last one with the remaining 20.
  const pages = Array.from({ length: Math.ceil(pieces / PAGE_MAX) }, (_, n) => ({
    key: `page${n}`,
    title: 'The wrong number',
    paper: 'lake',
    entries: entries.slice(n * PAGE_MAX, (n + 1) * PAGE_MAX),
  }));
  const book = encodeURIComponent(JSON.stringify({ v: 1, pages }));
  await setVariables(context, game.address, [`scrapbook=${book}`]);
  await page.goto(`${game.address}/applets/scrapbook`);
  await page.locator('app-piece').first().waitFor();
  await page.waitForTimeout(2_500);
  await page.evaluate(watchPaints);
  await slowDown(page);
  return page;
}
