/** A chat that nobody has played, as pictures for a store show it. */
import type { Line } from '../lines';
import type { ContactRef } from '../../engine/story-format';

export interface ScreenshotSnapshot {
  id: string;
  /** What the makers choose it by. */
  label: string;
  /** Stands in the header. */
  chatname: string;
  headerContact: ContactRef;
  /** Looks like a chat that is read along secretly. */
  hacking: boolean;
  chat: readonly Partial<Line>[];
  /** The header keeps its buttons. */
  showProfileButton?: boolean;
  wallpaperSrc?: string;
  /** Colours without "#", as the chat takes them. */
  wallpaperPalette?: readonly string[];
}

const PLAYER: ContactRef = { i: 'user', n: '' };
export const UNKNOWN: ContactRef = { i: 'unknown', n: 'Unknown' };
const SYSTEM: ContactRef = { i: 'system', n: '' };

export const incoming = (i: string, c: ContactRef, t: string): Partial<Line> => ({
  i,
  c,
  t,
  in: true,
  g: [],
  animated: true,
});

export const picture = (i: string, c: ContactRef, imgId: string): Partial<Line> => ({
  i,
  c,
  img: true,
  imgId,
  in: true,
  g: [],
  animated: true,
});

export const systemRow = (i: string, t: string): Partial<Line> => ({ i, t, sys: true, in: true, d: false, c: SYSTEM });

export const answered = (i: string, t: string): Partial<Line> => ({
  i,
  c: PLAYER,
  t,
  d: true,
  choice: false,
  choiceMade: true,
  animated: true,
});

export const openDecision = (i: string, options: readonly string[]): Partial<Line> => ({
  i,
  c: PLAYER,
  d: true,
  choice: true,
  p: options.map((t, n) => ({ t, i: `${i}_opt_${n}` })),
});
