/**
 * What a line of access can ask for. Conditions are small, have names and no loops, as the rules of a hosted database can
 * say no more. Each stands here twice: as the embedded backend asks it, and in the words of those rules. What stands in
 * many lines has a function there, by `call` or by `named`.
 */
import { isPathSegment, type Query } from '../../src/platform/documents.ts';
import type { Data } from '../../src/platform/documents/values.ts';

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

export interface Condition {
  (asked: Asked): boolean;
  says(words: Words): string;
}

export type Right = 'get' | 'list' | 'create' | 'update' | 'delete';

/** What a rule of the hosted database speaks of. */
export interface Words {
  right: Right;
  /** What the names of the pattern are called there. */
  at: Readonly<Record<string, string>>;
  /** The document's fields before and after a write. */
  now: string;
  next: string;
  call: Call;
}

/** Calls a function of the rules, and writes it into them: `call('isLong(value, most)', 'value.size() > most', 'n', '5')`. */
export type Call = (head: string, body: string, ...args: readonly string[]) => string;

const ME = 'request.auth.uid';
const NOW = 'resource.data';
const NEXT = 'request.resource.data';

export const condition = (holds: (asked: Asked) => boolean, says: (words: Words) => string): Condition =>
  Object.assign((asked: Asked) => holds(asked), { says });

/** Joins what rules say, and leaves out what goes without saying. */
export function both(...parts: readonly string[]): string {
  if (parts.includes('false')) return 'false';
  return [...new Set(parts)].filter(part => part !== 'true').join(' && ') || 'true';
}

export function either(...parts: readonly string[]): string {
  if (parts.includes('true')) return 'true';
  const left = [...new Set(parts)].filter(part => part !== 'false');
  const bare = left.map(part => (isInBrackets(part) ? part.slice(1, -1) : part));
  return left.length > 1 ? `(${bare.join(' || ')})` : (left[0] ?? 'false');
}

export function unless(part: string): string {
  if (part === 'true') return 'false';
  if (part === 'false') return 'true';
  return isInBrackets(part.replace(/^\w+/, '')) ? `!${part}` : `!(${part})`;
}

/** The first bracket closes at the end. */
export function isInBrackets(said: string): boolean {
  let depth = 0;
  const isOpen = (letter: string) => (depth += letter === '(' ? 1 : letter === ')' ? -1 : 0) > 0;
  return said.startsWith('(') && [...said].findIndex(letter => !isOpen(letter)) === said.length - 1;
}

export const listed = (values: readonly string[]) => `[${values.map(value => `'${value}'`).join(', ')}]`;

export const anyone = condition(
  () => true,
  () => 'true',
);

/** One document, by whoever knows its name; nobody gets a list of them. */
export const isOne = condition(
  ({ query }) => !query,
  ({ right }) => String(right !== 'list'),
);

export const signedIn = condition(
  ({ uid }) => uid !== null,
  () => 'request.auth != null',
);

export const all = (...conditions: readonly Condition[]): Condition =>
  condition(
    asked => conditions.every(one => one(asked)),
    words => both(...conditions.map(one => one.says(words))),
  );

export const any = (...conditions: readonly Condition[]): Condition =>
  condition(
    asked => conditions.some(one => one(asked)),
    words => either(...conditions.map(one => one.says(words))),
  );

export const not = (one: Condition): Condition =>
  condition(
    asked => !one(asked),
    words => unless(one.says(words)),
  );

/** The same, as a function of this name in the rules. It says the same of each write that it allows or refuses. */
export const named = (name: string, one: Condition): Condition =>
  condition(one, words => {
    if (words.now !== NOW) return one.says(words);
    // The names of the path that it asks for are what it is called with.
    const at = Object.fromEntries(Object.keys(words.at).map(place => [place, `<${place}>`]));
    const said = one.says({ ...words, at });
    const places = [...new Set([...said.matchAll(/<(\w+)>/g)].map(([, place]) => place))];
    const body = said.replaceAll(/<(\w+)>/g, '$1');
    if (body === 'true' || body === 'false') return body;
    return words.call(`${name}(${places.join(', ')})`, body, ...places.map(place => words.at[place]));
  });

