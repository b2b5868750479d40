/** Somebody's face, round and with its name. */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PieceKind } from './piece-kind';

/**
 * The name may run wider than the face: its negative side margins add 12% on either side, so under
 * a face 100px wide it has 124px before it breaks. It is centred and its lines are balanced, and
 * without a `from` the paragraph is left out. Border and gap scale with `--w`.
 */
@Component({
  selector: 'app-face-portrait-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <img [src]="src()" alt="" draggable="false" />
    @if (entry().from) {
      <p data-hand="pen">{{ entry().from }}</p>
    }
  `,
  styles: `
    @use '../lettering';
    @include lettering.hands;

    img {
      display: block;
      width: 100%;
      aspect-ratio: 1;
      border: calc(var(--w) * 0.05) solid #fffdf7;
      border-radius: 50%;
      background: #d5cdbd;
      box-shadow:
        0 0 0 0.5px rgb(60 40 20 / 18%),
        0 1px 2px rgb(40 24 8 / 28%),
        0 5px 11px rgb(40 24 8 / 20%);
      object-fit: cover;
    }
    :host-context(.dark) img {
      border-color: #ece6da;
    }
    p {
      margin: calc(var(--w) * 0.05) -12% 0;
      color: var(--ink);
      text-align: center;
      overflow-wrap: anywhere;
      text-wrap: balance;
    }
  `,
  host: { style: 'display: block' },
})
export class FacePortrait extends PieceKind {}
