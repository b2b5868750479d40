/**
 * Copies the story variables into the player's own tree of the backend, one document each.
 *
 * What the copy has not confirmed yet is marked in the local store, in one step with the variable itself. So nothing is
 * forgotten without a connection, and nothing older comes back over it. Until an account and this device have come
 * together once, single writes wait: they are copied when that is done.
 *
 * Balances and the places in the stories are not copied but brought together, as two phones may change them at once:
 * `account/sync/` does that.
 */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../../platform/auth';
import { Documents, isOffline } from '../../platform/documents';
import { freshId } from '../../platform/documents/values.ts';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../instance';
import { BALANCES, Earning, earningOf } from './earnings';
import { PROGRESS, storyOf } from './story-places';
import { countOf, textOf, typed, VarValue } from './variable-values';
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

const STORED = 'var_';
const UNSENT = 'unsent_';
const EARNED = 'earned_';
/** What the copy held when this device last read all of it, and what was sent since then. */
const KNOWN = 'sync_known';
const SENT = 'sent_';
const OWNER = 'sync_owner';
const PHONE = 'sync_phone';
/** Earlier releases sent sums, and kept here what the copy last held. */
const AGREED = 'agreed_';
const ANSWERED_WITHIN_MS = 1_000;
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
  /** By id, what was won and paid here and is not in the account's balances yet. */
  private readonly earned = new Map<string, Earning>();
  /** By key, what stands for its newest copy: nothing older is sent behind it, or counts as confirmed. */
  private readonly latest = new Map<string, object>();
  private readonly confirmed = new Map<string, VarValue>();
  private owner: string | null = null;
  /** What is here from earlier runs is known. */
  isReady = false;
  readonly ready = this.load();

  /** Brings balances and places together when they have changed. The account fills it in. */
  whenOwed: () => void = () => {};

  /** The player whose copy and this device have come together. */
  async ownerOfDevice(): Promise<string | null> {
    await this.ready;
    return this.owner;
  }

  get isOwing(): boolean {
    return this.unsent.size + this.earned.size > 0;
  }

  isOwner(uid: string): boolean {
    return uid === this.owner;
  }

  isUnsent(key: string): boolean {
    return this.unsent.has(key);
  }

  /** Nobody loses anything by signing in: the larger value holds when an account and a device first come together. */
  largerWins(key: string): boolean {
    return key.startsWith(PROGRESS) || this.isSum(key);
  }

  /** Whether two phones may change it at once, so that neither may overwrite the other. */
  isShared(key: string): boolean {
    return this.isSum(key) || storyOf(key) !== null;
  }

  /** Whether a write is copied: what is stored as a list or a record belongs to this device. */
  isCopied({ key, value, text, noSync }: WrittenVariable): boolean {
    if (noSync || value === null || key.includes('cnt_') || NEVER_IN_CLOUD.includes(key)) return false;
    return this.syncVars[key] !== value && !isJson(text);
  }

  /** Entries of the local store that remember these writes until the copy has them; `before` reads what was held. */
  marksFor(written: readonly WrittenVariable[], before: (key: string) => VarValue): Changes {
    const won = this.owner ? earningOf(written, before) : null;
    const travelsWithGain = (key: string) =>
      won !== null && (BALANCES.includes(key) || won.once.some(({ name }) => name === key));
    const keys = written.filter(one => this.isCopied(one) && !travelsWithGain(one.key)).map(({ key }) => key);
    return { ...this.markUnsent(keys), ...(won && this.earn(won)) };
  }

  /** Entries that say: the copy and this device now agree in these variables. */
  agreement(variables: Iterable<readonly [string, unknown]>): Changes {
    const changes: Changes = {};
    for (const [key, value] of variables) {
      this.unsent.delete(key);
      changes[UNSENT + key] = undefined;
      if (value !== null && cloudGroup(key, this.instance.instance) === OTHER_GROUP) changes[SENT + key] = value;
    }
    return changes;
  }

  /** Entries that make this device the player's, with all that their copy is still to be told. */
  takeover(uid: string, keys: Iterable<string>): Changes {
    const isNew = uid !== this.owner;
    // What this device holds now is what the account's balances are compared with.
    const counted = isNew ? this.settled([...this.earned.values()]) : {};
    this.owner = uid;
    for (const copied of Object.keys(this.syncVars)) delete this.syncVars[copied];
    return { ...counted, ...this.markUnsent([...keys]), [OWNER]: uid };
  }

  /** Entries that say: the copy is still to be told these. */
  markUnsent(keys: readonly string[]): Changes {
    for (const key of keys) this.unsent.add(key);
    return Object.fromEntries(keys.map(key => [UNSENT + key, true]));
  }

  /** What the account's balances are still to be told. `first` are those that have not come together with it yet. */
  owed(): { earned: Earning[]; first: string[] } {
    return { earned: [...this.earned.values()], first: [...this.unsent].filter(key => this.isSum(key)) };
  }

  /** Whether the account may not know yet, or not have confirmed, what has changed in the balance here. */
  isOwed(balance: string): boolean {
    return this.unsent.has(balance) || [...this.earned.values()].some(({ by }) => balance in by);
  }

  /** By how much the balance here differs from the account's. */
  owedOf(balance: string): number {
    return [...this.earned.values()].reduce((sum, { by }) => sum + (by[balance] ?? 0), 0);
  }

  /** Entries that say: these are in the account's balances. */
  settled(earned: readonly Earning[]): Changes {
    for (const { id } of earned) this.earned.delete(id);
    return Object.fromEntries(earned.map(({ id }) => [EARNED + id, undefined]));
  }

  /** The stories in which the player's place has changed here. */
  unsentStories(): Set<string> {
    return new Set([...this.unsent].flatMap(key => storyOf(key) ?? []));
  }

  /** Tells this phone's receipts from those of the player's other phones. */
  async phone(): Promise<string> {
    const known = await this.store.get<string>(PHONE);
    if (known) return known;
    const phone = freshId();
    await this.store.set(PHONE, phone);
    return phone;
  }

  /** By key, what the copy held as far as this device knows; null when it has never compared them. */
  async lastKnown(): Promise<Map<string, unknown> | null> {
    const known = await this.store.get<Record<string, VarValue>>(KNOWN);
    if (!known) return null;
    const sent = await this.keysOf(SENT);
    const values = await this.store.getMany(sent.map(key => SENT + key));
    return new Map([...Object.entries(known), ...sent.map((key, n) => [key, values[n]] as const)]);
  }

  /** Entries that say: this is what the copy holds. */
  async remember(found: Iterable<readonly [string, VarValue]>): Promise<Changes> {
    const sent = (await this.keysOf(SENT)).map(key => [SENT + key, undefined]);
    return { ...Object.fromEntries(sent), [KNOWN]: Object.fromEntries(found) };
  }

  /** Whether another phone has told the account of this already. Nobody waits long for the answer. */
  async isInAccount(key: string): Promise<boolean> {
    const uid = await this.ownerOfDevice();
    if (!uid) return false;
    const { promise: isLate, resolve } = Promise.withResolvers<null>();
    const late = setTimeout(() => resolve(null), ANSWERED_WITHIN_MS);
    const copy = this.documents.get<CloudVariable>(this.pathOf(uid, key)).catch(() => null);
    const found = await Promise.race([copy, isLate]);
    clearTimeout(late);
    return !!found?.v;
  }

  async copy(key: string, value: VarValue): Promise<void> {
    if (!key) {
      console.log('NO KEY');
      return;
    }
    // Until the backend confirms this copy nobody knows what it holds.
    delete this.syncVars[key];
    try {
      await this.ready;
      const uid = (await this.auth.ready())?.uid;
      if (uid && uid === this.owner) await this.write(uid, key, value);
    } catch (error) {
      console.error(`ERROR 1: ${key} -> ${value}`, error);
    }
  }

  /** Sends the copies that were left behind when the connection was gone or the app ended, as they are by now. */
  async sendUnsent(uid: string): Promise<void> {
    if (uid !== (await this.ownerOfDevice())) return;
    const keys = [...this.unsent].filter(key => !this.isShared(key));
    const values = await this.valuesOf(keys);
    await this.send(uid, values);
    // What is a list by now, or gone, is not the copy's any more.
    const gone = keys.filter(key => !values.has(key));
    if (gone.length) await this.store.write(this.agreement(gone.map(key => [key, null])));
  }

  /** All variables of this device that may travel, with what the copy should hold. */
  async everything(): Promise<Map<string, VarValue>> {
    return this.valuesOf(await this.keysOf(STORED));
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

  pathOf(uid: string, key: string): string[] {
    return ['sync', uid, cloudGroup(key, this.instance.instance), key];
  }

  private async load(): Promise<void> {
    try {
      const keys = await this.store.keys();
      for (const key of keys) if (key.startsWith(UNSENT)) this.unsent.add(key.slice(UNSENT.length));
      const earned = await this.store.getMany<Earning>(keys.filter(key => key.startsWith(EARNED)));
      for (const earning of earned) if (earning) this.earned.set(earning.id, earning);
      this.owner ??= await this.store.get<string>(OWNER);
      await this.takeUpSums(keys.filter(key => key.startsWith(AGREED)));
    } catch {
      // Without a store there is nothing left over.
    } finally {
      this.isReady = true;
    }
  }

  /** What an earlier release has won and paid and not sent any more. */
  private async takeUpSums(entries: readonly string[]): Promise<void> {
    if (!entries.length) return;
    const keys = entries.map(entry => entry.slice(AGREED.length));
    const [agreed, held] = [await this.store.getMany(entries), await this.store.getMany(keys.map(key => STORED + key))];
    const isOwed = (key: string, n: number) => BALANCES.includes(key) && this.unsent.has(key) && agreed[n] !== null;
    const by = keys.flatMap((key, n) =>
      isOwed(key, n) ? [[key, countOf(held[n]) - countOf(agreed[n])] as const] : [],
    );
    await this.store.write({
      ...Object.fromEntries(entries.map(entry => [entry, undefined])),
      ...this.agreement(by),
      ...(by.length && this.earn({ by: Object.fromEntries(by), once: [] })),
    });
  }

  private async keysOf(prefix: string): Promise<string[]> {
    return (await this.store.keys()).filter(key => key.startsWith(prefix)).map(key => key.slice(prefix.length));
  }

  private earn(won: Omit<Earning, 'id'>): Changes {
    const earning = { ...won, id: freshId() };
    this.earned.set(earning.id, earning);
    return { [EARNED + earning.id]: earning };
  }

  private isSum(key: string): boolean {
    return BALANCES.includes(key) || key === `sys_${this.instance.instance}_prog`;
  }

  private async sendBatch(
    uid: string,
    entries: readonly (readonly [string, VarValue])[],
    isLatest: (entry: readonly [string, VarValue]) => boolean,
  ): Promise<void> {
    const batch = entries.filter(isLatest);
    if (!batch.length) return;
    try {
      await this.put(uid, batch);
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
    await this.put(uid, [[key, value]]);
    if (this.latest.get(key) !== copy || uid !== this.owner) return;
    this.syncVars[key] = value;
    this.confirm(key, value);
  }

  /** Now or never: what is sent again later is what is right then. */
  private put(uid: string, values: readonly (readonly [string, VarValue])[]): Promise<void> {
    return this.documents.transaction(async transaction => {
      for (const [key, v] of values) transaction.set(this.pathOf(uid, key), { v } satisfies CloudVariable);
    });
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
