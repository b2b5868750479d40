/**
 * Copies the story variables into the player's own tree of the backend, one document each.
 *
 * What the copy has not confirmed yet is marked in the local store, in one step with the variable itself. So nothing is
 * forgotten without a connection, and nothing older comes back over it. Until an account and this device have come
 * together once, single writes wait: they are copied when that is done.
 */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../../platform/auth';
import { Documents, isOffline, Write } from '../../platform/documents';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../instance';
import { VarValue } from './variable-values';
import { textOf, typed } from './variable-values';
import { WrittenVariable } from './variable-writes';

export interface CloudVariable {
  v: VarValue;
}

/** Another device has raised the copy while this one held something else. */
export interface Raised {
  copy: VarValue;
  held: VarValue;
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
/** Of these the larger value holds when two devices have changed them. */
const LARGER_WINS = ['sys_tickets', 'sys_nutrition', 'sys_shards', 'sys_reputation'];
/** Begins the name of the variable that tells how far the player is in a story. */
export const PROGRESS = 'sys_prog_';
const NEVER_IN_CLOUD = ['stt_theme', 'stt_track', 'event', 'tracking'];

const STORED = 'var_';
const UNSENT = 'unsent_';
/** What the copy held of such a value when it last agreed with this device. */
const AGREED = 'agreed_';
const OWNER = 'sync_owner';
/** So many travel together. */
const BATCH = 400;

@Injectable({ providedIn: 'root' })
export class CloudVariables {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);

  /** What the backend confirmed in this run. */
  readonly syncVars: Record<string, VarValue> = Object.create(null);
  /** Keys that have changed since the copy last confirmed them. */
  private readonly unsent = new Set<string>();
  /** By key, what stands for its newest copy: nothing older is sent behind it, or counts as confirmed. */
  private readonly latest = new Map<string, object>();
  private readonly confirmed = new Map<string, VarValue>();
  private owner: string | null = null;
  private readonly loaded = this.load();

  /** The player whose copy and this device have come together. */
  async ownerOfDevice(): Promise<string | null> {
    await this.loaded;
    return this.owner;
  }

  isUnsent(key: string): boolean {
    return this.unsent.has(key);
  }

  /**
   * Nobody falls back in a story by signing in. Between a device and an account that are already together a smaller
   * progress is a story begun anew, and holds.
   */
  largerWins(key: string, isTogether = false): boolean {
    if (key.startsWith(PROGRESS)) return !isTogether;
    return LARGER_WINS.includes(key) || key === `sys_${this.instance.instance}_prog`;
  }

  /** Whether a write is copied: what is stored as a list or a record belongs to this device. */
  isCopied({ key, value, text, noSync }: WrittenVariable): boolean {
    if (noSync || value === null || key.includes('cnt_') || NEVER_IN_CLOUD.includes(key)) return false;
    return this.syncVars[key] !== value && !isJson(text);
  }

  /** Entries of the local store that remember these writes until the copy has them. */
  marksFor(written: readonly WrittenVariable[]): Changes {
    const keys = written.filter(variable => this.isCopied(variable)).map(({ key }) => key);
    for (const key of keys) this.unsent.add(key);
    return Object.fromEntries(keys.map(key => [UNSENT + key, true]));
  }

  /** Entries that say: the copy and this device now agree in these variables. */
  agreement(variables: Iterable<readonly [string, VarValue]>): Changes {
    const changes: Changes = {};
    for (const [key, value] of variables) {
      this.unsent.delete(key);
      changes[UNSENT + key] = undefined;
      if (this.largerWins(key)) changes[AGREED + key] = value;
    }
    return changes;
  }

  /** Entries that make this device the player's, with all that their copy is still to be told. */
  takeover(uid: string, keys: Iterable<string>): Changes {
    this.owner = uid;
    for (const copied of Object.keys(this.syncVars)) delete this.syncVars[copied];
    const marks = [...keys].map(key => {
      this.unsent.add(key);
      return [UNSENT + key, true];
    });
    return { ...Object.fromEntries(marks), [OWNER]: uid };
  }

  async copy(key: string, value: VarValue): Promise<void> {
    if (!key) {
      console.log('NO KEY');
      return;
    }
    // Until the backend confirms this copy nobody knows what it holds.
    delete this.syncVars[key];
    try {
      await this.loaded;
      const uid = (await this.auth.ready())?.uid;
      if (uid && uid === this.owner) await this.write(uid, key, value);
    } catch (error) {
      console.error(`ERROR 1: ${key} -> ${value}`, error);
    }
  }

