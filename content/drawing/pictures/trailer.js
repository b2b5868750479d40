/** The trailer of Sallowreach: somebody lights the lantern, it goes out, and others answer it. */
import { Resvg } from '@resvg/resvg-js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { clouds } from '../lib/random.js';
import { FORMATS, sallowreach } from './shelf.js';

export const WIDTH = 720;
export const HEIGHT = 1080;
export const SECONDS = 13;

/** When the lantern is lit and put out, and when each of the others begins to burn. */
export const LIT = 2.4;
export const OUT = 6.6;
/**
 * Entry n belongs to the lamp in FAR[n]: frames() counts the first light as 0, so ANSWERS[0]
 * drives lights[1]. Keep both lists the same length, or a burning share finds no light to scale.
 */
export const ANSWERS = [8, 8.9, 9.5];
const TITLE = 10.2;

const FAR = [
  [-262, -50, 30],
  [276, -64, 27],
  [40, -40, 19],
];

/**
 * The result is read as three floats a pixel, in rows WIDTH long and HEIGHT high, so the poster
 * format has to keep the proportion 720 to 1080.
 */
function view(options) {
  const { width, height, ground, size } = FORMATS.poster;
  // One name for all, so that fog and strands are the same.
  const p = new Picture('trailer sallowreach', width, height, WIDTH / width);
  return sallowreach(p, { x: width / 2, y: height * ground, s: size, w: width, h: height }, options).light;
}

function title() {
  const { d } = letters('Sallowreach', { face: 'cinzel-decorative', size: 76, anchor: 0.5, x: WIDTH / 2, y: 232 });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}"><path d="${d}" fill="#fff" stroke="#fff" stroke-width="1.6"/></svg>`;
  const { pixels } = new Resvg(svg).render();
  // Just the alpha byte is kept, as coverage from 0 to 1 with one value a pixel; the tone of the
  // letters is mixed in by frames().
  return Float32Array.from({ length: WIDTH * HEIGHT }, (_, i) => pixels[i * 4 + 3] / 255);
}

/**
 * Clamped to 0 to 1: ramp(6.71, 6.6, 0.22) is 0.5.
 */
const ramp = (t, from, seconds) => Math.min(1, Math.max(0, (t - from) / seconds));
const eased = x => x * x * (3 - 2 * x);

/** Gives each frame as bytes: we come nearer, fog drifts, water stirs, flames tremble. */
export function* frames(rate) {
  const dark = view({ lit: 0 });
  const lights = [view({ lit: 1 }), ...FAR.map(lamp => view({ lit: 0, far: [lamp] }))];
  // Subtracting the dark view leaves what each lamp adds, so any mix is dark plus scaled
  // differences and no frame has to be drawn anew.
  for (const light of lights) for (let i = 0; i < light.length; i++) light[i] -= dark[i];
  const words = title();
  const drift = new Picture('trailer fog', WIDTH, HEIGHT).soft((x, y) => clouds(x / 260, y / 80, 77, 4), 6);
  // Linear light to sRGB bytes, tabulated once: index 1024, a quarter of full light, gives 137.
  const curve = new Uint8Array(4096).map((_, i) => {
    const c = i / 4095;
    return Math.round(255 * (c <= 0.0031308 ? c * 12.92 : 1.055 * c ** (1 / 2.4) - 0.055));
  });
  const shore = HEIGHT * FORMATS.poster.ground;
  const fog = [0.16, 0.25, 0.21];
  const scene = new Float32Array(dark.length);
  // One buffer serves all frames and is overwritten after each yield, so whoever takes a frame
  // must use or copy it before asking for the next.
  const pixels = Buffer.alloc(WIDTH * HEIGHT * 3);
  let grain = 12345;
  for (let f = 0; f < SECONDS * rate; f++) {
    const t = f / rate;
    const tremble = n => 0.93 + 0.07 * Math.sin(t * 9 + n * 2) * Math.sin(t * 5.3 + n);
    const burning = [
      eased(ramp(t, LIT, 1.1)) * (1 - ramp(t, OUT, 0.22)),
      ...ANSWERS.map(at => eased(ramp(t, at, 0.5))),
    ];
    scene.set(dark);
    burning.forEach((share, n) => {
      const strength = share * tremble(n);
      if (strength) for (let i = 0; i < scene.length; i++) scene[i] += lights[n][i] * strength;
    });
    // At most 1/1.02, so a smaller part of the view fills the frame and the sampling keeps clear
    // of its edges.
    const zoom = 1 / (1.02 + 0.07 * eased(t / SECONDS));
    const shown = eased(ramp(t, 0, 1.4)) * (1 - ramp(t, SECONDS - 0.7, 0.6));
    const written = eased(ramp(t, TITLE, 1.2));
    for (let y = 0, o = 0; y < HEIGHT; y++) {
      const sy = (y - HEIGHT * 0.62) * zoom + HEIGHT * 0.62;
      const band = Math.exp(-(((sy - shore + 20) / 130) ** 2));
      const wave = sy > shore ? Math.min(sy - shore, 50) * 0.014 : 0;
      for (let x = 0; x < WIDTH; x++, o += 3) {
        const sx = (x - WIDTH / 2) * zoom + WIDTH / 2 + (wave ? wave * Math.sin(sy * 0.2 + t * 2.2 + x * 0.004) : 0);
        // Stops one short of the edge because the blend also reads the pixel to the right, and the
        // one below for iy.
        const ix = Math.min(WIDTH - 2, Math.max(0, Math.floor(sx)));
        const iy = Math.min(HEIGHT - 2, Math.max(0, Math.floor(sy)));
        const [u, v] = [sx - ix, sy - iy];
        const a = (iy * WIDTH + ix) * 3;
        const b = a + WIDTH * 3;
        const veil = band * 0.42 * Math.max(0, drift((sx + t * 15) % WIDTH, sy) - 0.36);
        grain = (Math.imul(grain, 1664525) + 1013904223) >>> 0;
        const speck = (grain / 4294967296 - 0.5) * 0.006;
        const letter = words[o / 3] * written;
        for (let c = 0; c < 3; c++) {
          let value =
            (scene[a + c] * (1 - u) + scene[a + 3 + c] * u) * (1 - v) +
            (scene[b + c] * (1 - u) + scene[b + 3 + c] * u) * v;
          value += (fog[c] - value) * veil;
          value += (0.86 - value) * letter + speck * (0.3 + value);
          // Above 0.6 brightness bends towards 1 without reaching it: 1.0 becomes about 0.85.
          if (value > 0.6) value = 0.6 + 0.4 * (1 - Math.exp(-(value - 0.6) / 0.4));
          pixels[o + c] = curve[Math.max(0, Math.min(4095, Math.round(value * shown * 4095)))];
        }
      }
    }
    yield pixels;
  }
}

export default [];
