/** The files that players upload, and the secret addresses under which they can be read. */
import { randomBytes } from 'node:crypto';
import { isPathSegment } from '../src/platform/documents.ts';
import type { AccessTable } from './access/index.ts';
import type { Database } from './data-file.ts';
import { BYTES_BESIDE_FILE, LARGEST_FILE_BYTES, MOST_FILE_BYTES } from './limits.ts';
import { Refusal } from './refusal.ts';

/** Only what a browser shows without running anything. */
export const TYPES = ['image/jpeg', 'image/png', 'image/webp', 'image/gif'];

/**
 * A row as `read` selects it, so the field names have to match the columns `type` and `bytes`.
 */
export interface StoredFile {
  type: string;
  bytes: Uint8Array;
}

/**
 * Keeps one row per path in the table `files`. Uploading, asking for an address and deleting go
 * through `checked` first; reading needs the path and its secret instead.
 */
export class FileStore {
  private readonly access: AccessTable;
  private readonly statements;

  constructor(database: Database, access: AccessTable) {
    this.access = access;
    this.statements = {
      put: database.prepare('INSERT OR REPLACE INTO files (path, secret, type, bytes, uid) VALUES (?, ?, ?, ?, ?)'),
      used: database.prepare('SELECT sum(length(bytes)) AS bytes, count(*) AS files FROM files WHERE uid = ?'),
      secret: database.prepare('SELECT secret FROM files WHERE path = ?'),
      read: database.prepare('SELECT type, bytes FROM files WHERE path = ? AND secret = ?'),
      naming: database.prepare('SELECT path FROM files WHERE instr(path, ?)'),
      delete: database.prepare('DELETE FROM files WHERE path = ?'),
    };
  }

  /** Stores a file and answers its address. Before that, `adds` can refuse it. */
  upload(
    uid: string | null,
    path: readonly string[],
    base64: string,
    type: string,
    adds: (bytes: number) => void = () => {},
  ): string {
    const name = this.checked(uid, path);
    if (!TYPES.includes(type)) throw new Refusal('invalid-argument', `No file of type ${type} is taken`);
    // Decoding skips letters that are not base64 instead of throwing, so the limits below measure
    // the decoded bytes, not the text that was sent.
    const bytes = Buffer.from(base64, 'base64');
    if (bytes.length > LARGEST_FILE_BYTES) throw new Refusal('resource-exhausted', 'The file is too large');
    // For a player without files the sum is null, which `Number` turns into 0.
    const used = this.statements.used.get(uid)!;
    const cost = bytes.length + BYTES_BESIDE_FILE;
    // Each file costs a fixed share beside its bytes, so many tiny or empty files fill the room
    // too. Reaching the limit exactly is still allowed.
    if (Number(used['bytes']) + Number(used['files']) * BYTES_BESIDE_FILE + cost > MOST_FILE_BYTES)
      throw new Refusal('resource-exhausted', 'There is no room for more files');
    // Comes after the other checks and before the row is written: if it throws, nothing is stored.
    adds(cost);
    // Sixteen bytes become 22 letters that need no escaping in an address. Uploading to the same
    // path again replaces the row, so the earlier address stops working.
    const secret = randomBytes(16).toString('base64url');
    this.statements.put.run(name, secret, type, bytes, uid);
    return toAddress(path, secret);
  }

  address(uid: string | null, path: readonly string[]): string {
    const file = this.statements.secret.get(this.checked(uid, path));
    if (!file) throw new Refusal('not-found', 'There is no such file');
    return toAddress(path, file['secret'] as string);
  }

  /**
   * Where no file lies under the path, nothing happens.
   */
  delete(uid: string | null, path: readonly string[]): void {
    this.statements.delete.run(this.checked(uid, path));
  }

  /** What lies under an address; nothing without its secret. */
  read(path: readonly string[], secret: string): StoredFile | null {
    return (this.statements.read.get(path.join('/'), secret) as StoredFile | undefined) ?? null;
  }

  deleteAllOf(uid: string): void {
    // The query finds the uid anywhere in a path, even inside a longer name: `ab` also finds
    // `cab/x`. So the access table decides on each path.
    for (const { path } of this.statements.naming.all(uid) as { path: string }[]) {
      if (this.access.fileLeavesWith(uid, path.split('/'))) this.statements.delete.run(path);
    }
  }

  private checked(uid: string | null, path: readonly string[]): string {
    if (!path.every(isPathSegment)) throw new Refusal('invalid-argument', 'No file can have this path');
    if (!this.access.mayKeepFile(uid, path)) throw new Refusal('permission-denied', 'Files go into the own tree');
    return path.join('/');
  }
}

/**
 * Encodes each segment by itself, so the slashes between them stay: `a b` and `c` become
 * `/files/a%20b/c`.
 */
function toAddress(path: readonly string[], secret: string): string {
  return `/files/${path.map(encodeURIComponent).join('/')}?secret=${secret}`;
}
