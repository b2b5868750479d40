/** What the library shows: posters and wide covers of stories, and the covers of episodes in both styles. */
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { boat, MOODS, skyOf } from '../lib/scenery.js';
import { bareTree, firs, group, hill, path, reeds, ridgeLine, stroke, walker } from '../lib/shapes.js';
import { paperLantern } from './kestrine.js';

/**
 * Each story is drawn upright and wide by the same function. It is given the middle, the height on which things stand,
 * and the measure of a thing that fills a third of the picture. The upper part stays calm for the lettering.
 */
export const FORMATS = {
  poster: { width: 900, height: 1350, ground: 0.8, size: 1 },
  wide: { width: 1080, height: 720, ground: 0.84, size: 0.62 },
  photo: { width: 900, height: 1125, ground: 0.82, size: 0.9 },
  cover: { width: 1080, height: 1080, ground: 0.82, size: 0.88 },
};

/**
 * Binds a story to a format and returns the draw function, which is called with a scale. A poster
 * gets its middle at 450, its ground at 1080 and a measure of 1; the wide one gets 540, 604.8 and
 * 0.62. What the story returns is dropped; the picture it painted on is handed back.
 */
const drawn = (name, format, draw) => scale => {
  const { width, height, ground, size } = FORMATS[format];
  const p = new Picture(`${format} ${name}`, width, height, scale);
  draw(p, { x: width / 2, y: height * ground, s: size, w: width, h: height });
  return p;
};

/**
 * Closes a picture with reeds along the lower edge. Their feet follow a curve that sinks in the
 * middle: on a poster it lies at 1440 there and at about 1371 by the sides, all below the edge at
 * 1350. So the stalks stand lower in the middle and leave the view open. It comes last in each
 * story, as the nearest thing.
 */
const grass = (p, { w, h, s }, fill, { height = 170, seed = 4, heads = 0.15 } = {}) =>
  p.paint(
    path(
      reeds(x => h + 20 + 70 * s * Math.exp(-(((x - w / 2) / (w * 0.25)) ** 2)), {
        to: w + 20,
        height: height * s,
        gap: 9 * s,
        seed,
        heads,
      }),
      fill,
    ),
    { blur: 1.6 },
  );

/** Mirefall: a light over the mire that nobody carries, and somebody who follows it. */
function mirefall(p, at) {
  // Spread into a new object, so the changed sky and near colour do not reach the other pictures
  // that use this mood. The same is done in the stories below.
  const m = { ...MOODS.moss, sky: ['#0c1512', '#22362d', '#56725c', '#97ab86'], near: '#060c09' };
  const { x, y, s, w } = at;
  p.sky(skyOf(m, (y / at.h) * 0.96), { cloud: 0.25, size: 460 });
  const far = ridgeLine({ y: y - 70 * s, rise: 40 * s, size: 300, seed: 3 });
  p.paint(hill(far, '#6c8468', { width: w }), {
    blur: 3,
    sink: { from: y - 150 * s, to: y, colour: m.fog, most: 0.9 },
  });
  // The foot is set 10 below the line of the water, which is laid later.
  const tree = (tx, height, seed) => bareTree(tx, y + 10, height * s, seed, { spread: 0.7 });
  p.paint(path(tree(x - 200 * s, 420, 9) + tree(x + 250 * s, 360, 14), '#6a8068'), { blur: 2, opacity: 0.7 });
  p.fog(m.fog, { at: y - 90 * s, depth: 70 * s, thick: 0.8 });
  p.paint(path(tree(x - 370 * s, 760, 5) + tree(x + 390 * s, 690, 8), '#1d2c24'), { blur: 1 });
  // Glow and flame share this height and have to stay together.
  const light = y - 300 * s;
  p.glow(x, light, 470 * s, '#e8c75a', 0.95);
  p.water(y, { tint: '#121f19', ripple: 7 });
  p.fog(m.fog, { at: y + 8, depth: 34 * s, thick: 0.6, layer: 2 });
  p.shine(
    group(
      path('M0 -74C26 -20 50 4 32 42C20 64 -20 64 -32 42C-50 4 -26 -20 0 -74Z', '#ffeaa0'),
      `translate(${x} ${light}) scale(${s * 0.9})`,
    ),
    { strength: 1.3, bloom: 22 * s, halo: 1.2 },
  );
  // Stepping stones lead out to it.
  let stones = '';
  // From the nearest stone to the furthest, with near falling from 1 to a seventh. Because it is
  // squared for the height, the gaps shrink with distance: the first stone lies 224 measures below
  // the ground line, the last about 38. Width and sway shrink with it.
  for (let i = 0; i < 7; i++) {
    const near = 1 - i / 7;
    const sy = y + 34 * s + near * near * 190 * s;
    stones += `<ellipse cx="${x + Math.sin(i * 2.2) * 34 * s * near}" cy="${sy}" rx="${(16 + 46 * near) * s}" ry="${(4 + 11 * near) * s}" fill="${m.near}"/>`;
  }
  p.paint(stones, { blur: 0.8 });
  // The figure stands at about the height of the fifth stone, which lies at 68.9, and is painted
  // over the stones.
  p.paint(walker(x + 4 * s, y + 66 * s, 132 * s, { fill: m.near, hair: 'long' }));
  return grass(p, at, m.near, { height: 230, seed: 4, heads: 0.24 });
}

