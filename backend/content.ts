/** The documents that the makers ship: read at start, kept in memory, and read again when a file changes. */
import { existsSync, readdirSync, readFileSync, watch } from 'node:fs';
import { join, relative } from 'node:path';
import { isPathSegment, type Found } from '../src/platform/documents.ts';
import { storable, type Data } from '../src/platform/documents/values.ts';

const RELOADS_AFTER_MS = 100;
const LARGEST_DOCUMENT = 1024 * 1024;

/** All but English. */
const OTHERS = ['DE', 'ES', 'FR', 'IT', 'JA', 'KO', 'NL', 'PL', 'PT', 'TR'];
/** Named with a language behind: `episodes_FR`. German has none. */
const NAMED_BY_LANGUAGE = /^(contacts|echoes|echoesInfo|episodes|meta)(?:_([A-Z]{2}))?$/;
/** Community stories say themselves in which languages they exist, and whoever enters a contest is asked for one of its own. */
const OWN_LANGUAGES = /^cugc\/(feeds|presets)\//;

export class ContentError extends Error {}

export class Content {
  private collections = new Map<string, Map<string, Data>>();
  private paths = new Set<string>();

  constructor(documents: Record<string, object> = {}) {
    this.replace(documents);
  }

  replace(documents: Record<string, object>): void {
    const collections = new Map<string, Map<string, Data>>();
    for (const [path, data] of writtenOut(documents)) {
      const end = path.lastIndexOf('/');
      const collection = path.slice(0, end);
      if (!collections.has(collection)) collections.set(collection, new Map());
      collections.get(collection)!.set(path.slice(end + 1), data);
    }
    this.collections = collections;
    this.paths = new Set(Object.keys(documents));
  }

  /** Whether the document itself is here, not only its English form. */
  has(path: readonly string[]): boolean {
    return this.paths.has(path.join('/'));
  }

  get(path: readonly string[]): Data | null {
    return this.collections.get(path.slice(0, -1).join('/'))?.get(path.at(-1)!) ?? null;
  }

  list(path: readonly string[]): Found<Data>[] {
    return Array.from(this.collections.get(path.join('/')) ?? [], ([id, data]) => ({ id, data }));
  }
}

/** All documents by their path. Where a language has none, the English one stands in its place. */
export function* writtenOut(documents: Record<string, object>): Iterable<[path: string, data: Data]> {
  for (const [path, data] of Object.entries(documents)) {
    yield [path, data as Data];
    for (const place of placesElsewhere(path)) if (!Object.hasOwn(documents, place)) yield [place, data as Data];
  }
}

/** Where an English document would lie in the other languages. */
function placesElsewhere(path: string): string[] {
  const segments = path.split('/');
  const [root, ...rest] = segments;
  const [, name, ending] = NAMED_BY_LANGUAGE.exec(root) ?? [];
  if (name) {
    if (ending !== 'EN') return [];
    return OTHERS.map(language => [language === 'DE' ? name : `${name}_${language}`, ...rest].join('/'));
  }
  if (OWN_LANGUAGES.test(path)) return [];
  const at = segments.findIndex((segment, i) => i > 0 && (segment === 'EN' || OTHERS.includes(segment)));
  if (segments[at] !== 'EN') return [];
  return OTHERS.map(language => segments.with(at, language).join('/'));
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
