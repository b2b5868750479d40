/**
 * The rules of decrypt. Chips are taken from the top of the data grid into a few slots; there each decrypts the lowest
 * cells of the code wall that have its colour, until it is used up. No function changes the state it is given.
 */
export type CoreColor =
  'red' | 'blue' | 'green' | 'yellow' | 'purple' | 'cyan' | 'orange' | 'pink' | 'lime' | 'teal' | 'white';
/** Locked chips ("encrypted") and walls stay where they are; hidden ones ("stealth") show when one beside them is taken. */
export type PieceType = 'normal' | 'encrypted' | 'key' | 'linked' | 'stealth' | 'wildcard' | 'wall';
export type PowerUpType = 'virus' | 'backdoor' | 'rootkit' | 'debug';
type GamePhase = 'idle' | 'complete' | 'over';

/** Rows from the top down, with gaps. */
export type Grid<T> = readonly (readonly (T | null)[])[];

export interface PowerUpStock {
  readonly type: PowerUpType;
  readonly count: number;
}

export interface DecryptLevel {
  id: string;
  name?: string;
  order: number;
  /** Of five. */
  difficulty?: number;
  /** With so many moves or fewer a win has all its stars. */
  par?: number;
  /** Slots. */
  bufferSize: number;
  /** Cells that a chip decrypts until it is used up. */
  fillTarget?: number;
  powerUps?: readonly PowerUpStock[];
  codeWall: { cols: number; pattern: Grid<CoreColor | ''> };
  dataGrid: { pieces: Grid<{ color: CoreColor; type?: PieceType }> };
}

export interface CodeCell {
  readonly row: number;
  readonly col: number;
  readonly targetColor: CoreColor;
  readonly animationState: 'encrypted' | 'consuming';
}

/** A chip, in the grid or in a slot. */
export interface DataCore {
  /** Stays the same wherever the chip goes. */
  readonly id: string;
  readonly color: CoreColor;
  readonly type: PieceType;
  readonly revealed: boolean;
  readonly locked: boolean;
  readonly gridCol: number;
  readonly gridRow: number;
}

interface ProcessingSlot {
  readonly index: number;
  readonly currentCore: DataCore | null;
  readonly fillCount: number;
  readonly fillTarget: number;
}

export interface DecryptGameState {
  readonly levelId: string;
  readonly phase: GamePhase;
  readonly codeWall: Grid<CodeCell>;
  readonly slots: readonly ProcessingSlot[];
  readonly fillTarget: number;
  readonly dataGrid: Grid<DataCore>;
  readonly moveCount: number;
  /** Seconds. */
  readonly elapsedTime: number;
  readonly powerUps: readonly PowerUpStock[];
  /** Waits for the player's tap. */
  readonly activePowerUp: PowerUpType | null;
}

export interface Position {
  readonly row: number;
  readonly col: number;
}

/** A slot decrypts a cell. */
export interface Consumption extends Position {
  readonly slotIdx: number;
}

const USUAL_FILL = 3;
const USUAL_PAR = 20;
const BASE_SCORE = 1_000;
const SCORE_PER_MOVE = 50;

export function initializeGameState(level: DecryptLevel): DecryptGameState {
  const fillTarget = level.fillTarget || USUAL_FILL;
  return {
    levelId: level.id,
    phase: 'idle',
    codeWall: mapGrid(level.codeWall.pattern, (color, row, col) =>
      color ? { row, col, targetColor: color, animationState: 'encrypted' } : null,
    ),
    slots: Array.from({ length: level.bufferSize }, (_, index) => ({ index, fillTarget, ...EMPTY_SLOT })),
    fillTarget,
    dataGrid: mapGrid(level.dataGrid.pieces, ({ color, type = 'normal' }, gridRow, gridCol) => ({
      id: `core_${gridCol}_${gridRow}`,
      color,
      type,
      revealed: type !== 'stealth',
      locked: type === 'encrypted',
      gridCol,
      gridRow,
    })),
    moveCount: 0,
    elapsedTime: 0,
    powerUps: (level.powerUps ?? []).map(({ type, count }) => ({ type, count })),
    activePowerUp: null,
  };
}

