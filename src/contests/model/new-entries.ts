/** Begins entries for contests: with the first lines that all of them share, or as a copy of another one. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { oneAtATime } from '../../kit/one-at-a-time';
import { LocalizationService } from '../../localization/localization';
import { Auth } from '../../platform/auth';
import { CollectionPath, Documents, Write } from '../../platform/documents';
import { Functions } from '../../platform/functions';
import { SharedClock } from '../../platform/shared-clock';
import { NavigationService } from '../../shell/navigation';
import { SignalService } from '../../shell/signal';
import { writeAll } from '../../studio/model/batches';
import { newId, write } from '../../studio/model/copying';
import { projectPlace } from '../../studio/places';
import type { StudioScene } from '../../studio/records';
import { contributionsPlace, presetPlace } from '../places';
import type { ContestContribution, ContestPreset, ContestPresetItems } from '../records';

/** What players can tell the support. */
const FAILURES = { noPreset: 1000, noCast: 1001, noProject: 1002, noItems: 1003, notStored: 1005, notCopied: 1009 };
type Failure = keyof typeof FAILURES;

/**
 * Carries the key of its number through `begin`, which would otherwise report the general failure
 * of the task.
 */
class EntryError extends Error {
  readonly failure: Failure;
  constructor(failure: Failure) {
    super(failure);
    this.failure = failure;
  }
}

@Injectable({ providedIn: 'root' })
export class NewEntries {
  private readonly auth = inject(Auth);
  private readonly documents = inject(Documents);
  private readonly clock = inject(SharedClock);
  private readonly functions = inject(Functions);
  private readonly navigation = inject(NavigationService);
  private readonly signal = inject(SignalService);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  private readonly localization = inject(LocalizationService);
  private readonly texts = this.localization.texts;

  /** The title follows the player's language, the first lines the one that is named. */
  readonly createContribution = oneAtATime(async (presetId: string, language?: string): Promise<void> => {
    let asked = language ?? this.localization.lang;
    // Each round ends in one of three ways: the entry is made and opened, `begin` answers null
    // because the user has been told why, or the first lines are missing and another language is
    // asked for.
    while (asked) {
      const made = await this.begin('notStored', uid => this.create(uid, presetId, asked));
      if (made?.id) return this.navigation.pushCUGC_contribution(presetId, made.id);
      if (!made) return;
      // Null, when no languages could be fetched, becomes '' and ends the loop.
      asked = (await this.chooseLanguage(presetId)) ?? '';
    }
  });

  readonly cloneContribution = oneAtATime(
    async (_preset: ContestPreset, contribution: ContestContribution): Promise<void> => {
      const made = await this.begin('notCopied', uid => this.copy(uid, contribution));
      if (!made) return;
      const { submissionCreated: header, submissionCreated_info: message } = this.texts;
      await this.ask.tell({ header, message });
    },
  );

  /**
   * Runs `work` only for a signed-in user with a connection. Null means that the user has already
   * been told what is wrong, so callers simply stop.
   */
  private async begin<T>(failure: Failure, work: (uid: string) => Promise<T>): Promise<T | null> {
    const { texts } = this;
    const fail = (message: string) => void this.ask.tell({ subHeader: texts.error, message });
    const uid = this.auth.user()?.uid;
    if (!uid) fail(texts.settings_account_notLoggedIn);
    else if (!this.signal.connected) this.signal.alertNoConnection(texts.signal_blank);
    else {
      try {
        // The `await` is needed: without it a rejection would leave the method past the `catch`
        // below.
        return await this.loading.during(true, texts.oneMomentPlease, () => work(uid));
      } catch (error) {
        console.error('[contests]', error);
        // An `EntryError` brings its own number, anything else gets that of the caller. While
        // creating, a missing cast shows 1001 and a failed write 1005.
        fail(`${texts.unknownError} (${FAILURES[error instanceof EntryError ? error.failure : failure]})`);
      }
    }
    return null;
  }

