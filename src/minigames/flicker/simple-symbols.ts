/** Symbols of one to three lines, and of simple repetitions. */
import { along, circle, pen, star } from './pen.ts';

/**
 * Each entry is a list of separate strokes, and its key becomes a `SymbolId` in symbols.ts. There,
 * a medium or detailed drawing with the same key would replace the one given here.
 */
export const SIMPLE = {
  circle: [circle(50, 50, 32)],
  triangle: [pen('M50 14L88 80H12Z'), pen('M50 44V64')],
  bolt: [pen('M27 8L60 46L36 53L74 92')],
  spiral: [
    along(108, part => {
      // Angle and radius both grow with `part`, so the windings are evenly spaced. At 0 the point
      // is the centre, [50, 50]; at 1 it has made two and a quarter turns and lies at [50, 88].
      const angle = 2.25 * 2 * Math.PI * part;
      return [50 + 38 * part * Math.cos(angle), 50 + 38 * part * Math.sin(angle)];
    }),
  ],
  runea: [pen('M36 10V90'), pen('M36 40L72 14'), pen('M36 62L72 36')],
  runeb: [pen('M32 10V90'), pen('M32 10L68 30L32 52L72 90')],
  runec: [pen('M24 90V12L76 54'), pen('M76 90V12L24 54')],
  diamond: [pen('M50 8L84 50L50 92L16 50Z'), pen('M50 30L66 50L50 70L34 50Z')],
  arrow: [pen('M50 90V10'), pen('M24 38L50 10L76 38')],
  infinity: [pen('M50 50C68 22 92 24 92 50C92 76 68 78 50 50C32 22 8 24 8 50C8 76 32 78 50 50')],
  vesica: [circle(36, 50, 28), circle(64, 50, 28)],
  waves: [28, 50, 72].map(y => along(48, part => [10 + 80 * part, y - 8 * Math.sin(4 * Math.PI * part)])),
  gravecross: [pen('M50 8V72'), pen('M28 30H72'), pen('M12 90C24 66 76 66 88 90')],
  pentagram: [star(50, 53, 43, 5, 2)],
  sun: [circle(50, 50, 18), ...[0, 1, 2, 3, 4, 5, 6, 7].map(ray)],
};

function ray(n: number) {
  const angle = (n / 8) * 2 * Math.PI;
  return along(1, part => [50 + (29 + 14 * part) * Math.sin(angle), 50 - (29 + 14 * part) * Math.cos(angle)]);
}
