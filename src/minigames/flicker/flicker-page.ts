/** Plays a level of flicker: a symbol shows in a few flashes, and the player traces it from memory. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  linkedSignal,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { Frame, Stage, wantsLessMotion } from '../../kit/canvas';
import { clockText } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { MinigamePage } from '../frame/minigame-page';
import { drawnAt } from '../../kit/on-its-side';
import { TutorialMarks } from '../frame/tutorial-mark';
import { makeCracks } from './cracks';
import { Flash, newFlash, nextFlashAt } from './flashes';
import { Ink } from './ink';
import type { Point, Zone } from './pen';
import { FlickerLevel, parseFlickerLevelId, pickZones } from './rules';
import { FlickerPhase, FlickerVerdict, frame, newLayers } from './screen';
import { makeSigns } from './signs';
import type { TraceResult } from './stroke-tracer';

const TUTORIAL = 'flicker';
/**
 * Stands in for the level's rules only in params and in the practice ink; the clock and the
 * judging of a run read the level itself.
 */
const TUTORIAL_LEVEL: FlickerLevel = {
  ...parseFlickerLevelId('tutorial_circle_easy_flashes0'),
  zonesAlways: true,
  offBudget: 1.2,
};
const TUTORIAL_ZONE: Zone = [0.42, 0.42, 0.16, 0.16];
const NEXT_STEP_AFTER_MS = 700;

/** What the tip takes at the screen's upper edge, and where it ends above the symbol. */
const TIP_BAND = 175;
const TIP_AT = 0.18;
const TIP_DISTANCE = 32;

/**
 * hitZone compares the count with this for equality, so strikes must rise one at a time.
 */
const MAX_STRIKES = 3;
const LOW_SECONDS = 10;
/** Ink that fades as fast as this can't be seen. */
const BLIND_MS = 400;

const START_AFTER_MS = 500;
const FIRST_FLASH_AFTER_MS = 400;
const STRIKE_GLITCH_MS = 380;
const DEAD_GLITCH_MS = 900;
const WON_AFTER_MS = 1_600;
const CLOSE_WON_AFTER_MS = 2_900;
/**
 * How long after the loss the verdict shows. Closing comes CLOSE_LOST_AFTER_MS later still: 600 +
 * 1,900 = 2,500 ms for dead.
 */
const LOST_AFTER_MS = { dead: 600, off: 1_600, expired: 0 };
const CLOSE_LOST_AFTER_MS = 1_900;

/**
 * The phase steers everything. It goes from intro to play, by way of the tutorial for newcomers,
 * then to won or lost, with a stop at check when the trace itself was judged. Pointer events only
 * feed the ink and count strikes; wins, losses by stray ink and the end of the time are found in
 * the frame loop. Signals carry what the template shows, while ink, flash and times are plain
 * fields read anew on each frame.
 */
@Component({
  selector: 'app-flicker-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './flicker-page.html',
  styleUrl: './flicker-page.scss',
})
export class FlickerGamePage extends MinigamePage implements OnInit {
  private readonly flicker = inject(TutorialMarks);
  protected readonly percent = this.localization.percent;
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  private readonly level = computed(() => parseFlickerLevelId(this.modalLevelId()));
  private readonly levelZones = computed(() => pickZones(this.level()));

  protected readonly phase = signal<FlickerPhase>('intro');
  protected readonly strikes = signal(0);
  /**
   * Linked, so that it takes the level's limit before a run starts, yet can be written by the
   * frame loop.
   */
  protected readonly secondsLeft = linkedSignal(() => this.level().timeLimit);
  protected readonly flashesLeft = linkedSignal(() => this.level().flashes);
  protected readonly lastScore = signal<TraceResult | null>(null);
  protected readonly verdict = signal<FlickerVerdict | null>(null);
  protected readonly lit = signal(false);
  /** 0 outside of the tutorial. */
  protected readonly tutStep = signal(0);
  protected readonly tutRetry = signal(false);
  private readonly tutBusy = signal(false);

  /** Of the level, or of the tutorial. */
  protected readonly params = computed(() => (this.phase() === 'tutorial' ? TUTORIAL_LEVEL : this.level()));
  /**
   * The tutorial's zone appears in step 3 only, when canDraw is false, so it is there to be looked
   * at and can't cost a candle.
   */
  private readonly zones = computed(() => {
    if (this.phase() !== 'tutorial') return this.levelZones();
    return this.tutStep() === 3 ? [TUTORIAL_ZONE] : [];
  });
  /**
   * Guards the pointer handlers, clear and the practice check alike, so leaving play or setting
   * tutBusy stops them all at once.
   */
  protected readonly canDraw = computed(
    () => this.phase() === 'play' || (this.phase() === 'tutorial' && this.tutStep() === 2 && !this.tutBusy()),
  );
  protected readonly canOpenHelp = computed(() => this.phase() === 'intro' || this.phase() === 'play');

