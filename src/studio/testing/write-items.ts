/** Writes the items of a scene as they are read: `write(say('mara', 'Hm.', 'Hm.'), choose(['Go', 'Geh', …], …))`. */
import { QUERY, SETTING, type StudioItem, type StudioOption } from '../records.ts';

type Step = (next: string, id: () => string, items: StudioItem[]) => string;
type Way = readonly [english: string, german: string, ...steps: Step[]];

/** In both languages; German is the one in which authors write. */
const texts = (english: string, german: string) => ({ m: german, m_DE: german, m_EN: english });

export const say =
  (c: string, english: string, german = english, more: Partial<StudioItem> = {}): Step =>
  (n, id, items) =>
    add(items, { i: id(), spl: false, c, n, ...texts(english, german), ...more });

export const set =
  (k: string, v: StudioItem['v'] = 'true'): Step =>
  (n, id, items) =>
    add(items, { i: id(), spl: false, t: SETTING, m: k, k, v, n });

/** What the player answers; all ways meet behind it. */
export const choose =
  (...ways: readonly Way[]): Step =>
  (next, id, items) => {
    const i = id();
    const options = ways.map(([english, german, ...steps]): StudioOption => {
      const option = { i: id(), c: 'user', ...texts(english, german) };
      return { ...option, n: chain(steps, next, id, items) };
    });
    return add(items, { i, spl: true, c: 'user', chs: options[0].i, m: options[0].m, o: options });
  };

/** Goes on by what was chosen before. */
export const ask =
  (k: string, isTrue: readonly Step[], isFalse: readonly Step[]): Step =>
  (next, id, items) => {
    const i = id();
    const ways = { true: isTrue, false: isFalse };
    const options = Object.entries(ways).map(([v, steps]) => ({
      i: id(),
      m: v,
      v: v as 'true' | 'false',
      n: chain(steps, next, id, items),
    }));
    return add(items, { i, spl: true, t: QUERY, m: k, k, chs: options[0].i, o: options });
  };

export function write(...steps: readonly Step[]): StudioItem[] {
  const items: StudioItem[] = [];
  let last = 1_000;
  const first = chain(steps, 'end', () => String(++last), items);
  return items
    .map(item => (item.i === first ? { ...item, frs: true } : item))
    .sort((a, b) => Number(a.i) - Number(b.i));
}

/** Written from the end, as each step names the next. */
function chain(steps: readonly Step[], next: string, id: () => string, items: StudioItem[]): string {
  const ids = steps.map(() => id());
  return steps.reduceRight((behind, step, place) => {
    let isOwn = true;
    const own = () => {
      const i = isOwn ? ids[place] : id();
      isOwn = false;
      return i;
    };
    return step(behind, own, items);
  }, next);
}

function add(items: StudioItem[], item: StudioItem): string {
  items.push({ ...item, ath: item.ath ?? null });
  return item.i;
}
