/**
 * What players write, as a story variable keeps it unharmed: variables count "+3", take "true" for a yes and
 * "none" for nothing. Plain older values are read as they stand.
 */
const MARK = 'u:';

export function encodeUserText(text: string): string {
  return MARK + encodeURIComponent(text.toWellFormed()).replaceAll('-', '%2D').replaceAll("'", '%27');
}

export function decodeUserText(value: unknown): unknown {
  if (typeof value !== 'string' || !value.startsWith(MARK)) return value;
  try {
    return decodeURIComponent(value.slice(MARK.length));
  } catch {
    return '';
  }
}

/** Counted as fields count; never half a character. */
export function cutText(text: string, length: number): string {
  const cut = text.trim().slice(0, length);
  return cut.isWellFormed() ? cut : cut.slice(0, -1);
}

/** What lies there as JSON; undefined for anything else. */
export function decodeJson(value: unknown): unknown {
  const text = decodeUserText(value);
  if (typeof text !== 'string') return undefined;
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
