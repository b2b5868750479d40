/** All documents: what the makers ship, and beside it what players write. */
import type { Found } from '../src/platform/documents.ts';
import type { StoredWrite } from '../src/platform/embedded/protocol.ts';
import { written, type Data } from '../src/platform/documents/values.ts';
import { differOnlyIn } from './access/conditions.ts';
import type { AccessTable } from './access/index.ts';
import type { Content } from './content.ts';
import type { Database } from './data-file.ts';
import { Refusal } from './refusal.ts';

const LARGEST_DOCUMENT_BYTES = 1024 * 1024;
const LARGEST_LIST_BYTES = 32 * 1024 * 1024;

/** Writes for the makers: their functions may write all but the shipped documents. */
export const MAKERS = Symbol('makers');

type Path = readonly string[];

/** Which documents of which collections have changed, as they now are. */
export type Changes = Map<string, Map<string, Data | null>>;

export class DocumentStore {
  private readonly content: Content;
  private readonly access: AccessTable;
  private readonly statements;
  /** All changes since they were last taken. Who takes a round back shortens it again. */
  readonly log: [collection: string, id: string, data: Data | null][] = [];

  constructor(database: Database, content: Content, access: AccessTable) {
    this.content = content;
    this.access = access;
    this.statements = {
      get: database.prepare('SELECT data FROM documents WHERE collection = ? AND id = ?'),
      list: database.prepare('SELECT id, data FROM documents WHERE collection = ?'),
      put: database.prepare('INSERT OR REPLACE INTO documents (collection, id, data) VALUES (?, ?, ?)'),
      delete: database.prepare('DELETE FROM documents WHERE collection = ? AND id = ?'),
      naming: database.prepare(
        'SELECT collection, id, data FROM documents WHERE instr(collection, ?1) OR instr(id, ?1) OR instr(data, ?1)',
      ),
    };
  }

  readonly get = (path: Path): Data | null => {
    const shipped = this.content.get(path);
    const laidOver = this.fieldsLaidOver(path);
    if (this.content.has(path) && !laidOver) return shipped;
    const row = this.statements.get.get(...place(path));
    if (!row) return shipped;
    const data = JSON.parse(row['data'] as string);
    return laidOver ? covered(shipped, data, laidOver) : data;
  };

  /** A document that cannot be read any more is left out. */
  list(path: Path): Found<Data>[] {
    const found = new Map(this.content.list(path).map(({ id, data }) => [id, data]));
    const laidOver = this.access.fieldsLaidOver(path.join('/'));
    let bytes = 0;
    for (const row of this.statements.list.iterate(path.join('/'))) {
      const id = row['id'] as string;
      const text = row['data'] as string;
      const shipped = found.get(id);
      if (!laidOver && this.content.has([...path, id])) continue;
      bytes += text.length;
      if (bytes > LARGEST_LIST_BYTES) throw new Refusal('resource-exhausted', `${path.join('/')} is too long a list`);
      try {
        const data = JSON.parse(text);
        const whole = laidOver ? covered(shipped ?? null, data, laidOver) : data;
        if (whole) found.set(id, whole);
      } catch {
        console.error(`${path.join('/')}/${id} cannot be read`);
      }
    }
    return Array.from(found, ([id, data]) => ({ id, data }));
  }

  /** Refuses to go on when somebody has changed what a transaction has read. */
  expect(read: readonly (readonly [path: Path, data: Data | null])[]): void {
    for (const [path, data] of read) {
      if (JSON.stringify(this.get(path)) !== JSON.stringify(data))
        throw new Refusal('aborted', `${path.join('/')} has changed`);
    }
  }

  /** Writes all or, when one is refused, none. The caller commits. */
  write(writes: readonly StoredWrite[], asker: string | null | typeof MAKERS): void {
    const results = new Map<string, { path: Path; data: Data | null; text: string }>();
    const now = Date.now();
    for (const { type, path, data } of writes) {
      const name = path.join('/');
      const before = () => (results.has(name) ? results.get(name)!.data : this.get(path));
      const keeps = type === 'merge' || type === 'update';
      const after = written(keeps ? before() : null, type, data, now);

      const allowed = asker === MAKERS || this.access.mayWrite(asker, path, after, before, this.get);
      if (!allowed || !this.canChange(path, before, after))
        throw new Refusal('permission-denied', `No right to write ${name}`);
      if (type === 'update' && !before()) throw new Refusal('not-found', `No document ${name}`);

      const text = after ? JSON.stringify(this.kept(path, after)) : '';
      if (Buffer.byteLength(text) > LARGEST_DOCUMENT_BYTES)
        throw new Refusal('invalid-argument', `${name} is too large`);
      results.set(name, { path, data: after, text });
    }
    for (const { path, data, text } of results.values()) this.put(path, data, text);
  }

  /** Deletes all that belongs to one player. */
  deleteAllOf(uid: string): void {
    for (const row of this.statements.naming.all(uid)) {
      const path = [...(row['collection'] as string).split('/'), row['id'] as string];
      const data = parsed(row['data'] as string);
      const rest = this.access.without(uid, path, data);
      if (rest) this.put(path, rest, JSON.stringify(rest));
      else if (this.access.leavesWith(uid, path, data)) this.put(path, null, '');
    }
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

  private put(path: Path, data: Data | null, text: string): void {
    const [collection, id] = place(path);
    if (data) this.statements.put.run(collection, id, text);
    else this.statements.delete.run(collection, id);
    this.log.push([collection, id, data ?? this.content.get(path)]);
  }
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

function parsed(text: string): Data {
  try {
    return JSON.parse(text);
  } catch {
    return {};
  }
}