  private readonly size = signal({ W: 0, H: 0 });
  private readonly square = computed(() => squareOf(this.size(), this.phase() === 'tutorial'));
  private readonly cracks = computed(() => makeCracks(this.size().W, this.size().H));
  private readonly signs = computed(() => makeSigns(this.square().S / 2));
  /** How far above the screen's lower edge the tip ends. */
  protected readonly tipEdge = computed(() => {
    // In the tutorial on a 400 by 600 screen, S is 320 and OY 195.5, so the line lies at 195.5 +
    // 57.6 = 253.1. The result is 600 - 253.1 + 32, rounded to 379: the tip ends 32 pixels above
    // that line.
    const { S, OY } = this.square();
    return Math.round(this.size().H - (OY + TIP_AT * S) + TIP_DISTANCE);
  });

  protected readonly symbolLabel = computed(() => this.labelOf('sym', this.params().symbol));
  protected readonly difficultyLabel = computed(() => {
    const { difficulty, fadeMs } = this.params();
    // A fadeMs of 0 doesn't count as blind; 400 does, 401 no longer.
    const isBlind = fadeMs > 0 && fadeMs <= BLIND_MS;
    return this.labelOf('diff', difficulty) + (isBlind ? `, ${this.text('flicker_blind')}` : '');
  });
  protected readonly candles = Array.from({ length: MAX_STRIKES }, (_, candle) => candle);
  protected readonly moons = computed(() => Array.from({ length: this.params().flashes }, (_, moon) => moon));
  protected readonly clock = computed(() => clockText(this.secondsLeft()));
  /** The tutorial has no clock of its own: meanwhile the level's stands still. */
  protected readonly burned = computed(() => 100 - (100 * this.secondsLeft()) / this.level().timeLimit);
  protected readonly isLow = computed(() => this.secondsLeft() <= LOW_SECONDS);
  protected readonly corners = ['', 'right', 'lower', 'lower right'];
  protected readonly tip = computed(() => {
    // Steps count from 1, the list from 0. Outside of the tutorial there is no step, and the text
    // means nothing.
    const step = (['look', 'trace', 'zones'] as const)[this.tutStep() - 1];
    return this.text(`flicker_tut_${this.tutRetry() ? 'retry' : step}`);
  });
  /** What the score panel shows, in percent. */
  protected readonly score = computed(() => {
    const score = this.lastScore();
    const isShown = this.phase() === 'check' || this.phase() === 'won' || this.verdict() === 'off';
    // After strikes or the end of the time no score shows, as those losses never go through
    // finish.
    return isShown && score
      ? { ...score, coverage: Math.round(100 * score.coverage), accuracy: Math.round(100 * score.accuracy) }
      : null;
  });

  private readonly layers = newLayers();
  /**
   * Only fills the field until start or openTutorial puts in its own; canDraw is false during the
   * intro.
   */
  private ink = new Ink(TUTORIAL_LEVEL, []);
  /** The finger that draws. */
  private finger = 0;
  private flash: Flash | null = null;
  private nextFlash = 0;
  private startedAt = 0;
  private glitchUntil = 0;

  constructor() {
    super();
    const destroyed = inject(DestroyRef);
    // The canvas exists only once the view has been rendered, and so the stage, the listeners and
    // the game itself wait for that.
    afterNextRender(() => {
      const canvas = this.canvas().nativeElement;
      const stage = new Stage(canvas, frame => this.frame(frame));
      const resize = () => {
        const { clientWidth: W, clientHeight: H } = canvas.parentElement!;
        this.size.set({ W, H });
        stage.resize(W, H);
      };
      const observer = new ResizeObserver(resize);
      observer.observe(canvas.parentElement!);
      // Sets the size at once, without waiting for the observer's first call, so that begin finds
      // a square to work with.
      resize();
      destroyed.onDestroy(() => {
        observer.disconnect();
        stage.end();
      });
      // Not from the template, which would be checked anew with every move.
      canvas.addEventListener('pointerdown', event => this.onDown(event));
      canvas.addEventListener('pointermove', event => this.onMove(event));
      canvas.addEventListener('pointerup', event => this.onUp(event));
      // A cancelled touch must lift the ink too: while isDrawing holds, onDown refuses the next
      // finger.
      canvas.addEventListener('pointercancel', event => this.onUp(event));
      void this.begin();
    });
  }

  ngOnInit(): void {
    if (this.isPauseLevel()) this.attempt.prepare('flicker', this.modalLevelId());
  }

  /** Says nothing of a run that has ended: only a game that closes itself does. */
  protected override goBack(): void {
    this.dismiss();
  }