/** Blightmoor: one dead tree before a low moon, and a gate that stands alone. */
function blightmoor(p, at) {
  const m = { ...MOODS.plum, sky: ['#170d10', '#3a1d23', '#743f3d', '#b9806a'], near: '#12090b' };
  const { x, y, s, w } = at;
  p.sky(skyOf(m, 0.95), { cloud: 0.22, size: 500 });
  const moon = y - 330 * s;
  p.glow(x, moon, 620 * s, '#e58a4a', 0.55);
  p.shine(`<circle cx="${x}" cy="${moon}" r="${196 * s}" fill="#f0b27c"/>`, {
    strength: 0.85,
    bloom: 26 * s,
    halo: 0.4,
  });
  // The same circle as the disc above, and the two have to be changed together. The spots are
  // measured from the moon's middle in units of s, so they sit alike on the poster and on the wide
  // picture.
  p.stain(
    `<circle cx="${x}" cy="${moon}" r="${196 * s}" fill="#000"/>`,
    (px, py) => 0.82 + 0.36 * clouds((px - x) / (90 * s), (py - moon) / (90 * s), 5, 4),
  );
  const back = ridgeLine({ y: y - 40 * s, rise: 36 * s, size: 380, seed: 6 });
  p.paint(hill(back, '#4a2528', { width: w }), {
    blur: 2,
    sink: { from: y - 80 * s, to: y + 60 * s, colour: '#8c5248', most: 0.7 },
  });
  const moor = px => y + 20 * s - 54 * s * Math.exp(-(((px - x) / (240 * s)) ** 2));
  // The tree starts 14 measures below the top of the rise, so its foot is hidden in the ground of
  // the same colour.
  const tree = bareTree(x, y - 20 * s, 800 * s, 21, { spread: 0.75, depth: 8, thick: 0.07 });
  const post = (px, height) => `M${px - 6 * s} ${moor(px) + 8}V${moor(px) - height * s}H${px + 6 * s}V${moor(px) + 8}Z`;
  let fence = '';
  // The remainder keeps the sign of px, so the heights are uneven: 52, 58 and 52 on the left, 70,
  // 70 and 58 on the right. The wide gap between -250 and 260 leaves the tree and the walker free.
  for (const px of [-400, -330, -250, 260, 335, 405]) fence += post(x + px * s, 58 + (px % 3) * 6);
  // Tree, ground and posts go down in one go and in one colour, so no edge shows where they meet.
  p.paint(path(tree, m.near) + hill(moor, m.near, { width: w }) + path(fence, m.near));
  p.paint(walker(x + 150 * s, moor(x + 150 * s) + 4, 92 * s, { fill: m.near, bag: true }));
  return grass(p, at, '#080405', { height: 120, seed: 7, heads: 0 });
}

/**
 * Drawn in its own coordinates, with the paws at 404. The hill picture relies on that number to
 * set the fox on its place.
 */
const FOX =
  'M232 150L240 104L268 138C280 140 290 148 298 157L344 180C338 192 320 197 302 196C292 204 287 216 289 232C299 264 305 302 303 342L306 404H268L266 350C262 372 256 390 250 404H196C146 408 108 400 80 382C44 358 34 318 52 290C78 322 112 336 148 336C150 298 168 262 198 236C214 222 221 206 219 190C215 176 221 162 232 150ZM260 142L288 102L292 156Z';

/** Fennick: a fox on the hill, and below it the town that it watches. */
function fennick(p, at) {
  const m = { ...MOODS.dawn, sky: ['#2b2a2f', '#5c4c45', '#a98262', '#e0b47c'], near: '#150f0e' };
  const { x, y, s, w } = at;
  p.sky(skyOf(m, 0.95), { cloud: 0.24, size: 460 });
  // Kept as a pair, because glow takes it spread and the disc takes the two values singly.
  const sun = [x + 96 * s, y - 300 * s];
  p.glow(...sun, 560 * s, m.glow, 0.7);
  p.shine(`<circle cx="${sun[0]}" cy="${sun[1]}" r="${118 * s}" fill="#fff0c4"/>`, {
    strength: 0.95,
    bloom: 28 * s,
    halo: 0.5,
  });
  // The further ridge comes first and the nearer, darker one covers its foot.
  for (const [lift, fill, seed] of [
    [150, '#a07c62', 4],
    [80, '#6d5245', 9],
  ]) {
    const line = ridgeLine({ y: y - lift * s, rise: 60 * s, size: 360, seed });
    p.paint(hill(line, fill, { width: w }), {
      blur: 2,
      sink: { from: y - (lift + 70) * s, to: y + 20 * s, colour: '#d6ab7d', most: 0.8 },
    });
  }
  p.fog('#e0b98c', { at: y - 50 * s, depth: 50 * s, thick: 0.6 });
  // The top lies 40 measures left of the middle, at 20 below the ground line. 400 further to
  // either side the hill is 144 lower.
  const knoll = px => y + 20 * s + 0.0009 * ((px - x + 40 * s) / s) ** 2 * s;
  // Subtracting 404 times the fox's own scale brings its lower edge to 24 measures below the
  // ground line. The 1.06 therefore appears twice, and both have to change together.
  p.paint(
    group(path(FOX, m.near), `translate(${x - 210 * s} ${y - 404 * s * 1.06 + 24 * s}) scale(${1.06 * s})`) +
      hill(knoll, m.near, { width: w }),
  );
  return grass(p, at, '#0a0706', { height: 130, seed: 3, heads: 0.3 });
}

