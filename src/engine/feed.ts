/** Stories as feeds of beats: knows how far the player is in each, and what its list shows. */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { DocumentError, DocumentErrorCode, DocumentPath, Documents } from '../platform/documents';
import { onDemand } from '../platform/later';
import { liveRecord } from '../platform/live-record';
import { RemoteConfig } from '../platform/remote-config';
import { DataService } from '../shell/data';
import { DeviceService } from '../shell/device';
import { EventsService } from '../platform/events';
import { InstanceService } from '../shell/instance';
import { isAtCliff, REACH } from './reached-beats';
import { BeatLists, sceneIdOf } from './beat-lookups';
import { isSet, STEP } from './beats';
import { CommunityFeedDocument, communityPath, isCommunityFeed } from './community-feeds';
import { feedProgress } from './feed-progress';
import { communityReleaseOf, FeedDocument, FeedState, newFeedState, releaseOf } from './feed-state';
import { FeedLastEntry } from './last-lines';
import { StoredBeats } from './stored-beats';
import { progressKey } from './story-variables';
import { KESTRINE } from './story-worlds';
import { countOf } from '../shell/variables/variable-values';
import { VariasService } from '../shell/variables/varias';

const LEGACY = KESTRINE.legacyFeed;
const LEGACY_SEGMENTS = ['lkh_1X', 'lkh_1XA', 'lkh_1XB', 'lkh_1XC'];
const MORE_BEFORE = 5;
const MOCK_AFTER_MS = 3_000;

@Injectable({ providedIn: 'root' })
export class FeedService {
  private readonly documents = inject(Documents);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly localization = inject(LocalizationService);
  private readonly instance = inject(InstanceService);
  private readonly device = inject(DeviceService);
  private readonly data = inject(DataService);
  private readonly remoteConfig = inject(RemoteConfig);
  private readonly storedBeats = inject(StoredBeats);
  private readonly lists = inject(BeatLists);
  private readonly destroyed = inject(DestroyRef);

  private readonly rereading = onDemand(() => import('./read-again').then(m => m.Rereading));
  private readonly screenshots = onDemand(() => import('./screenshot-feed').then(m => m.ScreenshotFeed));

  /** By their ids; a feed is here from its first use. */
  readonly feeds = liveRecord<Record<string, FeedState>>(Object.create(null));
  /** The feed whose screen is open. */
  visibleFeedId: string | null = null;

  private readonly lastTurns = new Map<string, Promise<void>>();
  private readonly returnsToTop = new Set<string>();
  private isHearing = false;

  constructor() {
    this.events.subscribe('feedLastMessageChanged', ({ sceneId }) => this.applyLastMessage(sceneId));
    this.events.subscribe('variableHeard', ({ key }) => this.hear(key));
    if (this.instance.mock) setTimeout(() => void this.mockFeed(LEGACY), MOCK_AFTER_MS);
  }

  createFeed(feedId: string): FeedState {
    return (this.feeds[feedId] ??= newFeedState(feedId));
  }

  // Progress

  /** How far the player is; 0 before the first beat. */
  async getProgress(feedId: string): Promise<number> {
    return (this.createFeed(feedId).progress = await feedProgress(this.varias, feedId));
  }

  /** The player has opened or finished a beat: the progress never falls. */
  async updateProgress(feedId: string, prog: number): Promise<number> {
    await this.getProgress(feedId);
    const key = progressKey(feedId);
    await this.varias.writeTogether([{ key, change: held => Math.max(countOf(held), prog) }]);
    return this.getProgress(feedId);
  }

  /** The chat of a beat has come to its end. */
  async sceneDone(feedId: string, sceneId: string): Promise<void> {
    const { stored, source } = this.createFeed(feedId);
    for (const beat of stored) {
      const isDone = beat.scn && [beat.scn, sceneIdOf(beat, feedId, source === 'cugc')].includes(sceneId);
      if (isDone) await this.updateProgress(feedId, beat.prog);
    }
    // Whoever left the chat at its last line sees the next beat come.
    if (this.visibleFeedId === feedId) await this.getFeed(feedId);
  }

  // The list

  /** Loads the beats around the progress, if they are not there or by force, and works out what the list shows. */
  getFeed(feedId: string, force = false, lang = this.localization.lang): Promise<void> {
    return this.inTurn(feedId, async state => {
      state.failure = await this.load(feedId, state, force, lang);
      await this.list(feedId, state);
      state.loaded = true;
    });
  }

