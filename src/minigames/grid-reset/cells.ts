/** How each cell looks beyond being on or off: a rune, a stone, a camera picture. It belongs to the board's seed. */
import { rng } from '../frame/seeds';
import { runePath, RUNES } from './runes';

export interface CellLook {
  rune: string;
  /** The corners of a stone. */
  shape: string;
  /** A picture's address in CSS; none outside of the camera wall. */
  feed: string;
  /** Where in its movement a cell begins. */
  phase: string;
}

export function decorate(seed: string, size: number, feeds: readonly string[]): CellLook[] {
  const next = rng(`${seed}:look`);
  return Array.from({ length: size * size }, (_, index) => {
    const rune = runePath(Math.floor(RUNES.length * next()));
    const corners = Array.from({ length: 8 }, () => `${Math.round(44 + 12 * next())}%`);
    const row = Math.floor(index / size);
    const feed = feeds.length ? `url(${feeds[(2 * row + (index % size) + size) % feeds.length]})` : '';
    return {
      rune,
      shape: `${corners.slice(0, 4).join(' ')} / ${corners.slice(4).join(' ')}`,
      feed,
      phase: `${(-2.2 * next()).toFixed(2)}s`,
    };
  });
}
