/** Ends scenes in the engine, also those whose chat was left before its last line came. */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NotificationsService } from '../alerts/notifications';
import { EngineService } from '../engine/engine';
import { FeedService } from '../engine/feed';
import { ECHO, Scene } from '../engine/story-format';
import { Ahead, dueDecision, dueEnd, isEmpty, NOTHING_AHEAD, unsaid } from './ahead';
import { saidLines } from './lines';

export interface LeftScene {
  scene: Scene;
  feedId: string | null;
  /** What the chat still expected; an answer on its way may change it. */
  ahead(): Ahead;
}

const TICK_MS = 1_000;
/** An echo is quiet for a moment before it is over. */
export const ECHO_ENDS_AFTER_MS = 1_000;

@Injectable({ providedIn: 'root' })
export class SceneEnds {
  private readonly engine = inject(EngineService);
  private readonly feed = inject(FeedService);
  private readonly notifications = inject(NotificationsService);
  private readonly errors = inject(ErrorHandler);

  private readonly left = new Map<string, LeftScene & { startedAt?: number }>();
  private ticking: ReturnType<typeof setInterval> | undefined;

  /** Answers the scenes that follow. */
  async complete({ info }: Scene, feedId: string | null): Promise<readonly Scene[]> {
    if (info.stb !== ECHO) return (await this.engine.SCN_complete(info.i)).followingScenes;
    await this.engine.ECH_complete(info.i);
    if (feedId) await this.feed.sceneDone(feedId, info.i);
    return [];
  }

  /** Goes on with a scene while nobody looks at it. */
  watch(left: LeftScene): void {
    const { i, startedAt } = left.scene.info;
    this.left.set(i, { ...left, startedAt });
    this.ticking ??= setInterval(() => void this.check().catch(error => this.errors.handleError(error)), TICK_MS);
  }

  /** The scene is looked at again. */
  release(sceneId: string): void {
    this.left.delete(sceneId);
    if (this.left.size) return;
    clearInterval(this.ticking);
    this.ticking = undefined;
  }

  private async check(): Promise<void> {
    for (const [id, left] of this.left) {
      const { scene, feedId, startedAt } = left;
      const isSame = (await this.engine.getCachedScene(id)) === scene && scene.info.startedAt === startedAt;
      if (this.left.get(id) !== left) continue;
      const now = Date.now();
      const ahead = isSame ? unsaid(left.ahead(), scene.messages) : NOTHING_AHEAD;
      const isAsked = !!dueDecision(ahead, now);
      const hasEnded = !!dueEnd(ahead, now - (scene.info.stb === ECHO ? ECHO_ENDS_AFTER_MS : 0));
      if (!isAsked && !hasEnded && !isEmpty(ahead)) continue;
      this.release(id);
      // From here on only the player can go on.
      if (isAsked) void this.notifications.remindDecision(scene.info, saidLines(scene.messages).at(-1));
      if (hasEnded) await this.complete(scene, feedId);
    }
  }
}
