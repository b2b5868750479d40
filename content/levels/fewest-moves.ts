/** Works out the fewest moves that solve a board of signal flow, by trying all that costs less first. */
import {
  COLUMN_STEP,
  OPPOSITE,
  ROW_STEP,
  SignalFlowSide,
  type SignalFlowLevel,
} from '../../src/minigames/signal-flow/rules.ts';

type Board = Pick<SignalFlowLevel, 'cols' | 'rows' | 'tiles' | 'sources' | 'targets'>;

/** More boards than this is not worth a level. */
const MOST_TRIES = 3_000_000;

/**
 * Null when the board cannot be solved within the limit, or not be judged in time. Each target looks for a source, back
 * along its cable: a tile that the signal needs gets an orientation, which it keeps for the other targets.
 */
export function fewestMoves(board: Board, limit: number): number | null {
  const { cols, rows, tiles, sources, targets } = board;
  const isFed = new Set(sources.map(({ row, col }) => row * cols + col));
  const placed = new Map<number, number>();
  let tries = 0;

  const turned = (cell: number, turns: number) => tiles[cell].sides.map(side => (side + turns) % 4);
  /** Each different orientation with the moves that it costs. */
  const orientations = tiles.map(({ sides, locked, blocked }, cell) => {
    if (blocked || !sides.length) return [];
    const seen = new Set<string>();
    return [0, 1, 2, 3].filter(turns => {
      const look = turned(cell, turns).sort().join();
      return !(turns && (locked || sides.length === 4)) && !seen.has(look) && seen.add(look);
    });
  });

  /** Whether the signal can come into the cell from one of its sides, for so many moves more. */
  const feed = (cell: number, through: number, left: number, way: ReadonlySet<number>, then: (left: number) => boolean): boolean => {
    if (++tries > MOST_TRIES) return false;
    const known = placed.get(cell);
    for (const turns of known === undefined ? orientations[cell] : [known]) {
      const cost = known === undefined ? turns : 0;
      const sides = turned(cell, turns);
      if (cost > left || !sides.includes(through)) continue;
      if (known === undefined) placed.set(cell, turns);
      if (sides.includes(SignalFlowSide.TOP) && isFed.has(cell) && then(left - cost)) return true;
      for (const side of sides) {
        const row = Math.floor(cell / cols) + ROW_STEP[side];
        const col = (cell % cols) + COLUMN_STEP[side];
        const from = row * cols + col;
        const isOutside = row < 0 || row >= rows || col < 0 || col >= cols;
        if (side === through || isOutside || way.has(from)) continue;
        if (feed(from, OPPOSITE[side], left - cost, new Set([...way, from]), then)) return true;
      }
      if (known === undefined) placed.delete(cell);
    }
    return false;
  };

  const feedAll = (target: number, left: number): boolean => {
    if (target === targets.length) return true;
    const cell = targets[target].row * cols + targets[target].col;
    return feed(cell, SignalFlowSide.BOTTOM, left, new Set([cell]), rest => feedAll(target + 1, rest));
  };

  for (let moves = 0; moves <= limit; moves++) {
    placed.clear();
    if (feedAll(0, moves)) return moves;
    if (tries > MOST_TRIES) return null;
  }
  return null;
}
