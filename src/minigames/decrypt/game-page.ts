/** Plays a level of decrypt: in a story's wait, or from the menu of all levels. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import type { ViewWillLeave } from '@ionic/angular';
import { CardButton } from '../../kit/card-button';
import { stopwatchText } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { deskLook } from '../frame/chosen-look';
import { MinigamePage } from '../frame/minigame-page';
import { drawnAt } from '../../kit/on-its-side';
import { CodeWallComponent } from './code-wall';
import { colorLook } from './colours';
import { DataBeamsComponent } from './data-beams';
import { DataCoreComponent } from './data-core';
import { DataGridComponent } from './data-grid';
import { DecryptLevelsService, DecryptService, DecryptThemeService } from './levels';
import { findTutorialTarget, PointedCardComponent } from './pointed-card';
import { PowerUpBarComponent } from './power-up-bar';
import {
  applyFillCounts,
  calculateScore,
  checkGameOver,
  checkLevelComplete,
  clearCompletedSlots,
  Consumption,
  DataCore,
  DecryptGameState,
  DecryptLevel,
  findAllBottomConsumptions,
  hasCompletedSlots,
  initializeGameState,
  markConsumingBatch,
  PowerUpType,
  removeCellsAndGravity,
  tapPiece,
  useBackdoor,
  useDebugScanner,
  useRootkit,
  useVirus,
} from './rules';
import { DecryptSounds } from './sounds';

/**
 * Runs one level of decrypt from loading to its end. Opening finds the level and builds a fresh
 * state, which the page keeps in one signal and replaces as a whole at each step. Taps and helpers
 * put a new state there and then start a loop that decrypts batch after batch, with pauses in
 * which the player can go on. The loop, the clock and the taps all write that signal, so a step
 * after a pause must start from the newest state, not from one read earlier. The run's end stops
 * clock and timers before the result is reported.
 */
const FIRST_LEVEL = 'decrypt_1';
const SECOND_MS = 1_000;
/**
 * A round of the loop lasts 50 + 550 + 60 = 660 ms, and 400 ms more when it uses up a slot.
 */
const MARKED_MS = 50;
const DISSOLVE_MS = 550;
const USED_UP_MS = 400;
const BETWEEN_BATCHES_MS = 60;
const SOLVE_CARD_AFTER_MS = 500;

@Component({
  selector: 'app-decrypt-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CardButton,
    CodeWallComponent,
    DataBeamsComponent,
    DataCoreComponent,
    DataGridComponent,
    IconComponent,
    NoticeComponent,
    PowerUpBarComponent,
    PointedCardComponent,
  ],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '[class.radio]': 'isRadio()', '(pointerdown)': 'sounds.wake()' },
})
export class DecryptGamePage extends MinigamePage implements OnInit, ViewWillLeave {
  private readonly levels = inject(DecryptLevelsService);
  private readonly decryptService = inject(DecryptService);
  private readonly themeService = inject(DecryptThemeService);

  /** From the address. */
  readonly levelId = input('');
  readonly pmg = input<string>();
  readonly mngId = input<string>();

  private readonly wall = viewChild(CodeWallComponent);
  private readonly beams = viewChild(DataBeamsComponent);
  private readonly tray = viewChild<ElementRef<HTMLElement>>('tray');

  protected readonly levelDef = signal<DecryptLevel | null>(null);
  protected readonly gameState = signal<DecryptGameState | null>(null);
  protected readonly isMissing = signal(false);
  protected readonly colorblindMode = signal(false);
  protected readonly showLevelComplete = signal(false);
  protected readonly showGameOver = signal(false);
  protected readonly showSolveTutorial = signal(false);
  /** While the tutorial points at a chip, no other one answers. */
  protected readonly tutorialTargetId = signal<string | null>(null);

  /**
   * The first of the two chips that a swap needs. Its place stays right until the second tap,
   * because decrypting changes only wall and slots, never the chips' grid.
   */
  protected readonly backdoorFirstPick = signal<DataCore | null>(null);

