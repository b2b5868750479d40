/** Hides things in a place that is already there, in another light, and tells where each can be seen. */
import { bounds } from './bounds.js';
import { Camera, photograph } from './camera.js';
import { colour, mix } from './picture.js';
import { random } from './random.js';
import { group } from './solids.js';
import * as things from './things.js';

/** How strong lamps and sky are, and the colour that the sky's light takes. */
export const MOODS = {
  evening: { lamps: 1, sky: 1, tint: '#ffffff' },
  night: { lamps: 0.85, sky: 0.5, tint: '#9fc0e8', exposure: 1.5 },
  morning: { lamps: 0.4, sky: 2.3, tint: '#ffe6c4', exposure: 1.05 },
};

/** A thing that is smaller than this, in pixels of the picture, would be found by chance only. */
const SMALLEST = 900;

export async function hide({ id, room, mood, find }, { scale = 0.8, samples = 12 } = {}) {
  const { camera, places, frame: [top, height] } = room;
  const { width, from, focus, middle } = camera;
  const light = { ...MOODS[mood], ...room.moods?.[mood] };
  const chance = random(id);
  const free = [...places].sort(() => chance() - 0.5);
  const hidden = find.map((name, i) => {
    const [px, py, where, size] = free[i];
    const at = where.z === undefined ? camera.at(px, py, where.far) : camera.on(px, py, where.z);
    return group([placed(things[name](), at, (1.22 * size * (at[1] - from[1])) / focus, chance.around(0, 22))], [0, 0, 0], { mark: i + 1 });
  });
  const view = new Camera(width, height, { from, focus, middle: [middle[0], middle[1] - top] });
  const passes = {};
  const parts = relit([room.build((_, before) => group(before)), hidden], light);
  const air = mix('#000000', room.air, Math.min(1.6, light.sky));
  const p = await photograph(id, parts, view, { scale, samples, air, fast: true, mist: room.mist && { ...room.mist, tint: mix('#000000', room.mist.tint, Math.min(1.3, light.sky)) }, passes });
  room.finish?.(p, top);
  return { picture: p, objects: find.map((name, i) => seen(name, i + 1, passes.mark, p)), exposure: (light.exposure ?? 1) * (room.develop?.exposure ?? 1) };
}

/** Stands on its place, as large as it may be. */
function placed(thing, at, size, turn) {
  const [[left, right], [front, back], [low, high]] = bounds(thing);
  const scale = size / Math.max(right - left, high - low);
  const inner = group(thing, [-(left + right) / 2, -(front + back) / 2, -low]);
  return group([inner], at, { scale, turn });
}

function relit(parts, light) {
  const tint = colour(light.tint);
  const change = part => {
    if (part.parts) return { ...part, parts: part.parts.flat(9).map(change) };
    if (part.kind === 'lamp' && part.shape === 'AREA') return { ...part, power: part.power * light.sky, colour: part.colour.map((c, i) => c * tint[i]) };
    if (part.kind === 'lamp') return { ...part, power: part.power * light.lamps };
    // What is seen far off shines by itself.
    if (part.ghost && part.look.picture) return { ...part, look: { ...part.look, glow: part.look.glow * Math.min(1.5, light.sky) } };
    return part;
  };
  return parts.flat(9).map(change);
}

/** The middle and the size of what can be seen of a thing, in shares of the picture. */
function seen(name, mark, marks, { width, height, scale }) {
  let [left, right, top, bottom, count] = [width, 0, height, 0, 0];
  for (let k = 0; k < marks.length; k++) {
    if (Math.round(marks[k]) !== mark) continue;
    const [x, y] = [k % width, Math.floor(k / width)];
    [left, right, top, bottom] = [Math.min(left, x), Math.max(right, x), Math.min(top, y), Math.max(bottom, y)];
    count++;
  }
  if (count < SMALLEST * scale * scale) console.log(`  ${name}: only ${Math.round(count / scale / scale)} pixels can be seen`);
  const share = value => Math.round(value * 1000) / 1000;
  const size = Math.max((right - left) / width, (bottom - top) / height) / 2;
  return { thing: name, x: share((left + right) / 2 / width), y: share((top + bottom) / 2 / height), radius: share(Math.min(0.06, Math.max(0.028, size * 0.75))) };
}
