/** Opens the chats of published scenes that players ask for: beats of a feed, photos, contest entries. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { DocumentPath, Documents, isOffline } from '../platform/documents';
import { Overlays } from '../platform/overlays';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { TelemetryService } from '../shell/telemetry';
import { CommunityFeedDocument, communityPath, communitySceneId, isCommunityFeed } from './community-feeds';
import { Echoes } from './echoes';
import { LoadingOverlay } from '../kit/loading-overlay';
import { Sharing } from '../kit/sharing';
import { FeedRuns } from './feed-runs';
import { readScene } from './scene-mending';
import { SCENE_WRITE_AFTER_MS, sceneKey, Story } from './story';
import { Scene, SceneInfo } from './story-format';
import { saysTheSame } from './translating';
import { SceneSource } from './trust';

interface Request {
  sceneId: string;
  /** A cover says that it takes a moment, unless this is false. */
  showLoading?: boolean;
  /** The player's when there is none. */
  language?: string | null;
  /** The scene of the same contact whose last lines stand above the new ones. */
  historySceneId?: string | null;
}

export interface EchoRequest extends Request {
  projectId: string;
  /** Also takes a scene that is published without a language. */
  isLenient?: boolean;
  /** The official feed that asks. */
  feedId?: string | null;
  /** Who wrote the scene; it stays what it was when nobody says. */
  source?: SceneSource;
  /** The player wants to decide anew what the scene has decided. */
  anew?: boolean;
}

export interface CommunityRequest extends Request {
  feedId: string;
  /** A scene that has started goes on. */
  keepStarted?: boolean;
}

/** A scene that fits every language. */
const NO_LANGUAGE = '---';

@Injectable({ providedIn: 'root' })
export class EchoRequests {
  private readonly documents = inject(Documents);
  private readonly localization = inject(LocalizationService);
  private readonly story = inject(Story);
  private readonly echoes = inject(Echoes);
  private readonly feedRuns = inject(FeedRuns);
  private readonly overlays = inject(Overlays);
  private readonly loading = inject(LoadingOverlay);
  private readonly navigation = inject(NavigationService);
  private readonly telemetry = inject(TelemetryService);
  private readonly signal = inject(SignalService);
  private readonly texts = this.localization.texts;
  private readonly bringing = new Sharing();

  /** The scene that was asked for last did not come for want of a connection: nobody knows whether it can be played. */
  isUnreachable = false;

  /** Goes on with the scene on this device, or fetches it. Answers whether its chat was opened. */
  async open(asked: EchoRequest): Promise<boolean> {
    const { feedId, sceneId, showLoading = true } = asked;
    const request = { ...asked, source: asked.source ?? (feedId ? 'official' : undefined) };
    const held = await this.story.scene(sceneId);
    const copy = request.source === 'official' && held?.source !== 'official' ? null : held;

    // What this feed has opened before needs no connection.
    if (feedId && copy?.info.feed !== feedId) {
      const isCommunity = await this.loading.during(showLoading, this.texts.oneMomentPlease, () =>
        this.isCommunityFeed(feedId),
      );
      if (isCommunity) {
        return this.openFromCommunity({ ...request, feedId: request.projectId, language: null, keepStarted: true });
      }
      if (isCommunity === null && !copy) return false;
    }
    // The original passes for every language, but not where the player has chosen one.
    if (!copy || (request.language && isOriginal(copy.info))) return this.fetch(request);
    if (!(await this.goesOn(copy, feedId))) return this.fetch(request);
    if (!this.isAccepted(copy, request) && (await this.hasOtherVersion(copy, request))) {
      await this.offerLanguage(request, copy.info.lang!);
      return false;
    }
    return this.openChat(sceneId, request);
  }

  /** For a tap that would else do nothing. */
  openOrTell(asked: EchoRequest): Promise<void> {
    return this.orTell(this.open(asked));
  }

  fetchOrTell(request: EchoRequest): Promise<void> {
    return this.orTell(this.fetch(request));
  }

  /** Plays a scene from its start, in the player's language or else in English. */
  fetch(request: EchoRequest): Promise<boolean> {
    const echo = placeOf(request);
    const languages = new Set([this.languageOf(request), 'EN']);
    const places = [...languages].map(language => [...echo, 'langs', language]);
    return this.playFirst(request.isLenient ? [...places, echo] : places, request);
  }

