/** The one source of the official stories: what there is, what the player has begun, and how a story is started. */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { worldOf } from '../story-worlds';
import { ChatOverview, StoryboardOverview } from '../overview';
import { Sharing } from '../../kit/sharing';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { Documents, increment } from '../../platform/documents';
import { furtherService } from '../../platform/further-services';
import { liveFields } from '../../platform/live-fields';
import { liveRecord } from '../../platform/live-record';
import { mediaUrl } from '../../platform/media';
import { EventsService } from '../../platform/events';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { lastUsedKey, playedKey } from '../story-variables';
import { StoriesComposition } from './composition';
import { CatalogueInfo, episodeAfter, releaseTime, SpinoffCatalogue, SpinoffInfo, withDate } from './spinoff-info';
import { RunningStory, SpinoffProgress } from './spinoff-progress';

/**
 * The segment of the path `serials/stories/langs/<LANG>` under which the catalogue is read.
 */
const CATALOGUE = 'stories';
const LATEST_STORIES = 2;
const COMPOSITION_CACHE = 'lkh_composition_cache';
const COMPOSITION_WAIT_MS = 5_000;

/** Where the web build for makers leaves what it wants to try. */
const COMPOSITION_PREVIEW = 'lkh_composition_preview';
/**
 * Holds an object from story id to release date; a date in it goes before the one in the
 * catalogue.
 */
const RELEASE_PREVIEW = 'lkh_release_preview';

/**
 * Both previews are read only where this flag is set on the window.
 */
declare global {
  interface Window {
    __LKH_DEV_PWA?: boolean;
  }
}

