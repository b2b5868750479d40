/** Plays a level of second look: the player taps what has changed in a photograph, and may turn it over to compare. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { Place } from '../frame/crosshair';
import { MinigamePage } from '../frame/minigame-page';
import { Cross, crossAt, ringAround } from './marks';
import { SecondLookSpot } from './photo';
import { PHOTOS } from './photos';
import { loadPhoto } from './pictures';
import { SecondLookPrint, TURN_MS } from './print';
import { changeAt, chooseChanges, harderLevel, parseLevelId, SecondLookLevel, starsFor } from './rules';
import { SecondLookSounds } from './sounds';

/**
 * A little longer than TURN_MS, so that no tap is taken before the print has finished turning
 * back.
 */
const LANDED_MS = 740;
const CROSS_MS = 900;
const CLOSE_WON_AFTER_MS = 3_200;
const CLOSE_LOST_AFTER_MS = 4_200;
/** The lamps stand on an arc over the button. */
const LAMP_STEP = 17;
/**
 * Degrees that the lamps may span at most; LAMP_STEP holds while they fit.
 */
const LAMP_ARC = 130;

/**
 * A run goes from load through play to won or lost, and retry starts the next one with load. The
 * print reports taps and swipes, the signals here hold the run, and what is drawn follows from
 * them: rings from found and the phase, lamps from flipsLeft, stars from misses. Taps and turns
 * pass canTap or canFlip first, so nothing counts while loading, peeking or after the end.
 */
@Component({
  selector: 'app-secondlook-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, SecondLookPrint],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
})
export class SecondLookGamePage extends MinigamePage implements OnInit {
  private readonly print = viewChild.required(SecondLookPrint);
  private readonly sounds = new SecondLookSounds();

  /**
   * A default until ngOnInit, when the inputs can be read.
   */
  protected readonly params = signal<SecondLookLevel>(parseLevelId());
  protected readonly photo = computed(() => PHOTOS[this.params().photo]);
  protected readonly phase = signal<'play' | 'won' | 'lost'>('play');
  protected readonly loading = signal(true);
  protected readonly hintGone = signal(false);
  /** The changes of this run. */
  protected readonly spots = signal<readonly SecondLookSpot[]>([]);
  protected readonly found = signal<readonly SecondLookSpot[]>([]);
  protected readonly misses = signal(0);
  protected readonly crosses = signal<readonly Cross[]>([]);
  protected readonly flipsLeft = signal(0);
  /** From a turn until the print lies face up again. */
  protected readonly peeking = signal(false);

  protected readonly canTap = computed(() => this.phase() === 'play' && !this.loading() && !this.peeking());
  protected readonly canFlip = computed(() => this.canTap() && this.flipsLeft() > 0);
  /**
   * Compares the objects themselves, so found must hold the very spots of this run and no copies.
   */
  protected readonly unfound = computed(() => this.spots().filter(spot => !this.found().includes(spot)));
  protected readonly rings = computed(() => {
    const late = this.phase() === 'lost' ? this.unfound() : [];
    return [...this.found(), ...late].map(spot => ringAround(spot, this.photo(), late.includes(spot)));
  });
  protected readonly missSlots = computed(() => Array.from({ length: this.params().misses }, (_, slot) => slot));
  protected readonly stars = computed(() => starsFor(this.misses()));
  protected readonly lamps = computed(() => {
    const { flips } = this.params();
    // Six turns would allow 130 / 5 = 26 degrees, so the step stays 17 and the lamps stand from
    // -42.5 to 42.5. From nine on they move closer together. The 1 avoids a division by zero for a
    // single lamp.
    const step = Math.min(LAMP_STEP, LAMP_ARC / Math.max(1, flips - 1));
    return Array.from({ length: flips }, (_, lamp) => ({
      angle: step * (lamp - (flips - 1) / 2),
      isLit: lamp >= flips - this.flipsLeft(),
    }));
  });

