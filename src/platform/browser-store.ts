/** The local store of this browser. Where it refuses to keep one, the game lasts until the window closes. */
import { IndexedStore, TakenOver } from './indexed-store';
import { Changes, KeyValueStore, MemoryStore } from './key-value-store';

/** Several windows use the store, one at a time. */
export interface WindowTurns {
  /** Completes when no other window uses it. */
  begin(): Promise<void>;
  /** Another one has begun without asking. */
  lose(): void;
}

const ALONE: WindowTurns = { begin: async () => {}, lose: () => {} };

/** When nobody else writes meanwhile. */
const REPEATED_AFTER_MS = 5_000;
/** A shorter trouble is none of the player's. */
const TROUBLED_AFTER_MS = 15_000;

export class BrowserStore extends KeyValueStore {
  private readonly store: Promise<KeyValueStore>;
  /**
   * What the store has failed to take: it comes with the next write, so that nothing is kept by half, and reads as if it
   * were there.
   */
  private missed: Changes = {};
  private readonly underWay = new Set<Changes>();
  private repeating: ReturnType<typeof setTimeout> | undefined;
  /** When the store began to take nothing, and whether the player knows. */
  private trouble: { since: number; isTold: boolean } | null = null;

  private readonly turns: WindowTurns;

  constructor(turns: WindowTurns = ALONE, indexed = new IndexedStore()) {
    super();
    this.turns = turns;
    this.store = turns
      .begin()
      .then(() => indexed.claim())
      .then(
        () => indexed,
        error => (isRefusal(error) ? new MemoryStore() : indexed),
      );
    this.beforeHandover(() => this.write({}));
  }

  async get<T>(key: string): Promise<T | null> {
    const stored = await (await this.store).get<T>(key);
    return key in this.missed ? this.readMissed(key) : stored;
  }

  async getMany<T>(keys: readonly string[]): Promise<(T | null)[]> {
    const stored = await (await this.store).getMany<T>(keys);
    return keys.map((key, n) => (key in this.missed ? this.readMissed(key) : stored[n]));
  }

  set(key: string, value: unknown): Promise<void> {
    return this.write({ [key]: value ?? null });
  }

  remove(key: string): Promise<void> {
    return this.write({ [key]: undefined });
  }

  async write(changes: Changes): Promise<void> {
    const all = { ...this.missed, ...changes };
    this.missed = {};
    // What is older must not come back over it.
    for (const earlier of this.underWay) for (const key of Object.keys(changes)) delete earlier[key];
    const unsure = { ...all };
    this.underWay.add(unsure);
    try {
      await (await this.store).write(all);
      if (Object.keys(all).length) this.trouble = null;
    } catch (error) {
      if (error instanceof TakenOver) {
        this.stopKeeping();
        this.turns.lose();
      } else if (this.underWay.has(unsure) && !isUnstorable(error)) {
        this.repeat(unsure);
      }
      throw error;
    } finally {
      this.underWay.delete(unsure);
    }
  }

  async keys(): Promise<string[]> {
    const stored = await (await this.store).keys();
    const missed = Object.keys(this.missed);
    return [...stored.filter(key => !missed.includes(key)), ...missed.filter(key => this.missed[key] !== undefined)];
  }

  async clear(): Promise<void> {
    this.missed = {};
    this.underWay.clear();
    await (await this.store).clear();
  }

  private readMissed<T>(key: string): T | null {
    return structuredClone(this.missed[key] ?? null) as T | null;
  }

  private repeat(changes: Changes): void {
    this.missed = { ...changes, ...this.missed };
    this.trouble ??= { since: Date.now(), isTold: false };
    if (!this.trouble.isTold && Date.now() - this.trouble.since >= TROUBLED_AFTER_MS) {
      this.trouble.isTold = true;
      this.cannotKeep();
    }
    clearTimeout(this.repeating);
    this.repeating = setTimeout(() => {
      if (Object.keys(this.missed).length) this.write({}).catch(() => {});
    }, REPEATED_AFTER_MS);
  }
}

/** Any other failure may pass, and must not cost what is played meanwhile. */
function isRefusal(error: unknown): boolean {
  const names = ['SecurityError', 'InvalidStateError'];
  return !('indexedDB' in globalThis) || (error instanceof DOMException && names.includes(error.name));
}

/** No second try would help. */
function isUnstorable(error: unknown): boolean {
  return error instanceof DOMException && error.name === 'DataCloneError';
}
