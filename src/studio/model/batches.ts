/** Writes of any number, as many together as a hosted database takes. */
import type { Documents, Write } from '../../platform/documents';

const MOST_TOGETHER = 400;
/** Of two hundred long scenes. Each message has to arrive within ten seconds, also over a slow line. */
const MOST_LETTERS = 500_000;
/**
 * For one batch such a database looks at no more than 20 other documents. A fellow's right to write is three of them, and each
 * contact, written together with the right to it, two more.
 */
export const MOST_WITH_RIGHTS = 16;

export async function writeAll(documents: Documents, writes: readonly Write[], most = MOST_TOGETHER): Promise<void> {
  let together: Write[] = [];
  let letters = 0;
  for (const write of writes) {
    const more = 'data' in write ? JSON.stringify(write.data).length : 0;
    if (together.length === most || (together.length && letters + more > MOST_LETTERS)) {
      await documents.batch(together);
      together = [];
      letters = 0;
    }
    together.push(write);
    letters += more;
  }
  if (together.length) await documents.batch(together);
}
