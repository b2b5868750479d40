/**
 * The levels of signal flow. Each row of the table is a board grown from a seed, with the fewest moves that solve it, as
 * `find-signal-flow.ts` has worked them out.
 */
import { rng, type Chance } from '../../src/minigames/frame/seeds.ts';
import {
  COLUMN_STEP,
  OPPOSITE,
  ROW_STEP,
  SignalFlowSide,
  type Position,
  type SignalFlowDifficulty,
  type SignalFlowLevel,
  type SignalFlowTile,
} from '../../src/minigames/signal-flow/rules.ts';
import type { Documents } from '../compile.ts';

/** What a board of each difficulty is made of. */
export const SHAPES: Readonly<Record<SignalFlowDifficulty, Shape>> = {
  tutorial: { cols: 3, rows: 3, lines: 1, locked: 0, blocked: 0, empty: 2, spare: 4, moves: [2, 5], count: 6 },
  easy: { cols: 4, rows: 4, lines: 1, locked: 1, blocked: 1, empty: 2, spare: 4, moves: [5, 8], count: 14 },
  medium: { cols: 5, rows: 5, lines: 1, locked: 2, blocked: 2, empty: 2, spare: 3, moves: [7, 11], count: 16 },
  hard: { cols: 5, rows: 6, lines: 2, locked: 2, blocked: 3, empty: 1, spare: 3, moves: [10, 15], count: 14 },
  expert: { cols: 6, rows: 7, lines: 2, locked: 3, blocked: 4, empty: 1, spare: 2, moves: [14, 20], count: 10 },
};

export interface Shape {
  cols: number;
  rows: number;
  /** Sources, and targets. */
  lines: number;
  /**
   * Taken from the cells of the way, which then stand as they were built.
   */
  locked: number;
  /**
   * Blocked and empty cells are taken from those beside the way, so they cannot cut it.
   */
  blocked: number;
  empty: number;
  /** Moves beyond the fewest. */
  spare: number;
  /** Between so many the fewest must lie. */
  moves: readonly [number, number];
  /**
   * Equals the number of rows that `LEVELS` has for this difficulty.
   */
  count: number;
}

/** Seed and fewest moves, the easiest first. */
const LEVELS: Readonly<Record<SignalFlowDifficulty, readonly (readonly [seed: number, minMoves: number])[]>> = {
  tutorial: [[8, 2], [9, 2], [17, 2], [18, 3], [4, 4], [19, 4]],
  easy: [[8, 5], [17, 5], [22, 5], [11, 6], [24, 6], [27, 6], [9, 7], [18, 7], [23, 7], [26, 7], [28, 7], [2, 8], [6, 8], [19, 8]],
  medium: [[14, 7], [44, 7], [2, 8], [7, 8], [41, 8], [42, 8], [15, 9], [29, 9], [1, 10], [8, 10], [18, 10], [34, 10], [36, 10], [37, 10], [9, 11], [25, 11]],
  hard: [[2, 10], [5, 10], [10, 10], [39, 10], [13, 11], [20, 11], [26, 11], [27, 11], [46, 11], [51, 11], [18, 12], [38, 12], [56, 13], [47, 15]],
  expert: [[56, 14], [109, 14], [90, 15], [104, 15], [21, 16], [32, 16], [86, 16], [95, 16], [13, 17], [30, 17]],
};

export function compileSignalFlow(): Record<string, Documents> {
  const documents: Documents = {};
  let order = 0;
  for (const [difficulty, levels] of Object.entries(LEVELS)) {
    for (const [seed, minMoves] of levels) {
      // The number runs on from one difficulty to the next: after six tutorials the first easy
      // board is `signal_7`. A row put in or taken out therefore renames the documents behind it.
      order++;
      const { tiles, solution, sources, targets, ...level } = grow(difficulty as SignalFlowDifficulty, seed, minMoves);
      const texts = { tiles, solution, sources, targets };
      documents[`signal-flow/signal_${order}`] = {
        ...level,
        order,
        ...Object.fromEntries(Object.entries(texts).map(([key, value]) => [key, JSON.stringify(value)])),
      };
    }
  }
  return { 'signal-flow.json': documents };
}

