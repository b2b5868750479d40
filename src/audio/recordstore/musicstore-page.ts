/** The town's record shop: its store front, its racks, the player's own library, and each record with all its tracks. */
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '../../platform/modal-controller';
import { HomescreenService } from '../../home/homescreen';
import { ThemeService } from '../../home/theme';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { loading } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { DocumentError } from '../../platform/documents';
import { DataService } from '../../shell/data';
import { EventsService } from '../../platform/events';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { ShopClock } from '../shop/opening-hours';
import { PlayerBar } from '../shop/player-bar';
import { ShopDoor } from '../shop/shop-door';
import { shopScroll } from '../shop/shop-scroll';
import { AlbumScreen } from './album-screen';
import { LibraryScreen } from './library-screen';
import { MsCover } from './ms-cover';
import { AlbumSummary, MusicstoreService, RecordAlbum } from './musicstore';
import { RecordPlayer } from './record-player';
import { ALL_GENRES } from './record-search';
import { SearchScreen } from './search-screen';
import { StoreFront } from './store-front';

/**
 * Keeps one of three screens in view (store front, search or library) and lays a chosen record
 * over it without changing which one is underneath. Opening a record sets a single signal; the
 * fetch, the record shown and its loading state all derive from that and from the catalog's own
 * copy. It runs either as a routed page, which takes its record from the address, or as a modal
 * over a chat, which takes it from an input. Scroll offsets are noted before a screen is covered
 * or left, because every change of screen moves the scroll position.
 */
@Component({
  selector: 'app-musicstore',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AlbumScreen,
    IconComponent,
    IonContent,
    LibraryScreen,
    MsCover,
    PlayerBar,
    SearchScreen,
    ShopDoor,
    StoreFront,
  ],
  providers: [RecordPlayer],
  host: { class: 'ion-page', '[class.is-light]': 'isLightTheme()', '[class.as-modal]': 'asModal()' },
  templateUrl: './musicstore-page.html',
  styleUrl: './musicstore-page.scss',
})
export class MusicstorePage implements OnInit, ViewDidEnter, ViewWillLeave {
  protected readonly catalog = inject(MusicstoreService);
  protected readonly player = inject(RecordPlayer);
  /**
   * Optional, so the page can also be created where no route is provided; ngOnInit then simply
   * subscribes to nothing.
   */
  private readonly addresses = inject(ActivatedRoute, { optional: true });
  private readonly modals = inject(ModalController);
  private readonly homescreen = inject(HomescreenService);
  private readonly data = inject(DataService);
  private readonly events = inject(EventsService);
  private readonly theme = inject(ThemeService);
  private readonly vibration = inject(VibrationService);
  private readonly changes = inject(ChangeDetectorRef);
  private readonly destroyed = inject(DestroyRef);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;

  /** The shop lies over a chat. */
  readonly asModal = input(false);
  /** The record that it opens with there. */
  readonly openAlbumId = input<string | null>(null);

  protected readonly view = signal<'store' | 'search' | 'library'>('store');
  /** The record that lies over the screen. */
  private readonly opened = signal<(Partial<AlbumSummary> & { id: string }) | null>(null);
  /**
   * Keyed by the id alone, so a change of the open record's id asks for another record.
   */
  private readonly fetched = loading(
    async id => {
      const album = await this.catalog.getAlbum(id);
      // getAlbum gives null both for a record that does not exist and for one that could not be
      // read; isUnknown tells the two apart.
      if (!album) throw new DocumentError(this.catalog.isUnknown(id) ? 'not-found' : 'unavailable');
      return album;
    },
    () => this.opened()?.id,
  );
  /**
   * Prefers the catalog's full record. Until that is there, it fills the gaps in what the caller
   * handed over: opened with only { id: 'low' }, it yields empty texts, year 0 and no tracks, so
   * something can be drawn at once.
   */
  protected readonly route = computed((): RecordAlbum | null => {
    const album = this.opened();
    if (!album) return null;
    const { id, title = '', artist = '', cover = '' } = album;
    return this.catalog.albumSync(id) ?? { id, title, artist, cover, year: 0, genre: '', tracks: [] };
  });
  /**
   * The catalog's copy is checked first, so a record already at hand is ready whatever the fetch
   * says. Any fetch state other than failed counts as loading.
   */
  protected readonly routeState = computed(() => {
    const id = this.opened()?.id ?? '';
    if (this.catalog.albumSync(id)) return 'ready';
    if (this.fetched.state() !== 'failed') return 'loading';
    return this.catalog.isUnknown(id) ? 'unknown' : 'failed';
  });
  /**
   * The key is true on the search screen and null on the other two, which ties the full list to
   * the search being open.
   */
  protected readonly albums = loading(
    async () => {
      await this.catalog.loadAllAlbums();
      // albums falls back to an empty list, so only albumsLoaded can tell a shop without records
      // from a list that never arrived.
      if (!this.catalog.albumsLoaded) throw new DocumentError('unavailable');
      return this.catalog.albums;
    },
    () => this.view() === 'search' || null,
  );

