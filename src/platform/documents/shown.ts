/** What a watcher has been shown. It has records of its own, which it may change. */
import type { Change, Found } from '../documents';
import { compare, type Data } from './values';

export interface DocumentNews {
  found: Found<Data>[];
  changes: Change<Data>[];
}

export class ShownDocuments {
  /** As they were told, and the watcher's own copies of them. */
  private documents?: ReadonlyMap<string, { data: Data; given: Data }>;

  /** What to tell when these are the documents now; null when that is nothing new. */
  next(documents: readonly Found<Data>[]): DocumentNews | null {
    const before = this.documents;
    const now = new Map<string, { data: Data; given: Data }>();
    const changes: Change<Data>[] = [];
    for (const { id, data } of documents) {
      let record = before?.get(id);
      if (record && (record.data === data || compare(record.data, data) === 0)) {
        record.data = data;
      } else {
        const type = record ? 'modified' : 'added';
        record = { data, given: structuredClone(data) };
        changes.push({ type, id, data: record.given });
      }
      now.set(id, record);
    }
    for (const [id, { given }] of before ?? []) {
      if (!now.has(id)) changes.unshift({ type: 'removed', id, data: given });
    }
    this.documents = now;
    if (before && !changes.length) return null;
    return { found: Array.from(now, ([id, { given }]) => ({ id, data: given })), changes };
  }
}
