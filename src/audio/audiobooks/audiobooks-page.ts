/** The bookshop: a front to look at, shelves to search, the player's own shelf, and every book to be listened to. */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { HomescreenService } from '../../home/homescreen';
import { ThemeService } from '../../home/theme';
import { onBack } from '../../kit/back';
import { CardButton } from '../../kit/card-button';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { ownPage } from '../../platform/own-page';
import { DataService } from '../../shell/data';
import { IabService } from '../../shell/iab';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { ShopClock } from '../shop/opening-hours';
import { PlayerBar } from '../shop/player-bar';
import { ShopDoor } from '../shop/shop-door';
import { ShopLamp } from '../shop/shop-lamp';
import { shopScroll } from '../shop/shop-scroll';
import { AbCover } from './ab-cover';
import { BookDetail } from './book-detail';
import { BookPlayer } from './book-player';
import { BookProgresses } from './book-progress';
import { BookRow } from './book-row';
import { Audiobook, BookCategory, BookSummary, fmtDur, placeholderOf, recordedIn, secondsIn } from './books';
import { BookstoreCatalogService } from './bookstore-catalog';
import { FullPlayer } from './full-player';
import { countIn, searchBooks } from './search';
import { SleepTimer } from './sleep-timer';
import { bannerOf, dayNumber } from './store-front';

const SHOP_PAGE = 'town/revenant-books';
/**
 * Milliseconds between two looks at the sleep timer while this page is in front.
 */
const CANDLE_EVERY_MS = 15_000;
const SHOWN_FROM_S = 60;

/**
 * The player and the sleep timer are provided here, so they are created and destroyed with this
 * page, and the components inside it, such as the book's detail, get the same instances.
 */
@Component({
  selector: 'app-audiobooks',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AbCover,
    BookDetail,
    BookRow,
    CardButton,
    FullPlayer,
    IconComponent,
    IonContent,
    PlayerBar,
    ShopDoor,
    ShopLamp,
  ],
  providers: [BookPlayer, SleepTimer],
  host: { class: 'ion-page', '[class.is-light]': "theme.activeThemeName === 'day'" },
  templateUrl: './audiobooks-page.html',
  styleUrls: ['./bookshop.scss', './audiobooks-page.scss'],
})
export class AudiobooksPage implements ViewWillEnter, ViewWillLeave {
  private readonly data = inject(DataService);
  private readonly browser = inject(IabService);
  private readonly vibration = inject(VibrationService);
  private readonly candle = inject(SleepTimer);
  private readonly injector = inject(Injector);
  private readonly localization = inject(LocalizationService);
  protected readonly theme = inject(ThemeService);
  protected readonly texts = this.localization.texts;
  protected readonly catalog = inject(BookstoreCatalogService);
  protected readonly player = inject(BookPlayer);
  protected readonly shelf = inject(BookProgresses);
  private readonly content = viewChild(IonContent, { read: ElementRef });
  private readonly scroll = shopScroll(this.content);
  private readonly clock = new ShopClock();
  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  protected readonly logo = `${mediaUrl('images', 'icon_homescreen_audiobooks.png')}?v=3`;
  protected readonly fmtDur = fmtDur;
  /**
   * An open detail lies over whichever of these three views is set; closing it leaves the view as
   * it was.
   */
  protected readonly view = signal<'store' | 'search' | 'library'>('store');
  protected readonly detail = signal<Audiobook | null>(null);
  protected readonly detailState = signal<'loading' | 'loaded' | 'failed'>('loading');
  protected readonly q = signal('');
  protected readonly activeCat = signal<BookCategory | null>(null);
  protected readonly bannerStatus = computed(() => this.catalog.meta && bannerOf(this.catalog.meta, this.clock.now()));
  /**
   * Two offsets are kept because two layers can cover a view: storeScroll is where the store was
   * left for search or library, underScroll where a view was left for a book.
   */
  private storeScroll = 0;
  private underScroll = 0;
  private candleCheck?: ReturnType<typeof setInterval>;

