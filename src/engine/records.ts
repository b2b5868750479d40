/**
 * The engine's records: scenes, storyboards, registries. Everybody shares the one in memory and changes it in place; the
 * store keeps it as JSON.
 */
import { inject, Injectable, signal, untracked, WritableSignal } from '@angular/core';
import { Changes, KeyValueStore } from '../platform/key-value-store';

@Injectable({ providedIn: 'root' })
export class StoryRecords {
  private readonly store = inject(KeyValueStore);
  private readonly held = new Map<string, unknown>();
  private readonly reading = new Map<string, Promise<unknown>>();
  private readonly pending = new Map<string, ReturnType<typeof setTimeout>>();
  private readonly revisions = new Map<string, WritableSignal<number>>();

  /** The record in memory. */
  get<T>(key: string): T | null {
    return (this.held.get(key) ?? null) as T | null;
  }

  /** From memory, else from the store, where `mend` makes sense of it. Who asks at the same time shares a record. */
  async read<T>(key: string, mend: (stored: unknown) => unknown = stored => stored): Promise<T | null> {
    // What waits to be written is newer than what the store holds.
    if (this.held.get(key) || this.pending.has(key)) return this.get<T>(key);
    let reading = this.reading.get(key);
    if (!reading) {
      reading = this.load(key, mend).finally(() => this.reading.delete(key));
      this.reading.set(key, reading);
    }
    await reading;
    return this.get<T>(key);
  }

  /** Null empties the entry, in the store as well. */
  put(key: string, record: unknown): void {
    this.held.set(key, record);
  }

  /** With the next write the entry leaves the store. */
  drop(key: string): void {
    this.held.delete(key);
  }

  /** The entries of the store for records that have changed. */
  entries(keys: Iterable<string>): Changes {
    const changes: Changes = {};
    for (const key of new Set(keys)) {
      clearTimeout(this.pending.get(key));
      this.pending.delete(key);
      this.moved(key);
      if (isKept(key)) changes[key] = this.held.has(key) ? JSON.stringify(this.held.get(key)) : undefined;
    }
    return changes;
  }

  async write(...keys: string[]): Promise<void> {
    const changes = this.entries(keys);
    // A failed write is made good by the next one.
    if (Object.keys(changes).length) await this.store.write(changes).catch(() => {});
  }

  async remove(key: string): Promise<void> {
    this.drop(key);
    await this.write(key);
  }

  /** Changes that come in bursts are written once, as they stand then. */
  writeLater(key: string, afterMs: number): void {
    this.moved(key);
    clearTimeout(this.pending.get(key));
    this.pending.set(
      key,
      setTimeout(() => void this.write(key), afterMs),
    );
  }

  /** Writes now what was to be written later. */
  writePending(): Promise<void> {
    return this.write(...this.pending.keys());
  }

  /** Grows when the record arrives and with every change of it, which signals cannot see. */
  revision(key: string): number {
    let revision = this.revisions.get(key);
    if (!revision) this.revisions.set(key, (revision = signal(0)));
    return revision();
  }

  /** Forgets everything, and what was to be written. */
  clear(): void {
    for (const timer of this.pending.values()) clearTimeout(timer);
    this.pending.clear();
    this.held.clear();
  }

  private async load(key: string, mend: (stored: unknown) => unknown): Promise<void> {
    const record = mend(parse(await this.store.get<string>(key)));
    // What was put here meanwhile is newer.
    if (!record || this.held.get(key) || this.pending.has(key)) return;
    this.held.set(key, record);
    this.moved(key);
  }

  private moved(key: string): void {
    untracked(() => this.revisions.get(key)?.update(revision => revision + 1));
  }
}

/** Transient scenes live in memory only. */
function isKept(key: string): boolean {
  return !key.startsWith('scn_stk_');
}

/** What cannot be read counts as missing. */
export function parse(text: unknown): unknown {
  if (typeof text !== 'string') return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
