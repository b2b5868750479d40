/** Asks onto which page an item goes. Closes with a page that has room, or with the title of a new one. */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { ModalController } from '../../../platform/modal-controller';
import { BottomSheet } from '../../../kit/bottom-sheet';
import { FeltButtons } from '../../../kit/felt-buttons';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { cssUrl, mediaUrl } from '../../../platform/media';
import { SCRAPBOOK_PAGE_MAX, SCRAPBOOK_TITLE_MAX, ScrapbookLeaf } from '../entries';
import { paperOf } from '../layout';
import type { KeepChoice } from './keeping';

/**
 * Papers that are shown as one flat colour. `swatch` falls back to a thumbnail for an id that is
 * not listed here.
 */
const PLAIN_PAPERS: Readonly<Record<string, string>> = {
  cream: '#ede3cf',
  kraft: '#c6a073',
  graph: '#f6f3ea',
  lined: '#fbf8f0',
  blush: '#e8cfcb',
  pitch: '#000',
};

/**
 * A tap on a page and a typed title both end in `close`, whose argument becomes the result of the
 * modal. Cancelling dismisses it with no choice, and `Keeping.keep` then keeps nothing.
 */
@Component({
  selector: 'app-keep-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent],
  template: `
    <blm-bottom-sheet [heading]="texts.scrapbook_addTitle" (closed)="close()">
      @for (page of pages(); track page.key) {
        <button type="button" class="page" [class.full]="isFull(page)" (click)="choose(page)">
          <span class="swatch" [style.background]="swatch(page)"></span>
          <span class="words">
            <strong [class.untitled]="!page.title">{{ page.title || texts.scrapbook_untitled }}</strong>
            {{ count(page) }}
          </span>
          <blm-icon name="chevron-right" />
        </button>
      }
      <div class="new">
        <blm-icon name="pen-nib" />
        <input
          type="text"
          autocomplete="off"
          spellcheck="false"
          enterkeyhint="done"
          [maxLength]="titleMax"
          [placeholder]="texts.scrapbook_newPage"
          [attr.aria-label]="texts.scrapbook_newPage"
          [value]="title()"
          (input)="title.set($any($event.target).value)"
          (keydown.enter)="start()"
        />
        <button
          type="button"
          [class.ready]="!!title().trim()"
          [attr.aria-label]="texts.scrapbook_newPage"
          (click)="start()"
        >
          <blm-icon name="arrow-right" />
        </button>
      </div>
      <button type="button" class="cancel" (click)="close()">{{ texts.cancel }}</button>
    </blm-bottom-sheet>
  `,
  styleUrl: './keep-sheet.scss',
  hostDirectives: [FeltButtons],
})
export class KeepSheetComponent {
  private readonly modals = inject(ModalController);
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly titleMax = SCRAPBOOK_TITLE_MAX;
  protected readonly title = signal('');

  readonly pages = input.required<readonly ScrapbookLeaf[]>();

  /**
   * Full pages stay in the list and their buttons are not disabled, so the tap is ignored here and
   * the sheet stays open.
   */
  protected choose(page: ScrapbookLeaf): void {
    if (!this.isFull(page)) this.close({ page });
  }

  /**
   * Runs for the enter key and for the arrow button. A title of spaces alone is ignored, so a
   * `title` choice is never empty.
   */
  protected start(): void {
    const title = this.title().trim();
    if (title) this.close({ title });
  }

  protected close(choice?: KeepChoice): void {
    void this.modals.dismiss(choice);
  }

  /**
   * True from 24 entries on, and also for a stored page that holds more.
   */
  protected isFull = ({ entries }: ScrapbookLeaf) => entries.length >= SCRAPBOOK_PAGE_MAX;

  /**
   * Being full goes before the number: 24 entries give the full text, 23 put "23" in place of
   * `[n]`, and 1 has its own wording. An empty page uses the plural with 0.
   */
  protected count(page: ScrapbookLeaf): string {
    const { scrapbook_pageFull, scrapbook_itemsOne, scrapbook_items } = this.texts;
    if (this.isFull(page)) return scrapbook_pageFull;
    return page.entries.length === 1 ? scrapbook_itemsOne : scrapbook_items.replace('[n]', String(page.entries.length));
  }

  /**
   * Returns a value for the CSS `background` shorthand, which takes either a colour or an image
   * with position and size. `cream` gives `#ede3cf`; an id without a colour gives its
   * `_thumb.jpg`, centred and covering. The address is built only in that second case.
   */
  protected swatch({ paper }: ScrapbookLeaf): string {
    const id = paperOf(paper);
    const picture = () => `${cssUrl(mediaUrl('images', `scrapbook_paper_${id}_thumb.jpg`))} center / cover`;
    return PLAIN_PAPERS[id] ?? picture();
  }
}
