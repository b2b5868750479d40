/** All documents: what the makers ship, and beside it what players write. */
import type { Found, Query } from '../src/platform/documents.ts';
import type { StoredWrite } from '../src/platform/embedded/protocol.ts';
import { matches, select, written, type Data } from '../src/platform/documents/values.ts';
import { differOnlyIn } from './access/conditions.ts';
import type { AccessTable } from './access/index.ts';
import type { Content } from './content.ts';
import { costOf } from './cost.ts';
import type { Database } from './data-file.ts';
import { Indexes } from './indexes.ts';
import {
  COST_OF_PORTION,
  LARGEST_DOCUMENT_BYTES,
  MOST_COST_OF_LIST,
  MOST_COST_OF_PLAYER,
  MOST_COST_OF_REQUEST,
  MOST_COST_WHERE_ALL_WRITE,
} from './limits.ts';
import { tellError } from './log.ts';
import { Refusal } from './refusal.ts';
import { TakesLong } from './turns.ts';

/** A limited list is put in order each time so many more are found. */
const LIST_ROOM = 500;
/** What is written down anew in no time. */
const LONG_TEXT = 10_000;

/** Writes for the makers: their functions may write all but the shipped documents. */
export const MAKERS = Symbol('makers');

type Path = readonly string[];

/** Which documents of which collections have changed, as they now are. */
export type Changes = Map<string, Map<string, Data | null>>;

interface Stored {
  data: string;
  /** Who has written it last. */
  uid: string | null;
  cost: number;
}

/** What becomes of a document; null and an empty text where it goes. */
interface Result {
  path: Path;
  data: Data | null;
  text: string;
  cost: number;
}

export class DocumentStore {
  private readonly content: Content;
  private readonly access: AccessTable;
  private readonly indexes: Indexes;
  private readonly statements;
  /** What may still be read and written for a request that somebody limits. */
  private costLeft = Infinity;
  /** All changes since they were last taken, and who has caused them. Who takes a round back shortens it again. */
  readonly log: [collection: string, id: string, data: Data | null, before?: string, by?: string | null][] = [];

  constructor(database: Database, content: Content, access: AccessTable) {
    this.content = content;
    this.access = access;
    this.indexes = new Indexes(database);
    this.statements = {
      get: database.prepare('SELECT data, uid, cost FROM documents WHERE collection = ? AND id = ?'),
      list: database.prepare('SELECT id, data, cost FROM documents WHERE collection = ?'),
      behind: database.prepare(
        'SELECT id, data, cost FROM documents WHERE collection = ? AND id > ? ORDER BY collection, id',
      ),
      put: database.prepare(`
        INSERT INTO documents (collection, id, data, uid, cost) VALUES (?, ?, ?, ?, ?)
        ON CONFLICT DO UPDATE SET data = excluded.data, uid = excluded.uid, cost = excluded.cost
      `),
      delete: database.prepare('DELETE FROM documents WHERE collection = ? AND id = ?'),
      price: database.prepare(
        'SELECT uid, cost, octet_length(data) AS bytes FROM documents WHERE collection = ? AND id = ?',
      ),
      room: database.prepare('SELECT bytes FROM room WHERE uid = ?'),
      takeRoom: database.prepare(
        'INSERT INTO room (uid, bytes) VALUES (?, ?) ON CONFLICT DO UPDATE SET bytes = bytes + excluded.bytes',
      ),
      leaveRoom: database.prepare('DELETE FROM room WHERE uid = ?'),
      belong: database.prepare('INSERT OR IGNORE INTO belongings (uid, collection, id) VALUES (?, ?, ?)'),
      leave: database.prepare('DELETE FROM belongings WHERE uid = ? AND collection = ? AND id = ?'),
      belonging: database.prepare('SELECT collection, id FROM belongings WHERE uid = ? LIMIT 1'),
    };
    this.noteEarlierBelongings(database);
  }

  readonly get = (path: Path): Data | null => {
    const shipped = this.content.get(path);
    const laidOver = this.fieldsLaidOver(path);
    if (this.content.has(path) && !laidOver) return shipped;
    const row = this.statements.get.get(...place(path));
    if (!row) return shipped;
    this.take(row['cost'] as number);
    const data = JSON.parse(row['data'] as string);
    return laidOver ? covered(shipped, data, laidOver) : data;
  };

