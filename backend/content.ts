/** The documents that the makers ship: read at start, kept in memory, and read again when a file changes. */
import { existsSync, readdirSync, readFileSync, watch } from 'node:fs';
import { join, relative } from 'node:path';
import { isPathSegment, type Found } from '../src/platform/documents.ts';
import { storable, type Data } from '../src/platform/embedded/values.ts';

const RELOADS_AFTER_MS = 100;
const LARGEST_DOCUMENT = 1024 * 1024;

const LANGUAGES = new Set(['DE', 'EN', 'ES', 'FR', 'IT', 'JA', 'KO', 'NL', 'PL', 'PT', 'TR']);
/** Named with a language behind: `episodes_FR`. German has none. */
const NAMED_BY_LANGUAGE = /^(contacts|echoes|echoesInfo|episodes|meta)(?:_([A-Z]{2}))?$/;
/** Community stories say themselves in which languages they exist. */
const OWN_LANGUAGES = ['cugc', 'feeds'];

export class ContentError extends Error {}

export class Content {
  private collections = new Map<string, Map<string, Data>>();

  constructor(documents: Record<string, object> = {}) {
    this.replace(documents);
  }

  replace(documents: Record<string, object>): void {
    const collections = new Map<string, Map<string, Data>>();
    for (const [path, data] of Object.entries(documents)) {
      const end = path.lastIndexOf('/');
      const collection = path.slice(0, end);
      if (!collections.has(collection)) collections.set(collection, new Map());
      collections.get(collection)!.set(path.slice(end + 1), data as Data);
    }
    this.collections = collections;
  }

  /** Whether the document itself is here, not only its English form. */
  has(path: readonly string[]): boolean {
    return this.own(path) !== undefined;
  }

  get(path: readonly string[]): Data | null {
    const own = this.own(path);
    if (own) return own;
    const english = inEnglish(path);
    const standIn = english && this.own(english.path);
    return standIn ? speaking(english.language, standIn) : null;
  }

  list(path: readonly string[]): Found<Data>[] {
    const found = new Map<string, Data>();
    const english = inEnglish(path);
    if (english) {
      for (const [id, data] of this.collection(english.path)) found.set(id, speaking(english.language, data));
    }
    for (const [id, data] of this.collection(path)) found.set(id, data);
    return Array.from(found, ([id, data]) => ({ id, data }));
  }

  private own(path: readonly string[]): Data | undefined {
    return this.collection(path.slice(0, -1)).get(path.at(-1)!);
  }

  private collection(path: readonly string[]): ReadonlyMap<string, Data> {
    return this.collections.get(path.join('/')) ?? new Map();
  }
}

/** Where the English form lies of what a path holds in another language. */
function inEnglish(path: readonly string[]): { path: string[]; language: string } | null {
  const [root, ...rest] = path;
  const named = NAMED_BY_LANGUAGE.exec(root);
  if (named) {
    const [, name, language = 'DE'] = named;
    return language === 'EN' || !LANGUAGES.has(language) ? null : { path: [`${name}_EN`, ...rest], language };
  }
  if (OWN_LANGUAGES.every((segment, i) => path[i] === segment)) return null;
  const at = path.findIndex((segment, i) => i > 0 && LANGUAGES.has(segment));
  return at < 0 || path[at] === 'EN' ? null : { path: path.with(at, 'EN'), language: path[at] };
}

/** A scene in English counts as written for who asked, or the chat would offer to start it again in their language. */
function speaking(language: string, data: Data): Data {
  const info = data['info'] as Data | undefined;
  return info?.['lang'] === 'EN' ? { ...data, info: { ...info, lang: language } } : data;
}

/** All documents of the folders; what lies in a later folder covers the earlier ones. */
export function readDocuments(folders: readonly string[]): Record<string, object> {
  const documents: Record<string, object> = {};
  for (const folder of folders) {
    const places = new Map<string, string>();
    for (const name of filesIn(folder)) {
      const file = join(folder, name);
      for (const [path, data] of Object.entries(readFile(file))) {
        const other = places.get(path);
        if (other) throw new ContentError(`${relative('', file)}: "${path}" stands in ${relative('', other)}, too`);
        places.set(path, file);
        documents[path] = data;
      }
    }
  }
  return documents;
}

/** Tells when a file has changed. */
export function watchDocuments(folders: readonly string[], changed: () => void): () => void {
  let timer: NodeJS.Timeout | undefined;
  const watchers = folders
    .filter(folder => existsSync(folder))
    .map(folder =>
      watch(folder, () => {
        // A file that is being written changes several times.
        clearTimeout(timer);
        timer = setTimeout(changed, RELOADS_AFTER_MS);
      }),
    );
  return () => {
    clearTimeout(timer);
    for (const watcher of watchers) watcher.close();
  };
}

function filesIn(folder: string): string[] {
  try {
    return readdirSync(folder)
      .filter(name => name.endsWith('.json'))
      .sort();
  } catch {
    return [];
  }
}

function readFile(file: string): Record<string, object> {
  const text = readFileSync(file, 'utf8');
  const fail = (position: number, reason: string) => {
    const line = text.slice(0, position).split('\n').length;
    return new ContentError(`${relative('', file)}:${line}: ${reason}`);
  };

  let documents: Record<string, object>;
  try {
    documents = JSON.parse(text);
  } catch (error) {
    const [reason] = (error as Error).message.split(/ in JSON at|, (?:\.\.\.)?"/);
    throw fail(errorPosition(text), reason);
  }
  if (typeof documents !== 'object' || documents === null || Array.isArray(documents))
    throw fail(0, 'No documents by their paths');
  for (const [path, data] of Object.entries(documents)) {
    const reason = whyNoDocument(path, data);
    if (reason) throw fail(Math.max(0, text.indexOf(JSON.stringify(path))), reason);
  }
  const seen = new Set<string>();
  // The parser keeps the last of two documents with one name and says nothing.
  for (const { 1: name, index } of text.matchAll(/"([^"\\]+\/[^"\\]+)"\s*:/g)) {
    if (seen.has(name) && name in documents) throw fail(index, `"${name}" stands here for the second time`);
    seen.add(name);
  }
  return documents;
}

function whyNoDocument(path: string, data: unknown): string | null {
  const segments = path.split('/');
  if (segments.length % 2 || !segments.every(isPathSegment)) return `"${path}" is no document path`;
  if (typeof data !== 'object' || data === null || Array.isArray(data)) return `"${path}" is no record`;
  if (JSON.stringify(data).length > LARGEST_DOCUMENT) return `"${path}" is larger than 1 MiB`;
  try {
    storable(data, () => null);
    return null;
  } catch (error) {
    return `"${path}": ${(error as Error).message}`;
  }
}

/** Where a text stops being JSON; the parser names the place only for some errors. */
function errorPosition(text: string): number {
  let good = 0;
  let bad = text.length;
  while (bad - good > 1) {
    const middle = (good + bad) >> 1;
    if (isCutShort(text.slice(0, middle))) good = middle;
    else bad = middle;
  }
  return good;
}

/** Whether the only fault of a text is that it ends too early. */
function isCutShort(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch (error) {
    const { message } = error as Error;
    const position = /at position (\d+)/.exec(message);
    return position ? Number(position[1]) === text.length : message.startsWith('Unexpected end');
  }
}
