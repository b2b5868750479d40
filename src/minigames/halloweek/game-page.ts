/** One festival, card by card: the player answers, the town has its say, and the next evening comes. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { NavController } from '@ionic/angular/nav-controller';
import { HifiService } from '../../sound/hifi';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { NightTown } from '../../kit/night-town';
import { Timers } from '../../kit/timers';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { topOverlay } from '../../platform/overlays';
import { NavigationService } from '../../shell/navigation';
import { TelemetryService } from '../../shell/telemetry';
import { VibrationService } from '../../shell/vibration';
import { fitOnItsSide } from '../../kit/on-its-side';
import { CardReports } from './card-report';
import { CardsService, HalloweekPack } from './cards';
import { HwMeterComponent } from './meter';
import { Faction, FACTIONS, HalloweekCard, HalloweekCardOption, Resources, START } from './rules';
import { HalloweekService } from './run';
import { Release, SwipeDirective } from './swipe';

type Side = 'left' | 'right';

interface Result {
  readonly text: string;
  readonly speaker: string;
  /** The right answer was taken. */
  readonly isAffirmative: boolean;
}

/**
 * `isHere` turns true once the image has been reported through `showPicture`; until then the
 * previous picture stays beneath it.
 */
interface Picture {
  readonly url: string;
  readonly isHere: boolean;
}

/**
 * A release at 96 px or more takes the side of the drag, one at 10 px or less counts as a tap, and
 * anything between springs back.
 */
const SWIPE_THRESHOLD = 96;
const TAP_PX = 10;
const LEANING_PX = 6;
/**
 * A drag of 110 px turns the card by 5 degrees.
 */
const PX_PER_DEGREE = 22;
const TAPS_REQUIRED = 7;

/**
 * Each tick adds 100 * 30 / 5000 = 0.6 points, so the bar is full after 167 ticks, about 5 seconds
 * without pauses.
 */
const RESULT_MS = 5_000;
const TICK_MS = 30;
/** Whoever presses the result for longer reads it, and does not go on. */
const HELD_MS = 300;
const DEAL_AFTER_MS = 300;
const GAME_OVER_AFTER_MS = 2_000;
const PICTURE_FADES_MS = 520;
const MUSIC_AFTER_MS = 3_000;

const MENU = '/applets/halloweek';
const TRACK = 'halloweek1';
const CORE_PACK = 'base';

/**
 * The record is keyed by `Faction`, so a new faction does not compile until it has an icon and a
 * hue here.
 */
const FACES: Readonly<Record<Faction, { icon: string; hue: string }>> = {
  tourists: { icon: 'suitcase-rolling', hue: '#f5bd63' },
  locals: { icon: 'house-chimney', hue: '#8fcba4' },
  businesses: { icon: 'shop', hue: '#e3a0c0' },
  officials: { icon: 'landmark', hue: '#93b9ec' },
};

@Component({
  selector: 'app-halloweek-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HwMeterComponent, IconComponent, IonSpinner, NightTown, SwipeDirective],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '(document:keydown)': 'answerByKey($event)' },
})
export class HalloweekGamePage implements ViewDidEnter, ViewWillLeave {
  private readonly cards = inject(CardsService);
  private readonly halloweek = inject(HalloweekService);
  private readonly reports = inject(CardReports);
  private readonly hifi = inject(HifiService);
  private readonly navigation = inject(NavigationService);
  private readonly navController = inject(NavController);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly factions = FACTIONS.map(key => ({ key, ...FACES[key] }));
  protected readonly gameState = this.halloweek.gameState;
  /**
   * Until a run is loaded or begun, the meters show the starting values.
   */
  protected readonly resources = computed(() => this.gameState()?.resources ?? START);
  /**
   * The values before the latest answer, for showing the change. Null while a fresh card lies
   * open.
   */
  protected readonly prevResources = signal<Resources | null>(null);

  private readonly packs = signal<readonly HalloweekPack[]>([]);
  protected readonly currentCard = signal<HalloweekCard | null>(null);
  /** The pack that has added this card to the town's own. */
  protected readonly expansion = computed(() => {
    // Cards without a pack and cards of the core pack show no expansion; an id that is not among
    // the loaded packs gives undefined too.
    const id = this.currentCard()?.pack;
    return id && id !== CORE_PACK ? this.packs().find(pack => pack.id === id) : undefined;
  });
  /** Each card comes onto the table anew, even one that was there before. */
  protected readonly dealt = signal(0);