@Injectable({ providedIn: 'root' })
export class SpinoffsService extends liveFields({
  /** Those that the player has not begun come first. */
  spinoffs: [] as readonly SpinoffInfo[],
  info: null as CatalogueInfo | null,
  /** The two that were played last. */
  latestUsed: [] as readonly SpinoffInfo[],
  running: [] as readonly RunningStory[],
  composition: null as StoriesComposition | null,
  /** The last try to read the catalogue got no answer. */
  isUnreachable: false,
}) {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private readonly localization = inject(LocalizationService);
  private readonly progress = inject(SpinoffProgress);
  private readonly events = inject(EventsService);
  private readonly navigation = inject(NavigationService);
  private readonly iab = inject(IabService);
  // A newcomer chooses a first story without them.
  private readonly engine = furtherService(() => import('../engine').then(m => m.EngineService));
  private readonly consent = furtherService(() => import('../../shell/consent').then(m => m.ConsentService));
  private readonly telemetry = furtherService(() => import('../../shell/telemetry').then(m => m.TelemetryService));

  /** The episode that each story is in, with its chats, as `getChats` found it. */
  readonly storyboards: Record<string, StoryboardOverview> = liveRecord({});
  /**
   * The same record that the progress service fills while it measures feeds, not a copy.
   * `progress` has to be declared above it, as fields are set in order.
   */
  readonly feedDocs = this.progress.feedDocs;
  /** Hears of a newer composition. */
  onCompositionChange: ((composition: StoriesComposition) => void) | null = null;

  /** Two taps are one start. */
  private readonly starts = new Sharing();

  // The catalogue

  async getSpinoffs(force = false, lang = this.localization.lang): Promise<void> {
    // A filled list counts as loaded, whatever language it was read in. To read another language,
    // pass `force`.
    if (this.spinoffs.length && !force) return;
    // Emptying the list first also opens the way to the English fallback below, which is taken
    // only while there are no stories.
    if (force) {
      this.info = null;
      this.spinoffs = [];
      this.latestUsed = [];
    }
    const isLoaded = await this.loadSpinoffs(lang);
    if (!isLoaded && lang !== 'EN' && !this.spinoffs.length) await this.loadSpinoffs('EN');
  }

  /** Whether there are any stories in that language. */
  async loadSpinoffs(lang: string): Promise<boolean> {
    let catalogue: SpinoffCatalogue | null;
    try {
      catalogue = await this.documents.get<SpinoffCatalogue>(['serials', CATALOGUE, 'langs', lang]);
      this.isUnreachable = false;
    } catch {
      // The list stays as it was. An empty catalogue also returns false, but leaves this flag at
      // false, so the two cases can be told apart.
      this.isUnreachable = true;
      return false;
    }
    const { spinoffs = [], spinoffsNext = [], spinoffsDuo = [], info } = catalogue ?? {};
    const duo = spinoffsDuo.filter(({ test }) => !test || !Capacitor.isNativePlatform());
    const releases = previewed<Record<string, string>>(RELEASE_PREVIEW) ?? {};
    // Each entry is copied before it is made live, so the marks for progress and time are not
    // written onto the entry that was read.
    const entries = [...spinoffs, ...spinoffsNext, ...duo].map(entry =>
      liveRecord({ ...entry, rel: releases[entry.id] || entry.rel }),
    );
    // Nothing is set or announced for an empty catalogue, and the next plain call of `getSpinoffs`
    // tries again.
    if (!entries.length) return false;

    if (info) this.info = info;
    // Has to come before the single reads, which ask for these same variables story by story.
    await this.progress.fetchVariables(entries);
    // A story whose progress cannot be read stays in the list, as one that was not begun, instead
    // of failing the whole load.
    await Promise.all(entries.map(entry => this.readSpinoffProgress(entry).catch(() => {})));
    this.latestUsed = latestOf(entries);
    this.spinoffs = [...entries.filter(({ touched }) => !touched), ...entries.filter(({ touched }) => touched)];
    // Announced last, so that listeners find `spinoffs` and `latestUsed` already filled.
    this.events.publish('spinoffsLoaded', this.spinoffs);
    return true;
  }

  releaseTime = releaseTime;
  /**
   * Without a valid date the release time is 0, so such a story is not upcoming and can be
   * started.
   */
  isUpcoming = (spinoff?: SpinoffInfo | null) => Date.now() < releaseTime(spinoff);
  releaseText(spinoff: SpinoffInfo): string {
    const { lang, texts } = this.localization;
    const time = releaseTime(spinoff);
    return time ? withDate(texts.stories_outOn, time, lang) : texts.stories_comingSoon;
  }

  watchTrailer({ trl }: SpinoffInfo): void {
    // A full address in `trl` stays as it is; anything else is resolved below the media host, and
    // that in turn against the page, in case it is relative itself.
    if (trl) this.iab.create(new URL(trl, new URL(mediaUrl(''), location.href)).href);
  }

  // What the player has done

  readSpinoffProgress = (spinoff: SpinoffInfo) => this.progress.read(spinoff);
  computeNextEpisodeId = episodeAfter;

  /**
   * Follows a change of the last used episode without reading the stored episodes again; the
   * entries are changed in place.
   */
  async refreshNextEpisodeIds(): Promise<void> {
    for (const series of this.spinoffs.filter(({ ty }) => ty === 'series')) {
      series.nextEpisodeId = episodeAfter(series, await this.progress.storyboardOf(series));
    }
  }

  async refreshRunning(): Promise<void> {
    const contextId = String(await this.varias.getVariable('last_used_context'));
    const stories = await Promise.all(
      this.spinoffs.map(async spinoff => {
        // Only an explicit false withdraws a story; an absent `live` leaves it in.
        if (spinoff.live === false || this.isUpcoming(spinoff)) return null;
        // When the read fails, the marks from the last successful one still decide.
        await this.readSpinoffProgress(spinoff).catch(() => {});
        return spinoff.touched ? this.progress.runningStory(spinoff) : null;
      }),
    );
    const order = this.byLastPlayed(contextId);
    this.running = stories.filter(story => story !== null).sort((one, other) => order(one.spinoff, other.spinoff));
  }

  /** Newest first; of two that were played at the same time, the story of the context. */
  byLastPlayed(contextId: string) {
    // A context that belongs to a world stands for that world's feed; any other is taken as a
    // story id itself. With `kst` and `shb` both played at 50, the context `lkh` puts `kst` first.
    const storyId = worldOf(contextId)?.feed ?? contextId;
    const isOfContext = ({ id }: SpinoffInfo) => Number(id === storyId);
    return (one: SpinoffInfo, other: SpinoffInfo) =>
      (other.playedAt ?? 0) - (one.playedAt ?? 0) || isOfContext(other) - isOfContext(one);
  }

  /**
   * Does nothing for a story that is not in the list, or for one for two players without a current
   * run, whose episode id is empty.
   */
  async getChats(storyId: string): Promise<void> {
    const spinoff = this.spinoffs.find(({ id }) => id === storyId);
    const storyboardId = spinoff && (await this.progress.storyboardOf(spinoff));
    const overview = storyboardId && (await this.overviewOf(storyboardId));
    // The player may be in another episode by now.
    if (overview && storyboardId === (await this.progress.storyboardOf(spinoff))) this.storyboards[storyId] = overview;
  }

  pushChat({ lastScene }: Pick<ChatOverview, 'lastScene'>): void {
    if (lastScene) void this.navigation.openChat(lastScene.i, { progNext: true });
  }

  /**
   * Sets the time but not `touched`. The entries in memory change at once, without waiting for the
   * variable to be kept.
   */
  markPlayed(storyId: string): void {
    if (!storyId) return;
    const now = Date.now();
    void this.varias.keepHere(playedKey(storyId), now);
    for (const spinoff of this.entriesOf(storyId)) spinoff.playedAt = now;
  }

  // Starting

  /** Starts the story, or one of its episodes, unless it runs already. */
  startSpinoff(spinoff: SpinoffInfo, episodeId = ''): Promise<void> {
    const key = episodeId ? `${spinoff.id}_${episodeId}` : spinoff.id;
    // The prefixes keep stories and episodes apart. A story of a single episode has the same id as
    // that episode, so with bare ids the inner start would join the outer one, which is itself
    // waiting for it.
    return this.starts.run(`story ${key}`, async () => {
      if (this.isUpcoming(spinoff)) return;
      // Marked before the first wait, so the story shows as played while its episode is still
      // loading.
      this.markStarted(spinoff);
      // Feeds start beat by beat, and two players start theirs together.
      const isPlayedElsewhere = spinoff.ty === 'feed' || spinoff.ty === 'coop';
      await Promise.all([
        isPlayedElsewhere || this.startUnlessRunning(episodeId || (await this.progress.storyboardOf(spinoff))),
        this.countStart(key),
      ]);
    });
  }

  /**
   * The last used episode is kept only after the start has gone through, so a failed start leaves
   * the player's place in the series as it was.
   */
  async startEpisode(storyId: string, episodeId: string): Promise<void> {
    if (this.entriesOf(storyId).some(this.isUpcoming)) return;
    await this.startUnlessRunning(episodeId);
    await this.varias.keepHere(lastUsedKey(storyId), episodeId);
  }

  /**
   * Passes the story's id as the episode's, which fits stories that are a single episode.
   */
  restartSpinoff({ id }: SpinoffInfo): void {
    this.restartEpisode(id);
  }

  /**
   * Starts from anew even when there are chats, and does not count the start.
   */
  restartEpisode(episodeId: string): void {
    void this.engine().then(engine => engine.STB_start(episodeId, true));
  }

  private markStarted({ id, ty }: SpinoffInfo): void {
    const now = Date.now();
    // A feed's `touched` is its progress, from which its percentage is worked out; a time in ms
    // there would show as 100 percent. Other stories take the time in both fields.
    if (ty === 'feed') this.markPlayed(id);
    else for (const entry of this.entriesOf(id)) entry.playedAt = entry.touched = now;
    this.latestUsed = latestOf(this.spinoffs);
  }

  private startUnlessRunning(episodeId: string): Promise<void> {
    return this.starts.run(`episode ${episodeId}`, async () => {
      // Chats mean that the episode runs already. Sharing the run covers the gap until they exist,
      // in which a second call would find none and start again.
      if ((await this.overviewOf(episodeId))?.chats.length) return;
      await (await this.engine()).STB_start(episodeId, true);
      (await this.telemetry()).verify(`spinoff_ep_${episodeId}`);
    });
  }

  private async countStart(key: string): Promise<void> {
    if (!(await (await this.consent()).hasConsent('measurement'))) return;
    // The count is a side matter: a failed write must not make the start fail.
    await this.documents.merge(['journ', 'lkh', 'spinoffs', key], { count: increment(1) }).catch(() => {});
  }

  private async overviewOf(storyboardId: string): Promise<StoryboardOverview | undefined> {
    return (await (await this.engine()).createStoryboardsOverview(storyboardId, false, storyboardId, false)).at(0);
  }

  private entriesOf(storyId: string): SpinoffInfo[] {
    // There may be several, as the lists of the catalogue are joined without removing equal ids.
    return this.spinoffs.filter(({ id }) => id === storyId);
  }

  // The layout of the stories screen

  /** At once, where it was read before; otherwise what the backend sends in good time, or nothing. */
  async getComposition(): Promise<StoriesComposition | null> {
    // Read at each call, so a preview also replaces a layout that is already held.
    this.composition = previewed<StoriesComposition>(COMPOSITION_PREVIEW) ?? this.composition;
    if (this.composition) return this.composition;
    // Begun before the stored layout is looked at, so that one is checked against the backend too.
    // The comparison comes after a wait, by which time the stored layout is in `composition`;
    // otherwise an equal one would be announced as new.
    const reading = this.readComposition();
    const cached = storedRecord<StoriesComposition>(COMPOSITION_CACHE);
    if (cached) return (this.composition = cached);
    // Ends the wait but not the reading: a later answer is still stored and announced.
    const tooLate = new Promise<null>(resolve => setTimeout(() => resolve(null), COMPOSITION_WAIT_MS));
    return Promise.race([reading, tooLate]);
  }

  private async readComposition(): Promise<StoriesComposition | null> {
    const path = ['serials', 'storiesScreen', 'langs', 'composition'];
    const composition = await this.documents.get<StoriesComposition>(path).catch(() => null);
    if (!composition) return null;
    const text = JSON.stringify(composition);
    // Compares the texts, so the same layout with its keys in another order counts as new.
    const isNew = text !== JSON.stringify(this.composition);
    this.composition = composition;
    try {
      localStorage.setItem(COMPOSITION_CACHE, text);
    } catch {
      // The next start waits for the backend again.
    }
    if (isNew) this.onCompositionChange?.(composition);
    return composition;
  }
}

function latestOf(spinoffs: readonly SpinoffInfo[]): SpinoffInfo[] {
  // The filter makes a new array, so sorting leaves the caller's list in its order. A story
  // without a time counts as 0 and comes last.
  return spinoffs
    .filter(({ touched }) => touched)
    .sort((one, other) => (other.playedAt ?? 0) - (one.playedAt ?? 0))
    .slice(0, LATEST_STORIES);
}

function previewed<T extends object>(key: string): T | null {
  return window.__LKH_DEV_PWA ? storedRecord<T>(key) : null;
}

function storedRecord<T extends object>(key: string): T | null {
  try {
    const record: unknown = JSON.parse(localStorage.getItem(key) ?? 'null');
    // A number, a text or a boolean gives null, and so does a missing entry, which is parsed as
    // `null`. The fields of the record are not checked.
    return typeof record === 'object' ? (record as T | null) : null;
  } catch {
    return null;
  }
}
