/** Writes of any number, as many together as a hosted database takes. */
import type { Documents, Write } from '../../platform/documents';

const MOST_TOGETHER = 400;

export async function writeAll(documents: Documents, writes: readonly Write[]): Promise<void> {
  for (let done = 0; done < writes.length; done += MOST_TOGETHER) {
    await documents.batch(writes.slice(done, done + MOST_TOGETHER));
  }
}
