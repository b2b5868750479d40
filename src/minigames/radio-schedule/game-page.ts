/** Fills a day of the town's radio: pieces are dragged from the tray to the board, until no minute is free. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { stopwatchText } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { MinigamePage } from '../frame/minigame-page';
import { Stars } from '../frame/stars';
import { RadioScheduleLevelsService, RsService } from './levels';
import { PieceComponent } from './piece';
import { PieceDrag, PieceTrayComponent } from './piece-tray';
import {
  calculateStars,
  canPlace,
  cellsAt,
  checkConstraints,
  computeScore,
  cornerOver,
  initializeGameState,
  Place,
  placePiece,
  RadioScheduleGameState,
  RadioScheduleLevel,
  removePiece,
} from './rules';
import { ScheduleGridComponent } from './schedule-grid';
import { RadioScheduleSounds } from './sounds';

const SECOND_MS = 1_000;
/**
 * Serves for the pop of the placed cells and for the delay of the final card, so the card comes
 * when the pop is over.
 */
const POP_MS = 800;
const SEGMENTS = 20;
/**
 * Counted from 0, so the last four of the 20 segments are orange.
 */
const ORANGE_FROM = 16;

/** What follows the finger. */
interface Ghost extends PieceDrag {
  /**
   * Read from the board again at each move, so the ghost follows the size that the board has then.
   */
  cellSize: number;
  /** Where the piece would lie, if it fits there. */
  corner: Place | null;
}

@Component({
  selector: 'app-radio-schedule-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NoticeComponent, PieceComponent, PieceTrayComponent, ScheduleGridComponent, Stars],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '(pointerdown)': 'sounds.wake()' },
})
export class RadioScheduleGamePage extends MinigamePage implements OnInit {
  private readonly levels = inject(RadioScheduleLevelsService);
  private readonly rsService = inject(RsService);
  private readonly board = viewChild(ScheduleGridComponent);

  /** From the address. */
  readonly levelId = input('');

  /**
   * Kept for a retry and for finding the next day. Null until a level was found.
   */
  private levelDef: RadioScheduleLevel | null = null;
  /**
   * Null while the level loads or when it is missing. The handlers for drags and taps read it with
   * `!`, so tray and board may only be used once it is set.
   */
  protected readonly gameState = signal<RadioScheduleGameState | null>(null);
  protected readonly isMissing = signal(false);
  protected readonly elapsedTime = signal(0);
  protected readonly animatingCells = signal<readonly Place[]>([]);
  protected readonly showLevelComplete = signal(false);
  protected readonly result = signal({ score: 0, stars: 0 });
  /** Waits for a tap on a free cell; -1 for none. */
  protected readonly selectedPiece = signal(-1);
  protected readonly ghost = signal<Ghost | null>(null);

  /**
   * Computed from the state, as the errors and the remaining pieces are. Setting gameState is
   * enough to bring them all up to date.
   */
  protected readonly fillPct = computed(() => (this.gameState() ? computeScore(this.gameState()!).pct : 0));
  protected readonly errorCells = computed(() => (this.gameState() ? checkConstraints(this.gameState()!) : []));
  protected readonly piecesRemaining = computed(
    () => this.gameState()?.pieces.filter(({ placed }) => !placed).length ?? 0,
  );
  /**
   * At 25% filled, 0.25 × 20 gives 5 lit segments, numbers 0 to 4.
   */
  protected readonly vuSegments = computed(() => {
    const lit = Math.round((this.fillPct() / 100) * SEGMENTS);
    return Array.from({ length: SEGMENTS }, (_, n) => ({ isLit: n < lit, isOrange: n >= ORANGE_FROM }));
  });
  /**
   * Empty without a ghost and also where the piece doesn't fit. The index of -1 is never looked
   * up, since it comes with a null corner.
   */
  protected readonly landingCells = computed(() => {
    const { corner, pieceIdx } = this.ghost() ?? { corner: null, pieceIdx: -1 };
    return corner ? cellsAt(this.gameState()!.pieces[pieceIdx].shape, ...corner) : [];
  });
  protected readonly formattedTime = computed(() => stopwatchText(this.elapsedTime()));

  protected readonly sounds = new RadioScheduleSounds();
  private clock: ReturnType<typeof setInterval> | undefined;

