/** A story as a book on the desk: in its cover, or bound in linen until it has one. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { mediaUrl } from '../../../platform/media';
import type { StudioProject } from '../../records';

/**
 * The position in this list is what an id is mapped to, so adding, removing or reordering colours
 * gives existing books another one.
 */
const LINEN = ['#47705f', '#4f6f8c', '#a05c47', '#7d7444', '#6b5d80', '#38606b'];

/** The same for the same id. */
export function linenOf(id = ''): string {
  // Adds up one character code per letter; the remainder then picks the colour. For 'fog' that is
  // 102 + 111 + 103 = 316, and 316 % 6 = 4, the fifth colour. An empty id sums to 0 and takes the
  // first. Ids with the same letters in another order share a colour.
  const sum = [...id].reduce((all, letter) => all + letter.charCodeAt(0), 0);
  return LINEN[sum % LINEN.length];
}

/** Others can have written anything there. */
export const initialOf = (name: unknown = '') => [...String(name).trim()].at(0)?.toUpperCase() ?? '';

/**
 * The cover is laid over the initial, so letter and linen show until the picture has arrived. The
 * book is hidden from screen readers, so whoever places it must give the title in text or a label.
 */
@Component({
  selector: 'app-book',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', '[style.background-color]': 'linen()' },
  template: `
    <span>{{ initial() }}</span>
    @if (cover()) {
      <!-- Where nothing else moves, a browser can leave out what it decodes later. -->
      <img alt="" loading="lazy" decoding="sync" draggable="false" [src]="cover()" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      overflow: hidden;
      container-type: size;
      border-radius: 0.25rem 0.625rem 0.625rem 0.25rem;
      box-shadow: 0 1px 4px rgb(0 0 0 / 30%);
      color: rgb(255 255 255 / 85%);
    }
    // The fold beside the spine.
    :host::after {
      content: '';
      position: absolute;
      inset: 0;
      border-radius: inherit;
      background: linear-gradient(
        90deg,
        rgb(0 0 0 / 30%),
        rgb(255 255 255 / 22%) 4%,
        rgb(0 0 0 / 22%) 7%,
        transparent 12%
      );
      box-shadow: inset 0 0 0 1px rgb(255 255 255 / 12%);
    }
    span {
      font-size: 46cqmin;
      font-weight: 700;
      line-height: 1;
    }
    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class Book {
  readonly project = input.required<StudioProject>();

  /**
   * Without a picture name the result is an empty string, which keeps the image element out of the
   * template altogether.
   */
  protected readonly cover = computed(() => {
    const { im } = this.project();
    return im ? mediaUrl('cover', 'cugc', im) : '';
  });
  /**
   * Surrounding spaces are dropped first: ' fog' gives 'F', and a missing or blank title gives no
   * letter.
   */
  protected readonly initial = computed(() => initialOf(this.project().n));
  /**
   * Taken from the id and not from the title, so a renamed story keeps its colour.
   */
  protected readonly linen = computed(() => linenOf(this.project().id));
}
