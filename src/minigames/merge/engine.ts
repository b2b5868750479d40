/** The rules of the merge game: every operation takes a state and gives the next one. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { shuffled } from '../frame/seeds';
import { BOARD_CELLS, CUSTOMER_SLOTS, SpawnWeight } from './catalogue';
import { HighestMerged, MergeCustomer, MergeItemsService, rollWeighted } from './items';

/** How a cell tells what has happened on it. */
export type MergeAnimation = 'anim-pop' | 'anim-merge' | 'anim-vanish' | 'anim-shake';
/**
 * Nothing in the engine reads the phase: taps are decided by selectedIndex alone. A tap sets
 * 'selected' or 'idle', a spawn or a merge sets 'animating', and clearAnimations brings it back to
 * 'idle'.
 */
type MergePhase = 'idle' | 'selected' | 'dragging' | 'animating';

export interface MergeGameState {
  /** Line by line; 0 is empty, and what lies under a cobweb is negative. */
  board: readonly number[];
  /** -1 without a selection. */
  selectedIndex: number;
  /**
   * A customer's position here is the index that serveCustomer expects.
   */
  customers: readonly MergeCustomer[];
  /**
   * Sets how high the wishes of new customers may go. It only grows, and only through merges.
   */
  highestMerged: HighestMerged;
  /**
   * Keyed by cell. An operation that sets it replaces the whole record, so marks of an earlier
   * action do not mix with new ones.
   */
  animations: Readonly<Record<number, MergeAnimation>>;
  message?: string;
  activeTab: string;
  phase: MergePhase;
  /** Set by a merge, until it has been counted. */
  merged?: boolean;
  /** Whether the last serve completed an order. */
  orderCompleted?: boolean;
}

/** What a new board begins with. */
const FIRST_INNER = [101, 101, 111, 111, 121, 121, 1, 1, 1, 21, 21, 41, 41];
/**
 * The minus sign lays these under cobwebs. They cannot be dragged or moved, only freed by a merge
 * with their open twin.
 */
const FIRST_EDGE = [-5, -14, -24, -7, -16, -26];

@Injectable({ providedIn: 'root' })
export class MergeEngine {
  private readonly items = inject(MergeItemsService);
  private readonly texts = inject(LocalizationService).texts;

  initializeGame(): MergeGameState {
    // Has to come before fillCustomers, which draws the ids: the first customer of a new game then
    // gets id 1.
    this.items.resetCustomerIds();
    return {
      board: this.createBoard(),
      selectedIndex: -1,
      customers: this.fillCustomers([], {}),
      highestMerged: {},
      animations: {},
      activeTab: 'board',
      phase: 'idle',
    };
  }

  resetGame(): MergeGameState {
    return this.initializeGame();
  }

  /**
   * Inner and edge cells are shuffled apart, and the n-th id goes to the n-th shuffled cell, so no
   * two items can land on the same one. The board needs at least as many inner and edge cells as
   * the two lists have entries.
   */
  createBoard(): number[] {
    const board = new Array<number>(BOARD_CELLS).fill(0);
    const cells = [...board.keys()];
    const inner = shuffled(cells.filter(cell => !this.items.isEdge(cell)));
    const edge = shuffled(cells.filter(cell => this.items.isEdge(cell)));
    FIRST_INNER.forEach((id, n) => (board[inner[n]] = id));
    FIRST_EDGE.forEach((id, n) => (board[edge[n]] = id));
    return board;
  }

  /** The nearest ones first. */
  findEmptyCells(board: readonly number[], origin: number, count: number): number[] {
    const found: number[] = [];
    // The set is queue and memory in one. It keeps the order of insertion, so the cells next to
    // the origin come before their own neighbours, and a cell added twice is still visited once.
    const seen = new Set([origin]);
    // A set is walked through to its end, also while it grows.
    for (const cell of seen) {
      // The origin is never offered, even when it is empty. A covered item is negative and
      // therefore counts as taken.
      if (cell !== origin && !board[cell]) found.push(cell);
      if (found.length >= count) break;
      // Neighbours are added for occupied cells too, so the search passes over full cells to reach
      // empty ones behind them.
      for (const next of this.items.getAdjacentIndices(cell)) seen.add(next);
    }
    return found;
  }

