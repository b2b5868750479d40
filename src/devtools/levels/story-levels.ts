/** The levels that stories play in their waits. `content/levels/level-index.ts` lists them. */
import type { BrowserLevel } from './test-levels';

export interface MinigameLevelEntry {
  ty: string;
  id: string;
  /** The title of the series. */
  story: string;
  scene: string;
}

export interface StoryLevelGroup {
  story: string;
  levels: readonly BrowserLevel[];
}

/** Empty where the app was built without the list. */
export async function readStoryLevels(): Promise<readonly MinigameLevelEntry[]> {
  const response = await fetch('assets/json/minigame-levels.json', { cache: 'no-cache' });
  return response.ok ? response.json() : [];
}

export function byStory(entries: readonly MinigameLevelEntry[]): StoryLevelGroup[] {
  const stories = Map.groupBy(entries, ({ story }) => story);
  return [...stories].map(([story, levels]) => ({
    story,
    levels: levels.map(({ id, scene }) => ({ key: id, label: id, detail: `Scene ${scene}`, id })),
  }));
}
