/** The records of the bookshop, and what follows from them: in which language a book is read, how long it takes. */
import { twoDigits } from '../../kit/clock-text';
import { mediaUrl } from '../../platform/media';
import type { OpeningHours } from '../shop/opening-hours';

/** Seconds by the language of a recording. */
export type Durations = Readonly<Record<string, number>>;

export interface BookChapter {
  /** Counted from 1; 0 is the opening. */
  n: number;
  title: string;
  dur: Durations;
}

export interface BookSummary {
  id: string;
  title?: string;
  author?: string;
  narrator?: string;
  cat?: string;
  cover?: string;
  tone?: string;
  /** The ornament of its cover, from 0 to 3. */
  motif?: number;
  languages?: readonly string[];
  durS?: Durations;
  chapterCount?: number;
}

export interface Audiobook extends BookSummary {
  type: 'book';
  active?: boolean;
  title: string;
  author: string;
  /** "the author" when they read it themselves. */
  narrator: string;
  year?: number;
  rating?: number;
  blurb: string;
  chapters: readonly BookChapter[];
  pubAt?: string;
  /** The opening that is read before the first chapter. */
  introS?: Durations;
  keeperNote?: string;
  keeperSig?: string;
  /** Only who looks for it finds it. */
  secret?: boolean;
}

export interface BookCategory {
  id: string;
  name: string;
  tone: string;
}

export interface BookstoreMeta {
  shop: { name: string; hours: OpeningHours };
  banner: { morning: string[]; day: string[]; evening: string[]; closed: string[]; sub: string };
  categories?: BookCategory[];
  storefront: { featured?: BookSummary[]; newShelf?: BookSummary[]; oneEvening?: BookSummary[] };
}

export const TONE = '#3a342c';
const ENGLISH = 'EN';
const MINUTE = 60;

/** In which of its languages a book is read to a player. */
export function recordedIn({ languages = [] }: BookSummary, interfaceLang: string): string {
  const wanted = interfaceLang.toUpperCase() || ENGLISH;
  return [wanted, ENGLISH].find(code => languages.includes(code)) ?? languages[0] ?? ENGLISH;
}

export const secondsIn = (durations: Durations | undefined, lang: string): number =>
  durations?.[lang] ?? durations?.[ENGLISH] ?? 0;

/** Without the opening. */
export const lengthOf = ({ chapters }: Audiobook, lang: string): number =>
  chapters.reduce((sum, { dur }) => sum + secondsIn(dur, lang), 0);

export const chapterUrl = (bookId: string, lang: string, n: number): string =>
  mediaUrl('bookstore', bookId, `${bookId}_${lang}_${n}.mp3`);

/** "1h 05m", or "42m". */
export function fmtDur(seconds: number): string {
  const minutes = Math.round(seconds / MINUTE);
  const hours = Math.floor(minutes / 60);
  return hours ? `${hours}h ${twoDigits(minutes % 60)}m` : `${minutes}m`;
}

/** A store document that lacks a part shows the rest. */
export function wholeStore(found: Partial<BookstoreMeta>): BookstoreMeta {
  return {
    ...found,
    shop: { name: '', hours: {}, ...found.shop },
    banner: { morning: [], day: [], evening: [], closed: [], sub: '', ...found.banner },
    storefront: found.storefront ?? {},
  };
}

/** What stands in for a book until its own record is here. */
export function placeholderOf(summary: BookSummary): Audiobook {
  return {
    ...summary,
    type: 'book',
    title: summary.title ?? '',
    author: summary.author ?? '',
    narrator: summary.narrator ?? '',
    blurb: '',
    chapters: [],
  };
}
