/** The programme pieces that are to be placed. A card is dragged to the board, or tapped to choose its piece. */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { PieceComponent } from './piece';
import { RadioSchedulePiece, sizeOf } from './rules';

/** A press that moves less is a tap. */
const TAP_PX = 8;

export interface PieceDrag {
  pieceIdx: number;
  /** In the visible page. */
  clientX: number;
  clientY: number;
}

@Component({
  selector: 'app-piece-tray',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PieceComponent],
  template: `
    @for (piece of pieces(); track piece.id) {
      <button
        type="button"
        [class.placed]="piece.placed"
        [class.dragged]="$index === drag()?.pieceIdx"
        [class.selected]="$index === selected()"
        [disabled]="piece.placed"
        [attr.aria-label]="nameOf(piece)"
        [attr.aria-pressed]="$index === selected()"
        (pointerdown)="press($event, $index)"
        (pointermove)="move($event)"
        (pointerup)="release($event)"
        (pointercancel)="release($event)"
        (click)="$event.detail === 0 && pieceSelected.emit($index)"
      >
        <app-schedule-piece [piece]="piece" />
        <span>{{ piece.type }}</span>
      </button>
    }
  `,
  styleUrl: './piece-tray.scss',
})
export class PieceTrayComponent {
  readonly pieces = input.required<readonly RadioSchedulePiece[]>();
  readonly selected = input(-1);
  readonly dragMove = output<PieceDrag>();
  readonly dragEnd = output<PieceDrag>();
  readonly pieceSelected = output<number>();

  /** The piece under the finger, and where that went down. */
  protected readonly drag = signal<(PieceDrag & { pointerId: number }) | null>(null);
  private last: PieceDrag | null = null;

  /** What a screen reader says of it, such as "music 3×2". */
  protected nameOf({ type, shape }: RadioSchedulePiece): string {
    const { cols, rows } = sizeOf(shape);
    return `${type} ${cols}×${rows}`;
  }

  protected press(event: PointerEvent, pieceIdx: number): void {
    if (this.drag() || event.button !== 0) return;
    const { clientX, clientY, pointerId } = event;
    (event.currentTarget as Element).setPointerCapture(pointerId);
    this.drag.set({ pieceIdx, clientX, clientY, pointerId });
    this.follow({ pieceIdx, clientX, clientY });
  }

  protected move({ pointerId, clientX, clientY }: PointerEvent): void {
    const drag = this.drag();
    if (drag?.pointerId === pointerId) this.follow({ pieceIdx: drag.pieceIdx, clientX, clientY });
  }

  /** One that the system cancels ends where it was last. */
  protected release({ type, pointerId }: PointerEvent): void {
    const drag = this.drag();
    const last = this.last;
    if (!last || drag?.pointerId !== pointerId) return;
    this.drag.set(null);
    this.dragEnd.emit(last);
    const isTap = Math.hypot(last.clientX - drag.clientX, last.clientY - drag.clientY) < TAP_PX;
    if (isTap && type === 'pointerup') this.pieceSelected.emit(drag.pieceIdx);
  }

  private follow(drag: PieceDrag): void {
    this.last = drag;
    this.dragMove.emit(drag);
  }
}
