/**
 * What a window was still writing when its browser put it away, or closed it. The browser's small store takes that in the
 * same instant, and whoever opens the large one next writes it there, unless another window has written since.
 */
import type { Changes } from './key-value-store';

interface LastWrites {
  window: string;
  /** Without a value where the key is to be removed, as JSON knows no undefined. */
  entries: [key: string, value?: unknown][];
}

const keyOf = (store: string) => `${store}_last_writes`;

export function noteLastWrites(store: string, window: string, writes: Iterable<Changes>): void {
  const entries = [...writes].filter(isPlain).flatMap(changes => Object.entries(changes));
  if (!entries.length) return;
  const last: LastWrites = {
    window,
    entries: entries.map(([key, value]) => (value === undefined ? [key] : [key, value])),
  };
  try {
    localStorage.setItem(keyOf(store), JSON.stringify(last, withMarks));
  } catch (error) {
    // It has no room for them.
    console.warn('[store]', error);
  }
}

export function lastWritesOf(store: string, window: unknown): Changes {
  const last = JSON.parse(localStorage.getItem(keyOf(store)) ?? 'null', withoutMarks) as LastWrites | null;
  if (!last || last.window !== window) return {};
  return Object.fromEntries(last.entries.map(([key, value]) => [key, value]));
}

export function forgetLastWrites(store: string): void {
  localStorage.removeItem(keyOf(store));
}

/** JSON knows neither sets nor maps. */
const SET = '<set>';
const MAP = '<map>';

function withMarks(_key: string, value: unknown): unknown {
  if (value instanceof Set) return { [SET]: [...value] };
  return value instanceof Map ? { [MAP]: [...value] } : value;
}

function withoutMarks(_key: string, value: { [SET]?: unknown[]; [MAP]?: [unknown, unknown][] } | null): unknown {
  if (value?.[SET]) return new Set(value[SET]);
  return value?.[MAP] ? new Map(value[MAP]) : value;
}

/** Comes out as it went in. */
function isPlain(value: unknown): boolean {
  if (typeof value === 'number') return Number.isFinite(value);
  if (typeof value !== 'object' || value === null) return true;
  if (value instanceof Set || value instanceof Map) return [...value].every(isPlain);
  const isRecord = Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;
  return isRecord && Object.values(value).every(isPlain);
}
