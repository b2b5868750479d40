/*
 * Plays returns to the app against a faked clock, faked notices and faked alerts. `place` sets the
 * notices and creates the service, `comeBack` sets off its check, and `shown` collects each alert
 * that opens. A test then answers or closes alerts and comes back again to see which notices
 * return.
 */
import { TestBed } from '@angular/core/testing';
import { App } from '@capacitor/app';
import { Device } from '@capacitor/device';
import { AlertController } from '@ionic/angular/alert-controller';
import { ServerNotice } from '../engine/catalogue';
import { MetaService } from '../engine/meta';
import { IabService } from '../shell/iab';
import { InstanceService } from '../shell/instance';
import { pretendPhone } from '../testing/phone';
import { PushService } from './server-notices';

/**
 * In seconds, as notices hold their times. The clock below counts milliseconds, hence `NOW *
 * 1_000`.
 */
const NOW = 1_800_000_000;
const at = (seconds: number) => ({ seconds, nanoseconds: 0 });

/**
 * Complete and open by default, nine seconds to either side of `NOW`. `more` is spread last, so an
 * `undefined` in it takes a field away.
 */
function aNotice(id: string, more: Partial<ServerNotice> = {}): ServerNotice {
  return { i: id, h: id, m: 'Read this', a: 'link', d: 'https://a.example', f: at(NOW - 9), t: at(NOW + 9), ...more };
}

describe('PushService', () => {
  /** The alerts in their order, with a way to answer and to close each. */
  let shown: { subHeader: string; press: (button: number) => void; close: () => void }[];
  const headings = () => shown.map(({ subHeader }) => subHeader);

  beforeEach(async () => {
    shown = [];
    pretendPhone('android');
    // The plug-ins load their browser forms at the first call.
    await Promise.all([App.getState(), Device.getInfo()]);
    vi.useFakeTimers({ now: NOW * 1_000 });
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(false);
    // `onDidDismiss` stays pending until the test presses or closes, so an alert stays open across
    // several returns. `close` runs no handler, which is how an alert goes away without a choice.
    vi.spyOn(TestBed.inject(AlertController), 'create').mockImplementation((async (options: never) => {
      const { subHeader, buttons } = options as { subHeader: string; buttons: { handler(): void }[] };
      const closed = Promise.withResolvers<void>();
      const press = (button: number) => {
        buttons[button].handler();
        closed.resolve();
      };
      shown.push({ subHeader, press, close: () => closed.resolve() });
      return { present: async () => {}, onDidDismiss: () => closed.promise };
    }) as never);
  });
  afterEach(() => vi.restoreAllMocks());

  async function place(notices: Record<string, unknown>): Promise<void> {
    vi.spyOn(TestBed.inject(MetaService), 'getNotifications').mockResolvedValue(notices);
    // The constructor merely registers its listener, and the millisecond lets that settle. Notices
    // are fetched at the first return.
    TestBed.inject(PushService);
    await vi.advanceTimersByTimeAsync(1);
  }

  async function comeBack(): Promise<void> {
    // What was answered has been heard.
    await vi.advanceTimersByTimeAsync(1);
    // Advancing the timers has moved the clock too. Set back to exactly `NOW`, the cases that
    // start or end at `NOW` meet the boundary itself.
    vi.setSystemTime(NOW * 1_000);
    document.dispatchEvent(new Event('visibilitychange'));
    await vi.advanceTimersByTimeAsync(1);
  }

  it('shows what is meant for this phone and for everybody, until it is answered', async () => {
    await place({ ios: aNotice('apple'), android: aNotice('robot'), general: aNotice('all') });
    const open = vi.spyOn(TestBed.inject(IabService), 'create').mockReturnValue();
    await comeBack();
    await comeBack();
    expect(headings()).toEqual(['robot', 'all']);
    shown[0].close();
    shown[1].press(1);
    await comeBack();
    expect(open).toHaveBeenCalledWith('https://a.example');
    // "robot" was closed without a choice and returns; "all" was answered and does not.
    expect(headings()).toEqual(['robot', 'all', 'robot']);
    shown[2].press(0);
    await comeBack();
    expect(shown).toHaveLength(3);
  });

  it.each([
    ['that starts now', { f: at(NOW) }],
    ['that ends now', { t: at(NOW) }],
    ['without an end', { t: undefined }],
    ['without a message', { m: undefined }],
    ['whose link leads nowhere', { d: '' }],
    ['about a story that the build lacks', { h: 'The Driftglass' }],
  ])('passes over a notice %s', async (_name, more) => {
    Object.assign(TestBed.inject(InstanceService), { liberty: true });
    await place({ general: aNotice('all', more), android: aNotice('The driftglass') });
    await comeBack();
    // The second heading differs in one small letter and still shows. It also proves that the
    // check ran to its end, so the other notice was really passed over.
    expect(headings()).toEqual(['The driftglass']);
  });
});
