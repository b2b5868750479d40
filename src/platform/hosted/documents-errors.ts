/** What the hosted database refuses, in our own codes. */
import { FirebaseError } from 'firebase/app';
import type { FirestoreErrorCode } from 'firebase/firestore';
import { DocumentError, DocumentErrorCode } from '../documents';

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
  if (!(error instanceof FirebaseError)) return error;
  return new DocumentError(CODES[error.code as FirestoreErrorCode] ?? 'internal', error.message);
}