/** The path names the player: `{uid}`. */
export const isNamed = (name: string): Condition =>
  condition(
    ({ uid, at }) => uid !== null && at[name] === uid,
    ({ at }) => `${at[name]} == ${ME}`,
  );

/** The path begins with the player's own id, up to an underscore: nobody else can take the name. */
export const isNamedAfter = (name: string): Condition =>
  condition(
    ({ uid, at }) => uid !== null && at[name].split('_')[0] === uid,
    ({ at }) => `${at[name]}.split('_')[0] == ${ME}`,
  );

/** The field names the player: in the document, also after a write, and in what a list asks for. */
export const isIn = (field: string): Condition =>
  condition(
    ({ uid, now, next, query }) => {
      if (uid === null) return false;
      if (query)
        return !!query.where?.some(
          ([name, comparison, value]) => name === field && comparison === '==' && value === uid,
        );
      const before = now();
      return (!before || before[field] === uid) && (!next || next[field] === uid) && !!(before ?? next);
    },
    ({ right, now, next }) =>
      both(
        right === 'create' ? 'true' : `${now}.${field} == ${ME}`,
        right === 'create' || right === 'update' ? `${next}.${field} == ${ME}` : 'true',
      ),
  );

/** There was no such document before. */
export const isNew = condition(
  ({ now, next }) => !now() && !!next,
  ({ right }) => String(right === 'create'),
);

export const isGone = condition(
  ({ next }) => !next,
  ({ right }) => String(right === 'delete'),
);

/** The document was there and stays. */
export const isThere = condition(
  ({ now, next }) => !!now() && !!next,
  ({ right }) => String(right === 'update'),
);

/** The document has these fields and no other. */
export const hasOnly = (...fields: readonly string[]): Condition =>
  condition(
    ({ next }) => !!next && Object.keys(next).every(name => fields.includes(name)),
    ({ right, next }) => (right === 'delete' ? 'false' : `${next}.keys().hasOnly(${listed(fields)})`),
  );

/** All other fields of a document that was there stay as they were. */
export const changesOnly = (...fields: readonly string[]): Condition =>
  condition(
    ({ now, next }) => {
      const before = now();
      return !!before && !!next && differOnlyIn(fields, before, next);
    },
    ({ right, call }) => (right === 'update' ? `${changed(call)}.hasOnly(${listed(fields)})` : 'false'),
  );

/** These fields stay as they were, and a new document has none of them. */
export const keeps = (...fields: readonly string[]): Condition =>
  condition(
    ({ now, next }) => {
      const before = now();
      return !next || fields.every(name => JSON.stringify(before?.[name]) === JSON.stringify(next[name]));
    },
    ({ right, call }) => (right === 'delete' ? 'true' : `!${changed(call)}.hasAny(${listed(fields)})`),
  );

/** What the document was; nothing before it was there. */
export const before = (call: Call) => call('before()', `resource == null ? {} : ${NOW}`);
/** What it will be; nothing when it is deleted. */
export const after = (call: Call) => call('after()', `request.resource == null ? {} : ${NEXT}`);
/** The field stays as it was, or is still missing; `field` is a text of the rules. */
export const isKept = (field: string, call: Call) =>
  call('isKept(field)', `resource != null && !(field in ${changed(call)})`, field);
const changed = (call: Call) => call('changed()', `${NEXT}.diff(${before(call)}).affectedKeys()`);

/** The write counts one more. */
export const countsOne = (field: string): Condition =>
  condition(
    ({ now, next }) => !!next && next[field] === ((now()?.[field] as number | undefined) ?? 0) + 1,
    ({ right, next, call }) =>
      right === 'delete' ? 'false' : `${next}.${field} == ${before(call)}.get('${field}', 0) + 1`,
  );

/**
 * The condition holds for another document, whose path may use the names, and `{me}` for the signed-in player:
 * `elsewhere('projects/{project}', …)`.
 */
export const elsewhere = (path: string, one: Condition): Condition =>
  condition(
    asked => {
      const document = otherDocument(path, asked);
      return document !== null && one({ ...asked, now: () => document, next: undefined, query: undefined });
    },
    words => one.says({ ...words, right: 'get', now: `get(${placeOf(path, words.at)}).data`, next: '' }),
  );

