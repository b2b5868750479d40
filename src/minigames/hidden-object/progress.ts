/** What the player has found: in the runs that go on now, and in all of them together. */
import { inject, Injectable, signal } from '@angular/core';
import { oneAfterAnother } from '../../kit/one-after-another';
import { KeyValueStore } from '../../platform/key-value-store';

interface HoFoundObject {
  imageId: string;
  objectName: string;
}

export interface HoSceneProgress {
  sceneId: string;
  /**
   * In the order of the finds; markObjectFound replaces the array and never adds to it in place.
   */
  foundObjects: readonly HoFoundObject[];
  completed: boolean;
  completedAt?: string;
}

export interface HoStats {
  /** Each run that was won. */
  scenesCompleted: number;
  totalObjectsFound: number;
}

const STATS = 'ho_stats';

@Injectable({ providedIn: 'root' })
export class HoService {
  private readonly store = inject(KeyValueStore);
  /**
   * Shared by both counters, because they are stored together under one key.
   */
  private readonly inTurn = oneAfterAnother();
  /**
   * Kept in memory by scene id; of all this only the two counts under STATS go to the store.
   */
  private readonly progress = signal<ReadonlyMap<string, HoSceneProgress>>(new Map());

  /** Who shows what it answers is redrawn when it changes. */
  getAllProgress(): ReadonlyMap<string, HoSceneProgress> {
    return this.progress();
  }

  getSceneProgress(sceneId: string): HoSceneProgress | null {
    return this.progress().get(sceneId) ?? null;
  }

  /** Answers false for what was found before. */
  markObjectFound(sceneId: string, imageId: string, objectName: string, totalObjects: number): boolean {
    // A find is known by picture and name together, because a name is unique only within its
    // picture: a cup on "left" and one on "right" are two finds.
    const before = this.getSceneProgress(sceneId);
    if (this.isObjectFound(before, imageId, objectName)) return false;
    const foundObjects = [...(before?.foundObjects ?? []), { imageId, objectName }];
    // With a total of 2 the first find gives 1 >= 2, so not completed, and the second completes
    // the scene.
    const completed = foundObjects.length >= totalObjects;
    const completedAt = completed ? new Date().toISOString() : undefined;
    // The map is copied because a signal compares by identity: a change within the old map would
    // redraw nothing.
    this.progress.update(all => new Map(all).set(sceneId, { sceneId, foundObjects, completed, completedAt }));
    return true;
  }

  isObjectFound(progress: HoSceneProgress | null, imageId: string, objectName: string): boolean {
    return !!progress?.foundObjects.some(found => found.imageId === imageId && found.objectName === objectName);
  }

  resetSceneProgress(sceneId: string): void {
    this.progress.update(all => new Map([...all].filter(([id]) => id !== sceneId)));
  }

  async getStats(): Promise<HoStats> {
    // What is stored is laid over the zeros, so a missing record or a missing count reads as 0.
    return { scenesCompleted: 0, totalObjectsFound: 0, ...(await this.store.get<Partial<HoStats>>(STATS)) };
  }

  incrementObjectsFound = () => this.increment('totalObjectsFound');
  incrementScenesCompleted = () => this.increment('scenesCompleted');

  private increment(count: keyof HoStats): Promise<void> {
    // Reading and writing are two awaited steps and must not interleave: two finds at once could
    // both read 4 and both write 5, and one would be lost.
    return this.inTurn(async () => {
      const stats = await this.getStats();
      await this.store.set(STATS, { ...stats, [count]: stats[count] + 1 });
    });
  }
}
