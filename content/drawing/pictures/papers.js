/** The dark papers of the scrapbook. Light ink lies on them, so none has much contrast, and nothing on them calls. */
import sharp from 'sharp';
import { colour, Picture } from '../lib/picture.js';
import { clouds, noise, random } from '../lib/random.js';

const WIDTH = 900;
const HEIGHT = 1950;

/**
 * Lays the flat ground tone that the paper functions then work on. They change the picture in
 * place, so the order of their steps counts: what is painted before a shading is darkened with the
 * paper, what comes after lies on it untouched.
 */
const sheet = (name, tone, scale) => {
  const p = new Picture(`scrapbook_paper_${name}`, WIDTH, HEIGHT, scale);
  const base = colour(tone);
  return p.each((x, y, pixel) => base.forEach((c, i) => (pixel[i] = c)));
};

/** Darker and lighter by shade(x, y); 1 leaves the paper as it is. */
const shaded = (p, shade) =>
  p.each((x, y, pixel) => {
    // A shade below zero would turn the light negative, so it stops at black. There is no upper
    // stop: a factor above 1 brightens.
    const factor = Math.max(0, shade(x, y));
    for (let c = 0; c < 3; c++) pixel[c] *= factor;
  });

/** Light from the upper left over a surface of the given height. */
const raised = (p, height, strength, reach = 1.2) =>
  shaded(p, (x, y) => 1 + strength * (height(x, y) - height(x - reach, y - reach)));

/**
 * Mixes towards the tone by amount(x, y): 0 leaves the paper, 1 replaces it. A channel at 0.2 with
 * a tint of 0.6 and a share of 0.25 becomes 0.3. The share isn't clamped, so callers keep it
 * between 0 and 1.
 */
const tinted = (p, tone, amount) => {
  const tint = colour(tone);
  return p.each((x, y, pixel) => {
    const share = amount(x, y);
    for (let c = 0; c < 3; c++) pixel[c] += (tint[c] - pixel[c]) * share;
  });
};

/** Short hairs, as card has them. */
function fibres(p, tone, { count = 900, length = 26, opacity = 0.14, width = 0.9 } = {}) {
  // One generator serves the whole loop in sequence; a call to it that is added or moved changes
  // the hairs that follow.
  const chance = random(p.seed + 3);
  let hairs = '';
  for (let i = 0; i < count; i++) {
    const [x, y] = [chance.between(0, WIDTH), chance.between(0, HEIGHT)];
    const turn = chance() * Math.PI * 2;
    const long = length * chance.between(0.3, 1);
    const [dx, dy] = [Math.cos(turn) * long, Math.sin(turn) * long];
    // The bend enters the path multiplied by the hair's own length, so the bow grows with the
    // square of it: at most about 4.7 pixels for a hair of 26, but 1.2 for one of 13.
    const bend = chance.between(-0.35, 0.35) * long;
    hairs += `<path d="M${x} ${y}q${dx / 2 - dy * 0.02 * bend} ${dy / 2 + dx * 0.02 * bend} ${dx} ${dy}" stroke-opacity="${chance.between(0.2, 1)}"/>`;
  }
  return p.paint(`<g fill="none" stroke="${tone}" stroke-width="${width}" stroke-linecap="round">${hairs}</g>`, {
    opacity,
    blur: 0.4,
  });
}

/** Black with use: a hand has wiped over it, and left its edge. */
function soot(scale) {
  const p = sheet('soot', '#1f2022', scale);
  const wiped = p.soft((x, y) => {
    // The swirl shifts the place at which the second clouds are read, which curls streaks that
    // would otherwise lie level. A cloud value of 0.5 gives 1.1, a shift of 572 pixels across and
    // 185 down.
    const swirl = clouds(x / 700, y / 500, 11, 3) * 2.2;
    return clouds(x / 520 + swirl, y / 210 + swirl * 0.8, 12, 5);
  });
  // A wiped value of 0.5 gives 0.995 and so nearly keeps the tone; 0 darkens it to 0.42 and 1
  // lifts it to 1.57.
  shaded(p, (x, y) => 0.42 + 1.15 * wiped(x, y));
  raised(p, (x, y) => noise(x / 2.4, y / 2.4, 4), 0.34);
  return fibres(p, '#8d9194', { count: 500, opacity: 0.1 });
}