  protected clear(): void {
    if (!this.canDraw()) return;
    this.ink.clear();
    void this.vibration.click();
  }

  protected openTutorial(): void {
    if (!this.canOpenHelp()) return;
    // Drops a start that is still pending. A run in progress is given up here, and start sets its
    // strikes, clock and flashes anew.
    this.clearTimers();
    this.ink = new Ink(TUTORIAL_LEVEL, []);
    this.flash = null;
    this.tutRetry.set(false);
    this.tutStep.set(1);
    this.phase.set('tutorial');
  }

  protected tutNext(): void {
    // Step 2 has no way on from here: only a good trace, seen by practise, leads to step 3.
    if (this.tutStep() === 1) this.tutStep.set(2);
    else if (this.tutStep() === 3) {
      void this.flicker.markSeen(TUTORIAL);
      this.start();
    }
  }

  private async begin(): Promise<void> {
    if (await this.flicker.hasSeen(TUTORIAL)) {
      // The phase is checked again because help can be opened while hasSeen is still awaited; the
      // timer is then set after clearTimers has run, and would cut the tutorial short.
      this.later(() => this.phase() === 'intro' && this.start(), START_AFTER_MS);
    } else this.openTutorial();
  }

  private start(): void {
    const level = this.level();
    this.tutStep.set(0);
    this.phase.set('play');
    this.strikes.set(0);
    this.secondsLeft.set(level.timeLimit);
    this.flashesLeft.set(level.flashes);
    this.ink = new Ink(level, this.levelZones());
    // Must be on the same clock as the frames' now, which play subtracts it from.
    this.startedAt = performance.now();
    this.startFlash(this.startedAt + FIRST_FLASH_AFTER_MS);
    this.attempt.start();
  }

  /** A flash counts from the moment on which it is certain. */
  private startFlash(start: number): void {
    const level = this.level();
    // Stays so when no flashes are left, which keeps play from asking again on each frame.
    this.nextFlash = Infinity;
    // A level with 0 flashes has no limit: it passes here and never counts down. With 3, the first
    // flash leaves 2 on the display as soon as the run starts.
    if (level.flashes && !this.flashesLeft()) return;
    if (level.flashes) this.flashesLeft.update(left => left - 1);
    this.flash = newFlash(start, level, Math.random, wantsLessMotion());
    this.nextFlash = nextFlashAt(this.flash, level, Math.random);
  }

  private frame({ brush, now }: Frame): boolean {
    // Judged before drawing, so that the picture below already shows a phase or flash that changed
    // in this frame.
    if (this.phase() === 'play') this.play(now);
    else if (this.canDraw()) this.practise(now);
    const { params, zones, phase, tutStep, verdict, lastScore, cracks, signs } = this;
    const lit = frame(
      {
        brush,
        ...this.size(),
        ...this.square(),
        phase: phase(),
        tutStep: tutStep(),
        verdict: verdict(),
        lastScore: lastScore(),
        flash: this.flash,
        params: params(),
        zones: zones(),
        strokes: this.ink.strokes,
        glitchUntil: this.glitchUntil,
        cracks: cracks(),
        signs: signs(),
        isStill: wantsLessMotion(),
        layers: this.layers,
      },
      now,
    );
    // A signal that gets the same value tells nobody, so writing it on each frame wakes the
    // template only when the light changes.
    this.lit.set(lit);
    return true;
  }

  private play(now: number): void {
    if (now >= this.nextFlash) this.startFlash(now);
    // With a limit of 40 seconds, 1,200 ms after the start leaves 38,800, shown as 39. Rounding up
    // means that 0 shows only when the time is really over.
    const msLeft = Math.max(0, 1_000 * this.level().timeLimit - (now - this.startedAt));
    this.secondsLeft.set(Math.ceil(msLeft / 1_000));
    // The order decides ties: stray ink loses even in the frame in which the trace would be done,
    // and a good trace wins even as the time ends. Each outcome leaves the play phase at once, so
    // no later frame can judge again.
    if (this.ink.isLost) this.finish(false);
    else if (this.ink.isDone(now) || (!msLeft && this.ink.isGood())) this.finish(true);
    else if (!msLeft) this.resolveFail('expired');
  }

  private practise(now: number): void {
    // Practice costs no candle: the ink is wiped and the tip asks for another try.
    if (this.ink.isLost) {
      this.ink.clear();
      this.tutRetry.set(true);
      void this.vibration.notification('warning');
    } else if (this.ink.isDone(now)) {
      this.ink.lift();
      // Makes canDraw false until step 3, so the next frames don't find the same finished trace
      // and set a timer each.
      this.tutBusy.set(true);
      void this.vibration.notification('success');
      this.later(() => {
        this.tutBusy.set(false);
        this.tutStep.set(3);
      }, NEXT_STEP_AFTER_MS);
    }
  }