  /** Answers no id where the first lines are missing in the language. Nothing is made then. */
  private async create(uid: string, presetId: string, language: string): Promise<{ id: string | null }> {
    const [preset, first] = await Promise.all([
      this.documents.get<ContestPreset>(presetPlace(presetId)),
      this.documents.get<ContestPresetItems>(presetPlace(presetId, 'items', language)),
    ]);
    // Faults of the contest itself come before the missing language, as another language would not
    // mend them.
    if (!preset) throw new EntryError('noPreset');
    const { cnts, sc, mu, t = '', tloc } = preset;
    if (!cnts || !sc) throw new EntryError('noCast');
    // No record means that the language is not offered, which the caller can solve by asking. A
    // record without `items` is an error, and an empty list is accepted.
    if (!first) return { id: null };
    if (!first.items) throw new EntryError('noItems');

    // Everything that can be refused has been checked by now, so a refusal leaves no empty project
    // behind.
    const id = await this.createProject();
    const at = await this.clock.now();
    const sceneId = newId();
    const scene = projectPlace(id, 'scenes', sceneId);
    // A contest with `tloc` for German and a player in French falls back to `t`, and without that
    // to ''.
    const title = tloc?.[this.localization.lang] ?? t;
    const node: Omit<StudioScene, 'id'> & { pre: string } = {
      t: title,
      n: 'end',
      sce: true,
      que: false,
      pre: presetId,
      s: true,
      c: sc.id,
      cim: sc.im,
      mu,
    };
    // The cast is written twice: in full for the project, and as bare ids in the author's list for
    // this scene. The first lines keep their `i` as document id, by which `Entries` recognises
    // them when the entry is published. The contribution shares the id of the project.
    await writeAll(this.documents, [
      write(projectPlace(id), { n: t, lang: language }),
      write(scene, node),
      ...cnts.flatMap(contact => [
        write(projectPlace(id, 'contacts', contact.id), contact),
        write([...scene, 'authors', uid, 'contacts', contact.id], { id: contact.id }),
      ]),
      ...first.items.map(item => write([...scene, 'items', item.i], item)),
      this.contribution(uid, { id, prj: id, scn: sceneId, pre: presetId, t: title, at }),
    ]);
    return { id };
  }

  private async copy(uid: string, { prj, scn, pre }: ContestContribution): Promise<{ id: string }> {
    const [project, scene, preset] = await Promise.all([
      this.documents.get(projectPlace(prj)),
      this.documents.get(projectPlace(prj, 'scenes', scn)),
      this.documents.get<ContestPreset>(presetPlace(pre)),
    ]);
    // Checked before a new project is asked for. A missing preset is no obstacle: it only costs
    // the copy its title.
    if (!project || !scene) throw new EntryError('notCopied');
    // Paths below a project, used for reading from the old one and for writing to the new one.
    // `found` has the same order, so `place` joins each path to its records.
    const lists = [['contacts'], ['scenes', scn, 'authors', uid, 'contacts'], ['scenes', scn, 'items']];
    const found = await Promise.all(lists.map(below => this.documents.list<object>(projectPlace(prj, ...below))));
    const id = await this.createProject();
    const at = await this.clock.now();
    const copies = (to: CollectionPath, place: number) =>
      found[place].map((record): Write => write([...to, record.id], record.data));
    // The scene keeps its id under the new project, so the paths below it stay valid. The
    // contribution is made afresh: description, `pub` and the `s_` marks are not taken over, so a
    // copy of a submitted entry starts as not submitted.
    await writeAll(this.documents, [
      write(projectPlace(id), { ...project, id }),
      write(projectPlace(id, 'scenes', scn), scene),
      ...lists.flatMap((below, place) => copies(projectPlace(id, ...below), place)),
      this.contribution(uid, { id, prj: id, scn, pre, t: preset?.t ?? '', at }),
    ]);
    return { id };
  }

  /**
   * The id goes into the path and is left out of the data, since readers add it themselves.
   */
  private contribution = (uid: string, { id, ...entry }: ContestContribution): Write =>
    write(contributionsPlace(uid, entry.pre, id), entry);

  private async createProject(): Promise<string> {
    const { data } = await this.functions.call<{ id: string }>('cugc_createProject');
    // An answer without an id is treated like a failure, because all paths of the new entry are
    // built on it.
    if (!data?.id) throw new EntryError('noProject');
    return data.id;
  }

  /** Offers those that have first lines. */
  private async chooseLanguage(presetId: string): Promise<string | null> {
    const { presetNotAvailable: subHeader, presetNotAvailable_info: message, cancel } = this.texts;
    // `begin` lends its checks and its message here. A failed read shows 1003.
    const found = await this.begin('noItems', () => this.documents.list(presetPlace(presetId, 'items')));
    if (!found) return null;
    // Keeps the order of the app's own languages and drops records whose id is not among them.
    const names = this.localization.languages
      .filter(({ code }) => found.some(({ id }) => id === code))
      .map(({ code, englishName }) => [code, englishName] as const);
    return this.ask.choose<string>({ subHeader, message }, { ...Object.fromEntries<string>(names), cancel });
  }
}
