/** The app's local store: text keys to values that keep their types. */
export type Changes = Record<string, unknown>;

export abstract class KeyValueStore {
  abstract get<T = unknown>(key: string): Promise<T | null>;
  /** The values of several keys, in their order. */
  abstract getMany<T = unknown>(keys: readonly string[]): Promise<(T | null)[]>;
  abstract set(key: string, value: unknown): Promise<void>;
  abstract remove(key: string): Promise<void>;
  /** Writes several keys in one step, so that an app ended at any moment never keeps half; undefined removes a key. */
  abstract write(changes: Changes): Promise<void>;
  abstract keys(): Promise<string[]>;
  abstract clear(): Promise<void>;

  /** Nothing more is kept: what this window still does is not the player's any more. */
  hasStopped = false;
  /** What is done now lasts no longer than this window: a store that stays full takes nothing more. */
  cannotKeep: () => void = () => {};
  private readonly lastJobs: (() => Promise<unknown>)[] = [];

  /** For what is held back for a moment before it is written: `write` writes it at once when the store is handed over. */
  beforeHandover(write: () => Promise<unknown>): void {
    this.lastJobs.push(write);
  }

  /** Writes all that the work writes as one, at its end. If the app ends before, nothing of it is kept. */
  async asOne<T>(work: () => Promise<T>): Promise<T> {
    const held: Changes = {};
    const gather = async (changes: Changes) => void Object.assign(held, changes);
    const read = async (key: string) => (key in held ? structuredClone(held[key] ?? null) : null);
    const { get, getMany } = this;
    this.write = gather;
    this.get = async <V>(key: string) => (key in held ? read(key) : get.call(this, key)) as Promise<V | null>;
    this.getMany = async <V>(keys: readonly string[]) => {
      const stored = await getMany.call(this, keys);
      return Promise.all(keys.map((key, n) => (key in held ? read(key) : stored[n]))) as Promise<(V | null)[]>;
    };
    try {
      return await work();
    } finally {
      for (const name of ['get', 'getMany'] as const) Reflect.deleteProperty(this, name);
      // Whoever has handed the store over meanwhile keeps nothing more.
      if (this.write === gather) {
        Reflect.deleteProperty(this, 'write');
        await this.write(held);
      }
    }
  }

  /** When this completes, everything is stored, and nothing more will be. */
  async handOver(): Promise<void> {
    await Promise.allSettled(this.lastJobs.map(write => write()));
    // Comes behind every write that is under way.
    await this.keys().catch(() => {});
    this.stopKeeping();
  }

  /** From now on nothing is kept that anybody writes. */
  stopKeeping(): void {
    this.hasStopped = true;
    this.write = this.set = this.remove = async () => {};
  }
}

/** Keeps everything in memory: for tests, and where a browser refuses to store. */
export class MemoryStore extends KeyValueStore {
  readonly values: Map<string, unknown>;

  constructor(values: Iterable<readonly [string, unknown]> = []) {
    super();
    this.values = new Map(values);
  }

  async get<T>(key: string): Promise<T | null> {
    return structuredClone(this.values.get(key) ?? null) as T | null;
  }

  async getMany<T>(keys: readonly string[]): Promise<(T | null)[]> {
    return keys.map(key => structuredClone(this.values.get(key) ?? null) as T | null);
  }

  set(key: string, value: unknown): Promise<void> {
    return this.write({ [key]: value ?? null });
  }

  remove(key: string): Promise<void> {
    return this.write({ [key]: undefined });
  }

  async write(changes: Changes): Promise<void> {
    for (const [key, value] of Object.entries(structuredClone(changes))) {
      if (value === undefined) this.values.delete(key);
      else this.values.set(key, value);
    }
  }

  async keys(): Promise<string[]> {
    return [...this.values.keys()];
  }

  async clear(): Promise<void> {
    this.values.clear();
  }
}
