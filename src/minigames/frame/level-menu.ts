/** What the menus share that list all levels of a game with the stars that were earned. Each draws them in its own look. */
import { Directive, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { LevelDocuments } from './level-documents';
import { LevelResults, LevelStats } from './level-stats';

/**
 * The order of the keys is the order of the groups in the menu.
 */
const DIFFICULTIES = { tutorial: 'Tutorial', easy: 'Easy', medium: 'Medium', hard: 'Hard', expert: 'Expert' };

/**
 * Lets Angular handle the class as a base for components, which bring the template and the
 * abstract fields.
 */
@Directive()
export abstract class LevelMenu<Level extends { id: string }> implements ViewWillEnter {
  private readonly navigation = inject(NavigationService);
  private readonly launch = inject(Launch);
  protected readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  /** As its address calls it. */
  protected abstract readonly game: string;
  protected abstract readonly levelsService: LevelDocuments<Level>;
  protected abstract readonly results: LevelResults;

  protected readonly levels = signal<readonly Level[]>([]);
  /**
   * Null until the first load, when every level shows no stars.
   */
  private readonly stats = signal<LevelStats | null>(null);
  protected readonly hasFailed = signal(false);

  /**
   * Ionic calls this each time the page comes into view, also on the way back from a level, so
   * newly won stars appear.
   */
  ionViewWillEnter(): void {
    hideSplash();
    this.launch.booted = true;
    void this.load();
  }

  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    try {
      // A list that has been read is not read again, but the results are. After a failure, calling
      // `load` again starts a new attempt. The stats are set before the levels, so the list never
      // appears first without its stars.
      await this.levelsService.loadLevels();
      this.stats.set(await this.results.getStats());
      this.levels.set(this.levelsService.getAllLevels());
    } catch (error) {
      console.warn(`[${this.game}] levels`, error);
      this.hasFailed.set(true);
    }
  }

  protected getStars(levelId: string): number {
    return this.stats()?.starsEarned[levelId] ?? 0;
  }

  protected startLevel(levelId: string): void {
    void this.vibration.click();
    // Encoded so that an id with a slash stays one part of the path: "a/b" becomes "a%2Fb".
    this.navigation.navigateForward(`/${this.game}/game/${encodeURIComponent(levelId)}`);
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }
}

/** From the easiest on; without those that have no level. */
export function byDifficulty<Level extends { difficulty: keyof typeof DIFFICULTIES }>(levels: readonly Level[]) {
  // Within a group the levels keep the order they came in. Given hard, easy, hard, it returns easy
  // with one level and then hard with two.
  return Object.entries(DIFFICULTIES)
    .map(([key, label]) => ({ key, label, levels: levels.filter(({ difficulty }) => difficulty === key) }))
    .filter(group => group.levels.length);
}
