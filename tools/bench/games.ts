/** How the games in a story's wait run on a slow phone: how soon one opens, and whether it keeps up with its player. */
import type { Page } from '@playwright/test';
import { SYMBOLS } from '../../src/minigames/flicker/symbols.ts';
import { fillStore } from '../set-variables.ts';
import { middle, PHONE, slowDown, SLOWER, startGame, watchFrames } from '../slow-phone.ts';

const RUNS = 3;
const PLAYED_MS = 10_000;
const FEED = 'bench';
/**
 * One round of the finger takes 120 moves, both along the flicker symbol and over the merge board.
 * How long a round lasts depends on how fast the page takes the moves.
 */
const MOVES_A_TURN = 120;
/** No code wall is larger. */
const WALL = { cols: 6, rows: 10 };
const DISSOLVING_MS = 5_000;

/** By type. Flicker shows its symbol again and again, and none of the ink fades. */
const LEVELS = {
  flicker: 'flicker_circle_easy_flashes0_time60',
  lockon_hack: 'lockon_nightmare',
  lockon_safe: 'lockon_nightmare',
  lockon_occult: 'lockon_nightmare',
  reset_cam: 'reset_hard',
  broadcast: 'signal_60',
  secondlook: 'secondlook_porch_nightmare',
  merge: 'merge_1',
  hacking: 'bench_wall',
};
/**
 * Each name is at once the type of a game, the id of its beat and scene, and the anchor by which
 * openLevel() finds its row in the feed.
 */
type Level = keyof typeof LEVELS;

const game = await startGame(documents());

for (const level of Object.keys(LEVELS) as Level[]) {
  const times: number[] = [];
  // Each run opens the level on a new phone, so nothing kept from the run before can shorten the
  // next.
  for (let run = 0; run < RUNS; run++) {
    const { page, opened } = await openLevel(level);
    times.push(opened);
    await page.context().close();
  }
  console.log(`${level.padEnd(14)} ${middle(times)} ms from the tap on the level to its first frame`);
}
console.log(`ten seconds of flicker with a long trace: ${await tracing()}`);
for (const level of ['lockon_hack', 'lockon_safe', 'lockon_occult'] as const) {
  console.log(`ten seconds of ${level}: ${await turning(level)}`);
}
console.log(`five seconds of a code wall that dissolves: ${await dissolving()}`);
console.log(`ten seconds of carrying a clue over the merge board: ${await carrying()}`);
console.log(`secondlook: ${await searching()} ms from the tap on the level to the first tap that counts`);
console.log(`(processor slowed ${SLOWER} times)`);
await game.end();

/** The finger follows the symbol round and round. */
async function tracing(): Promise<string> {
  const { page } = await openLevel('flicker');
  await page.locator('app-flicker-game .time.running').waitFor();
  const { x, y, width, height } = (await page.locator('app-flicker-game canvas').boundingBox())!;
  // The symbol lies in a centred square, limited by width or height, whichever is tighter. On a
  // canvas of 390 by 500 the sides would be 335.4 and 390, so 335.4 is taken, with 27.3 left free
  // on either side.
  const side = Math.min(0.86 * width, 0.78 * height);
  const [left, top] = [x + (width - side) / 2, y + (height - side) / 2];
  const [path] = SYMBOLS.circle.paths;
  const place = (move: number) => {
    // A round is spread over the points of the path, however many there are. With 240 points, move
    // 121 is the second place of a new round: 1 times 2 gives point 2. The remainder keeps the
    // index below the length of the path.
    const [px, py] = path[Math.floor((move % MOVES_A_TURN) * (path.length / MOVES_A_TURN))];
    return [left + px * side, top + py * side] as const;
  };
  // The finger goes to the start of the symbol before it is pressed down, and the frames are
  // watched only once it is down, so the approach is not measured.
  await page.mouse.move(...place(0));
  await page.mouse.down();
  const frames = await watchFrames(page);
  const end = Date.now() + PLAYED_MS;
  // There is no pause between the moves. Each waits for the one before, so a page that answers
  // slowly gets fewer of them in the same ten seconds.
  for (let move = 1; Date.now() < end; move++) await page.mouse.move(...place(move));
  const figures = await frames();
  // This is asked before the context closes. Without a running clock the game was over at some
  // point, and the frames of a finished game would flatter the result, so the measurement fails
  // instead.
  const isPlayed = await page.locator('app-flicker-game .time.running').count();
  await page.context().close();
  if (!isPlayed) throw new Error('flicker ended while it was measured');
  return figures;
}

