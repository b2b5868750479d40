/** Answers whether the player agreed to a purpose, and asks when they have not chosen yet. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { LocalizationService } from '../localization/localization';
import { ConsentListener, ConsentPlatform, ConsentPreferences, PURPOSES } from '../platform/consent/consent-platform';
import { Auth } from '../platform/auth';
import { EventsService } from '../platform/events';
import { SETTINGS } from '../platform/settings';
import { TrackingService } from './tracking';

const CACHE_DURATION_MS = 5_000;

export interface ConsentStatus {
  given: boolean;
  timestamp?: Date;
}

type ConsentCallback = (preferences: ConsentPreferences) => void;

@Injectable({ providedIn: 'root' })
export class ConsentService {
  private readonly platform = inject(ConsentPlatform);
  private readonly localization = inject(LocalizationService);
  private readonly tracking = inject(TrackingService);
  private readonly auth = inject(Auth);
  private readonly events = inject(EventsService);

  private readonly isNative = Capacitor.isNativePlatform();
  private isInitialized = false;
  /**
   * Callers that come while the platform starts share this one promise, so the platform is started
   * once. After a failed start those waiting get the rejection, while later calls to initialize
   * resolve at once, because isInitialized is set by then.
   */
  private initialization: Promise<void> | null = null;
  private readonly callbacks: ConsentCallback[] = [];
  private listener: ConsentListener | null = null;
  private readonly cache = new Map<number, boolean>();
  private cachedAt = 0;
  private isAttListening = false;

  initialize(): Promise<void> {
    if (this.isInitialized) return Promise.resolve();
    return (this.initialization ??= this.startPlatform());
  }

  isLoaded(): boolean {
    return this.isInitialized;
  }

  waitForLoad(): Promise<void> {
    return this.initialize();
  }

  async hasConsent(purpose: string): Promise<boolean> {
    try {
      await this.waitForLoad();
      // In a browser no purpose counts as agreed to, and the platform is not asked.
      if (!this.isNative) return false;
      // The name is lowered before the lookup, so "Marketing" and "marketing" reach the same id. A
      // name without an id is warned about and refused.
      const id = (PURPOSES as Record<string, number>)[purpose.toLowerCase()];
      if (!id) {
        console.warn('ConsentService: Unknown purpose category: ' + purpose);
        return false;
      }
      const isFresh = this.cachedAt > 0 && Date.now() - this.cachedAt < CACHE_DURATION_MS;
      const cached = isFresh ? this.cache.get(id) : undefined;
      // Compared with undefined because a stored false is an answer, too; a plain truth test would
      // ask the platform again after each refusal.
      if (cached !== undefined) return cached;

      const granted = await this.platform.hasPurpose(id);
      this.cache.set(id, granted);
      this.cachedAt = Date.now();
      return granted;
    } catch {
      // A failed start or a failed question counts as no consent, so callers need no catch of
      // their own.
      return false;
    }
  }

  /**
   * Setting cachedAt to 0 marks the cache as empty, so the next hasConsent asks the platform
   * again.
   */
  clearCache(): void {
    this.cache.clear();
    this.cachedAt = 0;
  }

  async getConsentPreferences(): Promise<ConsentPreferences | null> {
    try {
      await this.waitForLoad();
      // The await has to stand inside the try: without it a rejection of getPreferences would pass
      // the catch and reach the caller instead of becoming null.
      return this.isNative ? await this.platform.getPreferences() : null;
    } catch {
      return null;
    }
  }

  /**
   * Without preferences this gives { given: false }. A missing timestamp leaves the key out
   * altogether.
   */
  async getConsentStatus(): Promise<ConsentStatus> {
    const preferences = await this.getConsentPreferences();
    return {
      given: preferences?.consent ?? false,
      ...(preferences?.timestamp && { timestamp: new Date(preferences.timestamp) }),
    };
  }

  /**
   * The callback is stored first and the platform listener is set up once loading is done. A
   * failed start is swallowed here. The same function added twice is called twice.
   */
  onConsentChange(callback: ConsentCallback): void {
    this.callbacks.push(callback);
    if (this.isInitialized) this.setupConsentListeners();
    else
      void this.waitForLoad().then(
        () => this.setupConsentListeners(),
        () => {},
      );
  }

  /**
   * Found by identity, so the caller must pass the very function it registered. One call takes out
   * one registration; an unknown function changes nothing.
   */
  removeConsentChangeListener(callback: ConsentCallback): void {
    const index = this.callbacks.indexOf(callback);
    if (index >= 0) this.callbacks.splice(index, 1);
  }

  /** Opens the preferences, whatever was chosen before. */
  async showBanner(): Promise<void> {
    await this.quietly(() => this.platform.openPreferences());
  }

  showConsentBannerIfNeeded(): Promise<void> {
    return this.showBannerIfNeeded();
  }

  async showBannerIfNeeded(): Promise<void> {
    await this.quietly(async () => {
      // Awaited before the banner is considered. If it rejects, quietly swallows the error and the
      // banner is not shown in this call.
      await this.requestAttIfNeeded();
      if (!(await this.platform.getPreferences()).consent) await this.platform.showBanner();
    });
  }

  /** On iOS, who agrees here is asked by the phone, too. */
  async setupConsentListenerForAtt(): Promise<void> {
    if (!this.tracking.isIOS || this.isAttListening) return;
    // Set before the wait, so a second call during loading does not register a second callback.
    this.isAttListening = true;
    try {
      await this.waitForLoad();
      this.onConsentChange(async ({ purposes }) => {
        // The loop in setupConsentListeners does not await its callbacks and catches just what
        // they throw at once, so this async one must catch its own rejections.
        try {
          if (purposes[PURPOSES.measurement] || purposes[PURPOSES.marketing]) await this.requestAttIfNeeded();
        } catch (error) {
          console.error('Error in ATT consent listener:', error);
        }
      });
    } catch (error) {
      console.error('Could not setup consent listener for ATT:', error);
    }
  }

  async requestAttIfNeeded(): Promise<void> {
    await this.tracking.requestPermission();
  }

  async revokeConsent(): Promise<void> {
    await this.quietly(async () => {
      // The order counts: if the platform fails to revoke, the cache stays and nobody is signed
      // out.
      await this.platform.revoke();
      this.clearCache();
      await this.signOutAnonymousUserIfNeeded();
    });
  }

  /**
   * Signs nobody out itself but publishes the event for its subscribers. It has its own quietly,
   * as it can also be called alone.
   */
  async signOutAnonymousUserIfNeeded(): Promise<void> {
    if (this.auth.user()?.isAnonymous) await this.quietly(async () => this.events.publish('signOut'));
  }

  /** The service listens to the platform once, however many callbacks it has. */
  setupConsentListeners(): void {
    if (!this.isNative) return;
    // Each onConsentChange leads here again. Without removing the old listener first, one change
    // would reach the callbacks several times.
    this.listener?.remove();
    this.listener = this.platform.onChange(preferences => {
      // Emptied before the callbacks run, so one that calls hasConsent gets the platform's new
      // answer.
      this.clearCache();
      // Runs over a copy, because a callback that removes itself would otherwise make the loop
      // skip the next one.
      for (const callback of [...this.callbacks]) {
        try {
          callback(preferences);
        } catch {
          // The next one still hears of it.
        }
      }
    });
  }

  private async startPlatform(): Promise<void> {
    if (this.isNative) {
      const policies = SETTINGS.consent.cookiePolicyIds;
      // DE gets the German policy, and other languages get the English one but keep their own
      // code: FR gives policies.EN with lang "fr". An empty language counts as EN.
      const lang = this.localization.lang || 'EN';
      try {
        await this.platform.initialize({
          siteId: SETTINGS.consent.siteId,
          cookiePolicyId: lang === 'DE' ? policies.DE : policies.EN,
          lang: lang.toLowerCase(),
        });
      } catch (error) {
        // It is not tried again in this run.
        this.isInitialized = true;
        throw error;
      }
    }
    this.isInitialized = true;
    this.setupConsentListeners();
  }

  /** Nothing that goes wrong here reaches the player. */
  private async quietly(action: () => Promise<unknown>): Promise<void> {
    try {
      await this.waitForLoad();
      // In a browser the action is skipped without a word, so the banner and revoking do nothing
      // there.
      if (this.isNative) await action();
    } catch {
      // The next start asks again.
    }
  }
}