  /** The card's picture, and beneath it the one before, until it has come. */
  protected readonly pictures = signal<readonly Picture[]>([]);

  protected readonly dx = signal(0);
  /**
   * `dragged` follows the pointer, `springing` returns to the middle, `flown` has been answered,
   * and `still` is a newly laid card.
   */
  protected readonly pose = signal<'still' | 'dragged' | 'springing' | 'flown'>('still');
  protected readonly dragDir = computed<Side | null>(() => {
    // Exactly 6 px is still upright; 7 px already leans.
    if (this.pose() !== 'dragged' || Math.abs(this.dx()) <= LEANING_PX) return null;
    return this.dx() > 0 ? 'right' : 'left';
  });
  protected readonly turn = computed(() => this.dx() / PX_PER_DEGREE);

  protected readonly result = signal<Result | null>(null);
  protected readonly progressPercentage = signal(0);
  /**
   * True from the moment a result is left until the next card is laid or drawing it has failed. It
   * keeps a second tap or key from skipping a turn.
   */
  private isAdvancing = false;
  private timerPaused = false;
  /**
   * Time of the press in milliseconds; 0 means that nobody is pressing.
   */
  private pressedAt = 0;
  /**
   * Outlives the release, because the click that follows has to know whether the press was long.
   */
  private wasHeld = false;

  protected readonly gameOver = signal<{ message: string; turns: number } | null>(null);

  private titleTapCount = 0;
  protected readonly showReportIcon = signal(false);

  private readonly panel = viewChild<ElementRef<HTMLElement>>('panel');
  private readonly goOn = viewChild<ElementRef<HTMLElement>>('goOn');
  private isInView = false;
  /**
   * Lets async work that ends after the page was destroyed stop before it touches the run or the
   * screen.
   */
  private isGone = false;
  private readonly timers = new Timers();
  private advance?: ReturnType<typeof setInterval>;
  private music?: ReturnType<typeof setTimeout>;
  private pictureChange?: ReturnType<typeof setTimeout>;

  /**
   * Back, cleanup and focus are set up first; `enter` then runs on without being awaited, so the
   * page is drawn before any card is there.
   */
  constructor() {
    fitOnItsSide();
    onBack(
      () => true,
      () => this.goBack(),
    );
    inject(DestroyRef).onDestroy(() => {
      this.isGone = true;
      // An interval left running would go on to draw and save cards for a page that no longer
      // exists.
      this.stopAutoAdvanceTimer();
      for (const timer of [this.music, this.pictureChange]) clearTimeout(timer);
    });
    // Keys and screen readers follow what happens.
    effect(() => this.goOn()?.nativeElement.focus({ preventScroll: true }));
    void this.enter();
  }

  ionViewDidEnter(): void {
    this.isInView = true;
    // The delay means that a short visit does not change the music: leaving within 3 seconds
    // clears the timer.
    this.music = setTimeout(() => void this.hifi.ambient_switch(TRACK), MUSIC_AFTER_MS);
  }

  ionViewWillLeave(): void {
    this.isInView = false;
    clearTimeout(this.music);
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }

  protected openMenu(): void {
    void this.navController.navigateBack(MENU);
  }

  protected onSwipeMove(dx: number): void {
    // Once an answer is taken, late pointer events must not pull back the card that has flown.
    if (this.result()) return;
    this.pose.set('dragged');
    this.dx.set(dx);
  }

  protected onSwipeEnd({ dx, isLeft }: Release): void {
    if (this.result()) return;
    // The swipe is tested first and goes by the sign of `dx`. A tap has hardly any direction, so
    // it goes by the half of the card that the directive reports.
    if (Math.abs(dx) >= SWIPE_THRESHOLD) this.commitDirection(dx > 0 ? 'right' : 'left');
    else if (Math.abs(dx) <= TAP_PX) this.commitDirection(isLeft ? 'left' : 'right');
    else this.springBack();
  }

  protected springBack(): void {
    if (this.result()) return;
    this.pose.set('springing');
    this.dx.set(0);
  }

  /** Fingers answer through the card. */
  protected answerByButton({ detail }: MouseEvent, side: Side): void {
    // A click made by keyboard has a `detail` of 0, a pointer click 1 or more. Without this check
    // a finger on the button could answer apart from the card's own gesture.
    if (!detail) this.commitDirection(side);
  }