/** The card of an old photo album, with the line that the press left along its edge. */
function album(scale) {
  const p = sheet('album', '#242120', scale);
  const uneven = p.soft((x, y) => clouds(x / 420, y / 420, 21, 4));
  shaded(p, (x, y) => 0.78 + 0.44 * uneven(x, y));
  raised(p, (x, y) => noise(x / 3.1, y / 3.1, 5) + 0.6 * noise(x / 7, y / 7, 6), 0.42);
  const line = (inset, light, opacity) =>
    `<rect x="${inset}" y="${inset}" width="${WIDTH - 2 * inset}" height="${HEIGHT - 2 * inset}" rx="10" fill="none" stroke="${light}" stroke-width="2.2" stroke-opacity="${opacity}"/>`;
  // Dark and light lines lie in pairs, so that they read as a groove. With strokes 2.2 wide, the
  // dark one at 30 ends at 31.1 and its light partner at 32.4 begins at 31.3. The second pair is
  // fainter.
  p.paint(line(30, '#000000', 0.5) + line(32.4, '#cfc4b8', 0.16) + line(40, '#000000', 0.34) + line(42, '#cfc4b8', 0.1), {
    blur: 0.5,
  });
  return fibres(p, '#b3a89b', { count: 1600, length: 18, opacity: 0.12 });
}

/** A night above the town, with mica in the paper. */
function midnight(scale) {
  const p = sheet('midnight', '#131f36', scale);
  const sky = p.soft((x, y) => clouds(x / 800 + 0.3 * clouds(x / 300, y / 300, 33, 3), y / 420, 31, 5));
  // Only the part of the sky above 0.42 takes the blue: a value of 0.62 gives a share of 0.15. The
  // last term of the shading below adds 0.12 at the top edge and fades to nothing at the bottom.
  tinted(p, '#2b4058', (x, y) => 0.75 * Math.max(0, sky(x, y) - 0.42));
  shaded(p, (x, y) => 0.7 + 0.5 * sky(x, y) + 0.12 * (1 - y / HEIGHT));
  raised(p, (x, y) => noise(x / 2.2, y / 2.2, 4), 0.24);
  p.dust('#b9c9dc', { count: 1500, size: 1.5, strength: 0.16 });
  return p.dust('#f0dfb4', { count: 90, size: 2.4, strength: 0.3 });
}

/** The cloth that books are bound in: threads over and under. */
function bookcloth(scale) {
  const p = sheet('bookcloth', '#22382f', scale);
  const THREAD = 6.4;
  // Height of the weave at a point, from 0 between threads to 1 on the crown of one. Without the
  // wobble, (3.2, 3.2) is the middle of a cell and gives 1; (3.2, 0) is where the thread dives
  // under its neighbour and gives 0.6.
  const height = (x, y) => {
    const [u, v] = [x / THREAD + 0.35 * noise(x / 60, y / 9, 41), y / THREAD + 0.35 * noise(x / 9, y / 60, 42)];
    // Cells alternate like a chessboard. In an even one the upright thread is on top, so its
    // roundness follows u; in an odd one the level thread is, and u and v change places.
    const isOver = (Math.floor(u) + Math.floor(v)) % 2 === 0;
    const across = Math.sin((isOver ? u : v) * Math.PI) ** 2;
    const along = Math.sin((isOver ? v : u) * Math.PI) ** 2;
    return Math.sqrt(across) * (0.6 + 0.4 * along);
  };
  // Rounding one coordinate down to the thread's number gives a whole thread the same row of
  // noise, so its thickness changes slowly along it and jumps to the next thread.
  const thick = (x, y) => noise(x / 300, Math.floor(y / THREAD), 43) + noise(Math.floor(x / THREAD), y / 300, 44);
  shaded(p, (x, y) => 0.46 + 0.42 * height(x, y) + 0.26 * thick(x, y));
  const worn = p.soft((x, y) => clouds(x / 380, y / 520, 45, 4));
  return shaded(p, (x, y) => 0.72 + 0.56 * worn(x, y));
}

