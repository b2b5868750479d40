/**
 * Keeps the story moving while the app is closed: the phone announces messages, and push messages reach it. The work is
 * in `announcements.ts`, `message-toast.ts` and `push-registration.ts`; here the player is asked for the permission.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Platform } from '@ionic/angular/platform';
import { Message, Scene, SceneInfo } from '../engine/story-format';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { askNotificationPermission, notificationPermission, showLater } from '../platform/phone/local-notifications';
import { PushMessaging } from '../platform/phone/push-messaging';
import { DataService } from '../shell/data';
import { DeviceService } from '../shell/device';
import { EventsService } from '../platform/events';
import { IabService } from '../shell/iab';
import { NavigationService } from '../shell/navigation';
import { AnnouncedBeat, Announcements, WaitingMessages } from './announcements';
import { MessageToast } from './message-toast';
import { convertToNumericId } from './notification-numbers';
import { PushRegistration } from './push-registration';
import { PlannedEntry } from './worth-announcing';

const REGISTER_AFTER_MS = 20_000;
const FOLLOW_TAP_AFTER_MS = 3_000;

/** What a push says of where its tap leads. */
interface PushPayload {
  routeLink?: unknown;
  /** A scene that is started and opened. */
  tutoringId?: unknown;
}

@Injectable({ providedIn: 'root' })
export class NotificationsService {
  private readonly data = inject(DataService);
  private readonly device = inject(DeviceService);
  private readonly events = inject(EventsService);
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;
  private readonly push = inject(PushMessaging);
  private readonly announcements = inject(Announcements);
  private readonly messageToast = inject(MessageToast);
  private readonly registration = inject(PushRegistration);

  /** In this run of the app the player has been asked, and has been asked at a moment that matters. Either may be reset. */
  session_askForNotifications = false;
  session_acuteAskForNotifications = false;

  constructor() {
    const destroyed = inject(DestroyRef);
    // A browser reports a hidden page as a pause, too.
    const listeners = [
      App.addListener('pause', () => this.announcements.pause()),
      App.addListener('resume', () => this.announcements.resume()),
    ];
    destroyed.onDestroy(() => listeners.forEach(listener => void listener.then(({ remove }) => remove())));
    destroyed.onDestroy(this.push.onTap(data => this.openPush(data)));
    this.events.subscribe('linesPlanned', ({ info, plan, waiting }) => this.addMultiple(info, plan, info.i, waiting));
    this.events.subscribe('lineWithdrawn', ({ sceneId, messageId }) => this.cancel(sceneId, messageId));
    this.events.subscribe('lineArrived', ({ scene, message }) => this.toast(scene, message));
    void inject(Platform)
      .ready()
      .then(() => this.start());
  }

  /** The engine hands over each batch of messages that it queues. */
  addMultiple(
    sceneInfo: SceneInfo,
    messages: readonly PlannedEntry[],
    group: string,
    queue: WaitingMessages,
  ): Promise<void> {
    return this.announcements.addMultiple(sceneInfo, messages, group, queue);
  }

  /** A message has left the queue. */
  cancel(sceneId: string, messageId: string | null | undefined): void {
    this.announcements.cancel(sceneId, messageId);
  }

  /** A decision waits for the player. */
  remindDecision(sceneInfo: SceneInfo, message?: Partial<Message> | null): Promise<void> {
    return this.announcements.remindDecision(sceneInfo, message);
  }

  /** The player has answered, and waits for the friend with whom they share the story. */
  waitForFriend(): Promise<void> {
    return this.announcements.waitForFriend();
  }

  /** A message has been delivered while the app is open. */
  toast(scene: Scene, message: Message): void {
    this.messageToast.toast(scene, message);
  }

  convertToNumericId = convertToNumericId;
  setFeedWaitOver = (beat: AnnouncedBeat | null, at: number) => this.announcements.setFeedWaitOver(beat, at);
  setFeedUnlock = (beat: AnnouncedBeat | null, at: number) => this.announcements.setFeedUnlock(beat, at);
  cancelFeedWaitOver = (beat: AnnouncedBeat | null) => this.announcements.cancelFeed(beat);
  cancelFeedUnlock = (beat: AnnouncedBeat | null) => this.announcements.cancelFeed(beat);

