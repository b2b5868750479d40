/** The blocks of digits that a terminal shows for the cells of the code wall: they flicker, dissolve and fall. */
import { shuffled } from '../frame/seeds';
import { colorLook } from './colours';
import { CodeCell, Grid, lowestCells } from './rules';

/** Of a cell, in pixels of the page; a gap follows it, and a margin runs round the wall. */
export const CELL_SIZE = 53;
const GAP = 3;
const PADDING = 4;
const STEP = CELL_SIZE + GAP;
export const LINE_HEIGHT = 11;
const LINES = Math.ceil(CELL_SIZE / LINE_HEIGHT);

const DISSOLVE_MS = 550;
const GRAVITY_DURATION = 200;
const FLICKERING_ROWS = 4;
const FLICKERING_BLOCKS = 4;
const FLICKERING_DIGITS = 3;
/** Different texts; more of them nobody tells apart. */
const TEXTS = 6;

export interface Block {
  readonly x: number;
  readonly y: number;
  readonly color: string;
  /** Digits line by line, or the one sign that stands for its colour. */
  readonly text: string;
  /** What has become of them, and where they differ now. */
  readonly signs: string[];
  readonly changed: number[];
  /** A slot can take it next. */
  readonly isLowest: boolean;
  /** The places of its digits, in the order in which they go. */
  readonly dissolve: { order: readonly number[]; gone: number; began: number } | null;
  /** So much higher it begins to fall. */
  readonly fall: number;
}

/** These signs of a block are others now. */
export interface Change {
  block: Block;
  places: readonly number[];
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
export const lengthOf = (cells: number) => cells * STEP - GAP + 2 * PADDING;

export class CodeBlocks {
  private readonly texts: readonly string[];
  private wall: Grid<CodeCell> = [];
  private blocks = new Map<string, Block>();
  private fellAt = -Infinity;

  constructor(digitsPerLine: number) {
    this.texts = Array.from({ length: TEXTS }, () => randomDigits(digitsPerLine * LINES));
  }

  get all(): Iterable<Block> {
    return this.blocks.values();
  }

  /** Whatever does not dissolve gets other digits. */
  show(wall: Grid<CodeCell>, { symbols, moves, now }: Options): void {
    const falls = moves ? fallsBetween(this.wall, wall) : new Map<CodeCell, number>();
    const lowest = new Set(lowestCells(wall));
    const before = this.blocks;
    this.blocks = new Map();
    for (const cell of wall.flat()) {
      if (!cell) continue;
      const old = before.get(keyOf(cell));
      const { hex: color, symbol } = colorLook(cell.targetColor);
      const dissolves = cell.animationState === 'consuming' && moves && !symbols;
      const kept = dissolves && old?.dissolve ? old : null;
      const text = kept?.text ?? (symbols ? symbol : pick(this.texts));
      this.blocks.set(keyOf(cell), {
        ...placeOf(cell.row, cell.col),
        color,
        text,
        signs: kept?.signs ?? text.split(''),
        changed: kept?.changed ?? [],
        isLowest: lowest.has(cell),
        dissolve:
          kept?.dissolve ??
          (dissolves ? { order: shuffled([...Array(text.length).keys()]), gone: 0, began: now } : null),
        // A fall goes on when the next cells are marked.
        fall: falls.get(cell) ?? (falls.size ? 0 : (old?.fall ?? 0)),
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

  /** Takes away the digits whose time has come. */
  dissolve(now: number): Change[] {
    return [...this.all].flatMap(block => {
      const { dissolve } = block;
      if (!dissolve || dissolve.gone === dissolve.order.length) return [];
      const progress = Math.min(1, Math.max(0, (now - dissolve.began) / DISSOLVE_MS));
      const places = dissolve.order.slice(dissolve.gone, Math.floor(progress * dissolve.order.length));
      dissolve.gone += places.length;
      for (const place of places) block.signs[place] = ' ';
      block.changed.push(...places);
      return { block, places };
    });
  }

  /** Turns a few digits near the floor. */
  flicker(): Change[] {
    const top = placeOf(this.wall.length - FLICKERING_ROWS, 0).y;
    const near = [...this.all].filter(({ y, dissolve }) => y >= top && !dissolve);
    return near.slice(0, FLICKERING_BLOCKS).map(() => {
      const block = pick(near);
      const places = Array.from({ length: FLICKERING_DIGITS }, () => Math.floor(Math.random() * block.text.length));
      for (const place of places) block.signs[place] = block.signs[place] === '0' ? '1' : '0';
      block.changed.push(...places);
      return { block, places };
    });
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
const randomDigits = (count: number) => Array.from({ length: count }, () => (Math.random() < 0.5 ? '0' : '1')).join('');
