/** Brings the player's place in a story together with the account's, after it has changed here or on another phone. */
import { inject, Injectable } from '@angular/core';
import { Documents } from '../../platform/documents';
import { CloudVariable } from '../../shell/variables/cloud-groups';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { Ledger } from '../../shell/variables/ledger';
import { differences, mergePlaces, placeOf, PLACE } from '../../shell/variables/story-places';
import { VarValue } from '../../shell/variables/variable-values';
import { VariasService } from '../../shell/variables/varias';

@Injectable({ providedIn: 'root' })
export class Places {
  private readonly documents = inject(Documents);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly varias = inject(VariasService);

  /** Whether the account has the player elsewhere in the story, as far as this phone has heard. */
  async isElsewhere(storyId: string, heard: ReadonlyMap<string, VarValue>): Promise<boolean> {
    const here = await this.varias.getVariables(keysOf(storyId));
    return keysOf(storyId).some((key, n) => heard.has(key) && heard.get(key) !== here[n]);
  }

  /**
   * Fails without a connection. `heard` is what this phone has taken up of the account: where another one has read on since
   * then, nobody is taken before it is also known here what was decided on the way.
   */
  async merge(uid: string, storyId: string, heard: ReadonlyMap<string, VarValue>): Promise<void> {
    const keys = keysOf(storyId);
    const here = () => placeOf(storyId, key => (this.varias.vars[key] ?? null) as VarValue);
    await this.varias.getVariables(keys);
    // Whoever reads on meanwhile is merged once more.
    for (let isDone = false; !isDone && this.ledger.isOwner(uid);) {
      const ours = here();
      const isReplayOurs = this.ledger.isUnsent(PLACE.replay + storyId);
      // Other phones must not stand here before they know what was decided on the way.
      await this.cloud.sendUnsent(uid);
      const { merged, isHeard } = await this.documents.transaction(async transaction => {
        const copies = new Map<string, VarValue>();
        for (const key of keys) {
          copies.set(key, (await transaction.get<CloudVariable>(this.cloud.pathOf(uid, key)))?.v ?? null);
        }
        const theirs = placeOf(storyId, key => copies.get(key)!);
        const place = mergePlaces(ours, theirs, isReplayOurs);
        for (const [key, v] of differences(storyId, place, theirs)) transaction.set(this.cloud.pathOf(uid, key), { v });
        const taken = placeOf(storyId, key => heard.get(key) ?? null);
        return { merged: place, isHeard: !differences(storyId, theirs, taken).length };
      });
      const news = isHeard ? differences(storyId, merged, ours) : [];
      const writes = news.map(([key, val]) => ({ key, val, noSync: true }));
      isDone = await this.varias.writeTogether(writes, () => {
        const isAsSent = !differences(storyId, ours, here()).length;
        return isAsSent && this.ledger.isOwner(uid) ? this.ledger.agreement(keys.map(key => [key, null])) : null;
      });
    }
  }
}

function keysOf(storyId: string): string[] {
  return Object.values(PLACE).map(start => start + storyId);
}
