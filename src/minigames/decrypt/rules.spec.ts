/*
 * Checks the rules on tiny boards written as text. One helper builds a start state from such rows,
 * another plays a series of taps, and two more turn chips and wall back into text, so that a whole
 * board can be compared at once. Taking a chip does not decrypt anything by itself; the tests
 * find, count and remove the cells step by step where they need it.
 */
import {
  accessibleCores,
  applyFillCounts,
  calculateScore,
  checkGameOver,
  checkLevelComplete,
  clearCompletedSlots,
  CoreColor,
  DecryptGameState,
  DecryptLevel,
  findAllBottomConsumptions,
  initializeGameState,
  PieceType,
  PowerUpType,
  removeCellsAndGravity,
  tapPiece,
  useBackdoor,
  useDebugScanner,
  useRootkit,
  useVirus,
} from './rules';

const COLORS: Record<string, CoreColor> = { r: 'red', b: 'blue', g: 'green', y: 'yellow' };
const TYPES: Record<string, PieceType> = { '#': 'wall', L: 'encrypted', '?': 'stealth', '*': 'wildcard' };

/** Rows from the top down: letters are colours, "." is a gap, and among the chips "?" is a hidden red one. */
function run(wall: string[], chips: string[], more: Partial<DecryptLevel> = {}): DecryptGameState {
  // Two slots and, unless a test says otherwise, three cells for each chip. Signs that are no
  // colour letter become gaps in the wall but red chips in the grid.
  return initializeGameState({
    id: 'level',
    order: 1,
    bufferSize: 2,
    codeWall: { cols: wall[0].length, pattern: wall.map(row => [...row].map(sign => COLORS[sign] ?? null)) },
    dataGrid: {
      pieces: chips.map(row =>
        [...row].map(sign => (sign === '.' ? null : { color: COLORS[sign] ?? 'red', type: TYPES[sign] })),
      ),
    },
    ...more,
  });
}

/** The chips as they were written. */
const chipsOf = ({ dataGrid }: DecryptGameState) =>
  dataGrid.map(row =>
    row
      .map(core => {
        if (!core) return '.';
        // Ordinary chips have no sign in the table, so they fall through to their colour's first
        // letter.
        const type = Object.keys(TYPES).find(sign => TYPES[sign] === core.type);
        return type && !(type === '?' && core.revealed) ? type : core.color[0];
      })
      .join(''),
  );
const wallOf = ({ codeWall }: DecryptGameState) =>
  codeWall.map(row => row.map(cell => cell?.targetColor[0] ?? '.').join(''));
/**
 * Places are column first, then row. Each tap must be allowed, because a refused one would hand
 * null to the next.
 */
const take = (state: DecryptGameState, ...places: [col: number, row: number][]) =>
  places.reduce((now, [col, row]) => tapPiece(now, col, row)!, state);

describe('which chips can be taken', () => {
  it.each([
    ['those at the top', ['rbg', 'rbg'], ['core_0_0', 'core_1_0', 'core_2_0']],
    [
      'those beside a gap that is open to the top',
      ['r.g', 'r.g', 'rbg'],
      ['core_0_0', 'core_0_1', 'core_1_2', 'core_2_0', 'core_2_1'],
    ],
    ['none beside a gap that is closed in', ['rrr', 'r.r', 'rrr'], ['core_0_0', 'core_1_0', 'core_2_0']],
  ])('%s', (_what, chips, open) => {
    // The search does not go from left to right, so the ids are sorted. In the second case the gap
    // reaches down to row 1 and opens the chip below it, but not the two in the bottom corners.
    const found = [...accessibleCores(run(['r'], chips).dataGrid)].map(({ id }) => id);
    expect(found.sort()).toEqual(open);
  });

  it('no wall, no locked and no hidden one, and none while all slots are full', () => {
    const state = run(['g'], ['#L?rbg']);
    // All three lie in the top row and both slots are free, so only their type can be the reason
    // for the refusal.
    for (const col of [0, 1, 2]) expect(tapPiece(state, col, 0)).toBeNull();
    const full = take(state, [4, 0], [5, 0]);
    expect(tapPiece(full, 3, 0)).toBeNull();
    expect(full.moveCount).toBe(2);
  });
});

it('shows a hidden chip when one beside it is taken, not one across', () => {
  // The taken chip's neighbours are to its right and below it. The hidden one at column 2, row 1
  // touches neither side of it and stays hidden.
  expect(chipsOf(take(run(['g'], ['b?b', '?b?']), [0, 0]))).toEqual(['.rb', 'rb?']);
});

it('gives cells to the first slots first, from the left, and no slot more than it needs', () => {
  // The red chip sits in slot 0 and takes both red cells. The wildcard would accept them too, but
  // gets only the blue one that is left.
  const shared = take(run(['rrb'], ['r*']), [0, 0], [1, 0]);
  expect(findAllBottomConsumptions(shared).map(({ slotIdx, col }) => [slotIdx, col])).toEqual([
    [0, 0],
    [0, 1],
    [1, 2],
  ]);
  // Three cells match, but a target of 1 leaves room only for the leftmost.
  const needsOne = take(run(['rrr'], ['r'], { fillTarget: 1 }), [0, 0]);
  expect(findAllBottomConsumptions(needsOne)).toEqual([{ slotIdx: 0, row: 0, col: 0 }]);
});

