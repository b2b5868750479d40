/** Writes of the hosted database's protocol, as the game has them. */
import { Refusal } from '../../../backend/refusal.ts';
import type { StoredWrite } from '../../platform/embedded/protocol.ts';
import type { Read } from '../../platform/documents/transactions.ts';
import { CHANGE, type Change, type Data } from '../../platform/documents/values.ts';
import { segments } from './queries.ts';
import { read, toData, toPath, write, type Moment, type StoredDocument, type Times, type Value } from './values.ts';

/** One of these three, and what must be so before. */
export interface ProtocolWrite {
  update?: StoredDocument;
  delete?: string;
  /** Writes nothing: a transaction has read it. */
  verify?: string;
  /** Which fields are written; without it, the whole document. */
  updateMask?: { fieldPaths?: string[] };
  updateTransforms?: Transform[];
  currentDocument?: { exists?: boolean; updateTime?: Moment };
}

interface Transform {
  fieldPath: string;
  setToServerValue?: string;
  increment?: Value;
  appendMissingElements?: { values?: Value[] };
  removeAllFromArray?: { values?: Value[] };
}

export function pathOf(write: ProtocolWrite): string[] {
  return toPath(write.update?.name ?? write.delete ?? write.verify ?? '');
}

/** What is to be written, and what must still be so. */
export function toStored(write: ProtocolWrite, times: Times): { writes: StoredWrite[]; before: Read[] } {
  const path = pathOf(write);
  const { exists, updateTime } = write.currentDocument ?? {};
  const type = typeOf(write);
  const before: Read[] = updateTime ? [[path, times.asOf(path, updateTime)]] : [];
  if (exists === false) before.push([path, null]);
  if (exists && type !== 'update') throw new Refusal('invalid-argument', 'Only an update asks for a document');
  return { before, writes: type ? [{ type, path, data: write.update ? toChanges(write) : {} }] : [] };
}

/** What the fields that the database worked out have become. */
export function results({ updateTransforms = [] }: ProtocolWrite, after: Data | null): object[] {
  return updateTransforms.map(({ fieldPath, setToServerValue, increment }) => {
    const value = segments(fieldPath).reduce<unknown>((data, name) => (data as Data)[name], after);
    return write(setToServerValue || increment ? value : null);
  });
}

function typeOf({ update, delete: gone, updateMask, currentDocument }: ProtocolWrite): StoredWrite['type'] | null {
  if (gone) return 'delete';
  if (!update) return null;
  if (!updateMask) return 'set';
  // Who merges names the fields inside records, who updates names whole ones.
  const isWhole = (updateMask.fieldPaths ?? []).every(path => segments(path).length === 1);
  return isWhole && (currentDocument?.exists || currentDocument?.updateTime) ? 'update' : 'merge';
}

function toChanges({ update, updateMask, updateTransforms = [] }: ProtocolWrite): Data {
  const data = toData(update!.fields);
  for (const fieldPath of updateMask?.fieldPaths ?? []) place(data, segments(fieldPath), { [CHANGE]: 'delete' });
  for (const transform of updateTransforms) place(data, segments(transform.fieldPath), toChange(transform));
  return data;
}

/** A field that has a value keeps it. */
function place(data: Data, path: string[], change: Change): void {
  const [name, ...rest] = path;
  if (rest.length) place((data[name] ??= {}) as Data, rest, change);
  else data[name] ??= change;
}

function toChange(transform: Transform): Change {
  const { setToServerValue, increment, appendMissingElements, removeAllFromArray } = transform;
  if (setToServerValue) return { [CHANGE]: 'time' };
  if (increment) return { [CHANGE]: 'increment', value: read(increment) };
  const list = (appendMissingElements ?? removeAllFromArray)?.values ?? [];
  return { [CHANGE]: appendMissingElements ? 'union' : 'remove', value: list.map(read) };
}
