/** Says that nothing was found in this story world, and leads to the others. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';

/**
 * An empty `world` chooses the plain text `nothing`; otherwise a sentence is put together around
 * the title and the button.
 */
@Component({
  selector: 'app-no-finds',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <blm-icon [name]="icon()" />
    <p role="status">
      @if (world()) {
        {{ before() }}{{ localization.quoted(world()) }}{{ after() }}
        <button type="button" (click)="switched.emit()">{{ link() }}</button>
        {{ end() }}
      } @else {
        {{ nothing() }}
      }
    </p>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 1.25rem;
      padding: 12vh 2rem 2rem;
      text-align: center;
    }
    blm-icon {
      font-size: 3rem;
      color: var(--blm-contrast-text-least);
    }
    p {
      max-width: 21rem;
      margin: 0;
      line-height: 1.6;
      text-wrap: pretty;
    }
    button {
      min-height: 44px;
      margin: -0.75rem 0;
      font-weight: 600;
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
  `,
})
export class NoFinds {
  protected readonly localization = inject(LocalizationService);

  readonly icon = input.required<string>();
  /** The title of this one, if there are others. */
  readonly world = input('');
  /**
   * The sentence comes in pieces because the title and a button stand within it: `before`, the
   * quoted title, `after`, the button with `link`, `end`. Each language can so place both where
   * its grammar wants them. The pieces are shown only where `world` has a title.
   */
  readonly before = input('');
  readonly after = input('');
  readonly link = input('');
  readonly end = input('');
  readonly nothing = input('');
  /**
   * Tells that the button was pressed. Changing the world is left to whoever listens.
   */
  readonly switched = output<void>();
}
