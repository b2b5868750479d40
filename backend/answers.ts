/** What one connection may ask, and what it hears of what it watches. */
import type { Data } from '../src/platform/documents/values.ts';
import type { Answer, Request } from '../src/platform/embedded/protocol.ts';
import type { FunctionAnswer } from '../src/platform/functions.ts';
import type { AccessTable } from './access/index.ts';
import type { Accounts } from './accounts.ts';
import type { Client } from './client.ts';
import type { DailyRoom } from './daily-room.ts';
import { isFull } from './data-file.ts';
import type { DocumentStore } from './documents.ts';
import type { FileStore } from './files.ts';
import type { BackendFunction } from './functions/index.ts';
import type { GameData } from './game-data.ts';
import {
  ADDED_FROM_ADDRESS,
  ADDED_WITHOUT_ACCOUNT,
  BYTES_FOR_PAGE,
  COUPON_ATTEMPTS,
  FUNCTION_CALLS,
  MOST_WATCH_BYTES,
  MOST_WATCHED_DOCUMENTS,
  MOST_WATCHED_FROM_ADDRESS,
  MOST_WATCHES,
  MOST_WATCHES_FROM_ADDRESS,
} from './limits.ts';
import { tellError } from './log.ts';
import { Pace } from './pace.ts';
import type { Page, Pages } from './pages.ts';
import { Refusal } from './refusal.ts';
import type { Asker } from './turns.ts';
import { doubt, type WatchRights } from './watch-rights.ts';
import type { Watch, Watches } from './watches.ts';

interface Surroundings {
  access: AccessTable;
  accounts: Accounts;
  documents: DocumentStore;
  files: FileStore;
  functions: Record<string, BackendFunction>;
  pages: Pages;
  watches: Watches;
  watchRights: WatchRights;
  /** All that are connected. */
  clients: ReadonlySet<Client>;
  dailyRoom: DailyRoom;
  dataFor(asker: Asker): GameData;
  /** Goes on with the work. */
  wake(): void;
}

/** What takes longer than a round: it begins once the round is written. */
export type Longer = () => Promise<unknown>;

/**
 * A symbol of its own, because `null` is a real answer, as for 'unwatch' and 'write'. Backend
 * compares by identity and then sends nothing under the request's id.
 */
export const NO_ANSWER = Symbol('no answer');
const TRY_AGAIN_AFTER_MS = 5_000;
const TOO_MUCH_ADDED = 'Too much comes from your network. Please try again in an hour.';

/**
 * One instance serves all connections, so its paces and its count of watches span everybody from
 * one address. `answer` runs inside the transaction of a round: it returns a value, throws, or
 * returns a function, which Backend calls only after the commit.
 */
export class Answers {
  private readonly around: Surroundings;
  /**
   * Open watches for each address, over all its connections. `watch` and `endWatch` keep it in
   * step with `client.watches`, and an address whose count falls to zero is dropped.
   */
  private readonly watchesFrom = new Map<string, number>();
  private readonly functionCalls = new Pace(FUNCTION_CALLS);
  private readonly couponAttempts = new Pace(COUPON_ATTEMPTS);
  private readonly added = new Pace(ADDED_FROM_ADDRESS);
  private readonly addedWithoutAccount = new Pace(ADDED_WITHOUT_ACCOUNT);

  constructor(around: Surroundings) {
    this.around = around;
  }

