/** An instant print, with words on its white strip. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PieceKind } from './piece-kind';

/**
 * The picture is cropped to a square, and the layer of `.frame::after` lies over it for the tint
 * and the dark rim. The strip below has a least height, so a print without a caption keeps its
 * shape: at a `--w` of 200px it is 37px high at least. A caption is cut after two lines. `--word`
 * is set anew for the paragraph, so the writing scales with this print. The ink is a fixed dark
 * colour, because the paper stays light in the dark theme too.
 */
@Component({
  selector: 'app-photo-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="frame"><img [src]="src()" alt="" draggable="false" /></div>
    <p [attr.data-hand]="entry().captionFont ?? 'pen'">{{ entry().caption }}</p>
  `,
  styles: `
    @use '../lettering';
    @include lettering.hands;

    :host {
      display: block;
      padding: calc(var(--w) * 0.055) calc(var(--w) * 0.055) calc(var(--w) * 0.03);
      border-radius: 2px;
      background: linear-gradient(168deg, #fffefb, #f4f0e6);
      box-shadow:
        0 0 0 0.5px rgb(60 40 20 / 16%),
        0 1px 2px rgb(40 24 8 / 26%),
        0 5px 12px rgb(40 24 8 / 20%);
    }
    :host-context(.dark) {
      background: linear-gradient(168deg, #f3efe6, #e2dccf);
      box-shadow:
        0 1px 2px rgb(0 0 0 / 50%),
        0 6px 16px rgb(0 0 0 / 42%);
    }
    .frame {
      position: relative;
      aspect-ratio: 1;
      overflow: hidden;
      background: #cfc8ba;

      &::after {
        content: '';
        position: absolute;
        inset: 0;
        // Instant film is a little warm, and shines.
        background:
          linear-gradient(128deg, rgb(255 255 255 / 16%), transparent 36%), linear-gradient(rgb(255 196 120 / 7%) 0 0);
        box-shadow: inset 0 0 calc(var(--w) * 0.04) rgb(20 10 0 / 34%);
      }
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
    p {
      --word: calc(var(--w) * 0.098);

      display: -webkit-box;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
      min-height: calc(var(--w) * 0.185);
      margin: 0;
      padding-top: calc(var(--w) * 0.028);
      overflow: hidden;
      color: #2c2a31;
      text-align: center;
      overflow-wrap: anywhere;
    }
  `,
})
export class Photo extends PieceKind {}