/** With a tap in between, which makes the screen light up. */
async function turning(level: Level): Promise<string> {
  const { page } = await openLevel(level);
  // Only an enabled key matches, so waiting for it also waits until the game takes taps.
  const key = page.locator('app-lockon-game .act:enabled');
  await key.waitFor();
  const frames = await watchFrames(page);
  await page.waitForTimeout(PLAYED_MS / 2);
  // The tap falls in the middle, with five seconds of turning before it and five after it.
  await key.tap();
  await page.waitForTimeout(PLAYED_MS / 2);
  const figures = await frames();
  await page.context().close();
  return figures;
}

/** A single chip takes row after row, and what stands above falls down. */
async function dissolving(): Promise<string> {
  const { page } = await openLevel('hacking');
  // Any piece will do, since documents() makes the wall and all pieces red.
  await page.locator('app-data-grid button:enabled').first().tap();
  const frames = await watchFrames(page);
  await page.waitForTimeout(DISSOLVING_MS);
  const figures = await frames();
  await page.context().close();
  return figures;
}

/** Round and round, over every kind of cell. */
async function carrying(): Promise<string> {
  const { page } = await openLevel('merge');
  const cup = page.locator('app-merge-game .drinks').first();
  await cup.waitFor();
  const { x, y, width, height } = (await page.locator('app-merge-game .board').boundingBox())!;
  // The pictures that the board may show later come behind those that it shows.
  await page.waitForTimeout(3_000);
  // The pointer must be over the cup before the button goes down, or the press would land
  // elsewhere. Watching starts in between, so picking the cup up is measured too.
  await cup.hover();
  const frames = await watchFrames(page);
  await page.mouse.down();
  const end = Date.now() + PLAYED_MS;
  for (let move = 1; Date.now() < end; move++) {
    // The circle is centred on the board and reaches 45 percent of its size each way, so it stays
    // between 5 and 95 percent. Move 30 is a quarter turn: cosine 0 and sine 1 lead to the middle
    // of the width and 95 percent of the height, near the lower edge.
    const turn = (2 * Math.PI * move) / MOVES_A_TURN;
    await page.mouse.move(x + width * (0.5 + 0.45 * Math.cos(turn)), y + height * (0.5 + 0.45 * Math.sin(turn)));
  }
  const figures = await frames();
  // The cup must still be in hand at the end. This is counted before the button is released, and a
  // count of zero makes the figures void.
  const isCarried = await page.locator('app-merge-game .carried').count();
  await page.context().close();
  if (!isCarried) throw new Error('nothing was carried while it was measured');
  return figures;
}

/** Taps the photograph until that leaves a mark. */
async function searching(): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < RUNS; run++) {
    const { page } = await openLevel('secondlook');
    const marks = page.locator('app-secondlook-print :is(ellipse, path)');
    // The marks are counted before each tap, so tapping stops with the first ellipse or path that
    // appears.
    while (!(await marks.count())) {
      await page.touchscreen.tap(PHONE.viewport.width / 2, PHONE.viewport.height / 2);
    }
    // The mark named tapped was left by openLevel() at the tap on the level. Its listener fires
    // once, so the taps on the photograph do not move it, and the time covers opening the game as
    // well as the taps without effect.
    times.push(await page.evaluate(() => performance.now() - performance.getEntriesByName('tapped')[0].startTime));
    await page.context().close();
  }
  return middle(times);
}

