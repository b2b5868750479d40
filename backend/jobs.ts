/**
 * The jobs that written documents set going. What is to be done is noted in the same commit as the documents: where the
 * backend ends before, its next start takes it up.
 */
import { isFull, type Database } from './data-file.ts';
import type { DocumentStore } from './documents.ts';
import type { WrittenJob } from './functions/index.ts';
import type { GameData } from './game-data.ts';
import { BYTES_BESIDE_DOCUMENT, MOST_BYTES_BEFORE_JOBS, MOST_JOBS_AT_ONCE } from './limits.ts';
import { tell, tellError } from './log.ts';
import { toPattern } from './patterns.ts';
import type { Asker, Turns } from './turns.ts';

/** So often the backend may end over a job that it has begun anew. */
const MOST_TRIES = 3;
/** What was left goes one after another, beside what is written now. */
const LEFT = 'left';
/** What has found no room on the disk. */
const TRIES_AGAIN_AFTER_MS = 60_000;
/** What the game has ended over. */
const RESTS_MS = 3_600_000;
const NOBODY: Asker = { from: 'jobs', uid: null };

interface Surroundings {
  database: Database;
  whenWritten: Record<string, WrittenJob>;
  turns: Turns;
  /** Does work that is written as one, when the turn of whoever has caused it comes. */
  run(asker: Asker, work: () => void): Promise<void>;
  dataFor(asker: Asker): GameData;
  /** Those who had to wait may go on. */
  wake(): void;
}

interface Noted {
  before: string | null;
  at: number;
  uid: string | null;
}

interface Open {
  path: string;
  asker: Asker;
  bytes: number;
  /** Whether it waits to be begun; how often it was begun and has not ended. */
  waits: boolean;
  runs: number;
}

/** What one player has written, of one kind. */
interface Queue {
  asker: Asker;
  paths: string[];
}

export class Jobs {
  private readonly around: Surroundings;
  private readonly jobs;
  private readonly statements;
  /** Written documents whose jobs have not ended. */
  private readonly open = new Map<string, Open>();
  private readonly waiting = new Map<string, Queue>();
  /** How much of it comes from each address, and for which of them a job goes on. */
  private readonly bytes = new Map<string, number>();
  private readonly busy = new Set<string>();
  /** Documents of the next commit. */
  private written: Omit<Open, 'waits' | 'runs'>[] = [];
  /** Documents whose jobs have ended, and are still noted. */
  private readonly ended = new Set<string>();
  /** Begun anew, and counted as a try: until it is written that this has not ended the game. */
  private readonly tried = new Set<string>();
  private isTakingUp = false;
  private triesAgain?: ReturnType<typeof setTimeout>;

  constructor(around: Surroundings) {
    this.around = around;
    const { database, whenWritten } = around;
    this.jobs = Object.entries(whenWritten).map(([path, job]) => ({ pattern: toPattern(path), path, job }));
    this.statements = {
      note: database.prepare(`
        INSERT INTO jobs (path, before, at, uid) VALUES (?, ?, ?, ?)
        ON CONFLICT DO UPDATE SET tries = 0 WHERE tries > 0
      `),
      noted: database.prepare('SELECT before, at, uid FROM jobs WHERE path = ?'),
      forget: database.prepare('DELETE FROM jobs WHERE path = ?'),
      // Those over which the backend has ended come last. Each player's first comes before anybody's second, and the oldest of
      // them before what has ended the game: nothing was written behind that.
      left: database.prepare(`
        SELECT path, uid FROM jobs WHERE tries < ${MOST_TRIES}
        ORDER BY tries, row_number() OVER (PARTITION BY uid ORDER BY at), at
      `),
      lastTry: database.prepare(`SELECT max(tried) AS at FROM jobs WHERE tries > 0 AND tries < ${MOST_TRIES}`),
      givenUp: database.prepare(`SELECT path FROM jobs WHERE tries >= ${MOST_TRIES}`),
      count: database.prepare('UPDATE jobs SET tries = tries + ?, tried = ? WHERE path = ?'),
      countNone: database.prepare('UPDATE jobs SET tries = tries - 1 WHERE path IN (SELECT value FROM json_each(?))'),
    };
    for (const { path } of this.statements.givenUp.all())
      tell(`The job for ${path} has ended the game again and again. It waits until that is written anew.`);
  }

