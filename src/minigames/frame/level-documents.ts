/** The levels of a game that lie in a collection of their own. They are read once a run of the app, in their order. */
import { inject } from '@angular/core';
import { Documents, Query } from '../../platform/documents';

type Stored = Record<string, unknown>;

export abstract class LevelDocuments<Level extends { id: string }> {
  protected readonly documents = inject(Documents);
  protected abstract readonly collection: string;
  protected readonly query: Query = { orderBy: 'order' };
  private levels: readonly Level[] | null = null;
  private loading: Promise<void> | null = null;

  /** Makes a level of what is stored, and fails with one that cannot be played. */
  protected abstract read(id: string, stored: Stored): Level;

  /** Who asks after a failed try brings about another one. */
  loadLevels(): Promise<void> {
    return (this.loading ??= this.readAll().catch(error => {
      this.loading = null;
      throw error;
    }));
  }

  getAllLevels(): readonly Level[] {
    return this.levels ?? [];
  }

  getLevelById(id: string): Level | null {
    return this.getAllLevels().find(level => level.id === id) ?? null;
  }

  /** Reads just this one. */
  async fetchLevelById(id: string): Promise<Level | null> {
    const stored = id ? await this.documents.get<Stored>([this.collection, id]) : null;
    return stored && this.readOrNull(id, stored);
  }

  /** From the list if that can be had, else alone. */
  async find(id: string): Promise<Level | null> {
    await this.loadLevels().catch(() => {});
    return this.getLevelById(id) ?? this.fetchLevelById(id);
  }

  getNextLevelId(id: string): string | null {
    const place = this.getAllLevels().findIndex(level => level.id === id);
    return place < 0 ? null : (this.getAllLevels()[place + 1]?.id ?? null);
  }

  private async readAll(): Promise<void> {
    const found = await this.documents.list<Stored>([this.collection], this.query);
    this.levels = found.flatMap(({ id, data }) => this.readOrNull(id, data) ?? []);
  }

  /** A broken level is left out, and the others stay. */
  private readOrNull(id: string, stored: Stored): Level | null {
    try {
      return this.read(id, stored);
    } catch (error) {
      console.warn(`[${this.collection}] level "${id}" is broken:`, error);
      return null;
    }
  }
}

/** Larger fields can be stored as text. */
export function fromText<T>(stored: unknown): T {
  return (typeof stored === 'string' ? JSON.parse(stored) : stored) as T;
}
