/** What authors do with an entry that they have begun: play it, submit it, withdraw it, delete it. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { whyNotWritten } from '../../localization/refusals';
import { Auth } from '../../platform/auth';
import { DocumentError, Documents, LateWrite } from '../../platform/documents';
import { EventsService } from '../../platform/events';
import { SharedClock } from '../../platform/shared-clock';
import type { Scene } from '../../engine/story-format';
import { AuthorService } from '../../studio/model/author';
import { ExportSrvService } from '../../studio/model/export';
import { Doubts } from '../../studio/model/doubts';
import { withId } from '../../studio/model/live-list';
import { ProjectService } from '../../studio/model/project';
import { authorPlace, projectPlace, publicInfoOf } from '../../studio/places';
import {
  type AuthorProfile,
  type AuthorPublicInfo,
  isQuery,
  isSetting,
  namesOf,
  type ProjectRole,
  type StudioItem,
} from '../../studio/records';
import { contributionsPlace, markerPlace, presetPlace, submissionPlace } from '../places';
import type { ContestContribution, ContestPreset, ContestPresetItems, ContestSubmission } from '../records';
import { toEntryScene } from './entry-scene';

const COVER = 'lkh1.jpg';
const LANGUAGE = 'DE';
/**
 * Counted over the messages of the prepared scene, not over the studio's items: 24 are refused, 25
 * pass.
 */
const FEWEST_MESSAGES = 25;

/**
 * Settings and queries are left out when `prepare` looks for the first lines among the messages of
 * the scene.
 */
const isLine = (item: StudioItem) => !isSetting(item) && !isQuery(item);

@Injectable({ providedIn: 'root' })
export class Entries {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly events = inject(EventsService);
  private readonly project = inject(ProjectService);
  private readonly author = inject(AuthorService);
  private readonly exports = inject(ExportSrvService);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  /**
   * The cheap checks come first, then the scene is prepared and judged, and only then does
   * `submit` write the records of the entry. Each refusal ends the attempt with a message of its
   * own.
   */
  readonly publishContribution = oneAtATime(
    async (preset: ContestPreset, contribution: ContestContribution): Promise<void> => {
      const { texts, ask } = this;
      const uid = this.auth.user()?.uid;
      const lacks = (message: string) => ask.tell({ header: texts.error, message });
      if (!uid) return lacks(texts.settings_account_notLoggedIn);
      // Giving a name does not resume the publishing: the attempt ends here, and the author has to
      // start it again.
      if (!(await this.hasName())) return this.askForName();
      if (!contribution.t) return lacks(texts.submissionCreated_info2);
      if (!contribution.d) return lacks(texts.submissionCreated_info3);

      // `tried` turns a thrown error into null, so the error is kept out here for `whyNotWritten`.
      // It stays undefined where `prepare` answers null or `submit` answers false without
      // throwing.
      let failure: unknown;
      const tried = <T>(work: () => Promise<T>) =>
        this.loading.during(true, texts.oneMomentPlease, () =>
          work().catch(error => {
            console.error('[contests]', error);
            failure = error;
            return null;
          }),
        );
      const doubts = new Doubts();
      // `doubts` goes into the preparation and is afterwards put to the author by `goesOn`, so
      // both must get the same object.
      const prepared = await tried(() => this.prepare(preset, contribution, doubts));
      // A failed preparation is null and slips past this check and the next two, to be reported
      // further down. Missing first lines are told before a scene that is too short: one with 10
      // messages and no first lines hears only of the lines.
      if (prepared && !prepared.hasFirstLines) return lacks(texts.submissionLacksFirstLines);
      if (prepared && prepared.scene.messages.length < FEWEST_MESSAGES) {
        const { error: header, submissionTooShort: subHeader, submissionTooShort_info: message } = texts;
        return ask.tell({ header, subHeader, message });
      }
      if (prepared && !(await this.exports.goesOn(doubts))) return;
      // Three failures meet here: no prepared scene, in which case `submit` is not called, an
      // error caught by `tried`, and a plain false from `submit`.
      if (!prepared || !(await tried(() => this.submit(uid, preset, contribution, prepared.scene)))) {
        const { errorPublishingSubmission: header, errorPublishingSubmission_info: message } = texts;
        return ask.tell(whyNotWritten(failure, { header, message }, texts));
      }
      const { success: header, submissionPublished: subHeader, submissionPublished_info: message } = texts;
      await ask.tell({ header, subHeader, message });
      // A new rank has a card of its own.
      this.events.publish('reputation', { source: 'publish', id: preset.id });
      // The check at the start also lets an author pass whose profile could not be fetched. This
      // second look can still find that the name is missing.
      await this.checkAuthorName();
    },
  );

