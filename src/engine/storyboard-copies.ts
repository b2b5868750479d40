/** Keeps the episodes that are on this device: puts them there, makes them unplayed again, takes them away. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { PENDING } from '../shell/variables/pending';
import { OldAnswers } from './old-answers';
import { asAuthored } from './played-messages';
import { sceneKey, Story, StoryboardRegistryEntry, storyboardKey, STORYBOARDS } from './story';
import { Scene, Storyboard, StoryboardInfo } from './story-format';
import { SceneSource } from './trust';

/**
 * What has to be awaited is read first within a turn of `Story`; then one `change` alters records,
 * queue and registry without waiting, and answers the keys to be written. A record that is altered
 * while its key is left out of that answer would not be saved with the rest.
 */
@Injectable({ providedIn: 'root' })
export class StoryboardCopies {
  private readonly story = inject(Story);
  private readonly oldAnswers = inject(OldAnswers);
  private readonly events = inject(EventsService);

  /**
   * Puts an episode in place of its copy, and of all that the copy went through. Answers its start scene, which is
   * pending from then on if the episode `starts`.
   */
  async put(
    header: StoryboardInfo,
    scenes: readonly Scene[],
    source: SceneSource,
    starts: boolean,
  ): Promise<string | null> {
    const { i } = header;
    const first = startOf(scenes.map(({ info }) => info));
    // For the episode `ep` these are `ep_std` and `ep_rnn`. They are written together with the
    // records, so the variables can't tell of a start whose scenes are not there.
    const marks = [
      { key: `${i}_std`, val: true },
      { key: `${i}_rnn`, val: true },
    ];
    await this.story.inTurn(async () => {
      // Has to be read here, as `change` can't wait for it. Its scene list tells which records and
      // waiting lines must go.
      const previous = await this.story.storyboard(i);
      await this.story.change(marks, () => {
        // Comes before the new scenes are kept: both versions may share ids, and the other way
        // round the new ones would be dropped again. If the old copy had ep_1 and ep_2 and the new
        // one has just ep_1, `removed` still names ep_2, so that it leaves the store too.
        const removed = this.take(i, previous);
        const info = { ...header, ...running() };
        for (const scene of scenes) this.story.keepScene(scene, source);
        // The list gets copies of the headers. Later marks on a scene's own `info` don't reach it
        // by themselves, which is why `reset` sets both.
        this.story.records.put(storyboardKey(i), { info, scenes: scenes.map(scene => ({ ...scene.info })) });
        this.register({ ...info, touched: info.startedAt });
        return [
          ...removed,
          storyboardKey(i),
          STORYBOARDS,
          ...scenes.map(scene => sceneKey(scene.info.i)),
          PENDING.episode + i,
          ...this.pend(starts && first),
        ];
      });
    });
    return first;
  }

  /** Makes an episode unplayed. Answers its start scene, which is pending from then on if the episode `starts`. */
  async reset(storyboardId: string, starts: boolean): Promise<string | null> {
    const storyboard = await this.story.inTurn(async () => {
      const held = await this.story.storyboard(storyboardId);
      const scenes = await this.scenesOf(held);
      await this.story.change(await this.oldAnswers.ofProject(storyboardId), () => {
        for (const entry of this.entriesOf(storyboardId)) Object.assign(entry, running(), { archived: false });
        // Without a copy there is just the registry entry to renew. Nothing becomes pending, and
        // the method answers null.
        if (!held) return [STORYBOARDS];
        // These lines belong to the run that ends here; left in the queue, they would still come
        // due in the unplayed scenes.
        this.dropWaiting(held);
        Object.assign(held.info, running());
        held.touched = 0;
        for (const info of held.scenes ?? []) Object.assign(info, UNPLAYED, { completed: false, hidden: false });
        for (const scene of scenes) {
          Object.assign(scene.info, UNPLAYED);
          makeUnplayed(scene);
        }
        return [
          STORYBOARDS,
          storyboardKey(storyboardId),
          ...scenes.map(({ info }) => sceneKey(info.i)),
          ...this.pend(starts && startOf(held.scenes)),
        ];
      });
      return held;
    });
    this.events.publish('updateStoryboardsOverview');
    return startOf(storyboard?.scenes ?? []);
  }