  /**
   * The order of the checks matters: empty cell, nothing selected, same cell again, merge, source,
   * and only then a change of selection.
   */
  tapCell(state: MergeGameState, cell: number): MergeGameState {
    const { board, selectedIndex: selected } = state;
    const item = board[cell];
    if (!item) return this.tapEmptyCell(state, cell);
    if (selected < 0) {
      if (this.items.isGenerator(item)) return this.activateGenerator(state, cell);
      // An item under a cobweb can be selected as well, because a tap on its open twin then merges
      // the two.
      return { ...state, selectedIndex: cell, animations: {}, message: undefined, phase: 'selected' };
    }
    if (selected === cell) return { ...state, selectedIndex: -1, animations: {}, phase: 'idle' };
    // Comes before the check for a source. With a covered source selected, a tap on its open twin
    // is a merge and not a spawn.
    const result = this.items.canMerge(board[selected], item);
    if (result) return this.merge(state, selected, cell, result);
    if (this.items.isGenerator(item)) return this.activateGenerator({ ...state, selectedIndex: -1 }, cell);
    // The selection goes over to the tapped item, so the next tap starts from there.
    return { ...state, selectedIndex: cell, animations: { [cell]: 'anim-shake' } };
  }

  /** A source gives as much as the board has room for. */
  activateGenerator(state: MergeGameState, cell: number): MergeGameState {
    const { board } = state;
    const generator = this.items.getGenerator(board[cell]);
    if (!generator) return state;
    // Compared with undefined below, since cell 0 is a valid target.
    const [target] = this.findEmptyCells(board, cell, 1);
    if (target === undefined) {
      const message = this.texts.merge_noSpace;
      return { ...state, message, animations: { [cell]: 'anim-shake' }, selectedIndex: -1 };
    }
    // Math.random stays below 1, so a rareChance of 0 never gives a rare item and 1 would give one
    // each time.
    const spawns = Math.random() < generator.rareChance ? generator.rareSpawns : generator.commonSpawns;
    return {
      ...state,
      board: board.with(target, this.rollWeighted(spawns)),
      selectedIndex: -1,
      animations: { [target]: 'anim-pop' },
      message: undefined,
      phase: 'animating',
    };
  }

  rollWeighted(spawns: readonly SpawnWeight[]): number {
    // The bare name is the imported function, not this method, so it does not call itself.
    return rollWeighted(spawns);
  }

  dragMergeOrMove(state: MergeGameState, from: number, to: number): MergeGameState {
    const { board } = state;
    const [item, target] = [board[from], board[to]];
    // The unchanged state object comes back, which tells a caller that nothing happened.
    if (!item || this.items.isInactive(item)) return state;
    if (!target) return this.move(state, from, to);
    const result = this.items.canMerge(item, target);
    if (result) return this.merge(state, from, to, result);
    // A covered item keeps its place: only a merge changes it, so it is not swapped.
    if (this.items.isInactive(target)) return { ...state, animations: { [to]: 'anim-shake' } };
    // Two open items that do not merge trade places. Both were read at the top, so neither write
    // can lose the other item.
    return {
      ...state,
      board: board.with(from, target).with(to, item),
      selectedIndex: -1,
      animations: { [from]: 'anim-shake', [to]: 'anim-shake' },
    };
  }

