/** The sheets over the page: words, title, paper, and a page that is torn out. */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { NewEntry, SCRAPBOOK_CAPTION_MAX, SCRAPBOOK_TEXT_MAX, ScrapbookEntry, ScrapbookLeaf } from './entries';
import { draftOf } from '../../kit/draft';
import { PieceHand } from './piece-hand';
import { Leaves } from './leaves';
import { cut, ScrapbookService } from './scrapbook';

const TITLE_AFTER_MS = 250;

export interface WriteSheet {
  page: ScrapbookLeaf;
  /** None for new words. */
  entry: ScrapbookEntry | null;
  caption: boolean;
}

@Injectable()
export class Editing {
  /**
   * The sheets below hold the page record itself, not its key, so `has` can tell whether the book
   * still contains it.
   */
  private readonly scrapbook = inject(ScrapbookService);
  private readonly leaves = inject(Leaves);
  private readonly hand = inject(PieceHand);

  readonly titleSheet = signal<ScrapbookLeaf | null>(null);
  readonly paperSheet = signal<ScrapbookLeaf | null>(null);
  readonly tearSheet = signal<ScrapbookLeaf | null>(null);
  readonly writeSheet = signal<WriteSheet | null>(null);

  readonly titleDraft = draftOf(() => this.leaves.leaf()?.title ?? '');
  readonly textDraft = draftOf(() => this.written().text);
  readonly fontDraft = draftOf(() => this.written().font);
  /**
   * Captions get 40 characters and other words 240. The limit follows the open sheet, and with
   * none open it is the longer one.
   */
  readonly textMax = computed(() => (this.writeSheet()?.caption ? SCRAPBOOK_CAPTION_MAX : SCRAPBOOK_TEXT_MAX));
  /**
   * An empty caption may be saved, since that is how a caption is taken off a photo. Blank text
   * may not.
   */
  readonly canSave = computed(() => !!this.writeSheet()?.caption || !!this.textDraft().trim());

  /** What the piece says whose words are changed. */
  private readonly written = computed(() => {
    // The result is unused. Reading it makes this run again when the pieces change, because a
    // renewed book writes into the same entry records and `writeSheet` alone would show no change.
    this.leaves.pieces();
    const { entry, caption } = this.writeSheet() ?? {};
    const [text, font] = caption ? [entry?.caption, entry?.captionFont] : [entry?.text, entry?.font];
    return { text: text ?? '', font: font ?? 'pen' };
  });
  private titleTimer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    // Leaving the page counts as closing the sheets, so a typed title is still saved and a pending
    // title timer is stopped.
    inject(DestroyRef).onDestroy(() => this.closeSheets());
  }

  /**
   * A full page refuses new words, but an entry already on it can still be changed. For a photo
   * the words are its caption.
   */
  openWrite(entry: ScrapbookEntry | null = null): void {
    const { page } = this.leaves;
    if (!page || (!entry && this.leaves.leaf()?.isFull)) return;
    this.hand.pick(null);
    this.writeSheet.set({ page, entry, caption: entry?.kind === 'photo' });
    // `written` reads `writeSheet`, so the drafts can be filled only after the sheet is set.
    this.textDraft.set(this.written().text);
    this.fontDraft.set(this.written().font);
  }

  async saveWords(): Promise<void> {
    const sheet = this.writeSheet();
    if (!sheet || !this.canSave()) return;
    const text = this.textDraft().trim();
    const font = this.fontDraft();
    // A caption that was emptied becomes undefined, and `caption && font` then drops its font as
    // well.
    const caption = cut(text, SCRAPBOOK_CAPTION_MAX) || undefined;
    const words = sheet.caption ? { caption, captionFont: caption && font } : { text, font };
    // The sheet, text and font were read above because this clears `writeSheet`. The player does
    // not wait for the save.
    this.closeSheets();
    if (sheet.entry && (await this.scrapbook.updateEntry(sheet.entry, words))) return;
    // Reached for new words, or when the entry could not be updated. The spread entry overrides
    // `kind`, so a lost photo comes back as a photo with its new caption, while new words stay
    // `text`. With no words left, nothing is laid down.
    if (text) await this.layDown({ kind: 'text', ...sheet.entry, ...words }, sheet.page);
  }

  /** Another phone may have torn the page out or filled it. What was written finds its place all the same. */
  private async layDown(words: NewEntry, page: ScrapbookLeaf): Promise<void> {
    // First the page the words were meant for, then the one that was open when this began. Only if
    // both refuse is a new page made.
    for (const place of [page, this.leaves.page]) {
      if (place && (await this.scrapbook.addEntry(place, words))) return;
    }
    await this.scrapbook.addEntry(await this.scrapbook.addPage(''), words);
    this.leaves.turnToLast();
  }

  openTitle(page: ScrapbookLeaf): void {
    // The timer of `newPage` may fire after the player has turned to another page; the title sheet
    // then stays closed.
    if (page !== this.leaves.page) return;
    this.hand.pick(null);
    this.titleDraft.set(page.title);
    this.titleSheet.set(page);
  }

  openPapers(): void {
    this.hand.pick(null);
    this.paperSheet.set(this.leaves.page ?? null);
  }

  async newPage(): Promise<void> {
    const page = await this.scrapbook.addPage('');
    this.leaves.turnToLast();
    // `closeSheets` clears this timer, so a sheet closed within these 250 ms does not bring the
    // title sheet up afterwards.
    this.titleTimer = setTimeout(() => this.openTitle(page), TITLE_AFTER_MS);
  }

  async askTearOut(): Promise<void> {
    const { page } = this.leaves;
    this.hand.pick(null);
    // Only a page with something on it is asked about; an empty one goes at once.
    if (page?.entries.length) this.tearSheet.set(page);
    else if (page) await this.tearOut(page);
  }

  async tearOut(page: ScrapbookLeaf): Promise<void> {
    // Must come before the removal: with the page already gone, `closeSheets` would put a typed
    // title on a new page.
    this.closeSheets();
    await this.scrapbook.removePage(page);
  }

  /** What asks about a page that is gone closes. Words that are being written wait for another one. */
  followBook(): void {
    const page = this.titleSheet() ?? this.paperSheet() ?? this.tearSheet();
    if (page && !this.scrapbook.has(page)) this.closeSheets();
  }

  /** What was typed as a title is kept, however its sheet is left. */
  closeSheets(): void {
    clearTimeout(this.titleTimer);
    // Read before the loop below sets the signal to null.
    const titled = this.titleSheet();
    const title = this.titleDraft().trim();
    for (const sheet of [this.titleSheet, this.paperSheet, this.tearSheet, this.writeSheet]) sheet.set(null);
    if (!titled || title === this.leaves.leaf()?.title) return;
    // A page still in the book takes the title, even an empty one. For a page that is gone, only a
    // title with words in it starts a new page.
    if (this.scrapbook.has(titled)) this.scrapbook.renamePage(titled, title);
    else if (title) void this.scrapbook.addPage(title);
  }
}
