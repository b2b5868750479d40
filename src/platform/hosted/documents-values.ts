/** Values as the hosted database's client takes and gives them, and its errors in our codes. */
import { FirebaseError } from 'firebase/app';
import {
  arrayRemove,
  arrayUnion,
  deleteField,
  FieldValue,
  FirestoreErrorCode,
  increment,
  serverTimestamp,
  Timestamp,
} from 'firebase/firestore';
import { DocumentError, DocumentErrorCode } from '../documents';
import { Change, CHANGE, Data, isTime } from '../embedded/values.ts';

const CHANGES: Record<Change[typeof CHANGE], (value: never) => FieldValue> = {
  increment: (by: number) => increment(by),
  union: (values: unknown[]) => arrayUnion(...values),
  remove: (values: unknown[]) => arrayRemove(...values),
  delete: () => deleteField(),
  time: () => serverTimestamp(),
};

export function toHosted(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toHosted);
  if (typeof value !== 'object' || value === null) return value;
  const data = value as Data;
  if (CHANGE in data) return CHANGES[data[CHANGE] as Change[typeof CHANGE]](toHosted(data['value']) as never);
  if (isTime(data)) return new Timestamp(data['seconds'] as number, data['nanoseconds'] as number);
  return Object.fromEntries(Object.entries(data).map(([name, field]) => [name, toHosted(field)]));
}

export function fromHosted(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(fromHosted);
  if (value instanceof Timestamp) return { seconds: value.seconds, nanoseconds: value.nanoseconds };
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([name, field]) => [name, fromHosted(field)]));
}

const CODES: Partial<Record<FirestoreErrorCode, DocumentErrorCode>> = {
  unavailable: 'unavailable',
  'deadline-exceeded': 'unavailable',
  'permission-denied': 'permission-denied',
  unauthenticated: 'permission-denied',
  'not-found': 'not-found',
  'invalid-argument': 'invalid-argument',
  'resource-exhausted': 'resource-exhausted',
  aborted: 'aborted',
  // What a transaction has read has changed, or there is by now what it did not find.
  'failed-precondition': 'aborted',
  'already-exists': 'aborted',
};

/** Errors that are not the database's own stay as they are. */
export function toError(error: unknown): unknown {
  return error instanceof FirebaseError
    ? new DocumentError(CODES[error.code as FirestoreErrorCode] ?? 'internal', error.message)
    : error;
}
