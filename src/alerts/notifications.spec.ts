/*
 * Tests what NotificationsService plans on the phone, when it asks for permission and which toasts
 * it shows inside the app. The phone is a pretend one that records its plug-in calls; the helpers
 * replay these into what would still be shown and put that into short lines to compare. Time is
 * faked and starts at NOW, so nothing delayed happens until a test lets time pass with settle(). A
 * test that needs another permission or platform sets it before start(), which creates the
 * service.
 */
import { TestBed } from '@angular/core/testing';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { LocalNotifications } from '@capacitor/local-notifications';
import { NavController } from '@ionic/angular/nav-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { Message, Scene, SceneInfo } from '../engine/story-format';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { ScheduledNotification } from '../platform/phone/local-notifications';
import { forgetCalls, recordedCalls } from '../platform/phone/recorded';
import { DataService } from '../shell/data';
import { pretendPhone } from '../testing/phone';
import { NotificationsService } from './notifications';

/**
 * Has no time zone and is therefore read as local time. The tests compare only distances from it,
 * so they hold in any zone.
 */
const NOW = Date.parse('2026-01-05T10:00:00');
const MINUTE_MS = 60_000;
const SCENE: SceneInfo = { i: 'kst_1', stb: 'kst' };

/** What the phone will show, by number. A number that is used again replaces. */
function pending(): Map<number, ScheduledNotification> {
  const notifications = new Map<number, ScheduledNotification>();
  for (const { call, values } of recordedCalls('localNotifications')) {
    // Replays the calls in their order, so a number cancelled and then scheduled again counts as
    // pending. A replaced number keeps its place in the map, while one that was cancelled in
    // between moves to the end, and the expected lists depend on that.
    if (call === 'schedule') for (const next of values[0] as ScheduledNotification[]) notifications.set(next.id, next);
    if (call === 'cancel') for (const id of values[0] as number[]) notifications.delete(id);
  }
  return notifications;
}

/**
 * Leaves out the reminders, whose numbers start at 11110, and gives times in minutes after NOW. A
 * summary is listed without title and text.
 */
function announced(): string[] {
  return [...pending().values()]
    .filter(({ id }) => id < 11_110)
    .map(({ id, title, body, time, groupSummary }) => {
      const minutes = (time - NOW) / MINUTE_MS;
      return groupSummary ? `${id} summary in ${minutes}` : `${id} ${title}: ${body} in ${minutes}`;
    });
}

/**
 * An incoming message from Ana, unless told otherwise. The extra fields come last and win, so c:
 * undefined makes a message without a speaker.
 */
function aMessage(i: string, minutes: number, more: Partial<Message> = {}): Message {
  return {
    i,
    scn: SCENE.i,
    in: true,
    c: { i: 'ana', n: 'Ana' },
    t: `text ${i}`,
    at: NOW + minutes * MINUTE_MS,
    ...more,
  };
}

/**
 * Keyed by scene and message, as in kst_1_b.
 */
function queueOf(...messages: Message[]): Map<string, Message> {
  return new Map(messages.map(message => [`${message.scn}_${message.i}`, message]));
}

