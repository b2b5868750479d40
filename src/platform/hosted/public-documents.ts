/**
 * Reads what everybody may read from a hosted project without its client, which is large: the first screen needs a document
 * or two, and nothing else.
 */
import type { DocumentPath, Found } from '../documents';
import type { Data } from '../documents/values.ts';
import { checked } from '../documents/writes.ts';
import type { BackendConfig } from '../settings';

const ANSWERED_WITHIN_MS = 5_000;
const MOST_AT_ONCE = 300;
/** Everybody may ask for it, and it need not exist. */
const ANY_DOCUMENT = 'contexts/any';

interface Stored {
  name: string;
  fields?: Record<string, Value>;
}

/** One key, which tells the kind. */
type Value = Partial<{
  mapValue: { fields?: Record<string, Value> };
  arrayValue: { values?: Value[] };
  integerValue: string;
  doubleValue: number | string;
  timestampValue: string;
  nullValue: null;
}> &
  Record<string, unknown>;

/** Where a rehearsal has its database, as the client finds it, too. */
declare const __FIREBASE_DEFAULTS__: { emulatorHosts?: { firestore?: string } } | undefined;

export class PublicDocuments {
  private readonly address: string;
  private readonly folder: string;
  private readonly key: string;

  constructor({ projectId, apiKey }: BackendConfig) {
    const rehearsed =
      typeof __FIREBASE_DEFAULTS__ === 'undefined' ? '' : __FIREBASE_DEFAULTS__?.emulatorHosts?.firestore;
    const host = rehearsed ? `http://${rehearsed}` : 'https://firestore.googleapis.com';
    this.folder = `projects/${projectId}/databases/(default)/documents`;
    this.address = `${host}/v1/${encodeURI(this.folder)}`;
    this.key = apiKey;
  }

  /** Undefined where this way does not lead to an answer. */
  async get(path: DocumentPath): Promise<Data | null | undefined> {
    const answer = await this.ask(checked(path, 0));
    if (answer?.status === 404) return null;
    return answer?.ok ? toData((await answer.json()) as Stored) : undefined;
  }

  /** A whole collection, by its ids; undefined also of a long one. */
  async list(path: DocumentPath): Promise<Found<Data>[] | undefined> {
    const answer = await this.ask(checked(path, 1), { pageSize: String(MOST_AT_ONCE) });
    if (!answer?.ok) return undefined;
    const { documents = [], nextPageToken } = (await answer.json()) as { documents?: Stored[]; nextPageToken?: string };
    if (nextPageToken) return undefined;
    return documents.map(stored => ({ id: stored.name.split('/').at(-1)!, data: toData(stored) }));
  }

  /** What time it is there, in milliseconds; undefined without an answer. */
  async time(): Promise<number | undefined> {
    const body = JSON.stringify({ documents: [`${this.folder}/${ANY_DOCUMENT}`] });
    const answer = await this.fetch(':batchGet', {}, { method: 'POST', body });
    const [found] = answer?.ok ? ((await answer.json()) as { readTime: string }[]) : [];
    return found && Date.parse(found.readTime);
  }

  private ask(path: readonly string[], more: Record<string, string> = {}): Promise<Response | null> {
    return this.fetch(`/${path.map(encodeURIComponent).join('/')}`, more);
  }

  private async fetch(place: string, more: Record<string, string>, how: RequestInit = {}): Promise<Response | null> {
    const query = new URLSearchParams({ ...more, key: this.key });
    const signal = AbortSignal.timeout(ANSWERED_WITHIN_MS);
    return fetch(`${this.address}${place}?${query}`, { ...how, signal }).catch(() => null);
  }
}

function toData({ fields = {} }: Stored): Data {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, toPlain(value)]));
}

function toPlain(value: Value): unknown {
  if (value.mapValue) return toData({ name: '', fields: value.mapValue.fields });
  if (value.arrayValue) return (value.arrayValue.values ?? []).map(toPlain);
  if (value.integerValue !== undefined) return Number(value.integerValue);
  // "NaN" and "Infinity" are no JSON.
  if (value.doubleValue !== undefined) return Number(value.doubleValue);
  if (value.timestampValue !== undefined) return toTime(value.timestampValue);
  return Object.values(value)[0] ?? null;
}

/** "2026-01-02T03:04:05.678901Z" */
function toTime(text: string): { seconds: number; nanoseconds: number } {
  const fraction = /\.(\d+)/.exec(text)?.[1] ?? '';
  return { seconds: Math.floor(Date.parse(text) / 1_000), nanoseconds: Number(fraction.padEnd(9, '0')) };
}