  /** Plays a scene from its start, in the language in which it was written. */
  fetchOriginal(request: EchoRequest): Promise<boolean> {
    return this.playFirst([placeOf(request)], request);
  }

  /** Opens a scene of a community feed, or offers the languages in which it exists. */
  async openFromCommunity(request: CommunityRequest): Promise<boolean> {
    const { feedId, sceneId, keepStarted } = request;
    const id = communitySceneId(feedId, sceneId);
    const language = this.languageOf(request);
    const isPlaying = await this.bring(id, request, async () => {
      const held = keepStarted ? await this.story.scene(id) : null;
      const copy = held?.info.started && (await this.goesOn(held, feedId)) ? held : null;
      if (copy && speaks(copy.info, language)) return true;
      const scene = await this.readCommunityScene(request, language);
      if (scene && (!copy || copy.info.lang !== scene.info.lang)) {
        // Another language is no new beginning.
        const anew = !keepStarted && !request.language;
        await this.echoes.play(scene, id, 'player', { feed: feedId, prj: feedId }, anew);
      }
      return !!(scene ?? copy);
    });
    if (!isPlaying) {
      if (this.isUnreachable) return false;
      await this.offerCommunityLanguages(request, language, await this.communityLanguages(request));
      return false;
    }
    this.telemetry.cugcOnce('start', feedId);
    return this.openChat(id, request);
  }

  /** The player may go on in the language of the copy, or start again in the other one. */
  async offerLanguage(request: EchoRequest, copyLanguage: string): Promise<void> {
    await this.overlays.showAlert({
      subHeader: this.texts.differentLangVersion,
      message: this.texts.restartLangVersion
        .replace('{{ogLangCode}}', copyLanguage)
        .replace('{{sysLangCode}}', this.languageOf(request)),
      buttons: [
        { text: this.texts.noThanks, handler: () => void this.openChat(request.sceneId, request) },
        { text: this.texts.restart, handler: () => void this.fetchOrTell(request) },
      ],
    });
  }

  async offerCommunityLanguages(
    request: CommunityRequest,
    missing: string,
    available: readonly string[],
  ): Promise<void> {
    const offered = available.filter(language => language !== missing);
    const play = (language: string) =>
      void this.orTell(this.openFromCommunity({ ...request, language, keepStarted: false }));
    await this.overlays.showAlert({
      header: `This Feed is not available in ${missing}`,
      message: offered.length
        ? `Choose an available language to continue: ${offered.join(', ')}.`
        : 'No playable language version is available for this Feed yet.',
      buttons: [
        { text: this.texts.cancel || 'Cancel', role: 'cancel' },
        ...offered.map(language => ({ text: `Play in ${language}`, handler: () => play(language) })),
      ],
    });
  }

  private async orTell(opening: Promise<boolean>): Promise<void> {
    if (!(await opening) && this.isUnreachable) this.signal.alertNoConnection(this.texts.signal_blank);
  }

  private async playFirst(places: readonly DocumentPath[], request: EchoRequest): Promise<boolean> {
    const { projectId, sceneId } = request;
    const isPlaying = await this.bring(sceneId, request, async () => {
      const scene = await this.readFirst(places);
      if (!scene) return false;
      const [source, more] = await this.originOf(request);
      await this.echoes.play(scene, sceneId, source, { ...more, readIn: this.languageOf(request) }, request.anew);
      return true;
    });
    if (!isPlaying) return false;
    this.telemetry.cugc_start(projectId);
    return this.openChat(sceneId, request);
  }

  /** A second tap shares what the first one has set going. */
  private bring(id: string, { showLoading = true }: Request, work: () => Promise<boolean>): Promise<boolean> {
    return this.bringing.run(id, () => this.loading.during(showLoading, this.texts.content_loadingEcho, work));
  }

  /** A scene that is fetched again stays what it was. */
  private async originOf(request: EchoRequest): Promise<[SceneSource, Partial<SceneInfo>?]> {
    const { projectId, sceneId, feedId, source } = request;
    const feed = feedId ? { feed: feedId } : {};
    if (source === 'official') return [source, feed];
    if (source === 'player') return [source, { ...feed, prj: projectId }];
    const copy = await this.story.scene(sceneId);
    const isSame = copy && (copy.info.prj ?? sceneId.split('_')[0]) === projectId;
    return isSame && copy.source === 'official'
      ? ['official', { feed: copy.info.feed }]
      : ['player', { prj: projectId }];
  }

