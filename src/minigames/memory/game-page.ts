/** Plays a level of memory: pairs that are pinned above the board have to be found and filed before the time runs out. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { Deadline } from '../frame/deadline';
import { loadImage } from '../frame/load-image';
import { MinigamePage } from '../frame/minigame-page';
import { Threads } from '../frame/threads';
import { TutorialCard } from '../frame/tutorial-card';
import { MemoryBoard } from './board';
import { MemoryEngine, MemoryGameState } from './engine';
import { MEMORY_ITEMS, memoryItemsFor, parseMemoryLevelId } from './levels';
import { MemoryPicture } from './picture';
import { MemorySounds } from './sounds';
import { MemoryService } from './tutorials';

/**
 * Shorter than the delay for new pins, so that a pin is chosen from the refilled board and can
 * prefer a thing that has its pair there.
 */
const REFILL_AFTER_MS = 320;
const NEW_TARGETS_AFTER_MS = 700;
const ANIMATIONS_MS = 400;
const CLOSE_WON_AFTER_MS = 400;
const CLOSE_LOST_AFTER_MS = 900;

type Timer = ReturnType<typeof setTimeout> | undefined;

@Component({
  selector: 'app-memory-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MemoryBoard, MemoryPicture, Threads, TutorialCard],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '[class.keepsakes]': 'isKeepsakes()', '(pointerdown)': 'sounds.wake()' },
})
export class MemoryGamePage extends MinigamePage implements OnInit {
  private readonly engine = inject(MemoryEngine);
  private readonly memoryService = inject(MemoryService);
  private readonly board = viewChild(MemoryBoard);

  /**
   * The look given to the page is handed over beside the id; without it the id alone decides.
   */
  protected readonly params = computed(() =>
    parseMemoryLevelId(this.modalLevelId(), this.modalTheme() === 'keepsakes' ? 'keepsakes' : undefined),
  );
  protected readonly isKeepsakes = computed(() => this.params().theme === 'keepsakes');
  /**
   * Null until `ngOnInit` has dealt.
   */
  protected readonly gameState = signal<MemoryGameState | null>(null);
  protected readonly targetIds = computed(() => this.gameState()?.targets.map(({ id }) => id) ?? []);
  protected readonly heldItem = computed(() => this.board()?.heldItem() ?? 0);
  protected readonly items = MEMORY_ITEMS;

  /**
   * Counts pinned pairs only, and rises as soon as one is filed, ahead of the refill.
   */
  protected readonly pauseFound = signal(0);
  protected readonly pauseSegments = computed(() => Array.from({ length: this.params().goal }, (_, slot) => slot));
  /**
   * With `pauseExpired` it marks the end of a run. At most one of them becomes true, since both
   * endings check `hasEnded` first.
   */
  protected readonly pauseClearReported = signal(false);
  protected readonly pauseExpired = signal(false);
  protected readonly tutorialOpen = signal(false);
  /**
   * Stands still until `startPauseTimer`, and is stopped by the tutorial and by a win.
   */
  protected readonly clock = new Deadline(() => void this.handlePauseTimeout());

  /** The detective speaks English everywhere. */
  protected readonly words = computed(() => {
    const { texts } = this;
    return this.isKeepsakes()
      ? {
          title: texts.keepsakes_title,
          goal: texts.keepsakes_kept,
          time: texts.keepsakes_time,
          pinned: texts.keepsakes_pinned,
          expired: texts.keepsakes_expired,
          tutorial: texts.keepsakes_tutorial_title,
          rules: texts.keepsakes_tutorial_body,
        }
      : {
          title: 'Memory',
          goal: 'Clues',
          time: 'Time',
          pinned: '',
          expired: 'Time Up',
          tutorial: texts.memory_tutorial_title,
          rules: texts.memory_tutorial_body,
        };
  });

  protected readonly sounds = new MemorySounds();
  private refilling: Timer;
  private pinning: Timer;
  private animationClear: Timer;

  constructor() {
    super();
    // A timer left running would go on changing the state of a page that is gone.
    inject(DestroyRef).onDestroy(() => {
      this.clock.stop();
      for (const timer of [this.refilling, this.pinning, this.animationClear]) clearTimeout(timer);
    });
  }

  /**
   * Not in the constructor, as the level comes from inputs that are set only later. The board is
   * dealt and the clock filled at once, but time runs only after `open` knows that the tutorial
   * has been seen.
   */
  ngOnInit(): void {
    void this.localization.complete();
    this.clock.set(this.params().timeLimit);
    this.gameState.set(this.engine.initializeGame(this.params()));
    if (this.isPauseLevel()) this.attempt.prepare('memory', this.modalLevelId());
    // So that a card shows its picture as soon as it turns.
    for (const { icon } of memoryItemsFor(this.params())) loadImage(icon).catch(() => {});
    void this.open();
  }

