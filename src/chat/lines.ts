/** The lines of the list: records of the engine in the order in which they were said, with what the screen adds to them. */
import { PlannedMessage } from '../engine/looking-ahead';
import { isSpoken } from '../engine/message-texts';
import { DecisionOption, Message, USER_CONTACT } from '../engine/story-format';

declare module '../engine/story-format' {
  interface Message {
    /** The story has come back to this line: it stands here now, unless it is said anew (`at`). */
    again?: { at?: number; place: number };
  }
}

/** What the screen knows of a line and the engine does not. It is gone with the screen. */
export interface LineMarks {
  /** It has just come in, and does so with a movement. */
  animated?: boolean;
  /** A copy from an earlier scene, which takes no taps. */
  staleHistory?: boolean;
  /** A decision whose options stand in the list, and whether one has been chosen since. */
  choice?: boolean;
  choiceMade?: boolean;
  /** The next line is by the same speaker. */
  avatarHidden?: boolean;
  /** The last line of its speaker. The keyboard stops at this picture and passes the earlier ones by. */
  isLatest?: boolean;
}

export interface Line extends Message, LineMarks {}

export type MarksById = ReadonlyMap<string, LineMarks>;

/** Between two places for lines that are said there is room for a thousand that the story comes back to. */
const BETWEEN = 0.001;

/** Everything that was said, in its order. */
export function saidLines(messages: readonly Message[]): Message[] {
  return messages.filter(({ sent }) => sent).sort((one, other) => placeOf(one) - placeOf(other));
}

/** Earlier lines to which the story comes back move to the end, once. Answers whether any did. */
export function moveToEnd(messages: readonly Message[], again: readonly PlannedMessage[]): boolean {
  let place = messages.reduce((last, message) => Math.max(last, message.sent ? placeOf(message) : 0), 0);
  let hasMoved = false;
  for (const { i, since = 0 } of again) {
    const message = messages.find(line => line.i === i);
    if (!message || placeOf(message) > since) continue;
    message.again = { at: message.at, place: (place += BETWEEN) };
    hasMoved = true;
  }
  return hasMoved;
}

/** Rows for the list. One that has not changed stays the same record, so that it is not drawn again. */
export function toLines(messages: readonly Message[], marks: MarksById, before: readonly Line[]): Line[] {
  const drawn = new Map(before.map(line => [line.i, line]));
  const latest = new Map(messages.map((message, index) => [voiceOf(message), index]));
  return messages.map((message, index) => {
    const speaker = speakerOf(message);
    const avatarHidden = speaker !== null && index + 1 < messages.length && speakerOf(messages[index + 1]) === speaker;
    const isLatest = latest.get(voiceOf(message)) === index;
    const line: Line = { ...message, avatarHidden, isLatest, ...marks.get(message.i) };
    const same = drawn.get(message.i);
    return same && isSame(same, line) ? same : line;
  });
}

/** Whose picture stands beside the line; null where there is none. */
function speakerOf(message: Message): string | null {
  const { c, frw, frwc } = message;
  return isSpoken(message) ? ((frw ? frwc?.i : c?.i) ?? null) : null;
}

/** Everybody who says something, or whom the player can answer for. */
export function speakersOf(messages: readonly Message[]): string[] {
  const speak = ({ d, p, c }: Message) => (d && Array.isArray(p) ? p.map(option => option.c) : [c]);
  return [...new Set(messages.flatMap(speak).flatMap(contact => contact?.i ?? []))];
}

/** The player has one, too. */
function voiceOf(message: Message): string | null {
  return message.d || !message.in ? USER_CONTACT : speakerOf(message);
}

/** What the player answered; a record keeps all that was on offer. */
export function chosenOption({ p, posI = 0 }: Message): DecisionOption | undefined {
  const options = Array.isArray(p) ? p : [];
  return options.length > 1 ? options[posI] : options[0];
}

function placeOf({ nr = 0, at, again }: Message): number {
  return again && again.at === at ? again.place : nr;
}

function isSame(one: Line, other: Line): boolean {
  const keys = Object.keys(one) as (keyof Line)[];
  return keys.length === Object.keys(other).length && keys.every(key => one[key] === other[key]);
}
