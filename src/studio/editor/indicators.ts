/** What a scene holds, for its card on the storyboard. */
import { Graph, idOf, nextsOf } from '../item-graph';
import { isSetting, type StudioItem } from '../records';

export interface SceneIndicators {
  sceneId: string;
  projectId: string;
  indicators: Indicators;
}

export interface Indicators {
  img: boolean;
  song: boolean;
  clip: boolean;
  time: boolean;
  todo: boolean;
  pau: boolean;
  varia: boolean;
  /**
   * Asks for a setting whose k begins with ach_, so it cannot hold without varia.
   */
  ach: boolean;
  imp: boolean;
  /** How many items follow each other at most. */
  maxLength: number;
}

export function indicatorsOf(items: readonly StudioItem[]): Indicators {
  // A fork speaks through its answers as well, whose texts lie in o; without spl, o is left aside.
  const texts = items.flatMap(item => [item.m, ...(item.spl ? (item.o ?? []).map(({ m }) => m) : [])]);
  const says = (form: string) => texts.some(text => text?.startsWith(form));
  const has = (mark: keyof StudioItem) => items.some(item => item[mark]);
  return {
    img: says('IMG: ') || has('img'),
    song: says('SONG: '),
    clip: says('CLIP: '),
    time: says('TIME: '),
    todo: has('todo'),
    pau: has('pau'),
    varia: items.some(isSetting),
    ach: items.some(item => isSetting(item) && item.k?.startsWith('ach_')),
    imp: has('imp'),
    maxLength: longestChain(items),
  };
}

/** Ways that lead back to where they were are not followed again. */
function longestChain(items: readonly StudioItem[]): number {
  const graph = new Graph(items);
  const known = new Map<string, number>();
  const lengthFrom = (item: StudioItem): number => {
    const id = idOf(item);
    if (known.has(id)) return known.get(id)!;
    // This zero stands while the item is still being measured, so a way that comes back finds it
    // and the recursion ends. With a to b and b to a, b finds 0 for a and gets 1, and a gets 2.
    known.set(id, 0);
    const following = nextsOf(item).flatMap(next => graph.find(next) ?? []);
    const length = 1 + Math.max(0, ...following.map(lengthFrom));
    known.set(id, length);
    return length;
  };
  // Measured from the first start alone; a scene without one gives 1, even when it is empty.
  const start = items.find(({ frs }) => frs);
  return start ? lengthFrom(start) : 1;
}
