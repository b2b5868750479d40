/**
 * The jobs that written documents set going. What is to be done is noted in the same commit as the documents: where the
 * backend ends before, its next start takes it up.
 */
import type { Database } from './data-file.ts';
import type { Changes, DocumentStore } from './documents.ts';
import type { WrittenJob } from './functions/index.ts';
import type { GameData } from './game-data.ts';
import { toPattern } from './patterns.ts';

export class Jobs {
  private readonly data: GameData;
  private readonly jobs;
  private readonly statements;
  private readonly last = new Map<WrittenJob, Promise<void>>();
  /** How many jobs each document still waits for. */
  private readonly open = new Map<string, number>();
  /** Documents whose jobs have ended since the last commit. */
  private readonly ended = new Set<string>();

  constructor(database: Database, whenWritten: Record<string, WrittenJob>, data: GameData) {
    this.data = data;
    this.jobs = Object.entries(whenWritten).map(([path, job]) => ({ pattern: toPattern(path), job }));
    this.statements = {
      note: database.prepare('INSERT OR IGNORE INTO jobs (path, before, at, uid) VALUES (?, ?, ?, ?)'),
      noted: database.prepare('SELECT before, at, uid FROM jobs WHERE path = ?'),
      forget: database.prepare('DELETE FROM jobs WHERE path = ?'),
      left: database.prepare('SELECT path FROM jobs'),
    };
  }

  /** Belongs into the commit that writes these documents. */
  note(written: DocumentStore['log']): void {
    for (const path of this.ended) this.statements.forget.run(path);
    this.ended.clear();
    for (const [collection, id, , before = null, by = null] of written) {
      const path = `${collection}/${id}`;
      if (this.jobsFor(path).length) this.statements.note.run(path, before, Date.now(), by);
    }
  }

  start(changes: Changes): void {
    for (const [collection, documents] of changes) {
      for (const id of documents.keys()) this.startFor(`${collection}/${id}`);
    }
  }

  /** Starts what the last run has left. */
  takeUp(): void {
    for (const { path } of this.statements.left.all() as { path: string }[]) {
      this.startFor(path);
      // Comments that are read first, for one, have no job any more.
      if (!this.open.has(path)) this.ended.add(path);
    }
  }

  private startFor(path: string): void {
    const jobs = this.jobsFor(path);
    if (!jobs.length) return;
    const noted = this.statements.noted.get(path) as { before: string | null; at: number; uid: string | null };
    const before = noted.before === null ? null : JSON.parse(noted.before);
    const data = this.data.countingFor(noted);
    for (const { job, at } of jobs) {
      this.open.set(path, (this.open.get(path) ?? 0) + 1);
      const ended = this.afterLast(job, () => job({ at, before, when: noted.at || Date.now(), data }));
      this.last.set(job, ended);
      void ended.then(() => this.end(path));
    }
  }

  private end(path: string): void {
    const others = this.open.get(path)! - 1;
    if (others) return void this.open.set(path, others);
    this.open.delete(path);
    this.ended.add(path);
  }

  /** Each kind of job goes one after another: the last one has seen all that was written. */
  private async afterLast(job: WrittenJob, work: () => Promise<void>): Promise<void> {
    await this.last.get(job);
    await work().catch(error => console.error(error));
  }

  private jobsFor(path: string): { job: WrittenJob; at: Record<string, string> }[] {
    return this.jobs.flatMap(({ pattern, job }) => {
      const at = pattern(path.split('/'));
      return at ? [{ job, at }] : [];
    });
  }
}
