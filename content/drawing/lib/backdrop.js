/** What is seen far off, outside: sky, hills, woods and the lake's other shore, as one picture behind the scene. */
import { print, sheet } from './solids.js';
import { firs, hill, path, ridgeLine } from './shapes.js';

/**
 * The sky's tints run from the top down to the horizon. `far` and `near` colour the two ranges of
 * hills with their firs, `fog` the haze before them.
 */
export const DUSK = { sky: ['#1a3038', '#3d5f63', '#8aa79c', '#d8b98c'], far: '#5d7f7c', near: '#25403f', fog: '#a3b8aa' };
export const NIGHT = { sky: ['#0a141b', '#142a34', '#2b4a52', '#4d6f72'], far: '#2c484d', near: '#10222a', fog: '#4a686a' };
export const DAY = { sky: ['#6f949c', '#a9c2c0', '#dfe4d6', '#f3e6cc'], far: '#91aca6', near: '#4f6f63', fog: '#d5ddd0' };

/** Stands upright around `at`; its horizon lies at `line`, from 0 at the top to 1. */
export function backdrop(at, size, mood, { seed = 1, line = 0.8, glow = 0.9, moon } = {}) {
  // Always 1000 wide, and as high as the proportions of `size` ask: [20, 8] gives 400. With `line`
  // at 0.8 the horizon then lies at 320, the far ridge around 284 and the nearer around 308.
  const [w, h] = [1000, Math.round((1000 * size[1]) / size[0])];
  const y = h * line;
  const far = ridgeLine({ y: y - h * 0.09, rise: h * 0.06, size: 420, seed });
  const mid = ridgeLine({ y: y - h * 0.03, rise: h * 0.05, size: 260, seed: seed + 3 });
  // Spreads the tints evenly down to the horizon: four of them with 0.8 stand at 0, 0.27, 0.53 and
  // 0.8, and the last goes on below. One tint alone would divide by zero.
  const stops = mood.sky.map((tint, i) => `<stop offset="${(i / (mood.sky.length - 1)) * line}" stop-color="${tint}"/>`).join('');
  // Painted from back to front. The first haze lies on the far hills only, the second on both
  // ranges, so the far ones look paler. `moon` is given in fractions of width and height.
  const drawing = print(
    w,
    h,
    `<defs><linearGradient id="s" x2="0" y2="1">${stops}</linearGradient><linearGradient id="f" x2="0" y2="1"><stop offset="${line - 0.12}" stop-color="${mood.fog}" stop-opacity="0"/><stop offset="${line}" stop-color="${mood.fog}" stop-opacity="0.75"/></linearGradient></defs>
    <rect width="${w}" height="${h}" fill="url(#s)"/>${moon ? `<circle cx="${moon[0] * w}" cy="${moon[1] * h}" r="${w * 0.03}" fill="#f3ead0"/>` : ''}
    ${hill(far, mood.far, { width: w, bottom: h })}${path(firs(far, { from: 0, to: w, height: h * 0.035, seed }), mood.far)}
    <rect width="${w}" height="${h}" fill="url(#f)" opacity="0.6"/>
    ${hill(mid, mood.near, { width: w, bottom: h })}${path(firs(mid, { from: 0, to: w, height: h * 0.07, seed: seed + 1 }), mood.near)}
    <rect width="${w}" height="${h}" fill="url(#f)"/>`,
    { glow },
  );
  return sheet(at, size, drawing, { ghost: true });
}
