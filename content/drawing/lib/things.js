/**
 * Things to photograph, one function each. A thing stands on its place, looks at us and has its true size; `put` sets it
 * somewhere, turned and larger or smaller. All take their colours, most have a default.
 */
import { letters } from './lettering.js';
import {
  ball,
  blob,
  box,
  cloth,
  glazed,
  glow,
  group,
  lathe,
  metal,
  pane,
  plain,
  plate,
  print,
  rough,
  sheet,
  skin,
  tube,
  veil,
  wood,
} from './solids.js';

/**
 * Builders give back a part, a group or a list with lists inside; group flattens them, so a thing
 * that has been put can be put again inside a larger one. `more` is spread last and therefore wins
 * over turn and scale.
 */
export const put = (thing, at, turn = 0, scale = 1, more) => group([thing], at, { turn, scale, ...more });

const BRASS = '#c79a4e';
const IRON = '#23292b';
const { PI, sin, cos } = Math;

/** An outline for the lathe with soft bends in place of its corners. */
const bent = profile =>
  profile.flatMap((point, i) => {
    // Each stretch runs from b to c and needs a neighbour on either side. At the ends there is
    // none, so the end point stands in for it: for the first stretch a is b itself, for the last d
    // is c.
    const [a, b, c, d] = [profile[Math.max(0, i - 1)], point, profile[i + 1], profile[Math.min(profile.length - 1, i + 2)]];
    // The last point starts no stretch and is passed on as it is, so the outline ends exactly
    // where it was told to. Seven points become 6 * 4 + 1 = 25.
    if (!c) return [point];
    // A Catmull-Rom curve: at t = 0 it gives b, so the given points stay on the outline. Between
    // them it can swing wider than both: in the kettle, halfway from radius 0.1 to 0.11, it gives
    // about 0.112. For the same reason the radius (k = 0) is held at 0.001 or more, or a bend near
    // the axis could cross it; heights may go below zero.
    return [0, 0.25, 0.5, 0.75].map(t =>
      b.map((value, k) => Math.max(k ? -1 : 0.001, value + 0.5 * t * (c[k] - a[k] + t * (2 * a[k] - 5 * value + 4 * c[k] - d[k] + t * (3 * (value - c[k]) + d[k] - a[k])))),
      ),
    );
  });
/**
 * Calls make with the angle and the number of each step, beginning at +x; the first step is not
 * repeated at the end, so a ring of points needs `closed: true`. One level of lists is taken away:
 * a maker of points must return [[x, y, z]], one that returns several parts has them joined in,
 * and one that returns [] leaves a gap.
 */
const around = (count, make) => Array.from({ length: count }, (_, i) => make((2 * PI * i) / count, i)).flat();

/** Words as a drawing, in the middle of x, y. */
export const words = (text, x, y, size, fill, face = 'oswald 600') =>
  `<path d="${letters(text, { x, y: y + size * 0.36, size, face, anchor: 0.5 }).d}" fill="${fill}"/>`;

/* Light */

export function stormLantern({ frame = '#2c3a38', light = '#ffb65a', lit = 9 } = {}) {
  // Foot, cap, side tubes and handle share this look, so `frame` recolours them together. `light`
  // and `lit` reach the flame alone; the glass does not glow by itself.
  const iron = plain(frame, 0.4, { gloss: 0.4 });
  return [
    lathe([0, 0, 0], [[0.001, 0], [0.075, 0], [0.08, 0.015], [0.07, 0.05], [0.045, 0.065], [0.001, 0.065]], iron),
    lathe([0, 0, 0.065], [[0.04, 0], [0.062, 0.05], [0.058, 0.1], [0.04, 0.14]], pane('#fff4dd')),
    ball([0, 0, 0.12], [0.017, 0.017, 0.038], glow(light, lit), { ghost: true }),
    lathe([0, 0, 0.2], [[0.048, 0], [0.05, 0.02], [0.03, 0.035], [0.032, 0.06], [0.001, 0.075]], iron),
    ...[-1, 1].map(s => tube([[s * 0.06, 0, 0.04], [s * 0.088, 0, 0.09], [s * 0.085, 0, 0.19], [s * 0.04, 0, 0.235]], 0.006, iron)),
    tube([[-0.075, 0, 0.2], [-0.05, 0, 0.3], [0, 0, 0.33], [0.05, 0, 0.3], [0.075, 0, 0.2]], 0.003, iron),
  ];
}

/** A punched or papered lantern; hangs from its ring, which is at the top of 0.36. */
export function paperLantern({ tint = '#ff9a45', lit = 2.2 } = {}) {
  // There is no flame inside: the whole body shines with strength `lit`. The four hoops follow its
  // outline by hand, with radius 0.101 where the paper has 0.1 and 0.1265 where it has 0.125, so
  // they lie just outside it; a new outline needs new hoops.
  const paper = glow(tint, lit);
  return [
    lathe([0, 0, 0], [[0.05, 0], [0.1, 0.04], [0.125, 0.1], [0.125, 0.16], [0.1, 0.22], [0.05, 0.26]], paper),
    ...[0.04, 0.1, 0.16, 0.22].map(z => lathe([0, 0, z], [[z < 0.05 || z > 0.2 ? 0.101 : 0.1265, -0.002], [z < 0.05 || z > 0.2 ? 0.101 : 0.1265, 0.002]], plain('#5a2a12'))),
    lathe([0, 0, 0.255], [[0.052, 0], [0.052, 0.012], [0.001, 0.012]], plain(IRON)),
    tube([[0, 0, 0.26], [0, 0, 0.36]], 0.003, plain(IRON)),
  ];
}

/**
 * Everything hangs on `tall`: with 0.14 the wick runs from the hollow at 0.134 to 0.152, and the
 * flame from 0.144 to 0.19. With `lit` 0 the flame is left out and the wax loses its faint glow as
 * well.
 */
export const candle = ({ tint = '#e9dcc0', tall = 0.14, lit = 16 } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.026, 0], [0.025, tall - 0.004], [0.021, tall], [0.014, tall - 0.006], [0.001, tall - 0.006]], plain(tint, 0.45, { glow: lit ? 0.25 : 0 })),
  tube([[0, 0, tall - 0.006], [0.002, 0, tall + 0.012]], 0.0018, plain('#1b1512')),
  ...(lit ? [lathe([0, 0, tall + 0.004], [[0.001, 0], [0.008, 0.01], [0.0075, 0.02], [0.003, 0.036], [0.0005, 0.046]], glow('#ffc46a', lit), { ghost: true })] : []),
];

/**
 * The options go to the candle untouched, and without them it takes its own defaults. It is set at
 * 0.145, a little below the dish's upper edge at 0.146, so that no gap shows beneath it.
 */
export const candlestick = options => [
  lathe([0, 0, 0], [[0.001, 0], [0.06, 0], [0.055, 0.012], [0.016, 0.025], [0.012, 0.06], [0.02, 0.075], [0.012, 0.09], [0.014, 0.13], [0.034, 0.14], [0.034, 0.146], [0.001, 0.146]], metal(BRASS, 0.25)),
  put(candle(options), [0, 0, 0.145]),
];

/** A table lamp with a shade. */
export const tableLamp = ({ foot = '#3f6b66', shade = '#f0b877', lit = 2.4 } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.07, 0], [0.07, 0.012], [0.03, 0.025], [0.07, 0.09], [0.06, 0.16], [0.015, 0.2], [0.012, 0.27]], glazed(foot)),
  lathe([0, 0, 0.24], [[0.15, 0], [0.145, 0.01], [0.09, 0.17]], plain(shade, 0.9, { glow: lit })),
];

/* Kitchen */

export const mug = ({ tint = '#b5442e', band = '#eadfc8', drink = '#2c1a10' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.034, 0], [0.04, 0.008], [0.041, 0.095], [0.037, 0.095], [0.036, 0.02]], glazed(tint)),
  lathe([0, 0, 0.05], [[0.0415, 0], [0.0418, 0.022]], glazed(band)),
  lathe([0, 0, 0.08], [[0.001, 0], [0.036, 0]], plain(drink, 0.1)),
  tube([[0.038, 0, 0.078], [0.066, 0, 0.074], [0.068, 0, 0.034], [0.037, 0, 0.024]], 0.0065, glazed(tint)),
];

/**
 * The spout has one radius for each of its points and so grows thinner towards its mouth. Spout
 * and handle begin inside the belly, as at x = 0.07 where the wall is beyond 0.085; their open
 * ends stay hidden as long as the outline is not made slimmer.
 */
export const teapot = ({ tint = '#3e7f86', knob = BRASS } = {}) => [
  lathe([0, 0, 0], bent([[0.001, 0], [0.055, 0], [0.085, 0.04], [0.09, 0.075], [0.07, 0.115], [0.045, 0.13], [0.04, 0.138], [0.012, 0.148], [0.001, 0.149]]), glazed(tint)),
  ball([0, 0, 0.158], 0.013, glazed(knob)),
  tube([[0.07, 0, 0.045], [0.12, 0, 0.07], [0.145, 0, 0.13]], [0.022, 0.014, 0.009], glazed(tint)),
  tube([[-0.06, 0, 0.11], [-0.13, 0, 0.115], [-0.13, 0, 0.05], [-0.075, 0, 0.035]], 0.008, glazed(tint)),
];

/**
 * The handle stands in the same plane as the spout and rises to 0.235 to clear the knob at 0.16.
 * Its ends at x = 0.08 and height 0.11 meet the shoulder, which is about that wide there, so
 * outline and handle have to change together.
 */
export const kettle = ({ tint = '#b4472f' } = {}) => [
  lathe([0, 0, 0], bent([[0.001, 0], [0.1, 0], [0.11, 0.02], [0.1, 0.09], [0.06, 0.135], [0.04, 0.14], [0.001, 0.15]]), plain(tint, 0.2, { gloss: 1 })),
  ball([0, 0, 0.16], 0.014, plain(IRON)),
  tube([[0.08, 0, 0.06], [0.13, 0, 0.09], [0.15, 0, 0.13]], [0.022, 0.015, 0.012], plain(tint, 0.2, { gloss: 1 })),
  tube([[-0.08, 0, 0.11], [-0.07, 0, 0.2], [0, 0, 0.235], [0.07, 0, 0.2], [0.08, 0, 0.11]], 0.007, plain(IRON)),
];

/**
 * `tall` stretches heights but not widths. The label lies 0.0008 outside the glass and starts at
 * 0.05 whatever the height: with 1 it ends at 0.12, below the shoulder at 0.15. Under 0.625 its
 * upper edge, 0.05 + 0.07 * tall, would pass the shoulder at 0.15 * tall.
 */
export const bottle = ({ tint = '#2f6a4f', label = '#e6d8b4', tall = 1 } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.036, 0], [0.038, 0.01], [0.038, 0.15 * tall], [0.014, 0.2 * tall], [0.013, 0.26 * tall], [0.016, 0.262 * tall], [0.016, 0.275 * tall], [0.001, 0.275 * tall]], plain(tint, 0.08, { gloss: 1 })),
  lathe([0, 0, 0.05], [[0.0388, 0], [0.0388, 0.07 * tall]], plain(label, 0.8)),
];

/**
 * Glass and contents are one glossy body in the colour of what is inside. The lid starts at 0.112,
 * below the jar's end at 0.115, and is wider than the neck, so it closes the open top.
 */