/** Planks of a boat shed. */
function cedar(scale) {
  const p = sheet('cedar', '#46291f', scale);
  const PLANK = 226;
  const shift = 62;
  // Number of the board at x. With the shift, seams fall at 164, 390, 616 and 842, so the five
  // boards 0 to 4 are cut unevenly by the sheet's edges.
  const plank = x => Math.floor((x + shift) / PLANK);
  const grain = (x, y) => {
    const board = plank(x);
    // The board's number goes into both the place and the seed, so the grain breaks off at a seam
    // instead of running on into the next plank.
    const drift = 26 * clouds(x / 90 + board * 7, y / 620, 51 + board, 3);
    const knot = noise(x / 110 + board * 3, y / 330, 57 + board);
    // The lines repeat about every 22.6 pixels (3.6 times 2π) where nothing pushes them. The
    // squared knot bends them strongly in a few places: 0.5 moves them by 15 pixels, 1 by 60.
    return Math.sin((x + drift * 2.4 + 60 * knot * knot) / 3.6);
  };
  const tone = x => 0.74 + 0.5 * noise(plank(x) * 3.7, 2, 58);
  shaded(p, (x, y) => {
    const seam = (x + shift) % PLANK;
    // Distance to the nearer seam, on either side of it: x = 170 gives 6, x = 160 gives 4. At 0
    // the edge below falls to 0.02, a black gap; at 12 it is back to 0.94.
    const gap = Math.min(seam, PLANK - seam);
    const edge = 1 - 0.82 * Math.exp(-((gap / 2.4) ** 2)) - 0.16 * Math.exp(-gap / 12);
    return tone(x) * edge * (0.8 + 0.15 * grain(x, y) + 0.2 * noise(x / 1.7, y / 46, 59));
  });
  return shaded(p, (x, y) => 0.9 + 0.1 * noise(x / 1.4, y / 9, 60));
}

/** Lake Kestrine on a chart: a line for each depth. */
function lake(scale) {
  const p = sheet('lake', '#16333a', scale);
  // The hypotenuse adds a shallow bowl around (480, 900), so that the depth lines tend to close
  // around one middle instead of wandering with the clouds alone.
  const depth = p.soft((x, y) => {
    const bed = clouds(x / 620, y / 760, 61, 4);
    return bed + 0.25 * Math.hypot((x - 480) / 900, (y - 900) / 1900);
  }, 4);
  const LINES = 22;
  const at = (x, y) => depth(x, y) * LINES;
  // The rounded part drops by 0.02 at each whole number, just where the lines are drawn below, so
  // a line also parts two tones. Depth 0.5 gives 1.36 - 0.31 - 0.22 = 0.83.
  shaded(p, (x, y) => 1.36 - 0.62 * depth(x, y) - 0.02 * Math.floor(at(x, y)));
  tinted(p, '#9fc4c0', (x, y) => {
    const here = at(x, y);
    // Change of depth over one pixel. Dividing by it turns a distance in depth into one in pixels,
    // so lines keep their width on steep and gentle ground: 0.1 off a line at a steepness of 0.05
    // is 2 pixels. The small addend prevents a division by zero on a flat bed.
    const steep = Math.hypot(at(x + 1, y) - here, at(x, y + 1) - here) + 0.004;
    const off = Math.abs(here - Math.round(here)) / steep;
    const isFifth = Math.round(here) % 5 === 0;
    return (isFifth ? 0.2 : 0.1) * Math.exp(-((off / (isFifth ? 1.3 : 0.9)) ** 2));
  });
  raised(p, (x, y) => noise(x / 2.6, y / 2.6, 4), 0.2);
  return fibres(p, '#a8c6c4', { count: 500, opacity: 0.08 });
}

/** A board from the school, wiped by somebody in a hurry. */
function slate(scale) {
  const p = sheet('slate', '#2b3435', scale);
  const turn = 0.42;
  // The axes are turned by 0.42 radians, about 24 degrees, and bent by clouds. Dividing by 900
  // along and 60 across makes the streaks fifteen times as long as they are wide.
  const wipe = p.soft((x, y) => {
    const along = x * Math.cos(turn) + y * Math.sin(turn) + 120 * clouds(x / 500, y / 500, 71, 2);
    const across = -x * Math.sin(turn) + y * Math.cos(turn) + 170 * clouds(x / 600, y / 420, 72, 2);
    return clouds(along / 900, across / 60, 73, 5);
  }, 3);
  tinted(p, '#c7d0cc', (x, y) => 0.15 * Math.max(0, wipe(x, y) - 0.38) * (0.35 + 1.3 * noise(x / 1.6, y / 1.6, 74)));
  shaded(p, (x, y) => 0.82 + 0.3 * clouds(x / 90, y / 40, 75, 3));
  p.dust('#d7ddd6', { count: 420, size: 1.6, strength: 0.07 });
  return raised(p, (x, y) => noise(x / 2, y / 2, 4), 0.26);
}

