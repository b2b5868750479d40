/** For the makers: made-up chats for pictures of the game. */
import { inject, Injectable, signal } from '@angular/core';
import { FeedService } from '../engine/feed';
import { mediaUrl } from '../platform/media';
import { DataService } from '../shell/data';

const MOCK_HERO = 'hero_moonlit_forest_lkh_v01.jpg';

@Injectable()
export class FeedPreview {
  private readonly feeds = inject(FeedService);
  private readonly data = inject(DataService);

  /** Stays on for the life of the page. */
  readonly isMock = signal(false);

  /** Answers the picture that belongs to the made-up chats. */
  async activateScreenshotMock(feedId: string): Promise<string> {
    await this.feeds.mockFeed(feedId);
    this.isMock.set(true);
    this.data.showHomescreen = false;
    console.log('[FEED/mock] mock data applied', feedId, this.feeds.feeds[feedId].feed.length);
    // The time keeps an older copy away.
    return `${mediaUrl('images', MOCK_HERO)}?v=${Date.now()}`;
  }

  async showIn(language: string, feedId: string): Promise<void> {
    if (this.isMock()) await this.feeds.mockFeed(feedId, language);
    else await this.feeds.getFeed(feedId, true, language);
  }
}
