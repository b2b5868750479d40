/**
 * What a step has won and paid. Several phones of a player change the same balance, so none of them sends the sum that it
 * holds: each tells the account by how much it rose or fell.
 */
import { isPathSegment } from '../../platform/documents';
import { countOf, VarValue } from './variable-values';
import { WrittenVariable } from './variable-writes';

export interface Gain {
  /** By balance. */
  by: Record<string, number>;
  /** What the account pays only once. */
  once: readonly PaidMark[];
}

export interface Earning extends Gain {
  id: string;
  /** Whose account it belongs to, also while somebody else is signed in. Without it, that is whoever owns the device. */
  player?: string;
}

export interface PaidMark {
  name: string;
  /** It is a variable that says so on this phone, too. */
  isVariable: boolean;
}

export const BALANCES: readonly string[] = ['sys_tickets', 'sys_nutrition', 'sys_shards', 'sys_reputation'];

/** Null when no balance has changed, or only on this phone. */
export function earningOf(written: readonly WrittenVariable[], before: (key: string) => VarValue): Gain | null {
  const held = new Map<string, number>();
  const by: Record<string, number> = {};
  for (const { key, value, noSync } of written) {
    if (!BALANCES.includes(key)) continue;
    const change = countOf(value) - (held.get(key) ?? countOf(before(key)));
    held.set(key, countOf(value));
    if (!noSync && change) by[key] = (by[key] ?? 0) + change;
  }
  if (!Object.keys(by).length) return null;
  const names = [...new Set(written.map(({ once }) => once))].filter(isPathSegment);
  return { by, once: names.map(name => ({ name, isVariable: written.some(({ key }) => key === name) })) };
}
