/** The backend itself: it does what the app asks, in order, and tells all who watch. */
import type { FunctionAnswer } from '../src/platform/functions.ts';
import type { Request } from '../src/platform/embedded/protocol.ts';
import { select, type Data } from '../src/platform/documents/values.ts';
import { ACCESS, type AccessTable } from './access/index.ts';
import { Accounts } from './accounts.ts';
import { Client } from './client.ts';
import type { Content } from './content.ts';
import type { Database } from './data-file.ts';
import { DocumentStore, MAKERS, type Changes } from './documents.ts';
import { FileStore } from './files.ts';
import { FUNCTIONS, WHEN_WRITTEN, type BackendFunction, type WrittenJob } from './functions/index.ts';
import { GameData } from './game-data.ts';
import { Jobs } from './jobs.ts';
import type { SendMail } from './mail.ts';
import { Pages, type Page } from './pages.ts';
import { Passwords, type Derive } from './passwords.ts';
import { Refusal } from './refusal.ts';
import { readMessage, readRequest } from './requests.ts';
import { Turns, type Task } from './turns.ts';
import { Watches, type Watch } from './watches.ts';

export interface Surroundings {
  database: Database;
  content: Content;
  sendMail: SendMail;
  derivePassword: Derive;
  /** Begins a round of work; all that arrives until then is written in one commit. */
  soon(work: () => void): void;
  access?: AccessTable;
  functions?: Record<string, BackendFunction>;
  whenWritten?: Record<string, WrittenJob>;
}

/** What takes longer than a round: it begins once the round is written. */
type Longer = () => Promise<unknown>;

const NO_ANSWER = Symbol('no answer');
/** Nobody keeps the others waiting for longer than this. */
const TURN_MS = 20;
const TRY_AGAIN_AFTER_MS = 5_000;

export class Backend {
  readonly accounts: Accounts;
  readonly files: FileStore;
  readonly data: GameData;
  private readonly around: Surroundings;
  private readonly access: AccessTable;
  readonly documents: DocumentStore;
  private readonly pages: Pages;
  private readonly watches: Watches;
  private readonly jobs: Jobs;
  private readonly clients = new Set<Client>();
  /** Watches that may be had only as long as other documents say so. */
  private readonly guarded = new Map<Watch, { client: Client; by: ReadonlySet<string> }>();
  private readonly turns = new Turns();
  /** The makers' own work takes its turn like that of a player. */
  private readonly own = this.turns.newLine();
  private isAwake = false;

  constructor(around: Surroundings) {
    const { database, content, sendMail, derivePassword, access = ACCESS, whenWritten = WHEN_WRITTEN } = around;
    this.around = around;
    this.access = access;
    this.documents = new DocumentStore(database, content, access);
    this.files = new FileStore(database, access);
    this.pages = new Pages(database);
    this.watches = new Watches(this.documents);
    this.data = new GameData(this.documents, (writes, read) =>
      this.run(() => {
        this.documents.expect(read);
        this.documents.write(writes, MAKERS);
      }),
    );
    this.jobs = new Jobs(database, whenWritten, this.data);
    this.accounts = new Accounts({
      database,
      sendMail,
      passwords: new Passwords(derivePassword),
      run: work => this.run(work),
      changed: uid => this.accountChanged(uid),
      forget: uid => {
        this.documents.deleteAllOf(uid);
        this.files.deleteAllOf(uid);
      },
    });
    this.jobs.takeUp();
  }

  /** `unsent` tells how much of what was sent is still on its way. */
  connect(from: string, send: (text: string) => void, unsent: () => number = () => 0): Client {
    const client = new Client(from, send, unsent, this.turns);
    this.clients.add(client);
    return client;
  }

  disconnect(client: Client): void {
    this.clients.delete(client);
    this.turns.end(client.line);
    for (const watch of client.watches.values()) this.endWatch(client, watch.id);
  }

  /** Hears a message; one that makes no sense is refused, and its connection should end. */
  hear(client: Client, message: string): void {
    const requests = readMessage(message);
    if (!requests.length) client.send('{}');
    for (const fields of requests) {
      const id = fields['id'] as number;
      this.turns.add(client.line, {
        work: () => this.answer(client, readRequest(fields)),
        done: value => {
          if (typeof value === 'function') void this.answerLater(client, id, value as Longer);
          else if (value !== NO_ANSWER) client.tell({ id, value });
        },
        failed: error => client.tell({ id, ...toAnswer(error) }),
      });
    }
    this.wake();
  }

