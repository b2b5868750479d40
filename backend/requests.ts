/** Reads what connections send. It may come from anybody, so nothing is taken on trust. */
import { isPathSegment, type Query, type Wanted } from '../src/platform/documents.ts';
import type { Request, StoredWrite } from '../src/platform/embedded/protocol.ts';
import { CHANGE, isTime, orderOf, storable, type Change, type Data } from '../src/platform/documents/values.ts';
import {
  LONGEST_PAGE_ID,
  LONGEST_PATH,
  LONGEST_TEXT,
  MOST_CONDITIONS,
  MOST_REQUESTS_AT_ONCE,
  MOST_SEGMENTS_OF_PATH,
  MOST_WRITES_AT_ONCE,
} from './limits.ts';
import { Refusal } from './refusal.ts';

type Fields = Record<string, unknown>;

/** Documents have twenty at most. */
const DEEPEST = 100;

/** The requests of one message; a message that holds none at all is refused. */
export function readMessage(text: string): Fields[] {
  // Text that is not JSON leaves as the SyntaxError of JSON.parse, not as a Refusal.
  const requests: unknown = JSON.parse(text);
  if (!Array.isArray(requests) || requests.length > MOST_REQUESTS_AT_ONCE || !requests.every(isNumbered))
    throw new Refusal('invalid-argument', 'No list of requests');
  // Only the ids are checked so far. The rest of each request waits for readRequest, which takes
  // over the id as it is.
  return requests;
}

export function readRequest(fields: Fields): Request {
  const { id, ask } = fields;
  // With hasOwn, a name like "toString", which every object inherits, is not taken for a reader.
  if (typeof ask !== 'string' || !Object.hasOwn(READERS, ask)) throw wrong('request');
  return { id, ask, ...READERS[ask as Request['ask']](fields) } as Request;
}

/**
 * Each reader builds a new object from the fields it names, so whatever else was sent is dropped.
 * The type demands a reader for every kind of request.
 */
const READERS: Record<Request['ask'], (fields: Fields) => object> = {
  // A visitor without a token has to say null: a missing one is refused as no text.
  hello: ({ page, token }) => ({ page: text(page, LONGEST_PAGE_ID), token: token === null ? null : text(token) }),
  get: ({ path }) => ({ path: documentPath(path) }),
  list: ({ path, query }) => ({ path: collectionPath(path), query: readQuery(query) }),
  count: ({ path, query }) => ({ path: collectionPath(path), query: readQuery(query) }),
  // The query decides what is watched: without one the path must lead to a document, with one,
  // even an empty {}, to a collection.
  watch: ({ path, query }) =>
    query === undefined ? { path: documentPath(path) } : { path: collectionPath(path), query: readQuery(query) },
  unwatch: ({ watch }) => ({ watch }),
  write: ({ writes, read }) => ({
    writes: batch(writes).map(readWrite),
    read: read === undefined ? [] : batch(read).map(readKnown),
  }),
  // Null and undefined become empty texts, so ["a", null] is read as ["a", ""] and the places of
  // the others stay.
  auth: ({ call, values }) => ({ call: text(call), values: list(values).map(value => text(value ?? '')) }),
  upload: ({ path, base64, contentType }) => {
    // Not read by text(), whose limit would then hold for whole files.
    if (typeof base64 !== 'string') throw wrong('file');
    return { path: segments(path), base64, contentType: text(contentType) };
  },
  address: ({ path }) => ({ path: segments(path) }),
  discard: ({ path }) => ({ path: segments(path) }),
  function: ({ name, query, body }) => ({
    name: text(name),
    query: Object.fromEntries(Object.entries(record(query)).map(([key, value]) => [key, text(value)])),
    body: body === null ? null : short(record(body)),
  }),
};

/**
 * Data must be a record for every type, 'delete' included.
 */
function readWrite(value: unknown): StoredWrite {
  const { type, path, data } = record(value);
  if (!['set', 'merge', 'update', 'delete'].includes(type as string)) throw wrong('write');
  try {
    return {
      type: type as StoredWrite['type'],
      path: documentPath(path),
      data: storable(record(data), readChange) as Data,
    };
  } catch (error) {
    // A Refusal from the readers within is no TypeError and passes through with its own code and
    // message.
    throw error instanceof TypeError ? new Refusal('invalid-argument', error.message) : error;
  }
}

/** What a transaction has read, and how that was. */
function readKnown(value: unknown): [path: string[], data: Data | null] {
  const [path, data] = list(value);
  if (isDeep(data)) throw wrong('document');
  return [documentPath(path), data as Data | null];
}

/**
 * Null means an ordinary object, without the CHANGE key. An unknown kind is refused.
 */
