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
import { CHANGE, isTime, orderOf, type Change, type Data } from '../src/platform/embedded/values.ts';
import { checked, toStored } from '../src/platform/embedded/writes.ts';

const TRIES = 20;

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
    else if (type === 'create') batch.create(place, fields);
    else if (type === 'update') {
      // A dot in a name would lead into a record.
      const [[name, value], ...rest] = Object.entries(fields);
      batch.update(place, new FieldPath(name), value, ...rest.flatMap(([other, its]) => [new FieldPath(other), its]));
    } else batch.set(place, fields, { merge: type === 'merge' });
  }
}

const CHANGES: Record<Change[typeof CHANGE], (value: never) => FieldValue> = {
  increment: (by: number) => FieldValue.increment(by),
  union: (values: unknown[]) => FieldValue.arrayUnion(...values),
  remove: (values: unknown[]) => FieldValue.arrayRemove(...values),
  delete: () => FieldValue.delete(),
  time: () => FieldValue.serverTimestamp(),
};

/** Values as the database's client takes them. */
function toHosted(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toHosted);
  if (typeof value !== 'object' || value === null) return value;
  if (CHANGE in value) {
    const change = value as Change;
    return CHANGES[change[CHANGE]](toHosted(change.value) as never);
  }
  const data = value as Data;
  if (isTime(data)) return new Timestamp(data['seconds'] as number, data['nanoseconds'] as number);
  return Object.fromEntries(Object.entries(data).map(([name, field]) => [name, toHosted(field)]));
}

function toData<T>(document: { data(): object | undefined }): T | null {
  return (toPlain(document.data()) as T | undefined) ?? null;
}

function toPlain(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toPlain);
  if (value instanceof Timestamp) return { seconds: value.seconds, nanoseconds: value.nanoseconds };
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, toPlain(field)]));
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
