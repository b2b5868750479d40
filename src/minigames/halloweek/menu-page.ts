/** Where the festival begins: the best run so far, a new one or the one that was left, and the packs of cards. */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import type { ViewDidEnter, ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { HifiService } from '../../sound/hifi';
import { VariasService } from '../../shell/variables/varias';
import { HomescreenService } from '../../home/homescreen';
import { Ask } from '../../kit/ask';
import { IconComponent } from '../../kit/icon';
import { fitOnItsSide } from '../../kit/on-its-side';
import { LocalizationService } from '../../localization/localization';
import { mediaUrl } from '../../platform/media';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { TelemetryService } from '../../shell/telemetry';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { CardsService, HalloweekPack, packSwitch } from './cards';
import { HalloweekService } from './run';

const MUSIC_AFTER_MS = 3_000;
const START_AFTER_MS = 100;

@Component({
  selector: 'app-halloweek-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class HalloweekMenuPage implements ViewWillEnter, ViewDidEnter, ViewWillLeave {
  private readonly cards = inject(CardsService);
  private readonly halloweek = inject(HalloweekService);
  private readonly varias = inject(VariasService);
  private readonly navigation = inject(NavigationService);
  private readonly telemetry = inject(TelemetryService);
  private readonly vibration = inject(VibrationService);
  private readonly hifi = inject(HifiService);
  private readonly ask = inject(Ask);
  private readonly launch = inject(Launch);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly logo = `${mediaUrl('images', 'icon_homescreen_halloweekfestival.png')}?v=2`;
  protected readonly highScore = signal(0);
  /**
   * Decides whether an old run can be continued; read again on every load, because a run may have
   * ended meanwhile.
   */
  protected readonly hasSavedGame = signal(false);
  protected readonly packs = signal<readonly HalloweekPack[]>([]);
  /**
   * Pack id to whether it is in play. It also holds the tutorial, which `packs` leaves out.
   */
  protected readonly packEnabledStates = signal<Readonly<Record<string, boolean>>>({});
  protected readonly cardsLoaded = signal(false);
  protected readonly totalCards = signal(0);
  private music?: ReturnType<typeof setTimeout>;
  /**
   * Blocks a second tap during the waits in `startGame`, which would otherwise open the game
   * twice.
   */
  private isStarting = false;

  constructor() {
    fitOnItsSide();
    void inject(HomescreenService).registerAppletUsageByRoute('/applets/halloweek');
    // The splash goes and the launch counts as booted even when loading fails, so that nobody is
    // stuck behind the cover.
    void this.loadData().finally(() => {
      hideSplash();
      this.launch.booted = true;
    });
  }

  ionViewWillEnter(): void {
    // Ionic can keep this page alive beneath the game. Coming back then runs no constructor, and
    // the best score and the saved run have to be read anew.
    void this.loadData();
  }

  ionViewDidEnter(): void {
    this.music = setTimeout(() => void this.hifi.ambient_switch('halloweek1'), MUSIC_AFTER_MS);
  }

  ionViewWillLeave(): void {
    // Leaving within 3 seconds means that the music is not switched.
    clearTimeout(this.music);
  }

  protected async loadData(): Promise<void> {
    this.highScore.set(await this.varias.getCount('hw_highscore'));
    this.hasSavedGame.set(await this.halloweek.hasSavedGame());
    const packs = await this.cards.getAllPacks();
    // The answers are matched to the packs by position, so both lists must keep the same order.
    const switches = await this.varias.getVariables(packs.map(({ id }) => packSwitch(id)));
    // Only a stored `false` switches a pack off; a pack whose switch was never set is in play.
    this.packEnabledStates.set(Object.fromEntries(packs.map(({ id }, nth) => [id, switches[nth] !== false])));
    this.packs.set(packs.filter(({ isTutorial }) => !isTutorial));
    // Start shall not have to wait for them.
    if (!(await this.hasStartedGameBefore())) await this.cards.getTutorialCards();
    await this.cards.loadCards();
    // Counting comes last, because Start depends on the loaded state and the total, and both are
    // known only now.
    this.countCards();
  }

  protected async startGame(): Promise<void> {
    if (this.isStarting) return;
    // Loaded but empty is refused as well, since a run without cards would end as soon as it
    // opened.
    if (!this.cardsLoaded() || !this.totalCards()) {
      await this.ask.tell({
        header: this.texts.halloweek_noCardsAvailable_title,
        message: this.texts.halloweek_noCardsAvailable_message,
      });
      return;
    }
    this.isStarting = true;
    void this.vibration.click();
    await new Promise(resolve => setTimeout(resolve, START_AFTER_MS));
    // A phone that is full still holds it as gone.
    await this.halloweek.clearSavedGame().catch(error => console.warn('[halloweek] saved run', error));
    if (!(await this.hasStartedGameBefore())) {
      // Marked before the tutorial is handed over, so later starts go straight to ordinary cards.
      await this.varias.keepHere('hw_game_started', true);
      const tutorial = await this.cards.getTutorialCards();
      // Only ids are passed on; the game page fetches the cards by id when their turn comes.
      this.cards.setTutorialCardsForNewGame(tutorial.map(({ id }) => id));
    }
    this.telemetry.verify('halloweek_run');
    this.navigation.navigateForward('/halloweek/game');
    this.isStarting = false;
  }

  protected continueGame(): void {
    // The saved run is left in place for the game page to find, which is all that distinguishes
    // continuing from starting.
    if (!this.hasSavedGame()) return;
    void this.vibration.click();
    this.navigation.navigateForward('/halloweek/game');
  }

  protected async onPackTap({ id, isBase }: HalloweekPack): Promise<void> {
    // The core pack cannot be switched off, so the tap is ignored without even a vibration.
    if (isBase) return;
    void this.vibration.click();
    const isOn = !this.packEnabledStates()[id];
    // The switch moves on screen at once. It is stored before the reload, so that the reload meets
    // the new setting, and the total is counted after both.
    this.packEnabledStates.update(states => ({ ...states, [id]: isOn }));
    await this.varias.keepHere(packSwitch(id), isOn);
    await this.cards.reloadCards();
    this.countCards();
  }

  private countCards(): void {
    this.cardsLoaded.set(this.cards.areCardsLoaded());
    this.totalCards.set(this.cards.getTotalCardCount());
  }

  private async hasStartedGameBefore(): Promise<boolean> {
    if ((await this.varias.getVariable('hw_game_started')) === true) return true;
    // Someone with a score or a finished game counts as having started even where the flag is not
    // set, and is spared the tutorial.
    const [best, played] = [await this.varias.getCount('hw_highscore'), await this.varias.getCount('hw_games_played')];
    return best > 0 || played > 0;
  }
}
