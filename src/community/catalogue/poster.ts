/** A story or a series on the shelves of the catalogue: its cover, with the title on it. A tap is its ordinary click. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CommunityCover } from '../cover';
import { looksOf } from '../../studio/lettering/look-keys';
import { CommunityTitle } from '../../studio/lettering/title';

@Component({
  selector: 'app-poster',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CommunityCover, CommunityTitle],
  template: `
    <button type="button">
      <app-community-cover [story]="story()"><app-community-title [story]="story()" [lines]="3" /></app-community-cover>
    </button>
  `,
  styles: `
    @use '../../styles/card';

    :host {
      display: block;
    }
    button {
      @include card.picture-button(1rem);
    }
    app-community-cover {
      aspect-ratio: var(--shape, 3 / 4);
      padding: 12px;
      border-radius: 1rem;
      box-shadow: 0 8px 22px rgb(0 0 0 / 22%);
    }
  `,
})
export class Poster {
  readonly id = input.required<string>();
  readonly title = input<string>();
  readonly cover = input<string>();

  protected readonly story = computed(() => posterOf(this.id(), this.title(), this.cover()));
}

/** As the community's showcase has it. */
export function posterOf(id: string, t: string | undefined, im: string | undefined) {
  return { t, im: im && `cover/cugc/${im}`, ...looksOf(id) };
}