  /**
   * One featured book a day, in turn: with three books, day number 20000 leaves 2 and takes the
   * third. An empty list makes the index NaN, which at() treats as 0, so the result is null.
   */
  protected readonly feat = computed(() => {
    const featured = this.catalog.meta?.storefront.featured ?? [];
    return featured.at(dayNumber(this.clock.now()) % featured.length) ?? null;
  });
  /**
   * Books the catalog cannot give yet are dropped, so this list may be shorter than the list of
   * owned ids.
   */
  protected readonly shelfBooks = computed(() => this.shelf.owned().flatMap(id => this.catalog.bookSync(id) ?? []));
  /** Begun and not finished, the latest first. */
  private readonly begun = computed(() => {
    const progress = this.shelf.progress();
    // The filter makes a new array, so the sort below does not reorder the one held by shelfBooks.
    const open = this.shelfBooks().filter(({ id }) => progress[id] && !progress[id].fin);
    return open.sort((a, b) => progress[b.id].t - progress[a.id].t);
  });
  protected readonly keepListening = computed(() => this.begun().at(0) ?? null);
  protected readonly shelfCardSub = computed(() => {
    const { texts } = this;
    // The number of books comes from the owned ids and is right before the books are loaded; the
    // number in progress grows as they arrive.
    const count = this.shelf.owned().length;
    if (!count) return texts.audiobooks_shelfCardEmpty;
    const books = `${count} ${count === 1 ? texts.audiobooks_book : texts.audiobooks_books}`;
    return this.begun().length ? `${books} · ${this.begun().length} ${texts.audiobooks_inProgress}` : books;
  });
  protected readonly listenedLine = computed(() => {
    const seconds = this.shelf.listenedSeconds();
    return seconds < SHOWN_FROM_S ? '' : `${fmtDur(seconds)} listened at this shop`;
  });

  private readonly categories = computed(() => this.catalog.meta?.categories ?? []);
  /**
   * Empty categories are hidden only once the books are loaded. Before that a count of zero may
   * just mean that nothing has arrived, and hiding by it would empty the list.
   */
  protected readonly visibleCats = computed(() => {
    const counted = this.categories().map(category => ({ category, count: countIn(this.catalog.books, category) }));
    return this.catalog.booksLoaded ? counted.filter(({ count }) => count) : counted;
  });
  /**
   * A query of nothing but spaces counts as no query.
   */
  protected readonly isIdle = computed(() => !this.q().trim() && !this.activeCat());
  protected readonly searchResults = computed(() =>
    searchBooks(this.catalog.books, this.q(), this.activeCat(), this.categories()),
  );

  constructor() {
    void this.localization.complete();
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/audiobooks');
    void this.loadPersisted();
    // The first function lists the same states that goBack undoes, so a new layer must be added to
    // both.
    onBack(
      () => this.player.chaptersOpen() || this.player.playerOpen() || !!this.detail() || this.view() !== 'store',
      () => this.goBack(),
    );
    // Covers a page that is destroyed while its interval still runs; clearing one that is already
    // cleared does nothing.
    inject(DestroyRef).onDestroy(() => clearInterval(this.candleCheck));
    // The dock makes room for the player.
    effect(() => {
      const isOpen = this.player.playerOpen();
      // Untracked, so that the effect depends on playerOpen alone, whatever the setter reads.
      untracked(() => (this.data.showHomescreen = !isOpen));
    });
  }

  /**
   * Runs at each entry, also when Ionic has kept the page and the constructor does not run again.
   * The dock is set here too, since the effect reruns only when playerOpen changes and another
   * page may have moved the dock meanwhile.
   */
  ionViewWillEnter(): void {
    this.data.showHomescreen = !this.player.playerOpen();
    void this.catalog.loadMetadata();
    this.clock.start();
    this.candleCheck = setInterval(() => this.candle.checkCandle(), CANDLE_EVERY_MS);
    hideSplash();
  }

  /**
   * Leaving saves the place and stops the page's clock and interval, but not the player: the sound
   * goes on. The next entry starts both again.
   */
  ionViewWillLeave(): void {
    this.shelf.persistProgress(true);
    this.clock.stop();
    clearInterval(this.candleCheck);
  }

  protected openSearch(): void {
    void this.catalog.loadAllBooks();
    // Must come before show, which changes the view and scrolls to the top; after it the store's
    // offset would be lost.
    this.rememberStore();
    this.q.set('');
    this.activeCat.set(null);
    this.show('search');
    // The field may not exist until the search view is rendered, hence the wait. The injector is
    // handed over because this runs outside an injection context, and preventScroll keeps the
    // focus from moving the page.
    afterNextRender(() => this.field()?.nativeElement.focus({ preventScroll: true }), { injector: this.injector });
  }

