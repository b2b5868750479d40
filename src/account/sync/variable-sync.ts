/** Brings what the player's other devices have changed to this one, and what was changed here to the account's copy. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { CloudVariable, CloudVariables, LIVE_GROUP, OTHER_GROUP } from '../../shell/variables/cloud-variables';
import { VarValue } from '../../engine/story-format';
import { countOf } from '../../shell/variables/variable-values';
import { VariableWrite } from '../../shell/variables/variable-writes';
import { VariasService } from '../../shell/variables/varias';
import { oneAfterAnother } from '../../kit/one-after-another';
import { Auth } from '../../platform/auth';
import { Change, Documents, Stop } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { InstanceService } from '../../shell/instance';

const LOOK_FOR_STORIES_AFTER_MS = 1_000;

type Variable = readonly [key: string, value: VarValue];

@Injectable({ providedIn: 'root' })
export class VariableSync {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly cloud = inject(CloudVariables);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly instance = inject(InstanceService);

  private stop: Stop | null = null;
  private isResting = false;
  /** What came later may be looked up sooner, and must not be overtaken by what is older. */
  private readonly inTurn = oneAfterAnother();
  private lookForStories: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.unsubscribeSynchronousVariables());
  }

  /** Hears the shared progress, as soon as this device and the account have come together. */
  async subscribeSynchonousVariables(uid: string): Promise<void> {
    this.unsubscribeSynchronousVariables();
    const isTogether = (await this.cloud.ownerOfDevice()) === uid;
    if (!isTogether || this.stop || this.isResting) return;
    this.stop = this.documents.watchList<CloudVariable>(
      ['sync', uid, LIVE_GROUP],
      {},
      (_, changes) => void this.inTurn(() => this.hear(changes)),
      // Somebody else is signed in by now, and will be listened to.
      () => {},
    );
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
   * that the copy is still to be told: whatever breaks off later goes on from there.
   */
  async merge(uid: string, pull: boolean): Promise<void> {
    if (pull) await this.sendUnsent(uid);
    const found = pull ? await this.readCopy(uid) : [];
    const isTogether = (await this.cloud.ownerOfDevice()) === uid;
    const taken = new Map(found.filter(([key]) => !this.cloud.largerWins(key, isTogether)));
    const ours = [...(await this.cloud.everything()).keys()].filter(key => !taken.has(key));
    await this.varias.writeTogether(this.writesOf(found, isTogether), () => ({
      ...this.cloud.agreement(taken),
      ...this.cloud.takeover(uid, ours),
    }));
  }

  /** Fails without a connection; the next one goes on. */
  async sendUnsent(uid: string): Promise<void> {
    const raised = await this.cloud.sendUnsent(uid);
    if (!raised.size) return;
    const now = await this.varias.getVariables([...raised.keys()]);
    const writes = [...raised].map(([key, { copy, held }], n): VariableWrite => {
      // What was won or paid here meanwhile has gone over the larger value in the copy, which has to hear it again.
      return { key, change: larger(copy), noSync: now[n] === held, silent: true };
    });
    await this.varias.writeTogether(writes, () =>
      this.cloud.agreement([...raised].map(([key, { copy }]) => [key, copy] as const)),
    );
  }

  async pullAllFromSync(): Promise<void> {
    const uid = (await this.auth.ready())?.uid;
    if (uid) await this.varias.writeTogether(this.writesOf(await this.readCopy(uid)));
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
    const found = groups.flat().map(({ id, data }): Variable => [id, data.v]);
    // What a player declined on another device says nothing about this one.
    return found.filter(([key, value]) => isValue(value) && !key.endsWith('_ign'));
  }

  private writesOf(found: readonly Variable[], isTogether = false): VariableWrite[] {
    return found.map(([key, value]) => ({
      key,
      ...(this.cloud.largerWins(key, isTogether) ? { change: larger(value) } : { val: value }),
      noSync: true,
      silent: true,
    }));
  }

  private async hear(changes: readonly Change<CloudVariable>[]): Promise<void> {
    const heard = changes
      .filter(({ type, id }) => type !== 'removed' && id !== `sys_${this.instance.instance}_prog`)
      .map(({ id, data }): Variable => [id, data.v]);
    if (heard.some(([key]) => key.includes('_std'))) {
      clearTimeout(this.lookForStories);
      const look = () => this.events.publish('SYNC_findRunningStoryboards');
      this.lookForStories = setTimeout(look, LOOK_FOR_STORIES_AFTER_MS);
    }
    const held = await this.varias.getVariables(heard.map(([key]) => key));
    // What was changed here and is not sent yet is newer.
    const news = heard.filter(([key, value], n) => isValue(value) && value !== held[n] && !this.cloud.isUnsent(key));
    if (!news.length) return;
    const writes = news.map(([key, value]): VariableWrite => ({
      key,
      change: current => {
        if (this.cloud.isUnsent(key)) return current;
        return key === 'sys_reputation' ? larger(value)(current) : value;
      },
      noSync: true,
    }));
    await this.varias.writeTogether(writes, () =>
      this.cloud.agreement(news.filter(([key]) => !this.cloud.isUnsent(key))),
    );
  }
}

function isValue(value: unknown): value is VarValue {
  return ['string', 'number', 'boolean'].includes(typeof value);
}

function larger(value: VarValue): (current: VarValue) => VarValue {
  return current => (Number(value) > countOf(current) ? value : current);
}
