/**
 * The player's scrapbook. It is held in memory, and follows what the player's other phones change in it; every change
 * saves the whole book, and is told as "scrapbookChanged".
 *
 * A screen makes an item with the builder of its kind: `scrapbook.message(text, name, pictureFile)`.
 */
import { inject, Injectable, untracked } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { methodsOnDemand } from '../../platform/later';
import { EventsService } from '../../platform/events';
import { hasChanged, readBook, renewed, writeBook } from './book-text';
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

  private readonly pages: ScrapbookLeaf[] = [];
  /** What the pages were read from, or last written as; undefined until then. */
  private text: unknown;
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
    await this.varias.readVariable(VARIABLE);
    this.follow();
    return this.pages;
  }

  /**
   * The book with a page to begin on. That page is stored with the first change: whoever only looks must not write over
   * the book that another phone has given to the account.
   */
  async openBook(): Promise<ScrapbookLeaf[]> {
    await this.book();
    return this.openPages();
  }

  /** The same for who has opened it before. */
  openPages(): ScrapbookLeaf[] {
    this.follow();
    if (!this.pages.length) this.pages.push(newPage(''));
    return this.pages;
  }

  /** As the book is stored by now. Who draws it follows this. */
  stored(): unknown {
    return this.varias.vars[VARIABLE];
  }

  /** Another phone may have torn the page out meanwhile. */
  has(page: ScrapbookLeaf): boolean {
    this.follow();
    return this.pages.includes(page);
  }

  async addPage(title: string): Promise<ScrapbookLeaf> {
    await this.book();
    const page = newPage(title);
    await this.save(() => !!this.pages.push(page));
    return page;
  }

  renamePage(page: ScrapbookLeaf, title: string): void {
    void this.change(page, () => assign(page, { title: titleOf(title) }));
  }

  setTitleStyle(page: ScrapbookLeaf, style: string): void {
    void this.change(page, () => assign(page, { titleStyle: style === 'marker' ? undefined : style }));
  }

  setPaper(page: ScrapbookLeaf, paper: string): void {
    void this.change(page, () => assign(page, { paper: paper === 'cream' ? undefined : paper }));
  }

  async removePage(page: ScrapbookLeaf): Promise<void> {
    await this.book();
    await this.save(() => remove(this.pages, page));
  }

  /** Answers whether the page was there and had room for it. */
  async addEntry(page: ScrapbookLeaf, entry: NewEntry): Promise<boolean> {
    await this.book();
    return this.change(page, ({ entries }) => {
      return entries.length < SCRAPBOOK_PAGE_MAX && entries.push(withinLimits({ ...entry, key: newKey() }));
    });
  }

  /** A field that is changed to undefined goes. Answers whether the entry was still there. */
  updateEntry(entry: ScrapbookEntry, changes: Partial<ScrapbookEntry>): Promise<boolean> {
    return this.change(entry, () => withinLimits(assign(entry, changes)));
  }

  /** `raised` comes to lie on top. */
  placeEntries(page: ScrapbookLeaf, placements: readonly Placement[], raised?: ScrapbookEntry): void {
    void this.change(page, ({ entries }) => {
      for (const { entry, x, y } of placements) assign(entry, { x: rounded(x, 10), y: rounded(y, 10) });
      if (raised && remove(entries, raised)) entries.push(raised);
      return true;
    });
  }

  turnEntry(entry: ScrapbookEntry, degrees: number): void {
    void this.change(entry, () => assign(entry, { r: rounded(degrees, 10) }));
  }

  sizeEntry(entry: ScrapbookEntry, scale: number): void {
    const s = Math.abs(scale - 1) <= 0.001 ? undefined : rounded(scale, 100);
    void this.change(entry, () => assign(entry, { s }));
  }

  removeEntry(page: ScrapbookLeaf, entry: ScrapbookEntry): void {
    void this.change(page, ({ entries }) => remove(entries, entry));
  }

  /** Takes over what another phone has changed. Pages and items that are still there keep their records. */
  private follow(): void {
    const stored = untracked(() => this.stored());
    if (stored === this.text) return;
    const pages = readBook(stored);
    this.text = stored;
    this.unreadable = pages ? null : stored;
    this.pages.splice(0, Infinity, ...renewed(this.pages, pages ?? []));
  }

  /** Changes a page, or the one that an item lies on, unless another phone has taken it out. */
  private change(what: ScrapbookLeaf | ScrapbookEntry, work: (page: ScrapbookLeaf) => unknown): Promise<boolean> {
    return this.save(() => {
      const page = this.pages.find(page => page === what || page.entries.includes(what as ScrapbookEntry));
      if (!page || !work(page)) return false;
      hasChanged(page);
      return true;
    });
  }

  /** `work` changes the book as it is by then, and answers whether there is anything to save. */
  private async save(work: () => boolean): Promise<boolean> {
    const isSaved = await this.varias.writeTogether([{ key: VARIABLE, change: () => this.text }], () => {
      this.follow();
      if (!work()) return null;
      const aside = this.unreadable === null ? {} : { [`${SET_ASIDE}_${Date.now()}`]: this.unreadable };
      this.unreadable = null;
      this.text = writeBook(this.pages);
      return aside;
    });
    if (isSaved) this.events.publish('scrapbookChanged');
    return isSaved;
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
