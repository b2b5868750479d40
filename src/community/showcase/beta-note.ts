/** Stands in place of the community's stories where they are switched off. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { SETTINGS } from '../../platform/settings';
import { IabService } from '../../shell/iab';
import { VibrationService } from '../../shell/vibration';

/**
 * Within an `ion-content` the width leaves out 40px, which are the margins of 20px on both sides;
 * `max-width` takes over on wide screens, where the automatic margins centre the note.
 */
@Component({
  selector: 'app-ugc-beta-note',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    <strong>{{ texts.stories_comingSoon }}</strong>
    <p>{{ texts.ugc_beta_text }}</p>
    <button type="button" (click)="readMore()">
      {{ texts.ugc_beta_link }}<blm-icon name="arrow-up-right-from-square" />
    </button>
  `,
  styles: `
    @use '../../styles/card';

    :host {
      display: block;
      max-width: 32rem;
      margin: 20px auto;
      padding: 20px;
      @include card.surface;
      box-shadow: none;
    }
    :host-context(ion-content) {
      width: calc(100% - 40px);
    }
    p {
      @include card.text;
      margin-top: 0.375rem;
    }
    button {
      display: inline-flex;
      align-items: center;
      gap: 0.5rem;
      min-height: 44px;
      margin-top: 0.5rem;
      color: oklch(from var(--blm-color-positive-1) clamp(var(--ink-from), l, var(--ink-to)) c h);
      font-weight: 650;
      text-align: start;
    }
    blm-icon {
      flex: none;
      font-size: 0.8125rem;
    }
  `,
})
export class UgcBetaNoteComponent {
  private readonly iab = inject(IabService);
  private readonly vibration = inject(VibrationService);
  private readonly localization = inject(LocalizationService);
  /**
   * Fields are set from top to bottom, so this one has to stay below `localization`.
   */
  protected readonly texts = this.localization.texts;

  protected readMore(): void {
    // Not awaited, so that the page opens without waiting for the vibration.
    void this.vibration.click();
    // The address wants the language in small letters: "DE" leads to `/de/blog/editor-beta/`.
    // Without a language it is "en", as an empty one would leave two slashes in a row.
    const language = this.localization.lang.toLowerCase() || 'en';
    this.iab.create(`${SETTINGS.appAddress}/${language}/blog/editor-beta/`);
  }
}
