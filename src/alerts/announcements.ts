/**
 * Announces what happens while the app is closed: messages that fall due, feeds whose wait is over, and reminders for
 * players who stay away.
 *
 * The engine hands over and withdraws messages without waiting, so each call is carried out after the one before it.
 */
import { inject, Injectable } from '@angular/core';
import { Message, SceneInfo } from '../engine/story-format';
import { TextKey } from '../localization/english';
import { LocalizationService } from '../localization/localization';
import {
  cancelNotifications,
  notificationPermission,
  ScheduledNotification,
  showLater,
} from '../platform/phone/local-notifications';
import { DataService } from '../shell/data';
import { DeviceService } from '../shell/device';
import { InstanceService } from '../shell/instance';
import { isSpoken, mediaText, MessageTexts, NO_TEXT } from '../engine/message-texts';
import { NotificationNumbers, REMINDER_NUMBERS } from './notification-numbers';
import { oneAfterAnother } from '../kit/one-after-another';
import { reminderTimes } from './reminder-times';
import { AFTER_DELIVERY_MS, PlannedEntry, worthAnnouncing } from './worth-announcing';

const ANDROID_ICONS = { smallIcon: 'ic_stat_notification_icon', icon: 'ic_stat_notification_icon' };
/**
 * The beginning of a scene's id, not a whole one: every scene whose id starts like this goes
 * without reminders.
 */
const SCENES_WITHOUT_REMINDERS = 'hlp_sog';
/** The others are the helper's. */
const REMINDERS_OF_CONTACT = [0, 1, 3].map(index => REMINDER_NUMBERS[index]);

/** The messages that wait for their time, by "<scene>_<message>". */
export type WaitingMessages = ReadonlyMap<string, Pick<Message, 'at'>>;

/**
 * A beat has no scene, so its number is kept under an empty scene id together with i. Taking and
 * releasing must both use that pair.
 */
export interface AnnouncedBeat {
  i: string;
  /** The name shown on the beat. */
  n?: string;
  txt?: string;
  /** Title. */
  t?: string;
}

type Words = Pick<ScheduledNotification, 'title' | 'body'>;

/** Who writes when the contacts of the story have been waiting in vain, and what. */
const HELPERS = {
  main: {
    name: 'notification_lkh_name_zerur',
    message: 'notification_lkh_zerur1',
    decision: 'notification_lkh_zerur3',
    later: 'notification_lkh_zerur2',
  },
  other: {
    name: 'notification_name_zerur',
    message: 'notification_zerur1',
    decision: 'notification_zerur3',
    later: 'notifcation_zerur2',
  },
} satisfies Record<string, Record<string, TextKey>>;

/**
 * Plans are made in three steps: pick the entries and find their words, take numbers and save
 * them, then hand everything to the phone. The numbers are what later finds a notification again
 * to cancel it.
 */
@Injectable({ providedIn: 'root' })
export class Announcements {
  private readonly data = inject(DataService);
  private readonly device = inject(DeviceService);
  private readonly instance = inject(InstanceService);
  private readonly numbers = inject(NotificationNumbers);
  private readonly messageTexts = inject(MessageTexts);
  private readonly texts = inject(LocalizationService).texts;
  /**
   * Loading, changing and saving the numbers must not mix with another call's, so public work runs
   * through this queue. The private helpers that run inside a turn do not queue themselves: a turn
   * that waited for a later one would never end.
   */
  private readonly inTurn = oneAfterAnother();

  private foreground = true;
  /** Messages that left the queue while the app was away. */
  private pendingCancels: { sceneId: string; messageId: string }[] = [];
  /**
   * The last plan, kept even if notifications were not allowed at the time. The queue is held by
   * reference, so a later look finds it as it stands then.
   */
  private latestAddMultiple: {
    sceneInfo: SceneInfo;
    messages: readonly PlannedEntry[];
    contentTitle: string;
    globalQueue: WaitingMessages;
  } | null = null;

  addMultiple(
    sceneInfo: SceneInfo,
    messages: readonly PlannedEntry[],
    group: string,
    queue: WaitingMessages,
  ): Promise<void> {
    this.latestAddMultiple = { sceneInfo, messages, contentTitle: group, globalQueue: queue };
    return this.announce(sceneInfo, messages, group);
  }

  /** For a player who allows notifications late: some of the messages may have been delivered or moved since. */
  async addLatestAgain(): Promise<void> {
    if (!this.latestAddMultiple) return;
    const { sceneInfo, messages, contentTitle, globalQueue } = this.latestAddMultiple;
    // A message that has left the queue or has fallen due is dropped, and one that was moved takes
    // its new time. If it was planned for 10:00 and the queue now says 11:00, it is announced for
    // 11:00.
    const waiting = messages.flatMap(message => {
      const at = globalQueue.get(`${message.scn}_${message.i}`)?.at;
      return at && at > Date.now() ? [{ ...message, at }] : [];
    });
    await this.announce(sceneInfo, waiting, contentTitle);
  }

