/** The cards of memory. The hand turns them over and drags one onto its twin; keys pick one up and put it there. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { BoardHand, Carried, Player, Point } from '../frame/board-hand';
import { MemoryEngine, MemoryGameState } from './engine';
import { MEMORY_ITEMS } from './levels';
import { MemoryPicture } from './picture';

const NONE = -1;

@Component({
  selector: 'app-memory-board',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BoardHand, MemoryPicture],
  templateUrl: './board.html',
  styleUrl: './board.scss',
})
export class MemoryBoard implements Player {
  private readonly engine = inject(MemoryEngine);
  private readonly localization = inject(LocalizationService);

  readonly state = input.required<MemoryGameState>();
  readonly cols = input.required<number>();
  readonly rows = input.required<number>();
  readonly label = input('');
  readonly isKeepsakes = input(false);
  /** Nothing can be turned or filed any more. */
  readonly isOver = input(false);
  readonly turned = output<number>();
  readonly dropped = output<{ from: number; to: number }>();

  private readonly board = viewChild.required<ElementRef<HTMLElement>>('board');
  private readonly hand = viewChild.required(BoardHand);

  /** Where the card in the hand has lain. */
  protected readonly source = signal(NONE);
  /** The one that was picked up by a key; it is put down when it turns back. */
  protected readonly picked = linkedSignal<MemoryGameState, number>({
    source: this.state,
    computation: ({ openOrder }, before) => (openOrder.includes(before?.value ?? NONE) ? before!.value : NONE),
  });
  protected readonly focused = signal(0);
  /** What is in the hand, 0 for nothing. */
  readonly heldItem = computed(() => this.state().cards[Math.max(this.source(), this.picked())]?.item ?? 0);
  protected readonly cells = computed(() => {
    const { cards, animations } = this.state();
    const place = this.localization.find('signalflow_place') ?? '';
    return cards.map((card, cell) => {
      const isHeld = cell === this.source();
      const isTwin = !isHeld && cell !== this.picked() && card.faceUp && !card.cleared && card.item === this.heldItem();
      const where = place
        .replace('[row]', `${Math.floor(cell / this.cols()) + 1}`)
        .replace('[column]', `${(cell % this.cols()) + 1}`);
      return {
        card,
        icon: MEMORY_ITEMS.get(card.item),
        marks: [
          'board-cell',
          card.faceUp ? 'is-open' : '',
          isHeld ? 'drag-source' : '',
          isTwin ? 'match-highlight' : '',
          animations[cell] ?? '',
        ].join(' '),
        name: card.faceUp ? `${MEMORY_ITEMS.get(card.item)?.name}; ${where}` : where,
      };
    });
  });

  /** Where the board lies on the screen, until the hand is empty. */
  private place: DOMRect | null = null;

  constructor() {
    afterNextRender(() => this.hand().holds(this.board().nativeElement, this));
  }

  /** Takes the card out of the player's hand. */
  letGo(): void {
    this.hand().letGo();
  }

  hitTestBoard(x: number, y: number): number {
    const { left, top, width, height } = (this.place ??= this.board().nativeElement.getBoundingClientRect());
    const column = Math.floor(((x - left) * this.cols()) / width);
    const row = Math.floor(((y - top) * this.rows()) / height);
    const isInside = column >= 0 && column < this.cols() && row >= 0 && row < this.rows();
    return isInside ? row * this.cols() + column : NONE;
  }

  /** A card turns as soon as it is touched, and can be taken along at once. */
  press(cell: number): boolean {
    if (this.isOver()) {
      this.place = null;
      return false;
    }
    this.picked.set(NONE);
    this.turn(cell);
    return true;
  }

  tap(): void {
    // The press has turned it already.
  }

  lift(cell: number): Carried | null {
    const { item, faceUp, cleared } = this.state().cards[cell];
    if (!faceUp || cleared) return null;
    this.source.set(cell);
    return MEMORY_ITEMS.get(item)!;
  }

  drop(from: number, { x, y }: Point): boolean {
    const to = this.hitTestBoard(x, y);
    if (this.isOver() || to === NONE || to === from) return false;
    const isPair = this.engine.isPair(this.state(), from, to);
    this.dropped.emit({ from, to });
    return isPair;
  }

  rest(): void {
    this.place = null;
    this.source.set(NONE);
  }

  /** By key: a closed card turns; an open one is picked up, and put onto the next. */
  protected choose(cell: number): void {
    if (this.isOver() || this.state().cards[cell].cleared) return;
    const picked = this.picked();
    if (this.engine.canFlip(this.state(), cell)) this.turn(cell);
    else if (picked === NONE) this.picked.set(cell);
    else {
      this.picked.set(NONE);
      if (picked !== cell) this.dropped.emit({ from: picked, to: cell });
    }
  }

  protected moveFocus(event: KeyboardEvent, cell: number): void {
    const column = cell % this.cols();
    const steps: Record<string, number> = {
      ArrowLeft: column > 0 ? -1 : 0,
      ArrowRight: column < this.cols() - 1 ? 1 : 0,
      ArrowUp: -this.cols(),
      ArrowDown: this.cols(),
    };
    if (!Object.hasOwn(steps, event.key)) return;
    event.preventDefault();
    (this.board().nativeElement.children[cell + steps[event.key]] as HTMLElement | undefined)?.focus();
  }

  private turn(cell: number): void {
    if (this.engine.canFlip(this.state(), cell)) this.turned.emit(cell);
  }
}