/** Grey card made of everything that was left over. */
function chipboard(scale) {
  const p = sheet('chipboard', '#3a332b', scale);
  const chance = random(81);
  // SVG text gathered by tone, so that a colour is written once on its group. The tones are
  // painted in this order, whatever the order in which the chips were drawn by lot.
  const chips = { '#8a7a66': '', '#14110e': '', '#6d6a5c': '', '#7c5d45': '' };
  const tones = Object.keys(chips);
  for (let i = 0; i < 5200; i++) {
    // The cube keeps most chips small: a draw of 0.5 gives 3.4, and only draws close to 1 come
    // near 13.
    const [x, y, size] = [chance.between(0, WIDTH), chance.between(0, HEIGHT), 2 + 11 * chance() ** 3];
    const turn = chance() * 360;
    const points = [0, 1, 2, 3, 4].map(corner => {
      const way = (corner / 5) * Math.PI * 2;
      return `${Math.cos(way) * size * chance.between(0.5, 1.5)},${Math.sin(way) * size * chance.between(0.25, 0.7)}`;
    });
    chips[chance.pick(tones)] +=
      `<polygon transform="translate(${x} ${y}) rotate(${turn})" points="${points.join(' ')}" fill-opacity="${chance.between(0.15, 0.9)}"/>`;
  }
  // The chips go on before the shading and the relief, so they take both and seem pressed into the
  // card.
  p.paint(tones.map(tone => `<g fill="${tone}">${chips[tone]}</g>`).join(''), { opacity: 0.4, blur: 0.5 });
  const uneven = p.soft((x, y) => clouds(x / 300, y / 300, 82, 4));
  shaded(p, (x, y) => 0.68 + 0.42 * uneven(x, y));
  raised(p, (x, y) => noise(x / 3, y / 3, 4) + noise(x / 9, y / 9, 5), 0.3);
  return fibres(p, '#c8b89f', { count: 900, length: 34, opacity: 0.16 });
}

/** The leather of a guest book. */
function oxblood(scale) {
  const p = sheet('oxblood', '#451917', scale);
  // Remembers the point of a cell. Nine neighbouring cells ask for the same one, and they must get
  // the same answer or the creases between pebbles would not meet.
  const points = new Map();
  const pointIn = (column, row) => {
    // Unique as long as rows stay between 0 and 4095. The 8 added to u and v below keeps the
    // neighbours at -1 from going negative near the upper left corner.
    const key = column * 4096 + row;
    let point = points.get(key);
    if (!point) {
      const chance = random(key + 91);
      points.set(key, (point = [column + chance.between(0.1, 0.9), row + chance.between(0.1, 0.9)]));
    }
    return point;
  };
  const GRAIN = 11;
  const pebble = (x, y) => {
    const u = x / GRAIN + 1.6 * noise(x / 40, y / 40, 92) + 8;
    const v = y / (GRAIN * 0.86) + 1.6 * noise(x / 40, y / 40, 93) + 8;
    // Both start beyond reach: the point in the pixel's own cell is nearer than 2, so these
    // numbers don't survive the search.
    let [near, next] = [9, 9];
    for (let c = -1; c <= 1; c++) {
      for (let r = -1; r <= 1; r++) {
        const [px, py] = pointIn(Math.floor(u) + c, Math.floor(v) + r);
        const distance = Math.hypot(px - u, py - v);
        if (distance < near) [near, next] = [distance, near];
        else if (distance < next) next = distance;
      }
    }
    // On the border of two cells the nearest two points are equally far, which gives 0, a crease.
    // Inside a pebble the difference grows, and from about 0.385 on the top is flat.
    return Math.min(1, (next - near) * 2.6);
  };
  const height = p.soft(pebble, 1.25 / scale);
  shaded(p, (x, y) => 0.6 + 0.36 * height(x, y) + 0.5 * (height(x, y) - height(x - 2, y - 2)));
  const worn = p.soft((x, y) => clouds(x / 420, y / 560, 94, 4));
  return shaded(p, (x, y) => 0.58 + 0.84 * worn(x, y));
}

