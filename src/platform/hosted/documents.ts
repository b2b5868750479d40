/** Documents in the database of a hosted project. */
import {
  arrayRemove,
  arrayUnion,
  collection,
  deleteField,
  doc,
  documentId,
  DocumentReference,
  DocumentSnapshot,
  FieldPath,
  Firestore,
  getCountFromServer,
  getDocFromServer,
  getDocsFromServer,
  increment,
  limit,
  onSnapshot,
  orderBy,
  query,
  Query as HostedQuery,
  QueryConstraint,
  runTransaction,
  serverTimestamp,
  SnapshotMetadata,
  startAfter,
  Timestamp,
  Transaction as HostedTransaction,
  waitForPendingWrites,
  where,
  writeBatch,
} from 'firebase/firestore';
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
import { untilAlone, writingTo } from '../documents/transactions.ts';
import { Data, orderOf } from '../documents/values.ts';
import { checked, sentWithinMs } from '../documents/writes.ts';
import { DocumentNews, ShownDocuments } from '../documents/shown';
import { toError } from './documents-errors';
import { HostedValues } from './documents-values.ts';
import { ANSWERED_WITHIN_MS, answeredInTime, Line } from './line';

/**
 * The three can be taken out of the instance because they are arrow functions, which keep their
 * `this`.
 */
const { toHosted, toPlain, add } = new HostedValues(Timestamp, FieldPath, {
  increment: (by: number) => increment(by),
  union: (values: unknown[]) => arrayUnion(...values),
  remove: (values: unknown[]) => arrayRemove(...values),
  delete: () => deleteField(),
  time: () => serverTimestamp(),
});

/** The client also tells when it is no longer sure of what it shows, and when it is again. */
const LIVE = { includeMetadataChanges: true };

/**
 * A single document comes in the same form as a list, with one entry or none, so `follow` serves
 * both.
 */
type Heard = (metadata: SnapshotMetadata, documents: readonly DocumentSnapshot[]) => void;

/**
 * Reads go through `ask`, writes through `batch` or `transaction`, and listeners through `follow`.
 * On each of these ways `toError` turns the client's errors into our own codes, and `Line` learns
 * from the outcome whether there is a connection.
 */
export class HostedDocuments extends Documents {
  private readonly database: Firestore;
  /**
   * This field is set before the constructor assigns `line`. That works because `this.line` is
   * looked up only when the function is called.
   */
  private readonly regained = () => this.line.regained();
  readonly line: Line;

  constructor(database: Firestore) {
    super();
    this.database = database;
    this.line = new Line(database);
  }

  get<T>(path: DocumentPath): Promise<T | null> {
    // Asking the server explicitly makes a read without connection fail instead of answering from
    // the client's cache.
    return this.ask(async () => toData<T>(await getDocFromServer(this.at(path))));
  }

  list<T>(path: CollectionPath, asked: Query = {}): Promise<Found<T>[]> {
    return this.ask(async () => (await getDocsFromServer(this.find(path, asked))).docs.map(toFound) as Found<T>[]);
  }

  count(path: CollectionPath, asked: Query): Promise<number> {
    // The server counts, so the documents themselves are not transferred.
    return this.ask(async () => (await getCountFromServer(this.find(path, asked))).data().count);
  }

  watch<T>(path: DocumentPath, changed: (data: T | null) => void, failed?: (error: DocumentError) => void): Stop {
    return follow(
      (heard, refused) => {
        // A document that isn't there becomes an empty list, and the callback below turns that
        // into null again.
        const hear = (document: DocumentSnapshot) => heard(document.metadata, document.exists() ? [document] : []);
        return onSnapshot(this.at(path), LIVE, hear, refused);
      },
      ({ found: [document] }) => changed((document?.data ?? null) as T | null),
      this.regained,
      failed,
    );
  }

  watchList<T>(
    path: CollectionPath,
    asked: Query,
    changed: (found: readonly Found<T>[], changes: readonly Change<T>[]) => void,
    failed?: (error: DocumentError) => void,
  ): Stop {
    return follow(
      (heard, refused) =>
        onSnapshot(this.find(path, asked), LIVE, ({ metadata, docs }) => heard(metadata, docs), refused),
      ({ found, changes }) => changed(found as Found<T>[], changes as Change<T>[]),
      this.regained,
      failed,
    );
  }

  whenConnected(tell: () => void): Stop {
    return this.line.whenConnected(tell);
  }

  settled(): Promise<void> {
    // This waits for the writes that are pending at the time of the call. Without a connection it
    // stays open, and writes made afterwards don't count.
    return waitForPendingWrites(this.database);
  }

  batch(writes: readonly Write[]): Promise<void> {
    // The writes are put together before anything is sent, so a path or value that is refused ends
    // the batch before the line is tried.
    const written = refusing(async () => {
      const batch = writeBatch(this.database);
      for (const write of writes) add(write, this.at(write.path), batch);
      // Reading the first document shows whether the backend can be reached at all. An empty batch
      // has no first path and skips this.
      if (writes.length) await this.line.reach(() => this.get(writes[0].path));
      // Without a connection the client keeps the write, and its promise stays open.
      await answeredInTime(batch.commit(), { failure: new LateWrite() });
    });
    // The writes are looked into only after a failure, so a batch that succeeds costs no further
    // reads.
    return this.line.missing(written).catch(async error => {
      throw (await this.findsNothing(error, writes)) ? new DocumentError('not-found', error.message) : error;
    });
  }

  transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    // `refusing` stands inside `untilAlone`, which therefore sees our codes: the client's
    // 'failed-precondition' reaches it as 'aborted'.
    return this.line.missing(untilAlone(() => refusing(() => this.attempt(work))));
  }

  /** The project asks its rules first, and they refuse to change what is not there. */
  private async findsNothing(error: unknown, writes: readonly Write[]): Promise<boolean> {
    // Only a refused permission can hide a missing document. Other errors keep their code.
    if (!(error instanceof DocumentError) || error.code !== 'permission-denied') return false;
    const changed = writes.filter(({ type }) => type === 'update').map(({ path }) => this.get(path));
    // One of these reads may be refused as well. `allSettled` keeps that from replacing the first
    // error, and only a read that succeeded with null proves that a document is missing.
    const found = await Promise.allSettled(changed);
    return found.some(answer => answer.status === 'fulfilled' && answer.value === null);
  }

  private ask<T>(question: () => Promise<T>): Promise<T> {
    return this.line.missing(this.line.ask(() => refusing(question)));
  }

  /**
   * One try of a transaction. The time limit for the answer starts only when `work` is through,
   * because `work` may spend any time on its reads, and only then is it known how much has to be
   * sent.
   */
  private async attempt<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    const { promise: isSent, resolve: send } = Promise.withResolvers<void>();
    // The list is new for each attempt, so a repeated transaction doesn't count its writes twice.
    const writes: Write[] = [];
    const all = async (hosted: HostedTransaction) => {
      const result = await work(this.toTransaction(hosted, writes));
      send();
      return result;
    };
    // The client's own pauses between two tries are long.
    const done = runTransaction(this.database, all, { maxAttempts: 1 });
    // If `work` throws, `isSent` stays open forever. Racing it against `done` lets that error end
    // the wait.
    await Promise.race([isSent, done]);
    return answeredInTime(done, { withinMs: ANSWERED_WITHIN_MS + sentWithinMs(writes) });
  }

  private toTransaction(hosted: HostedTransaction, writes: Write[]): Transaction {
    return {
      get: async <T>(path: DocumentPath) => toData<T>(await this.line.whileAnswered(hosted.get(this.at(path)))),
      ...writingTo(write => {
        // `add` comes first: a write that it refuses throws here and is not counted for the time
        // limit.
        add(write, this.at(write.path), hosted);
        writes.push(write);
      }),
    };
  }

  private at(path: DocumentPath): DocumentReference {
    return doc(this.database, checked(path, 0).join('/'));
  }

  /**
   * The order by ID comes last and settles ties, so that a page can start exactly after a given
   * document. The values of `startAfter` must match the orders one by one: with `orderBy: 'prog'`
   * and a start after `{ id: 'b', data: { prog: 100 } }` they are 100 and 'b', without an order
   * just 'b'.
   */
  private find(path: CollectionPath, asked: Query): HostedQuery {
    const direction = asked.descending ? 'desc' : 'asc';
    const order = orderOf(asked);
    const parts: QueryConstraint[] = (asked.where ?? []).map(([field, comparison, value]) =>
      where(new FieldPath(field), comparison, toHosted(value)),
    );
    if (order !== undefined) parts.push(orderBy(new FieldPath(order), direction));
    parts.push(orderBy(documentId(), direction));
    if (asked.startAfter) {
      // The value passes through `toHosted` because a time in plain form would be compared as a
      // record.
      const { id, data } = asked.startAfter;
      parts.push(order === undefined ? startAfter(id) : startAfter(toHosted((data as Data)[order]), id));
    }
    if (asked.limit !== undefined) parts.push(limit(asked.limit));
    return query(collection(this.database, checked(path, 1).join('/')), ...parts);
  }
}

/** Tells all that is new, from the backend's first answer on, and when it answers again after a break. */
function follow(
  begin: (heard: Heard, refused: (error: unknown) => void) => Stop,
  tell: (news: DocumentNews) => void,
  regained: () => void,
  failed: (error: DocumentError) => void = raise,
): Stop {
  // What this listener has shown so far is kept here, so each call of `follow` starts from
  // nothing.
  const shown = new ShownDocuments();
  const refused = (error: unknown) => failed(toError(error) as DocumentError);
  let isAnswered = false;
  let isUnsure = false;
  // Suppose snapshots come from cache, server, cache, server. The first is held back, since
  // nothing has been answered yet. The second sets `isAnswered` and is told. The third sets
  // `isUnsure`, and the fourth calls `regained`.
  const heard: Heard = ({ fromCache }, documents) => {
    // This has to look at `isUnsure` before the next line overwrites it with the state of the
    // current snapshot.
    if (isUnsure && !fromCache) regained();
    isUnsure = isAnswered && fromCache;
    isAnswered ||= !fromCache;
    const news = isAnswered && shown.next(documents.map(toFound));
    if (news) tell(news);
  };
  try {
    return begin(heard, refused);
  } catch (error) {
    // `begin` can throw at once, for instance over a path. The caller then still gets its `Stop`
    // first and hears of the error afterwards, as with a refusal by the server.
    queueMicrotask(() => refused(error));
    return () => {};
  }
}

function toFound(document: DocumentSnapshot): Found<Data> {
  // The documents come from query results or have passed `exists()`, so there is data.
  return { id: document.id, data: toData(document)! };
}

function toData<T>(document: DocumentSnapshot): T | null {
  // A server time that is still on its way would otherwise read as null. The estimate fills it
  // until the server's own value arrives.
  return (toPlain(document.data({ serverTimestamps: 'estimate' })) as T | undefined) ?? null;
}

async function refusing<T>(work: () => Promise<T>): Promise<T> {
  try {
    // Without `await` a rejected promise would leave the function past the `catch`, with the
    // client's own error.
    return await work();
  } catch (error) {
    throw toError(error);
  }
}

/**
 * Stands in where a caller of `watch` or `watchList` passes no `failed`, so that the error
 * surfaces as uncaught instead of vanishing.
 */
function raise(error: Error): void {
  throw error;
}
