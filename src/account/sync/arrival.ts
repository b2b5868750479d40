/**
 * What becomes of the variables on a device when a player comes to it:
 *
 * | what | stays or comes |
 * |---|---|
 * | what the account has heard elsewhere since the player was here | as the account has it |
 * | what guests have played here since the last player left | the player's from now on: new pages, answers, decisions and whole stories, as far as the account lacks them |
 * | a story that both have | goes on in its latest reading, where one of them is furthest, by the answers given there |
 * | what only this device has of the player | as they left it |
 * | anything else of the player before them | goes, but for the settings of the device |
 *
 * Who comes back, with only guests between, goes on where this device is: what has changed here is newer than what the
 * account has had from it.
 */
import { BALANCES, Gain } from '../../shell/variables/earnings';
import { isRecord, mergeRecords, RecordKey, withGuests } from '../../shell/variables/player-records';
import {
  belongsTo,
  differences,
  mergePlaces,
  PARTS,
  Place,
  PLACE,
  placeOf,
  storyOf,
} from '../../shell/variables/story-places';
import { countOf, VarValue } from '../../shell/variables/variable-values';
import {
  comesAfter,
  isFurther,
  isMarkOfChat,
  isSameReading,
  marksAt,
  placeTakenOver,
  readByGuests,
  readingAt,
} from './guest-reading';
import { Left, Values } from './left-here';

export interface Arrival {
  /** The account's copy. */
  found: Values;
  now: Values;
  /** What was here when the last player left; null when nobody has. */
  before: Values | null;
  /** What the player has left here themselves. */
  mine: Left | null;
  /** Only guests have been here since. */
  isBack: boolean;
  /** What a guest has won that an account pays only once. */
  won: readonly Gain[];
  /** Whether a guest has chosen the value for this device alone. */
  isHereAlone: (key: string) => boolean;
}

export interface Outcome {
  /** Undefined removes one. */
  values: Map<string, VarValue | undefined>;
  /** What the account is still to hear. Of records it says what the account has. */
  unsent: Map<string, VarValue>;
}

/**
 * Whether what guests have done in a story goes before what the account has, fills it up, or is of no use to it. Or all of the
 * story comes along in place of the account's: then with these marks of chats, in place of all that are here.
 */
type Share = 'first' | 'rest' | 'none' | ReadonlyMap<string, VarValue>;

export function arrive(arrival: Arrival): Outcome & { gains: Gain[] } {
  const { found, now, before, mine, isBack, won } = arrival;
  const outcome: Outcome = { values: new Map(isBack ? now : []), unsent: new Map() };
  const keys = new Set([...found.keys(), ...now.keys(), ...Object.keys(mine?.held ?? {})]);
  const shares = new Map<string, Share>();
  for (const id of new Set([...keys].flatMap(key => storyOf(key) ?? [])))
    shares.set(id, takePlace(arrival, id, outcome));
  for (const share of shares.values()) if (typeof share === 'object') for (const key of share.keys()) keys.add(key);
  const ids = [...shares.keys()];
  const by: Record<string, number> = {};
  for (const key of keys) {
    if (storyOf(key) !== null) continue;
    if (BALANCES.includes(key)) Object.assign(by, takeBalance(arrival, key, outcome));
    else if (isRecord(key)) takeRecord(arrival, key, outcome);
    else takePlain(arrival, key, shares.get(ids.find(id => belongsTo(id, key)) ?? '') ?? 'rest', outcome);
  }
  return { ...outcome, gains: before ? [{ by, once: [] }, ...won] : [] };
}

/** Answers what was won beside all that is paid only once. */
function takeBalance(
  { found, now, before, mine, isBack, won }: Arrival,
  key: string,
  { values, unsent }: Outcome,
): Record<string, number> {
  const isOwed = !!mine && key in mine.unsent;
  // Both may have the same tickets: the larger balance holds.
  if (!before || isOwed) unsent.set(key, true);
  if (!before) {
    values.set(key, now.get(key) ?? found.get(key));
    return {};
  }
  const wonOnce = won.reduce((sum, { by }) => sum + (by[key] ?? 0), 0);
  const gain = countOf(now.get(key)) - countOf(before.get(key)) - wonOnce;
  // What a guest has paid was the player's before them.
  const rest = isBack ? gain : Math.max(0, gain);
  const own = isOwed ? mine.held[key] : found.get(key);
  values.set(key, Math.max(0, countOf(own) + rest + wonOnce));
  return rest ? { [key]: rest } : {};
}

