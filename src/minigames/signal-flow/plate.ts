/** The socket above a source or below a target. It lights up when the signal passes. */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DeskLook } from '../frame/chosen-look';

/**
 * Shared by all plates on the page, so that each gets a number of its own.
 */
let plates = 0;

/**
 * One drawing serves both ends of the board. By default the socket sits at the bottom edge, with
 * label and light above it; as an outlet the socket is shifted to the top edge, and label, light
 * and screws change ends. The picture is stretched to the size of the svg element without keeping
 * its proportions, so its units are shares of 100 by 64 and not pixels. Screen readers skip it, so
 * what the light tells must be available to them elsewhere.
 */
@Component({
  selector: 'app-signal-plate',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    'aria-hidden': 'true',
    '[class]': 'look()',
    '[class.outlet]': 'outlet()',
    '[class.active]': 'active()',
  },
  template: `
    <svg viewBox="0 0 100 64" preserveAspectRatio="none">
      <defs>
        <linearGradient [id]="id + '-face'" x2="0" y2="1">
          @for (stop of face(); track $index) {
            <stop [attr.offset]="stop[0]" [attr.stop-color]="stop[1]" />
          }
        </linearGradient>
        <linearGradient [id]="id + '-pin'" x2="0" y2="1">
          <stop offset="0" stop-color="#a8b4b0" />
          <stop offset=".55" stop-color="#707c78" />
          <stop offset="1" stop-color="#4a5450" />
        </linearGradient>
      </defs>
      @if (look() === 'radio') {
        <rect class="plate" x="1" y="1" width="98" height="62" rx="4" [attr.fill]="'url(#' + id + '-face)'" />
        <path class="bevel" d="M5 2.5H95" />
        <rect class="wash" x="1" y="1" width="98" height="62" rx="4" />
        <g [attr.transform]="outlet() ? 'translate(0 -32)' : null">
          <rect x="26" y="34" width="48" height="28" rx="4" fill="#14130f" />
          <rect x="31" y="38" width="38" height="20" rx="3" fill="#050504" />
          <path d="M41 42V54M50 42V54M59 42V54" stroke="#8f8a78" stroke-width="2.5" stroke-linecap="round" />
        </g>
        @for (x of [9, 91]; track x) {
          <g [attr.transform]="'translate(' + x + ' ' + (outlet() ? 8 : 56) + ')'">
            <circle r="4" fill="#45433b" />
            <path d="M-2.4 0H2.4M0 -2.4V2.4" stroke="#0008" stroke-width="1.3" />
          </g>
        }
        <circle cx="12" [attr.cy]="outlet() ? 52 : 12" r="4.5" fill="#0b0a08" />
        <circle class="led" cx="12" [attr.cy]="outlet() ? 52 : 12" r="2.8" />
        <text x="50" [attr.y]="outlet() ? 56 : 16" font-size="11" font-weight="700">{{ label() }}</text>
      } @else {
        <rect class="plate" x="1" y="1" width="98" height="62" rx="6" [attr.fill]="'url(#' + id + '-face)'" />
        <rect class="wash" x="1" y="1" width="98" height="62" rx="6" />
        <rect class="keyline" x="4" y="4" width="92" height="56" rx="4" />
        <g [attr.transform]="outlet() ? 'translate(0 -38)' : null">
          <rect x="28" y="40" width="44" height="21" rx="2" fill="#0c1110" />
          <rect x="30" y="42" width="40" height="17" rx="1" fill="#020504" />
          @for (x of [35, 43.5, 52, 60.5]; track x) {
            <rect [attr.x]="x" y="45" width="4.5" height="11" [attr.fill]="'url(#' + id + '-pin)'" />
          }
        </g>
        <circle cx="12" [attr.cy]="outlet() ? 51 : 13" r="4" fill="#050a08" />
        <circle class="led" cx="12" [attr.cy]="outlet() ? 51 : 13" r="2.4" />
        <text x="54" [attr.y]="outlet() ? 55 : 17" font-size="10.5" letter-spacing="1.5">{{ label() }}</text>
      }
    </svg>
  `,
  styleUrl: './plate.scss',
})
export class PlateComponent {
  /**
   * Required: Angular throws if it is read before the parent has bound it, so it must not be read
   * in the constructor or a field initializer. The computed below reads it later.
   */
  readonly look = input.required<DeskLook>();
  readonly label = input('');
  readonly active = input(false);
  /**
   * The transform lets the bare attribute outlet count as true, and the text "false" as false.
   */
  readonly outlet = input(false, { transform: booleanAttribute });

  /**
   * Prefix for the ids of the gradients. Ids are looked up across the whole document, so with a
   * shared prefix a plate could be filled with the gradient of another one.
   */
  protected readonly id = `plate${++plates}`;
  /**
   * Stops of the face gradient from top to bottom, as pairs of offset and colour. The hack look
   * has one set for both ends; the radio look is green for an outlet and brown otherwise.
   */
  protected readonly face = computed((): readonly (readonly [number, string])[] => {
    if (this.look() === 'hack') {
      return [
        [0, '#2e3633'],
        [0.45, '#232a27'],
        [1, '#181e1c'],
      ];
    }
    const colours = this.outlet() ? ['#304a3a', '#243a2e', '#1a2e22'] : ['#5a4a30', '#4a3a24', '#382a1a'];
    // With three colours the offsets are 0, 0.5 and 1. Another number of colours would need
    // another divisor.
    return colours.map((colour, n) => [n / 2, colour]);
  });
}
