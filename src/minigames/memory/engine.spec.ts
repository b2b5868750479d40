/*
 * Tries the rules of memory without a page: ids are parsed into levels, levels are dealt, and
 * states are flipped, dropped on and refilled. Boards come either from a seeded deal or from a
 * hand-made row of open cards, where the outcome can be worked out cell by cell. The engine
 * returns new states and leaves the given ones alone, so a test can use one state for several
 * calls. Where nothing changes, the very same object is expected back.
 */
import { rng } from '../frame/seeds';
import { MemoryCard, MemoryEngine, MemoryGameState } from './engine';
import { memoryItemsFor, parseMemoryLevelId } from './levels';

/**
 * Shared by the tests, though a deal sets its limit of open cards, its chance and its counters
 * anew. A test that depends on the limit deals first.
 */
const engine = new MemoryEngine();
/**
 * The id is the seed as well, so a level is dealt alike on every run.
 */
const deal = (id: string) => engine.initializeGame(parseMemoryLevelId(id), rng(id));
/**
 * Sorted, because the pool lies in shuffled order.
 */
const counts = ({ cards, pool }: MemoryGameState) => pool.map(item => engine.countOnBoard(cards, item)).toSorted();

/** A row of open cards with these things; 0 is a filed one. */
const aBoard = (items: number[], more: Partial<MemoryGameState> = {}): MemoryGameState => ({
  cards: items.map((item, n): MemoryCard => ({ id: n, item: item || 1, faceUp: true, cleared: !item })),
  openOrder: items.map((_, cell) => cell),
  targets: [],
  pool: [1, 2, 3],
  animations: {},
  ...more,
});

// A row names only what differs from the level without an id. Numbers out of range are drawn to
// the nearest bound: 1x99 becomes 2 by 8, and a goal of 0 becomes 1.
describe('a level', () => {
  it.each([
    ['', {}],
    ['TEST_0000_memory_clues_GRID6x7_time60_1', { chains: ['clues'], cols: 6, rows: 7, timeLimit: 60 }],
    ['x_keepsakes_time0_goal5_pins4_pool8', { theme: 'keepsakes', timeLimit: 1, goal: 5, pins: 4, pool: 8 }],
    ['grid1x99_open1_pool40_goal0', { cols: 2, rows: 8, open: 2, pool: 15, goal: 1 }],
    ['grid3x3', { cols: 3, rows: 3, pool: 8 }],
  ])('is what its id says: %s', (id, params) => {
    expect(parseMemoryLevelId(id)).toEqual({ ...parseMemoryLevelId(null), ...params });
  });

  it.each([
    ['research_tier8', 41, 8],
    ['food_tier1', 11, 10],
    ['nonsense', 1, 60],
    ['keepsakes_food_tier1', 101, 14],
  ])('shows the things of its chains: %s', (id, first, count) => {
    const items = memoryItemsFor(parseMemoryLevelId(id));
    expect([items[0].id, items.length]).toEqual([first, count]);
  });
});

// 30 cards among 10 things make 3 of each. 16 cards leave 6 things with two and 4 with one, and
// none of those 4 may be pinned. With two things for three pins, one has to be pinned twice.
it('deals each thing as often as the others, and pins what has a pair', () => {
  expect(counts(deal('grid5x6'))).toEqual(Array(10).fill(3));
  const uneven = deal('grid4x4');
  expect(counts(uneven)).toEqual([1, 1, 1, 1, 2, 2, 2, 2, 2, 2]);
  expect(uneven.targets.filter(({ item }) => engine.countOnBoard(uneven.cards, item) < 2)).toEqual([]);
  expect(new Set(uneven.targets.map(({ item }) => item)).size).toBe(5);
  expect(deal('pool2_pins3').targets).toHaveLength(3);
});

// The second 9 finds its card open and changes nothing. Cell 2 would be the third open card, so
// cell 4 closes.
it('turns back the card that has been open longest', () => {
  let state = deal('open2');
  for (const cell of [4, 9, 9, 2]) state = engine.flipCard(state, cell);
  expect(state.openOrder).toEqual([9, 2]);
  expect(state.cards.flatMap(({ faceUp }, cell) => (faceUp ? [cell] : []))).toEqual([2, 9]);
});

// Thing 1 is pinned twice, yet one pair marks only the first of these pins. Without pins the
// result is false, not undefined: a pair was filed all the same.
it('files a pair, and counts it once where it is pinned', () => {
  const target = (id: number, item: number) => ({ id, item, done: false });
  const state = aBoard([1, 2, 1], { targets: [target(1, 2), target(2, 1), target(3, 1)] });
  const filed = engine.dropCard(state, 0, 2);
  expect(filed).toMatchObject({ targetHit: true, openOrder: [1], animations: { 0: 'anim-vanish', 2: 'anim-vanish' } });
  expect(filed.targets.map(({ done }) => done)).toEqual([false, true, false]);
  expect(engine.dropCard({ ...state, targets: [] }, 0, 2).targetHit).toBe(false);
});

// Putting a card back must return the same object, hence `toBe`. A twin that lies closed makes no
// pair.
it('shakes a card that is put on another, and forgives one that is put back', () => {
  const state = aBoard([1, 2, 1]);
  expect(engine.dropCard(state, 0, 1)).toEqual({ ...state, animations: { 0: 'anim-shake' } });
  expect(engine.dropCard(state, 0, 0)).toBe(state);
  const hidden = { ...state, cards: state.cards.with(2, { ...state.cards[2], faceUp: false }) };
  expect(engine.isPair(hidden, 0, 2)).toBe(false);
});

// The pin of thing 1 is done and asks for nothing. Thing 2 has no card and takes cells 0 and 1;
// thing 3 has one already, so cell 2 is enough. Cell 3 is still open and shows as 0.
it('brings what the pinned things lack, the first of them first', () => {
  const targets = [
    { id: 1, item: 1, done: true },
    { id: 2, item: 2, done: false },
    { id: 3, item: 3, done: false },
  ];
  const state = engine.refill(aBoard([0, 0, 0, 3], { targets }));
  expect(state.cards.map(({ item, faceUp }) => (faceUp ? 0 : item))).toEqual([2, 2, 3, 0]);
  expect(engine.refill(state)).toBe(state);
  // Things 2 and 3 are still wanted, which leaves only thing 1 to pin, even without a pair. It
  // comes back under a new id.
  const pinned = engine.replaceDoneTargets(state).targets;
  expect(pinned.map(({ item, done }) => [item, done])).toEqual([
    [1, false],
    [2, false],
    [3, false],
  ]);
  expect(pinned[0].id).not.toBe(1);
});