  /** Belongs into the commit that writes these documents. */
  note(written: DocumentStore['log'], causers: readonly Asker[]): void {
    this.written = [];
    for (const [number, [collection, id, , before = null, by = null]] of written.entries()) {
      const path = `${collection}/${id}`;
      if (!this.jobsFor(path).length) continue;
      if (this.ended.has(path)) this.statements.forget.run(path);
      this.statements.note.run(path, before, Date.now(), by);
      const bytes = path.length + (before?.length ?? 0) + BYTES_BESIDE_DOCUMENT;
      // A connection may have another player later.
      const { from, uid } = causers[number];
      this.written.push({ path, bytes, asker: { from, uid, isJob: true } });
    }
  }

  /** Belongs behind that commit. */
  committed(): void {
    for (const { path, asker, bytes } of this.written) {
      this.ended.delete(path);
      this.tried.delete(path);
      const open = this.open.get(path) ?? { path, asker, bytes, waits: false, runs: 0 };
      if (!this.open.has(path)) this.count(open, bytes);
      this.open.set(path, open);
      // What has not begun yet will see this, too.
      if (!open.waits) this.wait(open, asker);
    }
    this.written = [];
  }

  /** One at a time for each address: first for whoever has had the least time, and each kind in turn. */
  workOn(): void {
    while (this.busy.size < MOST_JOBS_AT_ONCE) {
      const free = [...this.waiting].filter(([, { asker }]) => !this.busy.has(asker.from));
      if (!free.length) return;
      const [[key, queue]] = this.around.turns.inOrder(free, ([, { asker }]) => asker);
      const { asker, paths } = queue;
      const open = this.open.get(paths.shift()!)!;
      this.waiting.delete(key);
      if (paths.length) this.waiting.set(key, queue);
      open.waits = false;
      open.runs++;
      this.busy.add(asker.from);
      void this.do(open.path, asker).then(isDone => {
        this.busy.delete(asker.from);
        open.runs--;
        this.end(open, isDone);
        this.workOn();
      });
    }
  }

  /** Takes up what the last run has left. Where the game has ended over that, too, it first goes on without it. */
  begin(): void {
    const { at } = this.statements.lastTry.get() as { at: number | null };
    const restsMs = at === null ? 0 : Math.min(RESTS_MS, at + RESTS_MS - Date.now());
    if (restsMs <= 0) return void this.takeUp();
    tell(`The game has ended over what was left undone. That waits for ${Math.ceil(restsMs / 60_000)} minutes.`);
    this.takeUpAfter(restsMs);
  }

  /** The game ends because it was told to, not over a job. */
  forgetTries(): void {
    try {
      this.statements.countNone.run(JSON.stringify([...this.tried]));
    } catch (error) {
      if (!isFull(error)) tellError(error);
    }
  }

  /** What was left, or a full disk has not taken, one after another: one of them may have ended the game. */
  private async takeUp(): Promise<void> {
    this.isTakingUp = true;
    let hadRoom = true;
    for (const row of this.statements.left.all()) {
      const { path, uid } = row as { path: string; uid: string | null };
      if (this.open.has(path)) continue;
      const asker = { from: LEFT, uid };
      if ((await this.countTry(path, 1, asker)) && (await this.do(path, asker))) {
        if (!this.open.has(path)) void this.forget(path);
      } else {
        hadRoom = false;
        await this.countTry(path, -1, asker);
      }
    }
    this.isTakingUp = false;
    if (!hadRoom) this.takeUpAfter(TRIES_AGAIN_AFTER_MS);
  }

