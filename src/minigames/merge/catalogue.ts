/** What lies on the merge game's board: six chains of ten products, the sources that give them, and their pictures. */
import { mediaUrl } from '../../platform/media';

export const BOARD_COLS = 6;
export const BOARD_ROWS = 9;
/**
 * Cells are numbered row by row, from 0 to 53; a cell's index is its row times 6 plus its column.
 */
export const BOARD_CELLS = BOARD_COLS * BOARD_ROWS;
/** Customers who ask at once. */
export const CUSTOMER_SLOTS = 5;
export const CUSTOMER_TICK_MS = 3_000;

/** Stands behind the address of every picture that is shown, as phones keep older ones. */
export const ICON_VERSION = '?v=2';

/** `level` is the item's id. */
export interface MergeItem {
  /**
   * On a board the same number below zero means that the item lies under a cobweb, and 0 is an
   * empty cell, so ids start at 1.
   */
  level: number;
  /** Stands where there is no picture. */
  emoji: string;
  name: string;
  /**
   * Without ICON_VERSION; whoever shows the picture adds it, as memory's levels do.
   */
  icon: string;
}

export interface SpawnWeight {
  level: number;
  /**
   * Relative to the other weights of its list; each list adds up to 100, so it reads as percent.
   */
  weight: number;
}

export type GeneratorType = 'coffee' | 'evidence' | 'laptop';

export interface MergeGenerator extends MergeItem {
  type: GeneratorType;
  /** How often it gives something of its rare chain, from 0 to 1. */
  rareChance: number;
  /**
   * Both lists use the weights of the source's grade and differ in the chain alone.
   */
  commonSpawns: readonly SpawnWeight[];
  rareSpawns: readonly SpawnWeight[];
}

/** The products of a chain have the ids from its base on, and wishes are drawn in this order. */
export const MERGE_CHAINS = [
  { key: 'drinks', base: 1 },
  { key: 'food', base: 11 },
  { key: 'clues', base: 21 },
  { key: 'research', base: 41 },
  { key: 'forensics', base: 51 },
  { key: 'investigation', base: 71 },
] as const;
/**
 * Comes from the literals above, so a chain added there must also get its products before the code
 * compiles.
 */
export type ChainKey = (typeof MERGE_CHAINS)[number]['key'];
/**
 * Must equal the number of products in each chain: memory's levels look up every tier up to this
 * one and take the result as given.
 */
export const TOP_TIER = 10;

/**
 * The place in a list is the tier, so the order counts: moving a line changes which id means which
 * item and what merges into it.
 */
const PRODUCTS: Record<ChainKey, readonly (readonly [emoji: string, name: string, icon: string])[]> = {
  drinks: [
    ['🥤', 'Empty Cup', 'emptycup.png'],
    ['☕', 'Paper Cup', 'cup.png'],
    ['☕', 'Coffee To Go', 'togo.png'],
    ['☕', 'Espresso', 'espresso.png'],
    ['☕', 'Latte Macchiato', 'latte.png'],
    ['☕', 'Coffee', 'coffee3.png'],
    ['☕', 'Coffee Pot', 'pot.png'],
    ['☕', 'Thermos', 'thermoslkh.png'],
    ['⚡', 'Energy Drink', 'energy.png'],
    ['💉', 'Caffeine IV', 'ivbag.png'],
  ],
  food: [
    ['🩷', 'Chewing Gum', 'chewinggum.png'],
    ['🍫', 'Chocolate Bar', 'chocolatebar.png'],
    ['🍿', 'Bag of Crisps', 'crips.png'],
    ['🍩', 'Donut', 'donut.png'],
    ['🍕', 'Pizza Slice', 'pizza.png'],
    ['🥡', 'Takeaway', 'takeaway.png'],
    ['🥪', 'Sandwich', 'sandwich.png'],
    ['🥗', 'Salad', 'salad.png'],
    ['🍣', 'Sushi', 'sushi.png'],
    ['🍽️', 'Pub Meal', 'pubgrub.png'],
  ],
  clues: [
    ['📏', 'Tape', 'tape.png'],
    ['⚠️', 'Evidence Marker', 'evidencemarker.png'],
    ['🖐', 'Fingerprint', 'fingerprint.png'],
    ['🔮', 'Glass', 'glass.png'],
    ['🔒', 'Lock', 'lock.png'],
    ['🧵', 'Fabric Thread', 'fabricthread.png'],
    ['👞', 'Shoeprint', 'shoeprint.png'],
    ['🩸', 'Bloodstain', 'bloodstain.png'],
    ['🔫', 'Bullet Casing', 'bulletcasing.png'],
    ['👤', 'Chalk Outline', 'chalk.png'],
  ],
  research: [
    ['📌', 'Sticky Note', 'stickynote.png'],
    ['🌐', 'Browser', 'browser2.webp'],
    ['🗺', 'Map', 'map2.png'],
    ['📧', 'Email', 'email.png'],
    ['📞', 'Phone', 'phone.png'],
    ['📷', 'Polaroid', 'polaroid.png'],
    ['📰', 'Newspaper', 'newspaper2.png'],
    ['🎥', 'Microfilm', 'microfilm.png'],
    ['📋', 'Classified', 'classified.png'],
    ['📦', 'Cold Case Archive', 'archive.png'],
  ],
  forensics: [
    ['🧤', 'Latex Gloves', 'glove2.png'],
    ['🦻', 'Swab', 'swab2.png'],
    ['🔦', 'UV Light', 'uvlight3.png'],
    ['🩸', 'Blood Vial', 'bloodvial2.png'],
    ['🧫', 'Petri Dish', 'petri2.png'],
    ['☠️', 'Poison', 'poison2.png'],
    ['🔫', 'Ballistics', 'balistic2.png'],
    ['🦷', 'Dental Mold', 'dentalmold2.png'],
    ['☢️', 'X-Ray', 'xray2.png'],
    ['🧬', 'DNA', 'dna2.png'],
  ],
  investigation: [
    ['👂', 'Eavesdropping', 'eavesdropping2.png'],
    ['🤫', 'Gossip', 'gossip2.png'],
    ['🗣', 'Small Talk', 'smalltalk.png'],
    ['🚶', 'Following', 'following.png'],
    ['👁', 'Observing', 'observing.png'],
    ['🕵', 'Spying', 'spying.png'],
    ['❓', 'Questioning', 'questioning.png'],
    ['🔒', 'Arrest', 'arrest.png'],
    ['💡', 'Interrogation', 'interrogation.png'],
    ['⚖️', 'Conviction', 'conviction.png'],
  ],
};