  private onDown(event: PointerEvent): void {
    // One finger draws at a time; a second one is ignored until the first is lifted.
    if (!this.canDraw() || this.ink.isDrawing) return;
    event.preventDefault();
    // Moves and the release keep coming to the canvas even when the finger leaves it.
    this.canvas().nativeElement.setPointerCapture(event.pointerId);
    this.finger = event.pointerId;
    this.tutRetry.set(false);
    if (!this.ink.begin(this.toUnit(event), performance.now())) this.hitZone();
  }

  private onMove(event: PointerEvent): void {
    if (!this.canDraw() || !this.ink.isDrawing || event.pointerId !== this.finger) return;
    event.preventDefault();
    // Everything that the finger has passed since the last frame.
    const passed = event.getCoalescedEvents?.() ?? [];
    // Where the browser gives no list, or an empty one, the event itself is the only place.
    for (const place of passed.length ? passed : [event]) {
      // Stops at the first point in a zone, so one move costs one candle at most, however many
      // points it carries.
      if (!this.ink.draw(this.toUnit(place), performance.now())) return this.hitZone();
    }
  }

  private onUp({ pointerId }: PointerEvent): void {
    if (pointerId === this.finger) this.ink.lift();
  }

  private toUnit({ clientX, clientY }: PointerEvent): Point {
    const canvas = this.canvas().nativeElement;
    const { left, top } = canvas.getBoundingClientRect();
    const { S, OX, OY } = this.square();
    const scale = drawnAt(canvas);
    // Undoes the canvas's scale first, since the square is in the canvas's own pixels. At scale 1
    // on a 400 by 600 screen, x = 200 gives (200 - 28) / 344 = 0.5. Points outside of the square
    // give values below 0 or above 1.
    return [((clientX - left) / scale - OX) / S, ((clientY - top) / scale - OY) / S];
  }

  private hitZone(): void {
    // Set before the strike is counted, so that the longer glitch of a third strike replaces it.
    this.glitchUntil = performance.now() + STRIKE_GLITCH_MS;
    this.strikes.update(strikes => strikes + 1);
    if (this.strikes() === MAX_STRIKES) this.resolveFail('dead');
    else void this.vibration.notification('error');
  }

  /** The trace is judged: it is good, or too much of it has gone astray. */
  private finish(won: boolean): void {
    this.lastScore.set(this.ink.result());
    this.phase.set('check');
    if (won) void this.resolveWin();
    else void this.resolveFail('off');
  }

  private async resolveWin(): Promise<void> {
    this.ink.lift();
    void this.vibration.notification('success');
    this.later(() => {
      this.phase.set('won');
      this.verdict.set('won');
    }, WON_AFTER_MS);
    // The verdict's timer is already running, so a slow report doesn't hold it up. Closing counts
    // from the end of the report, and so can't come before the verdict.
    await this.won();
    this.later(() => this.dismiss('won'), CLOSE_WON_AFTER_MS);
  }

  private async resolveFail(reason: keyof typeof LOST_AFTER_MS): Promise<void> {
    this.ink.lift();
    void this.vibration.notification('error');
    if (reason === 'dead') this.glitchUntil = performance.now() + DEAD_GLITCH_MS;
    // Strikes and the end of the time stop the game right here, before the verdict. A trace judged
    // too far off stays in check, which keeps its score on view until then.
    if (reason !== 'off') this.phase.set('lost');
    this.later(() => {
      this.phase.set('lost');
      this.verdict.set(reason);
    }, LOST_AFTER_MS[reason]);
    await this.lost();
    this.later(() => this.dismiss('lost'), LOST_AFTER_MS[reason] + CLOSE_LOST_AFTER_MS);
  }

  private labelOf(kind: 'sym' | 'diff', id: string): string {
    // Shows the bare id when the text comes back empty.
    return this.text(`flicker_${kind}_${id}`) || id;
  }
}

/** Where the symbol lies on the screen. In the tutorial a tip stands above it. */
function squareOf({ W, H }: { W: number; H: number }, isTutorial: boolean): { S: number; OX: number; OY: number } {
  // On 800 by 400 the height decides: S is 312, OX 244 and OY 44. The tutorial also keeps the
  // tip's band and 12 pixels free, which leaves 400 - 175 - 12 = 213, and then moves the square up
  // by a tenth of its side.
  const S = isTutorial ? Math.min(0.8 * W, 0.78 * H, H - TIP_BAND - 12) : Math.min(0.86 * W, 0.78 * H);
  const OX = (W - S) / 2;
  return { S, OX, OY: isTutorial ? TIP_BAND + (H - TIP_BAND - S) / 2 - 0.1 * S : (H - S) / 2 };
}