  protected answerByKey(event: KeyboardEvent): void {
    const side = ({ ArrowLeft: 'left', ArrowRight: 'right' } as const)[event.key];
    // A key held down repeats, and would answer the following cards unread. Keys also reach the
    // document while another page or an overlay is in front, hence the last two checks.
    if (!side || event.repeat || !this.isInView || topOverlay()) return;
    this.commitDirection(side);
  }

  protected async reportCard(): Promise<void> {
    const card = this.currentCard();
    // The card and the run are read when the flag is tapped, so the report keeps this card even if
    // the game goes on behind the form.
    if (card) await this.reports.reportCard(card, this.gameState());
  }

  /** Testers know that the seventh tap shows a flag. */
  protected onTitleTap(): void {
    // Strict equality makes the seventh tap the only one that reveals the flag; later ones just
    // vibrate.
    if (++this.titleTapCount === TAPS_REQUIRED) {
      this.showReportIcon.set(true);
      void this.vibration.notification('success');
    } else if (this.titleTapCount > TAPS_REQUIRED) void this.vibration.click();
  }

  protected holdResult(): void {
    this.timerPaused = true;
    // A second press before the release keeps the first time, so the hold is measured from its
    // start.
    this.pressedAt ||= Date.now();
    this.wasHeld = false;
  }

  protected releaseResult(): void {
    // A release without a press, such as a pointer merely passing over, changes nothing.
    if (!this.pressedAt) return;
    this.timerPaused = false;
    this.wasHeld = Date.now() - this.pressedAt >= HELD_MS;
    this.pressedAt = 0;
  }

  protected tapResult(): void {
    // Reached by the click after `releaseResult`. A press of 299 ms goes on, one of 300 ms only
    // resumes the countdown.
    if (!this.wasHeld) this.advanceToNextCard();
    this.wasHeld = false;
  }

  protected showPicture(url: string): void {
    this.pictures.update(all => all.map(picture => (picture.url === url ? { url, isHere: true } : picture)));
    // The older picture stays for the length of the fade, so that no gap shows, and then
    // everything but this url is dropped.
    this.pictureChange = setTimeout(() => {
      this.pictures.update(all => all.filter(picture => picture.url === url));
    }, PICTURE_FADES_MS);
  }

  private async enter(): Promise<void> {
    this.packs.set(await this.cards.getAllPacks());
    await this.cards.loadCards();
    const saved = await this.halloweek.loadGameState();
    // The loading above may outlast the page. Stopping here keeps a page already left from
    // beginning a new run over the stored one.
    if (this.isGone) return;
    if (saved) {
      const card = saved.currentCardId ? await this.cards.getCardById(saved.currentCardId) : null;
      // A saved card may be missing from the cards now available. Drawing another then counts no
      // turn, because no current card has been set yet.
      if (!card) return this.loadNextCard();
      this.currentCard.set(card);
      this.fetchPicture(card);
      return;
    }
    // The tutorial ids come from the menu and may be null, in which case the run begins with
    // ordinary cards.
    this.halloweek.initializeGame(this.cards.getTutorialCardsForNewGame());
    this.telemetry.logEvent('hw_play_session_start');
    await this.loadNextCard();
  }

  private commitDirection(side: Side): void {
    const card = this.currentCard();
    // Swipes, buttons and keys all meet here, so this one check ensures that a card is answered
    // once.
    if (!card || this.result() || this.isAdvancing || this.gameOver()) return;
    this.pose.set('flown');
    // Far enough to carry the card away; at 22 px per degree it also turns by about 28 degrees.
    this.dx.set(side === 'right' ? 620 : -620);
    // Options are kept in the order left, right, and the right one is the affirmative answer.
    this.makeChoice(card.options[side === 'right' ? 1 : 0], side === 'right');
  }

  private makeChoice(option: HalloweekCardOption, isAffirmative: boolean): void {
    void this.vibration.click();
    // Has to come before the changes are applied, or the old and new values would be equal and no
    // change would show.
    this.prevResources.set(this.resources());
    this.halloweek.applyFactionChanges(option);
    this.result.set({ ...option.result, isAffirmative });
    if (this.halloweek.isNearDeath().length) void this.vibration.notification('warning');
    // A lost run gets no countdown; its verdict comes by its own timer.
    if (this.gameState()?.isGameOver) this.handleGameOver();
    else this.startAutoAdvanceTimer();
  }

