/**
 * The player's scrapbook. It is held in memory until signing in brings another one; every change saves the whole book,
 * and is told as "scrapbookChanged".
 *
 * A screen makes an item with the builder of its kind: `scrapbook.message(text, name, pictureFile)`.
 */
import { inject, Injectable, untracked } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { methodsOnDemand } from '../../platform/later';
import { EventsService } from '../../platform/events';
import { hasChanged, readBook, writeBook } from './book-text';
import {
  BUILDERS,
  NewEntry,
  SCRAPBOOK_PAGE_MAX,
  SCRAPBOOK_TEXT_MAX,
  SCRAPBOOK_TITLE_MAX,
  ScrapbookEntry,
  ScrapbookLeaf,
} from './entries';

export interface Placement {
  entry: ScrapbookEntry;
  x: number;
  y: number;
}

const VARIABLE = 'scrapbook';
/** Where a stored value goes that is no book. */
const SET_ASIDE = 'scrapbook_unreadable';

@Injectable({ providedIn: 'root' })
export class ScrapbookService {
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);

  private pages: ScrapbookLeaf[] | null = null;
  /** What the pages were read from, or last written as. */
  private text: unknown = null;
  /** Writes that are under way. */
  private writing = 0;
  private reading: Promise<ScrapbookLeaf[]> | null = null;
  private unreadable: unknown = null;

  private readonly keeping = methodsOnDemand(() => import('./keep/keeping').then(m => m.Keeping));

  /** Lets the player choose the page, and says how it went. */
  readonly keep = this.keeping('keep');
  readonly keepOn = this.keeping('keepOn');

  readonly photo = BUILDERS.photo;
  readonly profilePicture = BUILDERS.profilePicture;
  readonly message = BUILDERS.message;
  readonly post = BUILDERS.post;
  readonly badge = BUILDERS.badge;
  readonly face = BUILDERS.face;
  readonly link = BUILDERS.link;
  readonly story = BUILDERS.story;
  readonly communityStory = BUILDERS.communityStory;
  readonly song = BUILDERS.song;

  /** The pages themselves: they change with every operation. Fails when the book cannot be read; the next call tries anew. */
  async book(): Promise<ScrapbookLeaf[]> {
    if (this.pages && this.isCurrent()) return this.pages;
    this.reading ??= this.read().finally(() => (this.reading = null));
    return this.reading;
  }

  /**
   * The book with a page to begin on. That page is stored with the first change: whoever only looks must not write over
   * the book that another phone has given to the account.
   */
  async openBook(): Promise<ScrapbookLeaf[]> {
    const pages = await this.book();
    if (!pages.length) pages.push(newPage(''));
    return pages;
  }

  async addPage(title: string): Promise<ScrapbookLeaf> {
    const pages = await this.book();
    const page = newPage(title);
    pages.push(page);
    this.save();
    return page;
  }

  renamePage(page: ScrapbookLeaf, title: string): void {
    page.title = titleOf(title);
    this.save(page);
  }

  setTitleStyle(page: ScrapbookLeaf, style: string): void {
    assign(page, { titleStyle: style === 'marker' ? undefined : style });
    this.save(page);
  }

  setPaper(page: ScrapbookLeaf, paper: string): void {
    assign(page, { paper: paper === 'cream' ? undefined : paper });
    this.save(page);
  }

  async removePage(page: ScrapbookLeaf): Promise<void> {
    if (remove(await this.book(), page)) this.save();
  }

  /** Answers whether there was room for it. */
  async addEntry(page: ScrapbookLeaf, entry: NewEntry): Promise<boolean> {
    if (page.entries.length >= SCRAPBOOK_PAGE_MAX) return false;
    page.entries.push(withinLimits({ ...entry, key: newKey() }));
    this.save(page);
    return true;
  }

  /** A field that is changed to undefined goes. */
  updateEntry(entry: ScrapbookEntry, changes: Partial<ScrapbookEntry>): void {
    withinLimits(assign(entry, changes));
    this.save(this.pageOf(entry));
  }

  /** `raised` comes to lie on top. */
  placeEntries(page: ScrapbookLeaf, placements: readonly Placement[], raised?: ScrapbookEntry): void {
    for (const { entry, x, y } of placements) Object.assign(entry, { x: rounded(x, 10), y: rounded(y, 10) });
    if (raised && remove(page.entries, raised)) page.entries.push(raised);
    this.save(page);
  }

  turnEntry(entry: ScrapbookEntry, degrees: number): void {
    entry.r = rounded(degrees, 10);
    this.save(this.pageOf(entry));
  }

  sizeEntry(entry: ScrapbookEntry, scale: number): void {
    assign(entry, { s: Math.abs(scale - 1) <= 0.001 ? undefined : rounded(scale, 100) });
    this.save(this.pageOf(entry));
  }

  removeEntry(page: ScrapbookLeaf, entry: ScrapbookEntry): void {
    if (remove(page.entries, entry)) this.save(page);
  }

  private async read(): Promise<ScrapbookLeaf[]> {
    const stored = await this.varias.readVariable(VARIABLE);
    const pages = readBook(stored);
    this.text = stored;
    this.unreadable = pages ? null : stored;
    return (this.pages = pages ?? []);
  }

  /** The variable still holds what the pages do. */
  private isCurrent(): boolean {
    return this.writing > 0 || untracked(() => this.varias.vars[VARIABLE]) === this.text;
  }

  private pageOf(entry: ScrapbookEntry): ScrapbookLeaf | undefined {
    return this.pages?.find(({ entries }) => entries.includes(entry));
  }

  private save(changed?: ScrapbookLeaf): void {
    if (changed) hasChanged(changed);
    // What was never read must not be written over, nor what has come since.
    if (!this.pages || !this.isCurrent()) return;
    const aside = this.unreadable === null ? {} : { [`${SET_ASIDE}_${Date.now()}`]: this.unreadable };
    this.unreadable = null;
    const text = (this.text = writeBook(this.pages));
    this.writing++;
    void this.varias.writeTogether([{ key: VARIABLE, val: text }], () => aside).finally(() => this.writing--);
    this.events.publish('scrapbookChanged');
  }
}

/** To whole steps of 1/`parts`, halves upwards. */
export function rounded(value: number, parts: number): number {
  return Math.round(value * parts) / parts;
}

/** Cuts a text without leaving half of a character. */
export function cut(text: string, most: number): string {
  return text.length > most ? text.slice(0, most).replace(/[\uD800-\uDBFF]$/, '') : text;
}

function newPage(title: string): ScrapbookLeaf {
  return { key: newKey(), title: titleOf(title), entries: [] };
}

function titleOf(text: string): string {
  return cut(text.trim(), SCRAPBOOK_TITLE_MAX);
}

function withinLimits(entry: ScrapbookEntry): ScrapbookEntry {
  if (entry.kind === 'text' && entry.text) entry.text = cut(entry.text, SCRAPBOOK_TEXT_MAX);
  return entry;
}

function assign<T extends object>(record: T, changes: Partial<T>): T {
  Object.assign(record, changes);
  for (const key of Object.keys(changes) as (keyof T)[]) if (changes[key] === undefined) delete record[key];
  return record;
}

function remove<T>(list: T[], item: T): boolean {
  const place = list.indexOf(item);
  if (place >= 0) list.splice(place, 1);
  return place >= 0;
}

function newKey(): string {
  return Date.now().toString(36) + Math.random().toString(36).slice(2, 6);
}
