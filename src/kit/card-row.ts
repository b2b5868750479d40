/** A choice that stands in a list on a card. The card hears its ordinary click. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from './icon';

/**
 * There is no output for the tap: the native click bubbles from the inner button to whoever
 * listens on `blm-card-row`. The label takes the width that the icons leave and may shrink below
 * its content, so long words do not push the chevron out.
 */
@Component({
  selector: 'blm-card-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <button type="button" [class]="color()">
      @if (icon()) {
        <blm-icon [name]="icon()" [animation]="iconAnimation()" />
      }
      <span class="label">
        {{ text() }}
        @if (subtext()) {
          <small>{{ subtext() }}</small>
        }
      </span>
      <blm-icon class="chevron" name="chevron-right" />
    </button>
  `,
  styles: `
    @use '../styles/card';

    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 3.5rem;
      padding: 0.75rem 12px;
      padding-inline-start: 16px;
      border-radius: 1rem;
      background: var(--blm-item-active);
      color: var(--tone-ink, var(--blm-contrast-text));
      font-size: min(1.125rem, 7vw);
      font-weight: 600;
      line-height: 1.3;
      text-align: start;
      transition: transform 0.12s;
    }
    button:active {
      transform: scale(0.98);
    }
    blm-icon {
      font-size: min(1.375rem, 28px);
    }
    .label {
      flex: 1;
      min-width: 0;
      @include card.long-words;
    }
    // Some labels are written to stand within a sentence.
    .label::first-letter {
      text-transform: uppercase;
    }
    small {
      display: block;
      margin-top: 0.125rem;
      color: var(--card-text);
      font-size: 0.8125rem;
      font-weight: 400;
    }
    .chevron {
      font-size: 0.75rem;
      opacity: 0.6;
    }
  `,
})
export class CardRow {
  readonly text = input.required<string>();
  /**
   * While empty, no `small` element is made, so its margin takes no room.
   */
  readonly subtext = input('');
  readonly icon = input('');
  /**
   * Goes to the leading icon only, and so does nothing while `icon` is empty.
   */
  readonly iconAnimation = input('');
  /**
   * Becomes the class of the inner button. The text takes its color from `--tone-ink` where that
   * is set, otherwise from `--blm-contrast-text`.
   */
  readonly color = input('');
}
