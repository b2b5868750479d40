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
import { drawnAt } from '../../kit/on-its-side';
import { BlockPainter } from './block-painter';
import { CELL_SIZE, Change, CodeBlocks, lengthOf, placeOf } from './code-blocks';
import { colorLook, PROGRAM_ART } from './colours';
import { CodeCell, Grid, lowestCells } from './rules';

const FLICKER_MS = 250;
const FLIGHT_MS = 560;

/**
 * On the terminal the wall is drawn on the canvas, on the radio's desk it is made of elements.
 * Inputs reach the canvas through show(), which rebuilds the blocks and marks the picture as
 * stale; render() then draws from those blocks. The cards follow codeWall by themselves, through
 * the template.
 */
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
  /**
   * Infinity until the host has been measured, which keeps the scale at 1.
   */
  private readonly room = signal(Infinity);
  /**
   * Three columns take 3 × 56 - 3 + 8 = 173 pixels, so a room of 86.5 would halve the wall.
   */
  protected readonly width = computed(() => lengthOf(this.cols() || 1));
  protected readonly height = computed(() => lengthOf(this.codeWall().length));
  /** Below 1 where the wall is wider than its screen. */
  protected readonly scale = computed(() => Math.min(1, this.room() / this.width()));

  protected readonly cards = computed(() =>
    this.codeWall().flatMap(row =>
      row.flatMap(cell => {
        // A gap gets no card. The others still keep their places, because grid-area names row and
        // column, counted from 1.
        if (!cell) return [];
        const { hex, label, kind } = colorLook(cell.targetColor);
        return { cell, color: hex, label, art: PROGRAM_ART[kind] };
      }),
    ),
  );
  /** What a screen reader says of it. */
  protected readonly spoken = computed(() => {
    // Only the lowest cells are read out, since those are the ones a slot can take next.
    const colors = lowestCells(this.codeWall()).map(cell => this.texts[`decrypt_color_${cell.targetColor}`]);
    return `${this.texts.decrypt_next}${colors.join(', ')}`;
  });

  private readonly painter = computed(() => new BlockPainter(this.canvas().nativeElement.getContext('2d')));
  /**
   * Made anew only if the painter changes, so blocks keep their dissolving digits and falls from
   * one show() to the next.
   */
  private readonly blocks = computed(() => new CodeBlocks(this.painter().digitsPerLine));
  private stage?: Stage;
  /** To be drawn with the next frame. */
  private isStale = true;
  /**
   * Signs that have already changed in their blocks but still have to be painted.
   */
  private changes: Change[] = [];

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const stage = (this.stage = new Stage(this.canvas().nativeElement, frame => this.render(frame)));
      // A width of 0, as of a hidden host, counts as unmeasured; otherwise the wall would shrink
      // to nothing.
      const size = new ResizeObserver(() => this.room.set(this.host.clientWidth || Infinity));
      size.observe(this.host);
      destroyed.onDestroy(() => {
        size.disconnect();
        stage.end();
      });
      // A show() that ran before the stage existed had to skip its resize, so it is done once
      // more.
      this.show();
    });
    // Runs again whenever the wall, its size, the theme or the colour-blind mode changes, as
    // show() reads them all.
    effect(() => this.show());
    // The cleanup stops the old timer before each new run and at the end, so two timers never
    // flicker at once.
    effect(onCleanup => {
      const isLive = this.theme() === 'hack' && !this.colorblindMode() && this.isSeen() && !wantsLessMotion();
      if (!isLive) return;
      const timer = setInterval(() => this.flicker(), FLICKER_MS);
      onCleanup(() => clearInterval(timer));
    });
  }

  protected look(): void {
    this.isSeen.set(!document.hidden);
  }

  /** From the canvas's upper left corner, in the page's own pixels. */
  getCellCenter(row: number, col: number): { x: number; y: number } {
    // For row 1, column 0 at full scale this gives x = 4 + 26.5 = 30.5 and y = 60 + 26.5 = 86.5.
    const { x, y } = placeOf(row, col);
    return { x: this.scale() * (x + CELL_SIZE / 2), y: this.scale() * (y + CELL_SIZE / 2) };
  }

  /** The card flies into the socket that has taken it. */
  animateRadioCard(row: number, col: number, target: Element): void {
    // Cards exist only in the radio theme; elsewhere nothing is found and nothing flies.
    const card = this.host.querySelector(`[data-place="${row}-${col}"]`);
    if (!card) return;
    const [from, to] = [card, target].map(element => element.getBoundingClientRect());
    // The way from centre to centre, so that the differing sizes of card and socket do not matter.
    const x = to.x + to.width / 2 - from.x - from.width / 2;
    const y = to.y + to.height / 2 - from.y - from.height / 2;
    const scale = drawnAt(this.host);
    const translate = wantsLessMotion() ? 'none' : `${x / scale}px ${y / scale}px`;
    // With only an end given, the card starts from its present style. The fill keeps it invisible
    // until it is removed, and zIndex is named for both ends so that it holds from the start.
    card.animate(
      { translate, scale: 0.68, opacity: 0, zIndex: [1, 1] },
      { duration: FLIGHT_MS, easing: 'ease-in', fill: 'forwards' },
    );
  }

  private show(): void {
    const symbols = this.colorblindMode();
    // Without moves, cells vanish and drop at once, and no block is left dissolving or falling.
    const moves = this.theme() === 'hack' && !wantsLessMotion();
    this.blocks().show(this.codeWall(), { symbols, moves, now: performance.now() });
    this.isStale = true;
    this.stage?.resize(this.width(), this.height());
  }

  private flicker(): void {
    // flicker() has changed the blocks already; the list only tells render() what to repaint, and
    // may gather several ticks.
    this.changes.push(...this.blocks().flicker());
    this.stage?.wake();
  }

  private render({ brush, now, width, height }: Frame): boolean {
    if (this.theme() === 'radio') return false;
    const painter = this.painter();
    // Each digit is handed out just once, so what this call returns has to be painted in this very
    // frame.
    const dissolving = this.blocks().dissolve(now);
    const ahead = this.blocks().fallAhead(now);
    // During a fall blocks move between their places, so single signs cannot be patched and all is
    // drawn afresh.
    if (this.isStale || ahead) {
      brush.clearRect(0, 0, width, height);
      // A fall is negative: with -56 and 0.25 ahead, the block is drawn 14 pixels above its place.
      for (const block of this.blocks().all) painter.draw(brush, block, block.y + block.fall * ahead);
    } else {
      // At rest only the signs that differ are painted over.
      for (const { block, places } of [...this.changes, ...dissolving]) painter.drawSigns(brush, block, places);
    }
    this.changes = [];
    // The last picture of a fall shows the wall at rest.
    this.isStale = ahead > 0;
    // An unfinished block is in the list even if it lost no digit in this frame, so this stays
    // true until its last digit has gone.
    return this.isStale || dissolving.length > 0;
  }
}
