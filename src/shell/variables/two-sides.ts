/**
 * Brings two versions of a record together when both sides have changed it. `before` is what both had last, so that each
 * change is told from what merely stayed. Where both have changed the same field, ours holds.
 */

export type Item = Readonly<Record<string, unknown>>;

/** Into one, or more if both are to stay. */
type Merge = (before: Item | undefined, ours: Item, theirs: Item) => readonly Item[];

export function mergeFields(before: Item = {}, ours: Item, theirs: Item): Item {
  const merged = Object.keys({ ...ours, ...theirs }).map(name => {
    const [was, our, their] = [before, ours, theirs].map(side => side[name]);
    const isTheirs = isSame(our, was) || (our === undefined && !isSame(their, was));
    return [name, isTheirs ? their : our] as const;
  });
  return Object.fromEntries(merged.filter(([, value]) => value !== undefined));
}

/** Lists of items that are told apart by a field. What one side has taken out stays only if the other has changed it. */
export function mergeLists(
  field: string,
  before: readonly Item[],
  ours: readonly Item[],
  theirs: readonly Item[],
  merge: Merge,
): Item[] {
  const [was, our, their] = [before, ours, theirs].map(
    items => new Map(items.map(item => [item?.[field] ?? JSON.stringify(item), item])),
  );
  const orderOf = (side: typeof was, other: typeof was) => [...side.keys()].filter(key => other.has(key));
  // New items come last on either side.
  const isMovedHere = !isSame(orderOf(our, was), orderOf(was, our));
  const keys = new Set(isMovedHere ? [...our.keys(), ...their.keys()] : [...their.keys(), ...our.keys()]);
  return [...keys].flatMap(key => {
    const [ourItem, theirItem] = [our.get(key), their.get(key)];
    if (ourItem && theirItem) return merge(was.get(key), ourItem, theirItem);
    const left = (ourItem ?? theirItem)!;
    return isSame(left, was.get(key)) ? [] : [left];
  });
}

export function isSame(one: unknown, other: unknown): boolean {
  return one === other || JSON.stringify(one) === JSON.stringify(other);
}
