/*
 * Checks the rules of the merge game without drawing anything: what merges, what a new board
 * holds, and what taps, drops, sources and customers do to a state. Most tests build a small
 * state, pass it to an engine method and compare the state that comes back, down to its animations
 * and messages. The engine and the items service come from the test injector and share one
 * customer numbering, which the serving test relies on. Chance is seeded only where many wishes
 * are counted.
 */
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '../../localization/localization';
import { rng } from '../frame/seeds';
import { BOARD_CELLS, MERGE_GENERATORS, MERGE_ICON_URLS } from './catalogue';
import { MergeEngine, MergeGameState } from './engine';
import { MergeItemsService } from './items';

beforeEach(() => TestBed.inject(LocalizationService).complete());

function rules() {
  return { items: TestBed.inject(MergeItemsService), engine: TestBed.inject(MergeEngine) };
}

/** A board that is empty but for these cells. */
function aState(cells: Record<number, number>, more: Partial<MergeGameState> = {}): MergeGameState {
  const board = Array.from({ length: BOARD_CELLS }, (_, cell) => cells[cell] ?? 0);
  const rest = { selectedIndex: -1, customers: [], highestMerged: {}, animations: {} };
  // The overrides come last, so a test can replace any of the defaults.
  return { board, ...rest, activeTab: 'board', phase: 'idle', ...more };
}

const wanting = (id: number, want: number) => ({ id, emoji: '👮', wants: [want], done: [false] });

it('has a picture for each item, and sources that give only what belongs to them', () => {
  // Six chains of ten products and three sources of five grades: 60 + 15.
  expect(MERGE_ICON_URLS).toHaveLength(75);
  expect(MERGE_ICON_URLS[0]).toMatch(/merge\/icons\/emptycup\.png\?v=2$/);
  expect(MERGE_ICON_URLS[74]).toMatch(/merge\/icons\/laptop5\.webp\?v=2$/);
  for (const { commonSpawns, rareSpawns } of MERGE_GENERATORS.values()) {
    for (const spawns of [commonSpawns, rareSpawns]) {
      expect(spawns.reduce((sum, { weight }) => sum + weight, 0)).toBe(100);
    }
  }
  // Source 103 is the third grade with five weights, so its last entries are the fifth drink, 5,
  // and the fifth food, 15, each with weight 5.
  const { commonSpawns, rareSpawns } = MERGE_GENERATORS.get(103)!;
  expect(commonSpawns.at(-1)).toEqual({ level: 5, weight: 5 });
  expect(rareSpawns.at(-1)).toEqual({ level: 15, weight: 5 });
});

// A negative id lies under a cobweb: an open twin frees it from either side, but two cobwebs do
// not merge. The ids 10, 80 and 105 end their lines, 0 is an empty cell, and 31 falls in the gap
// between two chains.
it.each([
  [1, 1, 2],
  [10, 10, undefined],
  [80, 80, undefined],
  [1, 2, undefined],
  [0, 0, undefined],
  [104, 104, 105],
  [105, 105, undefined],
  [5, -5, 6],
  [-5, 5, 6],
  [-5, -5, undefined],
  [5, -14, undefined],
  [31, 31, undefined],
])('merges %i and %i to %s', (a, b, result) => {
  expect(rules().items.canMerge(a, b)).toBe(result);
});

describe('a new game', () => {
  it('begins with sources, first items, cobwebs and five modest customers', () => {
    const { engine, items } = rules();
    const { board, customers } = engine.initializeGame();
    expect(board).toHaveLength(BOARD_CELLS);
    const lying = (isMeant: (id: number) => boolean) => board.filter(isMeant).toSorted((a, b) => a - b);
    expect(lying(id => id > 0)).toEqual([1, 1, 1, 21, 21, 41, 41, 101, 101, 111, 111, 121, 121]);
    expect(lying(id => id < 0)).toEqual([-26, -24, -16, -14, -7, -5]);
    // The comparison with 0 binds more tightly than ===, so this reads: an item is under a cobweb
    // exactly if its cell is at the edge.
    expect(board.every((id, cell) => !id || items.isEdge(cell) === id < 0)).toBe(true);
    expect(customers.map(({ id }) => id)).toEqual([1, 2, 3, 4, 5]);
    const tiers = customers.map(({ wants }) => items.getTier(wants[0]));
    expect(tiers.filter(tier => tier > 3).length).toBeLessThanOrEqual(1);
  });

  it('asks for what the player has reached, and only once for more', () => {
    // Seeded, so that the 401 wishes and their counts are the same on each run.
    vi.spyOn(Math, 'random').mockImplementation(rng('wishes'));
    const { items } = rules();
    const record = { drinks: 6 };
    const others = [items.generateCustomer(record, [])];
    // The list grows as it is passed in, so each new customer is drawn with all earlier ones
    // known; that is how the stretch wish can stay at one.
    for (let n = 0; n < 400; n++) others.push(items.generateCustomer(record, others));
    expect(others.filter(({ wants }) => items.isStretchWant(wants[0], record))).toHaveLength(1);
    const drinks = others.map(({ wants }) => wants[0]).filter(items.isDrinks);
    const counts = [1, 2, 3, 4, 5, 6].map(tier => drinks.filter(id => id === tier).length);
    // Index 4 is tier 5, one below the record of 6: no tier is asked for more often, yet each one
    // from 1 to 6 turns up.
    expect(Math.max(...counts)).toBe(counts[4]);
    expect(Math.min(...counts)).toBeGreaterThan(0);
  });
});

