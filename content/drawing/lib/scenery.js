/** Places that several pictures show: the lake with the Kestrine, and what lies in front of it. */
import { clouds, random } from './random.js';
import { fir, firs, hill, lampHouse, path, reeds, ridgeLine } from './shapes.js';

/** The colours of a mood: sky from top to horizon, far and near land, fog, water, foreground, light. */
export const MOODS = {
  fog: {
    sky: ['#101d21', '#2c474a', '#6d8f8a', '#a9c0b5'],
    far: '#6f9089',
    land: '#3d5a58',
    fog: '#a6bcb1',
    water: '#1c3135',
    near: '#0a1416',
    lamp: '#ffd894',
    glow: '#f3b35c',
  },
  night: {
    sky: ['#070e13', '#12232b', '#2b4a52', '#55777a'],
    far: '#3a5a5f',
    land: '#1c3238',
    fog: '#62827f',
    water: '#0b1a1f',
    near: '#050b0d',
    lamp: '#ffd894',
    glow: '#f0a850',
  },
  blue: {
    sky: ['#0e1a26', '#233f54', '#5d8199', '#a4bfca'],
    far: '#668a9c',
    land: '#33536a',
    fog: '#a0bac6',
    water: '#182d3c',
    near: '#081119',
    lamp: '#ffdda0',
    glow: '#efb062',
  },
  dawn: {
    sky: ['#2b3f4a', '#5c7d84', '#b2b9a8', '#ecd0a2'],
    far: '#8fa19a',
    land: '#566f6d',
    fog: '#d8cfb4',
    water: '#44605f',
    near: '#172426',
    lamp: '#ffe7b8',
    glow: '#f4bf78',
  },
  lantern: {
    sky: ['#0a0d1a', '#1a1e33', '#3b3a52', '#6f5c66'],
    far: '#3d3b52',
    land: '#22233a',
    fog: '#6d6270',
    water: '#10121f',
    near: '#07080f',
    lamp: '#ffcf86',
    glow: '#ee9a48',
  },
  moss: {
    sky: ['#18221c', '#3a4a38', '#7c8a67', '#c2bf92'],
    far: '#7d8b69',
    land: '#45563f',
    fog: '#b6b98f',
    water: '#2a3527',
    near: '#0c120d',
    lamp: '#ffdf95',
    glow: '#eeb452',
  },
  plum: {
    sky: ['#120e1a', '#2b2236', '#5a4a60', '#98808a'],
    far: '#5f5064',
    land: '#352b40',
    fog: '#8d7a86',
    water: '#1c1624',
    near: '#0a070e',
    lamp: '#ffd68c',
    glow: '#eda84c',
  },
};

/**
 * Pairs four tints with the stops 0, 0.42, 0.82 and 1, scaled so that the last colour lands on the
 * horizon: 0.55 gives 0, 0.231, 0.451 and 0.55. A fifth tint would get NaN as its stop.
 */
export const skyOf = (mood, horizon = 0.55) => mood.sky.map((tint, i) => [[0, 0.42, 0.82, 1][i] * horizon, tint]);

