/**
 * Judges by the written rules as the hosted database would, as far as these rules go: the vendor's own judge cannot be had
 * without a project. `new HostedAccess(FEATURES, text)` takes the place of the table of access in tests.
 */
import { AccessTable, type Access } from '../../../backend/access/index.ts';
import type { Right } from '../../../backend/access/conditions.ts';
import type { Query, Timestamp } from '../../platform/documents.ts';
import { timestamp, type Data } from '../../platform/documents/values.ts';
import { RESERVED } from '../../../hosted/rules.ts';

type Path = readonly string[];
type Get = (path: Path) => Data | null;
type Scope = Record<string, unknown>;
type Expression = (scope: Scope) => unknown;

interface Match {
  pattern: readonly string[];
  allows: readonly { rights: readonly string[]; holds: Expression }[];
}

/** The name of a document that a list does not know. */
const UNKNOWN = Symbol('unknown');

const RIGHTS: Readonly<Record<string, readonly Right[]>> = {
  read: ['get', 'list'],
  write: ['create', 'update', 'delete'],
};

/** At so many other documents the hosted database looks before it refuses. */
const MOST_LOOKS = 10;

/**
 * Both questions come down to one right out of five, which `allows` tries on the blocks read from
 * the text. It takes one rule that holds; where no block fits the path, the answer is no.
 */
export class HostedAccess extends AccessTable {
  private readonly matches: readonly Match[];

  constructor(features: readonly Access[], rules: string) {
    super(features);
    // Conditions are parsed here, not when they are asked, so a rule that the parser cannot read
    // fails the construction with a SyntaxError.
    this.matches = readMatches(rules);
  }

  /**
   * A list is judged without its documents: of their fields it knows just those that the query
   * fixes with `==`. A query for `owner == 'kst'` is judged as if the document were `{ owner:
   * 'kst' }`, and a rule that reads another field of it fails.
   */
  override mayRead(uid: string | null, path: Path, get: Get, query?: Query): boolean {
    if (!query) return this.allows('get', uid, path, get(path), null, get);
    const asked = (query.where ?? []).filter(([, comparison]) => comparison === '==');
    const found = Object.fromEntries(asked.map(([field, , value]) => [field, value]));
    // The symbol stands where the document's name would, so the path is long enough for a pattern
    // such as `feed/{id}`. A rule may bind it, but fails as soon as it compares it or looks
    // something up by it.
    return this.allows('list', uid, [...path, UNKNOWN as never], found, null, get);
  }

  override mayWrite(uid: string | null, path: Path, next: Data | null, now: () => Data | null, get: Get): boolean {
    const before = now();
    return this.allows(next ? (before ? 'update' : 'create') : 'delete', uid, path, before, next, get);
  }

  /**
   * `now` is what the rules see as `resource`, `next` what they see as `request.resource`. Either
   * is null where there is no document.
   */
  private allows(right: Right, uid: string | null, path: Path, now: Data | null, next: Data | null, get: Get): boolean {
    const resource = (data: Data | null) => data && { data };
    const request = { auth: uid === null ? null : { uid }, resource: resource(next), time: timeOf(next) };
    // Paths are kept in a set, so a document that several rules look at counts once.
    const looked = new Set<string>();
    const documents: Get = other => {
      looked.add(other.join('/'));
      return get(other);
    };
    const isAllowed = this.matches.some(({ pattern, allows }) => {
      const names = fit(pattern, path);
      if (!names) return false;
      const scope: Scope = { ...names, database: '(default)', request, resource: resource(now), documents };
      // A condition that throws does not hold, but the other rules still have their turn.
      // Comparing with `true` keeps out values that are merely truthy, and the mark of a failure.
      return allows.some(({ rights, holds }) => rights.includes(right) && attempt(() => holds(scope)) === true);
    });
    // The eleventh different document turns a yes into a no. Parts of `&&` and `||` are all worked
    // out, so what they look at counts even where another part decides.
    return isAllowed && looked.size <= MOST_LOOKS;
  }
}

