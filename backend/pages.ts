/** Remembers what each open page of the app has written: after a lost connection it asks again, and hears the same. */
import { isFull, type Database } from './data-file.ts';
import { Refusal } from './refusal.ts';

const FORGOTTEN_AFTER_MS = 30 * 24 * 3_600_000;
const MOST_REFUSALS = 50;
/** A reason can name the path of a document. */
const LONGEST_REASON = 150;

export interface Page {
  readonly id: string;
  /** The number of its last write. */
  last: number;
  /** Why some of them were refused, by their number. */
  refused: Record<number, [code: string, text: string, retryInMs?: number]>;
}

export class Pages {
  private readonly statements;
  /** Changed and not saved yet. */
  private readonly changed = new Map<string, Page>();

  constructor(database: Database) {
    this.statements = {
      get: database.prepare('SELECT last, refused FROM pages WHERE id = ?'),
      put: database.prepare('INSERT OR REPLACE INTO pages (id, last, refused, at) VALUES (?, ?, ?, ?)'),
    };
    try {
      database.prepare('DELETE FROM pages WHERE at < ?').run(Date.now() - FORGOTTEN_AFTER_MS);
    } catch (error) {
      // On a full disk the game can still be read.
      if (!isFull(error)) throw error;
    }
  }

  open(id: string): Page {
    return this.changed.get(id) ?? { id, ...this.stored(id) };
  }

  /** Does a write, unless the page has asked for it before: then only the answer comes again. */
  once(page: Page, number: number, write: () => void): void {
    if (number <= page.last) {
      if (page.refused[number]) throw new Refusal(...page.refused[number]);
      return;
    }
    page.last = number;
    this.changed.set(page.id, page);
    try {
      write();
    } catch (error) {
      if (error instanceof Refusal) page.refused[number] = [error.code, toPlain(error.message), error.retryInMs];
      const [oldest, ...others] = Object.keys(page.refused);
      if (others.length >= MOST_REFUSALS) delete page.refused[Number(oldest)];
      throw error;
    }
  }

  /** Notes what was written, to be committed together with it. */
  save(): void {
    for (const { id, last, refused } of this.changed.values()) {
      this.statements.put.run(id, last, JSON.stringify(refused), Date.now());
    }
  }

  /** After the commit: before it, the disk may still refuse. */
  saved(): void {
    this.changed.clear();
  }

  /** After a commit that failed. */
  undo(): void {
    for (const page of this.changed.values()) Object.assign(page, this.stored(page.id));
    this.changed.clear();
  }

  private stored(id: string): Omit<Page, 'id'> {
    const row = this.statements.get.get(id);
    return { last: Number(row?.['last'] ?? 0), refused: JSON.parse((row?.['refused'] as string) ?? '{}') };
  }
}

/** Odd letters would take six times the room where they are kept. */
function toPlain(reason: string): string {
  return reason.slice(0, LONGEST_REASON).replace(/[^ -~]|["\\]/g, '?');
}
