/** The wall that a run of decrypt clears: blocks of digits on a terminal, or the programme cards of a radio's desk. */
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
  signal,
  viewChild,
} from '@angular/core';
import { Frame, Stage, wantsLessMotion } from '../../kit/canvas';
import { LocalizationService } from '../../localization/localization';
import type { DeskLook } from '../frame/chosen-look';
import { Block, CELL_SIZE, CodeBlocks, lengthOf, LINE_HEIGHT, placeOf } from './code-blocks';
import { colorLook, PROGRAM_ART } from './colours';
import { CodeCell, Grid, lowestCells } from './rules';

const FLICKER_MS = 250;
const FLIGHT_MS = 560;
const CORNER = 3;
const DIGITS = 'bold 10px "Courier New", monospace';
const SYMBOLS = 'bold 32px "Courier New", monospace';

@Component({
  selector: 'app-code-wall',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="wall" role="img" [attr.aria-label]="spoken()" [style.--unit.px]="scale()">
      <canvas #canvas [style.width.px]="scale() * width()" [style.height.px]="scale() * height()"></canvas>
      @if (theme() === 'radio') {
        <div class="cards">
          @for (card of cards(); track card.cell) {
            <div
              class="card"
              [attr.data-place]="card.cell.row + '-' + card.cell.col"
              [style.grid-area]="card.cell.row + 1 + ' / ' + (card.cell.col + 1)"
              [style.--color]="card.color"
            >
              <svg viewBox="0 0 24 24"><path [attr.d]="card.art" /></svg>
              {{ card.label }}
            </div>
          }
        </div>
      }
    </div>
  `,
  styleUrl: './code-wall.scss',
  host: { '[class.radio]': "theme() === 'radio'", '(document:visibilitychange)': 'look()' },
})
export class CodeWallComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly texts = inject(LocalizationService).texts;

  readonly codeWall = input.required<Grid<CodeCell>>();
  readonly cols = input(1);
  readonly colorblindMode = input(false);
  readonly theme = input<DeskLook>('hack');

  readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  private readonly isSeen = signal(!document.hidden);
  private readonly room = signal(Infinity);
  protected readonly width = computed(() => lengthOf(this.cols() || 1));
  protected readonly height = computed(() => lengthOf(this.codeWall().length));
  /** Below 1 where the wall is wider than its screen. */
  protected readonly scale = computed(() => Math.min(1, this.room() / this.width()));

  protected readonly cards = computed(() =>
    this.codeWall().flatMap(row =>
      row.flatMap(cell => {
        if (!cell) return [];
        const { hex, label, kind } = colorLook(cell.targetColor);
        return { cell, color: hex, label, art: PROGRAM_ART[kind] };
      }),
    ),
  );
  /** What a screen reader says of it. */
  protected readonly spoken = computed(() => {
    const colors = lowestCells(this.codeWall()).map(cell => this.texts[`decrypt_color_${cell.targetColor}`]);
    return `${this.texts.decrypt_next}${colors.join(', ')}`;
  });

  private readonly blocks = new CodeBlocks();
  private stage?: Stage;
  /** Blocks to be drawn anew with the next frame, or the whole wall. */
  private stale: Set<Block> | 'all' = 'all';

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const stage = (this.stage = new Stage(this.canvas().nativeElement, frame => this.render(frame)));
      const size = new ResizeObserver(() => this.room.set(this.host.clientWidth || Infinity));
      size.observe(this.host);
      destroyed.onDestroy(() => {
        size.disconnect();
        stage.end();
      });
      this.measureDigits();
      this.show();
    });
    effect(() => this.show());
    effect(onCleanup => {
      const isLive = this.theme() === 'hack' && !this.colorblindMode() && this.isSeen() && !wantsLessMotion();
      if (!isLive) return;
      const timer = setInterval(() => this.redraw(this.blocks.flicker()), FLICKER_MS);
      onCleanup(() => clearInterval(timer));
    });
  }

  protected look(): void {
    this.isSeen.set(!document.hidden);
  }

  /** From the canvas's upper left corner, in pixels of the page. */
  getCellCenter(row: number, col: number): { x: number; y: number } {
    const { x, y } = placeOf(row, col);
    return { x: this.scale() * (x + CELL_SIZE / 2), y: this.scale() * (y + CELL_SIZE / 2) };
  }

  /** The card flies into the socket that has taken it. */
  animateRadioCard(row: number, col: number, target: Element): void {
    const card = this.host.querySelector(`[data-place="${row}-${col}"]`);
    if (!card) return;
    const [from, to] = [card, target].map(element => element.getBoundingClientRect());
    const x = to.x + to.width / 2 - from.x - from.width / 2;
    const y = to.y + to.height / 2 - from.y - from.height / 2;
    const translate = wantsLessMotion() ? 'none' : `${x}px ${y}px`;
    card.animate(
      { translate, scale: 0.68, opacity: 0, zIndex: [1, 1] },
      { duration: FLIGHT_MS, easing: 'ease-in', fill: 'forwards' },
    );
  }

  private measureDigits(): void {
    const brush = this.canvas().nativeElement.getContext('2d');
    if (!brush) return;
    brush.font = DIGITS;
    this.blocks.perLine = Math.floor(CELL_SIZE / brush.measureText('0').width) || this.blocks.perLine;
  }

  private show(): void {
    const symbols = this.colorblindMode();
    const moves = this.theme() === 'hack' && !wantsLessMotion();
    this.blocks.show(this.codeWall(), { symbols, moves, now: performance.now() });
    this.stale = 'all';
    this.stage?.resize(this.width(), this.height());
  }

  private redraw(blocks: readonly Block[]): void {
    if (this.stale !== 'all') for (const block of blocks) this.stale.add(block);
    this.stage?.wake();
  }

  private render({ brush, now, width, height }: Frame): boolean {
    if (this.theme() === 'radio') return false;
    const dissolving = this.blocks.dissolve(now);
    const ahead = this.blocks.fallAhead(now);
    const isFalling = ahead > 0;
    if (this.stale === 'all' || isFalling) {
      brush.clearRect(0, 0, width, height);
      for (const block of this.blocks.all) this.draw(brush, block, ahead);
    } else {
      for (const block of new Set([...this.stale, ...dissolving])) this.draw(brush, block, 0);
    }
    // The last picture of a fall shows the wall at rest.
    this.stale = isFalling ? 'all' : new Set();
    return isFalling || dissolving.length > 0;
  }

  private draw(
    brush: CanvasRenderingContext2D,
    { x, y, color, signs, isLowest, dissolve, fall }: Block,
    ahead: number,
  ): void {
    const top = y + fall * ahead;
    if (!ahead) brush.clearRect(x, top, CELL_SIZE, CELL_SIZE);
    brush.fillStyle = color;
    const left = dissolve ? 1 - dissolve.gone / dissolve.order.length : 1;
    brush.globalAlpha = (isLowest ? 0.26 : 0.1) * left;
    brush.beginPath();
    brush.roundRect(x, top, CELL_SIZE, CELL_SIZE, CORNER);
    brush.fill();
    brush.globalAlpha = 1;
    if (signs.length === 1) {
      brush.font = SYMBOLS;
      brush.textAlign = 'center';
      brush.textBaseline = 'middle';
      brush.fillText(signs[0], x + CELL_SIZE / 2, top + CELL_SIZE / 2);
      return;
    }
    brush.font = DIGITS;
    brush.textAlign = 'left';
    brush.textBaseline = 'top';
    const { perLine } = this.blocks;
    for (let from = 0, line = top + 1; from < signs.length; from += perLine, line += LINE_HEIGHT) {
      brush.fillText(signs.slice(from, from + perLine).join(''), x, line);
    }
  }
}
