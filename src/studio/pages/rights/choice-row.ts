/** A box to tick, with what it means. The page hears its ordinary click. */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../../../kit/icon';

/**
 * Has no output and keeps no state. The click of the inner button bubbles up to the host, where
 * the parent listens with `(click)`, and the tick changes only when the parent passes a new
 * `checked`. `aria-checked` also carries the styling, so the look and what is announced cannot
 * differ.
 */
@Component({
  selector: 'app-choice-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" role="checkbox" [class]="color()" [attr.aria-checked]="checked()">
      <span>
        {{ text() }} <small>{{ subtext() }}</small>
      </span>
      <i>
        @if (checked()) {
          <blm-icon name="check" />
        }
      </i>
    </button>
  `,
  styles: `
    @use '../../desk';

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
      display: block;
    }
    i {
      display: grid;
      flex: none;
      place-items: center;
      width: min(1.625rem, 36px);
      aspect-ratio: 1;
      border: 2px solid var(--card-text);
      border-radius: 28%;
      font-size: min(1rem, 22px);
    }
    [aria-checked='true'] {
      border-color: var(--tone-ink);

      i {
        border-color: var(--tone-ink);
        background: var(--tone);
        color: var(--on-tone);
      }
    }
  `,
})
export class ChoiceRow {
  readonly text = input.required<string>();
  readonly subtext = input('');
  /**
   * Set as a class on the button; despite its dashes it is not used as a custom property here.
   */
  readonly color = input('--POSITIVE');
  /**
   * The bare attribute `checked` counts as true, and the text "false" as false.
   */
  readonly checked = input(false, { transform: booleanAttribute });
}
