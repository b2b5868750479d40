/** How each kind of segment looks. The icons are outlines of 24 by 24, stroke by stroke. */
import type { SegmentKind } from './rules';

/**
 * `satisfies` makes the compiler demand a colour for each kind in the rules. A new kind must be
 * added here and to the icons before the code compiles.
 */
const SEGMENT_COLORS = {
  music: '#2e7d8a',
  talk: '#a663b5',
  news: '#b8956a',
  ad: '#e6334a',
  weather: '#5fb3a3',
  jingle: '#ff9b47',
  caller: '#6b5bb5',
} satisfies Record<SegmentKind, string>;

/**
 * Each string is the path data of one stroke, so a kind may have as many strokes as it needs.
 */
const SEGMENT_ICONS = {
  music: ['M9 18a3 3 0 1 1-6 0 3 3 0 0 1 6 0Z', 'M20.5 15.5a3 3 0 1 1-6 0 3 3 0 0 1 6 0Z', 'M9 18V6.5l11.5-3v12'],
  talk: ['M9 6a3 3 0 0 1 6 0v5a3 3 0 0 1-6 0Z', 'M5.5 10.5a6.5 6.5 0 0 0 13 0', 'M12 17v4', 'M8 21h8'],
  news: ['M5 3.5h14v17H5Z', 'M8.5 8.5h7', 'M8.5 12h7', 'M8.5 15.5h3.5'],
  ad: ['M12 3l9 4.5-9 4.5-9-4.5Z', 'M3 12l9 4.5 9-4.5', 'M3 16.5l9 4.5 9-4.5'],
  weather: [
    'M7 15a4 4 0 0 1-.3-8 5.5 5.5 0 0 1 10.7 1.3A3.4 3.4 0 0 1 17 15Z',
    'M8.5 18l-1 3',
    'M12.5 18l-1 3',
    'M16.5 18l-1 3',
  ],
  jingle: ['M12 3l2.7 5.9 6.4.7-4.8 4.3 1.4 6.3L12 17l-5.7 3.2 1.4-6.3L2.9 9.6l6.4-.7Z'],
  caller: ['M5 3.5h3.5l2 5-2.5 1.5a12 12 0 0 0 6 6l1.5-2.5 5 2V19a2 2 0 0 1-2 2A16 16 0 0 1 3 5.5a2 2 0 0 1 2-2Z'],
} satisfies Record<SegmentKind, readonly string[]>;

/**
 * Its empty icon leaves no strokes to draw, only the grey.
 */
const UNKNOWN = { color: '#444', icon: [] };

/** A level may name a kind that nobody knows. */
export function segmentLook(kind: string): { color: string; icon: readonly string[] } {
  // Looks at own keys only, so a kind named 'toString' counts as unknown instead of finding an
  // inherited function. Past this line the casts hold, as both tables have the same keys.
  if (!Object.hasOwn(SEGMENT_COLORS, kind)) return UNKNOWN;
  return { color: SEGMENT_COLORS[kind as SegmentKind], icon: SEGMENT_ICONS[kind as SegmentKind] };
}
