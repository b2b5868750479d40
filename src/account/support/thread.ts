/** A player's conversation with the support. All of it is one document, which both sides write. Times are in ms. */
import type { SupportGift, SupportReply } from '../../alerts/reply-page';

export interface SupportThread {
  uid: string;
  /** The player's language, version and phone when they last wrote. */
  lang: string;
  v: string;
  os: string;
  /** When it began, last changed, and was last written to by the player. */
  at: number;
  up: number;
  lastIn: number;
  /** "open" until somebody answers. */
  st: string;
  /** The support has written something that the player has not seen. */
  unread: boolean;
  msgs: SupportMessage[];
}

/** `d` and `at` together name a message. */
export interface SupportMessage extends SupportReply {
  /** "in" is from the player, "out" from the support. */
  d: 'in' | 'out';
  m: string;
  at: number;
  v?: string;
  /** Addresses of its pictures. */
  imgs?: string[];
  gifts?: SupportGift[];
  /** "comment": it began as a comment that the player wrote. */
  src?: string;
}

export type { SupportGift };

export const MOST_LETTERS = 2_000;
export const MOST_IMAGES = 3;

/** A gift that is being taken. It stays in the store until it is credited, as the app may end in between. */
export interface Taking {
  uid: string;
  id: string;
  c: SupportGift['c'];
  amount: number;
  at: number;
}

export const TAKING = 'taking_gift';

export const threadOf = (uid: string) => ['csupport', 'threads', 'threads', uid];

export function readThread(stored: SupportThread | null): SupportThread | null {
  return stored && { ...stored, msgs: messagesOf(stored) };
}

export function messagesOf(stored: SupportThread | null): SupportMessage[] {
  return Array.isArray(stored?.msgs) ? stored.msgs : [];
}
