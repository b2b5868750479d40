/** Lays the stories out on the shelf: the rows of the composition, filled with what the catalogue holds for this player. */
import type { Texts } from '../../localization/english';
import { CompositionSection, LocalizedLabel, StoriesComposition } from '../../engine/spinoffs/composition';
import { SpinoffInfo } from '../../engine/spinoffs/spinoff-info';
import { RunningStory } from '../../engine/spinoffs/spinoff-progress';
import { kindLabel } from '../../engine/spinoffs/story-words';

/** `key` stays the same when the shelf is laid out anew, so that each row keeps its place. */
export type LibrarySection = { key: string } & (
  | { type: 'hero'; slides: SpinoffInfo[]; labels: Record<string, string>; autoplay: number }
  | { type: 'keepPlaying' }
  | { type: 'stories'; title: string; items: SpinoffInfo[]; perScreen: number; narrow: boolean }
  | { type: 'episodes'; title: string; series: SpinoffInfo; perScreen: number }
  | { type: 'heading'; label: string }
  | { type: 'spotlight'; items: SpinoffInfo[]; label: string }
);

export type Row<Type extends LibrarySection['type']> = Extract<LibrarySection, { type: Type }>;

/**
 * Everything that the layout depends on. `buildSections` reads nothing else and changes none of
 * it.
 */
export interface Shelf {
  composition: StoriesComposition;
  spinoffs: readonly SpinoffInfo[];
  running: readonly RunningStory[];
  lang: string;
  texts: Texts;
}

const PER_SCREEN = 2.3;
/** With more posters than this beside each other, there is less room for words. */
const NARROW_ABOVE = 2.2;
const LAST_ORDER = 99;
/** Stands for all stories that no section names. */
const REST = '*';
const LAST_PLAYED = 'lastPlayed';

/**
 * Works in two passes: first it collects what the rows name, so that `*` can mean the remainder,
 * then it builds the rows from top to bottom. The order matters, since `used` and `isMoving` carry
 * over from one row to the next and the upper row gets a story that two of them want.
 */
