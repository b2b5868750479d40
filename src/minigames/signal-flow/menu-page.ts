/** Lists all levels of signal flow with the stars that were earned. */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IconComponent } from '../../kit/icon';
import { byDifficulty, LevelMenu } from '../frame/level-menu';
import { Stars } from '../frame/stars';
import { SfService, SignalFlowLevelsService, SignalFlowThemeService } from './levels';
import { SignalFlowLevel } from './rules';

/**
 * Menu of the signal flow levels, built on LevelMenu, which this class gives its game key, levels
 * and results. The theme service supplies the look, and the host carries the class theme-hack
 * while that look is 'hack'.
 */
@Component({
  selector: 'app-signal-flow-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent, Stars],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
  host: { '[class.theme-hack]': "theme() === 'hack'" },
})
export class SignalFlowMenuPage extends LevelMenu<SignalFlowLevel> {
  protected readonly game = 'signal-flow';
  protected readonly levelsService = inject(SignalFlowLevelsService);
  protected readonly results = inject(SfService);
  private readonly themeService = inject(SignalFlowThemeService);

  protected readonly theme = computed(() => this.themeService.theme);
  protected readonly groups = computed(() => byDifficulty(this.levels()));

  /**
   * Waits for the theme before the levels. If loading the theme fails, super.load() is not
   * reached.
   */
  protected override async load(): Promise<void> {
    await this.themeService.load();
    await super.load();
  }

  /**
   * Fires the vibration and the theme change without waiting for either, so the handler returns at
   * once.
   */
  protected toggleTheme(): void {
    void this.vibration.click();
    void this.themeService.toggle();
  }
}
