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
import { all, both, condition, either, type Condition } from './conditions.ts';

interface Kind {
  fits(value: unknown): boolean;
  /** The same of a value in the hosted database's rules. */
  says(value: string): string;
  /** What a missing field counts as there. */
  missing: string;
}

export type Fields = Readonly<Record<string, Kind>>;

/** As many letters at most, and at least. */
export const text = (most: number, fewest = 0): Kind => ({
  fits: (value = '') => typeof value === 'string' && value.length >= fewest && value.length <= most,
  says: value =>
    both(`${value} is string`, fewest ? `${value}.size() >= ${fewest}` : 'true', `${value}.size() <= ${most}`),
  missing: "''",
});

const plain = (type: 'number' | 'boolean', name: string, missing: string): Kind => ({
  fits: value => value === undefined || typeof value === type,
  says: value => `${value} is ${name}`,
  missing,
});

export const number = plain('number', 'number', '0');
export const flag = plain('boolean', 'bool', 'false');

/** In milliseconds. */
export const time: Kind = {
  fits: (value = 0) => typeof value === 'number' && value <= Date.now() + CLOCK_AHEAD_MS,
  says: value => `${value} is number && ${value} <= request.time.toMillis() + ${CLOCK_AHEAD_MS}`,
  missing: '0',
};

/** In milliseconds or as the database's own. */
export const date: Kind = {
  fits: value => time.fits(isDate(value) ? value.seconds * 1000 : value),
  says: value =>
    `(${value} is timestamp ? ${value}.toMillis() <= request.time.toMillis() + ${CLOCK_AHEAD_MS} : ${time.says(value)})`,
  missing: '0',
};

const isDate = (value: unknown): value is { seconds: number } =>
  typeof value === 'object' && typeof (value as { seconds?: unknown } | null)?.seconds === 'number';

export const list: Kind = {
  fits: (value = []) => Array.isArray(value) && value.length <= LONGEST_LIST,
  says: value => `${value} is list && ${value}.size() <= ${LONGEST_LIST}`,
  missing: '[]',
};

export const orNull = ({ fits, says, missing }: Kind): Kind => ({
  fits: value => value === null || fits(value),
  says: value => either(`${value} == null`, says(value)),
  missing,
});

export const anything: Kind = { fits: () => true, says: () => 'true', missing: 'null' };

/** A record in the document. */
export const record = (fields: Fields): Kind => ({
  fits: (value = {}) =>
    isRecord(value) &&
    Object.keys(value).every(name => Object.hasOwn(fields, name)) &&
    Object.entries(fields).every(([name, kind]) => kind.fits(value[name])),
  says: value =>
    both(
      `${value} is map`,
      `${value}.keys().hasOnly(${namesOf(fields)})`,
      ...Object.entries(fields).map(([name, kind]) => kind.says(fieldOf(value, name, kind))),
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
    ({ right, now, next }) => {
      if (right === 'delete') return 'false';
      const names = right === 'update' ? `${next}.diff(${now}).addedKeys()` : `${next}.keys()`;
      return `${names}.hasOnly(${namesOf(fields)})`;
    },
  );

/** Other fields may stand beside these. */
export const holdsAlso = (fields: Fields): Condition =>
  condition(
    ({ now, next }) => {
      const before = now();
      const isAsBefore = (name: string) => !!before && compare(before[name], next![name]) === 0;
      return !!next && Object.entries(fields).every(([name, kind]) => kind.fits(next[name]) || isAsBefore(name));
    },
    ({ right, now, next }) => {
      if (right === 'delete') return 'false';
      const said = Object.entries(fields).map(([name, kind]) => {
        const [before, after] = [now, next].map(data => fieldOf(data, name, kind));
        return right === 'update' ? either(`${after} == ${before}`, kind.says(after)) : kind.says(after);
      });
      return both(...said);
    },
  );

const fieldOf = (record: string, name: string, { missing }: Kind) => `${record}.get('${name}', ${missing})`;

const namesOf = (fields: Fields) =>
  `[${Object.keys(fields)
    .map(name => `'${name}'`)
    .join(', ')}]`;

const isRecord = (value: unknown): value is Data =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
