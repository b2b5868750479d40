/** How the hosted database's protocol writes paths, values and times. */
import { status } from '@grpc/grpc-js';
import { Refusal } from '../../../backend/refusal.ts';
import { timestamp, type Data } from '../../platform/documents/values.ts';

/** A value names its own type: `{ stringValue: 'EN' }`. */
export type Value = Record<string, never> & { valueType?: string };
export type Fields = Record<string, Value>;

export interface Moment {
  seconds: number;
  nanos: number;
}

export interface StoredDocument {
  name: string;
  fields?: Fields;
}

const ROOT = /^projects\/[^/]+\/databases\/[^/]+\/documents(\/|$)/;

/** "projects/game/databases/(default)/documents/feed/kst" is feed/kst. */
export function toPath(name: string): string[] {
  const path = name.replace(ROOT, '');
  return path ? path.split('/') : [];
}

export function toName(database: string, path: readonly string[]): string {
  return [database, 'documents', ...path].join('/');
}

/** The database that a name lies in. */
export function databaseOf(name: string): string {
  return name.split('/').slice(0, 4).join('/');
}

/** Why something was refused: the protocol numbers the reasons. */
export function toStatus({ code, message }: { code?: unknown; message?: string }): { code: number; message?: string } {
  const name = String(code).toUpperCase().replaceAll('-', '_') as keyof typeof status;
  return { code: status[name] ?? status.INTERNAL, message };
}

export function toData(fields: Fields = {}): Data {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, read(value)]));
}

/** The hosted database does not keep the order in which fields were written. */
export function toFields(data: Data): object {
  const names = Object.keys(data).sort();
  return Object.fromEntries(names.map(name => [name, write(data[name])]));
}

export function read(value: Value): unknown {
  const type = value.valueType!;
  const content = value[type] as unknown;
  switch (type) {
    case 'nullValue':
      return null;
    case 'integerValue':
      return Number(content);
    case 'booleanValue':
    case 'doubleValue':
    case 'stringValue':
      return content;
    case 'timestampValue': {
      const { seconds = 0, nanos = 0 } = content as Partial<Moment>;
      return { seconds: Number(seconds), nanoseconds: nanos };
    }
    case 'referenceValue':
      return toPath(content as string).at(-1);
    case 'arrayValue':
      return ((content as { values?: Value[] }).values ?? []).map(read);
    case 'mapValue': {
      const data = toData((content as { fields?: Fields }).fields);
      // Here it would look like a time. There it would come behind all times, and never be read as one.
      if (isTime(data)) throw new Refusal('invalid-argument', 'A time is written as a timestamp');
      return data;
    }
    default:
      throw new Refusal('invalid-argument', `The game has no ${type}`);
  }
}

export function write(value: unknown): object {
  if (value === null) return { nullValue: 'NULL_VALUE' };
  if (typeof value === 'string') return { stringValue: value };
  if (typeof value === 'boolean') return { booleanValue: value };
  if (typeof value === 'number') return Number.isSafeInteger(value) ? { integerValue: value } : { doubleValue: value };
  if (Array.isArray(value)) return { arrayValue: { values: value.map(write) } };
  const data = value as Data;
  if (isTime(data)) return { timestampValue: { seconds: data['seconds'], nanos: data['nanoseconds'] } };
  return { mapValue: { fields: toFields(data) } };
}

function isTime(data: Data): boolean {
  return Object.keys(data).sort().join() === 'nanoseconds,seconds';
}

/**
 * When each document last changed. The database's clients tell by that which of two answers is newer, and whether
 * somebody else wrote meanwhile. A document has changed when it reads otherwise than the last time.
 */
export class Times {
  private last = 0;
  private readonly known = new Map<string, { text: string; at: number; data: Data | null }>();

  now(): Moment {
    return toMoment(this.next());
  }

  of(path: readonly string[], data: Data | null): Moment {
    const name = path.join('/');
    const text = JSON.stringify(data);
    let known = this.known.get(name);
    if (known?.text !== text) {
      known = { text, data, at: this.next() };
      this.known.set(name, known);
    }
    return toMoment(known.at);
  }

  /** What the document held at this time, if it was told then and nothing else has been told since. */
  asOf(path: readonly string[], { seconds, nanos }: Moment): Data | null {
    const known = this.known.get(path.join('/'));
    const at = Number(seconds) * 1e6 + (nanos ?? 0) / 1000;
    if (known?.at !== at) throw new Refusal('failed-precondition', `${path.join('/')} has changed`);
    return known.data;
  }

  /** Microseconds, each one later than the one before. */
  private next(): number {
    return (this.last = Math.max(this.last + 1, Date.now() * 1000));
  }
}

function toMoment(microseconds: number): Moment {
  const { seconds } = timestamp(microseconds / 1000);
  return { seconds, nanos: (microseconds - seconds * 1e6) * 1000 };
}
