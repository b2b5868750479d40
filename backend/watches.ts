/** Who watches what, and what each has heard of it. */
import type { Found, Query } from '../src/platform/documents.ts';
import type { News } from '../src/platform/embedded/protocol.ts';
import { matches, type Data } from '../src/platform/documents/values.ts';
import type { Changes, DocumentStore } from './documents.ts';
import { COST_OF_PORTION } from './limits.ts';

export interface Watch {
  readonly id: number;
  readonly path: readonly string[];
  /** Nothing for a single document. */
  readonly query?: Query;
  /** How long its question is. */
  readonly bytes: number;
  /** How many of the documents that it was told of count for its connection. */
  counted: number;
  /** The watches of one connection that have something to hear. */
  readonly pending: Set<Watch>;
  /** The ids that it was told of; nothing before the first time. */
  known?: Set<string>;
  /** The first changes that it has not heard of. */
  unheard?: Changed;
  /** Whether its player may have lost the right to it: that is asked before it hears more. */
  isInDoubt?: boolean;
}

/**
 * What one round has changed in a collection. All who watch it share it, and each goes on from the first that it has not heard
 * of: thousands of watches cost no more for thousands of changes.
 */
interface Changed {
  readonly ids: readonly string[];
  /** Only in its round: nothing large waits in memory for who is slow. */
  documents?: ReadonlyMap<string, Data | null>;
  next?: Changed;
}

interface Place {
  readonly watches: Set<Watch>;
  last?: Changed;
}

export class Watches {
  private readonly documents: DocumentStore;
  private readonly byPlace = new Map<string, Place>();
  /** What has changed in this round, and what was read anew in it. */
  private readonly changed = new Set<Changed>();
  private readonly read = new Map<string, Data | null>();
  /** What was found in this round, by the question: one search serves all who ask the same. */
  private readonly found = new Map<string, Found<Data>[]>();

  constructor(documents: DocumentStore) {
    this.documents = documents;
  }

  add(watch: Watch): void {
    const place = placeOf(watch);
    if (!this.byPlace.has(place)) this.byPlace.set(place, { watches: new Set() });
    this.byPlace.get(place)!.watches.add(watch);
    watch.pending.add(watch);
  }

  delete(watch: Watch): void {
    const place = placeOf(watch);
    const watches = this.byPlace.get(place)?.watches;
    watches?.delete(watch);
    if (!watches?.size) this.byPlace.delete(place);
    watch.pending.delete(watch);
  }

  /** Notes for each watch what it has to hear. */
  note(changes: Changes): void {
    for (const [collection, documents] of changes) {
      this.noteAt(collection, () => documents);
      for (const [id, data] of documents) this.noteAt(`${collection}/${id}`, () => new Map([[id, data]]));
    }
  }

  /** For when anything may have changed. */
  noteAll(): void {
    for (const { watches } of this.byPlace.values()) {
      for (const watch of watches) {
        watch.known = undefined;
        watch.pending.add(watch);
      }
    }
  }

  /** Who takes nothing up hears all anew later. What has changed until then does not wait in memory. */
  forgetNews(watches: Iterable<Watch>): void {
    for (const watch of watches) {
      watch.known = undefined;
      watch.unheard = undefined;
    }
  }

  endRound(): void {
    this.found.clear();
    for (const changed of this.changed) changed.documents = undefined;
    this.changed.clear();
    this.read.clear();
  }

  /** What is new to a watch, if anything is. */
  newsFor(watch: Watch): News | null {
    watch.pending.delete(watch);
    const { unheard } = watch;
    watch.unheard = undefined;
    if (!watch.known) return this.all(watch);
    return unheard ? this.since(watch, watch.known, this.changesFrom(unheard, watch)) : null;
  }

  private noteAt(name: string, toChanges: () => ReadonlyMap<string, Data | null>): void {
    const place = this.byPlace.get(name);
    if (!place) return;
    const documents = toChanges();
    const changed: Changed = { ids: [...documents.keys()], documents };
    if (place.last) place.last.next = changed;
    place.last = changed;
    this.changed.add(changed);
    for (const watch of place.watches) {
      watch.unheard ??= changed;
      watch.pending.add(watch);
    }
  }

  /** How the changed documents are now. Whoever has missed much is told of it one portion after the other. */
  private changesFrom(first: Changed, watch: Watch): ReadonlyMap<string, Data | null> {
    if (!first.next && first.documents) return first.documents;
    const folder = watch.query ? watch.path : watch.path.slice(0, -1);
    const changes = new Map<string, Data | null>();
    let changed: Changed | undefined = first;
    for (let cost = 0; changed && cost < COST_OF_PORTION; changed = changed.next) {
      for (const id of changed.ids) {
        if (changes.has(id)) continue;
        const path = [...folder, id];
        changes.set(id, this.get(path));
        cost += this.documents.costOf(path);
      }
    }
    watch.unheard = changed;
    if (changed) watch.pending.add(watch);
    return changes;
  }

  private get(path: readonly string[]): Data | null {
    const name = path.join('/');
    if (!this.read.has(name)) this.read.set(name, this.documents.get(path));
    return this.read.get(name)!;
  }

  private all(watch: Watch): News {
    const found = this.find(watch);
    watch.known = new Set(found.map(({ id }) => id));
    return { id: watch.id, all: true, found, gone: [] };
  }

  private since(watch: Watch, known: Set<string>, changes: ReadonlyMap<string, Data | null>): News | null {
    const { id, query } = watch;
    const matching = findIn(watch, changes);
    // What was not found before and is not now moves nobody else. Looking anew would read the whole collection.
    if (!matching.length && ![...changes.keys()].some(changed => known.has(changed))) return null;
    // Else others may be pushed out of a limited window, or let in.
    const limited = query?.limit !== undefined;
    const now = limited ? this.find(watch) : matching;

    const found = now.filter(document => changes.has(document.id) || !known.has(document.id));
    const stays = new Set(now.map(document => document.id));
    const gone = [...(limited ? known : changes.keys())].filter(other => known.has(other) && !stays.has(other));
    if (!found.length && !gone.length) return null;

    for (const document of found) known.add(document.id);
    for (const other of gone) known.delete(other);
    return { id, all: false, found, gone };
  }

  private find(watch: Watch): Found<Data>[] {
    const { path, query } = watch;
    if (query) return this.search(path, query);
    const data = this.documents.get(path);
    return data ? [{ id: path.at(-1)!, data }] : [];
  }

  private search(path: readonly string[], query: Query): Found<Data>[] {
    const question = JSON.stringify([path, query]);
    if (!this.found.has(question)) this.found.set(question, this.documents.list(path, query));
    return this.found.get(question)!;
  }
}

/** Which of the changed documents a watch finds. */
function findIn({ query }: Watch, changes: ReadonlyMap<string, Data | null>): Found<Data>[] {
  const found: Found<Data>[] = [];
  for (const [id, data] of changes) if (data && (!query || matches({ id, data }, query))) found.push({ id, data });
  return found;
}

/** A document has a path of an even number of segments, a collection one of an odd number: they never meet. */
function placeOf({ path }: Watch): string {
  return path.join('/');
}
