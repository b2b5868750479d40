/**
 * Plays stories: decides what comes next and when, and keeps it. Everybody calls the engine by the names below; the work
 * is done by area in the files beside, over the state in `story.ts`.
 */
import { DestroyRef, inject, Injectable } from '@angular/core';
import { methodsOnDemand, onDemand } from '../platform/later';
import { DataService } from '../shell/data';
import { EventsService } from '../platform/events';
import { Answers } from './answers';
import { Completion } from './completion';
import { Delivery } from './delivery';
import { CommunityRequest, EchoRequest, EchoRequests } from './echo-requests';
import { Echoes } from './echoes';
import { FeedLastEntry, lastLineKey } from './last-lines';
import { PublishedStoryboards } from './published-storyboards';
import { PendingStarts } from './pending-starts';
import { Restarting } from './app-restart';
import { ScenePlans } from './scene-plans';
import { Skipping, Winnings } from './skipping';
import { HowToStart, SceneStarts } from './starting';
import {
  ECHOES,
  REGISTRY_WRITE_AFTER_MS,
  SCENE_WRITE_AFTER_MS,
  sceneKey,
  Story,
  StoryboardRegistryEntry,
  storyboardKey,
  STORYBOARDS,
} from './story';
import {
  Branch,
  Condition,
  DecisionOption,
  Message,
  Scene,
  SceneInfo,
  Storyboard,
  StoryboardInfo,
  versionFolder,
} from './story-format';
import { SceneSource } from './trust';
import { VariasService } from '../shell/variables/varias';

const QUEUE_TICK_MS = 1_000;
const STORYBOARD_WRITE_AFTER_MS = 10;
const FIRST_TUTORINGS_AFTER_MS = 60_000;
const TUTORINGS_EVERY_MS = 300_000;

