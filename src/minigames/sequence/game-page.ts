/** Plays a level of sequence: tiles light up one after another, and the player taps them in the same order. */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, OnInit, signal } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { Deadline } from '../frame/deadline';
import { MinigamePage } from '../frame/minigame-page';
import { shuffled } from '../frame/seeds';
import { GameSounds } from '../frame/sounds';
import { TutorialCard } from '../frame/tutorial-card';
import { recallPicturesFor, SEQUENCE_ICONS } from './faces';
import {
  parseSequenceLevelId,
  SEQUENCE_LOOKS,
  SequenceEngine,
  sequenceLength,
  SequenceLook,
  SequenceRound,
} from './rules';
import { SEQUENCE_SOUNDS, toneOf } from './sounds';
import { SequenceService } from './tutorials';

/**
 * A run goes from idle to watch, then replay, then cleared or wrong, and back to watch for the
 * next deal. Won and lost are final. Opening the rules leaves the phase as it is, so that closing
 * them can tell where to go on.
 */
type Phase = 'idle' | 'watch' | 'replay' | 'cleared' | 'wrong' | 'won' | 'lost';

const NONE = -1;
/** How many tiles the net goes on at each side; the styles know it, too. */
const NET_BEYOND = 3;
const FIRST_LIGHT_AFTER_MS = 500;
/** Of the time from one light to the next. */
const LIT_SHARE = 0.62;
const REPLAY_AFTER_MS = 20;
const FLASH_MS = 220;
const NEXT_ROUND_AFTER_MS = 900;
const REDEAL_AFTER_MS = 1_000;
/**
 * Counted from the moment when the result has been reported.
 */
const CLOSE_AFTER_MS = { won: 1_100, expired: 1_100, failed: 1_300 };

@Component({
  selector: 'app-sequence-game',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TutorialCard],
  templateUrl: './game-page.html',
  styleUrl: './game-page.scss',
  host: { '[attr.data-look]': 'theme()', '[attr.data-phase]': 'phase()' },
})
export class SequenceGamePage extends MinigamePage implements OnInit {
  private readonly engine = inject(SequenceEngine);
  private readonly sequenceService = inject(SequenceService);

  protected readonly params = computed(() => parseSequenceLevelId(this.modalLevelId()));
  /**
   * The theme handed to the page goes before the one in the level's id; a name that is no known
   * look is passed over.
   */
  protected readonly theme = computed<SequenceLook>(
    () => SEQUENCE_LOOKS.find(look => look === this.modalTheme()) ?? this.params().theme ?? 'interrogation',
  );
  /** A glyph's name or a photo's address for each tile. */
  protected readonly tiles = signal<readonly string[]>([]);
  /** Photos that could not be loaded: their names stand in their place. */
  protected readonly missing = signal<ReadonlySet<string>>(new Set());

  protected readonly phase = signal<Phase>('idle');
  protected readonly round = signal<SequenceRound | null>(null);
  protected readonly roundsDone = signal(0);
  protected readonly misses = signal(0);
  protected readonly litIndex = signal(NONE);
  protected readonly hitIndex = signal(NONE);
  protected readonly missIndex = signal(NONE);
  /** How the run has ended. */
  protected readonly verdict = signal<'won' | 'failed' | 'expired' | null>(null);
  protected readonly tutorialOpen = signal(false);

  /**
   * Running out of time takes the same way out as a miss too many, only with another verdict.
   */
  protected readonly clock = new Deadline(() => void this.lose('expired'));
  protected readonly missesLeft = computed(() => Math.max(0, this.params().misses - this.misses()));
  protected readonly roundSlots = computed(() => slots(this.params().rounds));
  protected readonly missSlots = computed(() => slots(this.params().misses));
  /**
   * Before the first deal the length of round 0 stands in, so that the row of pips does not jump
   * when play starts.
   */
  protected readonly pips = computed(() => slots(this.round()?.sequence.length ?? sequenceLength(this.params(), 0)));
  protected readonly inputCount = computed(() => this.round()?.input.length ?? 0);
  protected readonly statusText = computed(() => {
    const phase = this.phase();
    // The verdict goes first, because the phase "lost" does not tell a failed run from an expired
    // one.
    return phase === 'idle' ? '' : this.lookText(this.verdict() ?? phase);
  });
  /** A tile is one unit wide. The net goes on behind the edge of the screen. */
  protected readonly net = computed(() => {
    const { cols, rows } = this.params();
    // Middles of the tiles, with the margin on both sides: 3 columns give 9 values, from -2.5 to
    // 5.5.
    const far = (count: number) => slots(count + 2 * NET_BEYOND).map(n => n - NET_BEYOND + 0.5);
    const along = far(rows).map(y => `M${-NET_BEYOND} ${y}h${cols + 2 * NET_BEYOND}`);
    const across = far(cols).map(x => `M${x} ${-NET_BEYOND}v${rows + 2 * NET_BEYOND}`);
    return {
      box: [-NET_BEYOND, -NET_BEYOND, cols + 2 * NET_BEYOND, rows + 2 * NET_BEYOND].join(' '),
      wires: [...along, ...across].join(''),
      nodes: far(rows)
        .flatMap(y => far(cols).map(x => `M${x} ${y}h0`))
        .join(''),
    };
  });
  /** The way that the packet has gone so far. */
  protected readonly route = computed(() => {
    const { cols } = this.params();
    // Middle of each tapped tile: with 3 columns, tile 5 lies at "2.5,1.5".
    return (this.round()?.input ?? []).map(tile => `${(tile % cols) + 0.5},${Math.floor(tile / cols) + 0.5}`).join(' ');
  });

