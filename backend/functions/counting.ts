/** What counting functions share. */
import type { StoredWrite } from '../../src/platform/embedded/protocol.ts';
import { CHANGE } from '../../src/platform/embedded/values.ts';

export const DONE = { status: 200, data: null };
export const REFUSED = { status: 400, data: null };

export function plusOne(path: readonly string[], field: string): StoredWrite {
  return { type: 'merge', path, data: { [field]: { [CHANGE]: 'increment', value: 1 } } };
}