export const jar = ({ inside = '#c2542a', lid = '#b98a3e' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.045, 0], [0.048, 0.01], [0.048, 0.1], [0.038, 0.115]], plain(inside, 0.12, { gloss: 1 })),
  lathe([0, 0, 0.112], [[0.001, 0], [0.042, 0], [0.042, 0.02], [0.001, 0.02]], cloth(lid)),
];

/**
 * The outline starts at 0.008 and ends at 0.064, though the skin reaches down to 0 and up to 0.072
 * farther out: that makes the hollows below and above. The stalk starts at 0.062, just under the
 * bottom of the upper hollow.
 */
export const apple = ({ tint = '#b3271f' } = {}) => [
  lathe([0, 0, 0], bent([[0.001, 0.008], [0.018, 0], [0.036, 0.02], [0.041, 0.045], [0.032, 0.07], [0.012, 0.072], [0.001, 0.064]]), plain(tint, 0.25, { gloss: 0.5 })),
  tube([[0, 0, 0.062], [0.006, 0, 0.09]], 0.002, plain('#3b2616')),
  ball([0.018, 0, 0.086], [0.014, 0.002, 0.007], plain('#4f7a35')),
];

/**
 * As with the apple, the outline begins a little above its lowest point, for a hollow underneath.
 * The stalk starts at 0.1, inside the flesh that ends at 0.105.
 */
export const pear = ({ tint = '#b7b04a' } = {}) => [
  lathe([0, 0, 0], bent([[0.001, 0.004], [0.02, 0], [0.038, 0.025], [0.036, 0.05], [0.019, 0.08], [0.014, 0.1], [0.001, 0.105]]), plain(tint, 0.35, { gloss: 0.3 })),
  tube([[0, 0, 0.1], [0.005, 0, 0.122]], 0.002, plain('#3b2616')),
];

/**
 * The three cuts are light tubes that run slantwise over the crust. They rise to 0.104 in the
 * middle because the loaf's middle bead reaches 0.05 + 0.055 = 0.105; lower they would vanish in
 * the bread, higher they would float.
 */
export const bread = () => [
  blob([0, 0, 0], [[[-0.09, 0, 0.045, 0.045], [0, 0, 0.05, 0.055], [0.09, 0, 0.045, 0.045]]], 0.008, rough('#a8692f', { other: '#d9a35c', size: 18 })),
  ...[-0.06, 0, 0.06].map(x => tube([[x - 0.02, -0.03, 0.09], [x, 0, 0.104], [x + 0.02, 0.03, 0.09]], 0.005, plain('#e3bd84'))),
];

/**
 * The icing is placed at 0.145 and its outline begins at -0.012, so it hangs down over the cake's
 * side to 0.133 and closes over its top at 0.175. It is wider than the cake, 0.102 against 0.1, or
 * the two skins would lie in each other.
 */
export const cake = ({ icing = '#f0dfc9', berry = '#a3222c' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.05, 0], [0.015, 0.01], [0.015, 0.08], [0.12, 0.085], [0.12, 0.09]], glazed('#d9e2dc')),
  lathe([0, 0, 0.09], [[0.1, 0], [0.1, 0.075], [0.001, 0.08]], plain('#7a4626', 0.9)),
  lathe([0, 0, 0.145], [[0.102, -0.012], [0.105, 0.012], [0.095, 0.028], [0.001, 0.03]], plain(icing, 0.4)),
  ...around(8, a => ball([0.075 * cos(a), 0.075 * sin(a), 0.185], 0.013, plain(berry, 0.15))),
];

/**
 * The icing's outline alternates between steep pieces and short steps inwards (0.038 to 0.03,
 * 0.029 to 0.018), which gives the tiers of a piped swirl. It starts at 0.038, inside the paper
 * that ends at 0.04.
 */
export const cupcake = ({ icing = '#d98a9a', berry = '#8e1f2b' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.025, 0], [0.036, 0.04]], plain('#8a4a3a')),
  lathe([0, 0, 0.038], [[0.041, 0], [0.038, 0.014], [0.03, 0.016], [0.029, 0.03], [0.018, 0.032], [0.014, 0.045], [0.001, 0.055]], plain(icing, 0.4)),
  ball([0, 0, 0.1], 0.011, plain(berry, 0.15)),
];

/**
 * The first outline is the wedge, the two circles are holes that go through its whole depth. They
 * must stay under the sloping edge: at x = -0.02 that is 0.0425 high, and the hole there reaches
 * 0.03.
 */
export const cheese = () => [
  plate([0, 0, 0], [[[-0.07, 0], [0.07, 0], [0.07, 0.065], [-0.07, 0.03]], circle(-0.02, 0.02, 0.01), circle(0.03, 0.03, 0.014)], 0.07, plain('#e0a83c', 0.5), { rounded: 0.003 }),
];

/**
 * The outline goes out under the bottom, up the wall, and back down inside to 0.006, so the metal
 * has a thickness. The handle is 0.17 long around x = 0.2 and thus begins at 0.115, just within
 * the rim at 0.12.
 */
export const pan = ({ tint = IRON } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.1, 0], [0.12, 0.04], [0.116, 0.04], [0.098, 0.006], [0.001, 0.006]], metal(tint, 0.45)),
  box([0.2, 0, 0.03], [0.17, 0.02, 0.01], plain(tint, 0.5)),
];

/**
 * Each loop goes up on one side and comes back on the opposite one. With five loops the ten sides
 * fall 36 degrees apart; an even number would lay loops on each other, as with four, where those
 * at 0 and 180 degrees are the same.
 */
export const whisk = () => [
  tube([[0, 0, 0.01], [0, 0, 0.13]], 0.01, wood('#a06a3a', 'z')),
  ...around(5, a => tube([[0, 0, 0.13], [0.035 * cos(a), 0.035 * sin(a), 0.22], [0, 0, 0.27], [-0.035 * cos(a), -0.035 * sin(a), 0.22], [0, 0, 0.13]], 0.0015, metal('#cfd6d6'))),
];

/* Autumn and the festival */

/** A ribbed skin, closed above and below, as pumpkins have. */
function ribbed(radius, tall, ribs, deep, look, { lean = 0, dent = 0.12 } = {}) {
  const rows = [];
  // Both ends are included: 23 rings, from a = 0 at the bottom to PI at the top.
  for (let i = 0; i <= 22; i++) {
    const a = (PI * i) / 22;
    // How wide the ring is, from 0 at the poles to 1 in the middle. The power below 1 makes the
    // sides fuller than a ball's: where the sine is 0.5 this gives 0.57. `bulged` repeats the
    // power and must keep the same one.
    const ring = sin(a) ** 0.8;
    // Where the ring is narrow its height is drawn towards the middle, which dents the poles. With
    // the default dent they lie at 0.12 and 0.88 of `tall` instead of 0 and 1, and the pumpkin's
    // stem is rooted at that 0.88.
    const z = tall * (0.5 - 0.5 * cos(a) * (1 - dent * 2 * (1 - ring)));
    // Eight points to a rib, so that every rib gets the same shape. The ring's last point is not
    // its first again; `closed` joins them.
    rows.push(Array.from({ length: ribs * 8 }, (_, k) => {
      const b = (2 * PI * k) / (ribs * 8);
      // The sine is zero once per rib, and there the groove is deepest: with radius 0.15 and deep
      // 0.13 the widest ring goes from 0.1305 in a groove to 0.15 on a crest. Squaring keeps the
      // grooves narrow and the ribs broad. The least ring, 0.004, keeps the poles from shrinking
      // to a single point.
      const r = radius * Math.max(0.004, ring) * (1 - deep * (1 - Math.abs(sin((b * ribs) / 2))) ** 2);
      return [r * cos(b) + lean * z, r * sin(b), z];
    }));
  }
  return skin(rows, look, { closed: true });
}

/** A face for pumpkins, in a field of 100 by 80 around its middle. */
const FACES = {
  grin: 'M-38 -30L-12 -22L-30 -6ZM38 -30L12 -22L30 -6ZM0 -10L7 4H-7ZM-44 8L-28 16L-24 10L-12 20L-6 13L6 13L12 20L24 10L28 16L44 8C38 34 18 38 0 38S-38 34 -44 8Z',
  sad: 'M-34 -24a11 13 0 1 0 0.1 0ZM34 -24a11 13 0 1 0 0.1 0ZM-34 34C-26 12 26 12 34 34C20 24 -20 24 -34 34Z',
  wow: 'M-26 -26a12 12 0 1 0 0.1 0ZM26 -26a12 12 0 1 0 0.1 0ZM0 4a15 17 0 1 0 0.1 0Z',
  cat: 'M-40 -28C-28 -34 -14 -24 -12 -10C-26 -8 -38 -16 -40 -28ZM40 -28C28 -34 14 -24 12 -10C26 -8 38 -16 40 -28ZM-6 0H6L0 8ZM-30 16C-22 26 -8 26 0 14C8 26 22 26 30 16C24 38 6 36 0 26C-6 36 -24 38 -30 16Z',
};

/** Its carved face is a glowing picture that lies close before its skin. */
export function pumpkin({ tint = '#c65f17', radius = 0.15, tall = 0.23, face, carve = 1, light = '#ffc04a', lit = 7, stem = '#5a5a2c' } = {}) {
  // Looks are plain objects in which later keys win: the 0.45 here replaces the roughness that
  // `rough` sets, and the 0.42 below replaces this one in turn. `tint` does not touch the second
  // colour of the spots, which is fixed.
  const skinLook = rough(tint, { other: '#a8450f', size: 6, depth: 0.7, bump: 0.15, rough: 0.45 });
  const parts = [
    ribbed(radius, tall, 10, 0.13, { ...skinLook, rough: 0.42 }),
    tube([[0, 0, tall * 0.88], [0.006, 0, tall * 1.06], [0.03, 0, tall * 1.16]], [radius * 0.17, radius * 0.1, radius * 0.11], rough(stem)),
  ];
  // `face` has to be one of the names in FACES; without it the pumpkin stays uncarved. With ten
  // ribs a crest, not a groove, points to the front, so the picture lies over the skin's full
  // radius.
  if (face) parts.push(bulged(FACES[face], radius, tall, light, lit, carve));
  return parts;
}

/** A picture that lies on the front of a bulging skin. */
function bulged(d, radius, tall, light, lit, carve) {
  // The face's field of 100 by 80 is drawn 360 by 288 large in a picture of 400 by 320, so a
  // `carve` above about 1.11 can push it over the edge. Nothing is painted behind it: the picture
  // stays transparent around the features. `light` goes into the SVG and must be a colour that SVG
  // knows.
  const drawing = print(400, 320, `<g transform="translate(200 160) scale(${3.6 * carve})"><path d="${d}" fill="${light}"/><path d="${d}" fill="none" stroke="#7a2d08" stroke-width="2.4"/></g>`, { glow: lit });
  const rows = [];
  for (let r = 0; r <= 12; r++) {
    // From 0.82 of the height down to 0.14, the upper row first, as a picture is read.
    const z = tall * (0.82 - (0.68 * r) / 12);
    // Turns the height back into the angle that `ribbed` would have started from, leaving out its
    // dent: at half the height this is PI / 2. The clamp keeps rounding from handing acos a number
    // outside -1 to 1, which would give NaN.
    const a = Math.acos(Math.max(-1, Math.min(1, 1 - (2 * z) / tall)));
    // The skin's own radius with a little added, so that the picture lies before the skin and not
    // in it: with radius 0.15 the middle row is at 0.1521.
    const ring = radius * (sin(a) ** 0.8 * 1.012 + 0.002);
    rows.push(Array.from({ length: 17 }, (_, c) => {
      // The front is at -PI / 2, towards negative y. The 17 columns reach 0.98 radians, about 56
      // degrees, to either side, and column 8 is the exact middle.
      const b = -PI / 2 + ((c - 8) / 8) * 0.98;
      return [ring * cos(b), ring * sin(b), z];
    }));
  }
  return skin(rows, drawing);
}