  /** Whether a message begins with the greeting of a player who is signed in. */
  isGreeting(message: string): boolean {
    const [, token] = /^\[\{"id":\d+,"ask":"hello","page":"[\w-]*","token":"([\w-]+)"\}/.exec(message) ?? [];
    return !!token && !!this.accounts.user(token);
  }

  /** Goes on with the work, if there is any. */
  wake(): void {
    if (this.isAwake) return;
    this.isAwake = true;
    this.around.soon(() => this.round());
  }

  /** Does some work in one of the next rounds; completes once it is written. */
  run<T>(work: () => T): Promise<T> {
    return new Promise((resolve, reject) => {
      this.turns.add(this.own, { work, done: value => resolve(value as T), failed: reject });
      this.wake();
    });
  }

  async callFunction(
    name: string,
    query: Record<string, string>,
    body: Data | null,
    uid: string | null,
  ): Promise<FunctionAnswer> {
    const { functions = FUNCTIONS } = this.around;
    if (!Object.hasOwn(functions, name)) return { status: 404, data: null };
    return functions[name]({ query, body, uid, data: this.data });
  }

  contentChanged(): void {
    this.watches.noteAll();
    this.wake();
  }

  private answer(client: Client, request: Request): unknown {
    switch (request.ask) {
      case 'hello':
        client.page = this.pageOf(request.page);
        this.signIn(client, request.token);
        return NO_ANSWER;
      case 'get':
        this.checkRead(client, request.path);
        return this.documents.get(request.path);
      case 'list':
        this.checkRead(client, request.path, request.query);
        return select(this.documents.list(request.path), request.query);
      case 'watch': {
        const { id, path, query } = request;
        const watch = { id, path, query, pending: client.pending };
        this.guard(client, watch);
        if (!this.clients.has(client)) return NO_ANSWER;
        client.watches.set(id, watch);
        this.watches.add(watch);
        return NO_ANSWER;
      }
      case 'unwatch':
        this.endWatch(client, request.watch);
        return null;
      case 'write':
        if (!client.page) throw new Refusal('invalid-argument', 'A connection begins with a greeting');
        this.pages.once(client.page, request.id, () => {
          for (const [path] of request.read ?? []) this.checkRead(client, path);
          this.documents.expect(request.read ?? []);
          this.documents.write(request.writes, client.uid);
        });
        return null;
      case 'auth':
        return async () => {
          const result = await this.accounts.call(request.call, request.values as string[], client);
          if (result && 'token' in result) this.signIn(client, result.token);
          return result;
        };
      case 'upload':
        return this.files.upload(client.uid, request.path, request.base64, request.contentType);
      case 'address':
        return this.files.address(client.uid, request.path);
      case 'discard':
        return this.files.delete(client.uid, request.path);
      case 'function':
        return () => this.callFunction(request.name, request.query, request.body as Data | null, client.uid);
    }
  }

  private async answerLater(client: Client, id: number, work: Longer): Promise<void> {
    try {
      client.tell({ id, value: await work() });
    } catch (error) {
      client.tell({ id, ...toAnswer(error) });
    }
    this.wake();
  }

  /** Works through what has arrived, everybody in turn, writes it as one, and only then tells anybody. */
  private round(): void {
    this.isAwake = false;
    const changes = this.commit();
    this.checkGuards(changes);
    this.watches.note(changes);
    this.jobs.start(changes);
    this.tellClients();
    this.watches.endRound();
    if (this.turns.hasWork() || [...this.clients].some(client => client.pending.size && !client.isBehind()))
      this.wake();
  }

  /** When the disk refuses a round, each task is tried again by itself: one player's trouble is not the next one's. */
  private commit(): Changes {
    const begun: Task[] = [];
    try {
      this.commitAll(this.turns.take(clock()), begun);
    } catch {
      for (const task of begun) {
        try {
          this.commitAll([task]);
        } catch (error) {
          task.failed(error);
        }
      }
    }
    return this.documents.takeChanges();
  }

  private commitAll(tasks: Iterable<Task>, begun: Task[] = []): void {
    const { database } = this.around;
    const results: (() => void)[] = [];
    const { log } = this.documents;
    const length = log.length;
    try {
      for (const task of tasks) {
        begun.push(task);
        if (!database.isTransaction) database.exec('BEGIN');
        try {
          const value = task.work();
          results.push(() => task.done(value));
        } catch (error) {
          if (isStorageError(error)) throw error;
          results.push(() => task.failed(error));
        }
      }
      this.pages.save();
      if (database.isTransaction) {
        this.jobs.note(log.slice(length));
        database.exec('COMMIT');
      }
    } catch (error) {
      if (database.isTransaction) database.exec('ROLLBACK');
      this.pages.undo();
      log.length = length;
      throw error;
    }
    for (const result of results) result();
  }

  /** What a client has written and what its watches show of it arrive together. */
  private tellClients(): void {
    for (const client of this.clients) {
      if (client.isBehind()) continue;
      const isOver = clock();
      for (const watch of client.pending) {
        this.tellNews(client, watch);
        if (isOver()) break;
      }
      if (!client.pending.size) client.flush();
    }
  }

  private tellNews(client: Client, watch: Watch): void {
    try {
      const news = this.watches.newsFor(watch);
      if (news) client.tellNews(news);
    } catch (error) {
      if (error instanceof Refusal) {
        this.endWatch(client, watch.id);
        client.tell({ id: watch.id, ...toAnswer(error) });
        return;
      }
      console.error(error);
      const again = () => {
        if (client.watches.get(watch.id) !== watch) return;
        watch.known = undefined;
        client.pending.add(watch);
        this.wake();
      };
      setTimeout(again, TRY_AGAIN_AFTER_MS).unref?.();
    }
  }

  private pageOf(id: string): Page {
    for (const { page } of this.clients) if (page?.id === id) return page;
    return this.pages.open(id);
  }

  private signIn(client: Client, token: string | null): void {
    const user = token === null ? null : this.accounts.user(token);
    if (user) client.tellUser(user);
    else if (token !== null) client.tellEnded(token);
    client.token = user && token;
    client.uid = user?.uid ?? null;
    for (const watch of client.watches.values()) this.checkWatch(client, watch);
  }

  private accountChanged(uid: string): void {
    for (const client of this.clients) if (client.uid === uid) this.signIn(client, client.token);
    this.wake();
  }

  private endWatch(client: Client, id: number): void {
    const watch = client.watches.get(id);
    if (watch) {
      this.watches.delete(watch);
      this.guarded.delete(watch);
    }
    client.watches.delete(id);
  }

  private checkRead(client: Client, path: readonly string[], query?: Watch['query']): void {
    if (!this.access.mayRead(client.uid, path, this.documents.get, query))
      throw new Refusal('permission-denied', `No right to read ${path.join('/')}`);
  }

  /** Refuses a watch that the player may not have, and notes which documents decided that they may. */
  private guard(client: Client, watch: Watch): void {
    const asked = new Set<string>();
    const get = (path: readonly string[]) => {
      asked.add(path.join('/'));
      return this.documents.get(path);
    };
    if (!this.access.mayRead(client.uid, watch.path, get, watch.query))
      throw new Refusal('permission-denied', `No right to read ${watch.path.join('/')}`);
    if (asked.size) this.guarded.set(watch, { client, by: asked });
    else this.guarded.delete(watch);
  }

  private checkWatch(client: Client, watch: Watch): void {
    try {
      this.guard(client, watch);
    } catch (error) {
      this.endWatch(client, watch.id);
      client.tell({ id: watch.id, ...toAnswer(error) });
    }
  }

  private checkGuards(changes: Changes): void {
    if (!this.guarded.size || !changes.size) return;
    const changed = [...changes].flatMap(([collection, documents]) =>
      [...documents.keys()].map(id => `${collection}/${id}`),
    );
    for (const [watch, { client, by }] of this.guarded) {
      if (changed.some(path => by.has(path))) this.checkWatch(client, watch);
    }
  }
}

/** Tells when a turn is over. */
function clock(): () => boolean {
  const started = performance.now();
  return () => performance.now() - started > TURN_MS;
}

function toAnswer(error: unknown): { code: string; text: string } {
  if (error instanceof Refusal) return { code: error.code, text: error.message };
  console.error(error);
  return { code: 'internal', text: 'The backend failed' };
}

function isStorageError(error: unknown): boolean {
  return (error as { code?: unknown } | null)?.code === 'ERR_SQLITE_ERROR';
}
