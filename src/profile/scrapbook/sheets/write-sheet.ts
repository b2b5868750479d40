/** Words for the page, or for the white strip of a photo. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  model,
  output,
} from '@angular/core';
import { BottomSheet } from '../../../kit/bottom-sheet';
import { CardButton } from '../../../kit/card-button';
import { LocalizationService } from '../../../localization/localization';
import { CAPTION_FONTS, SCRAPBOOK_FONTS } from '../layout';

/**
 * Text and font are models and change in the parent while the player is still writing. The two
 * outputs only say how the sheet ended, so a parent that binds both ways has to keep the old
 * values itself if cancelled is to bring them back.
 */
@Component({
  selector: 'app-write-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, CardButton],
  template: `
    <blm-bottom-sheet [label]="texts.scrapbook_write" (closed)="cancelled.emit()">
      <textarea
        spellcheck="true"
        [attr.data-hand]="font()"
        [attr.data-note]="font()"
        [attr.maxlength]="textMax()"
        [attr.aria-label]="placeholder()"
        [placeholder]="placeholder()"
        [rows]="caption() ? 2 : 4"
        [value]="text()"
        (input)="text.set($any($event.target).value)"
      ></textarea>
      <div class="fonts" role="radiogroup" [attr.aria-label]="texts.scrapbook_lettering">
        @for (choice of fonts(); track choice) {
          <button type="button" role="radio" [attr.aria-checked]="choice === font()" (click)="font.set(choice)">
            <span [attr.data-hand]="choice">{{ texts['scrapbook_font_' + choice] }}</span>
          </button>
        }
      </div>
      <blm-card-button color="--POSITIVE" [look]="canSave() ? '' : '--LESS'" (click)="saved.emit()">{{
        texts.scrapbook_done
      }}</blm-card-button>
      <button type="button" class="cancel" (click)="cancelled.emit()">{{ texts.cancel }}</button>
    </blm-bottom-sheet>
  `,
  styleUrl: './write-sheet.scss',
  host: { 'animate.leave': 'sheet-leaves' },
})
export class WriteSheetCard {
  /**
   * Widened to plain string keys because the template puts the name of a font's text together at
   * run time. The compiler therefore can't tell when a font in the lists has no text.
   */
  protected readonly texts = inject(LocalizationService).texts as Record<string, string>;

  readonly caption = input(false);
  readonly textMax = input.required<number>();
  /**
   * Changes the look of the button and nothing else. A tap emits saved either way, so the parent
   * decides whether there is something to save.
   */
  readonly canSave = input(false);
  readonly text = model.required<string>();
  readonly font = model.required<string>();
  readonly saved = output();
  readonly cancelled = output();

  constructor() {
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The textarea doesn't exist yet while the constructor runs, hence the wait for the first
    // render. It must stay outside any condition in the template, as the lookup counts on finding
    // it. Without preventScroll the browser could scroll the page to bring the field into view.
    afterNextRender(() => field.querySelector('textarea')!.focus({ preventScroll: true }));
  }

  /**
   * Feeds the row of buttons only. A font that isn't in the list for this case leaves all of them
   * unmarked and is not replaced.
   */
  protected readonly fonts = computed(() => (this.caption() ? CAPTION_FONTS : SCRAPBOOK_FONTS));
  protected readonly placeholder = computed(() =>
    this.caption() ? this.texts['scrapbook_captionPlaceholder'] : this.texts['scrapbook_textPlaceholder'],
  );
}