function readMatches(rules: string): Match[] {
  // The layout matters: a block opens and closes at exactly four spaces, and an `allow` with its
  // condition stands on one line up to the semicolon. `allow read, delete;` gives get, list and
  // delete under the condition `true`.
  return [...rules.matchAll(/^ {4}match (\S+) \{\n(.*?)^ {4}\}/gms)].map(([, path, body]) => ({
    pattern: path.slice(1).split('/'),
    allows: [...body.matchAll(/allow ([\w, ]+)(?:: if (.*))?;$/gm)].map(([, names, holds = 'true']) => ({
      rights: names.split(', ').flatMap(name => RIGHTS[name] ?? [name]),
      holds: new Parser(holds).whole(),
    })),
  }));
}

/**
 * Null means that the pattern does not fit; an empty record means that it fits and names nothing.
 * `feed/{id}` on feed/kst gives `{ id: 'kst' }`. A closing `{rest=**}` takes any number of further
 * segments, even none, and binds no name.
 */
function fit(pattern: readonly string[], path: Path): Scope | null {
  const isDeep = pattern.at(-1) === '{rest=**}';
  const fixed = isDeep ? pattern.slice(0, -1) : pattern;
  if (isDeep ? path.length < fixed.length : path.length !== fixed.length) return null;
  const names: Scope = {};
  for (const [n, segment] of fixed.entries()) {
    if (segment.startsWith('{')) names[segment.slice(1, -1)] = path[n];
    else if (segment !== path[n]) return null;
  }
  return names;
}

/** When the write was made, which was just now. */
function timeOf(next: Data | null): Timestamp {
  const now = timestamp(Date.now());
  // A time in the document's own fields that lies less than five seconds from now is taken as the
  // time of the request. Rules that ask whether a field equals `request.time` need the very same
  // value, not one taken a moment later.
  const times = Object.values(next ?? {}).filter(value => TYPES['timestamp'](value)) as Timestamp[];
  return times.find(({ seconds }) => Math.abs(now.seconds - seconds) < 5) ?? now;
}

/**
 * A symbol of its own, because false and null are results that an expression can properly have.
 */
const FAILED = Symbol('failed');

function attempt(work: () => unknown): unknown {
  try {
    return work();
  } catch {
    return FAILED;
  }
}

const TYPES: Readonly<Record<string, (value: unknown) => boolean>> = {
  string: value => typeof value === 'string',
  number: value => typeof value === 'number',
  bool: value => typeof value === 'boolean',
  list: Array.isArray,
  map: value => typeof value === 'object' && value !== null && !Array.isArray(value),
  timestamp: value => typeof (value as { seconds?: unknown } | null)?.seconds === 'number',
};

/** What can be asked of a value. */
const METHODS: Readonly<Record<string, (value: never, ...given: never[]) => unknown>> = {
  keys: (map: Data) => Object.keys(map),
  size: (value: string | Data) => (typeof value === 'string' ? value.length : Object.keys(value).length),
  hasOnly: (list: string[], allowed: string[]) => list.every(name => allowed.includes(name)),
  hasAny: (list: string[], wanted: string[]) => list.some(name => wanted.includes(name)),
  get: (map: Data, name: string, otherwise: unknown) => map[name] ?? otherwise,
  // The pair goes on to `affectedKeys` or `addedKeys`. From `{ a: 1, b: 2 }` against `{ a: 1, c: 3
  // }` the first makes b and c, the second b alone.
  diff: (next: Data, before: Data) => [next, before],
  affectedKeys: ([next, before]: [Data, Data]) =>
    Object.keys({ ...next, ...before }).filter(name => JSON.stringify(next[name]) !== JSON.stringify(before[name])),
  addedKeys: ([next, before]: [Data, Data]) => Object.keys(next).filter(name => !(name in before)),
  toMillis: ({ seconds }: Timestamp) => seconds * 1000,
  split: (text: string, by: string) => text.split(by),
  // The group keeps alternatives between the anchors: without it `a|b` would also accept "ax".
  matches: (text: string, expression: string) => new RegExp(`^(?:${expression})$`).test(text),
};

/**
 * Descends from the loosest binding to the tightest: choice, either, both, comparison, sum, value,
 * start. Reading moves `at` forward and builds functions, which later run on the scope of a
 * request without touching the text again.
 */
class Parser {
  private readonly text: string;
  private at = 0;

