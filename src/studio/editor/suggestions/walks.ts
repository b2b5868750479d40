/** The way that leads to a line, and the one that follows, as a language model is told of them. */
import type { Graph } from '../../item-graph';
import type { StudioItem, StudioOption } from '../../records';

const PLACEHOLDER = 'Option 2';

/** One step of the way. A decision stands there with the answer by which it goes on. */
export interface Entry {
  item: StudioItem;
  option?: StudioOption;
}

/** The answer that waits for its text, and the one that has one. */
export const placeholderOf = ({ spl, o }: StudioItem) => (spl ? o?.find(({ m }) => m === PLACEHOLDER) : undefined);
export const realOptionOf = ({ spl, o }: StudioItem) => (spl ? o?.find(({ m }) => m !== PLACEHOLDER) : undefined);

/** Somebody has written one of its answers. */
export const hasOwnAnswer = ({ o }: StudioItem) => !!o?.some(({ m, sugg }) => !sugg && m !== PLACEHOLDER);

export const isSuggested = ({ item, option }: Entry) => !!(option ?? item).sugg;

/** The nearest first, back to where the scene begins. */
export function findPreviousItem(graph: Graph<StudioItem>, itemId: string): Entry[] {
  const entries = new Map<string, Entry>();
  let id: string | undefined = itemId;
  while (id) {
    const link = graph.linksTo(id).at(0);
    if (!link || link.step.i === itemId || entries.has(link.step.i)) break;
    entries.set(link.step.i, { item: link.step, option: link.option as StudioOption | undefined });
    id = link.step.frs ? undefined : link.step.i;
  }
  return [...entries.values()];
}

/** A decision without a text ends the way. */
export function findFollowingItem(graph: Graph<StudioItem>, itemId: string | null | undefined): Entry[] {
  const entries = new Map<string, Entry>();
  let item = graph.find(itemId);
  while (item && !entries.has(item.i)) {
    const option = realOptionOf(item);
    entries.set(item.i, { item, option });
    item = graph.find(item.spl ? option?.n : item.n);
  }
  return [...entries.values()];
}
