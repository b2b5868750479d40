/** Codes that players can redeem in the settings, and what each gives. They are typed in small or capital letters. */
import type { Coupon } from '../../backend/functions/redeem.ts';
import type { Catalogue } from './index.ts';

const COUPONS: Readonly<Record<string, Coupon>> = {
  // Tobin's proof that an atlas can be wrong.
  page412: { once: true, gives: [{ m: 'tickets', v: 4 }, { m: 'shards', v: 12 }] },
  // As long as Hesper's tea takes.
  fourminutes: { once: true, gives: [{ m: 'nutrition', v: 4 }] },
  // What stands on the note at Ilka's till.
  askthedog: { once: true, gives: [{ m: 'shards', v: 20 }] },
  // The ferry has a hundred seats, and it does not come back.
  lastferry: { once: true, uses: 100, gives: [{ m: 'tickets', v: 25 }] },
};

export const writeCoupons: Catalogue = () =>
  Object.fromEntries(Object.entries(COUPONS).map(([code, coupon]) => [`coupons/${code}`, coupon]));
