/** An author's sign: their initial, in a colour of its own. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { initialOf, linenOf } from '../../studio/pages/project/book';

/**
 * Screen readers skip the sign because of `aria-hidden`, so the author's name has to stand beside
 * it as text.
 */
@Component({
  selector: 'app-monogram',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', '[style.background-color]': 'color()' },
  template: `{{ initial() }}`,
  styles: `
    :host {
      display: grid;
      flex: none;
      place-items: center;
      width: min(2.75rem, 14vw);
      aspect-ratio: 1;
      border-radius: 50%;
      box-shadow: inset 0 0 0 1px rgb(255 255 255 / 18%);
      color: #fff;
      font-size: min(1.25rem, 6.5vw);
      font-weight: 700;
      line-height: 1;
    }
  `,
})
export class Monogram {
  /**
   * Both fields may be missing, so `initialOf` and `linenOf` have to cope with undefined.
   */
  readonly author = input.required<{ id?: string; n?: string }>();

  protected readonly initial = computed(() => initialOf(this.author().n));
  /**
   * Taken from the id and not the name: an author who takes another name may get a new letter but
   * keeps the colour.
   */
  protected readonly color = computed(() => linenOf(this.author().id));
}
