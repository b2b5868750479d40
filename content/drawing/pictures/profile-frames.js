/**
 * What lies around the player's photo: wreaths, links and rings. Each has a clear middle, as wide as the profile says.
 * A piece that is laid around the ring points outwards, and is lit from the upper left like everything else.
 */
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { FRAME_ROWS } from '../../../src/profile/me/frame-rows.ts';
import { random, textSeed } from '../lib/random.js';

/**
 * Both the units of the drawing and the pixels of the result: `draw` uses it for the view box and
 * for the width of the render, so sizes below can be read as pixels.
 */
const SIZE = 400;
const MIDDLE = SIZE / 2;
/**
 * The outer radius that the frames measure from. It stays 3 short of the canvas edge at 200,
 * beyond which a piece is cut off.
 */
const EDGE = 197;
const TURN = 2 * Math.PI;

// --- Colour and light ---

const parts = hex => [1, 3, 5].map(n => parseInt(hex.slice(n, n + 2), 16));
/**
 * Rounds and clamps, so that a mix that overshoots still gives a valid colour, and pads to two
 * digits: 5 becomes `05`. Without the padding the string would be too short for `parts` to read
 * back.
 */
const hex = rgb => `#${rgb.map(c => Math.round(Math.min(255, Math.max(0, c))).toString(16).padStart(2, '0')).join('')}`;
/**
 * A `t` of 0 gives `a` and 1 gives `b`; black and white at 0.5 make #808080. Both colours need six
 * digits, as `parts` cuts them in pairs, so a short form such as #fff must not come through here
 * or through `lit`.
 */
const blend = (a, b, t) => hex(parts(a).map((c, n) => c + (parts(b)[n] - c) * t));
/** Lighter above 0, darker below. */
const lit = (colour, by) => (by > 0 ? blend(colour, '#fff2d6', by) : blend(colour, '#0a1416', -by));
/** How much light falls on a place of the ring, from -1 to 1. */
const sun = angle => Math.cos(angle + TURN / 8);

// --- Places on the ring ---

const spot = (r, angle) => [MIDDLE + r * Math.sin(angle), MIDDLE - r * Math.cos(angle)];
/**
 * Sets down a piece that was drawn around its own 0, 0 with up as outwards. Angle 0 is the top and
 * angles grow clockwise, in radians, while `turn` is in degrees and is added on top. At TURN / 4
 * the place is to the right of the middle and the piece is turned by 90, so its top still points
 * away from the photo. The size works on the piece alone and does not move its place.
 */
const put = (r, angle, content, { turn = 0, size = 1 } = {}) => {
  const [x, y] = spot(r, angle);
  const degrees = (angle * 360) / TURN + turn;
  return `<g transform="translate(${x.toFixed(1)} ${y.toFixed(1)}) rotate(${degrees.toFixed(1)}) scale(${size.toFixed(3)})">${content}</g>`;
};
/**
 * Spaces the pieces evenly, starting at `from`. With four they come at 0, 90, 180 and 270 degrees;
 * the full turn is left out, as it would put a second piece on the first.
 */
const around = (count, piece, from = 0) =>
  Array.from({ length: count }, (_, n) => piece((n / count) * TURN + from, n)).join('');

const disc = (r, fill, more = '') => `<circle cx="${MIDDLE}" cy="${MIDDLE}" r="${r}" fill="${fill}" ${more}/>`;
/**
 * The stroke lies half inside and half outside `r`: a radius of 170 and a width of 50 cover 145 to
 * 195. Frames that fill the ring therefore pass `m` as radius and a little less than `w` as width.
 */
const loop = (r, stroke, width, more = '') =>
  `<circle cx="${MIDDLE}" cy="${MIDDLE}" r="${r.toFixed(1)}" fill="none" stroke="${stroke}" stroke-width="${width}" ${more}/>`;
