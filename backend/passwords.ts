/** Keeps passwords so that a stolen data file does not give them away. */
import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { MOST_PASSWORDS_WAITING } from './limits.ts';
import { Refusal } from './refusal.ts';
import { Turns, type Line } from './turns.ts';

/** The work of one try, as a power of two: a third of a second and 128 MB. */
const COST = 17;
const BLOCK_SIZE = 8;
const HASH_BYTES = 32;

export type Derive = (password: string, salt: Buffer, cost: number) => Buffer | Promise<Buffer>;

/** On a thread of its own, so that the game goes on meanwhile. */
export const deriveSlowly: Derive = (password, salt, cost) =>
  new Promise((resolve, reject) => {
    const options = { N: 2 ** cost, r: BLOCK_SIZE, maxmem: 2 * 128 * BLOCK_SIZE * 2 ** cost };
    scrypt(password, salt, HASH_BYTES, options, (error, hash) => (error ? reject(error) : resolve(hash)));
  });

export class Passwords {
  private readonly derive: Derive;
  private readonly turns = new Turns();
  /** One line for each address that somebody comes from. */
  private readonly lines = new Map<string, Line>();
  private isWorking = false;

  constructor(derive: Derive) {
    this.derive = derive;
  }

  async keep(password: string, from: string): Promise<string> {
    const salt = randomBytes(16);
    const hash = await this.inTurn(from, () => this.derive(password, salt, COST));
    return [COST, salt.toString('base64'), hash.toString('base64')].join(':');
  }

  async fits(password: string, kept: string, from: string): Promise<boolean> {
    const [cost, salt, hash] = kept.split(':');
    const tried = await this.inTurn(from, () => this.derive(password, Buffer.from(salt, 'base64'), Number(cost)));
    return timingSafeEqual(tried, Buffer.from(hash, 'base64'));
  }

  /** One after the other, or a crowd at the door would take all the memory; and each address in turn. */
  private inTurn<T>(from: string, work: () => T | Promise<T>): Promise<T> {
    const line = this.lines.get(from) ?? this.turns.newLine({ from, uid: null });
    if (line.tasks.length >= MOST_PASSWORDS_WAITING)
      throw new Refusal('auth/too-many-requests', 'Too many players sign in. Please try again.');
    this.lines.set(from, line);
    return new Promise((resolve, reject) => {
      this.turns.add(line, { work, done: value => resolve(value as T), failed: reject });
      void this.workOn();
    });
  }

  private async workOn(): Promise<void> {
    if (this.isWorking) return;
    this.isWorking = true;
    for (const { task } of this.turns.take(() => false)) {
      await Promise.resolve(task.work(true)).then(task.done, task.failed);
    }
    this.lines.clear();
    this.isWorking = false;
  }
}
