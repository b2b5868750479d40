/** Submits stories and scenes to a challenge, and withdraws them. */
import { computed, inject, Injectable, Injector } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom, throwError, timeout } from 'rxjs';
import { Ask } from '../../kit/ask';
import type { Scene } from '../../engine/story-format';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { DocumentError, Documents, Write } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { write } from '../../studio/model/copying';
import { Doubts } from '../../studio/model/doubts';
import { ExportSrvService } from '../../studio/model/export';
import { ProjectService } from '../../studio/model/project';
import { Storing } from '../../studio/model/storing';
import { cataloguePlace, type ChallengeFolder, challengePlace, projectPlace } from '../../studio/places';
import { namesOf } from '../../studio/records';
import { WORDS } from '../../studio/words';
import { submissionCopyPlace } from '../places';
import type { ChallengeSubmission } from '../records';

const SCENE_COVER = 'sample1.png';
const LANGUAGE = 'DE';
const NO_TITLE = 'No Title';
/**
 * How long `openProject` waits for the team before it gives up: ten seconds.
 */
const ANSWERED_WITHIN_MS = 10_000;

/** A challenge and where it lies. */
export interface ChallengePlace {
  id: string;
  folder: ChallengeFolder;
}

/**
 * A submission lies in three places, which `placesOf` names for both writing and deleting. Whole
 * stories enter through `submit`. Scenes enter through `submitScene`, which prepares, asks about
 * doubts and publishes before it calls `submit`, since only what is in the catalogue is accepted.
 */
@Injectable({ providedIn: 'root' })
export class ChallengeSubmissions {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly exports = inject(ExportSrvService);
  private readonly project = inject(ProjectService);
  private readonly navigation = inject(NavigationService);
  private readonly storing = inject(Storing);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  /**
   * `toObservable` is called after an await, where no injection context is left, so it needs this
   * handed to it.
   */
  private readonly injector = inject(Injector);
  private readonly texts = inject(LocalizationService).texts;

  /** Only what readers can find in the catalogue. */
  async submit(challenge: ChallengePlace, { id, n, d, im, by }: Omit<ChallengeSubmission, 'rtn'>): Promise<void> {
    const story = { id, n: titleOf(n), d, im };
    // Begins as true, so that a lookup that fails is not also reported as an unpublished story.
    let isPublished = true;
    await this.storing.store(async () => {
      // An entry without `l` counts as unpublished, just like no entry at all.
      isPublished = !!(await this.documents.get<{ l?: boolean }>(cataloguePlace(id)))?.l;
      if (!isPublished) return;
      // Relies on the order in which `placesOf` lists them.
      const [submission, copy, link] = this.placesOf(challenge, id);
      // All three or none: if one write is refused, no half submission is left behind.
      await this.documents.batch([
        write(submission, { ...story, by, rtn: 1 }),
        write(copy, { ...story, cha: challenge.id }),
        write(link, { id }),
      ]);
    });
    if (!isPublished && (await this.ask.confirm(WORDS.challenge.unpublished))) {
      // For a scene such as `bell_rope` this opens the project "bell"; a story's id has no
      // underscore and stays whole.
      this.navigation.pushCUGC_project(id.split('_')[0]);
    }
  }

  /** Publishes the scene as it is now, then submits it. */
  readonly submitScene = oneAtATime(
    async (challenge: ChallengePlace, projectId: string, sceneId: string): Promise<void> => {
      // Wrapped around each stretch of work separately, so the overlay is not held while `goesOn`
      // may be asking the player.
      const waiting = <T>(work: () => Promise<T>) => this.loading.during(true, this.texts.oneMomentPlease, work);
      // Filled by `prepare` and then read by `goesOn`; both must get the same object.
      const doubts = new Doubts();
      const prepared = await waiting(() => this.prepare(projectId, sceneId, doubts));
      if (!prepared || !(await this.exports.goesOn(doubts))) return;
      const submission = await waiting(() => this.publish(challenge, projectId, prepared));
      // Last, because `submit` looks for the catalogue entry that publishing has to create first.
      if (submission) await this.submit(challenge, submission);
    },
  );

