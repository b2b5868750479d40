/**
 * Copies the story variables into the player's own tree of the backend, one document each.
 *
 * A variable is marked in the local store, in one step with its change, until the copy has confirmed it. So nothing is
 * forgotten without a connection, and nothing older comes back over it. Until an account and this device have come
 * together once, changes wait: they are copied when that is done.
 *
 * Balances, the places in the stories and what the player writes are not copied but brought together, as two phones may
 * change them at once: `account/sync/` does that, and finds here what the account is still owed.
 */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../../platform/auth';
import { Documents, isOffline } from '../../platform/documents';
import { freshId } from '../../platform/documents/values.ts';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../instance';
import { cloudGroup, CloudVariable, OTHER_GROUP } from './cloud-groups';
import { BALANCES, Earning, earningOf } from './earnings';
import { KnownCopy } from './known-copy';
import { isRecord, RecordKey } from './player-records';
import { storyOf } from './story-places';
import { countOf, textOf, typed, VarValue } from './variable-values';
import { WrittenVariable } from './variable-writes';

const NEVER_IN_CLOUD = ['stt_theme', 'stt_track', 'event', 'tracking'];

const STORED = 'var_';
const UNSENT = 'unsent_';
const EARNED = 'earned_';
const OWNER = 'sync_owner';
/** Earlier releases sent sums, and kept here what the copy last held. */
const AGREED = 'agreed_';
const ANSWERED_WITHIN_MS = 1_000;
/** So many travel together. */
const BATCH = 400;

/** A variable on its way to the backend. */
interface Copy {
  readonly key: string;
  value: VarValue;
}

