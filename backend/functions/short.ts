/**
 * What players have written, as it stands in lists that everybody reads: nobody makes them long for all others. It may be of
 * any kind, as authors can also write by other means than the studio.
 */

/** Names and tags. */
const MOST_LETTERS = 100;
const MOST_ENTRIES = 50;
/** Descriptions, warnings and how a chat begins. */
export const MOST_LETTERS_OF_TEXT = 1_000;
/** Ids, and addresses of pictures: cut, they would lead nowhere. */
export const MOST_LETTERS_OF_MARK = 500;

export function short(text: unknown, most = MOST_LETTERS): string {
  if (typeof text !== 'string') return '';
  // A letter of two halves stays whole or goes.
  const beginning = text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '');
  // Without a copy, it would keep the whole text in memory.
  return JSON.parse(JSON.stringify(beginning));
}

export function few<T>(list: unknown): T[] {
  return Array.isArray(list) ? list.filter(entry => entry != null).slice(0, MOST_ENTRIES) : [];
}
