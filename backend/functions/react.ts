/** Counts the reactions under the town's posts: hearts, thumbs, claps and shocks. */
import { isPathSegment } from '../../src/platform/documents.ts';
import type { PostReactionCounts } from '../../src/socials/posts.ts';
import { DONE, REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';
import { isByFinger } from './taps.ts';

/**
 * Serves twice: as the zeros a post starts from, and as the list of reactions that are accepted.
 */
const NONE: PostReactionCounts = { h: 0, t: 0, c: 0, s: 0 };

export const react: BackendFunction = async ({ body, uid, data }) => {
  const { post, reaction } = body ?? {};
  if (!uid) return { status: 401, data: null };
  if (!isPathSegment(post) || !isReaction(reaction)) return REFUSED;
  return data.transaction(async transaction => {
    const path = ['socials', 'posts', 'interactions', post];
    // Stored counts lie over the zeros: `{ h: 2 }` becomes h 2 and t, c, s 0, so adding one never
    // meets undefined.
    const counts = { ...NONE, ...(await transaction.get<PostReactionCounts>(path)) };
    if (!(await isByFinger(uid, transaction))) return { status: 429, data: null };
    transaction.set(path, { ...counts, [reaction]: counts[reaction] + 1 });
    return DONE;
  });
};

/**
 * Looks at own keys only, so an inherited name such as "toString" is refused and never becomes a
 * field.
 */
const isReaction = (value: unknown): value is keyof PostReactionCounts =>
  typeof value === 'string' && Object.hasOwn(NONE, value);
