/** Lists that follow a collection of the backend. */
import type { Change, Found } from '../../platform/documents';

export type WithId<T> = T & { id: string };

/** The document's own id counts, whatever a copy of it holds. */
export const withId = <T extends object>({ id, data }: Found<T>): WithId<T> => ({ ...data, id });

/** The list with what has changed: what is there keeps its place, and what is new comes last. */
export function updated<T extends { id: string }>(list: readonly T[], changes: readonly Change<object>[]): T[] {
  const next = new Map(list.map(entry => [entry.id, entry]));
  for (const { type, ...found } of changes) {
    if (type === 'removed') next.delete(found.id);
    else next.set(found.id, withId(found) as unknown as T);
  }
  return [...next.values()];
}

export function put<T extends { id: string }>(list: readonly T[], entry: T): T[] {
  return list.some(({ id }) => id === entry.id)
    ? list.map(other => (other.id === entry.id ? entry : other))
    : [...list, entry];
}

export const without = <T extends { id: string }>(list: readonly T[], id: string): T[] =>
  list.filter(entry => entry.id !== id);
