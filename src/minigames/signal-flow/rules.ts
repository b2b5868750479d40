/** The rules of signal flow: tiles with cables are turned until the signal runs from every source to every target. */
export const SignalFlowSide = { TOP: 0, RIGHT: 1, BOTTOM: 2, LEFT: 3 } as const;
export type SignalFlowSide = (typeof SignalFlowSide)[keyof typeof SignalFlowSide];
/** Rows and columns that a step towards a side leads to, and the side that lies opposite; by side. */
export const ROW_STEP = [-1, 0, 1, 0] as const;
export const COLUMN_STEP = [0, 1, 0, -1] as const;
export const OPPOSITE = [2, 3, 0, 1] as const;

export const SignalFlowPhase = { IDLE: 'idle', COMPLETE: 'complete' } as const;
export type SignalFlowPhase = (typeof SignalFlowPhase)[keyof typeof SignalFlowPhase];

export const SignalFlowDifficulty = {
  TUTORIAL: 'tutorial',
  EASY: 'easy',
  MEDIUM: 'medium',
  HARD: 'hard',
  EXPERT: 'expert',
} as const;
export type SignalFlowDifficulty = (typeof SignalFlowDifficulty)[keyof typeof SignalFlowDifficulty];

export interface Position {
  row: number;
  col: number;
}

export interface SignalFlowTile {
  /** Where its cable opens to. */
  sides: SignalFlowSide[];
  locked: boolean;
  blocked: boolean;
  /** Fed from above. */
  isSource: boolean;
  /** Must deliver below. */
  isTarget: boolean;
}

export interface SignalFlowLevel {
  id: string;
  order: number;
  difficulty: SignalFlowDifficulty;
  cols: number;
  rows: number;
  /** Row by row. */
  tiles: SignalFlowTile[];
  sources: Position[];
  targets: Position[];
  solution?: unknown;
  par: number;
  /** The fewest moves that solve it. */
  minMoves?: number;
}

export interface SignalFlowTileState extends SignalFlowTile {
  /** The signal reaches it. */
  connected: boolean;
}

export interface SignalFlowGameState {
  levelId: string;
  phase: SignalFlowPhase;
  cols: number;
  rows: number;
  grid: SignalFlowTileState[][];
  sources: Position[];
  targets: Position[];
  moveCount: number;
  elapsedTime: number;
  par: number;
  minMoves?: number;
}

export function initializeGameState(level: SignalFlowLevel): SignalFlowGameState {
  const { id, cols, rows, tiles, sources, targets, par, minMoves } = level;
  return checkFlow({
    levelId: id,
    phase: SignalFlowPhase.IDLE,
    cols,
    rows,
    grid: Array.from({ length: rows }, (_, row) =>
      tiles.slice(row * cols, (row + 1) * cols).map(tile => ({ ...tile, sides: [...tile.sides], connected: false })),
    ),
    sources: [...sources],
    targets: [...targets],
    moveCount: 0,
    elapsedTime: 0,
    par,
    ...(minMoves !== undefined && { minMoves }),
  });
}

/** Whether a turn would change anything. */
export function canTurn(tile: SignalFlowTile | undefined): boolean {
  return !!tile && !tile.blocked && !tile.locked && tile.sides.length > 0 && tile.sides.length < 4;
}

/** A quarter turn clockwise; nothing where the tile cannot be turned. */
export function rotateTile(state: SignalFlowGameState, row: number, col: number): SignalFlowGameState | null {
  if (!canTurn(state.grid[row]?.[col])) return null;
  const turned = (sides: readonly SignalFlowSide[]) => sides.map(side => ((side + 1) % 4) as SignalFlowSide);
  const grid = state.grid.map((line, r) =>
    line.map((tile, c) => ({ ...tile, sides: r === row && c === col ? turned(tile.sides) : [...tile.sides] })),
  );
  return checkFlow({ ...state, grid, moveCount: state.moveCount + 1 });
}

/** The same position, with the signal led as far as it goes. */
function checkFlow(state: SignalFlowGameState): SignalFlowGameState {
  const grid = state.grid.map(line => line.map(tile => ({ ...tile, connected: false })));
  if (!state.sources.length) return { ...state, grid };
  const queue: Position[] = [];
  const reach = (row: number, col: number, from: SignalFlowSide) => {
    const tile = grid[row]?.[col];
    if (!tile || tile.connected || tile.blocked || !tile.sides.includes(from)) return;
    tile.connected = true;
    queue.push({ row, col });
  };
  for (const { row, col } of state.sources) reach(row, col, SignalFlowSide.TOP);
  for (const { row, col } of queue) {
    for (const side of grid[row][col].sides) reach(row + ROW_STEP[side], col + COLUMN_STEP[side], OPPOSITE[side]);
  }
  const isFed = ({ row, col }: Position) =>
    grid[row][col].connected && grid[row][col].sides.includes(SignalFlowSide.BOTTOM);
  return { ...state, grid, phase: state.targets.every(isFed) ? SignalFlowPhase.COMPLETE : state.phase };
}

export function calculateScore(moves: number, reference: number): { score: number; stars: 1 | 2 | 3 } {
  const stars = moves <= reference ? 3 : moves <= Math.floor(1.5 * reference) ? 2 : 1;
  return { score: 1_000 + Math.max(0, 50 * (reference - moves)), stars };
}

export function countConnected({ grid }: SignalFlowGameState): number {
  return grid.flat().filter(({ connected }) => connected).length;
}

/** How many moves a run may use. */
export function moveBudget({ par, minMoves }: Pick<SignalFlowLevel, 'par' | 'minMoves'>): number {
  return minMoves === undefined ? 2 * par : par;
}