  // The app's icon shows no number.
  setBadge(_count: number): void {}
  clearBadge(): void {}

  /** Asks once in a run of the app, and once more when it is acute. */
  async askForNotifications(acute: boolean): Promise<void> {
    // A browser shows nothing while the app is closed.
    if (!(await this.device.isPhone())) return;
    if (this.session_acuteAskForNotifications || (this.session_askForNotifications && !acute)) return;
    this.session_askForNotifications = true;
    if (acute) this.session_acuteAskForNotifications = true;

    const permission = await notificationPermission();
    if (permission === 'granted') await this.accomplish();
    else if (permission) void this.presentAsk();
  }

  /** It is the player who asks now: that they have been asked before doesn't count. An acute ask still comes only once. */
  askAnew(acute: boolean): Promise<void> {
    this.session_askForNotifications = false;
    if (!acute) this.session_acuteAskForNotifications = false;
    return this.askForNotifications(acute);
  }

  async requestPermission(): Promise<void> {
    if (this.data.simstats_simulationOn || !(await this.device.isPhone())) return;
    if ((await this.device.withPermissionPrompt(askNotificationPermission)) === 'granted') {
      this.registration.tryToRegister();
    }
  }

  /** For developers. */
  async test(): Promise<void> {
    await this.requestPermission();
    const now = Date.now();
    const say = (id: number, delayMs: number, said: number) => ({
      id,
      title: 'Zerur:',
      body: `This is a test notification with ${said}ms delay`,
      time: now + delayMs,
      group: 'testing',
    });
    await showLater([
      say(1, 3_000, 1_000),
      say(2, 5_000, 5_000),
      say(3, 10_000, 10_000),
      {
        id: 222,
        title: 'Summary:',
        body: 'This is the summary of the notifications.',
        time: now + 3_000,
        group: 'testing',
        groupSummary: true,
      },
    ]);
    await this.registration.switchStoryTopic('test_2024', true);
  }

  private async start(): Promise<void> {
    this.events.subscribe('askForNotifications', () => this.askForNotifications(true));
    this.events.subscribe('subscribeTopic', ({ topic }) => this.registration.switchStoryTopic(topic, true));
    this.events.subscribe('unsubscribeTopic', ({ topic }) => this.registration.switchStoryTopic(topic, false));
    this.events.subscribe('languageChanged', () => this.registration.tryToRegister());
    if (!(await this.device.isPhone()) || (await notificationPermission()) !== 'granted') return;
    setTimeout(() => this.registration.tryToRegister(), REGISTER_AFTER_MS);
  }

  private async presentAsk(): Promise<void> {
    const { notifications_header: subHeader, notifications_ask: message, notNow: no, yesPlease: yes } = this.texts;
    if (await this.ask.confirm({ subHeader, message, no, yes })) await this.askPhone();
  }

  private async askPhone(): Promise<void> {
    if ((await this.device.withPermissionPrompt(askNotificationPermission)) !== 'granted') {
      await this.presentWayToSettings();
      return;
    }
    void this.announcements.addLatestAgain();
    this.registration.tryToRegister();
    await this.accomplish();
  }

  private async presentWayToSettings(): Promise<void> {
    const { notifications_header: subHeader, notifications_changeInSettings: message, notNow: no } = this.texts;
    if (await this.ask.confirm({ subHeader, message, no, yes: this.texts.openSettings })) this.iab.openSettings();
  }

  /** Being reachable is an achievement. */
  private accomplish(): Promise<void> {
    return this.data.setVariable('ach_notifications', true, true);
  }

  private openPush(data: unknown): void {
    const { routeLink, tutoringId } = (data ?? {}) as PushPayload;
    if (typeof routeLink === 'string' && routeLink) {
      setTimeout(() => void this.navigation.pushLink(routeLink), FOLLOW_TAP_AFTER_MS);
    }
    if (typeof tutoringId === 'string' && tutoringId) {
      const scene = { sceneId: tutoringId, forceRestart: false, openOnStart: true };
      setTimeout(() => this.events.publish('ECH_downloadAndStartTutoring', scene), FOLLOW_TAP_AFTER_MS);
    }
  }
}
