/*
 * Follows consent from the question to the player through to the switch for analytics. The
 * services under test come from TestBed, while the phone, its tracking permission and, where
 * needed, the banner are pretended. Choices are made through the consent platform itself, so the
 * tests also cover how news of a choice reaches the services that depend on it.
 */
import { TestBed } from '@angular/core/testing';
import { ConsentPlatform } from '../platform/consent/consent-platform';
import { TrackingPermission, TrackingStatus } from '../platform/phone/tracking-permission';
import { pretendPhone } from '../testing/phone';
import { AnalyticsConsentService } from './analytics-consent';
import { ConsentService } from './consent';
import { TrackingService } from './tracking';

describe('consent', () => {
  afterEach(() => vi.restoreAllMocks());

  // No phone is pretended here, which makes this the browser case. Even 'necessary' is refused,
  // and no answer counts as given.
  it('asks and allows nothing in a browser', async () => {
    const consent = TestBed.inject(ConsentService);
    const banner = vi.spyOn(TestBed.inject(ConsentPlatform), 'showBanner');
    await consent.showConsentBannerIfNeeded();
    expect(banner).not.toHaveBeenCalled();
    expect(await consent.hasConsent('necessary')).toBe(false);
    expect(await consent.getConsentStatus()).toEqual({ given: false });
  });

  it('remembers an answer for five seconds, or until the player changes it', async () => {
    pretendPhone('android');
    vi.useFakeTimers();
    const consent = TestBed.inject(ConsentService);
    const platform = TestBed.inject(ConsentPlatform);
    const asked = vi.spyOn(platform, 'hasPurpose');
    // The capital letter is on purpose: both spellings have to share one remembered answer.
    await consent.hasConsent('Measurement');
    vi.advanceTimersByTime(4_900);
    await consent.hasConsent('measurement');
    expect(asked).toHaveBeenCalledTimes(1);
    // Now exactly 5,000 ms have passed, and at that point the answer is already too old, so the
    // platform is asked again.
    vi.advanceTimersByTime(100);
    await consent.hasConsent('measurement');
    expect(asked).toHaveBeenCalledTimes(2);

    // No time passes between the last question and this choice, so the next answer can be true
    // only if the choice clears what was remembered.
    await platform.choose({ 4: true });
    expect(await consent.hasConsent('measurement')).toBe(true);
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(await consent.hasConsent('ads')).toBe(false);
    expect(warn).toHaveBeenCalledWith('ConsentService: Unknown purpose category: ads');
  });

  it('lets analytics run on an iPhone only with measurement and tracking allowed', async () => {
    pretendPhone('ios');
    const asked = pretendUndecided('authorized');
    const enabled: boolean[] = [];
    const analytics = TestBed.inject(AnalyticsConsentService);
    analytics.enabled$.subscribe(value => enabled.push(value));
    analytics.start();
    await TestBed.inject(ConsentPlatform).choose({ 4: true });
    // start() doesn't wait for its own checks. This awaited one makes sure that an answer is in
    // before the list is compared.
    await analytics.refresh();
    // Measurement is granted but tracking is still undecided, so the result stays false, and a
    // repeated false is not emitted.
    expect(enabled).toEqual([false]);

    const tracking = TestBed.inject(TrackingService);
    // Two requests at the same moment have to share a single prompt and both get its answer.
    const answers = await Promise.all([tracking.requestPermission(), tracking.requestPermission()]);
    expect(answers).toEqual(['authorized', 'authorized']);
    expect(asked).toHaveBeenCalledOnce();
    // The change of permission sets off a check that nobody awaits, hence the polling.
    await vi.waitFor(() => expect(enabled).toEqual([false, true]));
  });

  it('asks for the permission to track before the banner, and no more once the player has chosen', async () => {
    pretendPhone('ios');
    const asked = pretendUndecided('denied');
    const platform = TestBed.inject(ConsentPlatform);
    // Resolves without making a choice, so the player remains undecided until choose() below.
    const banner = vi.spyOn(platform, 'showBanner').mockResolvedValue();
    const consent = TestBed.inject(ConsentService);
    await consent.showConsentBannerIfNeeded();
    expect(asked).toHaveBeenCalledOnce();
    expect(banner).toHaveBeenCalledOnce();
    // A choice that grants nothing is still a choice, and the banner must not come back after it.
    await platform.choose({});
    await consent.showConsentBannerIfNeeded();
    expect(banner).toHaveBeenCalledOnce();
  });
});

/** The player has not been asked whether they may be tracked, and will answer so. */
function pretendUndecided(answer: TrackingStatus) {
  const permission = TestBed.inject(TrackingPermission);
  const status = vi.spyOn(permission, 'getStatus').mockResolvedValue('notDetermined');
  return vi.spyOn(permission, 'requestPermission').mockImplementation(async () => {
    // From the prompt on, the status has to agree with the answer, as services may read it again.
    // The returned spy lets a test count the prompts.
    status.mockResolvedValue(answer);
    return answer;
  });
}
