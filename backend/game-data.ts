/** The documents as the makers' own functions read and write them. `hosted/game-data.ts` offers them the same. */
import type { CollectionPath, DocumentPath, Found, Query, Transaction, Write } from '../src/platform/documents.ts';
import type { StoredWrite } from '../src/platform/embedded/protocol.ts';
import { transact, type Read } from '../src/platform/documents/transactions.ts';
import type { Data } from '../src/platform/documents/values.ts';
import { checked, toStored } from '../src/platform/documents/writes.ts';
import type { DocumentStore } from './documents.ts';

type Commit = (writes: readonly StoredWrite[], read: readonly Read[]) => Promise<void>;

export class GameData {
  private readonly documents: DocumentStore;
  private readonly commit: Commit;

  constructor(documents: DocumentStore, commit: Commit) {
    this.documents = documents;
    this.commit = commit;
  }

  /** A missing document is an answer: null. */
  async get<T = Data>(path: DocumentPath): Promise<T | null> {
    return this.documents.get(checked(path, 0)) as T | null;
  }

  async list<T = Data>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    return this.documents.list(checked(path, 1), query, Infinity) as Found<T>[];
  }

  /** All writes or none. */
  async write(...writes: readonly Write[]): Promise<void> {
    await this.commit(writes.map(toStored), []);
  }

  /** Reads, then writes, as if nobody else wrote meanwhile; runs again when somebody did. */
  transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    return transact(
      work,
      path => this.get(path),
      (writes, read) => this.commit(writes.map(toStored), read),
    );
  }
}