  /** The screen of the feed is entered again. */
  async updateFeed(feedId: string): Promise<void> {
    const state = this.createFeed(feedId);
    const progress = await this.getProgress(feedId);
    const { feed, progAtLastUpdate, showDrafts, cliff } = state;
    const newest = feed.at(0)?.prog ?? Infinity;
    const hasPassed = progress !== progAtLastUpdate && progress >= newest && (showDrafts || newest < (cliff ?? 0));
    state.progAtLastUpdate = progress;
    await this.getFeed(feedId, hasPassed);
  }

  async loadMoreBefore(feedId: string): Promise<void> {
    const state = this.createFeed(feedId);
    state.hasMoreBefore = false;
    state.feedMarginBefore += MORE_BEFORE;
    await this.getFeed(feedId, true);
    if (!state.failure) return;
    // They are still to come.
    state.feedMarginBefore -= MORE_BEFORE;
    state.hasMoreBefore = true;
  }

  /** Between one row for each contact and one for each beat. */
  toggleShowAllChats(feedId: string): Promise<void> {
    return this.inTurn(feedId, state => {
      state.showAllChats = !state.showAllChats;
      return this.list(feedId, state);
    });
  }

  /** A line was said in the scene. A list that is just being made may have missed it. */
  async applyLastMessage(sceneId: string, _entry?: FeedLastEntry | null): Promise<void> {
    const isHere = ({ feed, source }: FeedState, feedId: string) =>
      feed.some(beat => beat.active && sceneIdOf(beat, feedId, source === 'cugc') === sceneId);
    const mayShowIt = Object.entries(this.feeds).filter(
      ([id, state]) => !state.loaded || (id === this.visibleFeedId && isHere(state, id)),
    );
    await Promise.all(
      mayShowIt.map(([id]) => this.inTurn(id, async state => (isHere(state, id) ? this.list(id, state) : undefined))),
    );
  }

  /** The next time that the feed's screen is entered, its list starts at the top. */
  requestReturnToTop(feedId: string): void {
    this.returnsToTop.add(feedId);
  }

  consumeReturnToTopRequest(feedId: string): boolean {
    return this.returnsToTop.delete(feedId);
  }

  // Where a feed comes from

  isCugcFeed(feedId: string): boolean {
    return this.feeds[feedId]?.source === 'cugc';
  }

  /** Finds out whether players have made the feed. Without a connection that stays open. */
  async resolveFeedSource(feedId: string): Promise<void> {
    try {
      await this.findSource(feedId);
    } catch (error) {
      if (!(error instanceof DocumentError)) throw error;
    }
  }

  async initFeedUpdates(feedId: string): Promise<void> {
    await this.findSource(feedId);
    if (this.isCugcFeed(feedId)) return this.listenToCugcFeedUpdates(feedId);
    if (feedId === LEGACY) await this.chooseSegment(this.createFeed(feedId)).catch(() => {});
    this.listenToFeedUpdates(feedId);
  }

  /** The beats are loaded anew when their version rises. */
  listenToFeedUpdates(feedId: string): void {
    const state = this.createFeed(feedId);
    this.watch<FeedDocument>(['feed', state.feedSegment], document => {
      const isFirst = !state.version;
      if (!isFirst && !((document.v ?? 0) > state.version!)) return;
      Object.assign(state, releaseOf(document));
      void this.getFeed(feedId, !isFirst);
    });
  }

  listenToCugcFeedUpdates(feedId: string): void {
    const state = this.createFeed(feedId);
    this.watch<CommunityFeedDocument>(communityPath(feedId), document => {
      const { version, isLive } = state;
      Object.assign(state, communityReleaseOf(document));
      if ((version && version !== state.version) || isLive !== state.isLive) void this.getFeed(feedId, true);
    });
  }

  // Rarely needed

  /** Lets the player read the story once more from an earlier point, or ends that; `done` hears which. */
  replayFeed = async (feedId: string, done: (entered: boolean) => void) =>
    (await this.rereading()).replay(feedId, done);
  /** Asks whether the story shall begin anew. */
  restartFeed = async (feedId: string, title: string | null) => (await this.rereading()).restart(feedId, title);
  /** Shows the fixed feed of the screenshots, each time in the next language. */
  mockFeed = async (feedId: string, lang?: string) => {
    (await this.screenshots()).show(this.createFeed(feedId), lang);
    this.events.publish('feedDataChanged');
  };

