/**
 * Plays an episode through the engine by itself, with an answer by chance at each decision and without any wait. Nothing is
 * pretended: the episode stands where the run has ended, with all that it has set.
 */
import { inject, Injectable } from '@angular/core';
import { EngineService } from '../../engine/engine';
import { isEnd } from '../../engine/looking-ahead';
import type { Message, Scene } from '../../engine/story-format';
import { VariasService } from '../../shell/variables/varias';
import { KeyValueStore } from '../../platform/key-value-store';
import { DataService } from '../../shell/data';
import { UtilService } from '../../shell/util';
import { countAll, type Counts, NOTHING } from './figures';

/** Late events of the last steps stay quiet, too. */
const QUIET_FOR_MS = 1_000;
/** The screen stays alive when nobody works longer without a pause. */
const BREATH_MS = 50;
/** As if it had never been stored. */
const UNSET = 'initial';

export interface Run {
  counts: Counts;
  /** The scenes whose end was reached, in that order. */
  log: readonly string[];
}

@Injectable({ providedIn: 'root' })
export class StorySimulator {
  private readonly engine = inject(EngineService);
  private readonly varias = inject(VariasService);
  private readonly store = inject(KeyValueStore);
  private readonly data = inject(DataService);
  private readonly util = inject(UtilService);

  private isRunning = false;
  private counts = NOTHING;
  private log: string[] = [];
  private begun = new Set<string>();
  private isWanted = () => true;
  private lastBreath = 0;

  /** Answers nothing where a run is under way already, or nobody wants this one any more. */
  async run(episodeId: string, resets: boolean, isWanted: () => boolean): Promise<Run | null> {
    if (this.isRunning) return null;
    Object.assign(this, { isRunning: true, isWanted, log: [], begun: new Set(), counts: NOTHING });
    try {
      await this.engine.STB_downloadLatestForSimulation(episodeId);
      this.data.simstats_simulationOn = true;
      await this.play(episodeId, resets);
      return isWanted() ? { counts: this.counts, log: [...this.log, 'Simulation complete'] } : null;
    } finally {
      this.isRunning = false;
      setTimeout(() => {
        if (!this.isRunning) this.data.simstats_simulationOn = false;
      }, QUIET_FOR_MS);
    }
  }

  private async play(episodeId: string, resets: boolean): Promise<void> {
    await this.engine.STB_restart(episodeId, false);
    const storyboard = await this.engine.getCachedStoryboard(episodeId);
    const listed = storyboard?.scenes ?? [];
    if (!listed.length) throw new Error(`The episode "${episodeId}" has no scenes`);
    const scenes: Scene[] = [];
    for (const { i } of listed) {
      const scene = await this.engine.getCachedScene(i);
      if (!scene) throw new Error(`The scene "${i}" is not here`);
      scenes.push(scene);
    }
    if (resets) await this.reset(episodeId, scenes);
    this.counts = countAll(scenes);
    // A thousand lines are a thousand writes otherwise.
    await this.store.asOne(async () => {
      for (const { i, s } of listed) if (s) await this.playFromStart(i, false);
    });
  }

  private async reset(episodeId: string, scenes: readonly Scene[]): Promise<void> {
    const set = scenes.flatMap(({ messages }) => messages.flatMap(({ vars }) => vars ?? []));
    const keys = new Set(set.map(({ key }) => key).filter(key => key.includes(episodeId)));
    for (const key of keys) await this.varias.setVariable(key, UNSET);
  }

  /** A scene that other ways have led to before has nothing more to say. */
  private async playFromStart(sceneId: string, isCounted: boolean): Promise<void> {
    const isNew = !this.begun.has(sceneId);
    this.begun.add(sceneId);
    // The engine has let it begin in its own way: with some lines said already, and the next ones on their way.
    if (isNew) await this.engine.startScene(sceneId, { anew: true, queue: false });
    const scene = await this.engine.getCachedScene(sceneId);
    if (!scene) return;
    for (const start of scene.messages.filter(({ s }) => s)) {
      if (isCounted) this.countIncoming(start);
      const delivered = await this.engine.MSG_receive(scene.info.i, start.i, Date.now());
      if (delivered) await this.continue(scene, delivered);
    }
  }

  private async continue(from: Scene, behind: Message): Promise<void> {
    let [scene, message]: [Scene, Message | null | undefined] = [from, behind];
    while (message && this.isWanted()) {
      await this.breathe();
      scene = (await this.engine.getCachedScene(scene.info.i)) ?? scene;
      const [next] = await this.engine.SCN_continue(scene, message, message.n ?? []);
      if (!next) return;
      if (isEnd(next)) return this.end(scene);
      message = await this.take(scene, next);
    }
  }

  private async breathe(): Promise<void> {
    if (performance.now() - this.lastBreath < BREATH_MS) return;
    await this.util.sleep(0);
    this.lastBreath = performance.now();
  }

  private async take({ info, messages }: Scene, { i }: { i: string }): Promise<Message | null | undefined> {
    const next = messages.find(message => message.i === i);
    if (next?.d && Array.isArray(next.p)) {
      const index = Math.floor(Math.random() * next.p.length);
      this.count({ decisions: 1 });
      return this.engine.MSG_send(info.i, i, next.p[index], index);
    }
    const delivered = await this.engine.MSG_receive(info.i, i, Date.now());
    if (delivered) this.countIncoming(delivered);
    else console.log('NO RETURNED', i);
    return delivered;
  }

  private async end({ info }: Scene): Promise<void> {
    this.log.push(`"${info.t}"`);
    const { followingScenes, end } = await this.engine.SCN_complete(info.i);
    if (end) return;
    for (const scene of followingScenes) await this.playFromStart(scene.info.i, true);
  }

  private countIncoming({ p }: Message): void {
    this.count({ incoming: 1, pauses: Number(p) > 0 ? 1 : 0 });
  }

  private count(more: Partial<Counts>): void {
    const { incoming, decisions, pauses } = this.counts;
    this.counts = {
      ...this.counts,
      incoming: incoming + (more.incoming ?? 0),
      decisions: decisions + (more.decisions ?? 0),
      pauses: pauses + (more.pauses ?? 0),
    };
  }
}