function readChange(value: object): Change | null {
  if (!(CHANGE in value)) return null;
  const { [CHANGE]: kind, value: by } = value as Change;
  if (kind === 'delete' || kind === 'time') return { [CHANGE]: kind };
  // isFinite converts nothing: "5" is refused, and so is 1e999, which JSON.parse turns into
  // Infinity.
  const fits =
    kind === 'increment' ? Number.isFinite(by) : (kind === 'union' || kind === 'remove') && Array.isArray(by);
  if (!fits) throw wrong('change');
  return { [CHANGE]: kind, value: by };
}

function readQuery(value: unknown): Query {
  const { where, orderBy, descending, limit, startAfter } = record(value);
  // Zero is a valid limit; -1, 1.5 and "3" are not.
  if (limit !== undefined && !(Number.isInteger(limit) && (limit as number) >= 0)) throw wrong('limit');
  const conditions = where === undefined ? undefined : list(where).map(readCondition);
  if (conditions && conditions.length > MOST_CONDITIONS) throw wrong('query');
  const query: Query = {
    where: conditions,
    orderBy: orderBy === undefined ? undefined : text(orderBy),
    descending: descending === true,
    limit: limit as number | undefined,
  };
  // Comes last, because orderOf needs the finished conditions and order.
  if (startAfter !== undefined) query.startAfter = readLast(startAfter, orderOf(query));
  return short(query);
}

/** Of the last document only its place in the order counts. */
function readLast(value: unknown, order: string | undefined): Query['startAfter'] {
  const { id, data } = record(value);
  // Ordered by "at", { at: 5, m: "hi" } shrinks to { at: 5 }. Without an order the id alone is
  // kept.
  return { id: text(id), data: order === undefined ? {} : { [order]: record(data)[order] } };
}

function readCondition(value: unknown): NonNullable<Query['where']>[number] {
  const [field, comparison, wanted] = list(value);
  if (!['==', '<', '<=', '>', '>='].includes(comparison as string)) throw wrong('comparison');
  // Times are the only objects to compare with; lists and other records are refused.
  if (typeof wanted === 'object' && wanted !== null && !isTime(wanted)) throw wrong('condition');
  return [text(field), comparison as '==', wanted as Wanted];
}

function documentPath(value: unknown): string[] {
  const path = segments(value);
  // Collections and documents alternate, so ["roles", "x"] is a document and ["roles"] a
  // collection.
  if (path.length % 2) throw wrong('document path');
  return path;
}

function collectionPath(value: unknown): string[] {
  const path = segments(value);
  if (path.length % 2 === 0) throw wrong('collection path');
  return path;
}

function segments(value: unknown): string[] {
  const path = list(value);
  // The number of segments is checked before each one is looked at, and join runs only once all
  // have passed.
  const isRight = path.length && path.length <= MOST_SEGMENTS_OF_PATH && path.every(isPathSegment);
  if (!isRight || path.join('/').length > LONGEST_PATH) throw wrong('path');
  return path;
}

function list(value: unknown): unknown[] {
  if (!Array.isArray(value)) throw wrong('list');
  return value;
}

function batch(value: unknown): unknown[] {
  const entries = list(value);
  if (entries.length > MOST_WRITES_AT_ONCE) throw new Refusal('resource-exhausted', 'This is too much at once');
  return entries;
}

/**
 * Lists are objects to typeof as well, hence the extra check.
 */
function record(value: unknown): Fields {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) throw wrong('record');
  return value as Fields;
}

function text(value: unknown, most = LONGEST_TEXT): string {
  if (typeof value !== 'string' || value.length > most) throw wrong('text');
  return value;
}

/** What is written down in few letters. */
function short<T extends object>(value: T): T {
  // Depth first: JSON.stringify calls itself for each level and could run out of stack.
  if (isDeep(value) || JSON.stringify(value).length > LONGEST_TEXT) throw wrong('question');
  return value;
}

/** Whether its records lie deeper in each other than those of any document: some thousand of them can no longer be written down. */
function isDeep(value: unknown, left = DEEPEST): boolean {
  if (typeof value !== 'object' || value === null) return false;
  // A hundred levels pass and the next one counts as deep, even when empty. Stopping there also
  // bounds this recursion.
  return !left || Object.values(value).some(part => isDeep(part, left - 1));
}

function isNumbered(value: unknown): boolean {
  // Beyond the safe integers, two different ids could be parsed as the same number.
  return typeof value === 'object' && value !== null && Number.isSafeInteger((value as Fields)['id']);
}

/**
 * Returned, not thrown: with `throw` at the call, TypeScript knows that the checked type holds
 * below.
 */
function wrong(what: string): Refusal {
  return new Refusal('invalid-argument', `Not a valid ${what}`);
}
