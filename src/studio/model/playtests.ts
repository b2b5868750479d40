/** Plays unpublished work on the author's own phone, as readers will. */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../../engine/engine';
import { StoryboardCopies } from '../../engine/storyboard-copies';
import type { Scene } from '../../engine/story-format';
import { Ask } from '../../kit/ask';
import { LoadingOverlay } from '../../kit/loading-overlay';
import { LocalizationService } from '../../localization/localization';
import { isOffline } from '../../platform/documents';
import { NavigationService } from '../../shell/navigation';
import { WORDS } from '../words';
import { Doubts } from './doubts';
import { Preparing } from './preparing';
import type { Bundle } from './storyboard-assembly';
import { Storing } from './storing';

const HOME = '/applets';

/**
 * A scene and a whole storyboard take the same steps: prepare, let the author decide about the
 * doubts, import into the engine, begin, open the chat. They differ in how they fail: playScene
 * turns errors into a message of its own, while playStoryboard leaves them to Storing.
 */
@Injectable({ providedIn: 'root' })
export class Playtests {
  private readonly preparing = inject(Preparing);
  private readonly engine = inject(EngineService);
  private readonly copies = inject(StoryboardCopies);
  private readonly navigation = inject(NavigationService);
  private readonly loading = inject(LoadingOverlay);
  private readonly storing = inject(Storing);
  private readonly ask = inject(Ask);
  private readonly texts = inject(LocalizationService).texts;

  async playScene(projectId: string, sceneId: string): Promise<void> {
    // New for each playtest, so nothing is left over from an earlier one. Preparing fills it, and
    // goesOn then asks about it.
    const doubts = new Doubts();
    // The overlay covers the preparation alone and is gone before the author is asked about
    // doubts.
    const found = await this.loading.during(true, this.texts.oneMomentPlease, () =>
      this.prepareScene(projectId, sceneId, doubts),
    );
    // A string is a reason why the scene can't be played, so there is no point in asking about
    // doubts. A scene goes on only if the author agrees.
    if (typeof found !== 'string' && !(await this.preparing.goesOn(doubts))) return;
    const message = typeof found === 'string' ? found : await this.tryToStart(found);
    if (message) await this.ask.tell({ header: WORDS.export.playtestFailed, message });
  }

  async playStoryboard(projectId: string): Promise<void> {
    const { preparing, noScenes, noLines } = WORDS.export;
    await this.storing.store(async () => {
      const doubts = new Doubts();
      const bundle = await this.loading.during(true, preparing, () =>
        this.preparing.storyboard(projectId, true, doubts),
      );
      // Nothing to play has two causes: if doubts.empty names scenes, they exist but have no
      // lines; otherwise there are no scenes.
      if (!bundle.fullScenes.length) return this.ask.tell(doubts.empty.length ? noLines : noScenes);
      if (!(await this.preparing.goesOn(doubts))) return;
      await this.loading.during(true, preparing, () => this.startStoryboard(bundle));
    });
  }

  async start(scene: Scene): Promise<void> {
    const { i } = scene.info;
    // The scene has to be in the engine before it can begin, and it begins before the chat opens.
    await this.engine.ECH_importFromCUGC(scene, i, false);
    await this.begin(i);
    await this.navigation.openChat(i);
  }

  async startStoryboard({ storyboard, fullScenes }: Bundle): Promise<void> {
    const start = await this.engine.STB_importFromCUGC(storyboard, fullScenes);
    await this.copies.reset(storyboard.info.i, false);
    // Without a scene to start with, the author stays where they are.
    if (!start) return;
    await this.begin(start);
    // Builds the way back step by step: the root page, the project above it, the chat on top.
    await this.navigation.navigateRoot(HOME);
    // Back from the chat, the author is at the desk again.
    const desk = { queryParams: { projectId: storyboard.info.i }, animated: false };
    await this.navigation.navigateForward('/quest_project', desk);
    await this.navigation.openChat(start, { progNext: true });
  }

  /** The first line comes at once: an author looks at it fifty times a day. All others take their time. */
  private async begin(sceneId: string): Promise<void> {
    const scene = await this.engine.startScene(sceneId, { anew: true });
    const standsThere = scene?.info.pres;
    const isDecision = scene?.messages.some(({ s, d }) => s && d);
    // A scene with info.pres set, or with an opening message that has d, is left as it starts.
    // With a single opening message without d and no pres, skip is called.
    if (!standsThere && !isDecision) await this.engine.skip({ i: sceneId });
  }

  /** Answers the scene, or what is wrong with it. */
  private async prepareScene(projectId: string, sceneId: string, doubts: Doubts): Promise<Scene | string> {
    const { notPrepared, noMessages, noStart } = WORDS.export;
    try {
      console.log('[Playtest] Preparing scene.', projectId, sceneId);
      // The two undefined only hold the places before doubts, so that defaults can apply to them.
      const scene = await this.preparing.echo(projectId, sceneId, false, undefined, undefined, doubts);
      if (!scene) return notPrepared;
      const starts = scene.messages.filter(({ s }) => s);
      console.log('[Playtest] Scene prepared.', scene.messages.length, starts.length);
      // Asked before the starts are counted, as a scene without messages has no start either and
      // would get the wrong reason. Twelve messages of which none has s lead to noStart.
      if (!scene.messages.length) return noMessages;
      return starts.length ? scene : noStart;
    } catch (error) {
      return this.failure(error);
    }
  }

  private async tryToStart(scene: Scene): Promise<string> {
    try {
      await this.loading.during(true, this.texts.oneMomentPlease, () => this.start(scene));
      console.log('[Playtest] Scene started.', scene.info.i);
      // An empty string stands for success, and playScene then shows no message.
      return '';
    } catch (error) {
      return this.failure(error);
    }
  }

  private failure(error: unknown): string {
    console.error('Playtest failed:', error);
    // A lost line is asked for first, so the author reads the usual text about the signal.
    // Otherwise the error's own message is shown, and the general sentence if that is missing or
    // empty.
    if (isOffline(error)) return this.texts.signal_blank;
    return (error as Partial<Error>).message || 'An unexpected error occurred while starting the playtest.';
  }
}