  /** The answer, or what takes `Longer` to find it. */
  answer(client: Client, request: Request, mayTakeLong = true): unknown {
    const { accounts, dailyRoom, documents, files, pages } = this.around;
    // A changed account only marks its clients. Looking it up again here means the request is
    // judged by who is signed in now.
    if (client.isUserOld) this.signIn(client, client.token);
    switch (request.ask) {
      case 'hello':
        client.page = this.pageOf(request.page);
        this.signIn(client, request.token);
        client.tellTime();
        return NO_ANSWER;
      case 'get':
        this.checkRead(client, request.path);
        return documents.get(request.path);
      case 'list':
        this.checkRead(client, request.path, request.query);
        return documents.list(request.path, request.query, mayTakeLong);
      case 'count':
        this.checkRead(client, request.path, request.query);
        return documents.list(request.path, request.query, mayTakeLong).length;
      case 'watch':
        this.watch(client, request);
        return NO_ANSWER;
      case 'unwatch':
        this.endWatch(client, request.watch);
        return null;
      case 'write':
        if (!client.page) throw new Refusal('invalid-argument', 'A connection begins with a greeting');
        if (!client.page.last) {
          this.addFor(client, BYTES_FOR_PAGE);
          // It is written for all of them at once, after their turns.
          dailyRoom.add(client.from, BYTES_FOR_PAGE);
        }
        pages.once(client.page, request.id, () => {
          documents.limited(() => {
            // Rights come before the comparison, whose outcome could otherwise tell something
            // about documents the asker may not read.
            for (const [path] of request.read ?? []) this.checkRead(client, path);
            documents.expect(request.read ?? []);
            documents.write(request.writes, client.uid, bytes => this.addFor(client, bytes));
          });
        });
        return null;
      case 'auth':
        // Handed back as a function, not as a running promise, so that nothing of it begins before
        // the round is committed. A new token signs the connection in before the result is told.
        return async () => {
          const result = await accounts.call(request.call, request.values as string[], client);
          if (result && 'token' in result) this.signIn(client, result.token);
          return result;
        };
      case 'upload':
        return files.upload(client.uid, request.path, request.base64, request.contentType, bytes =>
          this.addFor(client, bytes, true),
        );
      case 'address':
        return files.address(client.uid, request.path);
      case 'discard':
        return files.delete(client.uid, request.path);
      case 'function':
        // `client.uid` is read when the work begins, so a sign-in later in the same round already
        // counts.
        return () =>
          this.callFunction(request.name, request.query, request.body as Data | null, client.uid, client.from);
    }
  }

  async callFunction(
    name: string,
    query: Record<string, string>,
    body: Data | null,
    uid: string | null,
    from: string,
  ): Promise<FunctionAnswer> {
    const { functions, dataFor } = this.around;
    // A plain lookup would also find what every object inherits, such as 'toString'.
    if (!Object.hasOwn(functions, name)) return { status: 404, data: null };
    // A 'redeem' must pass both paces. When the first refuses, the second isn't asked.
    const isTooOften = !this.functionCalls.allows(from) || (name === 'redeem' && !this.couponAttempts.allows(from));
    if (isTooOften) return { status: 429, data: null };
    const asker = { uid, from };
    // What the function writes takes its turn in the asker's own line, and the bytes it adds go
    // through `addFor` like those of a direct write.
    const data = dataFor(asker).countingFor({ uid, adds: cost => this.addFor(asker, cost) });
    try {
      return await functions[name]({ query, body, uid, data });
    } catch (error) {
      if (error instanceof Refusal && error.code === 'resource-exhausted') return { status: 429, data: null };
      throw error;
    }
  }

  /** Tells who is signed in with this token, if anybody is. */
  signIn(client: Client, token: string | null): void {
    const user = token === null ? null : this.around.accounts.user(token);
    if (user) client.tellUser(user);
    else if (token !== null) client.tellEnded(token);
    // A token without a user is dropped, so the next look doesn't tell the client again that it
    // has ended.
    client.token = user && token;
    client.isUserOld = false;
    const uid = user?.uid ?? null;
    // If the same user remains, as after a change to their account, the rights of the watches
    // needn't be doubted.
    if (client.uid === uid) return;
    client.uid = uid;
    for (const watch of client.watches.values()) doubt(watch);
  }

  tellNews(client: Client, watch: Watch): void {
    try {
      if (watch.isInDoubt) this.around.watchRights.check(watch, client.uid);
      const news = this.around.watches.newsFor(watch);
      // Adds only the difference: a watch counted with 10 documents that now knows 14 adds 4.
      // `counted` must be set before the limit can throw, because `endWatch` subtracts exactly
      // that number.
      client.watchedDocuments += watch.known!.size - watch.counted;
      watch.counted = watch.known!.size;
      if (client.watchedDocuments > MOST_WATCHED_DOCUMENTS || this.watchTooMuch(client.from)) throw watchesTooMuch();
      if (news) client.tellNews(news);
    } catch (error) {
      if (error instanceof Refusal) {
        // A refusal ends this watch alone, and its share of the limits is free again. Any other
        // error leaves it open for another try.
        this.endWatch(client, watch.id);
        client.tell({ id: watch.id, ...toAnswer(error) });
        return;
      }
      tellError(error);
      const again = () => {
        // By now the watch may have ended, or a new one may have taken its id, so the object
        // itself is compared.
        if (client.watches.get(watch.id) !== watch) return;
        // `counted` stays as it was, so the next difference is still right: 14 counted and 14
        // found again add 0.
        watch.known = undefined;
        client.pending.add(watch);
        this.around.wake();
      };
      // The waiting timer doesn't keep the process alive. Where timers are plain numbers there is
      // no `unref` to call.
      setTimeout(again, TRY_AGAIN_AFTER_MS).unref?.();
    }
  }

