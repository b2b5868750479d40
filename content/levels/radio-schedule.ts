/**
 * The days that players fill for the town's radio. Each row of the table is a day grown from a seed, which
 * `find-radio-schedule.ts` has chosen, and its name.
 */
import { rng, type Chance } from '../../src/minigames/frame/seeds.ts';
import {
  getShapeCells,
  type Place,
  type RadioScheduleDifficulty,
  type RadioScheduleLevel,
  type SegmentKind,
  type Shape,
} from '../../src/minigames/radio-schedule/rules.ts';
import type { Documents } from '../compile.ts';

export interface Plan {
  cols: number;
  rows: number;
  /** Segments that stand there from the start. */
  fixed: number;
  ads: number;
  shapes: readonly Shape[];
  /** Between so many ways must the day be filled. */
  ways: readonly [number, number];
}

const BARS = ['h2', 'v2', 'h3', 'v3'] as const;
const CORNERS = ['L3', 'L3r', 'L3b', 'L3c'] as const;
const BENDS = ['T', 'Td', 'Tl', 'Tu', 'S', 'Z', 'Sv', 'Zv', 'L4', 'L4r', 'J4', 'J4r', 'O'] as const;

/** What a day of each difficulty is made of. */
export const PLANS: Readonly<Record<RadioScheduleDifficulty, Plan>> = {
  tutorial: { cols: 4, rows: 3, fixed: 1, ads: 0, shapes: [...BARS, 'L3', 'L3b', 'O'], ways: [2, 12] },
  easy: { cols: 5, rows: 4, fixed: 1, ads: 2, shapes: [...BARS, ...CORNERS, 'O', 'h4'], ways: [2, 12] },
  medium: { cols: 6, rows: 5, fixed: 2, ads: 2, shapes: ['h3', 'v3', ...CORNERS, ...BENDS], ways: [1, 8] },
  hard: { cols: 6, rows: 6, fixed: 1, ads: 3, shapes: [...CORNERS, ...BENDS, 'P', 'h4', 'v4'], ways: [1, 3] },
  expert: { cols: 7, rows: 6, fixed: 1, ads: 3, shapes: [...BENDS, 'P', 'U', 'plus', 'v4', 'h3'], ways: [1, 1] },
};

const KINDS: readonly SegmentKind[] = ['music', 'talk', 'news', 'weather', 'jingle', 'caller'];

/** Seed, name, and the hour at which the day begins. */
const LEVELS: Readonly<Record<RadioScheduleDifficulty, readonly (readonly [seed: number, name: string, hour: number])[]>> = {
  tutorial: [[5, 'Test Tone', 5], [6, 'Water Level', 6], [11, 'Who Left the Gate Open', 8]],
  easy: [[3, 'The Morning Gull', 6], [4, 'Boathouse Tapes', 11], [5, 'A Duck on the Line', 12], [6, 'Somebody’s Umbrella', 16]],
  medium: [[1, 'Lost & Mostly Found', 16], [2, 'Ferry Delays', 7], [3, 'Requests After Six', 18], [4, 'Market Day', 8], [5, 'Fog on the Pier', 17]],
  hard: [[1, 'Low Lights', 20], [2, 'Storm Warning', 14], [4, 'The Mayor Calls In', 10], [6, 'Festival Week', 9]],
  expert: [[2, 'Night Water', 21], [3, 'The Lake Is Awake', 0], [4, 'No More Dead Air', 2], [7, 'All Hands on Air', 6]],
};

export function compileRadioSchedule(): Record<string, Documents> {
  const documents: Documents = {};
  let order = 0;
  for (const [difficulty, levels] of Object.entries(LEVELS)) {
    for (const [seed, name, startHour] of levels) {
      order++;
      const { fixed, pieces, ...board } = grow(difficulty as RadioScheduleDifficulty, seed);
      documents[`radio-schedule/day_${order}`] = {
        name,
        order,
        startHour,
        ...board,
        // A list cannot hold a list.
        fixed: JSON.stringify(fixed),
        pieces: JSON.stringify(pieces),
      };
    }
  }
  return { 'radio-schedule.json': documents };
}

/** The day of a seed: a full board, of which most pieces are taken off again. */
export function grow(difficulty: RadioScheduleDifficulty, seed: number): Omit<RadioScheduleLevel, 'id' | 'name' | 'order'> {
  const plan = PLANS[difficulty];
  const { cols, rows } = plan;
  const next = rng(`${difficulty} ${seed}`);
  const placed = tile(plan, next);
  const ads: Place[][] = [];
  const segments = shuffle(placed, next).map(({ shape, cells }, index) => {
    const isAd = ads.length < plan.ads && !ads.some(ad => touch(ad, cells));
    if (isAd) ads.push(cells);
    return { type: isAd ? ('ad' as const) : KINDS[index % KINDS.length], shape, cells };
  });
  // Those that stay are no ads, so that the ads have to be kept apart.
  const fixed = segments.filter(({ type }) => type !== 'ad').slice(0, plan.fixed);
  const pieces = segments.filter(segment => !fixed.includes(segment));
  return {
    difficulty,
    cols,
    rows,
    fixed: fixed.map(({ type, cells }) => ({ type, cells })),
    pieces: shuffle(pieces, next).map(({ type, shape }) => ({ type, shape })),
  };
}

interface Tile {
  shape: Shape;
  cells: Place[];
}

/** Covers the board without a gap, always the first free cell next. */
function tile({ cols, rows, shapes }: Plan, next: Chance): Tile[] {
  const taken = new Set<string>();
  const tiles: Tile[] = [];
  const cover = (): boolean => {
    const free = Array.from({ length: cols * rows }, (_, cell): Place => [Math.floor(cell / cols), cell % cols]);
    const first = free.find(cell => !taken.has(`${cell}`));
    if (!first) return true;
    for (const shape of shuffle(shapes, next)) {
      const cells = cellsFrom(shape, first);
      if (!cells.every(([row, col]) => row < rows && col >= 0 && col < cols && !taken.has(`${row},${col}`))) continue;
      cells.forEach(cell => taken.add(`${cell}`));
      tiles.push({ shape, cells });
      if (cover()) return true;
      tiles.pop();
      cells.forEach(cell => taken.delete(`${cell}`));
    }
    return false;
  };
  if (!cover()) throw new Error('no shapes fill this board');
  return tiles;
}

/** The shape with its first cell there. */
export function cellsFrom(shape: Shape, [row, col]: Place): Place[] {
  const cells = getShapeCells(shape);
  return cells.map(([down, right]) => [row + down, col + right - cells[0][1]]);
}

export function touch(one: readonly Place[], other: readonly Place[]): boolean {
  return one.some(([row, col]) => other.some(([y, x]) => Math.abs(row - y) + Math.abs(col - x) === 1));
}

function shuffle<T>(list: readonly T[], next: Chance): T[] {
  const shuffled = [...list];
  for (let last = shuffled.length - 1; last > 0; last--) {
    const other = Math.floor(next() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other], shuffled[last]];
  }
  return shuffled;
}
