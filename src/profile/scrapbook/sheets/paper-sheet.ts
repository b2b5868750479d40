/** The papers alone, for the page that is open. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { BottomSheet } from '../../../kit/bottom-sheet';
import { CardButton } from '../../../kit/card-button';
import { LocalizationService } from '../../../localization/localization';
import { PaperGrid } from './paper-grid';

/**
 * Passes the choice of the grid straight on and stays open, so several papers can be tried in a
 * row. The class in animate.leave is put on when the parent removes the sheet, and Angular keeps
 * the element until that animation has ended.
 */
@Component({
  selector: 'app-paper-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, CardButton, PaperGrid],
  template: `
    <blm-bottom-sheet [label]="texts.scrapbook_paper" (closed)="done.emit()">
      <app-paper-grid [chosen]="chosen()" (chose)="chose.emit($event)" />
      <blm-card-button color="--POSITIVE" (click)="done.emit()">{{ texts.scrapbook_done }}</blm-card-button>
    </blm-bottom-sheet>
  `,
  styles: `
    blm-card-button {
      margin-top: 18px;
    }
  `,
  host: { 'animate.leave': 'sheet-leaves' },
})
export class PaperSheet {
  protected readonly texts = inject(LocalizationService).texts;

  readonly chosen = input.required<string>();
  readonly chose = output<string>();
  /**
   * Comes from the button and from the closing of the bottom sheet alike; the parent then has to
   * take the sheet away.
   */
  readonly done = output();
}
