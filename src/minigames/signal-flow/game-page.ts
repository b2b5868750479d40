/** Plays a level of signal flow: in a story's wait, or from the menu of all levels. */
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
import type { ViewWillLeave } from '@ionic/angular';
import { stopwatchText } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { deskLook } from '../frame/chosen-look';
import { MinigamePage } from '../frame/minigame-page';
import { Stars } from '../frame/stars';
import { SignalFlowBoardComponent } from './board';
import { SfService, SignalFlowLevelsService, SignalFlowThemeService } from './levels';
import {
  calculateScore,
  canTurn,
  countConnected,
  initializeGameState,
  moveBudget,
  Position,
  rotateTile,
  SignalFlowGameState,
  SignalFlowLevel,
  SignalFlowPhase,
} from './rules';

const SECOND_MS = 1_000;
const METER_MS = 130;
const SEGMENTS = 12;
const WON_AFTER_MS = 700;
const LOST_AFTER_MS = 500;
/**
 * From this number of moves left, the page counts them as short.
 */
const FEW_MOVES = 3;

@Component({
  selector: 'app-signal-flow-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, NoticeComponent, SignalFlowBoardComponent, Stars],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '[class.theme-hack]': "theme() === 'hack'" },
})
export class SignalFlowGamePage extends MinigamePage implements OnInit, ViewWillLeave {
  private readonly levels = inject(SignalFlowLevelsService);
  private readonly sfService = inject(SfService);
  private readonly themeService = inject(SignalFlowThemeService);
  private readonly board = viewChild(SignalFlowBoardComponent);

  /** From the address. */
  readonly levelId = input('');
  readonly pmg = input<string>();
  readonly mngId = input<string>();

  /**
   * Kept beside the running state, so that a retry can begin again from the untouched level.
   */
  private readonly levelDef = signal<SignalFlowLevel | null>(null);
  protected readonly gameState = signal<SignalFlowGameState | null>(null);
  protected readonly isMissing = signal(false);
  protected readonly showLevelComplete = signal(false);
  protected readonly showGameOver = signal(false);
  protected readonly completionStars = signal(0);
  protected readonly meters = signal<readonly [number, number]>([0, 0]);
  /**
   * Set as soon as the last move is spent, while showGameOver follows after a delay. In between,
   * this is what stops further taps.
   */
  private readonly isLost = signal(false);

  protected readonly forcedTheme = computed(() => deskLook(this.modalTheme()));
  protected readonly theme = computed(() => this.forcedTheme() ?? this.themeService.theme);
  /**
   * Is 0 while there is no state, and so are the moves left.
   */
  protected readonly moveBudget = computed(() => (this.gameState() ? moveBudget(this.gameState()!) : 0));
  protected readonly movesLeft = computed(() => Math.max(0, this.moveBudget() - (this.gameState()?.moveCount ?? 0)));
  protected readonly isShort = computed(() => this.movesLeft() <= FEW_MOVES && !this.showLevelComplete());
  protected readonly formattedTime = computed(() => stopwatchText(this.gameState()?.elapsedTime ?? 0));
  protected readonly verdict = computed(() => {
    const isWon = this.showLevelComplete();
    if (this.theme() === 'radio') return isWon ? 'ON AIR' : 'SIGNAL LOST';
    return isWon ? 'ACCESS GRANTED' : 'TRACE DETECTED';
  });
  /**
   * Counts down from 12 to 1, so the highest segment comes first.
   */
  protected readonly segments = Array.from({ length: SEGMENTS }, (_, n) => SEGMENTS - n);

  private clock: ReturnType<typeof setInterval> | undefined;

  constructor() {
    super();
    // The meters swing for as long as the page lives, while the clock is started anew with each
    // attempt. Both would go on after the page is gone if they were not cleared.
    const meters = setInterval(() => this.swingMeters(), METER_MS);
    inject(DestroyRef).onDestroy(() => {
      clearInterval(meters);
      clearInterval(this.clock);
    });
  }

  ngOnInit(): void {
    void this.open();
  }

  ionViewWillLeave(): void {
    this.attempt.abandon();
  }

  /**
   * The board only reports the tap. Here it is decided whether it counts, and the board is told
   * which movement to show. The new state then reaches the board and the counters through the
   * signal.
   */
  protected onTileTapped({ row, col }: Position): void {
    const state = this.gameState();
    if (!state || this.isLost() || state.phase === SignalFlowPhase.COMPLETE) return;
    const tile = state.grid[row]?.[col];
    // Nothing to turn: no movement, no vibration and no move.
    if (!tile || tile.blocked || !tile.sides.length) return;
    if (tile.locked) {
      void this.vibration.impact('medium');
      this.board()?.animateDenied(row, col);
      return;
    }
    void this.vibration.impact('light');
    // Comes before the check for a cross, so a cross does spin, though the state stays as it is.
    this.board()?.spinTile(row, col);
    // A cross looks the same after each turn: it costs no move.
    const next = canTurn(tile) ? rotateTile(state, row, col) : null;
    if (!next) return;
    this.gameState.set(next);
    const isComplete = next.phase === SignalFlowPhase.COMPLETE;
    // Glows only if the turn brought signal to more tiles than before. Turning a tile away or
    // moving a dark one shows nothing.
    if (countConnected(next) > countConnected(state)) {
      if (isComplete) this.board()?.pulseGlow(2.2, 900);
      else this.board()?.pulseGlow();
    }
    // The win is asked first, so a level solved with the very last move is won. The moves left are
    // computed from the state set above and already include this turn.
    if (isComplete) void this.win(next);
    else if (!this.movesLeft()) void this.lose();
  }

