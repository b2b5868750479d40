/** A story as the catalogue lists it, and what its entry alone tells. */

/** A feed of beats, numbered episodes, or a story for two players. Any other kind is a single episode. */
type SpinoffKind = 'feed' | 'series' | 'coop' | (string & {});

export interface SpinoffInfo {
  /** Also the id of its feed or of its single episode. */
  id: string;
  /** Kind. */
  ty?: SpinoffKind;
  /** Title, and a shorter one for narrow places. */
  t: string;
  sho?: string;
  /** Teaser. */
  tsr?: string;
  /** Cover and applet picture: files in `images/`; the second may be a full address. */
  cov?: string;
  ico?: string;
  tags?: string[];
  /** Sections of the details: heading and text. */
  info?: { t: string; d: string }[];
  /** Series: what the ids of its episodes begin with, how many there are, and their titles. */
  bli?: string;
  eps?: number | string;
  epts?: string[];
  /** Release date, such as "2026-10-31". */
  rel?: string;
  /** False takes the story back everywhere. */
  live?: boolean;
  /** Only in the browser. */
  test?: boolean;
  /** Address of a trailer, or a film on the media host. */
  trl?: string;
  /** Group among the first stories that a new player can choose from: 1 or 2. */
  sl?: number;
  /** Order. */
  o?: number;
  /** Where the cover has its centre, in percent from the left. */
  fx?: number;
  /** The two lead characters' names. */
  leads?: { a: string; b: string };

  // What the player has done, added while the app runs.

  /** The story was started when this is neither absent nor 0: a feed's progress, otherwise the time of its last line. */
  touched?: number;
  /** When it was last played (ms). */
  playedAt?: number;
  /** Series: follows on the episode that was played last. */
  nextEpisodeId?: string;
}

/** `serials/<catalogue>/langs/<LANG>` */
export interface SpinoffCatalogue {
  spinoffs?: SpinoffInfo[];
  spinoffsNext?: SpinoffInfo[];
  spinoffsDuo?: SpinoffInfo[];
  /** About the stories as a whole: title, text and the address of a page. */
  info?: CatalogueInfo;
}

export interface CatalogueInfo {
  t?: string;
  d?: string;
  lnk?: string;
}

export function firstEpisodeId({ bli = '' }: SpinoffInfo): string {
  return `${bli}1`;
}

/** The number in an episode's id; null when it is no episode of this series. */
export function episodeNumber({ bli }: SpinoffInfo, episodeId: string): number | null {
  if (!bli || !episodeId.startsWith(bli)) return null;
  const digits = /^\d+/.exec(episodeId.slice(bli.length));
  return digits && Number(digits[0]);
}

export function episodeAfter(series: SpinoffInfo, episodeId: string): string {
  const number = episodeNumber(series, episodeId);
  if (number === null) return firstEpisodeId(series);
  const last = series.epts?.length || Infinity;
  return `${series.bli}${Math.min(number + 1, last)}`;
}

/** The start of that day, or 0 without a valid date. */
export function releaseTime(spinoff?: SpinoffInfo | null): number {
  const [year, month, day, ...rest] = String(spinoff?.rel ?? '')
    .split('-')
    .map(Number);
  return year && month && day && !rest.length ? new Date(year, month - 1, day).getTime() : 0;
}

/** The text has the day at "[date]". */
export function withDate(text: string, time: number, lang: string): string {
  return text.replace('[date]', () => dayName(new Date(time), lang));
}

function dayName(date: Date, lang: string): string {
  try {
    const locale = lang === 'PT' ? 'pt-PT' : lang.toLowerCase();
    return date.toLocaleDateString(locale, { month: 'long', day: 'numeric' });
  } catch {
    return date.toLocaleDateString();
  }
}
