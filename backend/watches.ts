/** Who watches what, and what each has heard of it. */
import type { Found, Query } from '../src/platform/documents.ts';
import type { News } from '../src/platform/embedded/protocol.ts';
import { matches, type Data } from '../src/platform/documents/values.ts';
import type { Changes, DocumentStore } from './documents.ts';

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
  /** What has changed since it last heard. */
  changes?: Map<string, Data | null>;
  /** Whether its player may have lost the right to it: that is asked before it hears more. */
  isInDoubt?: boolean;
}

export class Watches {
  private readonly documents: DocumentStore;
  private readonly byPlace = new Map<string, Set<Watch>>();
  /** What was found in this round, by the question: one search serves all who ask the same. */
  private readonly found = new Map<string, Found<Data>[]>();

  constructor(documents: DocumentStore) {
    this.documents = documents;
  }

  add(watch: Watch): void {
    const place = placeOf(watch);
    if (!this.byPlace.has(place)) this.byPlace.set(place, new Set());
    this.byPlace.get(place)!.add(watch);
    watch.pending.add(watch);
  }

  delete(watch: Watch): void {
    const place = placeOf(watch);
    const watches = this.byPlace.get(place);
    watches?.delete(watch);
    if (!watches?.size) this.byPlace.delete(place);
    watch.pending.delete(watch);
  }

  /** Notes for each watch what it has to hear. */
  note(changes: Changes): void {
    for (const [collection, documents] of changes) {
      for (const [id, data] of documents) {
        for (const watch of this.byPlace.get(`${collection}/${id}`) ?? []) noteOne(watch, id, data);
        for (const watch of this.byPlace.get(collection) ?? []) noteOne(watch, id, data);
      }
    }
  }

  /** For when anything may have changed. */
  noteAll(): void {
    for (const watches of this.byPlace.values()) {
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
      watch.changes = undefined;
    }
  }

  endRound(): void {
    this.found.clear();
  }

  /** What is new to a watch, if anything is. */
  newsFor(watch: Watch): News | null {
    watch.pending.delete(watch);
    const changes = watch.changes;
    watch.changes = undefined;
    if (!watch.known) return this.all(watch);
    return changes ? this.since(watch, watch.known, changes) : null;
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

function noteOne(watch: Watch, id: string, data: Data | null): void {
  (watch.changes ??= new Map()).set(id, data);
  watch.pending.add(watch);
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
