/** Brings what the player's other devices have changed to this one, and what was changed here to the account's copy. */
import { DestroyRef, ErrorHandler, inject, Injectable } from '@angular/core';
import { cloudGroup, CloudVariable, LIVE_GROUP, OTHER_GROUP } from '../../shell/variables/cloud-groups';
import { CloudVariables, inBatches } from '../../shell/variables/cloud-variables';
import { KnownCopy } from '../../shell/variables/known-copy';
import { Ledger } from '../../shell/variables/ledger';
import { isRecord, RecordKey } from '../../shell/variables/player-records';
import { storyOf } from '../../shell/variables/story-places';
import { VarValue } from '../../shell/variables/variable-values';
import { VariasService } from '../../shell/variables/varias';
import { oneAfterAnother } from '../../kit/one-after-another';
import { Auth, AuthError } from '../../platform/auth';
import { Documents, isOffline, Stop } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../../shell/instance';
import { Balances, PAID_ONCE, RECEIPTS } from './balances';
import { Places } from './places';
import { Records, REST } from './records';
import { Takeover } from './takeover';

const GROUPS = [OTHER_GROUP, LIVE_GROUP];
/** What an account that is being deleted tells whoever may still read it. Its player's own phones keep what they have. */
export const DELETED: Record<string, VarValue> = { usr_name: 'Unknown', deleted: true };
const LOOK_FOR_STORIES_AFTER_MS = 1_000;

type Variable = readonly [key: string, value: VarValue];

