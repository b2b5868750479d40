/*
 * Runs the real page of a feed against a backend that holds its documents in memory, and checks
 * what the player reads and which chats open. The helper open builds everything anew for a test:
 * documents, stored variables, recorded alerts and a spy in place of the navigation to a chat.
 * Tests then tap buttons by their text, and may cut the connection or ship further documents in
 * between. Since the page works on without being awaited, settle has to come between an action and
 * what is expected of it.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { StoredBeat } from '../engine/beats';
import { FeedService } from '../engine/feed';
import { VarValue } from '../engine/story-format';
import { says, sceneOf } from '../engine/testing/tiny-stories';
import { VariasService } from '../shell/variables/varias';
import { ENGLISH } from '../localization/english';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { VibrationService } from '../shell/vibration';
import { goTo } from '../testing/address';
import { DocumentsByPath, TestBackend, testBackend } from '../testing/backend';
import { FeedAppletPage } from './feed-applet-page';

interface Alert {
  subHeader: string;
  message: string;
  buttons: { text: string; handler?: () => void }[];
}

/**
 * Builds the stored document of one beat under its path. The names follow from prog: 100 gives the
 * beat b100, the scene s100, the contact c100 and the label Anna 100. Beats therefore belong to
 * different contacts unless more sets the same cid.
 */
const beat = (feed: string, prog: number, more: Partial<StoredBeat> = {}): DocumentsByPath => {
  const stored = {
    i: `b${prog}`,
    prog,
    prj: feed,
    scn: `s${prog}`,
    cid: `c${prog}`,
    n: `Anna ${prog}`,
    msgs: 2,
    ...more,
  };
  // The path uses the id after more was applied, so document and path agree even if a test changes
  // i.
  return { [`feed/${feed}/beats/public/EN/${stored.i}`]: stored };
};
/**
 * The chat that a beat of the same prog leads to. Without it the beat is listed but cannot be
 * opened.
 */
const scene = (feed: string, prog: number): DocumentsByPath => ({
  [`cugc/echoes/echoes/${feed}/echoes/s${prog}/langs/EN`]: sceneOf({ i: `s${prog}` }, says('Hi')),
});

