/** The town at night, far below in the fog. Its nearest hill is the card that it stands on. */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * Draws a still picture without inputs or state, hidden from screen readers. Within the first
 * drawing later shapes cover earlier ones, so the windows must come after the hills. They share
 * its coordinates and move with no roof by themselves: the window from 51.5 to 56.5 sits under the
 * peak at 54. That drawing fills its box by cropping, never at the bottom, while the ground is
 * stretched to fit.
 */
@Component({
  selector: 'blm-night-town',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  template: `
    <div class="glow"></div>
    <svg viewBox="0 0 400 110" preserveAspectRatio="xMidYMax slice">
      <path
        class="far"
        d="M0 62C40 50 70 34 112 38C150 42 176 56 214 50C256 43 292 22 336 28C362 32 384 44 400 48V110H0Z"
      />
      <path
        class="near"
        d="M0 84C18 78 32 75 44 74V64L54 55L64 64V75H72V60H68L77 34L86 60H82V77H92V65L106 53L120 65V80C150 88 238 92 268 83V73L279 64L290 73V80L302 79L305 65L308 78L313 56L319 77L325 63L329 76H331V66L342 57L353 66V74C370 70 388 70 400 70V110H0Z"
      />
      <g class="windows">
        <rect x="51.5" y="65" width="5" height="5" />
        <rect x="75.5" y="52" width="3" height="6" />
        <rect x="97.5" y="67" width="5" height="6" />
        <rect x="109" y="67" width="5" height="6" />
        <rect x="276.5" y="73" width="5" height="5" />
        <rect x="339.5" y="67" width="5" height="5" />
      </g>
    </svg>
    <div class="fog"></div>
    <svg viewBox="0 0 400 40" preserveAspectRatio="none" class="ground">
      <path d="M0 22C60 4 128 2 196 14C262 26 330 30 400 10V41H0Z" />
    </svg>
  `,
  styleUrl: './night-town.scss',
})
export class NightTown {}
