/** Counts down to the next conversation, and offers the way back to the one before. */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, model, OnInit } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { WayBackPage } from './way-back';
import { WayBackCard } from './way-back-card';

const SECOND_MS = 1_000;

@Component({
  selector: 'app-wait',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [WayBackCard],
  template: `
    <blm-way-back-card
      class="--DANGER"
      [text]="string_dontRushIt()"
      (tapped)="clickCard()"
      (returned)="returnToPreviousConversation()"
      (closed)="close()"
    >
      <p role="timer">{{ minutes() }}:{{ seconds() < 10 ? '0' : '' }}{{ seconds() }}</p>
    </blm-way-back-card>
  `,
  styles: `
    p {
      margin: 0.5rem 0 0;
      color: var(--tone-ink);
      font-size: 2rem;
      font-weight: 700;
      font-variant-numeric: tabular-nums;
      line-height: 1.2;
      animation: beat-fade 1s ease-in-out infinite;
    }
    @keyframes beat-fade {
      50% {
        opacity: 0.6;
        transform: scale(1.08);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      p {
        animation: none;
      }
    }
  `,
})
export class WaitPage extends WayBackPage implements OnInit {
  private readonly texts = inject(LocalizationService).texts;
  private readonly destroyed = inject(DestroyRef);

  /**
   * Set by whoever opens the card, then written by each tick. As models, both also report their
   * new values to a parent that binds them two ways.
   */
  readonly minutes = model(0);
  readonly seconds = model(0);
  readonly previousItemName = input('Unknown');

  /**
   * The default of the input covers only a name that is not given, so an empty one is caught here
   * and also reads UNKNOWN. The replacement is a function because a `$` in a name would have a
   * special meaning in a replacement string.
   */
  protected readonly string_dontRushIt = computed(() =>
    this.texts.dontRushIt.replace('[name]', () => (this.previousItemName() || 'Unknown').toUpperCase()),
  );

  private timer: ReturnType<typeof setInterval> | undefined;

  ngOnInit(): void {
    this.timer = setInterval(() => this.tick(), SECOND_MS);
    this.destroyed.onDestroy(() => this.stopCountdown());
  }

  /**
   * From 1:00 a tick leads to 0:59. From 0:01 it leads to 0:00 and closes the card in the same
   * tick. A countdown that starts at 0:00 has nothing to take away and closes on its first tick.
   */
  private tick(): void {
    if (this.seconds() > 0) this.seconds.update(seconds => seconds - 1);
    else if (this.minutes() > 0) {
      this.minutes.update(minutes => minutes - 1);
      this.seconds.set(59);
    }
    if (this.minutes() > 0 || this.seconds() > 0) return;
    // Stopped before closing, so that no later tick asks to close again.
    this.stopCountdown();
    this.close();
  }

  /**
   * Runs at zero and again when the page is destroyed; clearing twice is harmless.
   */
  private stopCountdown(): void {
    clearInterval(this.timer);
  }
}
