/** Plays a level of lock-on. The whole screen takes taps; the large key does so for keyboards, too. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { twoDigits } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { harder } from '../frame/level-id';
import { MinigamePage } from '../frame/minigame-page';
import { Stars } from '../frame/stars';
import { TutorialMarks } from '../frame/tutorial-mark';
import { LockOnEngine } from './engine';
import { LockOnLevel, LockOnLook, parseLevelId, starsFor, TUTORIAL_PARAMS } from './rules';
import { LockOnSounds } from './sounds';

/**
 * From intro it goes to tutorial or play. A win passes through solving to won, a defeat through
 * failing to lost; the steps between leave the engine time to show the end before the card comes.
 */
type Phase = 'intro' | 'tutorial' | 'play' | 'solving' | 'failing' | 'won' | 'lost';

interface LockOnRingView {
  on: boolean;
  /** The next to lock. */
  now: boolean;
  /**
   * Two digits once the ring is locked, until then the placeholder, so the page does not give the
   * target away.
   */
  num: string;
}

const TUTORIAL = 'lockon';
const LOOKS: readonly string[] = ['hack', 'safe', 'occult'] satisfies LockOnLook[];
/**
 * Indexed by tier, which starts at 0: tier 3 is shown as IV, or as 4 in the hack look.
 */
const ROMAN = ['I', 'II', 'III', 'IV', 'V'];
const HIDDEN_NUMBER = '··';

const START_AFTER_MS = 450;
const PRESSED_MS = 110;
const CARD_AFTER_MS = 900;
const WON_AFTER_MS = 1_500;
/**
 * Counted from the win itself, like WON_AFTER_MS, so the card stands for 3,700 - 1,500 = 2,200 ms.
 * A lost game gets the same 2,200.
 */
const CLOSE_WON_AFTER_MS = 3_700;
const LOST_AFTER_MS = 1_000;
const CLOSE_LOST_AFTER_MS = 3_200;

@Component({
  selector: 'app-lockon-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, Stars],
  templateUrl: './lock-on-page.html',
  styleUrl: './lock-on-page.scss',
  host: { '[attr.data-look]': 'look()', '(pointerdown)': 'tapAnywhere($event)' },
})
export class LockOnGamePage extends MinigamePage implements OnInit {
  private readonly lockon = inject(TutorialMarks);
  private readonly sounds = new LockOnSounds();
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  /**
   * Missing until the first render, since it needs the canvas; hence the optional calls.
   */
  private engine?: LockOnEngine;

  protected readonly look = computed(() => {
    // A theme that is missing or unknown falls back to hack, so the painters always find an entry.
    const look = this.modalTheme();
    return (look && LOOKS.includes(look) ? look : 'hack') as LockOnLook;
  });
  protected readonly params = signal<LockOnLevel>(parseLevelId(null));
  protected readonly phase = signal<Phase>('intro');
  /**
   * 0 outside the tutorial, 1 while the player practises, 2 when the closing card is up.
   */
  protected readonly tutStep = signal(0);
  protected readonly tutRetry = signal(false);
  protected readonly locked = signal(0);
  protected readonly misses = signal(0);
  protected readonly perfects = signal(0);
  protected readonly pressed = signal(false);
  protected readonly ringViews = signal<readonly LockOnRingView[]>([]);

  protected readonly title = computed(() => this.lookText('chat_skip_game_lockon'));
  protected readonly levelNumber = computed(() =>
    this.look() === 'hack' ? String(this.params().tier + 1) : ROMAN[this.params().tier],
  );
  protected readonly strikeSlots = computed(() => Array.from({ length: this.params().misses }, (_, slot) => slot));
  protected readonly stars = computed(() => starsFor(this.misses()));
  /**
   * The practice step takes taps as well, but no longer once its closing card is shown.
   */
  protected readonly canAct = computed(
    () => this.phase() === 'play' || (this.phase() === 'tutorial' && this.tutStep() === 1),
  );
  /**
   * Help loads a practice level over the running one, so it is offered only while there is no lock
   * or miss to lose.
   */
  protected readonly canOpenHelp = computed(() => this.phase() === 'play' && !this.locked() && !this.misses());
  protected readonly hasEnded = computed(() => this.phase() === 'won' || this.phase() === 'lost');