  /**
   * Takes back all that `watch` and `tellNews` have added for this watch. An unknown id is
   * ignored, so it may be called without looking first.
   */
  endWatch(client: Client, id: number): void {
    const watch = client.watches.get(id);
    if (!watch) return;
    this.around.watches.delete(watch);
    this.around.watchRights.forget(watch);
    client.watches.delete(id);
    const fromAddress = this.watchesFrom.get(client.from)! - 1;
    if (fromAddress) this.watchesFrom.set(client.from, fromAddress);
    else this.watchesFrom.delete(client.from);
    client.watchBytes -= watch.bytes;
    client.watchedDocuments -= watch.counted;
  }

  private watch(client: Client, { id, path, query }: Extract<Request, { ask: 'watch' }>): void {
    const bytes = JSON.stringify([path, query]).length;
    // A watch with the same id is replaced. It ends before the limits are read, so a client at its
    // limit can still exchange one watch for another.
    this.endWatch(client, id);
    const fromAddress = this.watchesFrom.get(client.from) ?? 0;
    const isTooMuch = client.watches.size >= MOST_WATCHES || client.watchBytes + bytes > MOST_WATCH_BYTES;
    if (isTooMuch || fromAddress >= MOST_WATCHES_FROM_ADDRESS) throw watchesTooMuch();
    // The watch shares the client's own `pending` set, which Backend goes through when it tells
    // the clients.
    const watch = { id, path, query, bytes, counted: 0, pending: client.pending };
    // A request may get its turn after its connection is gone. `disconnect` has ended the watches
    // by then, and nothing would release a new one.
    if (!this.around.clients.has(client)) return;
    // Throws before anything is counted, so a refused watch leaves no trace in the limits.
    this.around.watchRights.check(watch, client.uid);
    client.watches.set(id, watch);
    this.watchesFrom.set(client.from, fromAddress + 1);
    client.watchBytes += bytes;
    this.around.watches.add(watch);
  }

  private watchTooMuch(from: string): boolean {
    let documents = 0;
    // Opening more connections doesn't help: their documents are added up for the address.
    for (const client of this.around.clients) if (client.from === from) documents += client.watchedDocuments;
    return documents > MOST_WATCHED_FROM_ADDRESS;
  }

  private pageOf(id: string): Page {
    // Connections with the same page id share one `Page` object, so they all see the same `last`.
    for (const { page } of this.around.clients) if (page?.id === id) return page;
    return this.around.pages.open(id);
  }

  private checkRead({ uid }: Client, path: readonly string[], query?: Watch['query']): void {
    const { access, documents } = this.around;
    if (!access.mayRead(uid, path, documents.get, query))
      throw new Refusal('permission-denied', `No right to read ${path.join('/')}`);
  }

  /** Refuses what would fill the disk from one address, with however many accounts. */
  private addFor({ uid, from }: Asker, bytes: number, isPhoto = false): void {
    // Comes first, so that bytes refused here don't use up the pace of the address.
    this.around.dailyRoom.check(from, isPhoto);
    if (!(uid ? this.added : this.addedWithoutAccount).allows(from, bytes))
      throw new Refusal('resource-exhausted', TOO_MUCH_ADDED, ADDED_FROM_ADDRESS.withinMs);
  }
}

const watchesTooMuch = () => new Refusal('resource-exhausted', 'Too much is open at once');

/** What the one who asked hears of it. */
export function toAnswer(error: unknown): Omit<Answer, 'id'> {
  // A refusal's text is passed on to the asker. Unexpected errors go to the log, and the asker
  // hears only a fixed sentence without details.
  if (error instanceof Refusal) return { code: error.code, text: error.message, retryInMs: error.retryInMs };
  if (isFull(error)) return { code: 'resource-exhausted', text: 'The game has no room left, and has saved nothing' };
  tellError(error);
  return { code: 'internal', text: 'The backend failed' };
}
