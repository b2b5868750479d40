/** The documents as the makers' own functions read and write them. `hosted/game-data.ts` offers them the same. */
import type { CollectionPath, DocumentPath, Found, Query, Transaction, Write } from '../src/platform/documents.ts';
import type { StoredWrite } from '../src/platform/embedded/protocol.ts';
import { transact, type Read } from '../src/platform/documents/transactions.ts';
import { matches, type Data } from '../src/platform/documents/values.ts';
import { checked, toStored } from '../src/platform/documents/writes.ts';
import { MAKERS, type DocumentStore } from './documents.ts';

/** Does some work when its turn comes, and completes once it is written. */
export type Run = <T>(work: (mayTakeLong: boolean) => T) => Promise<T>;

/** For whom the work is done: what it writes anew counts for them. */
export interface Causer {
  uid: string | null;
  /** Hears what is added, and can refuse it. */
  adds?(cost: number): void;
}

const NOBODY: Causer = { uid: null };

export class GameData {
  private readonly documents: DocumentStore;
  private readonly run: Run;
  private readonly causer: Causer;

  constructor(documents: DocumentStore, run: Run, causer = NOBODY) {
    this.documents = documents;
    this.run = run;
    this.causer = causer;
  }

  countingFor(causer: Causer): GameData {
    return new GameData(this.documents, this.run, causer);
  }

  /** A missing document is an answer: null. */
  async get<T = Data>(path: DocumentPath): Promise<T | null> {
    const place = checked(path, 0);
    return this.run(() => this.documents.get(place) as T | null);
  }

  /** What one player can fill; a list that costs too much is refused. */
  async list<T = Data>(path: CollectionPath, query: Query = {}): Promise<Found<T>[]> {
    const place = checked(path, 1);
    return this.run(mayTakeLong => this.documents.list(place, query, mayTakeLong) as Found<T>[]);
  }

  /** What all players fill: one portion after the other, by their ids, so that nobody waits and little is held in memory. */
  async *listAll<T = Data>(path: CollectionPath, where: Query['where'] = []): AsyncGenerator<Found<T>> {
    const place = checked(path, 1);
    for (let after: string | null = ''; after !== null;) {
      const from: string = after;
      const portion = await this.run(() => this.documents.portion(place, from));
      for (const document of portion.found) if (matches(document, { where })) yield document as Found<T>;
      after = portion.last;
    }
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

  private commit(writes: readonly StoredWrite[], read: readonly Read[]): Promise<void> {
    return this.run(() => {
      this.documents.expect(read);
      this.documents.write(writes, MAKERS, cost => this.causer.adds?.(cost), this.causer.uid);
    });
  }
}
