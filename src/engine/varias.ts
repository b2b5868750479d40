/** Keeps the story variables: every flag, choice, counter, balance and setting that stories and screens share. */
import { inject, Injectable } from '@angular/core';
import { KeyValueStore } from '../platform/key-value-store';
import { liveRecord } from '../platform/live-record';
import { Condition, VarValue } from './story-format';

/**
 * Values live in vars and are copied to the store under "var_" and their key. Reading fills vars
 * from the store when a key is missing there; writing changes vars first. Lists are stored as JSON
 * text and go through getArray and setArray instead.
 */
@Injectable({ providedIn: 'root' })
export class VariasService {
  private readonly store = inject(KeyValueStore);

  /** Screens read balances and settings here directly: `varias.vars.sys_tickets`. */
  readonly vars: Record<string, VarValue | unknown[]> = liveRecord({});
  /** Screens keep what they loaded here for the run of the app. */
  readonly cache: Record<string, unknown> = {};

  async setVariable(key: string, value: unknown, noSync = false, silent = false): Promise<void> {
    void noSync;
    void silent;
    // Memory comes first, so the next reader sees the value at once. The store is not waited for.
    this.vars[key] = value as VarValue;
    void this.store.set(`var_${key}`, value);
  }

  async getVariable(key: string): Promise<VarValue> {
    // Loads only for null or undefined; a held false, 0 or empty text stays as it is.
    this.vars[key] ??= await this.store.get<VarValue>(`var_${key}`);
    return this.vars[key] as VarValue;
  }

  async checkConditions(conditions: readonly Condition[]): Promise<boolean> {
    for (const { key, val, equ } of conditions) {
      // Compares as text, so 7 equals "7". With equ the two must be equal, without it they must
      // differ. An empty list of conditions passes.
      if ((String(await this.getVariable(key)) === String(val)) !== !!equ) return false;
    }
    return true;
  }

  async getCount(key: string): Promise<number> {
    return Number(await this.getVariable(key)) || 0;
  }

  async incrementCount(key: string, by: number): Promise<number> {
    const count = (await this.getCount(key)) + by;
    void this.setVariable(key, count);
    return count;
  }

  async incrementCurrency(name: string, amount: number | string): Promise<boolean> {
    // Text is taken as a number: "5" adds 5, and "x" adds 0.
    await this.incrementCount(`sys_${name}`, Number(amount) || 0);
    return true;
  }

  async decrementCurrency(name: string, amount: number): Promise<boolean> {
    // All or nothing: with 10 held, 15 are refused and the 10 stay.
    if ((await this.getCount(`sys_${name}`)) < amount) return false;
    await this.incrementCount(`sys_${name}`, -amount);
    return true;
  }

  async checkCurrency(name: string, amount: number): Promise<boolean> {
    // Looks only at memory. A balance that was not loaded yet becomes NaN, which gives false.
    return Number(this.vars[`sys_${name}`]) >= amount;
  }

  async getArray<T = unknown>(key: string): Promise<T[]> {
    const held = this.vars[key];
    // Hands out the held list itself, so a caller can change it and then call setArray with the
    // key.
    if (Array.isArray(held)) return held as T[];
    const stored = await this.store.get<string>(`var_${key}`);
    return (this.vars[key] = stored ? JSON.parse(stored) : []) as T[];
  }

  async setArray(key: string): Promise<void> {
    const array = this.vars[key];
    // An empty list is stored as null, and getArray reads that as an empty list again. A list that
    // was not loaded is left alone.
    if (Array.isArray(array)) await this.store.set(`var_${key}`, array.length ? JSON.stringify(array) : null);
  }

  async removeFromArray(key: string, id: string | number): Promise<void> {
    const array = await this.getArray<{ i: unknown }>(key);
    // Puts a new list in place, so one fetched earlier is no longer the held one. Ids are compared
    // as text: 5 removes "5".
    this.vars[key] = array.filter(entry => String(entry.i) !== String(id));
    await this.setArray(key);
  }

  returnVariables(): Promise<string[]> {
    return this.store.keys();
  }
}
