/** The backend itself: in rounds it does what the app asks, everybody in turn, writes it as one, and tells all who watch. */
import { ACCESS, type AccessTable } from './access/index.ts';
import { Accounts } from './accounts.ts';
import { Answers, NO_ANSWER, toAnswer, type Longer } from './answers.ts';
import { Client, type Wire } from './client.ts';
import type { Content } from './content.ts';
import { costOf } from './cost.ts';
import { DailyRoom } from './daily-room.ts';
import type { Database } from './data-file.ts';
import { DocumentStore, type Changes } from './documents.ts';
import { FileStore } from './files.ts';
import { FUNCTIONS, WHEN_WRITTEN, type BackendFunction, type WrittenJob } from './functions/index.ts';
import { GameData, type Run } from './game-data.ts';
import { Jobs } from './jobs.ts';
import { LARGEST_MESSAGE_BYTES, MOST_BEGUN_IN_TURN, TURN_MS } from './limits.ts';
import type { SendMail } from './mail.ts';
import { Memory } from './memory.ts';
import { Pages } from './pages.ts';
import { Passwords, type Derive } from './passwords.ts';
import { readMessage, readRequest } from './requests.ts';
import { TakesLong, Turns, type Asker, type Task, type Turn } from './turns.ts';
import { WatchRights } from './watch-rights.ts';
import { Watches } from './watches.ts';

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

/** The makers' own work takes its turn like that of a player. */
const MAKERS: Asker = { from: '', uid: null };
const IS_ANYBODY_THERE = '[]';

export class Backend {
  readonly accounts: Accounts;
  readonly files: FileStore;
  readonly data: GameData;
  readonly dailyRoom: DailyRoom;
  readonly answers: Answers;
  private readonly around: Surroundings;
  readonly documents: DocumentStore;
  private readonly pages: Pages;
  private readonly watches: Watches;
  private readonly watchRights: WatchRights;
  private readonly jobs: Jobs;
  private readonly clients = new Set<Client>();
  private readonly turns = new Turns();
  private isAwake = false;
  /** What visitors leave lying there. */
  readonly memory = new Memory();

  constructor(around: Surroundings) {
    const { database, content, sendMail, derivePassword, access = ACCESS } = around;
    const { functions = FUNCTIONS, whenWritten = WHEN_WRITTEN } = around;
    this.around = around;
    this.documents = new DocumentStore(database, content, access);
    this.files = new FileStore(database, access);
    this.pages = new Pages(database);
    this.dailyRoom = new DailyRoom(database);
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
      dailyRoom: this.dailyRoom,
      changed: uid => this.accountChanged(uid),
      forget: uid => {
        this.files.deleteAllOf(uid);
        return this.documents.deleteAllOf(uid, clock());
      },
    });
    this.answers = new Answers({
      access,
      accounts: this.accounts,
      documents: this.documents,
      files: this.files,
      functions,
      pages: this.pages,
      watches: this.watches,
      watchRights: this.watchRights,
      clients: this.clients,
      dailyRoom: this.dailyRoom,
      dataFor: asker => this.dataFor(asker),
      wake: () => this.wake(),
    });
    this.accounts.takeUp();
    this.jobs.begin();
  }

  /** The game was told to end. */
  end(): void {
    this.jobs.forgetTries();
  }

  connect(from: string, wire: Wire): Client {
    const client = new Client(from, wire, this.turns, asker => this.jobs.areTooMany(asker));
    this.clients.add(client);
    return client;
  }

  disconnect(client: Client): void {
    this.clients.delete(client);
    for (const line of [client.line, client.pulse]) this.turns.end(line);
    for (const watch of client.watches.values()) this.answers.endWatch(client, watch.id);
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

  /** Hears a message. It is read when its sender's turn comes; one that makes no sense ends the connection. */
  hear(client: Client, message: string | Buffer): void {
    const text = String(message);
    // A sea of tiny records would take seconds to read, and gigabytes.
    const cost = costOf('', text, LARGEST_MESSAGE_BYTES);
    if (cost > LARGEST_MESSAGE_BYTES) return client.wire.end?.();
    client.waits(cost);
    let isRead = false;
    this.turns.add(text === IS_ANYBODY_THERE ? client.pulse : client.line, {
      work: () => {
        // The disk may have refused the round, and all of it is done again.
        if (isRead) return;
        isRead = true;
        this.take(client, readMessage(text), cost);
      },
      done: () => {},
      failed: () => client.wire.end?.(),
    });
    this.wake();
  }

  private take(client: Client, requests: readonly Record<string, unknown>[], cost: number): void {
    if (!requests.length) {
      client.waits(-cost);
      return client.tellTime();
    }
    let left = requests.length;
    const ends = () => {
      if (!--left) client.waits(-cost);
    };
    const tasks = requests.map((fields): Task => {
      const id = fields['id'] as number;
      return {
        work: mayTakeLong => this.answers.answer(client, readRequest(fields), mayTakeLong),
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
    return <T>(work: (mayTakeLong: boolean) => T) =>
      new Promise<T>((resolve, reject) => {
        this.turns.add(line, { work, done: value => resolve(value as T), failed: reject });
        this.wake();
      });
  }

  private dataFor(asker: Asker): GameData {
    return new GameData(this.documents, this.runFor(asker));
  }

  contentChanged(): void {
    this.watches.noteAll();
    this.wake();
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
      const isOver = clock();
      // Whoever has had much time may ask for long work again: the others hear their answers before.
      this.commitAll(
        this.turns.take(moreMs => moreMs > TURN_MS || isOver()),
        begun,
      );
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
    const results: { asker: Asker; tell(): void }[] = [];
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
          const value = this.dailyRoom.during(asker.from, () => task.work(!!task.wasPutOff));
          results.push({ asker, tell: () => task.done(value) });
          if (typeof value === 'function') begunLater++;
        } catch (error) {
          if (error instanceof TakesLong) {
            begun.pop();
            this.turns.putOff(turn);
            continue;
          }
          if (isStorageError(error)) throw error;
          results.push({ asker, tell: () => task.failed(error) });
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
    for (const { asker, tell } of results) {
      // Writing down a long answer takes as long as finding it.
      const end = this.turns.spend(asker);
      tell();
      end();
    }
  }

  /** What a client has written and what its watches show of it arrive together. Who has had the least time comes first. */
  private tellClients(): void {
    const clients = [...this.clients].filter(client => client.hasNews() && !client.isBehind());
    for (const client of clients) this.turns.arrive(client);
    const isOver = clock();
    for (const client of this.turns.inOrder(clients, client => client)) {
      if ((client.pending.size || client.isUserOld) && isOver()) continue;
      const end = this.turns.spend(client);
      if (client.isUserOld) this.answers.signIn(client, client.token);
      for (const watch of client.pending) {
        this.answers.tellNews(client, watch);
        if (isOver()) break;
      }
      if (!client.pending.size) client.flush();
      end();
    }
  }

  /** Its player may do so again and again, with many phones: each looks once a round, in its own time. */
  private accountChanged(uid: string): void {
    for (const client of this.clients) if (client.uid === uid) client.isUserOld = true;
    this.wake();
  }
}

/** Tells when a turn is over. */
function clock(): () => boolean {
  const started = performance.now();
  return () => performance.now() - started > TURN_MS;
}

function isStorageError(error: unknown): boolean {
  return (error as { code?: unknown } | null)?.code === 'ERR_SQLITE_ERROR';
}
