/** What lies over the conversation while somebody listens in or a camera watches. It lets every tap through. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The host fills its nearest positioned ancestor and clips what sticks out, which hides the band
 * while it waits 140px above the top. The band then travels the height of the screen plus those
 * 140px. The dot jumps instead of fading, because of `step-end`: lit for 0.88 s of its 1.6 s, then
 * dark. With reduced motion the dot stays lit, the band stays out of sight and the flash stays
 * transparent.
 */
@Component({
  selector: 'app-veil',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', '[class]': "kind() === 'hacking' ? 'TAP__VEIL' : 'SRV__VEIL'" },
  template: `
    @if (kind() === 'surveillance') {
      <span class="corner"></span><span class="corner right"></span><span class="dot"></span><span class="band"></span>
    }
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      overflow: hidden;
      contain: strict;
      pointer-events: none;
    }
    :host::after {
      content: '';
      position: absolute;
      inset: 0;
      background: var(--look-accent);
      opacity: 0;
      animation: flash 0.6s ease-out;
    }
    :host(.TAP__VEIL) {
      background: radial-gradient(ellipse at center, transparent 62%, rgb(0 0 0 / 50%) 100%);
    }
    .corner {
      position: absolute;
      top: 12px;
      left: 12px;
      width: 26px;
      height: 26px;
      border: solid var(--look-accent);
      border-width: 2px 0 0 2px;
      opacity: 0.75;
    }
    .right {
      right: 12px;
      left: auto;
      border-width: 2px 2px 0 0;
    }
    .dot {
      position: absolute;
      top: 24px;
      right: 24px;
      width: 10px;
      height: 10px;
      border-radius: 50%;
      background: #ff5a4a;
      animation: record 1.6s step-end infinite;
    }
    .band {
      position: absolute;
      inset: -140px 0 auto;
      height: 140px;
      background: linear-gradient(to bottom, transparent, rgb(134 229 147 / 9%) 85%, transparent);
      animation: run 9s linear infinite;
    }
    @keyframes flash {
      from {
        opacity: 0.4;
      }
    }
    @keyframes record {
      55% {
        opacity: 0;
      }
    }
    @keyframes run {
      to {
        transform: translateY(calc(100vh + 140px));
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .dot,
      .band,
      :host::after {
        animation: none;
      }
    }
  `,
})
export class Veil {
  /**
   * Changing it swaps the class and the marks, but the flash does not play again, as it belongs to
   * the host and runs once when that appears.
   */
  readonly kind = input.required<'hacking' | 'surveillance'>();
}