  private startAutoAdvanceTimer(): void {
    this.stopAutoAdvanceTimer();
    this.timerPaused = false;
    this.advance = setInterval(() => {
      // The interval keeps ticking during a hold but adds nothing, so the countdown resumes where
      // it stood.
      if (this.timerPaused) return;
      this.progressPercentage.update(percentage => Math.min(100, percentage + (100 * TICK_MS) / RESULT_MS));
      if (this.progressPercentage() < 100) return;
      clearInterval(this.advance);
      this.advanceToNextCard();
    }, TICK_MS);
  }

  private stopAutoAdvanceTimer(): void {
    clearInterval(this.advance);
    this.progressPercentage.set(0);
  }

  /** After the last answer of a run nothing follows but its end. */
  private advanceToNextCard(): void {
    // The countdown and a tap can both arrive here. The first sets the lock and clears the result,
    // and the other finds nothing to do.
    if (this.isAdvancing || !this.result() || this.gameState()?.isGameOver) return;
    this.isAdvancing = true;
    this.stopAutoAdvanceTimer();
    void this.vibration.click();
    this.result.set(null);
    // `finally` opens the lock even if the draw fails; otherwise no card could be answered again.
    this.timers.later(() => void this.loadNextCard().finally(() => (this.isAdvancing = false)), DEAL_AFTER_MS);
  }

  private async loadNextCard(): Promise<void> {
    const answered = this.currentCard();
    // The turn is closed before the draw, so that the draw works on the state after the answer.
    // The first card of a run has nothing answered and counts no turn.
    if (answered) this.halloweek.advanceTurn(answered.id);
    const card = await this.drawCard();
    if (answered) {
      // Saved only after the draw, since the stored run names the card to resume on. A failed save
      // is logged and the next card is laid all the same.
      const saving = this.halloweek.setCurrentCard(card?.id);
      await saving.catch(error => console.error('[halloweek] the run was not saved', error));
    }
    if (this.isGone) return;
    if (!card) return this.showNoCardsAlert();
    this.lay(card);
  }

  private async drawCard(): Promise<HalloweekCard | null> {
    const run = this.gameState();
    // Outside the tutorial the ids of recent cards go along with the draw.
    if (!run?.isTutorialMode) return this.cards.getRandomCard(run?.recentCardIds);
    const id = this.halloweek.nextTutorialCardId();
    const card = id && (await this.cards.getCardById(id));
    if (!card) this.halloweek.endTutorial();
    return card || null;
  }

  private lay(card: HalloweekCard): void {
    // The changes of the last answer vanish and the flown pose is reset before the new card is
    // set, so it starts in the middle.
    this.prevResources.set(null);
    this.pose.set('still');
    this.dx.set(0);
    this.currentCard.set(card);
    this.fetchPicture(card);
    this.dealt.update(count => count + 1);
    // Who plays by ear or by keys hears the new card.
    this.timers.later(() => this.panel()?.nativeElement.focus({ preventScroll: true }), 0);
  }

  private fetchPicture({ id }: HalloweekCard): void {
    // A fade still pending would keep only its own url and so throw out the picture added below.
    clearTimeout(this.pictureChange);
    const url = mediaUrl('images', 'halloweek', `${id}.jpg`);
    const before = this.pictures().findLast(({ isHere }) => isHere);
    // The newest picture that has arrived stays as background. If it already has this url nothing
    // changes, since an image that is not replaced would not report itself loaded again.
    if (before?.url !== url) this.pictures.set([...(before ? [before] : []), { url, isHere: false }]);
  }

  /** The run counts at once, also for who leaves before the verdict. */
  private handleGameOver(): void {
    const { turnCount: turns = 0, gameOverReason = this.texts.gameOver } = this.gameState() ?? {};
    // Not awaited and not tied to the page's timer: the run is recorded during the 2 seconds in
    // which the last result can still be read.
    this.halloweek.saveGameStats().catch(error => console.error('[halloweek] scores', error));
    this.timers.later(() => {
      this.result.set(null);
      this.gameOver.set({ message: gameOverReason, turns });
    }, GAME_OVER_AFTER_MS);
  }

  private showNoCardsAlert(): void {
    // Ends the page's game without recording a score, and the stored run is left as it is.
    this.gameOver.set({ message: this.texts.halloweek_noMoreCards, turns: this.gameState()?.turnCount ?? 0 });
  }
}
