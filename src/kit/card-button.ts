/** A large button on a card. The card hears its ordinary click. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'blm-card-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<button type="button" [class]="[color(), look()]"><ng-content /></button>`,
  styles: `
    @use '../styles/card';

    :host {
      display: block;
    }
    button {
      @include card.button;
    }
    .--LESS {
      @include card.plain-button;
    }
  `,
})
export class CardButton {
  readonly color = input('--WARNING');
  /** "--LESS" is less prominent. */
  readonly look = input('');
}
