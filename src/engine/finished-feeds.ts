/** Knows which feeds are read to their end: their last chat has ended since they were begun, on whichever phone. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { FeedRuns } from './feed-runs';
import { StoredBeats } from './stored-beats';

@Injectable({ providedIn: 'root' })
export class FinishedFeeds {
  private readonly storedBeats = inject(StoredBeats);
  private readonly runs = inject(FeedRuns);
  private readonly localization = inject(LocalizationService);
  /** As they were found last, for when there is no connection. */
  private readonly found = new Map<string, readonly string[]>();

  /** Answers a question, so that screens which ask it follow the player; null where the last chat is not known. */
  async whether(feedId: string, isCommunity: boolean): Promise<(() => boolean) | null> {
    const chats = await this.lastChats(feedId, isCommunity);
    const runs = await Promise.all(chats.map(async id => [id, await this.runs.of(feedId, id)] as const));
    return runs.length ? () => runs.some(([id, run]) => run.hasEnded(id)) : null;
  }

  /** The ids of their scenes on this device: of several the player reads one. */
  async lastChats(feedId: string, isCommunity: boolean): Promise<readonly string[]> {
    try {
      const chats = await this.storedBeats.lastScenes(feedId, isCommunity, this.localization.lang);
      this.found.set(feedId, chats);
      return chats;
    } catch (error) {
      const chats = this.found.get(feedId);
      if (!chats) throw error;
      return chats;
    }
  }
}
