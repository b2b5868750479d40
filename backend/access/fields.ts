/**
 * What a document may hold that players write and others see:
 *
 *     write: all(isNamed('uid'), holds({ uid: text(LETTERS.mark), m: text(LETTERS.comment, 1), at: time }))
 *
 * It has these fields and no other, each of its type and length, and each can be missing, unless its text needs a letter.
 * `holdsAlso` lets others stand beside them. What was stored before stays as it was: only what a write changes is looked at.
 */
import { CLOCK_AHEAD_MS, LONGEST_LIST } from '../limits.ts';
import { compare, type Data } from '../../src/platform/documents/values.ts';
import { all, before, both, condition, isKept, listed, type Call, type Condition } from './conditions.ts';

interface Kind {
  fits(value: unknown): boolean;
  /** In the hosted database's rules `isText(value, most)` and `hasText(field, most)` ask for it. */
  name: string;
  limits?: Readonly<Record<string, number>>;
  /** What the first of them says. */
  says(call: Call): string;
  /** What a missing field counts as there. */
  missing: string;
}

export type Fields = Readonly<Record<string, Kind>>;

/** As many letters at most, and at least. */
export const text = (most: number, fewest = 0): Kind => ({
  fits: (value = '') => typeof value === 'string' && value.length >= fewest && value.length <= most,
  ...(fewest ? { name: 'SomeText', limits: { fewest, most } } : { name: 'Text', limits: { most } }),
  says: () => both('value is string', fewest ? 'value.size() >= fewest' : 'true', 'value.size() <= most'),
  missing: "''",
});

const plain = (type: 'number' | 'boolean', name: string, said: string, missing: string): Kind => ({
  fits: value => value === undefined || typeof value === type,
  name,
  says: () => `value is ${said}`,
  missing,
});

export const number = plain('number', 'Number', 'number', '0');
export const flag = plain('boolean', 'Flag', 'bool', 'false');

/** In milliseconds. */
export const time: Kind = {
  fits: (value = 0) => typeof value === 'number' && value <= Date.now() + CLOCK_AHEAD_MS,
  name: 'Time',
  says: () => `value is number && value <= request.time.toMillis() + ${CLOCK_AHEAD_MS}`,
  missing: '0',
};

/** In milliseconds or as the database's own. */
export const date: Kind = {
  fits: value => time.fits(isDate(value) ? value.seconds * 1000 : value),
  name: 'Date',
  says: call => is(time, 'value is timestamp ? value.toMillis() : value', call),
  missing: '0',
};

const isDate = (value: unknown): value is { seconds: number } =>
  typeof value === 'object' && typeof (value as { seconds?: unknown } | null)?.seconds === 'number';

export const list: Kind = {
  fits: (value = []) => Array.isArray(value) && value.length <= LONGEST_LIST,
  name: 'List',
  says: () => `value is list && value.size() <= ${LONGEST_LIST}`,
  missing: '[]',
};

export const orNull = (kind: Kind): Kind => ({
  ...kind,
  fits: value => value === null || kind.fits(value),
  name: `${kind.name}OrNull`,
  says: call => `value == null || ${is(kind, 'value', call, namesOf(kind))}`,
});

export const anything: Kind = { fits: () => true, name: 'Anything', says: () => 'true', missing: 'null' };

/** A record in the document. */
export const record = (name: string, fields: Fields): Kind => ({
  fits: (value = {}) =>
    isRecord(value) &&
    Object.keys(value).every(field => Object.hasOwn(fields, field)) &&
    Object.entries(fields).every(([field, kind]) => kind.fits(value[field])),
  name,
  says: call =>
    both(
      'value is map',
      `value.keys().hasOnly(${listed(Object.keys(fields))})`,
      ...Object.entries(fields).map(([field, kind]) => is(kind, `value.get('${field}', ${kind.missing})`, call)),
    ),
  missing: '{}',
});

export const holds = (fields: Fields): Condition => all(hasNoOther(fields), holdsAlso(fields));

/** What was stored before stays. */
const hasNoOther = (fields: Fields): Condition =>
  condition(
    ({ now, next }) => {
      const before = now();
      return !!next && Object.keys(next).every(name => Object.hasOwn({ ...before, ...fields }, name));
    },
    ({ right, next, call }) =>
      right === 'delete'
        ? 'false'
        : call(
            'addsOnly(fields)',
            `${next}.diff(${before(call)}).addedKeys().hasOnly(fields)`,
            listed(Object.keys(fields)),
          ),
  );

/** Other fields may stand beside these. */
export const holdsAlso = (fields: Fields): Condition =>
  condition(
    ({ now, next }) => {
      const before = now();
      const isAsBefore = (name: string) => !!before && compare(before[name], next![name]) === 0;
      return !!next && Object.entries(fields).every(([name, kind]) => kind.fits(next[name]) || isAsBefore(name));
    },
    ({ right, call }) =>
      right === 'delete' ? 'false' : both(...Object.entries(fields).map(([name, kind]) => has(kind, name, call))),
  );

/** `isText(value, 500)`, or within another function of the rules `isText(value, most)`. */
function is(kind: Kind, value: string, call: Call, limits = limitsOf(kind)): string {
  const head = `is${kind.name}(${['value', ...namesOf(kind)].join(', ')})`;
  return call(head, kind.says(call), value, ...limits);
}

/** `hasText('n', 500)`. What fits is asked first, as one request may only work out so much. */
function has(kind: Kind, field: string, call: Call): string {
  if (kind === anything) return 'true';
  const fits = is(kind, `request.resource.data.get(field, ${kind.missing})`, call, namesOf(kind));
  const head = `has${kind.name}(${['field', ...namesOf(kind)].join(', ')})`;
  return call(head, `${fits} || ${isKept('field', call)}`, `'${field}'`, ...limitsOf(kind));
}

const namesOf = ({ limits = {} }: Kind) => Object.keys(limits);
const limitsOf = ({ limits = {} }: Kind) => Object.values(limits).map(String);

const isRecord = (value: unknown): value is Data =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
