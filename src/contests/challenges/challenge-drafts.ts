/** Begins scenes for a challenge: each in the project that the player has begun for it, the first one in a new project. */
import { inject, Injectable } from '@angular/core';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { write } from '../../studio/model/copying';
import { Storing } from '../../studio/model/storing';
import { authorPlace, type ChallengeFolder, projectPlace } from '../../studio/places';
import type { ProjectRole, StudioProject } from '../../studio/records';
import { CugcService } from '../cugc';
import type { Challenge } from '../records';

/**
 * `begin` first looks for a project of the player's own. If there is one, the scene goes straight
 * into it. If not, the same step is handed to `createProject` as a callback and runs with the new
 * project's id.
 */
@Injectable({ providedIn: 'root' })
export class ChallengeDrafts {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly cugc = inject(CugcService);
  private readonly navigation = inject(NavigationService);
  private readonly storing = inject(Storing);
  private readonly loading = inject(LoadingOverlay);
  private readonly texts = inject(LocalizationService).texts;

  /** Opens the new scene in the editor. */
  readonly begin = oneAtATime(async (challenge: Challenge, folder: ChallengeFolder): Promise<void> => {
    let own: string | undefined;
    // An empty `own` could mean that there is no project or that the search failed. The result of
    // `work` tells the two apart; without it, a failed search would begin a second project.
    const isKnown = await this.work(async () => (own = await this.ownProject(challenge.id)));
    if (!isKnown) return;
    const beginIn = (projectId: string) => this.work(() => this.beginScene(projectId, challenge, folder));
    if (own) await beginIn(own);
    else await this.cugc.createProject(false, beginIn);
  });

  private work = (work: () => Promise<unknown>) =>
    this.loading.during(true, this.texts.oneMomentPlease, () => this.storing.store(work));

  /** What a friend has begun stays theirs. */
  private async ownProject(challengeId: string): Promise<string | undefined> {
    // Needs a signed-in player. The challenge page checks that before it calls `begin`.
    const { uid } = this.auth.user()!;
    const links = await this.documents.list(authorPlace(uid, 'projects'));
    // The answers are gathered first because `find` cannot wait: a promise counts as true, so the
    // first project would be taken each time. `Promise.all` keeps the order, so a place in
    // `areOwn` fits the same place in `links`.
    const areOwn = await Promise.all(
      links.map(async ({ id }) => {
        const project = await this.documents.get<StudioProject>(projectPlace(id));
        // Spares the second read for projects that are gone or belong to another challenge.
        if (project?.chall !== challengeId) return false;
        return !!(await this.documents.get<ProjectRole>(projectPlace(id, 'admins', uid)))?.crt;
      }),
    );
    // If several fit, the first in the listed order is taken.
    return links.find((_, place) => areOwn[place])?.id;
  }

  private async beginScene(
    projectId: string,
    { id, t = '', im, mu }: Challenge,
    folder: ChallengeFolder,
  ): Promise<void> {
    // Written for each new scene, so a project in use gets this name and picture again: the title
    // "Fog" gives "Fog (Challenge)".
    const begunFor = { chall: id, n: `${t} (Challenge)`, im: im ?? null };
    // One batch, so that the project does not name a challenge without holding its link. Spreading
    // `false` adds no field, so `lkh` is there only for that folder.
    await this.documents.batch([
      { type: 'update', path: projectPlace(projectId), data: begunFor },
      write(projectPlace(projectId, 'challenges', id), { id, ...(folder === 'lkh' && { lkh: true }) }),
    ]);
    // The preset is awaited before the editor opens, so the player does not arrive at a scene that
    // is still being filled.
    await this.cugc.createSceneForChallenge(projectId, t, mu, async sceneId => {
      await this.cugc.applyPresetToScene(projectId, sceneId, id);
      this.navigation.pushCUGC_editor(projectId, sceneId);
    });
  }
}
