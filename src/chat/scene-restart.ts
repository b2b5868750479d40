/** Plays a scene from its start again: because it is stuck, or to find its other endings. */
import { effect, inject, Injectable } from '@angular/core';
import { EngineService } from '../engine/engine';
import { LoadingOverlay } from '../kit/loading-overlay';
import { ECHO, SceneInfo } from '../engine/story-format';
import { Ask } from '../kit/ask';
import { LocalizationService } from '../localization/localization';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { Conversation } from './conversation';
import { Games } from './games';

/**
 * Leads a scene back to its start in one of three ways, chosen by its info. In each of them the
 * minigames are reset before the engine begins anew. Episodes and echoes are then opened from
 * here, while a beat is opened by the engine. Nothing provides the class in root, so it has to be
 * listed as a provider where it is used.
 */
@Injectable()
export class Restarts {
  private readonly conversation = inject(Conversation);
  private readonly games = inject(Games);
  private readonly engine = inject(EngineService);
  private readonly loading = inject(LoadingOverlay);
  private readonly ask = inject(Ask);
  private readonly navigation = inject(NavigationService);
  private readonly signal = inject(SignalService);
  private readonly texts = inject(LocalizationService).texts;

  constructor() {
    // Scenes of an episode restart without a connection, too: the code for it must be here by then.
    effect(() => {
      // The import is only a head start and its result is not used, so a failure is swallowed
      // here. Running again costs little, as a module that has loaded is not fetched a second
      // time.
      if (this.conversation.loaded() && this.conversation.isEpisode()) {
        void import('../engine/storyboards').catch(() => {});
      }
    });
  }

  /** The button in the header. */
  async restartScene(): Promise<void> {
    const info = this.conversation.info();
    if (!info) return;
    const { texts } = this;
    // The feed is asked about first, so an echo that belongs to a feed takes the way of a beat.
    if (info.feed) {
      const words = { subHeader: texts.content_restart_1, message: texts.repair_beat_instruction };
      if (await this.ask.confirm({ ...words, yes: texts.restart })) await this.restartBeat(info);
    } else if (info.stb === ECHO) {
      const isWanted = await this.ask.confirm({
        header: texts.repair_echo_subheading,
        subHeader: texts.repair_heading,
        message: texts.repair_echo_instruction,
        yes: texts.repair_echo_restart,
      });
      if (isWanted && (await this.fetch(info))) await this.open(info, true);
    } else {
      const isWanted = await this.ask.confirm({
        header: texts.repair_episode_subheading,
        subHeader: texts.repair_heading,
        message: texts.repair_episode_instruction,
        yes: texts.repair_episode_restart,
      });
      // Nothing has been touched up to here: a refused question leaves games and progress as they
      // are.
      if (!isWanted) return;
      await this.resetGames();
      await this.loading.during(true, texts.oneMomentPlease, () => this.engine.SCN_restart(info.i));
      await this.open(info, true);
    }
  }

  /** The button below the endings. */
  async restartEcho(): Promise<void> {
    const info = this.conversation.info();
    if (info && (await this.fetch(info))) await this.open(info, false);
  }

  /** The engine opens the chat anew once the scene is here; until then this one stays. */
  private async restartBeat({ i, prj }: SceneInfo): Promise<void> {
    // Comes before the reset, so that without a connection the games keep their state.
    if (!this.isOnline()) return;
    await this.resetGames();
    // Without prj the part before the first underscore is taken: "lake_2_5" gives the project
    // "lake", and the players' way then gets the scene id "2_5".
    const project = prj ?? i.split('_')[0];
    const isOpen = this.isByPlayers
      ? await this.engine.openCommunityEcho({ feedId: project, sceneId: i.replace(`${project}_`, '') })
      : await this.engine.replayEcho({ projectId: project, sceneId: i });
    if (!isOpen && this.engine.isEchoUnreachable()) this.signal.alertNoConnection(this.texts.signal_blank);
  }

  /** What players have written is not in the catalogue: there the copy begins anew. */
  private async fetch({ i }: SceneInfo): Promise<boolean> {
    // A scene of the catalogue needs the connection first and then the download. If either fails,
    // the answer is false before games or scene are touched.
    if (!this.isByPlayers && (!this.isOnline() || !(await this.engine.ECH_download(i, true)))) return false;
    await this.resetGames();
    await this.engine.startScene(i, { anew: true });
    return true;
  }

  private get isByPlayers(): boolean {
    return this.conversation.scene()?.source === 'player';
  }

  private async resetGames(): Promise<void> {
    const scene = this.conversation.scene();
    if (scene) await this.games.resetMinigamesForScene(scene);
  }

  /**
   * More than a question: each call without a connection also raises the alert, so callers just
   * stop.
   */
  private isOnline(): boolean {
    if (!this.signal.connected) this.signal.alertNoConnection(this.texts.signal_blank);
    return this.signal.connected;
  }

  private open({ i }: SceneInfo, progNext: boolean): Promise<void> {
    return this.navigation.openChat(i, { progNext });
  }
}
