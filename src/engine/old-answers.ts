/**
 * Finds what a story by players still holds of its last reading, as writes that set it back: begun anew, it goes by the new
 * answers. Shipped stories see to that in their scripts.
 */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../shell/variables/varias';
import { countOf, TIMESTAMP } from '../shell/variables/variable-values';
import { workOut } from '../shell/variables/variable-writes';
import { FeedRuns } from './feed-runs';
import { feedProgress } from './feed-progress';
import { SceneVariables } from './scene-variables';
import { Story } from './story';
import { DecisionOption, ECHO, Scene, SceneInfo, VarAssignment, VarValue } from './story-format';
import { projectOf, writtenName } from './trust';

declare module './story-format' {
  interface Scene {
    /**
     * What other phones had set of what this chat of a feed sets itself, as far as it was noticed when it was begun: their
     * lines are not here to tell. None where nobody could know.
     */
    heard?: readonly Step[];
  }
}

interface Step {
  at: number;
  set: readonly VarAssignment[];
}

const STORED = 'var_';
const COUNTS = /^[+-]\d+$/;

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
    return this.setBack(this.keysIn(scene), await this.setByOthers(scene));
  }

  /** Of a scene that stands alone, as it starts: it can be the whole story, or the first chat of it. */
  async ofEcho(scene: Scene): Promise<VarAssignment[]> {
    if (scene.source === 'official') return [];
    if (await this.isBeginning(scene.info)) return this.ofProject(projectOf(scene.info));
    return (await this.hasStarted(scene.info)) ? this.ofScene(scene) : [];
  }

  /** What other phones have set, to be kept with a scene that begins. */
  async heardBy(scene: Scene): Promise<Scene['heard']> {
    if (scene.source === 'official' || !scene.info.feed) return undefined;
    if (await this.isBeginning(scene.info)) return [];
    // Whom the player has met each phone knows by itself.
    const values = await this.varias.getVariables(this.keysIn(scene).filter(key => !key.includes('cnt_')));
    if (!values.some(Boolean) && !(await this.hasStarted(scene.info))) return [];
    const { own, news } = await this.readHere(scene);
    return [...(own?.heard ?? []), ...news];
  }

  private async isBeginning(info: SceneInfo): Promise<boolean> {
    return info.feed ? !(await feedProgress(this.varias, info.feed)) : info.i === projectOf(info);
  }

  /** On any of the player's phones, and since the feed was begun. */
  private async hasStarted({ i, feed }: SceneInfo): Promise<boolean> {
    if (feed) return (await this.feedRuns.of(feed, i)).hasRead(i);
    return (await this.varias.getVariables([`scn_${i}_std`, `ech_${i}_std`])).some(Boolean);
  }

  private keysIn(scene: Scene): string[] {
    return [...new Set(this.setIn(scene).map(({ key }) => key))];
  }

  /** All that it can set. */
  private setIn(scene: Scene): readonly VarAssignment[] {
    return scene.messages.flatMap(message => {
      if (message.d) return (message.p as DecisionOption[]).flatMap(option => this.variables.chosenWith(scene, option));
      return [...this.variables.setBy(scene, message), ...this.variables.openedWith(scene, message)];
    });
  }

  /** What the other chats of this reading have set, on whichever phone, of what this one sets itself. */
  private async setByOthers(scene: Scene): Promise<ReadonlyMap<string, VarValue>> {
    const { beside, news } = await this.readHere(scene);
    return comeTo([...beside, ...news]);
  }

  private async readHere(scene: Scene): Promise<{ own?: Scene; beside: Step[]; news: Step[] }> {
    const { i, feed } = scene.info;
    const chats = await this.chatsHere(scene.info);
    const own = chats.find(({ info }) => info.i === i);
    const said = (some: readonly Scene[]) => some.flatMap(chat => this.stepsOf(chat));
    const beside = [...chats.flatMap(({ heard = [] }) => heard), ...said(chats.filter(chat => chat !== own))];
    // Whoever is in the middle of it may have answered it on another phone.
    const isKnown = feed && ((own?.heard && own.completed) || !(await this.hasStarted(scene.info)));
    const news = isKnown ? await this.hear(scene, [...beside, ...said(own ? [own] : [])], chats) : [];
    return { own, beside, news };
  }

  /** What no line explains that was said here comes from another phone. */
  private async hear(scene: Scene, here: readonly Step[], chats: readonly Scene[]): Promise<Step[]> {
    const keys = this.keysIn(scene);
    const values = await this.varias.getVariables(keys);
    const explained = comeTo(here);
    const assignments = [scene, ...chats].flatMap(chat => this.setIn(chat));
    const set = keys.flatMap((key, n): VarAssignment[] => {
      const [held, known] = [values[n] || false, explained.get(key) || false];
      const ways = assignments.filter(one => one.key === key).map(({ val }) => String(val));
      if (held === known || (known && ways.includes(TIMESTAMP))) return [];
      if (!ways.some(way => COUNTS.test(way))) return [{ key, val: held }];
      const more = countOf(held) - countOf(known);
      // The first step makes a number of what is none yet.
      return ['+0', more < 0 ? String(more) : `+${more}`].map(val => ({ key, val }));
    });
    // The player may have set the clock back.
    return set.length ? [{ at: here.reduce((last, { at }) => Math.max(last, at), Date.now()), set }] : [];
  }

  /** Those of the same story that were read here since it was begun, and not just looked at. */
  private async chatsHere({ i, stb, feed, prj }: SceneInfo): Promise<Scene[]> {
    const project = projectOf({ i, stb, prj });
    const listed =
      stb === ECHO
        ? this.story.echoes.filter(({ takesBack }) => !takesBack)
        : ((await this.story.storyboard(stb))?.scenes ?? []);
    const ids = listed.filter(other => projectOf(other) === project).map(other => other.i);
    const chats = await Promise.all(
      ids.map(async id => {
        const scene = await this.story.scene(id);
        const isRead = scene?.source !== 'official' && scene?.info.stb === stb && scene.info.feed === feed;
        return isRead && (!feed || (await this.feedRuns.of(feed, id)).holds(scene)) ? [scene] : [];
      }),
    );
    return chats.flat();
  }

  private stepsOf(scene: Scene): Step[] {
    return scene.messages
      .filter(({ sent }) => sent)
      .flatMap(message => {
        const { d, p, at = 0, posI = 0, earlier = [], opened = [] } = message;
        if (!d) {
          const followed = opened.map(time => ({ at: time, set: this.variables.openedWith(scene, message) }));
          return [{ at, set: this.variables.setBy(scene, message) }, ...followed];
        }
        return [...earlier, { posI, at }].map(given => {
          const option = (p as DecisionOption[]).at(given.posI);
          return { at: given.at, set: option ? this.variables.chosenWith(scene, option) : [] };
        });
      });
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

/** In the order in which it happened. */
function comeTo(steps: readonly Step[]): ReadonlyMap<string, VarValue> {
  const outcome = new Map<string, VarValue>();
  for (const { at, set } of steps.toSorted((one, other) => one.at - other.at)) {
    for (const { key, value } of workOut(set, name => outcome.get(name) ?? null, at)) outcome.set(key, value);
  }
  return outcome;
}
