/** A badge, as a sticker. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PieceKind } from './piece-kind';

/**
 * The picture is fitted whole into a square. Both shadows come from a filter on the host, so they
 * follow the picture's transparent outline and not its box.
 */
@Component({
  selector: 'app-badge-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<img [src]="src()" alt="" draggable="false" />`,
  styles: `
    :host {
      display: block;
      aspect-ratio: 1;
      filter: drop-shadow(0 0 0.5px rgb(0 0 0 / 40%)) drop-shadow(0 2px 3px rgb(30 18 6 / 34%));
    }
    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
    }
  `,
})
export class Badge extends PieceKind {}