/** A striped gourd with a bent neck, to the right. */
export const gourd = ({ tint = '#7d8a3a', other = '#d8b64c' } = {}) => [
  blob([0, 0, 0], [[[-0.03, 0, 0.07, 0.07], [0.02, 0, 0.075, 0.06], [0.08, 0, 0.085, 0.034], [0.125, 0, 0.12, 0.024]]], 0.007, { ...rough(tint, { other, size: 9, bump: 0.5 }), rough: 0.4 }),
  tube([[0.125, 0, 0.13], [0.135, 0, 0.165]], [0.01, 0.007], plain('#4a3a22')),
];

/**
 * Sockets and nose are dark balls set into the front, not holes. The teeth follow the bend of the
 * jaw through the cosine: the middle one stands at y = -0.062, the outer ones at about -0.059.
 */
export const skull = ({ tint = '#d9cfb4' } = {}) => [
  blob([0, 0, 0], [[[0, 0.02, 0.13, 0.075]], [[0, -0.01, 0.12, 0.065]], [[-0.028, -0.035, 0.055, 0.024], [0.028, -0.035, 0.055, 0.024]], [[-0.045, -0.03, 0.085, 0.022]], [[0.045, -0.03, 0.085, 0.022]]], 0.006, rough(tint, { size: 16, depth: 0.75, bump: 0.2 })),
  ...[-1, 1].map(s => ball([s * 0.029, -0.062, 0.108], [0.02, 0.016, 0.022], plain('#0d0a08', 1))),
  ball([0, -0.078, 0.075], [0.008, 0.01, 0.013], plain('#0d0a08', 1)),
  ...[-0.022, -0.011, 0, 0.011, 0.022].map(x => box([x, -0.058 - 0.004 * cos(x * 60), 0.034], [0.009, 0.006, 0.018], plain('#efe6cc', 0.4))),
];

/**
 * The cone is a bent tube that leans to the right at its tip; the band is a straight ring, which
 * fits because the bend is still slight so low down. The buckle is a plate whose second rectangle
 * is its hole, and it stands before the band, at y = -0.108 against the band's 0.106.
 */
export const witchHat = ({ tint = '#54427c', band = '#c9772b' } = {}) => [
  lathe([0, 0, 0], [[0.1, 0.012], [0.19, 0], [0.2, 0.008], [0.1, 0.018]], cloth(tint)),
  tube([[0, 0, 0.005], [0.005, 0, 0.13], [0.03, 0, 0.24], [0.085, 0, 0.3]], [0.105, 0.066, 0.032, 0.006], cloth(tint)),
  lathe([0, 0, 0.02], [[0.106, 0], [0.094, 0.034]], plain(band, 0.5)),
  plate([0, -0.108, 0.036], [rect(-0.024, -0.018, 0.024, 0.018), rect(-0.014, -0.009, 0.014, 0.009)], 0.006, metal('#e0c070', 0.25)),
];

/**
 * The pot is raised by 0.03 and its legs reach down to 0. Its wall turns inwards at the lip and
 * ends at radius 0.09 and height 0.185; the brew at 0.18 is 0.1 wide, so its edge runs under that
 * end and hides that there is nothing below.
 */
export const cauldron = ({ brew = '#7bd05a' } = {}) => [
  lathe([0, 0, 0.03], bent([[0.001, 0], [0.07, 0.008], [0.12, 0.06], [0.125, 0.11], [0.1, 0.16], [0.115, 0.175], [0.108, 0.178], [0.09, 0.155]]), metal(IRON, 0.5)),
  ...around(3, a => tube([[0.07 * cos(a), 0.07 * sin(a), 0.05], [0.1 * cos(a), 0.1 * sin(a), 0]], 0.012, metal(IRON, 0.5))),
  lathe([0, 0, 0.18], [[0.001, 0.002], [0.1, 0]], plain(brew, 0.2, { glow: 1.6 })),
  ...[[0.03, 0.02, 0.018], [-0.04, -0.03, 0.024], [0.01, -0.05, 0.014]].map(([x, y, r]) => ball([x, y, 0.184], r, plain(brew, 0.1, { glow: 2 }))),
  tube([[-0.115, 0, 0.19], [-0.1, 0, 0.3], [0, 0, 0.35], [0.1, 0, 0.3], [0.115, 0, 0.19]], 0.004, metal(IRON)),
];

export const broom = ({ tint = '#8a6238' } = {}) => [
  tube([[0, 0, 0.3], [0.01, 0, 0.8], [0, 0, 1.25]], 0.013, wood(tint, 'z')),
  ...around(26, (a, i) => {
    // Scatter without chance: (i * 7) % 5 runs through 0, 2, 4, 1, 3, so the radius jumps between
    // 0.03 and 0.052 and the broom is the same each time.
    const r = 0.03 + 0.022 * ((i * 7) % 5) / 4;
    // The bundles begin at 0.36 above the binding, are widest apart at the bottom, and end at one
    // of four heights from 0 to 0.03, which makes the edge ragged.
    return tube([[0.01 * cos(a), 0.01 * sin(a), 0.36], [r * cos(a) * 1.2, r * sin(a), 0.2], [r * 1.7 * cos(a), r * 1.5 * sin(a), 0.01 * (i % 4)]], [0.006, 0.007, 0.003], plain(i % 2 ? '#9c7434' : '#7a5626'));
  }),
  lathe([0, 0, 0.3], [[0.034, 0], [0.03, 0.03]], plain('#7a2f22')),
];

/** A small ghost: a sheet with two eyes. */
export function ghost({ tint = '#e6ebe4', tall = 0.3, eyes = '#12181a' } = {}) {
  // The rows go from the crown down to the hem.
  const rows = [];
  for (let i = 0; i <= 20; i++) {
    const t = i / 20;
    rows.push(Array.from({ length: 60 }, (_, k) => {
      const a = (2 * PI * k) / 60;
      // The first 0.3 of the way is a dome, a quarter of an ellipse that reaches 0.2 of `tall`;
      // below it the sheet widens slowly to 0.284. The seven folds start at zero under the dome
      // and grow to about 11 per cent at the hem. The added 0.002 keeps the crown from being a
      // single point.
      const r = tall * (t < 0.3 ? 0.2 * Math.sqrt(1 - (1 - t / 0.3) ** 2) + 0.002 : 0.2 + 0.12 * (t - 0.3)) * (1 + 0.16 * Math.max(0, t - 0.3) * sin(a * 7));
      return [r * cos(a), r * sin(a), tall * (1 - t)];
    }));
  }
  // Eyes and mouth are set in shares of `tall`, so they stay on the cloth at every size. Their y
  // follows the radius above: at 0.78 of the height the sheet is about 0.195 wide, and at the
  // eyes' x that leaves about 0.18 to the front.
  return [
    skin(rows, cloth(tint, { glow: 0.05 }), { closed: true }),
    ...[-1, 1].map(s => ball([s * tall * 0.07, -tall * 0.18, tall * 0.78], [tall * 0.03, tall * 0.02, tall * 0.045], plain(eyes, 0.3))),
    ball([0, -tall * 0.2, tall * 0.66], [tall * 0.025, tall * 0.015, tall * 0.03], plain(eyes, 0.3)),
  ];
}

/**
 * A single outline that goes around once, from the head over the right wing to the feet and back
 * over the left. Each point at the right has its twin at the left, so a change needs both. The
 * plate is placed at 0.06 because the outline goes down to -0.06.
 */
export const bat = ({ tint = '#1d1a22' } = {}) => [
  plate([0, 0, 0.06], [[0, 0.05], [0.02, 0.07], [0.025, 0.045], [0.06, 0.075], [0.14, 0.1], [0.2, 0.06], [0.215, -0.01], [0.17, 0.015], [0.14, -0.03], [0.1, 0], [0.07, -0.04], [0.03, -0.02], [0, -0.06], [-0.03, -0.02], [-0.07, -0.04], [-0.1, 0], [-0.14, -0.03], [-0.17, 0.015], [-0.215, -0.01], [-0.2, 0.06], [-0.14, 0.1], [-0.06, 0.075], [-0.025, 0.045], [-0.02, 0.07]], 0.008, plain(tint, 0.7)),
  ball([0, -0.006, 0.06], [0.026, 0.018, 0.045], plain(tint, 0.8)),
  ...[-1, 1].map(s => ball([s * 0.009, -0.022, 0.082], 0.004, glow('#ffb040', 3))),
];

/**
 * For the legs, s is the side and t the place from front to back; feet spread more than knees,
 * 0.085 * t against 0.05 * t. This gives a group and not a list, because `size` is applied to the
 * whole.
 */
export const spider = ({ tint = '#17151a', size = 1 } = {}) =>
  group([
    ball([0, 0.03, 0.03], [0.032, 0.038, 0.028], plain(tint, 0.5)),
    ball([0, -0.018, 0.026], [0.02, 0.02, 0.017], plain(tint, 0.5)),
    ...[-1, 1].flatMap(s => [-0.9, -0.3, 0.3, 0.9].map(t => tube([[s * 0.014, -0.015 + t * 0.01, 0.026], [s * 0.05, t * 0.05, 0.055], [s * 0.085, t * 0.085, 0]], 0.003, plain(tint, 0.5)))),
  ], [0, 0, 0], { scale: size });

/* Animals */

/** A cat that sits and looks at us. */
export function cat({ tint = '#20211f', chest = tint, eyes = '#e8b83c' } = {}) {
  // One look for the whole blob, with sheen added to the rough stone's pattern to make it fur.
  const fur = { ...rough(tint, { size: 40, depth: 0.6, bump: 0.25 }), sheen: 0.6 };
  // The chains are body, haunches, forelegs, head, muzzle, ears and a tail that comes round to the
  // front. Pupils lie a little nearer to us than the eyes, or they would be swallowed. A chest
  // patch is added when its colour is written differently from the tint; by default they are the
  // same.
  return [
    blob([0, 0, 0], [
      [[0, 0.05, 0.08, 0.078], [0, 0.015, 0.17, 0.058], [0, -0.01, 0.24, 0.04]],
      [[-0.05, 0.05, 0.055, 0.05]], [[0.05, 0.05, 0.055, 0.05]],
      [[-0.024, -0.035, 0.17, 0.024], [-0.025, -0.05, 0.02, 0.017], [-0.025, -0.065, 0.014, 0.016]],
      [[0.024, -0.035, 0.17, 0.024], [0.025, -0.05, 0.02, 0.017], [0.025, -0.065, 0.014, 0.016]],
      [[0, -0.025, 0.285, 0.05]], [[0, -0.058, 0.272, 0.024]],
      [[-0.031, -0.02, 0.325, 0.016], [-0.037, -0.018, 0.352, 0.005]],
      [[0.031, -0.02, 0.325, 0.016], [0.037, -0.018, 0.352, 0.005]],
      [[0.04, 0.11, 0.03, 0.02], [0.11, 0.08, 0.02, 0.018], [0.13, 0, 0.018, 0.016], [0.09, -0.045, 0.018, 0.013]],
    ], 0.0065, fur, { soft: 5 }),
    ...[-1, 1].map(s => ball([s * 0.021, -0.067, 0.292], [0.0095, 0.006, 0.009], plain(eyes, 0.1, { glow: 0.5 }))),
    ...[-1, 1].map(s => ball([s * 0.021, -0.0725, 0.292], [0.0025, 0.003, 0.0075], plain('#0a0a0a', 0.1))),
    ball([0, -0.082, 0.277], [0.006, 0.004, 0.004], plain('#7a4a44')),
    ...(chest === tint ? [] : [ball([0, -0.044, 0.19], [0.026, 0.02, 0.045], cloth(chest))]),
  ];
}