  /**
   * A failed read counts only while there is no metadata at all; what was read earlier stays
   * usable.
   */
  protected readonly loadFailed = computed(() => this.catalog.metaError && !this.catalog.meta);
  /**
   * Names the screen beneath the record, since view keeps its value while a record is open.
   */
  protected readonly albumBackLabel = computed(() => {
    const { search, musicstore_library, musicstore_store } = this.texts;
    return { search, library: musicstore_library, store: musicstore_store }[this.view()];
  });
  /**
   * Only exactly 1 takes the singular; 0 and 2 both take the plural.
   */
  protected readonly count = computed(() => {
    const size = this.player.librarySize();
    return `${size} ${size === 1 ? this.texts.musicstore_record : this.texts.musicstore_records}`;
  });
  protected readonly isLightTheme = computed(() => this.theme.activeThemeName === 'day');

  protected readonly clock = new ShopClock();
  protected readonly inSight = signal(false);
  protected readonly featIndex = signal(0);
  /**
   * show() leaves the words and the genre alone, so a change of screen does not clear them.
   */
  protected readonly q = signal('');
  protected readonly genre = signal(ALL_GENRES);

  private readonly content = viewChild(IonContent, { read: ElementRef });
  private readonly scroll = shopScroll(this.content);
  private readonly search = viewChild(SearchScreen);
  /**
   * Where the store front stood when it was left; backToStore returns there.
   */
  private storeScroll = 0;
  /**
   * Where the screen beneath the record stood when the record was opened.
   */
  private underScroll = 0;

  constructor() {
    void this.localization.complete();
    // Undoes one layer at a time: an open record closes first, and only the next step back leaves
    // search or library for the store front.
    onBack(
      () => this.route() || this.view() !== 'store',
      () => (this.route() ? this.backFromAlbum() : this.backToStore()),
    );
  }

  /**
   * The inputs are not yet bound in the constructor, so the choice between modal and page has to
   * wait until here.
   */
  ngOnInit(): void {
    void this.catalog.loadMetadata();
    if (this.asModal()) {
      // The next start leads to the story, not here.
      void this.homescreen.updateLastUsedIcons('musicstore');
      const id = this.openAlbumId();
      if (id) this.openAlbum({ id });
      return;
    }
    void this.homescreen.registerAppletUsageByRoute('/applets/musicstore');
    // Emits the current query at once and again on each change, so a new album parameter opens
    // another record on a living page. A query without one leaves the open record as it is.
    const addresses = this.addresses?.queryParamMap.subscribe(query => {
      const id = query.get('album');
      if (id) this.openAlbum({ id });
    });
    this.destroyed.onDestroy(() => addresses?.unsubscribe());
  }

  ionViewDidEnter(): void {
    if (!this.asModal()) {
      this.data.showHomescreen = true;
      this.setDockLook(true);
    }
    this.inSight.set(true);
    this.clock.start();
    // ngOnInit asked already; asking on each entry gives a read that failed another try.
    void this.catalog.loadMetadata();
    hideSplash();
  }

  ionViewWillLeave(): void {
    this.setDockLook(false);
    this.inSight.set(false);
    this.clock.stop();
  }

  openAlbum(album: Partial<AlbumSummary> & { id: string }): void {
    // Noted only for the first record. Going from one record to another must not replace the
    // offset of the screen beneath with that of the first record.
    if (!this.opened()) this.underScroll = this.scroll.offset();
    this.opened.set(album);
    this.scroll.to(0);
  }

  backFromAlbum(): void {
    this.opened.set(null);
    this.scroll.to(this.underScroll);
  }

  openLibraryFromAlbum(): void {
    // Here the scroll position belongs to the record, so the store front's offset comes from
    // underScroll. A store left at 400 for a record thus comes back at 400 after a detour through
    // the library.
    if (this.view() === 'store') this.storeScroll = this.underScroll;
    this.show('library');
  }

  backToStore(): void {
    this.clock.refresh();
    this.show('store', this.storeScroll);
  }

  openSearch(focus = true): void {
    // Must be read before show(), which scrolls to 0.
    this.storeScroll = this.scroll.offset();
    this.show('search');
    // A phone brings up its keyboard only while it handles the tap.
    this.changes.detectChanges();
    // Until the search screen has been rendered, search() is undefined and the focus would be
    // skipped without a sound, hence the forced rendering first.
    if (focus) this.search()?.focus();
  }

  openLibrary(): void {
    this.storeScroll = this.scroll.offset();
    this.show('library');
  }

  /**
   * Tries the same record again, as the key has not changed.
   */
  protected reloadAlbum(): void {
    void this.fetched.reload();
  }

  /** The dock would stand over the keyboard. */
  protected setTyping(isTyping: boolean): void {
    if (!this.asModal()) this.data.showHomescreen = !isTyping;
  }

  protected closeModal(): void {
    void this.modals.dismiss();
    this.click();
  }

  protected click(): void {
    void this.vibration.click();
  }

  /**
   * Closes an open record along with the change of screen. Without an offset the new screen starts
   * at the top.
   */
  private show(view: 'store' | 'search' | 'library', offset = 0): void {
    this.view.set(view);
    this.opened.set(null);
    this.scroll.to(offset);
  }

  private setDockLook(isOurs: boolean): void {
    // Set before the event goes out, so that whoever hears it reads the new value.
    this.data.musicstoreThemeActive = isOurs;
    this.events.publish('homescreen:themeChanged');
  }
}
