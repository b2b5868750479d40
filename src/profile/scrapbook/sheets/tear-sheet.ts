/** Asks before a page goes with all that lies on it. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { BottomSheet } from '../../../kit/bottom-sheet';
import { CardButton } from '../../../kit/card-button';
import { IconComponent } from '../../../kit/icon';
import { LocalizationService } from '../../../localization/localization';

/**
 * Only asks and deletes nothing: the parent tears the page out on tornOut and removes this sheet
 * after either answer. Closing the bottom sheet counts as a no, just like the cancel button, so a
 * page can't be lost by dismissing the question.
 */
@Component({
  selector: 'app-tear-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, CardButton, IconComponent],
  template: `
    <blm-bottom-sheet [heading]="texts.scrapbook_deleteTitle" (closed)="cancelled.emit()">
      <p>{{ text() }}</p>
      <blm-card-button color="--DANGER" (click)="tornOut.emit()">
        <blm-icon name="trash-can" /> {{ texts.scrapbook_delete }}
      </blm-card-button>
      <blm-card-button look="--LESS" color="--POSITIVE" (click)="cancelled.emit()">{{ texts.cancel }}</blm-card-button>
    </blm-bottom-sheet>
  `,
  styles: `
    p {
      margin: -0.25rem 4px 1.25rem;
      color: var(--quiet-text);
      line-height: 1.5;
    }
    blm-icon {
      margin-right: 0.35em;
      vertical-align: -0.12em;
    }
    blm-card-button + blm-card-button {
      margin-top: 10px;
    }
  `,
  host: { 'animate.leave': 'sheet-leaves' },
})
export class TearSheet {
  protected readonly texts = inject(LocalizationService).texts;

  readonly count = input.required<number>();
  readonly tornOut = output();
  readonly cancelled = output();

  /**
   * One piece has a sentence of its own, without a number. Other counts fill the '[n]' of the
   * general text, so 3 puts "3" in its place, and 0 takes this way too. A string pattern in
   * replace() changes the first '[n]' alone, so a translation may hold the mark once.
   */
  protected readonly text = computed(() =>
    this.count() === 1
      ? this.texts.scrapbook_deleteTextOne
      : this.texts.scrapbook_deleteText.replace('[n]', String(this.count())),
  );
}
