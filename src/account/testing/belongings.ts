/**
 * What a player has read, decided, won and written, and what becomes of it as people play, come and go. By this a family is
 * judged: it knows nothing of how the app keeps all that.
 *
 * Where a step broke off, nobody knows how far it came. So there can be several ways how things stand, until one looks.
 */
import { CHATS } from './small-story';

export interface Belongings {
  tickets: number;
  badges: readonly string[];
  name: string | null;
  /** Titles in the scrapbook. */
  pages: readonly string[];
  /** The furthest chat of the story that was opened. */
  place: number;
  /** By chat that was read to its end. */
  answers: Answers;
}

type Answers = Readonly<Record<number, string | undefined>>;

/** What nobody sees counts, too. */
export interface Way extends Belongings {
  /** Differs each time that the story is begun anew. */
  reading: number;
  /** By chat, what was answered there, also if it has not come to its end. */
  said: Answers;
}

export type Change = (has: Way) => Way | readonly Way[];

export const NOTHING: Way = {
  ...{ tickets: 0, badges: [], name: null, pages: [] },
  ...{ place: 0, answers: {}, reading: 0, said: {} },
};
export const FOR_A_BADGE = 5;

export const wins =
  (tickets: number): Change =>
  has => ({ ...has, tickets: has.tickets + tickets });

/** Each badge is paid once, however often it is earned. */
export const earns =
  (...badges: readonly string[]): Change =>
  has => {
    const fresh = without(badges, has.badges);
    return { ...has, tickets: has.tickets + fresh.length * FOR_A_BADGE, badges: [...has.badges, ...fresh].sort() };
  };

export const isCalled =
  (name: string): Change =>
  has => ({ ...has, name });

export const writes =
  (...pages: readonly string[]): Change =>
  has => ({ ...has, pages: [...has.pages, ...pages].sort() });

export const beginsAnew =
  (reading: number): Change =>
  has => ({ ...has, reading, place: 0, answers: {}, said: {} });

/** Its answer is open again. */
export const beginsChatAnew =
  (chat: number): Change =>
  has => ({ ...has, answers: { ...has.answers, [chat]: undefined }, said: { ...has.said, [chat]: undefined } });

export const opens =
  (chat: number): Change =>
  has => ({ ...has, place: Math.max(has.place, chat) });

/** Whoever has answered on two devices that did not know of each other keeps one of the answers. */
export const says =
  (chat: number, answer: string): Change =>
  has => {
    const either = new Set([answer, has.said[chat] ?? answer]);
    return [...either].map(one => ({ ...has, said: { ...has.said, [chat]: one } }));
  };

export const ends =
  (chat: number): Change =>
  has => ({ ...has, answers: { ...has.answers, [chat]: has.said[chat] } });

/**
 * A player comes to where `now` stands, which `left` was when the last player went. What guests have made of it since then is
 * the next one's. `isBack` tells that the same player comes back.
 */
export function takesOver(left: Way, now: Way, isBack: boolean): Change {
  const badges = without(now.badges, left.badges);
  const won = now.tickets - left.tickets - badges.length * FOR_A_BADGE;
  const isTheirs = now.reading !== left.reading || now.place > 2 * left.place;
  const changes = [
    // Nobody owes what guests have spent of somebody else's.
    wins(isBack ? won : Math.max(won, 0)),
    earns(...badges),
    writes(...without(now.pages, left.pages)),
    (has: Way) => {
      const stories = isBack ? storiesOfOne(has, left, now) : isTheirs ? furtherStory(has, now) : [has];
      return stories.map(({ reading, place, answers, said }) => ({ ...has, reading, place, answers, said }));
    },
  ];
  return has => after([has], changes);
}

/** Who has read on two devices has read both, and a story that was begun anew is that. */
function storiesOfOne(own: Way, left: Way, now: Way): readonly Way[] {
  if (own.reading !== now.reading) {
    return [own, now].filter(({ reading }) => reading !== left.reading);
  }
  const both = { ...own, place: Math.max(own.place, now.place) };
  return CHATS.reduce<readonly Way[]>(
    (ways, chat) =>
      ways.flatMap(way => {
        const heldBy = ({ answers, said }: Way) => [answers[chat], said[chat]];
        const sides = [own, now].filter(side => !isSame(heldBy(side), heldBy(left)));
        return (sides.length ? sides : [own]).map(side => ({
          ...way,
          answers: { ...way.answers, [chat]: side.answers[chat] },
          said: { ...way.said, [chat]: side.said[chat] },
        }));
      }),
    [both],
  );
}

/** Guests' stories can also be the same as the player's: nobody has begun them anew. */
function furtherStory(own: Way, now: Way): readonly Way[] {
  if (now.place > own.place) return [now];
  return now.place === own.place ? [own, now, readBoth(own, now)] : [own, readBoth(own, now)];
}

function readBoth(one: Way, other: Way): Way {
  const place = Math.max(one.place, other.place);
  return { ...one, place, answers: { ...other.answers, ...one.answers }, said: { ...other.said, ...one.said } };
}

/** All ways how things may stand then. */
export function after(ways: readonly Way[], changes: readonly Change[]): Way[] {
  const all = changes.reduce<readonly Way[]>((before, change) => before.flatMap(change), ways);
  return [...new Map(all.map(way => [JSON.stringify(way), way])).values()];
}

function isSame(one: unknown, other: unknown): boolean {
  return JSON.stringify(one) === JSON.stringify(other);
}

function without(all: readonly string[], some: readonly string[]): string[] {
  return all.filter(one => !some.includes(one));
}