/** The ridge across the lake, the lamp-house on it, fog at its foot, all of it once more in the water. */
export function lake(
  p,
  mood,
  {
    shore,
    tower,
    size = 110,
    lit = 1,
    ripple = 7,
    fog = 0.8,
    woods = true,
    stars = 0,
    reach = 330,
    far = true,
    bottom,
  },
) {
  const [tx, ty] = tower;
  const width = p.designWidth;
  p.sky(skyOf(mood, shore / p.designHeight), { cloud: 0.2, size: 460 });
  if (stars) p.dust('#dbe6e6', { count: stars, size: 1.5, area: [0, 0, width, shore * 0.6], strength: 0.8 });
  if (far) {
    const hills = ridgeLine({ y: shore - 120, rise: 90, size: 520, seed: p.seed % 97 });
    p.paint(hill(hills, mood.far, { width }), {
      blur: 2,
      sink: { from: shore - 190, to: shore - 10, colour: mood.fog, most: 0.9 },
    });
    p.fog(mood.fog, { at: shore - 60, depth: 45, thick: 0.7 * fog });
  }
  const rise = shore - ty;
  // A bell-shaped rise with its peak at the tower; y grows downwards. At x = tx the noise is
  // multiplied by 0, so the ground there is exact: with shore 1200 and ty 1000 it lies at 1200 + 8
  // - 204 = 1004, just under the tower's foot. Far away the bell fades and the line settles 2 to
  // 14 units below the shore.
  const ridge = x => {
    const reachOut = x < tx ? 330 : 420;
    return (
      shore +
      8 -
      rise * 1.02 * Math.exp(-(((x - tx) / reachOut) ** 2)) -
      12 * (clouds(x / 70, 3, p.seed, 3) - 0.5) * Math.min(1, Math.abs(x - tx) / 90)
    );
  };
  const house = lampHouse(tx, ty, size, mood.land);
  const trees = woods
    ? path(
        firs(ridge, {
          to: width + 40,
          height: size * 0.56,
          gap: 0.24,
          seed: 11,
          // Keeps trees off the lamp-house: at size 110 no fir is rooted within 82.5 units of its
          // middle.
          skip: x => Math.abs(x - tx) < size * 0.75,
        }),
        mood.land,
      )
    : '';
  if (lit) p.glow(...house.light, reach, mood.glow, 0.85 * lit);
  p.paint(hill(ridge, mood.land, { width, bottom: shore + 30 }) + trees + house.body, {
    blur: 0.5,
    sink: { from: ty + rise * 0.15, to: shore + 40, colour: mood.fog, most: 0.85 },
  });
  // The body fills the lamp room as well, so the panes have to come after it and the bars after
  // the panes, in both branches. Unlit panes take the third sky tint instead of the lamp colour.
  if (lit) {
    p.shine(house.lamp(mood.lamp), { strength: 1.5 * lit, bloom: size * 0.07, halo: 1.1 });
    p.paint(house.bars);
  } else {
    p.paint(house.lamp(mood.sky[2]), { opacity: 0.6 });
    p.paint(house.bars);
  }
  p.fog(mood.fog, { at: shore - 12, depth: 34, thick: 0.75 * fog, layer: 2 });
  // Has to follow the hills, ridge and tower that it repeats; the last bank of fog comes after it
  // and so lies over the water's edge.
  p.water(shore, { tint: mood.water, ripple, bottom });
  p.fog(mood.fog, { at: shore + 22, depth: 38, thick: 0.5 * fog, layer: 3 });
  return house.light;
}

/** Reeds at the near shore, dark and out of focus. */
export function reedFringe(p, mood, { height = 190, seed = 4, blur = 1.6, dip = 0.7 } = {}) {
  const { designWidth: w, designHeight: h } = p;
  // Roots the reeds below the picture's lower edge, deepest at 0.52 of the width. With the
  // defaults that is 10 + 0.7 * 190 = 143 units down there, but only about 14 at the left edge, so
  // the sides stand taller.
  const shape = x => h + 10 + dip * height * Math.exp(-(((x - w * 0.52) / (w * 0.28)) ** 2));
  return p.paint(path(reeds(shape, { to: w, height, gap: 9, seed, heads: 0.16 }), mood.near), { blur });
}

/** Dark firs at both edges, as if we looked out between them. */
export function firFrame(p, mood, { height = 800, seed = 5, blur = 2.4, left = 0.17, right = 0.85 } = {}) {
  const { designWidth: w, designHeight: h } = p;
  // One generator serves the spacing, the heights and the boughs in turn, so an added or removed
  // draw changes every tree after it.
  const chance = random(seed);
  let d = '';
  for (let x = -60; x < w + 60; x += height * 0.1 * chance.between(0.7, 1.6)) {
    if (x > w * left && x < w * right) continue;
    // Distance outside the opening, in fifths of the width: at a width of 1080, x = -60 gives
    // 243.6 / 216, capped at 1. Heights so grow from 0.62 at the opening to 1.02 farther out,
    // before the random factor.
    const out = Math.max(w * left - x, x - w * right) / (w * 0.2);
    d += fir(x, h + 30, height * (0.62 + 0.4 * Math.min(1, out)) * chance.between(0.8, 1.1), chance);
  }
  return p.paint(path(d, mood.near), { blur });
}