/** A cat that sleeps, rolled up. */
export const sleepingCat = ({ tint = '#b8692c', other = '#7d3f17' } = {}) => [
  blob([0, 0, 0], [
    around(9, a => (a > 5.9 ? [] : [[0.085 * cos(a), 0.07 * sin(a), 0.055, 0.06]])),
    [[0.08, -0.05, 0.075, 0.042]], [[0.098, -0.085, 0.068, 0.02]],
    [[0.058, -0.055, 0.11, 0.012], [0.052, -0.055, 0.13, 0.004]], [[0.098, -0.045, 0.11, 0.012], [0.104, -0.045, 0.13, 0.004]],
    [[-0.12, 0, 0.03, 0.02], [-0.09, -0.1, 0.025, 0.02], [0.01, -0.13, 0.022, 0.018]],
  ], 0.0075, rough(tint, { other, size: 14, bump: 0.3 })),
];

export function owl({ tint = '#8a6a48', belly = '#cdb48c' } = {}) {
  // The eyes are built in layers towards us: pale discs at y = -0.045, irises at -0.055, pupils at
  // -0.064. Moving one means moving those before it.
  return [
    blob([0, 0, 0], [[[0, 0, 0.07, 0.06], [0, 0, 0.13, 0.056], [0, -0.005, 0.185, 0.05]], [[-0.03, -0.01, 0.225, 0.014], [-0.042, -0.012, 0.25, 0.004]], [[0.03, -0.01, 0.225, 0.014], [0.042, -0.012, 0.25, 0.004]], [[-0.056, 0.01, 0.13, 0.022], [-0.04, 0.03, 0.04, 0.012]], [[0.056, 0.01, 0.13, 0.022], [0.04, 0.03, 0.04, 0.012]]], 0.0065, rough(tint, { size: 30, depth: 0.45 })),
    ball([0, -0.03, 0.09], [0.04, 0.035, 0.058], rough(belly, { size: 40, depth: 0.6 })),
    ...[-1, 1].flatMap(s => [ball([s * 0.021, -0.045, 0.195], [0.02, 0.012, 0.02], plain('#e6d3a6')), ball([s * 0.02, -0.055, 0.196], 0.0115, plain('#f0a020', 0.1, { glow: 0.5 })), ball([s * 0.02, -0.064, 0.196], 0.006, plain('#0a0a0a', 0.05))]),
    lathe([0, -0.064, 0.168], [[0.001, -0.012], [0.007, 0.008], [0.001, 0.012]], plain('#3a2c1c', 0.3)),
    ...[-1, 1].map(s => ball([s * 0.02, -0.035, 0.008], [0.014, 0.02, 0.008], plain('#b98a3e'))),
  ];
}

/** A black bird that looks to the right. */
export const raven = ({ tint = '#15171c' } = {}) => [
  blob([0, 0, 0], [[[-0.12, 0, 0.06, 0.012], [-0.05, 0, 0.09, 0.035], [0.01, 0, 0.115, 0.045], [0.05, 0, 0.16, 0.032], [0.068, 0, 0.185, 0.03]], [[-0.17, 0, 0.045, 0.008], [-0.08, 0, 0.08, 0.02]]], 0.006, plain(tint, 0.35, { sheen: 0.5 })),
  tube([[0.085, 0, 0.186], [0.115, 0, 0.182], [0.14, 0, 0.17]], [0.013, 0.009, 0.002], plain('#0c0d0f', 0.25)),
  ball([0.082, -0.024, 0.195], 0.005, plain('#d8dce0', 0.05)),
  ...[-1, 1].map(s => tube([[0, s * 0.015, 0.08], [0.01, s * 0.018, 0.01], [0.03, s * 0.018, 0.004]], 0.0035, plain('#0c0d0f'))),
];

/**
 * It looks to the right, and its one eye is on the side that we see. The nose sits at x = 0.053,
 * where the last bead of the body ends: 0.045 + 0.008.
 */
export const mouse = ({ tint = '#9a8f86' } = {}) => [
  blob([0, 0, 0], [[[-0.015, 0, 0.03, 0.028], [0.02, 0, 0.032, 0.02], [0.045, 0, 0.026, 0.008]]], 0.004, cloth(tint)),
  ...[-1, 1].map(s => ball([0.014, s * 0.018, 0.056], [0.005, 0.014, 0.014], plain('#d8a8a0'))),
  ball([0.034, -0.014, 0.037], 0.0035, plain('#0a0a0a', 0.05)),
  ball([0.053, 0, 0.025], 0.004, plain('#d88a8a')),
  tube([[-0.04, 0, 0.015], [-0.075, 0.01, 0.006], [-0.1, -0.01, 0.02]], [0.004, 0.003, 0.0015], plain('#d8a8a0')),
];

/**
 * The scale makes the body narrow from side to side and applies to the blob alone; the widest bead
 * is 0.036 * 0.55, about 0.02, deep to either side. The eye is placed for that narrowed body, at y
 * = -0.011, with its pupil 0.004 nearer to us.
 */
export const fish = ({ tint = '#6f9a9c', belly = '#d8ddcf' } = {}) => [
  blob([0, 0, 0], [[[-0.11, 0, 0.05, 0.006], [-0.05, 0, 0.05, 0.028], [0.02, 0, 0.05, 0.036], [0.075, 0, 0.05, 0.02], [0.1, 0, 0.048, 0.008]]], 0.0055, plain(tint, 0.25, { gloss: 0.8 }), { scale: [1, 0.55, 1] }),
  plate([-0.135, 0, 0.05], [[0.035, 0], [-0.02, 0.04], [-0.008, 0], [-0.02, -0.04]], 0.004, plain(tint, 0.3)),
  plate([0, 0, 0.08], [[0.03, 0], [-0.01, 0.022], [-0.045, 0]], 0.004, plain(tint, 0.3)),
  ball([0.068, -0.011, 0.056], 0.006, plain(belly, 0.1)),
  ball([0.068, -0.015, 0.056], 0.0035, plain('#0a0a0a', 0.1)),
];

/**
 * Beak to the right and a single eye, on the side towards us.
 */
export const duck = ({ tint = '#e9b52c' } = {}) => [
  blob([0, 0, 0], [[[-0.04, 0, 0.05, 0.012], [-0.01, 0, 0.035, 0.036], [0.015, 0, 0.035, 0.032]], [[0.022, 0, 0.088, 0.026]]], 0.005, plain(tint, 0.3, { gloss: 0.4 })),
  ball([0.05, 0, 0.084], [0.014, 0.013, 0.005], plain('#d8611e', 0.3)),
  ball([0.034, -0.021, 0.096], 0.0045, plain('#0a0a0a', 0.1)),
];

/* At home */

export const book = ({ tint = '#7a2f2a', wide = 0.15, deep = 0.2, thick = 0.035 } = {}) => [
  box([0, 0, 0], [wide, deep, 0.004], cloth(tint)),
  box([0.003, 0, 0.004], [wide - 0.012, deep - 0.01, thick - 0.008], plain('#d9ccb0', 0.9)),
  box([0, 0, thick - 0.004], [wide, deep, 0.004], cloth(tint)),
  box([-wide / 2 + 0.002, 0, 0], [0.005, deep, thick], cloth(tint)),
];

/** Books that stand in a row, `wide` in all. */
export function bookRow(chance, wide, { tints = ['#5d2a2a', '#2f4a48', '#7a6538', '#3a3550', '#8a8468', '#40543a', '#7b4a2a'], tall = 0.24, deep = 0.16 } = {}) {
  const parts = [];
  // Stops when less than about 0.02 is left, too little for another book. The step is taken at the
  // end of the body, since it depends on the book.
  for (let x = 0; x < wide - 0.02; ) {
    // The last book is cut to the room that is left. Each book draws from `chance` in the same
    // order, whether or not it gets its bands, so a draw that is added or moved changes every book
    // after it.
    const thick = Math.min(wide - x, chance.between(0.018, 0.05));
    const h = tall * chance.between(0.72, 1);
    const tint = chance.pick(tints);
    // About one book in fourteen leans, by 7 degrees.
    const lean = chance() < 0.07 ? 7 : 0;
    // A box stands around its middle, hence half the thickness is added to x. The book is made
    // 0.002 thinner than its place, which leaves a dark line between neighbours.
    parts.push(box([x + thick / 2, 0, 0], [thick - 0.002, deep, h], cloth(tint), { turn: [0, lean, 0], rounded: 0.003 }));
    // The bands are centred on the front face and 0.003 deep, so half of that stands out from the
    // back of the book.
    if (chance() < 0.7) parts.push(box([x + thick / 2, -deep / 2, h * 0.7], [thick - 0.001, 0.003, h * 0.06], metal('#c9a25a', 0.4), { rounded: 0 }));
    if (chance() < 0.4) parts.push(box([x + thick / 2, -deep / 2, h * 0.2], [thick - 0.001, 0.003, h * 0.03], metal('#c9a25a', 0.4), { rounded: 0 }));
    // A leaning book takes more room at its top, so the next one keeps 0.02 away instead of 0.001.
    x += thick + (lean ? 0.02 : 0.001);
  }
  return parts;
}

/** The hands of a clock as a drawing: hours and minutes. */
export function dial(hour, minute, { face = '#ece2c8', ink = '#1f1c18', hand = ink, roman = true } = {}) {
  // Twelve comes first, because number i stands at i * 30 degrees from the top.
  const numbers = roman ? ['XII', 'I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X', 'XI'] : ['12', '1', '2', '3', '4', '5', '6', '7', '8', '9', '10', '11'];
  // Sine for x and minus cosine for y go clockwise from the top, as y grows downwards in a
  // drawing: i = 3 lands at 340, 200, on the right.
  const marks = numbers.map((text, i) => words(text, 200 + 140 * sin((i * PI) / 6), 200 - 140 * cos((i * PI) / 6), 44, ink, roman ? 'forum' : 'oswald 600')).join('');
  // A hand is drawn pointing up, with a short tail of 24 behind the centre, and is then turned
  // clockwise by degrees.
  const at = (turn, long, wide) => `<path d="M${-wide} 24L0 ${-long}L${wide} 24Z" transform="translate(200 200) rotate(${turn})" fill="${hand}"/>`;
  // The hour hand moves on with the minutes: at 10:09 it stands at 10.15 * 30 = 304.5 degrees and
  // the minute hand at 54. Hours from 13 on work too, as they only go round once more. The ground
  // fills the whole square, and `disc` cuts it round.
  return `<rect width="400" height="400" fill="${face}"/><circle cx="200" cy="200" r="180" fill="none" stroke="${ink}" stroke-width="5"/>${marks}${at((hour + minute / 60) * 30, 92, 17)}${at(minute * 6, 140, 13)}<circle cx="200" cy="200" r="13" fill="${hand}"/>`;
}

