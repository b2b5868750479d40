/** The board of memory: cards are turned over, pairs are filed, and new cards take their places. */
import { Injectable } from '@angular/core';
import { Chance, shuffled } from '../frame/seeds';
import { MemoryLevelParams, memoryItemsFor } from './levels';

export interface MemoryCard {
  /** A card that takes another's place has a new one. */
  id: number;
  /**
   * 0 stands for an empty cell: it cannot be turned or paired, and a refill puts a card there.
   */
  item: number;
  faceUp: boolean;
  /** Filed, and soon to be replaced. */
  cleared: boolean;
}

/**
 * A done target keeps its place in the list until `replaceDoneTargets` puts another there.
 */
export interface MemoryTarget {
  id: number;
  item: number;
  done: boolean;
}

type MemoryAnimation = 'anim-shake' | 'anim-vanish' | 'anim-pop';

/**
 * Never changed in place. A method that has nothing to do returns the state it was given, so
 * callers can compare by identity.
 */
export interface MemoryGameState {
  /** In reading order. */
  cards: readonly MemoryCard[];
  /** Cells of the cards that lie open, the longest open first. */
  openOrder: readonly number[];
  targets: readonly MemoryTarget[];
  /** The things of this run. */
  pool: readonly number[];
  /**
   * By cell, not by card id.
   */
  animations: Readonly<Record<number, MemoryAnimation>>;
  /** Only after a pair was filed: whether it was pinned. */
  targetHit?: boolean;
}

/**
 * The board is passed in and handed back, but the limit of open cards, the chance and the id
 * counters live here. As one instance serves the whole app, `initializeGame` has to come before a
 * run's other calls, and a second run would take these over from the first.
 */
@Injectable({ providedIn: 'root' })
export class MemoryEngine {
  private open = 2;
  private chance: Chance = Math.random;
  private nextCard = 1;
  private nextTarget = 1;

  /**
   * Shuffles twice: first to choose the things of the run, then to spread their cards over the
   * board.
   */
  initializeGame(params: MemoryLevelParams, chance: Chance = Math.random): MemoryGameState {
    this.open = params.open;
    this.chance = chance;
    this.nextCard = this.nextTarget = 1;
    const items = memoryItemsFor(params).map(({ id }) => id);
    const pool = shuffled(items, chance).slice(0, params.pool);
    // Goes round the pool, so that no thing has over one card more than another: 16 cells and 10
    // things give the first 6 things two cards and the rest one.
    const dealt = Array.from({ length: params.cols * params.rows }, (_, cell) => pool[cell % pool.length]);
    const cards = shuffled(dealt, chance).map(item => this.newCard(item));
    let state: MemoryGameState = { cards, openOrder: [], targets: [], pool, animations: {} };
    // One by one, since `generateTarget` must see the earlier pins to avoid them.
    for (let pin = 0; pin < params.pins; pin++) {
      state = { ...state, targets: [...state.targets, this.generateTarget(state)] };
    }
    return state;
  }

  /**
   * A cell beyond the board has no card and gives false.
   */
  canFlip({ cards }: MemoryGameState, cell: number): boolean {
    const card = cards[cell];
    return !!card?.item && !card.faceUp && !card.cleared;
  }

  /** With one card too many, the one that has been open longest turns back. */
  flipCard(state: MemoryGameState, cell: number): MemoryGameState {
    if (!this.canFlip(state, cell)) return state;
    // Makes room for the new card: with a limit of 2 and cells [4, 9] open, one is too many, so 4
    // closes and the order becomes [9, cell]. The floor of 0 matters while few are open, as a
    // negative number would slice from the end.
    const tooMany = Math.max(0, state.openOrder.length - this.open + 1);
    const closing = state.openOrder.slice(0, tooMany);
    const { [cell]: _over, ...animations } = state.animations;
    return {
      ...state,
      cards: state.cards.map((card, at) => {
        if (at === cell) return { ...card, faceUp: true };
        return closing.includes(at) ? { ...card, faceUp: false } : card;
      }),
      openOrder: [...state.openOrder.slice(tooMany), cell],
      animations,
    };
  }