  /** A try counts until it has ended: then the game goes on. Answers whether there was room to write that. */
  private async countTry(path: string, more: 1 | -1, asker: Asker): Promise<boolean> {
    if (this.tried.has(path) === more > 0) return true;
    try {
      await this.around.run(asker, () => void this.statements.count.run(more, Date.now(), path));
    } catch (error) {
      if (!isFull(error)) tellError(error);
      return false;
    }
    if (more > 0) this.tried.add(path);
    else this.tried.delete(path);
    return true;
  }

  private takeUpAfter(ms: number): void {
    this.triesAgain ??= setTimeout(() => {
      this.triesAgain = undefined;
      if (this.isTakingUp) this.takeUpAfter(ms);
      else void this.takeUp();
    }, ms);
    this.triesAgain.unref?.();
  }

  /** Whether somebody has to wait until more is done of what they and those beside them have written. */
  areTooMany(asker: Asker): boolean {
    if ((this.bytes.get(asker.from) ?? 0) <= MOST_BYTES_BEFORE_JOBS) return false;
    return this.jobs.some(({ path }) => this.waiting.has(keyOf(asker, path)));
  }

  private wait(open: Open, asker: Asker): void {
    const key = keyOf(asker, this.jobsFor(open.path)[0].path);
    if (!this.waiting.has(key)) this.waiting.set(key, { asker, paths: [] });
    // Else those come first who write again and again.
    this.around.turns.arrive(asker);
    this.waiting.get(key)!.paths.push(open.path);
    open.waits = true;
  }

  /** Answers whether that was all, or a full disk has not taken it. */
  private async do(path: string, asker: Asker): Promise<boolean> {
    const noted = this.statements.noted.get(path) as Noted | undefined;
    // Somebody has written it again, and that was done already.
    if (!noted) return true;
    const before = noted.before === null ? null : JSON.parse(noted.before);
    const data = this.around.dataFor(asker).countingFor(noted);
    let isDone = true;
    for (const { job, at } of this.jobsFor(path)) {
      await job({ at, before, when: noted.at || Date.now(), data }).catch(error => {
        // Those who run the game are told once that the disk is full.
        if (isFull(error)) isDone = false;
        else tellError(error);
      });
    }
    return isDone;
  }

  private end(open: Open, isDone: boolean): void {
    if (open.waits || open.runs) return;
    this.open.delete(open.path);
    if (isDone) void this.forget(open.path);
    else this.takeUpAfter(TRIES_AGAIN_AFTER_MS);
    const hadTooMany = this.bytes.get(open.asker.from)! > MOST_BYTES_BEFORE_JOBS;
    this.count(open, -open.bytes);
    if (hadTooMany) this.around.wake();
  }

  /** In a task of its own: a full disk refuses that, and nothing else. What stays noted is done once more. */
  private async forget(path: string): Promise<void> {
    this.ended.add(path);
    if (this.ended.size > 1) return;
    while (this.ended.size) {
      let gone: string[] = [];
      const forgetAll = () => {
        gone = [...this.ended];
        for (const one of gone) this.statements.forget.run(one);
      };
      await this.around.run(NOBODY, forgetAll).catch(error => {
        if (!isFull(error)) tellError(error);
        this.ended.clear();
      });
      for (const one of gone) {
        this.ended.delete(one);
        this.tried.delete(one);
      }
    }
  }

  private count({ asker: { from } }: Open, bytes: number): void {
    const all = (this.bytes.get(from) ?? 0) + bytes;
    if (all) this.bytes.set(from, all);
    else this.bytes.delete(from);
  }

  private jobsFor(path: string): { path: string; job: WrittenJob; at: Record<string, string> }[] {
    return this.jobs.flatMap(({ pattern, path: kind, job }) => {
      const at = pattern(path.split('/'));
      return at ? [{ path: kind, job, at }] : [];
    });
  }
}

const keyOf = ({ from, uid }: Asker, kind: string) => `${from} ${uid} ${kind}`;
