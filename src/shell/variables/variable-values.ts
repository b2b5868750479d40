/** How the values of story variables are written down, read back and counted. */

export type VarValue = boolean | number | string | null;

export const TIMESTAMP = '[timestamp]';

/** Names such as "2", "+1" or "true" stay names. */
const ALWAYS_TEXT = ['usr_name'];

/** What a stored value stands for. A text is a number only when it is how that number prints: "007" stays a text. */
export function typed(key: string, stored: unknown): VarValue {
  if (stored === null || stored === undefined) return null;
  const text = String(stored);
  if (ALWAYS_TEXT.includes(key)) return text;
  if (text === 'true' || text === 'false') return text === 'true';
  const number = Number(text);
  return Number.isFinite(number) && String(number) === text ? number : text;
}

/** What is stored of a value; nothing when there is none. */
export function textOf(value: unknown): string | undefined {
  if (value === undefined) return undefined;
  if (value === null) return 'none';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** The whole number that a value begins with: 12 of "12 monkeys". */
export function leadingInteger(value: unknown): number | null {
  const number = parseInt(String(value), 10);
  return Number.isNaN(number) ? null : number;
}

export function countOf(value: unknown): number {
  return leadingInteger(value) ?? 0;
}

/** "+3" and "-2" count the held value up and down; where no number is held, theirs takes its place. */
export function counted(key: string, current: () => VarValue, value: unknown): number | string | null {
  if (ALWAYS_TEXT.includes(key)) return null;
  const [, sign, digits] = /^([+-])(\d+)$/.exec(typeof value === 'string' ? value : '') ?? [];
  if (!sign) return null;
  const held = leadingInteger(current());
  const step = Number(digits);
  if (held === null) return String(step);
  return sign === '+' ? held + step : held - step;
}
