/** The town at night, far below in the fog. Its nearest hill is the card that it stands on. */
import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * Later shapes cover earlier ones, so the order is far hills, near roofs, windows, fog, ground.
 * The windows use the coordinates of the near outline: the one at x 80 sits in the house between
 * 74 and 92, so moving a house means moving its windows. The town is cropped from the top and
 * keeps its foot, while the ground stretches to any shape and reaches one unit below its view box,
 * leaving no gap.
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
        d="M0 82C30 76 52 72 74 73V66L83 58L92 66V74L108 75V62L120 51L132 62V77L146 78V64H142L150 40L158 64H154V79L176 81V70L188 61L200 70V82L232 82V74L242 66L252 74V81L280 78L283 64L286 78L291 56L297 77L303 62L308 75C340 70 372 66 400 66V110H0Z"
      />
      <g class="windows">
        <rect x="80" y="66" width="4" height="4.5" />
        <rect x="114" y="64" width="4" height="5" />
        <rect x="122" y="64" width="4" height="5" />
        <rect x="148.5" y="58" width="3" height="5" />
        <rect x="186" y="71" width="4" height="4.5" />
        <rect x="240" y="74" width="4" height="4" />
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
