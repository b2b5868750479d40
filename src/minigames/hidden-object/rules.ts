/** What is looked for at the moment, and whether a tap has found it. */
import type { Place } from '../frame/crosshair';
import type { Chance } from '../frame/seeds';
import type { HiddenObjectItem, HiddenObjectScene } from './scene';

export const MAX_TARGETS = 3;
/** A tap may miss the middle by so many radii. */
const REACH = 2;

/** Something to look for, and on which picture it is. */
export interface HoTarget {
  imageId: string;
  imageIndex: number;
  object: HiddenObjectItem;
}

export type Slots = readonly (HoTarget | null)[];

export function targetsOf({ images }: HiddenObjectScene): HoTarget[] {
  return images.flatMap(({ id, objects }, imageIndex) => objects.map(object => ({ imageId: id, imageIndex, object })));
}

/** Fills the empty slots from what is left, as long as there is something. */
export function fillSlots(slots: Slots, left: readonly HoTarget[], chance: Chance): Slots {
  const pool = left.filter(target => !slots.includes(target));
  return slots.map(target => target ?? pool.splice(Math.floor(chance() * pool.length), 1).at(0) ?? null);
}

/** What a tap finds; of several things within its reach the first one. */
export function detectHit(objects: readonly HiddenObjectItem[], tap: Place): HiddenObjectItem | null {
  return objects.find(({ x, y, radius }) => Math.hypot(tap.x - x, tap.y - y) <= REACH * radius) ?? null;
}
