/**
 * Values on their way into the hosted database and back. The app's client and that of the deployed functions each have
 * their own kinds of times, of names, and of fields that the database works out.
 */
import type { Write } from '../documents.ts';
import { CHANGE, isTime, type Change, type Data } from '../documents/values.ts';
import { toStored } from '../documents/writes.ts';

type ToTime = new (seconds: number, nanoseconds: number) => Time;
type Time = Readonly<{ seconds: number; nanoseconds: number }>;
type Changes = Record<Change[typeof CHANGE], (value: never) => unknown>;

/** Batches and transactions of both clients have the same methods. */
interface Writes {
  set(place: unknown, fields: object, options: { merge: boolean }): unknown;
  update(place: unknown, ...fields: unknown[]): unknown;
  delete(place: unknown): unknown;
}

export class HostedValues {
  private readonly Timestamp: ToTime;
  private readonly FieldPath: new (name: string) => unknown;
  private readonly changes: Changes;

  constructor(Timestamp: ToTime, FieldPath: new (name: string) => unknown, changes: Changes) {
    this.Timestamp = Timestamp;
    this.FieldPath = FieldPath;
    this.changes = changes;
  }

  readonly toHosted = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(this.toHosted);
    if (typeof value !== 'object' || value === null) return value;
    if (CHANGE in value) {
      const change = value as Change;
      return this.changes[change[CHANGE]](this.toHosted(change.value) as never);
    }
    const data = value as Data;
    if (isTime(data)) return new this.Timestamp(data['seconds'] as number, data['nanoseconds'] as number);
    return this.eachField(data, this.toHosted);
  };

  readonly add = (write: Write, place: unknown, to: Writes): void => {
    const { type, data } = toStored(write);
    const fields = this.toHosted(data) as Data;
    if (type === 'delete') to.delete(place);
    else if (type !== 'update') to.set(place, fields, { merge: type === 'merge' });
    else {
      // A dot in a name would lead into a record.
      const named = Object.entries(fields).flatMap(([name, value]) => [new this.FieldPath(name), value]);
      to.update(place, ...(named.length ? named : [{}]));
    }
  };

  readonly toPlain = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(this.toPlain);
    if (value instanceof this.Timestamp) return { seconds: value.seconds, nanoseconds: value.nanoseconds };
    if (typeof value !== 'object' || value === null) return value;
    return this.eachField(value as Data, this.toPlain);
  };

  private eachField(data: Data, change: (value: unknown) => unknown): Data {
    return Object.fromEntries(Object.entries(data).map(([name, value]) => [name, change(value)]));
  }
}
