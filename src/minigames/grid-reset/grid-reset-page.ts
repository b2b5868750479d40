/**
 * Plays a level of grid reset: a panel of lights, lamps, cameras or rune stones that must all go out. In the camera wall
 * of some stories it is the other way round: there a cell that is on is a camera that has failed.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  OnInit,
  signal,
} from '@angular/core';
import { twoDigits } from '../../kit/clock-text';
import { IconComponent } from '../../kit/icon';
import { mediaUrl } from '../../platform/media';
import { MinigamePage } from '../frame/minigame-page';
import { Stars } from '../frame/stars';
import { TutorialMarks } from '../frame/tutorial-mark';
import { cameraFeeds } from './camera-feeds';
import { CellLook, decorate } from './cells';
import { around, buildBoard, distance, flip, GridResetLevel, GridResetLook, parseLevelId, starsFor } from './rules';
import { DOTS, STAR, TICKS } from './rune-circle';

/**
 * A level runs from intro to play, then through solving to won or through failing to lost. Solving
 * and failing last while the wave or the shake runs, and taps are ignored in them. The tutorial
 * leads back to intro.
 */
type Phase = 'intro' | 'tutorial' | 'play' | 'solving' | 'won' | 'failing' | 'lost';

interface GridResetCell extends CellLook {
  on: boolean;
}

const TUTORIAL = 'gridreset';
/**
 * Typed as plain strings so that any theme can be looked up in it, while satisfies still checks
 * each entry.
 */
const LOOKS: readonly string[] = ['hack', 'radio', 'cam', 'occult'] satisfies GridResetLook[];
/** Stories whose camera walls show photographs, so many each, and must be repaired. */
const PHOTOS: Readonly<Record<string, number>> = { hu1: 8, ha3: 8 };

const START_AFTER_MS = 350;
const NEIGHBOUR_DELAY_MS = 70;
const CLOCK_MS = 250;
const WAVE_STEP_MS = 55;
const WON_AFTER_MS = 700;
const LOST_AFTER_MS = 600;
/**
 * Counted from the last tap, like WON_AFTER_MS, so the verdict stays for 3000 - 700 = 2300 ms. A
 * lost level gets the same: 2900 - 600.
 */
const CLOSE_WON_AFTER_MS = 3_000;
const CLOSE_LOST_AFTER_MS = 2_900;
const NEXT_STEP_AFTER_MS = 900;
const REPEAT_STEP_AFTER_MS = 650;

/** Three by three cells: what is pressed to set them up, and how many taps a try has. */
const STEPS = [
  { pressed: [4], taps: 1 },
  { pressed: [0, 8], taps: 4 },
] as const;
/**
 * The third step is a closing card without a board, so STEPS has no entry for it.
 */
const LAST_STEP = STEPS.length + 1;

/**
 * A tap goes through press(), which switches the cells, and then either to the tutorial or to the
 * count of moves, which ends in win() or lose(). loadLevel() sets up the level's board and
 * setStep() the tutorial's; both go through setBoard(), so the two share the same cells and the
 * level must be loaded again after the tutorial.
 */
@Component({
  selector: 'app-gridreset-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, Stars],
  templateUrl: './grid-reset-page.html',
  styleUrl: './grid-reset-page.scss',
  host: { '[attr.data-look]': 'look()', '[class.--repair]': 'repair()', '[style]': 'tiles()' },
})
export class GridResetGamePage extends MinigamePage implements OnInit {
  private readonly gridreset = inject(TutorialMarks);

  protected readonly look = computed(() => {
    const look = this.modalTheme();
    return (look && LOOKS.includes(look) ? look : 'hack') as GridResetLook;
  });
  /**
   * What stands before the first underscore: "hu1_reset_easy" gives "hu1".
   */
  private readonly series = computed(() => (this.modalLevelId() ?? '').split('_')[0]);
  protected readonly repair = computed(() => this.look() === 'cam' && Object.hasOwn(PHOTOS, this.series()));

  protected readonly params = signal<GridResetLevel>(parseLevelId(null));
  protected readonly phase = signal<Phase>('intro');
  protected readonly size = signal(4);
  protected readonly cells = signal<readonly GridResetCell[]>([]);
  protected readonly used = signal(0);
  protected readonly hintsLeft = signal(0);
  protected readonly hintCell = signal(-1);
  /**
   * The last cell tapped in play, or -1. The tutorial leaves it at -1, so its waves start from the
   * middle.
   */
  private readonly last = signal(-1);
  /** The cell that was tapped, and a count that lets its ring pulse anew. */
  protected readonly hit = signal({ cell: -1, count: 0 });
  protected readonly wave = signal(0);
  protected readonly shake = signal(0);
  protected readonly stars = signal(0);
  /** 0 outside of the tutorial; below 0 while what follows a step is on its way. */
  protected readonly tutStep = signal(0);
  private readonly tutRetry = signal(false);
  private tutUsed = 0;
  /**
   * The presses that would still clear the board, one flag for each cell. It belongs to the
   * level's board and is not touched by the tutorial.
   */
  private need: boolean[] = [];

