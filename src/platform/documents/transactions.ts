/** Transactions that notice at their end whether somebody else has written meanwhile. */
import { DocumentError, type DocumentPath, type Transaction, type Write } from '../documents.ts';
import type { Data } from './values';

const TRIES = 20;
const LONGEST_PAUSE_MS = 20;

export type Read = readonly [path: DocumentPath, data: Data | null];

/** `commit` refuses with `aborted` when what was read is no longer so. */
export function transact<T>(
  work: (transaction: Transaction) => Promise<T>,
  get: (path: DocumentPath) => Promise<Data | null>,
  commit: (writes: readonly Write[], read: readonly Read[]) => Promise<void>,
): Promise<T> {
  return untilAlone(async () => {
    const read: Read[] = [];
    const writes: Write[] = [];
    const result = await work({
      get: async <D>(path: DocumentPath) => {
        if (writes.length) throw new DocumentError('invalid-argument', 'A transaction reads before it writes');
        const data = await get(path);
        // Six times as fast as a structured clone, and documents hold nothing else.
        read.push([path, JSON.parse(JSON.stringify(data))]);
        return data as D | null;
      },
      ...writingTo(write => writes.push(write)),
    });
    // A document that was read alone can't have changed between two others.
    if (writes.length || read.length > 1) await commit(writes, read);
    return result;
  });
}

/** What a transaction does beside reading. */
export function writingTo(add: (write: Write) => unknown): Omit<Transaction, 'get'> {
  return {
    set: (path, data) => void add({ type: 'set', path, data }),
    merge: (path, data) => void add({ type: 'merge', path, data }),
    update: (path, data) => void add({ type: 'update', path, data }),
    delete: path => void add({ type: 'delete', path }),
  };
}

/** Tries again what fails with `aborted`, as somebody else was quicker. */
export async function untilAlone<T>(attempt: () => Promise<T>): Promise<T> {
  for (let tries = 1; ; tries++) {
    try {
      return await attempt();
    } catch (error) {
      const isOvertaken = (error as { code?: unknown } | null)?.code === 'aborted';
      if (!isOvertaken || tries === TRIES) throw error;
      // Those that met once would meet again.
      if (tries > 1) await new Promise(resolve => setTimeout(resolve, Math.random() * LONGEST_PAUSE_MS * tries));
    }
  }
}
