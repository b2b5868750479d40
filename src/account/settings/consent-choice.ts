/** Whether the player has agreed to be measured, and the way to change it. */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LocalizationService } from '../../localization/localization';
import { ConsentService } from '../../shell/consent';
import { IabService } from '../../shell/iab';
import { TrackingService } from '../../shell/tracking';

/** Some choices arrive only when the preferences have closed. */
const LOOK_AGAIN_AFTER_MS = 1_000;

/**
 * Not provided in root: a component has to list it among its providers. The DestroyRef is then
 * that component's, so the listener goes when the component does.
 */
@Injectable()
export class ConsentChoice {
  private readonly consent = inject(ConsentService);
  private readonly tracking = inject(TrackingService);
  private readonly iab = inject(IabService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  readonly consentGiven = signal(false);

  /**
   * An arrow function kept in a field, because adding and removing the listener need the very same
   * reference.
   */
  private readonly changed = async () => {
    await this.checkConsentStatus();
    // A failure here is swallowed so that the next line still removes the listener.
    // checkConsentStatus() catches its own errors.
    await this.checkAttAfterIubenda().catch(() => {});
    this.consent.removeConsentChangeListener(this.changed);
  };

  constructor() {
    inject(DestroyRef).onDestroy(() => this.consent.removeConsentChangeListener(this.changed));
  }

  async showConsentBanner(): Promise<void> {
    // The last visit may have ended without a change.
    this.consent.removeConsentChangeListener(this.changed);
    // Removed just before and added once here, so repeated openings leave a single listener.
    this.consent.onConsentChange(this.changed);
    await this.consent.showBanner();
    setTimeout(() => void this.checkConsentStatus(), LOOK_AGAIN_AFTER_MS);
  }

  async revokeConsent(): Promise<void> {
    await this.consent.revokeConsent();
    await this.checkConsentStatus();
  }

  async checkConsentStatus(): Promise<void> {
    try {
      // If the status cannot be read, consentGiven keeps its last value.
      this.consentGiven.set((await this.consent.getConsentStatus()).given);
    } catch (error) {
      console.error('Error checking consent status:', error);
    }
  }

  /** Who agrees here may still have refused the phone's own question. */
  private async checkAttAfterIubenda(): Promise<void> {
    if (!this.tracking.isIOS) return;
    const agreed = await Promise.all(['measurement', 'marketing'].map(purpose => this.consent.hasConsent(purpose)));
    // Goes on only if at least one purpose was agreed to and the phone's answer is denied or
    // restricted. The status is not even requested when both purposes were refused.
    if (!agreed.includes(true) || !['denied', 'restricted'].includes(await this.tracking.getStatus())) return;
    const { tracking_thanksForSupport: subHeader, tracking_enableInSettings: message, continue: yes } = this.texts;
    // The phone's settings open only after a yes.
    if (await this.ask.confirm({ subHeader, message, yes })) await this.iab.openSettings();
  }
}
