/** Counts how often something has happened: a session, a scene, a won minigame. */
import { isPathSegment } from '../../src/platform/documents.ts';
import { DONE, plusOne, REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';
import { countPollVote } from './poll-votes.ts';

/** A document takes about one write a second, and all phones count their starts. The sum of the parts is what has happened. */
const PARTS = 50;

export const verify: BackendFunction = async ({ query: { id }, uid, data }) => {
  if (!uid) return { status: 401, data: null };
  if (!isPathSegment(id)) return REFUSED;
  const part = String(Math.floor(Math.random() * PARTS));
  await data.write(plusOne(['counters', id, 'parts', part], 'count'));
  await countPollVote(id, uid, data);
  return DONE;
};
