/** Moorwren: what the town posts, in the story world that the player reads. */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { ContextInfo, ContextService } from '../../engine/contexts';
import { KESTRINE } from '../../engine/story-worlds';
import { VariasService } from '../../shell/variables/varias';
import { ContextBarComponent } from '../../home/context-bar';
import { HomescreenService } from '../../home/homescreen';
import { BOTTOM_SHEET } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent, LoadingState } from '../../kit/loading';
import { NoticeComponent } from '../../kit/notice';
import { Sheets } from '../../kit/open-sheet';
import { PageComponent } from '../../kit/page';
import { PagedList, PagedListComponent } from '../../kit/paged-list';
import { LocalizationService } from '../../localization/localization';
import { Found } from '../../platform/documents';
import { mediaUrl } from '../../platform/media';
import { NoFinds } from '../../profile/finds/no-finds';
import { EventsService } from '../../platform/events';
import { FEATURES } from '../../shell/features';
import { hideSplash } from '../../shell/launch-cover';
import { PreviewLanguage } from '../../shell/preview-language';
import { SignalService } from '../../shell/signal';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { pauseCurrentPostPlayer } from '../parts/one-player';
import { PlayerCommentsService } from '../player-comments';
import { SOCIALS_CATEGORIES, SocialPost, SocialsCategory } from '../posts';
import { SocialsService } from '../socials';
import { inBlocks } from './blocks';
import { restoreCategories, storeCategories, toggled } from './categories';
import { CategoryMenu } from './category-menu';
import { NewBelow } from './new-below';
import { PostCard } from './post-card';

const ROUTE = '/applets/socials';
/**
 * Given to the scroll when the list itself changes, by a category or a thread. A switch of worlds
 * scrolls without it.
 */
const FILTERED_SCROLL_MS = 300;

/**
 * These are names of methods of `SocialsService`, which are called as `this.socials[mock]`: a new
 * name here needs a method there.
 */
type Mock = 'mockKestrinePost' | 'mockKestrineUnknownPost';

/**
 * The posts, the filter and the loading states belong to `SocialsService`. The page keeps the
 * world, the language and the chosen categories, and derives from both what is drawn. After a
 * change to the world or the categories, `applyCategories` has to run, or the filter in the
 * service no longer fits what the page shows.
 */
@Component({
  selector: 'app-socials',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CategoryMenu,
    ContextBarComponent,
    IconComponent,
    LoadingComponent,
    NoFinds,
    NoticeComponent,
    PagedListComponent,
    PageComponent,
    PostCard,
  ],
  providers: [NewBelow, PreviewLanguage],
  host: {
    '(window:resize)': 'newBelow.check()',
    '(window:keydown)': 'previewScreenshotLanguage($event)',
  },
  templateUrl: './socials-page.html',
  styleUrl: './socials-page.scss',
})
export class SocialsPage implements ViewDidEnter, ViewWillLeave {
  protected readonly socials = inject(SocialsService);
  private readonly comments = inject(PlayerCommentsService);
  private readonly contextService = inject(ContextService);
  private readonly localization = inject(LocalizationService);
  private readonly preview = inject(PreviewLanguage);
  private readonly route = inject(ActivatedRoute);
  private readonly sheets = inject(Sheets);
  private readonly vibration = inject(VibrationService);
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  protected readonly newBelow = inject(NewBelow);
  protected readonly texts = this.localization.texts;
  private readonly page = viewChild.required(PageComponent);

  protected readonly logo = mediaUrl('images', 'icon_homescreen_moorwren.png');
  protected readonly openedAt = Date.now();

  protected readonly contexts = signal<readonly ContextInfo[]>([]);
  protected readonly current = signal<ContextInfo | null>(null);
  /**
   * Tells "not read yet" from "there is none", as `current` is null in both cases. It stays true
   * once set.
   */
  private readonly isContextKnown = signal(false);
  protected readonly language = signal(this.localization.lang);

  /**
   * While this is set, `isSocial` is false, which turns off the filters, the watching of comments
   * and the comments sheet together.
   */
  private readonly mock = signal<Mock | null>(null);
  /** Players' comments, threads and filters; a picture of the game goes without. */
  protected readonly isSocial = computed(() => FEATURES.socials2 && !this.mock());

