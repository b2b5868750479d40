/** Brings the app up behind its first screen: consent, the launch cover, and what is looked at a little later. */
import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { SupportInboxService } from '../account/support-inbox';
import { PushService } from './server-notices';
import { EngineService } from '../engine/engine';
import { VariasService } from '../shell/variables/varias';
import { BackButton } from '../kit/back';
import { WebAnalytics } from '../platform/phone/analytics';
import { StorePlatform } from '../platform/phone/store';
import { TownNews } from '../socials/town-news';
import { AnalyticsConsentService } from '../shell/analytics-consent';
import { ConsentService } from '../shell/consent';
import { DeepLinkService } from '../shell/deep-link';
import { DeviceService } from '../shell/device';
import { FEATURES } from '../shell/features';
import { InstanceService } from '../shell/instance';
import { Launch } from '../shell/launch';
import { hideSplash } from '../shell/launch-cover';
import { TelemetryService } from '../shell/telemetry';
import { TrackingService } from '../shell/tracking';
import { Timers } from '../kit/timers';

/**
 * Counted from the moment boot() sets the timers, after the platform is ready, not from the
 * launch.
 */
const ANNOUNCE_REPLIES_AFTER_MS = 6_000;
const CHECK_POST_AFTER_MS = 10_000;
const COUNT_BOOT_AFTER_MS = 30_000;
const COUNT_SESSION_AFTER_MS = 60_000;

/** These screens take the cover away themselves, when their content is ready. */
const COVERED_ROUTES = ['', '/', '/splash', '/onboarding'];
/** Above the framework's own handling of open overlays. */
const BACK_BUTTON_PRIORITY = 101;
const REFERRER_CHECKED = 'ref_source_checked';

@Injectable({ providedIn: 'root' })
export class BootService {
  private readonly launch = inject(Launch);
  private readonly varias = inject(VariasService);
  private readonly engine = inject(EngineService);
  private readonly device = inject(DeviceService);
  private readonly deepLink = inject(DeepLinkService);
  private readonly instance = inject(InstanceService);
  private readonly platform = inject(Platform);
  private readonly consent = inject(ConsentService);
  private readonly tracking = inject(TrackingService);
  private readonly analyticsConsent = inject(AnalyticsConsentService);
  private readonly telemetry = inject(TelemetryService);
  private readonly webAnalytics = inject(WebAnalytics);
  private readonly store = inject(StorePlatform);
  private readonly back = inject(BackButton);
  private readonly news = inject(TownNews);
  private readonly supportInbox = inject(SupportInboxService);
  private readonly timers = new Timers();
  readonly push = inject(PushService);

  private analyticsConsentListening = false;

  constructor() {
    // Nobody waits for it: whoever injects the service gets it at once, and the rest follows in
    // steps.
    void this.boot();
  }

  private async boot(): Promise<void> {
    // The language comes before everything else here, and no later step runs until it is settled.
    await this.detectLanguage();
    this.engine.takeUpStarts();
    void this.varias.keepHere('conf_hasCreateMode', FEATURES.hasCreateMode);
    // A demo or a preview gets no first day, no analytics and no listener for consent from here.
    if (!this.instance.isDemo && !this.instance.isPreview) {
      // The profile counts the player's days in town from here.
      void this.varias.setFirst('usr_init', Date.now());
      this.checkAndEnableAnalytics();
      void this.setupConsentListenerForAtt();
    }
    await this.platform.ready();
    // Compared as a whole: /splash keeps its cover, while a longer path such as /splash/more has
    // it taken away here.
    if (!COVERED_ROUTES.includes(this.launch.startedAt)) {
      hideSplash();
      // A phone that was short of memory begins the app anew on the screen that it showed. Nobody else follows links then.
      this.deepLink.follow();
    }

    // Not awaited, so a slow answer does not hold up the timers below.
    void this.trackInstallReferrer();
    if (this.device.operatingSystem === 'android') this.handleBackButton();

    this.timers.later(() => this.supportInbox.announceReplies(), ANNOUNCE_REPLIES_AFTER_MS);
    this.timers.later(() => void this.news.checkLatestPost(), CHECK_POST_AFTER_MS);
    this.timers.later(() => void this.news.tellMissed(), CHECK_POST_AFTER_MS);
    this.timers.later(() => void this.checkBootCount(), COUNT_BOOT_AFTER_MS);
    this.timers.later(() => this.telemetry.verify('session'), COUNT_SESSION_AFTER_MS);
  }

  /** A screen stands. */
  get booted(): boolean {
    // The state lives in Launch, so both see the same value.
    return this.launch.booted;
  }
  set booted(booted: boolean) {
    this.launch.booted = booted;
  }

  /**
   * Fields are set before the body of the constructor runs, so boot() can already call these two.
   */
  detectLanguage = () => this.launch.detectLanguage();
  setupConsentListenerForAtt = () => this.consent.setupConsentListenerForAtt();

  checkAndEnableAnalytics(): void {
    // A second call would subscribe again and apply each change twice.
    if (this.analyticsConsentListening) return;
    this.analyticsConsentListening = true;
    // Subscribed before start(), so a value that start() brings is not missed. Each failure is
    // caught on its own, and the next change is applied all the same.
    this.analyticsConsent.enabled$.subscribe(enabled => {
      this.webAnalytics.setEnabled(enabled).catch(error => console.error('Could not apply analytics consent:', error));
    });
    this.analyticsConsent.start();
  }

  async requestTrackingPermission(): Promise<void> {
    await this.tracking.requestPermission();
  }

  /** Counts once where the install came from. */
  async trackInstallReferrer(): Promise<void> {
    try {
      // Goes on for an Android phone that has no mark from an earlier start.
      if ((await this.device.getPlatform()) !== 'android' || localStorage.getItem(REFERRER_CHECKED)) return;
      const referrer = await this.store.installReferrer();
      // Any other answer leaves no mark, so the next start asks again.
      if (referrer.responseCode !== '0') return;
      // An answer without a source, or with a blank one, counts nothing but is marked as checked.
      // A source of ' flyer ' is counted as ref_flyer.
      const source = typeof referrer.utm_source === 'string' ? referrer.utm_source.trim() : '';
      if (source) this.telemetry.verify(`ref_${source}`, true);
      // Written last: an error on the way leaves it unset.
      localStorage.setItem(REFERRER_CHECKED, '1');
    } catch {
      // The next start asks again.
    }
  }

  /** It closes what is open on the screen, and else leads back. */
  handleBackButton(): void {
    this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, next => {
      // A press that BackButton did not use goes on to the handler with the next lower priority.
      if (!this.back.press()) next();
    });
  }

  async checkBootCount(): Promise<void> {
    await this.varias.incrementCount('sys_boot', 1);
  }
}
