/** The levels of signal flow, what was won in them, and the look that the player has chosen. */
import { inject, Injectable } from '@angular/core';
import { ChosenLook, DeskLook } from '../frame/chosen-look';
import { fromText, LevelDocuments } from '../frame/level-documents';
import { LevelResults } from '../frame/level-stats';
import { initializeGameState, SignalFlowLevel, SignalFlowPhase } from './rules';

const UNLOCKED = 'sf_unlocked';
const SAVED_GAME = 'sf_save';

@Injectable({ providedIn: 'root' })
export class SignalFlowLevelsService extends LevelDocuments<SignalFlowLevel> {
  protected readonly collection = 'signal-flow';

  /**
   * Turns a stored document into a level or throws. The cast checks nothing by itself, so the
   * conditions after it are what the rest of the game relies on. The game page treats a level that
   * cannot be found as missing.
   */
  protected read(id: string, stored: Record<string, unknown>): SignalFlowLevel {
    const level = {
      ...stored,
      id,
      tiles: fromText(stored['tiles']),
      solution: fromText(stored['solution']),
      sources: fromText(stored['sources']),
      targets: fromText(stored['targets']),
    } as SignalFlowLevel;
    const { cols, rows, tiles, sources, targets } = level;
    // Written as a negation so that a missing size fails too, since comparing undefined with 0 is
    // false. A grid of 2 by 3 needs exactly 6 tiles.
    if (!(cols > 0 && rows > 0) || tiles?.length !== cols * rows) throw new Error('its tiles do not fill the grid');
    const isInside = ({ row, col }: { row: number; col: number }) => row >= 0 && row < rows && col >= 0 && col < cols;
    // The board looks up the tile of each source and target without asking whether it exists.
    if (![...sources, ...targets].every(isInside)) throw new Error('a source or target lies outside');
    if (!tiles.every(tile => Array.isArray(tile.sides))) throw new Error('a tile has no sides');
    // Comes last, when the grid is known to be filled. The page ignores taps in a complete state,
    // so such a level could never be won.
    if (initializeGameState(level).phase === SignalFlowPhase.COMPLETE) throw new Error('it begins solved');
    return level;
  }
}

@Injectable({ providedIn: 'root' })
export class SfService extends LevelResults {
  private readonly levels = inject(SignalFlowLevelsService);
  protected readonly key = 'sf_stats';

  /** Every level is open to everybody. */
  async getUnlockedLevels(): Promise<string[]> {
    // The list is read from what has been loaded, so the loading has to finish first.
    await this.levels.loadLevels();
    return this.levels.getAllLevels().map(({ id }) => id);
  }

  async unlockLevel(levelId: string): Promise<void> {
    const unlocked = await this.getUnlockedLevels();
    if (!unlocked.includes(levelId)) await this.store.set(UNLOCKED, [...unlocked, levelId]);
  }

  clearSavedGame(): Promise<void> {
    return this.store.remove(SAVED_GAME);
  }
}

@Injectable({ providedIn: 'root' })
export class SignalFlowThemeService extends ChosenLook {
  protected readonly key = 'sf_theme';
  protected readonly first: DeskLook = 'radio';
}
