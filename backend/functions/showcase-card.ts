/** What the community's showcase tells of a story, and of each of its chats. */
import type { CommunityStoryEntry } from '../../src/community/records.ts';
import type { StoredBeat } from '../../src/engine/beats.ts';
import type { Scene, StoryboardInfo } from '../../src/engine/story-format.ts';
import { looksOf } from '../../src/studio/lettering/look-keys.ts';
import { teaserOf } from '../../src/studio/model/teaser.ts';
import type { CatalogueEntry, ProjectMeta } from '../../src/studio/records.ts';
import { few, MOST_LETTERS_OF_MARK, MOST_LETTERS_OF_TEXT, short } from './short.ts';

/**
 * Gap in progress between neighbouring beats: three openings end up at 100, 200 and 300.
 */
const BEAT_STEP = 100;
/**
 * Each is looked up twice in the catalogue entry, as `bdg_…` and as `a_bdg_…`.
 */
const BADGES = ['edt', 'can', 'fav', 'pop', 'fin', 'ptu', 'cmt'];

/**
 * The unknown fields hold whatever authors stored, so castOf and cardOf check their kind before
 * use.
 */
export interface Episode extends StoryboardInfo {
  priv?: boolean;
  msgc?: unknown;
  meta?: unknown;
  athrs?: unknown;
  cnts?: unknown;
}

/** All but its place among the others. */
export type Opening = Omit<StoredBeat, 'i' | 'prog' | 'nr' | 'end'>;

/**
 * A scene without `sc` or without a teaser still gives a full opening: the missing texts become
 * empty, and `msgs` is 0.
 */
export function openingOf(feed: string, { info, messages }: Scene): Opening {
  const { i, n, im } = info.sc ?? {};
  const { txt, msgs } = teaserOf(messages) ?? { txt: '', msgs: 0 };
  return {
    t: short(info.t),
    prj: feed,
    scn: info.i,
    cid: short(i, MOST_LETTERS_OF_MARK),
    n: short(n),
    pic: short(im, MOST_LETTERS_OF_MARK),
    feed,
    time: '---',
    txt: short(txt, MOST_LETTERS_OF_TEXT),
    msgs,
  };
}

/**
 * Numbers follow the order of the array alone, so whoever calls this has to sort and filter first.
 * Of two openings, the second gets `i` "200", `nr` 2 and `end`.
 */
export function toBeats(openings: readonly Opening[]): StoredBeat[] {
  return openings.map((opening, place) => {
    const prog = (place + 1) * BEAT_STEP;
    const isLast = place === openings.length - 1;
    return { i: String(prog), prog, nr: place + 1, ...opening, ...(isLast && { end: true }) };
  });
}

export const castOf = ({ cnts }: Episode) =>
  few<Record<'id' | 'im' | 'n', unknown>>(cnts).map(({ id, im, n }) => ({
    id: short(id, MOST_LETTERS_OF_MARK),
    im: short(im, MOST_LETTERS_OF_MARK),
    n: short(n),
  }));

/**
 * Needs at least one beat, as `pmax` is the progress of the last one: 300 for three.
 */
export function cardOf(
  id: string,
  episode: Episode,
  entry: CatalogueEntry | null,
  beats: readonly StoredBeat[],
): CommunityStoryEntry {
  // `??` replaces only null and undefined; a text or number stays, and its missing fields read as
  // undefined.
  const meta = (episode.meta ?? {}) as Partial<Record<keyof ProjectMeta, unknown>>;
  const warning = short(meta.ind, MOST_LETTERS_OF_TEXT);
  // Either of the two fields is enough. Without an entry all are false, and the card then leaves
  // them out altogether.
  const badges = BADGES.map(badge => [`bdg_${badge}`, !!(entry?.[`bdg_${badge}`] || entry?.[`a_bdg_${badge}`])]);
  return {
    t: short(episode.n),
    d: short(episode.d, MOST_LETTERS_OF_TEXT),
    im: short(episode.im, MOST_LETTERS_OF_MARK),
    msgc: typeof episode.msgc === 'number' ? episode.msgc : 0,
    ...looksOf(id),
    priv: !!episode.priv,
    pmax: beats.at(-1)!.prog,
    athrs: few<{ n?: unknown }>(episode.athrs).map(({ n }) => ({ n: short(n) })),
    tgs: few(meta.tgs)
      .map(tag => short(tag))
      .filter(Boolean),
    spo: few<{ t?: unknown }>(meta.spo)
      .map(({ t }) => short(t))
      .filter(Boolean),
    ...(warning && { wrn: warning }),
    ...Object.fromEntries(badges.filter(([, holds]) => holds)),
  };
}