  protected retryLevel(): void {
    this.again();
    this.begin(this.levelDef()!);
  }

  protected nextLevel(): void {
    // Without a next level, and in a modal in any case, the page closes instead of going on.
    const next = this.levels.getNextLevelId(this.levelDef()!.id);
    if (this.asModal() || !next) this.dismiss();
    // The way back from there leads to the menu, not to this level.
    else this.navigation.navigateForward(`/signal-flow/game/${encodeURIComponent(next)}`, { replaceUrl: true });
  }

  protected override goBack(): void {
    void this.leave(this.levelDef()?.id ?? null);
  }

  protected toggleTheme(): void {
    if (!this.forcedTheme()) void this.themeService.toggle();
  }

  private async open(): Promise<void> {
    // Loaded before the level, so that the game starts in the chosen look. A forced look makes
    // this needless.
    if (!this.forcedTheme()) await this.themeService.load();
    const id = this.asModal() ? (this.modalLevelId() ?? '') : this.levelId();
    // A search that fails is logged and then treated like an unknown id: the level is undefined
    // either way.
    const level = await this.levels.find(id).catch(error => console.warn('[signal-flow]', error));
    if (!level) {
      console.warn(`[signal-flow] no level for id "${id}"`);
      this.isMissing.set(true);
      if (this.asModal()) this.dismiss();
      return;
    }
    if (!this.asModal()) await this.readWait({ pmg: this.pmg(), mngId: this.mngId() }, level.id);
    // The player may have left during the waiting above. Beginning then would start a clock and an
    // attempt for a closed page.
    if (!this.isClosed) this.begin(level);
  }

  /**
   * Serves the first start and each retry, so whatever the last attempt left behind has to be
   * reset here.
   */
  private begin(level: SignalFlowLevel): void {
    this.showLevelComplete.set(false);
    this.showGameOver.set(false);
    this.isLost.set(false);
    this.levelDef.set(level);
    this.gameState.set(initializeGameState(level));
    this.attempt.prepare('signal_flow', level.id);
    this.attempt.start();
    // Without this, a retry while the clock runs would leave two of them counting, and the time
    // would pass twice as fast.
    clearInterval(this.clock);
    this.clock = setInterval(() => this.countSecond(), SECOND_MS);
  }

  private countSecond(): void {
    const state = this.gameState();
    if (state && state.phase !== SignalFlowPhase.COMPLETE) {
      // A new object rather than a changed one, as a signal takes the same object for no change.
      this.gameState.set({ ...state, elapsedTime: state.elapsedTime + 1 });
    }
  }

  private async win({ levelId, moveCount, elapsedTime, minMoves, par }: SignalFlowGameState): Promise<void> {
    clearInterval(this.clock);
    void this.vibration.notification('success');
    // The fewest possible moves are the measure; a level that does not state them is measured by
    // its par.
    const { score, stars } = calculateScore(moveCount, minMoves ?? par);
    this.completionStars.set(stars);
    await this.won(levelId);
    // The delay is not awaited, so the result is being stored while the player still sees the
    // finished board. In a story's modal the page then closes by itself; elsewhere the notice
    // appears.
    this.later(() => {
      if (this.asModal() && this.isStoryLevel()) this.dismiss();
      else this.showLevelComplete.set(true);
    }, WON_AFTER_MS);
    // A failure to store is logged and does not take the win away.
    await this.keepResult(levelId, score, stars, moveCount, elapsedTime).catch(error =>
      console.error('[signal-flow]', error),
    );
  }

  private async keepResult(...result: Parameters<SfService['updateLevelScore']>): Promise<void> {
    await this.sfService.updateLevelScore(...result);
    // The first entry of the result is the level's id, as updateLevelScore expects it.
    const next = this.levels.getNextLevelId(result[0]);
    if (next) await this.sfService.unlockLevel(next);
    await this.sfService.clearSavedGame();
  }

  private async lose(): Promise<void> {
    // Must stand before the first await, so that a tap right after the last move finds the game
    // lost.
    this.isLost.set(true);
    clearInterval(this.clock);
    void this.vibration.notification('error');
    await this.lost(this.levelDef()!.id);
    this.later(() => this.showGameOver.set(true), LOST_AFTER_MS);
  }

  /** The further down the signal comes, the higher the meters stand. */
  private swingMeters(): void {
    const state = this.gameState();
    // The lowest row that has signal, or -1 if none has or the game is lost; the meters then drop
    // to the bottom.
    const lowest = state && !this.isLost() ? state.grid.findLastIndex(line => line.some(tile => tile.connected)) : -1;
    // With 5 rows and signal down to row 2, the base is 12 * 2 / 4 = 6. Signal in the top row
    // alone still gives 1. The inner maximum avoids a division by zero for a single row.
    const base = lowest < 0 ? 0 : Math.max(1, Math.round((SEGMENTS * lowest) / Math.max(1, state!.rows - 1)));
    // Strays by up to 2 around the base, so a base of 6 gives 4 to 8. The limits keep it on the
    // scale.
    const level = () => Math.min(SEGMENTS, Math.max(0, Math.round(base + 4 * (Math.random() - 0.5))));
    this.meters.set([level(), level()]);
  }
}
