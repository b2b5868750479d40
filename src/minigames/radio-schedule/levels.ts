/** The levels of the radio schedule, and what was won in them. */
import { Injectable } from '@angular/core';
import { fromText, LevelDocuments } from '../frame/level-documents';
import { LevelResults } from '../frame/level-stats';
import type { RadioScheduleLevel } from './rules';

@Injectable({ providedIn: 'root' })
export class RadioScheduleLevelsService extends LevelDocuments<RadioScheduleLevel> {
  protected readonly collection = 'radio-schedule';

  /**
   * Turns a stored document into a playable level, or throws with the reason. The id comes after
   * the spread, so it wins over one inside the document.
   */
  protected read(id: string, stored: Record<string, unknown>): RadioScheduleLevel {
    const level = {
      ...stored,
      id,
      fixed: fromText(stored['fixed']),
      pieces: fromText(stored['pieces']),
    } as RadioScheduleLevel;
    // Written as a negation so that a missing or non-numeric size is refused too, as comparisons
    // with undefined or NaN are false.
    if (!(level.cols > 0 && level.rows > 0)) throw new Error('it has no board');
    if (!Array.isArray(level.fixed) || !Array.isArray(level.pieces)) throw new Error('it lacks its segments');
    if (!level.fixed.every(({ cells }) => Array.isArray(cells))) throw new Error('a fixed segment has no cells');
    // The game page checks for completion only after a piece is placed, so a level without pieces
    // could never end.
    if (!level.pieces.length) throw new Error('nothing is left to be placed');
    return level;
  }
}

@Injectable({ providedIn: 'root' })
export class RsService extends LevelResults {
  protected readonly key = 'rs_stats';
}
