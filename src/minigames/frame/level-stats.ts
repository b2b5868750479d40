/** What the player has won in a game that has a menu of levels: the best of each, and how much was played in all. */
import { inject } from '@angular/core';
import { oneAfterAnother } from '../../kit/one-after-another';
import { KeyValueStore } from '../../platform/key-value-store';

export interface LevelStats {
  levelsCompleted: number;
  totalMoves: number;
  /** Seconds. */
  totalTimePlayed: number;
  bestScores: Record<string, number>;
  starsEarned: Record<string, number>;
}

export abstract class LevelResults {
  protected readonly store = inject(KeyValueStore);
  protected abstract readonly key: string;
  private readonly inTurn = oneAfterAnother();

  async getStats(): Promise<LevelStats> {
    const none = { levelsCompleted: 0, totalMoves: 0, totalTimePlayed: 0, bestScores: {}, starsEarned: {} };
    return { ...none, ...(await this.store.get<Partial<LevelStats>>(this.key)) };
  }

  /** Of a run that was won. */
  updateLevelScore(levelId: string, score: number, stars: number, moves: number, seconds: number): Promise<void> {
    return this.inTurn(async () => {
      const { levelsCompleted, totalMoves, totalTimePlayed, bestScores, starsEarned } = await this.getStats();
      const best = bestScores[levelId] ?? 0;
      await this.store.set(this.key, {
        levelsCompleted: levelsCompleted + (best ? 0 : 1),
        totalMoves: totalMoves + moves,
        totalTimePlayed: totalTimePlayed + seconds,
        bestScores: { ...bestScores, [levelId]: Math.max(best, score) },
        starsEarned: { ...starsEarned, [levelId]: Math.max(starsEarned[levelId] ?? 0, stars) },
      } satisfies LevelStats);
    });
  }
}
