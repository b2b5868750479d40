/** Draws a position of signal flow, and tells which tile is tapped. Each tile is also a button for keys and screen readers. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { Frame, Stage } from '../../kit/canvas';
import { LocalizationService } from '../../localization/localization';
import { DeskLook } from '../frame/chosen-look';
import { cablesOf, strokeCable } from './cables';
import { drawnAt } from '../../kit/on-its-side';
import { SignalFlowThemeService } from './levels';
import { BoardMovements } from './movements';
import { drawNode } from './nodes';
import { PALETTES } from './palette';
import { drawPanel } from './panels';
import { PlateComponent } from './plate';
import { COLUMN_STEP, Position, ROW_STEP, SignalFlowGameState, SignalFlowSide } from './rules';

interface ConnectorPlate {
  x: number;
  y: number;
  width: number;
  height: number;
  label: string;
  active: boolean;
}

/**
 * Bounds the board's height, since only the width is taken from the wrapper.
 */
const PART_OF_WINDOW = 0.65;
/**
 * In pixels. If fitting the height would make tiles smaller than this, the height is ignored and
 * the width alone decides.
 */
const SMALLEST_TILE = 4;
/**
 * Stands in until the wrapper has been measured, so that the layout never works with a width of 0.
 */
const WITHOUT_SIZE = { width: 300, height: 500 };

