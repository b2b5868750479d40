/** The podcast: an app of its own inside the phone, with tabs, a player and a way back. It makes no sound. */
import { ChangeDetectionStrategy, Component, effect, inject, viewChild } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { onBack } from '../../kit/back';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { PodcastArt } from './artwork';
import { BrowseView } from './browse-view';
import { PodcastDesk, Tab } from './desk';
import { EpisodeView } from './episode-view';
import { HomeView } from './home-view';
import { LibraryView } from './library-view';
import { NowPlaying } from './now-playing';
import { PodcastPlayer } from './player';
import { SearchView } from './search-view';
import { ShowView } from './show-view';

/**
 * The desk and the player are provided here, so the views inside share one of each, and both live
 * as long as the page. Destroying the page also stops the player's tick.
 */
@Component({
  selector: 'app-podcast',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    BrowseView,
    EpisodeView,
    HomeView,
    IconComponent,
    IonContent,
    LibraryView,
    NowPlaying,
    PodcastArt,
    SearchView,
    ShowView,
  ],
  providers: [PodcastDesk, PodcastPlayer],
  host: { class: 'ion-page' },
  templateUrl: './podcast-page.html',
  styleUrl: './podcast-page.scss',
})
export class PodcastPage implements ViewDidEnter {
  private readonly navigation = inject(NavigationService);
  private readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  protected readonly desk = inject(PodcastDesk);
  protected readonly player = inject(PodcastPlayer);
  private readonly content = viewChild(IonContent);

  constructor() {
    void this.localization.complete();
    // Passed as functions, so the desk's state can be asked for at the time of going back instead
    // of being fixed now.
    onBack(
      () => this.desk.canGoBack(),
      () => this.desk.back(),
    );
    effect(() => {
      // These three reads look idle, but they are what makes the effect run again. Without them a
      // new show or episode would open at the old scroll position.
      this.desk.view();
      this.desk.currentShow();
      this.desk.detailEpisode();
      // The content may be undefined before the view is ready, and its method is called only if it
      // is there.
      void this.content()?.scrollToTop?.();
    });
  }

  ionViewDidEnter(): void {
    hideSplash();
  }

  protected exitApplet(): void {
    void this.navigation.pop();
  }

  protected isLit(tab: Tab): boolean {
    if (this.desk.tab() !== tab) return false;
    const view = this.desk.view();
    // Home stays lit for a show, an episode or its chapters opened under it. Library is lit for
    // its own two views alone, and the remaining tabs whatever the view.
    if (tab === 'home') return ['home', 'show', 'episode', 'chapters'].includes(view);
    return tab !== 'library' || view === 'library' || view === 'downloads';
  }
}
