/** Documents in the embedded backend. */
import {
  Change,
  CollectionPath,
  DocumentError,
  DocumentPath,
  Documents,
  Found,
  LateWrite,
  Query,
  Stop,
  Transaction,
  Write,
} from '../documents';
import { ShownDocuments } from '../documents/shown';
import { Connection, refusal } from './connection';
import { Reply, StoredWrite } from './protocol';
import { Read, transact } from '../documents/transactions.ts';
import { Data, orderOf, select, written } from '../documents/values';
import { checked, sentWithinMs, toStored } from '../documents/writes.ts';

/**
 * The time for the backend to answer. What sentWithinMs gives for the writes is added to it, so a
 * large batch may take longer than a small one.
 */
const ANSWERED_WITHIN_MS = 10_000;

/**
 * One watch as the app has asked for it. `known` holds what the backend says, and `shown` what the
 * watcher was last told. The app's own writes are in neither: they are laid over `known` anew each
 * time.
 */
interface Watch {
  collection: string;
  /** The one document that is watched, or else all that the query finds. */
  id?: string;
  /**
   * Empty for a single document, so that select neither filters nor cuts anything there.
   */
  query: Query;
  /** What the backend has told; nothing before its first answer. */
  known?: Map<string, Data>;
  /** The known documents with the app's own writes, as the watcher has heard them. */
  shown: ShownDocuments;
  /**
   * Set by the stop function. A call to `changed` may already be queued by then, and looks here
   * before it runs.
   */
  stopped?: boolean;
  changed(found: Found<Data>[], changes: Change<Data>[]): void;
}

/**
 * Reads go straight to the backend. Watches combine two sources: the news that the connection
 * brings, and the app's own writes that have no answer yet. So a watcher sees a write at once, and
 * sees it go again if the backend refuses it.
 */
export class EmbeddedDocuments extends Documents {
  private readonly connection: Connection;
  /**
   * By the id of the question that began the watch. The backend's news carry the same id.
   */
  private readonly watches = new Map<number, Watch>();
  /** The app's own writes that the backend has not answered yet, oldest first. */
  private readonly unconfirmed = new Map<number, { writes: StoredWrite[]; at: number }>();
  /** Wait until there is none. */
  private readonly waiting = new Set<() => void>();

  constructor(connection: Connection) {
    super();
    this.connection = connection;
    // One listener for all watches and writes: each reply goes through `hear`, which finds out
    // whom it concerns.
    connection.listeners.push(reply => this.hear(reply));
  }

  /**
   * Tells what the backend has. Own writes still on their way are not laid over it, unlike in a
   * watch.
   */
  async get<T>(path: DocumentPath): Promise<T | null> {
    return this.connection.ask({ ask: 'get', path: checked(path, 0) });
  }

