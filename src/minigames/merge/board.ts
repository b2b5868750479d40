/** The board of the merge game, with the notes of those who wait for something pinned above it. */
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { cssUrl } from '../../platform/media';
import { BoardHand, Carried, Player, Point } from '../frame/board-hand';
import { Threads } from '../frame/threads';
import { BOARD_COLS, BOARD_ROWS, COBWEB_URLS, CUSTOMER_SLOTS } from './catalogue';
import { MergeAnimation, MergeEngine, MergeGameState } from './engine';
import { MergeItemsService } from './items';
import { MergePicture } from './picture';

/** What the player has touched last: things fly from there, or to there. */
export interface Touch {
  /**
   * Stands in as the source of a new item when no other cell is vanishing.
   */
  cell?: number;
  /**
   * Index of the note in the bar, not the customer's id.
   */
  customer?: number;
}

interface CellView {
  item: number;
  name: string;
  cobweb?: string;
  classes: string;
}

const STEPS: Readonly<Record<string, readonly [columns: number, rows: number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

@Component({
  selector: 'app-merge-board',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BoardHand, MergePicture, Threads],
  templateUrl: './board.html',
  styleUrl: './board.scss',
})
export class MergeBoard implements Player {
  private readonly engine = inject(MergeEngine);
  protected readonly items = inject(MergeItemsService);
  private readonly localization = inject(LocalizationService);

  readonly state = input.required<MergeGameState>();
  readonly touched = input<Touch>({});
  readonly label = input('');
  /** Nothing can be moved any more. */
  readonly isOver = input(false);
  readonly cellTapped = output<number>();
  readonly customerTapped = output<number>();
  readonly lifted = output<void>();
  readonly droppedOnCell = output<{ from: number; to: number }>();
  readonly droppedOnCustomer = output<{ from: number; customer: number }>();

  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private readonly surface = viewChild.required<ElementRef<HTMLElement>>('surface');
  private readonly board = viewChild.required<ElementRef<HTMLElement>>('board');
  private readonly hand = viewChild.required(BoardHand);

  /**
   * Whole pixels; 0 until the first measurement after rendering.
   */
  protected readonly cellSize = signal(0);
  /** The cell whose item is in the hand, and the one that it hangs over. */
  protected readonly carried = signal(-1);
  protected readonly aimed = signal(-1);
  protected readonly focused = signal(0);

  private readonly cellItems = computed(() => this.state().board);
  protected readonly animations = computed(() => this.state().animations);
  protected readonly cells = linkedSignal<readonly number[], CellView[]>({
    source: this.cellItems,
    // What has not changed is not drawn anew.
    computation: (board, before) =>
      board.map((item, cell) => (before?.source[cell] === item ? before.value[cell] : this.view(item, cell))),
  });
  /**
   * An item that leaves is already gone from the new board, so the one before is kept too. On the
   * first run both are the same. A state that brings the same board array does not run this again.
   */
  private readonly boards = linkedSignal<readonly number[], { now: readonly number[]; before: readonly number[] }>({
    source: this.cellItems,
    computation: (now, last) => ({ now, before: last?.value.now ?? now }),
  });
  /** A thing that leaves is seen until it has gone; what only moves is seen where it arrives. */
  protected readonly itemsShown = computed(() => {
    const { now, before } = this.boards();
    const animations = this.animations();
    const isMove = Object.values(animations).includes('anim-pop');
    // When a 2 in cell 0 is served, now[0] is 0 and before[0] is 2, so the 2 stays visible while
    // it vanishes. If something pops anywhere, the vanishing cell shows its new content at once.
    return now.map((item, cell) => (animations[cell] === 'anim-vanish' && !isMove ? before[cell] : item));
  });

