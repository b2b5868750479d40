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

const ANSWERED_WITHIN_MS = 10_000;
const LISTENS_AGAIN_AFTER_MS = 3_000;

export class Line {
  private readonly database: Firestore;
  private readonly connected = new Set<() => void>();
  /** Somebody was told that nobody answers. */
  private isMissed = false;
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

  /** The client doesn't tell when an old line carries again what was on its way. */
  private async listen(): Promise<void> {
    while (this.isMissed) {
      await new Promise(resolve => setTimeout(resolve, LISTENS_AGAIN_AFTER_MS));
      if (this.isMissed && (await this.isAnswered())) this.regained();
    }
    this.listening = null;
  }

  private async isAnswered(): Promise<boolean> {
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
  { moreMs = 0, failure = new DocumentError('unavailable', 'No answer') } = {},
): Promise<T> {
  const { promise: isLate, reject } = Promise.withResolvers<never>();
  const late = setTimeout(() => reject(failure), ANSWERED_WITHIN_MS + moreMs);
  return Promise.race([answer, isLate]).finally(() => clearTimeout(late));
}
