/** Covers, heroes and wallpapers: the stories' faces and the looks that a player can give the phone. */
import sharp from 'sharp';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { boat, firFrame, lake, MOODS, pier, reedFringe, skyOf } from '../lib/scenery.js';
import {
  bareTree,
  fir,
  firs,
  group,
  hill,
  path,
  polygon,
  rect,
  reeds,
  ridgeLine,
  stroke,
  walker,
} from '../lib/shapes.js';
import { lanternWater, paperLantern } from './kestrine.js';

/**
 * Drawing code counts in these design units. The scale is handed on to Picture, so coordinates
 * stay the same at another resolution.
 */
const square = (name, scale) => new Picture(name, 1080, 1080, scale);
const tall = (name, scale) => new Picture(name, 1080, 1920, scale);

// Kestrine

function kestrineCover(scale) {
  const p = square('cover kestrine', scale);
  lake(p, MOODS.fog, { shore: 690, tower: [560, 585], size: 138, reach: 300 });
  return reedFringe(p, MOODS.fog, { height: 190, seed: 3 });
}

function moonlitForest(scale) {
  // A copy with another sky. MOODS is shared by many pictures, so changing the mood itself would
  // recolour the others.
  const mood = { ...MOODS.blue, sky: ['#0b161f', '#1d3647', '#52778b', '#9db9c2'] };
  const p = square('moonlit forest', scale);
  lake(p, mood, { shore: 700, tower: [600, 600], size: 120, stars: 90, reach: 260, ripple: 6 });
  p.shine('<circle cx="330" cy="250" r="46" fill="#dfe9ea"/>', { strength: 0.8, bloom: 20, halo: 0.5 });
  // The ground is highest in the middle, at 840 for x 540, and falls to about 914 at the edges.
  // The `skip` below keeps firs off x 300 to 860, which leaves the view of the lake open.
  const near = x => 900 - 60 * Math.cos((x - 540) / 300);
  p.paint(
    path(firs(near, { height: 420, gap: 0.17, seed: 12, skip: x => x > 300 && x < 860 }), '#142733') +
      hill(near, '#142733'),
    { blur: 0.8, sink: { from: 820, to: 1120, colour: '#6d8fa0', most: 0.6 } },
  );
  return firFrame(p, mood, { height: 900, seed: 8, left: 0.13, right: 0.88 });
}

/**
 * Takes a finished Picture instead of a scale, since it serves a square hero and a tall wallpaper.
 * The shore lies at 62 per cent of the height, about 670 or 1190, and the tower's place moves
 * along with it.
 */
function fogRidge(p) {
  const h = p.designHeight;
  const shore = h * 0.62;
  lake(p, MOODS.blue, { shore, tower: [590, shore - 120], size: 140, reach: 290 });
  return reedFringe(p, MOODS.blue, { height: 190, seed: 6 });
}

function fogPier(scale) {
  const mood = MOODS.blue;
  const p = square('fog pier', scale);
  p.sky(
    [
      [0, '#1c3242'],
      [0.3, '#4d7187'],
      [0.56, '#a0bac6'],
      [1, '#8aa8b6'],
    ],
    { cloud: 0.3 },
  );
  const far = ridgeLine({ y: 500, rise: 40, size: 420, seed: 3 });
  // The feet of the hills have faded to the mist's colour by 570, exactly where the water begins,
  // so no hard edge shows between them.
  p.paint(hill(far, '#7d9cad') + path(firs(far, { height: 74, gap: 0.22, seed: 5 }), '#7d9cad'), {
    blur: 1.5,
    sink: { from: 440, to: 570, colour: '#a9c2cd' },
  });
  p.water(570, { tint: '#3c5c70', deep: 0.3 });
  p.fog('#aec6cf', { at: 580, depth: 70, thick: 0.9 });
  p.glow(540, 545, 260, mood.glow, 0.95);
  // The pier starts at 1130, below the lower edge of 1080, so its near end stays out of the
  // picture.
  pier(p, { near: '#0d1a24' }, { x: 540, from: 1130, to: 640, width: 700, end: 96, blur: 0.6 });
  // The post stands between x 586 and 592, and the lamp in the next step sits on its middle at
  // 589. Move one and the other has to follow.
  p.paint(path('M586 655V540H592V655Z', '#0d1a24') + walker(528, 646, 84, { fill: '#0d1a24', hair: 'long' }));
  p.shine('<circle cx="589" cy="534" r="10" fill="#ffe0a4"/>', { strength: 1.7, bloom: 11, halo: 1.4 });
  return p.fog('#a0bac6', { at: 720, depth: 50, thick: 0.4, layer: 4 });
}

/** Wallpapers stay quiet, as words stand on them. */
function fogWater(scale) {
  const p = tall('wallpaper water', scale);
  p.sky(
    [
      [0, '#23394a'],
      [0.3, '#41627a'],
      [0.5, '#6d90a3'],
      [1, '#5b7d92'],
    ],
    { cloud: 0.3, size: 500 },
  );
  const far = ridgeLine({ y: 800, rise: 50, size: 420, seed: 6 });
  p.paint(hill(far, '#587a8e') + path(firs(far, { height: 80, gap: 0.2, seed: 4 }), '#587a8e'), {
    blur: 2,
    sink: { from: 740, to: 880, colour: '#7897a8' },
  });
  p.fog('#7f9dad', { at: 880, depth: 80, thick: 0.85 });
  p.water(900, { tint: '#22394a', deep: 0.4, ripple: 9 });
  // The glow goes down before the boat, so the hull stays a dark shape in front of its own light.
  p.glow(770, 1300, 240, '#efb062', 0.5);
  const hull = boat(740, 1330, 210, '#0d1a24', { turn: -2 });
  // The mirror image: scaling by -1 and moving by 2690 sends y to 2690 - y, so it flips about
  // 1345, and a point at 1330 lands at 1360. It is painted before the hull, which covers the place
  // where both meet.
  p.paint(group(hull, 'translate(0 2690) scale(1 -1)'), { blur: 4, opacity: 0.4 });
  p.paint(hull);
  p.shine('<ellipse cx="768" cy="1300" rx="6" ry="9" fill="#ffdda0"/>', { strength: 1.5, bloom: 9, halo: 1.3 });
  return p.fog('#6d8ea1', { at: 1100, depth: 120, thick: 0.5, layer: 3 });
}

