/** One reaction: a tap gives it, with a small celebration, and another takes it back. */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { Timers } from '../../kit/timers';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { PostCounters } from '../counters';
import { Reaction, REACTIONS, SocialPost } from '../posts';
import { ConfettiPiece, throwConfetti } from './confetti';

/**
 * All three count in milliseconds, the first two from the tap: the outline starts at 0, paper
 * flies at 180, the outline is done at 900, and the paper is gone at 180 + 800 = 980.
 */
const BURST_AFTER_MS = 180;
const DRAWN_AFTER_MS = 900;
const CONFETTI_MS = 800;

@Component({
  selector: 'app-reaction-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './reaction-button.html',
  styleUrl: './reaction-button.scss',
})
export class ReactionButton {
  private readonly counters = inject(PostCounters);
  private readonly vibration = inject(VibrationService);
  private readonly texts = inject(LocalizationService).texts;

  readonly post = input.required<SocialPost>();
  readonly kind = input.required<Reaction>();

  /**
   * REACTIONS turns the kind into a field name: 'heart' reads post.hearted. A missing mark counts
   * as not given.
   */
  protected readonly isGiven = computed(() => !!this.post()[REACTIONS[this.kind()].mark]);
  /**
   * Reads the number that the card shows so far, showHearts for 'heart', not the total in hearts.
   */
  protected readonly count = computed(() => this.post()[REACTIONS[this.kind()].shown] ?? 0);
  /**
   * A kind that is added to REACTIONS needs its text here too.
   */
  protected readonly label = computed(
    () =>
      ({
        heart: this.texts.socials_heart,
        thumb: this.texts.socials_thumb,
        clap: this.texts.socials_clap,
        shock: this.texts.socials_shock,
      })[this.kind()],
  );

  protected readonly isDrawing = signal(false);
  protected readonly confetti = signal<readonly ConfettiPiece[]>([]);
  private readonly timers = new Timers();

  protected react(): void {
    void this.vibration.click();
    // Has to be read before give, which may change the very mark that isGiven looks at.
    const wasGiven = this.isGiven();
    void this.counters.give(this.post(), this.kind());
    // Runs at each tap, also when a reaction is taken back. With taps at 0, 300 and 600 ms, the
    // first one's timer would otherwise stop the third one's drawing at 900, after only 300 ms.
    this.endCelebration();
    if (!wasGiven) this.celebrate();
  }

  /** The outline draws itself and fills, then paper flies. */
  private celebrate(): void {
    this.isDrawing.set(true);
    this.timers.later(() => this.confetti.set(throwConfetti(Math.random)), BURST_AFTER_MS);
    this.timers.later(() => this.isDrawing.set(false), DRAWN_AFTER_MS);
    this.timers.later(() => this.confetti.set([]), BURST_AFTER_MS + CONFETTI_MS);
  }

  private endCelebration(): void {
    this.timers.clear();
    this.isDrawing.set(false);
    this.confetti.set([]);
  }
}
