/**
 * What a line of access can ask for. Conditions are small, have names and no loops, as the rules of a hosted database can
 * say no more.
 */
import type { Query } from '../../src/platform/documents.ts';
import type { Data } from '../../src/platform/embedded/values.ts';

export interface Asked {
  /** The signed-in player. */
  uid: string | null;
  /** What the names of the pattern stand for in the path: `{uid}`. */
  at: Readonly<Record<string, string>>;
  /** The document as it is, before any write. */
  now(): Data | null;
  /** What it will be after a write; nothing when it is deleted. */
  next?: Data | null;
  /** What a list is asked for. */
  query?: Query;
  /** Any other document, before any write. */
  other(path: readonly string[]): Data | null;
}

export type Condition = (asked: Asked) => boolean;

export const anyone: Condition = () => true;

/** One document, by whoever knows its name; nobody gets a list of them. */
export const isOne: Condition = ({ query }) => !query;

export const signedIn: Condition = ({ uid }) => uid !== null;

export const all =
  (...conditions: readonly Condition[]): Condition =>
  asked =>
    conditions.every(condition => condition(asked));

export const any =
  (...conditions: readonly Condition[]): Condition =>
  asked =>
    conditions.some(condition => condition(asked));

/** The path names the player: `{uid}`. */
export const isNamed =
  (name: string): Condition =>
  ({ uid, at }) =>
    uid !== null && at[name] === uid;

/** The field names the player: in the document, also after a write, and in what a list asks for. */
export const isIn =
  (field: string): Condition =>
  ({ uid, now, next, query }) => {
    if (uid === null) return false;
    if (query)
      return !!query.where?.some(([name, comparison, value]) => name === field && comparison === '==' && value === uid);
    const before = now();
    return (!before || before[field] === uid) && (!next || next[field] === uid) && !!(before ?? next);
  };

/** There was no such document before. */
export const isNew: Condition = ({ now, next }) => !now() && !!next;

/** The document has these fields and no other. */
export const hasOnly =
  (...fields: readonly string[]): Condition =>
  ({ next }) =>
    !!next && Object.keys(next).every(name => fields.includes(name));

/** All other fields of a document that was there stay as they were. */
export const changesOnly =
  (...fields: readonly string[]): Condition =>
  ({ now, next }) => {
    const before = now();
    return !!before && !!next && differOnlyIn(fields, before, next);
  };

/** The write counts one more. */
export const countsOne =
  (field: string): Condition =>
  ({ now, next }) =>
    !!next && next[field] === ((now()?.[field] as number | undefined) ?? 0) + 1;

/**
 * The condition holds for another document, whose path may use the names, and `{me}` for the signed-in player:
 * `elsewhere('projects/{project}', …)`.
 */
export const elsewhere =
  (path: string, condition: Condition): Condition =>
  asked => {
    const { uid, at, other } = asked;
    if (uid === null && path.includes('{me}')) return false;
    const names: Record<string, string> = { ...at, me: uid ?? '' };
    const document = other(path.split('/').map(segment => segment.replace(/^\{(\w+)\}$/, (_, name) => names[name])));
    return document !== null && condition({ ...asked, now: () => document, next: undefined, query: undefined });
  };

/** There is such a document. */
export const exists = (path: string): Condition => elsewhere(path, anyone);

export const not =
  (condition: Condition): Condition =>
  asked =>
    !condition(asked);

/** A list in the document names the player. */
export const isListedIn =
  (field: string): Condition =>
  ({ uid, now }) => {
    const list = now()?.[field];
    return uid !== null && Array.isArray(list) && list.includes(uid);
  };

/** These fields stay as they were, and a new document has none of them. */
export const keeps =
  (...fields: readonly string[]): Condition =>
  ({ now, next }) => {
    const before = now();
    return !next || fields.every(name => JSON.stringify(before?.[name]) === JSON.stringify(next[name]));
  };

export function differOnlyIn(fields: readonly string[], one: Data, other: Data): boolean {
  const names = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...names].every(name => fields.includes(name) || JSON.stringify(one[name]) === JSON.stringify(other[name]));
}

export const isText =
  (field: string, most: number): Condition =>
  ({ next }) => {
    const value = next?.[field];
    return typeof value === 'string' && value !== '' && value.length <= most;
  };

export const mayBeText =
  (field: string, most: number): Condition =>
  asked =>
    asked.next?.[field] === undefined || isText(field, most)(asked);

/** A comment that somebody still has to read. */
export const isPending: Condition = ({ next }) => next?.['st'] === 'pending';

/** What a list asks for, or what stands in the document. */
export const isApproved: Condition = ({ now, query }) =>
  query
    ? !!query.where?.some(([field, comparison, value]) => field === 'st' && comparison === '==' && value === 'approved')
    : now()?.['st'] === 'approved';