function fogReeds(scale) {
  const p = tall('wallpaper reeds', scale);
  p.sky(
    [
      [0, '#1b2e3d'],
      [0.35, '#3c5c72'],
      [0.7, '#7796a6'],
      [1, '#4d6f84'],
    ],
    { cloud: 0.35, size: 500 },
  );
  p.glow(700, 1330, 420, '#efb062', 0.55);
  p.shine('<circle cx="700" cy="1330" r="12" fill="#ffdda0"/>', { strength: 1.3, bloom: 16, halo: 1.3 });
  // From far to near: foot line, height, colour, blur and seed. Farther rows are paler and softer,
  // and as later rows cover earlier ones, the order is the depth.
  const rows = [
    [1560, 460, '#6b8b9c', 5, 31],
    [1740, 560, '#3f5f74', 2, 32],
    [1940, 700, '#152735', 1, 33],
  ];
  for (const [y, height, fill, blur, seed] of rows) {
    // The foot line sinks by 200 at x 600 and opens a hollow in front of the light. For the first
    // row it goes from 1560 to 1760 there, and back to about 1634 at 260 to either side.
    const dip = x => y + 200 * Math.exp(-(((x - 600) / 260) ** 2));
    p.paint(path(reeds(dip, { height, gap: 13, seed, heads: 0.2 }), fill), { blur });
    // Mist after each row veils that row and what lies behind it, but not the nearer ones still to
    // come. The seed doubles as the layer, so the three mists differ in it.
    p.fog('#7897a8', { at: y - 60, depth: 90, thick: 0.5, layer: seed });
  }
  return p;
}

function lanternSky(scale) {
  const mood = MOODS.lantern;
  const p = tall('wallpaper lantern sky', scale);
  p.sky(
    [
      [0, '#0b0e1c'],
      [0.45, '#1f2338'],
      [0.8, '#4a4258'],
      [1, '#5d4a55'],
    ],
    { cloud: 0.3, size: 600 },
  );
  p.dust('#cfd6ea', { count: 120, size: 1.6, area: [0, 0, 1080, 1100], strength: 0.6 });
  const chance = random(14);
  let small = '';
  for (let i = 0; i < 46; i++) {
    // The power makes small lanterns far more frequent than large ones: a draw of 0.5 becomes a
    // depth of about 0.19 and a radius of about 7.4, where the largest come near 22.
    const depth = chance() ** 2.4;
    const r = 4 + depth * 18;
    // Depth, place and tilt are drawn in turn from one generator. One more draw, or another order,
    // would rearrange the whole sky.
    const [x, y] = [chance.between(30, 1050), chance.between(330, 1500)];
    // The lantern is drawn around 0, 0, and the transform works from right to left: it tilts about
    // its own middle first and is then carried to its place.
    small += group(
      path(`M${-r * 0.7} ${r}H${r * 0.7}L${r} ${-r * 0.7}Q0 ${-r * 1.9} ${-r} ${-r * 0.7}Z`, '#f0a552'),
      `translate(${x} ${y}) rotate(${chance.around(0, 10)})`,
    );
  }
  p.shine(small, { strength: 0.62, bloom: 9, halo: 0.7 });
  const line = ridgeLine({ y: 1720, rise: 60, size: 420, seed: 5 });
  // The fade ends at 2000, below the edge of 1920, so the ground is still darkening into the haze
  // where the picture stops.
  p.paint(hill(line, '#0c0e1a') + path(firs(line, { height: 190, gap: 0.2, seed: 8 }), '#0c0e1a'), {
    blur: 0.8,
    sink: { from: 1660, to: 2000, colour: mood.fog, most: 0.4 },
  });
  return p;
}

// Murmurwell

/** A stalk with many small flowers, as they grow at the edge of gardens. */
function umbel(x, y, height, chance, fill) {
  // Lean, rays, dots and line width are all shares of the height, so a tall umbel is an enlarged
  // small one. Its stem rises nearly upright and bends over near the top.
  const lean = chance.around(0, 0.1) * height;
  const [tx, ty] = [x + lean, y - height];
  let d = `M${x} ${y}Q${x + lean * 0.2} ${y - height * 0.6} ${tx} ${ty}`;
  let heads = '';
  const rays = 9;
  for (let i = 0; i < rays; i++) {
    // Nine rays fan out around the upright: the first at -1.15 radians, the fifth at 0, the last
    // at 1.15. Sine gives the way sideways, and the minus before cosine points up, as y grows
    // downwards.
    const angle = ((i / (rays - 1)) * 2 - 1) * 1.15;
    const reach = height * 0.2 * chance.between(0.85, 1.1);
    const [hx, hy] = [tx + Math.sin(angle) * reach, ty - Math.cos(angle) * reach * 0.8];
    d += `M${tx} ${ty}L${hx} ${hy}`;
    // Six dots scatter around the end of each ray, 54 in all. They are collected apart from the
    // stalks, because they are filled and the stalks are stroked.
    for (let k = 0; k < 6; k++)
      heads += `<circle cx="${hx + chance.around(0, height * 0.022)}" cy="${hy + chance.around(0, height * 0.012)}" r="${height * 0.011}"/>`;
  }
  return stroke(d, fill, height * 0.009) + `<g fill="${fill}">${heads}</g>`;
}

/** A fern's frond from its foot, bending to one side. */
function frond(x, y, length, angle, bend, fill) {
  // A pen walks along the stem in 30 steps and leaves a pair of leaflets at each. Directions are
  // radians from the upright, with positive ones to the right, so a frond of angle 0.5 and bend
  // 0.9 ends at 1.4, almost level.
  let d = '';
  let [px, py, direction] = [x, y, angle];
  const steps = 30;
  for (let i = 0; i < steps; i++) {
    const t = i / steps;
    const step = length / steps;
    // Leaflets grow from about 13 per cent of the length at the foot to 25 per cent around two
    // fifths of the way, then shrink to the tip. `Math.min` keeps the sine from turning negative,
    // whose power of 0.8 would be NaN.
    const leaf = length * 0.25 * Math.sin(Math.PI * Math.min(1, t * 0.86 + 0.14)) ** 0.8;
    for (const side of [-1, 1]) {
      const out = direction + side * 1.12;
      const [ex, ey] = [px + Math.sin(out) * leaf, py - Math.cos(out) * leaf];
      const w = step * 0.52;
      const mid = out - side * 0.2;
      // One leaflet is a closed shape of two curves, out to the tip and back. Their control points
      // are pushed along the stem, 1.6 parts forward and 1 part back, and that gives it width.
      d += `M${px} ${py}Q${px + Math.sin(mid) * leaf * 0.5 + Math.sin(direction) * w * 1.6} ${py - Math.cos(mid) * leaf * 0.5 - Math.cos(direction) * w * 1.6} ${ex} ${ey}Q${px + Math.sin(mid) * leaf * 0.5 - Math.sin(direction) * w} ${py - Math.cos(mid) * leaf * 0.5 + Math.cos(direction) * w} ${px} ${py}Z`;
    }
    // The turn comes before the step, so the bend is spread evenly along the stem and the next
    // pair already starts from the new direction.
    direction += bend / steps;
    px += Math.sin(direction) * step;
    py -= Math.cos(direction) * step;
  }
  return path(d, fill);
}

