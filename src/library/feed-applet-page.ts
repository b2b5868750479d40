/** The applet of one story: its chats, the newest first. What a feed holds, the feed service knows. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  signal,
  viewChild,
  untracked,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewDidEnter, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { wantsLessMotion } from '../kit/canvas';
import { CardButton } from '../kit/card-button';
import { ContextService } from '../engine/contexts';
import { FeedBeat } from '../engine/beats';
import { FeedService } from '../engine/feed';
import { KESTRINE } from '../engine/story-worlds';
import { VariasService } from '../shell/variables/varias';
import { HomescreenService } from '../home/homescreen';
import { FeltButtons } from '../kit/felt-buttons';
import { IconComponent } from '../kit/icon';
import { NoticeComponent } from '../kit/notice';
import { ThemeService } from '../home/theme';
import { LocalizationService } from '../localization/localization';
import { liveFields } from '../platform/live-fields';
import { PreviewLanguage } from '../shell/preview-language';
import { Launch } from '../shell/launch';
import { EventsService } from '../platform/events';
import { IabService } from '../shell/iab';
import { InstanceService } from '../shell/instance';
import { hideSplash } from '../shell/launch-cover';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { BeatOpening } from './beat-opening';
import { ChatOutlines } from './chat-outlines';
import { FeedChatRow } from './feed-chat-row';
import { FeedContestRow } from './feed-contest-row';
import { FeedHeader } from './feed-header';
import { FeedHero } from './feed-hero';
import { FeedMakerTools } from './feed-maker-tools';
import { FeedNote } from './feed-note';
import { FeedPairRow } from './feed-pair-row';
import { FeedPreview } from './feed-preview';
import { listedBeats, runningBeat, toRow } from './feed-rows';
import { Near } from '../kit/near';
import { endOfChapter, nextChapter } from './next-chapter';
import { anchorIds, ReadingPosition, readPosition, restorePosition } from './reading-position';

/**
 * The same story has two feeds. The page of the one offers a way to the other, under the
 * conditions of showLegacyButton and isLegacy.
 */
const { feed: CURRENT, legacyFeed: LEGACY } = KESTRINE;
/** Who has come further than this in the legacy feed may go on there. */
const LEGACY_PROGRESS = 500;

/** More rows are drawn when the player gets near the last one. */
const ROWS_AT_FIRST = 20;
/**
 * Added at each step: 20 rows become 60, then 100.
 */
const ROWS_MORE = 40;
/** What these beats unlock appears at the top of the list. */
const NEWEST_ROWS = 3;

const SCROLL_MS = 400;
const SHOW_EARLIER_AFTER_MS = 500;
/** The list may still change its height while it goes back to its top. */
const TO_TOP_AGAIN_AFTER_MS = [120, 250];

/**
 * Shows one feed and keeps it fresh through the visits of a page that Ionic may keep alive. The
 * constructor starts the first load. Later visits begin an update in ionViewWillEnter, wait for it
 * in ionViewDidEnter and only then put the list back where the player left it. What is drawn
 * derives from the feed object through computed values, so the methods change the feed or a field
 * and never touch the rows.
 */
