/** Keeps what was won in the games that stand in a story's waits, pays for it, and shortens the wait. */
import { inject, Injectable } from '@angular/core';
import { EventsService } from '../platform/events';
import { EngineService } from './engine';
import { StoryRecords } from './records';
import { Winnings } from './skipping';
import { Story } from './story';
import { gain } from '../shell/variables/variable-writes';

/** The games of one wait. */
export interface MinigameSession {
  mngId: string;
  sceneId: string;
  /** The line that waits. */
  messageId: string;
  /** What one won level takes off the wait. */
  reductionMs: number;
  total: number;
  levelIds: readonly string[];
  levelTypes: Readonly<Record<string, string>>;
  /** The wait ends when all levels are won, and not before. */
  gate: boolean;
}

/** Each is a map by session. */
interface Kept {
  completed: string[];
  failed: string[];
  sessions: MinigameSession;
  progress: Record<string, number>;
  attempts: Record<string, number>;
}

const NAMES = ['completed', 'failed', 'sessions', 'progress', 'attempts'] as const satisfies readonly (keyof Kept)[];
const TICKETS_PER_WIN = 2;
const WHOLE_WAIT = Number.MAX_SAFE_INTEGER;

const keyOf = (name: keyof Kept) => `minigames_${name}`;

@Injectable({ providedIn: 'root' })
export class MinigamesService {
  private readonly records = inject(StoryRecords);
  private readonly story = inject(Story);
  private readonly engine = inject(EngineService);
  private readonly events = inject(EventsService);
  private loading: Promise<unknown> | null = null;

  /** Who reads without waiting calls this first. */
  async load(): Promise<void> {
    this.loading ??= Promise.all(NAMES.map(name => this.records.read(keyOf(name)))).catch(error => {
      this.loading = null;
      throw error;
    });
    await this.loading;
  }

  async registerSession(session: MinigameSession): Promise<void> {
    await this.change('sessions', session.mngId, () => session);
  }

  /** Called when a level begins. Outside of a gate it counts as lost until it is won; it may be played all the same. */
  async markLevelAttempted(mngId: string | null, levelId: string | null): Promise<true> {
    if (!mngId || !levelId) return true;
    await this.load();
    const isCounted =
      !this.isLevelCompleted(mngId, levelId) && (this.isGate(mngId) || !this.isLevelFailed(mngId, levelId));
    if (!isCounted) return true;
    await this.story.change([], () => {
      this.set('attempts', mngId, { ...this.get('attempts', mngId), [levelId]: this.getAttempts(mngId, levelId) + 1 });
      return this.isGate(mngId) ? [keyOf('attempts')] : [keyOf('attempts'), ...this.markFailed(mngId, levelId)];
    });
    return true;
  }

  /** A level pays once. The win, its tickets and the shorter wait are stored together, so that no gate stays shut. */
  async reportLevelComplete(mngId: string | null, levelId: string | null): Promise<void> {
    if (!mngId || !levelId) return;
    await this.load();
    if (this.isLevelCompleted(mngId, levelId)) return;
    // From here on another report of the same win comes too late.
    this.set('completed', mngId, [...this.getCompletedLevels(mngId), levelId]);
    this.set(
      'failed',
      mngId,
      this.getFailedLevels(mngId).filter(id => id !== levelId),
    );
    const winnings: Winnings = {
      variables: [gain('tickets', TICKETS_PER_WIN)],
      change: () => [keyOf('completed'), keyOf('failed')],
    };
    const session = this.get('sessions', mngId);
    if (session) {
      const { sceneId, messageId } = session;
      await this.engine.applyPauseReduction(sceneId, messageId, this.reductionOf(session), winnings);
    } else {
      await this.story.change(winnings.variables, winnings.change);
    }
    this.events.publish('minigameLevelWon', {
      mngId,
      levelId,
      type: session?.levelTypes[levelId] ?? null,
      firstTry: this.getAttempts(mngId, levelId) <= 1,
      tickets: TICKETS_PER_WIN,
    });
  }