/** The well house: a round wall, a crooked roof, a wheel for the rope and a light inside. */
function wellHouse(p, mood, x, y, size) {
  // The house is drawn in units of a hundredth of its size, around the middle of its foot, which
  // `at` puts at x, y. Glows and blots of light take picture coordinates and have to be scaled by
  // hand.
  const s = size / 100;
  const at = content => group(content, `translate(${x} ${y}) scale(${s})`);
  const dark = '#1b261b';
  p.glow(x, y - 52 * s, size * 1.5, mood.glow, 0.95);
  p.paint(
    at(
      path('M-52 4C-56 -20 -54 -30 -52 -38H52C54 -30 56 -20 52 4Z', '#4b5843') +
        path('M-44 -38H-37V-98H-44ZM37 -38H44V-98H37Z', dark),
    ),
  );
  // The lit opening comes before axle, rope and bucket, so these stand out dark against it.
  p.shine(at(path('M-37 -38V-92H37V-38Z', '#f6bd66')), { strength: 0.7, bloom: 13, halo: 0.6 });
  p.paint(
    at(
      stroke('M-46 -78H56M56 -78V-62H66', dark, 4) +
        path('M-9 -82H9V-74H-9Z', dark) +
        stroke('M0 -76V-54', dark, 1.6) +
        path('M-9 -54H9L7 -40H-7Z', dark) +
        stroke('M-8 -53C-6 -63 6 -63 8 -53', dark, 1.4),
    ),
  );
  p.paint(
    at(
      path('M-76 -88C-52 -104 -28 -146 8 -176C18 -150 44 -108 78 -92C50 -96 -40 -98 -76 -88Z', dark) +
        path('M8 -176C5 -182 9 -190 16 -193L12 -172Z', dark) +
        path('M26 -132H36V-160H26Z', dark),
    ),
  );
  p.shine(at('<circle cx="4" cy="-124" r="6.5" fill="#ffdf95"/>'), {
    strength: 1.4,
    bloom: 6,
    halo: 1,
  });
  // The outline of the round wall once more, now as the mask for the stonework. It has to match
  // the shape painted above, or the joints would run past the wall or stop short of it.
  const wall = at(path('M-52 4C-56 -20 -54 -30 -52 -38H52C54 -30 56 -20 52 4Z', '#000'));
  p.stain(wall, (px, py) => {
    // The callback gets picture coordinates. Turned back into units of the house, the stones grow
    // and shrink with it.
    const [u, v] = [(px - x) / s, (py - y) / s];
    const course = Math.floor((v + 40) / 11);
    // Courses are 11 high and stones 17 wide, with joints of 1.5, and every other course is
    // shifted by 8, about half a stone. The added 40 and 160 keep both sums positive across the
    // wall, because `%` keeps the sign of a negative number.
    const joint = (v + 40) % 11 < 1.5 || (u * 1.1 + (course % 2) * 8 + 160) % 17 < 1.5;
    return (joint ? 0.45 : 0.9) * (0.6 + 0.7 * clouds(px / 18, py / 14, 3, 3));
  });
  return [x, y - 60 * s];
}

function garden(p, { x = 540, y, size }) {
  const mood = MOODS.moss;
  // Width and height come from the picture, while the place and size of the well come from the
  // caller. Trees, flowers and motes of light are placed from these, so another format needs no
  // other drawing.
  const { designWidth: w, designHeight: h } = p;
  p.sky(skyOf(mood, (y / h) * 0.95), { cloud: 0.25 });
  const trees = px => y - 60 + 40 * Math.sin(px / 210);
  let crowns = '';
  const chance = random(9);
  for (let px = -40; px < w + 80; px += 70) {
    const r = chance.between(60, 130);
    // A crown's middle lies 0.9 of its radius above the line, so its lowest tenth dips into the
    // hill and no gap opens beneath it.
    crowns += `<ellipse cx="${px}" cy="${trees(px) - r * 0.9}" rx="${r * 0.8}" ry="${r}" fill="#71805c"/>`;
  }
  p.paint(crowns + hill(trees, '#71805c', { width: w }), {
    blur: 5,
    sink: { from: y - 190, to: y + 10, colour: mood.fog, most: 0.9 },
  });
  p.fog(mood.fog, { at: y - 50, depth: 50, thick: 0.7 });
  const tree = bareTree(x - size * 1.9, y + 10, size * 3.1, 12, { spread: 0.6, depth: 7 });
  p.paint(path(tree, '#3f4d38'), { blur: 0.8, sink: { from: y - 150, to: y + 40, colour: mood.fog, most: 0.7 } });
  const lawn = px => y + 6 + 26 * Math.sin((px - x) / 330 + 1.4);
  const near = '#232f22';
  // Grass and ground share one colour and one foot line, so blades seem to grow out of it. The
  // darkening runs to 500 below the picture and is therefore not complete at the lower edge.
  p.paint(
    hill(lawn, '#34422f', { width: w }) +
      path(reeds(lawn, { to: w, height: 26, gap: 5, seed: 5, heads: 0 }), '#34422f'),
    { sink: { from: y, to: h + 500, colour: '#0c120d', most: 1 } },
  );
  wellHouse(p, mood, x, y + 18, size);
  // Grass in front of the wall hides where it meets the lawn. At size 222 the wall ends near y +
  // 27, and the blades start at y + 26.
  p.paint(
    path(
      reeds(() => y + 26, { from: x - size * 0.9, to: x + size * 0.9, height: 34, gap: 5, seed: 7, heads: 0 }),
      near,
    ),
  );
  let flowers = '';
  for (let px = -20; px < w + 40; px += chance.between(40, 96)) {
    // Distance from the well, 0 beside it and 1 half a picture width away. Below 0.36, about 194
    // units in a width of 1080, nothing grows, so the well stays in view; beyond that the flowers
    // get taller outwards.
    const away = Math.abs(px - x) / (w / 2);
    if (away < 0.36) continue;
    flowers += umbel(px, h + 20, (h - y) * chance.between(0.75, 1.15) * (0.5 + 0.75 * away), chance, mood.near);
  }
  p.paint(flowers, { blur: 1.6 });
  return p.dust('#ffe6a0', {
    count: 46,
    size: 4,
    area: [x - size * 2, y - size * 1.6, x + size * 2, y + 60],
    strength: 0.55,
  });
}

