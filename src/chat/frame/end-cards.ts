/** Stands under a finished conversation: which ending it took, and how many there are. */
import { ChangeDetectionStrategy, Component, computed, inject, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { Conversation } from '../conversation';
import { Endings } from '../endings';

/**
 * The first two cards exclude each other, since one needs a `matchingEnd` and the other its
 * absence. The counter can join either of them, and reads "2 / 5" for two endings reached out of
 * five. Hidden endings take away all three cards but leave the restart button, which needs only
 * `endsInfo` and a conversation that is not `isZerur`.
 */
@Component({
  selector: 'app-end-cards',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @if (reached()?.matchingEnd && !endings.hideEndings()) {
      <section>
        <blm-icon name="award" />
        <h2 class="end">{{ texts.end }}</h2>
        <p>{{ reached()?.recap }}</p>
      </section>
    }
    @if (isLost()) {
      <section>
        <blm-icon name="skull" />
        <h2>{{ texts.gameOver }}</h2>
        <p>{{ reached()?.recap }}</p>
      </section>
    }
    @if (endings.endsInfo() && countsEndings()) {
      <section>
        <blm-icon name="code-branch" />
        <h2>{{ reached()?.numberOfEndsReached }} / {{ reached()?.numberOfEnds }}</h2>
        <p>{{ endings.endsInfo() }}</p>
      </section>
    }
    @if (endings.endsInfo() && !conversation.isZerur()) {
      <button type="button" (click)="vibration.click(); restarted.emit()">{{ texts.restart }}</button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
      padding: 28px 16px 16px;
    }
    section {
      padding: 1.5rem 1.25rem;
      border-radius: var(--look-corner);
      background: var(--look-card);
      box-shadow: var(--look-card-edge);
      color: var(--look-card-ink);
      text-align: center;
    }
    blm-icon {
      color: var(--look-name);
      font-size: 2.25rem;
    }
    h2 {
      margin: 0.6rem 0 0.25rem;
      font-size: 1.5rem;
      font-weight: 700;
      line-height: 1.2;
      font-variant-numeric: tabular-nums;
    }
    .end {
      letter-spacing: 0.3em;
      text-indent: 0.3em;
      text-transform: uppercase;
    }
    p {
      margin: 0;
      line-height: 1.5;
      text-wrap: pretty;
    }
    button {
      min-height: 3.25rem;
      border-radius: var(--look-corner);
      background: var(--look-own);
      color: var(--look-own-ink);
      font-size: 1.0625rem;
      font-weight: 650;
      line-height: 1.3;
    }
  `,
})
export class EndCards {
  protected readonly texts = inject(LocalizationService).texts;
  protected readonly conversation = inject(Conversation);
  protected readonly endings = inject(Endings);
  /**
   * Protected and not private, because the template calls it before it emits `restarted`.
   */
  protected readonly vibration = inject(VibrationService);

  readonly restarted = output();

  /**
   * The signal itself and not a copy of its value, so the cards follow later changes. Fields are
   * set up from top to bottom, so `endings` has to stand above this one.
   */
  protected readonly reached = this.endings.reached;
  /**
   * Any one of the three is enough to drop both the counter and the card for a lost game. The card
   * for a reached ending looks at `hideEndings` alone, so a sample can still show its ending.
   */
  protected readonly countsEndings = computed(
    () => !this.conversation.isZerur() && !this.endings.hideEndings() && !this.endings.isSample(),
  );
  /**
   * No result at all counts as lost too, and the card then has an empty recap.
   */
  protected readonly isLost = computed(() => !this.reached()?.matchingEnd && this.countsEndings());
}