  readonly revokeSubmission = oneAtATime(
    async (preset: ContestPreset, contribution: ContestContribution): Promise<void> => {
      const { texts } = this;
      const uid = this.auth.user()?.uid;
      const { withdrawSubmission: header, withdrawSubmissionConfirmation: message, withdraw: yes } = texts;
      if (!uid || !(await this.ask.confirm({ header, message, yes, danger: true }))) return;
      // Takes back what `submit` wrote in its batch: the marker and the submission go, and `pub`
      // is false again, without which `delete` would refuse the entry. `s_gd` falls too, so the
      // confirmation of the guidelines no longer stands. The studio project is not touched.
      await this.loading.during(true, texts.oneMomentPlease, () =>
        this.documents
          .batch([
            { type: 'delete', path: markerPlace(preset.id, uid) },
            { type: 'delete', path: submissionPlace(preset.id, uid, contribution.id) },
            {
              type: 'update',
              path: contributionsPlace(uid, preset.id, contribution.id),
              data: { pub: false, s_gd: false },
            },
          ])
          .catch(error => {
            console.error('[contests]', error);
            const failed = { header: texts.errorRevokingSubmission, message: texts.errorRevokingSubmission_info };
            // Not awaited, so the work under the overlay ends without waiting for the author to
            // answer the message.
            void this.ask.tell(whyNotWritten(error, failed, texts));
          }),
      );
    },
  );

  /** Tells `done` once whether the entry is gone. Its project stays. */
  async deleteContribution(
    preset: ContestPreset | null,
    contribution: ContestContribution | null,
    done: (isDeleted: boolean) => unknown,
  ): Promise<void> {
    // Without a preset or a contribution the answer is false at once, and no question is asked.
    done(!!preset && !!contribution && (await this.delete(preset, contribution)));
  }