function mossStones(scale) {
  const p = tall('wallpaper stones', scale);
  const chance = random(41);
  // Both stops are the same, which makes one flat colour. It is what shows between the stones.
  p.sky([
    [0, '#1b2318'],
    [1, '#1b2318'],
  ]);
  let stones = '';
  for (let y = -20, r = 0; y < 1940; r++) {
    const h = chance.between(96, 150);
    // A row starts up to 170 left of the picture, so upright joints seldom line up with those
    // above. The step stands at the end of the body, because the width of a stone is drawn there.
    for (let x = -chance.between(0, 170); x < 1080;) {
      const w = chance.between(140, 260);
      const tone = chance.between(0, 22);
      // Five units are taken off on each side, which leaves a joint of 10 between neighbours. The
      // same tone is added to red, green and blue, so stones differ in brightness and hardly in
      // hue.
      stones += rect(
        x + 5,
        y + 5,
        w - 10,
        h - 10,
        `rgb(${Math.round(76 + tone)},${Math.round(84 + tone)},${Math.round(66 + tone)})`,
        24,
      );
      x += w;
    }
    y += h;
  }
  p.paint(stones, { blur: 1.6 });
  p.stain(rect(0, 0, 1080, 1920, '#000'), (x, y) => 0.5 + 0.8 * clouds(x / 50, y / 40, 6, 5));
  // Moss grows where the noise passes a threshold that drops from 0.46 at the top to about 0.39 at
  // the bottom, so there is more of it below. Noise of 0.6 at y 1300 gives 0.19 times 5, or 0.95.
  const moss = p.soft((x, y) => Math.max(0, clouds(x / 170, y / 230, 19, 5) - 0.46 + y / 26000) * 5, 3);
  p.each((x, y, pixel) => {
    // The cap leaves at least 15 per cent of the stone in the mix, so joints and stains still show
    // through the thickest moss.
    const amount = Math.min(0.85, moss(x, y));
    const tone = 0.7 + 0.6 * clouds(x / 5, y / 5, 3, 2);
    const green = [0.062, 0.088, 0.036];
    for (let c = 0; c < 3; c++) pixel[c] += (green[c] * tone - pixel[c]) * amount;
  });
  // The light is cast once the moss has grown, so it falls on stone and moss alike. The ferns come
  // later and stay dark.
  p.lit(860, 330, 560, '#ffcf86', { ambient: '#66775f', strength: 1.5 });
  p.glow(1010, 190, 420, '#eeb452', 0.35);
  let ferns = '';
  // Foot, length, first direction and bend. The feet lie outside the picture, and fronds from the
  // left bend to the right and those from the right to the left, so they frame the wall.
  for (const [x, y, length, angle, bend] of [
    [-30, 1800, 620, 0.5, 0.9],
    [-40, 1640, 460, 0.9, 0.8],
    [60, 1960, 640, 0.1, 0.8],
    [1110, 1900, 560, -0.5, -0.9],
    [1060, 1960, 640, -0.1, -0.7],
    [1120, 1700, 380, -1, -0.7],
  ])
    ferns += frond(x, y, length, angle, bend, '#10180e');
  return p.paint(ferns, { blur: 2.4 });
}

function mossFerns(scale) {
  const p = tall('wallpaper ferns', scale);
  p.sky(
    [
      [0, '#26331f'],
      [0.4, '#4f6140'],
      [0.75, '#7c8a5a'],
      [1, '#45563a'],
    ],
    { cloud: 0.3, size: 500 },
  );
  p.glow(640, 1150, 460, '#eeb452', 0.5);
  p.shine('<circle cx="640" cy="1150" r="11" fill="#ffdf95"/>', { strength: 1.3, bloom: 15, halo: 1.2 });
  const chance = random(5);
  const layers = [
    ['#66764b', 6, 1500, 620],
    ['#3a4a2f', 2.5, 1760, 760],
    ['#141d13', 1, 2040, 900],
  ];
  for (const [fill, blur, y, length] of layers) {
    let leaves = '';
    for (let x = -60; x < 1160; x += chance.between(70, 150)) {
      // Fronds left of 600 curl to the right and the others to the left. The -0.35 lets them lean
      // outwards first, so that they arch over towards the light.
      const side = x < 600 ? 1 : -1;
      // Near x 620 a frond has 0.4 of its length, and from 420 away all of it; halfway, at x 830,
      // it is 0.7. That leaves a clearing around the light at 640.
      const away = Math.min(1, Math.abs(x - 620) / 420);
      leaves += frond(
        x,
        y,
        length * (0.4 + 0.6 * away) * chance.between(0.8, 1.1),
        side * -0.35 + chance.around(0, 0.3),
        side * chance.between(0.7, 1.5),
        fill,
      );
    }
    p.paint(leaves, { blur });
    p.fog('#8a9764', { at: y - 260, depth: 110, thick: 0.35, layer: Math.round(blur) });
  }
  return p;
}

// Pellingham

