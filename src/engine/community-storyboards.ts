/** Plays episodes that players have written and published: the same for every language, and newer with each version. */
import { inject, Injectable } from '@angular/core';
import { Ask } from '../kit/ask';
import { LoadingOverlay } from '../kit/loading-overlay';
import { Sharing } from '../kit/sharing';
import { LocalizationService } from '../localization/localization';
import { DocumentError, Documents } from '../platform/documents';
import { NavigationService } from '../shell/navigation';
import { TelemetryService } from '../shell/telemetry';
import { FirerrService } from './firerr';
import { readScene } from './scene-mending';
import { SceneStarts } from './starting';
import { Story } from './story';
import { Scene, Storyboard, StoryboardInfo } from './story-format';
import { StoryboardCopies } from './storyboard-copies';
import { Storyboards } from './storyboards';
import { leadingInteger } from '../shell/variables/variable-values';
import { VariasService } from '../shell/variables/varias';

export interface CommunityStoryboard {
  storyboard: Storyboard;
  fullScenes: readonly Scene[];
}

const HOME = '/applets';

@Injectable({ providedIn: 'root' })
export class CommunityStoryboards {
  private readonly documents = inject(Documents);
  private readonly story = inject(Story);
  private readonly copies = inject(StoryboardCopies);
  private readonly storyboards = inject(Storyboards);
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

  /** Plays the published version; whoever has begun the episode is asked first. */
  request(projectId: string): Promise<void> {
    return this.requests.run(projectId, async () => {
      try {
        const header = await this.covered(() => this.headerOf(projectId));
        const hasStarted = !!(await this.varias.getVariable(`${projectId}_std`));
        const { engine_restart: question, ok: yes } = this.texts;
        if (hasStarted && !(await this.ask.confirm({ subHeader: question, message: question, yes }))) return;
        await this.start(header, !hasStarted || !this.isHeld(header));
      } catch (error) {
        this.firerr.error(error, this.texts.signal_blank);
      }
    });
  }

  /** Begins with the published version if `isFresh`, else with the copy on this device. */
  async start(header: StoryboardInfo, isFresh: boolean): Promise<void> {
    if (!isFresh) {
      await this.covered(() => this.storyboards.restart(header.i, true));
      return this.navigation.navigateRoot(HOME);
    }
    const first = await this.covered(async () => {
      const { storyboard, fullScenes } = await this.load(header);
      if (!fullScenes.length) throw new DocumentError('not-found', `Storyboard "${header.i}" has no scenes`);
      await this.import(storyboard, fullScenes);
      // Its author may have played it before it was published.
      const start = await this.copies.reset(header.i, true);
      if (start) await this.starts.startPending(start);
      return start;
    });
    this.navigation.navigateRoot(HOME);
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
      .map(scene => ({ ...scene, info: { ...scene.info, stb: header.i } }));
    return { storyboard: { info: header, scenes: fullScenes.map(({ info }) => info) }, fullScenes };
  }

  /** Puts the episode in place of its copy, and answers its start scene. */
  import({ info }: Storyboard, fullScenes: readonly Scene[]): Promise<string | null> {
    return this.copies.put({ ...info, ugc: true }, fullScenes, 'player', false);
  }

  private async headerOf(projectId: string): Promise<StoryboardInfo> {
    const header = await this.documents.get<StoryboardInfo>(['cugc', 'episodes', 'episodes', projectId]);
    await this.story.ready;
    const isTaken = this.story.storyboards.some(({ i, ugc }) => i === projectId && !ugc);
    if (!header || isTaken) throw new DocumentError('not-found', `Players have no storyboard "${projectId}"`);
    return { ...header, i: projectId };
  }

  /** Whether the copy on this device is at least as new. */
  private isHeld({ i, v }: StoryboardInfo): boolean {
    const held = this.story.storyboards.find(entry => entry.i === i);
    return !!held && (leadingInteger(held.v) ?? 0) >= (leadingInteger(v) ?? 0);
  }

  private covered<T>(work: () => Promise<T>): Promise<T> {
    return this.loading.during(true, this.texts.content_loadingEpisode, work);
  }
}