  private startedAt = 0;
  private endedAt = 0;
  protected readonly clock = signal('00:00:00');

  protected readonly movesLeft = computed(() => this.params().moves - this.used());
  protected readonly lit = computed(() => this.cells().filter(({ on }) => on).length);
  /**
   * "out" also holds after the end if the last move was used, while "low", for one or two moves
   * left, is shown in play only.
   */
  protected readonly movesState = computed(() => {
    if (this.phase() === 'tutorial') return '';
    if (this.movesLeft() === 0) return 'out';
    return this.phase() === 'play' && this.movesLeft() <= 2 ? 'low' : '';
  });
  /**
   * Stays true in the pause between two tutorial steps, although tap() takes nothing then.
   */
  protected readonly playing = computed(
    () => this.phase() === 'play' || (this.phase() === 'tutorial' && this.tutStep() < LAST_STEP),
  );
  protected readonly canOpenHelp = computed(() => this.phase() === 'play' || this.phase() === 'intro');
  /**
   * Full once about 45 percent of the cells are on. Of 16 cells, 4 give 0.55, and 8 would give 1.1
   * and are held at 1.
   */
  protected readonly heat = computed(() => Math.min(1, (this.lit() / this.size() ** 2) * 2.2));
  protected readonly candles = computed(() => Array.from({ length: this.params().moves }, (_, candle) => candle));
  protected readonly hints = computed(() => Array.from({ length: this.params().hints }, (_, hint) => hint));
  protected readonly hasEnded = computed(() => this.phase() === 'won' || this.phase() === 'lost');

  protected readonly title = computed(() => this.text(`chat_skip_game_reset_${this.look()}`));
  protected readonly litLabel = computed(() => this.text(`gridreset_lit_${this.repair() ? 'camfix' : this.look()}`));
  protected readonly verdictTitle = computed(() =>
    this.text(`gridreset_${this.phase() === 'won' ? 'won' : 'lost'}_${this.repair() ? 'camfix' : this.look()}`),
  );
  /**
   * The sign is dropped so that the words of a step stay while the next one is on its way.
   */
  protected readonly tip = computed(() => {
    const step = Math.abs(this.tutStep());
    return this.tutRetry() ? this.text(`gridreset_tut_${step}_retry`) : this.repairText(`gridreset_tut_${step}`);
  });
  protected readonly tutDots = computed(() =>
    [1, 2, LAST_STEP].map(dot => dot <= Math.abs(this.tutStep()) || this.tutStep() === LAST_STEP),
  );

  /**
   * The camera pictures are asked for only when the look needs them.
   */
  protected readonly tiles = computed(() => {
    if (this.look() !== 'cam') return {};
    const { grain, stat } = cameraFeeds();
    return { '--grain': `url(${grain})`, '--static': `url(${stat})` };
  });
  protected readonly circle = { star: STAR, ticks: TICKS, dots: DOTS };

  /**
   * The clock ticks for as long as the page lives and is stopped with it. begin() waits for the
   * first render, by which time ngOnInit() has loaded the level.
   */
  constructor() {
    super();
    const timer = setInterval(() => this.readClock(), CLOCK_MS);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
    afterNextRender(() => void this.begin());
  }

  ngOnInit(): void {
    this.params.set(parseLevelId(this.modalLevelId()));
    this.loadLevel();
    if (this.isPauseLevel()) this.attempt.prepare('gridreset', this.modalLevelId());
  }

  /**
   * Outside of play only tutorial steps 1 and 2 take taps. A step below 0 is already decided, and
   * a tap then would count against a board about to be replaced.
   */
  protected tap(index: number): void {
    const inTutorial = this.phase() === 'tutorial' && this.tutStep() > 0 && this.tutStep() < LAST_STEP;
    if (this.phase() !== 'play' && !inTutorial) return;
    this.press(index);
    if (inTutorial) return this.tapInTutorial();

    // Pressing a cell twice changes nothing, so a needed press is now done, and a needless one has
    // to be taken back. With 2, 8 and 15 needed, a tap on 5 leaves 2, 5, 8 and 15.
    this.need[index] = !this.need[index];
    this.used.update(used => used + 1);
    this.last.set(index);
    // Winning is checked first, so a last move that clears the board still wins.
    if (!this.lit()) this.win();
    else if (this.used() >= this.params().moves) this.lose();
  }

