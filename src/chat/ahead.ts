/**
 * What is still to come in a scene, and what the clock says of it. Everything here follows from the times that the
 * engine has planned, so a phone that slept for hours wakes up right.
 */
import { ContinueResult, isEnd, isMessage, PlannedMessage } from '../engine/looking-ahead';
import { LOG_CONTACT, Message } from '../engine/story-format';

export interface SceneEnd {
  at: number;
  /** The player has skipped the wait before it. */
  isSkipped?: boolean;
}

export interface Ahead {
  /** Lines that wait for their time, or for their turn to be shown; by their ids. */
  lines: ReadonlyMap<string, PlannedMessage>;
  /** Lines that were said before, and to which the story comes back. */
  again: readonly PlannedMessage[];
  decisions: readonly PlannedMessage[];
  end: SceneEnd | null;
}

export type ChatState = 'none' | 'typing' | 'incoming' | 'waiting' | 'decision' | 'completed' | 'partner';

/** What the next lines look like from here. */
export interface Outlook {
  state: 'typing' | 'incoming' | 'waiting' | null;
  typing_contactName: string;
  typingIsTextMessage: boolean;
  /** Until the next line, while the player waits for it and nothing is on its way. */
  waitMs: number | null;
}

export const NOTHING_AHEAD: Ahead = { lines: new Map(), again: [], decisions: [], end: null };

/** What comes sooner is on its way; for the rest the player waits. */
const NEAR_MS = 45_000;

/** `inTurn`: lines that were delivered in the background and are still to be shown. */
export function aheadOf(plan: ContinueResult, inTurn: readonly PlannedMessage[] = []): Ahead {
  const messages = plan.filter(isMessage);
  const lines = [...inTurn, ...messages.filter(({ d, sent }) => !d && !sent)];
  return {
    lines: new Map(lines.map(line => [line.i, line])),
    again: messages.filter(({ d, sent }) => !d && sent),
    decisions: messages.filter(({ d }) => d),
    end: plan.find(isEnd) ?? null,
  };
}

export function isEmpty({ lines, decisions, end }: Ahead): boolean {
  return !lines.size && !decisions.length && !end;
}

export function withoutLine(ahead: Ahead, id: string): Ahead {
  const lines = new Map(ahead.lines);
  lines.delete(id);
  return { ...ahead, lines };
}

/** As far as the chat is left: what was delivered needs no showing. */
export function unsaid(ahead: Ahead, messages: readonly Message[]): Ahead {
  const said = new Set(messages.filter(({ sent }) => sent).map(({ i }) => i));
  return { ...ahead, lines: new Map([...ahead.lines].filter(([id]) => !said.has(id))) };
}

/** Waiting lines come earlier now, and with them what stands behind. */
export function broughtForward(ahead: Ahead, moved: readonly PlannedMessage[]): Ahead {
  const known = moved.filter(({ i }) => ahead.lines.has(i));
  if (!known.length) return ahead;
  const lines = new Map([...ahead.lines, ...known.map(line => [line.i, line] as const)]);
  const byMs = ahead.lines.get(known[0].i)!.at - known[0].at;
  const sooner = (message: PlannedMessage) => ({ ...message, at: message.at - byMs });
  return {
    lines,
    again: ahead.again.map(sooner),
    decisions: ahead.decisions.map(sooner),
    end: ahead.end && { at: Math.max(...[...lines.values()].map(({ at }) => at)), isSkipped: true },
  };
}

export function dueLine({ lines }: Ahead, now: number): PlannedMessage | null {
  const due = [...lines.values()].filter(({ at }) => at <= now);
  return due.length ? due.reduce((next, line) => (line.at < next.at ? line : next)) : null;
}

/** A decision waits until every line before it has been shown. */
export function dueDecision({ lines, decisions }: Ahead, now: number): PlannedMessage | null {
  return decisions.find(({ at }) => isNext(at, lines, now)) ?? null;
}

export function dueAgain({ lines, again }: Ahead, now: number): readonly PlannedMessage[] {
  return again.filter(({ at }) => isNext(at, lines, now));
}

/** A scene ends when nothing can come any more. */
export function dueEnd({ lines, decisions, end }: Ahead, now: number): SceneEnd | null {
  return end && end.at <= now && !lines.size && !decisions.length ? end : null;
}

export function outlookOf({ lines }: Ahead, now: number): Outlook {
  const next = [...lines.values()].sort((one, other) => one.at - other.at);
  // Lines of the player and of nobody come without a sign.
  const typist = next.find(line => line.in && line.c?.n && line.startTyping <= now && line.startTyping < line.at);
  const far = next.find(({ at }) => at - now > NEAR_MS);
  const isNear = next.length > 0 && next[0] !== far;
  const state = typist ? 'typing' : isNear ? 'incoming' : far ? 'waiting' : null;
  return {
    state,
    typing_contactName: typist?.c?.n ?? '',
    typingIsTextMessage: !!typist && typist.stt === true && typist.c?.i !== LOG_CONTACT,
    waitMs: state === 'waiting' ? far!.at - now : null,
  };
}

function isNext(at: number, lines: Ahead['lines'], now: number): boolean {
  return at <= now && [...lines.values()].every(line => line.at > at);
}

/** Minutes and seconds, each with two digits or more. */
export function countdown(ms: number): readonly [minutes: string, seconds: string] {
  const seconds = Math.floor(ms / 1_000);
  return [Math.floor(seconds / 60), seconds % 60].map(part => String(part).padStart(2, '0')) as [string, string];
}
