/** The way to the hosted database. Its client mends a broken one more slowly than players try again. */
import {
  collection,
  disableNetwork,
  enableNetwork,
  Firestore,
  getCountFromServer,
  limit,
  query,
} from 'firebase/firestore';
import { DocumentError, isOffline, Stop } from '../documents';
import { toError } from './documents-errors';

export const ANSWERED_WITHIN_MS = 10_000;
/** So long somebody waits in silence before they ask whether anybody is there. */
const SILENT_FOR_MS = 3_000;
/** Where the line is gone for long, each pause is a twentieth of that, and no longer than this. */
const LONGEST_PAUSE_MS = 60_000;
/** An answer that takes longer was lost. */
const LONGEST_MS = 180_000;

export class Line {
  private readonly database: Firestore;
  private readonly connected = new Set<() => void>();
  /** Somebody was told that nobody answers. */
  private isMissed = false;
  private missedSince = 0;
  private listening: Promise<void> | null = null;
  /** Completes once the way in use is open. */
  private open: Promise<void> = Promise.resolve();
  /** The last question had no answer. */
  private isLost = false;
  /** Completes once the writes so far have found somebody who answers. */
  private reached: Promise<void> = Promise.resolve();

  constructor(database: Firestore) {
    this.database = database;
  }

  /** Begins anew: the client's own tries are up to a minute apart, and a phone that has slept may hold a dead line. */
  wake(): void {
    this.isLost = false;
    this.open = disableNetwork(this.database).then(() => enableNetwork(this.database));
  }

  whenConnected(tell: () => void): Stop {
    this.connected.add(tell);
    return () => this.connected.delete(tell);
  }

  /** Somebody answers again. */
  regained(): void {
    this.isMissed = false;
    for (const tell of this.connected) tell();
  }

  /** For what ends with an answer. Who hears that there is none is told of the next one. */
  async missing<T>(answer: Promise<T>): Promise<T> {
    try {
      return await answer;
    } catch (error) {
      if (isOffline(error)) {
        if (!this.isMissed) this.missedSince = Date.now();
        this.isMissed = true;
        this.listening ??= this.listen();
      }
      throw error;
    }
  }

  async ask<T>(question: () => Promise<T>): Promise<T> {
    if (this.isLost) this.wake();
    const { open } = this;
    await open;
    try {
      return await question();
    } catch (error) {
      if (!isOffline(error)) throw error;
      // It was on its way when somebody began anew.
      if (open !== this.open) return this.ask(question);
      this.isLost = true;
      throw error;
    }
  }

  /**
   * Comes before a write, and fails where it is known that nobody answers. The client would keep the write, and send it
   * later over what others have written by then.
   */
  reach(question: () => Promise<unknown>): Promise<void> {
    if (!this.isLost && navigator.onLine) return this.reached;
    const answered = this.reached.then(question).then(
      () => {},
      error => {
        // A refusal is an answer, too.
        if (isOffline(error)) throw error;
      },
    );
    // Whoever comes next waits, as writes keep their order.
    this.reached = answered.catch(() => {});
    return answered;
  }

  /**
   * For what is thick, and long on its way over a slow line: it is given up once nobody else is answered either. Who asked for
   * it anew would have it come twice, and nothing beside it.
   */
  async whileAnswered<T>(answer: Promise<T>): Promise<T> {
    const over = answer.then(
      () => true,
      () => true,
    );
    const end = Date.now() + LONGEST_MS;
    for (let withinMs = SILENT_FOR_MS; ; withinMs = ANSWERED_WITHIN_MS) {
      const isOver = await answeredInTime(over, { withinMs }).catch(() => false);
      if (isOver) return answer;
      const isAnswered = Date.now() < end && (await Promise.race([over, this.isAnswered()]));
      if (!isAnswered) throw new DocumentError('unavailable', 'No answer');
    }
  }

  /** The client doesn't tell when an old line carries again what was on its way. */
  private async listen(): Promise<void> {
    let asked = 0;
    while (this.isMissed) {
      await new Promise(resolve => setTimeout(resolve, SILENT_FOR_MS));
      const pause = Math.min((Date.now() - this.missedSince) / 20, LONGEST_PAUSE_MS);
      if (!this.isMissed || Date.now() - asked < pause) continue;
      if (await this.isAnswered()) this.regained();
      asked = Date.now();
    }
    this.listening = null;
  }

  async isAnswered(): Promise<boolean> {
    try {
      // Unlike a document it is asked for beside all that is on its way, and disturbs nothing. Everybody may ask for it.
      await answeredInTime(getCountFromServer(query(collection(this.database, 'contexts'), limit(1))));
      return true;
    } catch (error) {
      // A refusal is an answer, too.
      return !isOffline(toError(error));
    }
  }
}

export async function answeredInTime<T>(
  answer: Promise<T>,
  { withinMs = ANSWERED_WITHIN_MS, failure = new DocumentError('unavailable', 'No answer') } = {},
): Promise<T> {
  const { promise: isLate, reject } = Promise.withResolvers<never>();
  const late = setTimeout(() => reject(failure), withinMs);
  return Promise.race([answer, isLate]).finally(() => clearTimeout(late));
}
