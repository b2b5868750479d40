/** Begins what players write: projects, and entries for contests and challenges. */
import { inject, Injectable } from '@angular/core';
import { methodsOnDemand } from '../platform/later';
import { NewProject } from '../studio/model/new-project';

/**
 * `createProject` is there at once, because its class is imported statically. The others come from
 * modules that are imported on demand.
 */
@Injectable({ providedIn: 'root' })
export class CugcService {
  /**
   * Taken off its instance, so `create` has to work with another `this` than its own.
   */
  readonly createProject = inject(NewProject).create;

  readonly createContribution = methodsOnDemand(() => import('./model/new-entries').then(m => m.NewEntries))(
    'createContribution',
  );

  /**
   * A module apart from that of the new entries, so that neither import brings in the other by
   * itself.
   */
  private readonly challenges = methodsOnDemand(() => import('./model/challenge-scenes').then(m => m.ChallengeScenes));
  readonly createSceneForChallenge = this.challenges('createSceneForChallenge');
  readonly applyPresetToScene = this.challenges('applyPresetToScene');
  readonly deleteSceneFromScenes = this.challenges('deleteSceneFromScenes');
  readonly acceptInviteToChallenge = this.challenges('acceptInviteToChallenge');
}