  constructor() {
    super();
    // After the first render ngOnInit has set the level and the print exists.
    afterNextRender(() => void this.load());
  }

  ngOnInit(): void {
    this.params.set(parseLevelId(this.modalLevelId()));
    if (this.isPauseLevel()) this.attempt.prepare('secondlook', this.modalLevelId());
  }

  protected flip(): void {
    if (!this.canFlip()) return;
    this.flipsLeft.update(left => left - 1);
    this.peeking.set(true);
    this.hintGone.set(true);
    void this.vibration.click();
    this.turn();
    // The turn's own time is added so that the look lasts its full seconds. With a peek of 4 the
    // print starts back after 4,700 ms, and taps count again after 5,440.
    this.later(
      () => {
        this.turn();
        this.later(() => this.peeking.set(false), LANDED_MS);
      },
      TURN_MS + 1_000 * this.params().peek,
    );
  }

  protected tap({ x, y }: Place): void {
    if (!this.canTap()) return;
    const change = changeAt(x, y, this.unfound(), this.photo());
    if (change) this.find(change);
    // Whoever taps a ring again has not guessed.
    else if (!changeAt(x, y, this.found(), this.photo())) this.miss(x, y);
  }

  protected touch(): void {
    if (!this.peeking()) this.hintGone.set(true);
  }

  /** The same level, or after a win the next one. */
  protected retry(): void {
    if (this.phase() === 'won' && !this.testMode()) this.params.update(harderLevel);
    // After a win params already name the harder level, so the attempt is prepared for that one.
    if (this.isPauseLevel() && this.modalLevelId()) this.attempt.prepare('secondlook', this.params().id);
    void this.load();
  }

  private async load(): Promise<void> {
    // Must come first: a timer of the last run could otherwise close the page or turn the print in
    // the new one.
    this.clearTimers();
    this.loading.set(true);
    this.spots.set(chooseChanges(this.photo(), this.params().mix, Math.random));
    this.found.set([]);
    this.crosses.set([]);
    this.misses.set(0);
    this.flipsLeft.set(this.params().flips);
    this.peeking.set(false);
    this.hintGone.set(false);
    this.phase.set('play');
    try {
      await loadPhoto(this.photo());
    } catch (error) {
      console.warn('[second look]', error);
      // Without an outcome, since a missing photograph is neither a win nor a loss.
      return this.dismiss();
    }
    // The page may have been closed while the photograph loaded; then no attempt may start.
    if (this.isClosed) return;
    this.loading.set(false);
    this.attempt.start();
  }

  private turn(): void {
    this.sounds.swish();
    this.print().turn();
  }

  private find(change: SecondLookSpot): void {
    this.found.update(found => [...found, change]);
    void this.vibration.click();
    this.sounds.scribble();
    // unfound is computed from found, so it already leaves out the change just added.
    if (!this.unfound().length) this.end('won');
  }

  private miss(x: number, y: number): void {
    this.misses.update(misses => misses + 1);
    void this.vibration.notification('warning');
    this.sounds.thud();
    this.print().shake();
    const cross = crossAt(x, y, this.photo());
    this.crosses.update(crosses => [...crosses, cross]);
    // Removes this very cross, so a second one at the same place keeps its own time.
    this.later(() => this.crosses.update(crosses => crosses.filter(other => other !== cross)), CROSS_MS);
    if (this.misses() >= this.params().misses) this.end('lost');
  }

  private end(outcome: 'won' | 'lost'): void {
    const isWon = outcome === 'won';
    this.phase.set(outcome);
    void this.vibration.notification(isWon ? 'success' : 'error');
    void (isWon ? this.won() : this.lost());
    // With the debug actions shown the page stays open, and retry can lead on to the next level.
    if (!this.showDebugActions()) {
      this.later(() => this.dismiss(outcome), isWon ? CLOSE_WON_AFTER_MS : CLOSE_LOST_AFTER_MS);
    }
  }
}
