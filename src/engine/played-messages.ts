/** What playing does to the messages of a scene, and how they become again what their author wrote. */
import { Branch, DecisionOption, END, Message, Snippet } from './story-format';
import { SceneSource } from './trust';

declare module './story-format' {
  interface Message {
    /** What the author wrote, of the keys that an answer or an effect has changed; null where there was nothing. */
    authored?: Record<string, unknown>;
    /** The story has gone on behind this line. */
    passed?: boolean;
    /** A path ended here, whatever came of the others behind this line. */
    ended?: boolean;
    /** Its place in the order in which the lines of the scene were said. */
    nr?: number;
    /** The number of the answer from which its path set out; none from the start. */
    since?: number;
    /** The line behind which this decision is on offer. */
    offered?: string;
    /** When the player has followed this link. */
    opened?: readonly number[];
    /** How this decision was answered before the story came back to it. */
    earlier?: readonly Required<Pick<Message, 'posI' | 'at'>>[];
  }

  interface Scene {
    /** Who wrote it, noted by whoever fetched it. */
    source?: SceneSource;
  }
}

const MARKS: readonly string[] = [
  'sent',
  'read',
  'at',
  'used',
  'posI',
  'wasThere',
  'passed',
  'ended',
  'nr',
  'since',
  'offered',
  'opened',
  'earlier',
  'typing',
  'avatarHidden',
  'avatarHiding',
  'unhidden',
  'choice',
  'choiceMade',
] satisfies (keyof Message)[];

export const TICKETS = '[tickets]';
export const TO_END: Branch = { conds: [], n: END };

/** The number of the line that is said next. */
export function nextNumber(messages: readonly Message[]): number {
  return messages.reduce((last, { nr = 0 }) => Math.max(last, nr), 0) + 1;
}

/** The line stands in the chat. */
export function say(message: Message, at: number, read: boolean, tickets: number): void {
  message.sent = true;
  message.at = at;
  if (read) message.read = true;
  for (const key of ['t', 't_f', 't_m', 't_t'] as const) {
    if (message[key]?.includes(TICKETS)) rewrite(message, { [key]: message[key].replace(TICKETS, String(tickets)) });
  }
}

/** The decision becomes the line that the player chose. */
export function answer(message: Message, option: DecisionOption, position: number, at: number): void {
  const { t, t_f, t_m, t_t, usn = message.usn, n = [TO_END], st, c, cro, nar } = option;
  rewrite(message, { t, t_f, t_m, t_t, usn, n, st, c, cro, nar, ...(option.snip && snippetOf(option)) });
  const changed = option.mods?.findLast(({ i, t: text }) => i === message.i && text);
  if (changed) rewriteText(message, changed.t!);
  Object.assign(message, { sent: true, used: true, posI: position, at });
}

/** A copy without anything that playing has changed. */
export function asAuthored(message: Message): Message {
  const { authored = {}, originalText, ...rest } = message;
  const fresh: Record<string, unknown> = { ...rest, ...authored };
  if (originalText !== undefined) fresh['t'] = originalText;
  for (const key of Object.keys(fresh)) {
    if (MARKS.includes(key) || (key in authored && fresh[key] === null)) delete fresh[key];
  }
  return fresh as unknown as Message;
}

/** Changes what the author wrote, in a way that can be undone; undefined takes a key away. */
export function rewrite(message: Message, changes: Partial<Message>): void {
  const record = message as unknown as Record<string, unknown>;
  for (const [key, value] of Object.entries(changes)) {
    if (record[key] === value) continue;
    message.authored ??= {};
    if (!(key in message.authored)) message.authored[key] = record[key] ?? null;
    if (value === undefined) delete record[key];
    else record[key] = value;
  }
}

/** The variants belong to the old text. */
export function rewriteText(message: Message, text: string): void {
  rewrite(message, { t: text, t_f: undefined, t_m: undefined, t_t: undefined });
}

function snippetOf({ snip, snipId, snipH, snipT, clip, song, songCh, albId }: DecisionOption): Snippet {
  const more = { clip, song, songCh, albId };
  return { snip, snipId, snipH, snipT, ...Object.fromEntries(Object.entries(more).filter(([, value]) => value)) };
}
