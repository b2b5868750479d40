/** Counts how often something has happened: a session, a scene, a won minigame. */
import { isPathSegment } from '../../src/platform/documents.ts';
import { DONE, plusOne, REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';
import { countPollVote } from './poll-votes.ts';

export const verify: BackendFunction = async ({ query, data }) => {
  if (!isPathSegment(query['id'])) return REFUSED;
  await data.write(plusOne(['counters', query['id']], 'count'));
  await countPollVote(query['id'], data);
  return DONE;
};
