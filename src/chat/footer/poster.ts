/**
 * The poster of a game: its scenery with its emblem, and whatever the parent writes on it.
 *
 * A chat with a look of its own (`--look-hue`, `--look-light`) has one night and one light for all posters.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { LevelType } from '../../minigames/frame/level-types';
import { EmblemComponent } from './emblem';
import { POSTERS } from './posters';

@Component({
  selector: 'app-poster',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [EmblemComponent],
  host: { '[class]': 'skin()', '[style.--hue]': 'poster().hue', '[style.--light]': 'poster().light' },
  template: `
    <svg viewBox="0 0 360 176" preserveAspectRatio="xMidYMid slice" aria-hidden="true">
      @for (shape of poster().shapes; track $index) {
        <path [attr.class]="shape[0]" [attr.d]="shape[1]" />
      }
    </svg>
    <span class="light"></span>
    <span class="shade"></span>
    <span class="seal"><app-emblem [skin]="skin()" /></span>
    <ng-content />
  `,
  styleUrl: './poster.scss',
})
export class PosterComponent {
  readonly skin = input.required<LevelType>();

  protected readonly poster = computed(() => POSTERS[this.skin()]);
}