  /**
   * Only reminders are planned here, counted from now, because the decision is already waiting on
   * the phone.
   */
  remindDecision(sceneInfo: SceneInfo, message?: Partial<Message> | null): Promise<void> {
    return this.inTurn(async () => {
      const words = await this.wordsOf(message ?? {}, sceneInfo);
      // The name in a text is filled in only where the text is shown.
      if (message?.usn && !mediaText(message)) words.body = this.texts.notification_newMessage;
      await this.scheduleReminder(sceneInfo, this.reminders(words, 'decision'), Date.now());
    });
  }

  /** In a story for two the friend's turn has come. They don't write before it is over. */
  waitForFriend(): Promise<void> {
    return this.inTurn(async () => {
      // Cancels places 0, 1 and 3, in which the contact writes. The helper's reminders in places 2
      // and 4 stay planned.
      if (await this.device.isPhone()) await cancelNotifications(REMINDERS_OF_CONTACT);
    });
  }

  /**
   * While the app is away the message is only noted, since it may have left the queue by being
   * delivered, and its notification should then stay until the app is back.
   */
  cancel(sceneId: string, messageId: string | null | undefined): void {
    if (messageId == null || this.data.simstats_simulationOn) return;
    if (this.foreground) void this.inTurn(() => this.withdraw(sceneId, messageId));
    else this.pendingCancels.push({ sceneId, messageId });
  }

  pause(): void {
    this.foreground = false;
  }

  resume(): void {
    this.foreground = true;
    // The flag is set before this loop, or cancel would put each entry straight back on the list.
    // The splice empties the list and hands over its entries in one step.
    for (const { sceneId, messageId } of this.pendingCancels.splice(0)) this.cancel(sceneId, messageId);
  }

  setFeedWaitOver(beat: AnnouncedBeat | null, at: number): Promise<void> {
    // An empty name counts as missing, too. The title also serves as the group, so the beats of
    // one name belong together.
    const title = beat?.n || NO_TEXT;
    return this.announceBeat(beat, { title, body: beat?.txt || NO_TEXT, group: title, time: at });
  }

  setFeedUnlock(beat: AnnouncedBeat | null, at: number): Promise<void> {
    const title = this.texts.chapterUnlocked;
    const group = this.isMainBuild() ? 'LARKMOOR HILLS' : '---';
    return this.announceBeat(beat, { title, body: beat?.t || title, group, time: at });
  }

  cancelFeed(beat: AnnouncedBeat | null): Promise<void> {
    return this.inTurn(async () => {
      if (!beat) return;
      await this.numbers.load();
      // Must name the beat just as announceBeat did when it took the number. Only the first number
      // released belongs to the beat's notification.
      const [number] = this.numbers.release('', beat.i);
      await this.numbers.save();
      await cancelNotifications([number]);
    });
  }

  private announce(sceneInfo: SceneInfo, entries: readonly PlannedEntry[], group: string): Promise<void> {
    // Done at once and not in the queue, so that the notes are cleared before resume can act on
    // them. Otherwise a message cancelled and then planned anew while the app was away would lose
    // its new notification on return.
    const messages = worthAnnouncing(entries, Date.now());
    // What is planned anew while the app is away was not delivered.
    this.pendingCancels = this.pendingCancels.filter(
      ({ sceneId, messageId }) => !messages.some(({ scn, i }) => scn === sceneId && i === messageId),
    );
    return this.inTurn(async () => {
      if (this.data.simstats_simulationOn || !(await this.isAllowed())) return;
      const planned = await Promise.all(messages.map(message => this.plan(message, sceneInfo, group)));
      // Waiting for a turn and for the texts takes time, so a message may have fallen due
      // meanwhile. If none is left, no number is taken and the reminders stay as they are.
      const ahead = planned.filter(({ time }) => time > Date.now());
      if (!ahead.length) return;
      // The reminders repeat the words of the last message and count from its time. Between equal
      // times the one listed first wins.
      const latest = ahead.reduce((last, next) => (next.time > last.time ? next : last));

      await this.numbers.load();
      const notifications = ahead.map(({ ids, ...shown }): ScheduledNotification => {
        return { ...shown, id: this.numbers.take(...ids, shown.time) };
      });
      if (this.device.platform === 'android') {
        // Android gathers a group under a summary of its own. It is planned for the time of the
        // earliest message and numbered by that message's ids, so it is there as soon as the group
        // begins.
        const { ids, time } = ahead.reduce((first, next) => (next.time < first.time ? next : first));
        const id = this.numbers.takeSummary(...ids, time);
        notifications.push({ id, title: '', body: '', time, group, groupSummary: true });
        for (const notification of notifications) Object.assign(notification, ANDROID_ICONS);
      }
      // Saved before anything is planned. If the app ends between the two, a number is left
      // without a notification, and not a notification that nobody can find again.
      await this.numbers.save();

      await this.scheduleNotifications(notifications);
      await this.scheduleReminder(sceneInfo, this.reminders(latest, 'message'), latest.time);
    });
  }

