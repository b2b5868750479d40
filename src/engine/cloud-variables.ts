/**
 * Copies the story variables into the player's own tree of the backend, one document each.
 *
 * What the copy has not confirmed yet is marked in the local store, in one step with the variable itself, with the
 * player whose it was. So nothing is forgotten without a connection, and nothing older comes back over it.
 */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../platform/auth';
import { Documents, Write } from '../platform/documents';
import { Changes, KeyValueStore } from '../platform/key-value-store';
import { InstanceService } from '../shell/instance';
import { VarValue } from './story-format';
import { textOf, typed } from './variable-values';
import { WrittenVariable } from './variable-writes';

export interface CloudVariable {
  v: VarValue;
}

/** The player's other devices listen to this group. */
export const LIVE_GROUP = 'vars_s';
export const OTHER_GROUP = 'vars_a';

const LIVE_KEYS = [
  'stt_lang',
  'sys_shards',
  'sys_tickets',
  'sys_nutrition',
  'sys_reputation',
  'usr_init',
  'usr_mature',
  'sys_prog_lkh',
  'sys_prog_shb',
  'sys_prog_kst',
];
const NEVER_IN_CLOUD = ['stt_theme', 'stt_track', 'event', 'tracking'];

const UNSENT = 'unsent_';
/** So many travel together. */
const BATCH = 400;

@Injectable({ providedIn: 'root' })
export class CloudVariables {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);

  /** What the backend confirmed, of the player who is signed in. */
  readonly syncVars: Record<string, VarValue> = Object.create(null);
  /** While an account takes over this device, single writes wait until both have come together. */
  isPaused = false;
  private owner = '';
  private readonly latest = new Map<string, object>();
  private readonly confirmed = new Set<string>();

  /** Whether a write is copied: what is stored as a list or a record belongs to this device. */
  isCopied({ key, value, text, noSync }: WrittenVariable): boolean {
    if (noSync || value === null || key.includes('cnt_') || NEVER_IN_CLOUD.includes(key)) return false;
    return this.syncVars[key] !== value && !isJson(text);
  }

  /** Entries of the local store that remember these writes until the copy has them. */
  marksFor(written: readonly WrittenVariable[]): Changes {
    const player = this.auth.user()?.uid ?? '';
    return Object.fromEntries(
      written.filter(variable => this.isCopied(variable)).map(({ key }) => [UNSENT + key, player]),
    );
  }

  async copy(key: string, value: VarValue): Promise<void> {
    if (!key) {
      console.log('NO KEY');
      return;
    }
    // Until the backend confirms this copy nobody knows what it holds.
    delete this.syncVars[key];
    if (this.isPaused) return;
    try {
      await this.auth.ready();
      const uid = this.auth.user()?.uid;
      if (uid) await this.write(uid, key, value);
    } catch (error) {
      console.error(`ERROR 1: ${key} -> ${value}`, error);
    }
  }

  /** The keys of this player that the copy has not confirmed. */
  async unsentOf(uid: string): Promise<string[]> {
    const marks = (await this.store.keys()).filter(key => key.startsWith(UNSENT));
    const players = await this.store.getMany<string>(marks);
    return marks.filter((_, n) => players[n] === uid).map(mark => mark.slice(UNSENT.length));
  }

  /** Sends what was left behind: the connection was gone, or the app ended. */
  async sendUnsent(uid: string): Promise<void> {
    const keys = await this.unsentOf(uid);
    await this.send(uid, await this.valuesOf(keys));
  }

  /** All variables of this device that may travel, with what the copy should hold. */
  async everything(): Promise<Map<string, VarValue>> {
    const keys = (await this.store.keys()).filter(key => key.startsWith('var_')).map(key => key.slice('var_'.length));
    return this.valuesOf(keys);
  }

  /** Fails when there is no connection. A value that the database refuses for good holds up no other. */
  async send(uid: string, values: ReadonlyMap<string, VarValue>): Promise<void> {
    this.follow(uid);
    const entries = [...values];
    const batches = Array.from({ length: Math.ceil(entries.length / BATCH) }, (_, n) =>
      entries.slice(n * BATCH, (n + 1) * BATCH),
    );
    await Promise.all(batches.map(batch => this.sendBatch(uid, batch)));
  }

  private async sendBatch(uid: string, batch: readonly (readonly [string, VarValue])[]): Promise<void> {
    const writes = batch.map(([key, v]): Write => ({ type: 'set', path: this.pathOf(uid, key), data: { v } }));
    try {
      await this.documents.batch(writes);
    } catch (error) {
      if (isTemporary(error)) throw error;
      if (batch.length === 1) {
        console.error(`ERROR 1: ${batch[0][0]} -> ${batch[0][1]}`, error);
        return;
      }
      const half = Math.ceil(batch.length / 2);
      await this.sendBatch(uid, batch.slice(0, half));
      await this.sendBatch(uid, batch.slice(half));
      return;
    }
    for (const [key, value] of batch) this.syncVars[key] = value;
    await this.store.write(Object.fromEntries(batch.map(([key]) => [UNSENT + key, undefined])));
  }

  private async valuesOf(keys: readonly string[]): Promise<Map<string, VarValue>> {
    const stored = await this.store.getMany(keys.map(key => `var_${key}`));
    const values = new Map<string, VarValue>();
    keys.forEach((key, n) => {
      const value = typed(key, stored[n]);
      if (value === null || isJson(textOf(stored[n]))) return;
      values.set(key, typeof value === 'number' ? Math.trunc(value) : value);
    });
    return values;
  }

  private async write(uid: string, key: string, value: VarValue): Promise<void> {
    this.follow(uid);
    const copy = {};
    this.latest.set(key, copy);
    await this.documents.set(this.pathOf(uid, key), { v: value } satisfies CloudVariable);
    if (this.latest.get(key) !== copy || uid !== this.owner) return;
    this.syncVars[key] = value;
    this.forgetMark(key);
  }

  /** What is confirmed together is forgotten together. */
  private forgetMark(key: string): void {
    this.confirmed.add(key);
    if (this.confirmed.size > 1) return;
    queueMicrotask(() => {
      const marks = Object.fromEntries([...this.confirmed].map(name => [UNSENT + name, undefined]));
      this.confirmed.clear();
      this.store.write(marks).catch(() => {});
    });
  }

  private follow(uid: string): void {
    if (uid === this.owner) return;
    for (const copied of Object.keys(this.syncVars)) delete this.syncVars[copied];
    this.owner = uid;
  }

  private pathOf(uid: string, key: string): string[] {
    return ['sync', uid, cloudGroup(key, this.instance.instance), key];
  }
}

/** Scene flags lie with their storyboard, whose id their own begins with. */
export function cloudGroup(key: string, instance: string): string {
  if (key.includes('scn_')) return key.replace('scn_', '').replace('_std', '').replace('_cmp', '').split('_')[0];
  const isLive =
    key.includes('_cmp') || key.includes('_std') || LIVE_KEYS.includes(key) || key === `sys_${instance}_prog`;
  return isLive ? LIVE_GROUP : OTHER_GROUP;
}

function isJson(text: string | undefined): boolean {
  if (!text || !/^\s*[[{]/.test(text)) return false;
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

const TEMPORARY = ['unavailable', 'aborted', 'resource-exhausted', 'internal'];

function isTemporary(error: unknown): boolean {
  return TEMPORARY.includes(String((error as { code?: unknown } | null)?.code));
}