  /**
   * Points at a press that still belongs to the solution, if possible at a cell that is on. As
   * need follows every tap in play, the hint also fits after wrong moves. It costs no move, only a
   * hint.
   */
  protected takeHint(): void {
    if (this.phase() !== 'play' || this.hintsLeft() <= 0) return;
    const candidates = this.need.flatMap((needed, index) => (needed ? index : []));
    if (!candidates.length) return;
    this.hintCell.set(candidates.find(index => this.cells()[index].on) ?? candidates[0]);
    this.hintsLeft.update(hints => hints - 1);
    void this.vibration.click();
  }

  /**
   * Opened during play, it gives up the board as it stands. endTutorial() then builds the level
   * anew from the same id. Timers are cleared first so that nothing planned for the level fires
   * into the tutorial.
   */
  protected openTutorial(): void {
    if (!this.canOpenHelp()) return;
    this.clearTimers();
    this.phase.set('tutorial');
    this.setStep(1);
  }

  protected async endTutorial(): Promise<void> {
    if (this.tutStep() !== LAST_STEP) return;
    // Set before anything is awaited, so a second press on the button finds another step and does
    // nothing.
    this.tutStep.set(0);
    this.phase.set('intro');
    this.loadLevel();
    await this.gridreset.markSeen(TUTORIAL);
    // The player may have asked for the tutorial again.
    if (this.phase() === 'intro') this.start();
  }

  /** A won level comes back with another board, a lost one as it was. */
  protected retry(): void {
    const isNew = this.phase() === 'won';
    this.again();
    if (isNew) {
      // Four characters after "0." in base 36. A short number is filled up: 0.5 is "0.i" and gives
      // "i000".
      const seed = Math.random().toString(36).slice(2, 6).padEnd(4, '0');
      // An earlier seed at the end is replaced, so ids do not grow: "reset_easy_sab12" becomes
      // "reset_easy_s" and the new seed. The lookahead spares a size such as "_size5", which also
      // begins with "_s".
      this.params.set(parseLevelId(`${this.params().id.replace(/_s(?!ize\d+$)[a-z0-9]+$/, '')}_s${seed}`));
    }
    this.loadLevel();
    this.start();
  }

  /** Neighbours switch a moment after the cell that was tapped. */
  protected delayOf(index: number): number {
    return around(this.hit().cell, this.size()).includes(index) ? NEIGHBOUR_DELAY_MS : 0;
  }

  /**
   * From corner 15 of a four by four board, cell 0 is 6 steps away and waits 120 + 6 * 55 = 450
   * ms.
   */
  protected waveDelay(index: number): number {
    return 120 + WAVE_STEP_MS * distance(this.waveOrigin(), index, this.size());
  }

  /** With the words for a wall that is being repaired, where there are any. */
  protected repairText(key: string): string {
    // An empty text for the repair key falls through to the plain one.
    return (this.repair() && this.text(`${key}_camfix`)) || this.text(key);
  }

  private async begin(): Promise<void> {
    if (await this.gridreset.hasSeen(TUTORIAL)) {
      // The phase is asked again when the time is up, since the player may have opened the
      // tutorial meanwhile.
      this.later(() => this.phase() === 'intro' && this.start(), START_AFTER_MS);
    } else this.openTutorial();
  }

  /**
   * The same params give the same board, which is how a lost level comes back unchanged.
   */
  private loadLevel(): void {
    const level = this.params();
    const { grid, need } = buildBoard(level);
    this.setBoard(grid, level.size, level.id);
    this.need = need;
    this.used.set(0);
    this.hintsLeft.set(level.hints);
    this.last.set(-1);
  }

  /**
   * Expects size * size entries in grid, as decorate() makes that many looks. Marks and counters
   * return to their start so that nothing from the board before carries over; need and the moves
   * are left to the caller.
   */
  private setBoard(grid: readonly boolean[], size: number, seed: string): void {
    const looks = decorate(seed, size, this.look() === 'cam' ? this.pictures() : []);
    this.size.set(size);
    this.cells.set(looks.map((look, index) => ({ ...look, on: grid[index] })));
    this.hintCell.set(-1);
    this.hit.set({ cell: -1, count: 0 });
    this.wave.set(0);
    this.shake.set(0);
  }

