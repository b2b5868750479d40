/*
 * Checks what `TelemetryService` passes on, at its two exits. Analytics events are read back from
 * the recorded calls of the native plug-in, while counts end in a mock that takes the place of
 * `Functions`. Events pass through timers and promises, so those tests must let time go by before
 * they look; counts reach the mock at once and need no waiting.
 */
import { TestBed } from '@angular/core/testing';
import { Device } from '@capacitor/device';
import { ConsentPlatform } from '../platform/consent/consent-platform';
import { Functions } from '../platform/functions';
import { forgetCalls, recordedCalls } from '../platform/phone/recorded';
import { pretendPhone } from '../testing/phone';
import { TelemetryService } from './telemetry';

describe('TelemetryService', () => {
  const get = vi.fn(async () => ({ status: 200, data: null }));

  beforeEach(async () => {
    // The plug-in loads its browser form at the first call.
    await Device.getInfo();
    // Comes after `getInfo`, so that nothing recorded during that warm-up shows up in a test's
    // expectations.
    forgetCalls();
    // One mock serves the whole suite, so calls left from an earlier test would be compared too.
    get.mockClear();
    TestBed.configureTestingModule({ providers: [{ provide: Functions, useValue: { get, call: get } }] });
  });
  afterEach(() => vi.restoreAllMocks());

  it('reports a message once, and says whether its pause was awaited or skipped', async () => {
    pretendPhone('android');
    vi.useFakeTimers();
    await TestBed.inject(ConsentPlatform).choose({ 4: true });
    const telemetry = TestBed.inject(TelemetryService);
    const receive = async (i: string, p?: number) => {
      telemetry.logEvent('message_received', { message: { i, p } });
      // Half a second is within the settling time, so the second report cancels the first one's
      // timer. The message goes out 1,000 ms after the second report, at 1,500 ms.
      await vi.advanceTimersByTimeAsync(500);
      telemetry.logEvent('message_received', { message: { i, p } });
      await vi.advanceTimersByTimeAsync(1_000);
    };
    await receive('a', 5);
    telemetry.logEvent('pause_skipped', { messageId: 'b' });
    await receive('b', 5);
    await receive('c');
    telemetry.logEvent('episode_kst-1.start');
    // This event has no settling time, but `send` awaits consent and platform first; advancing by
    // zero lets those steps finish.
    await vi.advanceTimersByTimeAsync(0);

    const events = recordedCalls('nativeAnalytics').filter(({ call }) => call === 'logEvent');
    expect(events.map(({ values }) => values)).toEqual([
      ['pause_awaited', { messageId: 'a', pause: 5 }],
      ['message_received', { messageId: 'a', pause: 5, skipped: false }],
      ['pause_skipped', { messageId: 'b' }],
      ['message_received', { messageId: 'b', pause: 5, skipped: true }],
      ['message_received', { messageId: 'c', pause: undefined, skipped: false }],
      ['episode_kst_1_start', {}],
    ]);
  });

  it('logs nothing without consent', async () => {
    const telemetry = TestBed.inject(TelemetryService);
    telemetry.logEvent('theme_changed');
    await new Promise(resolve => setTimeout(resolve));
    expect(recordedCalls()).toEqual([]);
  });

  it('counts once where it is asked to, and leaves out trial levels', () => {
    const telemetry = TestBed.inject(TelemetryService);
    telemetry.verify('session');
    telemetry.verify('session');
    // With `once`, the first call leaves a mark in `localStorage` and the second stops there.
    // `session` passes no such flag and is sent twice.
    telemetry.verify('ref_post', true);
    telemetry.verify('ref_post', true);
    telemetry.cugcOnce('start', 'p1');
    telemetry.cugcOnce('start', 'p1');
    telemetry.cugcOnce('complete', 'p1');
    telemetry.testPlay = true;
    telemetry.verify('minigame_won');
    expect(get.mock.calls).toEqual([
      ['verify', { id: 'session' }],
      ['verify', { id: 'session' }],
      ['verify', { id: 'ref_post' }],
      ['cugc_start', { cat: 'feed', id: 'p1' }],
      ['cugc_complete', { cat: 'feed', id: 'p1' }],
    ]);
  });
});