/** By grade: how often it gives something special, and how its products weigh, the lowest tier first. */
const GRADES = [
  { name: 'I', rareChance: 0.2, weights: [80, 15, 5] },
  { name: 'II', rareChance: 0.3, weights: [50, 30, 15, 5] },
  { name: 'III', rareChance: 0.35, weights: [30, 30, 20, 15, 5] },
  { name: 'IV', rareChance: 0.4, weights: [20, 25, 25, 15, 10, 5] },
  { name: 'V', rareChance: 0.5, weights: [15, 20, 20, 20, 15, 5, 5] },
] as const;

interface GeneratorLine {
  /**
   * Id of the first grade; the others follow it one by one.
   */
  base: number;
  emoji: string;
  name: string;
  /**
   * One for each grade, the lowest first, without the file ending.
   */
  icons: readonly string[];
  common: ChainKey;
  rare: ChainKey;
}

const GENERATOR_LINES: Record<GeneratorType, GeneratorLine> = {
  coffee: {
    base: 101,
    emoji: '☕',
    name: 'Coffee Machine',
    icons: ['vendinga', 'vendingb', 'vending3', 'vending4', 'vending5'],
    common: 'drinks',
    rare: 'food',
  },
  evidence: {
    base: 111,
    emoji: '🔍',
    name: 'Magnifying Glass',
    icons: ['magnifyingglass1', 'magnifyingglass2', 'magnifyingglass3', 'magnifyingglass4', 'magnifyingglass5'],
    common: 'clues',
    rare: 'forensics',
  },
  laptop: {
    base: 121,
    emoji: '💻',
    name: 'Laptop',
    icons: ['laptop1', 'laptop2', 'laptop3', 'laptop4', 'laptop5'],
    common: 'research',
    rare: 'investigation',
  },
};

/**
 * The index starts at 0, so the tenth forensics product, DNA, gets 51 + 9 = 60.
 */
const products = MERGE_CHAINS.flatMap(({ key, base }) =>
  PRODUCTS[key].map(([emoji, name, icon], tier): MergeItem => ({
    level: base + tier,
    emoji,
    name,
    icon: iconUrl(icon),
  })),
);

/**
 * The index of the grade picks both id and icon: the third evidence source is 111 + 2 = 113,
 * Magnifying Glass III, and gives clues 21 to 25 or forensics 51 to 55, one for each of its five
 * weights.
 */
const generators = Object.entries(GENERATOR_LINES).flatMap(([type, line]) =>
  GRADES.map(({ name, rareChance, weights }, grade): MergeGenerator => ({
    level: line.base + grade,
    emoji: line.emoji,
    name: `${line.name} ${name}`,
    icon: iconUrl(`${line.icons[grade]}.webp`),
    type: type as GeneratorType,
    rareChance,
    commonSpawns: spawns(line.common, weights),
    rareSpawns: spawns(line.rare, weights),
  })),
);

export const MERGE_GENERATORS: ReadonlyMap<number, MergeGenerator> = byLevel(generators);
/**
 * Products come before sources, and a map keeps that order, which the list of pictures below takes
 * over.
 */
export const MERGE_ITEMS: ReadonlyMap<number, MergeItem> = byLevel([...products, ...generators]);
export const MERGE_ICON_URLS: readonly string[] = [...MERGE_ITEMS.values()].map(({ icon }) => icon + ICON_VERSION);

/**
 * Written by hand, so it has to follow the bases and the number of grades: 101 with five grades
 * ends at 105.
 */
export const GENERATOR_TOP_LEVEL: Record<GeneratorType, number> = { coffee: 105, evidence: 115, laptop: 125 };

/** What lies over an item that has to be freed. */
export const COBWEB_URLS: readonly string[] = ['a', 'b', 'c'].map(web => iconUrl(`cobweb${web}.webp`) + ICON_VERSION);

function iconUrl(file: string): string {
  return mediaUrl('merge/icons', file);
}

/**
 * Pairs weights with tiers from the lowest up: food with 80, 15, 5 gives ids 11, 12 and 13. Tiers
 * beyond the last weight are not in the list.
 */
function spawns(chain: ChainKey, weights: readonly number[]): SpawnWeight[] {
  const { base } = MERGE_CHAINS.find(({ key }) => key === chain)!;
  return weights.map((weight, tier) => ({ level: base + tier, weight }));
}

/**
 * Of two items with one id the later would silently replace the earlier, so the ranges of chains
 * and sources must stay apart.
 */
function byLevel<T extends MergeItem>(items: readonly T[]): ReadonlyMap<number, T> {
  return new Map(items.map(item => [item.level, item]));
}
