/**
 * Keeps the story variables: every flag, choice, counter, balance and setting that stories and screens share.
 *
 * Screens read `varias.vars.sys_tickets` directly and are redrawn when it changes. Nobody else writes the store's `var_`
 * entries.
 *
 * Variables change in steps, one after the other: what a step needs is read first, then everything changes at once, in
 * memory and in one write of the store. So two gains that overlap both count. `writeTogether` lets a caller take part
 * with records of its own, as the stories do.
 *
 * Questions to the player and everything else that a variable starts come after the step.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Changes, KeyValueStore } from '../../platform/key-value-store';
import { liveRecord } from '../../platform/live-record';
import { EventsService } from '../../platform/events';
import { InstanceService } from '../instance';
import { CloudVariables } from './cloud-variables';
import { ComputedVariables } from './computed-variables';
import { Condition, holds, variableOf } from './conditions';
import { Ledger } from './ledger';
import { pendingAfter } from './pending';
import { countOf, leadingInteger, typed, VarValue } from './variable-values';
import { gain, VariableWrite, workOut, WrittenVariable } from './variable-writes';

/** Variables as they will be once lines that wait for their time have set theirs. */
export type VariablesAhead = ReadonlyMap<string, VarValue>;

/** Written when a read finds them absent. */
const DEFAULTS: Record<string, VarValue> = {
  stt_music: true,
  stt_sound: true,
  stt_vibration: true,
  stt_images: true,
  stt_track: 'kst_ambient_0',
  sys_tickets: 0,
  sys_nutrition: 0,
  sys_shards: 0,
  sys_circuits: 0,
  sys_reputation: 0,
};

/** Screens read these, all settings and what is known of the player before anybody else asks for them. */
const PREFETCHED_SYS_KEYS = [
  'sys_tickets',
  'sys_nutrition',
  'sys_shards',
  'sys_circuits',
  'sys_xp',
  'sys_reputation',
  'sys_boot',
  'sys_startApplet',
];

const STORED = 'var_';

@Injectable({ providedIn: 'root' })
export class VariasService {
  private readonly store = inject(KeyValueStore);
  private readonly instance = inject(InstanceService);
  private readonly computed = inject(ComputedVariables);
  private readonly cloud = inject(CloudVariables);
  private readonly ledger = inject(Ledger);
  private readonly auth = inject(Auth);
  private readonly errors = inject(ErrorHandler);
  private readonly events = inject(EventsService);

  /** Starts in the app what a written variable asks for. The stories fill it in. */
  startAction = async (written: WrittenVariable): Promise<void> => this.events.publish('variableWritten', written);

  /** What is known; a key without an entry was not read yet. */
  private readonly values: Record<string, VarValue | unknown[]> = Object.create(null);
  readonly vars = liveRecord(this.values);
  readonly syncVars = this.cloud.syncVars;
  /** Screens keep what they loaded here for the run of the app. */
  readonly cache: Record<string, unknown> = {};

  private lastStep: Promise<unknown> = Promise.resolve();
  private waitingSteps = 0;
  /** Completes with the last write of the store, whether it went well or not. */
  private saved: Promise<void> = Promise.resolve();

  constructor() {
    const localization = inject(LocalizationService);
    this.events.subscribe('languageChanged', () => this.setVariable('stt_lang', localization.lang));
    void this.loadVariables();
  }

  async loadVariables(): Promise<void> {
    await this.quietly(async () => {
      const keys = (await this.store.keys()).filter(key => key.startsWith(STORED)).map(key => key.slice(STORED.length));
      await this.read(keys.filter(key => /^(stt|usr)_/.test(key) || PREFETCHED_SYS_KEYS.includes(key)));
    });
  }

  /** Null when the variable was never set. */
  async getVariable(key: string): Promise<VarValue> {
    if (this.computed.has(key)) return this.computed.get(key);
    if (this.waitingSteps) await this.lastStep;
    if (!(key in this.values)) await this.quietly(() => this.read([key]));
    if (this.values[key] === null && key in DEFAULTS) {
      // A default is no choice of the player's, which another device would have to follow.
      await this.change([{ key, change: current => current ?? DEFAULTS[key], noSync: true }]);
    }
    return (this.values[key] ?? null) as VarValue;
  }

  /** The same for what must not be taken for unset: fails when the store cannot be read. */
  async readVariable(key: string): Promise<VarValue> {
    await this.read([key]);
    return this.getVariable(key);
  }

