/** Brings what the player's other devices have changed to this one, and what was changed here to the account's copy. */
import { DestroyRef, ErrorHandler, inject, Injectable } from '@angular/core';
import { CloudVariable, LIVE_GROUP, OTHER_GROUP } from '../../shell/variables/cloud-groups';
import { CloudVariables } from '../../shell/variables/cloud-variables';
import { KnownCopy } from '../../shell/variables/known-copy';
import { VarValue } from '../../engine/story-format';
import { PROGRESS, storyOf } from '../../shell/variables/story-places';
import { VariableWrite } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { oneAfterAnother } from '../../kit/one-after-another';
import { Auth } from '../../platform/auth';
import { Documents, isOffline, Stop } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { KeyValueStore } from '../../platform/key-value-store';
import { InstanceService } from '../../shell/instance';
import { Balances } from './balances';
import { Places } from './places';

const LOOK_FOR_STORIES_AFTER_MS = 1_000;

type Variable = readonly [key: string, value: VarValue];

@Injectable({ providedIn: 'root' })
export class VariableSync {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly cloud = inject(CloudVariables);
  private readonly known = inject(KnownCopy);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly instance = inject(InstanceService);
  private readonly store = inject(KeyValueStore);
  private readonly balances = inject(Balances);
  private readonly places = inject(Places);
  private readonly errors = inject(ErrorHandler);

  private stop: Stop | null = null;
  private isResting = false;
  /** By key, what the account's copy held when it was last heard. */
  private heard = new Map<string, VarValue>();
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

  /** Hears the shared progress, as soon as this device and the account have come together. */
  async subscribeSynchonousVariables(uid: string): Promise<void> {
    this.unsubscribeSynchronousVariables();
    const isTogether = (await this.cloud.ownerOfDevice()) === uid;
    if (!isTogether || this.stop || this.isResting) return;
    const heard = (this.heard = new Map<string, VarValue>());
    this.stop = this.documents.watchList<CloudVariable>(
      ['sync', uid, LIVE_GROUP],
      {},
      (_, changes) => {
        const news = changes.filter(({ type }) => type !== 'removed');
        for (const { id, data } of news) heard.set(id, data.v);
        // What was heard meanwhile is newer.
        void this.inTurn(() =>
          this.hear(
            uid,
            news.map(({ id }): Variable => [id, heard.get(id)!]),
          ),
        );
      },
      // Somebody else is signed in by now, and will be listened to.
      () => {},
    );
  }

  get isListening(): boolean {
    return this.stop !== null;
  }