  constructor(text: string) {
    this.text = text;
  }

  whole(): Expression {
    const read = this.choice();
    if (this.at < this.text.length) this.fail();
    return read;
  }

  private choice(): Expression {
    const test = this.either();
    if (!this.take('?')) return test;
    const yes = this.choice();
    this.expect(':');
    const no = this.choice();
    // One branch alone is worked out, so the other may ask for what is not there.
    return scope => (test(scope) ? yes(scope) : no(scope));
  }

  /** What fails beside what holds does no harm, and beside what does not hold neither. */
  private either(): Expression {
    const parts = this.joined('||', () => this.both());
    if (parts.length === 1) return parts[0];
    return scope =>
      decide(
        parts.map(part => attempt(() => part(scope))),
        true,
      );
  }

  private both(): Expression {
    const parts = this.joined('&&', () => this.comparison());
    if (parts.length === 1) return parts[0];
    // Every part is tried, since a failure on the left must not hide a false on the right: failed
    // and false is false, failed and true fails.
    return scope =>
      decide(
        parts.map(part => attempt(() => part(scope))),
        false,
      );
  }

  private joined(sign: string, read: () => Expression): Expression[] {
    const parts = [read()];
    while (this.take(sign)) parts.push(read());
    return parts;
  }

  private comparison(): Expression {
    const left = this.sum();
    // The order of the table counts, because `take` is content with a beginning: were `>` tried
    // before `>=`, an equals sign would be left over.
    for (const [sign, compare] of Object.entries(COMPARISONS)) {
      if (!this.take(sign)) continue;
      // What follows `is` is the name of a type, not an expression. The table's own entry for it
      // serves to have the sign tried.
      if (sign === 'is ') {
        const holds = TYPES[this.word()];
        return scope => holds(left(scope));
      }
      const right = this.sum();
      return scope => compare(known(left(scope)), known(right(scope)));
    }
    return left;
  }

  private sum(): Expression {
    let value = this.value();
    for (;;) {
      // The function of this round needs a name of its own. `value` is assigned anew below, and a
      // function that used it would call itself without end.
      const left = value;
      const sign = ['+', '-', '*'].find(one => this.take(one)) as keyof typeof SUMS | undefined;
      if (!sign) return value;
      const right = this.value();
      value = scope => SUMS[sign](left(scope) as number, right(scope) as number);
    }
  }

  private value(): Expression {
    if (this.take('!')) {
      const not = this.value();
      return scope => !truth(not(scope));
    }
    let value = this.start();
    for (;;) {
      const from = value;
      if (this.take('.')) {
        const name = this.word();
        if (RESERVED.split('|').includes(name)) this.fail();
        if (this.take('(')) {
          const given = this.list(')');
          value = scope => METHODS[name](known(from(scope)) as never, ...(given.map(one => one(scope)) as never[]));
        } else {
          value = scope => {
            const map = from(scope) as Data;
            // A missing field fails the rule instead of giving undefined. The same happens on
            // null, as with `resource.data` when a document is created.
            if (!Object.hasOwn(map, name)) throw new Error(`No field ${name}`);
            return map[name];
          };
        }
      } else if (this.take('[')) {
        const [index] = this.list(']');
        value = scope => {
          const item = (from(scope) as unknown[])[index(scope) as number];
          if (item === undefined) throw new Error('Beyond the end');
          return item;
        };
      } else return value;
    }
  }

  private start(): Expression {
    if (this.take('(')) {
      const inner = this.choice();
      this.expect(')');
      return inner;
    }
    if (this.take('[')) {
      const items = this.list(']');
      return scope => items.map(item => item(scope));
    }
    if (this.take('{')) {
      if (this.take('}')) return () => ({});
      const key = this.start();
      this.expect(':');
      const value = this.choice();
      this.expect('}');
      return scope => ({ [key(scope) as string]: value(scope) });
    }
    if (this.take("'")) {
      const end = this.text.indexOf("'", this.at);
      const text = this.text.slice(this.at, end);
      this.at = end + 1;
      return () => text;
    }
    const number = /^\d+/.exec(this.text.slice(this.at))?.[0];
    if (number) {
      this.at += number.length;
      return () => Number(number);
    }
    const name = this.word();
    if (name in CONSTANTS) return () => CONSTANTS[name];
    // Without a bracket behind them these are ordinary names, looked up in the scope.
    if ((name === 'get' || name === 'exists') && this.take('(')) return this.document(name);
    return scope => {
      if (!(name in scope)) throw new Error(`No ${name}`);
      return scope[name];
    };
  }

