/** The hosted project's documents, as the makers' own functions read and write them: the same as `GameData` gives them. */
import {
  FieldPath,
  FieldValue,
  GrpcStatus,
  Timestamp,
  type DocumentReference,
  type Firestore,
  type Query as HostedQuery,
  type Transaction as HostedTransaction,
  type WriteBatch,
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
import { orderOf, type Data } from '../src/platform/embedded/values.ts';
import { checked, toStored } from '../src/platform/embedded/writes.ts';
import { HostedValues } from '../src/platform/hosted/documents-values.ts';

const TRIES = 10;

export class HostedData implements Pick<GameData, 'get' | 'list' | 'write' | 'transaction'> {
  private readonly database: Firestore;

  constructor(database: Firestore) {
    this.database = database;
  }

  get<T = Data>(path: DocumentPath): Promise<T | null> {
    return orRefuse(async () => toData<T>(await this.at(path).get()));
  }

  list<T = Data>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    return orRefuse(async () => {
      const { where = [], descending, limit, startAfter } = query;
      const order = orderOf(query);
      const direction = descending ? 'desc' : 'asc';
      let asked: HostedQuery = this.database.collection(checked(path, 1).join('/'));
      for (const [field, comparison, value] of where)
        asked = asked.where(new FieldPath(field), comparison, toHosted(value));
      if (order !== undefined) asked = asked.orderBy(new FieldPath(order), direction);
      asked = asked.orderBy(FieldPath.documentId(), direction);
      if (startAfter) {
        const value = order === undefined ? [] : [toHosted((startAfter.data as Data)[order])];
        asked = asked.startAfter(...value, startAfter.id);
      }
      if (limit !== undefined) asked = asked.limit(limit);
      const { docs } = await asked.get();
      return docs.map(document => ({ id: document.id, data: toData<T>(document)! }));
    });
  }

  /** All writes or none. */
  write(...writes: readonly Write[]): Promise<void> {
    return orRefuse(async () => {
      const batch = this.database.batch();
      for (const write of writes) this.add(write, batch);
      await batch.commit();
    });
  }

  /** Reads, then writes, as if nobody else wrote meanwhile; runs again when somebody did. */
  transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    return orRefuse(() =>
      this.database.runTransaction(
        hosted => {
          const add = (type: Write['type']) => (path: DocumentPath, data: object) =>
            this.add({ type, path, data }, hosted);
          return work({
            get: async <D>(path: DocumentPath) => toData<D>(await hosted.get(this.at(path))),
            set: add('set'),
            merge: add('merge'),
            update: add('update'),
            delete: path => this.add({ type: 'delete', path }, hosted),
          });
        },
        { maxAttempts: TRIES },
      ),
    );
  }

  private at(path: DocumentPath): DocumentReference {
    return this.database.doc(checked(path, 0).join('/'));
  }

  private add(write: Write, to: WriteBatch | HostedTransaction): void {
    const { type, path, data } = toStored(write);
    const [place, fields] = [this.at(path), toHosted(data) as Data];
    // A batch and a transaction have the same methods, but types of their own.
    const batch = to as WriteBatch;
    if (type === 'delete') batch.delete(place);
    else if (type === 'update') {
      // A dot in a name would lead into a record.
      const [[name, value], ...rest] = Object.entries(fields);
      batch.update(place, new FieldPath(name), value, ...rest.flatMap(([other, its]) => [new FieldPath(other), its]));
    } else batch.set(place, fields, { merge: type === 'merge' });
  }
}

const { toHosted, toPlain } = new HostedValues(Timestamp, {
  increment: (by: number) => FieldValue.increment(by),
  union: (values: unknown[]) => FieldValue.arrayUnion(...values),
  remove: (values: unknown[]) => FieldValue.arrayRemove(...values),
  delete: () => FieldValue.delete(),
  time: () => FieldValue.serverTimestamp(),
});

function toData<T>(document: { data(): object | undefined }): T | null {
  return (toPlain(document.data()) as T | undefined) ?? null;
}

/** What the database refuses is refused with our codes; all other errors are those of the work itself. */
async function orRefuse<T>(work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    const { code, message } = error as { code?: unknown; message: string };
    if (typeof code !== 'number') throw error;
    throw new DocumentError(CODES[code] ?? 'internal', message);
  }
}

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
