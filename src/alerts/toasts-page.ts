/** The short message that drops in at the top: won tickets, or words with up to three buttons. */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { MolertPage } from './molert-page';

const COUNTDOWN_SECONDS = 30;
const FLIP_AFTER_MS = 500;
const TURN_AFTER_MS = 1_000;
const BOUNCE_AFTER_MS = 1_500;
const CLOSE_AFTER_MS = 4_500;

type Side = 'buttonLeft' | 'buttonCenter' | 'buttonRight';

/**
 * Stands for a callback that was not given, so that `choose` can run it without a check.
 */
const nothing = () => {};

@Component({
  selector: 'app-toasts',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './toasts-page.html',
  styleUrl: './toasts-page.scss',
  host: { role: 'status' },
})
export class ToastsPage extends MolertPage implements OnInit {
  private readonly texts = inject(LocalizationService).texts;
  private readonly destroyed = inject(DestroyRef);

  readonly mode = input('');
  readonly animation = input('');
  readonly heading = input('');
  readonly text = input('');
  readonly buttonLeft = input('');
  readonly buttonCenter = input('');
  readonly buttonRight = input('');
  readonly iconLeft = input('');
  readonly iconCenter = input('');
  readonly iconRight = input('');
  readonly callbackLeft = input<() => void>(nothing);
  readonly callbackCenter = input<() => void>(nothing);
  readonly callbackRight = input<() => void>(nothing);
  readonly isSmall = input(false);

  /**
   * A button exists only if it has text; an icon or a callback alone brings none. With just left
   * and right filled, the list has two entries, still in that order, and each keeps its side's
   * name for `choose`.
   */
  protected readonly buttons = computed(() =>
    [
      { side: 'buttonLeft' as const, text: this.buttonLeft(), icon: this.iconLeft(), run: this.callbackLeft() },
      { side: 'buttonCenter' as const, text: this.buttonCenter(), icon: this.iconCenter(), run: this.callbackCenter() },
      { side: 'buttonRight' as const, text: this.buttonRight(), icon: this.iconRight(), run: this.callbackRight() },
    ].filter(button => button.text),
  );

  /** The ticket card begins with the currency that tickets are won with. */
  protected readonly icon = signal('jack-o-lantern');
  protected readonly movement = signal('');

  private readonly secondsLeft = signal(COUNTDOWN_SECONDS);
  /**
   * Follows `secondsLeft` by itself, and fills only the first `[x]` of the text.
   */
  protected readonly countdown = computed(() =>
    this.texts.previewAutoReset.replace('[x]', () => String(this.secondsLeft())),
  );

  /**
   * The inputs have their values here, which they would not yet have in the constructor. Any other
   * animation starts no timer in this class.
   */
  ngOnInit(): void {
    if (this.animation() === 'ticketsGained') this.showTickets();
    if (this.animation() === 'previewTheme') this.countDown();
  }

  /**
   * Closing is asked for first, with the side as the answer, so a callback that throws can't hold
   * the toast open.
   */
  protected choose(side: Side, run: () => void): void {
    this.close(side);
    run();
  }

  /**
   * The delays all count from the same start: the flip begins at 500 ms, the picture changes to
   * the ticket at 1,000 while it is under way, the bounce follows at 1,500, and the toast closes
   * at 4,500.
   */
  private showTickets(): void {
    setTimeout(() => this.movement.set('flip'), FLIP_AFTER_MS);
    setTimeout(() => this.icon.set('ticket'), TURN_AFTER_MS);
    setTimeout(() => this.movement.set('bounce'), BOUNCE_AFTER_MS);
    setTimeout(() => this.close(), CLOSE_AFTER_MS);
  }

  /**
   * Thirty ticks lead from 30 to 0, where the interval ends itself, so the text can't show a
   * negative number. Zero only ends the counting; this method closes nothing.
   */
  private countDown(): void {
    const timer = setInterval(() => {
      this.secondsLeft.update(seconds => seconds - 1);
      if (this.secondsLeft() === 0) clearInterval(timer);
    }, 1_000);
    // For a toast that leaves before zero. Clearing an interval that has already ended does no
    // harm.
    this.destroyed.onDestroy(() => clearInterval(timer));
  }
}
