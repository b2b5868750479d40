/** How far the player is in each book, and for how long they have listened. Both stay on this device. */
import { inject, Injectable, signal } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Audiobook, lengthOf, secondsIn } from './books';

export interface BookProgress {
  /** The chapter; the opening counts as the start of the first one. */
  n: number;
  /** Seconds into it. */
  pos: number;
  /** When it was heard last. */
  t: number;
  /**
   * Only markFinished sets it. touchProgress builds a new entry without it, so a finished book
   * that is played again counts as unfinished.
   */
  fin?: true;
}

const PROGRESS = 'audiobooks_progress';
const LISTENED = 'audiobooks_listened';
const SHELF = 'audiobooks_owned';
const SAVES_EVERY_MS = 5_000;
const BEGUN_AFTER_S = 30;

@Injectable({ providedIn: 'root' })
export class BookProgresses {
  private readonly varias = inject(VariasService);

  readonly progress = signal<Readonly<Record<string, BookProgress>>>({});
  readonly listenedSeconds = signal(0);
  /** Book ids, in the order in which they were first started. */
  readonly owned = signal<readonly string[]>([]);
  private lastPersist = 0;
  /**
   * Shared by all callers, because read() adds to listenedSeconds and a second run would count the
   * stored time twice. A failure clears it, so that the next call tries again.
   */
  private loading: Promise<void> | null = null;
  private isLoaded = false;

  /** Until it is here nothing is saved. */
  load(): Promise<void> {
    return (this.loading ??= this.read().catch(error => {
      this.loading = null;
      throw error;
    }));
  }

  touchProgress({ id, chapters }: Pick<Audiobook, 'id' | 'chapters'>, n: number, pos: number): void {
    // Second 12 of the opening is kept as chapter 1 at 0, since progressFraction takes an n of 0
    // for a book without progress.
    const place = n === 0 ? { n: chapters[0]?.n ?? 1, pos: 0 } : { n, pos };
    this.progress.update(all => ({ ...all, [id]: { ...place, t: Date.now() } }));
  }

  markFinished({ id, chapters }: Pick<Audiobook, 'id' | 'chapters'>): void {
    const fin: BookProgress = { n: chapters.at(-1)?.n ?? 1, pos: 0, t: Date.now(), fin: true };
    this.progress.update(all => ({ ...all, [id]: fin }));
    this.persistProgress(true);
  }

  forget(id: string): void {
    this.progress.update(({ [id]: _, ...others }) => others);
  }

  persistProgress(force = false): void {
    const now = Date.now();
    // Saving before the load would overwrite the stored places with a partial set. Math.abs lets a
    // save through when the clock has been set back far; a plain difference would stay negative
    // and block it.
    if (!this.isLoaded || (!force && Math.abs(now - this.lastPersist) < SAVES_EVERY_MS)) return;
    this.lastPersist = now;
    void this.varias.writeTogether([
      { key: PROGRESS, val: this.progress(), noSync: true },
      { key: LISTENED, val: this.listenedSeconds(), noSync: true },
    ]);
  }

  async ensureOnShelf(id: string): Promise<void> {
    // A failed load is swallowed here; isLoaded is then still false, and the next line leaves the
    // shelf alone.
    await this.load().catch(() => {});
    if (!this.isLoaded || this.owned().includes(id)) return;
    const shelf = await this.varias.getArray<string>(SHELF);
    // setArray gets only the key, so the id has to go into the very array that getArray handed
    // out. The signal gets a copy, because setting the same array again would notify nobody.
    shelf.push(id);
    await this.varias.setArray(SHELF);
    this.owned.set([...shelf]);
  }

  progressFraction(book: Audiobook, lang: string): number {
    const { n, pos, fin } = this.progress()[book.id] ?? { n: 0, pos: 0 };
    const whole = lengthOf(book, lang);
    // A finished book is full although its pos is 0. An unknown place or a length of 0 gives 0,
    // which also avoids a division by zero.
    if (fin || !n || !whole) return fin ? 1 : 0;
    // Whole chapters before the current one, plus pos: with chapters of 100, 200 and 100 seconds,
    // second 50 of chapter 2 gives 150 / 400 = 0.375.
    const heard = book.chapters
      .filter(chapter => chapter.n < n)
      .reduce((sum, { dur }) => sum + secondsIn(dur, lang), pos);
    return Math.min(1, heard / whole);
  }

  isFinished(id: string): boolean {
    return !!this.progress()[id]?.fin;
  }

  hasProgress(id: string): boolean {
    const { n = 0, pos = 0, fin } = this.progress()[id] ?? {};
    // Chapter 1 at 30 seconds is not begun yet, at 31 it is; chapter 2 is begun even at 0.
    return !fin && (n > 1 || pos > BEGUN_AFTER_S);
  }

  private async read(): Promise<void> {
    const [progress, listened] = await Promise.all([
      this.varias.readVariable(PROGRESS),
      this.varias.readVariable(LISTENED),
    ]);
    const shelf = await this.varias.getArray<string>(SHELF);
    // What was heard while the load was running wins over the stored place of the same book. The
    // seconds are added up instead: 40 heard meanwhile and 100 stored make 140.
    this.progress.set({ ...parsed(progress), ...this.progress() });
    this.listenedSeconds.update(since => since + (parseInt(String(listened), 10) || 0));
    this.owned.set([...new Set(shelf)]);
    this.isLoaded = true;
  }
}

/**
 * Takes JSON text or a ready object. Null, an array or broken JSON counts as no progress, so one
 * bad value does not make the whole load fail.
 */
function parsed(stored: unknown): Record<string, BookProgress> {
  try {
    const found: unknown = typeof stored === 'string' ? JSON.parse(stored) : stored;
    return found && typeof found === 'object' && !Array.isArray(found) ? (found as Record<string, BookProgress>) : {};
  } catch {
    return {};
  }
}
