/** Pictures to choose from, with their names below where they have some. */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/**
 * The id is the tracking key of the list and is also compared with the chosen one, so it has to be
 * unique within a grid: two pictures with the same id would both look chosen.
 */
export interface GridPicture {
  id: string;
  src: string;
  /** What a screen reader calls it. */
  label: string;
}

/**
 * The grid keeps no selection of its own. A click emits the picture, and the outline moves when
 * the parent passes a new chosen id; a parent that ignores the event leaves the mark where it was.
 */
@Component({
  selector: 'app-picture-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.round]': 'round()', '[class.wide]': 'wide()' },
  template: `
    @for (picture of pictures(); track picture.id) {
      <button type="button" [attr.aria-pressed]="picture.id === chosen()" (click)="picked.emit(picture)">
        <!-- Small pictures are light: fetched while the player scrolls, they would hold the screen up. -->
        <img
          decoding="async"
          draggable="false"
          [attr.loading]="wide() ? 'lazy' : null"
          [src]="picture.src"
          [alt]="named() ? '' : picture.label"
        />
        @if (named()) {
          <span>{{ picture.label }}</span>
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(4.75rem, 1fr));
      gap: 0.75rem;
    }
    :host(.wide) {
      grid-template-columns: repeat(3, minmax(0, 1fr));
    }
    button {
      min-width: 0;
      text-align: center;
    }
    img {
      display: block;
      width: 100%;
      aspect-ratio: 1;
      background: var(--blm-item-active);
      object-fit: cover;
      border-radius: 1rem;
      outline: 3px solid transparent;
      outline-offset: 2px;
      transition: outline-color 0.15s;
    }
    :host(.round) img {
      border-radius: 50%;
    }
    [aria-pressed='true'] img {
      outline-color: var(--blm-color-positive-1);
    }
    span {
      display: block;
      margin-top: 0.375rem;
      font-size: 0.8125rem;
      line-height: 1.25;
      overflow-wrap: anywhere;
      hyphens: auto;
    }
  `,
})
export class PictureGrid {
  readonly pictures = input.required<readonly GridPicture[]>();
  /**
   * Null marks none, since it equals no string id; an id that is not in the list has the same
   * effect.
   */
  readonly chosen = input<string | null>(null);
  /**
   * With the label visible below, the alt text is left empty, or a screen reader would say the
   * name twice. The transform lets the bare attribute count as true.
   */
  readonly named = input(false, { transform: booleanAttribute });
  readonly round = input(false, { transform: booleanAttribute });
  /**
   * Changes the layout and the loading together: three equal columns with lazy images, otherwise
   * as many columns of at least 4.75rem as fit, without a loading attribute.
   */
  readonly wide = input(false, { transform: booleanAttribute });
  /**
   * Emits the whole picture, also when the one already chosen is clicked again.
   */
  readonly picked = output<GridPicture>();
}