  async reportLevelFailed(mngId: string | null, levelId: string | null): Promise<void> {
    if (!mngId || !levelId) return;
    await this.load();
    if (this.isLevelCompleted(mngId, levelId) || this.isGate(mngId) || this.isLevelFailed(mngId, levelId)) return;
    await this.story.change([], () => this.markFailed(mngId, levelId));
  }

  /** Its levels can be won, and pay, again. */
  async resetPause(mngId: string): Promise<void> {
    await this.load();
    await this.story.change([], () => {
      for (const name of NAMES) delete this.map(name)[mngId];
      return NAMES.map(keyOf);
    });
  }

  getCompletedLevels(mngId: string | null): readonly string[] {
    return this.get('completed', mngId) ?? [];
  }

  isLevelCompleted(mngId: string | null, levelId: string | null): boolean {
    return !!levelId && this.getCompletedLevels(mngId).includes(levelId);
  }

  getFailedLevels(mngId: string | null): readonly string[] {
    return this.get('failed', mngId) ?? [];
  }

  isLevelFailed(mngId: string | null, levelId: string | null): boolean {
    return !!levelId && this.getFailedLevels(mngId).includes(levelId);
  }

  getAttempts(mngId: string | null, levelId: string | null): number {
    return (levelId && this.get('attempts', mngId)?.[levelId]) || 0;
  }

  /** Whether the wait is known and has the level. */
  async holds(mngId: string, levelId: string): Promise<boolean> {
    await this.load();
    return !!this.get('sessions', mngId)?.levelIds.includes(levelId);
  }

  isGate(mngId: string | null): boolean {
    return !!this.get('sessions', mngId)?.gate;
  }

  async getLevelProgress(mngId: string | null, levelId: string | null): Promise<number> {
    if (!mngId || !levelId) return 0;
    await this.load();
    return this.get('progress', mngId)?.[levelId] ?? 0;
  }

  async incrementLevelProgress(mngId: string | null, levelId: string | null): Promise<number> {
    if (!mngId || !levelId) return 0;
    const count = (await this.getLevelProgress(mngId, levelId)) + 1;
    await this.change('progress', mngId, progress => ({ ...progress, [levelId]: count }));
    return count;
  }

  /** A gate opens whole with its last level, and not a minute before. */
  private reductionOf({ mngId, gate, levelIds, reductionMs }: MinigameSession): number {
    if (!gate) return reductionMs;
    return levelIds.length && levelIds.every(id => this.isLevelCompleted(mngId, id)) ? WHOLE_WAIT : 0;
  }

  private markFailed(mngId: string, levelId: string): string[] {
    if (this.isLevelFailed(mngId, levelId)) return [];
    this.set('failed', mngId, [...this.getFailedLevels(mngId), levelId]);
    return [keyOf('failed')];
  }

  private async change<N extends keyof Kept>(
    name: N,
    mngId: string,
    next: (current: Kept[N] | undefined) => Kept[N],
  ): Promise<void> {
    await this.load();
    await this.story.change([], () => {
      this.set(name, mngId, next(this.get(name, mngId)));
      return [keyOf(name)];
    });
  }

  /** Who shows what it answers is redrawn when it changes. */
  private get<N extends keyof Kept>(name: N, mngId: string | null): Kept[N] | undefined {
    this.records.revision(keyOf(name));
    const map = this.map(name);
    return mngId && Object.hasOwn(map, mngId) ? map[mngId] : undefined;
  }

  private set<N extends keyof Kept>(name: N, mngId: string, value: Kept[N]): void {
    this.map(name)[mngId] = value;
  }

  private map<N extends keyof Kept>(name: N): Record<string, Kept[N]> {
    const key = keyOf(name);
    if (!this.records.get(key)) this.records.put(key, {});
    return this.records.get<Record<string, Kept[N]>>(key)!;
  }
}