  /**
   * Sends what was left behind when the connection was gone or the app ended. Answers what another device has
   * raised meanwhile: it holds.
   */
  async sendUnsent(uid: string): Promise<Map<string, Raised>> {
    const raised = new Map<string, Raised>();
    if (uid !== (await this.ownerOfDevice())) return raised;
    const keys = [...this.unsent];
    const values = await this.valuesOf(keys);
    await Promise.all(
      keys
        .filter(key => this.largerWins(key))
        .map(async key => {
          const copy = (await this.documents.get<CloudVariable>(this.pathOf(uid, key)))?.v ?? null;
          const held = values.get(key);
          const isRaised = copy !== (await this.store.get(AGREED + key)) && Number(copy) > Number(held);
          if (!isRaised) return;
          raised.set(key, { copy, held: held! });
          values.delete(key);
        }),
    );
    await this.send(uid, values);
    // What is a list by now, or gone, is not the copy's any more.
    const gone = keys.filter(key => !values.has(key) && !raised.has(key));
    if (gone.length) await this.store.write(this.agreement(gone.map(key => [key, null])));
    return raised;
  }

  /** All variables of this device that may travel, with what the copy should hold. */
  async everything(): Promise<Map<string, VarValue>> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(STORED));
    return this.valuesOf(keys.map(key => key.slice(STORED.length)));
  }

  /** Fails when there is no connection. A value that the database refuses for good holds up no other. */
  async send(uid: string, values: ReadonlyMap<string, VarValue>): Promise<void> {
    const isLatest = ([key]: readonly [string, VarValue]) => this.latest.get(key) === values;
    const entries = [...values];
    const batches = Array.from({ length: Math.ceil(entries.length / BATCH) }, (_, n) =>
      entries.slice(n * BATCH, (n + 1) * BATCH),
    );
    await Promise.all(batches.map(batch => this.sendBatch(uid, batch, isLatest)));
  }

  private async load(): Promise<void> {
    try {
      for (const key of await this.store.keys()) if (key.startsWith(UNSENT)) this.unsent.add(key.slice(UNSENT.length));
      this.owner ??= await this.store.get<string>(OWNER);
    } catch {
      // Without a store there is nothing left over.
    }
  }

  private async sendBatch(
    uid: string,
    entries: readonly (readonly [string, VarValue])[],
    isLatest: (entry: readonly [string, VarValue]) => boolean,
  ): Promise<void> {
    const batch = entries.filter(isLatest);
    if (!batch.length) return;
    const writes = batch.map(([key, v]): Write => ({ type: 'set', path: this.pathOf(uid, key), data: { v } }));
    try {
      await this.documents.batch(writes);
    } catch (error) {
      if (isOffline(error)) throw error;
      if (batch.length === 1) {
        console.error(`ERROR 1: ${batch[0][0]} -> ${batch[0][1]}`, error);
        return;
      }
      const half = Math.ceil(batch.length / 2);
      await this.sendBatch(uid, batch.slice(0, half), isLatest);
      await this.sendBatch(uid, batch.slice(half), isLatest);
      return;
    }
    // What was written again meanwhile is still on its way.
    const arrived = batch.filter(isLatest);
    for (const [key, value] of arrived) this.syncVars[key] = value;
    await this.store.write(this.agreement(arrived));
  }

  private async valuesOf(keys: readonly string[]): Promise<Map<string, VarValue>> {
    const values = new Map<string, VarValue>();
    for (const key of keys) this.latest.set(key, values);
    const stored = await this.store.getMany(keys.map(key => STORED + key));
    keys.forEach((key, n) => {
      const value = typed(key, stored[n]);
      if (value === null || isJson(textOf(stored[n]))) return;
      values.set(key, typeof value === 'number' ? Math.trunc(value) : value);
    });
    return values;
  }

  private async write(uid: string, key: string, value: VarValue): Promise<void> {
    const copy = this.begin(key);
    await this.documents.set(this.pathOf(uid, key), { v: value } satisfies CloudVariable);
    if (this.latest.get(key) !== copy || uid !== this.owner) return;
    this.syncVars[key] = value;
    this.confirm(key, value);
  }

  private begin(key: string): object {
    const copy = {};
    this.latest.set(key, copy);
    return copy;
  }

  /** What is confirmed together is written down together. */
  private confirm(key: string, value: VarValue): void {
    this.confirmed.set(key, value);
    if (this.confirmed.size > 1) return;
    queueMicrotask(() => {
      const changes = this.agreement(this.confirmed);
      this.confirmed.clear();
      this.store.write(changes).catch(() => {});
    });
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