  private pictures(): readonly string[] {
    const series = this.params().id.split('_')[0];
    if (!Object.hasOwn(PHOTOS, series)) return cameraFeeds().feeds;
    // The photographs are numbered from 1.
    return Array.from({ length: PHOTOS[series] }, (_, k) => mediaUrl('images', `gridreset_cam_${series}_${k + 1}.jpg`));
  }

  private start(): void {
    this.phase.set('play');
    this.startedAt = Date.now();
    // While this is 0 the clock runs; win() and lose() set it, and the clock stands still.
    this.endedAt = 0;
    this.attempt.start();
  }

  /**
   * Works on a copy of the lights and then replaces only the cells that changed, so the others
   * keep their objects. The count in hit goes up even when the same cell is tapped twice.
   */
  private press(index: number): void {
    const grid = this.cells().map(({ on }) => on);
    flip(grid, this.size(), index);
    this.hit.update(({ count }) => ({ cell: index, count: count + 1 }));
    this.hintCell.set(-1);
    this.cells.update(cells => cells.map((cell, i) => (cell.on === grid[i] ? cell : { ...cell, on: grid[i] })));
    void this.vibration.click();
  }

  /**
   * The result is reported at once and only the show is delayed. tap() must have set the last cell
   * before, because the wave starts there. After a last tap in a corner of a four by four board,
   * the verdict comes after 700 + 330 ms.
   */
  private win(): void {
    const { taps } = this.params();
    const farthest = Math.max(...this.cells().map((_, index) => distance(this.waveOrigin(), index, this.size())));
    this.phase.set('solving');
    this.endedAt = Date.now();
    this.stars.set(starsFor(this.used(), taps));
    void this.won();
    void this.vibration.notification('success');
    this.wave.update(wave => wave + 1);
    this.later(() => this.phase.set('won'), WON_AFTER_MS + WAVE_STEP_MS * farthest);
    // With debug actions shown the page stays open until the player decides.
    if (!this.showDebugActions()) this.later(() => this.dismiss('won'), CLOSE_WON_AFTER_MS + WAVE_STEP_MS * farthest);
  }

  private lose(): void {
    this.phase.set('failing');
    this.endedAt = Date.now();
    void this.lost();
    void this.vibration.notification('error');
    this.shake.update(shake => shake + 1);
    this.later(() => this.phase.set('lost'), LOST_AFTER_MS);
    if (!this.showDebugActions()) this.later(() => this.dismiss('lost'), CLOSE_LOST_AFTER_MS);
  }

  /**
   * Begins a step, or repeats it with other words. The last step keeps the board that was just
   * cleared.
   */
  private setStep(step: number, isRetry = false): void {
    this.tutStep.set(step);
    this.tutRetry.set(isRetry);
    this.tutUsed = 0;
    this.hintCell.set(-1);
    if (step === LAST_STEP) return;
    // The second step presses 0 and 8, which light 0, 1, 3 and 5, 7, 8.
    const grid = Array<boolean>(9).fill(false);
    for (const cell of STEPS[step - 1].pressed) flip(grid, 3, cell);
    this.setBoard(grid, 3, 'tutorial');
    this.last.set(-1);
  }

  /**
   * A cleared board leads on to the next step, and a board still lit after the last allowed tap
   * brings the same step back. With taps left, nothing happens yet. Both ways turn the step
   * negative, which blocks taps until the timer calls setStep().
   */
  private tapInTutorial(): void {
    const step = this.tutStep();
    this.tutUsed++;
    if (!this.lit()) {
      void this.vibration.notification('success');
      this.wave.update(wave => wave + 1);
      this.tutStep.set(-step);
      this.later(() => this.setStep(step + 1), NEXT_STEP_AFTER_MS);
    } else if (this.tutUsed >= STEPS[step - 1].taps) {
      this.tutStep.set(-step);
      this.later(() => this.setStep(step, true), REPEAT_STEP_AFTER_MS);
    }
  }

  /**
   * Without a last cell it is the middle: 4 of 9 cells, 8 of 16.
   */
  private waveOrigin(): number {
    return this.last() < 0 ? Math.floor(this.size() ** 2 / 2) : this.last();
  }

  /**
   * Shows zero before the first start. 3725 seconds are 1, 62 % 60 = 2 and 5, so "01:02:05".
   */
  private readClock(): void {
    const seconds = this.startedAt ? Math.floor(((this.endedAt || Date.now()) - this.startedAt) / 1_000) : 0;
    const parts = [Math.floor(seconds / 3_600), Math.floor(seconds / 60) % 60, seconds % 60];
    this.clock.set(parts.map(twoDigits).join(':'));
  }
}
