/** What the hosted database refuses, in our own codes. */
import { FirebaseError } from 'firebase/app';
import type { FirestoreErrorCode } from 'firebase/firestore';
import { DocumentError, DocumentErrorCode } from '../documents';

const CODES: Partial<Record<FirestoreErrorCode | `auth/${string}`, DocumentErrorCode>> = {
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
  // Who asks first has to prove anew who they are.
  'auth/network-request-failed': 'unavailable',
  'auth/user-token-expired': 'permission-denied',
};

/** Errors that are not the project's own stay as they are. */
export function toError(error: unknown): unknown {
  if (!(error instanceof FirebaseError)) return error;
  return new DocumentError(CODES[error.code as FirestoreErrorCode] ?? 'internal', error.message);
}