/** Posts and planks of a landing stage that leads away from us. */
export function pier(p, mood, { x = 540, from, to, width = 420, end = 120, lean = 0, blur = 0.8 }) {
  // Foreshortening: t runs from the near end, 0, to the far end, 1, while s shrinks from 1 to 1 /
  // 4.2. The fraction stretches s to run from 1 to 0, so that both ends hit the given heights and
  // widths exactly. At t = 0.5 it is 0.19, so four fifths of the height are already used up.
  const at = t => {
    const s = 1 / (1 + 3.2 * t);
    return {
      y: to + (from - to) * ((s - 1 / 4.2) / (1 - 1 / 4.2)),
      half: (end + (width - end) * ((s - 1 / 4.2) / (1 - 1 / 4.2))) / 2,
      s,
    };
  };
  let planks = '';
  const count = 26;
  for (let i = 0; i < count; i++) {
    const a = at(i / count);
    // Ends each plank at 0.86 of its share; the rest is the gap before the next.
    const b = at((i + 0.86) / count);
    // A lean of 0.1 shifts a plank that lies 300 units above the near end by 30 to the right.
    const ax = x + lean * (from - a.y);
    const bx = x + lean * (from - b.y);
    planks += `M${ax - a.half} ${a.y}L${bx - b.half} ${b.y}L${bx + b.half} ${b.y}L${ax + a.half} ${a.y}Z`;
  }
  let posts = '';
  for (const t of [0.02, 0.2, 0.42, 0.7, 0.99]) {
    const { y, half, s } = at(t);
    const px = x + lean * (from - y);
    const w = 26 * s + 3;
    const h = 210 * s;
    for (const side of [-1, 1])
      posts += `M${px + side * half - w / 2} ${y + h * 0.5}V${y - h * 0.55}H${px + side * half + w / 2}V${y + h * 0.5}Z`;
  }
  return p.paint(path(planks, mood.near) + path(posts, mood.near), { blur });
}

/** A rowing boat from the side, its middle at x, y on the water. */
export function boat(x, y, length, fill, { oars = false, turn = 0 } = {}) {
  // The hull is drawn 206 units long for a length of 200, with y = 0 as the waterline and the keel
  // 15 below it.
  const s = length / 200;
  const hull = 'M-102 -27C-84 -13 -62 -10 0 -10S82 -14 104 -31C100 -6 88 13 70 15H-62C-82 12 -96 -6 -102 -27Z';
  const bench = 'M-46 -13H-24V-7H-46ZM18 -13H40V-7H18Z';
  const oar = oars
    ? `<path d="M-10 -14L-118 18M-10 -14L-132 22" stroke="${fill}" stroke-width="4" stroke-linecap="round"/>`
    : '';
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${s})">${path(hull, fill)}${path(bench, fill)}${oar}</g>`;
}

/** A storm lantern, standing at x, y. Gives its dark frame and its flame. */
export function lantern(x, y, height, fill) {
  const s = height / 100;
  const place = `translate(${x} ${y}) scale(${s})`;
  const frame = `<g transform="${place}" fill="${fill}" stroke="${fill}">
    <path d="M-17 0H17L14 -9H-14Z"/><path d="M-12 -9H12V-15H-12Z"/><path d="M-11 -58H11L7 -70H-7Z"/><path d="M-6 -70H6V-76H-6Z"/>
    <path d="M-18 -6C-24 -30 -22 -58 -9 -66M18 -6C24 -30 22 -58 9 -66" fill="none" stroke-width="2.6"/>
    <path d="M-15 -62C-16 -92 16 -92 15 -62" fill="none" stroke-width="2"/></g>`;
  // Keeps a placeholder for the colour, which the returned glass function fills in, so that the
  // flame can be drawn apart from frame and wires.
  const glass = `<g transform="${place}"><path d="M-11 -15C-16 -28 -15 -46 -9 -58H9C15 -46 16 -28 11 -15Z" fill="{light}"/></g>`;
  const wires = `<path transform="${place}" d="M-14 -36H14" stroke="${fill}" stroke-width="1.6"/>`;
  return { frame, glass: light => glass.replace('{light}', light), wires, light: [x, y - height * 0.35] };
}
