/** The numbers by which people and tools name the lines of a scene. A line keeps its own as long as the editor is open. */
import type { StudioItem } from '../../records';
import type { GraphNode } from './layout';

export interface ItemNumber {
  id: string;
  number: number;
}

/** What has come since gets the next ones, from above and from the left. */
export function numbered(
  known: readonly ItemNumber[],
  nodes: readonly GraphNode[],
  items: readonly StudioItem[],
): readonly ItemNumber[] {
  const inOrder = nodes.toSorted((a, b) => a.x - b.x || a.y - b.y).flatMap(({ i, split_i }) => [i, split_i]);
  const named = items.flatMap(({ i, n, o }) => [i, n, ...(o ?? []).flatMap(option => [option.i, option.n])]);
  const ids = new Set(known.map(({ id }) => id));
  let last = known.at(-1)?.number ?? 0;
  const fresh: ItemNumber[] = [];
  for (const id of [...inOrder, ...named]) {
    if (!id || id === 'end' || ids.has(id)) continue;
    ids.add(id);
    fresh.push({ id, number: ++last });
  }
  return fresh.length ? [...known, ...fresh] : known;
}
