/**
 * The levels of decrypt. Each row of the table is a wall with its chips, grown from a seed, as `find-decrypt.ts` has
 * chosen them.
 */
import { rng, shuffled, type Chance } from '../../src/minigames/frame/seeds.ts';
import type { CoreColor, DecryptLevel, PieceType, PowerUpStock } from '../../src/minigames/decrypt/rules.ts';
import type { Documents } from '../compile.ts';

/** What a level of each kind is made of. */
export interface Shape {
  /** Of five. */
  difficulty: number;
  colors: number;
  slots: number;
  /** Columns of the wall; more than six do not fit on a phone. */
  cols: number;
  chips: readonly [cols: number, rows: number];
  /** The cells of so many chips that follow each other lie mixed. */
  mixed: number;
  /** Chips that nobody needs. */
  spare: number;
  /**
   * Where chips are locked or hidden, a helper must not take away or move what would set the others free: no "virus" and
   * no "backdoor".
   */
  special?: Partial<Record<PieceType, number>>;
  powerUps?: readonly PowerUpStock[];
  /** The share of runs that a fairly careful player wins lies between these. */
  wins: readonly [least: number, most: number];
  count: number;
}

export const SHAPES = {
  first: { difficulty: 1, colors: 2, slots: 4, cols: 3, chips: [3, 2], mixed: 1, spare: 0, wins: [1, 1], count: 3 },
  plain: { difficulty: 1, colors: 3, slots: 4, cols: 4, chips: [4, 2], mixed: 2, spare: 0, wins: [0.95, 1], count: 4 },
  deeper: { difficulty: 2, colors: 4, slots: 4, cols: 5, chips: [4, 3], mixed: 3, spare: 1, wins: [0.85, 1], count: 6 },
  hidden: {
    difficulty: 2, colors: 4, slots: 4, cols: 5, chips: [4, 3], mixed: 4, spare: 1, wins: [0.8, 0.98], count: 5,
    special: { stealth: 3 }, powerUps: [{ type: 'debug', count: 1 }],
  },
  swapped: {
    difficulty: 3, colors: 5, slots: 4, cols: 5, chips: [5, 3], mixed: 5, spare: 2, wins: [0.7, 0.92], count: 6,
    powerUps: [{ type: 'backdoor', count: 2 }],
  },
  locked: {
    difficulty: 3, colors: 5, slots: 4, cols: 5, chips: [5, 4], mixed: 4, spare: 2, wins: [0.65, 0.88], count: 5,
    special: { encrypted: 2, wall: 1 }, powerUps: [{ type: 'rootkit', count: 1 }],
  },
  swept: {
    difficulty: 4, colors: 6, slots: 4, cols: 6, chips: [5, 4], mixed: 6, spare: 2, wins: [0.5, 0.78], count: 7,
    powerUps: [{ type: 'virus', count: 1 }, { type: 'rootkit', count: 1 }],
  },
  last: {
    difficulty: 5, colors: 7, slots: 4, cols: 6, chips: [6, 4], mixed: 6, spare: 3, wins: [0.3, 0.6], count: 7,
    special: { stealth: 4, wall: 2 }, powerUps: [{ type: 'debug', count: 1 }, { type: 'rootkit', count: 2 }],
  },
} satisfies Record<string, Shape>;

/** The seeds of each, the easiest first. */
const LEVELS: Readonly<Record<keyof typeof SHAPES, readonly number[]>> = {
  first: [1, 2, 3],
  plain: [2, 3, 4, 1],
  deeper: [3, 6, 2, 5, 1, 4],
  hidden: [1, 21, 22, 23, 9],
  swapped: [2, 25, 10, 13, 26, 14],
  locked: [29, 21, 11, 22, 24],
  swept: [10, 38, 3, 57, 12, 11, 6],
  last: [9, 11, 18, 14, 16, 8, 28],
};