  /** Whether the run on this device still counts: the feed may have been restarted, or be read once more. */
  private async goesOn(copy: Scene, feedId?: string | null): Promise<boolean> {
    return !feedId || (await this.feedRuns.of(feedId, copy.info.i)).holds(copy);
  }

  private isAccepted({ info }: Scene, request: EchoRequest): boolean {
    const language = this.languageOf(request);
    const isMajor = this.localization.majorLangCodes.some(code => code === language);
    // Where a language was chosen by name, there may be a version by now.
    const isBest = !request.language && info.readIn === language;
    return speaks(info, language) || isBest || (!!request.isLenient && !isMajor);
  }

  /**
   * Whether there is something else to read in the player's language. Where it has no version, the English one may lie in
   * its place. Without a connection nobody knows.
   */
  private async hasOtherVersion(copy: Scene, request: EchoRequest): Promise<boolean> {
    const language = this.languageOf(request);
    const read = (code: string) => this.readFirst([[...placeOf(request), 'langs', code]]);
    const hasOther = await this.loading.during(request.showLoading ?? true, this.texts.oneMomentPlease, async () => {
      const version = await read(language);
      if (!version || saysTheSame(version, copy)) return false;
      const english = language === 'EN' ? null : await read('EN');
      return !english || !saysTheSame(version, english);
    });
    if (this.isUnreachable) return false;
    if (!hasOther) {
      copy.info.readIn = language;
      this.story.records.writeLater(sceneKey(copy.info.i), SCENE_WRITE_AFTER_MS);
    }
    return hasOther;
  }

  /** Null when the backend does not tell. */
  private async isCommunityFeed(feedId: string): Promise<boolean | null> {
    this.isUnreachable = !this.signal.connected;
    if (this.isUnreachable) return null;
    try {
      return isCommunityFeed(await this.documents.get<CommunityFeedDocument>(communityPath(feedId)));
    } catch (error) {
      return this.miss(error);
    }
  }

  /** Without a language of the caller's own, that of the feed will do. */
  private async readCommunityScene(request: CommunityRequest, wanted: string): Promise<Scene | null> {
    const languages = languagesOf(request);
    const scene = await this.readFirst([[...languages, wanted]]);
    if (scene || request.language) return scene;
    const feed = await this.documents.get<CommunityFeedDocument>(communityPath(request.feedId)).catch(() => null);
    const original = String(feed?.lang ?? '').toUpperCase();
    return original && original !== wanted ? this.readFirst([[...languages, original]]) : null;
  }

  private async communityLanguages(request: CommunityRequest): Promise<string[]> {
    const found = await this.documents.list(languagesOf(request)).catch(() => []);
    return found.map(({ id }) => id).sort();
  }

  /** What cannot be read or played counts as missing. */
  private async readFirst(places: readonly DocumentPath[]): Promise<Scene | null> {
    this.isUnreachable = !this.signal.connected;
    // Nobody waits for an answer that cannot come.
    if (this.isUnreachable) return null;
    for (const place of places) {
      const scene = readScene(await this.documents.get(place).catch(error => this.miss(error)));
      if (scene) return scene;
    }
    return null;
  }

  private miss(error: unknown): null {
    this.isUnreachable ||= isOffline(error);
    return null;
  }

  private async openChat(sceneId: string, { historySceneId = null }: Request): Promise<true> {
    await this.navigation.openChat(sceneId, { historySourceSceneId: historySceneId });
    return true;
  }

  private languageOf({ language }: Request): string {
    return language || this.localization.lang;
  }
}

function speaks(info: SceneInfo, language: string): boolean {
  return isOriginal(info) || info.lang === language;
}

function isOriginal({ lang = NO_LANGUAGE }: SceneInfo): boolean {
  return lang === NO_LANGUAGE;
}

function placeOf({ projectId, sceneId }: EchoRequest): string[] {
  return ['cugc', 'echoes', 'echoes', projectId, 'echoes', sceneId];
}

function languagesOf({ feedId, sceneId }: CommunityRequest): string[] {
  return communityPath(feedId, 'scenes', sceneId, 'langs');
}
