/** Who may keep a watch: often only as long as other documents say so. */
import type { AccessTable } from './access/index.ts';
import type { Changes, DocumentStore } from './documents.ts';
import { Refusal } from './refusal.ts';
import type { Watch } from './watches.ts';

export class WatchRights {
  private readonly documents: DocumentStore;
  private readonly access: AccessTable;
  /** The documents that decide about each watch, and the other way round. */
  private readonly deciding = new Map<Watch, ReadonlySet<string>>();
  private readonly decided = new Map<string, Set<Watch>>();

  constructor(documents: DocumentStore, access: AccessTable) {
    this.documents = documents;
    this.access = access;
  }

  /** Refuses a watch that the player may not have, and notes which documents have decided that they may. */
  check(watch: Watch, uid: string | null): void {
    const asked = new Set<string>();
    const get = (path: readonly string[]) => {
      asked.add(path.join('/'));
      return this.documents.get(path);
    };
    if (!this.access.mayRead(uid, watch.path, get, watch.query))
      throw new Refusal('permission-denied', `No right to read ${watch.path.join('/')}`);
    watch.isInDoubt = false;
    this.forget(watch);
    if (asked.size) this.deciding.set(watch, asked);
    for (const path of asked) {
      if (!this.decided.has(path)) this.decided.set(path, new Set());
      this.decided.get(path)!.add(watch);
    }
  }

  forget(watch: Watch): void {
    for (const path of this.deciding.get(watch) ?? []) {
      const watches = this.decided.get(path)!;
      watches.delete(watch);
      if (!watches.size) this.decided.delete(path);
    }
    this.deciding.delete(watch);
  }

  /** Who may still have them is asked when their clients are told something: each in their own time. */
  doubt(changes: Changes): void {
    for (const [collection, documents] of changes) {
      for (const id of documents.keys()) {
        for (const watch of this.decided.get(`${collection}/${id}`) ?? []) doubt(watch);
      }
    }
  }
}

export function doubt(watch: Watch): void {
  watch.isInDoubt = true;
  watch.pending.add(watch);
}
