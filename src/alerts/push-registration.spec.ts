/*
 * Runs the real registration, by way of NotificationsService, against a pretended plug-in and
 * judges it by the topics the phone ends up in. The set-up moves a fake clock past the first
 * registration, so each test begins with a registered phone; later registrations follow from
 * events and from changes of language or user. They run in turn over promises, which is why a test
 * lets the clock move before it looks. The two tables at the top check the pure rules for topics.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { VariableActions } from '../engine/variable-actions';
import { Device } from '@capacitor/device';
import { LocalNotifications } from '@capacitor/local-notifications';
import { VariasService } from '../shell/variables/varias';
import { LocalizationService } from '../localization/localization';
import { Auth, AuthUser } from '../platform/auth';
import { Documents } from '../platform/documents';
import { PushMessaging } from '../platform/phone/push-messaging';
import { EventsService } from '../platform/events';
import { NavigationService } from '../shell/navigation';
import { pretendPhone } from '../testing/phone';
import { NotificationsService } from './notifications';
import { isStoryTopic, worldPart } from './push-topics';

// An end belongs to the part before it: -10 passes no end and gives 1, -9.5 passes one and gives
// 2. At 12 all six are passed, and 6 % 6 + 1 leads back to 1.
describe('worldPart', () => {
  it.each([
    [-11, 1],
    [-10, 1],
    [-9.5, 2],
    [-6, 2],
    [-5, 3],
    [-2, 3],
    [-1, 4],
    [2, 4],
    [5.5, 5],
    [7, 5],
    [8, 6],
    [11, 6],
    [12, 1],
    [14, 1],
  ])('of a clock %d hours ahead is %d', (hours, part) => expect(worldPart(hours)).toBe(part));
});

// The app's own prefixes are refused; the slash and the empty name already fail the pattern.
describe('isStoryTopic', () => {
  it.each([
    ['hu1_fans', true],
    ['usr_someone', false],
    ['lkhapp_ios_EN', false],
    ['lkh_feed_EN', false],
    ['/topics/all', false],
    ['', false],
  ])('%j: %s', (topic, allowed) => expect(isStoryTopic(topic, 'lkhapp')).toBe(allowed));
});

/** Keeps what a phone would be asked for. */
class PretendedPush {
  readonly topics = new Set<string>();
  /**
   * Counts each confirmed departure, even from a topic that was not followed: the service goes by
   * its list, not by membership.
   */
  left = 0;
  tap!: (data: unknown) => void;

  /**
   * With 'prompt' the registration has to pass through requestPermission as well.
   */
  checkPermission = async () => 'prompt';
  requestPermission = async () => 'granted';
  register = async () => {};
  async subscribe(topic: string) {
    this.topics.add(topic);
  }
  async unsubscribe(topic: string) {
    this.topics.delete(topic);
    this.left++;
  }
  onTap(tapped: PretendedPush['tap']) {
    this.tap = tapped;
    return () => {};
  }
}

