/** Lists the days that the player can fill for the town's radio, with the stars that were earned. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { BootService } from '../../start/boot';
import type { LevelStats } from '../frame/level-stats';
import { RadioScheduleLevelsService, RsService } from './levels';
import { RADIO_SCHEDULE_DIFFICULTIES, RadioScheduleDifficulty, RadioScheduleLevel } from './rules';

const LABELS = {
  tutorial: 'Tutorial',
  easy: 'Easy',
  medium: 'Medium',
  hard: 'Hard',
  expert: 'Expert',
} satisfies Record<RadioScheduleDifficulty, string>;

@Component({
  selector: 'app-radio-schedule-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class RadioScheduleMenuPage implements ViewWillEnter {
  private readonly levelsService = inject(RadioScheduleLevelsService);
  private readonly rsService = inject(RsService);
  private readonly navigation = inject(NavigationService);
  private readonly boot = inject(BootService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  private readonly levels = signal<readonly RadioScheduleLevel[]>([]);
  private readonly stats = signal<LevelStats | null>(null);
  protected readonly hasFailed = signal(false);
  protected readonly groups = computed(() =>
    RADIO_SCHEDULE_DIFFICULTIES.map(key => ({
      key,
      label: LABELS[key],
      levels: this.levels().filter(({ difficulty }) => difficulty === key),
    })).filter(({ levels }) => levels.length),
  );

  ionViewWillEnter(): void {
    hideSplash();
    this.boot.booted = true;
    void this.load();
  }

  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    try {
      await this.levelsService.loadLevels();
      this.stats.set(await this.rsService.getStats());
      this.levels.set(this.levelsService.getAllLevels());
    } catch (error) {
      console.warn('[radio-schedule] levels', error);
      this.hasFailed.set(true);
    }
  }

  protected getStars(levelId: string): number {
    return this.stats()?.starsEarned[levelId] ?? 0;
  }

  protected startLevel(levelId: string): void {
    void this.vibration.click();
    this.navigation.navigateForward(`/radio-schedule/game/${encodeURIComponent(levelId)}`);
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }
}
