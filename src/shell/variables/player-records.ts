/**
 * What the player writes and arranges: the scrapbook, the answers of the profile, and who sits on which seat there. Each is
 * one variable, and two phones may change it at once: then what has changed here is laid over what the account holds.
 */
import { freshId } from '../../platform/documents/values.ts';
import { Item, mergeFields, mergeLists } from './two-sides';
import { VarValue } from './variable-values';

type Merge = (before: unknown, ours: unknown, theirs: unknown) => unknown;

const RECORDS = {
  scrapbook: (before, ours, theirs) => {
    const [was, our, their] = [before, ours, theirs].map(book => itemsOf(book, 'pages'));
    return { v: 1, pages: mergeLists('key', was, our, their, mergePages) };
  },
  me_album: (before, ours, theirs) => mergeFields(itemOf(before), itemOf(ours), itemOf(theirs)),
  me_people: (before, ours, theirs) => {
    const [was, our, their] = [before, ours, theirs].map(listOf);
    return mergeLists('k', was, our, their, (...seats) => [mergeFields(...seats)]);
  },
} satisfies Record<string, Merge>;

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
  return written(RECORDS[key](was, our, their), key === 'scrapbook' ? '' : MARK);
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

function written(record: unknown, mark: string): string {
  // As the pages that write these records do.
  return mark + encodeURIComponent(JSON.stringify(record)).replaceAll("'", '%27');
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
