/** Lists all levels of decrypt with the stars that were earned. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { BootService } from '../../start/boot';
import { LevelStats } from '../frame/level-stats';
import { DecryptLevelsService, DecryptService } from './levels';
import { DecryptLevel } from './rules';

@Component({
  selector: 'app-decrypt-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class DecryptMenuPage implements ViewWillEnter {
  private readonly levelsService = inject(DecryptLevelsService);
  private readonly decryptService = inject(DecryptService);
  private readonly navigation = inject(NavigationService);
  private readonly boot = inject(BootService);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly levels = signal<readonly DecryptLevel[]>([]);
  private readonly stats = signal<LevelStats | null>(null);
  protected readonly stars = computed(() => this.stats()?.starsEarned ?? {});
  protected readonly hasFailed = signal(false);

  ionViewWillEnter(): void {
    hideSplash();
    this.boot.booted = true;
    void this.load();
  }

  protected async load(): Promise<void> {
    this.hasFailed.set(false);
    try {
      await this.levelsService.loadLevels();
      this.stats.set(await this.decryptService.getStats());
      this.levels.set(this.levelsService.getAllLevels());
    } catch (error) {
      console.warn('[decrypt] levels', error);
      this.hasFailed.set(true);
    }
  }

  protected startLevel(levelId: string): void {
    void this.vibration.click();
    this.navigation.navigateForward(`/decrypt/game/${encodeURIComponent(levelId)}`);
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }
}