  /** Another phone may have read on. What it tells together is drawn at once. */
  private async hear(key: string): Promise<void> {
    const feedId = this.visibleFeedId;
    if (!feedId || this.isHearing || !this.lists.dependsOn(feedId, key)) return;
    this.isHearing = true;
    await new Promise(resolve => setTimeout(resolve));
    this.isHearing = false;
    await this.getFeed(feedId);
  }

  /** Answers why the beats could not be read; those that were there stay. */
  private async load(
    feedId: string,
    state: FeedState,
    force: boolean,
    lang: string,
  ): Promise<DocumentErrorCode | null> {
    const progress = await this.getProgress(feedId);
    try {
      if (!state.initialized) await this.initFeedUpdates(feedId);
      state.initialized = true;
      await this.chooseDrafts(state);
      // Another phone may have read on, or begun the story anew.
      const isOutside = progress < state.loadedFrom || progress + REACH > state.loadedTo;
      if (force || !state.stored.length || state.needsReload || isOutside) await this.read(feedId, state, lang);
      return null;
    } catch (error) {
      if (!(error instanceof DocumentError)) throw error;
      state.needsReload = true;
      return error.code;
    }
  }

  private async findSource(feedId: string): Promise<void> {
    const state = this.createFeed(feedId);
    if (state.source) return;
    const document = await this.documents.get<CommunityFeedDocument>(communityPath(feedId));
    if (isCommunityFeed(document)) {
      Object.assign(state, communityReleaseOf(document), { source: 'cugc', cmp: true, cliff: null });
    } else {
      state.source = 'standard';
    }
  }

  private async read(feedId: string, state: FeedState, lang: string): Promise<void> {
    const { progress, feedMarginBefore, showDrafts, feedSegment } = state;
    if (state.source === 'cugc') {
      state.stored = state.isLive ? await this.storedBeats.community(feedId, lang) : [];
      Object.assign(state, { needsReload: false, loadedFrom: 0, loadedTo: Infinity, hasMoreBefore: false });
      return;
    }
    // Near its start a feed is loaded further ahead.
    if (progress <= feedMarginBefore * STEP && feedMarginBefore >= state.feedMarginAfter) {
      state.feedMarginAfter += feedMarginBefore - Math.floor(progress / STEP) + 1;
    }
    const from = progress - feedMarginBefore * STEP;
    const to = progress + state.feedMarginAfter * STEP;
    state.stored = await this.storedBeats.official(feedSegment, lang, { from, to }, showDrafts);
    Object.assign(state, { needsReload: false, loadedFrom: from, loadedTo: to, hasMoreBefore: from > STEP });
  }

  private async list(feedId: string, state: FeedState): Promise<void> {
    const list = await this.lists.of(feedId, state);
    Object.assign(state, { feed: list.beats, avatars: list.avatars, atCliff: isAtCliff(list, state) });
  }

  private async chooseDrafts(state: FeedState): Promise<void> {
    const showDrafts = state.source === 'standard' && isSet(await this.varias.getVariable('dev_debugMode'));
    if (showDrafts !== state.showDrafts) Object.assign(state, { showDrafts, needsReload: true });
  }

  /** On phones the makers may try several versions of the story. */
  private async chooseSegment(state: FeedState): Promise<void> {
    if (!(await this.device.isPhone())) return;
    const segment = await this.remoteConfig.text(`${this.instance.instance}_feedVariant`);
    if (!LEGACY_SEGMENTS.includes(segment)) return;
    state.feedSegment = segment;
    this.data.feed_feedSegment = segment;
  }

  private watch<T>(path: DocumentPath, changed: (document: T) => void): void {
    const stop = this.documents.watch<T>(path, document => document && changed(document));
    this.destroyed.onDestroy(stop);
  }

  /** What changes a feed's list happens one after the other; then screens hear of it. */
  private inTurn(feedId: string, work: (state: FeedState) => Promise<void>): Promise<void> {
    const turn = (this.lastTurns.get(feedId) ?? Promise.resolve())
      .then(() => work(this.createFeed(feedId)))
      .then(() => this.events.publish('feedDataChanged'));
    this.lastTurns.set(
      feedId,
      turn.catch(() => {}),
    );
    return turn;
  }
}
