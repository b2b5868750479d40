/**
 * The one way to documents. The hosted database and the embedded one both keep what stands here, and both pass the
 * same tests.
 *
 * A document lies under a path of an even number of segments, a collection under an odd number. A segment that is
 * empty, "." or "..", or holds a "/" is refused with `invalid-argument`, as ids come from links, push messages and
 * other players. Nobody keeps the order of a record's fields.
 *
 * Who writes hears `unavailable` at once where the last question had no answer, and then nothing was sent. Elsewhere they
 * hear it when ten seconds have passed, and the write may still arrive. What must not come late or twice, such as a payment,
 * a vote or a request, is a transaction: it is sent now or never. Where its answer is lost, nobody knows whether it was done,
 * so a second try first reads what the first one has done.
 */
import { freshId } from './documents/values.ts';

export type DocumentPath = readonly string[];
export type CollectionPath = readonly string[];

export interface Found<T> {
  id: string;
  data: T;
}

export interface Timestamp {
  seconds: number;
  nanoseconds: number;
}

export type Comparison = '==' | '<' | '<=' | '>' | '>=';

/** What a field can be asked for. In an order, all lists are equal, and all records. */
export type Wanted = string | number | boolean | null | Timestamp;

export interface Query {
  where?: readonly (readonly [field: string, comparison: Comparison, value: Wanted])[];
  /**
   * Documents without this field are left out. Without an order, documents come by the field that is asked for a range, or
   * else by their id.
   */
  orderBy?: string;
  /** Turns the order of a field round. */
  descending?: boolean;
  /** One at least. */
  limit?: number;
  /** Continues behind this document, which was the last of a page. */
  startAfter?: Found<unknown>;
}

export interface Change<T> extends Found<T> {
  type: 'added' | 'modified' | 'removed';
}

/** Ends a watch. */
export type Stop = () => void;

export type Write =
  { type: 'set' | 'merge' | 'update'; path: DocumentPath; data: object } | { type: 'delete'; path: DocumentPath };

export interface Transaction {
  get<T = unknown>(path: DocumentPath): Promise<T | null>;
  set(path: DocumentPath, data: object): void;
  merge(path: DocumentPath, data: object): void;
  update(path: DocumentPath, data: object): void;
  delete(path: DocumentPath): void;
}

export type DocumentErrorCode =
  | 'unavailable'
  | 'permission-denied'
  | 'not-found'
  | 'already-exists'
  | 'invalid-argument'
  | 'resource-exhausted'
  | 'aborted'
  | 'internal';

export class DocumentError extends Error {
  readonly code: DocumentErrorCode;
  /** When it can be tried again, where that is known. */
  readonly retryInMs?: number;

  constructor(code: DocumentErrorCode, message: string = code, retryInMs?: number) {
    super(message);
    this.name = 'DocumentError';
    this.code = code;
    this.retryInMs = retryInMs;
  }
}

/** A write without an answer has not failed: it is on its way, and arrives once there is a connection. */
export class LateWrite extends DocumentError {
  constructor() {
    super('unavailable', 'No answer');
  }
}

export function isOffline(error: unknown): boolean {
  return error instanceof DocumentError && error.code === 'unavailable';
}

export abstract class Documents {
  /** A missing document is an answer: null. */
  abstract get<T = unknown>(path: DocumentPath): Promise<T | null>;
  abstract list<T = unknown>(path: CollectionPath, query?: Query): Promise<Found<T>[]>;
  /** How many documents the query finds. The backend counts them, and sends none. */
  abstract count(path: CollectionPath, query: Query): Promise<number>;

  /** Hears the document now and after each change, the app's own writes at once. */
  abstract watch<T = unknown>(
    path: DocumentPath,
    changed: (data: T | null) => void,
    failed?: (error: DocumentError) => void,
  ): Stop;
  /**
   * Hears all that the query finds, in order, and what changed since the last time. What has not changed is the same
   * record as before. A merge into a document that it did not find so far may show the merged fields alone, until the
   * backend has answered.
   */
  abstract watchList<T = unknown>(
    path: CollectionPath,
    query: Query,
    changed: (found: readonly Found<T>[], changes: readonly Change<T>[]) => void,
    failed?: (error: DocumentError) => void,
  ): Stop;

  /**
   * Tells of each new connection: what failed for want of one can be tried again. An old one counts as new when it speaks
   * again after somebody has heard `unavailable`.
   */
  abstract whenConnected(tell: () => void): Stop;

  /** Completes once the backend has answered all that was written so far: before, it ends with the app. */
  abstract settled(): Promise<void>;

  /** Writes the whole document. */
  set(path: DocumentPath, data: object): Promise<void> {
    return this.batch([{ type: 'set', path, data }]);
  }

  /** Writes the given fields, also inside records, and makes the document if it is missing. */
  merge(path: DocumentPath, data: object): Promise<void> {
    return this.batch([{ type: 'merge', path, data }]);
  }

  /** Writes the given fields; a missing document is refused with `not-found`. */
  update(path: DocumentPath, data: object): Promise<void> {
    return this.batch([{ type: 'update', path, data }]);
  }

  delete(path: DocumentPath): Promise<void> {
    return this.batch([{ type: 'delete', path }]);
  }

  /** Writes a new document under a fresh id of letters and digits, and answers the id. */
  async add(path: CollectionPath, data: object): Promise<string> {
    const id = freshId();
    await this.set([...path, id], data);
    return id;
  }

  /**
   * Writes a new document; an existing one is refused with `already-exists`. It is a transaction, and only who may read the
   * document finds out whether there is one.
   */
  create(path: DocumentPath, data: object): Promise<void> {
    return this.transaction(async transaction => {
      if (await transaction.get(path)) throw new DocumentError('already-exists');
      transaction.set(path, data);
    });
  }

  /** All writes or none. */
  abstract batch(writes: readonly Write[]): Promise<void>;
  /**
   * Reads, then writes, as if nobody else wrote meanwhile; runs again when somebody did. Never sent later than now. The
   * app's own watchers hear of it once the backend has agreed.
   */
  abstract transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T>;
}

/** A field value that the database works out when it writes. */
export class FieldChange {
  readonly kind: 'increment' | 'union' | 'remove' | 'delete' | 'time';
  readonly value: unknown;

  constructor(kind: FieldChange['kind'], value?: unknown) {
    this.kind = kind;
    this.value = value;
  }
}

export const increment = (by: number) => new FieldChange('increment', by);
export const addToList = (...values: unknown[]) => new FieldChange('union', values);
export const removeFromList = (...values: unknown[]) => new FieldChange('remove', values);
/** For `merge`, and for whole fields in `update`. */
export const deleteField = () => new FieldChange('delete');
export const serverTime = () => new FieldChange('time');

/** Names may have 1500 bytes, and a letter may take three. */
const LONGEST_NAME = 500;

/** Whether a text from outside can stand as one segment of a path. The hosted database keeps names like "__id__" to itself. */
export function isPathSegment(text: unknown): text is string {
  if (typeof text !== 'string' || text.length > LONGEST_NAME) return false;
  return text !== '' && text !== '.' && text !== '..' && !text.includes('/') && !/^__.*__$/.test(text);
}