@Injectable({ providedIn: 'root' })
export class VariableSync {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly known = inject(KnownCopy);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);
  private readonly balances = inject(Balances);
  private readonly places = inject(Places);
  private readonly records = inject(Records);
  private readonly takeover = inject(Takeover);
  private readonly errors = inject(ErrorHandler);

  private stop: Stop | null = null;
  private isResting = false;
  /** The account is about to get a name, and nothing is sent. */
  isNaming = false;
  /** Nobody has heard yet whether it has got one. */
  private isNameUnclear = false;
  /** By key, what the account's copy holds, as far as this device has taken it up. */
  private heard = new Map<string, VarValue>();
  /** What it holds by now and is still to be taken up. */
  private readonly news = new Map<string, VarValue>();
  /** One group tells how far the player is, the other what was decided on the way: neither is taken up alone. */
  private unanswered = new Set(GROUPS);
  private hearSoon: ReturnType<typeof setTimeout> | undefined;
  /** What came later may be looked up sooner, and must not be overtaken by what is older. */
  private readonly inTurn = oneAfterAnother();
  private lookForStories: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    this.cloud.whenOwed = () => void this.sendShared().catch(() => {});
    inject(DestroyRef).onDestroy(() => {
      this.unsubscribeSynchronousVariables();
      this.cloud.whenOwed = () => {};
    });
  }

  /** Hears at once what other devices change, as soon as this one and the account have come together. */
  async subscribeSynchonousVariables(uid: string): Promise<void> {
    this.unsubscribeSynchronousVariables();
    const isTogether = await this.takeover.isTogether(uid);
    if (!isTogether || this.stop || this.isResting) return;
    void this.takeover.note(uid);
    const unanswered = (this.unanswered = new Set(GROUPS));
    const stops = GROUPS.map(group =>
      this.documents.watchList<CloudVariable>(
        ['sync', uid, group],
        {},
        (_, changes) => {
          for (const { type, id, data } of changes) {
            if (type !== 'removed' && isTaken([id, data.v])) this.news.set(id, data.v);
          }
          unanswered.delete(group);
          // Both tell of what was written together, one right after the other.
          this.hearSoon ??= setTimeout(() => void this.hearNews(uid).catch(error => this.report(error)));
        },
        // Somebody else is signed in by now, and will be listened to.
        () => {},
      ),
    );
    this.stop = () => {
      for (const stop of stops) stop();
      this.news.clear();
    };
  }

  get isListening(): boolean {
    return this.stop !== null;
  }

  unsubscribeSynchronousVariables(): void {
    this.stop?.();
    this.stop = null;
  }

  /** Whether there was no connection to look up what another device has changed, or what has become of a sign-up. */
  get isBehind(): boolean {
    return this.news.size > 0 || this.isNameUnclear;
  }

  /** While one side takes over the other, nothing comes in between. */
  async whileResting(uid: string, work: () => Promise<void>): Promise<void> {
    this.unsubscribeSynchronousVariables();
    this.isResting = true;
    try {
      await work();
    } finally {
      this.isResting = false;
      await this.subscribeSynchonousVariables(uid);
    }
  }

  /** Takes the account's copy over into this device, and marks what the account is still to be told. */
  async merge(uid: string, pull: boolean): Promise<void> {
    this.isNameUnclear = false;
    if (pull) await this.sendUnsent(uid);
    const isOwner = (await this.ledger.ownerOfDevice()) === uid;
    // Whoever has played elsewhere since a sign-up broke off here has made the account their own.
    const isTogether =
      (await this.takeover.isTogether(uid)) || (isOwner && (await this.balances.areChangedElsewhere(uid)));
    if (!isTogether && isOwner) await this.empty(uid);
    const found = new Map(pull ? await this.readCopy(uid) : []);
    await this.takeover.take(uid, found, isTogether);
    this.heard = found;
    if (isTogether) await this.inTurn(() => this.hearShared(uid, [...found]));
  }

  /** Fails without a connection; the next one goes on. */
  async sendUnsent(uid: string): Promise<void> {
    await this.sendShared();
    await this.cloud.sendUnsent(uid);
    await this.hearNews(uid);
  }

  async pullAllFromSync(): Promise<void> {
    const uid = (await this.auth.ready())?.uid;
    if (uid) await this.merge(uid, true);
  }

  /** Fills the copy of a player who has none yet, once. */
  async checkSyncAfterUpdate3(): Promise<void> {
    const uid = (await this.auth.ready())?.uid;
    if (!uid || (await this.varias.getVariable('syncedAfterUpdate3'))) return;
    if ((await this.documents.list(['sync', uid, LIVE_GROUP], { limit: 2 })).length > 1) return;
    await this.varias.pushAllToSync();
    await this.varias.setVariable('syncedAfterUpdate3', true);
  }

  /**
   * Gives a guest's account a name. What somebody else has left on this device was sent there, too, and must be gone before:
   * from then on, the player may go on with the account elsewhere.
   */
  async whileNaming<T>(name: () => Promise<T>): Promise<T> {
    const uid = this.auth.user()?.uid;
    if (!uid || !(await this.takeover.isTogether(uid)) || (await this.takeover.isTogether(uid, true))) return name();
    this.isNaming = true;
    let isEmpty = false;
    try {
      await this.store.write(this.ledger.withdraw());
      // What is on its way arrives before.
      await this.cloud.sendUnsent(uid);
      await this.inTurn(() => this.empty(uid));
      isEmpty = true;
      return await name();
    } catch (error) {
      // Where the answer was lost, nobody knows whether it was done: `ProgressSync` asks.
      const isKnown = !isEmpty || (error instanceof AuthError && error.code !== 'auth/network-request-failed');
      this.isNameUnclear = !isKnown;
      if (isKnown && this.auth.user()?.uid === uid) await this.takeover.goOn(uid);
      throw error;
    } finally {
      this.isNaming = false;
    }
  }

  /** What this device had sent there may be somebody else's. */
  private async empty(uid: string): Promise<void> {
    const groups = [...GROUPS, REST, RECEIPTS, PAID_ONCE].map(group => ['sync', uid, group]);
    const found = groups.map(async group => (await this.documents.list(group)).map(({ id }) => [...group, id]));
    const marks = [...(await this.cloud.everything()).keys()].map(key => this.cloud.pathOf(uid, key));
    const paths = new Map([...marks, ...(await Promise.all(found)).flat()].map(path => [path.join('/'), path]));
    for (const some of inBatches([...paths.values()])) {
      await this.documents.transaction(async transaction => some.forEach(path => transaction.delete(path)));
    }
  }

  /** All that the account's copy holds. */
  async readCopy(uid: string): Promise<Variable[]> {
    const found: Variable[] = [];
    // What was decided on the way to a place is there before the place itself.
    for (const group of [LIVE_GROUP, OTHER_GROUP]) {
      for (const { id, data } of await this.documents.list<CloudVariable>(['sync', uid, group])) {
        found.push([id, isRecord(id) ? await this.records.read(uid, id, data) : data.v]);
      }
    }
    return found.filter(isTaken);
  }

  /** What two phones may change at once: it is brought together, never sent as it looks from here. */
  private sendShared(): Promise<void> {
    return this.inTurn(async () => {
      const uid = await this.ledger.ownerOfDevice();
      if (!uid || uid !== this.auth.user()?.uid || this.store.hasStopped) return;
      await this.unlessRefused(() => this.balances.settle(uid));
      await this.bringTogether(uid, this.ledger.unsentRecords(), this.ledger.unsentStories());
    });
  }

  private async bringTogether(uid: string, records: Iterable<RecordKey>, stories: Iterable<string>): Promise<void> {
    for (const record of records) if (!(await this.unlessRefused(() => this.records.merge(uid, record)))) return;
    for (const story of stories) {
      // Somebody else may be signed in by now, and would wait for each refusal.
      if (uid !== this.auth.user()?.uid) return;
      if (!(await this.unlessRefused(() => this.places.merge(uid, story, this.heard)))) return;
    }
  }

  /** What the database refuses for good holds up nothing else. Answers false where it takes nothing at all for now. */
  private async unlessRefused(work: () => Promise<void>): Promise<boolean> {
    try {
      await work();
      return true;
    } catch (error) {
      if (isOffline(error)) throw error;
      this.report(error);
      return !this.cloud.restsAfter(error);
    }
  }

  private report(error: unknown): void {
    if (!isOffline(error)) this.errors.handleError(error);
  }

  /** Fails without a connection; the next one goes on. */
  private hearNews(uid: string): Promise<void> {
    clearTimeout(this.hearSoon);
    this.hearSoon = undefined;
    return this.inTurn(async () => {
      const news = [...this.news];
      if (this.unanswered.size || !this.ledger.isOwner(uid) || this.store.hasStopped) return;
      if (news.some(([key]) => key.includes('_std'))) {
        clearTimeout(this.lookForStories);
        const look = () => this.events.publish('SYNC_findRunningStoryboards');
        this.lookForStories = setTimeout(look, LOOK_FOR_STORIES_AFTER_MS);
      }
      await this.hearPlain(
        uid,
        news.filter(([key]) => !this.ledger.isShared(key)),
      );
      for (const [key, value] of news) this.heard.set(key, value);
      await this.hearShared(uid, news);
      for (const [key, value] of news) if (this.news.get(key) === value) this.news.delete(key);
    });
  }

  private async hearPlain(uid: string, told: readonly Variable[]): Promise<void> {
    const known = (await this.known.held()) ?? (await this.compareFirst(told));
    const held = await this.varias.getVariables(told.map(([key]) => key));
    // Of some variables this device may hold a value of its own, until another one changes them.
    const news = told.filter(([key, value], n) => value !== (this.isLive(key) ? held[n] : known.get(key)));
    await this.take(news);
    // What was changed here is newer. But it may have arrived before this news, and only its answer not yet.
    const unclear = news.filter(([key]) => this.ledger.isUnsent(key));
    if (!unclear.length) return;
    await this.cloud.sendUnsent(uid);
    const read = unclear.map(async ([key]): Promise<Variable> => {
      return [key, (await this.documents.get<CloudVariable>(this.cloud.pathOf(uid, key)))?.v ?? null];
    });
    await this.take((await Promise.all(read)).filter(isTaken));
  }

  /** A device that has never compared them can't tell which side is newer, and keeps most of what it has. */
  private async compareFirst(told: readonly Variable[]): Promise<ReadonlyMap<string, unknown>> {
    const held = await this.varias.getVariables(told.map(([key]) => key));
    const kept = told.filter(([key], n) => held[n] !== null && !key.startsWith('usr_') && !this.isLive(key));
    await this.store.write(await this.known.whenRead(kept));
    return new Map(kept);
  }

  /** All but what was changed here and is not sent yet. */
  private async take(news: readonly Variable[]): Promise<void> {
    const isUnsent = (key: string) => this.ledger.isUnsent(key);
    const writes = news.map(([key, value]) => ({
      key,
      change: (held: VarValue) => (isUnsent(key) ? held : value),
      noSync: true,
      silent: !this.isLive(key),
    }));
    const taken = () => this.ledger.agreement(news.filter(([key]) => !isUnsent(key)));
    if (writes.length) await this.varias.writeTogether(writes, taken);
  }

  private isLive(key: string): boolean {
    return cloudGroup(key, this.instance.instance) === LIVE_GROUP;
  }

  private async hearShared(uid: string, told: readonly Variable[]): Promise<void> {
    const shared = told.filter(([key]) => this.ledger.isShared(key) && key !== `sys_${this.instance.instance}_prog`);
    const held = await this.varias.getVariables(shared.map(([key]) => key));
    const news = shared.filter(([, value], n) => value !== held[n]);
    // What was told of a place before may have waited for what is told now.
    const stories: string[] = [];
    for (const story of new Set(shared.flatMap(([key]) => storyOf(key) ?? []))) {
      if (await this.places.isElsewhere(story, this.heard)) stories.push(story);
    }
    const records = news.map(([key]) => key).filter(isRecord);
    const balances = news.filter(([key]) => !storyOf(key) && !isRecord(key));
    if (balances.length) await this.unlessRefused(() => this.balances.hear(uid, balances));
    // Where nothing more can be saved, all the others can still be taken over.
    for (const record of records) await this.bringTogether(uid, [record], []);
    for (const story of stories) await this.bringTogether(uid, [], [story]);
  }
}

function isTaken([key, value]: Variable): boolean {
  if (DELETED[key] === value) return false;
  // What a player declined on another device says nothing about this one.
  return ['string', 'number', 'boolean'].includes(typeof value) && !key.endsWith('_ign');
}
