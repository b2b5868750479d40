/** What counting functions share. */
import { increment, type Write } from '../../src/platform/documents.ts';

export const DONE = { status: 200, data: null };
export const REFUSED = { status: 400, data: null };

/**
 * A merge touches this one field, so counts beside it in the same document stay as they are.
 */
export function plusOne(path: readonly string[], field: string): Write {
  return { type: 'merge', path, data: { [field]: increment(1) } };
}
