/** The badges of a story world, and what the player's variables say about them. */

export interface AchievementBadge {
  /** The story variable that accomplishes it, and the name of its picture. */
  id: string;
  /** Title. */
  t: string;
  /** Description. */
  d?: string;
  /** How to accomplish it. */
  ins?: string;
  /** The progress of the main story that accomplishes it, in place of a variable. */
  prog?: number;
  /** How much claiming pays: tickets, or nutrition when `nutrew` is set. */
  r?: number;
  nutrew?: boolean;
  /** A tutorial that shows how to accomplish it. */
  tutId?: string;

  /** Worked out while the game runs, never stored. */
  accomplished?: boolean;
  rewarded?: boolean;
  expanded?: boolean;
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
  /** The badge whose panel is open, or "collapsed". */
  accordion?: string;
}

export interface Known {
  holds(variable: string): boolean;
  /** In the main story. */
  progress: number;
}

/** Episodes that accomplish a badge as soon as they have begun. */
const BEGUN: Readonly<Record<string, string>> = {
  ach_mirefall: 'ha1_std',
  ach_driftglass: 'glz1_std',
  ach_blightmoor: 'ha2_std',
};

export const rewardOf = ({ id }: { id: string }) => `rew_${id}`;
export const badgesOf = ({ rows }: AchievementGroup) => rows.flatMap(({ achs }) => achs);
export const isFinished = (group: AchievementGroup) =>
  badgesOf(group).every(badge => badge.accomplished && badge.rewarded);

/** All that `markBadges` asks for. */
export function variablesOf(groups: readonly AchievementGroup[]): string[] {
  const badges = groups.flatMap(badgesOf);
  return [
    ...groups.map(rewardOf),
    ...badges.flatMap(badge => [badge.id, rewardOf(badge), BEGUN[badge.id] ?? []].flat()),
  ];
}

/**
 * Marks what is open, accomplished and claimed, and takes no mark away. A group opens once all before it are finished.
 * Answers the group to show, and the variables that have become true.
 */
export function markBadges(
  groups: readonly AchievementGroup[],
  { holds, progress }: Known,
): { show: AchievementGroup | null; found: string[]; finished: string[] } {
  const found: string[] = [];
  const finished: string[] = [];
  let show: AchievementGroup | null = null;
  for (const group of groups) {
    group.active = true;
    const badges = badgesOf(group);
    if (holds(rewardOf(group))) {
      for (const badge of badges) badge.accomplished = badge.rewarded = true;
      show = group;
      continue;
    }
    show ??= group;
    for (const badge of badges) {
      const begun = BEGUN[badge.id];
      if (badge.prog === undefined ? holds(badge.id) : progress >= badge.prog) {
        badge.accomplished = true;
      } else if (begun && holds(begun)) {
        badge.accomplished = true;
        found.push(badge.id);
      }
      if (holds(rewardOf(badge))) badge.accomplished = badge.rewarded = true;
    }
    if (!badges.every(badge => holds(rewardOf(badge)))) return { show: group, found, finished };
    finished.push(rewardOf(group));
  }
  return { show, found, finished };
}

/** For pictures of the game: a third of the badges locked, a third earned, the rest claimed. Answers how to undo it. */
export function shuffleMarks(groups: readonly AchievementGroup[], chance: () => number): () => void {
  const badges = groups
    .flatMap(badgesOf)
    .map(badge => ({ badge, place: chance() }))
    .sort((one, other) => one.place - other.place)
    .map(({ badge }) => badge);
  const before = badges.map(({ accomplished, rewarded }) => ({ accomplished, rewarded }));
  const third = Math.floor(badges.length / 3);
  const rest = badges.length % 3;
  const lockedTo = third + (rest > 0 ? 1 : 0);
  const earnedTo = lockedTo + third + (rest > 1 ? 1 : 0);
  for (const group of groups) group.active = true;
  badges.forEach((badge, place) => {
    badge.accomplished = place >= lockedTo;
    badge.rewarded = place >= earnedTo;
  });
  return () => badges.forEach((badge, place) => Object.assign(badge, before[place]));
}
