/** Brings over what a player has reached in the earlier app. Still to be built. */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class LegacyService {
  async promptRequestLegacyData(): Promise<void> {}
}
