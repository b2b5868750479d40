/** The variables that tell what the player has done in each story, by the story's id. */
import { PLACE } from '../shell/variables/story-places';

/** How far the player is in a feed, or in a story of the community. */
export const progressKey = (storyId: string) => PLACE.progress + storyId;

/** When a feed was last played. */
export const playedKey = (storyId: string) => `sys_played_${storyId}`;

/** Tells the runs of a feed apart: each restart begins the next one. Times would not do, as the player may set the clock. */
export const runKey = (storyId: string) => PLACE.run + storyId;

/** When a feed was last begun anew. */
export const restartedKey = (storyId: string) => PLACE.restarted + storyId;

/** Since when the player reads a feed once more; false when they don't. */
export const replayKey = (storyId: string) => PLACE.replay + storyId;

/** How far the player was before that. */
export const reachedKey = (storyId: string) => PLACE.reached + storyId;

/** The episode of a series that was opened last, or the run of a story for two. */
export const lastUsedKey = (storyId: string) => `spinoff_${storyId}_lastUsed`;
