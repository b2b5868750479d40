/** Below the guidelines: the terms, and the button that confirms both. */
import { ChangeDetectionStrategy, Component, computed, inject, output, signal } from '@angular/core';
import { Ask } from '../../kit/ask';
import { CardButton } from '../../kit/card-button';
import { LocalizationService } from '../../localization/localization';
import { ownPage } from '../../platform/own-page';
import { IabService } from '../../shell/iab';

@Component({
  selector: 'app-terms-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardButton],
  template: `
    <h2>{{ texts.guidelines_terms_heading }}</h2>
    <p>
      {{ texts.guidelines_terms_1 }}
      <a [href]="terms()" (click)="openTermsAndConitions($event)">{{ texts.guidelines_terms_link }}</a>{{ termsTail() }}
    </p>
    <label>
      <input #box type="checkbox" (change)="agreeTerms.set(box.checked)" />
      <span>{{ texts.guidelines_terms_agree }}</span>
    </label>
    <blm-card-button color="--POSITIVE" (click)="confirm()">{{ texts.buttonConfirmGuidles }}</blm-card-button>
  `,
  styles: `
    @use '../../styles/card';

    :host {
      @include card.surface;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 0.75rem;
      padding: 1.25rem 20px;
    }
    h2 {
      @include card.title;
      font-size: 1.25rem;
    }
    p {
      @include card.text;
    }
    a {
      color: var(--blm-contrast-text);
      text-decoration: underline;
      text-underline-offset: 0.15em;
    }
    label {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 44px;
      font-weight: 600;
      line-height: 1.35;
    }
    span {
      min-width: 0;
      @include card.long-words;
    }
    input {
      flex: none;
      width: 1.5rem;
      height: 1.5rem;
      margin: 0;
      accent-color: var(--blm-color-positive-1);
    }
  `,
})
export class TermsCard {
  private readonly ask = inject(Ask);
  private readonly iab = inject(IabService);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;

  /**
   * Carries no value: that it fires at all means the box was ticked. The page answers by closing
   * its sheet.
   */
  readonly confirmed = output();

  /**
   * Follows the checkbox through its change event and starts out false, as the box starts out
   * empty.
   */
  protected readonly agreeTerms = signal(false);
  /**
   * Both the href and the click handler read this, so they point to the same page in the same
   * language.
   */
  protected readonly terms = computed(() => ownPage('legal/terms', this.localization.lang));
  /** In some languages the sentence ends with the link. */
  protected readonly termsTail = computed(() => {
    const tail = this.texts.guidelines_terms_2;
    // The template puts nothing between the link and the tail, so the space is decided here.
    // "apply." becomes " apply.", while ". Sie gelten." stays as it is and closes up to the link.
    return /^[.,;:!?。、]/.test(tail) ? tail : ` ${tail}`;
  });

  protected openTermsAndConitions(event: Event): void {
    // Without this the browser would follow the href itself, next to the page that iab opens.
    event.preventDefault();
    // Keeps the click from handlers further up the page.
    event.stopPropagation();
    this.iab.create(this.terms());
  }

  protected confirm(): void {
    // Emitting is the one way on from here. With an empty box the method falls through to the
    // message, nothing is emitted, and the guidelines stay open for another try.
    if (this.agreeTerms()) return this.confirmed.emit();
    const { guidelines_terms_heading: subHeader, guidelines_terms_mustAgree: message } = this.texts;
    // Nothing depends on when the message is dismissed, so it is not awaited.
    void this.ask.tell({ subHeader, message });
  }
}
