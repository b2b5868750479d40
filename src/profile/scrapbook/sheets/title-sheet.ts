/** Title, lettering and paper of a page. What is chosen shows at once on the page behind. */
import { ChangeDetectionStrategy, Component, inject, input, model, output } from '@angular/core';
import { BottomSheet } from '../../../kit/bottom-sheet';
import { CardButton } from '../../../kit/card-button';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';
import { SCRAPBOOK_TITLE_MAX } from '../entries';
import { TITLE_STYLES } from '../layout';
import { LeafView } from '../leaves';
import { PaperGrid } from './paper-grid';

/**
 * There is no way to cancel here, since each change goes out the moment it is made. Enter in the
 * field, the button and the closing of the bottom sheet all end in done, which carries no data
 * because the parent has everything by then.
 */
@Component({
  selector: 'app-title-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, CardButton, IconComponent, PaperGrid],
  template: `
    <blm-bottom-sheet [label]="texts.scrapbook_titleSheet" (closed)="done.emit()">
      <label>
        <blm-icon name="pen" />
        <input
          type="text"
          autocomplete="off"
          spellcheck="false"
          enterkeyhint="done"
          [attr.maxlength]="titleMax"
          [attr.aria-label]="texts.scrapbook_titlePlaceholder"
          [placeholder]="texts.scrapbook_titlePlaceholder"
          [value]="title()"
          (input)="title.set($any($event.target).value)"
          (keydown.enter)="done.emit()"
        />
      </label>
      <div class="styles" role="radiogroup" [attr.aria-label]="texts.scrapbook_lettering">
        @for (style of styles; track style) {
          <button
            type="button"
            role="radio"
            [attr.aria-checked]="style === leaf().titleStyle"
            [attr.aria-label]="texts.scrapbook_lettering + ' ' + ($index + 1)"
            (click)="styleChosen.emit(style)"
          >
            <span [attr.data-lettering]="style">Aa</span>
          </button>
        }
      </div>
      <app-paper-grid [chosen]="leaf().paper" (chose)="paperChosen.emit($event)" />
      <blm-card-button color="--POSITIVE" (click)="done.emit()">{{ texts.scrapbook_done }}</blm-card-button>
    </blm-bottom-sheet>
  `,
  styleUrl: './title-sheet.scss',
  host: { 'animate.leave': 'sheet-leaves' },
})
export class TitleSheet {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly styles = TITLE_STYLES;
  /**
   * As the maxlength attribute this limits what the player types. It doesn't shorten a longer
   * title that comes in through the model.
   */
  protected readonly titleMax = SCRAPBOOK_TITLE_MAX;

  /**
   * The marks on lettering and paper are read from this leaf and not from the last click. The
   * parent has to answer styleChosen and paperChosen with a new leaf, or the old choice stays
   * marked.
   */
  readonly leaf = input.required<LeafView>();
  /**
   * Written on each input event, so a parent that binds it both ways sees the title letter by
   * letter.
   */
  readonly title = model.required<string>();
  readonly styleChosen = output<string>();
  readonly paperChosen = output<string>();
  readonly done = output();
}
