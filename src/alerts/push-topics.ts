/** The names of the groups to which push messages are sent. */

/** Six parts of the world, by the hours that a phone's clock is ahead of UTC. */
export const WORLD_PARTS = [1, 2, 3, 4, 5, 6];
const PART_ENDS = [-10, -6, -2, 2, 7, 11];

/** The last hours before the date line belong to the first part. */
export function worldPart(hoursAhead: number): number {
  const passed = PART_ENDS.filter(end => hoursAhead > end).length;
  return (passed % WORLD_PARTS.length) + 1;
}

export const feedTopic = (language: string) => `lkh_feed_${language}`;
export const userTopic = (userId: string) => `usr_${userId}`;

/** Stories name topics of their own, and never join or leave one of the app's. */
export function isStoryTopic(topic: string, instance: string): boolean {
  const own = [userTopic(''), feedTopic(''), `${instance}_`];
  return /^[A-Za-z0-9_.-]{1,100}$/.test(topic) && !own.some(prefix => topic.startsWith(prefix));
}
