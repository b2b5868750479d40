/** The emblem of a game. Its parent sets the size, the colour of the lines, the ground and the accent. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { LevelType } from '../../minigames/frame/level-types';
import { EMBLEMS, Shape } from './emblems';

/**
 * Paints the shapes of `skin` in the order of their list, so a later path covers an earlier one.
 * `front` mixes a little of the line colour into `--emblem-ground`; with an opaque ground it hides
 * the lines under it. Ground and accent have no fallback here, so the parent must set both, while
 * the weight falls back to 1.
 */
@Component({
  selector: 'app-emblem',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <svg viewBox="0 0 56 56" aria-hidden="true">
      @for (shape of shapes(); track $index) {
        <path [attr.class]="shape[0]" [attr.d]="shape[1]" />
      }
    </svg>
  `,
  styles: `
    :host {
      display: block;
    }
    svg {
      display: block;
      width: 100%;
    }
    path {
      fill: none;
      stroke: currentColor;
      stroke-width: calc(2.4px * var(--emblem-weight, 1));
      stroke-linecap: round;
      stroke-linejoin: round;
    }
    .dim {
      opacity: 0.45;
    }
    .thin {
      stroke-width: calc(1.5px * var(--emblem-weight, 1));
    }
    .wide {
      stroke-width: calc(3.6px * var(--emblem-weight, 1));
    }
    .front {
      fill: color-mix(in oklab, currentColor 13%, var(--emblem-ground));
    }
    .fill {
      fill: var(--emblem-accent);
      stroke: var(--emblem-accent);
      stroke-width: 0.6px;
    }
  `,
})
export class EmblemComponent {
  readonly skin = input.required<LevelType>();

  /**
   * The lookup needs no default, because `EMBLEMS` must have a key for every `LevelType`.
   */
  protected readonly shapes = computed((): readonly Shape[] => EMBLEMS[this.skin()]);
}
