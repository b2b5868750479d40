/** All documents: what the makers ship, and beside it what players write. */
import type { Found } from '../src/platform/documents.ts';
import type { StoredWrite } from '../src/platform/embedded/protocol.ts';
import { written, type Data } from '../src/platform/embedded/values.ts';
import { belongsTo, mayWrite } from './access.ts';
import type { Content } from './content.ts';
import type { Database } from './data-file.ts';
import { Refusal } from './refusal.ts';

const LARGEST_DOCUMENT_BYTES = 1024 * 1024;

/** Writes for the makers: jobs and functions may write all but the shipped documents. */
export const MAKERS = Symbol('makers');

type Path = readonly string[];

/** Which documents of which collections have changed, as they now are. */
export type Changes = Map<string, Map<string, Data | null>>;

export class DocumentStore {
  private readonly content: Content;
  private readonly statements;
  private changes: Changes = new Map();

  constructor(database: Database, content: Content) {
    this.content = content;
    this.statements = {
      get: database.prepare('SELECT data FROM documents WHERE collection = ? AND id = ?'),
      list: database.prepare('SELECT id, data FROM documents WHERE collection = ?'),
      put: database.prepare('INSERT OR REPLACE INTO documents (collection, id, data) VALUES (?, ?, ?)'),
      delete: database.prepare('DELETE FROM documents WHERE collection = ? AND id = ?'),
      naming: database.prepare('SELECT collection, id FROM documents WHERE instr(collection, ?1) OR instr(id, ?1)'),
    };
  }

  get(path: Path): Data | null {
    if (this.content.has(path)) return this.content.get(path);
    const row = this.statements.get.get(...place(path));
    return row ? JSON.parse(row['data'] as string) : this.content.get(path);
  }

  list(path: Path): Found<Data>[] {
    const shipped = this.content.list(path);
    const rows = this.statements.list.all(path.join('/'));
    if (!rows.length) return shipped;
    const found = new Map(shipped.map(({ id, data }) => [id, data]));
    for (const row of rows) {
      const id = row['id'] as string;
      if (!this.content.has([...path, id])) found.set(id, JSON.parse(row['data'] as string));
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

      const allowed = asker === MAKERS || mayWrite(asker, path, { before, after });
      if (!allowed || this.content.has(path)) throw new Refusal('permission-denied', `No right to write ${name}`);
      if (type === 'update' && !before()) throw new Refusal('not-found', `No document ${name}`);
      if (type === 'create' && before()) throw new Refusal('already-exists', `There is a document ${name}`);

      const text = after ? JSON.stringify(after) : '';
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
      if (belongsTo(uid, path)) this.put(path, null, '');
    }
  }

  /** What has changed since this was last asked. */
  takeChanges(): Changes {
    const changes = this.changes;
    this.changes = new Map();
    return changes;
  }

  private put(path: Path, data: Data | null, text: string): void {
    const [collection, id] = place(path);
    if (data) this.statements.put.run(collection, id, text);
    else this.statements.delete.run(collection, id);
    if (!this.changes.has(collection)) this.changes.set(collection, new Map());
    this.changes.get(collection)!.set(id, data ?? this.content.get(path));
  }
}

function place(path: Path): [collection: string, id: string] {
  return [path.slice(0, -1).join('/'), path.at(-1)!];
}
