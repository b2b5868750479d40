/**
 * Everything on one page, as the game once began: chats, stories, badges, posts, photos. Whoever comes here by an old link
 * is sent on to the library; on the way back they find this page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { FeedService } from '../../engine/feed';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { ThemeService } from '../../home/theme';
import { wantsLessMotion } from '../../kit/canvas';
import { CardButton } from '../../kit/card-button';
import { FeltButtons } from '../../kit/felt-buttons';
import { IconComponent } from '../../kit/icon';
import { NoticeComponent } from '../../kit/notice';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { EventsService } from '../../platform/events';
import { IabService } from '../../shell/iab';
import { InstanceService } from '../../shell/instance';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { PostWays } from '../../socials/page/post-ways';
import { Launch } from '../../shell/launch';
import { ChatOutlines } from '../chat-outlines';
import { logoOf } from '../feed-art';
import { FeedChatRow } from '../feed-chat-row';
import { FeedHeader } from '../feed-header';
import { FeedNote } from '../feed-note';
import { artVersionQuery } from '../../engine/spinoffs/series-art';
import { SpinoffsService } from '../../engine/spinoffs/spinoffs';
import { replayKey } from '../../engine/story-variables';
import { LegacyBadges } from './badges-view';
import { chatRows, historyRows } from './beat-rows';
import { LegacyBeats } from './beats';
import { LegacyContests } from './contests-view';
import { LegacyHero } from './hero';
import { LegacyPhotos } from './photos-view';
import { LegacyPosts } from './posts-view';
import { LegacyShortcuts } from './shortcuts-view';
import { LegacyStories } from './stories';
import { LegacyStoryList } from './stories-view';
import { LegacyStory } from './story-view';
import { LegacyViews, TABS } from './views';
import { LegacyWays } from './ways';

const { feed: FEED } = KESTRINE;
const LIBRARY = '/applets/spinoffs';
const CATALOGUE_AFTER_MS = 3_000;
const TO_BOTTOM_AFTER_MS = 500;
const SCROLL_MS = 400;

/**
 * The providers belong to the page, so its child views share one set of these services and a new
 * page starts with fresh ones. `useExisting` makes `PostWays` the same instance as `LegacyWays`,
 * not a second one.
 */
@Component({
  selector: 'app-feed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonContent,
    IonFooter,
    CardButton,
    ChatOutlines,
    FeedChatRow,
    FeedHeader,
    FeedNote,
    IconComponent,
    LegacyBadges,
    LegacyContests,
    LegacyPhotos,
    LegacyPosts,
    LegacyShortcuts,
    LegacyStory,
    LegacyStoryList,
    NoticeComponent,
  ],
  providers: [LegacyHero, LegacyStories, LegacyViews, LegacyWays, { provide: PostWays, useExisting: LegacyWays }],
  templateUrl: './feed-page.html',
  styleUrl: './feed-page.scss',
  hostDirectives: [FeltButtons],
})
export class LegacyFeedPage implements ViewDidEnter {
  private readonly feeds = inject(FeedService);
  private readonly spinoffs = inject(SpinoffsService);
  private readonly vars = inject(VariasService).vars;
  private readonly iab = inject(IabService);
  protected readonly views = inject(LegacyViews);
  protected readonly hero = inject(LegacyHero);
  protected readonly ways = inject(LegacyWays);
  protected readonly beats = inject(LegacyBeats);
  protected readonly theme = inject(ThemeService);
  protected readonly launch = inject(Launch);
  protected readonly instance = inject(InstanceService);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly content = viewChild(IonContent);

  protected readonly tabs = TABS;
  protected readonly mode = this.views.viewMode;
  /**
   * The feed object is taken once, here, and the rows are computed from it. `feeds` must therefore
   * be initialised above this field, as `views` must be for `mode`.
   */
  protected readonly feed = this.feeds.createFeed(FEED);
  /** The first load of the feed has ended. */
  protected readonly booted = signal(false);
  protected readonly rows = computed(() => (this.mode() === 'history' ? historyRows(this.feed) : chatRows(this.feed)));
  protected readonly isReplay = computed(() => !!this.vars[replayKey(FEED)]);