/** The front of the hotel, ground line at y; every window is dark but one that should not be there. */
function hotel(p, { x, y, width }) {
  const mood = MOODS.plum;
  // The front is drawn 400 wide, from -200 to 200 around its middle and with the ground at 0, and
  // scaled to the width asked for.
  const s = width / 400;
  const at = content => group(content, `translate(${x} ${y}) scale(${s})`);
  const stone = '#3d3044';
  // The middle of the lit pane in picture coordinates, as the glow is not scaled by `at`. Its -96
  // has to agree with the left dormer below.
  const lit = [x - 96 * s, y - 402 * s];
  p.glow(...lit, 260 * s, mood.glow, 0.8);
  const front =
    path('M-200 0V-330H-212V-344H212V-330H200V0Z', stone) +
    path('M-206 -344L-168 -440H168L206 -344Z', '#2a2133') +
    path('M-40 -344V-448L0 -492L40 -448V-344Z', stone) +
    path('M-150 -440V-476H-130V-440ZM126 -440V-470H146V-440Z', '#2a2133') +
    path('M-3 -492V-530H3V-492Z', '#2a2133');
  p.paint(at(front));
  const panes = [];
  // Four rows of seven less the three in the middle of the ground floor, where the porch stands:
  // 25 windows.
  for (let r = 0; r < 4; r++)
    for (let c = 0; c < 7; c++) if (!(r === 3 && c > 1 && c < 5)) panes.push([-168 + c * 56, -310 + r * 78]);
  const glass = panes
    .map(([wx, wy]) => rect(wx - 13, wy, 26, 46, '#171320', 2) + rect(wx - 17, wy + 46, 34, 5, '#5b4a60'))
    .join('');
  // Both dormers get a dark pane here. The light painted later covers the left one exactly, from
  // -108 to -84.
  const dormers = [-96, 96]
    .map(
      dx =>
        path(`M${dx - 24} -372V-418L${dx} -440L${dx + 24} -418V-372Z`, stone) +
        rect(dx - 12, -414, 24, 34, '#171320', 2),
    )
    .join('');
  p.paint(at(`${glass}${dormers}<circle cx="0" cy="-424" r="17" fill="#171320"/>`));
  // Porch, steps and a name that nobody reads.
  p.paint(
    at(
      path('M-74 0V-86H-82V-98H82V-86H74V0Z', '#2a2133') +
        rect(-54, -76, 108, 76, '#1b1522') +
        rect(-70, -96, 8, 96, '#54435a') +
        rect(62, -96, 8, 96, '#54435a') +
        path('M-90 0H90L104 16H-104Z', '#4c3c52'),
    ),
  );
  p.shine(at(rect(-30, -62, 24, 62, '#b9783b') + rect(6, -62, 24, 62, '#b9783b')), {
    strength: 0.42,
    bloom: 6 * s,
    halo: 0.5,
  });
  // Much stronger than the doors, so the eye goes here first. The bars are painted afterwards,
  // since the light would wash them out.
  p.shine(at(rect(-108, -414, 24, 34, '#ffdc94', 2)), { strength: 1.5, bloom: 10 * s, halo: 1.2 });
  p.paint(at(rect(-97.5, -414, 3, 34, stone) + rect(-108, -399, 24, 3, stone)));
  return lit;
}

/**
 * Returns the drawing function rather than drawing. Trees, mist, drive and walker are measured by
 * the width of the hotel and the ground line, so one scene fits square, upright and wide pictures.
 */
function pellingham(name, w, h, { width = w * 0.5, x = w / 2, ground = h * 0.8 } = {}) {
  return scale => {
    const mood = MOODS.plum;
    const p = new Picture(name, w, h, scale);
    p.sky(skyOf(mood, ground / h), { cloud: 0.3, size: 420 });
    p.dust('#e6dcea', { count: 60, size: 1.6, area: [0, 0, w, ground * 0.5], strength: 0.6 });
    const trees = px => ground - 30 + 20 * Math.sin(px / 150);
    p.paint(
      path(firs(trees, { to: w + 40, height: width * 0.5, gap: 0.2, seed: 4 }), '#57485c') +
        hill(trees, '#57485c', { width: w }),
      { blur: 2.5, sink: { from: ground - width * 0.4, to: ground, colour: mood.fog, most: 0.9 } },
    );
    p.fog(mood.fog, { at: ground - width * 0.16, depth: width * 0.14, thick: 0.7 });
    hotel(p, { x, y: ground, width });
    // A trapezoid that widens towards the viewer: for a hotel 560 wide it reaches about 62 to
    // either side of the middle at the door and 347 at the lower edge.
    const drive = [
      [x - width * 0.11, ground + 8],
      [x + width * 0.11, ground + 8],
      [x + width * 0.62, h + 10],
      [x - width * 0.62, h + 10],
    ];
    // The ground begins 8 below the hotel's foot and goes on after it, and the drive goes on after
    // the ground. The mist that follows softens the line where they meet.
    p.paint(
      hill(() => ground + 8, '#1f1826', { width: w }),
      { sink: { from: ground, to: ground + width * 0.3, colour: '#241c2b', most: 0.5 } },
    );
    p.paint(path(polygon(drive), '#4d3f50'), { blur: 3, opacity: 0.7 });
    p.fog(mood.fog, { at: ground + 2, depth: width * 0.07, thick: 0.8, layer: 2, size: 260 });
    // Painted after the mist at the house, so the walker stays the darker and seems nearer. The
    // feet stand about halfway between house and lower edge.
    p.paint(
      walker(x + width * 0.02, ground + (h - ground) * 0.52, width * 0.17, { fill: '#0d0912', hair: 'hat', bag: true }),
    );
    const chance = random(3);
    let frame = '';
    // Firs at the two sides, half out of the picture, frame the view. Their size keeps to the
    // smaller of two limits: the square cover gives about 778 by its height, the poster 810 by the
    // hotel's width.
    for (const px of [-0.02, 0.055, 0.95, 1.03])
      frame += fir(px * w, h + 30, Math.min(h * 0.72, width * 1.5) * chance.between(0.75, 1.05), chance);
    return p.paint(path(frame, mood.near), { blur: 2.6 });
  };
}

// The rest of the phone

