/**
 * Tells a player that the partner waits for them. The call lies as a mark in their run, which the partner's app finds
 * while it is open or when it starts next; so it also arrives where nothing can be pushed to a phone.
 */
import { isPathSegment } from '../../src/platform/documents.ts';
import { seatOf } from '../access/coop.ts';
import { CLOCKS_DIFFER_MS } from '../limits.ts';
import { REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';

/** Between two calls to the same partner. */
const PAUSE_MS = 10 * 60_000;

export const coopNudge: BackendFunction = async ({ body, uid, data }) => {
  const code = body?.['run'];
  if (!isPathSegment(code)) return REFUSED;
  return data.transaction(async transaction => {
    const seat = seatOf(await transaction.get(['coop', code]), uid);
    if (!seat) return { status: 403, data: null };
    const mark = ['coop', code, 'vars', `_nudge_${seat}`];
    const now = Date.now();
    const last = (await transaction.get<{ at: number }>(mark))?.at ?? 0;
    // A time that has not come yet was stored by a clock that was wrong.
    const retryInMs = last > now + CLOCKS_DIFFER_MS ? 0 : last + PAUSE_MS - now;
    if (retryInMs > 0) return { status: 429, data: { retryInMs } };
    transaction.set(mark, { v: true, by: seat, at: now });
    return { status: 200, data: null };
  });
};
