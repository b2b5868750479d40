/** Story variables as a scene may read and set them: all its conditions and assignments go through here. */
import { inject, Injectable } from '@angular/core';
import { DataService } from '../shell/data';
import { asksPartner, isShared, scopeConds, scopeKey, stillOpen } from './coop/run';
import { CoopRuns } from './coop/runs';
import { MediaKind, rowsOfMedia } from './message-kinds';
import { isOfStoryboard } from './story';
import { Branch, Condition, DecisionOption, Message, Scene, VarAssignment } from './story-format';
import { readName, Written, writtenName } from './trust';
import { typed } from '../shell/variables/variable-values';
import { VariablesAhead, VariasService } from '../shell/variables/varias';

/** What a story can ask for later, by the name of its variable. */
const SEEN: Readonly<Record<MediaKind, ((message: Message) => string) | null>> = {
  picture: ({ imgId }) => `img_${imgId}`,
  song: ({ snipId }) => `snip_${snipId}`,
  clip: ({ snipId }) => `snip_${snipId}`,
  film: null,
  voice: null,
  link: null,
  card: null,
};

@Injectable({ providedIn: 'root' })
export class SceneVariables {
  private readonly varias = inject(VariasService);
  private readonly data = inject(DataService);
  private readonly runs = inject(CoopRuns);

  /** Of the scene, or of an official one in this storyboard. What has no conditions holds. */
  async holds(
    of: Written | string | null,
    conditions: readonly Condition[] | undefined,
    ahead?: VariablesAhead,
  ): Promise<boolean> {
    if (!conditions?.length) return true;
    const [scene, storyboardId] = typeof of === 'string' ? [null, of] : [of, of?.info.stb ?? null];
    const own = scene
      ? conditions.map(condition => ({ ...condition, key: readName(scene, condition.key) }))
      : conditions;
    return this.varias.checkConditions(scopeConds(this.runs.of(storyboardId), own), ahead);
  }

  /** Whether these links can open with what a partner sets. */
  awaitPartner(storyboardId: string, links: readonly Branch[]): boolean {
    return !!this.runs.of(storyboardId) && asksPartner(links);
  }

  /** In a story for two, what has been said holds. */
  async stillOpen(storyboardId: string | null, options: DecisionOption[]): Promise<DecisionOption[]> {
    const run = this.runs.of(storyboardId);
    const shared = options.flatMap(({ vars = [] }) => vars.map(({ key }) => key).filter(isShared));
    if (!run || !shared.length) return options;
    const values = await this.varias.getVariables(shared.map(key => scopeKey(run, key)));
    const held = shared.map((key, n) => [key, values[n]] as const).filter(([, value]) => value !== null);
    return stillOpen(options, new Map(held));
  }

  /**
   * The answers that were given when the scene was read, by what they have set. Of those that set nothing, and where nobody
   * can tell, all that are `open` now.
   */
  async givenBefore(
    scene: Scene,
    options: readonly DecisionOption[],
    open: readonly DecisionOption[],
  ): Promise<DecisionOption[]> {
    const decides = ({ vars = [] }: DecisionOption) => vars.filter(assignment => !isSetBack(assignment));
    const keys = [...new Set(options.flatMap(decides).map(({ key }) => key))];
    const values = await this.varias.getVariables(keys.map(key => writtenName(scene, key)));
    const isHeld = ({ key, val }: VarAssignment) => {
      const held = values[keys.indexOf(key)];
      // Of some the time is kept at which they were set.
      return held === typed(key, val) || (!!held && typed(key, val) === true);
    };
    const given = options.filter(option => decides(option).length && decides(option).every(isHeld));
    const silent = open.filter(option => !decides(option).length);
    // Some answers are on offer only for a while.
    const isOpen = (option: DecisionOption) => open.includes(option);
    return [given.filter(isOpen), given, silent, open].map(some => [...some]).find(some => some.length) ?? [];
  }

  /** What a line sets when it arrives. In a scene that `isOver` nothing is decided any more. */
  setBy(scene: Scene, message: Message, isOver = false): readonly VarAssignment[] {
    return this.scoped(scene, [
      // Those of a link wait until the player opens it.
      ...(message.lnk || isOver ? [] : (message.vars ?? [])),
      ...met(message),
      ...rowsOfMedia(SEEN, message).map(nameOf => mark(nameOf(message))),
      ...(message.g ?? []).map(({ k }) => ({ key: `gls_${message.i}`, val: k })),
    ]);
  }

  /** What a link sets once it is opened. */
  openedWith(scene: Scene, link: Message): readonly VarAssignment[] {
    return this.scoped(scene, link.vars ?? []);
  }

  /** What an answer sets. */
  chosenWith(scene: Scene, option: DecisionOption, isOver = false): readonly VarAssignment[] {
    return this.scoped(scene, [...met(option), ...(isOver ? [] : (option.vars ?? []))]);
  }

  /** Of these, what no line has set that was said here. */
  unsaid(scene: Scene, assignments: readonly VarAssignment[]): readonly VarAssignment[] {
    const said = scene.messages.filter(({ sent }) => sent).flatMap(line => this.setBy(scene, line));
    return assignments.filter(({ key }) => !said.some(set => set.key === key));
  }

  /** Shows the story simulator what a run sets. */
  noteForSimulation(assignments: readonly VarAssignment[]): void {
    if (!this.data.simstats_simulationOn) return;
    for (const { key, val } of assignments) {
      this.data.simstats_vars = { ...this.data.simstats_vars, [key]: { key, value: val } };
      this.data.simstats_log = [`Set var '${key}' to '${val}'`, ...this.data.simstats_log];
    }
  }

  /** What two players share a story for stays in their run, and on this phone. */
  private scoped(scene: Scene, assignments: readonly VarAssignment[]): readonly VarAssignment[] {
    // Episodes are read on each phone by itself: beginning one here takes back nothing there.
    const isHere = scene.source === 'official' && isOfStoryboard(scene.info);
    const own = assignments.map(assignment => {
      const { key, val } = assignment;
      return { key: writtenName(scene, key), val, ...(isHere && isSetBack(assignment) && { noSync: true }) };
    });
    const run = this.runs.of(scene.info.stb);
    if (!run) return own;
    return own.map(({ key, val }) => {
      const scoped = scopeKey(run, key);
      return { key: scoped, val, noSync: scoped !== key };
    });
  }
}

/** Shipped stories do so only as a scene begins: whoever reads it again decides anew. */
export function isSetBack({ val }: VarAssignment): boolean {
  return String(val) === 'false';
}

function met({ c }: Pick<Message, 'c'>): VarAssignment[] {
  return c?.i ? [mark(`cnt_${c.i}`)] : [];
}

function mark(key: string): VarAssignment {
  return { key, val: true };
}
