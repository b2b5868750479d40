/** Keeps echoes, the scenes that stand alone: fetches those of the catalogue, and starts what was fetched. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Documents, isPathSegment } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { FirerrService } from './firerr';
import { LoadingOverlay } from './loading';
import { Sharing } from './sharing';
import { SceneStarts } from './starting';
import { sceneKey, Story } from './story';
import { ECHO, Scene, SceneInfo } from './story-format';
import { SceneSource } from './trust';
import { VariasService } from './varias';

/** Tutoring scenes that wait for a connection. */
const PENDING = 'tto_pending_';

@Injectable({ providedIn: 'root' })
export class Echoes {
  private readonly documents = inject(Documents);
  private readonly localization = inject(LocalizationService);
  private readonly store = inject(KeyValueStore);
  private readonly story = inject(Story);
  private readonly starts = inject(SceneStarts);
  private readonly varias = inject(VariasService);
  private readonly signal = inject(SignalService);
  private readonly firerr = inject(FirerrService);
  private readonly loading = inject(LoadingOverlay);
  private readonly navigation = inject(NavigationService);
  private readonly tutorings = new Sharing();

  /** Takes over a scene that a player wrote, and does not start it. */
  import(scene: Scene | null, echoId: string, showLoading: boolean): Promise<boolean> {
    const { content_loadingEcho } = this.localization.texts;
    return this.loading.during(showLoading, content_loadingEcho, () => this.keep(scene, echoId, 'player'));
  }

  /** Plays a scene from its start, in place of the copy on this device. */
  async play(scene: Scene, echoId: string, source: SceneSource, more: Partial<SceneInfo> = {}): Promise<void> {
    const echo = { ...asEcho(scene, echoId, more), source };
    await this.story.inTurn(async () => {
      const start = await this.starts.prepare(echo, true);
      await this.story.change(start.variables, () => {
        this.story.keepScene(echo, source);
        return start.change();
      });
      start.announce();
    });
    await this.forgetRecommendation(echoId);
  }

  /** Fetches an echo of the catalogue and does not start it. */
  async download(echoId: string, showLoading: boolean): Promise<boolean> {
    const { signal_blank, content_loadingEcho } = this.localization.texts;
    if (!this.signal.connected) {
      this.signal.alertNoConnection(signal_blank);
      return false;
    }
    try {
      return await this.loading.during(showLoading, content_loadingEcho, async () => {
        return this.keep(await this.read(echoId), echoId, 'official');
      });
    } catch (error) {
      if (showLoading) this.firerr.error(error, signal_blank);
      return false;
    }
  }

  async downloadAndStart(echoId: string): Promise<void> {
    const scene = this.signal.connected && (await this.read(echoId).catch(() => null));
    if (scene) await this.play(scene, echoId, 'official');
  }

  /** A scene that teaches the player something is fetched and started once; without a connection, later. */
  async startTutoring(sceneId: string, openOnStart = false): Promise<void> {
    // The id may come with a push message.
    if (!isPathSegment(sceneId)) return;
    const hasStarted = await this.tutorings.run(sceneId, () => this.startTutoringOnce(sceneId));
    if (hasStarted && openOnStart) await this.navigation.pushChat(sceneId, false);
  }

  async startPendingTutorings(): Promise<void> {
    for (const key of await this.store.keys()) {
      const sceneId = key.startsWith(PENDING) && (await this.store.get<string>(key));
      if (sceneId) await this.startTutoring(sceneId);
    }
  }

  private async startTutoringOnce(sceneId: string): Promise<boolean> {
    if (await this.varias.getVariable(`ech_${sceneId}_std`)) return false;
    const scene = this.signal.connected ? await this.read(sceneId).catch(() => undefined) : undefined;
    if (scene === undefined) {
      await this.store.set(PENDING + sceneId, sceneId);
      return false;
    }
    if (scene) await this.play(scene, sceneId, 'official');
    await this.store.remove(PENDING + sceneId);
    return scene !== null;
  }

  /** Keeps a scene in place of the copy on this device, and of all that the copy went through. */
  private async keep(scene: Scene | null, echoId: string, source: SceneSource): Promise<boolean> {
    if (scene?.info) {
      const echo = asEcho(scene, echoId);
      await this.story.inTurn(() =>
        this.story.change([], () => {
          this.story.dropWaiting(this.story.queue.of(echoId));
          this.story.keepScene(echo, source);
          return [sceneKey(echoId)];
        }),
      );
    }
    await this.forgetRecommendation(echoId);
    return !!scene?.info;
  }

  /** Null when the catalogue has no such echo. */
  private async read(echoId: string): Promise<Scene | null> {
    const scene = await this.documents.get<Scene>([this.localization.DB_echoes, echoId]);
    return scene?.info ? scene : null;
  }

  private forgetRecommendation(echoId: string): Promise<void> {
    return this.varias.removeFromArray('arr_recech', echoId);
  }
}

/** Under the id by which it was asked for, whatever it calls itself. */
function asEcho({ info, messages }: Scene, i: string, more: Partial<SceneInfo> = {}): Scene {
  return {
    info: { ...info, ...more, i, stb: ECHO },
    messages: (messages ?? []).map(message => ({ ...message, scn: i })),
  };
}
