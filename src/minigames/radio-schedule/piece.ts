/** A whole programme piece, as it lies in the tray and under the finger. Its cells are as wide as `--cell`. */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { getShapeCells, RadioSchedulePiece } from './rules';
import { SegmentComponent } from './segment';

@Component({
  selector: 'app-schedule-piece',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SegmentComponent],
  template: `
    @for (cell of cells(); track $index) {
      <app-segment [kind]="piece().type" [style.grid-area]="cell[0] + 1 + ' / ' + (cell[1] + 1)" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-auto-rows: var(--cell);
      grid-auto-columns: var(--cell);
      gap: 2px;
    }
  `,
})
export class PieceComponent {
  readonly piece = input.required<RadioSchedulePiece>();
  protected readonly cells = computed(() => getShapeCells(this.piece().shape));
}
