/** Keeps the board between games, and what the player has done on it in all. */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../../platform/key-value-store';
import { BOARD_CELLS } from './catalogue';
import type { MergeGameState } from './engine';
import { MergeItemsService } from './items';
import { TutorialMarks } from '../frame/tutorial-mark';

export interface MergeStats {
  totalMerges: number;
  totalCustomersServed: number;
  /** Levels of stories that were won. */
  totalCasesClosed: number;
}

/** Of earlier versions. */
type StoredGame = MergeGameState & { coins?: unknown; energy?: unknown };

/** What a saved game may lack. */
const UNKNOWN = { selectedIndex: -1, customers: [], highestMerged: {}, animations: {} };

const STATS = 'merge_stats';
const SAVED_GAME = 'merge_save';
const GAME = 'merge';

@Injectable({ providedIn: 'root' })
export class MergeService {
  private readonly store = inject(KeyValueStore);
  private readonly items = inject(MergeItemsService);
  private readonly tutorials = inject(TutorialMarks);
  /**
   * Keeps the promise and not its value, so calls that come while the first read is still running
   * share that read.
   */
  private stats: Promise<MergeStats> | null = null;

  /** The same record at every call. */
  getStats(): Promise<MergeStats> {
    // A failed read empties the field before the error goes on to the callers. Otherwise the
    // rejected promise would be kept, and every later call would fail with it.
    this.stats ??= this.readStats().catch(error => {
      this.stats = null;
      throw error;
    });
    return this.stats;
  }

  /**
   * These three are arrow functions, so they keep their `this` when they are handed on as
   * callbacks.
   */
  recordMerge = () => this.count('totalMerges');
  recordServe = () => this.count('totalCustomersServed');
  recordCaseClosed = () => this.count('totalCasesClosed');

  saveGameState(state: MergeGameState): Promise<void> {
    return this.store.set(SAVED_GAME, state);
  }

  /** None where nothing is stored, or a board of another size. */
  async loadGameState(): Promise<MergeGameState | null> {
    const stored = await this.store.get<StoredGame>(SAVED_GAME);
    if (stored?.board?.length !== BOARD_CELLS) return null;
    // The defaults come first so that stored values win over them. Coins and energy are taken out
    // here and don't reach the game or its next save.
    const { coins: _coins, energy: _energy, ...game } = { ...UNKNOWN, ...stored };
    this.items.continueCustomerIds(game.customers);
    return game;
  }

  async hasSavedGame(): Promise<boolean> {
    return (await this.store.get(SAVED_GAME)) !== null;
  }

  hasSeenTutorial(): Promise<boolean> {
    return this.tutorials.hasSeen(GAME);
  }

  markTutorialSeen(): Promise<void> {
    return this.tutorials.markSeen(GAME);
  }

  /**
   * Raises the number in the shared record, then stores the whole record. Two calls at once with a
   * total of 4 wait for the same object and make it 5 and then 6, so none is lost. If the write
   * fails, the number stays raised in memory and goes out with the next write.
   */
  private async count(what: keyof MergeStats): Promise<void> {
    const stats = await this.getStats();
    stats[what]++;
    await this.store.set(STATS, stats);
  }

  /**
   * Builds a full record out of what is stored: with only 7 merges in it, the other two totals
   * start at 0. Other stored fields are dropped.
   */
  private async readStats(): Promise<MergeStats> {
    const stored = await this.store.get<Partial<MergeStats>>(STATS);
    const { totalMerges = 0, totalCustomersServed = 0, totalCasesClosed = 0 } = stored ?? {};
    return { totalMerges, totalCustomersServed, totalCasesClosed };
  }
}
