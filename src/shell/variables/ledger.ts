/**
 * What the player's account is still to be told of this device, and which account that is. Until the two have come together
 * once, everything waits.
 *
 * The local store remembers it: most of this answers entries of the store, which the caller writes in one step with what
 * they are about. So nothing is forgotten without a connection, and nothing older comes back over it.
 */
import { inject, Injectable } from '@angular/core';
import { Auth } from '../../platform/auth';
import { freshId } from '../../platform/documents/values.ts';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../instance';
import { BALANCES, Earning, Gain } from './earnings';
import { KnownCopy } from './known-copy';
import { isRecord, RecordKey } from './player-records';
import { storyOf } from './story-places';
import { countOf, VarValue } from './variable-values';

const STORED = 'var_';
const UNSENT = 'unsent_';
const EARNED = 'earned_';
const PAID_TO_GUEST = 'guest_';
const OWNER = 'sync_owner';
/** Earlier releases sent sums, and kept here what the copy last held. */
const AGREED = 'agreed_';

@Injectable({ providedIn: 'root' })
export class Ledger {
  private readonly auth = inject(Auth);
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
  /** By what was done for it, what a guest's account has paid and another one may have paid, too. */
  private readonly paidToGuest = new Map<string, Earning>();

  /** What is here from earlier runs is known. */
  isReady = false;
  readonly ready = this.load();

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

  /** Entries that say: the copy is still to be told these. */
  markUnsent(keys: readonly string[], before: (key: string) => VarValue = () => null): Changes {
    // The variable that tells of a gain arrives with it. If it came first, the gain would count as paid.
    const comesWithGain = new Set(this.owedEarnings().flatMap(({ once }) => once.map(({ name }) => name)));
    const changes: Changes = {};
    for (const key of keys) {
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
      Object.assign(changes, this.known.whenAgreed(key, this.isShared(key) ? null : value));
    }
    return changes;
  }

  /**
   * Entries that make this device the player's, with all that their copy is still to be told. `before` tells of a record
   * what both held last.
   */
  takeover(uid: string, keys: Iterable<string>, before?: (key: string) => VarValue): Changes {
    // What another account held last says nothing about this one.
    if (uid !== this.owner) for (const record of this.unsentRecords()) this.unsent.delete(record);
    this.owner = uid;
    this.known.forgetRun();
    return { ...this.markUnsent([...keys], before), [OWNER]: uid };
  }

  /** Entries that say: the copy is told nothing more before a player has come to this device. */
  withdraw(): Changes {
    this.owner = null;
    return { [OWNER]: undefined };
  }

  /** Entries that remember what was won and paid. */
  earn(won: Gain): Changes {
    const user = this.auth.user();
    // Nobody comes back to an anonymous account, and until a sign-in has ended, this is still a guest's device.
    const hasName = !!user && !user.isAnonymous && user.uid === this.owner;
    const earning: Earning = { ...won, id: freshId(), ...(hasName && { player: user.uid }) };
    this.earned.set(earning.id, earning);
    return { [EARNED + earning.id]: earning };
  }

  /** Entries that say: these are in the account's balances. */
  settled(earned: readonly Earning[]): Changes {
    const changes: Changes = {};
    for (const earning of earned) {
      this.earned.delete(earning.id);
      changes[EARNED + earning.id] = undefined;
      // What a guest has done twice has been paid once.
      const done = earning.once.map(({ name }) => name).join();
      if (earning.player || !done) continue;
      this.paidToGuest.set(done, earning);
      changes[PAID_TO_GUEST + done] = earning;
    }
    return changes;
  }

  /** Entries that say: what is won from now on is a guest's. */
  beginGuest(): Changes {
    const changes = Object.fromEntries([...this.paidToGuest.keys()].map(done => [PAID_TO_GUEST + done, undefined]));
    this.paidToGuest.clear();
    return changes;
  }

  /** What a guest has won that an account pays only once. */
  wonOnceByGuest(): Earning[] {
    return [...this.paidToGuest.values(), ...this.nameless().filter(({ once }) => once.length)];
  }

  /** Entries that bring a guest to another account, which is told of these gains: that of a `player`, or a nameless one. */
  moveGuest(player: string | undefined, gains: readonly Gain[]): Changes {
    const changes = this.beginGuest();
    for (const { id } of this.nameless()) {
      this.earned.delete(id);
      changes[EARNED + id] = undefined;
    }
    for (const gain of gains) {
      const earning: Earning = { by: gain.by, once: gain.once, id: freshId(), ...(player && { player }) };
      this.earned.set(earning.id, earning);
      changes[EARNED + earning.id] = earning;
    }
    return changes;
  }

  get isOwing(): boolean {
    return this.unsent.size + this.owedEarnings().length > 0;
  }

  isUnsent(key: string): boolean {
    return this.unsent.has(key);
  }

  unsentCopies(): string[] {
    return [...this.unsent.keys()].filter(key => !this.isShared(key));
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

  private nameless(): Earning[] {
    return [...this.earned.values()].filter(({ player }) => !player);
  }

  /** Others wait until their player is back. */
  private owedEarnings(): Earning[] {
    return [...this.earned.values()].filter(({ player }) => !player || player === this.owner);
  }

  private isSum(key: string): boolean {
    return BALANCES.includes(key) || key === `sys_${this.instance.instance}_prog`;
  }

  private async load(): Promise<void> {
    try {
      const keys = await this.store.keys();
      const unsent = keys.filter(key => key.startsWith(UNSENT)).map(key => key.slice(UNSENT.length));
      const before = await this.store.getMany<VarValue>(unsent.map(key => UNSENT + key));
      unsent.forEach((key, n) => this.unsent.set(key, before[n]));
      const earned = await this.store.getMany<Earning>(keys.filter(key => key.startsWith(EARNED)));
      for (const earning of earned) if (earning) this.earned.set(earning.id, earning);
      const paid = keys.filter(key => key.startsWith(PAID_TO_GUEST));
      const earnings = await this.store.getMany<Earning>(paid);
      paid.forEach((key, n) => this.paidToGuest.set(key.slice(PAID_TO_GUEST.length), earnings[n]!));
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