/** Wallpaper of a room that has been locked for years: ferns, tone on tone. */
function plum(scale) {
  const p = sheet('plum', '#33203a', scale);
  // The frond grows upwards from (0, 0) to (0, -size) and is turned about its foot before it is
  // moved to (x, y).
  const frond = (x, y, size, turn) => {
    let leaves = `<path d="M0 0Q${size * 0.08} ${-size * 0.5} 0 ${-size}" fill="none" stroke-width="2.4"/>`;
    for (let i = 1; i < 11; i++) {
      const at = -size * (i / 11.5);
      // Leaves are longest in the middle of the stem, 51 for a size of 150 at i = 6. The sine must
      // stay positive, as a negative one to the power of 0.7 would be NaN; i up to 10 keeps it so.
      const long = size * 0.34 * Math.sin((i / 12) * Math.PI) ** 0.7;
      // Half of this is used as the leaf's start, at most 6 for a size of 150, as far as the
      // stem's own curve swings out at its middle.
      const bow = size * 0.08 * Math.sin((i / 11) * Math.PI);
      for (const side of [-1, 1])
        leaves += `<path d="M${bow * 0.5} ${at}q${side * long * 0.5} ${-long * 0.45} ${side * long} ${-long * 0.3}q${-side * long * 0.5} ${long * 0.42} ${-side * long} ${long * 0.3}z"/>`;
    }
    return `<g transform="translate(${x} ${y}) rotate(${turn})">${leaves}</g>`;
  };
  let pattern = '';
  const [COLUMN, ROW] = [225, 260];
  // The grid begins before the sheet and ends beyond it, so that fronds reaching in over an edge
  // are there. Odd columns sit half a row lower, also column -1, whose remainder of -1 counts as
  // true.
  for (let c = -1; c <= 4; c++) {
    for (let r = -1; r <= 9; r++) {
      const [x, y] = [c * COLUMN + 112, r * ROW + (c % 2 ? ROW / 2 : 0)];
      pattern += frond(x, y, 150, -38) + frond(x, y, 150, 38) + frond(x, y, 112, 0);
      pattern += `<circle cx="${x}" cy="${y + 14}" r="7"/><circle cx="${x}" cy="${y - 172}" r="4.5"/>`;
    }
  }
  p.paint(`<g fill="#7a5a86" stroke="#7a5a86">${pattern}</g>`, { opacity: 0.17, blur: 0.7 });
  const faded = p.soft((x, y) => clouds(x / 460, y / 620, 101, 4));
  shaded(p, (x, y) => 0.54 + 0.74 * faded(x, y));
  return raised(p, (x, y) => noise(x / 2.4, y / 2.4, 4), 0.26);
}

