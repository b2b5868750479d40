/**
 * What the app and the embedded backend tell each other, as JSON. The app sends lists of requests and the backend works
 * through them in their order; an empty list asks whether the other side is still there.
 */
import type { AuthUser } from '../auth';
import type { Found, Query } from '../documents';
import type { Data } from '../documents/values';

export type Request = { id: number } & Question;

export type Question =
  /** The first thing on every connection: which page is asking, and for whom. */
  | { ask: 'hello'; page: string; token: string | null }
  | { ask: 'get'; path: readonly string[] }
  | { ask: 'list' | 'count'; path: readonly string[]; query: Query }
  /** A document, or with a query a list. */
  | { ask: 'watch'; path: readonly string[]; query?: Query }
  | { ask: 'unwatch'; watch: number }
  /** All writes or none; `read` is what a transaction has seen, which must still be so. */
  | {
      ask: 'write';
      writes: readonly StoredWrite[];
      read?: readonly (readonly [path: readonly string[], data: Data | null])[];
    }
  | { ask: 'auth'; call: string; values: readonly (string | null)[] }
  | { ask: 'upload'; path: readonly string[]; base64: string; contentType: string }
  | { ask: 'address' | 'discard'; path: readonly string[] }
  | { ask: 'function'; name: string; query: Record<string, string>; body: object | null };

export interface StoredWrite {
  type: 'set' | 'merge' | 'update' | 'delete';
  path: readonly string[];
  data: Data;
}

export interface Reply {
  answers?: Answer[];
  news?: News[];
  /** The signed-in player's account as it stands now. */
  user?: AuthUser;
  /** The token of a session that has ended or never was. */
  ended?: string;
  /** What time it is here, in milliseconds. It answers a greeting and an empty list. */
  time?: number;
}

export interface Answer {
  id: number;
  value?: unknown;
  /** Why it was refused. */
  code?: string;
  text?: string;
  /** When it can be tried again, where that is known. */
  retryInMs?: number;
}

/** What has changed for a watch: all that it finds, or only the documents that are new to it and the ids that left. */
export interface News {
  id: number;
  all: boolean;
  found: Found<Data>[];
  gone: string[];
}

/** What a successful sign-in answers. */
export interface Session {
  token: string;
  user: AuthUser;
}
