/**
 * For documents that are made from others. Jobs may run beside each other, and one that has looked earlier may write later:
 * so whoever has written looks once more, and the last one has seen everything.
 */
import { compare } from '../../src/platform/documents/values.ts';
import type { FunctionCall } from './index.ts';

/** `make` answers null where there should be no such document. */
export async function keepUpToDate(
  path: readonly string[],
  data: FunctionCall['data'],
  make: () => Promise<object | null>,
): Promise<void> {
  let stored: object | null = await data.get(path);
  for (let made = await make(); !isSame(made, stored); made = await make()) {
    await data.write(made ? { type: 'set', path, data: made } : { type: 'delete', path });
    stored = made;
  }
}

/** Whether two documents hold the same; a database may have its own order of fields. */
export const isSame = (one: object | null, other: object | null) => compare(one, other) === 0;
