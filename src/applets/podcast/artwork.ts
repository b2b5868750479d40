/** The cover of a show, printed from its name and its hue. `side` is its width in pixels. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PodcastShow } from './catalogue';
import { artBg, artLabel, shortCode } from './figures';

/**
 * Everything is drawn from the show and `side`; no picture is loaded. The hue gives the background
 * and the colour of the letters through the host bindings, and the dots take that colour over as
 * `currentcolor`. The title is sized by the cover's real width but has a floor: at 155 pixels,
 * 11cqw is about 17 pixels, while below 100 it stays at 11. The whole is hidden from screen
 * readers, so a caller has to give the show's name in words beside it.
 */
@Component({
  selector: 'app-podcast-art',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <span class="print"></span>
    <span class="dots"><i></i><i></i></span>
    <span class="label">
      <small>{{ shortCode(show().id) }}</small>
      {{ show().title }}
    </span>
  `,
  host: {
    'aria-hidden': 'true',
    '[style.--side]': "side() + 'px'",
    '[style.background]': 'artBg(show().hue)',
    '[style.color]': 'artLabel(show().hue)',
  },
  styles: `
    :host {
      position: relative;
      display: block;
      flex: none;
      width: var(--side);
      max-width: 100%;
      aspect-ratio: 1;
      // The letters follow the width that a screen leaves it.
      container-type: inline-size;
      overflow: hidden;
      border-radius: 2px;
      outline: 1px solid rgb(255 255 255 / 6%);
      box-shadow: 0 2px 8px rgb(0 0 0 / 35%);
      text-align: start;
    }
    .print {
      position: absolute;
      inset: 0;
      border-block: 1px solid rgb(255 255 255 / 12%);
      background: repeating-linear-gradient(45deg, transparent 0 7px, rgb(255 255 255 / 8%) 7px 14px);
      opacity: 0.55;
    }
    .dots {
      position: absolute;
      top: 8%;
      left: 8%;
      display: flex;
      gap: 3px;
      opacity: 0.3;
    }
    i {
      width: 4px;
      height: 4px;
      border-radius: 50%;
      background: currentcolor;
    }
    .label {
      position: absolute;
      inset: auto 8% 8%;
      font-family: 'Playfair Display', Georgia, serif;
      font-size: max(11px, 11cqw);
      line-height: 1.05;
    }
    small {
      display: block;
      margin-bottom: 0.25em;
      opacity: 0.55;
      font-family: 'Space Mono', monospace;
      font-size: max(7px, 5.5cqw);
    }
    // Too small to be read: the show's name stands beside it.
    :host(.tiny) .label {
      font-size: 9px;
    }
  `,
})
export class PodcastArt {
  readonly show = input.required<PodcastShow>();
  /**
   * A plain number, to which the host binding adds the unit. It is an upper bound, as the cover
   * shrinks with a narrower parent.
   */
  readonly side = input.required<number>();
  /**
   * A template reaches only members of its class, so the imported functions are held as fields.
   */
  protected readonly artBg = artBg;
  protected readonly artLabel = artLabel;
  protected readonly shortCode = shortCode;
}
