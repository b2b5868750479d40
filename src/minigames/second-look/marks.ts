/** What the player's pencil leaves on the print, in pixels of the photograph. */
import type { SecondLookPhoto, SecondLookSpot } from './photo';

/** The width that the strokes are made for. */
const DRAWN_FOR = 800;

export interface Ring {
  id: string;
  cx: number;
  cy: number;
  rx: number;
  ry: number;
  /** Degrees: the hand is never quite straight. */
  tilt: number;
  stroke: number;
  /** Shown once the level is lost, for what was not found. */
  isLate: boolean;
}

export function ringAround({ id, box }: SecondLookSpot, { w }: SecondLookPhoto, isLate: boolean): Ring {
  const scale = w / DRAWN_FOR;
  const [x1, y1, x2, y2] = box;
  const rx = Math.max(40 * scale, (x2 - x1) / 2 + 14 * scale);
  const ry = Math.max(36 * scale, (y2 - y1) / 2 + 12 * scale);
  const tilt = rx > ry ? -8 : 6;
  return { id, cx: (x1 + x2) / 2, cy: (y1 + y2) / 2, rx, ry, tilt, stroke: (isLate ? 6 : 9) * scale, isLate };
}

export interface Cross {
  path: string;
  stroke: number;
}

export function crossAt(x: number, y: number, { w }: SecondLookPhoto): Cross {
  const scale = w / DRAWN_FOR;
  const arm = 16 * scale;
  const path = `M${x - arm} ${y - arm}L${x + arm} ${y + arm}M${x + arm} ${y - arm}L${x - arm} ${y + arm}`;
  return { path, stroke: 7 * scale };
}
