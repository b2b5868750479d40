/**
 * Keeps a copy of each scene on which authors work, so that they can go back to it: as it stood before the day's first change.
 * The change that comes first claims the day, in a document of its own, and only its job reads the scene. Of what else has
 * changed by then, each job knows how it was before.
 */
import type { Data } from '../../src/platform/documents/values.ts';
import { projectPlace } from '../../src/studio/places.ts';
import { CLOCKS_DIFFER_MS, LARGEST_DOCUMENT_BYTES } from '../limits.ts';
import { Refusal } from '../refusal.ts';
import type { WrittenJob } from './index.ts';
import { isTooMuch } from './too-much.ts';

interface Day {
  day: number;
  /** The change that claimed it. */
  by: string;
  /** When the scene had been read. What changes later is in the copy as it was. */
  readAt: number | null;
  /** By the item: how it was before its first change. */
  was: Record<string, { when: number; data: Data | null }>;
}

interface Copy {
  at: number;
  items: Data[];
}

const DAY_MS = 86_400_000;

export const copyScene: WrittenJob = async written => {
  const { at, when = Date.now(), data } = written;
  try {
    await keepCopy(written, when);
  } catch (error) {
    if (!isTooMuch(error)) throw error;
    // The scene keeps its last copy, and nobody looks again that day.
    const over: Day = { day: dayOf(when), by: at['item'], readAt: 0, was: {} };
    await data.write({ type: 'set', path: claimOf(at), data: over });
  }
};

const dayOf = (when: number) => Math.floor(when / DAY_MS);
const claimOf = ({ project, scene }: Record<string, string>) => ['trove', 'days', project, scene];

async function keepCopy({ at, before = null, data }: Parameters<WrittenJob>[0], when: number): Promise<void> {
  const { project, scene, item } = at as Record<'project' | 'scene' | 'item', string>;
  const place = ['trove', 'scenes', project, scene];
  const replaced = ['trove', 'replaced', project, scene];
  const claim = claimOf(at);
  const day = dayOf(when);
  const isOver = (last: Day | null) =>
    !!last && (last.day > day || (last.day === day && last.readAt !== null && when > last.readAt + CLOCKS_DIFFER_MS));
  if (isOver(await data.get<Day>(claim))) return;

  const claimed = await data.transaction(async ({ get, set }) => {
    const [last, copy] = [await get<Day>(claim), await get<Copy>(place)];
    if (isOver(last)) return null;
    const today = last?.day === day ? last : { day, by: item, readAt: null, was: {} };
    const known = today.was[item];
    if (known && when >= known.when) return today;
    const next = { ...today, was: { ...today.was, [item]: { when, data: before } } };
    if (next.readAt === null) {
      set(claim, next);
      return next;
    }
    const isOfToday = !!copy && Math.floor(copy.at / DAY_MS) === day;
    const items = asBefore(isOfToday ? copy.items : [], next);
    // When all lines turn out to be new, the scene was empty before, and the last copy comes back.
    const earlier = isOfToday && !items.length ? await get<Copy>(replaced) : null;
    set(claim, next);
    if (items.length || isOfToday) set(place, earlier ?? { at: isOfToday ? copy.at : when, items });
    return next;
  });
  if (claimed?.by !== item || claimed.readAt !== null) return;

  const found: Data[] = [];
  let letters = 0;
  for await (const { data: held } of data.listAll(projectPlace(project, 'scenes', scene, 'items'))) {
    found.push(held);
    letters += JSON.stringify(held).length;
    if (letters > LARGEST_DOCUMENT_BYTES) throw new Refusal('invalid-argument', 'The scene is too large for a copy');
  }
  await data.transaction(async ({ get, set }) => {
    const [today, copy] = [await get<Day>(claim), await get<Copy>(place)];
    if (today?.day !== day || today.readAt !== null) return;
    const items = asBefore(found, today);
    set(claim, { ...today, readAt: Date.now() });
    // Whoever has emptied a scene by mistake finds it in the last copy.
    if (!items.length) return;
    set(place, { at: when, items });
    if (copy) set(replaced, copy);
  });
}

function asBefore(items: readonly Data[], { was }: Day): Data[] {
  const old = Object.values(was).flatMap(({ data }) => (data ? [data] : []));
  const untouched = items.filter(({ i }) => !Object.hasOwn(was, String(i)));
  return [...untouched, ...old];
}