/**
 * Sallowreach: a lantern in a willow, and a boat that waits below it. The lantern may be out, and others may burn across
 * the water: `far` holds where.
 */
export function sallowreach(p, at, { lit = 1, far: lights = [] } = {}) {
  // The option far is taken in under the name lights, because far is the ridge in this function.
  const m = { ...MOODS.night, sky: ['#081110', '#1a302b', '#4a6f60', '#8fab93'], near: '#08110f' };
  const { x, y, s, w } = at;
  p.sky(skyOf(m, (y / at.h) * 0.95), { cloud: 0.22, size: 460 });
  const far = ridgeLine({ y: y - 60 * s, rise: 44 * s, size: 320, seed: 8 });
  p.paint(hill(far, '#5d7f6d', { width: w }), {
    blur: 3,
    sink: { from: y - 130 * s, to: y, colour: m.fog, most: 0.9 },
  });
  p.fog(m.fog, { at: y - 40 * s, depth: 50 * s, thick: 0.8 });
  // Glow, cord and lantern all hang on this point.
  const flame = [x + 84 * s, y - 236 * s];
  if (lit) p.glow(...flame, 480 * s, m.glow, 0.95);
  // Each light is an offset from the middle and a size, all in measures of s. They are set before
  // the water and the willow, so the branches hang in front of them.
  for (const [dx, dy, size] of lights) {
    p.glow(x + dx * s, y + dy * s, size * 4 * s, m.glow, 0.9);
    p.shine(paperLantern(x + dx * s, y + dy * s, size * s).paper, { strength: 1.2, bloom: size * 0.2 * s, halo: 1.1 });
  }
  p.water(y, { tint: '#0e1e1a', ripple: 7 });
  const top = y - 570 * s;
  // The bough droops to both sides: at 450 from the middle it lies about 247 measures lower. Twigs
  // and crown both start from it.
  const bough = away => top + 0.00122 * away ** 2 * s;
  const chance = random(9);
  let hanging = '';
  // Twigs less than 100 from the lantern's place at 84 keep only 0.4 of their length, so 68 to 176
  // in place of 170 to 440. Without that they would hang over the lantern.
  for (let i = 0; i < 460; i++) {
    const away = chance.between(-450, 450);
    const length = chance.between(170, 440) * (Math.abs(away - 84) < 100 ? 0.4 : 1);
    const start = bough(away) + chance.between(0, 40) * s;
    const end = away + chance.around(0, 10);
    hanging += `M${x + away * s} ${start}Q${x + (away + 3) * s} ${start + length * 0.5 * s} ${x + end * s} ${start + length * s}`;
  }
  // The crown: rounded tufts along the bough.
  let crown = '';
  // 41 tufts from one end to the other. Before the scatter they measure 60 in the middle and about
  // 16 at the ends, so the crown thins out as the bough goes down.
  for (let away = -440; away <= 440; away += 22) {
    const r = (60 - 46 * (away / 450) ** 2) * chance.between(0.8, 1.15) * s;
    crown += `<ellipse cx="${x + away * s}" cy="${bough(away) + 24 * s}" rx="${r * 1.1}" ry="${r}" fill="${m.near}"/>`;
  }
  // The trunk is 596 long and starts 10 below the bough, which puts its foot 36 measures below the
  // ground line, within the island.
  const trunk = group(
    path('M-58 596C-22 470 -24 250 -30 20H30C22 250 26 470 74 596Z', m.near) +
      path(
        'M-8 190C-60 120 -120 70 -190 60L-188 44C-110 50 -40 90 6 150ZM6 210C60 130 130 90 210 84L208 68C120 70 46 110 -6 170Z',
        m.near,
      ),
    `translate(${x - 70 * s} ${top + 10 * s}) scale(${s})`,
  );
  // Its curve is centred 70 left of the middle, under the trunk, and rises to about 2 measures
  // above the ground line.
  const island = `M${x - 290 * s} ${y + 30 * s}Q${x - 70 * s} ${y - 34 * s} ${x + 150 * s} ${y + 30 * s}Q${x - 70 * s} ${y + 44 * s} ${x - 290 * s} ${y + 30 * s}Z`;
  p.paint(trunk + crown + stroke(hanging, m.near, 3.2 * s) + path(island, m.near));
  const one = paperLantern(flame[0], flame[1], 122 * s);
  // The cord ends 110 above the lantern's middle, and the lantern is painted after it.
  p.paint(stroke(`M${x + 84 * s} ${top + 60 * s}L${flame[0]} ${flame[1] - 110 * s}`, m.near, 4 * s));
  // When unlit, the lantern keeps its shape but is painted instead of shining. Its colours are all
  // swapped for one dark green; the pattern finds only six digits in small letters, so a colour
  // written otherwise in paperLantern would stay.
  if (lit) p.shine(one.paper, { strength: 1.15, bloom: 20 * s, halo: 1 });
  else p.paint(one.paper.replace(/#[0-9a-f]{6}/g, '#25382f'));
  p.paint(boat(x + 130 * s, y + 62 * s, 250 * s, m.near));
  p.fog(m.fog, { at: y + 16 * s, depth: 30 * s, thick: 0.45, layer: 3 });
  return grass(p, at, '#040908', { height: 190, seed: 11, heads: 0.2 });
}

/** Farshore: two in a boat, and a lamp that somebody holds up on a shore that is not there by day. */
function farshore(p, at) {
  const m = { ...MOODS.lantern, sky: ['#0a1020', '#1c2740', '#4b5a78', '#98a3b4'], fog: '#9aa7b6', near: '#060912' };
  const { x, y, s, w } = at;
  // A second ground line further back, on which the stage, its lamp and the edge of the water
  // stand, while the boat keeps to y.
  const shore = y - 170 * s;
  const light = [x + 8 * s, shore - 148 * s];
  p.sky(skyOf(m, (shore / at.h) * 0.96), { cloud: 0.24, size: 460 });
  p.dust('#dbe2ee', { count: 90, size: 1.5, area: [0, 0, w, shore * 0.55], strength: 0.7 });
  const far = ridgeLine({ y: shore - 60 * s, rise: 70 * s, size: 420, seed: 12 });
  // The firs are given the ridge itself as their ground and its colour, so hill and trees form one
  // outline.
  p.paint(
    hill(far, '#66748e', { width: w }) + path(firs(far, { to: w + 40, height: 70 * s, gap: 0.24, seed: 4 }), '#66748e'),
    {
      blur: 2,
      sink: { from: shore - 130 * s, to: shore, colour: m.fog, most: 0.95 },
    },
  );
  p.fog(m.fog, { at: shore - 20 * s, depth: 44 * s, thick: 0.85 });
  p.glow(...light, 430 * s, m.glow, 1);
  // The landing stage with whoever holds the lamp.
  p.paint(
    path(
      `M${x - 120 * s} ${shore - 16 * s}H${x + 130 * s}V${shore - 6 * s}H${x - 120 * s}ZM${x - 96 * s} ${shore - 10 * s}h${9 * s}V${shore + 14 * s}h${-9 * s}ZM${x + 90 * s} ${shore - 10 * s}h${9 * s}V${shore + 14 * s}h${-9 * s}Z`,
      '#141b2c',
    ) +
      walker(x - 20 * s, shore - 14 * s, 104 * s, { fill: '#141b2c', hair: 'long' }) +
      stroke(`M${x - 12 * s} ${shore - 82 * s}L${light[0]} ${light[1] + 12 * s}`, '#141b2c', 6 * s),
  );
  // Comes after the arm, which ends 12 below the lamp's middle. With a radius of 15 the lamp
  // covers the hand.
  p.shine(`<circle cx="${light[0]}" cy="${light[1]}" r="${15 * s}" fill="#ffe0a4"/>`, {
    strength: 1.6,
    bloom: 18 * s,
    halo: 1.5,
  });
  p.water(shore, { tint: '#131b2e', ripple: 8 });
  p.fog(m.fog, { at: shore + 26 * s, depth: 34 * s, thick: 0.55, layer: 3 });
  // The boat comes after the two figures, which stand slightly higher, so the hull closes over
  // their lower ends.
  p.paint(
    walker(x - 56 * s, y + 92 * s, 176 * s, { fill: m.near, hair: 'hat' }) +
      walker(x + 70 * s, y + 96 * s, 150 * s, { fill: m.near }) +
      boat(x, y + 96 * s, 400 * s, m.near, { oars: true }),
    { blur: 0.6 },
  );
  return grass(p, at, '#04060c', { height: 130, seed: 14, heads: 0.12 });
}

// Series. Their covers exist twice: photographed in the fog, and printed from a few flat colours.

const GLASS = { ...MOODS.blue, sky: ['#08161a', '#18383e', '#4a7f80', '#97bcb0'], fog: '#9dbfb6', near: '#071315' };

/**
 * Runs from -104 at the neck to 142 at the foot, around a point in its shoulders. The photographed
 * and the printed cover both use it, so a change shows in both.
 */
const BOTTLE =
  'M-40 130V10C-40 -24 -16 -30 -16 -58V-104H16V-58C16 -30 40 -24 40 10V130Q40 142 28 142H-28Q-40 142 -40 130Z';

/**
 * The sky, far hill and glow that the three glass stories share. It has to be called first,
 * because the sky lies behind everything else. The caller says where the light is, since only it
 * knows what burns there.
 */
function coast(p, { y, s, w, h }, { glow }) {
  p.sky(skyOf(GLASS, (y / h) * 0.92), { cloud: 0.22, size: 460 });
  const far = ridgeLine({ y: y - 110 * s, rise: 40 * s, size: 460, seed: 5 });
  p.paint(hill(far, '#5d8d8b', { width: w }), {
    blur: 3,
    sink: { from: y - 160 * s, to: y - 60 * s, colour: GLASS.fog, most: 0.9 },
  });
  p.glow(...glow, 480 * s, GLASS.glow, 0.9);
}

/** A bottle that the tide has left, with a light in it. */
function bottlePost(p, at) {
  const { x, y, s, w } = at;
  const light = [x - 30 * s, y - 90 * s];
  coast(p, at, { glow: light });
  p.water(y - 90 * s, { tint: '#15343a', ripple: 7 });
  p.fog(GLASS.fog, { at: y - 80 * s, depth: 34 * s, thick: 0.6 });
  // Kept in a variable because it is painted and then stained, and the two have to cover each
  // other exactly.
  const bottle = group(path(BOTTLE, '#58a89d'), `translate(${x} ${y - 190 * s}) rotate(17) scale(${2.1 * s})`);
  p.paint(bottle, { opacity: 0.82 });
  // A bright stripe along the glass. It is strongest, 1.5, where the term in the exponent is zero,
  // and falls to 0.55 away from it. The 0.3 shifts it sideways with height, which is close to the
  // slope of the bottle's 17 degrees, so another angle needs another number.
  p.stain(bottle, (px, py) => 0.55 + 0.95 * Math.exp(-(((px - x + 66 * s - (y - py) * 0.3) / (26 * s)) ** 2)));
  const letter = group(
    '<rect x="-17" y="-34" width="34" height="74" rx="6" fill="#ffdda0"/>',
    `translate(${light[0]} ${light[1]}) rotate(17) scale(${1.25 * s})`,
  );
  p.shine(letter, { strength: 1.2, bloom: 24 * s, halo: 1.2 });
  // The beach is a function, so the shards can ask for its height. It is painted after the bottle,
  // whose foot reaches about 95 measures below the ground line and is thus buried.
  const sand = px => y + 14 * s + 16 * s * Math.sin(px / (120 * s)) + 10 * s * clouds(px / 60, 3, 5, 3);
  p.paint(hill(sand, GLASS.near, { width: w }), { blur: 0.8 });
  const chance = random(6);
  let glass = '';
  // The shards lie from 4 to 90 measures below the edge of the sand, and so on it and not in the
  // air.
  for (let i = 0; i < 26; i++) {
    const gx = chance.between(0, w);
    const r = chance.between(3, 11) * s;
    glass += `<ellipse cx="${gx}" cy="${sand(gx) + chance.between(4, 90) * s}" rx="${r * 1.5}" ry="${r}" fill="${['#3f8f86', '#6cb3a2', '#2d6b73'][i % 3]}"/>`;
  }
  p.paint(glass, { blur: 0.8, opacity: 0.8 });
  return grass(p, at, '#040b0c', { height: 120, seed: 9, heads: 0 });
}

/**
 * The foot is the origin and the lean of 5 degrees is built in. Whoever lights the head has to use
 * the same turn and scale for the panes, as both covers do.
 */
const lampPost = (x, y, s, fill) =>
  group(
    path(
      'M-7 20V-420H7V20ZM-26 20H26L14 -26H-14ZM-12 -300H12V-288H-12ZM-30 -500H30L20 -424H-20ZM-38 -500L0 -540L38 -500Z',
      fill,
    ),
    `translate(${x} ${y}) rotate(5) scale(${s})`,
  );

/** A street lamp stands in the sea, and still burns. */
function sunkenStreet(p, at) {
  const { x, y, s, w } = at;
  const post = 0.74 * s;
  // The head is about 460 up the post, and a lean of 5 degrees moves it about 40 sideways. The
  // glow follows that.
  coast(p, at, { glow: [x + 40 * post, y - 440 * post] });
  const roof = (rx, width, lift) =>
    `M${rx - width} ${y + 20}L${rx - width * 0.78} ${y - lift}L${rx + width * 0.6} ${y - lift * 1.12}L${rx + width} ${y + 20}Z`;
  p.paint(path(roof(x - 330 * s, 150 * s, 92 * s) + roof(x + 360 * s, 130 * s, 66 * s), '#2c5257'), {
    blur: 1.4,
    sink: { from: y - 70 * s, to: y + 10, colour: GLASS.fog, most: 0.75 },
  });
  p.paint(lampPost(x, y + 22 * s, post, '#0c1d20'));
  // The lit panes fit inside the head, narrower by 5 on each side at the top, so a dark frame
  // remains. They use the post's own transform.
  p.shine(
    group(
      '<path d="M-25 -496H25L17 -428H-17Z" fill="#ffe0a4"/>',
      `translate(${x} ${y + 22 * s}) rotate(5) scale(${post})`,
    ),
    {
      strength: 1.4,
      bloom: 20 * s,
      halo: 1.2,
    },
  );
  // Laid after the roofs and the lamp, whose lower ends reach below y, and before the boat, which
  // has to stay on top of it.
  p.water(y, { tint: '#12292e', ripple: 7 });
  p.fog(GLASS.fog, { at: y + 8 * s, depth: 34 * s, thick: 0.5 });
  p.paint(
    boat(x - 150 * s, y + 96 * s, 230 * s, GLASS.near) +
      walker(x - 150 * s, y + 84 * s, 118 * s, { fill: GLASS.near, hair: 'long' }),
  );
  return grass(p, { ...at, w }, '#040b0c', { height: 150, seed: 12, heads: 0.1 });
}

/**
 * Both paths share one frame, 300 wide with the floor at 0. The bars at 75 end at -230, which is
 * the height of the roof there, so a new roof needs new bars.
 */
const HOUSE = {
  wall: 'M-150 0V-170L0 -290L150 -170V0Z',
  panes: 'M-150 -170H150M-75 0V-230M0 0V-290M75 0V-230M-150 -85H150M-150 -170L0 -290L150 -170V0H-150Z',
};

/** A house of glass on a rock, lit from within. */
function glassHouse(p, at) {
  const { x, y, s, w } = at;
  coast(p, at, { glow: [x, y - 190 * s] });
  p.water(y, { tint: '#12292e', ripple: 7 });
  // Wall, plants and bars all use this, so they stay in register.
  const place = `translate(${x} ${y - 54 * s}) scale(${1.16 * s})`;
  p.shine(group(path(HOUSE.wall, '#f2bf72'), place), { strength: 0.75, bloom: 26 * s, halo: 0.7 });
  const chance = random(15);
  let plants = '';
  // The plants stand up to 126 from the middle and grow no higher than 150, so they stay within
  // the walls at 150 and below the eaves at 170. They come after the light and before the bars.
  for (let i = 0; i < 15; i++) {
    const px = chance.between(-126, 126);
    const top = chance.between(50, 150);
    plants += `M${px} 0Q${px + chance.around(0, 12)} ${-top / 2} ${px + chance.around(0, 22)} ${-top}`;
  }
  p.paint(group(stroke(plants, '#6b4a22', 6), place), { blur: 1.4, opacity: 0.75 });
  p.paint(group(stroke(HOUSE.panes, '#0c1d20', 6), place));
  // The flat top lies 4 measures above the floor of the house and is painted after it, so no gap
  // shows between them.
  const rock = `M${x - 330 * s} ${y + 16 * s}L${x - 240 * s} ${y - 36 * s}L${x - 170 * s} ${y - 58 * s}H${x + 180 * s}L${x + 260 * s} ${y - 24 * s}L${x + 330 * s} ${y + 16 * s}Q${x} ${y + 40 * s} ${x - 330 * s} ${y + 16 * s}Z`;
  p.paint(path(rock, GLASS.near) + walker(x + 222 * s, y - 34 * s, 104 * s, { fill: GLASS.near, bag: true }));
  p.fog(GLASS.fog, { at: y + 14 * s, depth: 26 * s, thick: 0.45 });
  return grass(p, { ...at, w }, '#040b0c', { height: 140, seed: 5, heads: 0.1 });
}

/** Thistlecomb Falls: the water between two walls of rock, a light above it, a thistle before it. */
function waterfall(p, at) {
  const m = { ...MOODS.plum, sky: ['#1a1728', '#403d5a', '#85809f', '#cbbac2'], fog: '#c0b4c2', near: '#0d0b16' };
  const { x, y, s, w } = at;
  p.sky(skyOf(m, 0.75), { cloud: 0.2, size: 400 });
  const top = y - 470 * s;
  p.glow(x, top - 10 * s, 430 * s, m.glow, 0.85);
  // One wall of rock; a side of -1 or 1 mirrors it. It runs out to a full width from the middle,
  // well past the edge of the picture.
  const rock = side =>
    `M${x + side * w} ${top - 170 * s}L${x + side * 330 * s} ${top - 84 * s}L${x + side * 190 * s} ${top - 34 * s}L${x + side * 116 * s} ${top + 12 * s}L${x + side * 96 * s} ${y + 400}H${x + side * w}Z`;
  p.paint(path(rock(-1) + rock(1), '#2a2740'));
  // Noise with steps of 30 across and 190 down gives long upright streaks, as rock has them. The
  // water below is drawn out further still, with 11 to 340.
  p.stain(path(rock(-1) + rock(1), '#000'), (px, py) => 0.75 + 0.6 * clouds(px / 30, py / 190, 8, 4));
  // At the foot the water is 110 wide to each side and the rocks leave only 96, so it overlaps
  // them and no gap can open. It has to be painted after them.
  const fall = `M${x - 118 * s} ${top + 10 * s}Q${x} ${top - 4 * s} ${x + 118 * s} ${top + 10 * s}L${x + 110 * s} ${y + 90 * s}H${x - 110 * s}Z`;
  p.paint(path(fall, '#bdb7ca'), { blur: 2 });
  p.stain(path(fall, '#000'), (px, py) => 0.5 + 0.85 * clouds(px / (11 * s), py / (340 * s), 3, 3));
  p.fog('#cfc5d2', { at: y + 10 * s, depth: 90 * s, thick: 0.95, size: 260 });
  p.shine(`<circle cx="${x}" cy="${top + 2 * s}" r="${15 * s}" fill="#ffdda0"/>`, {
    strength: 1.4,
    bloom: 20 * s,
    halo: 1.3,
  });
  // The stalk ends about 357 measures below the ground line, which is past the lower edge in both
  // formats that use this story.
  p.paint(group(thistle(m.near), `translate(${x} ${y - 80 * s}) scale(${1.75 * s})`));
  return grass(p, at, '#07060d', { height: 130, seed: 8, heads: 0 });
}

/**
 * Built around the base of the flower, with the stalk going down to 250. The waterfall and its
 * print use it at different sizes and colours.
 */
function thistle(fill) {
  let comb = '';
  // 19 spikes that fan out: each is set 2.4 from the next at its base and 6.4 at its tip. The
  // middle one reaches -86, the outermost about -63.
  for (let i = -9; i <= 9; i++) comb += `M${i * 2.4} -18L${i * 6.4} ${-86 + Math.abs(i) * 2.6}L${i * 2.4 + 4.6} -18Z`;
  let scales = '';
  for (let r = 0; r < 4; r++)
    for (let i = -3; i <= 3; i++)
      scales += `M${i * 10 - 6} ${r * 13 - 20}L${i * 13 + Math.sign(i) * 7} ${r * 12 - 34}L${i * 10 + 6} ${r * 13 - 18}Z`;
  // The same leaf for either side. The left one is set 34 lower when it is put together, so the
  // two do not sit opposite each other.
  const leaf = side =>
    `M0 96C${side * 26} 70 ${side * 34} 84 ${side * 46} 52L${side * 54} 66L${side * 78} 30L${side * 76} 62L${side * 104} 40C${side * 90} 84 ${side * 60} 104 0 122Z`;
  return (
    path(`${comb}M-32 -14C-42 14 -22 36 0 38C22 36 42 14 32 -14C16 -26 -16 -26 -32 -14Z`, fill) +
    path(scales, fill) +
    stroke('M0 34V250', fill, 8) +
    path(leaf(1), fill) +
    group(path(leaf(-1), fill), 'translate(0 34)')
  );
}

// The printed covers. Nothing is soft: rings of light, combs of waves, and paper that shows through.

const PRINT = { width: 1600, height: 1000 };
const SEA = ['#0f3138', '#1f5257', '#3f8580', '#86bfa9'];

/**
 * The largest comes first, so each ring leaves only a band of the one before. A radius of 620 with
 * four colours gives 620, 465, 310 and 155; the colours therefore go from the outside inwards.
 */
function rings(x, y, radius, colours) {
  return colours
    .map((fill, i) => `<circle cx="${x}" cy="${y}" r="${radius * (1 - i / colours.length)}" fill="${fill}"/>`)
    .join('');
}

/** Waves like scales, the nearer the larger. */
function waves(from, [first, second, third, fourth]) {
  let content = '';
  let y = from;
  // Goes on to 160 below the picture, so the last rows fill the lower corners. The first row has
  // its crest exactly at from.
  for (let row = 0; y < PRINT.height + 160; row++) {
    const r = 46 + row * 13;
    // Scales are two radii apart, and every second row starts one radius further on. Each begins
    // outside the left edge or on it, so no gap is left there.
    for (let x = (row % 2) * r - r; x < PRINT.width + r; x += r * 2)
      content += [first, second, third, second, fourth]
        .map((fill, i) => `<circle cx="${x}" cy="${y + r}" r="${r * [1, 0.86, 0.62, 0.5, 0.2][i]}" fill="${fill}"/>`)
        .join('');
    // A step of about half a radius, so each row covers most of the one before and only the upper
    // arcs are seen.
    y += r * 0.52;
  }
  return content;
}

/**
 * The counterpart of drawn for the printed covers: here the story gets only the middle, 800, and
 * returns its content as SVG, which goes down in a single layer on the paper.
 */
const printed = (name, paper, draw) => scale => {
  const p = new Picture(`print ${name}`, PRINT.width, PRINT.height, scale);
  p.paint(`<rect width="${PRINT.width}" height="${PRINT.height}" fill="${paper}"/>${draw(PRINT.width / 2)}`);
  // Ink is never quite even.
  p.each((x, y, pixel) => {
    // Changes slowly from spot to spot, and the three colours take the same factor, so the tone
    // grows lighter or darker without shifting its hue.
    const ink = 0.94 + 0.12 * clouds(x / 7, y / 7, 4, 2);
    for (let c = 0; c < 3; c++) pixel[c] *= ink;
  });
  p.finish = { grain: 0.012, vignette: 0.12 };
  return p;
};

const NIGHT = ['#123c42', '#1b4c50', '#28605f', '#3a7770'];
const WARM = ['#f6c667', '#fbdf9d'];

const PRINTS = {
  glz1: printed('bottle', '#0c2c33', x => {
    // The dark bottle and its letter share this. The pale one inside is scaled to 0.88, which
    // leaves the dark rim around it.
    const bottle = `translate(${x} 590) rotate(17) scale(2.1)`;
    return (
      rings(x, 540, 620, NIGHT) +
      rings(x, 540, 230, WARM) +
      waves(690, SEA) +
      group(path(BOTTLE, '#0b262c') + group(path(BOTTLE, '#9fd3bd'), 'scale(0.88)'), bottle) +
      group(
        '<rect x="-16" y="10" width="32" height="96" rx="5" fill="#e8774a"/><path d="M-16 42H16M-16 74H16" stroke="#0b262c" stroke-width="5"/><rect x="-17" y="-122" width="34" height="26" rx="4" fill="#0b262c"/>',
        bottle,
      ) +
      `<g transform="translate(0 250)">${waves(690, SEA)}</g>`
    );
  }),
  glz2: printed('street lamp', '#0c2c33', x => {
    // The lift is how far the roof rises above the sea, whose first crest is at 760. The walls go
    // down to 800, so the waves hide where they end.
    const roof = (rx, width, lift) =>
      path(`M${rx - width} 800L${rx - width * 0.7} ${760 - lift}H${rx + width * 0.7}L${rx + width} 800Z`, '#0b262c');
    // The rings are centred on the lamp's head: at a scale of 0.75 and a lean of 5 degrees it sits
    // about 30 right of the foot and 345 above it. The waves come last, over the foot of the post.
    return (
      rings(x + 30, 454, 700, NIGHT) +
      rings(x + 30, 454, 140, WARM) +
      roof(x - 270, 170, 60) +
      roof(x + 300, 150, 20) +
      lampPost(x, 800, 0.75, '#0b262c') +
      group('<path d="M-22 -494H22L15 -430H-15Z" fill="#fff2c9"/>', `translate(${x} 800) rotate(5) scale(0.75)`) +
      waves(760, SEA)
    );
  }),
  glz3: printed('glass house', '#0c2c33', x => {
    const place = `translate(${x} 740) scale(1.3)`;
    let leaves = '';
    for (const [px, top] of [
      [-110, 70],
      [-70, 120],
      [-28, 90],
      [18, 150],
      [60, 100],
      [104, 80],
    ])
      leaves += `M${px} 0Q${px - 26} ${-top / 2} ${px} ${-top}Q${px + 26} ${-top / 2} ${px} 0Z`;
    // The rock is flat at 738, 2 above the floor of the house, and covers it. The waves start at
    // 800 and hide the rock's lower edge.
    return (
      rings(x, 560, 640, NIGHT) +
      rings(x, 560, 330, ['#4a8a7f', '#69a692']) +
      group(path(HOUSE.wall, WARM[0]) + path(leaves, '#28605f') + stroke(HOUSE.panes, '#0b262c', 8), place) +
      path(`M${x - 400} 860L${x - 230} 738H${x + 230}L${x + 400} 860Z`, '#0b262c') +
      waves(800, SEA)
    );
  }),
  thcb1: printed('waterfall', '#2a2342', x => {
    const top = 520;
    let stripes = '';
    // Nine stripes of 30 make 270, from 135 left to 135 right of the middle, where the rocks
    // begin. Their upper ends step down by 0, 8 and 16 in turn.
    for (let i = 0; i < 9; i++)
      stripes += `<rect x="${x - 135 + i * 30}" y="${top + (i % 3) * 8}" width="30" height="700" fill="${['#d9cfe0', '#a99dc0', '#f1e9ee'][i % 3]}"/>`;
    // Drawn three times on each side, at 0, 140 and 300 lower and each time darker, so the walls
    // come forward in steps.
    const rock = (side, lift, fill) =>
      path(
        `M${x + side * 135} ${top + lift}L${x + side * 240} ${top - 40 + lift}L${x + side * 420} ${top - 100 + lift}L${x + side * 900} ${top - 200 + lift}V1000H${x + side * 135}Z`,
        fill,
      );
    // The thistle is printed twice, the dark one 10 lower and on top, so a rim of pink is left
    // along its upper edges.
    return (
      rings(x, top - 10, 700, ['#352c52', '#453a66', '#5d4e7d', '#7c6892']) +
      rings(x, top - 10, 120, WARM) +
      stripes +
      [-1, 1].map(side => rock(side, 0, '#453a66') + rock(side, 140, '#2f2650') + rock(side, 300, '#1e1838')).join('') +
      group(thistle('#e2668f'), `translate(${x} 810) scale(2.1)`) +
      group(thistle('#140f28'), `translate(${x} 820) scale(2.1)`)
    );
  }),
};

const images = 'content/media/images';
const covers = 'content/media/cover';
/**
 * One story in two formats: mirefall gives spinoff_poster_mirefall.jpg and
 * spinoff_wide_mirefall.jpg.
 */
const both = (file, draw) =>
  ['poster', 'wide'].map(format => ({
    file: `${images}/spinoff_${format}_${file}.jpg`,
    draw: drawn(file, format, draw),
  }));
/**
 * The photographed and the printed cover of one episode. The id has to be a key of PRINTS, or the
 * second entry has no draw function. The version goes only into the photograph's name: thcb1 gives
 * photo/thcb1_v2.jpg but widescreen/thcb1.jpg.
 */
const episode = (id, draw, version = '') => [
  { file: `${covers}/photo/${id}${version}.jpg`, draw: drawn(id, 'photo', draw) },
  { file: `${covers}/widescreen/${id}.jpg`, draw: PRINTS[id], kilobytes: 260 },
];

/**
 * Other lists name some of these files as their source, among them profile-views.js and radio.js,
 * so names have to change together. bottlePost and waterfall each serve twice, as the square cover
 * of a series and as the photograph of an episode.
 */
export default [
  ...both('mirefall', mirefall),
  ...both('blightmoor', blightmoor),
  ...both('fennick', fennick),
  ...both('sallowreach', sallowreach),
  { file: `${images}/spinoff_cover_far.jpg`, draw: drawn('farshore', 'cover', farshore) },
  { file: `${images}/spinoff_cover_drfgl.jpg`, draw: drawn('drfgl', 'cover', bottlePost) },
  { file: `${images}/spinoff_cover_thcb.jpg`, draw: drawn('thcb', 'cover', waterfall) },
  ...episode('glz1', bottlePost),
  ...episode('glz2', sunkenStreet),
  ...episode('glz3', glassHouse),
  ...episode('thcb1', waterfall, '_v2'),
];
