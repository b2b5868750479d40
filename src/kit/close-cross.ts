/** The large cross in the corner of the screen, beside a card. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconComponent } from './icon';
import { LocalizationService } from '../localization/localization';

/**
 * It has no output of its own: a click on the button bubbles up to the host element, where the
 * parent can listen. Both offsets add the screen's inset to 0.5rem, so the cross stays clear of
 * it.
 */
@Component({
  selector: 'blm-close-cross',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `<button type="button" [attr.aria-label]="texts.close"><blm-icon name="xmark" /></button>`,
  styles: `
    button {
      position: absolute;
      top: calc(var(--inset-top) + 0.5rem);
      right: calc(var(--inset-right) + 0.5rem);
      display: grid;
      place-items: center;
      width: 52px;
      height: 52px;
      border-radius: 50%;
      color: var(--blm-contrast-text);
      font-size: 32px;
    }
  `,
})
export class CloseCross {
  /**
   * Gives the button its spoken name, as the icon inside is hidden from screen readers.
   */
  protected readonly texts = inject(LocalizationService).texts;
}
