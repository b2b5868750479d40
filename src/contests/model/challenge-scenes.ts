/** Scenes that are written for a challenge, in a project of their author's. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { Documents } from '../../platform/documents';
import { Functions } from '../../platform/functions';
import { writeAll } from '../../studio/model/batches';
import { newId, write } from '../../studio/model/copying';
import { NODES } from '../../studio/model/storyboard-nodes';
import { authorPlace, projectPlace } from '../../studio/places';
import type { StoryboardNode } from '../../studio/records';
import { SharedSteps } from '../../studio/shared-steps';
import type { ChallengePreset } from '../records';

const DEFAULT_MUSIC = 'signature3';

@Injectable({ providedIn: 'root' })
export class ChallengeScenes {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly functions = inject(Functions);
  private readonly shared = inject(SharedSteps);
  private readonly texts = inject(LocalizationService).texts;

  /** The new scene begins the story and leads to what began it before. */
  async createSceneForChallenge(
    projectId: string,
    _title: string,
    music = DEFAULT_MUSIC,
    made: (sceneId: string) => unknown = () => {},
  ): Promise<void> {
    // Without a player nothing is written and "made" is not called.
    if (!this.auth.user()) return;
    const nodes = await this.documents.list<StoryboardNode>(projectPlace(projectId, 'scenes'));
    // Should several scenes carry the mark, the last in the list counts as the start, and the
    // others keep theirs.
    const start = nodes.findLast(({ data }) => data.s);
    const id = newId();
    // The number is the count of scenes before this one: with three in the project, the title ends
    // in 3. In an empty project there is no start, so the scene leads straight to "end".
    const scene = {
      t: `${this.texts.draft} ${nodes.length}`,
      n: start?.id ?? 'end',
      s: true,
      sce: true,
      que: false,
      mu: { i: music, t: 'Default' },
    };
    // The old start gives up its mark in the same batch that brings the new one, so the two
    // changes belong together. Without an old start the batch holds just the new scene.
    await this.documents.batch([
      ...(start
        ? [{ type: 'update', path: projectPlace(projectId, 'scenes', start.id), data: { s: false } } as const]
        : []),
      write(projectPlace(projectId, 'scenes', id), scene),
    ]);
    // Called after the batch, so the scene is stored when the caller gets its id. A promise from
    // it is awaited before this method ends.
    await made(id);
  }

  async applyPresetToScene(projectId: string, sceneId: string, challengeId: string): Promise<void> {
    const uid = this.auth.user()?.uid;
    const preset = await this.documents.get<ChallengePreset>(['cugc', 'challenges', 'presets', challengeId]);
    // Nothing is written when nobody is signed in or the preset does not exist.
    if (!uid || !preset) return;
    const scene = projectPlace(projectId, 'scenes', sceneId);
    // Each contact goes to two places: in full into the project, and as a bare id under the
    // player's contacts in the scene. Contacts and items keep the preset's ids, so applying it
    // again writes to the same paths.
    await writeAll(this.documents, [
      ...(preset.contacts ?? []).flatMap(({ id, im, n, d }) => [
        write(projectPlace(projectId, 'contacts', id), { id, im, n, d }),
        write([...scene, 'authors', uid, 'contacts', id], { id }),
      ]),
      ...(preset.pathway ?? []).map(item => write([...scene, 'items', item.i], item)),
    ]);
  }

  /** Whatever led to the scene leads on. */
  async deleteSceneFromScenes(
    projectId: string,
    { id }: StoryboardNode,
    scenes: readonly StoryboardNode[],
  ): Promise<void> {
    const steps = this.shared.at(projectPlace(projectId, 'scenes'), NODES);
    // The steps are told the scenes before the change, since "discard" gets nothing but the id and
    // must know which scenes lead there. The caller's list should therefore be current.
    steps.hear(scenes.map(data => ({ id: data.id, data })));
    await steps.change('discard', { id });
  }

  /** Answers whether the player now writes the project, too. */
  async acceptInviteToChallenge(invite: string): Promise<boolean> {
    const uid = this.auth.user()?.uid;
    if (!uid) return false;
    const { data } = await this.functions.call<{ succ: boolean; projectId: string }>('cugc_acceptInvite', { invite });
    // A refused invite leaves the player's list of projects as it was.
    if (!data?.succ) return false;
    // Enters the project among the player's own, under the same id.
    await this.documents.set(authorPlace(uid, 'projects', data.projectId), { id: data.projectId });
    return true;
  }
}
