/** For the makers: made-up chats for pictures of the game, and the page in another language. */
import { inject, Injectable, signal } from '@angular/core';
import { FeedService } from '../engine/feed';
import { VariasService } from '../engine/varias';
import { LocalizationService } from '../localization/localization';
import { mediaUrl } from '../platform/media';
import { DataService } from '../shell/data';

const MOCK_HERO = 'hero_moonlit_forest_lkh_v01.jpg';
const MODES = ['dev_screenshotMode', 'dev_debugMode'];

@Injectable()
export class FeedPreview {
  private readonly feeds = inject(FeedService);
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  private readonly data = inject(DataService);
  private readonly languages: readonly string[] = this.localization.majorLangCodes;

  /** Stays on for the life of the page. */
  readonly isMock = signal(false);
  language = this.languages.includes(this.localization.lang) ? this.localization.lang : 'EN';

  /** Reads what `isPreviewModeEnabled` tells. */
  async readModes(): Promise<void> {
    await Promise.all(MODES.map(mode => this.varias.getVariable(mode)));
  }

  isPreviewModeEnabled(): boolean {
    return MODES.some(mode => this.varias.vars[mode]);
  }

  /** Answers the picture that belongs to the made-up chats. */
  async activateScreenshotMock(feedId: string): Promise<string> {
    await this.feeds.mockFeed(feedId);
    this.isMock.set(true);
    this.data.showHomescreen = false;
    console.log('[FEED/mock] mock data applied', feedId, this.feeds.feeds[feedId].feed.length);
    // The time keeps an older copy away.
    return `${mediaUrl('images', MOCK_HERO)}?v=${Date.now()}`;
  }

  /** Shows the page in the next language; that of the app stays. */
  async showNextLanguage(feedId: string): Promise<void> {
    this.language = this.languages[(this.languages.indexOf(this.language) + 1) % this.languages.length];
    await this.localization.loadPreviewDictionary(this.language);
    if (this.isMock()) await this.feeds.mockFeed(feedId, this.language);
    else await this.feeds.getFeed(feedId, true, this.language);
  }
}
