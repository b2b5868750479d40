/** When a line arrives: its author's pause, the time to read the line before, and the time to type. */
import { LOG_CONTACT, Message } from './story-format';

export interface Pace {
  /** Divides every pause. */
  pauseFactor: number;
  /** How long minigames hold the story; null while there are none. */
  gateHours: number | null;
}

export interface Times {
  /** When the line is due (ms). */
  at: number;
  startTyping: number;
  /** How long it waits for its time at most (ms). */
  wait?: number;
  /** Minigames hold the pause before the line. */
  gate?: boolean;
}

const MINUTE_MS = 60_000;
const HOUR_MS = 3_600_000;
const SECOND_MS = 1_000;
const READ_CHARACTERS_PER_SECOND = 35;
const TYPED_CHARACTERS_PER_SECOND = 50;
const SHORTEST_PAUSE_MS = 1_000;
const SHORTEST_TYPING_MS = 1_000;

/** Its lines all come at the same pace. */
const CONSENT_SCENE = 'hlp_consent';

export function timeOf(message: Message, before: Message | undefined, base: number, pace: Pace): Times {
  const gate = pace.gateHours !== null && !!message.mng && !!message.mngLev?.length;
  const pause = gate ? Math.round(HOUR_MS * pace.gateHours!) : pauseOf(message, pace);
  const typing = typingOf(message);
  const at = Math.floor(base + Math.max(pause, readingOf(before, message), SHORTEST_PAUSE_MS) + typing);
  return { at, startTyping: at - typing, wait: Math.ceil(at - base), gate };
}

function pauseOf({ p }: Message, { pauseFactor }: Pace): number {
  const pause = Math.round((Number(p) / pauseFactor) * MINUTE_MS);
  return Number.isFinite(pause) ? pause : 0;
}

/** Who answers somebody else has read them first. */
function readingOf(before: Message | undefined, message: Message): number {
  if (!before?.t || (before.c?.i ?? '') === (message.c?.i ?? '')) return 0;
  return (before.t.length / READ_CHARACTERS_PER_SECOND) * SECOND_MS;
}

function typingOf(message: Message): number {
  if (message.scn === CONSENT_SCENE) return SHORTEST_TYPING_MS;
  if (message.sys || message.nar || message.sta || message.stg || message.c?.i === LOG_CONTACT) return 0;
  return Math.max(SHORTEST_TYPING_MS, ((message.t?.length ?? 0) / TYPED_CHARACTERS_PER_SECOND) * SECOND_MS);
}
