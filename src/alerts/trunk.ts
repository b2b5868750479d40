/**
 * The player's rank as the cross-section of a trunk: a ring for each rank, lit up to theirs. It is drawn ring by ring as
 * soon as it appears. Colours come from `--trunk-lit` and `--trunk-dim`.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { rankNumeral, ringPaths } from './growth-rings';

@Component({
  selector: 'app-trunk',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.big]': 'big()' },
  template: `
    @let trunk = drawing();
    <svg viewBox="0 0 100 100" aria-hidden="true">
      @for (ring of trunk.rings; track ring.index) {
        <path
          pathLength="1"
          [attr.d]="ring.d"
          [class.lit]="ring.lit"
          [class.fresh]="ring.fresh"
          [style.--ring]="ring.index"
        />
      }
      @if (big()) {
        <text [attr.x]="trunk.pith.x" [attr.y]="trunk.pith.y + 1">{{ numeral() }}</text>
      } @else {
        <circle [attr.cx]="trunk.pith.x" [attr.cy]="trunk.pith.y" r="2.6" />
      }
    </svg>
    @if (big() && trunk.rings[rank() - 1]; as ring) {
      <svg class="glow" viewBox="0 0 100 100" aria-hidden="true" [style.--ring]="ring.index">
        <path class="fresh" pathLength="1" [attr.d]="ring.d" />
      </svg>
    }
  `,
  styleUrl: './trunk.scss',
})
export class Trunk {
  readonly ranks = input.required<number>();
  readonly rank = input.required<number>();
  /** With the rank's numeral in its heart. */
  readonly big = input(false, { transform: booleanAttribute });

  protected readonly drawing = computed(() => ringPaths(this.ranks(), this.rank(), this.big()));
  protected readonly numeral = computed(() => rankNumeral(this.rank()));
}
