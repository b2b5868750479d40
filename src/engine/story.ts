/**
 * All stories of this device as they stand, and the one way to move them.
 *
 * What moves a story takes its turn (`inTurn`): it reads and looks ahead, and then everything changes at once, in memory
 * and in one write of the store (`change`). So the app can end at any moment, and nobody finds a story half moved. Within
 * a turn nobody may wait for another one.
 */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { KeyValueStore } from '../platform/key-value-store';
import { CoopRuns } from './coop/runs';
import { MessageQueue, QUEUE, QueuedMessage } from './message-queue';
import { parse, StoryRecords } from './records';
import { readScene } from './scene-mending';
import {
  ECHO,
  Scene,
  SceneInfo,
  Storyboard,
  StoryboardInfo,
  STORYBOARDS,
  TRANSIENT,
  VarAssignment,
  VarValue,
} from './story-format';
import { SceneSource } from './trust';
import { VariableWrite } from '../shell/variables/variable-writes';
import { VariasService } from '../shell/variables/varias';

export interface RunMarks {
  started: boolean;
  startedAt: number;
  running: boolean;
  /** Last start or line (ms). */
  touched: number;
  /** Of its feed: the number of restarts before, and since when the player was reading it once more; 0 if they were not. */
  run?: number;
  replay?: number;
  /** What its first answer takes back, as it was begun on another phone before. */
  takesBack?: readonly VarAssignment[];
}

export type EchoRegistryEntry = SceneInfo & RunMarks;

export interface StoryboardRegistryEntry extends StoryboardInfo {
  started: boolean;
  running: boolean;
  /** Registration or last line (ms). */
  touched: number;
  archived?: boolean;
}

export const ECHOES = 'echReg';
export { STORYBOARDS };
export const SCENE_WRITE_AFTER_MS = 100;
export const REGISTRY_WRITE_AFTER_MS = 500;

export const sceneKey = (sceneId: string) => `scn_${sceneId}`;
export const storyboardKey = (storyboardId: string) => `stb_${storyboardId}`;

export function isOfStoryboard({ stb }: Pick<SceneInfo, 'stb'>): boolean {
  return stb !== ECHO && stb !== TRANSIENT;
}

@Injectable({ providedIn: 'root' })
export class Story {
  readonly records = inject(StoryRecords);
  private readonly store = inject(KeyValueStore);
  private readonly varias = inject(VariasService);
  private readonly events = inject(EventsService);
  private readonly coopRuns = inject(CoopRuns);

  readonly queue = new MessageQueue();
  /** Completes once the registries and the queue are there; every turn comes after it. */
  readonly ready = this.load();
  private lastTurn: Promise<unknown> = this.ready;

  constructor() {
    this.store.beforeHandover(() => this.inTurn(() => this.records.writePending()));
  }

  get echoes(): EchoRegistryEntry[] {
    return this.records.get(ECHOES) ?? [];
  }

  get storyboards(): StoryboardRegistryEntry[] {
    return this.records.get(STORYBOARDS) ?? [];
  }

  scene(sceneId: string): Promise<Scene | null> {
    return this.records.read(sceneKey(sceneId), readScene);
  }

  /** Null for a storyboard whose scenes are not on this device. */
  async storyboard(storyboardId: string): Promise<Storyboard | null> {
    const storyboard = await this.records.read<Storyboard>(storyboardKey(storyboardId));
    return storyboard?.scenes ? storyboard : null;
  }

  /** The storyboard that holds the scene, not one that the scene merely names. */
  async storyboardOf(info: SceneInfo): Promise<Storyboard | null> {
    const storyboard = isOfStoryboard(info) ? await this.storyboard(info.stb) : null;
    return storyboard?.scenes?.some(({ i }) => i === info.i) ? storyboard : null;
  }

  /** `source` says who wrote the scene. What players wrote may do less, and a new scene without a source counts as theirs. */
  keepScene(scene: Scene, source?: SceneSource): void {
    const key = sceneKey(scene.info.i);
    if (source || this.records.get(key) !== scene) scene.source = source ?? 'player';
    this.records.put(key, scene);
  }

  inTurn<T>(work: () => Promise<T>): Promise<T> {
    const turn = this.lastTurn.then(work);
    this.lastTurn = turn.catch(() => {});
    return turn;
  }

  /** `change` works on the records and the queue, waits for nothing and answers the keys of the records it changed. */
  async change(variables: readonly VariableWrite[], change: () => Iterable<string> | void): Promise<void> {
    try {
      await this.varias.writeTogether(variables, () => {
        const shared = this.coopRuns.note(variables, key => this.varias.vars[key] as VarValue);
        const records = this.records.entries([...(change() ?? []), ...shared]);
        return { ...records, ...this.queue.takeChanges() };
      });
    } finally {
      this.coopRuns.tell();
    }
  }

  /** Lines that leave the queue are not announced any more. Part of a change. */
  dropWaiting(lines: readonly QueuedMessage[]): void {
    for (const line of lines) {
      this.queue.remove(line);
      this.events.publish('lineWithdrawn', { sceneId: line.sceneId, messageId: line.i });
    }
  }

  clear(): void {
    this.queue.clear();
    this.records.clear();
  }

  private async load(): Promise<void> {
    await this.coopRuns.ready;
    for (const registry of [ECHOES, STORYBOARDS]) {
      const stored = await this.records.read<unknown>(registry).catch(() => null);
      this.records.put(registry, Array.isArray(stored) ? stored : []);
    }
    await this.loadQueue().catch(() => {});
  }

  private async loadQueue(): Promise<void> {
    const keys = (await this.store.keys()).filter(key => key.startsWith(QUEUE));
    for (const stored of await this.store.getMany(keys)) {
      const lines = parse(stored);
      if (Array.isArray(lines)) for (const line of lines as QueuedMessage[]) this.queue.add(line.sceneId, line);
    }
    const changes = this.queue.takeChanges();
    // Once all lines lay in one entry.
    if (keys.includes(QUEUE)) await this.store.write({ ...changes, [QUEUE]: undefined });
  }
}