  /** Plays the scene as it lies in the studio. */
  readonly playtestContribution = oneAtATime(async ({ prj, scn }: ContestContribution): Promise<void> => {
    if (!prj || !scn) return;
    // A failed load is only logged, and the playtest is tried all the same.
    await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.open(prj).catch(error => console.warn('[contests]', error)),
    );
    await this.exports.playtestScene(prj, scn);
  });

  async checkAuthorName(): Promise<void> {
    if (!(await this.hasName())) await this.askForName();
  }

  /** The author's profile may still be on its way. Whoever cannot be reached is not asked for another name. */
  private async hasName(): Promise<boolean> {
    // A name that is already loaded spares the read. An empty name counts as none, here and in the
    // fetched record.
    if (this.author.profile.n) return true;
    const uid = this.auth.user()?.uid;
    if (!uid) return false;
    try {
      return !!(await this.documents.get<AuthorProfile>(authorPlace(uid)))?.n;
    } catch (error) {
      // Only a `DocumentError` counts as not being reachable. Other errors are passed on, so that
      // a mistake in the code does not pass for a name.
      if (!(error instanceof DocumentError)) throw error;
      return true;
    }
  }

  private async askForName(): Promise<void> {
    const {
      noPseudonymSet: header,
      noPseudonymSet_info: message,
      pseudonym: placeholder,
      setPseudonym: ok,
    } = this.texts;
    const name = await this.ask.askText({ header, message, placeholder, ok });
    if (name) await this.author.requestNameChange(name);
  }

  /**
   * Answers whether the entry is gone, which `deleteContribution` hands on to its caller.
   */
  private async delete(preset: ContestPreset, contribution: ContestContribution): Promise<boolean> {
    const { texts } = this;
    const uid = this.auth.user()?.uid;
    if (!uid) return false;
    // A submitted entry has to be withdrawn first. The question is not awaited: the answer is
    // false right away, and even after a withdrawal the author must ask for the deletion again.
    if (contribution.pub) {
      const { error: header, withdrawSubmission: subHeader, withdrawSubmissionFirst: message, withdraw: yes } = texts;
      void this.ask.confirm({ header, subHeader, message, yes, danger: true }).then(withdraws => {
        if (withdraws) void this.revokeSubmission(preset, contribution);
      });
      return false;
    }
    const { deleteSubmission: header, deleteSubmissionConfirmation: message, delete: yes } = texts;
    if (!(await this.ask.confirm({ header, message, yes, danger: true }))) return false;
    try {
      await this.documents.batch([
        { type: 'delete', path: markerPlace(preset.id, uid) },
        { type: 'delete', path: submissionPlace(preset.id, uid, contribution.id) },
        { type: 'delete', path: contributionsPlace(uid, preset.id, contribution.id) },
      ]);
      return true;
    } catch (error) {
      console.error('[contests]', error);
      const failed = { header: texts.errorDeletingSubmission, message: texts.errorDeletingSubmission_info };
      void this.ask.tell(whyNotWritten(error, failed, texts));
      // After a `LateWrite` the entry counts as gone although the message is shown. After any
      // other error it counts as still there.
      return error instanceof LateWrite;
    }
  }

  /**
   * The first lines and the project are fetched side by side, but `prepareEcho` has to wait until
   * `open` is through. An error in either one reaches `tried` in `publishContribution`.
   */
  private async prepare({ id }: ContestPreset, { prj, scn }: ContestContribution, doubts: Doubts) {
    const [first] = await Promise.all([
      this.documents.list<ContestPresetItems>(presetPlace(id, 'items')),
      this.open(prj),
    ]);
    const scene = await this.exports.prepareEcho(prj, scn, true, COVER, LANGUAGE, doubts);
    if (!scene) return null;
    // Messages carry project, scene and item in their id: item `a` of scene `s` in project `p` is
    // looked for as `p_s_a`. This finds first lines because `NewEntries` stores them under their
    // own `i`.
    const isThere = ({ i }: StudioItem) => scene.messages.some(message => message.i === `${prj}_${scn}_${i}`);
    const hasFirstLines =
      !first.length || first.some(({ data: { items = [] } }) => items.filter(isLine).every(isThere));
    return { scene, hasFirstLines };
  }

  /** Answers whether it worked. */
  private async submit(
    uid: string,
    preset: ContestPreset,
    contribution: ContestContribution,
    scene: Scene,
  ): Promise<boolean> {
    const { prj, scn, at, t = '', d = '', id } = contribution;
    const entry = toEntryScene(scene, contribution, preset, uid);
    // The scene is published before the submission is written, so that no submission points to a
    // scene that failed to get out. A false answer stops here, before the batch.
    if (!(await this.exports.publishEcho(prj, entry, { isPrivate: true, silent: true }))) return false;

    const athrs = await this.nameAuthors(
      await this.documents.list<ProjectRole>(projectPlace(prj, 'admins')).then(found => found.map(withId)),
    );
    // One reading serves both times, so `cat` cannot lie after `pat`: begun at 1500 by the phone
    // and submitted at 1200 by the shared clock, both become 1200.
    const now = await this.clock.now();
    const submission: Omit<ContestSubmission, 'id'> = {
      // The phone may have been ahead when it was begun.
      cat: Math.min(at, now),
      pat: now,
      pre: preset.id,
      prj,
      scn,
      t,
      d,
      athrs,
      athrn: namesOf(athrs),
    };
    // Title and description are written to the author's own record as well, with '' for missing
    // ones, so that it agrees with the submission. `pub` is what `delete` looks at later.
    await this.documents.batch([
      { type: 'set', path: markerPlace(preset.id, uid), data: { uid } },
      { type: 'set', path: submissionPlace(preset.id, uid, id), data: submission },
      { type: 'update', path: contributionsPlace(uid, preset.id, id), data: { t, d, pub: true } },
    ]);
    return true;
  }

  /**
   * Rejects as soon as one of the three loads fails. `prepare` lets that end the publishing, while
   * the playtest swallows it.
   */
  private async open(projectId: string): Promise<void> {
    const { project } = this;
    await Promise.all([
      project.getProjectOnce(projectId),
      project.getContactsOnce(projectId),
      project.getScenesOnce(projectId),
    ]);
  }

  private nameAuthors(authors: readonly ProjectRole[]): Promise<ProjectRole[]> {
    const { uid, profile } = this.author;
    return Promise.all(
      authors.map(async author => {
        // The author's own profile wins over the name stored in the project, which may differ.
        // Others keep their stored name, and only those without one cost a read.
        if (author.id === uid && profile.n) return { ...author, n: profile.n };
        if (author.n) return author;
        // A failed lookup leaves the author without a name and does not stop the submission.
        const info = await this.documents.get<AuthorPublicInfo>(publicInfoOf(author.id)).catch(() => null);
        return info?.n ? { ...author, n: info.n } : author;
      }),
    );
  }
}
