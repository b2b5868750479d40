/**
 * Finds what a story by players still holds of its last reading, as writes that set it back: begun anew, it goes by the new
 * answers. Shipped stories see to that in their scripts.
 */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { isOfRun } from './feed-run';
import { feedProgress } from './feed-progress';
import { SceneVariables } from './scene-variables';
import { Story } from './story';
import { DecisionOption, Message, Scene, SceneInfo, VarAssignment } from './story-format';
import { runKey } from './story-variables';
import { projectOf, writtenName } from './trust';

const STORED = 'var_';

@Injectable({ providedIn: 'root' })
export class OldAnswers {
  private readonly story = inject(Story);
  private readonly varias = inject(VariasService);
  private readonly variables = inject(SceneVariables);

  /** Of the whole story. */
  async ofProject(projectId: string): Promise<VarAssignment[]> {
    const own = STORED + writtenName({ info: { i: projectId, stb: projectId } }, '');
    const keys = (await this.varias.returnVariables()).filter(key => key.startsWith(own));
    return this.setBack(keys.map(key => key.slice(STORED.length)));
  }

  /** Of what the scene sets itself: authors play one after the other, and a later one asks for what an earlier one has set. */
  async ofScene(scene: Scene): Promise<VarAssignment[]> {
    if (scene.source === 'official') return [];
    return this.setBack(scene.messages.flatMap(message => this.setIn(scene, message)).map(({ key }) => key));
  }

  /** Of a scene that stands alone, as it starts: it can be the whole story, or the first chat of it. */
  async ofEcho(scene: Scene): Promise<VarAssignment[]> {
    if (scene.source === 'official') return [];
    const { i, feed } = scene.info;
    const project = projectOf(scene.info);
    const isBeginning = feed ? !(await feedProgress(this.varias, feed)) : i === project;
    if (isBeginning) return this.ofProject(project);
    return (await this.hasStarted(scene.info)) ? this.ofScene(scene) : [];
  }

  /** On any of the player's phones, and since the feed was begun. */
  private async hasStarted({ i, feed }: SceneInfo): Promise<boolean> {
    const marks = await this.varias.getVariables([`scn_${i}_std`, `ech_${i}_std`]);
    const echo = feed && this.story.echoes.find(entry => entry.i === i);
    return marks.some(Boolean) && (!echo || isOfRun(echo, await this.varias.getCount(runKey(feed))));
  }

  private setIn(scene: Scene, message: Message): readonly VarAssignment[] {
    if (message.d) return (message.p as DecisionOption[]).flatMap(option => this.variables.chosenWith(scene, option));
    return [...this.variables.setBy(scene, message), ...this.variables.openedWith(scene, message)];
  }

  private async setBack(keys: readonly string[]): Promise<VarAssignment[]> {
    const unique = [...new Set(keys)];
    const values = await this.varias.getVariables(unique);
    return unique.filter((_, n) => values[n]).map(key => ({ key, val: false }));
  }
}