describe('a source', () => {
  it('gives something onto the nearest free cell', () => {
    const next = rules().engine.tapCell(aState({ 0: 101, 1: 1 }), 0);
    // The cell to the right of 0 is taken, so the nearest free one is below it, which is 6 with
    // six columns.
    expect(next.board[6]).toBeGreaterThan(0);
    expect(next.animations).toEqual({ 6: 'anim-pop' });
    // What a source gives is not recorded as reached, unlike what a merge makes.
    expect(next.highestMerged).toEqual({});
  });

  it('gives nothing onto a full board', () => {
    const full = { ...aState({}), board: new Array<number>(BOARD_CELLS).fill(101) };
    const next = rules().engine.tapCell(full, 7);
    expect(next).toMatchObject({ board: full.board, message: 'No space!', animations: { 7: 'anim-shake' } });
  });
});

describe('taps', () => {
  it('select, merge where the second one was, and count it', () => {
    const { engine } = rules();
    const selected = engine.tapCell(aState({ 0: 3, 9: 3 }), 0);
    expect(selected.selectedIndex).toBe(0);
    expect(engine.getMatchingIndices(selected.board, 0)).toEqual([9]);
    const next = engine.tapCell(selected, 9);
    expect([next.board[0], next.board[9]]).toEqual([0, 4]);
    expect(next).toMatchObject({ merged: true, selectedIndex: -1, highestMerged: { drinks: 4 } });
  });

  it('move an item onto an empty cell, and select another one with a shake', () => {
    const { engine } = rules();
    // Tier 10 is the top of its chain, so the pair cannot merge and the second tap selects
    // instead.
    const state = aState({ 0: 10, 1: 10 }, { selectedIndex: 0 });
    expect(engine.tapCell(state, 5).board[5]).toBe(10);
    expect(engine.tapCell(state, 1)).toMatchObject({ selectedIndex: 1, animations: { 1: 'anim-shake' } });
    expect(engine.tapCell(state, 0).selectedIndex).toBe(-1);
  });
});

describe('drops', () => {
  it.each([
    ['frees a twin from its cobweb', 5, -5, [0, 6]],
    ['leaves other cobwebs alone', 5, -14, [5, -14]],
    ['swaps what does not merge', 10, 10, [10, 10]],
    ['swaps different items', 1, 101, [101, 1]],
    ['never takes a cobweb along', -5, 0, [-5, 0]],
  ])('%s', (_, from, to, after) => {
    const next = rules().engine.dragMergeOrMove(aState({ 3: from, 4: to }), 3, 4);
    expect([next.board[3], next.board[4]]).toEqual(after);
  });

  it('never lower what was reached', () => {
    const next = rules().engine.dragMergeOrMove(aState({ 3: 1, 4: 1 }, { highestMerged: { drinks: 7 } }), 3, 4);
    expect(next.highestMerged).toEqual({ drinks: 7 });
  });
});

describe('a customer', () => {
  it('takes what they want, and the next one comes in their place', () => {
    const { engine, items } = rules();
    // Numbering goes on after 8, so the next customers are 9 to 12.
    items.continueCustomerIds([wanting(8, 1)]);
    const customers = [wanting(4, 2), wanting(8, 3)];
    const next = engine.serveCustomer(aState({ 0: 2 }, { customers }), 0, 0);
    expect(next).toMatchObject({ orderCompleted: true, animations: { 0: 'anim-vanish' } });
    expect(next.board[0]).toBe(0);
    // The new customer takes over the served one's index, so the other keeps its place; the tick
    // then fills the five slots.
    expect(next.customers.map(({ id }) => id)).toEqual([9, 8]);
    expect(engine.tickCustomers(next).customers.map(({ id }) => id)).toEqual([9, 8, 10, 11, 12]);
  });

  it('refuses anything else', () => {
    const log = vi.spyOn(console, 'log').mockReturnValue();
    const { engine } = rules();
    // Starts with orderCompleted set, to show that a refusal clears it.
    const state = aState({ 0: 1, 1: 101 }, { customers: [wanting(1, 2)], selectedIndex: 0, orderCompleted: true });
    const refused = engine.serveCustomer(state, 0, 0);
    expect(refused).toMatchObject({ message: 'Not what they need', orderCompleted: false, selectedIndex: 0 });
    expect(refused.board).toBe(state.board);
    expect(log).toHaveBeenCalledExactlyOnceWith(
      '[SERVE REJECTED] Dragged item level=1 (Empty Cup), customer wants=[2(Paper Cup)], done=[false]',
    );
    expect(engine.serveCustomer(state, 1, 0)).toMatchObject({ message: 'Select an item first', orderCompleted: false });
  });
});
