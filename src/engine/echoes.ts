/** Keeps echoes, the scenes that stand alone: fetches those of the catalogue, and starts what was fetched. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../localization/localization';
import { Documents, isPathSegment } from '../platform/documents';
import { KeyValueStore } from '../platform/key-value-store';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { FirerrService } from './firerr';
import { LoadingOverlay } from '../kit/loading-overlay';
import { PENDING } from '../shell/variables/pending';
import { Sharing } from '../kit/sharing';
import { readScene } from './scene-mending';
import { SceneStarts } from './starting';
import { sceneKey, Story } from './story';
import { ECHO, Scene, SceneInfo } from './story-format';
import { projectOfId, SceneSource } from './trust';
import { VariasService } from '../shell/variables/varias';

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

  /** Plays a scene from its start, in place of the copy on this device. What it has decided holds, unless it begins `anew`. */
  async play(
    scene: Scene,
    echoId: string,
    source: SceneSource,
    more: Partial<SceneInfo> = {},
    anew = false,
  ): Promise<void> {
    const echo = { ...asEcho(scene, echoId, source, more), source };
    await this.story.inTurn(async () => {
      const start = await this.starts.prepare(echo, true, anew);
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
    const scene = await this.readIfOnline(echoId);
    if (scene) await this.play(scene, echoId, 'official');
    if (scene === null) await this.store.remove(PENDING.echo + echoId);
  }

  /** A scene that teaches the player something is fetched and started once; without a connection, later. */
  async startTutoring(sceneId: string, openOnStart = false): Promise<void> {
    // The id may come with a push message.
    if (!isPathSegment(sceneId)) return;
    const hasStarted = await this.tutorings.run(sceneId, () => this.startTutoringOnce(sceneId));
    if (hasStarted && openOnStart) await this.navigation.openChat(sceneId);
  }

  async startPendingTutorings(): Promise<void> {
    for (const key of await this.store.keys()) {
      if (key.startsWith(PENDING.tutoring)) await this.startTutoring(key.slice(PENDING.tutoring.length));
    }
  }

  private async startTutoringOnce(sceneId: string): Promise<boolean> {
    const hasStarted = await this.varias.getVariable(`ech_${sceneId}_std`);
    const scene = hasStarted ? null : await this.readIfOnline(sceneId);
    if (scene) await this.play(scene, sceneId, 'official');
    else if (scene === null) await this.store.remove(PENDING.tutoring + sceneId);
    else await this.store.set(PENDING.tutoring + sceneId, sceneId);
    return !!scene;
  }

  /** Keeps a scene in place of the copy on this device, and of all that the copy went through. */
  private async keep(given: Scene | null, echoId: string, source: SceneSource): Promise<boolean> {
    const scene = readScene(given);
    if (scene) {
      const echo = asEcho(scene, echoId, source);
      await this.story.inTurn(() =>
        this.story.change([], () => {
          this.story.dropWaiting(this.story.queue.of(echoId));
          this.story.keepScene(echo, source);
          return [sceneKey(echoId)];
        }),
      );
    }
    await this.forgetRecommendation(echoId);
    return !!scene;
  }

  /** Undefined when nobody can tell now whether there is such an echo. */
  private async readIfOnline(echoId: string): Promise<Scene | null | undefined> {
    return this.signal.connected ? this.read(echoId).catch(() => undefined) : undefined;
  }

  /** Null when the catalogue has no such echo that can be played. */
  private async read(echoId: string): Promise<Scene | null> {
    return readScene(await this.documents.get([this.localization.DB_echoes, echoId]));
  }

  private forgetRecommendation(echoId: string): Promise<void> {
    return this.varias.removeFromArray('arr_recech', echoId);
  }
}

/** Under the id by which it was asked for, whatever it calls itself. */
function asEcho({ info, messages }: Scene, i: string, source: SceneSource, more: Partial<SceneInfo> = {}): Scene {
  // Whoever fetches a player's scene knows its project; what it says itself may be another one's.
  const project = source === 'player' ? { prj: projectOfId(i) } : {};
  return {
    info: { ...info, ...project, ...more, i, stb: ECHO },
    messages: messages.map(message => ({ ...message, scn: i })),
  };
}
