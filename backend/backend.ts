/** The backend itself: it does what the app asks, in order, and tells all who watch. */
import type { FunctionAnswer } from '../src/platform/functions.ts';
import type { Request } from '../src/platform/embedded/protocol.ts';
import type { Data } from '../src/platform/documents/values.ts';
import { ACCESS, type AccessTable } from './access/index.ts';
import { Accounts } from './accounts.ts';
import { Client, type Wire } from './client.ts';
import type { Content } from './content.ts';
import { isFull, type Database } from './data-file.ts';
import { DocumentStore, type Changes } from './documents.ts';
import { FileStore, type StoredFile } from './files.ts';
import { FUNCTIONS, WHEN_WRITTEN, type BackendFunction, type WrittenJob } from './functions/index.ts';
import { GameData, type Run } from './game-data.ts';
import { Jobs } from './jobs.ts';
import {
  ADDED_FROM_ADDRESS,
  ADDED_WITHOUT_ACCOUNT,
  BYTES_BESIDE_MESSAGE,
  BYTES_FOR_PAGE,
  COUPON_ATTEMPTS,
  FUNCTION_CALLS,
  MOST_BEGUN_IN_TURN,
  MOST_BYTES_HELD_FOR_ADDRESS,
  MOST_WATCH_BYTES,
  MOST_WATCHED_DOCUMENTS,
  MOST_WATCHED_FROM_ADDRESS,
  MOST_WATCHES,
  MOST_WATCHES_FROM_ADDRESS,
  TURN_MS,
} from './limits.ts';
import type { SendMail } from './mail.ts';
import { Pace } from './pace.ts';
import { Pages, type Page } from './pages.ts';
import { Passwords, type Derive } from './passwords.ts';
import { Refusal } from './refusal.ts';
import { readMessage, readRequest } from './requests.ts';
import { Turns, type Asker, type Task, type Turn } from './turns.ts';
import { doubt, WatchRights } from './watch-rights.ts';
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
/** The makers' own work takes its turn like that of a player. */
const MAKERS: Asker = { from: '', uid: null };
const IS_ANYBODY_THERE = '[]';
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
  private readonly watchRights: WatchRights;
  private readonly jobs: Jobs;
  private readonly clients = new Set<Client>();
  private readonly turns = new Turns();
  private isAwake = false;
  /** How much of what was uploaded is on its way to each address. */
  private readonly heldFiles = new Map<string, number>();
  private readonly watchesFrom = new Map<string, number>();
  private readonly functionCalls = new Pace(FUNCTION_CALLS);
  private readonly couponAttempts = new Pace(COUPON_ATTEMPTS);
  private readonly added = new Pace(ADDED_FROM_ADDRESS);
  private readonly addedWithoutAccount = new Pace(ADDED_WITHOUT_ACCOUNT);

  constructor(around: Surroundings) {
    const { database, content, sendMail, derivePassword, access = ACCESS, whenWritten = WHEN_WRITTEN } = around;
    this.around = around;
    this.access = access;
    this.documents = new DocumentStore(database, content, access);
    this.files = new FileStore(database, access);
    this.pages = new Pages(database);
    this.watches = new Watches(this.documents);
    this.watchRights = new WatchRights(this.documents, access);
    this.data = this.dataFor(MAKERS);
    this.jobs = new Jobs({
      database,
      whenWritten,
      turns: this.turns,
      run: (asker, work) => this.runFor(asker)(work),
      dataFor: asker => this.dataFor(asker),
      wake: () => this.wake(),
    });
    this.accounts = new Accounts({
      database,
      sendMail,
      passwords: new Passwords(derivePassword),
      run: (asker, work) => this.runFor(asker)(work),
      changed: uid => this.accountChanged(uid),
      forget: uid => {
        this.files.deleteAllOf(uid);
        return this.documents.deleteAllOf(uid, clock());
      },
    });
    this.accounts.takeUp();
    void this.jobs.takeUp();
  }

  connect(from: string, wire: Wire): Client {
    const client = new Client(from, wire, this.turns, asker => this.jobs.areTooMany(asker));
    this.clients.add(client);
    return client;
  }

  disconnect(client: Client): void {
    this.clients.delete(client);
    for (const line of [client.line, client.pulse]) this.turns.end(line);
    for (const watch of client.watches.values()) this.endWatch(client, watch.id);
  }

  /** Completes when the turn of an asker comes for whom this time was spent already. */
  async nextTurn(asker: Asker, spentMs: number): Promise<void> {
    this.turns.charge(asker, spentMs);
    // The disk may refuse a round, and the turn has come all the same.
    await this.runFor(asker)(() => {}).catch(() => {});
  }

  /** Does what a visitor without a connection causes, such as reading a long text, when their turn comes. */
  doInTurn<T>(from: string, work: () => T): Promise<T> {
    return this.runFor({ from, uid: null })(work);
  }

  /**
   * What somebody has uploaded, when the turn of whoever asks for it comes. It lies in memory until `ends` is called: one
   * address gets no more than it may hold there.
   */
  async readFile(
    path: readonly string[],
    secret: string,
    from: string,
  ): Promise<(StoredFile & { ends(): void }) | null> {
    const held = () => this.heldFiles.get(from) ?? 0;
    const file = await this.runFor({ from, uid: null })(() => {
      if (held() + this.files.size(path, secret) > MOST_BYTES_HELD_FOR_ADDRESS)
        throw new Refusal('resource-exhausted', 'Too many files wait to be taken up');
      return this.files.read(path, secret);
    });
    if (!file) return null;
    const count = (bytes: number) => {
      if (held() + bytes) this.heldFiles.set(from, held() + bytes);
      else this.heldFiles.delete(from);
    };
    count(file.bytes.length);
    return { ...file, ends: () => count(-file.bytes.length) };
  }

  /** Hears a message. It is read when its sender's turn comes; one that makes no sense ends the connection. */
  hear(client: Client, message: string | Buffer): void {
    const bytes = message.length + BYTES_BESIDE_MESSAGE;
    client.waits(bytes);
    let isRead = false;
    // Nothing else is as short.
    const isPulse = message.length === IS_ANYBODY_THERE.length;
    this.turns.add(isPulse ? client.pulse : client.line, {
      work: () => {
        // The disk may have refused the round, and all of it is done again.
        if (isRead) return;
        isRead = true;
        this.take(client, readMessage(String(message)), bytes);
      },
      done: () => {},
      failed: () => client.wire.end?.(),
    });
    this.wake();
  }

  private take(client: Client, requests: readonly Record<string, unknown>[], bytes: number): void {
    if (!requests.length) {
      client.waits(-bytes);
      return client.tellTime();
    }
    let left = requests.length;
    const ends = () => {
      if (!--left) client.waits(-bytes);
    };
    const tasks = requests.map((fields): Task => {
      const id = fields['id'] as number;
      return {
        work: () => this.answer(client, readRequest(fields)),
        done: value => {
          ends();
          if (typeof value === 'function') void this.answerLater(client, id, value as Longer);
          else if (value !== NO_ANSWER) client.tell({ id, value });
        },
        failed: error => {
          ends();
          client.tell({ id, ...toAnswer(error) });
        },
      };
    });
    this.turns.addFirst(client.line, tasks);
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

  /** Has work done in one of the next rounds, in the time of whoever has caused it. */
  private runFor(asker: Asker): Run {
    const line = this.turns.newLine(asker);
    return <T>(work: () => T) =>
      new Promise<T>((resolve, reject) => {
        this.turns.add(line, { work, done: value => resolve(value as T), failed: reject });
        this.wake();
      });
  }

  private dataFor(asker: Asker): GameData {
    return new GameData(this.documents, this.runFor(asker));
  }

  async callFunction(
    name: string,
    query: Record<string, string>,
    body: Data | null,
    uid: string | null,
    from: string,
  ): Promise<FunctionAnswer> {
    const { functions = FUNCTIONS } = this.around;
    if (!Object.hasOwn(functions, name)) return { status: 404, data: null };
    const isTooOften = !this.functionCalls.allows(from) || (name === 'redeem' && !this.couponAttempts.allows(from));
    if (isTooOften) return { status: 429, data: null };
    const asker = { uid, from };
    const data = this.dataFor(asker).countingFor({ uid, adds: cost => this.addFor(asker, cost) });
    try {
      return await functions[name]({ query, body, uid, data });
    } catch (error) {
      if (error instanceof Refusal && error.code === 'resource-exhausted') return { status: 429, data: null };
      throw error;
    }
  }

  contentChanged(): void {
    this.watches.noteAll();
    this.wake();
  }

  private answer(client: Client, request: Request): unknown {
    if (client.isUserOld) this.signIn(client, client.token);
    switch (request.ask) {
      case 'hello':
        client.page = this.pageOf(request.page);
        this.signIn(client, request.token);
        client.tellTime();
        return NO_ANSWER;
      case 'get':
        this.checkRead(client, request.path);
        return this.documents.get(request.path);
      case 'list':
        this.checkRead(client, request.path, request.query);
        return this.documents.list(request.path, request.query);
      case 'count':
        this.checkRead(client, request.path, request.query);
        return this.documents.list(request.path, request.query).length;
      case 'watch': {
        const { id, path, query } = request;
        const bytes = JSON.stringify([path, query]).length;
        this.endWatch(client, id);
        const fromAddress = this.watchesFrom.get(client.from) ?? 0;
        const isTooMuch = client.watches.size >= MOST_WATCHES || client.watchBytes + bytes > MOST_WATCH_BYTES;
        if (isTooMuch || fromAddress >= MOST_WATCHES_FROM_ADDRESS) throw watchesTooMuch();
        const watch = { id, path, query, bytes, counted: 0, pending: client.pending };
        if (!this.clients.has(client)) return NO_ANSWER;
        this.watchRights.check(watch, client.uid);
        client.watches.set(id, watch);
        this.watchesFrom.set(client.from, fromAddress + 1);
        client.watchBytes += bytes;
        this.watches.add(watch);
        return NO_ANSWER;
      }
      case 'unwatch':
        this.endWatch(client, request.watch);
        return null;
      case 'write':
        if (!client.page) throw new Refusal('invalid-argument', 'A connection begins with a greeting');
        if (!client.page.last) this.addFor(client, BYTES_FOR_PAGE);
        this.pages.once(client.page, request.id, () => {
          this.documents.limited(() => {
            for (const [path] of request.read ?? []) this.checkRead(client, path);
            this.documents.expect(request.read ?? []);
            this.documents.write(request.writes, client.uid, bytes => this.addFor(client, bytes));
          });
        });
        return null;
      case 'auth':
        return async () => {
          const result = await this.accounts.call(request.call, request.values as string[], client);
          if (result && 'token' in result) this.signIn(client, result.token);
          return result;
        };
      case 'upload':
        return this.files.upload(client.uid, request.path, request.base64, request.contentType, bytes =>
          this.addFor(client, bytes),
        );
      case 'address':
        return this.files.address(client.uid, request.path);
      case 'discard':
        return this.files.delete(client.uid, request.path);
      case 'function':
        return () =>
          this.callFunction(request.name, request.query, request.body as Data | null, client.uid, client.from);
    }
  }

  /** Refuses what would fill the disk from one address, with however many accounts. */
  private addFor({ uid, from }: Asker, bytes: number): void {
    if (!(uid ? this.added : this.addedWithoutAccount).allows(from, bytes))
      throw new Refusal('resource-exhausted', 'Too much comes from your network. Please try again in an hour.');
  }

  private async answerLater(client: Client, id: number, work: Longer): Promise<void> {
    const end = this.turns.spend(client);
    const answer = work();
    end();
    try {
      client.tell({ id, value: await answer });
    } catch (error) {
      client.tell({ id, ...toAnswer(error) });
    }
    this.wake();
  }

  /** Works through what has arrived, everybody in turn, writes it as one, and only then tells anybody. */
  private round(): void {
    this.isAwake = false;
    const changes = this.commit();
    this.watchRights.doubt(changes);
    this.watches.note(changes);
    this.jobs.workOn();
    this.tellClients();
    for (const client of this.clients) if (client.isBehind()) this.watches.forgetNews(client.pending);
    this.watches.endRound();
    if (this.turns.hasWork() || [...this.clients].some(client => client.hasNews() && !client.isBehind())) this.wake();
  }

  /** When the disk refuses a round, each task is tried again by itself: one player's trouble is not the next one's. */
  private commit(): Changes {
    const begun: Turn[] = [];
    try {
      this.commitAll(this.turns.take(clock()), begun);
    } catch {
      for (const turn of begun) {
        try {
          this.commitAll([turn]);
        } catch (error) {
          turn.task.failed(error);
        }
      }
    }
    return this.documents.takeChanges();
  }

  private commitAll(turns: Iterable<Turn>, begun: Turn[] = []): void {
    const { database } = this.around;
    const results: (() => void)[] = [];
    const { log } = this.documents;
    const length = log.length;
    const causers: Asker[] = [];
    let begunLater = 0;
    try {
      for (const turn of turns) {
        const { task, asker } = turn;
        begun.push(turn);
        if (!database.isTransaction) database.exec('BEGIN');
        try {
          const value = task.work();
          results.push(() => task.done(value));
          if (typeof value === 'function') begunLater++;
        } catch (error) {
          if (isStorageError(error)) throw error;
          results.push(() => task.failed(error));
        }
        while (causers.length < log.length - length) causers.push(asker);
        if (begunLater >= MOST_BEGUN_IN_TURN) break;
      }
      this.pages.save();
      if (database.isTransaction) {
        this.jobs.note(log.slice(length), causers);
        database.exec('COMMIT');
      }
      this.pages.saved();
    } catch (error) {
      if (database.isTransaction) database.exec('ROLLBACK');
      this.pages.undo();
      log.length = length;
      throw error;
    }
    this.jobs.committed();
    for (const result of results) result();
  }

  /** What a client has written and what its watches show of it arrive together. Who has had the least time comes first. */
  private tellClients(): void {
    const clients = [...this.clients].filter(client => client.hasNews() && !client.isBehind());
    for (const client of clients) this.turns.arrive(client);
    const isOver = clock();
    for (const client of this.turns.inOrder(clients, client => client)) {
      if ((client.pending.size || client.isUserOld) && isOver()) continue;
      const end = this.turns.spend(client);
      if (client.isUserOld) this.signIn(client, client.token);
      for (const watch of client.pending) {
        this.tellNews(client, watch);
        if (isOver()) break;
      }
      if (!client.pending.size) client.flush();
      end();
    }
  }

  private tellNews(client: Client, watch: Watch): void {
    try {
      if (watch.isInDoubt) this.watchRights.check(watch, client.uid);
      const news = this.watches.newsFor(watch);
      client.watchedDocuments += watch.known!.size - watch.counted;
      watch.counted = watch.known!.size;
      if (client.watchedDocuments > MOST_WATCHED_DOCUMENTS || this.watchTooMuch(client.from)) throw watchesTooMuch();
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

  private watchTooMuch(from: string): boolean {
    let documents = 0;
    for (const client of this.clients) if (client.from === from) documents += client.watchedDocuments;
    return documents > MOST_WATCHED_FROM_ADDRESS;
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
    client.isUserOld = false;
    const uid = user?.uid ?? null;
    if (client.uid === uid) return;
    client.uid = uid;
    for (const watch of client.watches.values()) doubt(watch);
  }

  /** Its player may do so again and again, with many phones: each looks once a round, in its own time. */
  private accountChanged(uid: string): void {
    for (const client of this.clients) if (client.uid === uid) client.isUserOld = true;
    this.wake();
  }

  private endWatch(client: Client, id: number): void {
    const watch = client.watches.get(id);
    if (!watch) return;
    this.watches.delete(watch);
    this.watchRights.forget(watch);
    client.watches.delete(id);
    const fromAddress = this.watchesFrom.get(client.from)! - 1;
    if (fromAddress) this.watchesFrom.set(client.from, fromAddress);
    else this.watchesFrom.delete(client.from);
    client.watchBytes -= watch.bytes;
    client.watchedDocuments -= watch.counted;
  }

  private checkRead(client: Client, path: readonly string[], query?: Watch['query']): void {
    if (!this.access.mayRead(client.uid, path, this.documents.get, query))
      throw new Refusal('permission-denied', `No right to read ${path.join('/')}`);
  }
}

const watchesTooMuch = () => new Refusal('resource-exhausted', 'Too much is open at once');

/** Tells when a turn is over. */
function clock(): () => boolean {
  const started = performance.now();
  return () => performance.now() - started > TURN_MS;
}

function toAnswer(error: unknown): { code: string; text: string } {
  if (error instanceof Refusal) return { code: error.code, text: error.message };
  if (isFull(error)) return { code: 'resource-exhausted', text: 'The game has no room left, and has saved nothing' };
  console.error(error);
  return { code: 'internal', text: 'The backend failed' };
}

function isStorageError(error: unknown): boolean {
  return (error as { code?: unknown } | null)?.code === 'ERR_SQLITE_ERROR';
}
