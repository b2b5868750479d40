/**
 * Finds how far guests have read a story on a device that somebody else has left, and in which reading. Each one has marks of
 * its own: where an account goes on in another one, they are told anew.
 */
import { STEP } from '../../engine/beats';
import { FeedRun, markOf, SceneMark } from '../../engine/feed-run';
import { belongsTo, furthestOf, Place, PLACE, placeOf } from '../../shell/variables/story-places';
import { countOf, VarValue } from '../../shell/variables/variable-values';
import { Values } from './left-here';

/** The story has marks, too, but its name holds no "_". */
const MARK_OF_CHAT = /^ech_(?:rpl_\d+_)?(?!rpl_)([^_]+_.+)_(?:std|cmp)$/;

export interface GuestReading {
  place: Place;
  /** By what was done in them. */
  chats: Record<SceneMark, readonly string[]>;
}

export function isMarkOfChat(key: string): boolean {
  return MARK_OF_CHAT.test(key);
}

/** Null if most of it was read by the player before them. */
export function readByGuests(id: string, now: Values, before: Values | null): GuestReading | null {
  const [is, was] = [now, before].map(side => placeOf(id, key => side?.get(key) ?? null));
  const isBegunHere = !furthestOf(was) || !isSameReading(is, was);
  // A single chat more must not lift anybody to where the player before them was.
  if (isBegunHere || furthestOf(is) > 2 * furthestOf(was)) return readingAt(id, is, now);
  if (!is.replay || is.replay === was.replay) return null;
  // They read once more what was read before them, from its start or from a later chapter.
  const chats = chatsOf(id, is, now);
  return 2 * STEP * chats.std.length > countOf(is.progress) ? { place: is, chats } : null;
}

/** How far somebody is who has these marks, also if they are reading the story once more. */
export function readingAt(id: string, is: Place, marks: Values): GuestReading {
  const place = { ...is, progress: furthestOf(is), replay: null };
  return { place, chats: chatsOf(id, place, marks) };
}

/** Whoever has opened the same chat as the account, and read it to its end, is further, too. */
export function isFurther(id: string, { place, chats }: GuestReading, own: Place, account: Values): boolean {
  const ahead = countOf(place.progress) - furthestOf(own);
  return ahead > 0 || (!ahead && chats.cmp.length > readingAt(id, own, account).chats.cmp.length);
}

export function isSameReading(one: Place, other: Place): boolean {
  return !comesAfter(one, other) && !comesAfter(other, one);
}

/** Where an account is that goes on where guests are: in their reading, unless it has begun a later one itself. */
export function placeTakenOver({ place }: GuestReading, own: Place): Place {
  const { progress, run, restarted } = place;
  return { ...own, ...(!comesAfter(own, place) && { run, restarted }), progress, replay: own.replay && false };
}

/** The marks by which an account that is at `place` knows these chats. */
export function marksAt(place: Place, { chats }: GuestReading): ReadonlyMap<string, VarValue> {
  const reading = countOf(place.run) && countOf(place.restarted);
  const marks = [
    ...chats.std.flatMap(chat => [markOf(chat, 'std'), ...(reading ? [markOf(chat, 'std', reading)] : [])]),
    ...chats.cmp.flatMap(chat => [markOf(chat, 'cmp'), markOf(chat, 'cmp', reading)]),
  ];
  return new Map(marks.map(key => [key, true]));
}

/** Whether the story was begun anew there, and not yet here. */
export function comesAfter(one: Place, other: Place): boolean {
  return (countOf(one.run) - countOf(other.run) || countOf(one.restarted) - countOf(other.restarted)) > 0;
}

/** What was begun and what was read to its end in the reading at `place`. */
function chatsOf(id: string, place: Place, held: Values): GuestReading['chats'] {
  const own = new Map(Object.entries(place).map(([part, value]) => [PLACE[part as keyof Place] + id, value]));
  const variable = (key: string) => (own.has(key) ? own.get(key)! : (held.get(key) ?? null));
  const run = new FeedRun(id, { variable, echo: () => undefined });
  const all = new Set([...held.keys()].flatMap(key => (belongsTo(id, key) && MARK_OF_CHAT.exec(key)?.[1]) || []));
  return { std: [...all].filter(chat => run.hasStarted(chat)), cmp: [...all].filter(chat => run.hasEnded(chat)) };
}
