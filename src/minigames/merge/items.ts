/** What the items of the board are, which of them merge, and what customers ask for. */
import { Injectable } from '@angular/core';
import {
  BOARD_COLS,
  BOARD_ROWS,
  ChainKey,
  GENERATOR_TOP_LEVEL,
  ICON_VERSION,
  MERGE_CHAINS,
  MERGE_GENERATORS,
  MERGE_ITEMS,
  MergeGenerator,
  MergeItem,
  TOP_TIER,
} from './catalogue';

export interface MergeCustomer {
  id: number;
  emoji: string;
  /** Ids of items, each with its flag in `done`. */
  wants: readonly number[];
  done: readonly boolean[];
}

/** The highest tier that was merged in each chain. */
export type HighestMerged = Partial<Record<ChainKey, number>>;

const CUSTOMER_EMOJIS = ['🕵️', '🕵️‍♀️', '👮', '👮‍♀️', '🧑‍💼', '👩‍💼', '🧑‍⚖️', '👩‍⚖️'] as const;

const FIRST_GENERATOR = 101;
/** Even who has merged nothing is asked for these. */
const LEAST_CEILING = 3;
const STRETCH_CHANCE = 0.15;
/** From the highest tier that is asked for downwards; those below weigh the last. */
const TIER_WEIGHTS = [10, 30, 25, 15];
const LOWER_TIER_WEIGHT = 5;

@Injectable({ providedIn: 'root' })
export class MergeItemsService {
  private nextCustomerId = 1;

  resetCustomerIds(): void {
    this.nextCustomerId = 1;
  }

  /** New customers are never taken for those of a game that was loaded. */
  continueCustomerIds(customers: readonly MergeCustomer[]): void {
    this.nextCustomerId = Math.max(this.nextCustomerId, ...customers.map(({ id }) => id + 1));
  }

  /** The item itself, also where it lies under a cobweb. */
  resolveLevel(id: number): number {
    return Math.abs(id);
  }

  getItem(id: number): MergeItem | undefined {
    return MERGE_ITEMS.get(this.resolveLevel(id));
  }

  getEmoji(id: number): string {
    return this.getItem(id)?.emoji ?? '❓';
  }

  getIcon(id: number): string | undefined {
    const item = this.getItem(id);
    return item && item.icon + ICON_VERSION;
  }

  getName(id: number): string {
    return this.getItem(id)?.name ?? '?';
  }

  getGenerator(id: number): MergeGenerator | undefined {
    return MERGE_GENERATORS.get(id);
  }

  isGenerator(id: number): boolean {
    return id >= FIRST_GENERATOR;
  }

  isInactive(id: number): boolean {
    return id < 0;
  }

  isProduct(id: number): boolean {
    return !!this.getChainKey(id);
  }

  isDrinks = (id: number) => this.getChainKey(id) === 'drinks';
  isFood = (id: number) => this.getChainKey(id) === 'food';
  isClues = (id: number) => this.getChainKey(id) === 'clues';
  isResearch = (id: number) => this.getChainKey(id) === 'research';
  isForensics = (id: number) => this.getChainKey(id) === 'forensics';
  isInvestigation = (id: number) => this.getChainKey(id) === 'investigation';

  getChainKey(id: number): ChainKey | undefined {
    return chainOf(id)?.key;
  }

  /** From 1 to 10; 0 for what is no product. */
  getTier(id: number): number {
    const chain = chainOf(id);
    return chain ? id - chain.base + 1 : 0;
  }

  isEdge(cell: number): boolean {
    const [column, row] = [cell % BOARD_COLS, Math.floor(cell / BOARD_COLS)];
    return column === 0 || column === BOARD_COLS - 1 || row === 0 || row === BOARD_ROWS - 1;
  }

  /** The cells around it, line by line. */
  getAdjacentIndices(cell: number): number[] {
    const [column, row] = [cell % BOARD_COLS, Math.floor(cell / BOARD_COLS)];
    const around: number[] = [];
    for (let y = Math.max(0, row - 1); y <= Math.min(BOARD_ROWS - 1, row + 1); y++) {
      for (let x = Math.max(0, column - 1); x <= Math.min(BOARD_COLS - 1, column + 1); x++) {
        if (x !== column || y !== row) around.push(y * BOARD_COLS + x);
      }
    }
    return around;
  }

  /** What two items become. One of them may lie under a cobweb, and is freed by its twin. */
  canMerge(a: number, b: number): number | undefined {
    if (this.isInactive(a) && this.isInactive(b)) return undefined;
    const item = this.resolveLevel(a);
    if (item !== this.resolveLevel(b)) return undefined;
    const generator = this.getGenerator(item);
    if (generator) return item < GENERATOR_TOP_LEVEL[generator.type] ? item + 1 : undefined;
    return this.isProduct(item) && this.getTier(item) < TOP_TIER ? item + 1 : undefined;
  }

  bumpHighestMerged(record: HighestMerged | undefined, id: number): HighestMerged {
    const chain = this.getChainKey(id);
    const tier = this.getTier(id);
    return chain && tier > (record?.[chain] ?? 0) ? { ...record, [chain]: tier } : (record ?? {});
  }

  /** The highest tier that is usually asked for. */
  ceilingFor(record: HighestMerged, chain: ChainKey): number {
    return Math.min(TOP_TIER, Math.max(LEAST_CEILING, record[chain] ?? 0));
  }

  isStretchWant(id: number, record: HighestMerged): boolean {
    const chain = this.getChainKey(id);
    return !!chain && this.getTier(id) > this.ceilingFor(record, chain);
  }

  rollTier(ceiling: number): number {
    const tiers = Array.from({ length: ceiling }, (_, below) => ({
      level: below + 1,
      weight: TIER_WEIGHTS[ceiling - below - 1] ?? LOWER_TIER_WEIGHT,
    }));
    return rollWeighted(tiers);
  }

  /** Of all customers at most one asks for more than the player has reached. */
  generateCustomer(record: HighestMerged, others: readonly MergeCustomer[]): MergeCustomer {
    const { key, base } = oneOf(MERGE_CHAINS);
    const ceiling = this.ceilingFor(record, key);
    const isStretch =
      !others.some(({ wants }) => this.isStretchWant(wants[0], record)) &&
      ceiling < TOP_TIER &&
      Math.random() < STRETCH_CHANCE;
    const tier = isStretch ? ceiling + 1 : this.rollTier(ceiling);
    return { id: this.nextCustomerId++, emoji: oneOf(CUSTOMER_EMOJIS), wants: [base + tier - 1], done: [false] };
  }
}

export function rollWeighted(entries: readonly { level: number; weight: number }[]): number {
  let left = Math.random() * entries.reduce((sum, { weight }) => sum + weight, 0);
  const drawn = entries.find(({ weight }) => (left -= weight) <= 0);
  return (drawn ?? entries.at(-1)!).level;
}

function chainOf(id: number) {
  return MERGE_CHAINS.find(({ base }) => id >= base && id < base + TOP_TIER);
}

function oneOf<T>(list: readonly T[]): T {
  return list[Math.floor(Math.random() * list.length)];
}
