/** The desk of the merge game: what was done on it so far, a new game, and the one that lies there. */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { HomescreenService } from '../../home/homescreen';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { DataService } from '../../shell/data';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { MergeService, MergeStats } from './saved-game';

/**
 * Only used to register the applet's usage; the games themselves open under '/merge/game'.
 */
const ROUTE = '/applets/merge';

@Component({
  selector: 'app-merge-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class MergeMenuPage implements ViewWillEnter {
  private readonly mergeService = inject(MergeService);
  private readonly navigation = inject(NavigationService);
  private readonly homescreen = inject(HomescreenService);
  private readonly data = inject(DataService);
  private readonly launch = inject(Launch);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  /**
   * Null until the first read has ended. Each load sets a fresh copy, so the signal sees a change
   * although the service hands out one and the same object.
   */
  protected readonly stats = signal<MergeStats | null>(null);
  protected readonly hasSavedGame = signal(false);
  protected readonly hasFailed = signal(false);
  protected readonly tips = [
    'Merge identical items by tapping or dragging them together',
    'Tap generators to produce new items on the board',
    'Serve customers the items pinned to their requests',
    'The higher you merge, the bigger the requests get',
  ];

  /**
   * Ionic runs this each time the page is about to show, so coming back from a game reads the
   * totals and the saved game again. Neither promise is awaited: the page appears at once and the
   * values follow.
   */
  ionViewWillEnter(): void {
    hideSplash();
    this.launch.booted = true;
    this.data.showHomescreen = true;
    void this.homescreen.registerAppletUsageByRoute(ROUTE);
    void this.loadData();
  }

  /**
   * Clears the failure of an earlier try first, then reads the two values in turn. An error in
   * either read ends in hasFailed and goes no further.
   */
  protected async loadData(): Promise<void> {
    this.hasFailed.set(false);
    try {
      // The record goes on counting; the screen shows what it held now.
      this.stats.set({ ...(await this.mergeService.getStats()) });
      // Set after the totals. If this read fails, the totals just loaded stay in place and this
      // signal keeps its former value.
      this.hasSavedGame.set(await this.mergeService.hasSavedGame());
    } catch (error) {
      console.warn('[merge] menu', error);
      this.hasFailed.set(true);
    }
  }

  /**
   * Goes to the same page as continueGame, but without the query parameter that asks for the
   * stored board. Nothing is erased here.
   */
  protected startGame(): void {
    void this.vibration.click();
    this.navigation.navigateForward('/merge/game');
  }

  protected continueGame(): void {
    void this.vibration.click();
    this.navigation.navigateForward('/merge/game', { queryParams: { continue: true } });
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }
}
