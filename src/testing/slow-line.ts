/** Documents over somebody's own line, which can be slow and can break. What was on the way is lost then, answers too. */
import {
  Documents,
  DocumentError,
  type Change,
  type CollectionPath,
  type DocumentPath,
  type Found,
  type Query,
  type Stop,
  type Transaction,
  type Write,
} from '../platform/documents';

export class SlowLine extends Documents {
  private readonly documents: Documents;
  private readonly onRestore = new Set<() => void>();
  private isCut = false;
  /** Each way. */
  delayMs: number;

  constructor(documents: Documents, delayMs: number) {
    super();
    this.documents = documents;
    this.delayMs = delayMs;
  }

  cut(): void {
    this.isCut = true;
  }

  restore(): void {
    this.isCut = false;
    for (const tell of this.onRestore) tell();
  }

  override whenConnected(tell: () => void): Stop {
    this.onRestore.add(tell);
    return () => this.onRestore.delete(tell);
  }

  override get<T>(path: DocumentPath): Promise<T | null> {
    return this.ask(() => this.documents.get<T>(path));
  }

  override list<T>(path: CollectionPath, query?: Query): Promise<Found<T>[]> {
    return this.ask(() => this.documents.list<T>(path, query));
  }

  override count(path: CollectionPath, query: Query): Promise<number> {
    return this.ask(() => this.documents.count(path, query));
  }

  override watch<T>(
    path: DocumentPath,
    changed: (data: T | null) => void,
    failed?: (error: DocumentError) => void,
  ): Stop {
    const [hear, stop] = this.late<T | null>(changed);
    return both(this.documents.watch<T>(path, hear, failed), stop);
  }

  override watchList<T>(
    path: CollectionPath,
    query: Query,
    changed: (found: readonly Found<T>[], changes: readonly Change<T>[]) => void,
    failed?: (error: DocumentError) => void,
  ): Stop {
    let untold: Change<T>[] = [];
    const [hear, stop] = this.late<readonly Found<T>[]>(found => {
      const changes = untold;
      untold = [];
      changed(found, changes);
    });
    const note = (found: readonly Found<T>[], changes: readonly Change<T>[]) => {
      untold.push(...changes);
      hear(found);
    };
    return both(this.documents.watchList<T>(path, query, note, failed), stop);
  }

  override batch(writes: readonly Write[]): Promise<void> {
    return this.ask(() => this.documents.batch(writes));
  }

  override transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    return this.back(
      this.documents.transaction(async transaction => {
        const result = await work({ ...transaction, get: path => this.ask(() => transaction.get(path)) });
        await this.way();
        return result;
      }),
    );
  }

  private async ask<T>(question: () => Promise<T>): Promise<T> {
    await this.way();
    return this.back(question());
  }

  private async back<T>(answer: Promise<T>): Promise<T> {
    const value = await answer;
    await this.way();
    return value;
  }

  private async way(): Promise<void> {
    if (this.delayMs) await new Promise(resolve => setTimeout(resolve, this.delayMs));
    if (this.isCut) throw new DocumentError('unavailable');
  }

  /** News come late, in their order; after a gap only the newest. */
  private late<T>(tell: (news: T) => void): [hear: (news: T) => void, stop: Stop] {
    let newest: { news: T } | undefined;
    const arrive = () => {
      if (this.isCut || !newest) return;
      const { news } = newest;
      newest = undefined;
      tell(news);
    };
    this.onRestore.add(arrive);
    const hear = (news: T) => {
      newest = { news };
      setTimeout(arrive, this.delayMs);
    };
    return [hear, () => this.onRestore.delete(arrive)];
  }
}

function both(...stops: Stop[]): Stop {
  return () => stops.forEach(stop => stop());
}
