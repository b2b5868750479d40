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

/** Where the game's camera writes over the picture, in shares of it: from left to right and from top to bottom. */
const LETTERING = [
  [0.03, 0.19, 0.02, 0.07],
  [0.82, 0.97, 0.02, 0.07],
  [0.03, 0.19, 0.93, 0.98],
  [0.4, 0.6, 0.93, 0.98],
  [0.74, 0.97, 0.93, 0.98],
];

/** So many pixels beyond its edge we look what a thing lies on. */
const BESIDE = 2;
/** Colours that differ by less are one to a player in a bright room. */
const TOLD_APART = 12;

/** A thing of which less than this can be seen, in pixels of the picture, would be found by chance only. */
const SMALLEST = 900;
const LEAST_CLEAR = 450;
/** Of what could be told apart on its best place, with how much more than the least: from the best that can be had. */
const DEMANDS = [[0.4, 1.6], [0, 1.6], [0, 1.25], [0, 1]];
/** Of the whole thing, as large as it is there. */
const LEAST_SHOWN = 0.55;

export async function hide({ id, room, mood, find }, { scale = 0.8, samples = 12 } = {}) {
  const { camera, places, frame } = room;
  const [top, height] = frame;
  const { width, from, focus, middle } = camera;
  const light = { ...MOODS[mood], ...room.moods?.[mood] };
  const view = new Camera(width, height, { from, focus, middle: [middle[0], middle[1] - top] });
  const air = mix('#000000', room.air, Math.min(1.6, light.sky));
  const mist = room.mist && { ...room.mist, tint: mix('#000000', room.mist.tint, Math.min(1.3, light.sky)) };
  const exposure = (light.exposure ?? 1) * (room.develop?.exposure ?? 1);
  const chance = random(id);
  const free = [...places].sort(() => chance() - 0.5);
  const chosen = find.map(() => ({ place: free[0], turn: chance.around(0, 22) }));

  const take = async options => {
    const hidden = find.map((name, i) => group(placed(things[name](), camera, chosen[i]), [0, 0, 0], { mark: i + 1 }));
    const parts = relit([room.build((_, before) => group(before)), hidden], light);
    const passes = {};
    const picture = await photograph(id, parts, view, { ...options, air, mist, fast: true, passes });
    const pixels = await picture.develop({ grain: 0, vignette: 0.3, exposure }).removeAlpha().raw().toBuffer();
    return { picture, objects: find.map((name, i) => ({ thing: name, ...seen(i + 1, passes.mark, picture), clear: clear(i + 1, passes.mark, pixels, picture) })) };
  };
  // Quick looks, in which each thing stands on each place once, tell where it can be found.
  const seenAt = find.map(() => []);
  for (let shift = 0; shift < places.length; shift++) {
    chosen.forEach((choice, i) => (choice.place = free[(i + shift) % places.length]));
    const { objects } = await take({ scale: 0.35, samples: 2 });
    objects.forEach((object, i) => seenAt[i].push({ ...object, place: chosen[i].place }));
  }
  // Where only a corner of it looks out, nobody can name it.
  for (const all of seenAt) {
    const shown = ({ size, place }) => size / place[3] ** 2;
    const whole = Math.max(...all.map(shown));
    for (const object of all) if (shown(object) < LEAST_SHOWN * whole) object.clear = 0;
  }
  const suits = (all, [part, margin]) => all.filter(object => !isLost(object, margin) && object.clear >= part * Math.max(...all.map(({ clear }) => clear)));
  const found = DEMANDS.reduce((done, demand) => done ?? arrange(seenAt.map(all => suits(all, demand))), null);
  if (!found) throw new Error(`${id}: not every thing finds a place where it can be seen. Hide another one.`);
  chosen.forEach((choice, i) => (choice.place = found[i].place));
  const { picture, objects } = await take({ scale, samples });
  for (const object of objects) if (isLost(object)) console.log(`  ${object.thing}: only ${object.clear} of ${object.size} pixels stand out`);
  room.finish?.(picture, top);
  // Who taps one thing must not find its neighbour.
  const apart = objects.map(({ size, clear, radius, ...object }, i) => ({ ...object, radius: share(Math.min(radius, 0.48 * nearest(object, objects.toSpliced(i, 1)))) }));
  return { picture, objects: apart, exposure };
}

