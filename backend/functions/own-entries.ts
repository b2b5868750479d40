/** Submits the game's own entries to its contests. They ship as content, which never changes, and cannot count votes there. */
import type { ContestSubmission } from '../../src/contests/records.ts';
import { checkEntry, submissionOf } from './contest-entries.ts';
import type { FunctionCall } from './index.ts';
import { isSame } from './keep-up-to-date.ts';

/** Under this name they stand beside those of players. */
const OWN = 'larkmoorhills';

export async function submitOwnEntries(data: FunctionCall['data']): Promise<void> {
  for (const { id, data: entry } of await data.list<ContestSubmission>(['contests', 'own', 'entries'])) {
    const place = submissionOf(entry.pre, OWN, id);
    await data.transaction(async transaction => {
      const now = await transaction.get<ContestSubmission>(place);
      // Votes and what was judged stay.
      const next = { ...now, ...entry };
      if (!isSame(next, now)) transaction.set(place, next);
    });
    // A hosted project may have no job yet that hears of it. The first look judges the entry, the second shows it.
    const at = { preset: entry.pre, uid: OWN, entry: id };
    for (let look = 0; look < 2; look++) await checkEntry({ at, data });
  }
}
