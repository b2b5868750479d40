/** What stands around the messages of a conversation: its days, and the support's picture. */
import type { SupportMessage } from './thread';

export interface Letter {
  message: SupportMessage;
  /** Of a day's first message: what the day is called. */
  day: string;
  time: string;
  /** The first of several from the same side. */
  isFirst: boolean;
}

export function toLetters(messages: readonly SupportMessage[], lang: string, today: string, now: number): Letter[] {
  const sorted = [...messages].sort((a, b) => a.at - b.at);
  return sorted.map((message, n) => {
    const before = n ? sorted[n - 1] : null;
    const isNewDay = !before || dayOf(before.at) !== dayOf(message.at);
    return {
      message,
      day: !isNewDay ? '' : dayOf(message.at) === dayOf(now) ? today : dateOf(message.at, lang),
      time: timeOf(message.at, lang),
      isFirst: isNewDay || before.d !== message.d,
    };
  });
}

function dayOf(at: number): string {
  return new Date(at).toDateString();
}

function dateOf(at: number, lang: string): string {
  const date = { day: 'numeric', month: 'long', year: 'numeric' } as const;
  return inLanguage(lang, known => new Date(at).toLocaleDateString(known, date));
}

function timeOf(at: number, lang: string): string {
  const time = { hour: '2-digit', minute: '2-digit' } as const;
  return inLanguage(lang, known => new Date(at).toLocaleTimeString(known, time));
}

/** A language that the phone does not know leaves it to the phone. */
function inLanguage(lang: string, write: (known?: string) => string): string {
  try {
    return write(lang);
  } catch {
    return write();
  }
}
