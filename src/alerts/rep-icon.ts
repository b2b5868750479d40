/** The glyph of reputation, three growth rings, set beside amounts in a text. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ringPaths } from './growth-rings';

/**
 * Worked out once as the module loads and shared by all icons, since the drawing doesn't depend on
 * any input.
 */
const TRUNK = ringPaths(3, 3, false);

/**
 * Sizes in em and currentColor let the glyph take on the size and colour of the text around it;
 * screen readers skip it.
 */
@Component({
  selector: 'rep-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <svg viewBox="4 4 92 92" aria-hidden="true">
      @for (ring of trunk.rings; track ring.index) {
        <path [attr.d]="ring.d" />
      }
      <circle [attr.cx]="trunk.pith.x" [attr.cy]="trunk.pith.y" r="5.5" />
    </svg>
  `,
  styles: `
    :host {
      display: inline-block;
      width: 1em;
      height: 1em;
      vertical-align: -0.12em;
    }
    svg {
      display: block;
    }
    path {
      fill: none;
      stroke: currentColor;
      stroke-width: 7.5;
      stroke-linejoin: round;
    }
    circle {
      fill: currentColor;
    }
  `,
})
export class RepIcon {
  /**
   * A template reaches only members of its class, so the constant needs this field.
   */
  protected readonly trunk = TRUNK;
}