  /**
   * Does not check the cell: the board emits only what can be turned, so sound and vibration need
   * no condition.
   */
  protected turnCard(cell: number): void {
    this.change(state => this.engine.flipCard(state, cell));
    this.sounds.flip();
    void this.vibration.click();
  }

  /**
   * `targetHit` is split off and never stored; otherwise a later drop that fails would still carry
   * it and pass for a pair. Undefined means no pair, while false is a pair that was not pinned and
   * is filed like any other.
   */
  protected dropCard({ from, to }: { from: number; to: number }): void {
    const { targetHit, ...state } = this.engine.dropCard(this.gameState()!, from, to);
    this.gameState.set(state);
    // Before the return below, because a refused card shakes and its mark has to go as well.
    this.scheduleAnimClear();
    if (targetHit === undefined) {
      this.sounds.refuse();
      void this.vibration.notification('error');
      return;
    }
    this.sounds.file(targetHit);
    void this.vibration.click();
    this.onPairCleared(targetHit);
  }

  /**
   * Time stops while the rules are read, and a card in the hand is let go.
   */
  protected openTutorial(): void {
    if (this.hasEnded()) return;
    this.tutorialOpen.set(true);
    this.clock.stop();
    this.board()?.letGo();
  }

  /**
   * Serves the first showing and later ones alike: the clock goes on from where it stood.
   */
  protected finishTutorial(): void {
    this.tutorialOpen.set(false);
    void this.memoryService.markTutorialSeen(this.params().theme);
    if (!this.hasEnded()) this.startPauseTimer();
  }

  /** The run that one leaves counts for nothing. */
  protected override goBack(): void {
    this.dismiss();
  }

  protected hasEnded(): boolean {
    return this.pauseClearReported() || this.pauseExpired();
  }

  /**
   * The page can be closed while the store is being read; without the check the attempt and the
   * clock would start for a closed page.
   */
  private async open(): Promise<void> {
    const hasSeen = await this.memoryService.hasSeenTutorial(this.params().theme);
    if (this.isClosed) return;
    if (hasSeen) this.startPauseTimer();
    else this.tutorialOpen.set(true);
  }

  private startPauseTimer(): void {
    this.attempt.start();
    this.clock.resume();
  }

  /**
   * A further pair starts the delay again, so two pairs filed 200 ms apart are refilled together,
   * 320 ms after the second. A pair that is not pinned leaves the timer for new pins alone.
   */
  private onPairCleared(targetHit: boolean): void {
    clearTimeout(this.refilling);
    this.refilling = setTimeout(() => {
      this.change(state => this.engine.refill(state));
      this.scheduleAnimClear();
    }, REFILL_AFTER_MS);
    if (!targetHit) return;
    clearTimeout(this.pinning);
    this.pinning = setTimeout(() => this.change(state => this.engine.replaceDoneTargets(state)), NEW_TARGETS_AFTER_MS);
    this.pauseFound.update(found => found + 1);
    void this.resolvePauseCompletionIfReady();
  }

  /**
   * Clears every mark at once, so each new animation starts the delay again to run its full time.
   * The refill at 320 ms does so too, just before the 400 ms of the filing are over.
   */
  private scheduleAnimClear(): void {
    clearTimeout(this.animationClear);
    this.animationClear = setTimeout(() => this.change(state => this.engine.clearAnimations(state)), ANIMATIONS_MS);
  }

  /**
   * The flag is set before anything is awaited. A further pair or the end of the time then finds
   * the run ended, and the win is reported once.
   */
  private async resolvePauseCompletionIfReady(): Promise<void> {
    if (this.hasEnded() || this.pauseFound() < this.params().goal) return;
    this.pauseClearReported.set(true);
    this.clock.stop();
    this.sounds.win();
    await this.won();
    void this.vibration.notification('success');
    this.later(() => this.dismiss(), CLOSE_WON_AFTER_MS);
  }

  /**
   * A win that came first stands. The flag comes before `letGo`, so the board is already closed to
   * moves when the card leaves the hand.
   */
  private async handlePauseTimeout(): Promise<void> {
    if (this.hasEnded()) return;
    this.pauseExpired.set(true);
    this.board()?.letGo();
    this.sounds.lose();
    void this.vibration.notification('error');
    await this.lost();
    this.later(() => this.dismiss(), CLOSE_LOST_AFTER_MS);
  }

  /**
   * Works on the state of the moment it runs, not of the moment a timer was set, so that cards
   * turned in between are kept. Before the deal it does nothing.
   */
  private change(work: (state: MemoryGameState) => MemoryGameState): void {
    this.gameState.update(state => state && work(state));
  }
}