  /**
   * What is being dragged goes before what was selected by a tap; -1 if there is neither, which
   * heldItem turns into 0.
   */
  private readonly held = computed(() => (this.carried() >= 0 ? this.carried() : this.state().selectedIndex));
  protected readonly heldItem = computed(() => this.cellItems()[this.held()] ?? 0);
  protected readonly holdsProduct = computed(() => this.items.isProduct(this.heldItem()));
  protected readonly matches = computed(() => new Set(this.engine.getMatchingIndices(this.cellItems(), this.held())));
  protected readonly customerIds = computed(() => this.state().customers.map(({ id }) => id));

  /** From where something comes, or where it goes, in cells. */
  protected readonly travels = computed((): Record<number, { dx: number; dy: number }> => {
    const animated = Object.entries(this.animations());
    const cellThat = (animation: MergeAnimation) => Number(animated.find(([, name]) => name === animation)?.[0] ?? -1);
    const [arriving, leaving, merging] = [cellThat('anim-pop'), cellThat('anim-vanish'), cellThat('anim-merge')];
    const { cell = -1, customer = -1 } = this.touched();
    const source = leaving >= 0 ? leaving : cell;
    // The offset leads back from the new place to the source: for an item that comes from cell 0
    // to cell 6 it is dx 0, dy -1.
    if (arriving >= 0 && source >= 0) return { [arriving]: way(arriving, placeOf(source)) };
    if (leaving < 0) return {};
    if (merging >= 0) return { [leaving]: way(leaving, placeOf(merging)) };
    // Whole numbers are the middles of cells, hence the -0.5: the five notes span six columns, so
    // the first is centred on 0.1 and the last on 4.9. A y of -1.3 lies above the top row.
    const note = { x: ((customer + 0.5) * BOARD_COLS) / CUSTOMER_SLOTS - 0.5, y: -1.3 };
    return customer >= 0 ? { [leaving]: way(leaving, note) } : {};
  });

