/** A card in the lists of the older page: a picture above, words and buttons below. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * Content with the attribute `above` is projected outside the padded `div`, so a picture reaches
 * the edges of the card and is clipped there. All other content follows the title and the text.
 */
@Component({
  selector: 'app-legacy-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <ng-content select="[above]" />
    <div>
      @if (title()) {
        <h2>{{ title() }}</h2>
      }
      @if (text()) {
        <p>{{ text() }}</p>
      }
      <ng-content />
    </div>
  `,
  styles: `
    @use '../../styles/card';

    :host {
      display: block;
      margin: 16px 16px 0;
      overflow: hidden;
      @include card.surface;
      box-shadow: 0 2px 10px rgb(0 0 0 / 12%);
    }
    div {
      display: grid;
      gap: 0.75rem;
      padding: 1.25rem 20px;
    }
    h2 {
      @include card.title;
      font-size: min(1.25rem, 10vw);
    }
    p {
      @include card.text;
    }
  `,
})
export class LegacyCard {
  /**
   * An empty string counts as absent: the template then leaves out the heading or paragraph, and
   * no gap remains.
   */
  readonly title = input('');
  readonly text = input('');
}