/** A round wall clock around its middle, `size` across. */
export const wallClock = ({ hour = 10, minute = 9, rim = '#5a3a22', size = 0.3, ...face } = {}) => [
  lathe([0, 0, 0], [[0.001, -0.01], [size / 2, -0.01], [size / 2, 0.02], [size * 0.46, 0.034], [size * 0.42, 0.022], [size * 0.42, 0.015], [0.001, 0.015]], wood(rim, 'x', { worn: 0.3 }), { turn: [90, 0, 0] }),
  disc([0, -0.017, 0], size * 0.42, dial(hour, minute, face)),
];

/** A round picture that stands upright. */
export function disc(at, radius, drawing, more) {
  const rows = [0.001, 0.5, 1].map(r => Array.from({ length: 49 }, (_, i) => [r, (2 * PI * i) / 48]));
  // The drawing has to be made for a field of 400 by 400. The clip leaves the corners transparent,
  // which is what makes the square sheet look round. `more` goes into the surface, for example a
  // glow, and not to the sheet.
  const file = print(400, 400, `<clipPath id="c"><circle cx="200" cy="200" r="200"/></clipPath><g clip-path="url(#c)">${drawing}</g>`, more);
  // A sheet takes its full width and height, hence twice the radius.
  return sheet(at, [radius * 2, radius * 2], file, rows && {});
}

/**
 * Turned by 90 around x, the lathe's axis points at us and a height h comes to lie at y = -h. The
 * face, at 0.018 in the outline, is therefore at -0.018, and the dial at -0.0195 lies just before
 * it. The other round things that face us are made the same way.
 */
export const alarmClock = ({ tint = '#b23a2c', hour = 7, minute = 5 } = {}) => [
  lathe([0, 0, 0.065], [[0.001, -0.022], [0.05, -0.022], [0.055, -0.014], [0.055, 0.014], [0.05, 0.022], [0.046, 0.018], [0.001, 0.018]], glazed(tint), { turn: [90, 0, 0] }),
  disc([0, -0.0195, 0.065], 0.045, dial(hour, minute, { roman: false })),
  ...[-1, 1].flatMap(s => [
    ball([s * 0.03, 0, 0.122], [0.019, 0.019, 0.014], metal(BRASS, 0.2), { turn: [0, s * 28, 0] }),
    tube([[s * 0.03, 0, 0.03], [s * 0.045, 0, 0]], 0.004, metal(BRASS)),
  ]),
  tube([[-0.02, 0, 0.135], [0, 0, 0.152], [0.02, 0, 0.135]], 0.0025, metal(BRASS)),
];

/**
 * The option `cloth` is renamed, because the name would hide the function of that name. Both
 * sheets lie 0.0015 before the wood, whose front is at -0.06, and have the proportions of their
 * drawings: 0.16 by 0.13 for 320 by 260, so nothing is stretched.
 */
export const radio = ({ tint = '#7b4a28', cloth: front = '#c9b58a' } = {}) => [
  box([0, 0, 0], [0.3, 0.12, 0.19], wood(tint, 'x', { worn: 0.3 }), { rounded: 0.02 }),
  sheet([-0.05, -0.0615, 0.1], [0.16, 0.13], print(320, 260, `<rect width="320" height="260" rx="30" fill="${front}"/>${Array.from({ length: 20 }, (_, i) => `<path d="M${8 + i * 16} 6V254" stroke="#7d6a44" stroke-width="5"/>`).join('')}`)),
  sheet([0.085, -0.0615, 0.13], [0.08, 0.05], print(160, 100, '<rect width="160" height="100" rx="12" fill="#ffcf7a"/><path d="M14 30H146M14 50H146M14 70H146" stroke="#6b3d12" stroke-width="4"/><path d="M92 14V86" stroke="#b02a1a" stroke-width="6"/>', { glow: 1.2 })),
  ...[0.063, 0.108].map(x => lathe([x, -0.06, 0.06], [[0.016, 0], [0.014, 0.014], [0.001, 0.015]], plain('#e8dcbc', 0.3), { turn: [90, 0, 0] })),
];

export const telephone = ({ tint = '#8f2f28' } = {}) => [
  blob([0, 0, 0], [[[-0.075, 0.03, 0.02, 0.02], [0.075, 0.03, 0.02, 0.02]], [[-0.08, -0.05, 0.015, 0.015], [0.08, -0.05, 0.015, 0.015]], [[-0.05, 0, 0.05, 0.025], [0.05, 0, 0.05, 0.025]], [[-0.06, 0, 0.03, 0.035], [0.06, 0, 0.03, 0.035]]], 0.007, glazed(tint)),
  lathe([0, -0.045, 0.058], [[0.001, 0], [0.046, 0], [0.046, 0.006], [0.001, 0.009]], metal('#cfc7ae', 0.3), { turn: [52, 0, 0] }),
  ...around(9, a => ball([0.032 * cos(a), -0.053 - 0.032 * sin(a) * 0.6, 0.066 + 0.032 * sin(a) * 0.79], 0.0062, plain('#121616'))),
  tube([[-0.1, 0.01, 0.09], [-0.08, 0.01, 0.115], [0, 0.01, 0.125], [0.08, 0.01, 0.115], [0.1, 0.01, 0.09]], [0.026, 0.016, 0.013, 0.016, 0.026], glazed(tint)),
];

/**
 * The three boxes overlap by 0.001 or meet exactly, so no light shows between them. The lens is a
 * stepped tube turned towards us; its outline goes back inwards after the rim, and the glass lies
 * in that hollow.
 */
export const camera = ({ tint = '#2a2522' } = {}) => [
  box([0, 0, 0], [0.14, 0.045, 0.075], plain(tint, 0.7), { rounded: 0.01 }),
  box([0, 0, 0.075], [0.13, 0.042, 0.016], metal('#b9bcb8', 0.3), { rounded: 0.005 }),
  box([0, 0, 0.09], [0.045, 0.036, 0.018], metal('#b9bcb8', 0.3), { rounded: 0.006 }),
  lathe([0, -0.022, 0.038], [[0.034, 0], [0.034, 0.018], [0.03, 0.02], [0.03, 0.036], [0.025, 0.036], [0.022, 0.026], [0.001, 0.03]], metal('#3a3c3c', 0.3), { turn: [90, 0, 0] }),
  ball([0, -0.046, 0.038], [0.021, 0.008, 0.021], plain('#2a3f5a', 0.02, { gloss: 1 })),
  lathe([0.048, 0, 0.09], [[0.012, 0], [0.012, 0.012], [0.001, 0.012]], metal('#b9bcb8', 0.3)),
];

/**
 * The barrels stand on their wide ends and come closer together upwards, from 0.036 to 0.028 off
 * the middle. The eyepieces start at 0.128, below the end of the barrels at 0.13.
 */
export const binoculars = ({ tint = '#4d5142' } = {}) => [
  ...[-1, 1].flatMap(s => [
    tube([[s * 0.036, 0, 0.002], [s * 0.036, 0, 0.05], [s * 0.03, 0, 0.085], [s * 0.028, 0, 0.13]], [0.033, 0.031, 0.022, 0.019], plain(tint, 0.6)),
    lathe([s * 0.028, 0, 0.128], [[0.021, 0], [0.021, 0.012], [0.001, 0.008]], metal(BRASS)),
  ]),
  box([0, 0, 0.06], [0.05, 0.018, 0.03], metal(BRASS)),
];

/**
 * The frames are closed rings with nothing in them. The arms begin at x = 0.064, the outer edge of
 * a ring (0.036 + 0.028), then run backwards and drop almost to the ground, so that the glasses
 * rest on them.
 */
export const glasses = ({ tint = '#6b3a1c' } = {}) => [
  ...[-1, 1].flatMap(s => [
    tube(around(12, a => [[s * 0.036 + 0.028 * cos(a), 0, 0.026 + 0.024 * sin(a)]]), 0.0032, plain(tint, 0.2), { closed: true }),
    tube([[s * 0.064, 0, 0.034], [s * 0.068, 0.08, 0.03], [s * 0.066, 0.13, 0.004]], 0.0026, plain(tint, 0.2)),
  ]),
  tube([[-0.008, 0, 0.03], [0, -0.002, 0.035], [0.008, 0, 0.03]], 0.003, plain(tint, 0.2)),
];

/**
 * The handle begins at 0.145, the lowest point of the ring: 0.19 - 0.045. Ring and glass share
 * their middle, and the glass is slightly smaller.
 */
export const magnifier = () => [
  tube(around(16, a => [[0.045 * cos(a), 0, 0.19 + 0.045 * sin(a)]]), 0.006, metal(BRASS, 0.25), { closed: true }),
  ball([0, 0, 0.19], [0.043, 0.006, 0.043], pane('#cfe6e4')),
  tube([[0, 0, 0.145], [0, 0, 0.12], [0, 0, 0.0]], [0.006, 0.01, 0.012], wood('#5a2f1c', 'z', { worn: 0.25 })),
];

export const spoon = ({ tint = '#d5dddb' } = {}) => [
  tube([[0, 0, 0.19], [0, 0.004, 0.12], [0, 0, 0.05]], [0.007, 0.004, 0.005], plain(tint, 0.25, { metal: 0.4 })),
  ball([0, 0, 0.028], [0.019, 0.006, 0.028], plain(tint, 0.25, { metal: 0.4 })),
];

/**
 * `straight` keeps the shaft free of the smoothing that tubes otherwise get. It starts at 0.112,
 * inside the thickness of the ring, whose lowest point is at 0.114.
 */
export const key = ({ tint = BRASS } = {}) => [
  tube(around(12, a => [[0.026 * cos(a), 0, 0.14 + 0.026 * sin(a)]]), 0.006, metal(tint, 0.3), { closed: true }),
  tube([[0, 0, 0.112], [0, 0, 0]], 0.006, metal(tint, 0.3), { straight: true }),
  box([0.018, 0, 0.004], [0.03, 0.007, 0.012], metal(tint, 0.3)),
  box([0.014, 0, 0.026], [0.022, 0.007, 0.01], metal(tint, 0.3)),
];

/**
 * The shackle's ends go down to 0.05, into the body that is 0.058 high. The keyhole is a dark dot
 * and a slot laid on the front at y = -0.013, not a cut.
 */
export const padlock = ({ tint = '#b08a3c' } = {}) => [
  box([0, 0, 0], [0.07, 0.025, 0.058], metal(tint, 0.35), { rounded: 0.008 }),
  tube([[-0.022, 0, 0.05], [-0.022, 0, 0.08], [0, 0, 0.104], [0.022, 0, 0.08], [0.022, 0, 0.05]], 0.0065, metal('#a9b0b0', 0.25)),
  ball([0, -0.013, 0.032], [0.006, 0.002, 0.006], plain('#0e0e0e')),
  box([0, -0.013, 0.014], [0.005, 0.002, 0.016], plain('#0e0e0e'), { rounded: 0 }),
];

/**
 * The outline starts at radius 0.062 and not near the axis, so the bell is open below and its
 * clapper shows.
 */
export const bell = ({ tint = BRASS } = {}) => [
  lathe([0, 0, 0], bent([[0.062, 0], [0.064, 0.006], [0.046, 0.03], [0.038, 0.07], [0.022, 0.09], [0.001, 0.094]]), metal(tint, 0.22)),
  ball([0, 0, 0.004], 0.013, metal('#7a5a2a')),
  tube([[0, 0, 0.09], [0, 0, 0.15]], [0.008, 0.012], wood('#4a2a1a', 'z', { worn: 0.3 })),
];

/**
 * The glass fills the room between the two discs exactly: 0.014 to 0.17. Its neck is at 0.014 +
 * 0.078 = 0.092, and the upper sand starts just above, at 0.095. That sand sinks in the middle of
 * its surface while the lower sand is heaped, as if it were running.
 */
