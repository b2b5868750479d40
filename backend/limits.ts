/**
 * How much, how long and how often: all limits of the backend, each far above what an honest player meets. The hosted
 * project keeps those of what players write, too.
 */

/** What players write and others see, in letters; the screens cut most of it much earlier. */
export const LETTERS = {
  /** Ids, languages, versions, addresses of pictures. */
  mark: 500,
  /** Under which name somebody comments; there it stands in one line. */
  commenter: 32,
  /** Pseudonyms, people in stories, a row of authors. */
  name: 500,
  title: 1_000,
  comment: 1_000,
  /** What a story's only comment by a reader says: its field has no end. */
  review: 10_000,
  report: 2_000,
  /** Descriptions and notes. */
  description: 20_000,
  /** One message of a story. */
  message: 50_000,
} as const;

/** Entries of a list, such as the tags, the cast or the authors of a story. */
export const LONGEST_LIST = 1_000;

/** Phones' clocks go wrong, by a time zone or by half a day; what is dated later than that would stay first for ever. */
export const CLOCK_AHEAD_MS = 86_400_000;

/**
 * Votes for one entry, of which all but the first cost a ticket. Tickets lie on the phone: who has saved for months holds
 * some hundred, and nobody earns one in a minute for long.
 */
export const VOTES = { atOnce: 200, oneMoreAfterMs: 60_000 } as const;

/** Reactions and votes in polls: a finger that taps as fast as it can, and what a poor line has held back. */
export const TAPS = { atOnce: 30, oneMoreAfterMs: 300 } as const;