function privacy(scale) {
  const mood = MOODS.fog;
  const p = new Picture('privacy', 1080, 810, scale);
  p.sky(
    [
      [0, '#1a2b2e'],
      [0.5, '#42605e'],
      [1, '#7f9c93'],
    ],
    { cloud: 0.3 },
  );
  const wall = rect(0, 0, 1080, 810, '#2f4648');
  p.paint(wall);
  // Boards of 54 with a dark joint of 4 around each multiple of 54: the distance from a board's
  // middle passes 25 only there. The noise is stretched sideways, which gives it the run of a
  // grain.
  p.stain(wall, (x, y) => (Math.abs((y % 54) - 27) > 25 ? 0.62 : 0.95) * (0.8 + 0.4 * clouds(x / 90, y / 12, 3, 3)));
  p.lit(540, 400, 380, '#ffbe74', { ambient: '#7c9496', strength: 1.2 });
  p.shine(rect(330, 130, 420, 500, '#ffd28a'), { strength: 0.9, bloom: 34, halo: 0.7 });
  // Drawn curtains, and who sits behind them is nobody's business.
  const cat =
    'M610 630C590 560 606 500 640 470C630 440 634 420 640 396L662 420H684L706 396C712 420 716 442 704 470C738 510 748 570 734 630Z';
  // The cat goes between the lit window and the curtains. The folds are laid over it at half
  // opacity, so it looks as if seen through cloth.
  p.paint(path(cat, '#6a4526'), { blur: 4, opacity: 0.95 });
  const fold = x =>
    path(
      `M${x} 130H${x + 34}C${x + 30} 300 ${x + 38} 480 ${x + 30} 630H${x - 2}C${x + 6} 480 ${x - 6} 300 ${x} 130Z`,
      '#c98a45',
    );
  let folds = '';
  for (let x = 330; x < 740; x += 52) folds += fold(x);
  p.paint(folds, { blur: 7, opacity: 0.5 });
  // The frame overlaps the glowing pane, whose edges lie at 330 and 750, by 6 on either side and
  // so trims its soft border. The sill starts at 640, where the flower pot ends.
  p.paint(
    path(
      'M312 112H768V136H312ZM312 112H336V650H312ZM744 112H768V650H744ZM529 130H551V640H529ZM330 340H750V358H330ZM288 640H792V676H288Z',
      '#101c1e',
    ),
  );
  p.paint(
    rect(352, 590, 70, 50, '#101c1e', 6) +
      stroke(
        'M387 590C380 540 350 520 336 524M387 590C388 530 396 506 400 490M387 590C398 548 424 536 440 542',
        '#101c1e',
        11,
      ),
    { blur: 0.8 },
  );
  return firFrame(p, mood, { height: 640, seed: 3, left: 0.1, right: 0.9 });
}

function lowWater(scale) {
  const mood = MOODS.night;
  const p = new Picture('low water', 900, 900, scale);
  p.sky(skyOf(mood, 0.66), { cloud: 0.25 });
  p.glow(450, 214, 420, mood.glow, 1.05);
  p.water(640, { tint: mood.water, ripple: 8 });
  p.fog(mood.fog, { at: 640, depth: 60, thick: 0.7 });
  // An oar is drawn upright around its own origin, turned there and set on 450, 452. Turned by 34
  // and -34, the two cross at that point.
  const oar = turn =>
    group(
      rect(-11, -330, 22, 520, '#0b1417', 8) +
        path('M-14 180C-44 230 -46 330 -34 400C-16 420 16 420 34 400C46 330 44 230 14 180Z', '#0b1417') +
        rect(-14, -352, 28, 40, '#0b1417', 8),
      `translate(450 452) rotate(${turn}) scale(0.94)`,
    );
  p.paint(oar(34) + oar(-34), { blur: 0.6 });
  // Light on the edges that face the lamp. The place, turn and scale repeat those of the oars, and
  // a change to one has to be made to the other.
  p.paint(
    group(stroke('M-8 -320V150', '#e7a758', 4), 'translate(450 452) rotate(34) scale(0.94)') +
      group(stroke('M8 -320V150', '#e7a758', 4), 'translate(450 452) rotate(-34) scale(0.94)'),
    { blur: 2, opacity: 0.75 },
  );
  p.paint(stroke('M450 -10V150', '#0b1417', 7) + path('M372 196C380 158 412 142 450 142S520 158 528 196Z', '#0b1417'));
  return p.shine('<ellipse cx="450" cy="208" rx="46" ry="30" fill="#ffe0a2"/>', {
    strength: 1.5,
    bloom: 20,
    halo: 1.1,
  });
}

function lanternCard(scale) {
  const p = tall('card lantern night', scale);
  // A card crops it, and writes over its lower part.
  return lanternWater(p, MOODS.lantern, { shore: 620, near: [560, 1090], size: 330, seed: 8, count: 120 });
}

// Tiles of the home screen

const tile = (name, mood, draw) => async scale => {
  // Drawn at 512 and delivered at 256, which smooths fine lines. It is developed here, with a
  // grain and vignette of its own, because the shrinking needs finished pixels.
  const p = new Picture(`tile ${name}`, 512, 512, scale);
  draw(p, mood);
  return sharp(await p.develop({ grain: 0.012, vignette: 0.3 }).png().toBuffer()).resize(256);
};

/**
 * The key becomes the file name, and the value holds a mood and a function that draws with it.
 * Coordinates count in a square of 512, so hills and reeds are given that width.
 */
