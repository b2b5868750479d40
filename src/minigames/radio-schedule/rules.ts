/**
 * The rules of the radio schedule. The day's grid is filled with programme pieces of given shapes, around those that
 * stand there from the start; two ads must not touch. No function changes the state it is given.
 */
export type RadioScheduleDifficulty = 'tutorial' | 'easy' | 'medium' | 'hard' | 'expert';
export type SegmentKind = 'music' | 'talk' | 'news' | 'ad' | 'weather' | 'jingle' | 'caller';
export type Place = readonly [row: number, col: number];

/** Row by row. A piece is never turned: each direction is a shape of its own. */
export const SHAPES = {
  dot: 'X',
  h2: 'XX',
  v2: 'X/X',
  h3: 'XXX',
  v3: 'X/X/X',
  L3: 'X-/XX',
  L3r: 'XX/X-',
  L3b: 'XX/-X',
  L3c: '-X/XX',
  h4: 'XXXX',
  v4: 'X/X/X/X',
  O: 'XX/XX',
  T: 'XXX/-X-',
  Td: 'X-/XX/X-',
  Tl: '-X/XX/-X',
  Tu: '-X-/XXX',
  S: 'XX-/-XX',
  Z: '-XX/XX-',
  Sv: 'X-/XX/-X',
  Zv: '-X/XX/X-',
  L4: 'X-/X-/XX',
  L4r: 'XXX/X--',
  J4: '-X/-X/XX',
  J4r: 'X--/XXX',
  P: 'XX/XX/X-',
  U: 'X-X/XXX',
  plus: '-X-/XXX/-X-',
} as const;
export type Shape = keyof typeof SHAPES;

export interface RadioScheduleLevel {
  id: string;
  name: string;
  order: number;
  difficulty: RadioScheduleDifficulty;
  cols: number;
  rows: number;
  startHour?: number;
  /** On the board from the start. */
  fixed: readonly { type: SegmentKind; cells: readonly Place[]; label?: string }[];
  pieces: readonly { type: SegmentKind; shape: Shape }[];
}

export interface RadioScheduleCell {
  readonly type: SegmentKind;
  /** "fixed-0" or "piece-0": cells of one owner belong together. */
  readonly pieceId: string;
  readonly isFixed: boolean;
}

export interface RadioSchedulePiece {
  readonly id: string;
  readonly type: SegmentKind;
  readonly shape: Shape;
  readonly placed: boolean;
  /** Of the upper left corner of its shape, which need not be a part of it; -1 in the tray. */
  readonly row: number;
  readonly col: number;
}

export interface RadioScheduleGameState {
  readonly levelId: string;
  readonly cols: number;
  readonly rows: number;
  readonly grid: readonly (readonly (RadioScheduleCell | null)[])[];
  readonly pieces: readonly RadioSchedulePiece[];
  readonly complete: boolean;
}

export interface FillSummary {
  filled: number;
  total: number;
  pct: number;
  /** Cells of ads that touch. */
  errors: number;
  perfect: boolean;
}

const IN_TRAY = { placed: false, row: -1, col: -1 };
const FULL_SCORE = 1_000;
const PERFECT_SCORE = 200;
const ALL_STARS = 3;

export function initializeGameState(level: RadioScheduleLevel): RadioScheduleGameState {
  const { id, cols, rows, fixed, pieces } = level;
  const grid = Array.from({ length: rows }, () => Array<RadioScheduleCell | null>(cols).fill(null));
  for (const [index, { type, cells }] of fixed.entries()) {
    for (const [row, col] of cells) {
      if (grid[row]?.[col] !== undefined) grid[row][col] = { type, pieceId: `fixed-${index}`, isFixed: true };
    }
  }
  return {
    levelId: id,
    cols,
    rows,
    grid,
    pieces: pieces.map(({ type, shape }, index) => ({ id: `piece-${index}`, type, shape, ...IN_TRAY })),
    complete: false,
  };
}

