/** The backend itself: it does what the app asks, in order, and tells all who watch. */
import type { AuthUser } from '../src/platform/auth.ts';
import type { FunctionAnswer } from '../src/platform/functions.ts';
import type { Answer, News, Reply, Request, StoredWrite } from '../src/platform/embedded/protocol.ts';
import { select, type Data } from '../src/platform/embedded/values.ts';
import { mayRead } from './access.ts';
import { Accounts } from './accounts.ts';
import type { Content } from './content.ts';
import type { Database } from './data-file.ts';
import { DocumentStore, MAKERS } from './documents.ts';
import { FileStore } from './files.ts';
import { FUNCTIONS } from './functions/index.ts';
import type { SendMail } from './mail.ts';
import { Pages, type Page } from './pages.ts';
import { Passwords, type Derive } from './passwords.ts';
import { Refusal } from './refusal.ts';
import { readMessage, readRequest } from './requests.ts';
import { Watches, type Watch } from './watches.ts';

export interface Surroundings {
  database: Database;
  content: Content;
  sendMail: SendMail;
  derivePassword: Derive;
  /** Begins a round of work; all that arrives until then is written in one commit. */
  soon(work: () => void): void;
}

interface Task {
  work(): unknown;
  done(value: unknown): void;
  failed(error: unknown): void;
}

/** What takes longer than a round: it begins once the round is written. */
type Longer = () => Promise<unknown>;

const NO_ANSWER = Symbol('no answer');

export class Backend {
  readonly accounts: Accounts;
  readonly files: FileStore;
  private readonly around: Surroundings;
  private readonly documents: DocumentStore;
  private readonly pages: Pages;
  private readonly watches: Watches;
  private readonly clients = new Set<Client>();
  private tasks: Task[] = [];

  constructor(around: Surroundings) {
    const { database, content, sendMail, derivePassword } = around;
    this.around = around;
    this.documents = new DocumentStore(database, content);
    this.files = new FileStore(database);
    this.pages = new Pages(database);
    this.watches = new Watches(this.documents);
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
  }

  connect(from: string, send: (text: string) => void): Client {
    const client = new Client(from, send);
    this.clients.add(client);
    return client;
  }

  disconnect(client: Client): void {
    this.clients.delete(client);
    for (const watch of client.watches.values()) this.watches.delete(watch);
  }

  /** Hears a message; one that makes no sense is refused, and its connection should end. */
  hear(client: Client, message: string): void {
    const requests = readMessage(message);
    if (!requests.length) client.send('{}');
    for (const fields of requests) {
      const id = fields['id'] as number;
      this.enqueue({
        work: () => this.answer(client, readRequest(fields)),
        done: value => {
          if (typeof value === 'function') this.answerLater(client, id, value as Longer);
          else if (value !== NO_ANSWER) client.tell({ id, value });
        },
        failed: error => client.tell({ id, ...toAnswer(error) }),
      });
    }
  }

  /** Does some work in the next round; completes once it is written. */
  run<T>(work: () => T): Promise<T> {
    return new Promise((resolve, reject) => {
      this.enqueue({ work, done: value => resolve(value as T), failed: reject });
    });
  }

  async callFunction(
    name: string,
    query: Record<string, string>,
    body: Data | null,
    uid: string | null,
  ): Promise<FunctionAnswer> {
    if (!Object.hasOwn(FUNCTIONS, name)) return { status: 404, data: null };
    return FUNCTIONS[name]({ query, body, uid, backend: this });
  }

  /** What the makers' own jobs and functions read and write. */
  get(path: readonly string[]): Data | null {
    return this.documents.get(path);
  }

  write(...writes: StoredWrite[]): Promise<void> {
    return this.run(() => this.documents.write(writes, MAKERS));
  }

  contentChanged(): void {
    this.watches.tellAgain();
    this.flush();
  }

  private answer(client: Client, request: Request): unknown {
    switch (request.ask) {
      case 'hello':
        client.page = this.pageOf(request.page);
        this.signIn(client, request.token);
        return NO_ANSWER;
      case 'get':
        checkRead(client, request.path);
        return this.documents.get(request.path);
      case 'list':
        checkRead(client, request.path);
        return select(this.documents.list(request.path), request.query);
      case 'watch': {
        const { id, path, query } = request;
        checkRead(client, path);
        if (!this.clients.has(client)) return NO_ANSWER;
        const watch = { id, path, query, tell: (news: News) => client.tellNews(news) };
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
          for (const [path] of request.read ?? []) checkRead(client, path);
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
    client.flush();
  }

  private enqueue(task: Task): void {
    this.tasks.push(task);
    if (this.tasks.length === 1) this.around.soon(() => this.round());
  }

  /** Works through what has arrived, writes it as one, and only then tells anybody. */
  private round(): void {
    const tasks = this.tasks;
    this.tasks = [];
    const { database } = this.around;
    let results: (() => void)[] = [];
    try {
      database.exec('BEGIN');
      for (const task of tasks) {
        try {
          const value = task.work();
          results.push(() => task.done(value));
        } catch (error) {
          if (isStorageError(error)) throw error;
          results.push(() => task.failed(error));
        }
      }
      this.pages.save();
      database.exec('COMMIT');
    } catch (error) {
      if (database.isTransaction) database.exec('ROLLBACK');
      this.pages.undo();
      this.documents.takeChanges();
      results = tasks.map(task => () => task.failed(error));
    }
    for (const result of results) result();
    this.watches.tell(this.documents.takeChanges());
    this.flush();
  }

  private flush(): void {
    for (const client of this.clients) client.flush();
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
    for (const [id, { path }] of client.watches) {
      if (mayRead(client.uid, path)) continue;
      this.endWatch(client, id);
      client.tell({ id, ...toAnswer(noRight(path)) });
    }
  }

  private accountChanged(uid: string): void {
    for (const client of this.clients) {
      if (client.uid !== uid) continue;
      this.signIn(client, client.token);
      client.flush();
    }
  }

  private endWatch(client: Client, id: number): void {
    const watch = client.watches.get(id);
    if (watch) this.watches.delete(watch);
    client.watches.delete(id);
  }
}

/** One connection of the app. */
export class Client {
  readonly from: string;
  readonly send: (text: string) => void;
  readonly watches = new Map<number, Watch>();
  page: Page | null = null;
  token: string | null = null;
  uid: string | null = null;
  private reply: Reply = {};

  constructor(from: string, send: (text: string) => void) {
    this.from = from;
    this.send = send;
  }

  tell(answer: Answer): void {
    (this.reply.answers ??= []).push(answer);
  }

  tellNews(news: News): void {
    (this.reply.news ??= []).push(news);
  }

  tellUser(user: AuthUser): void {
    this.reply.user = user;
  }

  tellEnded(token: string): void {
    this.reply.ended = token;
  }

  /** Sends what was told, in one message: the app takes it up as one. */
  flush(): void {
    if (!Object.keys(this.reply).length) return;
    this.send(JSON.stringify(this.reply));
    this.reply = {};
  }
}

function checkRead(client: Client, path: readonly string[]): void {
  if (!mayRead(client.uid, path)) throw noRight(path);
}

function noRight(path: readonly string[]): Refusal {
  return new Refusal('permission-denied', `No right to read ${path.join('/')}`);
}

function toAnswer(error: unknown): { code: string; text: string } {
  if (error instanceof Refusal) return { code: error.code, text: error.message };
  console.error(error);
  return { code: 'internal', text: 'The backend failed' };
}

function isStorageError(error: unknown): boolean {
  return (error as { code?: unknown } | null)?.code === 'ERR_SQLITE_ERROR';
}
