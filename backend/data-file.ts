/** The one file that keeps what players write. */
import { statSync } from 'node:fs';
import { DatabaseSync } from 'node:sqlite';
import { costOf } from './cost.ts';

export type Database = DatabaseSync;

/**
 * SQLite's own name for a database that lies in no file. Such a database always starts empty, so
 * it goes through all steps each time it is opened.
 */
export const IN_MEMORY = ':memory:';

/** What takes more than a moment to check. */
const LARGE_BYTES = 100_000_000;

/**
 * SQLite's primary result codes. An error may carry an extended code, which holds one of these in
 * its lowest byte and details above it.
 */
const SQLITE_CORRUPT = 11;
const SQLITE_FULL = 13;
const SQLITE_NOTADB = 26;

/** Says why the file is of no use. */
export class DataError extends Error {}

/** Each step leads from one version of the file to the next. New ones are added at the end, old ones never change. */
export const STEPS: readonly string[] = [
  `
    CREATE TABLE IF NOT EXISTS documents (
      collection TEXT NOT NULL, id TEXT NOT NULL, data TEXT NOT NULL,
      PRIMARY KEY (collection, id)
    ) WITHOUT ROWID;

    -- What each open page of the app has written, so that nothing is written twice.
    CREATE TABLE IF NOT EXISTS pages (id TEXT PRIMARY KEY, last INTEGER NOT NULL, refused TEXT NOT NULL, at INTEGER NOT NULL);

    CREATE TABLE IF NOT EXISTS accounts (
      uid TEXT PRIMARY KEY, email TEXT UNIQUE, verified INTEGER NOT NULL DEFAULT 0, password TEXT, name TEXT
    );
    CREATE TABLE IF NOT EXISTS sessions (token TEXT PRIMARY KEY, uid TEXT NOT NULL, proved INTEGER NOT NULL);
    CREATE INDEX IF NOT EXISTS sessions_of ON sessions (uid);
    CREATE TABLE IF NOT EXISTS links (
      code TEXT PRIMARY KEY, purpose TEXT NOT NULL, uid TEXT NOT NULL, email TEXT NOT NULL, until INTEGER NOT NULL
    );

    CREATE TABLE IF NOT EXISTS files (
      path TEXT PRIMARY KEY, secret TEXT NOT NULL, type TEXT NOT NULL, bytes BLOB NOT NULL
    );
  `,
  `
    -- Whether the player ever had a password: then only who has signed in lately may give the account up.
    ALTER TABLE accounts ADD COLUMN claimed INTEGER NOT NULL DEFAULT 0;
    UPDATE accounts SET claimed = 1 WHERE password IS NOT NULL;

    ALTER TABLE files ADD COLUMN uid TEXT;
    CREATE INDEX files_of ON files (uid);
  `,
  `
    -- Written documents that still have jobs to set going, or to wait for.
    CREATE TABLE jobs (path TEXT PRIMARY KEY) WITHOUT ROWID;
  `,
  `
    -- Texts lie apart from the names by which they are found: else who looks for one reads large ones beside it, too.
    -- Each document also says who has written it last.
    ALTER TABLE documents RENAME TO documents_before;
    CREATE TABLE documents (
      collection TEXT NOT NULL, id TEXT NOT NULL, data TEXT NOT NULL, uid TEXT,
      PRIMARY KEY (collection, id)
    );
    INSERT INTO documents (collection, id, data) SELECT collection, id, data FROM documents_before;
    DROP TABLE documents_before;

    -- How much room all documents of a player take.
    CREATE TABLE room (uid TEXT PRIMARY KEY, bytes INTEGER NOT NULL) WITHOUT ROWID;

    -- Which documents go with whose account, or may go: the document itself decides.
    CREATE TABLE belongings (
      uid TEXT NOT NULL, collection TEXT NOT NULL, id TEXT NOT NULL,
      PRIMARY KEY (uid, collection, id)
    ) WITHOUT ROWID;
  `,
  `
    -- How the document was before it was written, and when that was.
    ALTER TABLE jobs ADD COLUMN before TEXT;
    ALTER TABLE jobs ADD COLUMN at INTEGER NOT NULL DEFAULT 0;
  `,
  `
    -- What each document costs, and so the room of each player.
    ALTER TABLE documents ADD COLUMN cost INTEGER NOT NULL DEFAULT 0;
    UPDATE documents SET cost = cost_of(collection || '/' || id, data);
    DELETE FROM room;
    INSERT INTO room (uid, bytes) SELECT uid, sum(cost) FROM documents WHERE uid IS NOT NULL GROUP BY uid;

    -- Who has written the document.
    ALTER TABLE jobs ADD COLUMN uid TEXT;
  `,
  `
    -- How often it was begun anew, after the backend had ended before it.
    ALTER TABLE jobs ADD COLUMN tries INTEGER NOT NULL DEFAULT 0;

    -- Players whose account is gone, and not yet all that they leave behind.
    CREATE TABLE leaving (uid TEXT PRIMARY KEY) WITHOUT ROWID;
  `,
  `
    -- Published versions of stories stay, and count for nobody any more.
    UPDATE documents SET uid = NULL WHERE collection GLOB 'cugc/episodes/episodes/*/versions/*';
    DELETE FROM room;
    INSERT INTO room (uid, bytes) SELECT uid, sum(cost) FROM documents WHERE uid IS NOT NULL GROUP BY uid;

    -- A job that found no room on the disk was taken for one that had ended the game.
    UPDATE jobs SET tries = 0;
  `,
  `
    -- An end of the game during a job was always taken for one over it.
    UPDATE jobs SET tries = 0;
  `,
  `
    -- When it was last begun anew.
    ALTER TABLE jobs ADD COLUMN tried INTEGER NOT NULL DEFAULT 0;
  `,
  `
    -- How much of the disk each address has filled in its day, and when that ends.
    CREATE TABLE filled (address TEXT PRIMARY KEY, bytes INTEGER NOT NULL, until INTEGER NOT NULL) WITHOUT ROWID;
  `,
];