const isWrittenOver = (x, y) => LETTERING.some(([left, right, top, bottom]) => x > left && x < right && y > top && y < bottom);
const isLost = ({ size, clear }, margin = 1) => size < SMALLEST || clear < LEAST_CLEAR * margin;
const nearest = ({ x, y }, others) => Math.min(...others.map(other => Math.hypot(x - other.x, y - other.y)));
const share = value => Math.round(value * 1000) / 1000;

/** Gives each thing one of the places where it can be found, apart from the others; null when that cannot be done. */
function arrange(choices) {
  const order = choices.map((_, i) => i).sort((a, b) => choices[a].length - choices[b].length);
  const taken = [];
  const next = n => {
    if (n === order.length) return true;
    const all = choices[order[n]].toSorted((a, b) => b.clear - a.clear);
    for (const choice of all) {
      const others = Object.values(taken);
      if (others.some(({ place }) => place === choice.place) || nearest(choice, others) < 2 * RADIUS) continue;
      taken[order[n]] = choice;
      if (next(n + 1)) return true;
      delete taken[order[n]];
    }
    return false;
  };
  return next(0) ? taken : null;
}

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

/** How many of its pixels an eye tells from all that lies around them: a dark book on a dark floor has none. */
function clear(mark, marks, pixels, { width, height, scale }) {
  const look = k => eyed(pixels, k * 3);
  const isPart = k => Math.round(marks[k]) === mark;
  let count = 0;
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const k = y * width + x;
      if (!isPart(k) || isWrittenOver(x / width, y / height)) continue;
      const around = [];
      for (const [step, room] of [[-1, x], [1, width - 1 - x], [-width, y], [width, height - 1 - y]]) {
        let n = 1;
        while (n <= room && isPart(k + n * step)) n++;
        if (n + BESIDE <= room) around.push(look(k + (n + BESIDE) * step));
      }
      const here = look(k);
      if (around.every(there => Math.hypot(...here.map((value, c) => value - there[c])) > TOLD_APART)) count++;
    }
  return Math.round(count / scale ** 2);
}

/** A colour as the eye measures it: lightness, and two axes of hue. */
function eyed(pixels, at) {
  const [r, g, b] = [0, 1, 2].map(c => (pixels[at + c] / 255) ** 2.2);
  const [x, y, z] = [0.4124 * r + 0.3576 * g + 0.1805 * b, 0.2126 * r + 0.7152 * g + 0.0722 * b, 0.0193 * r + 0.1192 * g + 0.9505 * b];
  const [fx, fy, fz] = [x / 0.9505, y, z / 1.089].map(value => (value > 0.008856 ? Math.cbrt(value) : 7.787 * value + 16 / 116));
  return [116 * fy - 16, 500 * (fx - fy), 200 * (fy - fz)];
}

/** Where a thing is seen, in shares of the picture, and how many pixels of it. */
function seen(mark, marks, { width, height, scale }) {
  let [left, right, top, bottom, count] = [width, 0, height, 0, 0];
  for (let k = 0; k < marks.length; k++) {
    if (Math.round(marks[k]) !== mark) continue;
    const [x, y] = [k % width, Math.floor(k / width)];
    [left, right, top, bottom] = [Math.min(left, x), Math.max(right, x), Math.min(top, y), Math.max(bottom, y)];
    if (!isWrittenOver(x / width, y / height)) count++;
  }
  const reach = 0.75 * Math.max((right - left) / width, (bottom - top) / height) * 0.5;
  return {
    x: share((left + right) / 2 / width),
    y: share((top + bottom) / 2 / height),
    radius: share(Math.min(0.06, Math.max(RADIUS, reach))),
    size: Math.round(count / scale ** 2),
  };
}