  /**
   * The library opens at once with the books already known; the others appear as readShelf brings
   * them in.
   */
  protected openLibrary(): void {
    this.rememberStore();
    this.show('library');
    void this.readShelf();
  }

  protected backToStore(): void {
    this.view.set('store');
    this.detail.set(null);
    this.clock.refresh();
    this.scroll.to(this.storeScroll);
  }

  protected async openBook(summary: BookSummary): Promise<void> {
    // Kept only when no book is open yet. Going from one book to another, or trying again, would
    // otherwise replace the offset of the view beneath with that of the detail.
    if (!this.detail()) this.underScroll = this.scroll.offset();
    const known = this.catalog.bookSync(summary.id);
    // Something is shown at once: the full book if the catalog has it, otherwise a placeholder
    // made from the summary, with the state telling which.
    this.detail.set(known ?? placeholderOf(summary));
    this.detailState.set(known ? 'loaded' : 'loading');
    this.scroll.to(0);
    const book = await this.catalog.getBook(summary.id);
    // By now the player may have closed this book or opened another; a late answer must not
    // replace what is shown.
    if (this.detail()?.id !== summary.id) return;
    if (book) this.detail.set(book);
    // After a failure the placeholder stays in place, and the detail offers another try.
    this.detailState.set(book ? 'loaded' : 'failed');
  }

  protected backFromDetail(): void {
    this.detail.set(null);
    this.scroll.to(this.underScroll);
  }

  protected async playFeatured({ id }: BookSummary): Promise<void> {
    // The full book is needed to play, as a summary will not do. If it cannot be had, quickPlay
    // gets nothing and returns quietly.
    await this.player.quickPlay(this.catalog.bookSync(id) ?? (await this.catalog.getBook(id)));
  }

  protected refDur(summary: BookSummary): number {
    return secondsIn(summary.durS, recordedIn(summary, this.localization.lang));
  }

  protected pickCat(category: BookCategory): void {
    // A second tap on the active category takes the filter off. The ids are compared, so another
    // object for the same category counts as the same.
    this.activeCat.update(active => (active?.id === category.id ? null : category));
  }

  protected clearSearch(): void {
    this.q.set('');
    this.activeCat.set(null);
  }

  protected categoryOf({ cat }: Audiobook): string {
    return this.categories().find(({ id }) => id === cat)?.name || this.texts.audiobooks_theShelves;
  }

  protected showDock(isShown: boolean): void {
    this.data.showHomescreen = isShown;
  }

  protected openShopSite(): void {
    void this.browser.openSystem(ownPage(SHOP_PAGE, this.localization.lang));
  }

  /** Where the book is, and what is left of it. */
  protected readonly miniSub = computed(() => {
    const book = this.player.currentBook();
    if (!book) return '';
    const left = `${this.player.timeLeft(book)} ${this.texts.audiobooks_left}`;
    // The opening has number 0 and is not among the chapters, so currentChapter is null for it and
    // its name must come from the texts.
    const isOpening = this.player.current()?.n === 0;
    const place = isOpening ? this.texts.audiobooks_opening : this.player.currentChapter()?.title;
    return place ? `${place} · ${left}` : left;
  });

  protected click(): void {
    void this.vibration.click();
  }

  /**
   * Undoes one layer at a time, the topmost first. With the chapters open in the player over a
   * book found in the search, four steps back close the chapters, the player, the book and the
   * search.
   */
  private goBack(): void {
    if (this.player.chaptersOpen()) this.player.toggleChapters();
    else if (this.player.playerOpen()) this.player.closePlayer();
    else if (this.detail()) this.backFromDetail();
    else this.backToStore();
  }

  private async loadPersisted(): Promise<void> {
    // A failed load is swallowed so that the books of the shelf are still asked for.
    await this.shelf.load().catch(() => {});
    await this.readShelf();
  }

  /**
   * The books are fetched side by side and the answers are not used here: shelfBooks looks them up
   * in the catalog by id.
   */
  private async readShelf(): Promise<void> {
    await Promise.all(this.shelf.owned().map(id => this.catalog.getBook(id)));
  }

  private rememberStore(): void {
    // Only the bare store's offset counts; under an open book or in another view the number would
    // belong to something else.
    if (this.view() === 'store' && !this.detail()) this.storeScroll = this.scroll.offset();
  }

  private show(view: 'search' | 'library'): void {
    this.view.set(view);
    this.detail.set(null);
    this.scroll.to(0);
  }
}