/** The chips at the top, and those beside a gap that is open to the top. */
export function accessibleCores(grid: Grid<DataCore>): ReadonlySet<DataCore> {
  const found = new Set<DataCore>();
  const seen = new Set<string>();
  const ahead: Position[] = (grid[0] ?? []).map((_, col) => ({ row: 0, col }));
  for (let place = ahead.pop(); place; place = ahead.pop()) {
    const { row, col } = place;
    const key = `${row} ${col}`;
    if (seen.has(key) || grid[row]?.[col] === undefined) continue;
    seen.add(key);
    const core = grid[row][col];
    if (core) found.add(core);
    else ahead.push(...besides(place));
  }
  return found;
}

function isPieceAccessible(grid: Grid<DataCore>, col: number, row: number): boolean {
  const core = grid[row]?.[col];
  return !!core && accessibleCores(grid).has(core);
}

export function canPickPiece(state: DecryptGameState, core: DataCore): boolean {
  return (
    core.type !== 'wall' &&
    !core.locked &&
    core.revealed &&
    state.slots.some(({ currentCore }) => !currentCore) &&
    isPieceAccessible(state.dataGrid, core.gridCol, core.gridRow)
  );
}

/** Puts the chip into the first free slot, if that may be. */
export function tapPiece(state: DecryptGameState, col: number, row: number): DecryptGameState | null {
  const core = state.dataGrid[row]?.[col];
  if (!core || !canPickPiece(state, core)) return null;
  const beside = besides({ row, col });
  return {
    ...state,
    slots: fillFirstSlot(state, core),
    dataGrid: mapGrid(state.dataGrid, (other, otherRow, otherCol) => {
      if (other === core) return null;
      const isBeside = beside.some(place => place.row === otherRow && place.col === otherCol);
      return isBeside && !other.revealed ? { ...other, revealed: true } : other;
    }),
    moveCount: state.moveCount + 1,
  };
}

/** What the slots decrypt next: of each column at most the lowest cell. The first slots choose first. */
export function findAllBottomConsumptions({ codeWall, slots }: DecryptGameState): Consumption[] {
  let free = lowestCells(codeWall);
  return slots.flatMap(({ index, currentCore, fillCount, fillTarget }) => {
    const matches = free.filter(cell => currentCore && accepts(currentCore, cell));
    const taken = matches.slice(0, Math.max(0, fillTarget - fillCount));
    free = free.filter(cell => !taken.includes(cell));
    return taken.map(({ row, col }) => ({ slotIdx: index, row, col }));
  });
}

export function markConsumingBatch(state: DecryptGameState, cells: readonly Position[]): DecryptGameState {
  const codeWall = mapGrid(state.codeWall, cell =>
    isAmong(cells, cell) ? { ...cell, animationState: 'consuming' as const } : cell,
  );
  return { ...state, codeWall };
}

export function applyFillCounts(state: DecryptGameState, batch: readonly Consumption[]): DecryptGameState {
  const slots = state.slots.map(slot => ({
    ...slot,
    fillCount: slot.fillCount + batch.filter(({ slotIdx }) => slotIdx === slot.index).length,
  }));
  return { ...state, slots };
}

/** Columns that lose nothing keep their gaps. */
export function removeCellsAndGravity(state: DecryptGameState, cells: readonly Position[]): DecryptGameState {
  const left = mapGrid(state.codeWall, cell => (isAmong(cells, cell) ? null : cell));
  const columns = new Set(cells.map(({ col }) => col));
  return { ...state, codeWall: settle(left, columns, (cell, row, col) => ({ ...cell, row, col })) };
}

export function hasCompletedSlots({ slots }: DecryptGameState): boolean {
  return slots.some(isUsedUp);
}

export function clearCompletedSlots(state: DecryptGameState): DecryptGameState {
  return { ...state, slots: state.slots.map(slot => (isUsedUp(slot) ? { ...slot, ...EMPTY_SLOT } : slot)) };
}

export function checkLevelComplete({ dataGrid, codeWall }: DecryptGameState): boolean {
  return isEmpty(dataGrid) || isEmpty(codeWall);
}

/** No slot is free, and none has a match. */
export function checkGameOver(state: DecryptGameState): boolean {
  return state.slots.every(({ currentCore }) => currentCore) && !findAllBottomConsumptions(state).length;
}

/** Empties a row of the data grid; what lies above falls down. */
export function useVirus(state: DecryptGameState, row: number): DecryptGameState {
  const dataGrid = applyDataGridGravity(
    state.dataGrid.map((cores, at) => (at === row ? cores.map(() => null) : cores)),
  );
  return { ...spend(state, 'virus'), dataGrid };
}

