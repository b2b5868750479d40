/**
 * Where a player is in a story, as two phones see it. Nobody falls back by what the other phone has not heard yet: only a
 * story that was begun anew, or that is read once more, lowers the progress, and both leave a mark beside it.
 */
import { countOf, VarValue } from './variable-values';

/** Begins the name of the variable that tells how far the player is in a story. */
export const PROGRESS = 'sys_prog_';

/** By what they tell, how the names of a story's variables begin. */
export const PLACE = {
  progress: PROGRESS,
  /** Each restart begins the next run. */
  run: 'sys_run_',
  restarted: 'sys_restarted_',
  /** Since when the story is read once more; false when it is not. */
  replay: 'sys_replay_',
  /** How far the player was before that. */
  reached: 'sys_realProg_',
};

export type Place = Record<keyof typeof PLACE, VarValue>;

export const PARTS = Object.keys(PLACE) as (keyof Place)[];

/** The story whose place a variable belongs to. */
export function storyOf(key: string): string | null {
  const prefix = Object.values(PLACE).find(start => key.startsWith(start) && key.length > start.length);
  return prefix ? key.slice(prefix.length) : null;
}

/** Whether a story has set the variable, or it marks one of its scenes as played. */
export function belongsTo(storyId: string, key: string): boolean {
  return key.startsWith(`${storyId}_`) || (/^(ech|scn|prj)_/.test(key) && key.includes(`_${storyId}_`));
}

export function placeOf(storyId: string, read: (key: string) => VarValue): Place {
  return Object.fromEntries(PARTS.map(part => [part, read(PLACE[part] + storyId)])) as Place;
}

/** The variables in which two places differ, as the first one has them. */
export function differences(storyId: string, place: Place, other: Place): (readonly [key: string, value: VarValue])[] {
  return PARTS.filter(part => place[part] !== other[part] && place[part] !== null).map(
    part => [PLACE[part] + storyId, place[part]] as const,
  );
}

/** `isReplayOurs` tells that a second reading was begun or ended here, and the other side does not know yet. */
export function mergePlaces(ours: Place, theirs: Place, isReplayOurs: boolean): Place {
  const later = countOf(ours.run) - countOf(theirs.run) || countOf(ours.restarted) - countOf(theirs.restarted);
  if (later) return later > 0 ? ours : theirs;

  const furthest = Math.max(furthestOf(ours), furthestOf(theirs));
  if (countOf(ours.replay) === countOf(theirs.replay)) {
    const progress = larger(ours.progress, theirs.progress);
    return { ...theirs, progress, replay: theirs.replay ?? ours.replay, reached: larger(ours.reached, theirs.reached) };
  }
  const newer = isReplayOurs ? ours : theirs;
  return newer.replay ? { ...newer, reached: furthest } : { ...newer, progress: furthest };
}

export function furthestOf({ progress, replay, reached }: Place): number {
  return Math.max(countOf(progress), replay ? countOf(reached) : 0);
}

function larger(one: VarValue, other: VarValue): VarValue {
  return countOf(one) > countOf(other) ? one : (other ?? one);
}