  protected readonly forcedTheme = computed(() => deskLook(this.modalTheme()));
  protected readonly theme = computed(() => this.forcedTheme() ?? this.themeService.theme);
  protected readonly isRadio = computed(() => this.theme() === 'radio');
  protected readonly formattedTime = computed(() => stopwatchText(this.gameState()?.elapsedTime ?? 0));
  protected readonly hasEnded = computed(() => this.showLevelComplete() || this.showGameOver());
  /** A card lies over the device. Only its ESC key still answers. */
  protected readonly isCovered = computed(() => this.hasEnded() || this.showSolveTutorial());
  protected readonly verdict = computed(() => {
    if (this.showLevelComplete()) return this.isRadio() ? 'SHOW READY' : 'DECRYPTED';
    return this.isRadio() ? 'DEAD AIR' : 'OVERFLOW';
  });

  protected readonly sounds = new DecryptSounds();
  /**
   * Lets only one loop run at a time. A loop that is stopped in a pause never gets to reset it, so
   * a new run has to.
   */
  private isConsuming = false;
  private clock: ReturnType<typeof setInterval> | undefined;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearInterval(this.clock));
  }

  ngOnInit(): void {
    void this.open();
  }

  ionViewWillLeave(): void {
    this.attempt.abandon();
  }

  /**
   * What a tap means depends on the active helper: the virus takes the chip's whole row, the
   * backdoor collects two chips, and without either the chip goes into a slot.
   */
  protected onPieceTapped(core: DataCore): void {
    const { id, gridCol: col, gridRow: row } = core;
    const state = this.gameState();
    const target = this.tutorialTargetId();
    // Before the level is loaded there is no state, and undefined is not 'idle' either, so that
    // case ends here too. The phase stays 'idle' while cells dissolve, which is why taps still
    // count then.
    if (state?.phase !== 'idle' || this.showSolveTutorial() || (target && id !== target)) return;
    this.attempt.start();
    if (target) this.advanceTutorial();
    if (state.activePowerUp === 'virus') return this.useHelper(useVirus(state, row));
    if (state.activePowerUp === 'backdoor') {
      const first = this.backdoorFirstPick();
      // The first tap stores its chip, the second empties the store again and swaps, so a third
      // would begin a new pair.
      this.backdoorFirstPick.set(first ? null : core);
      if (first) this.useHelper(useBackdoor(state, { row: first.gridRow, col: first.gridCol }, { row, col }));
      return;
    }
    const next = tapPiece(state, col, row);
    // The rules refuse a chip with null. The state then stays as it was, and no move is counted.
    if (!next) return;
    this.sounds.place();
    this.gameState.set(next);
    this.kickConsumption();
  }

  protected onPowerUpUsed(type: PowerUpType): void {
    const state = this.gameState();
    if (state?.phase !== 'idle' || this.tutorialTargetId()) return;
    // Choosing any helper drops a swap that is only half done; otherwise its old first chip would
    // be paired with a later tap.
    this.backdoorFirstPick.set(null);
    // These two need no chip and work at once. The others only become active and wait for a tap on
    // the grid.
    if (type === 'rootkit') this.useHelper(useRootkit(state));
    else if (type === 'debug') this.useHelper(useDebugScanner(state));
    else this.gameState.set({ ...state, activePowerUp: type });
  }

  protected cancelPowerUp(): void {
    this.backdoorFirstPick.set(null);
    this.change(state => ({ ...state, activePowerUp: null }));
  }

  protected openTutorial(): void {
    const state = this.gameState();
    if (!state) return;
    // With a helper still active, the tap on the target would sweep or swap instead of taking the
    // chip.
    this.cancelPowerUp();
    this.showSolveTutorial.set(false);
    this.tutorialTargetId.set(findTutorialTarget(state)?.id ?? null);
  }

  protected finishTutorial(): void {
    this.showSolveTutorial.set(false);
    this.attempt.start();
    // Tapping the target does not mark the tutorial as seen yet; that happens here, after the
    // second card.
    void this.decryptService.markTutorialSeen();
  }

  protected retryLevel(): void {
    this.again();
    this.begin(this.levelDef()!);
    this.attempt.start();
  }

  protected nextLevel(): void {
    const next = this.levels.getNextLevelId(this.levelDef()!.id);
    if (this.asModal() || !next) this.dismiss();
    // The way back from there leads to the menu, not to this level.
    else this.navigation.navigateForward(`/decrypt/game/${encodeURIComponent(next)}`, { replaceUrl: true });
  }

  protected override goBack(): void {
    void this.leave(this.levelDef()?.id ?? null);
  }

  protected toggleTheme(): void {
    if (!this.forcedTheme()) void this.themeService.toggle();
  }

  protected toggleColorblind(): void {
    this.colorblindMode.update(isOn => !isOn);
  }

  protected colorOf(core: DataCore | null): string | null {
    return core && colorLook(core.color).hex;
  }

  /**
   * The order counts: look first, then level, then what the wait and the tutorial need, and only
   * then does the run begin with its clock.
   */
  private async open(): Promise<void> {
    if (!this.forcedTheme()) await this.themeService.load();
    const id = (this.asModal() ? this.modalLevelId() : this.levelId()) || FIRST_LEVEL;
    // A failed search is logged and leaves undefined, so it ends in the same notice as a level
    // that does not exist.
    const level = await this.levels.find(id).catch(error => console.warn('[decrypt]', error));
    if (!level) {
      console.warn(`[decrypt] no level for id "${id}"`);
      this.isMissing.set(true);
      return;
    }
    if (!this.asModal()) await this.readWait({ pmg: this.pmg(), mngId: this.mngId() }, level.id);
    const hasSeenTutorial = await this.decryptService.hasSeenTutorial();
    // The page may have been closed during the waits above. Beginning now could start a clock
    // after the clean-up that should stop it.
    if (this.isClosed) return;
    this.begin(level);
    if (!hasSeenTutorial) this.openTutorial();
    // With a target to point at, the attempt starts only when the player taps it.
    if (!this.tutorialTargetId()) this.attempt.start();
  }

  private begin(level: DecryptLevel): void {
    this.showLevelComplete.set(false);
    this.showGameOver.set(false);
    this.isConsuming = false;
    this.backdoorFirstPick.set(null);
    this.levelDef.set(level);
    this.gameState.set(initializeGameState(level));
    this.attempt.prepare('decrypt', level.id);
    // The old interval must go before its handle is overwritten, or two clocks would count and
    // time would run twice as fast.
    clearInterval(this.clock);
    this.clock = setInterval(() => this.change(state => ({ ...state, elapsedTime: state.elapsedTime + 1 })), SECOND_MS);
  }

  private useHelper(next: DecryptGameState): void {
    // Spending a helper makes a new stock array, while one without effect, such as the rootkit
    // with all slots full, hands back the same array. Comparing the references therefore tells
    // whether it was used.
    const isSpent = next.powerUps !== this.gameState()!.powerUps;
    if (isSpent) this.sounds.help();
    this.gameState.set(next);
    this.kickConsumption();
  }

  /**
   * A running loop looks for matches afresh before each batch and so finds a newly placed chip
   * itself. A second loop would count the same cells twice.
   */
  private kickConsumption(): void {
    if (!this.isConsuming) void this.runConsumption();
  }

  /**
   * Batch after batch, until no slot has a match. The player may go on meanwhile, and sees the last batch dissolve before
   * the run is won. The run's end, a new run and leaving clear the page's timers, and the loop stops where it waits.
   */
  private async runConsumption(): Promise<void> {
    this.isConsuming = true;
    // Places and slot numbers in a batch stay valid through the pauses: only this loop moves the
    // wall's cells, and a tap fills only an empty slot, never one that is decrypting.
    for (let batch = this.nextBatch(); batch.length; batch = this.nextBatch()) {
      this.change(state => markConsumingBatch(state, batch));
      await this.pause(MARKED_MS);
      this.spawnDataBeams(batch);
      // The counts rise while the cells are still in the wall. No new batch may be sought before
      // they are removed below, or they would be counted again.
      this.change(state => applyFillCounts(state, batch));
      this.sounds.decrypt(batch.length);
      void this.vibration.impact('light');
      await this.pause(DISSOLVE_MS);
      this.change(state => removeCellsAndGravity(state, batch));
      if (hasCompletedSlots(this.gameState()!)) {
        this.sounds.useUp();
        this.vibration.notification('success');
        await this.pause(USED_UP_MS);
        // Only now is the slot free for another chip; during the pause it still shows the used-up
        // one.
        this.change(clearCompletedSlots);
      }
      // The lock stays set here, since the run is over and the next one resets it.
      if (this.resolveLevelCompleteIfReady()) return;
      await this.pause(BETWEEN_BATCHES_MS);
    }
    this.isConsuming = false;
    // The win must be checked first: an empty wall offers no match either, so with all slots taken
    // it would also pass for a loss.
    if (!this.resolveLevelCompleteIfReady() && checkGameOver(this.gameState()!)) void this.handleGameOver();
  }

  private nextBatch(): Consumption[] {
    return findAllBottomConsumptions(this.gameState()!);
  }

  private resolveLevelCompleteIfReady(): boolean {
    const state = this.gameState()!;
    // Once the end has set another phase, the same run cannot be won a second time.
    if (state.phase !== 'idle' || !checkLevelComplete(state)) return false;
    void this.handleLevelComplete();
    return true;
  }

  private async handleLevelComplete(): Promise<void> {
    // Ending comes before the first wait, so that neither a tap nor the clock changes the moves
    // and seconds that are read below.
    this.end('complete');
    this.sounds.win();
    const state = this.gameState()!;
    const { levelId, moveCount, elapsedTime } = state;
    const { score, stars } = calculateScore(state, this.levelDef()!.par);
    await this.won(levelId);
    if (this.asModal() && this.isStoryLevel()) this.dismiss();
    else this.showLevelComplete.set(true);
    // The numbers were taken before the waits. If saving fails, it is only logged and the win
    // stands.
    await this.decryptService
      .updateLevelScore(levelId, score, stars, moveCount, elapsedTime)
      .catch(error => console.error('[decrypt]', error));
  }

  private async handleGameOver(): Promise<void> {
    this.end('over');
    this.sounds.lose();
    this.vibration.notification('error');
    await this.lost(this.levelDef()!.id);
    this.showGameOver.set(true);
  }

  private end(phase: 'complete' | 'over'): void {
    clearInterval(this.clock);
    // This also holds back the solve card if it is still due, and leaves a waiting loop where it
    // is.
    this.clearTimers();
    this.tutorialTargetId.set(null);
    this.showSolveTutorial.set(false);
    this.change(state => ({ ...state, phase, activePowerUp: null }));
  }

  /** The chip that the tutorial has pointed at was taken. */
  private advanceTutorial(): void {
    this.tutorialTargetId.set(null);
    this.later(() => this.showSolveTutorial.set(true), SOLVE_CARD_AFTER_MS);
  }

  /** What a slot decrypts runs over to it. */
  private spawnDataBeams(batch: readonly Consumption[]): void {
    const wall = this.wall();
    // The tray's child elements are looked up by slot number, so the tray must hold exactly one
    // child for each slot, in the same order.
    const sockets = this.tray()?.nativeElement.children;
    if (!wall || !sockets) return;
    const canvas = wall.canvas().nativeElement;
    const corner = canvas.getBoundingClientRect();
    // The corner is measured as drawn on the screen, but a cell's centre is in the canvas's own
    // units. With the corner at 20, a scale of 0.5 and a centre at 100, the beam starts at 20 + 50
    // = 70.
    const scale = drawnAt(canvas);
    for (const { row, col, slotIdx } of batch) {
      if (this.isRadio()) {
        wall.animateRadioCard(row, col, sockets[slotIdx]);
        continue;
      }
      const { x, y } = wall.getCellCenter(row, col);
      const core = this.gameState()!.slots[slotIdx].currentCore;
      this.beams()?.send(
        { x: corner.x + scale * x, y: corner.y + scale * y },
        sockets[slotIdx],
        colorLook(core?.color ?? 'green').hex,
      );
    }
  }

  /**
   * Works on the state of this moment, so a tap made during a pause is kept. Before a level is
   * loaded there is null, which stays null.
   */
  private change(next: (state: DecryptGameState) => DecryptGameState): void {
    this.gameState.update(state => state && next(state));
  }

  /**
   * If the timer is cleared, the promise never settles, and nothing after its await runs.
   */
  private pause(ms: number): Promise<void> {
    return new Promise(done => this.later(done, ms));
  }
}
