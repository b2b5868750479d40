/** Plays episodes that players have written and published: the same for every language, and newer with each version. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../kit/ask';
import { LoadingOverlay } from '../kit/loading-overlay';
import { Sharing } from '../kit/sharing';
import { LocalizationService } from '../localization/localization';
import { DocumentError, Documents, isOffline } from '../platform/documents';
import { NavigationService } from '../shell/navigation';
import { TelemetryService } from '../shell/telemetry';
import { FirerrService } from './firerr';
import { StoryboardOverviews } from './overview';
import { readScene } from './scene-mending';
import { SceneStarts } from './starting';
import { Story, StoryboardRegistryEntry } from './story';
import { Scene, Storyboard, StoryboardInfo } from './story-format';
import { StoryboardCopies } from './storyboard-copies';
import { leadingInteger } from '../shell/variables/variable-values';
import { VariasService } from '../shell/variables/varias';

export interface CommunityStoryboard {
  storyboard: Storyboard;
  fullScenes: readonly Scene[];
}

@Injectable({ providedIn: 'root' })
export class CommunityStoryboards {
  private readonly documents = inject(Documents);
  private readonly story = inject(Story);
  private readonly copies = inject(StoryboardCopies);
  private readonly overviews = inject(StoryboardOverviews);
  private readonly starts = inject(SceneStarts);
  private readonly varias = inject(VariasService);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  private readonly firerr = inject(FirerrService);
  private readonly navigation = inject(NavigationService);
  private readonly telemetry = inject(TelemetryService);
  private readonly texts = inject(LocalizationService).texts;
  /** Two taps are one start. */
  private readonly requests = new Sharing();

  /** Plays the published version; whoever has begun the episode is asked first, and may go on where they are. */
  request(projectId: string): Promise<void> {
    return this.requests.run(projectId, async () => {
      try {
        const header = await this.covered(() => this.headerOf(projectId));
        const hasStarted = !!(await this.varias.getVariable(`${projectId}_std`));
        const choice = hasStarted ? await this.offerRestart(projectId) : 'restart';
        if (choice === 'goOn') await this.goOn(projectId);
        if (choice === 'restart') await this.start(header, !hasStarted || !(await this.isHeld(header)));
      } catch (error) {
        this.firerr.error(error, this.texts.signal_blank);
      }
    });
  }

  /** Begins with the published version if `isFresh`, else with the copy on this device. */
  async start(header: StoryboardInfo, isFresh: boolean): Promise<void> {
    const first = await this.covered(async () => {
      if (isFresh) await this.fetch(header);
      // Its author may have played it before it was published.
      const start = await this.copies.reset(header.i, true);
      if (start) await this.starts.startPending(start);
      return start;
    });
    if (first) await this.navigation.openChat(first, { progNext: true });
    this.telemetry.cugc_start(header.i);
  }

  /** The scenes of the header's version. Those with foreign ids stay out, as they would replace other stories. */
  async load(header: StoryboardInfo): Promise<CommunityStoryboard> {
    const place = ['cugc', 'episodes', 'episodes', header.i, 'versions', String(header.v ?? ''), 'scenes'];
    const found = await this.documents.list(place);
    const fullScenes = found
      .map(({ data }) => readScene(data))
      .filter(scene => scene !== null)
      .filter(({ info }) => info.i.startsWith(`${header.i}_`))
      .map(scene => ({ ...scene, info: { ...scene.info, stb: header.i, ugc: true } }));
    return { storyboard: { info: header, scenes: fullScenes.map(({ info }) => info) }, fullScenes };
  }

  /** Puts the episode in place of its copy, and answers its start scene. */
  import({ info }: Storyboard, fullScenes: readonly Scene[]): Promise<string | null> {
    return this.copies.put({ ...info, ugc: true }, fullScenes, 'player', false);
  }

  private offerRestart(projectId: string): Promise<'goOn' | 'restart' | null> {
    const { engine_restart: question, cancel, continue: goOn, ok: restart } = this.texts;
    const held = this.entryOf(projectId);
    const isRunning = held?.running && !held.ownugc;
    const words = { subHeader: question, message: question };
    return isRunning ? this.ask.choose(words, { cancel, goOn, restart }) : this.ask.choose(words, { cancel, restart });
  }

  private async goOn(projectId: string): Promise<void> {
    const [overview] = await this.overviews.of(projectId, projectId);
    const chat = overview?.chats.find(({ lastScene }) => lastScene.running) ?? overview?.chats.at(0);
    if (chat) await this.navigation.openChat(chat.lastScene.i, { progNext: true });
  }

  private async fetch(header: StoryboardInfo): Promise<void> {
    const { storyboard, fullScenes } = await this.load(header);
    const hasStart = fullScenes.some(({ info }) => info.s);
    if (!hasStart) throw new DocumentError('not-found', `Storyboard "${header.i}" has no start`);
    await this.import(storyboard, fullScenes);
  }

  /** Without a connection, that of the copy. */
  private async headerOf(projectId: string): Promise<StoryboardInfo> {
    await this.story.ready;
    const held = this.entryOf(projectId);
    const header = await this.documents
      .get<StoryboardInfo>(['cugc', 'episodes', 'episodes', projectId])
      .catch(error => {
        if (held?.ugc && isOffline(error)) return held;
        throw error;
      });
    if (!header || (held && !held.ugc))
      throw new DocumentError('not-found', `Players have no storyboard "${projectId}"`);
    return { ...header, i: projectId };
  }

  /** Whether the copy on this device is at least as new. What its author has played there may never have been published. */
  private async isHeld({ i, v }: StoryboardInfo): Promise<boolean> {
    const held = (await this.story.storyboard(i))?.info;
    return !!held && !held.ownugc && (leadingInteger(held.v) ?? 0) >= (leadingInteger(v) ?? 0);
  }

  private entryOf(projectId: string): StoryboardRegistryEntry | undefined {
    return this.story.storyboards.find(({ i }) => i === projectId);
  }

  private covered<T>(work: () => Promise<T>): Promise<T> {
    return this.loading.during(true, this.texts.content_loadingEpisode, work);
  }
}
