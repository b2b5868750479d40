/** Who watches what, and what each has heard of it. */
import type { Found, Query } from '../src/platform/documents.ts';
import type { News } from '../src/platform/embedded/protocol.ts';
import { matches, select, type Data } from '../src/platform/embedded/values.ts';
import type { Changes, DocumentStore } from './documents.ts';

export interface Watch {
  readonly id: number;
  readonly path: readonly string[];
  /** Nothing for a single document. */
  readonly query?: Query;
  tell(news: News): void;
  /** The ids that it was told of; nothing before the first time. */
  known?: Set<string>;
}

export class Watches {
  private readonly documents: DocumentStore;
  private readonly byCollection = new Map<string, Set<Watch>>();
  private readonly fresh = new Set<Watch>();

  constructor(documents: DocumentStore) {
    this.documents = documents;
  }

  add(watch: Watch): void {
    const collection = collectionOf(watch);
    if (!this.byCollection.has(collection)) this.byCollection.set(collection, new Set());
    this.byCollection.get(collection)!.add(watch);
    this.fresh.add(watch);
  }

  delete(watch: Watch): void {
    const collection = collectionOf(watch);
    const watches = this.byCollection.get(collection);
    watches?.delete(watch);
    if (!watches?.size) this.byCollection.delete(collection);
    this.fresh.delete(watch);
  }

  /** Tells each what is new to it. */
  tell(changes: Changes): void {
    for (const [collection, documents] of changes) {
      for (const watch of this.byCollection.get(collection) ?? []) {
        if (!this.fresh.has(watch)) this.tellChanges(watch, documents);
      }
    }
    for (const watch of this.fresh) this.tellAll(watch);
    this.fresh.clear();
  }

  /** For when anything may have changed. */
  tellAgain(): void {
    for (const watches of this.byCollection.values()) for (const watch of watches) this.tellAll(watch);
  }

  private tellAll(watch: Watch): void {
    const found = this.find(watch);
    watch.known = new Set(found.map(({ id }) => id));
    watch.tell({ id: watch.id, all: true, found, gone: [] });
  }

  private tellChanges(watch: Watch, changes: ReadonlyMap<string, Data | null>): void {
    const { id, query, known = new Set() } = watch;
    // A change may push others out of a limited window, or let them in.
    const limited = query?.limit !== undefined;
    const now = limited ? this.find(watch) : findIn(watch, changes);

    const found = now.filter(document => changes.has(document.id) || !known.has(document.id));
    const stays = new Set(now.map(document => document.id));
    const gone = [...(limited ? known : changes.keys())].filter(other => known.has(other) && !stays.has(other));
    if (!found.length && !gone.length) return;

    for (const document of found) known.add(document.id);
    for (const other of gone) known.delete(other);
    watch.tell({ id, all: false, found, gone });
  }

  private find({ path, query }: Watch): Found<Data>[] {
    if (query) return select(this.documents.list(path), query);
    const data = this.documents.get(path);
    return data ? [{ id: path.at(-1)!, data }] : [];
  }
}

/** Which of the changed documents a watch finds. */
function findIn({ path, query }: Watch, changes: ReadonlyMap<string, Data | null>): Found<Data>[] {
  const found: Found<Data>[] = [];
  for (const [id, data] of changes) {
    if (data && (query ? matches({ id, data }, query) : id === path.at(-1))) found.push({ id, data });
  }
  return found;
}

function collectionOf({ path, query }: Watch): string {
  return (query ? path : path.slice(0, -1)).join('/');
}
