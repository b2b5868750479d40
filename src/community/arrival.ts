/** Lists that players read while others write: what is shown keeps its place, and what is new comes behind it. */
import { linkedSignal, Signal } from '@angular/core';
import type { Found } from '../platform/documents';

export function inOrderOfArrival<T>(found: () => readonly Found<T>[] | undefined): Signal<readonly Found<T>[]> {
  return linkedSignal<readonly Found<T>[] | undefined, readonly Found<T>[]>({
    source: found,
    computation: (now = [], before) => {
      const fresh = new Map(now.map(entry => [entry.id, entry]));
      const kept = (before?.value ?? []).flatMap(({ id }) => fresh.get(id) ?? []);
      return [...new Set([...kept, ...now])];
    },
  });
}
