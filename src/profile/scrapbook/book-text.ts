/** The scrapbook as one text, in which story variables lose no character. */
import { ScrapbookLeaf } from './entries';

const VERSION = 1;

export function writeBook(pages: readonly ScrapbookLeaf[]): string {
  // Variables drop quotation marks and apostrophes.
  return encodeURIComponent(JSON.stringify({ v: VERSION, pages })).replaceAll("'", '%27');
}

/** Null for what is no book. */
export function readBook(stored: unknown): ScrapbookLeaf[] | null {
  if (stored === null || stored === undefined || stored === '' || stored === 'none') return [];
  const pages = decode(stored)?.pages;
  return Array.isArray(pages) ? pages.filter(isLeaf) : null;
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
