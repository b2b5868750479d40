/** The studio of the town's radio: what is on, and shows and playlists to mix one's own programme from. */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { VariasService } from '../../shell/variables/varias';
import { HomescreenService } from '../../home/homescreen';
import { ThemeService } from '../../home/theme';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { ownPage } from '../../platform/own-page';
import { DataService } from '../../shell/data';
import { IabService } from '../../shell/iab';
import { hideSplash } from '../../shell/launch-cover';
import { VibrationService } from '../../shell/vibration';
import { HifiService } from '../../sound/hifi';
import { playlistCover, RadioPlaylist, RadioShow, showCover } from './programme';
import { RadioStation } from './station';

const STATION_PAGE = 'town/lkhr944';
const TO_CARD_MS = 400;
const TO_TOP_MS = 500;

@Component({
  selector: 'app-radio',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, IonContent, LoadingComponent],
  host: { class: 'ion-page', '[class.is-light]': 'isLightTheme()' },
  templateUrl: './radio-page.html',
  styleUrl: './radio-page.scss',
})
export class RadioPage implements ViewDidEnter {
  private readonly station = inject(RadioStation);
  private readonly varias = inject(VariasService);
  private readonly theme = inject(ThemeService);
  private readonly vibration = inject(VibrationService);
  private readonly data = inject(DataService);
  private readonly browser = inject(IabService);
  private readonly localization = inject(LocalizationService);
  protected readonly hifiService = inject(HifiService);
  protected readonly texts = this.localization.texts;
  private readonly content = viewChild(IonContent);

  protected readonly logo = `${mediaUrl('images', 'icon_homescreen_lkhr.png')}?v=2`;
  protected readonly showCover = showCover;
  protected readonly playlistCover = playlistCover;
  protected readonly skeletons = [0, 1, 2, 3];

  /** The show on air stays the one of the hour in which the page was opened. */
  protected readonly programme = loading(async () => {
    // The show has to come first, since it names the playlist that is recommended with it. This
    // call also loads the station's lists.
    const currentShow = await this.station.radio_getCurrentShow();
    const recommended = currentShow?.recPlaylistId;
    // Null both when the show recommends nothing and when its id is not among the playlists; the
    // page then has a show without a partner.
    const recommendedPlaylist = recommended ? await this.station.radio_getRecommendedPlaylist(recommended) : null;
    return { currentShow, recommendedPlaylist };
  });
  /**
   * Reading the loader's value ties the list to this page's own loading: it is empty until that
   * has succeeded, and follows the station's list from then on.
   */
  protected readonly shows = computed(() => (this.programme.value() ? this.station.radio_shows : []));
  protected readonly playlists = computed(() => (this.programme.value() ? this.station.radio_playlists : []));
  /**
   * A show that says nothing about being special counts as regular, so that each show lands in
   * exactly one of the two groups.
   */
  protected readonly regularShows = computed(() => this.shows().filter(({ special }) => !special));
  protected readonly specialShows = computed(() => this.shows().filter(({ special }) => special === true));
  protected readonly isLoading = computed(() => this.programme.state() === 'loading');

  protected readonly speakPool = computed(() => this.station.radio_currentSpeakPool?.pool ?? null);
  protected readonly musicPool = computed(() => this.station.radio_currentMusicPool?.pool ?? null);
  /**
   * What the player has in its queue goes before what the hour suggests, so the header keeps
   * naming the chosen show even when another one is on air.
   */
  protected readonly headerSpeakPool = computed(() => this.speakPool() ?? this.programme.value()?.currentShow ?? null);
  protected readonly headerMusicPool = computed(
    () => this.musicPool() ?? this.programme.value()?.recommendedPlaylist ?? null,
  );
  /**
   * Active as soon as one side is in the player; preview when the header only shows a suggestion
   * from the programme; empty when there is neither. The play button reads this to tell starting
   * from pausing.
   */
  protected readonly headerMode = computed(() => {
    if (!this.headerSpeakPool() && !this.headerMusicPool()) return 'empty';
    return this.speakPool() || this.musicPool() ? 'active' : 'preview';
  });
  protected readonly audibleStream = computed(() => this.station.radio_currentPlayingPool);
  protected readonly isLightTheme = computed(() => this.theme.activeThemeName === 'day');
  /**
   * Closed at first, and opened by openTutorial once the stored variables have been read.
   */
  protected readonly showTutorial = signal(false);

