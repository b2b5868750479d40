/** Remembers on this phone which levels a maker has won and lost. */
import type { MinigameOutcome } from '../../minigames/frame/minigame-page';

export type Results = Readonly<Record<string, MinigameOutcome['outcome']>>;

const KEY = 'minigame_levels_results';

export function readResults(): Results {
  try {
    return { ...JSON.parse(localStorage.getItem(KEY) ?? '{}') };
  } catch {
    return {};
  }
}

/** Where nothing can be stored, the marks last as long as the screen. */
export function writeResults(results: Results): void {
  try {
    localStorage.setItem(KEY, JSON.stringify(results));
  } catch (error) {
    console.warn('[minigame levels] results', error);
  }
}
