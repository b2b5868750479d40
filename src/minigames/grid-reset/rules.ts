/** The rules of grid reset: a tap switches a cell and its neighbours, and all must go out before the moves do. */
import { clamp } from '../../kit/clamp';
import { Difficulty, DIFFICULTIES, LevelId } from '../frame/level-id.ts';
import { rng } from '../frame/seeds.ts';

export interface GridResetPreset {
  /** Cells in a row and in a column. */
  size: number;
  /** Cells that were pressed to set up the board: the fewest moves it can be done in. */
  taps: number;
  moves: number;
  hints: number;
}

export interface GridResetLevel extends GridResetPreset {
  /** Also the seed of the board. */
  id: string;
  difficulty: Difficulty;
}

export interface GridResetBoard {
  /** Which cells are on, row by row. */
  grid: boolean[];
  /** Pressing exactly these switches everything off. */
  need: boolean[];
}

export type GridResetLook = 'hack' | 'radio' | 'cam' | 'occult';

export const PRESETS: Readonly<Record<Difficulty, GridResetPreset>> = {
  easy: { size: 4, taps: 3, moves: 7, hints: 3 },
  medium: { size: 5, taps: 4, moves: 8, hints: 2 },
  hard: { size: 5, taps: 6, moves: 10, hints: 1 },
  veryhard: { size: 6, taps: 8, moves: 12, hints: 1 },
  nightmare: { size: 6, taps: 10, moves: 13, hints: 0 },
};

const THEME_BY_TYPE: Readonly<Record<string, GridResetLook>> = {
  reset_hack: 'hack',
  reset_radio: 'radio',
  reset_cam: 'cam',
  reset_occult: 'occult',
};

export function themeForType(type: string | null): GridResetLook {
  return type && Object.hasOwn(THEME_BY_TYPE, type) ? THEME_BY_TYPE[type] : 'hack';
}

export function parseLevelId(given: string | null): GridResetLevel {
  const id = (given || 'reset_easy').trim().toLowerCase();
  const tokens = new LevelId(id);
  const difficulty = tokens.word(DIFFICULTIES) ?? 'easy';
  const preset = PRESETS[difficulty];
  const size = tokens.number('size', 3, 7) ?? preset.size;
  const taps = clamp(tokens.number('taps', 0, Infinity) ?? preset.taps, 1, size * size - 1);
  const moves = clamp(tokens.number('moves', 0, Infinity) ?? preset.moves, taps, 99);
  const hints = tokens.number('hints', 0, 5) ?? preset.hints;
  return { id, difficulty, size, taps, moves, hints };
}

/** The cells above, below, left and right. */
export function around(index: number, size: number): number[] {
  const row = Math.floor(index / size);
  const column = index % size;
  return [
    ...(row > 0 ? [index - size] : []),
    ...(row < size - 1 ? [index + size] : []),
    ...(column > 0 ? [index - 1] : []),
    ...(column < size - 1 ? [index + 1] : []),
  ];
}

export function flip(grid: boolean[], size: number, index: number): void {
  for (const cell of [index, ...around(index, size)]) grid[cell] = !grid[cell];
}

/** Built by presses alone, so every board can be solved. */
export function buildBoard({ id, size, taps }: GridResetLevel): GridResetBoard {
  const next = rng(id);
  const count = size * size;
  for (;;) {
    const grid = Array<boolean>(count).fill(false);
    const need = Array<boolean>(count).fill(false);
    const cells = grid.map((_, index) => index);
    for (let drawn = 0; drawn < taps; drawn++) {
      const place = drawn + Math.floor(next() * (count - drawn));
      [cells[drawn], cells[place]] = [cells[place], cells[drawn]];
      need[cells[drawn]] = true;
      flip(grid, size, cells[drawn]);
    }
    // Presses can cancel each other out.
    if (grid.some(Boolean)) return { grid, need };
  }
}

export function starsFor(used: number, taps: number): 1 | 2 | 3 {
  if (used <= taps) return 3;
  return used <= taps + 2 ? 2 : 1;
}

/** In rows and columns, not across. */
export function distance(one: number, other: number, size: number): number {
  const rows = Math.abs(Math.floor(one / size) - Math.floor(other / size));
  return rows + Math.abs((one % size) - (other % size));
}