@Component({
  selector: 'app-signal-flow-board',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlateComponent],
  template: `
    <div #wrapper class="wrapper">
      <div class="board" [style.width.px]="layout().canvasW" [style.height.px]="layout().canvasH">
        <canvas #canvas aria-hidden="true"></canvas>
        @for (plate of sourceConnectors(); track $index) {
          <app-signal-plate
            [look]="theme()"
            [label]="plate.label"
            [active]="plate.active"
            [style.left.px]="plate.x"
            [style.top.px]="plate.y"
            [style.width.px]="plate.width"
            [style.height.px]="plate.height"
          />
        }
        @for (plate of targetConnectors(); track $index) {
          <app-signal-plate
            outlet
            [look]="theme()"
            [label]="plate.label"
            [active]="plate.active"
            [style.left.px]="plate.x"
            [style.top.px]="plate.y"
            [style.width.px]="plate.width"
            [style.height.px]="plate.height"
          />
        }
        <div
          class="frame"
          role="group"
          [attr.aria-label]="texts.signalflow_routeTheSignal"
          [style.top.px]="layout().gridOffsetY"
          [style.height.px]="layout().tileSize * (gameState()?.rows ?? 0)"
          [style.--cols]="gameState()?.cols"
        >
          @for (tile of labels(); track $index) {
            <button
              type="button"
              [attr.aria-label]="tile"
              [tabindex]="$index === focused() ? 0 : -1"
              (pointerdown)="tap($event, $index)"
              (click)="$event.detail === 0 && tap($event, $index)"
              (focus)="focused.set($index)"
              (keydown)="move($event, $index)"
            ></button>
          }
        </div>
      </div>
    </div>
  `,
  styleUrl: './board.scss',
  host: { '[class.theme-hack]': "theme() === 'hack'" },
})
export class SignalFlowBoardComponent {
  private readonly themeService = inject(SignalFlowThemeService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly wrapper = viewChild.required<ElementRef<HTMLElement>>('wrapper');
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  readonly gameState = input<SignalFlowGameState | null>(null);
  readonly forcedTheme = input<DeskLook | null>(null);
  readonly tileTapped = output<Position>();

  protected readonly theme = computed(() => this.forcedTheme() ?? this.themeService.theme);
  /**
   * The index of the one tile that the Tab key can reach. The arrow keys go on from there, and the
   * focus handler of each button keeps this up to date.
   */
  protected readonly focused = signal(0);
  private readonly room = signal({ width: 0, height: 0 });
  /**
   * All sizes follow from one whole tile size. The rows count one more than there are, for the two
   * margins of half a tile. With 5 columns, 6 rows and a room of 400 by 700, the tile is min(80,
   * 100) = 80, the margin 40 and the canvas 400 by 560.
   */
  protected readonly layout = computed(() => {
    const { cols = 1, rows = 1 } = this.gameState() ?? {};
    const { width, height } = this.room().width ? this.room() : WITHOUT_SIZE;
    const both = Math.floor(Math.min(width / cols, height / (rows + 1)));
    const tileSize = both < SMALLEST_TILE ? Math.floor(width / cols) : both;
    // Rounded down, so that an odd tile of 75 gives margins of 37 and the canvas is never higher
    // than the rows plus one tile.
    const gridOffsetY = Math.floor(0.5 * tileSize);
    return { tileSize, gridOffsetY, canvasW: tileSize * cols, canvasH: tileSize * rows + 2 * gridOffsetY };
  });

  protected readonly sourceConnectors = computed(() =>
    this.plates(this.gameState()?.sources ?? [], { radio: 'MIC ', hack: 'SRC_' }, SignalFlowSide.TOP),
  );
  protected readonly targetConnectors = computed(() =>
    this.plates(this.gameState()?.targets ?? [], { radio: 'OUT ', hack: 'DST_' }, SignalFlowSide.BOTTOM),
  );
  /** What a screen reader says of each tile. */
  protected readonly labels = computed(() => {
    const { grid = [] } = this.gameState() ?? {};
    const { texts } = this;
    // A tile's side is a number that serves as the index here, so the order must stay up, right,
    // down, left.
    const sides = [texts.signalflow_up, texts.signalflow_right, texts.signalflow_down, texts.signalflow_left];
    // Flattened row by row, so the index of a label is row * cols + col. The buttons are made from
    // this list, and tap() and move() count back from that index.
    return grid.flatMap((line, row) =>
      line.map((tile, col) => {
        const place = texts.signalflow_place.replace('[row]', `${row + 1}`).replace('[column]', `${col + 1}`);
        // A blocked tile is read as dead whatever sides it has. One without sides gives an empty
        // text here, which the last line replaces by the word for empty.
        const open = tile.blocked ? texts.signalflow_dead : tile.sides.map(side => sides[side]).join(', ');
        const marks = [tile.locked && texts.signalflow_fixed, tile.connected && texts.signalflow_live];
        return [place, open || texts.signalflow_empty, ...marks.filter(Boolean)].join('; ');
      }),
    );
  });

  private readonly movements = new BoardMovements();
  /**
   * Missing until the first render, which is why the calls from outside use it with a question
   * mark: before that there is nothing to wake.
   */
  private stage?: Stage;

  constructor() {
    const destroyed = inject(DestroyRef);
    // The canvas and its wrapper can only be queried and measured once the view has been rendered.
    afterNextRender(() => {
      const stage = (this.stage = new Stage(this.canvas().nativeElement, frame => this.render(frame)));
      const measure = () => {
        const wrapper = this.wrapper().nativeElement;
        const pageHeight = window.innerHeight / drawnAt(wrapper);
        this.room.set({ width: wrapper.clientWidth, height: PART_OF_WINDOW * pageHeight });
      };
      const size = new ResizeObserver(measure);
      size.observe(this.wrapper().nativeElement);
      // As high as the window.
      size.observe(document.body);
      // Measured at once as well, so that the layout knows the real room before the first drawing
      // below instead of waiting for the observer.
      measure();
      // The observer and the stage are not part of Angular's view, so they have to be ended by
      // hand along with the component.
      destroyed.onDestroy(() => {
        size.disconnect();
        stage.end();
      });
      // The stage is no signal, so the effect does not run again when it appears. This call hands
      // it the size that an earlier run could not deliver.
      this.draw();
    });
    // Runs again for each signal that draw() reads: the layout, the state and the look.
    effect(() => this.draw());
  }

  /** The state shows the tile turned already: it swings there from where it was. */
  spinTile(row: number, col: number): void {
    this.movements.spin(this.cellOf(row, col));
    this.stage?.wake();
  }

  animateDenied(row: number, col: number): void {
    // Refusals and glows start from performance.now(), and render() asks for their progress with
    // the time of its frame.
    this.movements.refuse(this.cellOf(row, col), performance.now());
    this.stage?.wake();
  }

  pulseGlow(strength = 1, duration = 340): void {
    this.movements.pulseGlow(strength, duration, performance.now());
    this.stage?.wake();
  }

  /**
   * A pointer taps when it goes down. A click counts only with a detail of 0, as keys and screen
   * readers cause it, or one touch would tap twice. In 3 columns, index 7 is row 2, column 1.
   */
  protected tap(event: Event, index: number): void {
    event.preventDefault();
    const { cols } = this.gameState()!;
    this.tileTapped.emit({ row: Math.floor(index / cols), col: index % cols });
  }

  protected move(event: KeyboardEvent, index: number): void {
    // The keys stand in the order of the side numbers, so the index found here also picks the
    // steps from ROW_STEP and COLUMN_STEP.
    const side = ['ArrowUp', 'ArrowRight', 'ArrowDown', 'ArrowLeft'].indexOf(event.key);
    if (side < 0) return;
    // Arrow keys would scroll the page. This also holds at the rim of the grid, where the focus
    // stays put.
    event.preventDefault();
    const { cols, rows } = this.gameState()!;
    const row = Math.floor(index / cols) + ROW_STEP[side];
    const col = (index % cols) + COLUMN_STEP[side];
    // Row and column are checked apart from each other: a step to the right of the last column
    // would otherwise land on the first tile of the next row.
    if (row < 0 || row >= rows || col < 0 || col >= cols) return;
    // Relies on the frame holding nothing but the tile buttons, in the order of the labels.
    const buttons = (event.currentTarget as HTMLElement).parentElement!.children;
    (buttons[row * cols + col] as HTMLElement).focus();
  }

  private cellOf(row: number, col: number): number {
    return row * (this.gameState()?.cols ?? 0) + col;
  }

  private plates(
    positions: readonly Position[],
    names: Readonly<Record<DeskLook, string>>,
    side: SignalFlowSide,
  ): ConnectorPlate[] {
    // With tiles of 80 and a margin of 40, a plate is 52 wide and 33.28 high. In column 1 its left
    // edge is at 120 - 26 = 94. A source's plate ends where the grid begins, at 40, and a target's
    // begins where the grid ends, so both lie in the margins.
    const { tileSize, gridOffsetY, canvasH } = this.layout();
    const width = 0.65 * tileSize;
    const height = 0.64 * width;
    return positions.map(({ row, col }) => {
      // A plate is lit only if its tile has signal and also opens towards the plate: a live tile
      // that is turned away leaves it dark.
      const tile = this.gameState()!.grid[row][col];
      return {
        x: (col + 0.5) * tileSize - width / 2,
        y: side === SignalFlowSide.TOP ? gridOffsetY - height : canvasH - gridOffsetY,
        width,
        height,
        label: `${names[this.theme()]}${col + 1}`,
        active: tile.connected && tile.sides.includes(side),
      };
    });
  }

  private draw(): void {
    const { canvasW, canvasH } = this.layout();
    // The state and the look are read for their effect on tracking alone: without these two lines
    // a turned tile or a new look of the same size would not run the effect again.
    this.gameState();
    this.theme();
    this.stage?.resize(canvasW, canvasH);
  }

  /**
   * Draws in two layers: first all that lies still, then the turning tiles on top. The result says
   * whether a movement is still under way.
   */
  private render({ brush, now, seconds }: Frame): boolean {
    const state = this.gameState();
    if (!state) return false;
    // The movements advance first, so that the angles and the glow below belong to this frame.
    const isMoving = this.movements.step(seconds, now);
    const look = this.theme();
    const layout = this.layout();
    const { tileSize, gridOffsetY, canvasW, canvasH } = layout;
    const angles = this.movements.angles(now);
    const boost = this.movements.glowBoost(now);
    const width = tileSize * PALETTES[look].cableWidth;
    // The upper left corner of a cell. With 3 columns, tiles of 80 and a margin of 40, cell 7
    // starts at [80, 200].
    const corner = (cell: number) =>
      [(cell % state.cols) * tileSize, Math.floor(cell / state.cols) * tileSize + gridOffsetY] as const;
    const tiles = state.grid.flat();

    brush.clearRect(0, 0, canvasW, canvasH);
    this.drawBackground(brush, look, state);
    tiles.forEach((tile, cell) => !angles.has(cell) && drawPanel(brush, look, ...corner(cell), tileSize, tile));
    // Cables that touch a turning tile come back in pieces, each with the cell it turns with. The
    // pieces without a cell are drawn right away, the others inside the rotation below.
    const cables = cablesOf(state, look, layout, new Set(angles.keys()));
    for (const cable of cables) if (cable.cell === null) strokeCable(brush, look, cable, width, boost);
    // The nodes come after the still cables, because cables run from middle to middle and the
    // nodes have to cover their ends.
    const half = tileSize / 2;
    tiles.forEach((tile, cell) => {
      const [x, y] = corner(cell);
      if (!angles.has(cell)) drawNode(brush, look, x + half, y + half, tileSize, tile);
    });
    for (const [cell, angle] of angles) {
      const [x, y] = corner(cell);
      brush.save();
      // The clip is set before the rotation and so stays upright: the corners of the turning
      // square cannot spill over the neighbours.
      brush.beginPath();
      brush.rect(x, y, tileSize, tileSize);
      brush.clip();
      // Covers what the still layer has painted into this square, such as the round ends of cables
      // from neighbours.
      brush.fillStyle = PALETTES[look].bg;
      brush.fillRect(x, y, tileSize, tileSize);
      // Moves the origin to the middle of the tile, turns, and moves it back. The drawing
      // functions can then use the same board coordinates as for a tile at rest.
      brush.translate(x + half, y + half);
      brush.rotate(angle);
      brush.translate(-x - half, -y - half);
      drawPanel(brush, look, x, y, tileSize, tiles[cell]);
      for (const cable of cables) if (cable.cell === cell) strokeCable(brush, look, cable, width, boost);
      drawNode(brush, look, x + half, y + half, tileSize, tiles[cell]);
      brush.restore();
    }
    return isMoving;
  }

  private drawBackground(brush: CanvasRenderingContext2D, look: DeskLook, { cols, rows }: SignalFlowGameState): void {
    const { tileSize, gridOffsetY, canvasW, canvasH } = this.layout();
    const { bg, bgLine } = PALETTES[look];
    brush.save();
    brush.beginPath();
    // The radio look fills the margins too. The other one fills only the grid, with rounded
    // corners.
    if (look === 'radio') brush.rect(0, 0, canvasW, canvasH);
    else brush.roundRect(0, gridOffsetY, canvasW, tileSize * rows, 6);
    brush.fillStyle = bg;
    brush.fill();
    // Keeps the lines that follow inside the filled shape, above all at its rounded corners.
    brush.clip();
    brush.strokeStyle = bgLine;
    brush.lineWidth = 1;
    brush.beginPath();
    // One line more than there are rows, to close the grid at the bottom.
    for (let row = 0; row <= rows; row++) {
      brush.moveTo(0, row * tileSize + gridOffsetY);
      brush.lineTo(canvasW, row * tileSize + gridOffsetY);
    }
    // The look is part of the condition, so the radio look gets no upright lines.
    for (let col = 0; look === 'hack' && col <= cols; col++) {
      brush.moveTo(col * tileSize, gridOffsetY);
      brush.lineTo(col * tileSize, canvasH - gridOffsetY);
    }
    brush.stroke();
    brush.restore();
  }
}
