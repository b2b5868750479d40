/** The player's photo in its frame. As wide as its place. */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { PhotoFrame } from './frames';

/**
 * The circle is the share --o of the host's width plus 4px, so a share of 0.7 in a place 200px
 * wide gives 144px. The frame is positioned absolutely and thus paints over the photo's rim
 * without taking part in the layout.
 */
@Component({
  selector: 'app-framed-face',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <span class="photo" [style.--o]="frame().o">
      @if (picture(); as picture) {
        <img [src]="picture" alt="" />
      } @else {
        <blm-icon name="camera" />
      }
    </span>
    <img class="frame" [src]="frame().src" alt="" loading="lazy" decoding="async" />
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      place-items: center;
      aspect-ratio: 1;
    }
    .photo {
      display: grid;
      place-items: center;
      width: calc(var(--o) * 100% + 4px);
      aspect-ratio: 1;
      overflow: hidden;
      border-radius: 50%;
      background: rgb(20 28 28 / 62%);
      color: rgb(255 255 255 / 72%);
      font-size: var(--camera, min(1.75rem, 9vw));
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    .frame {
      position: absolute;
      inset: 0;
    }
  `,
})
export class FramedFace {
  readonly frame = input.required<PhotoFrame>();
  /**
   * Goes into src unchanged, so it has to be a complete URL. Null and an empty string both show
   * the camera.
   */
  readonly picture = input<string | null>(null);
}
