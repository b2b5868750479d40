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
import { RunMarks, Story } from './story';
import { DecisionOption, ECHO, Scene, SceneInfo, VarAssignment, VarValue } from './story-format';
import { projectOf, writtenName } from './trust';

declare module './story-format' {
  interface Scene {
    found?: Found;
  }
}

/** What others have set of what a chat of a feed sets itself. Lines of other phones are not here to tell. */
interface Found {
  /** When it was first begun in this reading, and what it found then. */
  at: number;
  values: Readonly<Record<string, VarValue>>;
  /** What other phones have set since, as far as it was noticed when it was begun anew. */
  heard: readonly Step[];
}

interface Step {
  at: number;
  set: readonly VarAssignment[];
}

const STORED = 'var_';
const UNKNOWN: Found = { at: 0, values: {}, heard: [] };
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

  /** To be kept with a scene that begins at this time, once these old answers are set back. */
  async foundBy(scene: Scene, at: number, setBack: readonly VarAssignment[]): Promise<Found | undefined> {
    if (scene.source === 'official' || !scene.info.feed) return undefined;
    const [own] = (await this.isBeginning(scene.info)) ? [] : await this.chatsHere(scene.info, scene.info.i);
    if (own?.found) return { ...own.found, heard: [...own.found.heard, ...(await this.readHere(scene)).heard] };
    const keys = this.keysIn(scene);
    const [values, ahead] = [await this.varias.getVariables(keys), await this.varias.foresee(setBack)];
    const found = keys.map((key, n) => [key, ahead.has(key) ? ahead.get(key)! : values[n]] as const);
    return { at, values: Object.fromEntries(found.filter(([, value]) => value)), heard: [] };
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
    const { beside, found, heard } = await this.readHere(scene);
    return comeTo(found, [...beside, ...heard]);
  }

  private async readHere(scene: Scene) {
    const chats = await this.chatsHere(scene.info);
    const own = chats.find(({ info }) => info.i === scene.info.i);
    const others = chats.filter(chat => chat !== own);
    const found = lastSound(own, others);
    const beside = [...chats.flatMap(chat => chat.found?.heard ?? []), ...others.flatMap(chat => this.stepsOf(chat))];
    // Whoever is in the middle of it may have answered it on another phone.
    const isKnown = own?.found && own.completed;
    const here = isKnown ? comeTo(found, [...beside, ...this.stepsOf(own)]) : null;
    return { beside, found, heard: here ? await this.hear(scene, here, chats) : [] };
  }

  /** What no line explains that was said here comes from another phone. */
  private async hear(scene: Scene, here: ReadonlyMap<string, VarValue>, chats: readonly Scene[]): Promise<Step[]> {
    const keys = this.keysIn(scene);
    const values = await this.varias.getVariables(keys);
    const assignments = chats.flatMap(chat => this.setIn(chat));
    const set = keys.flatMap((key, n): VarAssignment[] => {
      const [held, explained] = [values[n] || false, here.get(key) || false];
      const ways = assignments.filter(one => one.key === key).map(({ val }) => String(val));
      if (held === explained || ways.includes(TIMESTAMP)) return [];
      if (!ways.some(way => COUNTS.test(way))) return [{ key, val: held }];
      const more = countOf(held) - countOf(explained);
      // The first step makes a number of what is none yet.
      return ['+0', more < 0 ? String(more) : `+${more}`].map(val => ({ key, val }));
    });
    return set.length ? [{ at: Date.now(), set }] : [];
  }

  /** Those of the same story, or `only` this one, that were read here since it was begun, and not just looked at. */
  private async chatsHere({ i, stb, feed, prj }: SceneInfo, only?: string): Promise<Scene[]> {
    const project = projectOf({ i, stb, prj });
    const ids =
      stb === ECHO
        ? this.story.echoes.filter(({ takesBack }) => !takesBack)
        : ((await this.story.storyboard(stb))?.scenes ?? []);
    const here: Scene[] = [];
    for (const { i: id } of ids.filter(other => projectOf(other) === project && other.i === (only ?? other.i))) {
      const scene = await this.story.scene(id);
      const isRead = scene?.source !== 'official' && scene?.info.stb === stb && scene.info.feed === feed;
      if (isRead && (!feed || (await this.feedRuns.of(feed, id)).holds(scene))) here.push(scene);
    }
    return here;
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

/** What a chat has found holds as long as none that was read before it has been begun anew since. */
function lastSound(own: Scene | undefined, others: readonly Scene[]): Found {
  const foundBy = (scene?: Scene) => scene?.found ?? UNKNOWN;
  const latestFirst = others.toSorted((one, other) => foundBy(other).at - foundBy(one).at);
  return latestFirst.reduce((found, chat) => {
    const isAnew = foundBy(chat).at < found.at && (chat.info as Partial<RunMarks>).startedAt! > found.at;
    return isAnew ? foundBy(chat) : found;
  }, foundBy(own));
}

/** From what was `found` on, in the order in which it happened. */
function comeTo({ at: since, values }: Found, steps: readonly Step[]): ReadonlyMap<string, VarValue> {
  const outcome = new Map(Object.entries(values));
  for (const { at, set } of steps.filter(step => step.at >= since).sort((one, other) => one.at - other.at)) {
    for (const { key, value } of workOut(set, name => outcome.get(name) ?? null, at)) outcome.set(key, value);
  }
  return outcome;
}
