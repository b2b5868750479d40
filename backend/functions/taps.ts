/** What a finger does as often as it likes: reactions, and votes in polls. Those that no finger can have given do not count. */
import type { Transaction } from '../../src/platform/documents.ts';
import { CLOCKS_DIFFER_MS, TAPS } from '../limits.ts';

/** Each tap takes its share of the time. Some can come at once, when a poor line has held them back. */
export async function isByFinger(uid: string, transaction: Transaction): Promise<boolean> {
  const place = ['taps', uid];
  const now = Date.now();
  const { until = 0 } = (await transaction.get<{ until?: number }>(place)) ?? {};
  // What lies further ahead was stored by a clock that was wrong.
  const isWrong = until > now + TAPS.withinMs + CLOCKS_DIFFER_MS;
  const begins = isWrong ? now : Math.max(until, now);
  const next = begins + TAPS.withinMs / TAPS.most;
  if (next > now + TAPS.withinMs) return false;
  transaction.set(place, { until: next });
  return true;
}