  /** Nothing where none is stored. */
  costOf(path: Path): number {
    return Number(this.statements.price.get(...place(path))?.['cost'] ?? 0);
  }

  /** What a query finds, in its order. A document that cannot be read any more is left out. */
  list(path: Path, query: Query = {}, mayTakeLong = true): Found<Data>[] {
    const collection = path.join('/');
    const laidOver = this.access.fieldsLaidOver(collection);
    const shipped = new Map(this.content.list(path).map(({ id, data }) => [id, data]));
    const { rows, isSorted } = this.stored(collection, query);
    const { limit = Infinity } = query;
    const isEverybodys = this.indexes.areFor(collection);

    let found: Found<Data>[] = [];
    let cost = 0;
    let costOfFound = 0;
    for (const row of rows) {
      const id = row['id'] as string;
      if (!laidOver && this.content.has([...path, id])) continue;
      cost += row['cost'] as number;
      if (!mayTakeLong && cost > COST_OF_PORTION) throw new TakesLong();
      // Strangers could close a list to all others.
      if (isEverybodys && (cost > MOST_COST_OF_LIST || costOfFound > MOST_COST_WHERE_ALL_WRITE.list)) break;
      if (cost > MOST_COST_OF_LIST) throw new Refusal('resource-exhausted', `${collection} is too long a list`);
      const text = row['data'] as string;
      const data = read(text, () => tellError(`${collection}/${id} cannot be read`));
      if (data && text.length > LONG_TEXT) texts.set(data, text);
      const whole = data && laidOver ? covered(shipped.get(id) ?? null, data, laidOver) : data;
      if (!whole) continue;
      shipped.delete(id);
      if (!matches({ id, data: whole }, query)) continue;
      found.push({ id, data: whole });
      costOfFound += row['cost'] as number;
      if (isSorted && found.length >= limit) break;
      // Of a limited list no more is kept than can be in it.
      if (found.length >= 2 * limit + LIST_ROOM) found = select(found, query);
    }
    return select([...found, ...Array.from(shipped, ([id, data]) => ({ id, data }))], query);
  }

  /** The documents behind an id, as many as make up one piece of work. The last id leads on; at the end there is none. */
  portion(path: Path, after: string): { found: Found<Data>[]; last: string | null } {
    const collection = path.join('/');
    const shipped = this.content.list(path);
    const isShipped = new Set(shipped.map(({ id }) => id));
    // They are few, and come first.
    const found = after ? [] : shipped.map(({ id }) => ({ id, data: this.get([...path, id])! }));
    let cost = 0;
    for (const row of this.statements.behind.iterate(collection, after)) {
      const id = row['id'] as string;
      const data = isShipped.has(id) ? null : read(row['data'] as string);
      if (data) found.push({ id, data });
      cost += row['cost'] as number;
      if (cost > COST_OF_PORTION) return { found, last: id };
    }
    return { found, last: null };
  }

  /** Does what a player asks, and no more than one request may cost. */
  limited(work: () => void): void {
    this.costLeft = MOST_COST_OF_REQUEST;
    try {
      work();
    } finally {
      this.costLeft = Infinity;
    }
  }

  /** Refuses to go on when somebody has changed what a transaction has read. */
  expect(read: readonly (readonly [path: Path, data: Data | null])[]): void {
    for (const [path, data] of read) {
      if (JSON.stringify(this.get(path)) !== JSON.stringify(data))
        throw new Refusal('aborted', `${path.join('/')} has changed`);
    }
  }

