/** Says whether analytics may run: the player agreed to measurement, and tracking is allowed. */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, Observable } from 'rxjs';
import { ConsentService } from './consent';
import { TrackingService } from './tracking';

@Injectable({ providedIn: 'root' })
export class AnalyticsConsentService {
  private readonly consent = inject(ConsentService);
  private readonly tracking = inject(TrackingService);
  private readonly enabled = new BehaviorSubject(false);
  private revision = 0;

  readonly enabled$: Observable<boolean> = this.enabled.pipe(distinctUntilChanged());

  /**
   * Starts to follow the player's choices. Start-up calls it once the language is known, as the consent platform then
   * speaks that language.
   */
  start(): void {
    this.consent.onConsentChange(() => void this.refresh());
    this.tracking.changes$.subscribe(() => void this.refresh());
    void this.refresh();
  }

  async refresh(): Promise<void> {
    const revision = ++this.revision;
    let allowed = false;
    try {
      await this.consent.waitForLoad();
      allowed = (await this.consent.hasConsent('measurement')) && (await this.tracking.isAllowed());
    } catch (error) {
      console.warn('Could not check analytics consent:', error);
    }
    // An answer that a later question has overtaken is old.
    if (revision === this.revision) this.enabled.next(allowed);
  }
}
