/** Badges and their rewards. */
import { Injectable } from '@angular/core';

export interface AchievementBadge {
  /** The story variable that accomplishes it, and the name of its picture. */
  id: string;
  /** Title. */
  t: string;
  /** Description. */
  d?: string;
  /** How to accomplish it. */
  ins?: string;
  /** How much claiming pays: tickets, or nutrition when `nutrew` is set. */
  r?: number;
  nutrew?: boolean;

  /** Worked out while the game runs, never stored. */
  accomplished?: boolean;
  rewarded?: boolean;
}

export interface AchievementRow {
  achs: AchievementBadge[];
}

export interface AchievementGroup {
  id: string;
  /** Title. */
  t: string;
  rows: AchievementRow[];
  /** Worked out while the game runs: every badge of the groups before it has been claimed. */
  active?: boolean;
}

@Injectable({ providedIn: 'root' })
export class AchievementsService {
  async claimReward(
    _group: AchievementGroup,
    _row: AchievementRow,
    _badge: AchievementBadge,
    _setId: string,
  ): Promise<string | undefined> {
    return undefined;
  }
}
