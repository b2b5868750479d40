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
  // Variables drop quotation marks and apostrophes.
  return encodeURIComponent(text).replaceAll("'", '%27');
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
