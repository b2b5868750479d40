/** The sheets over the page: words, title, paper, and a page that is torn out. */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { NewEntry, SCRAPBOOK_CAPTION_MAX, SCRAPBOOK_TEXT_MAX, ScrapbookEntry, ScrapbookLeaf } from './entries';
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
  private readonly scrapbook = inject(ScrapbookService);
  private readonly leaves = inject(Leaves);
  private readonly hand = inject(PieceHand);

  readonly titleSheet = signal<ScrapbookLeaf | null>(null);
  readonly paperSheet = signal<ScrapbookLeaf | null>(null);
  readonly tearSheet = signal<ScrapbookLeaf | null>(null);
  readonly writeSheet = signal<WriteSheet | null>(null);

  readonly titleDraft = signal('');
  readonly textDraft = signal('');
  readonly fontDraft = signal('pen');
  readonly textMax = computed(() => (this.writeSheet()?.caption ? SCRAPBOOK_CAPTION_MAX : SCRAPBOOK_TEXT_MAX));
  readonly canSave = computed(() => !!this.writeSheet()?.caption || !!this.textDraft().trim());

  private titleTimer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.closeSheets());
  }

  openWrite(entry: ScrapbookEntry | null = null): void {
    const { page } = this.leaves;
    if (!page || (!entry && this.leaves.leaf()?.isFull)) return;
    this.hand.pick(null);
    const caption = entry?.kind === 'photo';
    this.textDraft.set((caption ? entry.caption : entry?.text) ?? '');
    this.fontDraft.set((caption ? entry.captionFont : entry?.font) ?? 'pen');
    this.writeSheet.set({ page, entry, caption });
  }

  saveWords(): void {
    const sheet = this.writeSheet();
    if (!sheet || !this.canSave()) return;
    const text = this.textDraft().trim();
    const font = this.fontDraft();
    if (sheet.caption) {
      const caption = cut(text, SCRAPBOOK_CAPTION_MAX) || undefined;
      this.scrapbook.updateEntry(sheet.entry!, { caption, captionFont: caption && font });
    } else if (sheet.entry) {
      this.scrapbook.updateEntry(sheet.entry, { text, font });
    } else {
      const words: NewEntry = { kind: 'text', text, font };
      void this.scrapbook.addEntry(sheet.page, words);
    }
    this.closeSheets();
  }

  openTitle(page: ScrapbookLeaf): void {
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
    this.leaves.turnTo(this.leaves.count() - 1);
    this.titleTimer = setTimeout(() => this.openTitle(page), TITLE_AFTER_MS);
  }

  async askTearOut(): Promise<void> {
    const { page } = this.leaves;
    this.hand.pick(null);
    if (page?.entries.length) this.tearSheet.set(page);
    else if (page) await this.tearOut(page);
  }

  async tearOut(page: ScrapbookLeaf): Promise<void> {
    this.closeSheets();
    await this.scrapbook.removePage(page);
    if (!this.leaves.count()) await this.scrapbook.addPage('');
    this.leaves.turnAfterTearing();
  }

  /** What was typed as a title is kept, however its sheet is left. */
  closeSheets(): void {
    clearTimeout(this.titleTimer);
    const titled = this.titleSheet();
    for (const sheet of [this.titleSheet, this.paperSheet, this.tearSheet, this.writeSheet]) sheet.set(null);
    if (titled && titled.title !== this.titleDraft().trim()) this.scrapbook.renamePage(titled, this.titleDraft());
  }
}
