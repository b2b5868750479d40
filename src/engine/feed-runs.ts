/** Looks up what the account knows of the scenes of feeds. */
import { inject, Injectable } from '@angular/core';
import { countOf } from '../shell/variables/variable-values';
import { VariablesAhead, VariasService } from '../shell/variables/varias';
import { FeedRun, markOf, SceneMark } from './feed-run';
import { RunMarks, Story } from './story';
import { ECHO, Scene, SceneInfo, VarAssignment, VarValue } from './story-format';
import { replayKey, restartedKey, runKey } from './story-variables';

/** What is known of a scene that is about to start. */
export interface KnownStart {
  reading: Pick<RunMarks, 'run' | 'replay'>;
  /** The player has begun it before, on another phone or in another language. */
  isBegun: boolean;
  /** And read it to its end: now they only look at it. */
  isDecided: boolean;
  /** By which feeds know their beats. */
  marks: VarAssignment[];
}

const MARKS: readonly SceneMark[] = ['std', 'cmp'];

@Injectable({ providedIn: 'root' })
export class FeedRuns {
  private readonly varias = inject(VariasService);
  private readonly story = inject(Story);

  /** For questions about this scene. */
  async of(feedId: string, sceneId: string, ahead: VariablesAhead = new Map()): Promise<FeedRun> {
    const [, ...begun] = await this.varias.getVariables([runKey, restartedKey, replayKey].map(keyOf => keyOf(feedId)));
    const readings = [undefined, 0, ...begun.map(countOf)];
    await this.varias.getVariables(
      readings.flatMap(reading => [feedId, sceneId].flatMap(id => MARKS.map(mark => markOf(id, mark, reading)))),
    );
    return new FeedRun(feedId, {
      variable: key => (ahead.has(key) ? ahead.get(key)! : ((this.varias.vars[key] ?? null) as VarValue)),
      echo: id => this.story.echoes.find(({ i }) => i === id),
    });
  }

  /** `anew`: whatever was done before does not count. */
  async beforeStart({ i, stb, feed }: SceneInfo, anew: boolean): Promise<KnownStart> {
    const marks = [{ key: `scn_${i}_std`, val: true }];
    if (stb === ECHO) marks.unshift({ key: markOf(i, 'std'), val: true });
    if (!feed) return { reading: {}, isBegun: false, isDecided: false, marks };
    const run = await this.of(feed, i);
    const isDecided = !anew && run.isDecided(i);
    return {
      reading: run.reading,
      isBegun: !anew && run.mayBeBegun(i),
      isDecided,
      marks: [...run.marksOfStart(i, isDecided), ...marks],
    };
  }

  async marksOfEnd(scene: Scene): Promise<VarAssignment[]> {
    const { i, feed } = scene.info;
    const run = feed ? await this.of(feed, i) : null;
    // What is left over from an earlier reading does not count in this one.
    const own = run?.holds(scene) ? run.marksOfEnd(i) : [];
    return [...own, ...MARKS.map(mark => ({ key: markOf(i, mark), val: true }))];
  }

  /**
   * Whether nothing that is said in this copy of a scene counts any more: the scene was read to its end on another phone, or
   * the copy is left over from an earlier reading of its feed.
   */
  async isOver(scene: Scene, ahead?: VariablesAhead): Promise<boolean> {
    const { i, feed } = scene.info;
    if (!feed) return false;
    const run = await this.of(feed, i, ahead);
    return run.isDecided(i) || !run.holds(scene);
  }
}
