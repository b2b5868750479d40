/** The lamp in a shop's window, as large as the letters around it. It burns in the shop's accent. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * All sizes hang on the font size: at 3.5rem the lamp is 3.5rem high and 2.94rem wide, close to
 * the 40 to 48 of the drawing. The glow is a layer behind the drawing that fades by opacity, in
 * step with the bulb. The drawing is hidden from screen readers, so whoever uses the lamp must put
 * its meaning into words.
 */
@Component({
  selector: 'app-shop-lamp',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <svg viewBox="0 0 40 48" aria-hidden="true">
      <path class="cord" d="M20 0v11" />
      <path class="shade" d="M15 11h10l11 18H4z" />
      <circle class="bulb" cx="20" cy="31" r="5.5" />
    </svg>
  `,
  host: { '[class.lit]': 'isLit()', '[class.pulsing]': 'isPulsing()' },
  styles: `
    :host {
      position: relative;
      display: inline-block;
      width: 0.84em;
      height: 1em;
      --dark-glass: color-mix(in oklab, var(--shop-ink) 32%, transparent);
    }
    :host::before {
      content: '';
      position: absolute;
      inset: 10% -75% -60%;
      background: radial-gradient(closest-side, var(--shop-accent), transparent);
      opacity: 0;
      transition: opacity 0.6s;
    }
    :host(.lit)::before {
      opacity: 0.38;
    }
    svg {
      position: relative;
      display: block;
      width: 100%;
      height: 100%;
      overflow: visible;
    }
    .cord {
      stroke: var(--dark-glass);
      stroke-width: 1.5;
    }
    .shade {
      fill: color-mix(in oklab, var(--shop-ink) 48%, var(--shop-panel));
    }
    .bulb {
      fill: var(--dark-glass);
      transition: fill 0.6s;
    }
    :host(.lit) .bulb {
      fill: var(--shop-accent);
    }
    :host(.pulsing) {
      animation: pulse 1.8s ease-in-out infinite;
    }
    @keyframes pulse {
      50% {
        opacity: 0.5;
      }
    }
    @media (prefers-reduced-motion: reduce) {
      :host(.pulsing) {
        animation: none;
      }
    }
  `,
})
export class ShopLamp {
  readonly isLit = input(true);
  /**
   * Independent of `isLit`: it fades the whole lamp, glow included, to half and back. Where
   * reduced motion is asked for, the lamp holds still and keeps its light.
   */
  readonly isPulsing = input(false);
}