describe('the page of a feed', () => {
  let backend: TestBackend;
  let fixture: ComponentFixture<FeedAppletPage>;
  let alerts: Alert[];
  let openChat: ReturnType<typeof vi.fn>;

  // The order matters: the providers must be set before anything is injected, and address, spy and
  // variables must be ready before the component is created, because its constructor already reads
  // the feed id and starts to load.
  const open = async (feedId: string, documents: DocumentsByPath, variables: Record<string, VarValue> = {}) => {
    alerts = [];
    backend = testBackend({ documents });
    const overlays = {
      hasAlert: () => false,
      createAlert: async (alert: Alert) => {
        alerts.push(alert);
        // The alert never reports that it was dismissed, so whatever waits for that stays pending.
        // Tests press a button by calling its handler themselves.
        return { present: async () => {}, onDidDismiss: () => new Promise(() => {}) };
      },
      createLoading: async () => ({ present: async () => {}, dismiss: async () => {} }),
    };
    TestBed.configureTestingModule({
      providers: [...backend.providers, { provide: Overlays, useValue: overlays }],
    });
    await goTo({}, { feedId });
    openChat = vi.spyOn(TestBed.inject(NavigationService), 'openChat').mockResolvedValue() as never;
    for (const [key, value] of Object.entries(variables)) await TestBed.inject(VariasService).setVariable(key, value);
    fixture = TestBed.createComponent(FeedAppletPage);
    await settle();
  };
  afterEach(() => vi.restoreAllMocks());

  // First lets the backend come to rest, then Angular, so that the rows made from the last answers
  // are in the document.
  const settle = async () => {
    await backend.quiet();
    await fixture.whenStable();
  };
  // Asks the document anew at each call, as rows are replaced while the feed changes.
  const all = (selector: string) => [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
  const text = () => fixture.nativeElement.textContent.replace(/\s+/g, ' ');
  // Takes the first button whose text contains the label, so a label must be distinct enough: Anna
  // would also find Anna 200.
  const tap = async (label: string) => {
    all('button')
      .find(button => button.textContent.includes(label))!
      .click();
    await settle();
  };

  // Of the beats before 400, those at 100 and 200 share the contact anna, while 300 belongs to
  // c300. The nearest one of the same contact counts, hence s200 and neither s300 nor s100.
  it('opens the chat of a beat under the last lines of the same contact', async () => {
    const withAnna = { cid: 'anna', n: 'Anna' };
    const [first, second] = [beat('tale', 100, withAnna), beat('tale', 200, withAnna)];
    const beats = [first, second, beat('tale', 300), beat('tale', 400, { ...withAnna, n: 'Anna again' })];
    await open('tale', Object.assign(scene('tale', 400), ...beats), { sys_prog_tale: 400 });
    await tap('Anna again');
    expect(openChat).toHaveBeenCalledExactlyOnceWith('s400', { historySourceSceneId: 's200' });
  });

  it('says when a chat is missing, opens it once it is there, and keeps the progress', async () => {
    await open('tale', beat('tale', 100));
    await tap('Anna');
    expect([alerts.length, openChat.mock.calls.length]).toEqual([1, 0]);

    // The last button of the alert tries again. The chat has arrived by then, so it opens without
    // a second alert, and the progress stands at the 100 of the opened beat.
    backend.ship({ ...beat('tale', 100), ...scene('tale', 100) });
    alerts[0].buttons.at(-1)!.handler!();
    await settle();
    expect([alerts.length, openChat.mock.calls.length]).toEqual([1, 1]);
    expect(await TestBed.inject(VariasService).getVariable('sys_prog_tale')).toBe(100);
  });

  it('blames the connection for a chat that does not open only if it is gone', async () => {
    const { refused_other, feed_chatMissing_b } = ENGLISH;
    // This scene exists but has no lines, so the chat fails although the backend answers. The
    // first message therefore does not speak of the connection; the second, after the cut, does.
    const broken = { 'cugc/echoes/echoes/tale/echoes/s100/langs/EN': sceneOf({ i: 's100' }) };
    await open('tale', { ...beat('tale', 100), ...broken });
    await tap('Anna');
    backend.cut();
    alerts[0].buttons.at(-1)!.handler!();
    await settle();
    expect(alerts.map(({ message }) => message)).toEqual([refused_other, feed_chatMissing_b]);
  });

  it('asks for a newer app where a beat needs one', async () => {
    // The two numbers lie on either side of the limit: 110020 still opens, 110021 asks for an
    // update. The refused beat is tapped first, which shows that it does not stand in the way of
    // the other.
    const beats = { ...beat('tale', 100, { vc: 110_020 }), ...beat('tale', 200, { vc: 110_021 }) };
    await open('tale', { ...beats, ...scene('tale', 100), ...scene('tale', 200) }, { sys_prog_tale: 200 });
    const ask = vi.spyOn(TestBed.inject(NavigationService), 'presentAlert').mockResolvedValue();
    await tap('Anna 200');
    expect([ask.mock.calls.length, openChat.mock.calls.length]).toEqual([1, 0]);
    await tap('Anna 100');
    expect([ask.mock.calls.length, openChat.mock.calls.length]).toEqual([1, 1]);
  });

  it('says why there is nothing, and tries again', async () => {
    const { feed_empty, feed_unreachable, tryAgain } = ENGLISH;
    await open('tale', {});
    expect(text()).toContain(feed_empty);
    // An empty feed and one that cannot be reached give different texts, though both offer the
    // same button. The beat is shipped before the connection returns, so the next try finds it.
    backend.cut();
    await tap(tryAgain);
    expect(text()).toContain(feed_unreachable);
    backend.ship(beat('tale', 100));
    backend.restore();
    await tap(tryAgain);
    expect(text()).not.toContain(tryAgain);
    expect(text()).toContain('Anna 100');
  });

  it('comes as soon as there is a connection again', async () => {
    await open('tale', {});
    backend.cut();
    dispatchEvent(new Event('offline'));
    await tap(ENGLISH.tryAgain);
    expect(text()).toContain(ENGLISH.feed_unreachable);
    backend.ship(beat('tale', 100));
    backend.restore();
    // Nobody taps here: the page itself loads again once it learns of the connection. As no helper
    // waits for that, the text is polled.
    dispatchEvent(new Event('online'));
    await vi.waitFor(() => expect(text()).toContain('Anna 100'));
  });

  it('tells that its authors have withdrawn the story', async () => {
    // The feed document is there but says l: false, which must not be mistaken for an empty feed
    // or a lost connection.
    await open('tale', { 'cugc/feeds/feeds/tale': { ty: 'feed', ugc: true, l: false } });
    await TestBed.inject(LocalizationService).complete();
    await settle();
    expect(text()).toContain(ENGLISH.ugc_currently_offline);
  });

  it('offers to try again after a failure that nobody expected', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // The spy sits on the prototype because the page calls getFeed while it is being created. Only
    // the first call fails; the tap on the button reaches the real method. The console is silenced
    // since the page logs the error.
    vi.spyOn(FeedService.prototype, 'getFeed').mockRejectedValueOnce(new TypeError());
    await open('tale', beat('tale', 100));
    expect(text()).toContain(ENGLISH.feed_unreachable);
    await tap(ENGLISH.tryAgain);
    expect(text()).toContain('Anna 100');
  });

  it('lets the player ask again for earlier chats that did not come', async () => {
    const { loadMore } = ENGLISH;
    // Sixty beats from 100 to 6000, with the player at 2000. The one at 900 is too far back to
    // come with the first load, so it shows whether earlier chats were fetched.
    const beats = Array.from({ length: 60 }, (_, step) => beat('tale', step * 100 + 100));
    await open('tale', Object.assign({}, ...beats), { sys_prog_tale: 2000 });
    expect(text()).not.toContain('Anna 900 ');
    const tell = vi.spyOn(TestBed.inject(SignalService), 'alertNoConnection').mockReturnValue();
    backend.cut();
    await tap(loadMore);
    // The failed attempt tells the player once and leaves the button in place, so the second tap
    // can succeed. The button is still there after that, for chats that are earlier yet.
    expect(tell).toHaveBeenCalledOnce();
    backend.restore();
    await tap(loadMore);
    expect(text()).toContain('Anna 900 ');
    expect(text()).toContain(loadMore);
  });

  it('draws of a long story only what the player is near', async () => {
    const beats = Array.from({ length: 300 }, (_, nr) => ({
      [`cugc/feeds/feeds/own/beats/b${nr}`]: {
        i: `b${nr}`,
        prog: nr * 100,
        scn: `s${nr}`,
        cid: `c${nr}`,
        n: `No ${nr}`,
      },
    }));
    const story = { 'cugc/feeds/feeds/own': { ty: 'feed', ugc: true, l: true } };
    let comeNear = (_: object[]) => {};
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(listener: typeof comeNear) {
          comeNear = listener;
        }
        observe() {}
        unobserve() {}
        disconnect() {}
      },
    );
    // The progress equals the last beat, 299 times 100, so the whole story has been reached and
    // only the limit on drawn rows keeps the number below 50.
    await open('own', Object.assign(story, ...beats), { sys_prog_own: 29_900 });
    const rows = () => all('app-feed-chat-row').length;
    const first = rows();
    expect(first).toBeLessThan(50);
    // A report that the end is out of sight must not draw more; the next one, with the end in
    // sight, must.
    comeNear([{ isIntersecting: false }]);
    await settle();
    expect(rows()).toBe(first);
    comeNear([{ isIntersecting: true }]);
    await settle();
    expect(rows()).toBeGreaterThan(first);
    // The restoreAllMocks in afterEach does not undo a stubbed global, so this is done here.
    vi.unstubAllGlobals();
  });

  // The limit itself is not enough: 500 steps show no way to the legacy story, 501 do. With the
  // same 501 steps another feed does not offer it.
  it.each([
    ['kst', 500, false],
    ['kst', 501, true],
    ['shb', 501, false],
  ])('leads from %s to the legacy story after %i steps there: %s', async (feedId, sys_prog_lkh, leads) => {
    await open(feedId, {}, { sys_prog_lkh });
    expect(text().includes(ENGLISH.feed_legacyKestrine)).toBe(leads);
  });

  // Two taps must give exactly two clicks. A control that answered for itself as well as through
  // the page would make it three or more.
  it('lets each control be felt once, those for makers too', async () => {
    await open('tale', beat('tale', 100), { dev_debugMode: true, sys_prog_tale: 100 });
    const click = vi.spyOn(TestBed.inject(VibrationService), 'click').mockResolvedValue();
    await tap('Progress');
    expect(text()).toContain('Set progress');
    await tap('Anna');
    expect(click).toHaveBeenCalledTimes(2);
  });

  it('shows the page in the next language, for makers who are not typing', async () => {
    const preview = vi.spyOn(LocalizationService.prototype, 'loadPreviewDictionary').mockResolvedValue();
    // Tells whether the page took the key for itself. Listeners run during dispatchEvent, so the
    // answer is known at once, even though the language changes later.
    const press = (options: KeyboardEventInit = {}, target: Element = document.body) => {
      const event = new KeyboardEvent('keydown', { key: 'l', bubbles: true, cancelable: true, ...options });
      target.dispatchEvent(event);
      return event.defaultPrevented;
    };
    await open('tale', {});
    expect(press()).toBe(false);
    await TestBed.inject(VariasService).setVariable('dev_screenshotMode', true);
    const field = document.body.appendChild(document.createElement('input'));
    // Typing in a field and a key held down are left alone; a small and a capital L both count.
    // The two presses taken move on one language each, to ES and then FR.
    expect([press({}, field), press({ repeat: true }), press(), press({ key: 'L' })]).toEqual([
      false,
      false,
      true,
      true,
    ]);
    await settle();
    expect(preview.mock.calls).toEqual([['ES'], ['FR']]);
    // The document is shared by the tests of this file, so the field must not stay behind.
    field.remove();
  });
});
