/**
 * What the player writes and arranges: the scrapbook, the answers of the profile, and who sits on which seat there. Each is
 * one variable, and two phones may change it at once: then what has changed here is laid over what the account holds.
 */
import { freshId } from '../../platform/documents/values.ts';
import { isSame, Item, mergeFields, mergeLists } from './two-sides';
import { VarValue } from './variable-values';

interface RecordRules {
  merge(before: unknown, ours: unknown, theirs: unknown): unknown;
  /** What somebody has written in it since then. */
  since(before: unknown, now: unknown): unknown;
}

const RECORDS = {
  scrapbook: {
    merge: (before, ours, theirs) => {
      const [was, our, their] = [before, ours, theirs].map(book => itemsOf(book, 'pages'));
      return { v: 1, pages: mergeLists('key', was, our, their, mergePages) };
    },
    since: (before, now) => ({ pages: newItems('key', itemsOf(before, 'pages'), itemsOf(now, 'pages'), newOfPage) }),
  },
  me_album: {
    merge: (before, ours, theirs) => mergeFields(itemOf(before), itemOf(ours), itemOf(theirs)),
    since: (before, now) =>
      Object.fromEntries(Object.entries(itemOf(now)).filter(([name, value]) => !isSame(value, itemOf(before)[name]))),
  },
  me_people: {
    merge: (before, ours, theirs) => {
      const [was, our, their] = [before, ours, theirs].map(listOf);
      return mergeLists('k', was, our, their, (...seats) => [mergeFields(...seats)]);
    },
    since: (before, now) =>
      newItems('k', listOf(before), listOf(now), (was, seat) => (isSame(was, seat) ? [] : [seat])),
  },
} satisfies Record<string, RecordRules>;

export type RecordKey = keyof typeof RECORDS;
export const RECORD_KEYS = Object.keys(RECORDS) as RecordKey[];

/** What the player has written on a page of the scrapbook or on an item there. */
const WORDS = ['title', 'text', 'caption'];
/** Texts of the profile begin with it. */
const MARK = 'u:';

export function isRecord(key: string): key is RecordKey {
  return Object.hasOwn(RECORDS, key);
}

/** All as the variables hold them; `before` is what both sides had last, or null when nobody knows. */
export function mergeRecords(key: RecordKey, before: VarValue, ours: VarValue, theirs: VarValue): VarValue {
  if (theirs === null || theirs === before) return ours;
  if (ours === null || ours === before || ours === theirs) return theirs;
  const [was, our, their] = [before, ours, theirs].map(read);
  if (our === undefined || their === undefined) return our === undefined ? theirs : ours;
  return written(key, RECORDS[key].merge(was, our, their));
}

/**
 * What an account has, with what a guest has written here since `before`. New pages come behind the account's; where both
 * have answered the same, the account's answer holds.
 */
export function withGuests(key: RecordKey, account: VarValue, before: VarValue, now: VarValue): VarValue {
  if (account === null && before === null) return now;
  const [was, is] = [before ?? 'none', now ?? 'none'].map(read);
  const own = is && RECORDS[key].since(was, is);
  const isEmpty = !Object.keys(key === 'scrapbook' ? itemsOf(own, 'pages') : itemOf(own)).length;
  if (isEmpty) return account;
  const guests = written(key, own);
  return key === 'scrapbook' ? mergeRecords(key, null, guests, account) : mergeRecords(key, null, account, guests);
}

function newItems(
  field: string,
  before: readonly Item[],
  now: readonly Item[],
  newOf: (was: Item, item: Item) => readonly Item[],
): Item[] {
  const known = new Map(before.map(item => [item?.[field], item]));
  return now.flatMap(item => {
    const was = known.get(item?.[field]);
    return was ? newOf(was, item) : [item];
  });
}

/** New notes, and those that say something else by now, on a page of their own. */
function newOfPage(was: Item, page: Item): Item[] {
  const hasNewWords = (before: Item, now: Item) => WORDS.some(field => now[field] && now[field] !== before[field]);
  const newOf = (before: Item, entry: Item) => (hasNewWords(before, entry) ? [entry] : []);
  const entries = newItems('key', itemsOf(was, 'entries'), itemsOf(page, 'entries'), newOf);
  const title = page['title'] === was['title'] ? '' : page['title'];
  return entries.length || title ? [{ ...page, key: freshId(), title, entries }] : [];
}

function mergePages(before: Item | undefined, ours: Item, theirs: Item): Item[] {
  const [was, our, their] = [before, ours, theirs].map(page => itemsOf(page, 'entries'));
  const page = mergeFields(before, ours, theirs);
  const entries = mergeLists('key', was, our, their, (...entry) => {
    const merged = mergeFields(...entry);
    return [merged, ...notesOf(entry[0], merged, entry[2])];
  });
  return [{ ...page, entries: [...entries, ...notesOf(before, page, theirs)] }];
}

/** Where both phones have written in the same place, the other one's words get a note of their own. */
function notesOf(before: Item = {}, merged: Item, theirs: Item): Item[] {
  const lost = WORDS.map(field => [theirs[field], merged[field] ?? '', before[field]]).filter(
    ([text, kept, was]) => text && text !== was && !String(kept).includes(String(text)),
  );
  return lost.map(([text]) => ({ key: freshId(), kind: 'text', text, font: theirs['font'] ?? 'pen' }));
}

/** Undefined for what nobody can read. */
function read(stored: VarValue): unknown {
  if (stored === 'none') return {};
  const text = String(stored);
  try {
    return JSON.parse(decodeURIComponent(text.startsWith(MARK) ? text.slice(MARK.length) : text)) ?? undefined;
  } catch {
    return undefined;
  }
}

function written(key: RecordKey, record: unknown): string {
  // As the pages that write these records do.
  return (key === 'scrapbook' ? '' : MARK) + encodeURIComponent(JSON.stringify(record)).replaceAll("'", '%27');
}

function itemOf(record: unknown): Item {
  return typeof record === 'object' && record !== null ? (record as Item) : {};
}

function itemsOf(record: unknown, field: string): readonly Item[] {
  return listOf(itemOf(record)[field]);
}

function listOf(record: unknown): readonly Item[] {
  return Array.isArray(record) ? record : [];
}
