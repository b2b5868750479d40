/** How much of the disk each address fills in a day. Else one of them could leave no room for what all others write. */
import type { Database } from './data-file.ts';
import { FILLED_FROM_ADDRESS } from './limits.ts';
import { tell } from './log.ts';
import { Pace } from './pace.ts';
import { Refusal } from './refusal.ts';

const HOUR_MS = 3_600_000;
const { least, part, withinMs } = FILLED_FROM_ADDRESS;

interface Day {
  bytes: number;
  until: number;
}

/** Lies in the data file: a new start of the game is no new day. */
export class DailyRoom {
  /** When it was last looked at. In memory there is no end of it. */
  freeOnDisk = Infinity;
  private readonly statements;
  private readonly told = new Pace({ most: 1, withinMs });
  private tidiesAt = 0;

  constructor(database: Database) {
    this.statements = {
      pages: database.prepare('PRAGMA page_count'),
      freePages: database.prepare('PRAGMA freelist_count'),
      pageBytes: database.prepare('PRAGMA page_size'),
      day: database.prepare('SELECT bytes, until FROM filled WHERE address = ?'),
      put: database.prepare('INSERT OR REPLACE INTO filled (address, bytes, until) VALUES (?, ?, ?)'),
      tidy: database.prepare('DELETE FROM filled WHERE until <= ?'),
    };
  }

  /** Does some work in a transaction, and counts by how much the data has grown. What is deleted makes room again. */
  during<T>(from: string, work: () => T): T {
    const before = this.usedPages();
    const result = work();
    const more = this.usedPages() - before;
    if (more) this.add(from, more * this.pageBytes());
    return result;
  }

  /** Counts what does not lie in the data yet, or lies beside it. */
  add(from: string, more: number): void {
    const now = Date.now();
    this.tidy(now);
    const { bytes, until } = this.dayOf(from, now);
    if (bytes || more > 0) this.statements.put.run(from, Math.max(0, bytes + more), until);
  }

  /** Refuses whoever has filled their part of it. Photos leave as much again to all else: else nobody there could sign up. */
  check(from: string, isPhoto = false): void {
    const now = Date.now();
    const { bytes, until } = this.dayOf(from, now);
    // What they have filled themselves takes nothing away from it.
    if (bytes < (isPhoto ? 1 : 2) * Math.max(least, part * (this.freeBytes() + bytes))) return;
    const hours = Math.ceil((until - now) / HOUR_MS);
    const when = hours > 1 ? `in ${hours} hours` : 'in an hour';
    const what = isPhoto ? 'more photos' : 'more';
    if (this.told.allows(`${from} ${what}`))
      tell(
        `${from} has filled ${Math.floor(bytes / 1e6)} MB of the disk in a day, and can add ${what} ${when}, or once the disk has more room.`,
      );
    throw new Refusal('resource-exhausted', `Too much comes from your network. Please try again ${when}.`, until - now);
  }

  private dayOf(from: string, now: number): Day {
    const day = this.statements.day.get(from) as Day | undefined;
    // One that ends later was begun by a clock that was wrong.
    return day && day.until > now && day.until <= now + withinMs ? day : { bytes: 0, until: now + withinMs };
  }

  private freeBytes(): number {
    return this.freeOnDisk + this.freePages() * this.pageBytes();
  }

  private usedPages(): number {
    return (this.statements.pages.get()!['page_count'] as number) - this.freePages();
  }

  private freePages(): number {
    return this.statements.freePages.get()!['freelist_count'] as number;
  }

  private pageBytes(): number {
    return this.statements.pageBytes.get()!['page_size'] as number;
  }

  private tidy(now: number): void {
    if (now < this.tidiesAt) return;
    this.statements.tidy.run(now);
    this.tidiesAt = now + withinMs;
  }
}
