/**
 * What this device and the account's copy of the variables last agreed on: when all of it was read, and since then. So news
 * of the copy can be told from what the player has chosen for this device alone.
 */
import { inject, Injectable } from '@angular/core';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../instance';
import { cloudGroup, OTHER_GROUP } from './cloud-groups';
import { VarValue } from './variable-values';

const READ = 'sync_known';
const SINCE = 'sent_';

@Injectable({ providedIn: 'root' })
export class KnownCopy {
  private readonly store = inject(KeyValueStore);
  private readonly instance = inject(InstanceService);

  /** What the copy holds, as far as this run has heard. */
  readonly syncVars: Record<string, VarValue> = Object.create(null);
  private earlier: Promise<Map<string, unknown> | null> | undefined;
  /** What was agreed on in this run: the store may not hold it yet. */
  private readonly lately = new Map<string, unknown>();

  /** By key; null when this device has never read the copy. */
  async held(): Promise<ReadonlyMap<string, unknown> | null> {
    const earlier = await (this.earlier ??= this.load());
    if (!earlier) return null;
    for (const [key, value] of this.lately) earlier.set(key, value);
    this.lately.clear();
    return earlier;
  }

  /** Entries of the store that say: all of the copy was read, and the device has taken this over. */
  async whenRead(taken: Iterable<readonly [string, VarValue]>): Promise<Changes> {
    const since = (await this.sinceThen()).map(entry => [entry, undefined]);
    const read = new Map<string, unknown>(taken);
    this.lately.clear();
    this.earlier = Promise.resolve(read);
    return { ...Object.fromEntries(since), [READ]: Object.fromEntries(read) };
  }

  /** Entries that say: both hold this by now. Null says that nobody knows any more. */
  whenAgreed(key: string, value: VarValue): Changes {
    delete this.syncVars[key];
    if (value === null) return {};
    this.syncVars[key] = value;
    // Live ones are compared with what the device holds.
    if (cloudGroup(key, this.instance.instance) !== OTHER_GROUP) return {};
    this.lately.set(key, value);
    return { [SINCE + key]: value };
  }

  forgetRun(): void {
    for (const key of Object.keys(this.syncVars)) delete this.syncVars[key];
  }

  private async load(): Promise<Map<string, unknown> | null> {
    const read = await this.store.get<Record<string, VarValue>>(READ);
    if (!read) return null;
    const since = await this.sinceThen();
    const values = await this.store.getMany(since);
    return new Map([
      ...Object.entries(read),
      ...since.map((entry, n) => [entry.slice(SINCE.length), values[n]] as const),
    ]);
  }

  private async sinceThen(): Promise<string[]> {
    return (await this.store.keys()).filter(key => key.startsWith(SINCE));
  }
}
