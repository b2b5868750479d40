/** The board of a day's programme. It reports taps on placed pieces and, while one is to be placed, on free cells. */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, output, signal } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { drawnAt } from '../../kit/on-its-side';
import { Place, RadioScheduleCell, RadioScheduleGameState, sizeOf } from './rules';
import { SegmentComponent } from './segment';

/**
 * In the page's own pixels, like cellSize, so cornerAt scales it before adding it to a width
 * measured on the screen.
 */
const GAP = 2;
/**
 * Stands in for the cell size while no button is drawn or its width is 0.
 */
const WITHOUT_CELLS = 40;
/**
 * Steps in rows and columns. Another key gives undefined, and move leaves it to the browser.
 */
const STEPS: Readonly<Record<string, Place>> = {
  ArrowUp: [-1, 0],
  ArrowRight: [0, 1],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
};

/**
 * The template draws the buttons row by row, and the keyboard handling relies on that sequence:
 * the number row * cols + col says both which cell the Tab key reaches and which button move
 * focuses. Another button inside the grid would shift the count.
 */
@Component({
  selector: 'app-schedule-grid',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SegmentComponent],
  template: `
    @if (gameState(); as state) {
      <div
        class="grid"
        role="group"
        [attr.aria-label]="texts.radiosched_subtitle"
        [style.--cols]="state.cols"
        [style.--rows]="state.rows"
      >
        @for (cells of state.grid; track row; let row = $index) {
          @for (cell of cells; track col; let col = $index) {
            <button
              type="button"
              [class.placed]="cell && !cell.isFixed"
              [class.fixed]="cell?.isFixed"
              [class.error]="errors().has(row + ',' + col)"
              [class.fresh]="fresh().has(row + ',' + col)"
              [class.landing]="landing().has(row + ',' + col)"
              [attr.aria-label]="nameOf(cell, row, col)"
              [attr.aria-disabled]="!answers(cell)"
              [tabindex]="row * state.cols + col === focused() ? 0 : -1"
              (click)="answers(cell) && cellClicked.emit({ row, col })"
              (focus)="focused.set(row * state.cols + col)"
              (keydown)="move($event, row, col)"
            >
              @if (cell) {
                <app-segment [kind]="cell.type" />
              }
            </button>
          }
        }
      </div>
    }
  `,
  styleUrl: './schedule-grid.scss',
  host: { '[class.placing]': 'placing()' },
})
export class ScheduleGridComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly texts = inject(LocalizationService).texts;

  readonly gameState = input.required<RadioScheduleGameState | null>();
  readonly errorCells = input<readonly Place[]>([]);
  /** Just placed. */
  readonly animCells = input<readonly Place[]>([]);
  /** Where the piece under the finger would lie. */
  readonly landingCells = input<readonly Place[]>([]);
  /** A piece waits for a free cell. */
  readonly placing = input(false);
  readonly cellClicked = output<{ row: number; col: number }>();

  /**
   * Places are compared as text, because a set would take two equal arrays for different entries.
   * String([2, 3]) gives "2,3", the key that the template builds from row and column.
   */
  protected readonly errors = computed(() => new Set(this.errorCells().map(String)));
  protected readonly fresh = computed(() => new Set(this.animCells().map(String)));
  protected readonly landing = computed(() => new Set(this.landingCells().map(String)));
  protected readonly focused = signal(0);

  /** In the page's own pixels. */
  get cellSize(): number {
    return (this.firstCell()?.width ?? 0) / drawnAt(this.host) || WITHOUT_CELLS;
  }

  /** The cell that the upper left one of a shape covers when its middle lies at this point of the screen. */
  cornerAt(shape: string, x: number, y: number): Place | null {
    const first = this.firstCell();
    const state = this.gameState();
    if (!first?.width || !state) return null;
    const gap = GAP * drawnAt(this.host);
    const pitch = first.width + gap;
    const { rows, cols } = sizeOf(shape);
    // Finds the middle of the shape's first cell and counts in which pitch it lies. With cells of
    // 40, a gap of 2 and the board starting at 100, three columns are 124 wide; a middle at 163
    // puts the first cell's centre at 121, and 21 / 42 rounds down to column 0.
    const under = (count: number, middle: number, start: number) =>
      Math.floor((middle - (count * pitch - gap) / 2 + first.width / 2 - start) / pitch);
    const [row, col] = [under(rows, y, first.top), under(cols, x, first.left)];
    // A free cell is null, so only undefined means off the board. The other cells of the shape are
    // not looked at here; canPlace judges those.
    return state.grid[row]?.[col] === undefined ? null : [row, col];
  }

  protected answers(cell: RadioScheduleCell | null): boolean {
    // A placed piece answers even while another waits to be placed; a fixed one never does.
    return cell ? !cell.isFixed : this.placing();
  }

  /** What a screen reader says of it. */
  protected nameOf(cell: RadioScheduleCell | null, row: number, col: number): string {
    const { texts } = this;
    const place = texts.signalflow_place.replace('[row]', `${row + 1}`).replace('[column]', `${col + 1}`);
    return [place, cell?.type ?? texts.radiosched_free, ...(cell?.isFixed ? [texts.signalflow_fixed] : [])].join('; ');
  }

  protected move(event: KeyboardEvent, row: number, col: number): void {
    const step = STEPS[event.key];
    const { cols, grid } = this.gameState()!;
    if (!step) return;
    // Also at the edge of the board, where the focus stays put but the page must not scroll.
    event.preventDefault();
    const [y, x] = [row + step[0], col + step[1]];
    // Focusing the button runs its focus handler, which updates focused. From row 1, column 2 of
    // six columns, the down arrow reaches button 2 * 6 + 2 = 14.
    if (grid[y]?.[x] !== undefined) this.host.querySelectorAll('button')[y * cols + x].focus();
  }

  private firstCell(): DOMRect | undefined {
    return this.host.querySelector('button')?.getBoundingClientRect();
  }
}
