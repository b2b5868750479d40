/** Story variables as a scene may read and set them: all its conditions and assignments go through here. */
import { inject, Injectable } from '@angular/core';
import { DataService } from '../shell/data';
import { Condition, DecisionOption, Message, Scene, VarAssignment } from './story-format';
import { allowedAssignments } from './trust';
import { VariablesAhead, VariasService } from './varias';

@Injectable({ providedIn: 'root' })
export class SceneVariables {
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);

  /** Of a scene in this storyboard. What has no conditions holds. */
  async holds(
    _storyboardId: string | null,
    conditions: readonly Condition[] | undefined,
    ahead?: VariablesAhead,
  ): Promise<boolean> {
    return !conditions?.length || this.varias.checkConditions(conditions, ahead);
  }

  /** What a line sets when it arrives. */
  setBy(scene: Scene, message: Message): readonly VarAssignment[] {
    return allowed(scene, [
      // Those of a link wait until the player opens it.
      ...(message.lnk ? [] : (message.vars ?? [])),
      ...met(message),
      ...(message.img ? [mark(`img_${message.imgId}`)] : []),
      ...(message.snip ? [mark(`snip_${message.snipId}`)] : []),
      ...(message.g ?? []).map(({ k }) => ({ key: `gls_${message.i}`, val: k })),
    ]);
  }

  /** What a link sets once it is opened. */
  openedWith(scene: Scene, link: Message): readonly VarAssignment[] {
    return allowed(scene, link.vars ?? []);
  }

  /** What an answer sets. */
  chosenWith(scene: Scene, option: DecisionOption): readonly VarAssignment[] {
    return allowed(scene, [...met(option), ...(option.vars ?? [])]);
  }

  /** Shows the story simulator what a run sets. */
  noteForSimulation(assignments: readonly VarAssignment[]): void {
    if (!this.data.simstats_simulationOn) return;
    for (const { key, val } of assignments) {
      this.data.simstats_vars = { ...this.data.simstats_vars, [key]: { key, value: val } };
      this.data.simstats_log = [`Set var '${key}' to '${val}'`, ...this.data.simstats_log];
    }
  }
}

function allowed(scene: Scene, assignments: readonly VarAssignment[]): readonly VarAssignment[] {
  return allowedAssignments(assignments, scene.source ?? 'player');
}

function met({ c }: Pick<Message, 'c'>): VarAssignment[] {
  return c?.i ? [mark(`cnt_${c.i}`)] : [];
}

function mark(key: string): VarAssignment {
  return { key, val: true };
}
