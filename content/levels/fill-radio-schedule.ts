/** Plays a day of the town's radio: finds the ways in which its pieces fill the board. */
import type { Place, RadioScheduleLevel, Shape } from '../../src/minigames/radio-schedule/rules.ts';
import { cellsFrom, touch } from './radio-schedule.ts';

export interface Move {
  /** Of the piece in the level's list. */
  piece: number;
  cells: readonly Place[];
}

/** Up to `most` ways. For ads it matters where they lie; of all else only the shape. */
export function waysToFill({ cols, rows, fixed, pieces }: Pick<RadioScheduleLevel, 'cols' | 'rows' | 'fixed' | 'pieces'>, most: number): Move[][] {
  const free = new Set<string>();
  for (let row = 0; row < rows; row++) for (let col = 0; col < cols; col++) free.add(`${row},${col}`);
  for (const { cells } of fixed) cells.forEach(cell => free.delete(`${cell}`));
  const ads = fixed.filter(({ type }) => type === 'ad').map(({ cells }) => cells);
  const ways: Move[][] = [];
  const moves: Move[] = [];

  const fill = (): void => {
    const first = firstOf(free, cols);
    if (!first) return void (moves.length === pieces.length && ways.push([...moves]));
    const tried = new Set<string>();
    for (const [piece, { type, shape }] of pieces.entries()) {
      const likeness = `${type === 'ad'} ${shape}`;
      if (tried.has(likeness) || moves.some(move => move.piece === piece)) continue;
      tried.add(likeness);
      const cells = cellsFrom(shape as Shape, first);
      if (!cells.every(cell => free.has(`${cell}`)) || (type === 'ad' && ads.some(ad => touch(ad, cells)))) continue;
      cells.forEach(cell => free.delete(`${cell}`));
      moves.push({ piece, cells });
      if (type === 'ad') ads.push(cells);
      fill();
      if (type === 'ad') ads.pop();
      moves.pop();
      cells.forEach(cell => free.add(`${cell}`));
      if (ways.length >= most) return;
    }
  };
  fill();
  return ways;
}

function firstOf(free: ReadonlySet<string>, cols: number): Place | undefined {
  const numbers = [...free].map(cell => cell.split(',').map(Number) as [number, number]);
  return numbers.toSorted(([row, col], [y, x]) => row * cols + col - y * cols - x)[0];
}