/** There is such a document. */
export const exists = (path: string): Condition =>
  condition(
    asked => otherDocument(path, asked) !== null,
    ({ at }) => `exists(${placeOf(path, at)})`,
  );

/** The same with one more name, which stands for something in the document or in another name. */
const naming = (
  name: string,
  find: (asked: Asked) => unknown,
  says: (words: Words) => string,
  one: Condition,
): Condition =>
  condition(
    asked => {
      const found = find(asked);
      return isPathSegment(found) && one({ ...asked, at: { ...asked.at, [name]: found } });
    },
    words => one.says({ ...words, at: { ...words.at, [name]: says(words) } }),
  );

/** The same with more names, for what stands in these fields of the document: `{ author: 'uid' }`. */
export const withFields = (fields: Readonly<Record<string, string>>, one: Condition): Condition =>
  Object.entries(fields).reduce(
    (rest, [name, field]) =>
      naming(
        name,
        ({ now }) => now()?.[field],
        ({ now }) => `${now}.${field}`,
        rest,
      ),
    one,
  );

/** For what belongs to a project: its name is that of the project, or "<project>_<scene>". */
export const ofProjectIn = (name: string, one: Condition): Condition =>
  naming(
    'project',
    ({ at }) => at[name].split('_')[0],
    ({ at }) => `${at[name]}.split('_')[0]`,
    one,
  );

/** For what names its project in a field. */
export const ofProjectNamedBy = (field: string, one: Condition): Condition =>
  naming(
    'project',
    ({ next }) => next?.[field],
    ({ next }) => `${next}.${field}`,
    one,
  );

function otherDocument(path: string, { uid, at, other }: Asked): Data | null {
  if (uid === null && path.includes('{me}')) return null;
  const names: Record<string, string> = { ...at, me: uid ?? '' };
  return other(path.split('/').map(segment => segment.replace(/^\{(\w+)\}$/, (_, name) => names[name])));
}

function placeOf(path: string, at: Readonly<Record<string, string>>): string {
  const names: Record<string, string> = { ...at, me: ME };
  return `/databases/$(database)/documents/${path.replaceAll(/\{(\w+)\}/g, (_, name) => `$(${names[name]})`)}`;
}

/** A list in the document names the player. */
export const isListedIn = (field: string): Condition =>
  condition(
    ({ uid, now }) => {
      const list = now()?.[field];
      return uid !== null && Array.isArray(list) && list.includes(uid);
    },
    ({ now }) => `${ME} in ${now}.${field}`,
  );

export function differOnlyIn(fields: readonly string[], one: Data, other: Data): boolean {
  const names = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...names].every(name => fields.includes(name) || JSON.stringify(one[name]) === JSON.stringify(other[name]));
}

/** The field will hold this value. */
export const becomes = (field: string, value: string | number | boolean | null): Condition =>
  condition(
    ({ next }) => next?.[field] === value,
    ({ next, right }) =>
      right === 'delete' ? 'false' : `${next}.${field} == ${JSON.stringify(value).replaceAll('"', "'")}`,
  );

/** The field will say the same as the path does there: `{preset}`. */
export const becomesNamed = (field: string, name: string): Condition =>
  condition(
    ({ at, next }) => next?.[field] === at[name],
    ({ at, next, right }) => (right === 'delete' ? 'false' : `${next}.${field} == ${at[name]}`),
  );

/** The field will name the player. */
export const becomesMe = (field: string): Condition =>
  condition(
    ({ uid, next }) => uid !== null && next?.[field] === uid,
    ({ next, right }) => (right === 'delete' ? 'false' : `${next}.${field} == ${ME}`),
  );

/** A comment that somebody still has to read. */
export const isPending = becomes('st', 'pending');

/** What a list asks for, or what stands in the document. */
export const isApproved = condition(
  ({ now, query }) =>
    query
      ? !!query.where?.some(
          ([field, comparison, value]) => field === 'st' && comparison === '==' && value === 'approved',
        )
      : now()?.['st'] === 'approved',
  ({ now }) => `${now}.st == 'approved'`,
);