const TILES = {
  icon_homescreen_lkh_v12: [
    MOODS.fog,
    (p, m) => {
      lake(p, m, { shore: 372, tower: [256, 318], size: 200, reach: 250, ripple: 4 });
    },
  ],
  icon_shb_notitle: [
    MOODS.moss,
    (p, m) => {
      p.sky(skyOf(m, 0.8), { cloud: 0.2, size: 240 });
      p.paint(hill(x => 400 + 10 * Math.sin(x / 60), '#34422f', { width: 512 }));
      wellHouse(p, m, 256, 432, 196);
      p.paint(
        path(
          reeds(() => 520, { to: 512, height: 90, gap: 7, seed: 4, heads: 0 }),
          m.near,
        ),
        { blur: 1 },
      );
    },
  ],
  icon_driftglass_dark: [
    { ...MOODS.blue, sky: ['#0b1a1e', '#1b3c42', '#4a7f80', '#93b9ae'] },
    (p, m) => {
      p.sky(skyOf(m, 0.66), { cloud: 0.2, size: 240 });
      p.glow(262, 352, 260, m.glow, 0.85);
      p.water(330, { tint: '#15343a', ripple: 5 });
      p.paint(hill(x => 420 + 14 * Math.sin(x / 80), '#0b1719', { width: 512 }));
      // Kept as a value because it is used twice: painted as glass that lets some water through,
      // then as the mask for the reflection.
      const bottle = group(
        path(
          'M-40 130V10C-40 -24 -16 -30 -16 -58V-104H16V-58C16 -30 40 -24 40 10V130Q40 142 28 142H-28Q-40 142 -40 130Z',
          '#4f9c93',
        ),
        'translate(262 326) rotate(17) scale(1.12)',
      );
      p.paint(bottle, { opacity: 0.82 });
      // A bright streak whose middle moves 0.3 sideways per unit of height, which matches the
      // bottle's turn of 17 degrees: x 230 at y 340 and x 260 at y 240. The factor falls from 1.45
      // in the streak to 0.55 beside it.
      p.stain(bottle, (x, y) => 0.55 + 0.9 * Math.exp(-(((x - 230 - (340 - y) * 0.3) / 16) ** 2)));
      p.shine('<ellipse cx="244" cy="384" rx="17" ry="25" fill="#ffdda0"/>', { strength: 1.2, bloom: 14, halo: 1.3 });
    },
  ],
  'icon_context_thcb-v3': [
    { ...MOODS.plum, sky: ['#1d1a2c', '#43405e', '#8580a0', '#c8b8c0'], fog: '#c0b4c2' },
    (p, m) => {
      p.sky(skyOf(m, 0.8), { cloud: 0.2, size: 240 });
      p.glow(256, 180, 250, m.glow, 0.8);
      p.paint(path('M-10 130L120 150L180 190L196 520H-10ZM522 110L400 146L330 186L316 520H522Z', '#2a2740'));
      p.paint(path('M192 190Q256 180 322 186L318 470H196Z', '#b9b3c6'), { blur: 2 });
      // The noise changes quickly across and slowly downwards, so it draws falling strands. The
      // mask is a little wider than the water and takes in the edges of the rocks.
      p.stain(path('M180 180H332V480H180Z', '#000'), (x, y) => 0.5 + 0.85 * clouds(x / 6, y / 170, 3, 3));
      p.fog('#cfc5d2', { at: 440, depth: 56, thick: 0.95, size: 160 });
      // The thistle in front, its comb of flowers against the water.
      let comb = '';
      // Nineteen spikes, the middle one up to -86 and the outermost to about -63, which rounds the
      // comb.
      for (let i = -9; i <= 9; i++)
        comb += `M${i * 2.4} -18L${i * 6.4} ${-86 + Math.abs(i) * 2.6}L${i * 2.4 + 4.6} -18Z`;
      let scales = '';
      for (let r = 0; r < 4; r++)
        for (let i = -3; i <= 3; i++)
          scales += `M${i * 10 - 6} ${r * 13 - 20}L${i * 13 + Math.sign(i) * 7} ${r * 12 - 34}L${i * 10 + 6} ${r * 13 - 18}Z`;
      // `side` mirrors the leaf. The left one is later moved down by 34, so the two do not sit
      // level on the stalk.
      const leaf = side =>
        `M0 96C${side * 26} 70 ${side * 34} 84 ${side * 46} 52L${side * 54} 66L${side * 78} 30L${side * 76} 62L${side * 104} 40C${side * 90} 84 ${side * 60} 104 0 122Z`;
      const thistle =
        path(`${comb}M-32 -14C-42 14 -22 36 0 38C22 36 42 14 32 -14C16 -26 -16 -26 -32 -14Z`, '#0d0b16') +
        path(scales, '#0d0b16') +
        stroke('M0 34V250', '#0d0b16', 8) +
        path(leaf(1), '#0d0b16') +
        group(path(leaf(-1), '#0d0b16'), 'translate(0 34)');
      p.paint(group(thistle, 'translate(256 356) scale(1.2)'));
      p.shine('<circle cx="256" cy="188" r="9" fill="#ffdda0"/>', { strength: 1.4, bloom: 12, halo: 1.3 });
    },
  ],
  icon_homescreen_ha1: [
    { ...MOODS.moss, sky: ['#0f1815', '#263a31', '#56725c', '#93a882'] },
    (p, m) => {
      // Mirefall: a light over the mire that nobody carries.
      p.sky(skyOf(m, 0.75), { cloud: 0.25, size: 240 });
      p.paint(
        path(bareTree(90, 420, 420, 5, { spread: 0.7 }) + bareTree(438, 410, 360, 8, { spread: 0.7 }), '#22332a'),
        { blur: 1.2 },
      );
      p.fog(m.fog, { at: 350, depth: 60, thick: 0.7, size: 200 });
      p.glow(262, 270, 240, '#e8c75a', 0.9);
      // The water comes after the trees and starts at 392, above their feet at 420 and 410, so
      // they seem to stand in it.
      p.water(392, { tint: '#131f19', ripple: 5 });
      p.shine(
        '<path d="M262 214C280 252 296 270 284 296C276 312 248 312 240 296C228 270 246 252 262 214Z" fill="#ffeaa0"/>',
        { strength: 1.2, bloom: 16, halo: 1.2 },
      );
      p.paint(
        path(
          reeds(() => 524, { to: 512, height: 130, gap: 10, seed: 4, heads: 0.2 }),
          '#070d0a',
        ),
        { blur: 1 },
      );
    },
  ],
  icon_homescreen_ha2: [
    { ...MOODS.plum, sky: ['#170d10', '#3d1f24', '#7a4340', '#b9806a'] },
    (p, m) => {
      // Blightmoor: one dead tree before a low moon.
      p.sky(skyOf(m, 0.9), { cloud: 0.2, size: 240 });
      p.glow(256, 220, 300, '#e58a4a', 0.6);
      p.shine('<circle cx="256" cy="216" r="104" fill="#f0b27c"/>', { strength: 0.85, bloom: 18, halo: 0.4 });
      // The mound rises to 384 in the middle. The tree's foot is at 396 and so 12 deep in the
      // ground, and in the same colour the two form one outline.
      const moor = x => 410 - 26 * Math.exp(-(((x - 256) / 130) ** 2));
      p.paint(
        path(bareTree(256, 396, 420, 21, { spread: 0.75, depth: 7, thick: 0.075 }), '#140a0c') +
          hill(moor, '#140a0c', { width: 512 }),
      );
    },
  ],
  icon_homescreen_ha3: [
    { ...MOODS.dawn, sky: ['#2b2a2f', '#5c4c45', '#a98262', '#e0b47c'], near: '#150f0e' },
    (p, m) => {
      // Fennick: a fox on the hill.
      p.sky(skyOf(m, 0.9), { cloud: 0.2, size: 240 });
      p.glow(300, 270, 300, m.glow, 0.75);
      p.shine('<circle cx="318" cy="262" r="74" fill="#fff0c4"/>', { strength: 0.9, bloom: 20, halo: 0.5 });
      const fox =
        'M232 150L240 104L268 138C280 140 290 148 298 157L344 180C338 192 320 197 302 196C292 204 287 216 289 232C299 264 305 302 303 342L306 404H268L266 350C262 372 256 390 250 404H196C146 408 108 400 80 382C44 358 34 318 52 290C78 322 112 336 148 336C150 298 168 262 198 236C214 222 221 206 219 190C215 176 221 162 232 150ZM260 142L288 102L292 156Z';
      // The hill is highest at x 220 with 398, and the paws reach 404, so the fox stands in the
      // ground and not above it.
      p.paint(path(fox, m.near) + hill(x => 398 + 0.0007 * (x - 220) ** 2, m.near, { width: 512 }));
    },
  ],
  icon_homescreen_ha4: [
    { ...MOODS.night, sky: ['#0b1412', '#1d352f', '#4a6f60', '#8fab93'] },
    (p, m) => {
      // Sallowreach: a lantern in a willow.
      p.sky(skyOf(m, 0.75), { cloud: 0.2, size: 240 });
      p.glow(306, 292, 250, m.glow, 0.95);
      p.water(420, { tint: '#10201c', ripple: 5 });
      const chance = random(9);
      let hanging = '';
      for (let i = 0; i < 170; i++) {
        const x = chance.between(-10, 520);
        // The strands start along an arch that is highest above the trunk: 60 at x 236 and about
        // 149 at x 520.
        const top = 60 + 0.0011 * (x - 236) ** 2;
        // Within 46 of x 306 the strands keep 0.4 of their length. That opens a gap for the
        // lantern, which hangs at the same x.
        const length = chance.between(120, 300) * (Math.abs(x - 306) < 46 ? 0.4 : 1);
        // A strand starts nearer to the trunk than it hangs: for x 520 it begins at about 392 and
        // swings outwards before it falls.
        hanging += `M${x * 0.55 + 236 * 0.45} ${top}C${x} ${top + 10} ${x + 4} ${top + 40} ${x + chance.around(0, 8)} ${top + length}`;
      }
      p.paint(
        path('M198 436C222 340 216 220 206 120C214 70 258 70 262 120C252 230 258 340 286 436Z', '#0a1512') +
          stroke(hanging, '#0a1512', 2.3),
      );
      const one = paperLantern(306, 326, 74);
      p.paint(stroke('M306 190V260', '#0a1512', 3));
      p.shine(one.paper, { strength: 1.1, bloom: 12, halo: 1 });
    },
  ],
  icon_homescreen_hu1: [
    MOODS.plum,
    (p, m) => {
      p.sky(skyOf(m, 0.85), { cloud: 0.2, size: 240 });
      hotel(p, { x: 256, y: 470, width: 344 });
      p.fog(m.fog, { at: 480, depth: 30, thick: 0.7, size: 160 });
    },
  ],
};

