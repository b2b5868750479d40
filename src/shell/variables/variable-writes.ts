/**
 * Works out what a write of story variables comes to: the new values, and the further variables that a command such as
 * "tickets" changes with them. Nothing is changed here, so that a story can also be looked at ahead.
 */
import { FEATURES } from '../features';
import { VarValue } from './variable-values';
import { counted, countOf, textOf, TIMESTAMP, typed } from './variable-values';

export interface VariableWrite {
  key: string;
  val?: unknown;
  /** Makes the value of the one that is held, in place of `val`. */
  change?: (current: VarValue) => unknown;
  /** Keeps the write out of the cloud copy. */
  noSync?: boolean;
  /** Restores what was: starts nothing that a player's progress would start. */
  silent?: boolean;
  /**
   * Under this name the account pays only once, on whichever phone, all that is written together. A variable of that name
   * travels with what was paid.
   */
  once?: string;
}

/** A variable as it stands after a write. */
export interface WrittenVariable {
  key: string;
  value: VarValue;
  /** What the local store keeps; undefined removes it. */
  stored: unknown;
  /** The text that was written, before it was counted up or down. */
  text: string;
  noSync: boolean;
  silent: boolean;
  once?: string;
}

export function workOut(
  writes: readonly VariableWrite[],
  read: (key: string) => VarValue,
  now: number,
): WrittenVariable[] {
  const written: WrittenVariable[] = [];
  const latest = new Map<string, VarValue>();
  const current = (key: string) => (latest.has(key) ? latest.get(key)! : read(key));
  const write = (next: VariableWrite) => {
    const variable = writeOne(next, () => current(next.key), now);
    written.push(variable);
    latest.set(variable.key, variable.value);
    impliedBy(variable, now).forEach(write);
  };
  writes.forEach(write);
  return written;
}

/** A balance is a whole number and never falls below 0. */
export function gain(name: string, amount: unknown, once?: string): VariableWrite {
  return { key: `sys_${name}`, change: balance => Math.max(0, countOf(balance) + countOf(amount)), once };
}

/** The social post that a variable releases. */
export function triggeredPost(key: string): string | null {
  const prefix = FEATURES.triggeredPostPrefix;
  return key.startsWith(prefix) && key.length > prefix.length ? key.slice(prefix.length) : null;
}

function writeOne(write: VariableWrite, current: () => VarValue, now: number): WrittenVariable {
  const { key, noSync = false, silent = false, once } = write;
  let given = write.change ? write.change(current()) : write.val;
  if (given === TIMESTAMP || (triggeredPost(key) && !silent)) given = now;
  const text = textOf(given);
  const stored = counted(key, current, given) ?? text;
  return { key, value: typed(key, stored), stored, text: text ?? '', noSync, silent, once };
}

/** Commands are stored like any variable and set others. */
function impliedBy({ key, text, noSync, silent }: WrittenVariable, now: number): VariableWrite[] {
  switch (key) {
    case 'ending':
      return [{ key: `end_${text}`, val: true }];
    case 'contact':
      return [{ key: `cnt_${text}`, val: true }];
    case 'stt_consent':
      return [{ key: 'stt_consentGivenAt', val: now }];
  }
  if (silent) return [];
  switch (key) {
    case 'nutrition':
    case 'tickets':
    case 'shards':
      return [gain(key, text)];
    case 'usergender':
      return text === 'input' ? [] : [{ key: 'usr_gender', val: text }];
    case 'image':
    case 'audio':
    case 'immerch':
      return [{ key: `${key}_${text}`, val: true, noSync }];
  }
  return [];
}
