/** Plays a scene from its start again: because it is stuck, or to find its other endings. */
import { effect, inject, Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import { EngineService } from '../engine/engine';
import { LoadingOverlay } from '../engine/loading';
import { ECHO, SceneInfo } from '../engine/story-format';
import { LocalizationService } from '../localization/localization';
import { Overlays } from '../platform/overlays';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { Conversation } from './conversation';
import { Games } from './games';

@Injectable()
export class Restarts {
  private readonly conversation = inject(Conversation);
  private readonly games = inject(Games);
  private readonly engine = inject(EngineService);
  private readonly loading = inject(LoadingOverlay);
  private readonly overlays = inject(Overlays);
  private readonly navigation = inject(NavigationService);
  private readonly signal = inject(SignalService);
  private readonly texts = inject(LocalizationService).texts;

  constructor() {
    // Scenes of an episode restart without a connection, too: the code for it must be here by then.
    effect(() => {
      if (this.conversation.loaded() && this.conversation.isEpisode()) {
        void import('../engine/storyboards').catch(() => {});
      }
    });
  }

  /** The button in the header. */
  async restartScene(): Promise<void> {
    const info = this.conversation.info();
    if (!info) return;
    if (info.feed) {
      const { content_restart_1, repair_beat_instruction, restart } = this.texts;
      const question = { subHeader: content_restart_1, message: repair_beat_instruction };
      await this.ask(question, restart, () => this.restartBeat(info));
    } else if (info.stb === ECHO) {
      const { repair_echo_subheading, repair_heading, repair_echo_instruction, repair_echo_restart } = this.texts;
      const question = { header: repair_echo_subheading, subHeader: repair_heading, message: repair_echo_instruction };
      await this.ask(question, repair_echo_restart, async () => {
        if (await this.fetch(info)) await this.open(info, true);
      });
    } else {
      const { repair_episode_subheading, repair_heading, repair_episode_instruction, repair_episode_restart } =
        this.texts;
      const question = {
        header: repair_episode_subheading,
        subHeader: repair_heading,
        message: repair_episode_instruction,
      };
      await this.ask(question, repair_episode_restart, async () => {
        await this.resetGames();
        await this.loading.during(true, this.texts.oneMomentPlease, () => this.engine.SCN_restart(info.i));
        await this.open(info, true);
      });
    }
  }

  /** The button below the endings. */
  async restartEcho(): Promise<void> {
    const info = this.conversation.info();
    if (info && (await this.fetch(info))) await this.open(info, false);
  }

  /** The engine opens the chat anew once the scene is here; until then this one stays. */
  private async restartBeat({ i, prj, ugc }: SceneInfo): Promise<void> {
    if (!this.isOnline()) return;
    await this.resetGames();
    const project = prj ?? i.split('_')[0];
    if (!ugc) await this.engine.ECH_requestFromLangs(project, i, true);
    else await this.engine.ECH_requestFromCUGCFeed(project, i.replace(`${project}_`, ''), true);
  }

  private async fetch({ i }: SceneInfo): Promise<boolean> {
    if (!this.isOnline() || !(await this.engine.ECH_download(i, true))) return false;
    await this.resetGames();
    await this.engine.SCN_start(i, true, true);
    return true;
  }

  private async resetGames(): Promise<void> {
    const scene = this.conversation.scene();
    if (scene) await this.games.resetMinigamesForScene(scene);
  }

  private isOnline(): boolean {
    if (!this.signal.connected) this.signal.alertNoConnection(this.texts.signal_blank);
    return this.signal.connected;
  }

  private open({ i }: SceneInfo, progNext: boolean): Promise<void> {
    return this.navigation.pushChat(i, progNext);
  }

  private async ask(question: AlertOptions, restart: string, work: () => Promise<void>): Promise<void> {
    await this.overlays.showAlert({
      ...question,
      buttons: [
        { text: this.texts.cancel, role: 'cancel' },
        { text: restart, handler: () => void work() },
      ],
    });
  }
}