describe('PushRegistration', () => {
  let push: PretendedPush;
  const user = signal<AuthUser | null>(null);
  const ana = { uid: 'ana' } as AuthUser;
  // The async form lets promises settle between timers, which the chained calls of a registration
  // need.
  const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

  const topics = () => [...push.topics].sort();

  beforeEach(async () => {
    vi.stubGlobal(
      'Notification',
      class extends EventTarget {
        static permission = 'granted';
        static requestPermission() {}
      },
    );
    // An offset of -60 is one hour ahead of UTC; that passes -10, -6 and -2, hence lkhapp_geo_4.
    vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-60);
    vi.stubGlobal('fetch', async () => new Response('[]'));
    pretendPhone('android');
    // The plug-ins load their browser forms at the first call.
    await Promise.all([LocalNotifications.checkPermissions(), Device.getInfo()]);
    // Comes before the service is created, so that its delay of 20 s runs on the fake clock.
    vi.useFakeTimers();
    user.set(ana);
    push = new PretendedPush();
    TestBed.overrideProvider(PushMessaging, { useValue: push });
    TestBed.overrideProvider(Documents, { useValue: { set: async () => {} } });
    TestBed.overrideProvider(Auth, { useValue: { user, ready: async () => null } });
    TestBed.inject(NotificationsService);
    // The registration starts at 20,000 ms; the other feeds are left 10 s after it, so that timer
    // is still pending when a test begins.
    await wait(20_100);
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  // The wait of 10,001 ms covers the delay before the other feeds are left. That step reads the
  // language when it runs, so EN and FR both go and DE stays.
  it('follows the language and the player', async () => {
    expect(topics()).toEqual(['lkh_feed_EN', 'lkhapp_android_EN', 'lkhapp_geo_4', 'test_7-2-0', 'usr_ana']);
    const localization = TestBed.inject(LocalizationService);
    void localization.setLanguage('FR', true);
    await wait(1);
    void localization.setLanguage('DE', true);
    user.set({ ...ana, uid: 'bo' });
    await wait(10_001);
    expect(topics()).toEqual(['lkh_feed_DE', 'lkhapp_android_DE', 'lkhapp_geo_4', 'test_7-2-0', 'usr_bo']);
    user.set(null);
    await wait(1);
    expect(topics()).not.toContain('usr_bo');
  });

  // The stored topic makes a repeated registration skip the others, hence 0. The failed change to
  // FR has removed that entry, so the return to EN leaves all ten other languages again. Only the
  // instance topic counts here: the part of the world is unchanged and the feeds still wait.
  it('leaves the other topics once, and again when a phone did not manage to', async () => {
    const register = () => {
      push.left = 0;
      TestBed.inject(EventsService).publish('languageChanged');
      return wait(1);
    };
    await register();
    expect(push.left).toBe(0);

    const unsubscribe = vi.spyOn(push, 'unsubscribe').mockRejectedValue(new Error('offline'));
    void TestBed.inject(LocalizationService).setLanguage('FR', true);
    await wait(1);
    unsubscribe.mockRestore();
    void TestBed.inject(LocalizationService).setLanguage('EN', false);
    await register();
    expect(push.left).toBe(10);
  });

  // A failed topic stays in the stored map, and the next registration settles it. usr_bo never
  // gets that far, as isStoryTopic refuses its prefix.
  it("keeps trying a story's topic until the phone follows it", async () => {
    TestBed.inject(VariableActions);
    const varias = TestBed.inject(VariasService);
    const subscribe = vi.spyOn(push, 'subscribe').mockRejectedValue(new Error('offline'));
    await varias.setVariable('topic_fans', true);
    await varias.setVariable('topic_usr_bo', true);
    await wait(1);
    subscribe.mockRestore();
    TestBed.inject(EventsService).publish('languageChanged');
    await wait(1);
    expect(topics()).toContain('fans');
    expect(topics()).not.toContain('usr_bo');
    await varias.setVariable('topic_fans', false);
    await wait(1);
    expect(topics()).not.toContain('fans');
  });

  // Values that are not strings, and a push without data, lead nowhere; the valid one acts at
  // exactly 3,000 ms.
  it('leads a tapped push to its screen and its scene', async () => {
    const pushLink = vi.spyOn(TestBed.inject(NavigationService), 'pushLink').mockResolvedValue();
    const scenes: unknown[] = [];
    TestBed.inject(EventsService).subscribe('ECH_downloadAndStartTutoring', scene => scenes.push(scene));
    push.tap({ routeLink: '/me', tutoringId: 'hlp_1' });
    push.tap({ routeLink: 7 });
    push.tap(null);
    await wait(2_999);
    expect(pushLink).not.toHaveBeenCalled();
    await wait(1);
    expect(pushLink.mock.calls).toEqual([['/me']]);
    expect(scenes).toEqual([{ sceneId: 'hlp_1', forceRestart: false, openOnStart: true }]);
  });
});
