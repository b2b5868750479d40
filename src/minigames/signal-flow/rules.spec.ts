/*
 * Checks the rules of signal flow on tiny boards that are written as text. Each board is turned
 * into a level and passed through initializeGameState, so the signal has already been led once
 * before a test looks at it. The tests then compare which tiles are reached, the phase and the
 * number of moves, and that rotateTile refuses tiles it cannot turn. Scores, move budgets, the
 * pointer from nodes.ts and the reading of stored fields are checked without a board.
 */
import { fromText } from '../frame/level-documents';
import { pointerFor } from './nodes';
import {
  calculateScore,
  initializeGameState,
  moveBudget,
  rotateTile,
  SignalFlowGameState,
  SignalFlowLevel,
  SignalFlowSide,
  SignalFlowTile,
} from './rules';

/** "│" and the like stand for cables; "#" is dead, "!" behind a sign locks it. */
const CABLES: Record<string, SignalFlowSide[]> = {
  '│': [0, 2],
  '─': [1, 3],
  '└': [0, 1],
  '┌': [1, 2],
  '┐': [2, 3],
  '┘': [0, 3],
  '┼': [0, 1, 2, 3],
  '╵': [0],
  '.': [],
  '#': [0, 1, 2, 3],
};

/**
 * Builds a game from rows of signs. The first tile is the source and the last one the target, so
 * the signal enters at the top left and must leave at the bottom right. Rows need equal lengths,
 * as the width is taken from the first.
 */
function board(...rows: string[]): SignalFlowGameState {
  // Splits a row into signs, each with the "!" that may follow it: "└┐!" gives "└" and "┐!", so
  // two tiles.
  const lines = rows.map(row => row.match(/.!?/g)!);
  const cols = lines[0].length;
  const tiles = lines.flat().map((sign, cell): SignalFlowTile => ({
    sides: CABLES[sign[0]],
    locked: sign.endsWith('!'),
    blocked: sign === '#',
    isSource: cell === 0,
    isTarget: cell === lines.flat().length - 1,
  }));
  const level = { id: 'a', cols, rows: rows.length, tiles, par: 3, order: 1, difficulty: 'easy' } as const;
  return initializeGameState({
    ...level,
    sources: [{ row: 0, col: 0 }],
    targets: [{ row: rows.length - 1, col: cols - 1 }],
  } satisfies SignalFlowLevel);
}

/**
 * Shows the reached tiles as stars, with a space between rows: "** .*" means all but the bottom
 * left one.
 */
const lit = ({ grid }: SignalFlowGameState) =>
  grid.map(line => line.map(({ connected }) => (connected ? '*' : '.')).join('')).join(' ');

it.each([
  ['through cables that meet, a locked one too', board('└┐!', '.│'), '** .*', 'complete'],
  ['not past a cable that turns away', board('└─', '.│'), '** ..', 'idle'],
  ['not through a dead tile', board('└#', '.│'), '*. ..', 'idle'],
  ['not into a source that is shut above', board('─┐', '.│'), '.. ..', 'idle'],
  ['and must leave the last tile below', board('└┐', '.╵'), '** .*', 'idle'],
])('leads the signal %s', (_, state, reached, phase) => {
  expect([lit(state), state.phase]).toEqual([reached, phase]);
});

it('turns a tile to the right, and the signal follows', () => {
  const before = board('└─', '.│');
  const once = rotateTile(before, 0, 1)!;
  // The sides keep their order while each grows by one, so [1, 3] becomes [2, 0]. The old state
  // must still count 0 moves, as a turn returns a new one.
  expect([once.grid[0][1].sides, once.moveCount, before.moveCount]).toEqual([[2, 0], 1, 0]);
  const corner = rotateTile(rotateTile(board('└└', '.│'), 0, 1)!, 0, 1)!;
  expect([corner.phase, corner.moveCount]).toEqual(['complete', 2]);
});

it.each([
  ['locked', board('└!┐')],
  ['dead', board('#┐')],
  ['empty', board('.┐')],
  ['a cross', board('┼┐')],
])('turns no tile that is %s', (_, state) => expect(rotateTile(state, 0, 0)).toBeNull());

it('counts stars, score and moves from the fewest that are known', () => {
  // With a reference of 6, each move saved adds 50 points, so 4 moves give 1,100. Two stars last
  // up to floor(1.5 * 6) = 9 moves.
  expect([4, 6, 9, 10].map(moves => calculateScore(moves, 6))).toEqual([
    { score: 1_100, stars: 3 },
    { score: 1_000, stars: 3 },
    { score: 1_000, stars: 2 },
    { score: 1_000, stars: 1 },
  ]);
  // A known minimum makes par the budget; without one, par is doubled.
  expect([moveBudget({ par: 9, minMoves: 6 }), moveBudget({ par: 8 })]).toEqual([9, 16]);
});

it('points along the cable', () => {
  // The cases cover no cable, a dead end, a straight, corners with and without the wrap from LEFT
  // to TOP, three sides and a cross.
  expect(
    [[], [3], [0, 2], [0, 3], [2, 3], [0, 1, 2], [0, 1, 3], [0, 1, 2, 3]].map(sides =>
      pointerFor(sides as SignalFlowSide[]),
    ),
  ).toEqual([0, 3, 0, 3, 2, 1, 0, 0]);
});

it('reads fields that are stored as text, and those that are not', () => {
  expect([fromText('[1]'), fromText([1])]).toEqual([[1], [1]]);
});