  /**
   * Writes all or, when one is refused, none. The caller commits. Before something is added, `adds` can refuse it. What the
   * makers' functions write counts for whoever has caused it.
   */
  write(
    writes: readonly StoredWrite[],
    asker: string | null | typeof MAKERS,
    adds: (cost: number) => void = () => {},
    causer = asker === MAKERS ? null : asker,
  ): void {
    const results = new Map<string, Result>();
    /** How many of them lie in each collection. */
    const together = new Map<string, number>();
    const isPlayer = asker !== MAKERS;
    const other = this.remembering();
    const now = Date.now();
    for (const { type, path, data } of writes) {
      const name = path.join('/');
      const [collection] = place(path);
      const before = () => (results.has(name) ? results.get(name)!.data : other(path));
      const keeps = type === 'merge' || type === 'update';
      let result: { data: Data | null } | undefined;
      const next = () => (result ??= { data: written(keeps ? before() : null, type, data, now) }).data;

      const allowed = !isPlayer || this.access.mayWrite(asker, path, next, before, other);
      if (!allowed || !this.canChange(path, before, next()))
        throw new Refusal('permission-denied', `No right to write ${name}`);
      const after = next();
      if (type === 'update' && !before()) throw new Refusal('not-found', `No document ${name}`);

      const text = after ? JSON.stringify(this.kept(path, after)) : '';
      if (Buffer.byteLength(text) > LARGEST_DOCUMENT_BYTES)
        throw new Refusal('invalid-argument', `${name} is too large`);
      if (isPlayer && after && !before()) {
        if (this.indexes.isFull(collection, after, together.get(collection) ?? 0))
          throw new Refusal('resource-exhausted', 'You have written enough here');
      }
      const cost = after ? costOf(name, text) : 0;
      if (isPlayer && cost > MOST_COST_WHERE_ALL_WRITE.document && this.indexes.areFor(collection))
        throw new Refusal('invalid-argument', `${name} is too large`);
      // What the same request has written before is read again.
      this.take(cost + (keeps ? (results.get(name)?.cost ?? 0) : 0));
      if (!results.has(name)) together.set(collection, (together.get(collection) ?? 0) + 1);
      results.set(name, { path, data: after, text, cost });
    }
    const grown = this.growth([...results.values()], asker);
    const counted = [...results.values()].filter(({ path }) => this.access.counts(path));
    const takes = isPlayer ? this.growth(counted, asker).cost : 0;
    if (isPlayer && takes > 0 && this.roomOf(asker) + takes > MOST_COST_OF_PLAYER)
      throw new Refusal('resource-exhausted', 'There is no room for more of what you write');
    // A long text over thousands of tiny fields costs no more than they did, and fills the disk all the same.
    const more = Math.max(grown.cost, grown.bytes);
    if (more > 0) adds(more);
    for (const result of results.values()) this.put(result, isPlayer, causer);
  }

  /** Deletes what belongs to one player, until the time is over. Answers whether that was all. */
  deleteAllOf(uid: string, isOver = () => false): boolean {
    const next = () => this.statements.belonging.get(uid) as { collection: string; id: string } | undefined;
    for (let belonging = next(); belonging; belonging = next()) {
      if (isOver()) return false;
      const { collection, id } = belonging;
      const path = [...collection.split('/'), id];
      const data = read(this.statements.get.get(collection, id)?.['data'] as string) ?? {};
      const rest = this.access.without(uid, path, data);
      if (rest) {
        const text = JSON.stringify(rest);
        this.put({ path, data: rest, text, cost: costOf(path.join('/'), text) });
      } else if (this.access.leavesWith(uid, path, data)) {
        this.put({ path, data: null, text: '', cost: 0 });
      }
      this.statements.leave.run(uid, collection, id);
    }
    this.statements.leaveRoom.run(uid);
    return true;
  }

  /** What has changed since this was last asked. */
  takeChanges(): Changes {
    const changes: Changes = new Map();
    for (const [collection, id, data] of this.log) {
      if (!changes.has(collection)) changes.set(collection, new Map());
      changes.get(collection)!.set(id, data);
    }
    this.log.length = 0;
    return changes;
  }

  /** A shipped document changes only in what can be laid over it. */
  private canChange(path: Path, before: () => Data | null, after: Data | null): boolean {
    const laidOver = this.fieldsLaidOver(path);
    if (!this.content.has(path)) return !laidOver || !after || !isCover(after, laidOver);
    const now = before();
    return !!laidOver && !!now && !!after && differOnlyIn(laidOver, now, after);
  }

  /** What of a document lies in the data file. */
  private kept(path: Path, data: Data): Data {
    const laidOver = this.content.has(path) ? this.fieldsLaidOver(path) : undefined;
    return laidOver ? Object.fromEntries(laidOver.map(name => [name, data[name]])) : data;
  }

  private fieldsLaidOver(path: Path): readonly string[] | undefined {
    return this.access.fieldsLaidOver(path.slice(0, -1).join('/'));
  }

