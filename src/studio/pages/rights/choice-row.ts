/** A box to tick, with what it means. The page hears its ordinary click. */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../../../kit/icon';

@Component({
  selector: 'app-choice-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" role="checkbox" [attr.aria-checked]="checked()">
      <span>
        {{ text() }} <small>{{ subtext() }}</small>
      </span>
      <blm-icon [name]="checked() ? 'square-check' : 'square'" />
    </button>
  `,
  styles: `
    @use '../../desk';

    :host {
      --tone: var(--blm-color-positive-1);
      display: block;
    }
    :host(.admin) {
      --tone: var(--blm-color-danger-1);
    }
    :host(.collab) {
      --tone: var(--blm-color-warning-1);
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
    blm-icon {
      flex: none;
      font-size: min(1.5rem, 32px);
      opacity: 0.35;
    }
    [aria-checked='true'] {
      border-color: var(--tone);

      blm-icon {
        color: var(--tone);
        opacity: 1;
      }
    }
  `,
})
export class ChoiceRow {
  readonly text = input.required<string>();
  readonly subtext = input('');
  readonly checked = input(false, { transform: booleanAttribute });
}
