/** Things of `things.js` on nothing, each in a square of its own: photographed all in one picture, and cut apart. */
import sharp from 'sharp';
import { bounds } from './bounds.js';
import { Camera, photograph } from './camera.js';
import { field, group } from './solids.js';

/** Answers a picture for each thing of `{name: solids}`. `air` is the light of the room around them. */
export async function cutouts(things, { cell = 160, air = '#5f7478', samples = 32 } = {}) {
  const names = Object.keys(things);
  const columns = Math.ceil(Math.sqrt(names.length));
  const rows = Math.ceil(names.length / columns);
  const parts = names.map((name, i) => {
    const thing = things[name];
    const [[left, right], [front, back], [low, high]] = bounds(thing);
    const scale = 0.78 / Math.max(right - left, high - low);
    const middle = group(thing, [left, front, low].map((value, k) => -(value + [right, back, high][k]) / 2));
    return group([middle], [(i % columns) + 0.5 - columns / 2, 0, rows - Math.floor(i / columns) - 0.5], { scale, turn: [7, 0, -16] });
  });
  // From far away, so that all are seen from the front.
  const camera = new Camera(columns * cell, rows * cell, { from: [0, -40, rows / 2], focus: cell * 40 });
  const lamps = [field([-6, -9, rows + 6], [6, 6], '#ffe9cc', 2600, { turn: [50, 0, -32] }), field([8, -9, rows / 2], [6, 6], '#bfdce8', 900, { turn: [80, 0, 42] }), field([0, -14, rows / 2], [10, 10], '#ffffff', 1500, { turn: [90, 0, 0] })];
  const passes = {};
  const p = await photograph('icons', [parts, lamps], camera, { samples, air, cutout: true, passes });
  for (let i = 0; i < p.light.length; i++) p.light[i] /= Math.max(0.05, passes.cover[Math.floor(i / 3)]);
  const { data } = await p.develop({ grain: 0, vignette: 0 }).raw().toBuffer({ resolveWithObject: true });
  const pixels = Buffer.alloc(p.width * p.height * 4);
  passes.cover.forEach((cover, k) => {
    data.copy(pixels, k * 4, k * 3, k * 3 + 3);
    pixels[k * 4 + 3] = Math.round(255 * Math.min(1, cover));
  });
  const all = sharp(pixels, { raw: { width: p.width, height: p.height, channels: 4 } });
  const cutOut = i => all.clone().extract({ left: (i % columns) * cell, top: Math.floor(i / columns) * cell, width: cell, height: cell });
  return Object.fromEntries(names.map((name, i) => [name, cutOut(i)]));
}
