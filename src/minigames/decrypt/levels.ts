/** The levels of decrypt, what was won in them, and the look that the player has chosen. */
import { inject, Injectable } from '@angular/core';
import { ChosenLook, DeskLook } from '../frame/chosen-look';
import { fromText, LevelDocuments } from '../frame/level-documents';
import { LevelResults } from '../frame/level-stats';
import { TutorialMarks } from '../frame/tutorial-mark';
import type { DecryptLevel } from './rules';

/**
 * Turns stored documents into checked levels and ties results, tutorial mark and look to this
 * game's own keys. The wall and the chips are stored as text and are parsed before the checks,
 * which throw on a board that the rules could not play.
 */
const GAME = 'dc';

@Injectable({ providedIn: 'root' })
export class DecryptLevelsService extends LevelDocuments<DecryptLevel> {
  protected readonly collection = 'decrypt';

  protected read(id: string, stored: Record<string, unknown>): DecryptLevel {
    const level = {
      ...stored,
      id,
      codeWall: fromText(stored['codeWall']),
      dataGrid: fromText(stored['dataGrid']),
    } as DecryptLevel;
    const { codeWall, dataGrid, bufferSize } = level;
    // Written as a negation so that a missing count fails as well: undefined >= 1 is false, just
    // as 0 >= 1 is.
    if (!(bufferSize >= 1)) throw new Error('it has no slots');
    // Null and an empty text both count as gaps, so a wall made only of them is refused.
    if (!codeWall?.pattern?.some(row => row.some(Boolean))) throw new Error('its wall is empty');
    if (codeWall.pattern.some(row => row.length !== codeWall.cols)) throw new Error('a row does not fill its wall');
    // The first row sets the width that all others must have.
    if (!dataGrid?.pieces?.some(row => row.some(Boolean))) throw new Error('it has no chips');
    if (dataGrid.pieces.some(row => row.length !== dataGrid.pieces[0].length))
      throw new Error('a row of chips is short');
    return level;
  }
}

@Injectable({ providedIn: 'root' })
export class DecryptService extends LevelResults {
  private readonly tutorials = inject(TutorialMarks);
  protected readonly key = 'dc_stats';

  hasSeenTutorial(): Promise<boolean> {
    return this.tutorials.hasSeen(GAME);
  }

  markTutorialSeen(): Promise<void> {
    return this.tutorials.markSeen(GAME);
  }
}

@Injectable({ providedIn: 'root' })
export class DecryptThemeService extends ChosenLook {
  protected readonly key = 'dc_theme';
  protected readonly first: DeskLook = 'hack';
}
