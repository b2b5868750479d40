/** The way to the hosted database. Its client mends a broken one more slowly than players try again. */
import { disableNetwork, enableNetwork, Firestore } from 'firebase/firestore';
import { isOffline } from '../documents';

export class Line {
  private readonly database: Firestore;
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
}