it('lets only the columns fall that lose a cell', () => {
  // Red takes the bottom cell of column 0. The red and green cells left there fall to rows 2 and
  // 3, while column 1 keeps its gap in row 1.
  const state = take(run(['rb', '..', 'gg', 'rb'], ['r']), [0, 0]);
  const batch = findAllBottomConsumptions(state);
  const next = removeCellsAndGravity(applyFillCounts(state, batch), batch);
  expect(wallOf(next)).toEqual(['.b', '..', 'rg', 'gb']);
  expect(next.slots[0].fillCount).toBe(1);
  // The state from before must still show the old wall, as no rule may change its input.
  expect(wallOf(state)).toEqual(['rb', '..', 'gg', 'rb']);
});

it('is won with an empty wall or without chips, and lost when full slots have no match', () => {
  const start = run(['rb'], ['rgb'], { fillTarget: 1 });
  expect(checkLevelComplete(start)).toBe(false);
  expect(
    checkLevelComplete(
      removeCellsAndGravity(start, [
        { row: 0, col: 0 },
        { row: 0, col: 1 },
      ]),
    ),
  ).toBe(true);
  // Green matches nothing in this wall, yet taking the last chip wins.
  expect(checkLevelComplete(take(run(['rb'], ['g']), [0, 0]))).toBe(true);

  // Both slots are taken, but red still has a match, so the run goes on. After one cell red has
  // reached its target of 1, and clearing it frees a slot.
  const full = take(start, [0, 0], [1, 0]);
  expect(checkGameOver(full)).toBe(false);
  const batch = findAllBottomConsumptions(full);
  const later = removeCellsAndGravity(applyFillCounts(full, batch), batch);
  expect(checkGameOver(clearCompletedSlots(later))).toBe(false);
  // Neither red nor green fits the blue cell, and the blue chip that would fit finds no slot.
  expect(checkGameOver(take(run(['b'], ['rgb']), [0, 0], [1, 0]))).toBe(true);
});

describe('helpers', () => {
  const stocked = (type: PowerUpType, chips: string[], more = {}) =>
    run(['b'], chips, { powerUps: [{ type, count: 1 }], ...more });

  it('the virus empties a row, and everything above falls down', () => {
    const swept = useVirus({ ...stocked('virus', ['r.g', 'bbb', 'r.r']), activePowerUp: 'virus' }, 1);
    expect(chipsOf(swept)).toEqual(['...', 'r.g', 'r.r']);
    // The id still names the place where the chip began, although it now lies in row 1.
    expect(swept.dataGrid[1][0]).toMatchObject({ id: 'core_0_0', gridRow: 1 });
    expect(swept).toMatchObject({ activePowerUp: null, powerUps: [{ count: 0 }], moveCount: 0 });
  });

  it('the backdoor swaps two chips of any type, and is not spent on a gap', () => {
    const state = stocked('backdoor', ['r#.']);
    const swapped = useBackdoor(state, { row: 0, col: 0 }, { row: 0, col: 1 });
    expect(chipsOf(swapped)).toEqual(['#r.']);
    expect(swapped.powerUps[0].count).toBe(0);
    // The same start state serves again, since the first swap left it untouched.
    expect(useBackdoor(state, { row: 0, col: 0 }, { row: 0, col: 2 }).powerUps[0].count).toBe(1);
  });

  it('the rootkit needs a free slot', () => {
    const state = stocked('rootkit', ['rg']);
    // The fixed 7 stands in for the current time, which makes the id predictable.
    expect(useRootkit(state, 7).slots[0].currentCore).toMatchObject({ id: 'wildcard_7', type: 'wildcard' });
    const full = take(state, [0, 0], [1, 0]);
    // Equal in everything, the stock included: without a free slot nothing is spent.
    expect(useRootkit(full, 7)).toEqual(full);
  });

  it('the scanner shows what is hidden, and is spent even without', () => {
    const scanned = useDebugScanner(stocked('debug', ['?b']));
    expect(chipsOf(scanned)).toEqual(['rb']);
    expect(useDebugScanner(stocked('debug', ['b'])).powerUps[0].count).toBe(0);
  });
});

// With par 20, 15 moves are 5 under and earn 5 × 50 = 250 extra points. Two stars reach up to half
// of par above it, so 30 moves still get them and 31 do not. For par 7 that half is 3.5: 10 moves
// are 3 over, 11 are 4 over. Without a par, 20 is used.
it.each([
  [20, 15, 1250, 3],
  [20, 20, 1000, 3],
  [20, 30, 1000, 2],
  [20, 31, 1000, 1],
  [7, 10, 1000, 2],
  [7, 11, 1000, 1],
  [undefined, 21, 1000, 2],
])('par %s and %i moves score %i with %i stars', (par, moveCount, score, stars) => {
  expect(calculateScore({ ...run(['r'], ['r']), moveCount }, par)).toEqual({ score, stars });
});
