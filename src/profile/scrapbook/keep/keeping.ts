/** How an item reaches the scrapbook from anywhere in the game: onto its only page, or onto the one that the player picks. */
import { inject, Injectable } from '@angular/core';
import { ModalController } from '../../../platform/modal-controller';
import { randomHex } from '../../../account/device-account';
import { keepFocus, TICKETS_TOAST } from '../../../alerts/card-modals';
import { BOTTOM_SHEET } from '../../../kit/bottom-sheet';
import { Sheets } from '../../../kit/open-sheet';
import { LocalizationService } from '../../../localization/localization';
import { VibrationService } from '../../../shell/vibration';
import { NewEntry, ScrapbookLeaf } from '../entries';
import { ScrapbookService } from '../scrapbook';
import type { KeepNews } from './keep-toast';

/** An existing page with room, or the title of a new one. */
export type KeepChoice = { page: ScrapbookLeaf } | { title: string };

const KEEP_VIBRATION_MS = 15;

/**
 * Shown in the toast when the item has no picture. A kind that is not listed gives undefined, and
 * the toast falls back to its book.
 */
const ICONS: Readonly<Record<string, string>> = {
  message: 'comment',
  text: 'pen-nib',
  song: 'music',
  post: 'image',
  photo: 'image',
  badge: 'award',
  story: 'book-open',
  face: 'user',
  link: 'link',
};

/**
 * `keep` settles on a page, `keepOn` lays the item there and `tell` reports the outcome. If the
 * page has vanished by then, `keepOn` hands the item back to `keep`, which reads the book anew.
 */
@Injectable({ providedIn: 'root' })
export class Keeping {
  private readonly scrapbook = inject(ScrapbookService);
  private readonly sheets = inject(Sheets);
  private readonly modals = inject(ModalController);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  async keep(entry: NewEntry): Promise<void> {
    void this.vibration.vibrate(KEEP_VIBRATION_MS);
    // Awaited first, because the messages and the sheet's label below are read from `texts`.
    await this.localization.complete();
    let pages: ScrapbookLeaf[];
    try {
      pages = await this.scrapbook.book();
    } catch {
      return this.tell({ heading: this.texts.scrapbook_notAdded, text: this.texts.scrapbook_shareFailedText });
    }
    // A single page is used without asking, even a full one, and `keepOn` then says so. No pages,
    // or two and more, open the sheet; with none it offers only the title field.
    if (pages.length === 1) return this.keepOn(pages[0], entry);
    const choice = await this.sheets.open<KeepChoice>(() => import('./keep-sheet').then(m => m.KeepSheetComponent), {
      ...BOTTOM_SHEET,
      label: this.texts.scrapbook_addTitle,
      inputs: { pages },
    });
    // Without a choice nothing is kept or said. A title makes its page first, and the item
    // follows.
    if (choice) await this.keepOn('page' in choice ? choice.page : await this.scrapbook.addPage(choice.title), entry);
  }

  async keepOn(page: ScrapbookLeaf, entry: NewEntry): Promise<void> {
    // False both for a full page and for one that is gone; `has` tells the two apart.
    const isAdded = await this.scrapbook.addEntry(page, entry);
    // Another phone has torn it out meanwhile.
    if (!isAdded && !this.scrapbook.has(page)) return this.keep(entry);
    const { scrapbook_added, scrapbook_pageIsFull, scrapbook_fullText, scrapbook_untitled } = this.texts;
    const name = page.title || scrapbook_untitled;
    if (!isAdded) {
      // The name comes from a function because `replace` gives `$` sequences in a plain string a
      // special meaning: a page titled `$&` would otherwise show as `[page]`.
      return this.tell({ heading: scrapbook_pageIsFull, text: scrapbook_fullText.replace('[page]', () => name) });
    }
    await this.tell({
      heading: scrapbook_added,
      text: name,
      picture: pictureOf(entry),
      contain: entry.kind === 'badge',
      icon: ICONS[entry.kind],
    });
  }

  /** At once, over whatever is open. */
  async tell(news: KeepNews): Promise<void> {
    const { KeepToastComponent } = await import('./keep-toast');
    // Each toast gets its own id, so one can open while another is still up. The component
    // receives the same id as `modalId`.
    const id = `keep-toast-${randomHex()}`;
    const toast = await this.modals.create({
      ...TICKETS_TOAST,
      id,
      component: KeepToastComponent,
      componentProps: { news, modalId: id },
      htmlAttributes: { 'aria-label': news.heading },
    });
    keepFocus(toast);
    await toast.present();
  }
}

/**
 * Messages and links show their sender, and a post does so only if it has no picture of its own.
 * The player's own message carries no avatar, so this gives undefined and the toast shows the
 * `comment` icon.
 */
function pictureOf({ kind, src, avatar }: NewEntry): string | undefined {
  if (kind === 'message' || kind === 'link') return avatar;
  if (kind === 'post') return src ?? avatar;
  return ['photo', 'song', 'badge', 'story', 'face'].includes(kind) ? src : undefined;
}
