/** Counts starts, ends and skipped waits of community stories, and keeps each player's vote. */
import { isPathSegment } from '../../src/platform/documents.ts';
import { DONE, plusOne, REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';

export function countCommunityStory(what: 'start' | 'complete' | 'skip'): BackendFunction {
  return async ({ query, uid, data }) => {
    const { id, cat = 'content' } = query;
    if (!uid) return { status: 401, data: null };
    if (!isPathSegment(id) || !['content', 'feed'].includes(cat)) return REFUSED;
    await data.write(plusOne(['cugc', 'counters', cat, id], what));
    return DONE;
  };
}

export function voteForStory(up: boolean): BackendFunction {
  return async ({ query, body, uid, data }) => {
    const { id } = { ...query, ...body };
    // The address also names a player, but anybody could write any name there.
    if (!uid) return { status: 401, data: null };
    if (!isPathSegment(id)) return REFUSED;
    await data.write({ type: 'set', path: ['cugc', 'catalogue', 'catalogue', id, 'votes', uid], data: { up, uid } });
    return DONE;
  };
}