/**
 * Opens the file, checks it and brings it up to date, in that order: a damaged file is turned away
 * before any step rewrites its tables. A missing file is created empty and takes all steps. Throws
 * a `DataError` when the file is damaged or newer than `steps`; other errors of SQLite pass
 * through as they are.
 */
export function openDataFile(file: string, steps: readonly string[] = STEPS): Database {
  const database = new DatabaseSync(file);
  // SQL functions belong to the connection, not to the file, so this is registered at each
  // opening. It must be there before the steps run, as one of them fills the `cost` column with
  // it.
  database.function('cost_of', { deterministic: true }, (path, text) => costOf(String(path), String(text)));
  // The lock is taken at the first access and then kept, so no second process can use the file
  // meanwhile. It stands before the check because that is the first read.
  database.exec('PRAGMA locking_mode = EXCLUSIVE');
  const bytes = statSync(file, { throwIfNoEntry: false })?.size ?? 0;
  // Said beforehand, because the check blocks the process until it is through. 250,000,000 bytes
  // are told as 250 MB.
  if (bytes > LARGE_BYTES) console.log(`Checking ${Math.round(bytes / 1e6)} MB of data …`);
  if (!isWhole(database)) throw new DataError('it is damaged. Put a copy of the whole folder in its place.');
  // With full synchronisation a finished commit is on the disk, whatever happens to the process or the machine.
  database.exec(`
    PRAGMA journal_mode = WAL;
    PRAGMA synchronous = FULL;
  `);
  bringUpToDate(database, steps);
  return database;
}

/** Whether the disk has no more room. */
export function isFull(error: unknown): boolean {
  // Takes whatever was thrown: null, or an error without `errcode`, gives false.
  return (error as { errcode?: unknown } | null)?.errcode === SQLITE_FULL;
}

/** A copy made while people play may be damaged, and still open. */
function isWhole(database: Database): boolean {
  try {
    // Stops at the first fault it finds. A sound file yields a single row with `ok`, any other a
    // description of the fault.
    return database.prepare('PRAGMA quick_check(1)').get()!['quick_check'] === 'ok';
  } catch (error) {
    // The lowest byte holds the kind of error.
    const kind = (error as { errcode: number }).errcode & 0xff;
    // An extended code such as 267 is 256 + 11, so the mask leaves 11 and the file counts as
    // damaged.
    if (kind === SQLITE_CORRUPT || kind === SQLITE_NOTADB) return false;
    // A file that is locked or cannot be read is not thereby damaged, so the caller hears the real
    // reason.
    throw error;
  }
}

/** All missing steps at once, or none. */
function bringUpToDate(database: Database, steps: readonly string[]): void {
  // SQLite keeps this number in the file's header, and it is 0 in a new file. Here it counts the
  // steps already done: at version 3 with 11 steps, `slice(3)` runs the fourth to the eleventh.
  const version = database.prepare('PRAGMA user_version').get()!['user_version'] as number;
  if (version === steps.length) return;
  // Steps only lead forwards, so there is no way back from a higher version.
  if (version > steps.length) throw new DataError('a newer version of the game has written it.');
  // Changes to tables and to `user_version` belong to the transaction, too. A step must therefore
  // not begin or commit one of its own.
  database.exec('BEGIN');
  try {
    for (const step of steps.slice(version)) database.exec(step);
    database.exec(`PRAGMA user_version = ${steps.length}`);
    database.exec('COMMIT');
  } catch (error) {
    database.exec('ROLLBACK');
    // Closing gives up the exclusive lock, as the caller gets no connection that it could close
    // itself.
    database.close();
    throw error;
  }
}