  /**
   * Keeps the ids beside what is shown, as the number is taken only once it is clear that the
   * message lies ahead.
   */
  private async plan(message: PlannedEntry, scene: SceneInfo, group: string) {
    return {
      ids: [message.scn, message.i] as const,
      ...(await this.wordsOf(message, scene)),
      time: Math.round(Number(message.at) + AFTER_DELIVERY_MS),
      group,
    };
  }

  /** Where nobody speaks, it is whom the scene is with. */
  private async wordsOf(message: PlannedEntry, { sc }: SceneInfo): Promise<Words> {
    if (!isSpoken(message)) return { title: sc?.n || NO_TEXT, body: this.texts.notification_newMessage };
    const title = message.c?.n || NO_TEXT;
    // The written text is fetched only if sent gives null or undefined. An empty text from either
    // ends up as the general words for a new message.
    const body = this.messageTexts.sent(message, title) ?? (await this.messageTexts.written(message));
    return { title, body: body || this.texts.notification_newMessage };
  }

  /**
   * The order is fixed, since each place has its own number and time: the contact writes in places
   * 0, 1 and 3, the helper in 2 and 4. The occasion changes only what the helper says in place 2.
   */
  private reminders({ title, body }: Words, occasion: 'message' | 'decision'): Words[] {
    const helper = HELPERS[this.isMainBuild() ? 'main' : 'other'];
    const say = (key: TextKey): Words => ({ title: this.texts[helper.name], body: this.texts[key] });
    const waiting = { title, body };
    return [waiting, waiting, say(helper[occasion]), waiting, say(helper.later)];
  }

  /**
   * Uses the same numbers for each round, so there is one set of reminders for the whole app and
   * not one for each scene. Number and time are given by place before past ones are sorted out, so
   * a dropped reminder does not shift the others.
   */
  private async scheduleReminder(sceneInfo: SceneInfo, reminders: readonly Words[], base: number): Promise<void> {
    if (this.data.simstats_simulationOn || sceneInfo?.i?.startsWith(SCENES_WITHOUT_REMINDERS)) return;
    if (!(await this.isAllowed())) return;
    const times = reminderTimes(base);
    await this.scheduleNotifications(
      reminders.map((words, index) => ({ ...words, id: REMINDER_NUMBERS[index], time: times[index] })),
    );
  }

  /** Some phones show at once what is planned for the past. */
  private async scheduleNotifications(notifications: readonly ScheduledNotification[]): Promise<void> {
    const ahead = notifications.filter(({ time }) => time > Date.now());
    if (ahead.length) await showLater(ahead);
  }

  private async withdraw(sceneId: string, messageId: string): Promise<void> {
    // Asks only for a phone and not for permission, so a notification can be withdrawn even after
    // the player has forbidden new ones.
    if (!(await this.device.isPhone())) return;
    await this.numbers.load();
    const [message, summary] = this.numbers.release(sceneId, messageId);
    await this.numbers.save();
    // Only Android has a summary to take away along with the message.
    await cancelNotifications(this.device.platform === 'android' ? [message, summary] : [message]);
  }

  private announceBeat(beat: AnnouncedBeat | null, notification: Omit<ScheduledNotification, 'id'>): Promise<void> {
    return this.inTurn(async () => {
      // Checked when the turn comes and before a number is taken, so a beat that may not be
      // announced uses none up.
      if (!beat || !(await this.isAllowed())) return;
      await this.numbers.load();
      const id = this.numbers.take('', beat.i, notification.time);
      await this.numbers.save();
      await this.scheduleNotifications([{ ...notification, id }]);
    });
  }

  private async isAllowed(): Promise<boolean> {
    // The permission is looked up only on a phone, and any answer but 'granted' counts as no.
    return (await this.device.isPhone()) && (await notificationPermission()) === 'granted';
  }

  private isMainBuild(): boolean {
    return this.instance.instance === 'lkhapp';
  }
}
