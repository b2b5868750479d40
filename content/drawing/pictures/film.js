/** The film that Tobin takes of the lamp: it counts four, one, two. */
import { Picture } from '../lib/picture.js';
import { clouds } from '../lib/random.js';
import { lake, MOODS } from '../lib/scenery.js';
import { path, reeds } from '../lib/shapes.js';

export const WIDTH = 720;
export const HEIGHT = 960;
const SECONDS = 14;
/** Each blink lasts half a second from here. */
const BLINKS = [1, 2, 3, 4, 7, 10, 11];
/**
 * Room for the swaying hand: the shift across is at most 9.5 from the sway and about 8.3 from the
 * waves, so a read stays inside the wider view, its right-hand neighbour included.
 */
const MARGIN = 24;

const mood = { ...MOODS.night, sky: ['#0a1318', '#1a2f36', '#3c5d60', '#6f8f8b'], fog: '#7d9a94' };

function view(scale, lit) {
  // One name for both, so that fog and woods are the same.
  const p = new Picture('kst blink', WIDTH + 2 * MARGIN, HEIGHT + 2 * MARGIN, scale);
  lake(p, mood, { shore: 560, tower: [410, 468], size: 66, lit, reach: 230, ripple: 5 });
  return p;
}

const near = x => HEIGHT + 50 + 70 * Math.exp(-(((x - 360) / 190) ** 2));
const grass = path(reeds(near, { to: 800, height: 170, gap: 9, seed: 7, heads: 0.16 }), '#05090b');

/**
 * The margin is cut off again row by row: at scale 1, row 0 starts at (24 * 768 + 24) * 3 = 55368
 * in the wider light, three values to a pixel.
 */
function poster(scale) {
  const p = view(scale, 1).paint(grass, { blur: 2 });
  const crop = new Picture('kst blink', WIDTH, HEIGHT, scale);
  const [mx, w] = [Math.round(MARGIN * scale), p.width];
  for (let y = 0; y < crop.height; y++)
    crop.light.set(p.light.subarray(((y + mx) * w + mx) * 3, ((y + mx) * w + mx + crop.width) * 3), y * crop.width * 3);
  return crop;
}

/** Gives each frame as bytes: fog drifts, water stirs, a hand holds the phone. */
export function* frames(rate) {
  const dark = view(1, 0);
  const lit = view(1, 1);
  const front = dark.shapes(grass, 2);
  const { width } = dark;
  const shore = 560;
  const drift = dark.soft((x, y) => clouds(x / 300, y / 90, 77, 4), 6);
  const pixels = Buffer.alloc(WIDTH * HEIGHT * 3);
  // Turns linear light into sRGB bytes through a table, so that no power has to be taken for each
  // pixel: 0 gives 0, 4095 gives 255 and half light about 188.
  const curve = new Uint8Array(4096).map((_, i) => {
    const c = i / 4095;
    return Math.round(255 * (c <= 0.0031308 ? c * 12.92 : 1.055 * c ** (1 / 2.4) - 0.055));
  });
  const fog = [0.185, 0.295, 0.27];
  let grain = 12345;
  for (let f = 0; f < SECONDS * rate; f++) {
    const t = f / rate;
    const blink = BLINKS.find(start => t >= start && t < start + 0.5);
    // Rises over 0.06 s and falls over 0.08 s: at t 1.03 the lamp is at one half, likewise at
    // 1.46, and it is 0 between blinks.
    const lamp = blink === undefined ? 0 : Math.min(1, (t - blink) / 0.06, (blink + 0.5 - t) / 0.08);
    const swayX = MARGIN + 7 * Math.sin(t * 0.7) + 2.5 * Math.sin(t * 2.3 + 1);
    const swayY = MARGIN + 5 * Math.sin(t * 0.53 + 2) + 2 * Math.sin(t * 1.9);
    for (let y = 0, o = 0; y < HEIGHT; y++) {
      const sy = y + swayY;
      const band = Math.exp(-(((sy - shore + 10) / 120) ** 2));
      const wave = sy > shore ? (sy - shore) * 0.012 : 0;
      for (let x = 0; x < WIDTH; x++, o += 3) {
        const sx = x + swayX + (wave ? wave * Math.sin(sy * 0.21 + t * 2.4 + x * 0.004) * 1.6 : 0);
        const ix = Math.floor(sx);
        const iy = Math.floor(sy);
        const u = sx - ix;
        const v = sy - iy;
        const i = (iy * width + ix) * 3;
        const veil = band * 0.5 * Math.max(0, drift((sx + t * 16) % 740, (sy + t * 2) % 980) - 0.36);
        // The grass moves 1.4 times as far as the view behind it, which makes it seem nearer. The
        // limit at width - 1 keeps the right side from reading on into the next row.
        const cover =
          front[
            (iy * width +
              Math.min(
                width - 1,
                Math.round(x + swayX * 1.4 + 7 * Math.sin(t * 0.9 + x * 0.01) * Math.max(0, (1000 - sy) / 200)),
              )) *
              4 +
              3
          ];
        grain = (Math.imul(grain, 1664525) + 1013904223) >>> 0;
        const speck = (grain / 4294967296 - 0.5) * 0.006;
        for (let c = 0; c < 3; c++) {
          const a = i + c;
          const b = a + width * 3;
          const w00 = (1 - u) * (1 - v);
          const w10 = u * (1 - v);
          const w01 = (1 - u) * v;
          const w11 = u * v;
          let value = dark.light[a] * w00 + dark.light[a + 3] * w10 + dark.light[b] * w01 + dark.light[b + 3] * w11;
          if (lamp)
            value +=
              lamp *
              (lit.light[a] * w00 + lit.light[a + 3] * w10 + lit.light[b] * w01 + lit.light[b + 3] * w11 - value);
          value += (fog[c] - value) * veil;
          value = value * (1 - cover) + 0.003 * cover + speck * (0.3 + value);
          // Bends what is brighter than 0.6 so that it nears 1 without reaching it: 1.0 becomes
          // about 0.85.
          if (value > 0.6) value = 0.6 + 0.4 * (1 - Math.exp(-(value - 0.6) / 0.4));
          pixels[o + c] = curve[Math.max(0, Math.min(4095, Math.round(value * 4095)))];
        }
      }
    }
    // The same buffer goes out for each frame and is overwritten by the next one, so the caller
    // must use it up or copy it before asking for more.
    yield pixels;
  }
}

export default [{ file: 'content/media/images/poster_kst_blink.jpg', draw: poster, kilobytes: 120 }];