  unsubscribeSynchronousVariables(): void {
    this.stop?.();
    this.stop = null;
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

  /**
   * Takes the account's copy over into this device. All of it lies in the store at once, together with the mark of all
   * that the account is still to be told: whatever breaks off later goes on from there.
   */
  async merge(uid: string, pull: boolean): Promise<void> {
    if (pull) await this.sendUnsent(uid);
    const found = new Map(pull ? await this.readCopy(uid) : []);
    const isTogether = (await this.cloud.ownerOfDevice()) === uid;
    const taken = [...found].filter(([key]) => !this.cloud.isShared(key));
    const shared = [...found.keys()].filter(key => this.cloud.isShared(key));
    const ours = [...(await this.cloud.everything())].filter(([key]) => !found.has(key));
    // Both sides may have balances and places in stories that the other one lacks: sending them brings them together.
    const unsettled = isTogether ? [] : shared.map(key => (storyOf(key) ? PROGRESS + storyOf(key) : key));
    const known = await this.known.whenRead([...ours, ...found]);
    await this.varias.writeTogether(writesOf(taken), () => ({
      ...this.cloud.agreement(taken),
      ...this.cloud.takeover(uid, [...ours.map(([key]) => key), ...unsettled]),
      ...known,
    }));
    if (isTogether) await this.inTurn(() => this.hear(uid, [...found], true));
  }

  /** Fails without a connection; the next one goes on. */
  async sendUnsent(uid: string): Promise<void> {
    await this.sendShared();
    await this.cloud.sendUnsent(uid);
  }

  /** Takes over what other phones have changed and this one does not hear live: the name, and what stories have decided. */
  async catchUp(uid: string): Promise<void> {
    const before = await this.known.held();
    const found = variablesIn(await this.documents.list<CloudVariable>(['sync', uid, OTHER_GROUP]));
    const changed = found.filter(([key, value]) => before?.get(key) !== value);
    const places = found.filter(([key]) => storyOf(key));
    await this.inTurn(async () => {
      const now = await this.known.held();
      const held = await this.varias.getVariables(changed.map(([key]) => key));
      const isNews = ([key]: Variable, n: number) => {
        // A device that has never compared them can't tell which is newer, and keeps most of what it has.
        if (!before || !now) return held[n] === null || key.startsWith('usr_');
        const hasSentMeanwhile = before.get(key) !== now.get(key);
        return !hasSentMeanwhile;
      };
      await this.hear(uid, [...changed.filter(isNews), ...places], true);
      if (changed.length) await this.store.write(await this.known.whenRead(found));
    });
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

  /** All that the account's copy holds. */
  async readCopy(uid: string): Promise<Variable[]> {
    const groups = await Promise.all(
      [LIVE_GROUP, OTHER_GROUP].map(group => this.documents.list<CloudVariable>(['sync', uid, group])),
    );
    return groups.flatMap(variablesIn);
  }

  /** What two phones may change at once: it is brought together, never sent as it looks from here. */
  private sendShared(): Promise<void> {
    return this.inTurn(async () => {
      const uid = await this.cloud.ownerOfDevice();
      if (!uid || uid !== this.auth.user()?.uid) return;
      await this.unlessRefused(() => this.balances.settle(uid));
      for (const story of this.cloud.unsentStories()) await this.unlessRefused(() => this.places.merge(uid, story));
    });
  }

  /** What the database refuses for good holds up nothing else. */
  private async unlessRefused(work: () => Promise<void>): Promise<void> {
    try {
      await work();
    } catch (error) {
      if (isOffline(error)) throw error;
      this.errors.handleError(error);
    }
  }

  private async hear(uid: string, found: readonly Variable[], silent = false): Promise<void> {
    const heard = found.filter(([key, value]) => isValue(value) && key !== `sys_${this.instance.instance}_prog`);
    if (!heard.length || !this.cloud.isOwner(uid)) return;
    if (heard.some(([key]) => key.includes('_std'))) {
      clearTimeout(this.lookForStories);
      const look = () => this.events.publish('SYNC_findRunningStoryboards');
      this.lookForStories = setTimeout(look, LOOK_FOR_STORIES_AFTER_MS);
    }
    const held = await this.varias.getVariables(heard.map(([key]) => key));
    const news = heard.filter(([, value], n) => value !== held[n]);
    await this.hearShared(
      uid,
      news.filter(([key]) => this.cloud.isShared(key)),
    );
    const plain = news.filter(([key]) => !this.cloud.isShared(key));
    await this.take(plain, silent);
    // What was changed here is newer. But it may have arrived before this news, and only its answer not yet.
    const unclear = plain.filter(([key]) => this.cloud.isUnsent(key));
    if (unclear.length) await this.sendAndRead(uid, unclear, silent).catch(() => {});
  }

  private async sendAndRead(uid: string, unclear: readonly Variable[], silent: boolean): Promise<void> {
    await this.cloud.sendUnsent(uid);
    const read = unclear.map(async ([key]): Promise<Variable> => {
      return [key, (await this.documents.get<CloudVariable>(this.cloud.pathOf(uid, key)))?.v ?? null];
    });
    await this.take(await Promise.all(read), silent);
  }

  /** All but what was changed here and is not sent yet. */
  private async take(news: readonly Variable[], silent: boolean): Promise<void> {
    const writes = news
      .filter(([key, value]) => isValue(value) && !this.cloud.isUnsent(key))
      .map(([key, value]): VariableWrite => ({
        key,
        change: current => (this.cloud.isUnsent(key) ? current : value),
        noSync: true,
        silent,
      }));
    if (writes.length) await this.varias.writeTogether(writes);
  }

  private async hearShared(uid: string, news: readonly Variable[]): Promise<void> {
    const stories = new Set(news.flatMap(([key]) => storyOf(key) ?? []));
    const balances = news.filter(([key]) => !storyOf(key));
    const merge = async () => {
      if (balances.length) await this.unlessRefused(() => this.balances.hear(uid, balances));
      for (const story of stories) await this.unlessRefused(() => this.places.merge(uid, story));
    };
    // The next connection tells it again.
    await merge().catch(() => {});
  }
}

function variablesIn(documents: readonly { id: string; data: CloudVariable }[]): Variable[] {
  const found = documents.map(({ id, data }): Variable => [id, data.v]);
  // What a player declined on another device says nothing about this one.
  return found.filter(([key, value]) => isValue(value) && !key.endsWith('_ign'));
}

function isValue(value: unknown): value is VarValue {
  return ['string', 'number', 'boolean'].includes(typeof value);
}

function writesOf(found: readonly Variable[]): VariableWrite[] {
  return found.map(([key, val]) => ({ key, val, noSync: true, silent: true }));
}