  protected readonly categories = signal(restoreCategories());
  protected readonly isMenuOpen = signal(false);
  /**
   * With all categories on there is nothing to leave out, and the plain feed is used instead of a
   * filtered one.
   */
  protected readonly isFiltering = computed(() => this.categories().length < SOCIALS_CATEGORIES.length);
  /**
   * As long as no world is known, Kestrine's is assumed.
   */
  protected readonly filtersEnabled = computed(
    () => this.isSocial() && (this.current()?.id ?? KESTRINE.context) === KESTRINE.context,
  );
  protected readonly thread = computed(() => (this.socials.filter?.kind === 'thr' ? this.socials.filter : null));

  protected readonly posts = computed(() => (this.socials.filter ? this.socials.filtered : this.socials.posts));
  /**
   * An empty list never has more: its state is told by `stateOfFeed` instead.
   */
  protected readonly hasMore = computed(
    () => this.posts().length > 0 && (this.socials.filter ? this.socials.filteredMore : this.socials.hasMoreBefore),
  );
  protected readonly isLoadingMore = signal(false);

  /**
   * Adapts the service to the paged list. The list is either the plain feed or the filtered one,
   * and the rows change by themselves when a filter opens or closes.
   */
  protected readonly feed: PagedList<SocialPost> = {
    state: computed(() => this.stateOfFeed()),
    value: computed((): readonly Found<SocialPost>[] => this.posts().map(post => ({ id: post.id, data: post }))),
    end: computed(() => {
      // Only the plain feed reports a failure at its end, and not while a new attempt is running.
      // This is the case where older posts failed to load below posts that are already there.
      if (this.isLoadingMore() || this.socials.filter || this.socials.feedState !== 'failed') return 'nothing';
      return 'failed';
    }),
    more: () => void this.loadMorePosts(),
    reload: () => this.readAgain(),
    refresh: () => void this.readAgain(),
  };

  /**
   * The blocks made before are handed to `inBlocks` along with the new rows, which a plain
   * computed could not do. On the first run there are none, and `before` is undefined.
   */
  protected readonly blocks = linkedSignal<readonly Found<SocialPost>[], Found<SocialPost>[][]>({
    source: () => this.feed.value() ?? [],
    computation: (rows, before) => inBlocks(rows, before?.value),
  });

  /**
   * Settles when the world is known, not when its posts have arrived, since `load` does not wait
   * for those.
   */
  private readonly ready: Promise<void>;
  /**
   * The view is entered again on each return, with the same address. Without this the comments
   * would open anew each time.
   */
  private handledPostLink = '';

  constructor() {
    void inject(HomescreenService).registerAppletUsageByRoute(ROUTE);
    void inject(VariasService).keepHere('ach_socials', true);
    void this.preview.readModes();
    hideSplash();
    inject(Launch).booted = true;
    this.ready = this.load();
    // As a host listener it would have the whole screen looked through for each frame.
    this.host.addEventListener('ionScroll', () => this.newBelow.check());

    const events = inject(EventsService);
    const mocks = [
      events.subscribe('screenshotMockSocials', () => this.showMock('mockKestrinePost')),
      events.subscribe('screenshotMockSocialsUnknown', () => this.showMock('mockKestrineUnknownPost')),
    ];
    inject(DestroyRef).onDestroy(() => mocks.forEach(mock => mock.unsubscribe()));

    // The ids are read before the early return, so the effect follows the posts in either case.
    // The language of the posts that are loaded goes before the one the page asked for.
    effect(() => {
      const ids = this.posts().map(({ id }) => id);
      if (!this.isSocial()) return;
      this.comments.setLanguage(this.socials.currentLoadedLanguage ?? this.language());
      // Untracked, so that nothing `watchPosts` reads can set off this effect again.
      untracked(() => this.comments.watchPosts(ids));
      this.newBelow.check();
    });
    const network = inject(SignalService);
    // Reads a failed feed again once the connection is back. The state is untracked: otherwise a
    // feed that fails while connected would be read again at once, over and over.
    effect(() => {
      if (network.connected && untracked(this.feed.state) === 'failed') void this.readAgain();
    });
  }