/** The lining of a coat that smells of smoke. */
function flannel(scale) {
  const p = sheet('flannel', '#2a302c', scale);
  const STRIPES = [
    [0, 70, '#161c1b', 0.75],
    [104, 122, '#5d6d58', 0.42],
    [150, 220, '#161c1b', 0.75],
    [258, 266, '#93573d', 0.5],
  ];
  const REPEAT = 300;
  // Finds the stripe [from, to, tone, share] at a place in the repeat; `to` itself is outside. The
  // double remainder also serves places below zero, where -5 becomes 295. Between stripes the
  // result is undefined, and the loop below skips it.
  const bands = at => {
    const place = ((at % REPEAT) + REPEAT) % REPEAT;
    return STRIPES.find(([from, to]) => place >= from && place < to);
  };
  const tones = new Map(STRIPES.map(([, , tone]) => [tone, colour(tone)]));
  p.each((x, y, pixel) => {
    const [sx, sy] = [x + 3 * noise(x / 8, y / 8, 111), y + 3 * noise(x / 8, y / 8, 112)];
    // The upright stripes first, then the level ones over them. Where two dark ones cross, the
    // second mixes into the result of the first, so the crossing is darker than either.
    for (const [at, share] of [
      [sx + 40, 1],
      [sy + 20, 1],
    ]) {
      const band = bands(at);
      if (!band) continue;
      const tint = tones.get(band[2]);
      // Each thread lies on top half of the time.
      const twill = Math.sin(((x + (at === sx + 40 ? y : -y)) / 7) * Math.PI * 2) > -0.2 ? 1 : 0.55;
      for (let c = 0; c < 3; c++) pixel[c] += (tint[c] - pixel[c]) * band[3] * share * twill;
    }
  });
  shaded(p, (x, y) => 0.86 + 0.2 * Math.sin(((x + y) / 7) * Math.PI * 2) * (0.5 + 0.5 * noise(x / 20, y / 20, 113)));
  const soft = p.soft((x, y) => clouds(x / 260, y / 260, 114, 4));
  shaded(p, (x, y) => 0.7 + 0.6 * soft(x, y));
  return fibres(p, '#a9b3a4', { count: 2600, length: 14, opacity: 0.14 });
}

const PAPERS = { soot, album, midnight, bookcloth, cedar, lake, slate, chipboard, oxblood, plum, flannel };

const FINISH = { vignette: 0.12, grain: 0.012, lift: 0.002 };
/** What a swatch shows: the paper's grain, not its whole. */
const SWATCH = { left: 250, top: 420, width: 330, height: 330 };

/** A texture that goes on without a seam: dark specks on nothing, each smeared over so many pixels. */
function specks(size, tone, [across, down], { strength, threshold }) {
  // The seed depends on the size alone, so a second texture of the same size would start from the
  // same noise.
  const chance = random(`grain${size}`);
  const raw = Float32Array.from({ length: size * size }, () => chance());
  // Averages the pixels to the right and below. The remainders wrap round at the edges, and that
  // is what lets the tile repeat without a seam.
  const smeared = raw.map((_, i) => {
    const [x, y] = [i % size, Math.floor(i / size)];
    let sum = 0;
    for (let dy = 0; dy < down; dy++)
      for (let dx = 0; dx < across; dx++) sum += raw[((y + dy) % size) * size + ((x + dx) % size)];
    return sum / across / down;
  });
  // A mean of n draws strays less by the root of n. Dividing by this evens that out, so strength
  // and threshold mean the same for [2, 2] and [9, 1].
  const spread = 1 / Math.sqrt(across * down);
  const pixels = Buffer.alloc(size * size * 4);
  smeared.forEach((value, i) => {
    pixels.set(tone, i * 4);
    // Only the alpha varies. For the grain, a mean of 0.6 gives 0.1 / 0.5 = 0.2, thus an alpha of
    // 10. A byte wraps round above 255 instead of stopping there; with the present strengths the
    // highest possible value is 53.
    pixels[i * 4 + 3] = Math.round(255 * strength * Math.max(0, (value - 0.5) / spread - threshold));
  });
  return sharp(pixels, { raw: { width: size, height: size, channels: 4 } });
}

const TEXTURES = {
  grain: () => specks(180, [74, 50, 22], [2, 2], { strength: 0.2, threshold: 0 }),
  fibres: () => specks(240, [92, 54, 20], [9, 1], { strength: 0.15, threshold: 0.12 }),
};

const textures = Object.entries(TEXTURES).map(([name, draw]) => ({
  file: `src/assets/img/paper/scrapbook_paper_${name}.png`,
  draw,
  palette: true,
}));

/**
 * A paper's key becomes part of its file names. The thumbnail is drawn at scale 1, since SWATCH is
 * in pixels of that size, and is cut out after developing, so it shows the same finish as the
 * large picture.
 */
const papers = Object.entries(PAPERS).flatMap(([name, draw]) => {
  const file = `content/media/images/scrapbook_paper_${name}`;
  const swatch = () => draw(1).develop(FINISH).extract(SWATCH).resize(144);
  return [
    { file: `${file}.jpg`, draw, kilobytes: 240, finish: FINISH },
    { file: `${file}_thumb.jpg`, draw: swatch, kilobytes: 16 },
  ];
});

export default [...textures, ...papers];
