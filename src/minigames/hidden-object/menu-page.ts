/** Lists all scenes of hidden object, and what the player has found so far. */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { HomescreenService } from '../../home/homescreen';
import { IconComponent } from '../../kit/icon';
import { loading, LoadingComponent } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { hideSplash } from '../../shell/launch-cover';
import { NavigationService } from '../../shell/navigation';
import { VibrationService } from '../../shell/vibration';
import { Launch } from '../../shell/launch';
import { HoService, HoStats } from './progress';
import { HiddenObjectScene } from './scene';
import { HiddenObjectScenesService } from './scenes';

const ROUTE = '/applets/hidden-object';

@Component({
  selector: 'app-hidden-object-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonContent, IconComponent, LoadingComponent],
  templateUrl: './menu-page.html',
  styleUrl: './menu-page.scss',
})
export class HiddenObjectMenuPage implements ViewWillEnter {
  private readonly scenesService = inject(HiddenObjectScenesService);
  private readonly hoService = inject(HoService);
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly navigation = inject(NavigationService);
  private readonly homescreen = inject(HomescreenService);
  private readonly launch = inject(Launch);
  private readonly vibration = inject(VibrationService);
  protected readonly texts = inject(LocalizationService).texts;

  protected readonly scenes = loading(async () => {
    await this.scenesService.loadScenes();
    // A fresh array for each load: updateSceneStatus changes the scene object in place, so the
    // copy is what sets the list after a reload apart from the one before.
    return [...this.scenesService.getAllScenes()];
  });
  protected readonly stats = signal<HoStats>({ scenesCompleted: 0, totalObjectsFound: 0 });
  /**
   * Looked up by the uid of whoever is signed in. Since isEditor compares with true, a missing
   * document or a missing flag counts as no editor.
   */
  private readonly role = loading(
    uid => this.documents.get<{ editor?: boolean }>(['roles', uid]),
    () => this.auth.user()?.uid,
  );
  /** Decides which scenes are ready. */
  protected readonly isEditor = computed(() => this.role.value()?.editor === true);

  /**
   * Ionic calls this each time the page is about to be shown, also on the way back from a game,
   * when the page may not be built anew. The statistics are therefore read here and not in the
   * constructor.
   */
  ionViewWillEnter(): void {
    hideSplash();
    this.launch.booted = true;
    void this.homescreen.registerAppletUsageByRoute(ROUTE);
    // If reading fails, the numbers shown before stay, at first the two zeros.
    this.hoService.getStats().then(
      stats => this.stats.set(stats),
      error => console.warn('[hidden-object] statistics', error),
    );
  }

  /**
   * Reads the progress signal, so a template that calls this is redrawn after a find. A scene
   * without progress, with two angles of one object each, gives found 0, total 2 and not
   * completed.
   */
  protected progressOf(scene: HiddenObjectScene) {
    const progress = this.hoService.getSceneProgress(scene.id);
    const found = progress?.foundObjects.length ?? 0;
    const total = this.scenesService.getTotalObjectCount(scene);
    // The flag comes from the last find, judged by the total handed over then; it is not worked
    // out from found and total here.
    return { found, total, isCompleted: !!progress?.completed };
  }

  protected startScene({ id }: HiddenObjectScene): void {
    void this.vibration.click();
    this.navigation.navigateForward('/hidden-object/game', { queryParams: { scene: id } });
  }

  protected async toggleStatus({ id, status }: HiddenObjectScene): Promise<void> {
    try {
      // Whatever is not "ready" becomes "ready", a missing status too; only "ready" itself turns
      // into "draft".
      await this.scenesService.updateSceneStatus(id, status === 'ready' ? 'draft' : 'ready');
      // Reached only when the update went through. A refusal goes to the catch, and the list stays
      // as it was.
      await this.scenes.reload();
    } catch (error) {
      console.warn('[hidden-object] status', error);
    }
  }

  protected goBack(): void {
    void this.vibration.click();
    void this.navigation.pop();
  }
}
