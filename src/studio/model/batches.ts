/** Writes of any number, as many together as a hosted database takes. */
import type { Documents, Write } from '../../platform/documents';

const MOST_TOGETHER = 400;
/**
 * For one batch such a database looks at no more than 20 other documents. A fellow's right to write is three of them, and each
 * contact, written together with the right to it, two more.
 */
export const MOST_WITH_RIGHTS = 16;

export async function writeAll(documents: Documents, writes: readonly Write[], most = MOST_TOGETHER): Promise<void> {
  for (let done = 0; done < writes.length; done += most) {
    await documents.batch(writes.slice(done, done + most));
  }
}