  constructor() {
    // None of these calls is awaited: a constructor cannot wait, and the page may appear before
    // they are done.
    void this.localization.complete();
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/radio');
    void this.varias.keepHere('ach_radio', true);
    void this.openTutorial();
  }

  ionViewDidEnter(): void {
    this.data.showHomescreen = true;
    hideSplash();
  }

  /**
   * A complete suggestion starts a new queue. Anything else is left to the station's toggle, also
   * a preview that lacks its show or its playlist; with no queue loaded, the toggle then takes the
   * first show and the first playlist.
   */
  protected async onHeaderPlay(): Promise<void> {
    const { currentShow = null, recommendedPlaylist = null } = this.programme.value() ?? {};
    if (this.headerMode() === 'preview' && currentShow && recommendedPlaylist) {
      await this.onSelectCurrentlyOnAir(currentShow, recommendedPlaylist);
    } else await this.station.radio_togglePlayPause();
  }

  /**
   * A queue needs both sides, so without a playlist this does nothing.
   */
  protected async onSelectCurrentlyOnAir(show: RadioShow, playlist: RadioPlaylist | null): Promise<void> {
    if (playlist) await this.station.radio_generateAndStartQueue(show, playlist);
  }

  /** What is tapped plays with the other side of what plays now. */
  protected async onSelectPool(pool: RadioShow | RadioPlaylist): Promise<void> {
    const show = pool.type === 'playlist' ? (this.speakPool() ?? this.shows().at(0)) : pool;
    const playlist = pool.type === 'playlist' ? pool : (this.musicPool() ?? this.playlists().at(0));
    if (show && playlist) await this.station.radio_generateAndStartQueue(show, playlist, pool.type === 'playlist');
  }

  protected onNext(): void {
    void this.station.radio_skipToNext();
  }

  /**
   * The signal is turned first, because the stored value and the scrolling time both read the new
   * state: 400 ms to the card when it opens, 500 ms to the top when it closes.
   */
  protected async toggleTutorial(): Promise<void> {
    this.showTutorial.update(isOpen => !isOpen);
    void this.varias.keepHere('radio_tutorial', this.showTutorial());
    // The view child may not be there yet, and then there is nothing to scroll.
    await this.content()?.scrollToTop(this.showTutorial() ? TO_CARD_MS : TO_TOP_MS);
  }

  protected openStationSite(): void {
    void this.browser.openSystem(ownPage(STATION_PAGE, this.localization.lang));
  }

  /**
   * Null for a show that names no host, so that no address is built from a missing id.
   */
  protected getHostImage(hostId: string | undefined): string | null {
    return hostId ? mediaUrl('images', `lkhr_${hostId}3.jpg`) : null;
  }

  protected click(): void {
    void this.vibration.click();
  }

  /**
   * On the first visit nothing is known, so the tutorial stays closed and both variables are
   * written. On later visits it comes back as it was left.
   */
  private async openTutorial(): Promise<void> {
    const [isKnown, wasOpen] = await this.varias.getVariables(['radio_visited', 'radio_tutorial']);
    // Strictly true, as the stored value may be missing; anything but true leaves the tutorial
    // closed.
    if (isKnown) return this.showTutorial.set(wasOpen === true);
    void this.varias.keepHere('radio_visited', true);
    void this.varias.keepHere('radio_tutorial', false);
  }
}