  /** Makes a scene unplayed, and its start pending. */
  async resetScene(sceneId: string): Promise<void> {
    await this.story.inTurn(async () => {
      const scene = await this.story.scene(sceneId);
      if (!scene) return;
      // For an echo, or a scene that its storyboard doesn't list, this is empty, and `forgetWays`
      // clears the scene alone.
      const scenes = await this.scenesOf(await this.story.storyboardOf(scene.info));
      await this.story.change(await this.oldAnswers.ofScene(scene), () => {
        makeUnplayed(scene);
        this.story.dropWaiting(this.story.queue.of(sceneId));
        return [sceneKey(sceneId), ...forgetWays(scene, scenes), ...this.pend(sceneId)];
      });
    });
    this.events.publish('updateStoryboardsOverview');
  }

  /** Its entry in the registry and its variables stay. */
  remove(storyboardId: string): Promise<void> {
    return this.story.inTurn(async () => {
      const storyboard = await this.story.storyboard(storyboardId);
      await this.story.change([], () => this.take(storyboardId, storyboard));
    });
  }

  async unarchive(storyboardId: string): Promise<void> {
    await this.story.inTurn(() =>
      this.story.change([], () => {
        for (const entry of this.entriesOf(storyboardId)) entry.archived = false;
        return [STORYBOARDS];
      }),
    );
    this.events.publish('updateStoryboardsOverview');
  }

  /** Those of its scenes that are here. */
  async scenesOf(storyboard: Storyboard | null): Promise<Scene[]> {
    const scenes = await Promise.all((storyboard?.scenes ?? []).map(({ i }) => this.story.scene(i)));
    return scenes.filter(scene => scene !== null);
  }

  private entriesOf(storyboardId: string): StoryboardRegistryEntry[] {
    // The registry's own objects, not copies: what a caller assigns to them changes the registry.
    return this.story.storyboards.filter(({ i }) => i === storyboardId);
  }

  private register(entry: StoryboardRegistryEntry): void {
    // Within a turn the registry is loaded, so a push reaches the record. Without one the getter
    // answers a fresh array, and the entry would be lost.
    const registry = this.story.storyboards;
    const known = registry.findIndex(({ i }) => i === entry.i);
    if (known < 0) registry.push(entry);
    else registry[known] = entry;
  }

  /** Part of a change: answers what it changed. */
  private pend(sceneId: string | null | false): string[] {
    if (!sceneId) return [];
    this.story.records.put(PENDING.scene + sceneId, sceneId);
    return [PENDING.scene + sceneId];
  }

  /** Part of a change: answers what it changed. */
  private take(storyboardId: string, storyboard: Storyboard | null): string[] {
    // The scenes are known from the storyboard's list; if it is null, the storyboard's own key is
    // the only one.
    const keys = [storyboardKey(storyboardId), ...(storyboard?.scenes ?? []).map(({ i }) => sceneKey(i))];
    for (const key of keys) this.story.records.drop(key);
    if (storyboard) this.dropWaiting(storyboard);
    return keys;
  }

  private dropWaiting({ scenes = [] }: Storyboard): void {
    // Goes by the listed ids, not by how they begin: an echo `ep_aside` keeps its lines when `ep`
    // goes.
    this.story.dropWaiting(this.story.queue.of(...scenes.map(({ i }) => i)));
  }
}

const UNPLAYED = { started: false, running: false, touched: 0 };

/**
 * A function, since the time has to be taken anew at each start.
 */
const running = () => ({ started: true, startedAt: Date.now(), running: true, completed: false });

function startOf(scenes: Storyboard['scenes']): string | null {
  // Where several scenes bear `s`, the last one counts. Null if none does, or if there is no list.
  return scenes?.findLast(({ s }) => s)?.i ?? null;
}

/** Other answers may lead elsewhere, also from the chats that came after them. Answers what it changed. */
function forgetWays(scene: Scene, scenes: readonly Scene[]): string[] {
  const { ledTo = [] } = scene;
  // Deleted before going on, so that a circle ends: if A led to B and B to A, the second visit to
  // A finds an empty list. If A led to B and B to C, resetting A answers the keys of B and C,
  // whose messages stay as they are.
  delete scene.ledTo;
  const next = scenes.filter(({ info }) => ledTo.includes(info.i));
  return next.flatMap(following => [sceneKey(following.info.i), ...forgetWays(following, scenes)]);
}

function makeUnplayed(scene: Scene): void {
  scene.messages = scene.messages.map(asAuthored);
  Object.assign(scene, { running: false, completed: false });
}
