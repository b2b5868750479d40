/**
 * What this device knows of the account's copy of the variables: what all of it held when it was last read, and what was
 * sent since then. So the device can tell which of the two sides has changed.
 */
import { inject, Injectable } from '@angular/core';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { VarValue } from './variable-values';

const READ = 'sync_known';
const SENT = 'sent_';

@Injectable({ providedIn: 'root' })
export class KnownCopy {
  private readonly store = inject(KeyValueStore);

  /** By key; null when this device has never read the copy. */
  async held(): Promise<Map<string, unknown> | null> {
    const read = await this.store.get<Record<string, VarValue>>(READ);
    if (!read) return null;
    const sent = await this.sentKeys();
    const values = await this.store.getMany(sent);
    return new Map([
      ...Object.entries(read),
      ...sent.map((entry, n) => [entry.slice(SENT.length), values[n]] as const),
    ]);
  }

  /** Entries of the store that say: all of the copy was read, and this is what it holds. */
  async whenRead(found: Iterable<readonly [string, VarValue]>): Promise<Changes> {
    const sent = (await this.sentKeys()).map(entry => [entry, undefined]);
    return { ...Object.fromEntries(sent), [READ]: Object.fromEntries(found) };
  }

  /** An entry that says: this was sent. */
  whenSent(key: string, value: unknown): Changes {
    return { [SENT + key]: value };
  }

  private async sentKeys(): Promise<string[]> {
    return (await this.store.keys()).filter(key => key.startsWith(SENT));
  }
}
