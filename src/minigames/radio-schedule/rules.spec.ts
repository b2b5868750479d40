/*
 * Checks the rules of the radio schedule without any page. Boards are drawn as rows of text,
 * turned into a state by aDay, and then changed by placing and removing pieces. Each step returns
 * a new state, so a test can go back to an earlier one and compare.
 */
import {
  canPlace,
  checkConstraints,
  computeScore,
  cornerOver,
  getShapeCells,
  initializeGameState,
  placePiece,
  RadioScheduleGameState,
  removePiece,
  SegmentKind,
  Shape,
  SHAPES,
} from './rules';

/** Each letter is a fixed segment: capitals are ads. */
function aDay(board: string[], ...pieces: [SegmentKind, Shape][]): RadioScheduleGameState {
  // One entry for each different letter, with the free cells left out. Cells that share a letter
  // become one segment, while 'AB.' gives two ads side by side.
  const letters = new Set(board.join('').replaceAll('.', ''));
  const fixed = [...letters].map(letter => ({
    type: letter < 'a' ? ('ad' as const) : ('news' as const),
    cells: board.flatMap((signs, row) =>
      [...signs].flatMap((sign, col) => (sign === letter ? [[row, col] as const] : [])),
    ),
  }));
  return initializeGameState({
    id: 'day',
    name: 'A Day',
    order: 1,
    difficulty: 'easy',
    cols: board[0].length,
    rows: board.length,
    fixed,
    pieces: pieces.map(([type, shape]) => ({ type, shape })),
  });
}

// The corner belongs to the box around the shape and need not be a cell of it: 'L3c' has nothing
// at 0,0. A name that is not known counts as a single cell.
it('knows each shape by its upper left corner', () => {
  const draw = (shape: string) => getShapeCells(shape).join(' ');
  expect(['L3c', 'J4', 'Tu', 'nobody'].map(draw)).toEqual(['0,1 1,0 1,1', '0,1 1,1 2,0 2,1', '0,1 1,0 1,1 1,2', '0,0']);
  expect(Object.keys(SHAPES)).toHaveLength(27);
});

it('places a piece only where all of it is free, also beside a taken corner', () => {
  const day = aDay(['a..', '...', '...'], ['music', 'Tu']);
  // Column -1 tries the left edge. In column 1 the piece would reach past the right edge, and in
  // row 2 past the bottom. At 0,0 it fits although that cell is taken, since it leaves it
  // uncovered.
  const fitting = [0, 1, 2].flatMap(row => [-1, 0, 1].filter(col => canPlace(day, 0, row, col)).map(col => [row, col]));
  expect(fitting).toEqual([
    [0, 0],
    [1, 0],
  ]);
  const placed = placePiece(day, 0, 0, 0);
  expect(canPlace(placed, 0, 1, 0)).toBe(false);
  // Lifting the piece must restore the whole state, not just the grid.
  expect(removePiece(placed, 'piece-0')).toEqual(day);
  // By a tap, it covers the cell that was tapped.
  expect([cornerOver(day, 0, 2, 2), cornerOver(day, 0, 0, 2), cornerOver(day, -1, 2, 2)]).toEqual([[1, 0], null, null]);
});

// A fixed ad is at fault only once a placed one shares an edge with it. Fixed ads next to each
// other are let be, and so are ads that meet at a corner.
it.each([
  ['a placed ad beside a fixed one', ['A..', '...'], [[0, 1]], '0,0 0,1'],
  ['two that touch at a corner', ['A..', '...'], [[1, 1]], ''],
  ['fixed ones side by side', ['AB.', '...'], [], ''],
  ['one between two others', ['A.B', '...'], [[0, 1]], '0,0 0,1 0,2'],
])('judges %s', (_, board, places, errors) => {
  const day = aDay(board, ['ad', 'dot']);
  // The position in the list is also the index of the piece, so the first place is for piece 0.
  const end = places.reduce((state, [row, col], piece) => placePiece(state, piece, row, col), day);
  expect(checkConstraints(end).join(' ')).toBe(errors);
});

// The placed ad first lies right below the fixed one: all six cells are filled, but two are in
// error.
it('is complete once everything lies in place and no ads touch', () => {
  const day = aDay(['A..', '...'], ['ad', 'dot'], ['talk', 'L3b'], ['music', 'dot']);
  const wrong = placePiece(placePiece(placePiece(day, 0, 1, 0), 1, 0, 1), 2, 1, 1);
  expect([wrong.complete, computeScore(wrong)]).toEqual([
    false,
    { filled: 6, total: 6, pct: 100, errors: 2, perfect: false },
  ]);
  // Lifting the two dots leaves 4 of 6 cells, which rounds to 67. When they swap places, the ads
  // meet only at a corner and the day is complete.
  const lifted = removePiece(removePiece(wrong, 'piece-0'), 'piece-2');
  expect(computeScore(lifted).pct).toBe(67);
  expect(placePiece(placePiece(lifted, 2, 1, 0), 0, 1, 1).complete).toBe(true);
});
