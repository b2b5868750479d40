/** A strip of tape, torn off by hand. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AT_FOOT, TapeStrip } from '../layout';

/**
 * The host is the strip itself, so the template is empty. `left` names the strip's middle: at 50%
 * and 60px long, the margin of -30px moves its edge back by half. A strip at the foot gets no
 * inline `top`, because with a fixed height `top` would win over the `bottom` of `.at-foot`. Looks
 * 1 to 3 replace the background, and other values keep the plain one. Pointer events pass through,
 * so a finger on the tape still reaches the piece below.
 */
@Component({
  selector: 'app-tape',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  styles: `
    :host {
      position: absolute;
      left: var(--left);
      height: 19px;
      margin-left: calc(var(--long) / -2);
      width: var(--long);
      rotate: var(--turn);
      pointer-events: none;
      background:
        linear-gradient(rgb(255 255 255 / 26%), transparent 30%, transparent 76%, rgb(90 60 20 / 12%)),
        rgb(233 214 172 / 86%);
      // Both ends are torn, and none is torn like another.
      clip-path: polygon(
        0 8%,
        2.5% 0,
        98% 0,
        100% 12%,
        98.4% 24%,
        100% 37%,
        97.8% 50%,
        99.6% 64%,
        98% 78%,
        100% 90%,
        98.6% 100%,
        2% 100%,
        0.4% 88%,
        2.2% 74%,
        0 60%,
        1.9% 46%,
        0.3% 32%,
        2.4% 20%
      );
    }
    :host(.at-foot) {
      bottom: -6px;
    }
    :host([data-look='1']) {
      background:
        repeating-linear-gradient(118deg, rgb(255 238 220 / 34%) 0 4px, transparent 4px 11px), rgb(190 98 70 / 88%);
    }
    :host([data-look='2']) {
      background:
        radial-gradient(circle, rgb(255 255 255 / 72%) 1.5px, transparent 2px) 2px 1px / 9px 9px,
        rgb(142 164 130 / 92%);
    }
    :host([data-look='3']) {
      background:
        linear-gradient(
          100deg,
          rgb(255 255 255 / 44%),
          rgb(255 255 255 / 14%) 38%,
          rgb(255 255 255 / 34%) 62%,
          rgb(255 255 255 / 12%)
        ),
        rgb(226 226 214 / 36%);
      box-shadow: inset 0 0 0 0.5px rgb(255 255 255 / 40%);
    }
    :host-context(.dark) {
      filter: brightness(0.78) saturate(0.9);
    }
  `,
  host: {
    '[attr.data-look]': 'strip().look',
    '[class.at-foot]': 'strip().top === atFoot',
    '[style.--left]': 'strip().left + "%"',
    '[style.--long]': 'strip().width + "px"',
    '[style.--turn]': 'strip().angle + "deg"',
    '[style.top.px]': 'strip().top === atFoot ? null : strip().top',
  },
})
export class Tape {
  readonly strip = input.required<TapeStrip>();
  /**
   * Host bindings see the members of the class but not its imports.
   */
  protected readonly atFoot = AT_FOOT;
}
