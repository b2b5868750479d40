/** The hosted project's documents, as the makers' own functions read and write them: the same as `GameData` gives them. */
import {
  FieldPath,
  FieldValue,
  GrpcStatus,
  Timestamp,
  type DocumentReference,
  type Firestore,
  type Query as HostedQuery,
} from 'firebase-admin/firestore';
import type { GameData } from '../backend/game-data.ts';
import {
  DocumentError,
  type CollectionPath,
  type DocumentErrorCode,
  type DocumentPath,
  type Found,
  type Query,
  type Transaction,
  type Write,
} from '../src/platform/documents.ts';
import { writingTo } from '../src/platform/documents/transactions.ts';
import { orderOf, type Data } from '../src/platform/documents/values.ts';
import { checked } from '../src/platform/documents/writes.ts';
import { HostedValues } from '../src/platform/hosted/documents-values.ts';

/**
 * Counts the first run, too. When the last try also meets somebody else's write, the transaction
 * fails.
 */
const TRIES = 10;
/** Each document may have a megabyte. */
const PORTION = 100;

export class HostedData implements Pick<GameData, 'get' | 'list' | 'listAll' | 'write' | 'transaction'> {
  private readonly database: Firestore;

  constructor(database: Firestore) {
    this.database = database;
  }

  get<T = Data>(path: DocumentPath): Promise<T | null> {
    return orRefuse(async () => toData<T>(await this.at(path).get()));
  }

  /**
   * Builds the query step by step, since each call returns a new one. The document's id is always
   * the last order, so equal values still have a fixed sequence and a page can begin exactly where
   * the last one ended.
   */
  list<T = Data>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    return orRefuse(async () => {
      const { where = [], descending, limit, startAfter } = query;
      const order = orderOf(query);
      const direction = descending ? 'desc' : 'asc';
      let asked: HostedQuery = this.database.collection(checked(path, 1).join('/'));
      // `FieldPath` takes the name as one piece, so a dot in it does not lead into a nested field.
      for (const [field, comparison, value] of where)
        asked = asked.where(new FieldPath(field), comparison, toHosted(value));
      if (order !== undefined) asked = asked.orderBy(new FieldPath(order), direction);
      asked = asked.orderBy(FieldPath.documentId(), direction);
      if (startAfter) {
        // The cursor needs one value for each order above, in the same sequence. Ordered by `at`,
        // a last document `b` with `at: 5` gives `startAfter(5, 'b')`; without a field, the id
        // alone is enough.
        const value = order === undefined ? [] : [toHosted((startAfter.data as Data)[order])];
        asked = asked.startAfter(...value, startAfter.id);
      }
      if (limit !== undefined) asked = asked.limit(limit);
      const { docs } = await asked.get();
      return docs.map(document => ({ id: document.id, data: toData<T>(document)! }));
    });
  }

  /**
   * Fetches the next portion only when the caller has used up the last. 250 documents come as 100,
   * 100 and 50; with exactly 200, a third, empty portion ends the loop. The portions are separate
   * queries, so writes in between can show up.
   */
  async *listAll<T = Data>(path: CollectionPath, where: Query['where'] = []): AsyncGenerator<Found<T>> {
    for (let last: Found<T> | undefined, isEnd = false; !isEnd;) {
      const portion: Found<T>[] = await this.list<T>(path, { where, limit: PORTION, startAfter: last });
      yield* portion;
      last = portion.at(-1);
      isEnd = portion.length < PORTION;
    }
  }

  /** All writes or none. */
  write(...writes: readonly Write[]): Promise<void> {
    return orRefuse(async () => {
      const batch = this.database.batch();
      for (const write of writes) add(write, this.at(write.path), batch);
      await batch.commit();
    });
  }

  /** Reads, then writes, as if nobody else wrote meanwhile; runs again when somebody did. */
  transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    // `work` may run several times, so it should change nothing outside the transaction. It must
    // read before it writes, as Firestore refuses reads after a write.
    return orRefuse(() =>
      this.database.runTransaction(
        hosted =>
          work({
            get: async <D>(path: DocumentPath) => toData<D>(await hosted.get(this.at(path))),
            ...writingTo(write => add(write, this.at(write.path), hosted)),
          }),
        { maxAttempts: TRIES },
      ),
    );
  }

  private at(path: DocumentPath): DocumentReference {
    return this.database.doc(checked(path, 0).join('/'));
  }
}

/**
 * The three functions are taken out of their object and called without it. The table gives them
 * this library's own markers for changes that the database works out itself, such as increments
 * and the server's time.
 */
const { toHosted, toPlain, add } = new HostedValues(Timestamp, FieldPath, {
  increment: (by: number) => FieldValue.increment(by),
  union: (values: unknown[]) => FieldValue.arrayUnion(...values),
  remove: (values: unknown[]) => FieldValue.arrayRemove(...values),
  delete: () => FieldValue.delete(),
  time: () => FieldValue.serverTimestamp(),
});

/**
 * A document that does not exist has no data, and callers get null for it.
 */
export function toData<T = Data>(document: { data(): object | undefined }): T | null {
  return (toPlain(document.data()) as T | undefined) ?? null;
}

/** What the database refuses is refused with our codes; all other errors are those of the work itself. */
async function orRefuse<T>(work: () => Promise<T>): Promise<T> {
  try {
    // The `await` is needed: without it, a rejection would leave the function past the `catch`.
    return await work();
  } catch (error) {
    const { code, message } = error as { code?: unknown; message: string };
    // The database's errors bear gRPC numbers. Errors with a text code or none, such as those
    // thrown inside a transaction's work, pass through unchanged.
    if (typeof code !== 'number') throw error;
    throw new DocumentError(CODES[code] ?? 'internal', message);
  }
}

/**
 * Numbers that are not listed become 'internal'. A missed deadline counts as 'unavailable', just
 * like a database that cannot be reached.
 */
const CODES: Partial<Record<number, DocumentErrorCode>> = {
  [GrpcStatus.INVALID_ARGUMENT]: 'invalid-argument',
  [GrpcStatus.DEADLINE_EXCEEDED]: 'unavailable',
  [GrpcStatus.NOT_FOUND]: 'not-found',
  [GrpcStatus.ALREADY_EXISTS]: 'already-exists',
  [GrpcStatus.PERMISSION_DENIED]: 'permission-denied',
  [GrpcStatus.RESOURCE_EXHAUSTED]: 'resource-exhausted',
  [GrpcStatus.ABORTED]: 'aborted',
  [GrpcStatus.UNAVAILABLE]: 'unavailable',
};
