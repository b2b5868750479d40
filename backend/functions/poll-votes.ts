/** Counts the votes under the town's posts, from what a phone reports of them. */
import { isPathSegment } from '../../src/platform/documents.ts';
import type { FunctionCall } from './index.ts';
import { isByFinger } from './taps.ts';

// The ids of posts may themselves hold "_".
const VOTE = /^poll_(.+)_([0-3])$/;
const CHANGE = /^pollchg_(.+)_([0-3])_([0-3])$/;

/** `id` is what the phone has counted: `poll_<post>_<option>` or `pollchg_<post>_<from>_<to>`. */
export async function countPollVote(id: string, uid: string, data: FunctionCall['data']): Promise<void> {
  const [, changed, from, to] = CHANGE.exec(id) ?? [];
  const [, post = changed, option = to] = VOTE.exec(id) ?? [];
  if (!isPathSegment(post)) return;
  await data.transaction(async transaction => {
    const path = ['socials2_polls', post];
    const counts = { ...(await transaction.get<Record<string, number>>(path)) };
    if (!(await isByFinger(uid, transaction))) return;
    counts[`o${option}`] = (counts[`o${option}`] ?? 0) + 1;
    if (from) counts[`o${from}`] = Math.max(0, (counts[`o${from}`] ?? 0) - 1);
    transaction.set(path, counts);
  });
}