  /**
   * Takes back the three documents that `submit` wrote under the same id. What was published stays
   * in the catalogue.
   */
  async withdraw(challenge: ChallengePlace, id: string): Promise<void> {
    const writes = this.placesOf(challenge, id).map((path): Write => ({ type: 'delete', path }));
    await this.storing.store(() => this.documents.batch(writes));
  }

  private async prepare(projectId: string, sceneId: string, doubts: Doubts): Promise<Scene | null> {
    // Stays null if the work fails or stops early, and `submitScene` then ends without publishing.
    let scene: Scene | null = null;
    await this.storing.store(async () => {
      // First, because the check on the role needs the team.
      const authors = await this.openProject(projectId);
      // Friends write along; nothing of theirs is published only to be refused then.
      const isAdmin = authors.some(({ id: uid, role }) => role === 'admin' && uid === this.auth.user()?.uid);
      if (!isAdmin) return void this.ask.tell(WORDS.rights);
      scene = await this.exports.prepareEcho(projectId, sceneId, true, SCENE_COVER, LANGUAGE, doubts);
      if (!scene) return void this.ask.tell(WORDS.editor.gone);
      // This joined id is what other methods split at the underscore: "bell" and "rope" give
      // `bell_rope`. The title is replaced here too, so the published scene and its submission
      // bear the same one.
      scene.info = { ...scene.info, i: `${projectId}_${sceneId}`, t: titleOf(scene.info.t) };
    });
    return scene;
  }

  /** Answers what is submitted then. */
  private async publish(
    { id: challId }: ChallengePlace,
    projectId: string,
    { info, messages }: Scene,
  ): Promise<Omit<ChallengeSubmission, 'rtn'> | null> {
    const scene = { info: { ...info, challId }, messages };
    // Without a published scene there is nothing to submit, and null tells `submitScene` to stop.
    if (!(await this.exports.publishEcho(projectId, scene, { isPrivate: true, challId }))) return null;
    const { i: id, t, d, im } = info;
    return { id, n: titleOf(t), d, im, by: namesOf(this.project.projects[projectId].authors) };
  }

  /** The team stands on the published scene. */
  private async openProject(projectId: string) {
    const { project } = this;
    // The three do not depend on each other, so they load side by side. The team is watched only
    // after they are there.
    await Promise.all([
      project.getProjectOnce(projectId),
      project.getContactsOnce(projectId),
      project.getScenesOnce(projectId),
    ]);
    project.syncAuthors(projectId);
    const mirror = project.projects[projectId];
    // A mirror that was closed ends the wait too; otherwise the wait would last until the time
    // runs out.
    const hasTeam = toObservable(
      computed(() => mirror.has('authors') || mirror.isClosed),
      { injector: this.injector },
    );
    const noAnswer = () => throwError(() => new DocumentError('unavailable'));
    // The limit applies to the first value that passes the filter, so a "not yet" does not count
    // as an answer. Running out of time fails like an unreachable backend.
    await firstValueFrom(hasTeam.pipe(filter(Boolean), timeout({ first: ANSWERED_WITHIN_MS, with: noAnswer })));
    return mirror.authors;
  }

  /**
   * In order: the submission, the author's own copy, and the link from the story to the challenge.
   * For a scene the link lies under the joined id, so withdrawing it leaves the link of the
   * project itself alone. Needs a signed-in user.
   */
  private placesOf({ id: challengeId, folder }: ChallengePlace, id: string) {
    return [
      challengePlace(challengeId, folder, 'submissions', id),
      submissionCopyPlace(this.auth.user()!.uid, challengeId, id),
      projectPlace(id, 'challenges', challengeId),
    ];
  }
}

/**
 * Names given to drafts are not shown to readers: "Draft 7" and an empty title both become "No
 * Title", while "Drafty" stays, as the space is part of the test.
 */
const titleOf = (title?: string) => (!title || title.startsWith('Draft ') ? NO_TITLE : title);
