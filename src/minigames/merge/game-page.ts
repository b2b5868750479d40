/** Plays the merge game: for its own sake, or a level of it in a story's wait. There is one board for both. */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { oneAfterAnother } from '../../kit/one-after-another';
import { Deadline } from '../frame/deadline';
import { loadImage } from '../frame/load-image';
import { MinigamePage } from '../frame/minigame-page';
import { TutorialCard } from '../frame/tutorial-card';
import { MergeBoard, Touch } from './board';
import { COBWEB_URLS, CUSTOMER_TICK_MS, MERGE_ICON_URLS } from './catalogue';
import { MergeAnimation, MergeEngine, MergeGameState } from './engine';
import { MergeItemsService } from './items';
import { MergeService } from './saved-game';
import { MergeSounds } from './sounds';

/**
 * A finished level shows this number as its count, too.
 */
const PAUSE_ORDERS_TARGET = 7;
const PAUSE_TIME_LIMIT_SECONDS = 90;
const AUTOSAVE_MS = 30_000;
const ANIMATIONS_MS = 400;
const MESSAGE_MS = 2_400;
const CLOSE_WON_AFTER_MS = 400;
const CLOSE_LOST_AFTER_MS = 900;
/** The first picture of the board comes before those that it may show later. */
const PRELOAD_AFTER_MS = 600;

/**
 * A touch that may change the board takes one path: stateToChange hands out the current state, the
 * engine makes the next one, and follow stores it, plays its sound and starts the timers that
 * clear it. Serving goes through serve first, which also counts completed orders. Reading, saving
 * and the clock run beside this and meet it in gameState.
 */
@Component({
  selector: 'app-merge-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MergeBoard, NoticeComponent, TutorialCard],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '(document:visibilitychange)': 'saveWhenHidden()', '(pointerdown)': 'sounds.wake()' },
})
export class MergeGamePage extends MinigamePage implements OnInit, ViewWillEnter, ViewWillLeave {
  private readonly engine = inject(MergeEngine);
  private readonly items = inject(MergeItemsService);
  private readonly mergeService = inject(MergeService);
  /**
   * Null where no outlet surrounds the page, hence the checks before each use.
   */
  private readonly outlet = inject(IonRouterOutlet, { optional: true });
  private readonly location = inject(Location);

  /** From the address: "true" goes on with the saved game. */
  readonly continue = input<string>();

  /**
   * Null until everything has been read. As long as it is, save does nothing and touches are
   * ignored.
   */
  protected readonly gameState = signal<MergeGameState | null>(null);
  protected readonly touched = signal<Touch>({});
  protected readonly hasFailed = signal(false);
  /** Which card of the tutorial is up, 0 for none. */
  protected readonly tutorialStep = signal<0 | 1 | 2>(0);
  /**
   * Set between the first and the second card, while a newcomer looks for their first merge.
   */
  private tutorialWaitingForMerge = false;
  private knowsTutorial = false;

  protected readonly pauseOrders = signal(0);
  /**
   * Once true, the clock does not start again and the win is not reported twice.
   */
  protected readonly pauseClearReported = signal(false);
  /**
   * Once true, the board takes no more changes and no order counts.
   */
  protected readonly pauseExpired = signal(false);
  protected readonly clock = new Deadline(() => void this.handlePauseTimeout());
  protected readonly target = PAUSE_ORDERS_TARGET;
  protected readonly orderSlots = Array.from({ length: PAUSE_ORDERS_TARGET }, (_, slot) => slot);

