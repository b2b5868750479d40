/**
 * The local store over the browser's database, which holds far more than its local storage.
 *
 * A browser may put a page away as it stands, to show it again later. Its work on the database would stand still, too, and
 * lock out the game that is opened meanwhile. So the store ends with that: the next one finishes what was being written, and
 * a page that is shown again starts anew.
 */
import { Changes, KeyValueStore } from './key-value-store';
import { forgetLastWrites, lastWritesOf, noteLastWrites } from './last-writes';

const STORE = 'values';
/** Tells which window writes here; nobody else sees this entry. */
const WINDOW = 'window';

const NEVER = new Promise<never>(() => {});

/** Another window writes here now. */
export class TakenOver extends Error {}

export class IndexedStore extends KeyValueStore {
  private readonly name: string;
  private connection: Promise<IDBDatabase> | null = null;
  private window: string | null = null;
  private readonly transactions = new Set<IDBTransaction>();
  private readonly writes = new Set<Changes>();
  private hasEnded = false;

  constructor(name = 'larkmoorhills') {
    super();
    this.name = name;
    addEventListener('pagehide', () => this.end());
  }

  /** From now on only this window writes here: what another one still writes fails as `TakenOver`, whole. */
  async claim(): Promise<void> {
    const window = `${Date.now()}-${Math.random()}`;
    await this.run('readwrite', store => {
      const before = store.get(WINDOW);
      before.onsuccess = () => {
        putAll(store, lastWritesOf(this.name, before.result));
        store.put(window, WINDOW);
      };
      return finished(store.transaction);
    });
    forgetLastWrites(this.name);
    this.window = window;
  }

  get<T>(key: string): Promise<T | null> {
    return this.run('readonly', store => answer(store.get(key)).then(value => (value ?? null) as T | null));
  }

  getMany<T>(keys: readonly string[]): Promise<(T | null)[]> {
    return this.run('readonly', store =>
      Promise.all(keys.map(key => answer(store.get(key)).then(value => (value ?? null) as T | null))),
    );
  }

  set(key: string, value: unknown): Promise<void> {
    return this.write({ [key]: value ?? null });
  }

  remove(key: string): Promise<void> {
    return this.write({ [key]: undefined });
  }

  async write(changes: Changes): Promise<void> {
    this.writes.add(changes);
    if (this.hasEnded) this.noteWrites();
    try {
      await this.change(store => {
        try {
          putAll(store, changes);
        } catch (error) {
          // A value that cannot be stored takes the others with it.
          store.transaction.abort();
          throw error;
        }
      });
    } finally {
      this.writes.delete(changes);
    }
  }

  keys(): Promise<string[]> {
    return this.run('readonly', store =>
      answer(store.getAllKeys()).then(keys => keys.map(String).filter(key => key !== WINDOW)),
    );
  }

  clear(): Promise<void> {
    return this.change(store => {
      store.clear();
      if (this.window) store.put(this.window, WINDOW);
    });
  }

  private change(work: (store: IDBObjectStore) => void): Promise<void> {
    return this.run('readwrite', store => {
      const { transaction } = store;
      let isTakenOver = false;
      const writer = this.window ? store.get(WINDOW) : null;
      if (writer) {
        writer.onsuccess = () => {
          isTakenOver = !!writer.result && writer.result !== this.window;
          if (isTakenOver) transaction.abort();
        };
      }
      work(store);
      return finished(transaction).catch(error => {
        throw isTakenOver ? new TakenOver() : error;
      });
    });
  }

  private end(): void {
    this.hasEnded = true;
    this.noteWrites();
    for (const transaction of this.transactions) {
      try {
        transaction.abort();
      } catch {
        // It has just been completed.
      }
    }
    this.connection?.then(
      database => database.close(),
      () => {},
    );
    addEventListener('pageshow', () => location.reload());
  }

  private noteWrites(): void {
    if (this.window) noteLastWrites(this.name, this.window, this.writes);
  }

  /**
   * A phone may close the database while it sleeps, and tell so at once or only when the work fails. The work is then
   * done once more on a fresh connection.
   */
  private async run<T>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => Promise<T>): Promise<T> {
    const attempt = async () => {
      const transaction = (await this.open()).transaction(STORE, mode);
      this.follow(transaction);
      return work(transaction.objectStore(STORE));
    };
    try {
      return await attempt();
    } catch (error) {
      if (this.hasEnded) return NEVER;
      if (!isLost(error)) throw error;
      this.connection = null;
      return attempt();
    }
  }

  private follow(transaction: IDBTransaction): void {
    this.transactions.add(transaction);
    const end = () => this.transactions.delete(transaction);
    transaction.addEventListener('complete', end);
    transaction.addEventListener('abort', end);
  }

  private async open(): Promise<IDBDatabase> {
    this.connection ??= this.connect().catch(error => {
      this.connection = null;
      throw error;
    });
    const database = await this.connection;
    return this.hasEnded ? NEVER : database;
  }

  private async connect(): Promise<IDBDatabase> {
    const request = indexedDB.open(this.name, 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore(STORE);
      this.follow(request.transaction!);
    };
    const database = await answer(request);
    database.onclose = () => (this.connection = null);
    database.onversionchange = () => {
      database.close();
      this.connection = null;
    };
    return database;
  }
}

function putAll(store: IDBObjectStore, changes: Changes): void {
  for (const [key, value] of Object.entries(changes)) {
    if (value === undefined) store.delete(key);
    else store.put(value, key);
  }
}

function isLost(error: unknown): boolean {
  return error instanceof DOMException && ['InvalidStateError', 'UnknownError', 'AbortError'].includes(error.name);
}

function answer<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

function finished(transaction: IDBTransaction): Promise<void> {
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = transaction.onerror = () => reject(transaction.error);
  });
}
