/**
 * Documents over somebody's own line, which can be slow and can break. What was on the way is lost then, answers too.
 */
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
  private readonly connected = new Set<() => void>();
  /** Tell what has not been heard yet. */
  private readonly news = new Set<() => void>();
  private readonly stops = new Set<Stop>();
  private isCut = false;
  /** Cuts the line behind the next write. */
  private cutNow?: () => void;
  /** What an app that has ended still had on its way is not asked again. */
  private app = 0;
  /** Each way. */
  delayMs: number;
  /** How long a question is on its way, and its answer. */
  pause = async (): Promise<unknown> => this.delayMs && new Promise(resolve => setTimeout(resolve, this.delayMs));

  constructor(documents: Documents, delayMs = 0) {
    super();
    this.documents = documents;
    this.delayMs = delayMs;
  }

  cut(): void {
    this.isCut = true;
  }

  /** The next write arrives, but its answer does not. Completes when that is so: others may hear of the write before. */
  cutBehindWrite(): Promise<void> {
    const { promise: isCut, resolve } = Promise.withResolvers<void>();
    this.cutNow = () => {
      this.cut();
      resolve();
    };
    return isCut;
  }

  restore(): void {
    if (!this.isCut) return;
    this.isCut = false;
    for (const tell of [...this.news, ...this.connected]) tell();
  }

  /** The app on this side ends. */
  end(): void {
    this.app++;
    for (const stop of this.stops) stop();
    this.connected.clear();
  }

  override whenConnected(tell: () => void): Stop {
    this.connected.add(tell);
    const stop = this.documents.whenConnected(() => !this.isCut && tell());
    return this.noted(stop, () => this.connected.delete(tell));
  }

  override settled(): Promise<void> {
    return this.ask(() => this.documents.settled());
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
    return this.noted(this.documents.watch<T>(path, hear, failed), stop);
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
    return this.noted(this.documents.watchList<T>(path, query, note, failed), stop);
  }

  override batch(writes: readonly Write[]): Promise<void> {
    return this.ask(() => this.written(this.documents.batch(writes)));
  }

  override transaction<T>(work: (transaction: Transaction) => Promise<T>): Promise<T> {
    const { app } = this;
    const overLine = async (transaction: Transaction) => {
      const result = await work({ ...transaction, get: path => this.ask(() => transaction.get(path), app) });
      await this.way(app);
      return result;
    };
    return this.back(this.written(this.documents.transaction(overLine)), app);
  }

  private async ask<T>(question: () => Promise<T>, app = this.app): Promise<T> {
    await this.way(app);
    return this.back(question(), app);
  }

  private async back<T>(answer: Promise<T>, app: number): Promise<T> {
    const value = await answer;
    await this.way(app);
    return value;
  }

  private async written<T>(write: Promise<T>): Promise<T> {
    const value = await write;
    this.cutNow?.();
    this.cutNow = undefined;
    return value;
  }

  private async way(app: number): Promise<void> {
    await this.pause();
    if (this.isCut || app !== this.app) throw new DocumentError('unavailable');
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
    this.news.add(arrive);
    const hear = (news: T) => {
      newest = { news };
      void this.pause().then(arrive);
    };
    const stop = () => {
      newest = undefined;
      this.news.delete(arrive);
    };
    return [hear, stop];
  }

  private noted(...stops: Stop[]): Stop {
    const stop = () => {
      this.stops.delete(stop);
      for (const each of stops) each();
    };
    this.stops.add(stop);
    return stop;
  }
}
