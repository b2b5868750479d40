/** The writing contests of a story world, and what players do with their entries. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { progressKey } from '../engine/story-variables';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { Sharing } from '../kit/sharing';
import { LocalizationService } from '../localization/localization';
import { Documents, isPathSegment } from '../platform/documents';
import { later, methodsOnDemand } from '../platform/later';
import { liveFields } from '../platform/live-fields';
import { presetPlace } from './places';
import type { ContestListing, ContestPreset } from './records';

/** The story in whose progress contests appear, where it is another one. */
const PROGRESS_OF: Readonly<Record<string, string>> = { lkh: 'kst' };
/**
 * The language that `getContests` tries last, so that a series without contests in the player's
 * language still shows some.
 */
const FALLBACK = 'EN';

/**
 * Holds the list that `getContests` fills, with the progress it was chosen by, and keeps presets
 * and lists that were read once. What is done with entries lives in modules of its own behind
 * dynamic imports, so that this service does not pull them in by itself.
 */
@Injectable({ providedIn: 'root' })
export class ContestsService extends liveFields({ contests: [] as readonly ContestListing[], progress: 0 }) {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  private readonly ask = inject(Ask);
  private readonly engine = later(() => EngineService);

  readonly presets: Record<string, ContestPreset> = {};
  /**
   * Lists in their final order, by series, language, scope and direction. Nothing in this service
   * removes one, so a list stays as it was first read while the service lives.
   */
  readonly cachedContests = new Map<string, readonly ContestListing[]>();
  private readonly reading = new Sharing();
  /**
   * The number of the latest `getContests` call. A call compares its own number with it after its
   * waits.
   */
  private asked = 0;

  private readonly entries = methodsOnDemand(() => import('./model/entries').then(m => m.Entries));
  readonly publishContribution = this.entries('publishContribution');
  readonly revokeSubmission = this.entries('revokeSubmission');
  readonly deleteContribution = this.entries('deleteContribution');
  readonly playtestContribution = this.entries('playtestContribution');
  readonly checkAuthorName = this.entries('checkAuthorName');
  readonly cloneContribution = methodsOnDemand(() => import('./model/new-entries').then(m => m.NewEntries))(
    'cloneContribution',
  );

  /** Read once; nothing when there is none, or it cannot be read. */
  async getPreset(presetId: string): Promise<ContestPreset | undefined> {
    if (!isPathSegment(presetId)) return undefined;
    const preset = this.presets[presetId] ?? (await this.reading.run(presetId, () => this.readPreset(presetId)));
    // Only a preset that was found is kept. After a failed read, or one that found nothing, the
    // next call asks again.
    if (preset) this.presets[presetId] = preset;
    return preset;
  }

  /**
   * Fills `contests` with those that the player's progress has reached, or with all of them. Of several calls the last one
   * counts. Answers whether they could be read.
   */
  async getContests(
    series: string,
    inEnglish = false,
    language = this.localization.lang,
    all = false,
    inverted = false,
  ): Promise<boolean> {
    const call = ++this.asked;
    // `|| 0` also catches the NaN that comes from a variable that is not a number, so key and
    // query get a usable one. For 'lkh' the progress of 'kst' is read.
    const progress = Number(await this.varias.getVariable(progressKey(PROGRESS_OF[series] ?? series))) || 0;
    // The Set drops a duplicate and keeps the order: 'PL' gives PL, then EN, while 'EN' or
    // `inEnglish` gives EN alone, which is then read once.
    const languages = new Set([inEnglish ? FALLBACK : language, FALLBACK]);
    const scope = all ? 'all' : `progress_${progress}`;
    let isRead = true;
    let contests: readonly ContestListing[] = [];
    for (const code of languages) {
      // Series 'kst' in 'PL' at progress 12 gives 'kst_PL_progress_12_default'. The progress is
      // part of the key because a player who gets further may see more contests.
      const key = [series, code, scope, inverted ? 'inverted' : 'default'].join('_');
      try {
        contests =
          this.cachedContests.get(key) ??
          inOrder(await this.readContests(series, code, all ? Infinity : progress), inverted);
      } catch (error) {
        // A failure in one language does not end the search: the list is still empty here, so the
        // loop goes on to the next language.
        console.warn('[contests]', error);
        isRead = false;
      }
      // Empty lists are not cached, so contests that are added later are found by the next call.
      if (!contests.length) continue;
      this.cachedContests.set(key, contests);
      break;
    }
    // A later call has begun during the waits, and its result is the one to show. This one leaves
    // both fields alone, but what it has read stays in the cache.
    if (call !== this.asked) return isRead;
    this.progress = progress;
    this.contests = contests;
    // If PL fails and EN has two contests, the answer is true. If PL fails and EN is empty, it is
    // false. Two empty lists without an error count as read.
    return isRead || contests.length > 0;
  }

  /** Plays a submitted entry, in the player's language unless another one is named. */
  async playSubmission({ prj, scn }: { prj: string; scn: string }, language: string | null = null): Promise<void> {
    // The engine is given the scene under its full id: `prj` 'roof' and `scn` 's' open 'roof_s'.
    await this.engine().openEchoOrTell({ projectId: prj, sceneId: `${prj}_${scn}`, isLenient: true, language });
  }

  async shareSubmission(_submissionId: string): Promise<void> {
    const { shareSubmission: header, comingSoon: message } = this.localization.texts;
    await this.ask.tell({ header, message });
  }

  private async readPreset(presetId: string): Promise<ContestPreset | undefined> {
    try {
      // The stored document is typed without an id, so the one it was asked by is added.
      const preset = await this.documents.get<Omit<ContestPreset, 'id'>>(presetPlace(presetId));
      return preset ? { ...preset, id: presetId } : undefined;
    } catch (error) {
      console.warn('[contests]', error);
      return undefined;
    }
  }

  private async readContests(series: string, language: string, progress: number): Promise<readonly ContestListing[]> {
    const where = [['prog', '<=', progress]] as const;
    // `Infinity` stands for all contests and must not get into the query, so the condition is left
    // out then. Otherwise only contests whose `prog` is at most the progress are listed.
    const found = await this.documents.list<ContestListing>(
      ['contests', series, language],
      progress === Infinity ? {} : { where },
    );
    return found.map(({ data }) => data);
  }
}

/**
 * The highest `o` comes first, and a missing one counts as 0: 3, 1, none, or inverted none, 1, 3.
 * `toSorted` returns a new array and leaves the one it was given as it is.
 */
const inOrder = (contests: readonly ContestListing[], inverted: boolean) =>
  contests.toSorted((a, b) => ((b.o ?? 0) - (a.o ?? 0)) * (inverted ? -1 : 1));