  /**
   * Outside a story the logo is that of the feed, or none in a mock instance. Inside one it
   * follows the storyboard's current `i`, such as `glz2`, and falls back to the story's own id
   * while no storyboard is there.
   */
  protected readonly logo = computed(() => {
    const story = this.mode() === 'spinoff' && this.views.currentSpinoff();
    if (!story) return this.instance.mock ? '' : logoOf(FEED);
    const episode = this.spinoffs.storyboards[story]?.i ?? story;
    return mediaUrl('logos', `logo_${episode}.png`) + artVersionQuery(episode);
  });

  /** Beside the feed the stories that were played last. */
  protected readonly chips = computed(() => {
    // Feeds have a page of their own.
    const stories = this.spinoffs.latestUsed.filter(({ ty }) => ty !== 'feed');
    // An empty list means no chips: in a build without the feed, on another segment, or when there
    // is no story to switch to. A lone chip for the feed itself is thus never shown.
    if (!this.instance.feed || this.views.viewSegment() !== 'feed' || !stories.length) return [];
    return [{ id: '', label: 'LKH' }, ...stories.map(({ id, sho, t }) => ({ id, label: sho || t }))];
  });
  /**
   * The empty id is that of the feed's own chip, so it is the chosen one in every mode but
   * `spinoff`.
   */
  protected readonly chosenChip = computed(() => (this.mode() === 'spinoff' ? this.views.currentSpinoff() : ''));

  constructor() {
    // Done in the constructor and not on entering, so it happens once for each page created. In
    // `ionViewDidEnter` it would send the player off again whenever they came back.
    inject(NavigationService).navigateForward(LIBRARY);
    hideSplash();
    void this.load();
    // The catalogue is requested three seconds after the feed, which was asked for just above.
    setTimeout(() => void this.spinoffs.getSpinoffs(), CATALOGUE_AFTER_MS);
    const events = inject(EventsService);
    const subscriptions = [
      events.subscribe('goToSocials', () => this.views.mark('socials')),
      events.subscribe('goToRadio', () => this.views.mark('radio')),
      events.subscribe('updateStoryboardsOverview', () => this.refreshSpinoffChats()),
    ];
    inject(DestroyRef).onDestroy(() => subscriptions.forEach(subscription => subscription.unsubscribe()));
    // The two reads only register the signals, so that a change of mode or story scrolls to the
    // top. `scrollToTop` reads `content` in the same run, so the effect also follows the moment
    // when the content becomes available.
    effect(() => {
      this.mode();
      this.views.currentSpinoff();
      void this.scrollToTop();
    });
  }

  async ionViewDidEnter(): Promise<void> {
    // Until the first load has ended, the constructor's own request is still under way and a
    // further update is skipped.
    if (this.booted()) void this.feeds.updateFeed(FEED);
    this.refreshSpinoffChats();
    await Promise.all([this.views.checkTutorial(), this.hero.load()]);
  }

  /**
   * Takes the id of a chip; the empty one leads back to the feed.
   */
  protected openChip(storyId: string): void {
    void (storyId ? this.views.viewSpinoff(storyId) : this.views.view('feed'));
  }

  protected learnMore(): void {
    this.iab.create(this.feed.comingSoonLink!);
  }

  protected async loadMore(): Promise<void> {
    await this.feeds.loadMoreBefore(FEED);
    // The wait gives the added rows time to be rendered, as otherwise the scroll would aim at the
    // old bottom.
    setTimeout(() => void this.content()?.scrollToBottom(SCROLL_MS), TO_BOTTOM_AFTER_MS);
  }

  /**
   * Jumps without animation for those who want less motion, and does nothing while the content
   * isn't there yet.
   */
  protected scrollToTop = () => this.content()?.scrollToTop(wantsLessMotion() ? 0 : SCROLL_MS);

  /**
   * Both flags are set only after the feed has arrived. If the request fails they stay as they
   * were, and entering the page won't update the feed.
   */
  private async load(): Promise<void> {
    await this.feeds.getFeed(FEED, true);
    this.booted.set(true);
    this.launch.booted = true;
  }

  private refreshSpinoffChats(): void {
    // Called on entering and on the storyboard event; outside a story there are no chats to fetch,
    // so it does nothing.
    const story = this.views.currentSpinoff();
    if (this.mode() === 'spinoff' && story) void this.spinoffs.getChats(story);
  }
}