export const hourglass = ({ sand = '#e0a85a' } = {}) => [
  ...[0, 0.17].map(z => lathe([0, 0, z], [[0.001, 0], [0.05, 0], [0.05, 0.014], [0.001, 0.014]], wood('#5a3218', 'x', { worn: 0.3 }))),
  ...around(3, a => tube([[0.042 * cos(a + 0.5), 0.042 * sin(a + 0.5), 0.01], [0.042 * cos(a + 0.5), 0.042 * sin(a + 0.5), 0.172]], 0.0045, wood('#5a3218', 'z'))),
  lathe([0, 0, 0.014], [[0.03, 0], [0.034, 0.03], [0.005, 0.078], [0.034, 0.126], [0.03, 0.156]], pane('#e8f4f2')),
  lathe([0, 0, 0.015], [[0.001, 0], [0.028, 0], [0.03, 0.018], [0.001, 0.042]], rough(sand, { size: 200 })),
  lathe([0, 0, 0.095], [[0.001, 0], [0.016, 0.02], [0.026, 0.034], [0.001, 0.03]], rough(sand, { size: 200 })),
];

/**
 * The needle is painted twice: the whole diamond dark, then its upper half red on top. Both carry
 * the same turn of 35 degrees, so it must be changed in both places.
 */
export const compass = () => [
  lathe([0, 0, 0.045], [[0.001, -0.01], [0.045, -0.01], [0.045, 0.008], [0.04, 0.012], [0.038, 0.006], [0.001, 0.006]], metal(BRASS, 0.25), { turn: [90, 0, 0] }),
  disc([0, -0.0075, 0.045], 0.038, `<rect width="400" height="400" fill="#efe6cf"/><path d="M200 40L224 200L200 360L176 200Z" fill="#21282a" transform="rotate(35 200 200)"/><path d="M200 40L224 200H176Z" fill="#b6301f" transform="rotate(35 200 200)"/>${words('N', 200, 52, 56, '#21282a')}`),
  tube(around(8, a => [[0.01 * cos(a), 0, 0.1 + 0.01 * sin(a)]]), 0.0025, metal(BRASS), { closed: true }),
];

/**
 * Each flower stands 0.01 nearer to us than the one before, so that heads which overlap do not cut
 * through each other. An empty or null `flowers` gives the bare vase.
 */
export const vase = ({ tint = '#3f6f80', flowers = '#d98a3a' } = {}) => [
  lathe([0, 0, 0], bent([[0.001, 0], [0.035, 0], [0.055, 0.05], [0.045, 0.11], [0.022, 0.14], [0.028, 0.16]]), glazed(tint)),
  ...(flowers ? [[-0.05, 0.3], [0, 0.34], [0.055, 0.29], [-0.02, 0.25], [0.03, 0.24]].flatMap(([x, z], i) => [
    tube([[x * 0.2, 0, 0.13], [x * 0.5, 0, z * 0.7], [x, -0.01 * i, z]], 0.0025, plain('#46602e')),
    ...around(8, a => ball([x + 0.02 * cos(a), -0.01 * i, z + 0.02 * sin(a)], [0.012, 0.006, 0.012], plain(flowers, 0.8))),
    ball([x, -0.01 * i - 0.004, z], [0.011, 0.008, 0.011], plain('#5a3214')),
  ]) : []),
];

export function plant({ pot = '#a8552f', leaf = '#3f6a3c', tall = 0.3, leaves = 13 } = {}) {
  return [
    lathe([0, 0, 0], [[0.001, 0], [0.05, 0], [0.07, 0.1], [0.078, 0.1], [0.078, 0.122], [0.068, 0.122], [0.064, 0.1], [0.001, 0.1]], rough(pot, { depth: 0.8, bump: 0.1 })),
    ...around(leaves, (a, i) => {
      // Cycles in place of chance: this one has four steps, from 0.09 to 0.14, and the height
      // below has five, from 0.55 to 1 of `tall`. Together they repeat after twenty leaves, so the
      // default thirteen are all different.
      const reach = 0.09 + 0.05 * ((i * 5) % 4) / 3;
      const up = tall * (0.55 + 0.45 * (((i * 7) % 5) / 4));
      // A leaf is a tube that swells from 0.003 to 0.013 and ends in a point. It starts at the
      // earth, 0.1 high, is highest at its third point and droops towards the tip.
      return tube([[0, 0, 0.1], [reach * 0.45 * cos(a), reach * 0.45 * sin(a), 0.1 + up * 0.75], [reach * cos(a), reach * sin(a), 0.1 + up * 0.9], [reach * 1.5 * cos(a), reach * 1.5 * sin(a), 0.1 + up * 0.72]], [0.003, 0.013, 0.013, 0.001], plain(leaf, 0.45));
    }),
  ];
}

export const cactus = ({ pot = '#c07a4a' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.04, 0], [0.055, 0.07], [0.05, 0.07], [0.001, 0.065]], glazed(pot)),
  group([ribbed(0.036, 0.14, 12, 0.2, plain('#4f7d4a', 0.6))], [0, 0, 0.06]),
  group([ribbed(0.018, 0.06, 9, 0.2, plain('#4f7d4a', 0.6))], [0.048, 0, 0.12]),
  ball([0, 0, 0.202], [0.014, 0.014, 0.01], plain('#d9527a')),
];

export const teddy = ({ tint = '#9c6a38', snout = '#d3ad78' } = {}) => [
  blob([0, 0, 0], [[[0, 0, 0.07, 0.055], [0, 0, 0.1, 0.05]], [[0, -0.005, 0.185, 0.05]], [[-0.04, 0, 0.228, 0.018]], [[0.04, 0, 0.228, 0.018]], [[-0.045, 0, 0.12, 0.02], [-0.085, -0.03, 0.085, 0.019]], [[0.045, 0, 0.12, 0.02], [0.085, -0.03, 0.085, 0.019]], [[-0.035, -0.02, 0.035, 0.03], [-0.055, -0.08, 0.026, 0.025]], [[0.035, -0.02, 0.035, 0.03], [0.055, -0.08, 0.026, 0.025]]], 0.007, cloth(tint)),
  ball([0, -0.045, 0.172], [0.024, 0.018, 0.019], cloth(snout)),
  ball([0, -0.062, 0.18], [0.008, 0.005, 0.006], plain('#17120e', 0.2)),
  ...[-1, 1].map(s => ball([s * 0.019, -0.047, 0.2], 0.005, plain('#17120e', 0.1))),
];

/**
 * The nine threads are the same ring at radius 0.05, a little outside the ball of 0.048, each
 * turned by other multiples around the three axes. `at` and `turn` pass through `tube` untouched.
 */
export const ballOfWool = ({ tint = '#a8344a' } = {}) => [
  ball([0, 0, 0.05], 0.048, cloth(tint)),
  ...Array.from({ length: 9 }, (_, i) => tube(around(10, a => [[0.05 * cos(a), 0.05 * sin(a), 0]]), 0.0032, cloth(tint), { closed: true, at: [0, 0, 0.05], turn: [i * 37, i * 61, i * 20] })),
  tube([[0.04, -0.02, 0.01], [0.09, -0.05, 0.003], [0.14, -0.02, 0.003], [0.18, -0.05, 0.003]], 0.003, cloth(tint)),
];

/**
 * Each half has its handle on one side and its blade's tip on the other, at -0.022 * s and 0.022 *
 * s, so the halves cross at the pivot, 0.07 high. The blades are set 0.002 before and behind the
 * middle in order to pass each other.
 */
export const scissors = ({ tint = '#b3382a' } = {}) =>
  [-1, 1].flatMap(s => [
    plate([0, s * 0.002, 0.07], [[-0.006, 0], [0.006, 0], [s * 0.022 + 0.002, 0.1], [s * 0.022 - 0.002, 0.1]], 0.002, metal('#c8d0d0', 0.2)),
    tube(around(10, a => [[s * -0.022 + 0.016 * cos(a), 0, 0.028 + 0.022 * sin(a)]]), 0.0045, plain(tint, 0.3), { closed: true }),
    tube([[s * -0.012, 0, 0.048], [0, 0, 0.072]], 0.004, plain(tint, 0.3)),
  ]);

/**
 * The straps are boxes that go right through the case and are 0.003 larger to the front and back,
 * so they show as bands around it. The buckles lie on the straps, not on the case, and move with
 * the same x.
 */
export const suitcase = ({ tint = '#7a4a28' } = {}) => [
  box([0, 0, 0], [0.42, 0.14, 0.28], rough(tint, { size: 25, bump: 0.15, depth: 0.75 }), { rounded: 0.02 }),
  ...[-0.13, 0.13].map(x => box([x, 0, -0.001], [0.025, 0.146, 0.284], plain('#3d2414', 0.5))),
  ...[-0.13, 0.13].map(x => box([x, -0.074, 0.17], [0.032, 0.006, 0.03], metal(BRASS, 0.3))),
  tube([[-0.05, 0, 0.28], [-0.045, 0, 0.32], [0.045, 0, 0.32], [0.05, 0, 0.28]], 0.008, plain('#3d2414', 0.5)),
];

/**
 * Points lie in turn 0.004 outside and inside the ring, and the next row does the opposite: this
 * is the weave. The 24 points must stay an even number, or two neighbours on the same side would
 * meet where the ring closes.
 */
export const basket = ({ tint = '#a87b42' } = {}) => [
  ...Array.from({ length: 9 }, (_, i) => tube(around(24, (a, k) => [[(0.12 + i * 0.006 + (k % 2 ? 0.004 : -0.004) * (i % 2 ? 1 : -1)) * cos(a), (0.085 + i * 0.004 + (k % 2 ? 0.004 : -0.004) * (i % 2 ? 1 : -1)) * sin(a), 0.01 + i * 0.017]]), 0.009, plain(i % 2 ? tint : '#8a6030', 0.7), { closed: true })),
  lathe([0, 0, 0.002], [[0.001, 0], [0.1, 0]], plain('#6a4a24')),
  tube([[-0.165, 0, 0.15], [-0.13, 0, 0.28], [0, 0, 0.34], [0.13, 0, 0.28], [0.165, 0, 0.15]], 0.009, plain(tint, 0.7)),
];

/**
 * The hoops follow the slope of the wall, which widens by 0.035 over 0.23, about 0.15 for each
 * unit of height: hence z * 0.15. The handle hangs down before the bucket.
 */
export const bucket = ({ tint = '#8fa3a6' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0.004], [0.095, 0.004], [0.095, 0], [0.13, 0.23], [0.136, 0.236], [0.128, 0.238], [0.092, 0.012], [0.001, 0.012]], metal(tint, 0.4)),
  ...[0.07, 0.17].map(z => lathe([0, 0, z], [[0.096 + z * 0.15, -0.003], [0.1 + z * 0.15, 0], [0.096 + z * 0.15, 0.004]], metal(tint, 0.35))),
  tube([[-0.13, 0, 0.225], [-0.12, -0.08, 0.15], [0, -0.135, 0.11], [0.12, -0.08, 0.15], [0.13, 0, 0.225]], 0.004, metal('#5a6466')),
];