  private document(name: 'get' | 'exists'): Expression {
    this.expect('/databases/$(database)/documents');
    const path: Expression[] = [];
    while (this.take('/')) {
      if (this.take('$(')) {
        path.push(this.choice());
        this.expect(')');
      } else {
        const segment = this.word();
        path.push(() => segment);
      }
    }
    this.expect(')');
    // With `id` bound to kst, `/feed/$(id)` behind the fixed beginning asks for feed/kst. For a
    // missing document `exists` answers false, while `get` fails the part of the rule that it
    // stands in.
    return scope => {
      const segments = path.map(segment => {
        const text = known(segment(scope));
        if (typeof text !== 'string' || !text) throw new Error('No name of a document');
        return text;
      });
      const data = (scope['documents'] as Get)(segments);
      if (name === 'exists') return data !== null;
      if (!data) throw new Error('No document');
      return { data };
    };
  }

  private list(end: string): Expression[] {
    const items: Expression[] = [];
    // At the end of the text `choice` throws, so a list that is not closed cannot keep this loop
    // running.
    while (!this.take(end)) {
      items.push(this.choice());
      this.take(',');
    }
    return items;
  }

  private word(): string {
    this.skip();
    const word = /^\w+/.exec(this.text.slice(this.at))?.[0];
    if (!word) return this.fail();
    this.at += word.length;
    return word;
  }

  /**
   * Moves on past the sign just when it is there, so callers can try one sign after another.
   * Spaces before it are skipped either way.
   */
  private take(sign: string): boolean {
    this.skip();
    const isThere = this.text.startsWith(sign, this.at) && !(sign === '!' && this.text[this.at + 1] === '=');
    if (isThere) this.at += sign.length;
    return isThere;
  }

  private expect(sign: string): void {
    if (!this.take(sign)) this.fail();
  }

  private skip(): void {
    while (this.text[this.at] === ' ') this.at++;
  }

  private fail(): never {
    throw new SyntaxError(`Cannot read the rule from here: ${this.text.slice(this.at, this.at + 60)}`);
  }
}

const SUMS = {
  '+': (left: number, right: number) => left + right,
  '-': (left: number, right: number) => left - right,
  '*': (left: number, right: number) => left * right,
};

const CONSTANTS: Readonly<Record<string, unknown>> = { true: true, false: false, null: null };

const COMPARISONS: Readonly<Record<string, (left: unknown, right: unknown) => boolean>> = {
  '==': (left, right) => JSON.stringify(left) === JSON.stringify(right),
  '!=': (left, right) => JSON.stringify(left) !== JSON.stringify(right),
  '<=': (left, right) => (left as number) <= (right as number),
  '>=': (left, right) => (left as number) >= (right as number),
  '>': (left, right) => (left as number) > (right as number),
  'in ': (left, right) => (Array.isArray(right) ? right.includes(left) : (left as string) in (right as object)),
  'is ': () => false,
};

/**
 * Must come before a comparison: JSON has no text for a symbol, so `!=` would hold against any
 * name.
 */
function known(value: unknown): unknown {
  if (value === UNKNOWN) throw new Error('A list does not know it');
  return value;
}

/**
 * Negation relies on this: `!null` fails instead of being true.
 */
function truth(value: unknown): boolean {
  if (typeof value !== 'boolean') throw new Error('Neither true nor false');
  return value;
}

/**
 * The winner is true for `||` and false for `&&`, and beats a failure. Without a winner one
 * failure leaves the whole open, so it throws: `[FAILED, true]` is true for `||`, `[FAILED,
 * false]` fails.
 */
function decide(results: readonly unknown[], winner: boolean): boolean {
  if (results.includes(winner)) return winner;
  if (results.includes(FAILED)) throw new Error('Nobody knows');
  return !winner;
}
