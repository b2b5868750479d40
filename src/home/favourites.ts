/** Which applets stand at the foot of the screen: the player's habits decide, and the player's own order. */
import { Applet } from './applets';

export interface LastUsedIcon {
  id: string;
  /** The last use. */
  timestamp: number;
}

export const FAVOURITES = 4;
const REMEMBERED = 10;
const DEFAULTS = ['kst', 'feed', 'socials', 'radio'];

export function defaultUses(now: number): LastUsedIcon[] {
  return DEFAULTS.map((id, place) => ({ id, timestamp: now - place * 1_000 }));
}

/** The first entries, without those that may not stand there; the defaults fill up. */
export function favouritesOf(uses: readonly LastUsedIcon[], applets: readonly Applet[]): string[] {
  const may = (id: string) => applets.some(applet => applet.id === id && applet.canBeFavorite);
  const used = uses.slice(0, FAVOURITES).map(({ id }) => id);
  return [...new Set([...used, ...DEFAULTS])].filter(may).slice(0, FAVOURITES);
}

/** A favourite keeps its place; a newcomer takes that of the favourite that was not used for longest. */
export function afterUse(remembered: readonly LastUsedIcon[], id: string, now: number): LastUsedIcon[] {
  // A clock that was ahead would hold their places until its time comes.
  const uses = remembered.map(use => ({ ...use, timestamp: Math.min(use.timestamp, now - 1) }));
  const first = uses.slice(0, FAVOURITES);
  if (first.some(use => use.id === id)) return uses.map(use => (use.id === id ? { id, timestamp: now } : use));

  const oldest = first.reduce((found, use, place) => (use.timestamp < first[found].timestamp ? place : found), 0);
  const others = uses.filter(use => use.id !== id);
  return others.length < FAVOURITES
    ? [{ id, timestamp: now }, ...others]
    : others.with(oldest, { id, timestamp: now }).slice(0, REMEMBERED);
}

/** Changes places only: who makes way for the next newcomer still follows the last uses. */
export function inOrder(uses: readonly LastUsedIcon[], ids: readonly string[], now: number): LastUsedIcon[] {
  const moved = ids.map((id, place) => uses.find(use => use.id === id) ?? { id, timestamp: now - place });
  return [...moved, ...uses.filter(use => !ids.includes(use.id))].slice(0, REMEMBERED);
}
