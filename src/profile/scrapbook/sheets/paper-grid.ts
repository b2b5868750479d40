/** The papers to choose from. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { LocalizationService } from '../../../localization/localization';
import { cssUrl, mediaUrl } from '../../../platform/media';
import { PAPERS } from '../layout';

/**
 * Keeps no choice of its own: a click only emits the id, and the mark moves once the parent hands
 * the new id back through chosen. The order of PAPERS matters twice. The spoken number of a paper
 * is its index plus one, and 'pitch' is pushed to the first column, so it has to come right after
 * the light papers for the dark ones to begin a row there.
 */
@Component({
  selector: 'app-paper-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (paper of papers; track paper.id) {
      <button
        type="button"
        role="radio"
        [attr.data-paper]="paper.id"
        [attr.aria-label]="texts.scrapbook_paper + ' ' + ($index + 1)"
        [attr.aria-checked]="paper.id === chosen()"
        [class.first-dark]="paper.id === 'pitch'"
        [style.background-image]="paper.picture"
        (click)="chose.emit(paper.id)"
      ></button>
    }
  `,
  styles: `
    @use '../papers';

    :host {
      display: grid;
      grid-template-columns: repeat(6, 1fr);
      gap: 9px;
    }
    button {
      aspect-ratio: 1;
      min-height: 44px;
      border-radius: 12px;
      box-shadow:
        inset 0 0 0 1px rgb(128 128 128 / 34%),
        0 2px 5px rgb(0 0 0 / 16%);
      @include papers.grounds(0.5);

      background-position: center;
      background-size: cover;
    }
    [data-paper='graph'],
    [data-paper='lined'],
    [data-paper='cream'],
    [data-paper='blush'] {
      background-size: auto;
    }
    // The light ones have a row of their own.
    .first-dark {
      grid-column: 1;
    }
    [aria-checked='true'] {
      outline: 3px solid var(--blm-color-positive-1);
      outline-offset: 2px;
    }
  `,
  host: { role: 'radiogroup', '[attr.aria-label]': 'texts.scrapbook_paper' },
})
export class PaperGrid {
  protected readonly texts = inject(LocalizationService).texts;

  readonly chosen = input.required<string>();
  readonly chose = output<string>();

  /**
   * Worked out once, as PAPERS doesn't change with the inputs. A dark paper gets its thumbnail as
   * an inline style, so an id of 'x' leads to scrapbook_paper_x_thumb.jpg. For the light papers
   * and 'pitch' the null sets no inline style, which leaves the background to the stylesheet.
   */
  protected readonly papers = PAPERS.map(({ id, dark }) => ({
    id,
    picture: dark && id !== 'pitch' ? cssUrl(mediaUrl('images', `scrapbook_paper_${id}_thumb.jpg`)) : null,
  }));
}