  /** In the order of the keys. What is not in memory yet is read in one go. */
  async getVariables(keys: readonly string[]): Promise<VarValue[]> {
    await this.quietly(() => this.read(keys));
    return Promise.all(keys.map(key => this.getVariable(key)));
  }

  /**
   * "+3" and "-2" count up and down, "[timestamp]" is the current time. `noSync` keeps the value out of the cloud;
   * `silent` restores a value and starts nothing in the app.
   */
  async setVariable(key: string, value: unknown, noSync = false, silent = false): Promise<void> {
    await this.change([{ key, val: value, noSync, silent }]);
  }

  /** The same on this phone alone: the change is not sent to the cloud. */
  keepHere(key: string, value: unknown): Promise<void> {
    return this.setVariable(key, value, true);
  }

  /** For a variable that has no value yet. As long as the store cannot be read, it may well have one, and stays as it is. */
  async setFirst(key: string, value: VarValue, { noSync = false, silent = false } = {}): Promise<void> {
    if (await this.getVariable(key)) return;
    await this.change([{ key, change: held => held || value, noSync, silent }]);
  }

  /**
   * Applies the writes and the caller's own entries of the store in one step. `own` runs in that step, before the
   * variables change; its null takes everything back, and the answer is false.
   */
  async writeTogether(writes: readonly VariableWrite[], own?: () => Changes | null): Promise<boolean> {
    const written = await this.step(writes, own);
    if (!written) return false;
    void this.follow(written);
    return true;
  }

  /** What the writes will come to, on top of what lies `ahead` already. Nothing is changed. */
  async foresee(writes: readonly VariableWrite[], ahead: VariablesAhead = new Map()): Promise<VariablesAhead> {
    if (!writes.length) return ahead;
    await this.readFor(writes);
    const read = (key: string) => (ahead.has(key) ? ahead.get(key)! : this.valueOf(key));
    const written = workOut(writes, read, Date.now());
    return new Map([...ahead, ...written.map(({ key, value }) => [key, value] as const)]);
  }

  /** Whether every condition holds, now or with the variables that lie `ahead`. */
  async checkConditions(conditions: readonly Condition[], ahead: VariablesAhead = new Map()): Promise<boolean> {
    for (const condition of conditions) {
      const key = variableOf(condition);
      const value = ahead.has(key) ? ahead.get(key)! : await this.getVariable(key);
      if (!holds(condition, value)) return false;
    }
    return true;
  }

  convertWithType(stored: unknown): VarValue {
    return typed('', stored);
  }

  async getCount(key: string): Promise<number> {
    return countOf(await this.getVariable(key));
  }

  async incrementCount(key: string, by: number): Promise<number> {
    let count = by;
    await this.change([{ key, change: current => (count = countOf(current) + by) }]);
    return count;
  }

  async incrementCurrency(name: string, amount: number | string): Promise<boolean> {
    await this.change([gain(name, amount)]);
    return true;
  }

  /** Pays, or answers false when the balance does not suffice. */
  async decrementCurrency(name: string, amount: number | string): Promise<boolean> {
    const price = leadingInteger(amount);
    if (price === null) return false;
    const key = `sys_${name}`;
    const isCovered = () => countOf(this.valueOf(key)) >= price;
    return this.change([{ key, change: balance => countOf(balance) - price }], () => (isCovered() ? {} : null));
  }

  /** Looks at the balance that is loaded; one that is not answers false. */
  async checkCurrency(name: string, amount: number): Promise<boolean> {
    const balance = this.values[`sys_${name}`];
    return typeof balance === 'number' && balance >= amount;
  }

  /** The list itself: change it in place, then call `setArray`. One that cannot be read now is empty, and is not kept. */
  async getArray<T = unknown>(key: string): Promise<T[]> {
    if (!Array.isArray(this.values[key])) {
      const stored = await this.store.get<string>(STORED + key).catch(() => undefined);
      if (stored === undefined) return [];
      // Two readers share one list.
      if (!Array.isArray(this.values[key])) this.vars[key] = parseList(stored);
    }
    return this.values[key] as T[];
  }

  async setArray(key: string): Promise<void> {
    const list = this.values[key];
    if (!Array.isArray(list)) return;
    // The list was changed in place, which nobody who reads it has noticed.
    delete this.vars[key];
    this.vars[key] = list;
    this.save({ [STORED + key]: list.length ? JSON.stringify(list) : null });
  }

  async removeFromArray(key: string, id: string | number): Promise<void> {
    const list = await this.getArray<{ i?: unknown }>(key);
    const rest = list.filter(({ i }) => String(i) !== String(id));
    if (rest.length === list.length) return;
    this.vars[key] = rest;
    await this.setArray(key);
  }

