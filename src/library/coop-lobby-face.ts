/** One of the two players: the picture, the first letter of the name, or an empty seat that waits for somebody. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { initialOf } from '../engine/coop/faces';

/**
 * The template asks for a picture first, so one is shown even on a free seat, while the dashed
 * ring follows `isFree` alone. The host is hidden from screen readers, so whoever uses it has to
 * give the name in text. Everything scales with `--face`: at 44px the letter is about 18.5px high.
 */
@Component({
  selector: 'app-coop-face',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.free]': 'isFree()', 'aria-hidden': 'true' },
  template: `
    @if (picture(); as picture) {
      <img alt="" draggable="false" [src]="picture" />
    } @else if (!isFree()) {
      {{ initial() }}
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      flex: none;
      place-items: center;
      width: var(--face, 44px);
      height: var(--face, 44px);
      border-radius: 50%;
      background: var(--face-ground, linear-gradient(135deg, #4a7d95, #27485c));
      color: #fff;
      font-size: calc(var(--face, 44px) * 0.42);
      font-weight: 700;
      line-height: 1;
    }
    img {
      width: 100%;
      height: 100%;
      border-radius: 50%;
      object-fit: cover;
    }
    :host(.free) {
      border: 2px dashed var(--card-line);
      background: none;

      &::after {
        content: '';
        position: absolute;
        inset: -2px;
        border-radius: 50%;
        box-shadow: 0 0 0 2px var(--lamp, #f2c14e);
        animation: call 2.4s ease-out infinite;
      }
    }
    @keyframes call {
      from {
        opacity: 0.9;
      }
      80%,
      to {
        opacity: 0;
        transform: scale(1.45);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      :host(.free)::after {
        animation: none;
        opacity: 0.6;
      }
    }
  `,
})
export class CoopFace {
  /**
   * An empty string means no picture and lets the letter take its place.
   */
  readonly picture = input('');
  readonly name = input('');
  readonly isFree = input(false);
  /**
   * Computed lazily: while a picture or a free seat is shown, the template does not read it and no
   * letter is worked out.
   */
  protected readonly initial = computed(() => initialOf(this.name()));
}
