/** Levels to try a game with: all that lie in its collection, or a sample of each kind. */
import type { Injector } from '@angular/core';
import { DIFFICULTIES, type Difficulty } from '../../minigames/frame/level-id';

/**
 * One row in the list of levels. `key` identifies the row and its stored result, `id` goes to the
 * game, and the two may differ.
 */
export interface BrowserLevel {
  /** Its own within a list. */
  key: string;
  label: string;
  detail: string;
  /** What the game is given; some are made anew for each play. */
  id: string | (() => string);
  /**
   * Needed only for games whose list is filtered by difficulty, as the flicker levels are.
   */
  difficulty?: Difficulty;
}

export const DIFFICULTY_LABELS: Readonly<Record<Difficulty, string>> = {
  easy: 'Easy',
  medium: 'Medium',
  hard: 'Hard',
  veryhard: 'Very hard',
  nightmare: 'Nightmare',
};

/**
 * The service is imported only when the list is asked for, which keeps the game's code out of the
 * page's own chunk. `loadLevels` must finish before `getAllLevels` is called; the next two
 * functions work the same way.
 */
export async function decryptLevels(injector: Injector): Promise<BrowserLevel[]> {
  const { DecryptLevelsService } = await import('../../minigames/decrypt/levels');
  const levels = injector.get(DecryptLevelsService);
  await levels.loadLevels();
  return levels
    .getAllLevels()
    .map(({ id, name, difficulty }) => stored(id, name, difficulty && `difficulty ${difficulty}`));
}

export async function signalFlowLevels(injector: Injector): Promise<BrowserLevel[]> {
  const { SignalFlowLevelsService } = await import('../../minigames/signal-flow/levels');
  const levels = injector.get(SignalFlowLevelsService);
  await levels.loadLevels();
  // A level of difficulty 2 with 5 columns and 4 rows gets the detail "2 · 5×4".
  return levels.getAllLevels().map(({ id, difficulty, cols, rows }) => stored(id, difficulty, `${cols}×${rows}`));
}

export async function hiddenObjectLevels(injector: Injector): Promise<BrowserLevel[]> {
  const { HiddenObjectScenesService } = await import('../../minigames/hidden-object/scenes');
  const scenes = injector.get(HiddenObjectScenesService);
  await scenes.loadScenes();
  return scenes.getAllScenes().map(({ id, name, status }) => stored(id, name, status));
}

/**
 * Serves collections in which the id is key, label and id at once. Empty details are dropped
 * before joining, so a level without a name shows no stray dot.
 */
function stored(id: string, ...details: unknown[]): BrowserLevel {
  return { key: id, label: id, detail: details.filter(Boolean).join(' · '), id };
}

/**
 * The details are written by hand beside ids that carry the same numbers: "3×4, 2 minutes" belongs
 * to `grid3x4` and `time120`. Change both together, or the row promises another game than it
 * opens.
 */
export const MEMORY_LEVELS = samples({
  veryeasy: ['3×4, 2 minutes, 3 to keep', 'test_0000_memory_clues_time120_grid3x4_goal3_pins3_1'],
  easy: ['4×4, 2 minutes', 'test_0000_memory_clues_time120_grid4x4_1'],
  medium: ['5×6, 90 seconds', 'test_0000_memory_clues_time90_grid5x6_1'],
  hard: ['6×7, 60 seconds, two chains', 'test_0000_memory_clues_forensics_time60_grid6x7_1'],
});

export const SEQUENCE_LEVELS = samples({
  veryeasy: ['3×3, 2 rounds, 3 misses', 'test_0000_grid3x3_rounds2_start2_time90_miss3_tempo700_1'],
  easy: ['3×3, 3 rounds, 3 misses', 'test_0000_grid3x3_rounds3_start2_time90_miss3_1'],
  medium: ['3×4, 4 rounds, 2 misses', 'test_0000_grid3x4_rounds4_start3_time60_miss2_1'],
  hard: ['4×4, 6 rounds, 1 miss', 'test_0000_grid4x4_rounds6_start4_time60_miss1_1'],
});

function samples(levels: Record<string, readonly [detail: string, id: string]>): BrowserLevel[] {
  // "veryeasy" is not among the difficulties, so its label is added here. A key found in neither
  // place would read "undefined sample".
  const labels: Record<string, string> = { ...DIFFICULTY_LABELS, veryeasy: 'Very easy' };
  return Object.entries(levels).map(([key, [detail, id]]) => ({ key, label: `${labels[key]} sample`, detail, id }));
}

export const MERGE_LEVELS: readonly BrowserLevel[] = [
  { key: 'free', label: 'Free play', detail: 'No level, play as long as you like', id: '' },
];

/**
 * Each symbol appears once per difficulty, so the key needs both: 2 difficulties and 3 symbols
 * make 6 rows. With one difficulty filtered, the rows keep the order of the tiers.
 */
export async function flickerLevels(): Promise<BrowserLevel[]> {
  const { SYMBOL_TIERS } = await import('../../minigames/flicker/symbols');
  return DIFFICULTIES.flatMap(difficulty =>
    Object.entries(SYMBOL_TIERS).flatMap(([tier, symbols]) =>
      symbols.map(symbol => ({
        key: `${symbol}_${difficulty}`,
        label: symbol,
        detail: tier,
        id: `test_flicker_${symbol}_${difficulty}_1`,
        difficulty,
      })),
    ),
  );
}

export async function gridResetLevels(): Promise<BrowserLevel[]> {
  const { PRESETS } = await import('../../minigames/grid-reset/rules');
  return DIFFICULTIES.map(difficulty => {
    const { size, moves } = PRESETS[difficulty];
    return {
      key: difficulty,
      label: DIFFICULTY_LABELS[difficulty],
      detail: `${size}×${size}, ${moves} moves, a new board every time`,
      // Takes up to four base-36 characters after "0." and fills short ones with zeros: 0.5 is
      // "0.i" in base 36 and gives "i000". As a function it runs again for each play, hence the
      // new board.
      id: () => `test_0000_reset_${difficulty}_s${Math.random().toString(36).slice(2, 6).padEnd(4, '0')}`,
    };
  });
}

/**
 * Unlike the grid reset levels, these have fixed ids, so every play of a row opens the same id.
 */
export async function lockOnLevels(): Promise<BrowserLevel[]> {
  const { PRESETS } = await import('../../minigames/lock-on/rules');
  return DIFFICULTIES.map(difficulty => ({
    key: difficulty,
    label: DIFFICULTY_LABELS[difficulty],
    detail: `${PRESETS[difficulty].rings} rings`,
    id: `test_lockon_${difficulty}_1`,
  }));
}

/**
 * Rows are grouped by photo first and difficulty second. The photo's name is in the label because
 * the same difficulties return for every photo.
 */
export async function secondLookLevels(): Promise<BrowserLevel[]> {
  const { PHOTOS } = await import('../../minigames/second-look/photos');
  const { changesFor, PRESETS } = await import('../../minigames/second-look/rules');
  return Object.keys(PHOTOS).flatMap(photo =>
    DIFFICULTIES.map(difficulty => {
      const { flips, peek } = PRESETS[difficulty];
      return {
        key: `${photo}_${difficulty}`,
        label: `${DIFFICULTY_LABELS[difficulty]} (${photo})`,
        detail: `${changesFor(difficulty)} changes, ${flips} flips, ${peek} s each`,
        id: `test_secondlook_${photo}_${difficulty}_1`,
      };
    }),
  );
}
