/** Turns the codes that players type into what they promise. Still to be built. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class CouponService {
  async redeem(_code: string): Promise<void> {}
}