  /** Every key of the local store. */
  returnVariables(): Promise<string[]> {
    return this.store.keys();
  }

  syncVariable(key: string, value: VarValue): Promise<void> {
    return this.cloud.copy(key, value);
  }

  /** Copies every variable of this device. */
  async pushAllToSync(): Promise<void> {
    const uid = (await this.auth.ready())?.uid;
    if (!uid) return;
    await this.store.write(this.ledger.markUnsent([...(await this.cloud.everything()).keys()]));
    await this.cloud.sendUnsent(uid);
    this.cloud.whenOwed();
  }

  /** A step, and what follows from it. */
  private async change(writes: readonly VariableWrite[], own?: () => Changes | null): Promise<boolean> {
    let written: WrittenVariable[] | null = null;
    await this.quietly(async () => (written = await this.step(writes, own)));
    if (written) await this.follow(written);
    return written !== null;
  }

  private step(
    writes: readonly VariableWrite[],
    own: () => Changes | null = () => ({}),
  ): Promise<WrittenVariable[] | null> {
    if (!this.waitingSteps && this.ledger.isReady && !this.unreadOf(writes).length) {
      return new Promise(resolve => resolve(this.commit(writes, own)));
    }
    this.waitingSteps++;
    const step = Promise.all([this.lastStep, this.ledger.ready])
      .then(() => this.readFor(writes))
      .then(() => this.commit(writes, own))
      .finally(() => this.waitingSteps--);
    this.lastStep = step.catch(() => {});
    return step;
  }

  /** Nothing is waited for in here. */
  private commit(writes: readonly VariableWrite[], own: () => Changes | null): WrittenVariable[] | null {
    const changes = own();
    if (!changes) return null;
    const written = workOut(writes, key => this.valueOf(key), Date.now());
    const pending = { ...pendingAfter(written), ...this.cloud.marksFor(written, key => this.valueOf(key)) };
    const variables: Changes = {};
    for (const { key, value, stored } of written) {
      this.vars[key] = value;
      variables[STORED + key] = stored;
    }
    this.save(this.instance.isDemo ? { ...changes, ...pending } : { ...changes, ...variables, ...pending });
    return written;
  }

  private async follow(written: readonly WrittenVariable[]): Promise<void> {
    await Promise.all(
      written.map(async variable => {
        void this.copyToCloud(variable);
        await this.quietly(() => this.startAction(variable));
      }),
    );
  }

  private async copyToCloud(variable: WrittenVariable): Promise<void> {
    const { key, value } = variable;
    // Only the store tells a window that slept that another one has played on.
    await this.saved;
    if (this.store.hasStopped || !this.cloud.isCopied(variable)) return;
    if (this.ledger.isShared(key)) this.cloud.whenOwed();
    // What has changed again meanwhile is copied as it is by then.
    else if (this.ledger.isUnsent(key) && this.values[key] === value) await this.syncVariable(key, value);
  }

  private save(changes: Changes): void {
    // The value in memory holds until the next write.
    if (Object.keys(changes).length) this.saved = this.store.write(changes).catch(() => {});
  }

  private valueOf(key: string): VarValue {
    return (this.values[key] ?? DEFAULTS[key] ?? null) as VarValue;
  }

  private async readFor(writes: readonly VariableWrite[]): Promise<void> {
    await this.read(this.unreadOf(writes));
  }

  /** The variables that must be known before the writes can be worked out. */
  private unreadOf(writes: readonly VariableWrite[]): string[] {
    const unread = new Set<string>();
    workOut(
      writes,
      key => {
        if (!(key in this.values)) unread.add(key);
        return this.valueOf(key);
      },
      0,
    );
    return [...unread];
  }

  private async read(keys: readonly string[]): Promise<void> {
    const unread = keys.filter(key => !(key in this.values));
    if (!unread.length) return;
    const stored = await this.store.getMany(unread.map(key => STORED + key));
    unread.forEach((key, index) => {
      // What was written meanwhile is newer.
      if (!(key in this.values)) this.vars[key] = typed(key, stored[index]);
    });
  }

  /** No failure reaches who reads or writes a variable. */
  private async quietly(work: () => Promise<unknown>): Promise<void> {
    try {
      await work();
    } catch (error) {
      this.errors.handleError(error);
    }
  }
}

function parseList(stored: string | null): unknown[] {
  try {
    const list: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}