  async ionViewDidEnter(): Promise<void> {
    // Before this, `current` may still be null, and the comparison below would load the same world
    // a second time.
    await this.ready;
    this.newBelow.follow(this.isSocial() ? this.host : null);
    const context = await this.contextService.getCurrentSocialsContext();
    // Another applet may have opened another world.
    if (context && context.id !== this.current()?.id) await this.show(context);
    await this.openLinkedPost();
  }

  ionViewWillLeave(): void {
    pauseCurrentPostPlayer();
    this.newBelow.follow(null);
    this.newBelow.storeVisit();
    this.isMenuOpen.set(false);
  }

  protected async switchContext({ id }: ContextInfo): Promise<void> {
    if (id === this.current()?.id) return;
    // The choice is written first and then read back, so the page shows the world that the service
    // holds. A tap on the current world does nothing at all.
    await this.contextService.setCurrentSocialsContext(id);
    const context = await this.contextService.getCurrentSocialsContext();
    if (context) await this.show(context);
    this.page().scrollToTop();
  }

  /** The worlds stand at the top. */
  protected openContextSwitcher(): void {
    void this.vibration.click();
    this.page().scrollToTop();
  }

  protected async loadMorePosts(): Promise<void> {
    // A second call while one is running is dropped. The flag is set before the first wait and
    // cleared even if loading throws, or the list could never load more.
    if (this.isLoadingMore()) return;
    void this.vibration.click();
    this.isLoadingMore.set(true);
    try {
      await (this.socials.filter ? this.socials.loadMoreFiltered() : this.socials.loadPosts(true));
    } finally {
      this.isLoadingMore.set(false);
    }
  }

  protected toggleMenu(): void {
    void this.vibration.click();
    this.isMenuOpen.update(isOpen => !isOpen);
  }

  protected toggleCategory(id: SocialsCategory): void {
    void this.setCategories(toggled(this.categories(), id));
  }

  protected showAllCategories(): void {
    this.isMenuOpen.set(false);
    void this.setCategories(SOCIALS_CATEGORIES);
  }

  /**
   * The thread is not waited for: the page scrolls up at once while it loads.
   */
  protected async openThread({ thr = '', thrn = '' }: SocialPost): Promise<void> {
    this.isMenuOpen.set(false);
    void this.socials.openThread(thr, thrn, this.current()?.id, this.language());
    this.page().scrollToTop(FILTERED_SCROLL_MS);
  }

  protected async closeThread(): Promise<void> {
    void this.vibration.click();
    // The thread has to be closed before the categories are applied. With all of them on,
    // `applyCategories` then finds no filter and the plain feed stays.
    await this.socials.closeFilter();
    void this.applyCategories();
    this.page().scrollToTop(FILTERED_SCROLL_MS);
  }

  /**
   * Finds the post by identity, so it must be the very object from `posts`. The second post of a
   * thread of two has index 1 and gives 2 for `{n}` and 2 for `{m}`.
   */
  protected partOf(post: SocialPost): string {
    return this.withCount(this.texts.socials_threadPart, this.posts().indexOf(post) + 1).replace(
      '{m}',
      String(this.posts().length),
    );
  }

  protected withCount(text: string, count: number): string {
    return text.replace('{n}', String(count));
  }

  protected goToNewBelow(): void {
    void this.vibration.click();
    void this.newBelow.go();
  }

  /**
   * The code of the sheet is imported when it is first opened. Fields that a post lacks become
   * empty texts or an empty list.
   */
  protected async openPostComments({ id, n, pic, t, coms }: SocialPost): Promise<void> {
    if (!this.isSocial()) return;
    await this.sheets.open(() => import('../comment-thread/comments-sheet').then(m => m.SocialsCommentsPage), {
      ...BOTTOM_SHEET,
      label: this.texts.socials_comments_title,
      inputs: {
        postId: id,
        postName: n ?? '',
        postPic: pic ?? '',
        postText: t ?? '',
        ctx: this.current()?.id ?? KESTRINE.context,
        characterComments: coms ?? [],
      },
    });
  }

  /**
   * Runs for every key pressed in the window, so keys that do not ask for it leave first. A mocked
   * post is drawn again in the new language; otherwise the feed is loaded in it.
   */
  protected async previewScreenshotLanguage(event: KeyboardEvent): Promise<void> {
    if (!this.preview.isAskedFor(event)) return;
    this.language.set(await this.preview.showNext());
    const mock = this.mock();
    if (mock) await this.socials[mock](this.language());
    else await this.socials.loadPosts(false, this.current()?.id, this.language());
  }