@Component({
  selector: 'app-feed-applet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IonContent,
    IonSpinner,
    CardButton,
    ChatOutlines,
    FeedChatRow,
    FeedContestRow,
    FeedHeader,
    FeedMakerTools,
    FeedNote,
    FeedPairRow,
    IconComponent,
    Near,
    NoticeComponent,
  ],
  providers: [FeedHero, FeedPreview, PreviewLanguage],
  templateUrl: './feed-applet-page.html',
  styleUrl: './feed-applet-page.scss',
  hostDirectives: [FeltButtons],
  host: { '(document:keydown)': 'previewScreenshotLanguage($event)' },
})
export class FeedAppletPage
  extends liveFields({
    /** The first load has ended. */
    booted: false,
    isVisible: true,
    isLoading: true,
    isLoadingMore: false,
    hasLegacyProgress: false,
    debugTools: false,
  })
  implements ViewWillEnter, ViewDidEnter, ViewWillLeave
{
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly feeds = inject(FeedService);
  private readonly varias = inject(VariasService);
  private readonly contexts = inject(ContextService);
  private readonly homescreen = inject(HomescreenService);
  private readonly theme = inject(ThemeService);
  private readonly opening = inject(BeatOpening);
  private readonly preview = inject(FeedPreview);
  private readonly previewLanguage = inject(PreviewLanguage);
  private readonly launch = inject(Launch);
  private readonly events = inject(EventsService);
  private readonly iab = inject(IabService);
  private readonly navigation = inject(NavigationService);
  private readonly signal = inject(SignalService);
  private readonly localization = inject(LocalizationService);
  protected readonly hero = inject(FeedHero);
  protected readonly instance = inject(InstanceService);
  protected readonly texts = this.localization.texts;
  private readonly content = viewChild(IonContent);
  /**
   * Read as an element, not as the component, because its box on the screen is measured when the
   * player leaves.
   */
  private readonly header = viewChild(FeedHeader, { read: ElementRef<HTMLElement> });

  /**
   * The fields below use the id while they are initialised, so it has to stay above them. The
   * route must carry a feedId.
   */
  readonly feedId = inject(ActivatedRoute).snapshot.paramMap.get('feedId')!;
  protected readonly feed = this.feeds.createFeed(this.feedId);
  /**
   * The title is found by comparing this string with the routes of the applets, so both must be
   * written alike.
   */
  private readonly route = routeTo(this.feedId);

  /** Of a long list only the rows that the player gets near are drawn. */
  private readonly drawnRows = signal(ROWS_AT_FIRST);
  private readonly listed = computed(() => listedBeats(this.feed.feed));
  private readonly running = computed(() => runningBeat(this.feed.feed));
  /**
   * The list is cut before it is turned into rows: of 300 listed beats only the first 20 pass
   * through toRow until more are drawn.
   */
  protected readonly rows = computed(() =>
    this.listed()
      .slice(0, this.drawnRows())
      .map(beat => toRow(beat, this.feed, this.running())),
  );
  /**
   * Failure is checked first, because isLive says something about the story only once the feed has
   * been loaded.
   */
  protected readonly whyEmpty = computed(() => {
    if (this.feed.failure || !this.feed.loaded) return this.texts.feed_unreachable;
    return this.feed.isLive ? this.texts.feed_empty : this.texts.ugc_currently_offline;
  });
  /**
   * With 45 listed beats this is true at 20 drawn rows and false at 60. After loadMoreBefore the
   * limit is Infinity and nothing remains to be drawn.
   */
  protected readonly hasMoreRows = computed(() => this.listed().length > this.drawnRows());

  /**
   * Only the page that the app starts with is covered. Once any page has set launch.booted, a
   * further feed shows its own loading state instead.
   */
  protected readonly isCovered = computed(() => !this.booted && !this.launch.booted);
  protected readonly isScreenshotMock = this.preview.isMock;
  protected readonly title = computed(
    () => this.homescreen.applets.find(({ route }) => route === this.route)?.title ?? '',
  );
  protected readonly isLegacy = this.feedId === LEGACY;
  protected readonly showLegacyButton = computed(() => this.feedId === CURRENT && this.hasLegacyProgress);
  /** A newcomer has nothing to begin again. */
  protected readonly hasBegun = computed(() => this.rows().some(row => row.kind !== 'chat' || !row.isUpcoming));
  protected readonly isAtCliff = computed(() => this.feedId === CURRENT && this.feed.atCliff);
  protected readonly cliffBody = computed(() => endOfChapter(this.feed.currentChapter, this.texts));
  protected readonly nextChapter = computed(() => {
    const { nextChapterStart, nextChapterDate } = this.feed;
    // Each visit looks at the clock anew.
    return this.isVisible ? nextChapter(nextChapterStart, nextChapterDate, this.localization.lang, Date.now()) : null;
  });

  /** The list that the player comes back to is ready before it is in sight. */
  private updating: Promise<void> | null = null;
  /** Where the player was when they left. */
  private feedScrollAnchor: ReadingPosition | null = null;
  /**
   * Set anew at each entry and kept until the list has been put to its top after the update, so
   * that this wins over a remembered position.
   */
  private forceFeedToTopOnEnter = false;

  constructor() {
    super();
    // Pages of other feeds may be alive and hear the same event, so each reacts to its own id
    // only.
    const mocking = this.events.subscribe('screenshotMockFeed', ({ feedId }) => {
      if (feedId === this.feedId) void this.activateScreenshotMock();
    });
    // The events service outlives the page; without this a destroyed page would still be called.
    inject(DestroyRef).onDestroy(() => mocking.unsubscribe());
    // A feed whose source is already known gets its logo at once. Otherwise load asks for it at
    // its end.
    if (this.feed.source) this.hero.loadFeedLogo(this.feedId);
    void this.loadHeroImage();
    void this.readModes();
    void this.contexts.setCurrentContext(this.feedId);
    void this.homescreen.registerAppletUsageByRoute(this.route);
    if (this.feedId === CURRENT) void this.lookForLegacyProgress();
    void this.load();
    // Only signal.connected may trigger this. If isLoading or the failure were tracked too, a load
    // that fails while connected would start the next one without end. At the first run isLoading
    // is still true, so the load started just above is not doubled.
    effect(() => {
      const wasUnreachable = () => !this.isLoading && this.feed.failure;
      if (this.signal.connected && untracked(wasUnreachable)) void untracked(() => this.load());
    });
  }

  /**
   * During the first visit the load of the constructor is still at work, so there is nothing to
   * update and updating stays null. The update starts before the page is in sight, which shortens
   * the wait in ionViewDidEnter.
   */
  ionViewWillEnter(): void {
    this.forceFeedToTopOnEnter = this.feeds.consumeReturnToTopRequest(this.feedId);
    if (this.forceFeedToTopOnEnter) void this.scrollFeedToTopAfterRender();
    this.updating = this.booted ? this.feeds.updateFeed(this.feedId) : null;
  }

  async ionViewDidEnter(): Promise<void> {
    // This comes first because restoreFeedScrollAnchor and loadHeroImage do nothing while the page
    // counts as hidden.
    this.isVisible = true;
    this.feeds.visibleFeedId = this.feedId;
    void this.readModes();
    if (this.updating) {
      // The position is restored only after the update, as new rows at the top would otherwise
      // push it away again.
      await this.updating;
      await this.restoreFeedScrollAnchor();
    }
    await this.loadHeroImage();
  }

  async ionViewWillLeave(): Promise<void> {
    // The position is read while the page still counts as visible. During this wait the next feed
    // may already have entered, so visibleFeedId is cleared only if it still names this one.
    await this.captureFeedScrollAnchor();
    this.isVisible = false;
    if (this.feeds.visibleFeedId === this.feedId) this.feeds.visibleFeedId = null;
  }

  /** Loads the feed for the first time, and again when there was nothing. */
  protected async load(): Promise<void> {
    // An error ends here as well: loading stops, the cover and the splash go away, and the page
    // can offer another try. Without that a failed first load would leave the player in front of
    // the cover.
    this.isLoading = true;
    try {
      await this.feeds.getFeed(this.feedId, true);
    } catch (error) {
      console.error('Error initializing feed:', error);
    }
    this.isLoading = false;
    this.booted = this.launch.booted = true;
    hideSplash();
    // Notes when the player last loaded such a feed, under a key of its own, for example
    // sys_ugc_last_own.
    if (this.feeds.isCugcFeed(this.feedId)) {
      void this.varias.keepHere(`sys_ugc_last_${this.feedId}`, Date.now());
    }
    // At the first visit it is known only now who has made the feed.
    this.hero.loadFeedLogo(this.feedId);
    await this.loadHeroImage();
  }

  // What the player can do

  protected openItem(beat: FeedBeat): void {
    // Whether the beat is among the top rows is read at the moment of the tap, before opening it
    // can change the list.
    void this.opening.openItem(this.feedId, beat, this.isOneOfFirstThreeVisibleRows(beat));
  }

  protected async loadMoreBefore(): Promise<void> {
    // A second tap during a load would fetch the same earlier chats twice.
    if (this.isLoadingMore) return;
    this.isLoadingMore = true;
    try {
      await this.feeds.loadMoreBefore(this.feedId);
      // A lost connection shows up in feed.failure and need not throw. The return still passes
      // through finally, so the button works again afterwards.
      if (this.feed.failure) return this.signal.alertNoConnection(this.texts.feed_unreachable);
      // The newest chats come first, so the earlier ones are added at the far end. All rows must
      // be drawn, or the bottom that is scrolled to would not be the end of the list. The delay
      // gives them time to appear.
      this.drawnRows.set(Infinity);
      setTimeout(() => void this.content()?.scrollToBottom(moving(SCROLL_MS)), SHOW_EARLIER_AFTER_MS);
    } catch (error) {
      console.error('Error loading more feed items:', error);
    } finally {
      this.isLoadingMore = false;
    }
  }

  protected toggleShowAllChats = () => this.feeds.toggleShowAllChats(this.feedId);
  protected restartFeed = () => this.feeds.restartFeed(this.feedId, null);
  protected goToLegacyKestrine = () => this.goToFeed(LEGACY);
  protected goToCurrentKestrine = () => this.goToFeed(CURRENT);
  /**
   * Needs a feed with a comingSoonLink, so the button may be offered only where there is one.
   */
  protected learnMoreAboutCliffhanger = () => this.iab.create(this.feed.comingSoonLink!);
  protected toggleTheme = () => this.theme.toggleTheme();
  protected pushSettings = () => this.navigation.pushSettings();
  protected scrollToTop = () => this.content()?.scrollToTop(moving(SCROLL_MS));

  protected async selectHero(): Promise<void> {
    // The feed is read again only if selectHero reports a choice.
    if (await this.hero.selectHero(this.feedId)) await this.feeds.getFeed(this.feedId, false);
  }

  /**
   * Does not look at the length of the list, since slice takes what there is. Infinity stays
   * Infinity.
   */
  protected drawMore(): void {
    this.drawnRows.update(rows => rows + ROWS_MORE);
  }

  // The reading position

  private async captureFeedScrollAnchor(): Promise<void> {
    const area = await this.content()?.getScrollElement();
    // One that was not put back yet still counts.
    if (!area || this.feedScrollAnchor) return;
    // The bar covers the upper part of the list, so the reading position starts below it. The
    // subtraction turns a place on the screen into one within the scroll area: a bar ending at 100
    // and an area starting at 40 give 60.
    const barEnds = this.header()?.nativeElement.getBoundingClientRect().bottom ?? 0;
    this.feedScrollAnchor = readPosition(area, this.element, barEnds - area.getBoundingClientRect().top);
  }

  private async restoreFeedScrollAnchor(): Promise<void> {
    const area = await this.content()?.getScrollElement();
    // The player may be gone again.
    if (!area || !this.isVisible) return;
    // Taken out before it is used, so that the next leave can note a new position. If the page was
    // left too early, the return above keeps the old one, which captureFeedScrollAnchor then
    // respects.
    const anchor = this.feedScrollAnchor;
    this.feedScrollAnchor = null;
    if (this.forceFeedToTopOnEnter) {
      await this.scrollFeedToTopAfterRender();
      this.forceFeedToTopOnEnter = false;
    } else if (anchor) {
      // Two frames let the updated rows get their places before the position is measured against
      // them.
      await nextFrame();
      await nextFrame();
      restorePosition(area, this.element, anchor);
    }
  }

  /**
   * Runs on entering, so the list is at its top early, and again after the update. The waits
   * follow one another: after the frames come 120 ms and then a further 250 ms, with the list set
   * back each time.
   */
  private async scrollFeedToTopAfterRender(): Promise<void> {
    const area = await this.content()?.getScrollElement();
    if (!area) return;
    await nextFrame();
    for (const wait of [nextFrame, nextFrame, nextFrame, ...TO_TOP_AGAIN_AFTER_MS.map(pause)]) {
      await wait();
      area.scrollTop = 0;
    }
  }

  private isOneOfFirstThreeVisibleRows({ i }: FeedBeat): boolean {
    // Compares ids in the order in which they stand in the page, so the fourth row and those below
    // it give false.
    return anchorIds(this.element).slice(0, NEWEST_ROWS).includes(i);
  }

  // For the makers

  protected openSceneList = () => this.navigation.pushSceneList({ feedId: this.feedId });

  private async activateScreenshotMock(): Promise<void> {
    this.hero.picture.set(await this.preview.activateScreenshotMock(this.feedId));
  }

  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    // The listener is on the whole document, so a page kept alive in the background hears the key
    // too and must ignore it.
    if (!this.isVisible || !this.previewLanguage.isAskedFor(event)) return;
    await this.preview.showIn(await this.previewLanguage.showNext(), this.feedId);
  }

  /**
   * Called at creation and at each entry, so a mode that was switched elsewhere takes effect when
   * the player returns.
   */
  private async readModes(): Promise<void> {
    await this.previewLanguage.readModes();
    this.debugTools = !!this.varias.vars['dev_debugMode'];
  }

  /** The colours that come with it are those of the whole phone: another page may have its own by now. */
  private async loadHeroImage(): Promise<void> {
    // A load that ends out of sight skips the picture; ionViewDidEnter catches up on it.
    if (this.isVisible) await this.hero.loadHeroImage(this.feedId);
  }

  private async lookForLegacyProgress(): Promise<void> {
    // Exactly 500 does not count, 501 does.
    this.hasLegacyProgress = (await this.feeds.getProgress(LEGACY)) > LEGACY_PROGRESS;
  }

  private async goToFeed(feedId: string): Promise<void> {
    // The context is awaited first, so the change of page does not overtake it.
    await this.contexts.setCurrentContext(feedId);
    this.navigation.navigateRoot(routeTo(feedId));
  }
}

function routeTo(feedId: string): string {
  return `/applets/feed/${feedId}`;
}

const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve));
/**
 * Gives back a function, so that a wait begins when the loop calls it. Timers started at once
 * would run side by side.
 */
const pause = (ms: number) => () => new Promise(resolve => setTimeout(resolve, ms));

/** How long a movement takes for who may see it. */
function moving(duration: number): number {
  // A duration of 0 makes the list jump to its place without moving.
  return wantsLessMotion() ? 0 : duration;
}