@Injectable({ providedIn: 'root' })
export class CloudVariables {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);
  private readonly known = inject(KnownCopy);

  /** The player whose copy and this device have come together. */
  private owner: string | null = null;
  /**
   * Keys that have changed since the copy last confirmed them. With a record it says what it was then, or true if nobody
   * knows.
   */
  private readonly unsent = new Map<string, VarValue>();
  /** By id, what was won and paid here and is not in its account's balances yet. */
  private readonly earned = new Map<string, Earning>();

  /** By key, the one copy that holds what this device holds: no other is sent any more, or counts as confirmed. */
  private readonly latest = new Map<string, Copy>();
  private readonly confirmed: Copy[] = [];
  private readonly underWay = new Set<Promise<void>>();
  private noting: Promise<void> | undefined;
  /** What the backend holds, as far as this run has heard. */
  readonly syncVars: Record<string, VarValue> = Object.create(null);

  /** What is here from earlier runs is known. */
  isReady = false;
  readonly ready = this.load();

  /** Brings balances and places together when they have changed. The account fills it in. */
  whenOwed: () => void = () => {};

  async ownerOfDevice(): Promise<string | null> {
    await this.ready;
    return this.owner;
  }

  isOwner(uid: string): boolean {
    return uid === this.owner;
  }

  /** Whether two phones may change it at once, so that neither may overwrite the other. */
  isShared(key: string): boolean {
    return this.isSum(key) || storyOf(key) !== null || isRecord(key);
  }

  /** Whether a write is copied: what is stored as a list or a record belongs to this device. */
  isCopied({ key, value, text, noSync }: WrittenVariable): boolean {
    if (noSync || value === null || key.includes('cnt_') || NEVER_IN_CLOUD.includes(key)) return false;
    return this.syncVars[key] !== value && !isJson(text);
  }

  // What the account is still to be told. All that follows answers entries of the local store, which the caller writes
  // in one step with what they are about.

  /** Entries that remember these writes until the account has them; `before` reads what was held. */
  marksFor(written: readonly WrittenVariable[], before: (key: string) => VarValue): Changes {
    const won = earningOf(written, before);
    const isInGain = (key: string) => !!won && (BALANCES.includes(key) || won.once.some(({ name }) => name === key));
    const keys = written.filter(one => this.isCopied(one) && !isInGain(one.key)).map(({ key }) => key);
    return { ...this.markUnsent(keys, before), ...(won && this.earn(won)) };
  }

  /** Entries that say: the copy is still to be told these. */
  markUnsent(keys: readonly string[], before: (key: string) => VarValue = () => null): Changes {
    // The variable that tells of a gain arrives with it. If it came first, the gain would count as paid.
    const comesWithGain = new Set(this.owedEarnings().flatMap(({ once }) => once.map(({ name }) => name)));
    const changes: Changes = {};
    for (const key of keys) {
      this.latest.delete(key);
      if (comesWithGain.has(key)) {
        this.unsent.delete(key);
        changes[UNSENT + key] = undefined;
      } else {
        const since = this.unsent.get(key) ?? (isRecord(key) && before(key));
        Object.assign(changes, this.unsentSince(key, since || true));
      }
    }
    return changes;
  }

  /** Entries that say: the copy held this last, and has not heard yet what has changed here since. */
  unsentSince(key: string, before: VarValue): Changes {
    this.unsent.set(key, before);
    return { [UNSENT + key]: before };
  }

  /** Entries that say: the copy and this device now agree in these variables. */
  agreement(variables: Iterable<readonly [string, VarValue]>): Changes {
    const changes: Changes = {};
    for (const [key, value] of variables) {
      this.unsent.delete(key);
      changes[UNSENT + key] = undefined;
      delete this.syncVars[key];
      if (value === null || this.isShared(key)) continue;
      this.syncVars[key] = value;
      if (cloudGroup(key, this.instance.instance) === OTHER_GROUP) {
        Object.assign(changes, this.known.whenAgreed(key, value));
      }
    }
    return changes;
  }

  /**
   * Entries that make this device the player's, with all that their copy is still to be told. `before` tells of a record
   * what both held last.
   */
  takeover(uid: string, keys: Iterable<string>, before?: (key: string) => VarValue): Changes {
    // What an account that has no name here has won is in the sums that this device holds, and they are compared.
    const nameless = uid === this.owner ? [] : [...this.earned.values()].filter(({ player }) => !player);
    const counted = this.settled(nameless);
    // What another account held last says nothing about this one.
    if (uid !== this.owner) for (const record of this.unsentRecords()) this.unsent.delete(record);
    this.owner = uid;
    for (const copied of Object.keys(this.syncVars)) delete this.syncVars[copied];
    return { ...counted, ...this.markUnsent([...keys], before), [OWNER]: uid };
  }

  /** Entries that say: these are in the account's balances. */
  settled(earned: readonly Earning[]): Changes {
    for (const { id } of earned) this.earned.delete(id);
    return Object.fromEntries(earned.map(({ id }) => [EARNED + id, undefined]));
  }

  get isOwing(): boolean {
    return this.unsent.size + this.owedEarnings().length > 0;
  }

  isUnsent(key: string): boolean {
    return this.unsent.has(key);
  }

  /** The stories in which the player's place has changed here. */
  unsentStories(): Set<string> {
    return new Set([...this.unsent.keys()].flatMap(key => storyOf(key) ?? []));
  }

  unsentRecords(): RecordKey[] {
    return [...this.unsent.keys()].filter(isRecord);
  }

  /** What the copy and this device, which holds `now`, last had in common; null when nobody knows. */
  agreedOn(record: RecordKey, now: VarValue): VarValue {
    const before = this.unsent.get(record) ?? now;
    return before === true ? null : before;
  }

  /** What the account's balances are still to be told. `first` are those that have not come together with it yet. */
  owed(): { earned: Earning[]; first: string[] } {
    return { earned: this.owedEarnings(), first: [...this.unsent.keys()].filter(key => this.isSum(key)) };
  }

  /** Whether the account may not know yet, or not have confirmed, what has changed in the balance here. */
  isOwed(balance: string): boolean {
    return this.unsent.has(balance) || this.owedEarnings().some(({ by }) => balance in by);
  }

  /** By how much the balance here differs from the account's. */
  owedOf(balance: string): number {
    return this.owedEarnings().reduce((sum, { by }) => sum + (by[balance] ?? 0), 0);
  }

  /** Others wait until their player is back. */
  private owedEarnings(): Earning[] {
    return [...this.earned.values()].filter(({ player }) => !player || player === this.owner);
  }

  private earn(won: Omit<Earning, 'id'>): Changes {
    const user = this.auth.user();
    // Nobody comes back to an anonymous account.
    const earning: Earning = { ...won, id: freshId(), ...(user && !user.isAnonymous && { player: user.uid }) };
    this.earned.set(earning.id, earning);
    return { [EARNED + earning.id]: earning };
  }

  private isSum(key: string): boolean {
    return BALANCES.includes(key) || key === `sys_${this.instance.instance}_prog`;
  }

  // The copies themselves.

  pathOf(uid: string, key: string): string[] {
    return ['sync', uid, cloudGroup(key, this.instance.instance), key];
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

  /** All variables of this device that may travel, with what the copy should hold. */
  async everything(): Promise<Map<string, VarValue>> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(STORED)).map(key => key.slice(STORED.length));
    return this.valuesOf(keys);
  }

  async copy(key: string, value: VarValue): Promise<void> {
    if (!key) {
      console.log('NO KEY');
      return;
    }
    // Until the backend confirms this copy nobody knows what it holds.
    delete this.syncVars[key];
    await this.onItsWay(this.sendOne(key, value));
  }

  private async onItsWay(sending: Promise<void>): Promise<void> {
    this.underWay.add(sending);
    await sending.finally(() => this.underWay.delete(sending));
  }

  private async sendOne(key: string, value: VarValue): Promise<void> {
    try {
      await this.ready;
      const uid = (await this.auth.ready())?.uid;
      if (uid && uid === this.owner) await this.send(uid, [this.begin(key, value)]);
    } catch (error) {
      console.error(`ERROR 1: ${key} -> ${value}`, error);
    }
  }

  /**
   * Sends the copies that were left behind when the connection was gone or the app ended, as they are by now. Fails when
   * there is no connection.
   */
  sendUnsent(uid: string): Promise<void> {
    // What is on its way is not sent twice, and counts as sent only when it has arrived.
    return this.onItsWay(Promise.allSettled(this.underWay).then(() => this.sendLeft(uid)));
  }

  private async sendLeft(uid: string): Promise<void> {
    if (uid !== (await this.ownerOfDevice())) return;
    const copies = [...this.unsent.keys()].filter(key => !this.isShared(key)).map(key => this.begin(key, null));
    const values = await this.valuesOf(copies.map(({ key }) => key));
    for (const copy of copies) copy.value = values.get(copy.key) ?? null;
    // What is a list by now, or gone, is not the copy's any more.
    const gone = copies.filter(({ value }) => value === null);
    if (gone.length) await this.confirm(gone);
    const left = copies.filter(({ value }) => value !== null);
    const batches = Array.from({ length: Math.ceil(left.length / BATCH) }, (_, n) =>
      left.slice(n * BATCH, (n + 1) * BATCH),
    );
    await Promise.all(batches.map(batch => this.send(uid, batch)));
  }

  private begin(key: string, value: VarValue): Copy {
    const copy = { key, value };
    this.latest.set(key, copy);
    return copy;
  }

  private readonly isLatest = (copy: Copy) => this.latest.get(copy.key) === copy;

  /** Fails when there is no connection. A value that the database refuses for good holds up no other. */
  private async send(uid: string, copies: readonly Copy[]): Promise<void> {
    const sent = copies.filter(this.isLatest);
    if (!sent.length) return;
    try {
      // Now or never: what is sent again later is what is right then.
      await this.documents.transaction(async transaction => {
        for (const { key, value: v } of sent) transaction.set(this.pathOf(uid, key), { v } satisfies CloudVariable);
      });
    } catch (error) {
      if (isOffline(error)) throw error;
      if (sent.length === 1) {
        console.error(`ERROR 1: ${sent[0].key} -> ${sent[0].value}`, error);
        return;
      }
      const half = Math.ceil(sent.length / 2);
      await this.send(uid, sent.slice(0, half));
      await this.send(uid, sent.slice(half));
      return;
    }
    if (this.isOwner(uid)) await this.confirm(sent);
  }

  /** What is confirmed together is noted together; what was written again meanwhile is still on its way. */
  private confirm(copies: readonly Copy[]): Promise<void> {
    this.confirmed.push(...copies);
    return (this.noting ??= Promise.resolve().then(async () => {
      this.noting = undefined;
      const agreed = this.confirmed.splice(0).filter(this.isLatest);
      // What could not be noted is sent once more.
      await this.store.write(this.agreement(agreed.map(({ key, value }) => [key, value]))).catch(() => {});
    }));
  }

  private async valuesOf(keys: readonly string[]): Promise<Map<string, VarValue>> {
    const stored = await this.store.getMany(keys.map(key => STORED + key));
    const values = new Map<string, VarValue>();
    keys.forEach((key, n) => {
      const value = typed(key, stored[n]);
      if (value === null || isJson(textOf(stored[n]))) return;
      values.set(key, typeof value === 'number' ? Math.trunc(value) : value);
    });
    return values;
  }

  // What earlier runs have left.

  private async load(): Promise<void> {
    try {
      const keys = await this.store.keys();
      const unsent = keys.filter(key => key.startsWith(UNSENT)).map(key => key.slice(UNSENT.length));
      const before = await this.store.getMany<VarValue>(unsent.map(key => UNSENT + key));
      unsent.forEach((key, n) => this.unsent.set(key, before[n]));
      const earned = await this.store.getMany<Earning>(keys.filter(key => key.startsWith(EARNED)));
      for (const earning of earned) if (earning) this.earned.set(earning.id, earning);
      this.owner ??= await this.store.get<string>(OWNER);
      const sums = keys.filter(key => key.startsWith(AGREED)).map(key => key.slice(AGREED.length));
      if (sums.length) await this.takeUpSums(sums);
    } catch {
      // Without a store there is nothing left over.
    } finally {
      this.isReady = true;
    }
  }

  /** What an earlier release has won and paid and not sent any more. */
  private async takeUpSums(keys: readonly string[]): Promise<void> {
    const agreed = await this.store.getMany(keys.map(key => AGREED + key));
    const held = await this.store.getMany(keys.map(key => STORED + key));
    const isOwed = (key: string, n: number) => BALANCES.includes(key) && this.unsent.has(key) && agreed[n] !== null;
    const by = keys.flatMap((key, n) =>
      isOwed(key, n) ? [[key, countOf(held[n]) - countOf(agreed[n])] as const] : [],
    );
    await this.store.write({
      ...Object.fromEntries(keys.map(key => [AGREED + key, undefined])),
      ...this.agreement(by),
      ...(by.length && this.earn({ by: Object.fromEntries(by), once: [] })),
    });
  }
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
