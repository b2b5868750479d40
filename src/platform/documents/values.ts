/**
 * How documents, writes and queries behave. The app and the embedded backend share it, so that the app can show a write
 * before the backend has answered.
 */
import type { Found, Query, Timestamp } from '../documents';

export type Data = Record<string, unknown>;

/** Marks a value that is worked out when it is written: `{ __change__: 'increment', value: 1 }`. */
export const CHANGE = '__change__';

export interface Change {
  [CHANGE]: 'increment' | 'union' | 'remove' | 'delete' | 'time';
  value?: unknown;
}

const DEEPEST = 20;

type ToChange = (value: object) => Change | null;

/** A copy of a value as documents keep it; what no document can hold is refused. */
export function storable(value: unknown, toChange: ToChange, depth = 0): unknown {
  if (value === null || typeof value === 'string' || typeof value === 'boolean' || Number.isFinite(value)) return value;
  if (typeof value !== 'object') throw new TypeError(`A document cannot hold ${String(value)}`);
  if (depth > DEEPEST) throw new TypeError('The records lie too deep in each other');
  if (Array.isArray(value)) return storableList(value, toChange, depth);
  if (value instanceof Date) return timestamp(value.getTime());

  const change = toChange(value);
  if (change)
    return Array.isArray(change.value) ? { ...change, value: storableList(change.value, toChange, depth) } : change;
  const record: Data = {};
  for (const [name, field] of Object.entries(value)) {
    if (/^__.*__$/.test(name)) throw new TypeError(`No field can be called ${name}`);
    if (field !== undefined) record[name] = storable(field, toChange, depth + 1);
  }
  return record;
}

function storableList(list: readonly unknown[], toChange: ToChange, depth: number): unknown[] {
  const refuseChange = (value: object) => {
    if (toChange(value)) throw new TypeError('A list cannot hold a change');
    return null;
  };
  return list.map(item => {
    if (Array.isArray(item)) throw new TypeError('A list cannot hold a list');
    return storable(item, refuseChange, depth + 1);
  });
}

/** The document after a write. */
export function written(before: Data | null, type: string, data: Data, now: number): Data | null {
  if (type === 'delete') return null;
  return assign(type === 'merge' || type === 'update' ? { ...before } : {}, data, type === 'merge', now);
}

/** What a query finds, in its order. */
export function select<Document extends Found<unknown>>(documents: readonly Document[], query: Query): Document[] {
  const turn = query.descending ? -1 : 1;
  return documents
    .filter(document => matches(document, query))
    .map(document => ({ document, place: placeOf(document, query)! }))
    .sort((a, b) => turn * inTurn(a.place, b.place))
    .slice(0, query.limit)
    .map(({ document }) => document);
}

export function matches(document: Found<unknown>, query: Query): boolean {
  const { where = [], startAfter, descending } = query;
  const place = placeOf(document, query);
  const last = startAfter && placeOf(startAfter, query);
  return (
    !!place &&
    (!last || inTurn(last, place) * (descending ? -1 : 1) < 0) &&
    where.every(([name, comparison, wanted]) => {
      const [value, asked] = [inOrder(field(document.data, name)), inOrder(wanted)];
      if (value[0] !== asked[0]) return false;
      const order = inTurn(value, asked);
      return order === 0 ? comparison.includes('=') : comparison.startsWith(order < 0 ? '<' : '>');
    })
  );
}

/** What a value is put in order by, first its kind. There all lists are equal, and all records: only `compare` looks into them. */
function inOrder(value: unknown): readonly unknown[] {
  const kind = rank(value);
  if (kind === RANKS.time) return [kind, ...parts(value as Timestamp)];
  return kind > RANKS.string ? [kind] : [kind, value];
}

/** Where a document stands in the query's order; nothing where it has no place. Those with equal values follow by their ids. */
function placeOf(document: Found<unknown>, query: Query): readonly unknown[] | null {
  const order = orderOf(query);
  if (order === undefined) return [document.id];
  const value = field(document.data, order);
  return value === undefined ? null : [...inOrder(value), document.id];
}

/** Of two such lists, the first difference decides. */
function inTurn(a: readonly unknown[], b: readonly unknown[]): number {
  const at = a.findIndex((part, place) => part !== b[place]);
  return at < 0 ? 0 : (a[at] as string) < (b[at] as string) ? -1 : 1;
}