const shape = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
const line = (d, stroke, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
const dot = (x, y, r, fill, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;

/** A round ring of one material: its colour, rounded by light and shade. */
function torus(inner, outer, colour, { shine = 0.35, shade = 0.55 } = {}) {
  // Lays ever narrower and lighter loops over a dark one of full width, so the ring looks round.
  // For 140 to 190 the radius is 165 and the width 50.
  const [r, width] = [(inner + outer) / 2, outer - inner];
  const steps = 14;
  let drawn = loop(r, lit(colour, -shade), width);
  for (let n = 1; n < steps; n++) {
    const t = n / steps;
    // Halfway, at t = 0.5, that ring gets a loop 25 wide, moved outwards by 1.5, with a light of
    // -0.55 + 0.9 * 0.5 = -0.1. The steps stop before t is 1, where the width would be 0.
    drawn += loop(r + width * 0.06 * t, lit(colour, -shade + (shade + shine) * t), width * (1 - t), 'stroke-opacity="0.5"');
  }
  return drawn;
}

/** A wavy line around the ring. */
function wave(r, high, waves, phase = 0, steps = 360) {
  // One point more than there are steps, so that the last falls on the first. This needs a whole
  // number of waves: with a half wave left over, the line would jump at the top.
  const points = Array.from({ length: steps + 1 }, (_, n) => {
    const angle = (n / steps) * TURN;
    return spot(r + high * Math.sin(angle * waves + phase), angle)
      .map(c => c.toFixed(1))
      .join(' ');
  });
  return `M${points.join('L')}Z`;
}

// --- Things that are laid around it ---

const leaf = (long, wide, fill, vein = lit(fill, -0.35)) =>
  shape(`M0 ${long / 2}C${wide} ${long * 0.1} ${wide * 0.7} ${-long * 0.3} 0 ${-long / 2}C${-wide * 0.7} ${-long * 0.3} ${-wide} ${long * 0.1} 0 ${long / 2}Z`, fill) +
  line(`M0 ${long / 2}V${-long * 0.34}`, vein, 1.2, 'stroke-opacity="0.6"');
const roundLeaf = (r, fill) => dot(0, 0, r, fill) + line(`M0 ${r}V${-r * 0.5}`, lit(fill, -0.3), 1, 'stroke-opacity="0.5"');
const maple = (r, fill) => {
  // The five points of the leaf as parts of a turn, clockwise from the top. The wide gap between
  // 0.38 and 0.62 is where the stalk comes out.
  const tips = [0, 0.2, 0.38, 0.62, 0.8];
  const d = tips
    .flatMap((t, n) => {
      // After the last tip the next one is the first again, a full turn on. The tip at 0.8 so gets
      // its notch at 0.9. Tips lie at `r` and notches at 0.42 of it.
      const next = tips[n + 1] ?? 1;
      const [a, b] = [t * TURN, ((t + next) / 2) * TURN];
      return [
        [r * Math.sin(a), -r * Math.cos(a)],
        [r * 0.42 * Math.sin(b), -r * 0.42 * Math.cos(b)],
      ];
    })
    .map(point => point.map(c => c.toFixed(1)).join(' '))
    .join('L');
  return shape(`M${d}Z`, fill, `stroke="${fill}" stroke-width="5" stroke-linejoin="round"`) + line(`M0 ${r * 0.9}V${-r * 0.6}`, lit(fill, -0.3), 1.4);
};
const needles = (long, fill) => {
  let d = '';
  for (let y = -long / 2; y < long / 2; y += 3.2) {
    // Short at the tip and longer towards the stalk: about 5 at the outer end and nearly 16 at the
    // lower one, which gives the twig its taper.
    const reach = 11 * (0.45 + (y + long / 2) / long);
    d += `M0 ${y}L${reach} ${y - 7}M0 ${y}L${-reach} ${y - 7}`;
  }
  return line(d, fill, 1.7) + line(`M0 ${long / 2}V${-long / 2}`, lit(fill, -0.3), 2);
};
const plume = (long, fill) => {
  let d = '';
  for (let y = -long / 2; y < long / 2; y += 2.4) {
    const t = (y + long / 2) / long;
    // Here the hairs are widest in the middle: about 4.8 at the tip, 13 halfway down and some 5 at
    // the lower end.
    const reach = 13 * Math.sin(Math.PI * Math.min(1, t * 0.75 + 0.12));
    d += `M0 ${y + 4}Q${reach * 0.6} ${y} ${reach} ${y - 6}M0 ${y + 4}Q${-reach * 0.6} ${y} ${-reach} ${y - 6}`;
  }
  return line(d, fill, 1.5, 'stroke-opacity="0.85"');
};
const ear = (long, fill) => {
  let drawn = line(`M0 ${long}V0`, lit(fill, -0.25), 1.8);
  for (let n = 0; n < 6; n++)
    for (const side of [-1, 1])
      drawn += `<g transform="translate(${side * 4} ${-n * 7 + 8}) rotate(${side * 24})">${shape('M0 8C5 3 4 -6 0 -9C-4 -6 -5 3 0 8Z', lit(fill, side * 0.12))}${line('M0 -8V-20', fill, 0.8)}</g>`;
  return drawn;
};
const sprig = (long, fill, green) => {
  let drawn = line(`M0 ${long / 2}V${-long / 2}`, green, 1.8);
  // The flowers stop a little below the middle, so the rest of the stalk stays bare.
  for (let y = -long / 2; y < long * 0.12; y += 5.5)
    drawn += dot(-3.6, y, 3.6, lit(fill, 0.12)) + dot(3.6, y + 2, 3.6, lit(fill, -0.14)) + dot(0, y - 3, 3.2, fill);
  return drawn;
};
const rose = (r, fill) => {
  let drawn = dot(0, 0, r * 0.9, lit(fill, -0.3));
  // Three rings of petals, listed from the outside in, as a later one lies over an earlier one.
  // The numbers are the distance from the middle, the count and the petal size, with distance and
  // size as parts of `r`.
  for (const [reach, count, size] of [
    [0.58, 9, 0.42],
    [0.36, 7, 0.36],
    [0.16, 5, 0.28],
  ])
    for (let n = 0; n < count; n++) {
      // The distance also serves as an offset to the angle, so the petals of one ring do not line
      // up with those of the next.
      const a = (n / count + reach) * TURN;
      const [x, y] = [reach * r * Math.cos(a), reach * r * Math.sin(a)];
      // Petals above the middle come out lighter than those below. In the outer ring this runs
      // from about 0.06 at the top to -0.13 at the bottom.
      const petal = lit(fill, 0.1 * (1 - reach) - 0.16 * (y / r) - 0.08);
      drawn += dot(x.toFixed(1), y.toFixed(1), (r * size).toFixed(1), petal, `stroke="${lit(fill, -0.36)}" stroke-width="0.8" stroke-opacity="0.5"`);
    }
  return drawn + dot(0, 0, (r * 0.16).toFixed(1), lit(fill, -0.3));
};
/**
 * Petals take two shades in turn, so `count` should be even; with an odd one the last and the
 * first would be neighbours of the same shade. The heart comes after the petals and hides where
 * they meet.
 */
const daisy = (r, petal, heart, count = 12) =>
  Array.from({ length: count }, (_, n) => `<g transform="rotate(${(n * 360) / count})">${shape(`M0 0C${r * 0.3} ${-r * 0.4} ${r * 0.2} ${-r} 0 ${-r}C${-r * 0.2} ${-r} ${-r * 0.3} ${-r * 0.4} 0 0Z`, n % 2 ? petal : lit(petal, -0.14))}</g>`).join('') +
  dot(0, 0, r * 0.36, heart) +
  dot(-r * 0.08, -r * 0.1, r * 0.2, lit(heart, 0.16));
const berries = (fill, chance, count = 6) =>
  Array.from({ length: count }, () => {
    const [x, y] = [chance.between(-9, 9), chance.between(-9, 9)];
    return dot(x, y, 5, fill) + dot(x - 1.5, y - 1.7, 1.5, lit(fill, 0.6));
  }).join('');
const cone = fill => {
  let drawn = shape('M0 17C11 10 11 -8 0 -17C-11 -8 -11 10 0 17Z', lit(fill, -0.3));
  for (let row = -2; row <= 2; row++)
    for (const x of row % 2 ? [-5, 5] : [-8, 0, 8])
      if (Math.abs(x) < 10 - Math.abs(row) * 2) drawn += shape(`M${x - 4} ${row * 5.5}q4 6 8 0q-4 -4 -8 0Z`, lit(fill, 0.1 - row * 0.05));
  return drawn;
};
const gear = (r, teeth, fill) => {
  let drawn = '';
  // A tooth reaches from 0.78 to 1.18 of `r`. The disc is drawn after the teeth and covers their
  // inner ends.
  for (let n = 0; n < teeth; n++) drawn += `<rect x="${-r * 0.13}" y="${-r * 1.18}" width="${r * 0.26}" height="${r * 0.4}" fill="${fill}" transform="rotate(${(n * 360) / teeth})"/>`;
  return drawn + dot(0, 0, r, fill) + dot(0, 0, r * 0.72, lit(fill, -0.2)) + dot(0, 0, r * 0.56, lit(fill, 0.12)) + dot(0, 0, r * 0.2, '#1c1712');
};
const feather = (long, fill) =>
  shape(`M0 ${long / 2}C9 ${long * 0.2} 10 ${-long * 0.3} 1 ${-long / 2}C-8 ${-long * 0.32} -8 ${long * 0.2} 0 ${long / 2}Z`, fill) +
  line(`M0 ${long * 0.62}C2 ${long * 0.2} 1 ${-long * 0.2} 1 ${-long * 0.46}`, lit(fill, 0.3), 1.1) +
  line(`M3 ${long * 0.12}l6 -4M3 0l6 -5M-2 ${long * 0.05}l-6 -4`, lit(fill, -0.4), 0.9);
const stone = (w, h, fill) =>
  `<ellipse rx="${w}" ry="${h}" fill="${lit(fill, -0.2)}"/><ellipse cx="${-w * 0.08}" cy="${-h * 0.14}" rx="${w * 0.86}" ry="${h * 0.78}" fill="${fill}"/><ellipse cx="${-w * 0.25}" cy="${-h * 0.35}" rx="${w * 0.42}" ry="${h * 0.26}" fill="${lit(fill, 0.25)}" fill-opacity="0.7"/>`;
const ball = (r, fill) => dot(0, 0, r, lit(fill, -0.3)) + dot(-r * 0.12, -r * 0.12, r * 0.82, fill) + dot(-r * 0.32, -r * 0.34, r * 0.3, lit(fill, 0.7));
/**
 * The same outline twice: a dark one and over it a narrower light one. At a thickness of 5 they
 * are 6.6 and 4 wide, which leaves a rim of 1.3 on both sides.
 */
const link = (long, wide, fill, thick = 5) =>
  `<rect x="${-wide / 2}" y="${-long / 2}" width="${wide}" height="${long}" rx="${wide / 2}" fill="none" stroke="${lit(fill, -0.35)}" stroke-width="${thick + 1.6}"/><rect x="${-wide / 2}" y="${-long / 2}" width="${wide}" height="${long}" rx="${wide / 2}" fill="none" stroke="${fill}" stroke-width="${thick - 1}"/>`;
const bone = (long, fill) =>
  line(`M0 ${long / 2}V${-long / 2}`, lit(fill, -0.25), 8) + line(`M-0.8 ${long / 2}V${-long / 2}`, fill, 5.6) +
  [-1, 1].map(end => [-1, 1].map(side => dot(side * 4.2, (end * long) / 2, 5, lit(fill, side < 0 ? 0.1 : -0.12))).join('')).join('');
const flame = size =>
  `<g transform="scale(${size})">${dot(0, -2, 15, '#ffb347', 'fill-opacity="0.16"')}${dot(0, -2, 9, '#ffc66b', 'fill-opacity="0.3"')}${shape('M0 7C6 4 5 -4 0 -13C-5 -4 -6 4 0 7Z', '#ff9d3c')}${shape('M0 6C3 4 3 -1 0 -7C-3 -1 -3 4 0 6Z', '#fff0c4')}</g>`;
/**
 * Takes a seed and not a chance, so several vines in one frame get a course of their own.
 */
const thorny = (r, colour, seed, high, width, thorns = 34) => {
  const chance = random(seed);
  const phase = chance.between(0, 6);
  const vine = wave(r, high, 7, phase);
  // The thorns follow the vine because they repeat the formula of `wave` with the same height,
  // phase and 7 waves. If one of these changes in the line above, it has to change here too. Half
  // of them are turned by 180, so that they stick out on the inner side.
  const spikes = around(thorns, angle => put(r + high * Math.sin(angle * 7 + phase), angle + 0.03, shape('M-4 1L0 -15L4 1Z', lit(colour, 0.08)), { turn: chance.between(-60, 60) + (chance() > 0.5 ? 180 : 0) }));
  return line(vine, lit(colour, -0.3), width + 2) + line(vine, lit(colour, 0.06), width * 0.7) + spikes;
};

/** Layers of pieces, the lower ones darker; each piece turns and sizes a little by chance. */
function wreath(inner, seed, count, piece, { layers = 3, lean = 62, spread = 1, size = 1 } = {}) {
  // The wreath has its own chance and hands it to `piece` as second argument. Place, piece, turn
  // and size draw from it in that order, so a `piece` that draws more or less shifts what comes
  // after it.
  const chance = random(seed);
  const [from, to] = [inner + 8, EDGE - 13];
  // A dark band behind the leaves, so that gaps do not look empty. It has to stay the first thing
  // in the string: frames that lay a second wreath over a first one cut the leading circle off
  // again, and would otherwise lose a piece instead and cover the lower wreath with the band.
  let drawn = loop((from + to) / 2, '#1b2a26', Math.max(6, (to - from) * 0.55), 'stroke-opacity="0.55"');
  for (let layer = 0; layer < layers; layer++) {
    // With three layers this is 1/3, 2/3 and 1. It makes the lower layers darker and a little
    // smaller. The layers also start a third of a gap apart, so that one fills the spaces of
    // another.
    const depth = (layer + 1) / layers;
    drawn += around(
      count,
      angle => {
        const a = angle + chance.around(0, 0.6 / count);
        // The middle of a piece stays within 0.46 of the band around its centre line. For an inner
        // edge of 140 the band is 148 to 184, and pieces land between about 149 and 183. A long
        // leaf can still reach over the photo, where `draw` cuts it.
        const r = from + (to - from) * (0.5 + spread * chance.between(-0.46, 0.46));
        const side = chance.between(0, 1) > 0.5 ? 1 : -1;
        // The first argument is the light: up to 0.26 by the place on the ring, less 0.28 in the
        // lowest of three layers and nothing in the top one. The turn of 90 lays the piece along
        // the ring, pointing clockwise, and `lean` tips it to one side by half its value: 62 gives
        // 59 or 121 degrees, give or take the chance, so tips point outwards or inwards.
        return put(r, a, piece(0.26 * sun(a) - 0.42 * (1 - depth) + chance.around(0, 0.05), chance), {
          turn: 90 - side * lean * 0.5 + chance.around(0, 16),
          size: size * chance.between(0.84, 1.12) * (0.86 + 0.14 * depth),
        });
      },
      (layer * TURN) / (count * layers),
    );
  }
  return drawn;
}

/**
 * Marks run from `r` towards the middle, since down is inwards in a piece. The first one, at the
 * top, is long, and so is each `every`th after it; those between have half the length and 0.6 of
 * the width. Sixty marks with 5 give twelve long ones, as on a clock.
 */
const ticks = (r, count, long, colour, width, every = 5) =>
  around(count, (angle, n) => put(r, angle, line(`M0 0V${n % every ? long * 0.5 : long}`, colour, n % every ? width * 0.6 : width)));

const GOLD = '#d9a93f';
const BRASS = '#b98d45';
const STEEL = '#8d989b';

// --- The frames; `i` is the edge of the photo, `m` the middle of the ring, `w` its width ---

const FRAMES = {
  bark: ({ i, m, w }, chance) => {
    let drawn = torus(i, EDGE - 4, '#a87a4c', { shade: 0.3 });
    // The number of the line is also its phase, so the six grain lines do not run side by side.
    for (let n = 1; n < 7; n++) drawn += line(wave(i + (w - 14) * (n / 7), 1.6, 5, n), '#6d4728', 1.3, 'stroke-opacity="0.7"');
    // Near the outer edge the pieces stand about 26 apart and are 28 wide, so they overlap and
    // leave no gap.
    return drawn + around(46, angle => put(EDGE - 6, angle, `<rect x="-14" y="-7" width="28" height="${13 + chance.between(0, 4)}" rx="5" fill="${lit('#4f3a2a', 0.22 * sun(angle) + chance.around(0, 0.1))}"/>`));
  },
  grass: ({ i }) => wreath(i, 2, 22, by => plume(78, lit('#d8c39c', by)), { layers: 3, lean: 70 }),
  pine: ({ i }) => wreath(i, 3, 24, by => needles(62, lit('#4a7058', by)), { lean: 80 }) + around(7, a => put((i + EDGE) / 2, a + 0.2, cone(lit('#8a6242', 0.2 * sun(a))), { turn: 40 })),
  // Wide and narrow links take turns, as if seen from the front and from the side. The count has
  // to be even for this to work out where the ring closes. The turn of 90 lays them along it.
  chain: ({ m, w }) => around(26, (a, n) => put(m, a, link(w * (n % 2 ? 0.42 : 0.62), w * (n % 2 ? 0.14 : 0.36), lit(n % 3 ? '#8a5637' : '#77685c', 0.3 * sun(a)), 7), { turn: 90 })),
  eucalyptus: ({ i }) => wreath(i, 5, 26, by => roundLeaf(13, lit('#8fae9d', by)), { spread: 1 }) ,
  // The holes lie 0.42 to 0.7 radians clockwise of the buckle, which sits at the top and is drawn
  // last, over the seams.
  belt: ({ i, m, w }) => torus(i + 3, EDGE - 8, '#7b4a2b', { shine: 0.2 }) + loop(i + 10, '#e0b985', 1.8, 'stroke-dasharray="8 5"') + loop(EDGE - 15, '#e0b985', 1.8, 'stroke-dasharray="8 5"') +
    [0.42, 0.56, 0.7].map(a => put(m, a, dot(0, 0, 4.4, '#22150d') + loop(0, '#000', 0))).join('') +
    put(m, 0, `<rect x="-22" y="${-w * 0.42}" width="44" height="${w * 0.84}" rx="7" fill="none" stroke="${lit(BRASS, -0.3)}" stroke-width="9"/><rect x="-22" y="${-w * 0.42}" width="44" height="${w * 0.84}" rx="7" fill="none" stroke="${lit(BRASS, 0.25)}" stroke-width="5"/>${line('M-20 0H26', lit(BRASS, 0.35), 5)}`),
  birch: ({ i, m, w }, chance) => torus(i + 2, EDGE - 3, '#e4e0d3', { shade: 0.34, shine: 0.1 }) + around(40, a => put(m + chance.around(0, w * 0.3), a, line(`M${-chance.between(5, 16)} 0H${chance.between(5, 16)}`, '#2b2a28', chance.between(1.6, 4), 'stroke-opacity="0.8"'))) + loop(i + 5, '#c79d6a', 4),
  lavender: ({ i }) => wreath(i, 8, 25, by => sprig(64, lit('#8d78b8', by), lit('#66806a', by)), { lean: 64 }),
  rope: ({ m, w }) => loop(m, '#5b4527', w * 0.8) + around(58, a => put(m, a, shape(`M-13 ${w * 0.36}C-8 ${w * 0.1} 2 ${-w * 0.12} 13 ${-w * 0.36}C18 ${-w * 0.3} 12 ${w * 0.06} -3 ${w * 0.38}Z`, lit('#cba870', 0.26 * sun(a) - 0.04), 'stroke="#7a5f38" stroke-width="1"'))),
  // The antler is made for a ring 47 wide and is scaled to the real one. It is drawn twice, 9 wide
  // in dark and 5.6 in light, so both need the same path.
  antlers: ({ i, m }) => loop(m + 3, '#4a3d30', 3, 'stroke-opacity="0.6"') + around(10, (a, n) => put(m + 3, a, line('M-34 8C-14 -8 14 -8 36 6M-16 -3C-14 -12 -18 -18 -24 -22M4 -5C6 -14 4 -20 0 -25M20 0C26 -6 27 -13 24 -20', lit('#6e5a45', -0.3), 9) + line('M-34 8C-14 -8 14 -8 36 6M-16 -3C-14 -12 -18 -18 -24 -22M4 -5C6 -14 4 -20 0 -25M20 0C26 -6 27 -13 24 -20', lit('#d2bd98', 0.2 * sun(a)), 5.6), { size: (EDGE - i) / 47, turn: n % 2 ? -8 : 10 })),
  wheat: ({ i }) => wreath(i, 11, 23, by => ear(38, lit('#d7aa52', by)), { lean: 66 }),
  scarf: ({ i, m, w }) => loop(m, '#7f2a2a', w - 6) + [0.2, 0.4, 0.6, 0.8].map((t, row) => around(58, a => put(i + 3 + (w - 6) * t, a, line('M-7 -6L0 5L7 -6', lit(row === 1 ? '#e6d8bd' : '#b8433f', 0.25 * sun(a)), 5.4)))).join('') + put(m, 2.5, Array.from({ length: 7 }, (_, n) => line(`M${n * 6 - 18} ${-w * 0.3}V${-w * 0.3 - 24}`, '#b8433f', 4)).join('')),
  lures: ({ m, w }, chance) => loop(m, '#c9d6d6', 1.6) + around(15, (a, n) => put(m, a, `${line('M0 22c0 9 10 9 9 0', '#b9c2c4', 2)}${shape('M0 21C11 12 10 -12 0 -22C-10 -12 -11 12 0 21Z', ['#c9503c', '#e3b548', '#4c8f87', '#6a8fc0'][n % 4])}${shape('M0 21C4 12 4 -12 0 -22C-10 -12 -11 12 0 21Z', '#fff', 'fill-opacity="0.2"')}${dot(0, -11, 3.6, '#f4efe0')}${dot(0, -11, 1.8, '#14181a')}${line('M-7 2h14M-6 8h12', '#f4efe0', 1.6, 'stroke-opacity="0.7"')}`, { turn: 72 + chance.around(0, 18), size: w / 44 })),
  // The second wreath lies over the first, so its dark band is cut off by the `replace`. That
  // works because the band is the first circle in its string. The light is halved for the berries,
  // which keeps them red in the lower layers.
  rowan: ({ i }) => wreath(i, 14, 22, by => leaf(38, 11, lit('#5d7a4c', by)), { lean: 70 }) + wreath(i, 15, 9, (by, chance) => berries(lit('#c8432f', by * 0.5), chance, 7), { layers: 2, spread: 0.7 }).replace(/^<circle[^>]*>/, ''),
  horseshoes: ({ m, w }) => loop(m, '#3f4648', 5) + around(12, a => put(m, a, line('M-15 17C-25 -6 -13 -22 0 -22C13 -22 25 -6 15 17', '#363d40', 13) + line('M-15 17C-25 -6 -13 -22 0 -22C13 -22 25 -6 15 17', lit('#8e8a80', 0.25 * sun(a)), 9) + [-1, 1].map(s => dot(s * 17, 3, 1.8, '#23282a') + dot(s * 12, -14, 1.8, '#23282a')).join(''), { size: w / 56 })),
  // The handle is drawn before the cup, whose rim then hides its inner side. A quarter turn puts
  // it on the right.
  mug: ({ i, w }) => put(i + w * 0.44, TURN * 0.25, `<ellipse rx="26" ry="${w * 0.55}" fill="none" stroke="#b9b2a2" stroke-width="18"/><ellipse rx="26" ry="${w * 0.55}" fill="none" stroke="#f3eee0" stroke-width="13"/>`) + torus(i, i + w * 0.62, '#f3eee0', { shade: 0.28, shine: 0.3 }) + loop(i + w * 0.46, '#b5432f', 5) + loop(i + w * 0.36, '#b5432f', 2),
  sunflower: ({ i, m, w }) => wreath(i, 17, 20, by => leaf(40, 14, lit('#5e7a40', by)), { layers: 2 }) + around(10, (a, n) => put(m, a, daisy(w * 0.46, lit('#e8b437', 0.2 * sun(a)), '#54361d', 16), { turn: n * 31 })),
  // Teeth and chain links have the same count and start, so a link lies over each tooth; change
  // both counts together.
  sprockets: ({ i, m }) => loop(i + 14, lit(STEEL, -0.2), 14) + around(44, a => put(m - 4, a, shape('M-6 8L-3 -9H3L6 8Z', lit(STEEL, 0.3 * sun(a))))) + around(44, (a, n) => put(EDGE - 14, a, `<rect x="-12" y="-7" width="24" height="14" rx="7" fill="${lit(n % 2 ? '#5d676a' : '#a4adae', 0.2 * sun(a))}"/>${dot(-7, 0, 2.6, '#20262a')}${dot(7, 0, 2.6, '#20262a')}`)),
  leaves: ({ i }) => wreath(i, 19, 17, (by, chance) => maple(22, lit(['#c8692f', '#a8432b', '#d9a13e', '#7f4a2b'][Math.floor(chance.between(0, 4))], by)), { lean: 120 }),
  hoop: ({ i, m, w }) => torus(i + 2, i + 13, '#c99a62') + torus(EDGE - 18, EDGE - 5, '#d7ab73') + loop(m - 3, '#ece3cf', w - 32) + around(16, (a, n) => put(m - 3, a, n % 2 ? daisy(9, '#b6544a', '#e2b548', 6) : leaf(17, 5, '#5f8066') + `<g transform="rotate(60)">${leaf(15, 4, '#7c9a6e')}</g>`)) + put(EDGE - 7, 0, `<rect x="-10" y="-8" width="20" height="14" rx="3" fill="${BRASS}"/>${line('M-16 -2H16', lit(BRASS, 0.3), 4)}`),
  ducttape: ({ i, m, w }, chance) => torus(i + 1, EDGE - 6, '#a9b1b3', { shine: 0.3 }) + around(30, a => put(m, a, line(`M${chance.around(0, 6)} ${w * 0.4}L${chance.around(0, 6)} ${-w * 0.4}`, '#6b7375', 1, 'stroke-opacity="0.5"'))) + [0.3, 2.2, 4.2].map(a => put(m, a, shape(`M-40 ${-w * 0.46}L34 ${-w * 0.5}L42 ${w * 0.4}L-36 ${w * 0.46}L-42 ${w * 0.2}L-36 0L-43 ${-w * 0.2}Z`, lit('#b9c1c3', 0.2 * sun(a)), 'stroke="#7b8486" stroke-width="1"'), { turn: 5 })).join(''),
  plate: ({ i, m, w }) => torus(i, EDGE - 3, '#eeeadf', { shade: 0.2, shine: 0.35 }) + loop(EDGE - 16, '#3f6b86', 5) + loop(EDGE - 24, '#3f6b86', 1.8) + loop(i + 8, '#c9c3b3', 2) + around(22, a => put(m - 4, a, shape('M-5 0L0 -7L5 0L0 7Z', '#3f6b86'))) + loop(m, '#fff', w * 0.1, 'stroke-opacity="0.25" stroke-dasharray="150 900" stroke-dashoffset="-560"'),
  // The two tapes lie 0.44 of the width apart and their dark edges are 0.46 wide, so they touch.
  // The second has its stripes moved by 0.1 radians.
  policetape: ({ m, w }) => [-0.22, 0.22].map((t, n) => loop(m + w * t, '#8a6a10', w * 0.46) + loop(m + w * t, '#eec02f', w * 0.42) + around(24, a => put(m + w * t, a + n * 0.1, shape(`M-9 ${w * 0.2}L-1 ${-w * 0.2}H9L1 ${w * 0.2}Z`, '#1d1d1b')))).join(''),
  lace: ({ i, m, w }) => loop(m - 4, '#f1ece2', w - 20) + around(26, a => put(EDGE - 16, a, dot(0, 0, 15, '#f1ece2') + dot(0, -3, 4, '#fff', 'fill-opacity="0"') + [-1, 0, 1].map(s => dot(s * 7, -5 + Math.abs(s) * 4, 2.1, '#5f6d6b')).join(''))) + around(26, a => put(m - 4, a + 0.12, dot(0, 0, 5.4, '#5f6d6b', 'fill-opacity="0.9"') + line('M-5 0H5M0 -5V5', '#f1ece2', 1.4))) + loop(i + 7, '#cfc8ba', 1.6, 'stroke-dasharray="4 4"'),
  // A dash as long as the radius times 0.72 covers 0.72 radians, about 41 degrees, and the gap
  // takes the rest of the turn, so a loop shows one band. Four loops turned by 90 degrees make the
  // four bands. The radius in the dashes has to be that of the loop.
  lifebuoy: ({ i, m, w }) => torus(i, EDGE - 8, '#e9e4d6', { shade: 0.35 }) + [0, 1, 2, 3].map(n => loop(m - 4, '#d1552f', w - 10, `stroke-dasharray="${(m - 4) * 0.72} ${(m - 4) * (TURN - 0.72)}" transform="rotate(${n * 90 + 24} 200 200)" stroke-opacity="0.94"`)).join('') + line(wave(EDGE - 7, 5, 4, 1.2), '#cdb98a', 5) + loop(m - w * 0.16, '#fff', w * 0.1, 'stroke-opacity="0.3"'),
  filmreel: ({ i, m, w }) => loop(m, '#15191b', w - 4) + around(30, a => put(i + 12, a, `<rect x="-5" y="-4" width="10" height="8" rx="2" fill="#c9c2ae"/>`) + put(EDGE - 13, a, `<rect x="-6" y="-4" width="12" height="8" rx="2" fill="#c9c2ae"/>`)) + around(15, (a, n) => put(m, a, `<rect x="-26" y="${-w * 0.2}" width="52" height="${w * 0.4}" rx="3" fill="${['#4b6f70', '#7d6a4b', '#39525a'][n % 3]}"/>${dot(8, -3, 5, '#f0c978')}`)),
  mushrooms: ({ i, m, w }, chance) => wreath(i, 26, 26, by => leaf(26, 8, lit('#4f6d46', by)), { layers: 3 }) + around(12, a => put(m, a, `<g transform="rotate(${chance.around(0, 16)})"><path d="M-6 20C-4 8 -5 2 -5 0H5C5 2 4 8 6 20Z" fill="#e8dcc4"/>${shape('M-21 3C-20 -16 -9 -22 0 -22C9 -22 20 -16 21 3C10 7 -10 7 -21 3Z', lit('#bf3a2c', 0.22 * sun(a)))}${dot(-8, -9, 3.6, '#f5ead6')}${dot(5, -13, 3, '#f5ead6')}${dot(10, -3, 2.6, '#f5ead6')}</g>`, { size: (w / 74) * chance.between(0.75, 1.1) })),
  // The two streaks of light are single dashes: the gap of 2000 is longer than the way round,
  // which is below 1240 here. They lie opposite each other, and thirteen grooves with a lighter
  // one in four show through them.
  vinyl: ({ i, m, w }) => loop(m, '#101213', w - 3) + Array.from({ length: 13 }, (_, n) => loop(i + 5 + (w - 10) * (n / 13), n % 4 ? '#24282a' : '#3a4043', 1.2)).join('') + [40, 220].map(a => loop(m, '#fff', w - 8, `stroke-opacity="0.13" stroke-dasharray="${m * 0.34} 2000" transform="rotate(${a - 100} 200 200)"`)).join('') + loop(i + 3, '#c8503a', 6),
  // Two waves half a wave apart cross again and again, which looks like twisted wire.
  barbedwire: ({ m, w }) => [0, Math.PI].map(phase => line(wave(m, w * 0.1, 26, phase), '#3b4448', 6) + line(wave(m, w * 0.1, 26, phase), '#97a2a5', 3)).join('') + around(16, a => put(m, a, line(`M-11 ${-w * 0.36}L9 ${w * 0.34}M11 ${-w * 0.34}L-9 ${w * 0.36}`, '#3b4448', 5) + line(`M-11 ${-w * 0.36}L9 ${w * 0.34}M11 ${-w * 0.34}L-9 ${w * 0.36}`, lit('#9ba6a9', 0.2 * sun(a)), 2.8) + line('M-6 0H6', '#c1cacc', 7))),
  ivy: ({ i }) => wreath(i, 30, 23, by => shape('M0 17L-5 7L-17 8L-11 -3L-13 -13L-4 -9L0 -20L4 -9L13 -13L11 -3L17 8L5 7Z', lit('#466b4b', by), `stroke="${lit('#466b4b', by)}" stroke-width="4" stroke-linejoin="round"`) + line('M0 15V-14M0 5L-10 -3M0 5L10 -3', lit('#a9c294', by), 1.2), { lean: 120 }),
  radio: ({ i, m }) => torus(i, EDGE - 3, '#33261b', { shine: 0.1 }) + loop(m, '#f0d9a4', EDGE - i - 26) + ticks(EDGE - 24, 80, 17, '#4a2f1a', 2.4) + around(10, a => put(i + 22, a, dot(0, 0, 3.6, '#8b4b28'))) + put(m, 0.62, line(`M0 ${(EDGE - i) * 0.34}V${-(EDGE - i) * 0.34}`, '#c8402c', 5)),
  whiteroses: ({ i, m, w }) => wreath(i, 32, 22, by => leaf(36, 12, lit('#5a7459', by)), { layers: 3, lean: 90 }) + around(11, (a, n) => put(m + (n % 2 ? 7 : -5), a, rose(w * (n % 2 ? 0.3 : 0.36), lit('#efe9dc', 0.1 * sun(a))), { turn: n * 47 })),
  lens: ({ i, m, w }) => torus(i, EDGE - 3, '#24292c', { shine: 0.2 }) + around(90, a => put(EDGE - 12, a, `<rect x="-3.4" y="-10" width="6.8" height="18" rx="2" fill="${lit('#30373b', 0.3 * sun(a))}"/>`)) + ticks(m + 4, 36, 13, '#e9e4d4', 2, 6) + loop(i + 8, '#c8503a', 3) + loop(i + 16, '#7b858a', 1.4) + loop(m - w * 0.2, '#bfe0ea', 7, 'stroke-opacity="0.22" stroke-dasharray="150 900"'),
  moss: ({ i, w }, chance) => loop(i + w / 2, '#2a352f', w - 10) + [0.3, 0.7].map((t, row) => around(row ? 19 : 15, a => put(i + w * t, a + row * 0.1, stone(chance.between(17, 25), chance.between(13, 18), lit(chance.between(0, 1) > 0.4 ? '#8b9490' : '#737c76', 0.18 * sun(a))), { size: w / 80, turn: chance.around(0, 12) }))).join('') + around(26, a => put(i + w * chance.between(0.15, 0.9), a, dot(0, 0, chance.between(4, 8), lit('#68834a', 0.2 * sun(a)), 'fill-opacity="0.9"'))),
  // The flowers take their colour from the chance of the frame, while their places come from the
  // wreath's own. In `leaves` both come from the wreath.
  hydrangea: ({ i }, chance) => wreath(i, 35, 13, by => leaf(48, 18, lit('#5a7a5c', by)), { layers: 2 }) + wreath(i, 36, 27, by => { const fill = lit(['#7d9cc9', '#93a7d6', '#a58fc4', '#7fb0c4'][Math.floor(chance.between(0, 4))], by); return [0, 90, 180, 270].map(d => `<g transform="rotate(${d})"><ellipse cy="-7" rx="6.4" ry="7" fill="${fill}" stroke="${lit(fill, -0.22)}" stroke-width="0.8"/></g>`).join('') + dot(0, 0, 2.2, '#f3ecd2'); }, { layers: 4, spread: 0.9 }).replace(/^<circle[^>]*>/, ''),
  bones: ({ m, w }, chance) => loop(m, '#2b2a27', w * 0.3) + around(19, a => put(m, a, bone(w * 0.66, lit('#e3d9c2', 0.16 * sun(a))), { turn: 60 + chance.around(0, 24), size: 1.1 })),
  sawblade: ({ i, m }) => torus(i, EDGE - 18, STEEL, { shine: 0.45 }) + around(26, a => put(EDGE - 20, a, shape('M-22 5C-14 -2 -2 -16 10 -19L13 6Z', lit(STEEL, 0.34 * sun(a) + 0.05)))) + around(8, a => put(m - 10, a, line('M-12 6C-6 -4 6 -8 14 -6', '#3d474a', 4))) + loop(i + 8, '#5a6467', 2),
  delft: ({ i, m, w }) => torus(i, EDGE - 3, '#eef0ec', { shade: 0.22, shine: 0.3 }) + loop(i + 7, '#31558f', 3) + loop(EDGE - 11, '#31558f', 4) + around(12, (a, n) => put(m - 1, a, n % 2 ? daisy(w * 0.22, '#3f66a3', '#274780', 8) : line(`M-20 4C-12 ${-w * 0.2} 12 ${-w * 0.2} 20 4M-13 6C-6 -2 6 -2 13 6`, '#3f66a3', 3.4) + dot(0, 8, 4, '#274780'))),
  charred: ({ i, m, w }, chance) => torus(i, EDGE - 4, '#241f1d', { shine: 0.12 }) + around(36, a => put(m, a, line(`M${chance.around(0, 7)} ${w * 0.42}L${chance.around(0, 7)} ${w * 0.1}L${chance.around(0, 8)} ${-w * 0.16}L${chance.around(0, 7)} ${-w * 0.42}`, chance.between(0, 1) > 0.55 ? '#f0702a' : '#0b0908', chance.between(1.6, 3.6)))) + around(16, a => put(m + chance.around(0, w * 0.3), a, dot(0, 0, 2.6, '#ffc46b') + dot(0, 0, 8, '#ff7a2c', 'fill-opacity="0.25"'))),
  // The lamps use the formula of the cable, so they sit on it. With 24 lamps and 12 waves they
  // fall where it crosses the middle of the ring, and odd ones hang inwards, even ones outwards.
  // Another count moves them along the wave.
  lights: ({ m, w }) => line(wave(m, w * 0.16, 12), '#2c3836', 4) + around(24, (a, n) => { const glow = ['#ffd27a', '#ff9d6b', '#9fd8c9', '#ffe9b8'][n % 4]; return put(m + w * 0.16 * Math.sin(a * 12), a, `${dot(0, n % 2 ? 12 : -12, 20, glow, 'fill-opacity="0.2"')}<rect x="-3.6" y="-4" width="7.2" height="8" fill="#2c3836"/>${dot(0, n % 2 ? 11 : -11, 8.6, glow)}${dot(-2.4, (n % 2 ? 11 : -11) - 2.6, 2.8, '#fffbe8')}`); }),
  // Seven cards and a thread of seven waves: the thread passes each pin at the same point of its
  // wave, sin(7 * 0.2 + 0.4) or about 0.97, close to its crest.
  evidence: ({ i, m, w }, chance) => torus(i, EDGE - 4, '#b98c5c', { shade: 0.25 }) + around(120, a => put(m + chance.around(0, w * 0.36), a, dot(0, 0, 1.6, chance.between(0, 1) > 0.5 ? '#8a6238' : '#d7b386'))) + around(7, (a, n) => put(m, a + 0.2, `<rect x="-21" y="${-w * 0.28}" width="42" height="${w * 0.56}" fill="${n % 2 ? '#efe7d2' : '#dfe6e2'}" stroke="#8b7a5f" stroke-width="0.8"/><rect x="-16" y="${-w * 0.2}" width="32" height="${w * 0.28}" fill="#56686a"/>`, { turn: chance.around(0, 16) })) + line(`M${[0, 3, 6, 2, 5, 1, 4, 0].map(n => spot(m + 4, (n / 7) * TURN * 0.14 + n * 0.9).map(c => c.toFixed(0)).join(' ')).join('L')}`, 'none', 0) + line(wave(m, w * 0.26, 7, 0.4), '#c23b32', 2.4) + around(7, a => put(m + w * 0.18, a + 0.2, ball(5, '#c23b32'))),
  copper: ({ i, m, w }) => torus(i, EDGE - 4, '#c07a4e', { shine: 0.5 }) + loop(i + 9, '#7a4526', 2) + loop(EDGE - 14, '#7a4526', 2) + around(20, a => put(m, a, ball(4.6, lit('#d08e60', 0.2 * sun(a))))) + around(9, a => put(m + w * 0.24, a + 0.3, dot(0, 0, 9, '#6fa592', 'fill-opacity="0.28"'))),
  clockwork: ({ m, w }, chance) => loop(m, '#2b241b', w * 0.5) + around(13, (a, n) => put(m + (n % 2 ? 9 : -8), a, gear(w * (n % 2 ? 0.26 : 0.36), n % 2 ? 9 : 12, lit([GOLD, BRASS, '#93704a'][n % 3], 0.24 * sun(a))), { turn: chance.between(0, 40) })),
  // Eight points, long and short in turn, made of a red and a dark half. One mark in nine out of
  // 72 is long, so a long mark stands at each point.
  compass: ({ i, m, w }) => torus(i, EDGE - 20, BRASS, { shine: 0.4 }) + loop(m - 6, '#efe4c8', w * 0.5) + ticks(m + w * 0.12, 72, 12, '#3c2f1e', 1.6, 9) + around(8, (a, n) => put(n % 2 ? m + 4 : m + 8, a, shape(`M0 ${-w * (n % 2 ? 0.34 : 0.52)}L${n % 2 ? 6 : 9} 6H0Z`, '#b3432f') + shape(`M0 ${-w * (n % 2 ? 0.34 : 0.52)}L${n % 2 ? -6 : -9} 6H0Z`, '#2a3436'))),
  pearls: ({ i, w }) => [0.28, 0.72].map((t, row) => around(row ? 42 : 34, a => put(i + w * t, a, ball(w * 0.24, lit(row ? '#eee6da' : '#e2d6cf', 0.06 * sun(a)))))).join(''),
  // Four rows from the inside out, dark to light. The hairs point outwards and the later rows
  // cover the tops of the earlier ones.
  fur: ({ i, w }, chance) => [0.2, 0.42, 0.62, 0.8].map((t, row) => around(110, a => { const fill = lit(['#596062', '#767d7e', '#8f9594', '#aab0ad'][row], 0.2 * sun(a) + chance.around(0, 0.12)); return put(i + w * t, a, shape(`M-5 9C-4 0 ${chance.around(2, 4)} -14 ${chance.around(5, 4)} -22C5 -10 5 2 4 9Z`, fill), { turn: chance.around(6, 18) }); })).join(''),
  porthole: ({ i, m }) => torus(i, EDGE - 3, '#b3904f', { shine: 0.5 }) + loop(i + 10, '#5f4a24', 3) + loop(EDGE - 12, '#5f4a24', 2) + around(12, a => put(m, a, dot(0, 0, 11, '#6a5227') + ball(9, lit('#cfae68', 0.2 * sun(a))) + line('M-5 -3L5 3', '#5f4a24', 2))),
  wheel: ({ i, m }) => torus(i + 10, EDGE - 4, '#23282a', { shine: 0.14 }) + around(64, a => put(EDGE - 12, a, shape('M-7 8L-3 -8H6L2 8Z', '#121617'))) + torus(i, i + 16, '#b4b8b4', { shine: 0.4 }) + loop(m + 2, '#e8e1d0', 5) + around(10, a => put(i + 8, a, dot(0, 0, 2.6, '#4b5254'))),
  marble: ({ i, m, w }, chance) => torus(i, EDGE - 3, '#dfe0dc', { shade: 0.26, shine: 0.3 }) + around(20, a => put(m, a, line(`M-24 ${chance.around(0, w * 0.4)}C-8 ${chance.around(0, w * 0.3)} 6 ${chance.around(0, w * 0.3)} 26 ${chance.around(0, w * 0.4)}`, '#7d898a', chance.between(0.8, 2.6), 'stroke-opacity="0.55"'))) + loop(i + 5, '#c9a24e', 3) + loop(EDGE - 8, '#c9a24e', 3),
  runes: ({ i, m, w }, chance) => torus(i, EDGE - 3, '#5c6764', { shine: 0.14 }) + around(60, a => put(m + chance.around(0, w * 0.4), a, dot(0, 0, chance.between(1, 3), chance.between(0, 1) > 0.5 ? '#46504e' : '#77827e'))) + around(16, (a, n) => { const rune = ['M-6 -12V12M-6 -12L6 -4L-6 3', 'M0 -12V12M0 -12L8 -4M0 -12L-8 -4', 'M-6 12V-12L6 12V-12', 'M-6 -12L6 0L-6 12', 'M0 -12V12M-7 -6L7 5'][n % 5]; return put(m, a, line(rune, '#7fd6c4', 7, 'stroke-opacity="0.22"') + line(rune, '#c6f3e6', 2.8), { size: w / 76 }); }),
  // Three loops of one colour, from wide and faint to narrow and strong, make the glow, and a
  // nearly white one on top makes the tube.
  neon: ({ m, w }) => [['#ff4f9a', 0.2], ['#4fd0ff', -0.24]].map(([tube, t]) => [24, 15, 9].map((width, n) => loop(m + w * t, tube, width, `stroke-opacity="${[0.14, 0.24, 0.8][n]}"`)).join('') + loop(m + w * t, '#fff6fb', 3.2)).join('') + around(6, a => put(m, a, `<rect x="-4" y="${-w * 0.36}" width="8" height="${w * 0.72}" rx="3" fill="#20282b"/>`)),
  // Five vines with seeds 51 to 55 have the same middle and height but different phases, so they
  // cross.
  brambles: ({ m, w }) => [1, 2, 3, 4, 5].map(n => thorny(m, lit('#4a3d45', n * 0.05), 50 + n, w * 0.28, 8)).join(''),
  moths: ({ m, w }, chance) => loop(m, '#d9c9a0', 1.4, 'stroke-opacity="0.5"') + around(13, a => { const wing = lit(['#c2b194', '#a3947c', '#d6c6a4'][Math.floor(chance.between(0, 3))], 0.16 * sun(a)); return put(m + chance.around(0, 5), a, [-1, 1].map(s => `<g transform="scale(${s} 1)">${shape('M1 -4C12 -24 30 -22 31 -12C31 -2 14 4 2 3Z', wing)}${shape('M2 2C14 4 22 12 16 19C10 23 3 14 1 6Z', lit(wing, -0.16))}${dot(19, -11, 3.6, '#3b3128')}${dot(19, -11, 1.5, '#e8b95c')}</g>`).join('') + `<ellipse rx="3.6" ry="11" fill="#4b4036"/>` + line('M-1 -10C-4 -18 -8 -20 -11 -20M1 -10C4 -18 8 -20 11 -20', '#4b4036', 1.2), { size: w / 52, turn: chance.around(0, 30) }); }),
  beartrap: ({ i, m }) => torus(i + 4, i + 20, '#5b6264', { shine: 0.3 }) + around(30, a => put(i + 20, a, shape('M-9 3L0 -23L9 3Z', lit('#9aa3a5', 0.3 * sun(a))))) + [0.25, 0.75].map(t => put(m, t * TURN, `<rect x="-15" y="-24" width="30" height="44" rx="6" fill="#454c4e"/>${ball(8, '#8a9394')}`)).join('') + around(9, a => put(i + 12, a + 0.2, dot(0, 0, 4, '#8a4d2c', 'fill-opacity="0.7"'))),
  feathers: ({ i }) => wreath(i, 55, 22, by => feather(66, lit('#2b3540', by * 0.9)), { lean: 80 }),
  sigil: ({ i, m, w }) => loop(m, '#14100f', w - 4) + [i + 7, EDGE - 8, m].map((r, n) => loop(r, '#c8402f', n === 2 ? 1.2 : 3)).join('') + around(12, (a, n) => put(m, a, line(['M0 -13L11 8H-11Z', 'M-10 -10L10 10M10 -10L-10 10', 'M0 -12V12M-9 0H9M-6 -7H6'][n % 3], '#ff7a4f', 6, 'stroke-opacity="0.22"') + line(['M0 -13L11 8H-11Z', 'M-10 -10L10 10M10 -10L-10 10', 'M0 -12V12M-9 0H9M-6 -7H6'][n % 3], '#f2a07c', 2.2), { size: w / 66 })),
  snowpine: ({ i }) => wreath(i, 57, 24, by => needles(66, lit('#4b6f66', by)) + line('M0 -30V14', '#f2f6f4', 4.5, 'stroke-opacity="0.9" stroke-dasharray="9 5"'), { lean: 80 }) + wreath(i, 58, 12, (by, chance) => dot(0, 0, chance.between(4, 9), '#f4f7f5', 'fill-opacity="0.92"'), { layers: 3 }).replace(/^<circle[^>]*>/, ''),
  frost: ({ i, m, w }, chance) => loop(m, '#a9cbd6', w * 0.5, 'stroke-opacity="0.5"') + around(44, a => put(i + 12, a, shape(`M-6 6L${chance.around(0, 4)} ${-w * chance.between(0.45, 0.88)}L6 6Z`, lit('#cfe7ee', 0.3 * sun(a)), 'fill-opacity="0.82"'), { turn: chance.around(0, 14) })) + around(12, a => put(m + chance.around(0, 8), a, line('M0 -10V10M-9 -5L9 5M9 -5L-9 5', '#fff', 1.8))),
  eyes: ({ m, w }, chance) => loop(m, '#10161a', w - 6) + around(17, (a, n) => { const iris = ['#d9a93f', '#6fb0a0', '#c8573a'][n % 3]; return put(m + chance.around(0, w * 0.12), a, shape('M-19 0C-10 -13 10 -13 19 0C10 12 -10 12 -19 0Z', '#efe6cf') + dot(0, 0, 8, iris) + `<ellipse rx="2.4" ry="6.6" fill="#0b0e10"/>` + dot(-3, -3, 2, '#fff'), { size: (w / 62) * chance.between(0.62, 1), turn: chance.around(0, 26) }); }),
  crystal: ({ i, w }, chance) => loop(i + w * 0.3, '#3d3358', w * 0.5) + [0, 1].map(row => around(24, a => { const long = w * chance.between(0.5, 0.94); const fill = lit(['#9d8bd0', '#7fa8d6', '#b79fe0'][Math.floor(chance.between(0, 3))], 0.24 * sun(a) - (row ? 0 : 0.24)); return put(i + 6, a + row * 0.13, shape(`M-8 4V${-long * 0.72}L0 ${-long}V4Z`, fill) + shape(`M8 4V${-long * 0.72}L0 ${-long}V4Z`, lit(fill, -0.28)), { turn: chance.around(0, 12) }); })).join(''),
  // The teeth point inwards from 24 outside the photo. One in five is 24 long and so just reaches
  // its edge; the others are 17 long.
  jaw: ({ i, m, w }) => torus(i + 14, EDGE - 6, '#cdbfa3', { shade: 0.4 }) + around(30, (a, n) => put(i + 24, a, shape(`M-7 -5C-6 4 -3 14 0 ${n % 5 ? 17 : 24}C3 14 6 4 7 -5Z`, lit('#f0e8d4', 0.1 * sun(a)), 'stroke="#8f8267" stroke-width="1"'))) + around(30, a => put(m + w * 0.2, a, dot(0, 0, 2, '#8f8267'))),
  // The half widths 0.175 and 0.131 are half a turn divided by 18 and by 24, so neighbouring panes
  // meet. Another count needs another half width. The corners are placed on the ring directly,
  // without `put`.
  stainedglass: ({ i, m, w }, chance) => [0, 1].map(row => around(row ? 24 : 18, a => { const glass = ['#b3403c', '#d39a3a', '#3f7d8c', '#55804f', '#6a5596'][Math.floor(chance.between(0, 5))]; const half = row ? 0.131 : 0.175; const [r, out] = row ? [m + 2, EDGE - 5] : [i + 4, m - 2]; const p = [[r, a - half], [out, a - half], [out, a + half], [r, a + half]].map(([q, b]) => spot(q, b).map(c => c.toFixed(1)).join(' ')); return `<path d="M${p.join('L')}Z" fill="${lit(glass, 0.3 * sun(a) + 0.08)}" stroke="#1b1f20" stroke-width="4"/>`; })).join('') + loop(i + 3, '#1b1f20', 6) + loop(EDGE - 4, '#1b1f20', 6),
  filigree: ({ i, m, w }) => loop(i + 5, lit(GOLD, 0.1), 4) + loop(EDGE - 8, lit(GOLD, -0.1), 4) + around(16, (a, n) => put(m, a, line(`M-18 ${w * 0.32}C-22 -4 -8 ${-w * 0.34} 2 ${-w * 0.18}C9 ${-w * 0.06} -4 6 -6 -4M18 ${-w * 0.3}C22 4 8 ${w * 0.34} -2 ${w * 0.18}`, lit(GOLD, 0.3 * sun(a) + 0.05), 4) + dot(0, 0, 3.6, lit(GOLD, 0.5)), { turn: n % 2 ? 0 : 4 })),
  candles: ({ i, w }, chance) => loop(i + w * 0.3, '#3a2d22', w * 0.34) + around(20, a => { const high = w * chance.between(0.32, 0.52); return put(i + w * 0.34, a, `<rect x="-8" y="${-high}" width="16" height="${high + 8}" rx="3" fill="${lit('#e8d9b6', 0.1 * sun(a))}"/><rect x="2" y="${-high}" width="6" height="${high + 8}" rx="3" fill="#b39d72" fill-opacity="0.6"/><g transform="translate(0 ${-high - 5})">${flame(0.95)}</g>`); }),
  redroses: ({ i, m, w }) => wreath(i, 65, 22, by => leaf(36, 12, lit('#3f5c43', by)), { layers: 3, lean: 90 }) + around(12, (a, n) => put(m + (n % 2 ? 7 : -5), a, rose(w * (n % 2 ? 0.32 : 0.38), lit('#a9262f', 0.16 * sun(a))), { turn: n * 53 })),
  pocketwatch: ({ i, m, w }) => put(EDGE - 22, 0, `<circle cy="-2" r="15" fill="none" stroke="${lit(GOLD, -0.3)}" stroke-width="7"/><circle cy="-2" r="15" fill="none" stroke="${lit(GOLD, 0.2)}" stroke-width="4"/>`) + torus(i + w * 0.2, EDGE - 26, GOLD, { shine: 0.5 }) + loop(i + w * 0.2, '#f2ead4', w * 0.42) + ticks(i + w * 0.38, 60, w * 0.14, '#2b2418', 2.2, 5) + loop(i + w * 0.06, lit(GOLD, -0.2), 3) + put(EDGE - 30, 0, `<rect x="-9" y="-8" width="18" height="16" rx="3" fill="${GOLD}"/>`),
  // The inner rotation undoes the one from `put`, so the moons stand upright all round. A dark
  // disc slides over each: at n = 0 it covers the moon, at 2 it is one radius to the right, at 4
  // it is hidden, and from 5 on, less 4 radii, it comes back from the left, one radius away at 6.
  // The clip needs its own id for each moon.
  moon: ({ i, m, w }) => torus(i, EDGE - 3, '#1c2638', { shine: 0.08 }) + around(40, (a, n) => put(m + w * 0.38 * Math.sin(n * 2.4), a, dot(0, 0, n % 4 ? 1.1 : 2, '#e8e2c8'))) + around(8, (a, n) => { const r = w * 0.28; const shift = (n / 4) * 2 * r; return put(m, a, `<g transform="rotate(${(-a * 360) / TURN})"><clipPath id="moon${n}"><circle r="${r}"/></clipPath><circle r="${r + 5}" fill="#f3e6b8" fill-opacity="0.12"/><g clip-path="url(#moon${n})"><circle r="${r}" fill="#f0e4bd"/>${dot(-r * 0.3, -r * 0.2, r * 0.2, '#d5c89e')}${dot(r * 0.25, r * 0.3, r * 0.14, '#d5c89e')}<circle cx="${shift - (n > 4 ? 4 * r : 0) - (n === 0 ? 0 : 0)}" r="${r * 1.02}" fill="#1c2638" fill-opacity="${n === 4 ? 0 : 0.95}"/></g></g>`); }),
  embers: ({ i, m, w }, chance) => loop(m, '#2a1410', w - 8) + [26, 14, 6].map((width, n) => line(wave(m, w * 0.12, 9, n), ['#a8321a', '#e8641f', '#ffc25e'][n], width, `stroke-opacity="${[0.5, 0.6, 0.9][n]}"`)).join('') + around(70, a => put(i + 8 + (w - 14) * chance.between(0, 1), a, dot(0, 0, chance.between(1, 3.4), chance.between(0, 1) > 0.4 ? '#ffb04a' : '#ffe3a0'))),
  // Four fans of shrinking size lie on each other, gold and dark in turn, and look like stripes.
  // The largest has to come first.
  deco: ({ i, m, w }) => loop(m, '#14181b', w - 4) + around(16, a => put(i + 6, a, [1, 0.78, 0.56, 0.34].map((t, n) => shape(`M0 4C${w * 0.5 * t} ${-w * 0.2 * t} ${w * 0.42 * t} ${-w * 0.86 * t} 0 ${-w * 0.86 * t}C${-w * 0.42 * t} ${-w * 0.86 * t} ${-w * 0.5 * t} ${-w * 0.2 * t} 0 4Z`, n % 2 ? '#14181b' : lit(GOLD, 0.24 * sun(a)))).join(''))) + loop(i + 4, GOLD, 4) + loop(EDGE - 5, GOLD, 4),
  darkwater: ({ i, m, w }) => loop(m, '#0d2226', w - 6) + [0.16, 0.34, 0.52, 0.7, 0.86].map((t, n) => line(wave(i + w * t, 4.5, 11 + n * 2, n * 1.7), lit('#3f7b80', n * 0.1 - 0.1), 3.2, 'stroke-opacity="0.8"')).join('') + put(m, 5.7, shape('M-20 4C-8 12 12 12 22 2C16 5 -12 6 -20 4Z', '#050b0c') + dot(1, -3, 3, '#ffd27a') + dot(1, -3, 12, '#ffb95c', 'fill-opacity="0.3"')),
  halloweek: ({ i, m, w }) => wreath(i, 72, 20, by => leaf(34, 9, lit('#3c4a33', by)), { layers: 2 }) + around(10, (a, n) => put(m, a, n % 2 ? shape('M0 -5L5 -10L7 -3C16 -10 26 -8 32 0C24 -2 20 2 18 7C13 3 9 4 0 12C-9 4 -13 3 -18 7C-20 2 -24 -2 -32 0C-26 -8 -16 -10 -7 -3L-5 -10Z', '#15171b') : `<ellipse rx="24" ry="19" fill="${lit('#d8722a', -0.2)}"/><ellipse cx="-11" rx="11" ry="18" fill="${lit('#d8722a', 0.08)}"/><ellipse cx="11" rx="11" ry="18" fill="#d8722a"/><ellipse rx="9" ry="19" fill="${lit('#d8722a', 0.16)}"/>${line('M0 -18C0 -24 4 -27 8 -26', '#5d6b3a', 5)}${shape('M-13 -3L-7 -11L-2 -3ZM2 -3L7 -11L13 -3ZM-14 5L-8 9L-4 5L0 10L4 5L8 9L14 5C9 16 -9 16 -14 5Z', '#ffe08a')}`, { size: w / 68 })),
  // The scrolls are moved by 0.087 radians, half the distance between two of the 36 bars, so they
  // sit in the gaps.
  cemetery: ({ i, m, w }) => [i + 10, EDGE - 22].map(r => loop(r, '#22292b', 6) + loop(r - 1, '#566063', 1.6)).join('') + around(36, a => put(m, a, line(`M0 ${w * 0.4}V${-w * 0.36}`, '#22292b', 5) + shape(`M-6 ${-w * 0.34}L0 ${-w * 0.52}L6 ${-w * 0.34}L0 ${-w * 0.28}Z`, lit('#39444a', 0.3 * sun(a))))) + around(9, a => put(m, a + 0.087, line('M-10 0C-10 -9 0 -9 0 0C0 9 10 9 10 0', '#4c575b', 3))) + line(wave(i + 14, 4, 9), '#6b8a5a', 3, 'stroke-dasharray="30 60"'),
  // The crack is worked out once and then drawn twice. Built anew for the second line it would
  // take new numbers, and the gold would leave its dark edge.
  kintsugi: ({ i, m, w }, chance) => torus(i, EDGE - 3, '#242a2e', { shine: 0.2 }) + around(11, a => { const d = `M${chance.around(0, 10)} ${w * 0.48}L${chance.around(0, 12)} ${w * 0.14}L${chance.around(0, 14)} ${-w * 0.16}L${chance.around(0, 12)} ${-w * 0.48}M0 0L${chance.between(18, 40)} ${chance.around(0, 14)}`; return put(m, a, line(d, '#8a5f1c', 5.4) + line(d, lit(GOLD, 0.3), 3)); }),
  // The bow is a single dash of 3.5 radians, about 200 degrees, which starts just below the left
  // side and runs over the top to just below the right. The lock sits at the bottom, where `put`
  // turns it by 180 degrees, so the keyhole is drawn upside down here to come out upright.
  padlock: ({ i, m, w }) => loop(i + w * 0.62, lit(STEEL, -0.5), w * 0.3, `stroke-dasharray="${(i + w * 0.62) * 3.5} 2000" transform="rotate(170 200 200)"`) + loop(i + w * 0.62, lit(STEEL, 0.2), w * 0.2, `stroke-dasharray="${(i + w * 0.62) * 3.5} 2000" transform="rotate(170 200 200)"`) + torus(i + 2, i + w * 0.36, BRASS, { shine: 0.4 }) + put(i + w * 0.56, Math.PI, `<rect x="-48" y="${-w * 0.34}" width="96" height="${w * 0.66}" rx="12" fill="${lit(BRASS, -0.25)}"/><rect x="-44" y="${-w * 0.3}" width="88" height="${w * 0.56}" rx="9" fill="${lit(BRASS, 0.14)}"/>${dot(0, 4, 8, '#1d1710')}${shape('M-4 2H4L7 -18H-7Z', '#1d1710')}`),
  gilded: ({ i, m, w }) => torus(i, EDGE - 3, GOLD, { shine: 0.5 }) + around(48, a => put(i + 9, a, ball(4.2, lit(GOLD, 0.24 * sun(a) + 0.1)))) + around(18, a => put(m + 3, a, shape(`M0 ${w * 0.24}C14 ${w * 0.1} 18 ${-w * 0.2} 0 ${-w * 0.3}C-18 ${-w * 0.2} -14 ${w * 0.1} 0 ${w * 0.24}Z`, lit(GOLD, -0.35)) + shape(`M0 ${w * 0.2}C10 ${w * 0.08} 13 ${-w * 0.16} 0 ${-w * 0.26}C-13 ${-w * 0.16} -10 ${w * 0.08} 0 ${w * 0.2}Z`, lit(GOLD, 0.34 * sun(a) + 0.12)))) + loop(EDGE - 8, lit(GOLD, -0.3), 2),
  // Each beam runs from 0.16 to about 2.73 radians down its side, so the two leave a gap at the
  // bottom. `side` mirrors beams and tines, and the skull comes last, over the gap between their
  // upper ends.
  antlerskull: ({ i, m, w }) => [-1, 1].map(side => { const beam = Array.from({ length: 40 }, (_, n) => spot(m + 7 * Math.sin(n / 5), side * (0.16 + n * 0.066)).map(c => c.toFixed(1)).join(' ')).join('L'); const tines = [0.5, 0.95, 1.4, 1.85, 2.3].map(a => put(m, side * a, line(`M0 0C${side * 4} ${-w * 0.2} ${side * 10} ${-w * 0.34} ${side * 16} ${-w * 0.42}`, '#6b5a44', 9) + line(`M0 0C${side * 4} ${-w * 0.2} ${side * 10} ${-w * 0.34} ${side * 16} ${-w * 0.42}`, '#cfbb94', 5.6))).join(''); return line(`M${beam}`, '#6b5a44', 13) + line(`M${beam}`, '#d6c39d', 9) + tines; }).join('') + put(m, 0, shape('M-24 -20C-22 -32 22 -32 24 -20C24 -4 15 2 12 24C8 32 -8 32 -12 24C-15 2 -24 -4 -24 -20Z', '#e9dec5', 'stroke="#8c7c5e" stroke-width="1.6"') + `<ellipse cx="-11" cy="-8" rx="6" ry="7.6" fill="#1d1a16"/><ellipse cx="11" cy="-8" rx="6" ry="7.6" fill="#1d1a16"/>` + shape('M-4 14L0 5L4 14Z', '#3b3329'), { size: w / 74 }),
  goldleaves: ({ i }) => wreath(i, 77, 24, by => leaf(46, 12, lit(GOLD, by * 1.2 + 0.08), '#8a621d'), { lean: 66 }) + wreath(i, 78, 8, by => ball(5, lit('#f0d58a', by)), { layers: 2 }).replace(/^<circle[^>]*>/, ''),
};

/**
 * Calls the drawing with the same name as `id`, so an id in the rows needs an entry in `FRAMES`;
 * without one the call throws.
 */
function draw(id, o) {
  // `o` is the share of the half width that stays clear: 0.7 gives a radius of 140, and then a
  // ring 57 wide with its middle at 168.5.
  const i = o * MIDDLE;
  const ring = { i, m: (i + EDGE) / 2, w: EDGE - i };
  // The chance comes from the id and not from the place in the list, so adding or moving other
  // frames leaves this one as it is. A new id changes what the frame draws from it.
  const content = FRAMES[id](ring, random(textSeed(id) % 100000));
  // The mask cuts the clear middle, black being what is hidden. It lies around the group with the
  // shadow, so shadows falling inwards are cut off too, and pieces may lean over the photo. The
  // ids `clear` and `depth` are taken and must not be used inside a frame.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}">
    <defs>
      <mask id="clear"><rect width="${SIZE}" height="${SIZE}" fill="#fff"/>${disc(i, '#000')}</mask>
      <filter id="depth" x="-5%" y="-5%" width="110%" height="110%"><feDropShadow dx="1" dy="2.4" stdDeviation="2.4" flood-color="#050a0b" flood-opacity="0.6"/></filter>
    </defs>
    <g mask="url(#clear)"><g filter="url(#depth)">${content}</g></g>
  </svg>`;
  // Hands back a sharp image and writes nothing itself; saving it under `file` is left to the
  // caller.
  return sharp(new Resvg(svg, { fitTo: { mode: 'width', value: SIZE } }).render().asPng());
}

/**
 * A row is read by position: the first value is the id, the second is skipped and the third is the
 * clear share. The order of the columns therefore matters.
 */
export default FRAME_ROWS.map(([id, , o]) => ({
  file: `content/media/images/profile_frame_${id}.webp`,
  // A function, so that loading the list draws nothing yet.
  draw: () => draw(id, o),
}));
