/** Carries named events between parts that do not hold each other. */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { FeedLastEntry } from '../engine/last-lines';
import { QueuedMessage } from '../engine/message-queue';
import type { ReputationStanding } from '../profile/rewards/reputation-rules';

/** What the channels carry; names that are made at run time, such as "<project id>_role", carry anything. */
export interface Channels {
  languageChanged: undefined;
  socialsPostTriggered: { postId: string; at: number };
  askForNotifications: undefined;
  askForRating: undefined;
  subscribeTopic: { topic: string };
  unsubscribeTopic: { topic: string };
  goToSocials: undefined;
  goToRadio: undefined;
  STB_start: { episodeId: string };
  ECH_downloadAndStart: { sceneId: string };
  ECH_downloadAndStartTutoring: { sceneId: string; forceRestart?: boolean; openOnStart?: boolean };
  STB_unlocked: string;
  SYNC_findRunningStoryboards: undefined;
  /** Somebody wanted to sign in with an address that has no account yet. */
  suggestSignUp: undefined;
  updateStoryboardsOverview: undefined;
  /** The partner in a run has done something, or the run is left. */
  coopChanged: { run: string; stb: string };
  /** Waiting lines of one scene that now come earlier. */
  executedSkip: { messagesToAdjustInCurrentScene: QueuedMessage[] };
  feedLastMessageChanged: { sceneId: string; entry: FeedLastEntry };
  feedDataChanged: undefined;
  minigameLevelWon: { mngId: string; levelId: string; type: string | null; firstTry: boolean };
  reputation: { source: string; id?: string; turns?: number };
  reputationChanged: { points: number; gained: number; standing: ReputationStanding; rankUp: boolean };
  scrapbookChanged: undefined;
  userPicChanged: undefined;
  'homescreen:expandedChanged': undefined;
  'homescreen:lastUsedUpdated': undefined;
  'homescreen:themeChanged': undefined;
  socialsDataChanged: undefined;
  socialsCommentsChanged: undefined;
  screenshotMockFeed: { feedId: string };
  screenshotMockChat: undefined;
  screenshotMockRuvevoBoathouseChat: undefined;
  screenshotMockSocials: undefined;
  screenshotMockSocialsUnknown: undefined;
}

export interface Subscription {
  unsubscribe(): void;
}

type Handler = (payload: never) => unknown;

@Injectable({ providedIn: 'root' })
export class EventsService {
  private readonly errors = inject(ErrorHandler);
  private readonly channels = new Map<string, Set<{ handler: Handler }>>();

  subscribe<K extends keyof Channels>(channel: K, handler: (payload: Channels[K]) => unknown): Subscription;
  subscribe<T = unknown>(channel: string, handler: (payload: T) => unknown): Subscription;
  subscribe(channel: string, handler: Handler): Subscription {
    const subscribers = this.channels.get(channel) ?? new Set();
    this.channels.set(channel, subscribers);
    const subscriber = { handler };
    subscribers.add(subscriber);
    return { unsubscribe: () => subscribers.delete(subscriber) };
  }

  /** Reaches who listens now, in the order in which they came; nothing is kept for later. */
  publish<K extends keyof Channels>(
    channel: K,
    ...payload: Channels[K] extends undefined ? [] : [payload: Channels[K]]
  ): void;
  publish(channel: string, payload?: unknown): void;
  publish(channel: string, payload: unknown = []): void {
    for (const subscriber of [...(this.channels.get(channel) ?? [])]) {
      try {
        const result = subscriber.handler(payload as never);
        if (result instanceof Promise) result.catch(error => this.errors.handleError(error));
      } catch (error) {
        // One part's failure is not the next one's silence.
        this.errors.handleError(error);
      }
    }
  }

  destroy(channel: string): void {
    this.channels.get(channel)?.clear();
    this.channels.delete(channel);
  }

  /** Ends nothing: subscribers leave through their subscription. */
  unsubscribe(_channel: string): void {}
}
