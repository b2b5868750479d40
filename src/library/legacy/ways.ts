/** Where the shortcuts and the posts of the older page lead. */
import { inject, Injectable } from '@angular/core';
import { NotificationsService } from '../../alerts/notifications';
import { FeedService } from '../../engine/feed';
import { KESTRINE } from '../../engine/story-worlds';
import { Sheets } from '../../kit/open-sheet';
import { LocalizationService } from '../../localization/localization';
import { AchievementsService } from '../../profile/rewards/achievements';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { RateService } from '../../shell/rate';
import type { SocialPost } from '../../socials/posts';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { LegacyHero } from './hero';
import { LegacyStories } from './stories';
import { LegacyViews } from './views';

const { feed: FEED } = KESTRINE;
const BADGES = 'lkhapp';

/**
 * Derived from the table below, so a new entry there widens this type by itself.
 */
export type Way = keyof LegacyWays['ways'];

/**
 * Posts and shortcuts name their target by a string, and `go` looks that string up in `ways`. The
 * class holds no state: each way hands over to the view, story, feed or navigation service that
 * does the work.
 */
@Injectable()
export class LegacyWays {
  private readonly views = inject(LegacyViews);
  private readonly stories = inject(LegacyStories);
  private readonly hero = inject(LegacyHero);
  private readonly feeds = inject(FeedService);
  private readonly spinoffs = inject(SpinoffsService);
  private readonly notifications = inject(NotificationsService);
  private readonly achievements = inject(AchievementsService);
  private readonly navigation = inject(NavigationService);
  private readonly rating = inject(RateService);
  private readonly iab = inject(IabService);
  private readonly sheets = inject(Sheets);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * The keys are what posts carry in `deep`, so renaming one cuts off the posts that use it.
   * `satisfies` checks the shape but keeps the exact keys, which `Way` needs. Only `spinoff` and
   * `contest` use the id, and `contest` does nothing without one.
   */
  readonly ways = {
    spinoffs: () => this.views.view('spinoffs'),
    spinoff: (id?: string) => this.playSpinoff(id),
    radio: () => this.views.view('radio'),
    contests: () => this.views.view('contests'),
    contest: (id?: string) => id && this.navigation.pushCUGC_contest(id),
    themes: () => this.presentThemes(),
    notifications: () => this.notifications.askAnew(false),
    replay: () => this.feeds.replayFeed(FEED, () => void this.views.view('feed')),
    account: () => this.navigation.pushAccount(),
    settings: () => this.pushSettings(),
    rating: () => this.rating.rate(),
  } satisfies Record<string, (id?: string) => unknown>;

  /**
   * Tests the same two fields that `openPost` follows; the two methods have to change together.
   */
  leadsAnywhere({ deep, lnk }: SocialPost): boolean {
    return !!(deep || lnk);
  }

  /**
   * The way inside the game wins when a post has both, and `lnk` is then ignored.
   */
  openPost({ deep, did, lnk }: SocialPost): void {
    if (deep) this.go(deep, did);
    else if (lnk) this.iab.create(lnk);
  }

  /** Nothing happens where posts name a way that there is not. */
  go(way: string, id?: string): void {
    // Only the table's own keys count. With a plain lookup, a name such as "toString" would find
    // an inherited function and call it.
    if (Object.hasOwn(this.ways, way)) void this.ways[way as Way](id);
  }

  /**
   * The achievement is not waited for, so the settings open without delay.
   */
  pushSettings(): void {
    this.navigation.pushSettings();
    void this.achievements.accomplishAchievement('ach_settings', BADGES);
  }

  /**
   * Loads the catalogue before it searches, since a shortcut may be used before any list was
   * shown. An unknown or absent id ends quietly, and a story that has begun is not restarted.
   */
  private async playSpinoff(id?: string): Promise<void> {
    await this.spinoffs.getSpinoffs();
    const story = this.spinoffs.spinoffs.find(found => found.id === id);
    if (story) await this.stories.playSpinoff(story, false);
  }

  private async presentThemes(): Promise<void> {
    const closed = await this.sheets.open<{ action?: string }>(
      () => import('../../home/themes-page').then(m => m.ThemesPage),
      { label: this.texts.themes, inputs: { asModal: true } },
    );
    // Closing the sheet in any other way than by applying a theme leaves the feed and the hero as
    // they are.
    if (closed?.action !== 'apply') return;
    await this.feeds.getFeed(FEED);
    await this.hero.load();
  }
}
