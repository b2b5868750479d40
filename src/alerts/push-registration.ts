/**
 * Registers the phone for push messages and keeps it in the topics that fit: those of its language, its part of the
 * world, its player, and those that stories name.
 *
 * A topic counts as followed or left once the phone has confirmed it; until then each registration tries again.
 * Registrations run one after the other, so that the last one has the last word.
 */
import { effect, inject, Injectable, Injector } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Auth } from '../platform/auth';
import { KeyValueStore } from '../platform/key-value-store';
import { PushMessaging } from '../platform/phone/push-messaging';
import { DeviceService } from '../shell/device';
import { InstanceService } from '../shell/instance';
import { oneAfterAnother } from '../kit/one-after-another';
import { feedTopic, isStoryTopic, userTopic, WORLD_PARTS, worldPart } from './push-topics';

const LEAVE_FEEDS_AFTER_MS = 10_000;
/** Tells this build from others to whoever sends pushes. */
const BUILD_TOPIC = 'test_7-2-0';

/** The topic of each kind for which all others have been left, and the user whose topic is followed. */
const INSTANCE_TOPIC = 'instFCM';
const GEO_TOPIC = 'geoFCM';
const USER = 'indivFCM';
/** Stories' topics that wait to be followed (true) or left (false). */
const OPEN_STORY_TOPICS = 'storyFCM';

@Injectable({ providedIn: 'root' })
export class PushRegistration {
  private readonly push = inject(PushMessaging);
  private readonly store = inject(KeyValueStore);
  private readonly device = inject(DeviceService);
  private readonly instance = inject(InstanceService);
  private readonly localization = inject(LocalizationService);
  private readonly auth = inject(Auth);
  private readonly injector = inject(Injector);
  private readonly inTurn = oneAfterAnother();
  private followsUser = false;

  /** Fails where the player or the browser has no push messages. */
  registerPushNotifications(): Promise<void> {
    return this.inTurn(async () => {
      if (!(await this.isPermitted())) throw new Error('User denied permissions!');
      await this.push.register();
      await this.subscribeToInstanceChannel();
      if (this.instance.instance === 'lkhapp') {
        await this.subscribeToGeoChannel();
        await this.subscribeToFeedChannel();
      }
      await this.subscribeToIndividualChannel();
      await this.settleStoryTopics();
    });
  }

  /** Without the permission nothing comes of it; the next occasion tries again. */
  tryToRegister(): void {
    this.registerPushNotifications().catch(() => {});
  }

  /** Registers anew once a story's topic is followed or left. */
  async switchStoryTopic(topic: string, follow: boolean): Promise<void> {
    if (!isStoryTopic(topic, this.instance.instance) || !(await this.device.isPhone())) return;
    const isSettled = await this.inTurn(async () => {
      await this.store.set(OPEN_STORY_TOPICS, (await this.openStoryTopics()).set(topic, follow));
      return !(await this.settleStoryTopics()).has(topic);
    });
    if (isSettled) this.tryToRegister();
  }

  private async isPermitted(): Promise<boolean> {
    let permission = await this.push.checkPermission();
    if (permission === 'prompt') {
      permission = await this.device.withPermissionPrompt(() => this.push.requestPermission());
    }
    return permission === 'granted';
  }

  private async subscribeToInstanceChannel(): Promise<void> {
    const platform = await this.device.getPlatform();
    const topicFor = (language: string) => `${this.instance.instance}_${platform}_${language}`;
    const [topic, ...others] = this.languagesFromCurrent().map(topicFor);
    await succeeds(this.push.subscribe(topic));
    await this.leaveOtherTopics(INSTANCE_TOPIC, topic, others);
  }

  private async subscribeToGeoChannel(): Promise<void> {
    const topicFor = (part: number) => `${this.instance.instance}_geo_${part}`;
    const part = worldPart(-new Date().getTimezoneOffset() / 60);
    await succeeds(this.push.subscribe(topicFor(part)));
    const others = WORLD_PARTS.filter(other => other !== part);
    await this.leaveOtherTopics(GEO_TOPIC, topicFor(part), others.map(topicFor));
  }

  private async subscribeToFeedChannel(): Promise<void> {
    await succeeds(this.push.subscribe(feedTopic(this.localization.lang)));
    setTimeout(() => void this.inTurn(() => this.leaveOtherFeeds()), LEAVE_FEEDS_AFTER_MS);
    await succeeds(this.push.subscribe(BUILD_TOPIC));
  }

  private async leaveOtherFeeds(): Promise<void> {
    const [, ...others] = this.languagesFromCurrent();
    for (const language of others) await succeeds(this.push.unsubscribe(feedTopic(language)));
  }

  /** From the first registration on, the topic changes with whoever signs in. */
  private async subscribeToIndividualChannel(): Promise<void> {
    if (!this.followsUser) {
      this.followsUser = true;
      effect(
        () => {
          this.auth.user();
          void this.inTurn(() => this.followUser());
        },
        { injector: this.injector },
      );
    }
    await this.followUser();
  }

  private async followUser(): Promise<void> {
    const user = this.auth.user();
    if (user === undefined) return;
    const followed = await this.read<string>(USER);
    if (followed === (user?.uid ?? null)) return;
    if (followed) {
      if (!(await succeeds(this.push.unsubscribe(userTopic(followed))))) return;
      await this.store.remove(USER);
    }
    if (user && (await succeeds(this.push.subscribe(userTopic(user.uid))))) await this.store.set(USER, user.uid);
  }

  /** Leaves the others once for each topic that is followed in their place. */
  private async leaveOtherTopics(key: string, topic: string, others: readonly string[]): Promise<void> {
    if ((await this.read(key)) === topic) return;
    // Until they are all left, a change back must not pass for done.
    await this.store.remove(key);
    let areLeft = true;
    for (const other of others) {
      if (!(await succeeds(this.push.unsubscribe(other)))) areLeft = false;
    }
    if (areLeft) await this.store.set(key, topic);
  }

  /** Answers what is still open. */
  private async settleStoryTopics(): Promise<Map<string, boolean>> {
    const open = await this.openStoryTopics();
    if (!open.size) return open;
    for (const [topic, follow] of open) {
      const isSettled = await succeeds(follow ? this.push.subscribe(topic) : this.push.unsubscribe(topic));
      if (isSettled) open.delete(topic);
    }
    await this.store.set(OPEN_STORY_TOPICS, open);
    return open;
  }

  private async openStoryTopics(): Promise<Map<string, boolean>> {
    return (await this.read<Map<string, boolean>>(OPEN_STORY_TOPICS)) ?? new Map();
  }

  private read<T>(key: string): Promise<T | null> {
    return this.store.get<T>(key).catch(() => null);
  }

  /** The current language, then the others. */
  private languagesFromCurrent(): string[] {
    const { lang, languages } = this.localization;
    return [lang, ...languages.map(({ code }) => code).filter(code => code !== lang)];
  }
}

function succeeds(call: Promise<void>): Promise<boolean> {
  return call.then(
    () => true,
    () => false,
  );
}
