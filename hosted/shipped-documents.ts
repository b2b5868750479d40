/**
 * Brings the documents that the game ships into a hosted project, and takes away those that it no longer ships. Beside them
 * lies a note for each, of which players know nothing: what has none was written by somebody else, and stays.
 */
import { createHash } from 'node:crypto';
import { ACCESS } from '../backend/access/index.ts';
import { ContentError } from '../backend/content.ts';
import type { FunctionCall } from '../backend/functions/index.ts';
import type { Transaction } from '../src/platform/documents.ts';
import { compare, type Data as Fields } from '../src/platform/documents/values.ts';
import { LARGEST_DOCUMENT_BYTES, sizeOf } from './document-size.ts';

type Data = FunctionCall['data'];

const NOTES = 'shipped';

/** What was uploaded. */
interface Note {
  print: string;
  /** The fields that others may write. */
  open: Fields;
}

export interface Change {
  path: string;
  /** Nothing when the game no longer ships it. */
  document: Fields | null;
  /** Nothing when it is shipped for the first time. */
  note: Note | undefined;
}

/** What has changed since the last upload. A document that the database would not take is refused before. */
export async function findChanges(data: Data, documents: ReadonlyMap<string, Fields>): Promise<Change[]> {
  for (const [path, document] of documents) {
    if (sizeOf(path, document) > LARGEST_DOCUMENT_BYTES)
      throw new ContentError(
        `"${path}" is larger than 1 MiB, and the database does not take it. Nothing was uploaded.`,
      );
  }
  const found = await data.list<Note>([NOTES]);
  const notes = new Map(found.map(({ id, data: note }) => [decodeURIComponent(id), note]));
  const written = Array.from(documents, ([path, document]) => ({ path, document, note: notes.get(path) }));
  const gone = Array.from(notes, ([path, note]) => ({ path, document: null, note }));
  return [
    ...written.filter(({ document, note }) => note?.print !== printOf(document)),
    ...gone.filter(({ path }) => !documents.has(path)),
  ];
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
  const mayBeOthers = ({ path, document, note }: Change) => document && (!note || openFields(path).length);
  const there = await Promise.all(
    part.map(change => (mayBeOthers(change) ? transaction.get<Fields>(change.path.split('/')) : null)),
  );
  const taken = [];
  for (const [at, { path, document, note }] of part.entries()) {
    const place = path.split('/');
    const now = there[at];
    if (!document) {
      transaction.delete(place);
      transaction.delete(noteOf(path));
    } else if (now && !note && compare(now, document)) {
      taken.push(path);
    } else {
      const written = now && note ? pick(now, openFields(path)) : {};
      const isAsShipped = compare(written, note?.open ?? {}) === 0;
      transaction.set(place, isAsShipped ? document : { ...document, ...written });
      transaction.set(noteOf(path), { print: printOf(document), open: pick(document, openFields(path)) });
    }
  }
  return taken;
}

const noteOf = (path: string) => [NOTES, encodeURIComponent(path)];

const openFields = (path: string) => ACCESS.fieldsLaidOver(path.slice(0, path.lastIndexOf('/'))) ?? [];

const pick = (document: Fields, names: readonly string[]): Fields =>
  Object.fromEntries(names.filter(name => name in document).map(name => [name, document[name]]));

const printOf = (document: Fields) => createHash('sha256').update(JSON.stringify(document)).digest('base64url');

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
