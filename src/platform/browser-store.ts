/** The local store of this browser. Where it refuses to keep one, the game lasts until the window closes. */
import { IndexedStore } from './indexed-store';
import { Changes, KeyValueStore, MemoryStore } from './key-value-store';

export class BrowserStore extends KeyValueStore {
  private readonly store: Promise<KeyValueStore>;

  constructor() {
    super();
    const indexed = new IndexedStore();
    this.store = indexed.get('').then(
      () => indexed,
      error => (isRefusal(error) ? new MemoryStore() : indexed),
    );
  }

  async get<T>(key: string): Promise<T | null> {
    return (await this.store).get<T>(key);
  }

  async getMany<T>(keys: readonly string[]): Promise<(T | null)[]> {
    return (await this.store).getMany<T>(keys);
  }

  async set(key: string, value: unknown): Promise<void> {
    return (await this.store).set(key, value);
  }

  async remove(key: string): Promise<void> {
    return (await this.store).remove(key);
  }

  async write(changes: Changes): Promise<void> {
    return (await this.store).write(changes);
  }

  async keys(): Promise<string[]> {
    return (await this.store).keys();
  }

  async clear(): Promise<void> {
    return (await this.store).clear();
  }
}

/** Any other failure may pass, and must not cost what is played meanwhile. */
function isRefusal(error: unknown): boolean {
  const names = ['SecurityError', 'InvalidStateError'];
  return !('indexedDB' in globalThis) || (error instanceof DOMException && names.includes(error.name));
}