  isPair({ cards }: MemoryGameState, from: number, to: number): boolean {
    const [one, other] = [cards[from], cards[to]];
    return from !== to && isOpen(one) && isOpen(other) && one.item === other.item;
  }

  /**
   * `targetHit` tells three outcomes apart: undefined for no pair, false for a pair that was not
   * pinned, true for a pinned one. A failed drop copies the old state, so the caller has to take
   * `targetHit` out before it keeps a state, or the next failure would look like a pair.
   */
  dropCard(state: MemoryGameState, from: number, to: number): MemoryGameState {
    if (!this.isPair(state, from, to)) {
      if (from === to || !isOpen(state.cards[from])) return state;
      return { ...state, animations: { ...state.animations, [from]: 'anim-shake' } };
    }
    const { item } = state.cards[from];
    // The first open pin of this thing, or -1, which matches no index below and leaves the targets
    // as they are.
    const hit = state.targets.findIndex(target => !target.done && target.item === item);
    return {
      ...state,
      cards: state.cards.map((card, cell) => (cell === from || cell === to ? { ...card, cleared: true } : card)),
      openOrder: state.openOrder.filter(cell => cell !== from && cell !== to),
      targets: state.targets.map((target, n) => (n === hit ? { ...target, done: true } : target)),
      animations: { ...state.animations, [from]: 'anim-vanish', [to]: 'anim-vanish' },
      targetHit: hit >= 0,
    };
  }

  /**
   * Closed cards count too; filed ones do not.
   */
  countOnBoard(cards: readonly MemoryCard[], item: number): number {
    return cards.filter(card => card.item === item && !card.cleared).length;
  }

  /** First come the cards that the pinned things lack. */
  refill(state: MemoryGameState): MemoryGameState {
    const cards = [...state.cards];
    const animations = { ...state.animations };
    let isFull = true;
    for (const [cell, { item, cleared }] of cards.entries()) {
      if (item && !cleared) continue;
      // Counts in the copy that is being filled, so cards placed a moment ago are included. A
      // pinned thing without any card gets the first two free cells, and then the next pin has its
      // turn.
      const lacking = state.targets.find(target => !target.done && this.countOnBoard(cards, target.item) < 2);
      cards[cell] = this.newCard(lacking?.item ?? this.anyOf(state.pool));
      animations[cell] = 'anim-pop';
      isFull = false;
    }
    return isFull ? state : { ...state, cards, animations };
  }

  /** Something that is not pinned yet and that has a pair on the board, if there is any. */
  generateTarget({ cards, targets, pool }: MemoryGameState): MemoryTarget {
    const wanted = targets.filter(({ done }) => !done).map(({ item }) => item);
    const free = pool.filter(item => !wanted.includes(item));
    const paired = free.filter(item => this.countOnBoard(cards, item) >= 2);
    // Falls back step by step: a free thing with a pair, any free thing, and at last one that is
    // pinned already. The pool must not be empty.
    const candidates = [paired, free, pool].find(({ length }) => length)!;
    return { id: this.nextTarget++, item: this.anyOf(candidates), done: false };
  }

  replaceDoneTargets(state: MemoryGameState): MemoryGameState {
    if (!state.targets.some(({ done }) => done)) return state;
    const targets = [...state.targets];
    // Passes on the list as changed so far, so that two pins replaced together avoid each other.
    // Done pins do not count as wanted, and their thing may be drawn again.
    for (const [n, { done }] of targets.entries()) if (done) targets[n] = this.generateTarget({ ...state, targets });
    return { ...state, targets };
  }

  clearAnimations(state: MemoryGameState): MemoryGameState {
    return Object.keys(state.animations).length ? { ...state, animations: {} } : state;
  }

  private newCard(item: number): MemoryCard {
    return { id: this.nextCard++, item, faceUp: false, cleared: false };
  }

  /**
   * Relies on a chance below 1; at 1 the index would lie past the end.
   */
  private anyOf(items: readonly number[]): number {
    return items[Math.floor(this.chance() * items.length)];
  }
}

function isOpen(card: MemoryCard | undefined): boolean {
  return !!card?.item && card.faceUp && !card.cleared;
}