  /**
   * The interval would go on ticking after the page is gone if it were not cleared here.
   */
  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearInterval(this.clock));
  }

  ngOnInit(): void {
    void this.open();
  }

  /**
   * The tray also reports the press itself as a move, so the ghost is there before the finger has
   * moved.
   */
  protected onDragMove(drag: PieceDrag): void {
    const cellSize = this.board()!.cellSize;
    this.ghost.set({ ...drag, cellSize, corner: this.cornerUnder(drag) });
  }

  /**
   * Works out the corner anew from the final position instead of taking it from the ghost. A tap
   * on a card also ends here first, before onPieceSelected is called.
   */
  protected onDragEnd(drag: PieceDrag): void {
    const corner = this.cornerUnder(drag);
    this.ghost.set(null);
    if (corner) this.place(drag.pieceIdx, corner);
  }

  /** A second tap on the card lets go of it again. */
  protected onPieceSelected(pieceIdx: number): void {
    void this.vibration.impact('light');
    this.sounds.lift();
    this.selectedPiece.update(selected => (selected === pieceIdx ? -1 : pieceIdx));
  }

  /**
   * A taken cell gives its piece back, and a free one receives the chosen piece. A complete board
   * no longer changes by taps.
   */
  protected onCellClicked({ row, col }: { row: number; col: number }): void {
    const state = this.gameState()!;
    if (state.complete) return;
    const cell = state.grid[row][col];
    if (cell) {
      void this.vibration.impact('light');
      this.sounds.lift();
      this.gameState.set(removePiece(state, cell.pieceId));
      return;
    }
    // The piece need not have its corner at the tapped cell; it only has to cover it. With nothing
    // chosen the index is -1, which finds no corner and ends in the warning.
    const corner = cornerOver(state, this.selectedPiece(), row, col);
    if (corner) this.place(this.selectedPiece(), corner);
    else void this.vibration.notification('warning');
  }

  protected retryLevel(): void {
    this.again();
    this.begin(this.levelDef!);
  }

  protected nextLevel(): void {
    const next = this.levels.getNextLevelId(this.levelDef!.id);
    if (!next) this.goBack();
    // The way back from there leads to the menu, not to this day.
    else this.navigation.navigateForward(`/radio-schedule/game/${encodeURIComponent(next)}`, { replaceUrl: true });
  }

  /**
   * A failed load is logged and yields undefined, so it ends as a missing level just like an id
   * that finds nothing.
   */
  private async open(): Promise<void> {
    const level = await this.levels.find(this.levelId()).catch(error => console.warn('[radio-schedule]', error));
    // The page may have closed during the wait. Beginning then would start a clock after the
    // clean-up on destroy has run, and nothing would stop it.
    if (this.isClosed) return;
    if (level) this.begin(level);
    else this.isMissing.set(true);
  }

  /**
   * Serves the first start and each retry, so it resets everything that a played round has
   * changed.
   */
  private begin(level: RadioScheduleLevel): void {
    this.levelDef = level;
    this.gameState.set(initializeGameState(level));
    this.showLevelComplete.set(false);
    this.animatingCells.set([]);
    this.selectedPiece.set(-1);
    this.elapsedTime.set(0);
    // Without this, a retry in the middle of a round would leave two clocks running and count two
    // seconds for each one.
    clearInterval(this.clock);
    this.clock = setInterval(() => this.elapsedTime.update(seconds => seconds + 1), SECOND_MS);
  }

  /**
   * The board turns the pointer's position into a corner, and the rules decide whether the piece
   * may lie there. Null covers both a place off the board and one that is taken.
   */
  private cornerUnder({ pieceIdx, clientX, clientY }: PieceDrag): Place | null {
    const state = this.gameState()!;
    const corner = this.board()!.cornerAt(state.pieces[pieceIdx].shape, clientX, clientY);
    return corner && canPlace(state, pieceIdx, ...corner) ? corner : null;
  }

  private place(pieceIdx: number, corner: Place): void {
    void this.vibration.impact('light');
    const state = placePiece(this.gameState()!, pieceIdx, ...corner);
    // Must be read before the new state is set, because errorCells follows gameState. If the count
    // goes from 0 to 2, the clash sounds; if it stays or falls, the usual sound plays with the new
    // fill.
    const errorsBefore = this.errorCells().length;
    this.gameState.set(state);
    if (this.errorCells().length > errorsBefore) this.sounds.clash();
    else this.sounds.place(this.fillPct());
    this.selectedPiece.set(-1);
    this.animatingCells.set(cellsAt(state.pieces[pieceIdx].shape, ...corner));
    this.later(() => this.animatingCells.set([]), POP_MS);
    // A full board with ads that touch is not complete. The clock then goes on, and pieces can
    // still be lifted.
    if (state.complete) void this.complete(state);
  }

  /**
   * Stops the clock first, so the time that is stored is the time on screen. The card is already
   * due before the result is written, so a failed write is logged and doesn't hold it back.
   */
  private async complete({ levelId }: RadioScheduleGameState): Promise<void> {
    clearInterval(this.clock);
    this.vibration.notification('success');
    this.sounds.onAir();
    const { score, stars } = calculateStars();
    this.result.set({ score, stars });
    // The last piece pops in before the card covers it.
    this.later(() => this.showLevelComplete.set(true), POP_MS);
    await this.rsService
      .updateLevelScore(levelId, score, stars, 0, this.elapsedTime())
      .catch(error => console.error('[radio-schedule]', error));
  }
}
