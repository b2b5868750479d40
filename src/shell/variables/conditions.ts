/** Decides whether the conditions of a branch, an answer or a beat hold. */
import { leadingInteger, VarValue } from './variable-values';

/** A list of conditions holds when every one of them does. */
export interface Condition {
  key: string;
  /** Holding ">=", "<=", ">" or "<" it compares numbers, otherwise texts. */
  val: string | number | boolean | null;
  /** False or absent turns the test around. */
  equ?: boolean;
}

/** These names stand for the player's balances. */
const BALANCES = ['nutrition', 'tickets', 'shards'];

const COMPARISONS: readonly (readonly [operator: string, holds: (value: number, bound: number) => boolean])[] = [
  ['>=', (value, bound) => value >= bound],
  ['<=', (value, bound) => value <= bound],
  ['>', (value, bound) => value > bound],
  ['<', (value, bound) => value < bound],
];

/** The variable that a condition reads. */
export function variableOf({ key }: Condition): string {
  return BALANCES.includes(key) ? `sys_${key}` : key;
}

/** An absent variable reads as the text "null". */
export function holds({ val, equ }: Condition, value: VarValue): boolean {
  return matches(String(val), String(value)) === (equ === true);
}

function matches(wanted: string, value: string): boolean {
  const comparison = COMPARISONS.find(([operator]) => wanted.includes(operator));
  if (!comparison) return value === wanted;
  const [operator, compare] = comparison;
  const bound = leadingInteger(wanted.replace(operator, ''));
  const number = leadingInteger(value);
  return bound !== null && number !== null && compare(number, bound);
}
