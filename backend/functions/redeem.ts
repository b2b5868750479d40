/**
 * Checks the codes that players type. `coupons/<code>` says what a code gives; how often it was redeemed lies in
 * `coupon_uses/<code>`, and below it who redeemed a code that each player has only once.
 */
import { isPathSegment } from '../../src/platform/documents.ts';
import { REFUSED } from './counting.ts';
import type { BackendFunction } from './index.ts';

export interface Coupon {
  /** Each player may redeem it once. */
  once?: boolean;
  /** How often it may be redeemed altogether. */
  uses?: number;
  /** When it ends, in ms. */
  until?: number;
  gives: { m: string; v: number | string }[];
}

const UNKNOWN = { status: 200, data: { v: false } };
const USED_UP = { status: 200, data: { v: false, u: true } };

export const redeem: BackendFunction = async ({ query, uid, data }) => {
  const { code } = query;
  if (!isPathSegment(code)) return REFUSED;
  return data.transaction(async transaction => {
    const coupon = await transaction.get<Coupon>(['coupons', code]);
    if (!coupon || (coupon.until !== undefined && Date.now() > coupon.until)) return UNKNOWN;
    const { once = false, uses = Infinity, gives } = coupon;
    const granted = { status: 200, data: { v: true, d: once, b: gives } };
    const player = once && uid ? ['coupon_uses', code, 'players', uid] : null;
    // The answer to the first try may have been lost.
    if (player && (await transaction.get(player))) return granted;
    const count = (await transaction.get<{ count: number }>(['coupon_uses', code]))?.count ?? 0;
    if (count >= uses) return USED_UP;
    transaction.set(['coupon_uses', code], { count: count + 1 });
    if (player) transaction.set(player, { at: Date.now() });
    return granted;
  });
};
