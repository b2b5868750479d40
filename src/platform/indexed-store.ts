/** The local store over the browser's database, which holds far more than its local storage. */
import { Changes, KeyValueStore } from './key-value-store';

const STORE = 'values';
/** Tells which window writes here; nobody else sees this entry. */
const WINDOW = 'window';

/** Another window writes here now. */
export class TakenOver extends Error {}

export class IndexedStore extends KeyValueStore {
  private readonly name: string;
  private connection: Promise<IDBDatabase> | null = null;
  private window: string | null = null;

  constructor(name = 'larkmoorhills') {
    super();
    this.name = name;
  }

  /** From now on only this window writes here: what another one still writes fails as `TakenOver`, whole. */
  async claim(): Promise<void> {
    const window = `${Date.now()}-${Math.random()}`;
    await this.run('readwrite', store => {
      store.put(window, WINDOW);
      return finished(store.transaction);
    });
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

  write(changes: Changes): Promise<void> {
    return this.change(store => {
      try {
        for (const [key, value] of Object.entries(changes)) {
          if (value === undefined) store.delete(key);
          else store.put(value, key);
        }
      } catch (error) {
        // A value that cannot be stored takes the others with it.
        store.transaction.abort();
        throw error;
      }
    });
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

  /**
   * A phone may close the database while it sleeps, and tell so at once or only when the work fails. The work is then
   * done once more on a fresh connection.
   */
  private async run<T>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => Promise<T>): Promise<T> {
    const attempt = async () => work((await this.open()).transaction(STORE, mode).objectStore(STORE));
    try {
      return await attempt();
    } catch (error) {
      if (!isLost(error)) throw error;
      this.connection = null;
      return attempt();
    }
  }

  private open(): Promise<IDBDatabase> {
    this.connection ??= this.connect().catch(error => {
      this.connection = null;
      throw error;
    });
    return this.connection;
  }

  private async connect(): Promise<IDBDatabase> {
    const request = indexedDB.open(this.name, 1);
    request.onupgradeneeded = () => request.result.createObjectStore(STORE);
    const database = await answer(request);
    database.onclose = () => (this.connection = null);
    database.onversionchange = () => {
      database.close();
      this.connection = null;
    };
    return database;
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