/** On a phone that has not played it since the app was started. */
async function openLevel(level: Level): Promise<{ page: Page; opened: number }> {
  const context = await game.browser.newContext({ ...PHONE, permissions: ['notifications'] });
  const seen = Object.fromEntries(
    ['flicker', 'lockon', 'reset', 'dc', 'merge'].map(name => [`${name}_tutorial_seen`, true]),
  );
  // The nine beats end at prog 900, so a progress of 1000 puts all of them behind the player.
  const variables = { var_stt_lang: 'EN', [`var_sys_prog_${FEED}`]: '1000', var_usr_name: 'Robin' };
  await fillStore(context, game.address, { ...variables, ...seen });
  const page = await context.newPage();
  await page.goto(`${game.address}/applets/feed/${FEED}`);
  await page.locator(`[data-feed-anchor-id=${level}]`).tap();
  const stage = page.locator('app-skip-sheet .stage');
  await stage.waitFor();
  await page.waitForTimeout(2_000);
  // Slowing starts here, after the feed has loaded and rested, and lasts while the caller plays.
  // The figures of the game itself are therefore those of the slow phone too.
  await slowDown(page);
  const painted = page.evaluate(
    () =>
      new Promise<number>(resolve => {
        let began = 0;
        // A mark gives the starting time and also leaves an entry in the page, from which
        // searching() can read it after this function has returned.
        const begin = () => (began = performance.mark('tapped').startTime);
        addEventListener('pointerdown', begin, { capture: true, once: true });
        const look = () => {
          // The game counts as open when its modal is no longer hidden and has a page inside. As
          // in the feed, one more frame callback lets that state be drawn first.
          const isThere = document.querySelector('.MINIGAME__MODAL:not(.overlay-hidden) .ion-page');
          if (began && isThere) requestAnimationFrame(() => resolve(performance.now() - began));
          else requestAnimationFrame(look);
        };
        look();
      }),
  );
  await stage.tap();
  return { page, opened: await painted };
}

function documents(): Record<string, object> {
  const feed = `cugc/feeds/feeds/${FEED}`;
  const stored: Record<string, object> = { [feed]: { ty: 'feed', ugc: true, l: true, uat: 1, lang: 'EN' } };
  // This makes rows as wide as the wall: ten rows of red for the wall, and three rows of six
  // pieces for the grid. The rows are one and the same array, which does no harm, as they are
  // turned into text at once.
  const lines = (count: number, entry: unknown) => Array(count).fill(Array(WALL.cols).fill(entry));
  stored['decrypt/bench_wall'] = {
    order: 0,
    bufferSize: 4,
    fillTarget: WALL.cols * WALL.rows,
    codeWall: JSON.stringify({ cols: WALL.cols, pattern: lines(WALL.rows, 'red') }),
    dataGrid: JSON.stringify({ pieces: lines(3, { color: 'red' }) }),
  };
  const by = { in: true, c: { i: 'tobin', n: 'Tobin', im: 'tobin.jpg' } };
  // The place in LEVELS sets the number and prog of a beat: flicker is 1 with 100, hacking is 9
  // with 900. The scene is stored under the same name that the beat carries in scn.
  Object.entries(LEVELS).forEach(([i, id], index) => {
    const nr = index + 1;
    stored[`${feed}/beats/${i}`] = { i, prog: nr * 100, nr, prj: FEED, scn: i, cid: i, n: i, txt: i, conds: [] };
    // The first message leads to the second by its id, and the second carries the game: i is its
    // type and id the level to play.
    const next = [{ conds: [], n: `${i}_waits` }];
    const waits = { mng: true, mngLev: [{ id, ty: i }], p: 60 };
    stored[`${feed}/scenes/${i}/langs/EN`] = {
      info: { i, lang: 'EN', sc: by.c, pres: true },
      messages: [
        { i: `${i}_first`, scn: i, s: true, ...by, t: 'Hold on.', p: 0, n: next },
        { i: `${i}_waits`, scn: i, ...by, t: 'There you are.', ...waits },
      ],
    };
  });
  return stored;
}
