/** The frame around the picked piece, with handles to size and turn it and buttons for the rest. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { Box } from './piece-hand';
import { angleOf, scaleOf, ScrapbookPiece } from './leaves';

/**
 * Gap between the edge of the piece and the dashed outline, on each side.
 */
const OUTSIDE_PX = 7;
const BAR_ABOVE_PX = 14;
/**
 * Side of one button in the bar. The stylesheet gives buttons the same 44px, and the two have to
 * change together, or the bar no longer fits what it holds.
 */
const BAR_PX = 44;
const ROOM_ABOVE_PX = 52;
const EDGE_PX = 6;

/**
 * Lies over the whole canvas but lets pointers through to the pieces below; only the buttons take
 * them back. The two handles pass their pointerdown to the parent, which runs the drag, and
 * touch-action keeps the browser from scrolling meanwhile. The other buttons stop theirs, so that
 * the press doesn't also reach the elements around the frame.
 */
@Component({
  selector: 'app-tool-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <div
      class="outline"
      [style.left.px]="outline().left"
      [style.top.px]="outline().top"
      [style.width.px]="outline().width"
      [style.height.px]="outline().height"
      [style.rotate.deg]="angle()"
    ></div>

    <div
      class="bar"
      role="toolbar"
      [attr.aria-label]="texts.scrapbook_pieceSheet"
      [style.left.px]="bar().left"
      [style.top.px]="bar().top"
      [style.width.px]="bar().width"
    >
      <button
        type="button"
        class="handle"
        [attr.aria-label]="texts.scrapbook_straighten"
        (pointerdown)="turnStarted.emit($event)"
        (click)="byKey($event, straightened)"
      >
        <blm-icon name="rotate" />
      </button>
      <button
        type="button"
        [attr.aria-label]="texts.scrapbook_steps"
        [attr.aria-expanded]="hasSteps()"
        [class.on]="hasSteps()"
        (pointerdown)="$event.stopPropagation()"
        (click)="stepsWanted.emit()"
      >
        <blm-icon name="up-down-left-right" />
      </button>
      @if (hasWords()) {
        <button
          type="button"
          [attr.aria-label]="texts.scrapbook_changeWords"
          (pointerdown)="$event.stopPropagation()"
          (click)="wordsWanted.emit()"
        >
          <blm-icon name="pen" />
        </button>
      }
      <button
        type="button"
        [attr.aria-label]="texts.scrapbook_takeOut"
        (pointerdown)="$event.stopPropagation()"
        (click)="takenOut.emit()"
      >
        <blm-icon name="trash-can" />
      </button>
    </div>

    <button
      type="button"
      class="size handle"
      [attr.aria-label]="texts.scrapbook_ownSize"
      [style.left.px]="corner().left"
      [style.top.px]="corner().top"
      (pointerdown)="sizeStarted.emit($event)"
      (click)="byKey($event, resized)"
    >
      <blm-icon name="up-right-and-down-left-from-center" />
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      z-index: 60;
      pointer-events: none;
    }
    .outline {
      position: absolute;
      border: 1.5px dashed var(--accent);
      border-radius: 6px;
      box-shadow: 0 0 0 1px rgb(0 0 0 / 14%);
    }
    .bar {
      position: absolute;
      display: flex;
      border-radius: 22px;
      background: #211d1b;
      box-shadow: 0 4px 14px rgb(0 0 0 / 40%);
    }
    button {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: 50%;
      color: #fbf5ea;
      font-size: 16px;
      pointer-events: auto;
    }
    .on {
      background: rgb(255 255 255 / 16%);
    }
    .handle {
      touch-action: none;
      cursor: grab;
    }
    .size {
      position: absolute;
      margin: -22px;
      font-size: 13px;
      cursor: nwse-resize;

      // More to hold than to see.
      &::before {
        content: '';
        position: absolute;
        inset: 8px;
        z-index: -1;
        border-radius: 50%;
        background: #211d1b;
        box-shadow: 0 2px 8px rgb(0 0 0 / 44%);
      }
      blm-icon {
        scale: -1 1;
      }
    }
  `,
})
export class ToolFrame {
  protected readonly texts = inject(LocalizationService).texts;

  readonly piece = input.required<ScrapbookPiece>();
  /**
   * The place and size of the piece before it is scaled and turned, in the same pixels as
   * canvasWidth. Scale and angle are applied here, around the middle of the box, so a box that
   * already held them would count them twice.
   */
  readonly box = input.required<Box>();
  readonly canvasWidth = input.required<number>();
  readonly hasSteps = input(false);

  readonly sizeStarted = output<PointerEvent>();
  readonly turnStarted = output<PointerEvent>();
  /**
   * This and straightened are emitted only by clicks without a pointer press, as byKey() sorts
   * out.
   */
  readonly resized = output();
  readonly straightened = output();
  readonly stepsWanted = output();
  readonly wordsWanted = output();
  readonly takenOut = output();

  protected readonly angle = computed(() => angleOf(this.piece()));
  private readonly scale = computed(() => scaleOf(this.piece().entry));
  /**
   * Decides on the pen button and also on the width of the bar, which has to know how many buttons
   * there are.
   */
  protected readonly hasWords = computed(() => ['text', 'photo'].includes(this.piece().entry.kind));

  /**
   * Grows the box around its middle, then adds the gap on both sides. With x 100, w 80 and a scale
   * of 1.5 the width is 120 + 14 = 134 and left is 100 + (80 - 134) / 2 = 73. The turn is left to
   * CSS, which also rotates around the middle.
   */
  protected readonly outline = computed(() => {
    const { x, y, w, h } = this.box();
    const [width, height] = [w * this.scale() + 2 * OUTSIDE_PX, h * this.scale() + 2 * OUTSIDE_PX];
    return { left: x + (w - width) / 2, top: y + (h - height) / 2, width, height };
  });

  /** Above the piece, or below it where there is no room. */
  protected readonly bar = computed(() => {
    const { x, y, w, h } = this.box();
    // How far the scaled piece reaches beyond its box at the top and at the bottom: a height of
    // 100 at scale 1.4 gives 20. A shrunken piece gives 0, so the bar then keeps its distance from
    // the box. The turn of the piece plays no part.
    const grown = Math.max(0, ((this.scale() - 1) * h) / 2);
    const width = BAR_PX * (this.hasWords() ? 4 : 3);
    // With 60 pixels above the piece, the bar goes there at 60 - 14 - 44 = 2. With 40 it goes
    // below, and a piece of height 100 at scale 1 puts it at 40 + 100 + 14 + 7 = 161.
    const isBelow = y - grown < ROOM_ABOVE_PX;
    const top = isBelow ? y + h + grown + BAR_ABOVE_PX + OUTSIDE_PX : y - grown - BAR_ABOVE_PX - BAR_PX;
    // Centred on the piece, but kept 6 pixels from either side: on a canvas of 360 a bar of 132
    // starts between 6 and 222. The right edge is applied last and wins if the canvas is too
    // narrow for both.
    const left = Math.min(this.canvasWidth() - width - EDGE_PX, Math.max(EDGE_PX, x + (w - width) / 2));
    return { left, top, width };
  });

  /** The lower right corner of the piece as it lies there. */
  protected readonly corner = computed(() => {
    const { x, y, w, h } = this.box();
    const turn = (this.angle() * Math.PI) / 180;
    // Half the scaled width and height plus the gap, which is the way from the middle to the
    // corner of the outline before the turn. The lines below rotate it clockwise, as y grows
    // downwards. For a box of 100 by 60 at scale 1 these are 57 and 37, so a quarter turn puts the
    // corner at x + 50 - 37 and y + 30 + 57, now at the lower left.
    const [a, c] = [(w / 2) * this.scale() + OUTSIDE_PX, (h / 2) * this.scale() + OUTSIDE_PX];
    const left = x + w / 2 + a * Math.cos(turn) - c * Math.sin(turn);
    return {
      // Where it can be reached.
      left: Math.min(this.canvasWidth() - EDGE_PX, Math.max(EDGE_PX, left)),
      top: y + h / 2 + a * Math.sin(turn) + c * Math.cos(turn),
    };
  });

  /** A tap has been heard as a gesture that did not move. */
  protected byKey({ detail }: MouseEvent, wish: { emit(): void }): void {
    // A click's detail counts the presses of a pointer and is 0 when the click comes from Enter or
    // the space bar. A tap has at least 1 and is left to the gesture that began with its
    // pointerdown, so that one tap doesn't act twice.
    if (!detail) wish.emit();
  }
}