export function buildSections({ composition, spinoffs, running, lang, texts }: Shelf): LibrarySection[] {
  const rows = composition.sections ?? [];
  const live = spinoffs.filter(story => story.live !== false);
  const byId = new Map(live.map(story => [story.id, story]));
  const byOrder = [...live].sort((one, other) => orderOf(one) - orderOf(other));
  const isReturning = live.some(({ touched }) => touched);
  // Counts rows meant for the other kind of player too, and all hero candidates. A story named
  // only there does not turn up under `*`.
  const named = new Set(rows.flatMap(namedIn));
  const rest = byOrder.filter(({ id, ty }) => !named.has(id) && ty !== 'series').map(({ id }) => id);
  const used = new Set<string>();
  /** One carousel that moves by itself is enough. */
  let isMoving = false;

  // Tries the player's language, the text of the key, the label's English and then the fallback.
  // An empty string counts as missing at each step.
  const localized = (label: LocalizedLabel | undefined, key: string | undefined, fallback: string) =>
    label?.[lang] || (key && texts[key as keyof Texts]) || label?.['EN'] || fallback;

  /** Each story stands on the shelf once. */
  const take = (ids: readonly (string | undefined)[]) => {
    // The `Set` is needed because `used` is filled only after the whole list was looked up.
    // Without it `['s', 's']` would give the story twice.
    const taken = [...new Set(ids)].flatMap(id => (id && !used.has(id) && byId.get(id)) || []);
    for (const { id } of taken) used.add(id);
    return taken;
  };

  const pickHero = ({ newPlayer, returning, fallback }: Extract<CompositionSection, { type: 'hero' }>) => {
    const candidates = (isReturning ? returning : newPlayer) ?? [];
    // For a returning player the first candidate not yet touched wins; for a newcomer simply the
    // first that is live.
    const hero = candidates.find(id => byId.has(id) && !(isReturning && byId.get(id)!.touched));
    if (hero) return hero;
    return fallback === LAST_PLAYED ? (running.at(0)?.spinoff.id ?? byOrder.at(0)?.id) : fallback;
  };

  const build = (row: CompositionSection, key: string): LibrarySection | null => {
    switch (row.type) {
      case 'hero': {
        const { stories = [], labels } = row;
        // One known id in `stories` is enough to use that list. If rows above have taken all of
        // its stories, the hero is dropped and no other is picked.
        const slides = take(stories.some(id => byId.has(id)) ? stories : [pickHero(row)]);
        const labelOf = ({ id }: SpinoffInfo) => [id, localized(labels?.[id], undefined, '')];
        // Ends up 0 for a single slide, for a missing or non-positive value, and once a carousel
        // further up moves.
        const autoplay = (!isMoving && slides.length > 1 && positive(row.autoplay)) || 0;
        isMoving ||= autoplay > 0;
        return slides.length
          ? { key, type: row.type, slides, labels: Object.fromEntries(slides.map(labelOf)), autoplay }
          : null;
      }
      case 'keepPlaying':
        return { key, type: row.type };
      case 'stories': {
        // `*` is replaced where it stands, so `['a', '*']` puts `a` before the rest.
        const items = take((row.stories ?? []).flatMap(id => (id === REST ? rest : id)));
        const perScreen = positive(row.perScreen) ?? PER_SCREEN;
        const title = localized(row.title, row.titleKey, '');
        // The default of 2.3 posters is already narrow, while 2 is not.
        return items.length ? { key, type: row.type, title, items, perScreen, narrow: perScreen > NARROW_ABOVE } : null;
      }
      case 'episodes': {
        const series = byId.get(row.story);
        if (!series?.epts?.length) return null;
        // Marks the series without asking whether it is used. It may thus stand in a row above and
        // again here with its episodes, but rows below no longer get it.
        used.add(series.id);
        const title = localized(row.title, row.titleKey, series.t);
        return { key, type: row.type, title, series, perScreen: positive(row.perScreen) ?? PER_SCREEN };
      }
      case 'heading': {
        const label = localized(row.label, row.labelKey, '');
        return label ? { key, type: row.type, label } : null;
      }
      case 'spotlight': {
        const items = take([...(row.stories ?? []), row.story]);
        if (!items.length) return null;
        // Only `heading: false` silences the label. Otherwise the kind of the first story stands
        // in for a missing one.
        const label = row.heading === false ? '' : localized(row.label, row.labelKey, kindLabel(items[0], texts));
        return { key, type: row.type, items, label };
      }
      default:
        return null;
    }
  };

  return rows.flatMap((row, place) => {
    // Without `for` a row is for everyone. Any value other than `returning` means newcomers.
    if (row.for && (row.for === 'returning') !== isReturning) return [];
    // Numbered by place in the composition and not in the result, so a row that comes out empty
    // does not shift the keys below it.
    return build(row, `${row.type}-${place}`) ?? [];
  });
}

function namedIn(row: CompositionSection): (string | undefined)[] {
  switch (row.type) {
    case 'hero':
      return [...(row.stories ?? []), ...(row.newPlayer ?? []), ...(row.returning ?? [])];
    case 'stories':
      return row.stories ?? [];
    case 'episodes':
      return [row.story];
    case 'spotlight':
      return [...(row.stories ?? []), row.story];
    default:
      return [];
  }
}

/**
 * A missing, zero or non-numeric order counts as 99. Stories with equal order stay as the
 * catalogue has them, because the sort is stable.
 */
function orderOf({ o }: SpinoffInfo): number {
  return Number(o) || LAST_ORDER;
}

/**
 * Accepts numeric strings as well: `'3'` gives 3, while 0, negative values and words give null, so
 * that callers can use their default.
 */
function positive(value: unknown): number | null {
  return Number(value) > 0 ? Number(value) : null;
}
