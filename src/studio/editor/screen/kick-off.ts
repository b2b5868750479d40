/** What stands where the first line will stand. Makers get a word from town. */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WORDS } from '../../words';

/**
 * Shows one of two texts: the quote with its author for makers, otherwise the plain words for an
 * empty scene.
 */
@Component({
  selector: 'app-kick-off',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isMaker()) {
      <blockquote>{{ words.kickOff.quote }}</blockquote>
      <p>{{ words.kickOff.author }}</p>
    } @else {
      <p>{{ words.empty }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 0.75rem;
      margin: auto;
      padding: 2rem;
      max-width: 22rem;
      text-align: center;
      text-wrap: balance;
    }
    blockquote {
      margin: 0;
      font-size: 1.375rem;
      font-weight: 600;
      line-height: 1.35;
    }
    p {
      margin: 0;
      color: var(--card-text);
      line-height: 1.4;
    }
  `,
})
export class KickOff {
  /**
   * The transform lets the bare attribute count as true, while the text "false" counts as false.
   * Left out, it stays false.
   */
  readonly isMaker = input(false, { transform: booleanAttribute });
  /**
   * A template reaches only members of its class, so the imported constant is held here.
   */
  protected readonly words = WORDS.editor;
}
