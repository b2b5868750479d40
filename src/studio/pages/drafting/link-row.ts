/** A place outside the game, by its title and address. The page hears its ordinary click. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../../../kit/icon';

/**
 * There is no output for the tap: the click on the inner button bubbles up to the host element,
 * where the page listens with `(click)`. Stopping it in here would leave the row dead.
 */
@Component({
  selector: 'app-link-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button">
      <span>
        {{ link().t }} <small>{{ link().l }}</small>
      </span>
      <blm-icon name="arrow-up-right-from-square" />
    </button>
  `,
  styles: `
    @use '../../desk';
    @use '../../../styles/card';

    :host {
      display: block;
    }
    button {
      @include desk.row;
      flex-wrap: nowrap;
      width: 100%;
    }
    span {
      flex: 1;
      min-width: 0;
    }
    small {
      @include desk.note;
      @include card.lines(2);
      overflow-wrap: anywhere;
    }
    blm-icon {
      flex: none;
      font-size: min(1.125rem, 24px);
      opacity: 0.65;
    }
  `,
})
export class LinkRow {
  /**
   * Asks for no more than `t` and `l`, so a stored link and a tool both fit.
   */
  readonly link = input.required<{ t: string; l: string }>();
}