  constructor() {
    super();
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      const canvas = this.canvas().nativeElement;
      // The page itself is the engine's listener; its onHit, onMiss, onWin and onLose are called
      // straight from a tap.
      const engine = (this.engine = new LockOnEngine(canvas, this.sounds, this));
      engine.setTheme(this.look());
      const size = new ResizeObserver(() => engine.resize());
      size.observe(canvas.parentElement!);
      // Sets the size at once, so that the first picture does not have to wait for the observer's
      // first report.
      engine.resize();
      destroyed.onDestroy(() => {
        size.disconnect();
        engine.destroy();
      });
      // The level must be in the engine before begin, which may start it or put the practice level
      // in its place.
      this.loadLevel();
      void this.begin();
    });
  }

  ngOnInit(): void {
    // Inputs are set by now, which they are not in the constructor, and the first render comes
    // later, so the engine gets the right level.
    this.params.set(parseLevelId(this.modalLevelId()));
    if (this.isPauseLevel()) this.attempt.prepare('lockon', this.modalLevelId());
  }

  protected lookText(key: string): string {
    return this.text(`${key}_${this.look()}`);
  }

  protected tapAnywhere(event: Event): void {
    // Taps on buttons are left to the buttons: the large key calls act by itself, and one press
    // would otherwise count twice. Taps on a veil do not count either.
    if (!(event.target as Element).closest('button, .veil')) this.act(event);
  }

  protected act(event: Event): void {
    event.preventDefault();
    // A key held down repeats its event; only the first press may count, or holding Enter would
    // use up the misses.
    if (!this.canAct() || (event as KeyboardEvent).repeat) return;
    this.pressed.set(true);
    this.later(() => this.pressed.set(false), PRESSED_MS);
    this.engine?.act();
  }

  protected openTutorial(): void {
    // Allowed from the intro or from a game that is still untouched; later calls are ignored.
    if (this.phase() !== 'intro' && !this.canOpenHelp()) return;
    this.clearTimers();
    this.phase.set('tutorial');
    this.tutStep.set(1);
    this.tutRetry.set(false);
    this.engine?.load(TUTORIAL_PARAMS, true);
    this.engine?.start();
    // Emptied by hand, because syncRings does nothing during the tutorial and the rings of the
    // real level would stay on show.
    this.ringViews.set([]);
  }

  protected async endTutorial(): Promise<void> {
    // Only the closing card can end the tutorial; a second call finds step 0 and stops, so the
    // level is not started twice.
    if (this.tutStep() !== 2) return;
    this.tutStep.set(0);
    this.phase.set('intro');
    // Replaces the practice level before the wait below, so start finds the real one in the
    // engine.
    this.loadLevel();
    await this.lockon.markSeen(TUTORIAL);
    // The player may have asked for the tutorial again.
    if (this.phase() === 'intro') this.start();
  }

  protected retry(): void {
    // Noted first, because the calls below move the phase on. After a defeat or in test mode the
    // same level comes again.
    const isHarder = this.phase() === 'won' && !this.testMode();
    this.again();
    if (isHarder) this.params.set(parseLevelId(harder(this.params().id)));
    this.loadLevel();
    this.start();
  }

  // What the engine tells.

  onHit(perfect: boolean): void {
    void this.vibration.click();
    // Practice hits are felt but not counted, so the level that follows begins at zero.
    if (this.phase() === 'tutorial') return;
    this.locked.update(locked => locked + 1);
    if (perfect) this.perfects.update(perfects => perfects + 1);
    this.syncRings();
  }

  onMiss(count: number): void {
    void this.vibration.notification('warning');
    // The count is 0 in practice, so a flag asks for another try instead.
    if (this.phase() === 'tutorial') this.tutRetry.set(true);
    else this.misses.set(count);
  }

  onWin(): void {
    void this.vibration.notification('success');
    if (this.phase() === 'tutorial') {
      // The phase stays at tutorial; the card waits until the win has had most of its time on the
      // canvas.
      this.later(() => this.tutStep.set(2), CARD_AFTER_MS);
      return;
    }
    this.phase.set('solving');
    // Recorded at once and not with the card, so it does not depend on the player staying until
    // then.
    void this.won();
    this.later(() => this.phase.set('won'), WON_AFTER_MS);
    // With debug actions on, the page stays open until it is closed by hand.
    if (!this.showDebugActions()) this.later(() => this.dismiss('won'), CLOSE_WON_AFTER_MS);
    this.syncRings();
  }

  onLose(): void {
    void this.vibration.notification('error');
    this.phase.set('failing');
    void this.lost();
    this.later(() => this.phase.set('lost'), LOST_AFTER_MS);
    if (!this.showDebugActions()) this.later(() => this.dismiss('lost'), CLOSE_LOST_AFTER_MS);
    // Comes after the phase has changed, so that no ring is marked as the next to lock any more.
    this.syncRings();
  }

  private async begin(): Promise<void> {
    // Reading the mark takes a while, and the page may have been closed meanwhile; then no
    // tutorial is opened.
    if (await this.lockon.hasSeen(TUTORIAL)) {
      // The phase is asked again when the time is up: whoever has opened the tutorial by then is
      // not thrown into the game.
      this.later(() => this.phase() === 'intro' && this.start(), START_AFTER_MS);
    } else if (!this.isClosed) this.openTutorial();
  }

  private loadLevel(): void {
    this.engine?.load(this.params());
    this.locked.set(0);
    this.misses.set(0);
    this.perfects.set(0);
    this.syncRings();
  }

  private start(): void {
    // Must come before syncRings, which marks the next ring only during play.
    this.phase.set('play');
    this.engine?.start();
    this.attempt.start();
    this.syncRings();
  }

  private syncRings(): void {
    if (!this.engine || this.phase() === 'tutorial') return;
    // Copied into a signal by hand, since the engine changes its rings without telling Angular.
    // Each step that locks a ring or moves the phase of a real level has to call this.
    const { rings, active } = this.engine.state;
    this.ringViews.set(
      rings.map(({ locked, target }, n) => ({
        on: locked,
        now: n === active && this.phase() === 'play' && !locked,
        num: locked ? twoDigits(target) : HIDDEN_NUMBER,
      })),
    );
  }
}