/** The board of a seed. Its cables form a way that works; then the tiles are turned away from it. */
export function grow(difficulty: SignalFlowDifficulty, seed: number, minMoves = 0): Omit<SignalFlowLevel, 'id' | 'order'> {
  const shape = SHAPES[difficulty];
  const { cols, rows, lines, spare } = shape;
  // All chance in a board comes from this one stream, so the same difficulty and seed grow the
  // same board. A draw that is added, dropped or moved changes what follows it, and `minMoves` in
  // the table may no longer fit.
  const next = rng(`${difficulty} ${seed}`);
  const pick = (count: number) => Math.floor(next() * count);
  const sides = Array.from({ length: cols * rows }, () => new Set<SignalFlowSide>());
  const at = (row: number, col: number) => row * cols + col;

  const columns = shuffle(
    Array.from({ length: cols }, (_, col) => col),
    next,
  );
  // Both lists hold every column once, so no two lines share a source or a target. Line n runs
  // from `columns[n]` to `ends[n]`.
  const ends = shuffle(columns, next);
  const sources: Position[] = columns.slice(0, lines).map(col => ({ row: 0, col }));
  const targets: Position[] = ends.slice(0, lines).map(col => ({ row: rows - 1, col }));
  const onWay = new Set<number>();
  sources.forEach((source, line) => {
    let { row, col } = source;
    // The way enters through the upper edge of the board and leaves through the lower one, so both
    // end tiles have an opening that faces no neighbour.
    sides[at(row, col)].add(SignalFlowSide.TOP);
    onWay.add(at(row, col));
    for (const side of wayDown(source, targets[line], cols, next)) {
      sides[at(row, col)].add(side);
      row += ROW_STEP[side];
      col += COLUMN_STEP[side];
      // Each step opens both cells at their common edge. Where two lines meet, the set merges
      // their openings, and a tile may come to have three or four.
      sides[at(row, col)].add(OPPOSITE[side]);
      onWay.add(at(row, col));
    }
    sides[at(row, col)].add(SignalFlowSide.BOTTOM);
  });

  const others = shuffle(
    sides.flatMap((_, cell) => (onWay.has(cell) ? [] : [cell])),
    next,
  );
  // `splice` takes the cells out of `others`, so no cell is both blocked and empty, and only the
  // rest get false cables below.
  const blocked = new Set(others.splice(0, shape.blocked));
  const empty = new Set(others.splice(0, shape.empty));
  // What leads astray looks like what leads on.
  for (const cell of others) {
    const first = pick(4);
    const kind = next();
    // Steps are counted round the tile from `first`: 45 in 100 are corners, 30 straights, 20 have
    // three openings and 5 have one. With `first` 3, a corner opens sides 3 and 0.
    for (const step of kind < 0.45 ? [0, 1] : kind < 0.75 ? [0, 2] : kind < 0.95 ? [0, 1, 3] : [0]) {
      sides[cell].add(((first + step) % 4) as SignalFlowSide);
    }
  }
  const locked = new Set(shuffle([...onWay], next).slice(0, shape.locked));

  const isAt = (places: readonly Position[], cell: number) => places.some(({ row, col }) => at(row, col) === cell);
  const solution: number[] = [];
  const tiles = sides.map((open, cell): SignalFlowTile => {
    const isDead = blocked.has(cell) || empty.has(cell);
    // `pick(4)` may give 0, so a free tile can stand right from the start. A tile with four
    // openings looks the same after any turn and is left alone.
    const turns = isDead || locked.has(cell) || open.size === 4 ? 0 : pick(4);
    // A straight is itself again after half a turn.
    const isStraight = open.size === 2 && [...open].reduce<number>((sum, side) => sum + side, 0) % 2 === 0;
    // The turns that bring the tile back: after 1 turn a corner needs 3 more, but a straight only
    // 3 % 2 = 1, and after 2 turns a straight needs none. Tiles beside the way count as 0.
    solution.push(onWay.has(cell) ? (4 - turns) % (isStraight ? 2 : 4) : 0);
    return {
      sides: isDead ? [] : [...open].map(side => ((side + turns) % 4) as SignalFlowSide).sort(),
      locked: locked.has(cell),
      blocked: blocked.has(cell),
      isSource: isAt(sources, cell),
      isTarget: isAt(targets, cell),
    };
  });
  return { difficulty, cols, rows, tiles, sources, targets, solution, minMoves, par: minMoves + spare };
}

/** Down to the target, with a few detours to the sides. */
function wayDown(from: Position, to: Position, cols: number, next: Chance): SignalFlowSide[] {
  const steps: SignalFlowSide[] = [];
  let { col } = from;
  for (let { row } = from; row <= to.row; row++) {
    const isLast = row === to.row;
    // The column is drawn even if the row then has no detour. The last row draws nothing and goes
    // straight to the target's column, so the way ends there whatever came before.
    const aim = isLast ? to.col : Math.floor(next() * cols);
    // Not every row has a detour.
    if (isLast || next() < 0.55) {
      // If `aim` is the present column, the side is LEFT but the loop adds no step.
      const side = aim > col ? SignalFlowSide.RIGHT : SignalFlowSide.LEFT;
      for (; col !== aim; col += COLUMN_STEP[side]) steps.push(side);
    }
    if (!isLast) steps.push(SignalFlowSide.BOTTOM);
  }
  return steps;
}

function shuffle<T>(list: readonly T[], next: Chance): T[] {
  // Works on a copy, so the caller's list keeps its order; `ends` depends on this, as it is
  // shuffled from `columns`.
  const shuffled = [...list];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(next() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other], shuffled[last]];
  }
  return shuffled;
}