  /** Whoever gets what they want makes room for the next customer at once. */
  serveCustomer(state: MergeGameState, cell: number, index: number): MergeGameState {
    const { board, customers, highestMerged } = state;
    const item = board[cell];
    if (!this.items.isProduct(item)) {
      // Each way out of this method sets orderCompleted. Otherwise the spread would carry over a
      // true from an earlier order, and it would be counted again.
      return { ...state, message: this.texts.merge_selectItemFirst, orderCompleted: false };
    }
    const customer = customers[index];
    if (!customer) return { ...state, orderCompleted: false };
    // Wishes already fulfilled are skipped. With wants [1, 1] and done [true, false], another 1
    // fulfils the second wish.
    const wish = customer.wants.findIndex((want, n) => want === item && !customer.done[n]);
    if (wish < 0) {
      this.logRefusal(item, customer);
      return { ...state, message: this.texts.merge_notWhatTheyNeed, animations: {}, orderCompleted: false };
    }
    const served = { ...customer, done: customer.done.with(wish, true) };
    const orderCompleted = served.done.every(Boolean);
    // The leaving customer must not count here: their high wish would keep the newcomer from
    // having one.
    const others = customers.filter(other => other !== customer);
    // The newcomer takes the same index, so the other customers keep their places.
    return {
      ...state,
      board: board.with(cell, 0),
      selectedIndex: -1,
      customers: customers.with(index, orderCompleted ? this.items.generateCustomer(highestMerged, others) : served),
      animations: { [cell]: 'anim-vanish' },
      message: undefined,
      orderCompleted,
    };
  }

  tickCustomers(state: MergeGameState): MergeGameState {
    // Giving back the same object keeps a signal that holds the state from reporting a change on
    // each tick.
    if (state.customers.length >= CUSTOMER_SLOTS) return state;
    return { ...state, customers: this.fillCustomers(state.customers, state.highestMerged) };
  }

  /** The cells whose item merges with the one on this cell. */
  getMatchingIndices(board: readonly number[], cell: number): number[] {
    const item = board[cell];
    if (!item) return [];
    // The cell itself is left out because an item always equals itself. Empty cells drop out in
    // canMerge, as 0 never equals an item.
    return [...board.keys()].filter(other => other !== cell && this.items.canMerge(item, board[other]));
  }

  /**
   * A selection survives this, since only the marks and the phase are reset.
   */
  clearAnimations(state: MergeGameState): MergeGameState {
    return { ...state, animations: {}, phase: 'idle' };
  }

  clearMessage(state: MergeGameState): MergeGameState {
    return { ...state, message: undefined };
  }

  private tapEmptyCell(state: MergeGameState, cell: number): MergeGameState {
    const { board, selectedIndex: selected } = state;
    if (selected < 0) return state;
    // A covered item stays where it is, so the tap only takes the selection away.
    return board[selected] > 0 ? this.move(state, selected, cell) : { ...state, selectedIndex: -1 };
  }

  /**
   * Expects an empty target, since whatever lies there is overwritten.
   */
  private move(state: MergeGameState, from: number, to: number): MergeGameState {
    return {
      ...state,
      board: state.board.with(from, 0).with(to, state.board[from]),
      selectedIndex: -1,
      animations: { [to]: 'anim-pop', [from]: 'anim-vanish' },
    };
  }

  /**
   * Expects the result of canMerge. That is positive, so a cobweb on either cell is gone: 1
   * dropped on -1 leaves 0 behind and puts 2 on the target.
   */
  private merge(state: MergeGameState, from: number, to: number, result: number): MergeGameState {
    return {
      ...state,
      board: state.board.with(from, 0).with(to, result),
      selectedIndex: -1,
      highestMerged: this.items.bumpHighestMerged(state.highestMerged, result),
      merged: true,
      animations: { [to]: 'anim-merge', [from]: 'anim-vanish' },
      message: undefined,
      phase: 'animating',
    };
  }

  private fillCustomers(customers: readonly MergeCustomer[], highestMerged: HighestMerged): MergeCustomer[] {
    const all = [...customers];
    // Each new customer is drawn with the ones before them in view, so a single filling cannot
    // bring two wishes beyond the player's reach.
    while (all.length < CUSTOMER_SLOTS) all.push(this.items.generateCustomer(highestMerged, all));
    return all;
  }

  private logRefusal(item: number, { wants, done }: MergeCustomer): void {
    const wishes = wants.map(want => `${want}(${this.items.getName(want)})`).join(', ');
    console.log(
      `[SERVE REJECTED] Dragged item level=${item} (${this.items.getName(item)}), customer wants=[${wishes}], done=[${done}]`,
    );
  }
}