  /** Where board and notes lie on the screen, until the hand is empty. */
  private places: { board: DOMRect; notes: DOMRect[] } | null = null;

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const size = new ResizeObserver(() => this.measure());
      size.observe(this.surface().nativeElement);
      destroyed.onDestroy(() => size.disconnect());
      this.measure();
      this.hand().holds(this.board().nativeElement, this);
    });
    // The same cell can be refused twice in a row.
    afterRenderEffect(() => {
      // A cell's number is used as its place among the children, here and in moveFocus, so the
      // board element may hold nothing but cells, in order.
      const cells = this.board().nativeElement.children;
      for (const cell of Object.keys(this.animations())) {
        // An unchanged class does not start its animation again, so each new animations object
        // rewinds what runs on its cells.
        for (const animation of cells[+cell].getAnimations?.({ subtree: true }) ?? []) animation.currentTime = 0;
      }
    });
  }

  /**
   * Cells are square, so the width alone gives their size: with a board 300 wide at 0, 0, the
   * point 120, 60 is in column 2, row 1, which is cell 8. Outside the board it gives -1.
   */
  hitTestBoard(x: number, y: number): number {
    const { left, top, width } = this.findPlaces().board;
    const size = width / BOARD_COLS;
    const [column, row] = [Math.floor((x - left) / size), Math.floor((y - top) / size)];
    const isInside = column >= 0 && column < BOARD_COLS && row >= 0 && row < BOARD_ROWS;
    return isInside ? row * BOARD_COLS + column : -1;
  }

  /** What lies under a cobweb cannot be touched. */
  press(cell: number): boolean {
    const isOpen = !this.isOver() && !this.items.isInactive(this.cellItems()[cell]);
    // Places measured for a refused press must not serve the next one.
    if (!isOpen) this.places = null;
    return isOpen;
  }

  tap(cell: number): void {
    this.cellTapped.emit(cell);
  }

  /**
   * Lifts nothing from an empty cell. A cobweb's negative id would pass this check, so press has
   * to refuse it first.
   */
  lift(cell: number): Carried | null {
    const item = this.cellItems()[cell];
    if (!item) return null;
    this.carried.set(cell);
    this.lifted.emit();
    return { icon: this.items.getIcon(item), emoji: this.items.getEmoji(item) };
  }

  aim(cell: number): void {
    this.aimed.set(cell === this.carried() ? -1 : cell);
  }

  /**
   * Tells whether the item stays where it was let go. It reads heldItem, so rest may clear carried
   * only afterwards.
   */
  drop(from: number, { x, y }: Point): boolean {
    const customer = this.hitTestCustomer(x, y);
    if (customer >= 0) {
      if (!this.holdsProduct()) return false;
      const isWanted = this.state().customers[customer].wants.includes(this.heldItem());
      this.droppedOnCustomer.emit({ from, customer });
      return isWanted;
    }
    const to = this.hitTestBoard(x, y);
    if (to < 0 || to === from) return false;
    const state = this.state();
    // A trial run: only the identity of the board matters here, so the engine must hand back the
    // same array when nothing changes. The move itself is left to whoever listens to
    // droppedOnCell.
    const stays = this.engine.dragMergeOrMove(state, from, to).board !== state.board;
    this.droppedOnCell.emit({ from, to });
    return stays;
  }

  rest(): void {
    this.carried.set(-1);
    this.places = null;
  }

  protected moveFocus(event: KeyboardEvent, cell: number): void {
    const step = Object.hasOwn(STEPS, event.key) ? STEPS[event.key] : null;
    if (!step) return;
    // Comes before the check of the edge, so that an arrow key does not scroll the page there
    // either.
    event.preventDefault();
    const { x, y } = placeOf(cell);
    const [column, row] = [x + step[0], y + step[1]];
    if (column < 0 || column >= BOARD_COLS || row < 0 || row >= BOARD_ROWS) return;
    (this.board().nativeElement.children[row * BOARD_COLS + column] as HTMLElement).focus();
  }

  /**
   * Gives the index of the note, which is also that of the customer in the state, or -1.
   */
  private hitTestCustomer(x: number, y: number): number {
    return this.findPlaces().notes.findIndex(
      ({ left, right, top, bottom }) => x >= left && x <= right && y >= top && y <= bottom,
    );
  }

  /**
   * Measures once on first need and reuses the result through a drag; rest, a refused press and a
   * resize clear it.
   */
  private findPlaces() {
    const notes = this.bar().nativeElement.querySelectorAll('.note');
    return (this.places ??= {
      board: this.board().nativeElement.getBoundingClientRect(),
      notes: Array.from(notes, note => note.getBoundingClientRect()),
    });
  }

  private measure(): void {
    const { clientWidth, clientHeight } = this.surface().nativeElement;
    // The tighter side decides and is rounded down: 390 by 500 gives the smaller of 65 and 55.5,
    // so 55.
    this.cellSize.set(Math.floor(Math.min(clientWidth / BOARD_COLS, clientHeight / BOARD_ROWS)));
    this.places = null;
  }

  /**
   * Cell 8 is named as row 2, column 3, as the text counts from 1. An item under a cobweb has a
   * question mark before its name.
   */
  private view(item: number, cell: number): CellView {
    const generator = this.items.getGenerator(item);
    const isInactive = this.items.isInactive(item);
    const kind = generator ? `generator gen-${generator.type}` : isInactive ? 'inactive' : this.items.getChainKey(item);
    const { x, y } = placeOf(cell);
    const place = (this.localization.find('signalflow_place') ?? '')
      .replace('[row]', `${y + 1}`)
      .replace('[column]', `${x + 1}`);
    return {
      item,
      name: item ? `${isInactive ? '? ' : ''}${this.items.getName(item)}; ${place}` : place,
      cobweb: isInactive ? cssUrl(COBWEB_URLS[cell % COBWEB_URLS.length]) : undefined,
      classes: `board-cell ${item ? kind : 'empty'}`,
    };
  }
}

function placeOf(cell: number): Point {
  return { x: cell % BOARD_COLS, y: Math.floor(cell / BOARD_COLS) };
}

function way(cell: number, to: Point): { dx: number; dy: number } {
  const { x, y } = placeOf(cell);
  return { dx: to.x - x, dy: to.y - y };
}
