/** Brings what authors write to players: to themselves as a playtest, to all others as echoes and episodes. */
import { inject, Injectable } from '@angular/core';
import type { Scene } from '../../engine/story-format';
import { methodsOnDemand } from '../../platform/later';
import type { Doubts } from './doubts';
import { Playtests } from './playtests';
import { Preparing } from './preparing';
import { BASE_LANGUAGE } from './scene-compiler';
import type { Bundle } from './storyboard-assembly';
import { compressToEcho } from './storyboard-assembly';

/**
 * One entry point for preparing, playtesting and publishing. Preparing and Playtests are injected
 * at once, whereas the code behind publishing and presets is named in dynamic imports, so this
 * file has no static import of either.
 */
@Injectable({ providedIn: 'root' })
export class ExportSrvService {
  private readonly preparing = inject(Preparing);
  private readonly playtests = inject(Playtests);

  private readonly publishing = methodsOnDemand(() => import('./publishing').then(m => m.Publishing));
  /** They answer whether all is stored. */
  readonly publishEcho = this.publishing('publishEcho');
  readonly exportAsEcho = (
    projectId: string,
    scene: Scene,
    isPrivate = false,
    isTranslation = false,
    language = BASE_LANGUAGE,
    challId: string | null = null,
    showsAlert = true,
    isAnonymous = false,
  ) => {
    // The language goes along for a translation alone. Without isTranslation the options hold no
    // language key, even if the caller has passed one.
    const translated = isTranslation ? { language } : {};
    // The caller says whether to show an alert, the options whether to be silent, so the flag is
    // turned round: showsAlert true becomes silent false.
    return this.publishEcho(projectId, scene, { isPrivate, ...translated, challId, silent: !showsAlert, isAnonymous });
  };
  readonly exportAuto = this.publishing('exportAuto');
  readonly exportAsEpisode = this.publishing('exportAsEpisode');
  readonly exportStoryboard = this.publishing('exportStoryboard');
  readonly setCatalogue = this.publishing('setCatalogue');

  private readonly presets = methodsOnDemand(() =>
    import('../storyboard/tools/preset-export').then(m => m.PresetExport),
  );
  readonly exportAsPreset = this.presets('exportAsPreset');

  prepareEcho = (...scene: Parameters<Preparing['echo']>) => this.preparing.echo(...scene);
  goesOn = (doubts: Doubts) => this.preparing.goesOn(doubts);
  prepareStoryboard = (projectId: string, isOwn = false) => this.preparing.storyboard(projectId, isOwn);
  /**
   * The project id plays no part in the result. The call inside reaches the imported function and
   * not this field, as a field is only found through "this".
   */
  compressToEcho = (_projectId: string, bundle: Bundle): Scene => compressToEcho(bundle);

  playtestScene = (projectId: string, sceneId: string) => this.playtests.playScene(projectId, sceneId);
  playtestStoryboard = (projectId: string) => this.playtests.playStoryboard(projectId);
  /**
   * Goes straight to start, without the error handling that playScene puts round it: a failure
   * reaches the caller as a rejection.
   */
  importAndStartScene = (scene: Scene) => this.playtests.start(scene);
}
