/** Somebody films a goose that waits for a bus. She notices. */
import { group } from '../lib/shapes.js';
import { clouds } from '../lib/random.js';
import { goose, stop } from './posts.js';

export const WIDTH = 720;
export const HEIGHT = 900;
const SECONDS = 12;
/** She looks round, and back again. */
const LOOKS = [
  [4.6, 5.3],
  [8.4, 11.2],
];
const SCALE = 0.72;
/**
 * The sway and the jolt together take at most about 16 from this, so reads do not start left of
 * the picture.
 */
const MARGIN = 28;

const waiting = goose(470, 1118, 300);
/**
 * Mirrors at x 475, half of 950, so the bird at 470 turns round almost on the spot, to 480.
 */
const looking = group(waiting, 'translate(950 0) scale(-1 1)');
/** One name for both, so that the fog is the same. */
const view = (scale, who) => stop('mwr goose film', scale, { who });

/** Gives each frame as bytes: a hand holds the phone, fog drifts, the lamp is not quite well. */
export function* frames(rate) {
  const [still, turned] = [view(SCALE, waiting), view(SCALE, looking)];
  const { width } = still;
  const drift = still.soft((x, y) => clouds(x / 320, y / 110, 41, 4), 6);
  const pixels = Buffer.alloc(WIDTH * HEIGHT * 3);
  const curve = new Uint8Array(4096).map((_, i) => {
    const c = i / 4095;
    return Math.round(255 * (c <= 0.0031308 ? c * 12.92 : 1.055 * c ** (1 / 2.4) - 0.055));
  });
  let grain = 4711;
  for (let f = 0; f < SECONDS * rate; f++) {
    const t = f / rate;
    const { light } = LOOKS.some(([from, to]) => t >= from && t < to) ? turned : still;
    // A jolt of the hand at second 9, while she looks: nothing at 9.0, about 5.6 pixels at 9.025,
    // and nearly gone by 9.5.
    const start = t >= 9 && t < 9.5 ? 7 * Math.exp(-(t - 9) * 9) * Math.sin((t - 9) * 60) : 0;
    const swayX = MARGIN + 9 * Math.sin(t * 0.6) + 3 * Math.sin(t * 2.1 + 1) + start;
    const swayY = MARGIN - 6 + 7 * Math.sin(t * 0.47 + 2) + 2 * Math.sin(t * 1.7) + start;
    // The product of three uneven waves flickers irregularly; negative values are cut off, so the
    // light dims by 7 percent at most and is never brighter than normal.
    const lamp = 1 - 0.07 * Math.max(0, Math.sin(t * 9.3) * Math.sin(t * 1.3) * Math.sin(t * 23));
    for (let y = 0, o = 0; y < HEIGHT; y++) {
      const sy = y + swayY;
      const iy = Math.floor(sy);
      const v = sy - iy;
      const band = 0.35 * Math.exp(-(((sy - 640) / 170) ** 2));
      for (let x = 0; x < WIDTH; x++, o += 3) {
        const sx = x + swayX;
        const ix = Math.floor(sx);
        const u = sx - ix;
        const i = (iy * width + ix) * 3;
        // drift is read in design units, hence the division by SCALE: pixel 720 is 1000 there. The
        // remainder brings the drifting fog back to the start after 1060.
        const veil = band * Math.max(0, drift((sx / SCALE + t * 22) % 1060, sy / SCALE) - 0.34);
        grain = (Math.imul(grain, 1664525) + 1013904223) >>> 0;
        const speck = (grain / 4294967296 - 0.5) * 0.007;
        for (let c = 0; c < 3; c++) {
          const a = i + c;
          const b = a + width * 3;
          let value = (light[a] * (1 - u) + light[a + 3] * u) * (1 - v) + (light[b] * (1 - u) + light[b + 3] * u) * v;
          value = value * lamp + (0.3 - value) * veil + speck * (0.3 + value);
          if (value > 0.6) value = 0.6 + 0.4 * (1 - Math.exp(-(value - 0.6) / 0.4));
          pixels[o + c] = curve[Math.max(0, Math.min(4095, Math.round(value * 4095)))];
        }
      }
    }
    // One buffer serves for all frames, so it must be used or copied before the next is asked for.
    yield pixels;
  }
}

export default [
  { file: 'content/media/images/poster_mwr_goose.jpg', draw: scale => view(scale * 0.7, waiting), kilobytes: 120 },
];