  /** The stored documents of a collection, or those among which the query finds its own. */
  private stored(collection: string, query: Query) {
    return this.indexes.find(collection, query) ?? { rows: this.statements.list.iterate(collection), isSorted: false };
  }

  /** Reads each document once, as it was before. */
  private remembering(): (path: Path) => Data | null {
    const known = new Map<string, Data | null>();
    return path => {
      const name = path.join('/');
      if (!known.has(name)) known.set(name, this.get(path));
      return known.get(name)!;
    };
  }

  private put({ path, data, text, cost }: Result, isPlayer = false, causer: string | null = null): void {
    const [collection, id] = place(path);
    const before = this.statements.get.get(collection, id) as Stored | undefined;
    // What the makers change stays with whoever has written it.
    const writer = isPlayer ? causer : (before?.uid ?? causer);
    const uid = this.access.counts(path) ? writer : null;
    if (before) this.takeRoom(before.uid, -before.cost);
    if (data) {
      this.statements.put.run(collection, id, text, uid, cost);
      this.takeRoom(uid, cost);
      for (const player of this.access.playersOf(path, data)) this.statements.belong.run(player, collection, id);
    } else if (before) {
      this.forget(path);
    }
    this.log.push([collection, id, data ?? this.content.get(path), before?.data, causer]);
  }

  /** What these writes add for who asks: a player takes over what others have written. Who has too much can still take away. */
  private growth(results: readonly Result[], asker: string | null | typeof MAKERS): { cost: number; bytes: number } {
    const more = { cost: 0, bytes: 0 };
    for (const { path, text, cost } of results) {
      const before = this.statements.price.get(...place(path)) as
        (Omit<Stored, 'data'> & { bytes: number }) | undefined;
      more.cost += cost - (before && (asker === MAKERS || before.uid === asker) ? before.cost : 0);
      more.bytes += Buffer.byteLength(text) - (before?.bytes ?? 0);
    }
    return more;
  }

  private roomOf(uid: string | null): number {
    return uid ? Number(this.statements.room.get(uid)?.['bytes'] ?? 0) : 0;
  }

  private forget(path: Path): void {
    const [collection, id] = place(path);
    const data = read(this.statements.get.get(collection, id)!['data'] as string) ?? {};
    for (const player of this.access.playersOf(path, data)) this.statements.leave.run(player, collection, id);
    this.statements.delete.run(collection, id);
  }

  private take(cost: number): void {
    this.costLeft -= cost;
    if (this.costLeft < 0) throw new Refusal('resource-exhausted', 'This is too much at once');
  }

  private takeRoom(uid: string | null, cost: number): void {
    if (uid) this.statements.takeRoom.run(uid, cost);
  }

  /** Data files of earlier versions do not say whose documents they hold. */
  private noteEarlierBelongings(database: Database): void {
    if (database.prepare('SELECT 1 FROM belongings LIMIT 1').get()) return;
    database.exec('BEGIN');
    for (const row of database.prepare('SELECT collection, id, data FROM documents').iterate()) {
      const [collection, id] = [row['collection'] as string, row['id'] as string];
      const players = this.access.playersOf([...collection.split('/'), id], read(row['data'] as string) ?? {});
      for (const player of players) this.statements.belong.run(player, collection, id);
    }
    database.exec('COMMIT');
  }
}

/** Of long documents in lists: to write them down anew takes as long as to read them. */
const texts = new WeakMap<Data, string>();

/** As it is sent, in pieces: joined, a long text would be copied. */
export function textsOf({ id, data }: Found<Data>): string[] {
  const text = texts.get(data);
  return text ? [`{"id":${JSON.stringify(id)},"data":`, text, '}'] : [JSON.stringify({ id, data })];
}

/** What is left of a shipped document that was taken away counts as nothing. */
function covered(shipped: Data | null, data: Data, laidOver: readonly string[]): Data | null {
  if (shipped) return { ...shipped, ...data };
  return isCover(data, laidOver) ? null : data;
}

const isCover = (data: Data, laidOver: readonly string[]) => Object.keys(data).every(name => laidOver.includes(name));

function place(path: Path): [collection: string, id: string] {
  return [path.slice(0, -1).join('/'), path.at(-1)!];
}

function read(text: string | undefined, failed = () => {}): Data | null {
  try {
    return JSON.parse(text ?? 'null');
  } catch {
    failed();
    return null;
  }
}
