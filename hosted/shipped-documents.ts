/**
 * Brings the documents that the game ships into a hosted project, and takes away those that it no longer ships. Beside them
 * lies a note for each, of which players know nothing: what has none was written by somebody else, and stays. The note tells
 * field by field what was shipped, so that what others have written into a document stays, too.
 */
import { createHash } from 'node:crypto';
import { ContentError } from '../backend/content.ts';
import type { FunctionCall } from '../backend/functions/index.ts';
import type { Transaction } from '../src/platform/documents.ts';
import { compare, type Data as Fields } from '../src/platform/documents/values.ts';
import { LARGEST_DOCUMENT_BYTES, sizeOf } from './document-size.ts';

type Data = FunctionCall['data'];

const NOTES = 'shipped';

/** A print of each field that was uploaded. */
interface Note {
  prints: Record<string, string>;
}

export interface Change {
  path: string;
  /** Nothing when the game no longer ships it. */
  document: Fields | null;
}

/** In what the project differs from what the game ships. A document that the database would not take is refused before. */
export async function findChanges(data: Data, documents: ReadonlyMap<string, Fields>): Promise<Change[]> {
  for (const [path, document] of documents) {
    if (sizeOf(path, document) > LARGEST_DOCUMENT_BYTES)
      throw new ContentError(
        `"${path}" is larger than 1 MiB, and the database does not take it. Nothing was uploaded.`,
      );
  }
  const found = await data.list<Note>([NOTES]);
  const notes = new Map(found.map(({ id, data: note }) => [decodeURIComponent(id), note]));
  const shipped = Array.from(documents, ([path, document]) => ({ path, document }));
  const changes: Change[] = [];
  for (let at = 0; at < shipped.length; at += LONGEST_PART) {
    const part = shipped.slice(at, at + LONGEST_PART);
    const there = await Promise.all(part.map(({ path }) => data.get<Fields>(path.split('/'))));
    const isNew = ({ path, document }: (typeof part)[number], n: number) =>
      !there[n] || compare(printsOf(document), notes.get(path)?.prints ?? {}) !== 0;
    changes.push(...part.filter(isNew));
  }
  const gone = Array.from(notes.keys()).filter(path => !documents.has(path));
  return [...changes, ...gone.map(path => ({ path, document: null }))];
}

/** Answers the paths at which somebody else's documents lie. Each part is done with its notes or not at all. */
export async function upload(data: Data, changes: readonly Change[]): Promise<string[]> {
  const taken = [];
  for (const part of partsOf(changes)) {
    taken.push(...(await data.transaction(transaction => uploadPart(part, transaction))));
  }
  return taken;
}

async function uploadPart(part: readonly Change[], transaction: Transaction): Promise<string[]> {
  const there = await Promise.all(part.map(({ path }) => transaction.get<Fields>(path.split('/'))));
  const notes = await Promise.all(part.map(({ path }) => transaction.get<Note>(noteOf(path))));
  const taken = [];
  for (const [at, { path, document }] of part.entries()) {
    const place = path.split('/');
    const [now, note] = [there[at], notes[at]];
    if (!document) {
      transaction.delete(place);
      transaction.delete(noteOf(path));
    } else if (now && !note && compare(now, document)) {
      taken.push(path);
    } else {
      transaction.set(place, now && note ? withOthers(document, now, note) : document);
      transaction.set(noteOf(path), { prints: printsOf(document) });
    }
  }
  return taken;
}

/** What others have written since the last upload, or taken out, stays so. */
function withOthers(document: Fields, now: Fields, { prints }: Note): Fields {
  const held = printsOf(now);
  const names = Object.keys({ ...document, ...now });
  const fields = names.map(name => [name, (held[name] === prints[name] ? document : now)[name]]);
  return Object.fromEntries(fields.filter(([, value]) => value !== undefined));
}

const noteOf = (path: string) => [NOTES, encodeURIComponent(path)];

const printsOf = (document: Fields): Note['prints'] =>
  Object.fromEntries(
    Object.entries(document).map(([name, value]) => [
      name,
      createHash('sha256').update(JSON.stringify(value, inOrder)).digest('base64url').slice(0, 16),
    ]),
  );

/** The database does not keep the order of fields. */
const inOrder = (_name: string, value: unknown) =>
  value && typeof value === 'object' && !Array.isArray(value)
    ? Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)))
    : value;

/** The database takes 10 MiB at once. */
const LARGEST_PART_BYTES = 4 * 1024 * 1024;
const LONGEST_PART = 200;

function* partsOf(changes: readonly Change[]): Iterable<Change[]> {
  let part: Change[] = [];
  let bytes = 0;
  for (const change of changes) {
    part.push(change);
    bytes += sizeOf(change.path, change.document ?? {});
    if (part.length < LONGEST_PART && bytes < LARGEST_PART_BYTES) continue;
    yield part;
    part = [];
    bytes = 0;
  }
  if (part.length) yield part;
}