const media = 'content/media';
const hero = (name, draw) => ({ file: `${media}/heros/${name}.jpg`, draw, thumb: 240 });
const wallpaper = (name, draw) => ({
  file: `${media}/wallpapers/${name}.jpg`,
  draw,
  thumb: 240,
  finish: { vignette: 0.2 },
});

/**
 * The entries pair a file with a function that takes a scale. `pellingham` is called right here
 * and returns that function; pictures with fixed settings are named directly, and the others are
 * wrapped to pass on theirs.
 */
export default [
  { file: `${media}/images/spinoff_cover_lkh.jpg`, draw: kestrineCover },
  { file: `${media}/images/hero_moonlit_forest_lkh_v01.jpg`, draw: moonlitForest },
  {
    file: `${media}/images/spinoff_cover_shb.jpg`,
    draw: scale => garden(square('cover murmurwell', scale), { y: 740, size: 222 }),
  },
  {
    file: `${media}/images/spinoff_cover_hu1.jpg`,
    draw: pellingham('cover pellingham', 1080, 1080, { width: 560, ground: 880 }),
  },
  {
    file: `${media}/images/spinoff_wide_pellingham.jpg`,
    draw: pellingham('wide pellingham', 1080, 720, { width: 370, ground: 590 }),
  },
  {
    file: `${media}/images/spinoff_poster_pellingham.jpg`,
    draw: pellingham('poster pellingham', 900, 1350, { width: 540, ground: 1080 }),
  },
  {
    file: `${media}/cover/photo/hu1.jpg`,
    draw: pellingham('photo pellingham', 900, 1125, { width: 500, ground: 880 }),
  },
  {
    file: `${media}/cover/widescreen/hu1.jpg`,
    draw: pellingham('widescreen pellingham', 1080, 608, { width: 320, ground: 500 }),
  },
  { file: `${media}/cover/fullscreen/kst_lantern_night.jpg`, draw: lanternCard },
  {
    file: `${media}/cover/square/kst_lantern_night.jpg`,
    // The settings count in the 800 units of this Picture and do not carry over from the tall
    // card, which uses a farther shore and a larger lantern.
    draw: scale =>
      lanternWater(new Picture('square lantern', 800, 800, scale), MOODS.lantern, {
        shore: 330,
        near: [400, 640],
        size: 190,
        seed: 4,
        count: 70,
      }),
  },
  {
    file: `${media}/cover/square/hu1.jpg`,
    draw: pellingham('square pellingham', 800, 800, { width: 440, ground: 680 }),
  },
  { file: `${media}/images/onboarding_privacy.jpg`, draw: privacy },
  { file: `${media}/images/kst_low_water.jpg`, draw: lowWater },
  ...Object.entries(TILES).map(([name, [mood, draw]]) => ({
    file: `${media}/images/${name}.jpg`,
    draw: tile(name, mood, draw),
    kilobytes: 40,
  })),
  hero('kst_fog_ridge', scale => fogRidge(square('hero ridge', scale))),
  hero('kst_fog_pier', fogPier),
  hero('kst_lantern_water', scale =>
    lanternWater(square('hero lantern', scale), MOODS.lantern, { shore: 470, near: [600, 850], size: 220, seed: 6 }),
  ),
  hero('shb_moss_garden', scale => garden(square('hero garden', scale), { x: 610, y: 720, size: 190 })),
  wallpaper('kst_fog_ridge', scale => fogRidge(tall('wallpaper ridge', scale))),
  wallpaper('kst_fog_water', fogWater),
  wallpaper('kst_fog_reeds', fogReeds),
  wallpaper('kst_lantern_water', scale =>
    lanternWater(tall('wallpaper lantern', scale), MOODS.lantern, {
      shore: 860,
      near: [700, 1640],
      size: 230,
      seed: 11,
    }),
  ),
  wallpaper('kst_lantern_sky', lanternSky),
  wallpaper('shb_moss_stones', mossStones),
  wallpaper('shb_moss_ferns', mossFerns),
];