/** The systems of the town, down to the oldest. */
const NAMES = [
  'Porch Light', 'Bus Stop Sign', 'Photo Booth', 'Bakery Till', 'Parking Meter', 'Library Card', 'Laundrette',
  'School Bell', 'Signal Torch', 'Repair Shop', 'Post Office', 'Ferry Office', 'Town Clock', 'Lost Property',
  'Night Pharmacy', 'Hotel Register', 'Chess Club', 'Fuel Pump', 'Boat House', 'Weather Station', 'Bandstand',
  'Traffic Lights', 'Fire Station', 'Clinic Files', 'Museum Alarm', 'Town Archive', 'Police Radio', 'Street Cameras',
  'Telephone Exchange', 'Bank Vault', 'Town Hall', 'Radio Mast', 'Power Station', 'Bellwether', 'Lake Gauge',
  'Waterworks', 'Pump House', 'Dam Control', 'Old Sluice', 'Gallery Nine', 'Valley Lamp', 'The Kestrine', 'Low Larkmoor',
];

export function compileDecrypt(): Record<string, Documents> {
  const levels = Object.entries(LEVELS).flatMap(([name, seeds]) => seeds.map(seed => grow(name as keyof typeof SHAPES, seed)));
  const documents = levels.map(({ codeWall, dataGrid, ...level }, index) => {
    const texts = { codeWall: JSON.stringify(codeWall), dataGrid: JSON.stringify(dataGrid) };
    return [`decrypt/decrypt_${index + 1}`, { ...level, ...texts, name: NAMES[index], order: index + 1 }];
  });
  return { 'decrypt.json': Object.fromEntries(documents) };
}

/** Easy levels have the first ones, which are told apart most easily. */
const COLORS: readonly CoreColor[] = ['red', 'blue', 'green', 'yellow', 'purple', 'cyan', 'orange'];
const FILL = 3;

export function grow(name: keyof typeof SHAPES, seed: number): Omit<DecryptLevel, 'id' | 'order'> {
  const shape: Shape = SHAPES[name];
  const next = rng(`${name} ${seed}`);
  const pick = (count: number) => Math.floor(next() * count);
  const [gridCols, gridRows] = shape.chips;
  const places = Array.from({ length: gridCols * gridRows }, (_, place) => place);

  // The top row is always open.
  const inner = shuffled(places.slice(gridCols), next);
  const types = new Map<number, PieceType>();
  for (const [type, count] of Object.entries(shape.special ?? {})) {
    for (const place of inner.splice(0, count)) types.set(place, type as PieceType);
  }
  const isFixed = (place: number) => ['encrypted', 'wall'].includes(types.get(place)!);

  const colors = shuffled(COLORS.slice(0, shape.colors + 1), next).slice(0, shape.colors);
  const count = places.filter(place => !isFixed(place)).length - shape.spare;
  const needed = shuffled(
    Array.from({ length: count }, (_, chip) => colors[chip % colors.length]),
    next,
  );
  const chips = [...needed];
  for (let spare = 0; spare < shape.spare; spare++) chips.splice(pick(chips.length + 1), 0, colors[pick(colors.length)]);
  const pieces = places.map(place => {
    const color = isFixed(place) ? colors[pick(colors.length)] : chips.shift()!;
    return types.has(place) ? { color, type: types.get(place) } : { color };
  });

  return {
    difficulty: shape.difficulty,
    par: count,
    bufferSize: shape.slots,
    fillTarget: FILL,
    powerUps: shape.powerUps ?? [],
    codeWall: { cols: shape.cols, pattern: wallOf(needed, shape, next) },
    dataGrid: { pieces: inRows(pieces, gridCols) },
  };
}

/** From below: the cells of the first chips lie lowest. */
function wallOf(needed: readonly CoreColor[], { mixed, cols }: Shape, next: Chance): (CoreColor | '')[][] {
  const cells = inRows(needed, mixed).flatMap(chips => {
    const batch = chips.flatMap(color => Array<CoreColor>(FILL).fill(color));
    return mixed > 1 ? shuffled(batch, next) : batch;
  });
  return inRows(cells, cols)
    .map(row => Array.from({ length: cols }, (_, col) => row[col] ?? ''))
    .reverse();
}

function inRows<T>(things: readonly T[], length: number): T[][] {
  return Array.from({ length: Math.ceil(things.length / length) }, (_, row) => things.slice(row * length, (row + 1) * length));
}