@Injectable({ providedIn: 'root' })
export class EngineService {
  private readonly events = inject(EventsService);
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);
  private readonly story = inject(Story);
  private readonly records = this.story.records;
  private readonly published = inject(PublishedStoryboards);
  private readonly starts = inject(SceneStarts);
  private readonly plans = inject(ScenePlans);
  private readonly delivery = inject(Delivery);
  private readonly answers = inject(Answers);
  private readonly completion = inject(Completion);
  private readonly echoes = inject(Echoes);
  private readonly echoRequests = inject(EchoRequests);
  private readonly pending = inject(PendingStarts);
  private readonly skipping = inject(Skipping);
  private readonly restarting = inject(Restarting);

  // Rarely needed in a game of feeds.
  private readonly storyboards = onDemand(() => import('./storyboards').then(m => m.Storyboards));
  private readonly copies = onDemand(() => import('./storyboard-copies').then(m => m.StoryboardCopies));
  private readonly overviews = onDemand(() => import('./overview').then(m => m.StoryboardOverviews));
  private readonly runs = methodsOnDemand(() => import('./coop/run-stories').then(m => m.RunStories));
  private readonly community = methodsOnDemand(() =>
    import('./community-storyboards').then(m => m.CommunityStoryboards),
  );
  private readonly languageSwitch = onDemand(() => import('./language-switch').then(m => m.LanguageSwitch));

  constructor() {
    void this.story.ready.then(() => this.events.publish('updateStoryboardsOverview'));
    const ticking = setInterval(() => void this.QUE_work(), QUEUE_TICK_MS);
    const firstTutorings = setTimeout(() => void this.ECH_loadUnloadedTutorings(), FIRST_TUTORINGS_AFTER_MS);
    const tutorings = setInterval(() => void this.ECH_loadUnloadedTutorings(), TUTORINGS_EVERY_MS);
    inject(DestroyRef).onDestroy(() => {
      for (const timer of [ticking, firstTutorings, tutorings]) clearTimeout(timer);
    });
    this.listen();
  }

  // Playing a scene

  startScene = (sceneId: string, how?: HowToStart) => this.starts.start(sceneId, how);
  SCN_start = (sceneId: string, force = false, queue = false) => this.startScene(sceneId, { anew: force, queue });
  /** What comes next: without links, wherever the scene stands. */
  SCN_continue = (scene: Scene, behind?: Message | null, links?: readonly Branch[]) =>
    this.plans.continue(scene, behind, links);
  SCN_complete = (sceneId: string) => this.completion.completeScene(sceneId);
  SCN_markMessagesRead = (sceneId: string, ids: readonly string[]) => this.delivery.markRead(sceneId, ids);
  /** Moves with every change of the scene: screens that read it draw the scene anew. */
  SCN_revision = (sceneId: string) => this.records.revision(sceneKey(sceneId));

  MSG_receive = (sceneId: string, messageId: string, at: number, read = false) =>
    this.delivery.receive(sceneId, messageId, at, read);
  MSG_openLink = (sceneId: string, messageId: string) => this.delivery.openLink(sceneId, messageId);
  MSG_send = (sceneId: string, decisionId: string, option: DecisionOption, position: number, vanish = false) =>
    this.answers.send(sceneId, decisionId, option, position, vanish);
  VAR_checkPossibles = (options: readonly DecisionOption[], storyboardId: string | null, sceneId?: string) =>
    this.answers.possible(options, storyboardId, sceneId);
  VAR_checkConditions = (conditions: readonly Condition[]) => this.varias.checkConditions(conditions);

  skip = ({ i }: Pick<SceneInfo, 'i'>) => this.skipping.skip(i);
  applyPauseReduction = (sceneId: string, messageId: string, byMs: number, won?: Winnings) =>
    this.skipping.reduce(sceneId, messageId, byMs, won);

  // Echoes and storyboards

  /**
   * Opens the scene of a beat, and answers whether its chat was opened. `source` tells who wrote the scene where no
   * official feed asks for it; without either it counts as a player's.
   */
  openEcho = (request: EchoRequest) => this.echoRequests.open(request);
  /** Tells the player if it fails for want of a connection. */
  openEchoOrTell = (request: EchoRequest) => this.echoRequests.openOrTell(request);
  ECH_requestForFeed = (
    feedId: string | null,
    projectId: string,
    sceneId: string,
    showLoading: boolean,
    isLenient = false,
    language: string | null = null,
    historySceneId: string | null = null,
    source?: SceneSource,
  ) => this.openEcho({ feedId, projectId, sceneId, showLoading, isLenient, language, historySceneId, source });
  ECH_alertMismatchLanguage = (
    projectId: string,
    sceneId: string,
    copyLanguage: string,
    showLoading: boolean,
    isLenient = false,
    language: string | null = null,
    historySceneId: string | null = null,
  ) =>
    this.echoRequests.offerLanguage(
      { projectId, sceneId, showLoading, isLenient, language, historySceneId },
      copyLanguage,
    );
  /** Plays a published scene from its start, and decides anew what it has decided. */
  replayEcho = (request: EchoRequest) => this.echoRequests.fetch({ ...request, anew: true });
  replayEchoOrTell = (request: EchoRequest) => this.echoRequests.fetchOrTell({ ...request, anew: true });
  ECH_requestFromLangs = (
    projectId: string,
    sceneId: string,
    showLoading: boolean,
    isLenient = false,
    language: string | null = null,
    historySceneId: string | null = null,
    source?: SceneSource,
  ) => this.replayEcho({ projectId, sceneId, showLoading, isLenient, language, historySceneId, source });
  ECH_requestFromCUGC = (projectId: string, sceneId: string, showLoading: boolean) =>
    this.echoRequests.fetchOriginal({ projectId, sceneId, showLoading });
  openCommunityEcho = (request: CommunityRequest) => this.echoRequests.openFromCommunity(request);
  /** Whether the last of them failed for want of a connection. */
  isEchoUnreachable = () => this.echoRequests.isUnreachable;
  ECH_requestFromCUGCFeed = (
    feedId: string,
    sceneId: string,
    showLoading: boolean,
    historySceneId: string | null = null,
    language: string | null = null,
    keepStarted = false,
  ) => this.openCommunityEcho({ feedId, sceneId, showLoading, historySceneId, language, keepStarted });
  ECH_alertCUGCFeedLanguageUnavailable = (
    feedId: string,
    sceneId: string,
    missing: string,
    available: readonly string[],
    showLoading: boolean,
    historySceneId: string | null = null,
  ) => this.echoRequests.offerCommunityLanguages({ feedId, sceneId, showLoading, historySceneId }, missing, available);
  ECH_importFromCUGC = (scene: Scene | null, echoId: string, showLoading: boolean) =>
    this.echoes.import(scene, echoId, showLoading);
  ECH_download = (echoId: string, showLoading: boolean) => this.echoes.download(echoId, showLoading);
  ECH_downloadAndStart = (echoId: string) => this.echoes.downloadAndStart(echoId);
  ECH_downloadAndStartTutoring = (sceneId: string, openOnStart = false) =>
    this.echoes.startTutoring(sceneId, openOnStart);
  ECH_loadUnloadedTutorings = () => this.echoes.startPendingTutorings();
  ECH_complete = (echoId: string) => this.completion.completeEcho(echoId);

  /** Fetches and starts an episode; of one that is here already the player decides, unless by force. */
  STB_start = async (storyboardId: string, force = false) => (await this.storyboards()).start(storyboardId, force);
  STB_searchInStorage = async (storyboardId: string, force = false) =>
    (await this.storyboards()).search(storyboardId, force);
  STB_checkUpdates = async (stored: Storyboard) => (await this.storyboards()).checkUpdates(stored);
  STB_doUpdateAndStart = async (_stored: Storyboard, header: StoryboardInfo) =>
    (await this.storyboards()).updateAndStart(header);
  STB_downloadNewAndStart = async (header: StoryboardInfo, label: string) =>
    (await this.storyboards()).downloadAndStart(header, label);
  STB_download = async (header: StoryboardInfo) => (await this.storyboards()).download(header);
  STB_downloadLatestForSimulation = async (storyboardId: string) =>
    (await this.storyboards()).downloadForSimulation(storyboardId);
  storyVersion = (storyboardId: string) => versionFolder(storyboardId);
  /** Makes an episode unplayed; it starts again four seconds later, if at all. */
  STB_restart = async (storyboardId: string, startsAgain: boolean) =>
    (await this.storyboards()).restart(storyboardId, startsAgain);
  SCN_restart = async (sceneId: string, _storyboardId?: string) => (await this.storyboards()).restartScene(sceneId);
  STB_remove = async (storyboardId: string) => (await this.copies()).remove(storyboardId);
  STB_unarchive = async (storyboardId: string) => (await this.copies()).unarchive(storyboardId);
  createStoryboardsOverview = async (focusId: string, _all = true, storyboardId = '', _raw = false) =>
    (await this.overviews()).of(storyboardId, focusId);
  STB_complete = (storyboardId: string) => this.completion.completeStoryboard(storyboardId);
  FEED_getLastMessage = (sceneId: string) => this.records.read<FeedLastEntry>(lastLineKey(sceneId));

  // Storyboards that players have published

  STB_requestFromCUGC = this.community('request');
  STB_startFromCUGC = this.community('start');
  STB_loadFromCUGC = this.community('load');
  STB_importFromCUGC = this.community('import');

  // Stories for two: of one run

  /** Answers the scene to open, or null when the story could not be read. */
  COOP_start = this.runs('start');
  COOP_currentSceneId = this.runs('currentSceneId');
  COOP_status = this.runs('status');
  COOP_sceneWaits = this.runs('sceneWaits');
  COOP_waitsForPartner = this.runs('waitsForPartner');
  /** Takes the story from this phone; the partner reads that the player has left. */
  COOP_leave = this.runs('leave');

  // The queue

  QUE_work = () => this.delivery.deliverOverdue();
  QUE_removeMessage = (sceneId: string, messageId: string) => this.delivery.forget(sceneId, messageId);

  // Records. Everybody shares them: what is changed in place is written with the next write.

  getCachedScene = (sceneId: string) => this.story.scene(sceneId);
  /** `source` tells who wrote a scene that comes from outside. */
  setCachedScene = (scene: Scene, source?: SceneSource) => this.story.keepScene(scene, source);
  storeCachedScene = (sceneId: string) => this.records.writeLater(sceneKey(sceneId), SCENE_WRITE_AFTER_MS);
  removeSceneFromCache = (sceneId: string) => this.records.put(sceneKey(sceneId), null);
  purgeCachedScene = (sceneId: string) => this.records.remove(sceneKey(sceneId));

  /** Of a storyboard that is not on this device, only the header. */
  async getCachedStoryboard(storyboardId: string): Promise<Storyboard | null> {
    const key = storyboardKey(storyboardId);
    const storyboard = await this.records.read<Storyboard>(key);
    if (storyboard) return storyboard;
    const info = await this.published.header(storyboardId).catch(() => null);
    if (info && !this.records.get(key)) this.records.put(key, { info });
    return this.records.get(key);
  }
  setCachedStoryboard = (storyboard: Storyboard) => this.records.put(storyboardKey(storyboard.info.i), storyboard);
  storeCachedStoryboard = (id: string) => this.records.writeLater(storyboardKey(id), STORYBOARD_WRITE_AFTER_MS);
  immediatelyStoreCachedStoryboard = (id: string) => this.records.write(storyboardKey(id));
  removeStoryboardFromCache = (storyboardId: string) => this.records.put(storyboardKey(storyboardId), null);

  get storyboardsRegistry() {
    this.records.revision(STORYBOARDS);
    return this.story.storyboards;
  }
  loadStoryboardsRegistry = () => this.story.ready;
  storeStoryboardsRegistry = () => this.records.writeLater(STORYBOARDS, REGISTRY_WRITE_AFTER_MS);
  immediatelyStoreStoryboardsRegistry = () => this.records.write(STORYBOARDS);

  get echoesRegistry() {
    this.records.revision(ECHOES);
    return this.story.echoes;
  }
  loadEchoesRegistry = () => this.story.ready;
  storeEchoesRegistry = () => this.records.writeLater(ECHOES, REGISTRY_WRITE_AFTER_MS);

  // The whole app

  /** Goes on with what was about to start when the app ended. The player's language must be known by then. */
  takeUpStarts = () => this.pending.takeUp();
  /** Brings the episodes on this device into the player's language, then restarts the app. */
  switchLanguage = async () => (await this.languageSwitch()).run();
  localizeStoryboard = async (entry: StoryboardRegistryEntry) => (await this.languageSwitch()).translate(entry);
  restartApp = () => this.restarting.restart();
  /** Forgets everything and starts the app anew. */
  resetApp = () => this.restarting.reset();

  /** The rest of the game asks for stories on the event bus. */
  private listen(): void {
    const unlessSimulated = (kind: 'echo' | 'tutoring', sceneId: string, start: () => unknown) => {
      if (!this.data.simstats_simulationOn) return start();
      console.log('BLOCKED DOWNLOAD DURING SIMULATION');
      return this.pending.forget(kind, sceneId);
    };
    this.events.subscribe('STB_start', ({ episodeId }) => this.pending.startEpisode(episodeId));
    this.events.subscribe('languageChanged', () => this.switchLanguage());
    this.events.subscribe('ECH_downloadAndStart', ({ sceneId }) =>
      unlessSimulated('echo', sceneId, () => this.pending.startEcho(sceneId)),
    );
    this.events.subscribe('ECH_downloadAndStartTutoring', ({ sceneId, openOnStart }) =>
      unlessSimulated('tutoring', sceneId, () => this.ECH_downloadAndStartTutoring(sceneId, openOnStart)),
    );
  }
}