describe('NotificationsService', () => {
  // What the stubbed browser reports at the moment; answer is what the player will choose when
  // asked.
  let permission: NotificationPermission;
  let answer: NotificationPermission;
  const settle = (ms = 1) => vi.advanceTimersByTimeAsync(ms);

  beforeEach(async () => {
    permission = answer = 'granted';
    vi.stubGlobal(
      'Notification',
      class extends EventTarget {
        /**
         * A getter, so that a test can still change the permission after the stub is in place.
         */
        static get permission() {
          return permission;
        }
        static async requestPermission() {
          // Stores the answer as the new permission and returns it, as a real request would.
          return (permission = answer);
        }
      },
    );
    pretendPhone('android');
    // The plug-ins load their browser forms at the first call.
    await Promise.all([LocalNotifications.checkPermissions(), App.getState()]);
    // From here the clock moves only through settle(). The calls made while loading the plug-ins
    // are forgotten next, so that each test begins with an empty record.
    vi.useFakeTimers({ now: NOW });
    forgetCalls();
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  // Injecting creates the service, and settling gives its asynchronous start time to finish.
  async function start(): Promise<NotificationsService> {
    const notifications = TestBed.inject(NotificationsService);
    await settle();
    return notifications;
  }

  it('announces a batch a minute late, gathers it, and reminds of its latest message', async () => {
    const notifications = await start();
    await TestBed.inject(VariasService).setVariable('usr_gender', 'female');
    const batch = [
      aMessage('a', 0, { t_f: 'To her, [username]', t_m: 'To him', usn: true }),
      aMessage('b', 2, { t: 'What a view', img: true }),
      { ...aMessage('d', 0), d: true },
      aMessage('c', 1),
      { end: true, at: NOW },
    ];
    // Numbers are sums of character codes: a is 97, b 98, c 99, and the summary is 97 + 222 = 319.
    // Each time is the message's own plus one minute. The message marked d and the end entry are
    // not announced, and the placeholder goes together with its comma.
    await notifications.addMultiple(SCENE, batch, SCENE.i, new Map());
    expect(announced()).toEqual([
      '97 Ana: To her in 1',
      '98 Ana: Ana sent a photo in 3',
      '99 Ana: text c in 2',
      '319 summary in 1',
    ]);
    expect(pending().get(97)).toMatchObject({ group: SCENE.i, smallIcon: 'ic_stat_notification_icon' });
    const reminders = [0, 1, 2, 3, 4].map(index => pending().get(11_110 + index)!);
    expect(reminders.map(({ title }) => title)).toEqual(['Ana', 'Ana', 'Master Vuv:', 'Ana', 'Master Vuv:']);
    // The latest message is b at minute 2, although c stands after it in the batch. It is
    // announced at minute 3, and 183 is three hours after that.
    expect(reminders[0]).toMatchObject({ body: 'Ana sent a photo', time: NOW + 183 * MINUTE_MS });
  });

  it('speaks only for people, and tells of a wait behind which nobody speaks', async () => {
    const notifications = await start();
    // The stamp at minute 12 follows a wait, and after it comes only the player's own line, so it
    // is announced as a new message under the scene's person. The narration at 30 also follows a
    // wait, but Ana speaks half a minute later, and her message is announced instead.
    const batch = [
      aMessage('a', 0, { tmp: true, c: undefined, t: 'Tuesday, 22:41' }),
      aMessage('b', 12, { tmp: true, c: undefined, t: '05:14' }),
      aMessage('c', 12.2, { in: false, t: 'I say' }),
      aMessage('d', 30, { nar: true, c: undefined }),
      aMessage('e', 30.5),
    ];
    await notifications.addMultiple({ ...SCENE, sc: { i: 'tobin', n: 'Tobin' } }, batch, SCENE.i, new Map());
    expect(announced()).toEqual(['98 Tobin: New Message in 13', '101 Ana: text e in 31.5', '320 summary in 13']);
  });

  it('gives equal numbers to nobody, and each back to its owner', async () => {
    const notifications = await start();
    const other = { ...SCENE, i: 'kst_2' };
    // Both ids add up to 97 + 98 = 195, so the second takes 196. The same id in the other scene
    // finds both taken and gets 197, with 197 + 222 = 419 for its summary.
    await notifications.addMultiple(SCENE, [aMessage('ab', 1), aMessage('ba', 2)], SCENE.i, new Map());
    await notifications.addMultiple(other, [aMessage('ab', 3, { scn: other.i })], other.i, new Map());
    expect(announced()).toEqual([
      '195 Ana: text ab in 2',
      '196 Ana: text ba in 3',
      '417 summary in 2',
      '197 Ana: text ab in 4',
      '419 summary in 4',
    ]);
    notifications.cancel(SCENE.i, 'ab');
    notifications.cancel(other.i, 'ab');
    await notifications.addMultiple(other, [aMessage('ab', 5, { scn: other.i })], other.i, new Map());
    expect(announced()).toEqual(['196 Ana: text ba in 3', '195 Ana: text ab in 6', '417 summary in 6']);
  });

  it('withdraws on return what was delivered while the app was away, but not what was planned anew', async () => {
    const notifications = await start();
    await notifications.addMultiple(SCENE, [aMessage('a', 1), aMessage('b', 2)], SCENE.i, new Map());
    // The test environment does not hide its page by itself, so the property is faked and the
    // event sent by hand.
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    document.dispatchEvent(new Event('visibilitychange'));
    notifications.cancel(SCENE.i, 'a');
    notifications.cancel(SCENE.i, 'b');
    await notifications.addMultiple(SCENE, [aMessage('b', 9)], SCENE.i, new Map());
    // While the app is hidden, cancelling leaves what the phone has untouched.
    expect(announced()).toContain('97 Ana: text a in 2');
    hidden.mockReturnValue(false);
    document.dispatchEvent(new Event('visibilitychange'));
    await settle();
    // On return 97 and the old summary 319 go. But 98 was planned anew in the meantime, under the
    // same number, and has to survive; its new summary is 98 + 222 = 320.
    expect(announced()).toEqual(['98 Ana: text b in 10', '320 summary in 10']);
  });

  it('announces on a late permission only what still waits', async () => {
    permission = 'default';
    const ask = vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(true);
    const notifications = await start();
    const [delivered, moved, overdue] = [aMessage('a', 1), aMessage('b', 60), aMessage('c', -1)];
    // The queue holds what still waits, and it decides. Message a is missing from it, b has moved
    // from minute 60 to 5, and c is already past. So only b is announced, at 5 + 1 = 6.
    const queue = queueOf({ ...moved, at: NOW + 5 * MINUTE_MS }, overdue);
    await notifications.addMultiple(SCENE, [delivered, moved, overdue], SCENE.i, queue);
    expect(announced()).toEqual([]);

    await notifications.askForNotifications(false);
    await settle();
    // The question comes from the app's own dialog, which is mocked to agree. The system's request
    // after it is answered by the stub with granted.
    expect(ask.mock.lastCall![0]).toMatchObject({ no: 'Not now', yes: 'Yes please' });
    expect(announced()).toEqual(['98 Ana: text b in 6', '320 summary in 6']);
    expect(await TestBed.inject(DataService).getVariable('ach_notifications')).toBe(true);
  });

  it('asks for nothing in a browser, which shows nothing later', async () => {
    vi.mocked(Capacitor.getPlatform).mockReturnValue('web');
    permission = 'default';
    const ask = vi.spyOn(TestBed.inject(Ask), 'confirm');
    const notifications = await start();
    await notifications.askForNotifications(true);
    expect(ask).not.toHaveBeenCalled();
  });

  // Each flag says whether a request is acute. After a request that was not acute, one that is may
  // still ask once more; after an acute one neither kind does. The player declines every time, so
  // the permission stays undecided throughout.
  it.each([
    [[false, false], 1],
    [[false, true], 2],
    [[true, false, true], 1],
  ])('asks, when asked to in the order %j, %i times', async (asks, times) => {
    permission = 'default';
    const ask = vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(false);
    const notifications = await start();
    for (const acute of asks) await notifications.askForNotifications(acute);
    expect(ask).toHaveBeenCalledTimes(times);
  });

  // An acute request would normally be the last, as the table above shows, but askAnew() does not
  // heed that.
  it('asks again when the player wants it, whatever was asked before', async () => {
    permission = 'default';
    const ask = vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValue(false);
    const notifications = await start();
    await notifications.askForNotifications(true);
    await notifications.askAnew(false);
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it('reminds of a decision with the last line, but never with a placeholder', async () => {
    const notifications = await start();
    // The placeholder cannot be quoted, so the standard text stands in, though Ana is still named.
    // In the third case the last line is the player's own, and the reminder then names the scene's
    // person.
    await notifications.remindDecision(SCENE, aMessage('a', 0, { t: 'Hi [username]', usn: true }));
    expect(pending().get(11_110)).toMatchObject({ title: 'Ana', body: 'New Message' });
    await notifications.remindDecision(SCENE, aMessage('a', 0));
    expect(pending().get(11_110)).toMatchObject({ title: 'Ana', body: 'text a' });
    await notifications.remindDecision({ ...SCENE, sc: { i: 'tobin', n: 'Tobin' } }, aMessage('a', 0, { in: false }));
    expect(pending().get(11_110)).toMatchObject({ title: 'Tobin', body: 'New Message' });
    // Without this the reminders planned above would still count as pending.
    forgetCalls();
    await notifications.remindDecision({ ...SCENE, i: 'hlp_sog_1' }, aMessage('a', 0));
    expect(pending().size).toBe(0);
  });

  it("leaves it to the helper to remind of a story for two while it is the friend's turn", async () => {
    const notifications = await start();
    await notifications.remindDecision(SCENE, aMessage('a', 0));
    await notifications.waitForFriend();
    // Of the five reminders, the three in Ana's name are withdrawn and the helper's two remain.
    expect([...pending().values()].map(({ title }) => title)).toEqual(['Master Vuv:', 'Master Vuv:']);
  });

  describe('the toast of a received message', () => {
    const scene: Scene = { info: SCENE, messages: [] };
    let create: ReturnType<typeof vi.fn>;

    beforeEach(() => {
      // Stands in for a toast that closes by itself two seconds after it is asked about its
      // dismissal. Tests that expect a second toast have to let that time pass.
      create = vi.fn(async () => ({
        present() {},
        onDidDismiss: () => new Promise(closed => setTimeout(closed, 2_000)),
      }));
      vi.spyOn(TestBed.inject(ToastController), 'create').mockImplementation(create as never);
    });

    // No toast comes for the chat that is open, but one does for another chat. The simulation and
    // mockup pages get none at all.
    it.each([
      ['chat', SCENE.i, 0],
      ['chat', 'kst_2', 1],
      ['simulation', '', 0],
      ['mockup', '', 0],
      ['applets', '', 1],
    ])('on the page %s %s comes %i times', async (page, sceneId, times) => {
      const notifications = await start();
      Object.assign(TestBed.inject(DataService), { page_main: page, page_sceneId: sceneId });
      notifications.toast(scene, aMessage('a', 0));
      await settle(400);
      expect(create).toHaveBeenCalledTimes(times);
    });

    // The limit is 15 characters. The cat takes two code units, the 15th and 16th, and is dropped
    // whole instead of being cut in half. The name is filled in before measuring, so the 17
    // characters of the last text become 12 and stay uncut. Its $& would repeat the matched
    // placeholder if it were used as a plain replacement string, and must appear as typed.
    it.each([
      ['Fifteen letters', 'Fifteen letters'],
      ['Sixteen letters!', 'Sixteen letters...'],
      ['Look, a lovely🐈', 'Look, a lovely...'],
      ['Hi [username], ok', 'Hi $& Bo, ok'],
    ])('says of "%s" "%s"', async (text, said) => {
      const notifications = await start();
      await TestBed.inject(VariasService).setVariable('usr_name', '$& Bo');
      notifications.toast(scene, aMessage('a', 0, { t: text, usn: true }));
      await settle(400);
      expect(create).toHaveBeenCalledWith(expect.objectContaining({ header: 'Ana', message: said }));
    });

    it('comes once for each chat, one after the other, and only for what people say', async () => {
      const notifications = await start();
      const other: Scene = { info: { ...SCENE, i: 'kst_2' }, messages: [] };
      // All eleven come before any toast shows, so only the last is told. In the other chat the
      // time stamp and the player's own line must not take the place of b.
      for (let nr = 1; nr <= 11; nr++) notifications.toast(scene, aMessage(`a${nr}`, 0));
      notifications.toast(other, aMessage('b', 0, { scn: 'kst_2' }));
      notifications.toast(other, aMessage('Tuesday, 22:41', 0, { scn: 'kst_2', tmp: true }));
      notifications.toast(other, aMessage('me', 0, { scn: 'kst_2', in: false }));
      const told = () => create.mock.calls.map(([{ message }]) => message);
      await settle(400);
      expect(told()).toEqual(['text a11']);
      // The first toast has closed by now, which lets the second one come.
      await settle(2_000);
      expect(told()).toEqual(['text a11', 'text b']);
      // A chat whose toast has already been shown gets a new one, at the end of the line.
      notifications.toast(scene, aMessage('a12', 0));
      await settle(4_000);
      expect(told()).toEqual(['text a11', 'text b', 'text a12']);
    });

    it('is left out when its code does not come, and holds up no other', async () => {
      const notifications = await start();
      create.mockRejectedValueOnce(new TypeError('Failed to fetch dynamically imported module'));
      notifications.toast(scene, aMessage('a', 0));
      notifications.toast({ info: { ...SCENE, i: 'kst_2' }, messages: [] }, aMessage('b', 0, { scn: 'kst_2' }));
      await settle(400);
      // Text a is listed because its creation was attempted. Text b follows within the same 400
      // milliseconds, as there is no toast whose closing it would have to wait for.
      expect(create.mock.calls.map(([{ message }]) => message)).toEqual(['text a', 'text b']);
    });

    it('opens the chat above the applet that was used last', async () => {
      const notifications = await start();
      const navigation = TestBed.inject(NavController);
      const root = vi.spyOn(navigation, 'navigateRoot').mockResolvedValue(true);
      const forward = vi.spyOn(navigation, 'navigateForward').mockResolvedValue(true);
      notifications.toast(scene, aMessage('a', 0));
      await settle(400);
      // Taps the toast's second button. The applet of the scene's story becomes the root and the
      // chat goes on top, so that going back from the chat leads to the applet.
      create.mock.calls[0][0].buttons[1].handler();
      await settle(400);
      expect(root).toHaveBeenCalledWith('/applets/feed/kst');
      expect(forward).toHaveBeenCalledWith('/chat/', {
        queryParams: expect.objectContaining({ sceneId: SCENE.i, progNext: 'true', viaHistory: 'false' }),
      });
    });
  });
});