  protected readonly sounds = new MergeSounds();
  private readonly inTurn = oneAfterAnother();
  /** Another screen lies over this one. */
  private isResting = false;
  private ticks: ReturnType<typeof setInterval>[] = [];
  private animationClear: ReturnType<typeof setTimeout> | undefined;
  private messageClear: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super();
    // Timers outlive a component, so they are ended here.
    inject(DestroyRef).onDestroy(() => {
      this.stopTicks();
      this.clock.stop();
      clearTimeout(this.animationClear);
      clearTimeout(this.messageClear);
    });
  }

  ngOnInit(): void {
    // Only sets the time, so that the full 90 seconds can be shown. The clock runs from
    // startPauseTimer on.
    this.clock.set(PAUSE_TIME_LIMIT_SECONDS);
    void this.open();
  }

  ionViewWillEnter(): void {
    // Who carries something to the left edge does not want to leave.
    if (this.outlet) this.outlet.swipeGesture = false;
    // The first entry is left to open. Only a return after leaving reads the game again.
    if (this.isResting) void this.comeBack();
  }

  ionViewWillLeave(): void {
    this.attempt.abandon();
    if (this.outlet) this.outlet.swipeGesture = true;
    this.save();
    this.isResting = true;
    // While another screen is on top, the saved game may be changed there. A running autosave
    // would put the old board over it.
    this.stopTicks();
  }

  /** The phone may end the app while nobody looks. */
  protected saveWhenHidden(): void {
    if (document.hidden && !this.isResting) this.keep();
  }

  protected override goBack(): void {
    this.dismiss();
  }

  protected async open(): Promise<void> {
    this.hasFailed.set(false);
    await this.localization.complete();
    try {
      // Comes before the timer is considered, since a level that is already won must not start
      // one.
      if (this.isStoryLevel()) await this.readOrders();
      // As a modal the page always takes up the saved board, whatever the address says.
      const isContinued = this.asModal() || this.continue() === 'true';
      const saved = isContinued ? await this.mergeService.loadGameState() : null;
      // All reading is done before gameState is set. If this one fails, the state stays null and
      // nothing is saved over the stored game.
      this.knowsTutorial = await this.mergeService.hasSeenTutorial();
      if (!this.knowsTutorial) this.tutorialStep.set(1);
      this.gameState.set(saved ?? this.engine.initializeGame());
    } catch (error) {
      // A new game would take the place of the one that could not be read.
      console.warn('[merge] saved game', error);
      this.hasFailed.set(true);
      return;
    }
    // The reading takes time, and the page may have been closed meanwhile.
    if (this.isClosed) return;
    if (this.isStoryLevel() && !this.pauseClearReported()) this.attempt.prepare('merge', this.modalLevelId());
    // Whoever left during the reading gets no ticks here. comeBack starts them on return.
    if (!this.isResting) {
      this.keep();
      this.startTicks();
    }
    // With a card open the clock waits, and finishTutorial starts it.
    if (!this.tutorialStep()) this.startPauseTimer();
    this.later(() => this.preloadPictures(), PRELOAD_AFTER_MS);
  }

  protected onCellTap(cell: number): void {
    const state = this.stateToChange();
    if (!state) return;
    const next = this.engine.tapCell(state, cell);
    this.follow(next, { cell });
    // Operations that move, merge or spawn make a new array, while selecting keeps the old one.
    // Comparing the two is enough to tell whether something happened on the board.
    if (next.board !== state.board) void this.vibration.click();
  }

  protected onCustomerTap(customer: number): void {
    const state = this.stateToChange();
    // Without a selection the index is -1 and the item undefined, which is no product. Such a tap
    // is ignored without a notice.
    if (state && this.items.isProduct(state.board[state.selectedIndex])) {
      this.serve(this.engine.serveCustomer(state, state.selectedIndex, customer), { customer });
    }
  }

  protected onCustomerDrop({ from, customer }: { from: number; customer: number }): void {
    const state = this.stateToChange();
    if (state) this.serve(withoutAnimation(this.engine.serveCustomer(state, from, customer), from), {});
  }

  protected onCellDrop({ from, to }: { from: number; to: number }): void {
    const state = this.stateToChange();
    if (!state) return;
    // The mark on the target stays, so a merge is still shown where the item was dropped.
    this.follow(withoutAnimation(this.engine.dragMergeOrMove(state, from, to), from), {});
    void this.vibration.click();
  }

  protected onLift(): void {
    this.sounds.lift();
    void this.vibration.impact('light');
  }

  protected openTutorial(): void {
    this.tutorialStep.set(1);
    this.tutorialWaitingForMerge = false;
    // Reading the help costs no time. finishTutorial lets the clock go on.
    this.clock.stop();
  }

  /** A newcomer tries it before the second card comes. Who has asked for help goes on to it: the clock must not rest for ever. */
  protected beginMergeTutorial(): void {
    this.tutorialStep.set(this.knowsTutorial ? 2 : 0);
    this.tutorialWaitingForMerge = !this.knowsTutorial;
  }

  protected finishTutorial(): void {
    this.tutorialStep.set(0);
    this.knowsTutorial = true;
    void this.mergeService.markTutorialSeen();
    this.startPauseTimer();
  }

  private async readOrders(): Promise<void> {
    const [mngId, levelId] = [this.minigameMngId(), this.modalLevelId()];
    await this.minigames.load();
    const isWon = this.minigames.isLevelCompleted(mngId, levelId);
    this.pauseClearReported.set(isWon);
    // A level that is won counts as 7 of 7, without asking for its progress.
    this.pauseOrders.set(isWon ? PAUSE_ORDERS_TARGET : await this.minigames.getLevelProgress(mngId, levelId));
  }

  private async comeBack(): Promise<void> {
    // Reset before the reading. If the player leaves again meanwhile, it turns true once more and
    // the check below starts no ticks.
    this.isResting = false;
    // After a failed read this is undefined, and the game in memory goes on.
    const saved = await this.mergeService.loadGameState().catch(error => console.warn('[merge] saved game', error));
    if (saved) this.gameState.set(saved);
    if (!this.isResting && this.gameState()) this.startTicks();
  }

  private startTicks(): void {
    // Ends the earlier ones first, so that two sets never run side by side.
    this.stopTicks();
    this.ticks = [
      setInterval(() => this.gameState.update(state => state && this.engine.tickCustomers(state)), CUSTOMER_TICK_MS),
      setInterval(() => this.keep(), AUTOSAVE_MS),
    ];
  }

  private stopTicks(): void {
    for (const tick of this.ticks) clearInterval(tick);
  }

  /** A browser may put the page away and load its address anew. By then that leads to this game, not to another new one. */
  private keep(): void {
    this.save();
    if (!this.asModal()) this.location.replaceState('/merge/game', 'continue=true', this.location.getState());
  }

  private save(): void {
    const state = this.gameState();
    // Nobody waits for the writing. A failure is only logged and does not stop the game.
    if (state) this.mergeService.saveGameState(state).catch(error => console.warn('[merge] save', error));
  }

  private preloadPictures(): void {
    // A picture that does not load here must not disturb the game, so the error is dropped.
    for (const address of [...MERGE_ICON_URLS, ...COBWEB_URLS]) loadImage(address).catch(() => {});
  }

  /** An older notice does not outlive the next action. */
  private stateToChange(): MergeGameState | null {
    const state = this.gameState();
    // Null tells the callers to do nothing, either because no game is there yet or because the
    // time is up.
    return state && !this.pauseExpired() ? this.engine.clearMessage(state) : null;
  }

  private serve(next: MergeGameState, touch: Touch): void {
    this.follow(next, touch);
    void this.vibration.click();
    // A refused item ends here. Its sound has already been played by follow, because of the
    // message.
    if (!next.orderCompleted) return;
    this.sounds.serve();
    // Counts in a free game as well, while the line below matters only for a level.
    this.count(() => this.mergeService.recordServe());
    this.onPauseOrderCompleted();
  }

  /** Takes over what an action has led to, and lets the player see and hear it. */
  private follow({ merged, ...next }: MergeGameState, touch: Touch): void {
    // The flag was taken out of the state in the signature, so it is never stored. Otherwise a
    // later action would carry it along and count the same merge again.
    this.playSound(next, merged, touch);
    this.gameState.set(next);
    this.touched.set(touch);
    if (merged) this.countMerge();
    // Without this, the timer of a quick earlier action would cut the new animation short.
    clearTimeout(this.animationClear);
    this.animationClear = setTimeout(() => this.change(state => this.engine.clearAnimations(state)), ANIMATIONS_MS);
    if (!next.message) return;
    clearTimeout(this.messageClear);
    // Counted from the latest message, so each one gets its full 2.4 seconds unless the next
    // action removes it.
    this.messageClear = setTimeout(() => this.change(state => this.engine.clearMessage(state)), MESSAGE_MS);
  }

  private change(work: (state: MergeGameState) => MergeGameState): void {
    // Works on the state of the moment the timer fires, not on the one that started it. Actions in
    // between are kept.
    this.gameState.update(state => state && work(state));
  }

  /**
   * Only the first match sounds. A spawn and a move both show 'anim-pop' and are told apart by the
   * tapped cell: it holds the source after a spawn, but the moved item after a move. Drops name no
   * cell and so sound like putting down.
   */
  private playSound({ board, animations, message }: MergeGameState, merged: boolean | undefined, touch: Touch): void {
    const cellThat = (name: MergeAnimation) => Object.keys(animations).find(cell => animations[+cell] === name);
    // A key and therefore a string: "0" counts as true, so a merge on cell 0 is heard too.
    const result = cellThat('anim-merge');
    if (merged && result) this.sounds.merge(this.items.getTier(board[+result]));
    else if (message || cellThat('anim-shake')) this.sounds.refuse();
    else if (cellThat('anim-pop') && this.items.isGenerator(board[touch.cell ?? -1])) this.sounds.spawn();
    else if (cellThat('anim-pop')) this.sounds.put();
    else if (touch.cell !== undefined) this.sounds.lift();
  }

  private countMerge(): void {
    this.count(() => this.mergeService.recordMerge());
    if (!this.tutorialWaitingForMerge) return;
    this.tutorialWaitingForMerge = false;
    // The newcomer has merged something, so the second card can come.
    this.tutorialStep.set(2);
  }

  /** What is only counted holds nothing up. */
  private count(record: () => Promise<void>): void {
    record().catch(error => console.warn('[merge] statistics', error));
  }

  private startPauseTimer(): void {
    // Called after each closing of the tutorial, also in a free game or after the end, where no
    // clock may start.
    if (!this.isPauseLevel() || this.pauseClearReported() || this.pauseExpired()) return;
    this.attempt.start();
    // Goes on with the time that is left, so opening the help does not win back any.
    this.clock.resume();
    // All orders may have been served at an earlier try.
    void this.resolvePauseCompletionIfReady();
  }

  private onPauseOrderCompleted(): void {
    // Counting waits for storage. Taken in turn, a quick second order adds to the count that the
    // first has left, rather than to the same old one.
    void this.inTurn(async () => {
      // Checked when its turn comes, as the level may have ended since the order was served.
      if (!this.isPauseLevel() || this.pauseClearReported() || this.pauseExpired()) return;
      const here = this.pauseOrders() + 1;
      // If the progress cannot be stored, the count here still goes up by one, so the player loses
      // no order on the screen.
      const count = this.isStoryLevel()
        ? await this.minigames.incrementLevelProgress(this.minigameMngId(), this.modalLevelId()).catch(() => here)
        : here;
      this.pauseOrders.set(count);
      void this.resolvePauseCompletionIfReady();
    });
  }

  private async resolvePauseCompletionIfReady(): Promise<void> {
    if (this.pauseClearReported() || this.pauseExpired() || this.pauseOrders() < PAUSE_ORDERS_TARGET) return;
    // Set before the first await. The start of the timer and a completed order can both lead here,
    // and the second one already finds it true.
    this.pauseClearReported.set(true);
    // Stopped before waiting for won, so that the time cannot run out on a level that is already
    // won.
    this.clock.stop();
    this.sounds.win();
    await this.won();
    if (this.isStoryLevel()) this.count(() => this.mergeService.recordCaseClosed());
    void this.vibration.notification('success');
    this.later(() => this.dismiss(), CLOSE_WON_AFTER_MS);
  }

  private async handlePauseTimeout(): Promise<void> {
    // A win that came first stands.
    if (this.pauseClearReported()) return;
    // Set before the await, which closes the board and the counting at once, while the page itself
    // stays for another 900 ms.
    this.pauseExpired.set(true);
    this.sounds.lose();
    void this.vibration.notification('error');
    await this.lost();
    this.later(() => this.dismiss(), CLOSE_LOST_AFTER_MS);
  }
}

/** The player has seen it leave by their own hand. */
function withoutAnimation(state: MergeGameState, cell: number): MergeGameState {
  // Only the mark of this cell is dropped. From { 0: 'anim-vanish', 5: 'anim-merge' } with cell 0,
  // the merge on 5 remains.
  const { [cell]: _seen, ...animations } = state.animations;
  return { ...state, animations };
}