/** A high rubber boot, its toe to the right. */
export const boot = ({ tint = '#b98a1e', sole = '#2b2318', tall = 0.38 } = {}) => [
  blob([0, 0, 0], [[[-0.035, 0, 0.05, 0.047], [0.06, 0, 0.045, 0.043], [0.13, 0, 0.04, 0.038]], [[-0.03, 0, 0.05, 0.048], [-0.028, 0, 0.16, 0.046], [-0.03, 0, tall - 0.05, 0.058]]], 0.009, plain(tint, 0.25, { gloss: 0.7 }), { soft: 8 }),
  lathe([-0.03, 0, tall - 0.02], [[0.058, 0], [0.064, 0.003], [0.064, 0.03], [0.055, 0.03], [0.05, 0.008], [0.001, 0.006]], plain(tint, 0.3)),
  blob([0, 0, 0.006], [[[-0.04, 0, 0.008, 0.048], [0.06, 0, 0.008, 0.045], [0.13, 0, 0.008, 0.042]]], 0.009, plain(sole, 0.8), { scale: [1.02, 1.05, 0.32] }),
];

export function umbrella({ tint = '#a63a2a', open = false } = {}) {
  // The same stick serves both forms. Its points run downwards and end in the crook.
  const stick = tube([[0, 0, 0.9], [0, 0, 0.12], [0, 0, 0.05], [0.025, 0, 0.02], [0.05, 0, 0.045]], [0.004, 0.006, 0.009, 0.009, 0.009], wood('#6a4020', 'z', { worn: 0.3 }));
  if (!open) return [stick, lathe([0, 0, 0.2], [[0.012, 0], [0.042, 0.02], [0.036, 0.2], [0.018, 0.5], [0.004, 0.66]], cloth(tint)), lathe([0, 0, 0.36], [[0.0395, 0], [0.0385, 0.02]], plain('#e8d8b0'))];
  const rows = Array.from({ length: 9 }, (_, i) => {
    const t = i / 8;
    return Array.from({ length: 64 }, (_, k) => {
      const a = (2 * PI * k) / 64;
      // t goes from the tip (0) to the hem (1), where the radius is about 0.49. |sin(4a)| is zero
      // at eight angles: those are the ribs, where the cloth is stretched. Between them it is
      // drawn in by up to a tenth at the hem.
      const r = 0.5 * sin(t * 1.35) * (1 - 0.1 * t * Math.abs(sin(a * 4)));
      // The height falls from 0.92 at the tip to about 0.656 at the hem, and between two ribs the
      // cloth sags by another 0.025.
      return [r * cos(a) + 0.0001, r * sin(a), 0.62 + 0.3 * cos(t * 1.45) - 0.025 * t * Math.abs(sin(a * 4))];
    });
  });
  return [stick, skin(rows, cloth(tint), { closed: true, thick: 0.003 })];
}

/** A hat for a gentleman. */
export const topHat = ({ tint = '#1f2022', band = '#7b2230' } = {}) => [
  lathe([0, 0, 0], [[0.09, 0.004], [0.15, 0.014], [0.155, 0.02], [0.09, 0.012], [0.085, 0.06], [0.092, 0.16], [0.088, 0.165], [0.001, 0.166]], cloth(tint)),
  lathe([0, 0, 0.014], [[0.0905, 0], [0.0875, 0.035]], plain(band, 0.4)),
];

export const cap = ({ tint = '#44605c' } = {}) => [
  lathe([0, 0, 0], [[0.086, 0], [0.096, 0.03], [0.084, 0.062], [0.05, 0.084], [0.001, 0.09]], cloth(tint)),
  ball([0, -0.085, 0.008], [0.07, 0.058, 0.009], cloth(tint)),
  ball([0, 0, 0.092], 0.01, cloth(tint)),
];

/**
 * The four heights belong to the fingers from left to right; the spread by 1.25 fans them out.
 * Hand and cuff are flattened by the same scale and must keep it in common, or the cuff would no
 * longer fit.
 */
export const glove = ({ tint = '#8c3b2e' } = {}) => [
  blob([0, 0, 0], [[[0, 0, 0.03, 0.032], [0, 0, 0.08, 0.036]], ...[-0.027, -0.009, 0.009, 0.027].map((x, i) => [[x, 0, 0.09, 0.012], [x * 1.25, 0, [0.155, 0.175, 0.172, 0.15][i], 0.009]]), [[0.03, 0, 0.06, 0.014], [0.062, 0, 0.105, 0.01]]], 0.0045, cloth(tint), { scale: [1, 0.6, 1] }),
  lathe([0, 0, 0], [[0.033, 0], [0.036, 0.004], [0.036, 0.026], [0.033, 0.03]], cloth('#e0d0ac'), { scale: [1, 0.6, 1] }),
];

/**
 * `tint` is used as the paper's colour and inside the SVG, so it must be written in a way both
 * understand. The flap's point is at 140 of 240, which is 0.05 above the ground, and the seal at
 * 0.052 covers it. An empty or null `seal` leaves it off.
 */
export const envelope = ({ tint = '#e7dcc2', seal = '#a3271f' } = {}) => [
  box([0, 0, 0], [0.18, 0.004, 0.12], plain(tint, 0.85), { rounded: 0 }),
  sheet([0, -0.0026, 0.06], [0.18, 0.12], print(360, 240, `<rect width="360" height="240" fill="${tint}"/><path d="M0 0L180 140L360 0M0 240L130 100M360 240L230 100" stroke="#a8987a" stroke-width="4" fill="none"/>`)),
  ...(seal ? [lathe([0, -0.002, 0.052], [[0.016, 0], [0.017, 0.004], [0.001, 0.005]], plain(seal, 0.3), { turn: [90, 0, 0] })] : []),
];

/**
 * The drawing has no ground of its own: between the grooves it is transparent and the black record
 * behind it shows through. It lies at y = -0.0042, before the record's face at -0.003.
 */
export const record = ({ label = '#c4532d' } = {}) => [
  lathe([0, 0, 0.15], [[0.001, 0], [0.15, 0], [0.15, 0.003], [0.001, 0.003]], plain('#141414', 0.25), { turn: [90, 0, 0] }),
  disc([0, -0.0042, 0.15], 0.15, `${[190, 176, 162, 148, 134, 120, 106, 92].map(r => `<circle cx="200" cy="200" r="${r}" fill="none" stroke="#3a3a3a" stroke-width="2"/>`).join('')}<circle cx="200" cy="200" r="68" fill="${label}"/><circle cx="200" cy="200" r="8" fill="#111"/>${words('MOORWREN', 200, 168, 20, '#f4e6c6')}`),
];

/**
 * The horn is turned around its narrow end, which is placed near the upper end of the arm; move
 * one and the other has to follow. Its outline comes back along the inside, which gives the brass
 * a thickness.
 */
export const gramophone = () => [
  box([0, 0, 0], [0.28, 0.28, 0.12], wood('#6a3a1e', 'x', { worn: 0.3 })),
  lathe([0, 0, 0.12], [[0.001, 0], [0.12, 0], [0.12, 0.008], [0.001, 0.008]], plain('#141414', 0.25)),
  tube([[0.12, 0.09, 0.13], [0.13, 0.1, 0.3], [0.07, 0.05, 0.4]], [0.012, 0.016, 0.03], metal(BRASS, 0.25)),
  lathe([0.08, 0.06, 0.38], [[0.028, 0], [0.045, 0.09], [0.09, 0.16], [0.17, 0.2], [0.168, 0.204], [0.088, 0.166], [0.04, 0.09]], metal(BRASS, 0.25), { turn: [48, -22, 0] }),
];

/**
 * The bell is no separate part: the main tube's radii open from 0.007 to 0.06 over its last
 * points. The second tube leaves it and returns to it at the same height, 0.05.
 */
export const trumpet = () => [
  tube([[-0.2, 0, 0.05], [0.02, 0, 0.05], [0.14, 0, 0.05], [0.19, 0, 0.05], [0.215, 0, 0.05]], [0.006, 0.007, 0.016, 0.035, 0.06], metal('#d9a941', 0.18)),
  tube([[-0.14, 0, 0.05], [-0.14, 0, 0.0], [0.06, 0, 0.0], [0.08, 0, 0.025], [0.06, 0, 0.05]], 0.006, metal('#d9a941', 0.18)),
  ...[-0.06, -0.035, -0.01].map(x => tube([[x, 0, -0.01], [x, 0, 0.085]], 0.0095, metal('#d9a941', 0.18))),
];

/**
 * The dark box is shorter than the cabin but wider by 0.0015, so it shows as windows at the sides
 * and is hidden in front and behind. The wheels' middles are as high as their radius, 0.018, and
 * so they touch the ground.
 */
export const toyCar = ({ tint = '#b3352a' } = {}) => [
  box([0, 0, 0.018], [0.14, 0.06, 0.03], glazed(tint), { rounded: 0.01 }),
  box([-0.008, 0, 0.046], [0.075, 0.054, 0.03], glazed(tint), { rounded: 0.012 }),
  box([-0.008, 0, 0.051], [0.06, 0.0555, 0.018], plain('#24383c', 0.05)),
  ...[-0.042, 0.042].flatMap(x => [-0.03, 0.03].map(y => lathe([x, y, 0.018], [[0.001, -0.007], [0.018, -0.007], [0.018, 0.007], [0.001, 0.007]], plain('#17181a', 0.7), { turn: [90, 0, 0] }))),
  ...[-0.042, 0.042].map(x => ball([x, -0.037, 0.018], [0.008, 0.003, 0.008], metal('#cfd4d4'))),
  ball([0.07, -0.018, 0.035], 0.007, plain('#ffe9b0', 0.1, { glow: 0.6 })),
];

/**
 * The dots are balls flattened along the direction in which their face looks, with their middles
 * 0.0005 below the surface.
 */
export const dice = ({ tint = '#ece4d0' } = {}) => [
  box([0, 0, 0], [0.04, 0.04, 0.04], plain(tint, 0.25), { rounded: 0.006 }),
  ...[[-1, 1], [1, 1], [0, 0], [-1, -1], [1, -1]].map(([x, z]) => ball([x * 0.01, -0.0195, 0.02 + z * 0.01], [0.0038, 0.0015, 0.0038], plain('#17120e'))),
  ...[[-1, -1], [1, 1]].map(([x, y]) => ball([x * 0.01, y * 0.01, 0.0395], [0.0038, 0.0038, 0.0015], plain('#17120e'))),
];

export const chessKnight = ({ tint = '#5a1f1c' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.034, 0], [0.034, 0.012], [0.024, 0.022], [0.02, 0.036], [0.001, 0.036]], plain(tint, 0.2)),
  blob([0, 0, 0], [[[-0.008, 0, 0.04, 0.019], [-0.012, 0, 0.07, 0.016], [0, 0, 0.098, 0.015], [0.026, 0, 0.088, 0.009]], [[-0.004, -0.006, 0.11, 0.006], [-0.006, -0.006, 0.122, 0.002]], [[-0.004, 0.006, 0.11, 0.006], [-0.006, 0.006, 0.122, 0.002]]], 0.0035, plain(tint, 0.2)),
];

/**
 * The points are cones pressed flat to a quarter in y. The angle is turned into degrees, as solids
 * want it, and 90 is added so that the thin side looks outwards: at a = 0 the point stands at +x
 * and its y axis must come to lie along x.
 */
export const crown = ({ tint = '#d8a93c' } = {}) => [
  lathe([0, 0, 0], [[0.075, 0], [0.08, 0.008], [0.078, 0.03], [0.074, 0.03]], metal(tint, 0.2)),
  ...around(7, a => [lathe([0.077 * cos(a), 0.077 * sin(a), 0.026], [[0.03, 0], [0.016, 0.026], [0.003, 0.06]], metal(tint, 0.2), { scale: [1, 0.25, 1], turn: (a * 180) / PI + 90 }), ball([0.078 * cos(a), 0.078 * sin(a), 0.09], 0.008, plain('#a8202c', 0.05))]),
];