  async list<T>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    return this.connection.ask({ ask: 'list', path: checked(path, 1), query: short(query) });
  }

  async count(path: CollectionPath, query: Query): Promise<number> {
    return this.connection.ask({ ask: 'count', path: checked(path, 1), query: short(query) });
  }

  watch<T>(path: DocumentPath, changed: (data: T | null) => void, failed?: (error: DocumentError) => void): Stop {
    // A single document comes as a list of one, or as an empty list if it does not exist, which
    // becomes null.
    const tell: Watch['changed'] = ([found]) => changed((found?.data ?? null) as T | null);
    return this.follow(path, undefined, tell, failed);
  }

  watchList<T>(
    path: CollectionPath,
    query: Query,
    changed: (found: readonly Found<T>[], changes: readonly Change<T>[]) => void,
    failed?: (error: DocumentError) => void,
  ): Stop {
    return this.follow(path, query, changed as Watch['changed'], failed);
  }

  whenConnected(tell: () => void): Stop {
    return this.connection.whenOpened(tell);
  }

  async settled(): Promise<void> {
    // Waits for answers and not for success: a refused write leaves `unconfirmed` as well. A late
    // one stays in it, so this can take longer than the promise of the write itself.
    if (this.unconfirmed.size) await new Promise<void>(resolve => this.waiting.add(resolve));
  }

  async batch(writes: readonly Write[]): Promise<void> {
    return this.write(writes);
  }

  /**
   * What the work has read is sent along with its writes, and the backend decides on both
   * together.
   */
  transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    return transact(
      work,
      path => this.get<Data>(path),
      (writes, read) => this.write(writes, read),
    );
  }

  private write(writes: readonly Write[], read?: readonly Read[]): Promise<void> {
    const stored = writes.map(toStored);
    const withinMs = ANSWERED_WITHIN_MS + sentWithinMs(stored);
    return new Promise((resolve, reject) => {
      // The answer must not come before post has returned, for this callback uses `late`, which is
      // set after it.
      const id = this.connection.post({ ask: 'write', writes: stored, read }, answer => {
        clearTimeout(late);
        if (answer.code) reject(refusal(answer));
        else resolve();
      });
      // A transaction without an answer is given up. Any other write is kept: its promise fails
      // with LateWrite, but it stays in `unconfirmed`, and watches go on showing it until its
      // answer comes. That answer can no longer change the promise, which settles once.
      const late = setTimeout(() => {
        if (read) this.connection.forget(id);
        else this.connection.persist(id);
        reject(read ? new DocumentError('unavailable', 'No answer') : new LateWrite());
      }, withinMs);
      // What a transaction writes is only known to hold once the backend agrees.
      if (read) return;
      // The time is kept with the write, because withOwnWrites works out its result again and
      // again and must get the same one each time.
      this.unconfirmed.set(id, { writes: stored, at: Date.now() });
      this.show(this.touchedBy(stored));
    });
  }

  /**
   * Begins both kinds of watch: without a query it follows one document, with a query, even an
   * empty one, a collection.
   */
  private follow(
    path: readonly string[],
    query: Query | undefined,
    changed: Watch['changed'],
    failed: (error: DocumentError) => void = raise,
  ): Stop {
    // For sync/u1/vars/lamp without a query this gives the collection sync/u1/vars and the id
    // lamp. With a query the whole path is the collection.
    const place = query ? { collection: path.join('/') } : { collection: path.slice(0, -1).join('/'), id: path.at(-1) };
    const watch: Watch = { ...place, query: query ?? {}, shown: new ShownDocuments(), changed };
    // Not known until post has returned. `end` reads it when it is called, and so gets the later
    // value.
    let id = 0;
    const end = () => {
      watch.stopped = true;
      this.watches.delete(id);
      this.connection.unwatch(id);
    };
    const refuse = (error: DocumentError) => {
      end();
      // Deferred, so that the caller holds its stop function before it hears of the failure, even
      // where the path is refused at once.
      queueMicrotask(() => failed(error));
    };
    try {
      const question = { ask: 'watch', path: checked(path, query ? 1 : 0), query: query && short(query) } as const;
      // Any answer to this question is a refusal. What the watch finds comes as news.
      id = this.connection.post(question, answer => refuse(refusal(answer)));
      this.watches.set(id, watch);
    } catch (error) {
      refuse(error as DocumentError);
    }
    return end;
  }

  /**
   * The order matters. Answered writes go first, then the news come in, and only then are the
   * watches shown, each once. Where the answer and the news of a write come in one reply, its
   * watcher does not see the old state flash up in between.
   */
  private hear({ answers = [], news = [] }: Reply): void {
    const changed = new Set<Watch>();
    for (const { id } of answers) {
      const answered = this.unconfirmed.get(id);
      if (!answered) continue;
      this.unconfirmed.delete(id);
      for (const watch of this.touchedBy(answered.writes)) changed.add(watch);
    }
    if (!this.unconfirmed.size) {
      for (const tell of this.waiting) tell();
      this.waiting.clear();
    }
    for (const { id, all, found, gone } of news) {
      const watch = this.watches.get(id);
      if (!watch) continue;
      // Without `all`, the news are changes to what is known. The first news make the map even if
      // they found nothing: an empty map is an answer that can be shown, a missing one is not.
      if (all || !watch.known) watch.known = new Map();
      for (const document of found) watch.known.set(document.id, document.data);
      for (const document of gone) watch.known.delete(document);
      changed.add(watch);
    }
    this.show(changed);
  }

  private touchedBy(writes: readonly StoredWrite[]): Watch[] {
    return [...this.watches.values()].filter(watch => writes.some(({ path }) => concerns(watch, path)));
  }

  /**
   * A watch without a first answer is passed over, even if an own write concerns it: one document
   * must not look like the whole list.
   */
  private show(watches: Iterable<Watch>): void {
    for (const watch of watches) {
      if (!watch.known) continue;
      const news = watch.shown.next(select(this.withOwnWrites(watch), watch.query));
      if (!news) continue;
      // The watcher runs after the present work is done, so an error in it does not keep the
      // others from their news. It may have been stopped in the meantime.
      queueMicrotask(() => {
        if (!watch.stopped) watch.changed(news.found, news.changes);
      });
    }
  }

  /**
   * Applies the unanswered writes to a copy of `known`, oldest first, so each builds on the one
   * before: an update after a set of the same new document finds that set. `known` stays as the
   * backend told it, and a refused write disappears by not being applied again.
   */
  private withOwnWrites(watch: Watch): Found<Data>[] {
    const { where, orderBy, startAfter, limit } = watch.query;
    // Without any condition or limit, a document missing from `known` does not exist, and a merge
    // may create it. Otherwise it may just have been left out.
    const knowsAll = [where, orderBy, startAfter, limit].every(part => part === undefined);
    const documents = new Map(watch.known);
    for (const { writes, at } of this.unconfirmed.values()) {
      for (const { type, path, data } of writes) {
        if (!concerns(watch, path)) continue;
        const id = path.at(-1)!;
        const before = documents.get(id) ?? null;
        // A document that the watch does not know may exist all the same: its other fields come with the answer.
        if (!before && (type === 'update' || (type === 'merge' && !knowsAll))) continue;
        const after = written(before, type, data, at);
        if (after) documents.set(id, after);
        else documents.delete(id);
      }
    }
    return [...documents].map(([id, data]) => ({ id, data }));
  }
}

/**
 * Compares the collection itself, not its beginning: a write to a/b/c/d does not concern a watch
 * on the collection a.
 */
function concerns(watch: Watch, path: DocumentPath): boolean {
  return watch.collection === path.slice(0, -1).join('/') && (watch.id === undefined || watch.id === path.at(-1));
}

/** Of the last document only its place in the order is told. */
function short(query: Query): Query {
  const { startAfter: last } = query;
  if (!last) return query;
  // If the order goes by `score`, a last document { score: 7, text: '…' } is sent as { score: 7 }
  // with its id. Without an order the id alone is enough.
  const order = orderOf(query);
  const data = order ? { [order]: (last.data as Data)[order] } : {};
  return { ...query, startAfter: { id: last.id, data } };
}

/**
 * Stands in where a watcher gives no `failed`. It is called in a microtask, so the error ends up
 * uncaught instead of being lost.
 */
function raise(error: Error): void {
  throw error;
}
