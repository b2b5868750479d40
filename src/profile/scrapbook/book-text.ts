/** The scrapbook as one text, in which story variables lose no character. */
import { ScrapbookLeaf } from './entries';

const VERSION = 1;

/** Every change saves the whole book, of which only one page has changed: the others are kept as they were written. */
const written = new WeakMap<ScrapbookLeaf, string>();

export function writeBook(pages: readonly ScrapbookLeaf[]): string {
  const texts = pages.map(page => {
    const text = written.get(page) ?? encode(JSON.stringify(page));
    written.set(page, text);
    return text;
  });
  return encode(`{"v":${VERSION},"pages":[`) + texts.join(encode(',')) + encode(']}');
}

export function hasChanged(page: ScrapbookLeaf): void {
  written.delete(page);
}

function encode(text: string): string {
  // Stored books hold neither quotation marks nor apostrophes.
  return encodeURIComponent(text).replaceAll("'", '%27');
}

/** Null for what is no book. */
export function readBook(stored: unknown): ScrapbookLeaf[] | null {
  if (stored === null || stored === undefined || stored === '' || stored === 'none') return [];
  const pages = decode(stored)?.pages;
  return Array.isArray(pages) ? pages.filter(isLeaf) : null;
}

/** The pages as they are by now, in the records that held them before. */
export function renewed(before: readonly ScrapbookLeaf[], now: readonly ScrapbookLeaf[]): ScrapbookLeaf[] {
  return inRecordsOf(before, now, (page, known) => {
    hasChanged(known);
    return { ...page, entries: inRecordsOf(known.entries, page.entries) };
  });
}

function inRecordsOf<T extends { key: string }>(
  before: readonly T[],
  now: readonly T[],
  merged: (item: T, known: T) => T = item => item,
): T[] {
  const records = new Map(before.map(record => [record.key, record]));
  return now.map(item => {
    const record = records.get(item.key);
    if (!record) return item;
    // A stored book may hold a key twice.
    records.delete(item.key);
    const fields = merged(item, record);
    for (const name of Object.keys(record)) if (!(name in fields)) delete record[name as keyof T];
    return Object.assign(record, fields);
  });
}

function decode(stored: unknown): { pages?: unknown } | null {
  if (typeof stored !== 'string') return null;
  try {
    return JSON.parse(decodeURIComponent(stored));
  } catch {
    return null;
  }
}

function isLeaf(page: unknown): page is ScrapbookLeaf {
  const { key, entries } = (page ?? {}) as Partial<ScrapbookLeaf>;
  return !!key && Array.isArray(entries);
}