/** Puts values of all kinds in one order, and finds out whether they are the same, whatever the order of their fields. */
export function compare(a: unknown, b: unknown): number {
  if (a === b) return 0;
  const kinds = rank(a) - rank(b);
  if (kinds) return kinds;
  if (!isRecord(a) && !Array.isArray(a)) return (a as string) < (b as string) ? -1 : 1;
  const left = parts(a);
  const right = parts(b as object);
  for (let i = 0; i < Math.min(left.length, right.length); i++) {
    const order = compare(left[i], right[i]);
    if (order) return order;
  }
  return left.length - right.length;
}

export function timestamp(ms: number): { seconds: number; nanoseconds: number } {
  const seconds = Math.floor(ms / 1000);
  return { seconds, nanoseconds: Math.round((ms - seconds * 1000) * 1e6) };
}

const ID_LENGTH = 20;
const ID_LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** A new id that nobody can guess. */
export function freshId(): string {
  let id = '';
  while (id.length < ID_LENGTH) {
    // The few highest bytes would make some letters likelier than others.
    const [byte] = crypto.getRandomValues(new Uint8Array(1));
    if (byte < 248) id += ID_LETTERS[byte % 62];
  }
  return id;
}

function assign(target: Data, fields: Data, deep: boolean, now: number): Data {
  for (const [name, value] of Object.entries(fields)) {
    const next = resolve(target[name], value, deep, now);
    if (next === undefined) delete target[name];
    else target[name] = next;
  }
  return target;
}

function resolve(old: unknown, value: unknown, deep: boolean, now: number): unknown {
  if (!isRecord(value)) return value;
  if (CHANGE in value) return change(old, value as unknown as Change, now);
  // An empty record is a value of its own, not a merge of nothing.
  const merges = deep && isRecord(old) && Object.keys(value).length > 0;
  return assign(merges ? { ...old } : {}, value, deep, now);
}

function change(old: unknown, { [CHANGE]: kind, value }: Change, now: number): unknown {
  if (kind === 'delete') return undefined;
  if (kind === 'time') return timestamp(now);
  if (kind === 'increment') return (typeof old === 'number' ? old : 0) + (value as number);
  const list: unknown[] = Array.isArray(old) ? old : [];
  const given = value as unknown[];
  if (kind === 'remove') {
    const gone = new Set(given.map(identity));
    return list.filter(item => !gone.has(identity(item)));
  }
  // Where few are given to a long list, a set of all that it holds would take most of the time.
  const wanted = given.length < list.length ? new Set(given.map(identity)) : null;
  const known = new Set(list.map(identity).filter(item => !wanted || wanted.has(item)));
  // `add` answers the set, so each is taken once.
  return [...list, ...given.filter(item => !known.has(identity(item)) && known.add(identity(item)))];
}

/** The same for equal values, whatever the order of a record's fields. */
function identity(value: unknown): unknown {
  if (typeof value === 'string') return `'${value}`;
  return typeof value === 'object' ? JSON.stringify(value, inOneOrder) : value;
}

function inOneOrder(_: string, part: unknown): unknown {
  return isRecord(part) ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1))) : part;
}

/** The field by which documents come; without one, they come by their ids. */
export function orderOf({ orderBy, where }: Query): string | undefined {
  return orderBy ?? where?.find(([, comparison]) => comparison !== '==')?.[0];
}

function field(data: unknown, name: string): unknown {
  return isRecord(data) ? data[name] : undefined;
}

const RANKS = { nothing: 0, boolean: 1, number: 2, time: 3, string: 4, list: 5, record: 6, undefined: 7 } as const;

function rank(value: unknown): number {
  if (value === null) return RANKS.nothing;
  if (Array.isArray(value)) return RANKS.list;
  if (isRecord(value)) return isTime(value) ? RANKS.time : RANKS.record;
  return RANKS[typeof value as 'boolean' | 'number' | 'string'];
}

/** What lists, times and records are compared by. */
function parts(value: object): unknown[] {
  if (Array.isArray(value)) return value;
  if (isTime(value)) return [value.seconds, value.nanoseconds];
  const record = value as Data;
  return Object.keys(record)
    .sort()
    .flatMap(name => [name, record[name]]);
}

/** Hardly anything else has both numbers: the names of a record are listed only then. */
export function isTime(value: unknown): value is Timestamp {
  const { seconds, nanoseconds } = (value ?? {}) as Partial<Timestamp>;
  return typeof seconds === 'number' && typeof nanoseconds === 'number' && Object.keys(value as object).length === 2;
}

function isRecord(value: unknown): value is Data {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
