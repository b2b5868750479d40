/** Says that the game is best with music. A tap switches it on. */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IconComponent } from '../kit/icon';
import { LocalizationService } from '../localization/localization';
import { MolertPage } from './molert-page';

/**
 * The role makes screen readers announce the toast politely, without moving the focus to it. The
 * whole toast is one button, so a tap anywhere on it counts.
 */
@Component({
  selector: 'app-music',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  host: { role: 'status' },
  template: `
    <button type="button" class="--WARNING" (click)="permit()">
      <span>{{ texts.bestWithMusic }}</span>
      <blm-icon name="volume-xmark" animation="shake" />
    </button>
  `,
  styles: `
    button {
      position: absolute;
      inset: calc(var(--inset-top) + 45px) 0 auto;
      display: grid;
      grid-template-columns: 5fr 1fr;
      align-items: center;
      min-height: 44px;
      padding: 0 20px;
      color: var(--blm-contrast-text);
      font-size: min(1.125rem, 8vw);
      font-weight: 600;
      text-align: start;
      text-wrap: balance;
    }
    blm-icon {
      justify-self: center;
      color: var(--tone-ink);
      font-size: 1.75rem;
      --icon-runs: 3;
    }
  `,
})
export class MusicPage extends MolertPage {
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Null until the opener's value arrives, and a tap then simply closes the toast.
   */
  readonly permitFunction = input<(() => void) | null>(null);
  /** Runs when the toast closes; whoever opened it sees to that. */
  readonly dismissFunction = input<(() => void) | null>(null);

  /**
   * Calls the function directly within the click, since browsers let sound start only after a
   * user's gesture. The finally closes the toast even when the function throws, and the error
   * still goes on to the caller.
   */
  protected permit(): void {
    try {
      this.permitFunction()?.();
    } finally {
      this.close();
    }
  }
}
