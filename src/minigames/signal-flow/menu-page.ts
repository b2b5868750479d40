/** Lists all levels of signal flow with the stars that were earned. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { LevelStats } from '../frame/level-stats';
import { SfService, SignalFlowLevelsService, SignalFlowThemeService } from './levels';
import { SignalFlowDifficulty, SignalFlowLevel } from './rules';

const GROUPS: readonly { key: SignalFlowDifficulty; label: string }[] = [
  { key: SignalFlowDifficulty.TUTORIAL, label: 'Tutorial' },
  { key: SignalFlowDifficulty.EASY, label: 'Easy' },
  { key: SignalFlowDifficulty.MEDIUM, label: 'Medium' },
  { key: SignalFlowDifficulty.HARD, label: 'Hard' },
  { key: SignalFlowDifficulty.EXPERT, label: 'Expert' },
];

@Component({
  selector: 'app-signal-flow-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
  host: { '[class.theme-hack]': "theme() === 'hack'" },
})
export class SignalFlowMenuPage implements ViewWillEnter {
  private readonly levelsService = inject(SignalFlowLevelsService);
  private readonly sfService = inject(SfService);
  private readonly themeService = inject(SignalFlowThemeService);
  private readonly navigation = inject(NavigationService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly theme = computed(() => this.themeService.theme);
  private readonly levels = signal<readonly SignalFlowLevel[]>([]);
  protected readonly groups = computed(() =>
    GROUPS.map(group => ({
      ...group,
      levels: this.levels().filter(({ difficulty }) => difficulty === group.key),
    })).filter(({ levels }) => levels.length),
  );
  protected readonly stats = signal<LevelStats | null>(null);
  protected readonly hasFailed = signal(false);

  ionViewWillEnter(): void {
    hideSplash();
    void this.load();
  }

  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    await this.themeService.load();
    try {
      await this.levelsService.loadLevels();
      this.levels.set(this.levelsService.getAllLevels());
      this.stats.set(await this.sfService.getStats());
    } catch (error) {
      console.warn('[signal-flow] levels', error);
      this.hasFailed.set(true);
    }
  }

  protected getStars(levelId: string): number {
    return this.stats()?.starsEarned[levelId] ?? 0;
  }

  protected startLevel(levelId: string): void {
    void this.vibration.click();
    this.navigation.navigateForward(`/signal-flow/game/${encodeURIComponent(levelId)}`);
  }

  protected toggleTheme(): void {
    void this.vibration.click();
    void this.themeService.toggle();
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }
}
