/** How a community story looks wherever it is shown: its lettering, its colours, its length and its marks. */
import type { TextKey, Texts } from '../localization/english';
import { communityCoverUrl } from './cover-url';
import type { CommunityStoryEntry } from './records';

export interface ColorSet {
  key: string;
  /** Tints the page and its controls. */
  accent: string;
  /** For labels, icons and lines. */
  timber: string;
}

/**
 * The order matters in one place: the first set stands in for a colour that is missing or unknown.
 */
const COLOR_SETS: readonly ColorSet[] = [
  { key: 'russet', accent: '#8b4a3c', timber: '#a67c5a' },
  { key: 'sage', accent: '#4a6b66', timber: '#708c8a' },
  { key: 'pine', accent: '#2d4a3e', timber: '#4a6b66' },
  { key: 'blue', accent: '#4c6d90', timber: '#678a8e' },
  { key: 'storm', accent: '#2e7d8a', timber: '#4a9ba8' },
  { key: 'orange', accent: '#ff9b47', timber: '#ffb85c' },
  { key: 'gold', accent: '#9d6b47', timber: '#e8a82c' },
  { key: 'rose', accent: '#b8457a', timber: '#d45d8f' },
  { key: 'crimson', accent: '#e6334a', timber: '#ff4757' },
  { key: 'violet', accent: '#8b4a94', timber: '#a663b5' },
  { key: 'indigo', accent: '#6b5bb5', timber: '#a663b5' },
  { key: 'plum', accent: '#6b4c57', timber: '#8f6b7a' },
  { key: 'graphite', accent: '#686868', timber: '#a9a9a9' },
];

/**
 * Other names for the sets above. Each value has to be a `key` there, or the alias would end at
 * the first set.
 */
const ALIASES: Readonly<Record<string, string>> = {
  slate: 'blue',
  moss: 'pine',
  teal: 'storm',
  ocean: 'blue',
  wine: 'plum',
  rust: 'russet',
  amber: 'gold',
  charcoal: 'graphite',
};

/**
 * Rising limits, each exclusive, searched from the top: 299 messages are short, 300 are medium.
 * `Infinity` in the last row catches whatever is beyond 2,999.
 */
const LENGTHS: readonly (readonly [key: string, below: number, text: TextKey])[] = [
  ['very-short', 100, 'ugc_length_very_short'],
  ['short', 300, 'ugc_length_short'],
  ['medium', 1_000, 'ugc_length_medium'],
  ['long', 3_000, 'ugc_length_long'],
  ['very-long', Infinity, 'ugc_length_very_long'],
];

/**
 * Badges are shown in this order, whatever the order in the story. `as const` keeps the literal
 * keys, from which `Badge` takes its type.
 */
const BADGES = [
  ['bdg_edt', 'ugc_badge_editors'],
  ['bdg_can', 'ugc_badge_canon'],
  ['bdg_fav', 'ugc_badge_fans'],
  ['bdg_pop', 'ugc_badge_popular'],
  ['bdg_fin', 'ugc_badge_finisher'],
  ['bdg_ptu', 'ugc_badge_pageturner'],
  ['bdg_cmt', 'ugc_badge_comments'],
] as const satisfies readonly (readonly [keyof CommunityStoryEntry, TextKey])[];

const GENRES: Readonly<Record<string, TextKey>> = {
  crime: 'ugc_genre_crime',
  romance: 'ugc_genre_romance',
  horror: 'ugc_genre_horror',
  apocalypse: 'ugc_genre_apocalypse',
  comedy: 'ugc_genre_comedy',
};

export interface Badge {
  key: (typeof BADGES)[number][0];
  label: string;
}

/**
 * `hasOwn` keeps inherited names such as `constructor` from being taken for aliases. `teal`
 * becomes `storm` and finds its set, while `noir` finds none and gets russet.
 */
export function colorOf(col: string | undefined): ColorSet {
  const key = (Object.hasOwn(ALIASES, col ?? '') && ALIASES[col!]) || col;
  return COLOR_SETS.find(set => set.key === key) ?? COLOR_SETS[0];
}

/**
 * A known `len` decides, and `msgc` is not looked at. Otherwise the first limit above the count
 * does, so a story with neither counts as 0 messages and is very short.
 */
export function lengthText({ len, msgc = 0 }: CommunityStoryEntry, texts: Texts): string {
  const [, , text] = LENGTHS.find(([key]) => key === len) ?? LENGTHS.find(([, below]) => msgc < below)!;
  return texts[text];
}

/** `exactly`: only those that are marked with true itself. */
export function badgesOf(story: CommunityStoryEntry, texts: Texts, exactly = false): Badge[] {
  // By default any truthy mark counts, such as 1. A label without a text falls back to its text
  // key.
  return BADGES.filter(([key]) => (exactly ? story[key] === true : !!story[key])).map(([key, text]) => ({
    key,
    label: texts[text] || text,
  }));
}

/**
 * A genre that is not in the table, or has no text, is shown as it is written: `noir` stays noir.
 */
export function genreLabel(genre: string, texts: Texts): string {
  return (Object.hasOwn(GENRES, genre) && texts[GENRES[genre]]) || genre;
}

/** Nothing for a story without a cover. */
export const coverUrl = ({ im }: Pick<CommunityStoryEntry, 'im'>) => (im ? communityCoverUrl(im) : '');