function takePlain(arrival: Arrival, key: string, share: Share, { values, unsent }: Outcome): void {
  const { found, now, before, mine, isBack, isHereAlone } = arrival;
  const isOwed = !!mine && key in mine.unsent;
  const heardLast = mine && (key in mine.inAccount ? mine.inAccount[key] : mine.held[key]);
  const isNews = !isOwed && found.has(key) && found.get(key) !== heardLast;
  const own = isNews ? found.get(key) : (mine?.held[key] ?? found.get(key));

  const isWhole = typeof share === 'object';
  const held = isWhole && isMarkOfChat(key) ? share.get(key) : now.get(key);
  const isGuests = held !== undefined && (isWhole || (share !== 'none' && held !== before?.get(key)));
  const isWanted = isWhole || share === 'first' || isCompared(key) || (isBack ? !isNews : own === undefined);
  const isSetting = key.startsWith('stt_');
  values.set(key, isGuests && isWanted ? held : (own ?? (isSetting ? held : undefined)));
  const isLacking = !!mine?.isLate && key in mine.held && !found.has(key);
  if (isGuests && isWanted ? !isHereAlone(key) : isOwed || isLacking) unsent.set(key, true);
}

/** How far the player is in this build of the game: the account takes only a larger one. */
function isCompared(key: string): boolean {
  return /^sys_[^_]+_prog$/.test(key);
}

function takePlace(arrival: Arrival, id: string, { values, unsent }: Outcome): Share {
  const { found, now, before, mine, isBack } = arrival;
  const [is, was, theirs] = [now, before, found].map(side => placeOf(id, key => side?.get(key) ?? null));
  const isOwed = (part: keyof typeof PLACE) => !!mine && PLACE[part] + id in mine.unsent;
  const isAnyOwed = PARTS.some(isOwed);
  if (isBack && (isAnyOwed || differences(id, is, was).length)) {
    unsent.set(PLACE.progress + id, true);
    if (isOwed('replay') || is.replay !== was.replay) unsent.set(PLACE.replay + id, true);
    return shareOfReturning(arrival, id, is, theirs);
  }
  const own = mergePlaces(
    placeOf(id, key => mine?.held[key] ?? null),
    theirs,
    isOwed('replay'),
  );
  const guests = isBack ? null : readByGuests(id, now, before);
  const account = () => new Map([...Object.entries(mine?.held ?? {}), ...found]);
  const isWhole = !!guests && isFurther(id, guests, own, account());
  const place = isWhole ? placeTakenOver(guests, own) : own;
  for (const part of PARTS) values.set(PLACE[part] + id, place[part] ?? undefined);
  if (isWhole || isAnyOwed) unsent.set(PLACE.progress + id, true);
  if (isWhole ? own.replay : isOwed('replay')) unsent.set(PLACE.replay + id, true);
  if (isBack) return shareOfReturning(arrival, id, is, theirs);
  if (isWhole) return marksAt(place, guests);
  return guests && !guests.place.replay && isSameReading(guests.place, own) ? 'rest' : 'none';
}

/** A story that was begun anew, here or elsewhere, goes by the answers given since; else by those of who is further. */
function shareOfReturning({ found, now }: Arrival, id: string, is: Place, theirs: Place): Share {
  if (comesAfter(is, theirs)) return new Map([...now].filter(([key]) => isMarkOfChat(key)));
  if (comesAfter(theirs, is)) return 'none';
  return isFurther(id, readingAt(id, is, now), theirs, found) ? 'first' : 'rest';
}

function takeRecord({ found, now, before, mine, isBack }: Arrival, key: RecordKey, { values, unsent }: Outcome): void {
  const [held, inAccount, was] = [now, found, before].map(side => side?.get(key) ?? null);
  const isOwed = !!mine && key in mine.unsent;
  const common = isOwed ? mine.unsent[key] : was;
  if (isBack && (isOwed || held !== was)) {
    unsent.set(key, common);
    return;
  }
  const own = isOwed ? mergeRecords(key, common, mine.held[key] ?? null, inAccount) : inAccount;
  const value = withGuests(key, own, was, held);
  values.set(key, value ?? undefined);
  if (value !== inAccount) unsent.set(key, inAccount);
}
