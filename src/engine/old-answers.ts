/**
 * Finds what a story by players still holds of its last reading, as writes that set it back: begun anew, it goes by the new
 * answers. Shipped stories see to that in their scripts.
 */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { workOut } from '../shell/variables/variable-writes';
import { isOfRun } from './feed-run';
import { FeedRuns } from './feed-runs';
import { feedProgress } from './feed-progress';
import { SceneVariables } from './scene-variables';
import { Story } from './story';
import { DecisionOption, ECHO, Message, Scene, SceneInfo, VarAssignment, VarValue } from './story-format';
import { runKey } from './story-variables';
import { projectOf, writtenName } from './trust';

declare module './story-format' {
  interface Scene {
    /** What others had set when it was begun, of what it sets itself. */
    found?: Readonly<Record<string, VarValue>>;
  }
}

const STORED = 'var_';

@Injectable({ providedIn: 'root' })
export class OldAnswers {
  private readonly story = inject(Story);
  private readonly varias = inject(VariasService);
  private readonly variables = inject(SceneVariables);
  private readonly feedRuns = inject(FeedRuns);

  /** Of the whole story. */
  async ofProject(projectId: string): Promise<VarAssignment[]> {
    const own = STORED + writtenName({ info: { i: projectId, stb: projectId } }, '');
    const keys = (await this.varias.returnVariables()).filter(key => key.startsWith(own));
    return this.setBack(keys.map(key => key.slice(STORED.length)));
  }

  /**
   * Of what the scene sets itself: authors play one after the other, and a later one asks for what an earlier one has set.
   * What the other chats of this reading have set holds again.
   */
  async ofScene(scene: Scene): Promise<VarAssignment[]> {
    if (scene.source === 'official') return [];
    return this.setBack(this.keysIn(scene), await this.setBeside(scene.info));
  }

  /** Of a scene that stands alone, as it starts: it can be the whole story, or the first chat of it. */
  async ofEcho(scene: Scene): Promise<VarAssignment[]> {
    if (scene.source === 'official') return [];
    if (await this.isBeginning(scene.info)) return this.ofProject(projectOf(scene.info));
    return (await this.hasStarted(scene.info)) ? this.ofScene(scene) : [];
  }

  /**
   * What a chat of a feed finds of what it sets itself. Other phones' lines are not here, so it is kept with the scene, for
   * when that is begun anew.
   */
  async foundBy(scene: Scene): Promise<Scene['found']> {
    const { i, feed } = scene.info;
    if (scene.source === 'official' || !feed || (await this.isBeginning(scene.info))) return undefined;
    if ((await this.feedRuns.of(feed, i)).mayBeBegun(i)) return (await this.story.scene(i))?.found;
    const keys = this.keysIn(scene);
    const values = await this.varias.getVariables(keys);
    return Object.fromEntries(keys.map((key, n) => [key, values[n]] as const).filter(([, value]) => value));
  }

  private async isBeginning(info: SceneInfo): Promise<boolean> {
    return info.feed ? !(await feedProgress(this.varias, info.feed)) : info.i === projectOf(info);
  }

  /** On any of the player's phones, and since the feed was begun. */
  private async hasStarted({ i, feed }: SceneInfo): Promise<boolean> {
    const marks = await this.varias.getVariables([`scn_${i}_std`, `ech_${i}_std`]);
    const echo = feed && this.story.echoes.find(entry => entry.i === i);
    return marks.some(Boolean) && (!echo || isOfRun(echo, await this.varias.getCount(runKey(feed))));
  }

  private keysIn(scene: Scene): string[] {
    return [...new Set(scene.messages.flatMap(message => this.setIn(scene, message)).map(({ key }) => key))];
  }

  private setIn(scene: Scene, message: Message): readonly VarAssignment[] {
    if (message.d) return (message.p as DecisionOption[]).flatMap(option => this.variables.chosenWith(scene, option));
    return [...this.variables.setBy(scene, message), ...this.variables.openedWith(scene, message)];
  }

  /** What the other chats come to, in the order in which their lines were said. */
  private async setBeside(info: SceneInfo): Promise<ReadonlyMap<string, VarValue>> {
    const beside = await this.chatsBeside(info);
    const lines = beside.flatMap(scene =>
      scene.messages.filter(({ sent }) => sent).map(line => ({ at: line.at ?? 0, set: this.setWith(scene, line) })),
    );
    const values = new Map(Object.entries((await this.story.scene(info.i))?.found ?? {}));
    // They may have been begun anew since.
    for (const key of beside.flatMap(scene => this.keysIn(scene))) values.delete(key);
    for (const { at, set } of lines.sort((one, other) => one.at - other.at)) {
      for (const { key, value } of workOut(set, name => values.get(name) ?? null, at)) values.set(key, value);
    }
    return values;
  }

  /** Those of the same story that are here, as they were read since it was begun. */
  private async chatsBeside({ i, stb, feed, prj }: SceneInfo): Promise<Scene[]> {
    const project = projectOf({ i, stb, prj });
    const ids = stb === ECHO ? this.story.echoes : ((await this.story.storyboard(stb))?.scenes ?? []);
    const beside: Scene[] = [];
    for (const { i: id } of ids.filter(other => other.i !== i && projectOf(other) === project)) {
      const scene = await this.story.scene(id);
      const isRead = scene?.source !== 'official' && scene?.info.stb === stb && scene.info.feed === feed;
      if (isRead && (!feed || (await this.feedRuns.of(feed, id)).holds(scene))) beside.push(scene);
    }
    return beside;
  }

  private setWith(scene: Scene, line: Message): readonly VarAssignment[] {
    const chosen = line.d ? (line.p as DecisionOption[]).at(line.posI ?? 0) : null;
    if (chosen) return this.variables.chosenWith(scene, chosen);
    return [...this.variables.setBy(scene, line), ...(line.opened ? this.variables.openedWith(scene, line) : [])];
  }

  private async setBack(
    keys: readonly string[],
    others: ReadonlyMap<string, VarValue> = new Map(),
  ): Promise<VarAssignment[]> {
    const values = await this.varias.getVariables(keys);
    return keys
      .map((key, n) => ({ key, val: others.get(key) ?? false, held: values[n] }))
      .filter(({ val, held }) => (val || held) && val !== held)
      .map(({ key, val }) => ({ key, val }));
  }
}