/** Two chips change places. */
export function useBackdoor(state: DecryptGameState, first: Position, second: Position): DecryptGameState {
  const one = state.dataGrid[first.row]?.[first.col];
  const other = state.dataGrid[second.row]?.[second.col];
  if (!one || !other) return { ...state, activePowerUp: null };
  const dataGrid = mapGrid(state.dataGrid, (core, gridRow, gridCol) => {
    if (core !== one && core !== other) return core;
    return { ...(core === one ? other : one), gridRow, gridCol };
  });
  return { ...spend(state, 'backdoor'), dataGrid };
}

/** A chip for every colour goes into the first free slot. */
export function useRootkit(state: DecryptGameState, now = Date.now()): DecryptGameState {
  if (state.slots.every(({ currentCore }) => currentCore)) return { ...state, activePowerUp: null };
  const wildcard: DataCore = {
    id: `wildcard_${now}`,
    color: 'white',
    type: 'wildcard',
    revealed: true,
    locked: false,
    gridCol: -1,
    gridRow: -1,
  };
  return { ...spend(state, 'rootkit'), slots: fillFirstSlot(state, wildcard) };
}

/** Shows all hidden chips. */
export function useDebugScanner(state: DecryptGameState): DecryptGameState {
  const dataGrid = mapGrid(state.dataGrid, core => (core.revealed ? core : { ...core, revealed: true }));
  return { ...spend(state, 'debug'), dataGrid };
}

function applyDataGridGravity(grid: Grid<DataCore>): Grid<DataCore> {
  const columns = new Set(grid[0]?.keys());
  return settle(grid, columns, (core, gridRow, gridCol) => ({ ...core, gridRow, gridCol }));
}

export function calculateScore({ moveCount }: DecryptGameState, par?: number): { score: number; stars: number } {
  const most = par || USUAL_PAR;
  const over = moveCount - most;
  return {
    score: BASE_SCORE + Math.max(0, -SCORE_PER_MOVE * over),
    stars: over <= 0 ? 3 : over <= most / 2 ? 2 : 1,
  };
}

/** Of each column, from left to right. */
export function lowestCells(codeWall: Grid<CodeCell>): CodeCell[] {
  const columns = codeWall[0] ?? [];
  return columns.flatMap((_, col) => codeWall.findLast(row => row[col])?.[col] ?? []);
}

const EMPTY_SLOT = { currentCore: null, fillCount: 0 };

function accepts({ type, color }: DataCore, { targetColor }: CodeCell): boolean {
  return type === 'wildcard' || color === targetColor;
}

function isUsedUp({ currentCore, fillCount, fillTarget }: ProcessingSlot): boolean {
  return !!currentCore && fillCount >= fillTarget;
}

function fillFirstSlot({ slots, fillTarget }: DecryptGameState, core: DataCore): readonly ProcessingSlot[] {
  const free = slots.findIndex(({ currentCore }) => !currentCore);
  return slots.map((slot, index) => (index === free ? { index, currentCore: core, fillCount: 0, fillTarget } : slot));
}

function spend(state: DecryptGameState, type: PowerUpType): DecryptGameState {
  const powerUps = state.powerUps.map(stock =>
    stock.type === type ? { type, count: Math.max(0, stock.count - 1) } : stock,
  );
  return { ...state, powerUps, activePowerUp: null };
}

function besides({ row, col }: Position): Position[] {
  return [
    { row: row - 1, col },
    { row: row + 1, col },
    { row, col: col - 1 },
    { row, col: col + 1 },
  ];
}

const isAmong = (cells: readonly Position[], { row, col }: Position) =>
  cells.some(cell => cell.row === row && cell.col === col);

const isEmpty = (grid: Grid<unknown>) => grid.every(row => row.every(entry => !entry));

function mapGrid<From, To>(grid: Grid<From>, change: (entry: From, row: number, col: number) => To | null): Grid<To> {
  return grid.map((entries, row) => entries.map((entry, col) => (entry ? change(entry, row, col) : null)));
}

/** In these columns everything falls down. */
function settle<T>(
  grid: Grid<T>,
  columns: ReadonlySet<number>,
  move: (entry: T, row: number, col: number) => T,
): Grid<T> {
  const settled = grid.map(row => [...row]);
  for (const col of columns) {
    const entries = grid.flatMap(row => row[col] ?? []);
    const gaps = grid.length - entries.length;
    settled.forEach((row, at) => (row[col] = at < gaps ? null : move(entries[at - gaps], at, col)));
  }
  return settled;
}