  private readonly sounds = new GameSounds();
  /**
   * Kept apart from the timers set with `later`, since each new tap has to cancel just this one.
   */
  private flashTimer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => {
      this.clock.stop();
      clearTimeout(this.flashTimer);
    });
  }

  /**
   * The level's id is an input and cannot be read in the constructor yet. Tiles and time are set
   * before `open`, so they already stand behind the rules when these are shown first.
   */
  ngOnInit(): void {
    void this.localization.complete();
    const { cols, rows, timeLimit } = this.params();
    const look = this.theme();
    const faces = look === 'recall' ? shuffled(recallPicturesFor(this.modalLevelId())) : SEQUENCE_ICONS[look];
    // Faces start over when there are more tiles than faces.
    this.tiles.set(slots(cols * rows).map(tile => faces[tile % faces.length]));
    this.clock.set(timeLimit);
    if (this.isPauseLevel()) this.attempt.prepare('sequence', this.modalLevelId());
    void this.open();
  }

  protected lookText(name: string): string {
    return this.text(`${this.theme()}_${name}`);
  }

  /** "cake", for a photo that is not there. */
  protected nameOf(photo: string): string {
    // Cuts all up to the last slash, and the extension.
    return photo.replace(/^.*\/|\.\w+$/g, '');
  }

  protected markMissing(photo: string): void {
    // A new set each time: a signal that gets the same object back tells nobody of the change.
    this.missing.update(missing => new Set(missing).add(photo));
  }

  protected press(event: PointerEvent, tile: number): void {
    if (event.button !== 0) return;
    event.preventDefault();
    this.onTileTap(tile);
  }

  protected onTileTap(tile: number): void {
    const before = this.round();
    // Taps count only in the replay phase. This one check also drops those made while tiles light
    // up, after a miss, between rounds and after the end.
    if (this.phase() !== 'replay' || !before) return;
    const { round, result } = this.engine.tap(before, tile);
    this.round.set(round);
    if (result === 'wrong') {
      this.miss(tile);
      return;
    }
    // Only right taps get here; a wrong one has its own mark and sound.
    this.flash(tile);
    void this.vibration.click();
    this.sounds.play(SEQUENCE_SOUNDS[this.theme()].tile(toneOf(tile)));
    if (result === 'complete') this.clearRound(round);
  }

  /**
   * Halts the clock and drops the pending lights and deals, but keeps round and phase for
   * `finishTutorial`. After a verdict it does nothing, as clearing the timers would also drop the
   * one that closes the page.
   */
  protected openTutorial(): void {
    if (this.verdict()) return;
    this.tutorialOpen.set(true);
    this.clock.stop();
    this.clearTimers();
    this.litIndex.set(NONE);
  }

  protected async finishTutorial(): Promise<void> {
    // A second press on the button while the first is still being stored ends here.
    if (!this.tutorialOpen()) return;
    this.tutorialOpen.set(false);
    await this.sequenceService.markTutorialSeen(this.theme());
    // The player may have asked for help again, or have left.
    if (this.tutorialOpen() || this.isClosed) return;
    // Idle means that the rules came up before the run; otherwise they interrupted one.
    if (this.phase() === 'idle') this.startLevel();
    else {
      this.clock.resume();
      this.resumeRound();
    }
  }

  /** The run that one leaves counts for nothing. */
  protected override goBack(): void {
    this.dismiss();
  }

  private async open(): Promise<void> {
    const hasSeen = await this.sequenceService.hasSeenTutorial(this.theme());
    // The player may have left while the store was being read.
    if (this.isClosed) return;
    if (hasSeen) this.startLevel();
    else this.tutorialOpen.set(true);
  }

  private startLevel(): void {
    this.sounds.wake();
    this.attempt.start();
    this.clock.resume();
    this.startRound(this.engine.newRound(this.params(), 0));
  }

  private startRound(round: SequenceRound): void {
    this.round.set(round);
    this.hitIndex.set(NONE);
    this.missIndex.set(NONE);
    this.phase.set('watch');
    this.playSequence(round.sequence);
  }

  /**
   * Serves both the timers after a round and the return from the rules. Opening the rules drops
   * such a timer, so the phase decides what was due: the next round, a new deal of the same one,
   * or the same tiles from the start with the input emptied.
   */
  private resumeRound(): void {
    const round = this.round()!;
    if (this.phase() === 'cleared') this.startRound(this.engine.newRound(this.params(), round.index + 1));
    else if (this.phase() === 'wrong') this.startRound(this.engine.redeal(this.params(), round));
    else this.startRound({ ...round, input: [] });
  }

  /**
   * Plans all lights at once. With a tempo of 550 a tile is lit for 341 ms and the next follows
   * after 209 dark ones; three tiles end at 500 + 1 100 + 341 = 1 941 ms, and the replay opens at
   * 1 961.
   */
  private playSequence(sequence: readonly number[]): void {
    const { tempo } = this.params();
    const litMs = Math.round(tempo * LIT_SHARE);
    // Timers left from an earlier showing would light tiles in between.
    this.clearTimers();
    sequence.forEach((tile, n) => {
      const at = FIRST_LIGHT_AFTER_MS + n * tempo;
      this.later(() => this.light(tile), at);
      this.later(() => this.litIndex.set(NONE), at + litMs);
    });
    const end = FIRST_LIGHT_AFTER_MS + (sequence.length - 1) * tempo + litMs;
    this.later(() => this.phase.set('replay'), end + REPLAY_AFTER_MS);
  }

  private light(tile: number): void {
    this.litIndex.set(tile);
    void this.vibration.impact('light');
    this.sounds.play(SEQUENCE_SOUNDS[this.theme()].tile(toneOf(tile)));
  }

  private flash(tile: number): void {
    // Otherwise the timer of the tap before would put out this flash too early.
    clearTimeout(this.flashTimer);
    this.hitIndex.set(tile);
    this.flashTimer = setTimeout(() => this.hitIndex.set(NONE), FLASH_MS);
  }

  private miss(tile: number): void {
    this.misses.update(misses => misses + 1);
    this.phase.set('wrong');
    this.missIndex.set(tile);
    // Greater, not equal: with 1 forgiven, the first miss brings a new deal and the second ends
    // the run; with 0 the first one does.
    if (this.misses() > this.params().misses) {
      void this.lose('failed');
      return;
    }
    void this.vibration.notification('error');
    this.sounds.play(SEQUENCE_SOUNDS[this.theme()].wrong);
    this.later(() => this.resumeRound(), REDEAL_AFTER_MS);
  }

  private clearRound({ index }: SequenceRound): void {
    this.phase.set('cleared');
    // The index counts from 0, so round 0 makes one done.
    this.roundsDone.set(index + 1);
    if (this.roundsDone() >= this.params().rounds) void this.win();
    else this.later(() => this.resumeRound(), NEXT_ROUND_AFTER_MS);
  }

  private async win(): Promise<void> {
    // Comes before the wait for `won`, so that neither the clock nor a tap can change the result
    // meanwhile.
    this.end('won');
    void this.vibration.notification('success');
    await this.won();
    this.later(() => this.dismiss(), CLOSE_AFTER_MS.won);
  }

  private async lose(verdict: 'failed' | 'expired'): Promise<void> {
    this.end(verdict);
    void this.vibration.notification('error');
    await this.lost();
    // Set after `end`, which clears the timers and would take this one along.
    this.later(() => this.dismiss(), CLOSE_AFTER_MS[verdict]);
  }

  /**
   * The one place where a run is closed off: it stops the clock, drops pending lights and deals,
   * and moves to a phase in which taps are ignored.
   */
  private end(verdict: 'won' | 'failed' | 'expired'): void {
    const phase = verdict === 'won' ? 'won' : 'lost';
    this.clock.stop();
    this.clearTimers();
    this.litIndex.set(NONE);
    this.verdict.set(verdict);
    this.phase.set(phase);
    this.sounds.play(SEQUENCE_SOUNDS[this.theme()][phase]);
  }
}

/**
 * The numbers from 0 up to, but without, the count: 3 gives 0, 1, 2.
 */
function slots(count: number): readonly number[] {
  return Array.from({ length: count }, (_, slot) => slot);
}
