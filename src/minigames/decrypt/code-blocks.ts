/** The blocks of digits that a terminal shows for the cells of the code wall: they flicker, dissolve and fall. */
import { colorLook } from './colours';
import { CodeCell, Grid, lowestCells } from './rules';

/** Of a cell, in pixels of the page; a gap follows it, and a margin runs round the wall. */
export const CELL_SIZE = 53;
export const GAP = 3;
export const PADDING = 4;
export const LINE_HEIGHT = 11;
const LINES = Math.ceil(CELL_SIZE / LINE_HEIGHT);
const STEP = CELL_SIZE + GAP;

const DISSOLVE_MS = 550;
const GRAVITY_DURATION = 200;
const FLICKERING_ROWS = 4;
const FLICKERING_BLOCKS = 4;
const FLICKERING_DIGITS = 3;

export interface Block {
  readonly x: number;
  readonly y: number;
  readonly color: string;
  /** Digits line by line, or the one sign that stands for its colour. */
  readonly signs: string[];
  /** A slot can take it next. */
  readonly isLowest: boolean;
  /** The places of its digits, in the order in which they go. */
  dissolve: { order: readonly number[]; gone: number; began: number } | null;
  /** So much higher it begins to fall. */
  fall: number;
}

interface Options {
  /** One large sign for each colour in place of digits. */
  symbols: boolean;
  /** Whether cells dissolve and fall, or are just gone and there. */
  moves: boolean;
  now: number;
}

export const placeOf = (row: number, col: number) => ({ x: PADDING + col * STEP, y: PADDING + row * STEP });

/** From the first cell to the last one, with the margin. */
export const lengthOf = (cells: number) => cells * CELL_SIZE + (cells - 1) * GAP + 2 * PADDING;

export class CodeBlocks {
  private wall: Grid<CodeCell> = [];
  private blocks = new Map<string, Block>();
  private fellAt = -Infinity;
  /** Digits that fit side by side. */
  perLine = 8;

  get all(): Iterable<Block> {
    return this.blocks.values();
  }

  /** Whatever does not dissolve gets fresh digits. */
  show(wall: Grid<CodeCell>, { symbols, moves, now }: Options): void {
    const falls = moves ? fallsBetween(this.wall, wall) : new Map<CodeCell, number>();
    const lowest = new Set(lowestCells(wall));
    const before = this.blocks;
    this.blocks = new Map();
    for (const cell of wall.flat()) {
      if (!cell) continue;
      const isConsuming = cell.animationState === 'consuming';
      const old = before.get(keyOf(cell));
      const { hex, symbol } = colorLook(cell.targetColor);
      const keeps = isConsuming && !symbols && old?.dissolve;
      const signs = keeps ? old!.signs : symbols ? [symbol] : randomDigits(this.perLine * LINES);
      const dissolve = isConsuming && moves && !symbols ? { order: shuffled(signs.length), gone: 0, began: now } : null;
      this.blocks.set(keyOf(cell), {
        ...placeOf(cell.row, cell.col),
        color: hex,
        signs,
        isLowest: lowest.has(cell),
        dissolve: keeps || dissolve,
        fall: falls.get(cell) ?? 0,
      });
    }
    this.wall = wall;
    if (falls.size) this.fellAt = now;
  }

  /** How much of each fall lies ahead, from 1 down to 0. */
  fallAhead(now: number): number {
    const progress = Math.min(1, Math.max(0, (now - this.fellAt) / GRAVITY_DURATION));
    return 1 - progress * (2 - progress);
  }

  /** Takes away the digits whose time has come, and tells which blocks lose some. */
  dissolve(now: number): Block[] {
    const changed = [...this.all].filter(({ dissolve }) => dissolve && dissolve.gone < dissolve.order.length);
    for (const { dissolve, signs } of changed) {
      const { order, began } = dissolve!;
      const gone = Math.floor(Math.min(1, Math.max(0, (now - began) / DISSOLVE_MS)) * order.length);
      for (const place of order.slice(dissolve!.gone, gone)) signs[place] = ' ';
      dissolve!.gone = gone;
    }
    return changed;
  }

  /** Turns a few digits near the floor, and tells where. */
  flicker(): Block[] {
    const top = placeOf(this.wall.length - FLICKERING_ROWS, 0).y;
    const near = [...this.all].filter(({ y, dissolve }) => y >= top && !dissolve);
    const picked = near.length
      ? Array.from({ length: Math.min(FLICKERING_BLOCKS, near.length) }, () => pick(near))
      : [];
    for (const { signs } of picked) {
      for (let turned = 0; turned < FLICKERING_DIGITS; turned++) {
        const place = Math.floor(Math.random() * signs.length);
        signs[place] = signs[place] === '0' ? '1' : '0';
      }
    }
    return picked;
  }
}

/** Of the cells that stay, each column's keep their order. */
function fallsBetween(before: Grid<CodeCell>, after: Grid<CodeCell>): Map<CodeCell, number> {
  const falls = new Map<CodeCell, number>();
  for (const col of after[0]?.keys() ?? []) {
    const stayed = before.flatMap(row => row[col] ?? []).filter(cell => cell.animationState !== 'consuming');
    const cells = after.flatMap(row => row[col] ?? []);
    for (const [at, cell] of cells.slice(0, stayed.length).entries()) {
      if (stayed[at].row !== cell.row) falls.set(cell, (stayed[at].row - cell.row) * STEP);
    }
  }
  return falls;
}

const keyOf = ({ row, col }: CodeCell) => `${row} ${col}`;
const pick = <T>(among: readonly T[]) => among[Math.floor(Math.random() * among.length)];
const randomDigits = (count: number) => Array.from({ length: count }, () => (Math.random() < 0.5 ? '0' : '1'));

function shuffled(count: number): number[] {
  const places = [...Array(count).keys()];
  for (let last = count - 1; last > 0; last--) {
    const other = Math.floor(Math.random() * (last + 1));
    [places[last], places[other]] = [places[other], places[last]];
  }
  return places;
}
