/** A rabbit that runs too fast through the story, and the way back to the conversation before. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { Card } from '../kit/card';
import { CardRow } from '../kit/card-row';
import { CloseCross } from '../kit/close-cross';

/**
 * The card only reports taps and leaves the decisions to the page around it. A click on the row
 * bubbles up to the card, so `returned` is followed by `tapped`.
 */
@Component({
  selector: 'blm-way-back-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Card, CardRow, CloseCross, IconComponent],
  template: `
    <blm-card night [text]="text()" (click)="tapped.emit()">
      <blm-icon night name="rabbit-running" animation="shake" />
      <blm-card-row
        icon="comments"
        iconAnimation="bounce"
        [text]="texts.previousConversation"
        (click)="returned.emit()"
      />
      <ng-content />
    </blm-card>
    <blm-close-cross (click)="closed.emit(); $event.stopPropagation()" />
  `,
  styles: `
    // Room for the cross, also above a card that fills the screen.
    :host {
      display: block;
      padding-block: 44px;
    }
    blm-icon {
      position: relative;
      font-size: 120px;
      --icon-delay: 0.5s;
      --icon-runs: 2;
    }
    blm-card-row {
      margin-top: 0.5rem;
      --icon-delay: 2.5s;
      --icon-runs: 1;
    }
  `,
})
export class WayBackCard {
  protected readonly texts = inject(LocalizationService).texts;

  readonly text = input.required<string>();
  /**
   * Lets the page know that a click came from inside the card. The same click travels on to the
   * page, which would otherwise take it for a tap beside the card.
   */
  readonly tapped = output();
  readonly returned = output();
  /**
   * The cross lies outside the card, so it sends no `tapped`. Its click is stopped there, or the
   * page would also handle it as a tap beside the card.
   */
  readonly closed = output();
}
