/*
 * Plays whole runs of memory on the real page, with pointer events and clicks on the cells. `open`
 * puts a known board in place of the shuffled one, fixes where it lies on the screen, and returns
 * the gestures that the tests are written in. The gestures wait a little after acting, so that the
 * page has caught up before anything is read. Longer waits carry a test past the delays for
 * refilling, pinning and closing.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore } from '../../platform/key-value-store';
import { openGame } from '../frame/testing/open-game';
import { MemoryCard, MemoryEngine, MemoryGameState } from './engine';
import { MemoryGamePage } from './game-page';

/**
 * With six cards allowed open on a board of six, none turns back by itself.
 */
const LEVEL = 'memory_grid2x3_goal2_pins1_pool3_open6_time30';
/** Of the merge game's things, two by two; the first is pinned. */
const ITEMS = [1, 1, 2, 2, 3, 3];
const CELL_PX = 100;

/**
 * `hasSeen` has to be stored before the page opens, because the page asks for it at once and
 * starts either the clock or the tutorial.
 */
async function open(inputs: Record<string, unknown> = {}, hasSeen = true) {
  await TestBed.inject(KeyValueStore).set('memory_tutorial_seen', hasSeen);
  const engine = TestBed.inject(MemoryEngine);
  // Ids below 0 cannot meet those of later cards, which count up from 1.
  const cards = ITEMS.map((item, id): MemoryCard => ({ id: -1 - id, item, faceUp: false, cleared: false }));
  const targets = [{ id: 0, item: 1, done: false }];
  const board: MemoryGameState = { cards, openOrder: [], targets, pool: [1, 2, 3], animations: {} };
  // Bound before the spy takes its place, or the mock would call itself. The real deal still has
  // to run, as it sets the engine's limit and counters; its board is then overlaid with the known
  // one.
  const deal = engine.initializeGame.bind(engine);
  vi.spyOn(engine, 'initializeGame').mockImplementation(params => ({ ...deal(params), ...board }));
  const game = await openGame(MemoryGamePage, { modalLevelId: LEVEL, ...inputs });
  const element = game.element.querySelector('.board')!;
  vi.spyOn(element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 2 * CELL_PX, 3 * CELL_PX));
  // Aims at the middle of a cell: cell 4 is in column 0 and row 2, so the point is 50, 250.
  const point = (type: string, cell: number) => {
    const [clientX, clientY] = [(cell % 2) + 0.5, Math.floor(cell / 2) + 0.5].map(at => at * CELL_PX);
    element.dispatchEvent(new PointerEvent(type, { clientX, clientY, isPrimary: true, bubbles: true }));
  };
  return {
    ...game,
    open: () =>
      [...game.element.querySelectorAll('.board-cell')].flatMap((cell, n) =>
        cell.classList.contains('is-open') ? [n] : [],
      ),
    async touch(cell: number) {
      point('pointerdown', cell);
      point('pointerup', cell);
      await game.wait(1);
    },
    // The press turns a closed card, and the wait lets the page take that in before the card is
    // moved. With `pointercancel` as the end the card is not dropped.
    async drag(from: number, to: number, end = 'pointerup') {
      point('pointerdown', from);
      await game.wait(1);
      point('pointermove', to);
      point(end, to);
      await game.wait(1);
    },
    // A click stands for the key: the first on a closed card turns it, the next picks it up or
    // puts the held one there.
    async key(...cells: number[]) {
      for (const cell of cells) {
        game.click('.board-cell', cell);
        await game.wait(1);
      }
    },
  };
}

// The second touch must not close the card. The cancelled drag opens cell 1 but files nothing; the
// next one files the pair. After 320 ms new cards lie there closed, and the count stays.
it('turns a card when it is touched, and files the pair that it is dragged to', async () => {
  const game = await open();
  await game.touch(0);
  await game.touch(0);
  expect(game.open()).toEqual([0]);
  await game.drag(1, 0, 'pointercancel');
  expect(game.text()).toContain('0/2');
  await game.drag(1, 0);
  expect(game.text()).toContain('1/2');
  await game.wait(320);
  expect(game.open()).toEqual([]);
  expect(game.text()).toContain('1/2');
});

// Cells 0 and 2 are both open but differ. In the second drag the things match, but cell 1 was
// never turned, so it is refused as well.
it('shakes a card that is put on another or on its closed twin, at no other cost', async () => {
  const game = await open();
  await game.touch(2);
  await game.drag(0, 2);
  const shaking = () => game.element.querySelectorAll('.anim-shake').length;
  expect(shaking()).toBe(1);
  await game.wait(400);
  expect(shaking()).toBe(0);
  await game.drag(0, 1);
  expect(shaking()).toBe(1);
  expect(game.open()).toEqual([0, 2]);
});

// Keys 2, 3 turn the cards; 2, 3 again lift one and put it on the other. That pair is not pinned
// and leaves the count at 0. The wait of 800 ms covers both the refill and the new pin.
it('can be won by keys, counting only what is pinned', async () => {
  const game = await open();
  await game.key(2, 3, 2, 3);
  expect(game.text()).toContain('0/2');
  await game.key(0, 1, 0, 1);
  expect(game.text()).toContain('1/2');
  await game.wait(800);
  // What is pinned now has its two cards somewhere.
  const wanted = game.element.querySelector('.target')!.getAttribute('aria-label')!;
  // All six are turned first, because the label of a card names its thing only while it is open.
  const cells = [...game.element.querySelectorAll('.board-cell')];
  await game.key(...cells.keys());
  const twins = cells.flatMap((cell, n) => (cell.getAttribute('aria-label')!.startsWith(`${wanted};`) ? [n] : []));
  const [one, other] = twins;
  await game.key(one, other);
  expect(game.won).toHaveBeenCalledExactlyOnceWith('wait', LEVEL);
  await game.wait(400);
  expect(game.closedWith()).toEqual([undefined]);
});

// Also shows that the board is dead between the end of the time and the closing of the page.
it('is lost when the time is up, and turns nothing after that', async () => {
  const game = await open();
  await game.wait(30_000);
  expect(game.text()).toContain('Time Up');
  expect(game.lost).toHaveBeenCalledExactlyOnceWith('wait', LEVEL);
  await game.touch(0);
  expect(game.open()).toEqual([]);
  await game.wait(900);
  expect(game.closedWith()).toEqual([undefined]);
});

// The plain tutorial is stored as seen, yet the keepsakes one still opens, as it has a key of its
// own. A minute passes without a second lost; the clock runs once the card is dismissed.
it('teaches each look on its own, while the clock stands still', async () => {
  const game = await open({ modalTheme: 'keepsakes' });
  await game.wait(60_000);
  expect(game.text()).toContain('How to play');
  expect(game.text()).toContain('0:30');
  game.click('app-tutorial-card button');
  await game.wait(1_000);
  expect(game.text()).toContain('0:29');
  expect(await TestBed.inject(KeyValueStore).get('memory_tutorial_seen_keepsakes')).toBe(true);
});
