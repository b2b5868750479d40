/** Lists that players read while others write: what is shown keeps its place, and what is new comes behind it. */
import { linkedSignal, Signal } from '@angular/core';

export function inOrderOfArrival<T extends { id: string }>(
  found: () => readonly T[] | undefined,
): Signal<readonly T[]> {
  return linkedSignal<readonly T[] | undefined, readonly T[]>({
    source: found,
    computation: (now = [], before) => {
      const fresh = new Map(now.map(entry => [entry.id, entry]));
      const kept = (before?.value ?? []).flatMap(({ id }) => fresh.get(id) ?? []);
      return [...new Set([...kept, ...now])];
    },
  });
}
