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

/** The smallest field that a finger hits, in shares of the picture; a tap may miss by twice as much. */
const RADIUS = 0.028;

/** A thing that is smaller than this, in pixels of the picture, would be found by chance only. */
const SMALLEST = 900;

export async function hide({ id, room, mood, find }, { scale = 0.8, samples = 12 } = {}) {
  const { camera, places, frame } = room;
  const [top, height] = frame;
  const { width, from, focus, middle } = camera;
  const light = { ...MOODS[mood], ...room.moods?.[mood] };
  const view = new Camera(width, height, { from, focus, middle: [middle[0], middle[1] - top] });
  const air = mix('#000000', room.air, Math.min(1.6, light.sky));
  const mist = room.mist && { ...room.mist, tint: mix('#000000', room.mist.tint, Math.min(1.3, light.sky)) };
  const chance = random(id);
  const free = [...places].sort(() => chance() - 0.5);
  const chosen = find.map(() => ({ place: free.shift(), turn: chance.around(0, 22) }));

  const take = async options => {
    const hidden = find.map((name, i) => group(placed(things[name](), camera, chosen[i]), [0, 0, 0], { mark: i + 1 }));
    const parts = relit([room.build((_, before) => group(before)), hidden], light);
    const passes = {};
    const picture = await photograph(id, parts, view, { ...options, air, mist, fast: true, passes });
    return { picture, objects: find.map((name, i) => ({ thing: name, ...seen(i + 1, passes.mark, picture) })) };
  };
  // A first look tells what nobody could find; that moves to a place that was left.
  for (let tries = 0; tries < 5; tries++) {
    const { objects } = await take({ scale: 0.35, samples: 1 });
    const poor = objects.flatMap((object, i) => (object.size < SMALLEST || nearest(object, objects.slice(0, i)) < 2 * RADIUS ? [i] : []));
    if (!poor.length) break;
    for (const i of poor) {
      free.push(chosen[i].place);
      chosen[i].place = free.shift();
    }
  }
  const { picture, objects } = await take({ scale, samples });
  for (const { thing, size } of objects) if (size < SMALLEST) console.log(`  ${thing}: only ${size} pixels can be seen`);
  room.finish?.(picture, top);
  // Who taps one thing must not find its neighbour.
  const apart = objects.map(({ size, radius, ...object }, i) => ({ ...object, radius: share(Math.min(radius, 0.48 * nearest(object, objects.toSpliced(i, 1)))) }));
  return { picture, objects: apart, exposure: (light.exposure ?? 1) * (room.develop?.exposure ?? 1) };
}

const nearest = ({ x, y }, others) => Math.min(...others.map(other => Math.hypot(x - other.x, y - other.y)));
const share = value => Math.round(value * 1000) / 1000;

/** Stands on its place, as large as it may be there. */
function placed(thing, camera, { place: [px, py, where, pixels], turn }) {
  const at = where.z === undefined ? camera.at(px, py, where.far) : camera.on(px, py, where.z);
  const [[left, right], [front, back], [low, high]] = bounds(thing);
  const size = (1.22 * pixels * (at[1] - camera.from[1])) / camera.focus;
  const scale = size / Math.max(right - left, high - low);
  return group(group(thing, [-(left + right) / 2, -(front + back) / 2, -low]), at, { scale, turn });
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

/** Where a thing is seen, in shares of the picture, and how many pixels of it. */
function seen(mark, marks, { width, height, scale }) {
  let [left, right, top, bottom, count] = [width, 0, height, 0, 0];
  for (let k = 0; k < marks.length; k++) {
    if (Math.round(marks[k]) !== mark) continue;
    const [x, y] = [k % width, Math.floor(k / width)];
    [left, right, top, bottom] = [Math.min(left, x), Math.max(right, x), Math.min(top, y), Math.max(bottom, y)];
    count++;
  }
  const reach = 0.75 * Math.max((right - left) / width, (bottom - top) / height) * 0.5;
  return {
    x: share((left + right) / 2 / width),
    y: share((top + bottom) / 2 / height),
    radius: share(Math.min(0.06, Math.max(RADIUS, reach))),
    size: Math.round(count / scale ** 2),
  };
}