  private async load(): Promise<void> {
    this.contexts.set(await this.contextService.getAvailableContexts('soc'));
    const context = await this.contextService.getCurrentSocialsContext();
    // Set right after the reading, even if there is no world: from here on `stateOfFeed` may say
    // "empty" or "failed" instead of "loading".
    this.isContextKnown.set(true);
    this.current.set(context);
    if (!context) return;
    // Not awaited, and loaded even if categories are filtered, so the plain feed is there when the
    // filter closes.
    void this.socials.loadPosts(false, context.id, this.language());
    // A thread that was open when the player left is open still.
    if (!this.thread()) void this.applyCategories();
    // Its code is there by then if the connection is lost: a tap on a thread would do nothing without it.
    void import('../filters').catch(() => {});
  }

  /**
   * The old filter belongs to the world that is left, so it is closed first. `current` is set
   * before the categories are applied, because `filtersEnabled` depends on it.
   */
  private async show(context: ContextInfo): Promise<void> {
    if (this.socials.filter) await this.socials.closeFilter();
    this.current.set(context);
    void this.socials.loadPosts(false, context.id, this.language());
    await this.applyCategories();
  }

  private async setCategories(categories: readonly SocialsCategory[]): Promise<void> {
    this.categories.set(categories);
    // Stored before anything is loaded, so the choice is kept even if loading fails.
    storeCategories(categories);
    this.page().scrollToTop(FILTERED_SCROLL_MS);
    await this.applyCategories();
  }

  /**
   * With three of four categories in Kestrine's world, this shows the filtered feed. With all
   * four, or in another world, it closes a filter that is open.
   */
  private async applyCategories(): Promise<void> {
    if (this.filtersEnabled() && this.isFiltering())
      await this.socials.showCategories(this.categories(), this.current()?.id, this.language());
    else if (this.socials.filter) await this.socials.closeFilter();
  }

  /**
   * The order of the cases matters. Posts that are there are shown even if a later loading failed;
   * then an open filter speaks for itself; only then do the world and the plain feed count.
   */
  private stateOfFeed(): LoadingState {
    const { filter, filteredLoading, hasFilterFailed, feedState } = this.socials;
    if (this.posts().length) return 'ready';
    if (filter) return filteredLoading ? 'loading' : hasFilterFailed ? 'failed' : 'empty';
    if (!this.isContextKnown()) return 'loading';
    // There is no game without worlds: they could not be read.
    if (!this.current()) return this.contextService.availableContexts.length ? 'empty' : 'failed';
    return feedState === 'ready' ? 'empty' : feedState;
  }

  /**
   * Repeats whatever is on the screen. Without a world even the list of worlds may be missing, so
   * everything is loaded from the start. For a thread, the first id of the filter is the thread's
   * own.
   */
  private async readAgain(): Promise<void> {
    const { filter } = this.socials;
    if (!this.current()) await this.load();
    else if (filter?.kind === 'thr')
      await this.socials.openThread(filter.ids[0], filter.name ?? '', this.current()?.id, this.language());
    else if (filter) await this.applyCategories();
    else await this.socials.loadPosts(false, this.current()?.id, this.language());
  }

  private async showMock(mock: Mock): Promise<void> {
    // Set before anything is awaited, so the social parts are gone by the time the mocked post
    // arrives.
    this.mock.set(mock);
    this.newBelow.follow(null);
    if (this.socials.filter) await this.socials.closeFilter();
    await this.socials[mock](this.language());
  }

  /** A link may name a post whose comments it opens. */
  private async openLinkedPost(): Promise<void> {
    const postId = this.route.snapshot.queryParamMap.get('post');
    const context = this.current();
    // Without a world the link is not yet marked as handled, and the next time the view is entered
    // it gets another chance.
    if (!this.isSocial() || !context || !postId || postId === this.handledPostLink) return;
    // Marked before the post is fetched, so entering again meanwhile does not open the sheet
    // twice. A post that is not found is not asked for again by the same link.
    this.handledPostLink = postId;
    const post = await this.socials.fetchPost(postId, context.id, this.language());
    if (post) await this.openPostComments(post);
  }
}
