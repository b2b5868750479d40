/**
 * One way through a scene, as it reads when at each fork the shown answer is followed. Which one that is, each author
 * decides for themselves.
 */
import { forks, Graph, shownOption, type Shown } from '../item-graph';
import { isQuery, isSetting, type StudioItem } from '../records';

/** An item as it stands on the path. A fork has the text, speaker and link of its shown answer. */
export interface PathItem extends StudioItem {
  /** On the left, where others speak. */
  lft: boolean;
  /** An answer that still waits for its text. */
  placeholderOption: boolean;
  /** The item before is said by the same contact, so that name and picture need not come again. */
  sameContact: boolean;
  /** Nothing follows yet. */
  canGetLinked: boolean;
  /** What follows is also reached from elsewhere. */
  linkCanBeBroken: boolean;
  /** The variable is set to, or asked for, "true". */
  checked: boolean;
  song: boolean;
  ach: boolean;
}

export const PLACEHOLDERS: readonly string[] = ['Option 1', 'Option 2'];

export const openEnd = (next: string | null | undefined) => !next || next === 'end';

export function shortened(text = '', letters: number): string {
  return text.length > letters ? `${text.slice(0, letters)}...` : text;
}

export function pathOf(items: readonly StudioItem[], shown: Shown): PathItem[] {
  const graph = new Graph(items.map(item => (item.spl ? { ...item, chs: shownOption(item, shown)?.i } : item)));
  const passed = new Set<string>();
  // What begins later stands first, and nothing stands twice.
  let steps: StudioItem[] = [];
  for (const start of graph.steps.filter(({ frs }) => frs)) {
    const chain = graph.shownPath(start).filter(({ i }) => !passed.has(i));
    for (const { i } of chain) passed.add(i);
    steps = [...chain, ...steps];
  }
  return steps.map((step, place) => toPathItem(step, steps[place - 1], graph));
}

/** Lines that are as they were stay the same objects, so that only what has changed is drawn anew. */
export function keepUnchanged(path: readonly PathItem[], before: readonly PathItem[] = []): readonly PathItem[] {
  const known = new Map(before.map(item => [item.i, item]));
  return path.map(item => {
    const old = known.get(item.i);
    return old && isSame(old, item) ? old : item;
  });
}

function isSame(a: PathItem, b: PathItem): boolean {
  const keys = Object.keys(a) as (keyof PathItem)[];
  return keys.length === Object.keys(b).length && keys.every(key => a[key] === b[key]);
}

function toPathItem(step: StudioItem, before: StudioItem | undefined, graph: Graph<StudioItem>): PathItem {
  const option = step.spl ? step.o?.find(({ i }) => i === step.chs) : undefined;
  const said = option ? { ...step, m: option.m, c: option.c, n: option.n } : step;
  const text = said.m ?? '';
  return {
    ...said,
    lft: !step.spl,
    placeholderOption: !!option && !isQuery(step) && PLACEHOLDERS.includes(text),
    sameContact: !step.spl && !!before && isPlain(before) && before.c === step.c && !before.sys && !step.sys,
    canGetLinked: openEnd(said.n),
    linkCanBeBroken: isReachedTwice(graph, said.n, option?.i ?? step.i),
    checked: isSetting(step) ? step.v === 'true' : option?.v === 'true',
    sugg: option ? !!option.sugg : step.sugg,
    img: step.img || text.startsWith('IMG: '),
    song: text.startsWith('SONG: '),
    ach: isSetting(step) && !!step.k?.startsWith('ach_'),
  };
}

const isPlain = (item: StudioItem) => !forks(item) && !isSetting(item);

/** The lines that a contest brings lead to each other; such links do not count as a second way. */
function isReachedTwice(graph: Graph<StudioItem>, next: string | null | undefined, holder: string): boolean {
  if (openEnd(next)) return false;
  return graph
    .linksTo(next!)
    .some(({ step, option }) => (option?.i ?? step.i) !== holder && (!option || !step.pres || !graph.find(next)?.pres));
}
