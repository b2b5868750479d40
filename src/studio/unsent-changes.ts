/**
 * What authors have done and what is not stored yet, as it waits on the phone. An app that was closed on it goes on with it once
 * the scene or the storyboard is open again.
 */
import { inject, Injectable } from '@angular/core';
import { UnsentWords } from '../kit/unsent-words';
import { freshId } from '../platform/documents/values';
import { KeyValueStore } from '../platform/key-value-store';
import type { Shown, Step } from './item-graph';
import type { Outcome } from './operations';

export interface UnsentChange {
  /** The collection that it changes. */
  place: string;
  /** Whose change it is. */
  uid: string;
  at: number;
  work: string;
  details: unknown;
  shown: Shown;
  /** The steps that the author saw: the id is enough of those that do not fork. */
  saw: readonly (string | Step)[];
  /** What comes back to the author where it finds no place. */
  typed?: string;
  /** The field that shows it until it is stored. */
  field?: string;
  /** What that shows, if it is not to come back. */
  text?: string;
  ids: readonly string[];
  made: ReadonlySet<string>;
  texts: ReadonlySet<string>;
  outcome?: Outcome;
  /** The write with which it was sent last. */
  receipt?: string;
}

/** Earlier apps kept a text with its scene. */
type StoredChange = Omit<UnsentChange, 'typed'> & { typed?: string | { text: string } };

// Entries that begin with "unsent_" are the account's.
const KEPT = 'studio_unsent_';

@Injectable({ providedIn: 'root' })
export class UnsentChanges {
  private readonly store = inject(KeyValueStore);
  private readonly unsentWords = inject(UnsentWords);
  /** All with which this app is busy. */
  private readonly kept = new Map<string, UnsentChange>();
  private lastAt = 0;

  /** Answers the key under which it lies. */
  keep(change: Omit<UnsentChange, 'at'>): string {
    const key = KEPT + freshId();
    this.lastAt = Math.max(this.lastAt + 1, Date.now());
    this.kept.set(key, { ...change, at: this.lastAt });
    void this.store.set(key, this.kept.get(key));
    return key;
  }

  /** They are on their way. If the app ends before the answer comes, the next one can find out whether they have arrived. */
  noteReceipt(keys: readonly string[], receipt: string): void {
    for (const key of keys) this.kept.set(key, { ...this.kept.get(key)!, receipt });
    void this.store.write(Object.fromEntries(keys.map(key => [key, this.kept.get(key)])));
  }

  /** Nobody tells a closed field that a text from an earlier app is not its own any more: the phone forgets that, too. */
  forget(key: string, isForFieldToo = false): void {
    const { place, field, typed = '', text = typed } = this.kept.get(key) ?? {};
    this.kept.delete(key);
    // Where a later text is to replace this one, the same words may have been typed anew.
    const isLast = ![...this.kept.values()].some(other => other.place === place && other.field === field);
    if (isForFieldToo && field && isLast) void this.unsentWords.forgetOnceStored(`${place}/${field}`, text);
    void this.store.remove(key);
  }

  /** What an earlier app was closed on, the oldest first. */
  async recall(place: string, uid: string): Promise<(UnsentChange & { key: string })[]> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(KEPT) && !this.kept.has(key));
    const changes = await this.store.getMany<StoredChange>(keys);
    const found = changes.flatMap((change, n) =>
      change?.place === place && change.uid === uid ? { ...change, typed: textOf(change.typed), key: keys[n] } : [],
    );
    for (const { key, ...change } of found) this.kept.set(key, change);
    return found.sort((one, other) => one.at - other.at);
  }
}

const textOf = (typed: StoredChange['typed']) => (typeof typed === 'object' ? typed.text : typed);