/**
 * The snow is 0.04 wide at height 0.042, which is what a globe of radius 0.055 around 0.08 allows
 * there: the root of 0.055² - 0.038² is about 0.04. Wider snow would come through the glass.
 */
export const snowGlobe = () => [
  lathe([0, 0, 0], [[0.001, 0], [0.055, 0], [0.05, 0.03], [0.04, 0.036]], wood('#4f2a1c', 'x', { worn: 0.25 })),
  ball([0, 0, 0.08], 0.055, pane('#dcf0f2')),
  lathe([0, 0, 0.042], [[0.001, 0.012], [0.03, 0.006], [0.04, 0]], plain('#eef4f4')),
  box([0.006, 0, 0.05], [0.022, 0.02, 0.02], plain('#a3402c')),
  lathe([0.006, 0, 0.07], [[0.019, 0], [0.001, 0.018]], plain('#eef4f4')),
  lathe([-0.022, 0, 0.048], [[0.012, 0], [0.001, 0.045]], plain('#2f6648')),
];

/**
 * The gable rises 0.07 over a width of 0.07, and that is why the roof boards are turned by 45
 * degrees; another gable needs another angle. The entrance is a dark disc on the front at y =
 * -0.065, half the house's depth.
 */
export const birdhouse = ({ tint = '#4f7a7a', roof = '#8c3b2a' } = {}) => [
  plate([0, 0, 0], [[[-0.07, 0], [0.07, 0], [0.07, 0.12], [0, 0.19], [-0.07, 0.12]]], 0.13, wood(tint, 'z')),
  ball([0, -0.065, 0.1], [0.024, 0.004, 0.024], plain('#0c0b0a')),
  tube([[0, -0.06, 0.06], [0, -0.1, 0.06]], 0.005, wood('#a87a48', 'y')),
  ...[-1, 1].map(s => box([s * 0.046, 0, 0.152], [0.13, 0.17, 0.012], wood(roof, 'y'), { turn: [0, s * 45, 0] })),
];

/* Tools and the lake */

export const hammer = () => [
  tube([[0, 0, 0], [0, 0, 0.27]], [0.013, 0.01], wood('#b07a42', 'z')),
  box([0.005, 0, 0.255], [0.1, 0.028, 0.03], metal('#59646a', 0.35), { rounded: 0.005 }),
];

/**
 * The open jaw is part of the outline. The ring at the other end is a second plate with a hole; it
 * reaches up to 0.049, over the shaft's end at 0.04, and is slightly thicker so that the joint is
 * covered.
 */
export const spanner = ({ tint = '#a8b2b4' } = {}) => [
  plate([0, 0, 0], [[[-0.01, 0.04], [0.01, 0.04], [0.012, 0.17], [0.028, 0.19], [0.026, 0.22], [0.012, 0.232], [0.01, 0.2], [-0.01, 0.2], [-0.012, 0.232], [-0.026, 0.22], [-0.028, 0.19], [-0.012, 0.17]]], 0.008, metal(tint, 0.3), { rounded: 0.002 }),
  plate([0, 0, 0.025], [circle(0, 0, 0.024), circle(0, 0, 0.012)], 0.009, metal(tint, 0.3), { rounded: 0.002 }),
];

export const paintBrush = ({ tint = '#3c74a0' } = {}) => [
  box([0, 0, 0], [0.05, 0.012, 0.05], plain(tint, 0.8)),
  box([0, 0, 0.05], [0.052, 0.014, 0.03], metal('#c0c6c4', 0.3)),
  tube([[0, 0, 0.08], [0, 0, 0.12], [0, 0, 0.2]], [0.018, 0.009, 0.011], wood('#b0532e', 'z', { worn: 0.3 })),
];

/**
 * A round tube pressed to half its depth, which gives the flat iron.
 */
export const horseshoe = ({ tint = '#a3acb0' } = {}) => [
  tube([[-0.035, 0, 0.005], [-0.055, 0, 0.06], [-0.04, 0, 0.11], [0, 0, 0.13], [0.04, 0, 0.11], [0.055, 0, 0.06], [0.035, 0, 0.005]], 0.012, metal(tint, 0.4), { scale: [1, 0.5, 1] }),
];

/**
 * The bands run along the same circle as the ring and are 0.002 thicker, so a change to 0.19 or
 * 0.25 must be made in both. Each covers 0.24 radians to either side of its middle, and 0.78 moves
 * the four onto the diagonals.
 */
export const lifebuoy = ({ tint = '#b23a28' } = {}) => [
  tube(around(24, a => [[0.19 * cos(a), 0, 0.25 + 0.19 * sin(a)]]), 0.055, plain('#e6dfcd', 0.5), { closed: true }),
  ...around(4, a => tube([-0.24, -0.12, 0, 0.12, 0.24].map(t => [0.19 * cos(a + t + 0.78), 0, 0.25 + 0.19 * sin(a + t + 0.78)]), 0.057, plain(tint, 0.5))),
];

/**
 * It stands on its blade. The shaft goes down to 0.5 and the blade up to 0.52, so the two overlap.
 */
export const oar = ({ tint = '#a87844' } = {}) => [
  tube([[0, 0, 1.9], [0, 0, 0.5]], 0.02, wood(tint, 'z')),
  plate([0, 0, 0], [[[-0.02, 0.52], [-0.07, 0.35], [-0.07, 0.03], [-0.04, 0], [0.04, 0], [0.07, 0.03], [0.07, 0.35], [0.02, 0.52]]], 0.018, wood(tint, 'z'), { rounded: 0.004 }),
];

/**
 * The flukes are placed at the ends of the curved arms, x = 0.12 and height 0.1, and lean by 30
 * degrees in opposite directions. The ring's lowest point, 0.261, meets the shank's end at 0.26.
 */
export const anchor = ({ tint = '#7d9096' } = {}) => [
  tube([[0, 0, 0.02], [0, 0, 0.26]], 0.014, metal(tint, 0.5)),
  tube([[-0.12, 0, 0.1], [-0.09, 0, 0.04], [0, 0, 0.012], [0.09, 0, 0.04], [0.12, 0, 0.1]], [0.006, 0.013, 0.016, 0.013, 0.006], metal(tint, 0.5)),
  ...[-1, 1].map(s => plate([s * 0.12, 0, 0.1], [[-0.03, -0.01], [0.03, -0.01], [0, 0.035]], 0.012, metal(tint, 0.5), { turn: [0, s * 30, 0] })),
  tube([[-0.06, 0, 0.215], [0.06, 0, 0.215]], 0.011, metal(tint, 0.5)),
  tube(around(10, a => [[0.024 * cos(a), 0, 0.285 + 0.024 * sin(a)]]), 0.007, metal(tint, 0.5), { closed: true }),
];

/**
 * No spiral, but five closed rings on top of each other, in turn 0.1 and 0.088 wide. They are
 * 0.019 apart though the rope is 0.024 thick, so they press together without gaps. The loose end
 * starts near the uppermost.
 */
export const rope = ({ tint = '#b89a66' } = {}) => [
  ...Array.from({ length: 5 }, (_, i) => tube(around(16, a => [[(0.1 - (i % 2) * 0.012) * cos(a), (0.1 - (i % 2) * 0.012) * sin(a), 0.012 + i * 0.019]]), 0.012, rough(tint, { size: 90 }), { closed: true })),
  tube([[0.09, -0.04, 0.1], [0.13, -0.06, 0.04], [0.17, -0.02, 0.01], [0.23, -0.05, 0.01]], 0.011, rough(tint, { size: 90 })),
];

/**
 * Each hoop has its height and a radius taken from the barrel's outline: at 0.06 the wall is about
 * 0.213 wide, the hoop 0.214. A new outline needs new pairs. The lid lies at 0.58, sunk below the
 * rim at 0.6.
 */
export const barrel = ({ tint = '#7a5230' } = {}) => [
  lathe([0, 0, 0], [[0.001, 0], [0.2, 0], [0.235, 0.16], [0.245, 0.3], [0.235, 0.44], [0.2, 0.6], [0.185, 0.6], [0.185, 0.58], [0.001, 0.58]], wood(tint, 'z')),
  ...[[0.06, 0.214], [0.19, 0.2405], [0.41, 0.2405], [0.54, 0.214]].map(([z, r]) => lathe([0, 0, z - 0.018], [[r - 0.002, 0], [r + 0.004, 0.002], [r + 0.004, 0.034], [r - 0.002, 0.036]], metal('#3c4446', 0.5))),
];

export const crate = ({ tint = '#a67c4a', size = [0.5, 0.35, 0.3] } = {}) => {
  const [w, d, h] = size;
  // Slats of about 0.1, but at least two: a height of 0.3 gives three of 0.1, one of 0.12 gives
  // two of 0.06.
  const slats = Math.max(2, Math.round(h / 0.1));
  const each = h / slats;
  // Each slat is 0.012 lower than its share and starts 0.004 above it, which leaves the gaps. The
  // grain follows the length of each board: x, y, or z for the corner posts.
  return [
    ...Array.from({ length: slats }, (_, i) => [-1, 1].map(s => box([0, (s * d) / 2, i * each + 0.004], [w, 0.014, each - 0.012], wood(tint, 'x')))).flat(),
    ...Array.from({ length: slats }, (_, i) => [-1, 1].map(s => box([(s * w) / 2, 0, i * each + 0.004], [0.014, d, each - 0.012], wood(tint, 'y')))).flat(),
    ...[-1, 1].flatMap(s => [-1, 1].map(t => box([s * (w / 2 - 0.025), t * (d / 2 - 0.02), 0], [0.03, 0.03, h], wood(tint, 'z')))),
    box([0, 0, 0.01], [w, d, 0.014], wood(tint, 'x')),
  ];
};

/* Shapes */

function circle(x, z, r, count = 24) {
  // Each point is wrapped once more because `around` takes one level of lists away. The result is
  // an open list of [x, z], the form in which `plate` wants its outlines and holes.
  return around(count, a => [[x + r * cos(a), z + r * sin(a)]]);
}

/**
 * The corners in order around the edge; taken crosswise they would make a bow tie.
 */
function rect(x1, z1, x2, z2) {
  return [[x1, z1], [x2, z1], [x2, z2], [x1, z2]];
}

/**
 * Twice as many corners as points, in turn at r and at 0.42 of it. Sine for x and cosine for z put
 * the first one straight up; with five points the next corner comes 36 degrees later.
 */
export function star(x, z, r, points = 5) {
  return around(points * 2, (a, i) => [[x + (i % 2 ? r * 0.42 : r) * sin(a), z + (i % 2 ? r * 0.42 : r) * cos(a)]]);
}

/** A ring of light on what stands around it. */
export const pool = (at, radius, tint, strength) => {
  // The gradient fades to black, which as light adds nothing, so the square's edge does not show.
  // An SVG gradient without a radius reaches half the width, and the corners are therefore black
  // already.
  const drawing = print(200, 200, `<defs><radialGradient id="g"><stop offset="0" stop-color="${tint}"/><stop offset="1" stop-color="#000000"/></radialGradient></defs><rect width="200" height="200" fill="url(#g)"/>`);
  // The veil's keys are spread after the print's, so colour, roughness and strength come from the
  // veil while the picture stays that of the print. Turned by -90 around x, the sheet lies flat.
  return sheet(at, [radius * 2, radius * 2], { ...drawing, ...veil(tint, strength), picture: drawing.picture }, { turn: [-90, 0, 0] });
};