/** From its upper left corner. A shape that nobody knows is a single cell. */
export function getShapeCells(shape: string): Place[] {
  const picture = Object.hasOwn(SHAPES, shape) ? SHAPES[shape as Shape] : SHAPES.dot;
  return picture
    .split('/')
    .flatMap((line, row) => [...line].flatMap((sign, col) => (sign === 'X' ? [[row, col]] : []) as Place[]));
}

export function sizeOf(shape: string): { rows: number; cols: number } {
  const cells = getShapeCells(shape);
  const [rows, cols] = [0, 1].map(side => Math.max(...cells.map(cell => cell[side])) + 1);
  return { rows, cols };
}

/** The cells that a shape takes with its corner there. */
export function cellsAt(shape: string, row: number, col: number): Place[] {
  return getShapeCells(shape).map(([down, right]) => [row + down, col + right]);
}

export function canPlace({ grid, pieces }: RadioScheduleGameState, index: number, row: number, col: number): boolean {
  const piece = pieces[index];
  return !!piece && !piece.placed && cellsAt(piece.shape, row, col).every(([y, x]) => grid[y]?.[x] === null);
}

/** Where the corner of a piece lies when it covers this cell, if it fits there at all. */
export function cornerOver(state: RadioScheduleGameState, index: number, row: number, col: number): Place | null {
  const shape = state.pieces[index]?.shape ?? '';
  const corners = getShapeCells(shape).map(([down, right]): Place => [row - down, col - right]);
  return corners.find(([y, x]) => canPlace(state, index, y, x)) ?? null;
}

export function placePiece(
  state: RadioScheduleGameState,
  index: number,
  row: number,
  col: number,
): RadioScheduleGameState {
  const { id: pieceId, type, shape } = state.pieces[index];
  const grid = state.grid.map(cells => [...cells]);
  for (const [y, x] of cellsAt(shape, row, col)) grid[y][x] = { type, pieceId, isFixed: false };
  const pieces = state.pieces.map(piece => (piece.id === pieceId ? { ...piece, placed: true, row, col } : piece));
  return evaluateCompletion({ ...state, grid, pieces });
}

/** Back into the tray. */
export function removePiece(state: RadioScheduleGameState, pieceId: string): RadioScheduleGameState {
  return {
    ...state,
    grid: state.grid.map(cells => cells.map(cell => (cell?.pieceId === pieceId ? null : cell))),
    pieces: state.pieces.map(piece => (piece.id === pieceId ? { ...piece, ...IN_TRAY } : piece)),
    complete: false,
  };
}

/** The cells of ads that touch another ad. Two that stand there from the start may. */
export function checkConstraints({ grid }: RadioScheduleGameState): Place[] {
  return grid.flatMap((cells, row) =>
    cells.flatMap((cell, col): Place[] => {
      const besides = [grid[row - 1]?.[col], grid[row + 1]?.[col], grid[row][col - 1], grid[row][col + 1]];
      return besides.some(other => cell && other && areRivals(cell, other)) ? [[row, col]] : [];
    }),
  );
}

export function computeScore(state: RadioScheduleGameState): FillSummary {
  const total = state.rows * state.cols;
  const filled = state.grid.flat().filter(Boolean).length;
  const errors = checkConstraints(state).length;
  const pct = total ? Math.round((filled / total) * 100) : 0;
  return { filled, total, pct, errors, perfect: filled === total && !errors };
}

/** Judged when nothing is left in the tray. */
function evaluateCompletion(state: RadioScheduleGameState): RadioScheduleGameState {
  const isAllPlaced = state.pieces.every(({ placed }) => placed);
  return isAllPlaced ? { ...state, complete: computeScore(state).perfect } : state;
}

/** Only a perfect day is complete, and time plays no part. */
export function calculateStars(): { score: number; stars: number } {
  return { score: FULL_SCORE + PERFECT_SCORE, stars: ALL_STARS };
}

function areRivals(one: RadioScheduleCell, other: RadioScheduleCell): boolean {
  const areAds = one.type === 'ad' && other.type === 'ad';
  return areAds && one.pieceId !== other.pieceId && !(one.isFixed && other.isFixed);
}
