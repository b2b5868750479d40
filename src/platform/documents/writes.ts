/** How writes travel and are kept. What no document can hold is refused before it is sent. */
import { DocumentError, FieldChange, isPathSegment, type DocumentPath, type Write } from '../documents.ts';
import type { StoredWrite } from '../embedded/protocol';
import { CHANGE, storable, type Change, type Data } from './values.ts';

/** A slow line carries so many letters in so long. */
const SLOW_LINE = { letters: 20_000, ms: 4_000 };

export function toStored(write: Write): StoredWrite {
  const { type, path } = write;
  try {
    return { type, path: checked(path, 0), data: type === 'delete' ? {} : (storable(write.data, toMark) as Data) };
  } catch (error) {
    throw error instanceof TypeError ? new DocumentError('invalid-argument', error.message) : error;
  }
}

/** How much longer than others these writes may be on their way. A thick scrapbook would else never arrive. */
export function sentWithinMs(writes: readonly object[]): number {
  return Math.floor(JSON.stringify(writes).length / SLOW_LINE.letters) * SLOW_LINE.ms;
}

/** A path of a document (0) or of a collection (1). */
export function checked(path: DocumentPath, remainder: 0 | 1): DocumentPath {
  if (path.length && path.length % 2 === remainder && path.every(isPathSegment)) return path;
  throw new DocumentError(
    'invalid-argument',
    `No ${remainder ? 'collection' : 'document'} has the path "${path.join('/')}"`,
  );
}

function toMark(value: object): Change | null {
  if (!(value instanceof FieldChange)) return null;
  return value.value === undefined ? { [CHANGE]: value.kind } : { [CHANGE]: value.kind, value: value.value };
}
