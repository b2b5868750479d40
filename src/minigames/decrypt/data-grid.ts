/** The chips that a run of decrypt can choose from, as a circuit board or as a radio's cart bank. */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { DeskLook } from '../frame/chosen-look';
import { DataCoreComponent } from './data-core';
import { accessibleCores, DataCore, Grid } from './rules';

/**
 * For a grid without rows, or with an empty first row.
 */
const COLUMNS_WHEN_EMPTY = 4;

/**
 * Lays the rows out one after another as a single run of chips. Each null also gets its
 * app-data-core, so the chips after it keep their columns. Taps are passed on as they are, and the
 * grid changes only through its input.
 */
@Component({
  selector: 'app-data-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DataCoreComponent],
  template: `
    @if (theme() === 'radio') {
      <div class="captions" aria-hidden="true"><span>CART BANK</span><span>PLAYOUT</span></div>
    }
    <div class="cores" [style.--cols]="columns()" [style.--rows]="grid().length">
      @for (row of grid(); track $index) {
        @for (core of row; track $index) {
          <app-data-core
            [core]="core"
            [isTopmost]="!!core && accessible().has(core)"
            [colorblindMode]="colorblindMode()"
            [theme]="theme()"
            [tutorialTarget]="!!core && core.id === tutorialTargetId()"
            (coreTapped)="pieceTapped.emit($event)"
          />
        }
      }
    </div>
  `,
  styleUrl: './data-grid.scss',
  host: { '[class]': 'theme()' },
})
export class DataGridComponent {
  readonly grid = input.required<Grid<DataCore>>();
  readonly colorblindMode = input(false);
  readonly theme = input<DeskLook>('hack');
  /** The chip that the tutorial points at. */
  readonly tutorialTargetId = input<string | null>(null);
  readonly pieceTapped = output<DataCore>();

  /**
   * The first row sets the number for all, so every row needs the same length, gaps included.
   */
  protected readonly columns = computed(() => this.grid()[0]?.length || COLUMNS_WHEN_EMPTY);
  /**
   * Worked out once for each grid, then asked by every chip. It is asked for the core itself, not
   * its id, so the cores must be the very objects of this grid.
   */
  protected readonly accessible = computed(() => accessibleCores(this.grid()));
}
