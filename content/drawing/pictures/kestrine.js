/** Kestrine: the lake, its shores and its lamp. */
import { image, PROFILE } from '../lib/files.js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { boat, lake, lantern, MOODS, reedFringe, skyOf } from '../lib/scenery.js';
import {
  church,
  firs,
  hill,
  house,
  lampHouse,
  path,
  polygon,
  rect,
  ridgeLine,
  walker,
  windowPane,
} from '../lib/shapes.js';

const chat = (name, scale) => new Picture(name, 1080, 1350, scale);

/** A thing on the water, with its broken image below the line. */
function afloat(p, content, line, { blur = 0, opacity = 0.5 } = {}) {
  p.paint(`<g transform="translate(0 ${2 * line}) scale(1 -1)">${content}</g>`, { blur: blur + 3.5, opacity });
  return p.paint(content, { blur });
}

/** The trail that a light draws on the water towards us. */
function trail(p, x, from, to, tint, { width = 60, strength = 0.5, seed = 1 } = {}) {
  const chance = random(seed);
  let d = '';
  // Steps widen towards the viewer: 5 units at the start, 7 after 100 units, 10 after 250. When to
  // is not greater than from the loop doesn't run, so the division by to - from below never meets
  // a zero.
  for (let y = from; y < to; y += 5 + (y - from) * 0.02) {
    const t = (y - from) / (to - from);
    const w = width * (0.35 + t) * chance.between(0.3, 1);
    const sway = chance.around(0, width * (0.15 + 0.5 * t));
    d += `<ellipse cx="${x + sway}" cy="${y}" rx="${w}" ry="${1.2 + 2.6 * t}" fill="${tint}" fill-opacity="${strength * (1 - t) * chance.between(0.3, 1)}"/>`;
  }
  const drawn = p.shapes(d, 1.4);
  // The drawn pixels are added to the light instead of covering it, so the water under the glints
  // still counts. drawn holds four values a pixel and light three, hence the two indexes; the
  // fourth value is skipped.
  for (let i = 0, j = 0; j < drawn.length; i += 3, j += 4) for (let c = 0; c < 3; c++) p.light[i + c] += drawn[j + c];
  return p;
}

function lampLit(scale) {
  const p = chat('kst_lamp_lit', scale);
  lake(p, MOODS.fog, { shore: 800, tower: [600, 640], size: 150 });
  return reedFringe(p, MOODS.fog, { height: 230 });
}

/**
 * Layers go from back to front: lit glass, lens, bars, person, railing, wall. Painting the walker
 * after the rail would put the person on the near side of it.
 */
function figure(scale) {
  const mood = MOODS.night;
  const p = chat('kst_figure', scale);
  p.sky(skyOf(mood, 1), { cloud: 0.25 });
  p.glow(540, 560, 760, mood.glow, 1.15);
  const dark = '#0d171a';
  const glass = 'M330 330H750V830H330Z';
  p.paint(path('M250 330C270 170 420 96 528 84V20H552V84C660 96 810 170 830 330Z', dark));
  p.shine(path(glass, '#ffdc9a'), { strength: 1.15, bloom: 26, halo: 0.5 });
  // The lens in the middle, ring by ring.
  let rings = '';
  // The nine rings bulge in the middle: the sine is about 0.17 for the first, giving a radius of
  // 79 at y 430, and 1 for the fifth, giving 122 at y 574. That middle agrees with the bright core
  // at y 575 that follows.
  for (let i = 0; i < 9; i++)
    rings += `<ellipse cx="540" cy="${430 + i * 36}" rx="${70 + 52 * Math.sin(((i + 0.5) / 9) * Math.PI)}" ry="10" fill="none" stroke="#b5702c" stroke-opacity="0.5" stroke-width="5"/>`;
  p.paint(rings, { blur: 2 });
  p.shine('<ellipse cx="540" cy="575" rx="64" ry="120" fill="#fff0cc"/>', {
    strength: 2.4,
    bloom: 10,
    halo: 0,
    blur: 22,
  });
  const bars =
    'M322 320H338V840H322ZM742 320H758V840H742ZM434 330H442V830H434ZM638 330H646V830H638ZM330 492H750V500H330ZM330 660H750V668H330Z';
  p.paint(path(bars, dark) + path('M292 318H788V342H292Z', dark), { blur: 0.6 });
  p.paint(walker(640, 905, 300, { fill: '#0a1214', hair: 'hood', wide: 1.05 }), { blur: 0.7 });
  let rail = 'M60 905H1020V960H60ZM60 742H1020V754H60ZM60 820H1020V827H60Z';
  for (let x = 72; x < 1020; x += 79) rail += `M${x} 742H${x + 8}V910H${x}Z`;
  p.paint(path(rail, dark) + path('M150 958H930L870 1060H210Z', dark) + path('M250 1060H830L900 1400H180Z', dark));
  let stones = '';
  const chance = random(4);
  // Stones are 30 high in rows 42 apart. The top is 46 to 74 wide but the foot runs back 60, so
  // the sides lean by up to 14 either way. The least step of 90 minus that lean is 76, still more
  // than the widest 74, so neighbours in a row don't touch.
  for (let y = 1075; y < 1350; y += 42)
    for (let x = 250 + chance.between(0, 60); x < 760; x += chance.between(90, 150))
      stones += `M${x} ${y}h${chance.between(46, 74)}v30h-60Z`;
  p.paint(path(stones, '#1a282b'), { opacity: 0.5, blur: 1.5 });
  p.fog(mood.fog, { at: 1290, depth: 130, thick: 0.8 });
  p.fog(mood.fog, { at: 420, depth: 260, thick: 0.16, layer: 4 });
  return p;
}

function emptyBoat(scale) {
  const mood = MOODS.fog;
  const p = chat('kst_boat', scale);
  p.sky(
    [
      [0, '#2b4245'],
      [0.3, '#6d8d87'],
      [0.5, '#a5bbb0'],
      [1, '#90aaa1'],
    ],
    { cloud: 0.3 },
  );
  const far = ridgeLine({ y: 560, rise: 40, size: 500, seed: 3 });
  p.paint(hill(far, '#86a199') + path(firs(far, { height: 90, gap: 0.22, seed: 5 }), '#86a199'), {
    blur: 1.5,
    sink: { from: 500, to: 610, colour: '#a9beb3' },
  });
  p.fog('#b1c5b9', { at: 600, depth: 70, thick: 0.9 });
  p.water(620, { tint: '#3c5856', deep: 0.35, ripple: 6 });
  p.fog('#a9beb3', { at: 660, depth: 90, thick: 0.8, layer: 2 });
  // The lantern comes in parts for different steps: frame goes in with the boat and is mirrored
  // too, glass(tint) gives the part that shines, and wires are painted after it so that they cross
  // the lit glass. light is a point, spread into p.glow.
  const lamp = lantern(585, 838, 96, '#0c181a');
  p.glow(...lamp.light, 420, mood.glow, 0.75);
  afloat(p, boat(540, 862, 470, '#0d1a1c', { oars: true, turn: -1.5 }) + lamp.frame, 893);
  p.shine(lamp.glass(mood.lamp), { strength: 1.4, bloom: 9, halo: 1.1 });
  p.paint(lamp.wires);
  trail(p, 588, 915, 1250, mood.glow, { width: 70, strength: 0.42, seed: 3 });
  p.fog('#9db4aa', { at: 990, depth: 60, thick: 0.45, layer: 5 });
  return reedFringe(p, mood, { height: 170, seed: 9 });
}

/** Houses along a shore; one of them, the nth, has a light. */
function shoreHouses(mood, { shore, lit, seed, size = 150, from = 60, to = 1040, fill }) {
  const chance = random(seed);
  let town = '';
  // Stays undefined when lit is left out or no house gets that number, so a caller that unpacks it
  // must pass a number that is reached. For lit 3, size 175 and the default span, the widest step
  // is about 209, so that house starts at 688 at the latest, well before 1040.
  let window;
  let i = 0;
  for (let x = from; x < to; i++) {
    const wide = size * chance.between(0.72, 1.15);
    const built = house(x + wide / 2, shore - chance.between(2, 22), wide, chance, {
      tall: chance.between(0.9, 1.7),
      roof: chance.between(0.55, 0.85),
    });
    town += path(built.d, fill ?? mood.land);
    if (i === lit) window = built.windows.at(-1);
    // x moves on here, not in the loop's head. A factor below 1 makes the next house overlap this
    // one, and one above 1 leaves a gap of up to 4 percent: a house 150 wide steps 120 to 156.
    x += wide * chance.between(0.8, 1.04);
  }
  return { town, window };
}

function yourWindow(scale) {
  const mood = MOODS.night;
  const p = chat('kst_your_window', scale);
  const shore = 690;
  p.sky(skyOf(mood, 0.52), { cloud: 0.22 });
  const up = x => shore - 150 - 70 * Math.sin((x + 130) / 260) - 30 * clouds(x / 90, 1, 5, 3);
  p.paint(hill(up, mood.far) + path(firs(up, { height: 110, gap: 0.2, seed: 6 }), mood.far), {
    blur: 1,
    sink: { from: 470, to: 700, colour: mood.fog, most: 0.8 },
  });
  p.fog(mood.fog, { at: 620, depth: 50, thick: 0.6 });
  const back = shoreHouses(mood, { shore: shore - 60, seed: 12, size: 120, fill: '#223c43' });
  p.paint(back.town, { blur: 0.6, sink: { from: 560, to: 700, colour: mood.fog, most: 0.6 } });
  const front = shoreHouses(mood, { shore, lit: 3, seed: 31, size: 175, fill: '#0f2027' });
  const [wx, wy, ww, wh] = front.window;
  // The glow goes in before the front row: the dark walls then cover it, and it shows around the
  // houses, not on them.
  p.glow(wx, wy, 210, mood.glow, 0.55);
  p.paint(front.town + path(`M-10 ${shore - 8}H1090V${shore + 20}H-10Z`, '#0f2027'));
  p.shine(windowPane([wx, wy, ww * 1.5, wh * 1.5], mood.lamp), { strength: 1.5, bloom: 8, halo: 1 });
  p.paint(
    path(`M${wx - 1.5} ${wy - wh * 0.8}h3v${wh * 1.6}h-3ZM${wx - ww} ${wy - 1.5}h${ww * 2}v3h${-ww * 2}Z`, '#0f2027'),
  );
  p.water(shore + 6, { tint: mood.water, ripple: 9, deep: 0.4 });
  trail(p, wx, shore + 40, 1230, mood.glow, { width: 46, strength: 0.5, seed: 8 });
  p.fog(mood.fog, { at: shore + 30, depth: 50, thick: 0.5, layer: 4 });
  // We sit in a boat, without a light.
  p.paint(
    path('M150 1400C240 1230 420 1120 540 1085C660 1120 840 1230 930 1400Z', '#04090b') +
      path('M528 1100V1052H552V1100Z', '#04090b'),
    { blur: 4 },
  );
  return p;
}

/** From down in the valley: a wall between two hills, and over its edge the lake looks at us. */
function dam(scale) {
  const mood = MOODS.night;
  const p = chat('kst_dam', scale);
  const crest = 440;
  p.sky(skyOf(mood, 0.36), { cloud: 0.2 });
  const far = ridgeLine({ y: 330, rise: 60, size: 420, seed: 6 });
  p.paint(hill(far, mood.far), { blur: 2, sink: { from: 280, to: 430, colour: mood.fog, most: 0.9 } });
  p.glow(540, 330, 420, '#f08c4a', 0.75);
  // The wall, narrower at its foot, bowed towards us.
  const wall = `M40 ${crest}Q540 ${crest + 56} 1040 ${crest}L830 1150Q540 1190 250 1150Z`;
  p.paint(path(wall, '#a9bdba'));
  p.stain(path(wall, '#000'), (x, y) => {
    // 0 at the crest and just over 1 at the foot. The factor 1 - 0.42 * down follows the narrowing
    // wall: its half width is 500 at the top and 290 at the lower corners, which is 0.58 of 500.
    const down = (y - crest) / 700;
    // Dividing by that factor draws the ribs together downwards with the wall. Adding 4000 keeps
    // the number positive, since % in JavaScript keeps the sign of its left side; at the left end
    // of the crest it is 3500 % 90 = 80. Remainders under 9 give a dark rib, one in 90 units.
    const rib = ((x - 540) / (1 - 0.42 * down) + 4000) % 90;
    const bow = 0.62 + 0.38 * Math.cos(((x - 540) / (500 * (1 - 0.42 * down))) * 1.35);
    return (rib < 9 ? 0.62 : 1) * bow * (0.8 + 0.36 * clouds(x / 14, y / 380, 8, 3)) * (1 - 0.42 * down);
  });
  // Two jets out of its foot: even they run day and night.
  const jets = [420, 660].map(
    x =>
      `M${x - 17} 850H${x + 17}C${x + 30} 950 ${x + 58} 1060 ${x + 76} 1190H${x - 76}C${x - 58} 1060 ${x - 30} 950 ${x - 17} 850Z`,
  );
  // The outlets are centred on 420 and 660, the numbers the jets are built from. They reach down
  // to 858, while the jets begin at 850 and are painted later, so the water seems to come out of
  // them.
  p.paint(path('M396 826H444V858H396ZM636 826H684V858H636Z', '#0d1a1f'));
  p.paint(path(jets.join(''), '#eef6f3'), { blur: 5, opacity: 0.92 });
  // The lake stands at the very edge and already finds its way over.
  p.paint(
    path(
      `M70 ${crest - 16}Q540 ${crest + 40} 1010 ${crest - 16}V${crest + 6}Q540 ${crest + 62} 70 ${crest + 6}Z`,
      '#dcebe8',
    ),
    {
      blur: 2,
    },
  );
  const chance = random(12);
  let spill = '';
  for (const x of [250, 292, 545, 566, 800, 838]) {
    const end = chance.between(620, 800);
    spill += `<path d="M${x} ${crest + 30}L${x + (540 - x) * 0.14} ${end}" stroke="#e4f0ed" stroke-width="${chance.between(5, 11)}" stroke-opacity="0.65" stroke-linecap="round"/>`;
  }
  p.paint(spill, { blur: 3 });
  p.paint(
    path(`M488 ${crest + 22}V352H470L540 300L610 352H592V${crest + 22}Z`, '#0d1a1f') +
      path('M536 304V244H544V304Z', '#0d1a1f') +
      walker(690, crest + 22, 84, { fill: '#0d1a1f', hair: 'hat' }),
  );
  p.shine(rect(516, 372, 48, 34, '#ffc27a'), { strength: 1.1, bloom: 10, halo: 0.9 });
  p.shine('<circle cx="540" cy="238" r="15" fill="#ff9a52"/>', { strength: 1.8, bloom: 16, halo: 1.6 });
  // The hills that hold it.
  const slope = x => 380 + 0.5 * x + 2.35 * Math.max(0, x - 60) + 14 * Math.sin(x / 23);
  const left = x => slope(x);
  const right = x => slope(1080 - x) + 10 * Math.sin(x / 17);
  // The slopes run down to the water: at x 330 the left one is at 380 + 165 + 634.5, about 1180,
  // which is the line given to p.water below. Its trees stop there too, and those on the right
  // start at the mirrored 750.
  for (const [line, from, to, seed] of [
    [left, -20, 330, 4],
    [right, 750, 1100, 9],
  ])
    p.paint(path(firs(line, { from, to, height: 130, gap: 0.14, seed }), '#0c191d') + hill(line, '#0c191d'), {
      blur: 0.8,
    });
  p.water(1180, { tint: '#16292e', deep: 0.3, ripple: 9 });
  p.fog('#c9dbd6', { at: 1176, depth: 46, thick: 0.85, layer: 2, torn: 0.5 });
  return p;
}

/** A lantern of paper on a small raft. */
export function paperLantern(x, y, size, tint = '#ffcf86') {
  // The lantern is drawn on a grid of 100 units to one size, with the foot of the paper at 0 and
  // up as negative. With size 300, s is 3: the paper rises 276 above y and the light point lies
  // 120 above it. The parts are separate so that paper and heart can shine while the frame is
  // painted.
  const s = size / 100;
  const place = `translate(${x} ${y}) scale(${s})`;
  return {
    paper: `<g transform="${place}"><path d="M-34 0L-38 -92H38L34 0Z" fill="${tint}"/></g>`,
    heart: `<g transform="${place}"><ellipse cx="0" cy="-32" rx="15" ry="26" fill="#fff3d2"/></g>`,
    frame: `<g transform="${place}" fill="none" stroke="#5b2f1b" stroke-width="2.4" stroke-opacity="0.75"><path d="M-34 0L-38 -92H38L34 0ZM-12 0L-13 -92M12 0L13 -92"/><path d="M-46 4H46V0H-46Z" fill="#2a1a1c"/></g>`,
    light: [x, y - 40 * s],
  };
}

/** Black water full of lanterns: far ones as small lights, one near by. */
export function lanternWater(p, mood, { shore, near, size = 250, seed = 5, count = 90, bottom = p.designHeight }) {
  const chance = random(seed);
  const w = p.designWidth;
  p.sky(skyOf(mood, shore / p.designHeight), { cloud: 0.2 });
  const far = ridgeLine({ y: shore - 95, rise: 80, size: 500, seed: seed + 2 });
  p.paint(
    hill(far, mood.far, { width: w }) + path(firs(far, { to: w + 40, height: 60, gap: 0.2, seed: 7 }), mood.far),
    { blur: 1.5, sink: { from: shore - 160, to: shore, colour: mood.fog, most: 0.7 } },
  );
  p.fog(mood.fog, { at: shore - 20, depth: 40, thick: 0.6 });
  p.water(shore, { tint: mood.water, deep: 0.45, ripple: 6 });
  const placed = [];
  let points = '';
  let soft = '';
  for (let i = 0; i < count; i++) {
    // The power crowds the lanterns towards the far shore: a draw of 0.5 gives a depth of 0.22.
    // depth sets both place and size, so far ones are small; r goes from 2.4 to 19.4.
    const depth = chance() ** 2.2;
    const y = shore + 8 + depth * (bottom - shore) * 0.42;
    const x = chance.between(-20, w + 20);
    // Keeps the space around the near lantern free. For near [560, 1085] and size 300 that means
    // less than 180 to either side and lower than 665.
    if (Math.abs(x - near[0]) < size * 0.6 && y > near[1] - size * 1.4) continue;
    const r = 2.4 + depth * 17;
    // A candidate is dropped when an accepted lantern is too close in both directions, for r 10
    // within 26 across and 34 down. Dropped ones aren't replaced, so count is an upper limit.
    if (placed.some(([px, py]) => Math.abs(px - x) < r * 2.6 && Math.abs(py - y) < r * 3.4)) continue;
    placed.push([x, y]);
    points += `<path d="M${x - r} ${y}L${x - r * 1.1} ${y - r * 2.5}H${x + r * 1.1}L${x + r} ${y}Z" fill="#ffc273"/>`;
    soft += `<ellipse cx="${x}" cy="${y + r * 2.4}" rx="${r * 0.9}" ry="${r * 2.2}" fill="#e98b3c" fill-opacity="0.4"/>`;
  }
  p.paint(soft, { blur: 4 });
  p.shine(points, { strength: 0.85, bloom: 7, halo: 0.7 });
  const one = paperLantern(...near, size);
  p.glow(...one.light, size * 2.4, mood.glow, 0.5);
  p.paint(
    `<ellipse cx="${near[0]}" cy="${near[1] + size * 0.4}" rx="${size * 0.27}" ry="${size * 0.34}" fill="#f0a85c"/>`,
    { blur: size * 0.1, opacity: 0.5 },
  );
  trail(p, near[0], near[1] + 14, Math.min(p.designHeight + 40, near[1] + size * 2), mood.glow, {
    width: size * 0.34,
    strength: 0.45,
    seed: 4,
  });
  p.shine(one.paper, { strength: 0.55, bloom: 20, halo: 0.6 });
  // The paper is shaded after it has been lit and before heart and frame are drawn, so those two
  // keep their own colours. The last term is a bright band around the light point: 0.3 at its
  // height and about 0.11 at a distance of 0.3 sizes.
  p.stain(
    one.paper,
    (x, y) => 0.72 + 0.5 * clouds(x / 40, y / 40, 3, 4) + 0.3 * Math.exp(-(((y - one.light[1]) / (size * 0.3)) ** 2)),
  );
  p.shine(one.heart, { strength: 1.9, bloom: 8, halo: 0, blur: 16 });
  p.paint(one.frame, { blur: 0.8 });
  return p;
}

function lanterns(scale) {
  const p = chat('kst_lanterns', scale);
  return lanternWater(p, MOODS.lantern, { shore: 560, near: [560, 1085], size: 300 });
}

/** A beam from the lamp, wider the farther it reaches. */
function lightBeam(p, [x, y], angle, length, spread, tint, strength) {
  // Angles are in radians and y grows downwards, so Math.PI + 0.05 points left and slightly up,
  // and 0.1 right and slightly down. spread is half the beam's opening.
  const ends = [-spread, spread].map(turn => [
    x + length * Math.cos(angle + turn),
    y + length * Math.sin(angle + turn),
  ]);
  const drawn = p.shapes(path(polygon([[x, y - 7], ends[0], ends[1], [x, y + 7]]), tint), 12);
  const haze = p.soft(
    (px, py) =>
      strength *
      Math.exp((-1.7 * Math.hypot(px - x, py - y)) / length) *
      (0.55 + 0.9 * clouds(px / 260, py / 80, 12, 4)),
  );
  const { light, width, height } = p;
  for (let py = 0, i = 0, j = 0; py < height; py++) {
    for (let px = 0; px < width; px++, i += 3, j += 4) {
      // Pixels outside the beam have almost no alpha and skip the haze. i and j still advance,
      // because continue runs the updates in the loop's head.
      if (drawn[j + 3] < 0.002) continue;
      const amount = haze(px / p.scale, py / p.scale);
      for (let c = 0; c < 3; c++) light[i + c] += drawn[j + c] * amount;
    }
  }
  return p;
}

function beam(scale) {
  const mood = MOODS.night;
  const p = chat('kst_beam', scale);
  p.sky(skyOf(mood, 0.8), { cloud: 0.3 });
  p.dust('#dbe6e6', { count: 80, size: 1.6, area: [0, 0, 1080, 420], strength: 0.6 });
  const [tx, ty] = [735, 540];
  // The hill peaks under the tower and falls to both sides. The test of x keeps the base of the
  // power above zero, as a negative base with 0.93 would give NaN. At x 0 the ground is about 417
  // lower than at the tower, before the noise.
  const slope = x => ty + (x < tx ? 0.9 * (tx - x) ** 0.93 : 0.5 * (x - tx)) - 14 * (clouds(x / 60, 2, 8, 3) - 0.5);
  const tower = lampHouse(tx, ty - 6, 200, '#12262d');
  p.glow(...tower.light, 420, mood.glow, 0.9);
  lightBeam(p, tower.light, Math.PI + 0.05, 1150, 0.1, '#ffd894', 1.1);
  lightBeam(p, tower.light, 0.1, 700, 0.1, '#ffd894', 0.75);
  p.paint(
    hill(slope, '#12262d') +
      path(firs(slope, { height: 84, gap: 0.3, seed: 5, skip: x => x < 800 || x > 1050 }), '#12262d') +
      tower.body,
    {
      sink: { from: 760, to: 1180, colour: mood.fog, most: 0.55 },
    },
  );
  p.shine(tower.lamp(mood.lamp), { strength: 1.7, bloom: 15, halo: 1.2 });
  p.paint(tower.bars);
  // The town climbs the hill, one after another.
  const chance = random(5);
  let people = '';
  const hairs = ['short', 'long', 'hat', 'hood', 'bun'];
  // The crowd is built from the tower down to the left edge, with x lowered in the body. tall is
  // at least 27, so a step is at least 11 and the loop ends. People grow as they come nearer:
  // about 33 high at x 700 and 85 at x 0, give or take 5.
  for (let x = 700; x > -10;) {
    const tall = 30 + (tx - x) * 0.075 + chance.between(-5, 4);
    const small = chance() < 0.22;
    people += walker(x, slope(x) + 5, small ? tall * 0.62 : tall, { fill: '#060d10', hair: chance.pick(hairs) });
    x -= tall * chance.between(0.42, chance() < 0.3 ? 1.9 : 0.8);
  }
  p.paint(people);
  p.fog(mood.fog, { at: 1120, depth: 70, thick: 0.55, layer: 3 });
  const town = shoreHouses(mood, { shore: 1290, seed: 44, size: 190, from: -60, to: 1100, fill: '#070f13' });
  p.paint(town.town + path('M-10 1196H1090V1400H-10Z', '#070f13'), { blur: 1.2 });
  return p;
}

/** A bicycle leaning, its wheels on the line y. */
function bicycle(x, y, size, fill) {
  const s = size / 100;
  // Four lines through the hub, an eighth of a turn apart (0.785 is about a quarter of pi), make
  // eight spokes. The hub is 17 above the line and the rim is 16.5 plus half the stroke, so the
  // wheel rests on y.
  const wheel = cx =>
    `<circle cx="${cx}" cy="-17" r="16.5"/>${[0, 1, 2, 3].map(i => `<path stroke-width="0.5" d="M${cx - 16 * Math.cos(i * 0.785)} ${-17 - 16 * Math.sin(i * 0.785)}L${cx + 16 * Math.cos(i * 0.785)} ${-17 + 16 * Math.sin(i * 0.785)}"/>`).join('')}`;
  return `<g transform="translate(${x} ${y}) scale(${s})" fill="none" stroke="${fill}" stroke-width="2.6" stroke-linejoin="round" stroke-linecap="round">
    ${wheel(-27)}${wheel(27)}<path d="M-27 -17L-12 -42H17L-2 -17ZM-12 -42L-2 -17M27 -17L16 -50M16 -50L9 -54M-14 -48L-12 -42M-20 -49H-8"/></g>`;
}

function pierMorning(scale) {
  const p = chat('kst_pier_morning', scale);
  const shore = 720;
  p.sky(
    [
      [0, '#33505c'],
      [0.24, '#7b9894'],
      [0.42, '#d9cba6'],
      [0.53, '#f3cf94'],
      [1, '#f3cf94'],
    ],
    { cloud: 0.16 },
  );
  p.glow(640, shore - 8, 620, '#f7b765', 0.8, { flat: 1.6 });
  const far = ridgeLine({ y: shore - 62, rise: 60, size: 420, seed: 5 });
  p.shine(`<circle cx="640" cy="${shore - 66}" r="80" fill="#fff0c4"/>`, { strength: 1.25, bloom: 26, halo: 0.8 });
  p.paint(hill(far, '#8b9f97') + path(firs(far, { height: 56, gap: 0.22, seed: 3 }), '#8b9f97'), {
    blur: 1,
    sink: { from: shore - 110, to: shore + 6, colour: '#eed6a8', most: 0.85 },
  });
  p.fog('#f0d9ae', { at: shore - 4, depth: 26, thick: 0.6 });
  p.water(shore, { tint: '#4d6a6b', deep: 0.28, ripple: 7 });
  trail(p, 640, shore + 10, 1250, '#f9c477', { width: 90, strength: 0.6, seed: 2 });
  p.fog('#e9d6b0', { at: shore + 40, depth: 50, thick: 0.35, layer: 4 });
  const dark = '#14211f';
  const deck = 985;
  let wood = `M-10 ${deck}H905V${deck + 26}H-10Z`;
  for (const x of [60, 300, 540, 790, 870]) wood += `M${x} ${deck - (x > 780 ? 90 : 0)}H${x + 24}V1400H${x}Z`;
  const people =
    walker(330, deck + 2, 300, { fill: dark, hair: 'long' }) +
    walker(470, deck + 2, 262, { fill: dark, hair: 'short' });
  const thermos = `M205 ${deck}V${deck - 52}H228V${deck}ZM208 ${deck - 55}V${deck - 68}H225V${deck - 55}Z`;
  const bike = bicycle(690, deck, 345, dark);
  // The mirror line is 1150, the water under the pier, not the deck. y becomes 2300 - y, so only
  // what lies below 950 lands on the sheet: the deck, the posts and the lowest bits of people and
  // bicycle.
  p.paint(`<g transform="translate(0 ${2 * 1150}) scale(1 -1)">${path(wood, dark)}${people}${bike}</g>`, {
    blur: 6,
    opacity: 0.28,
  });
  p.paint(path(wood + thermos, dark) + people + bike, { blur: 0.4 });
  reedFringe(p, { near: '#101b1a' }, { height: 190, seed: 21, dip: 0.9 });
  // Whoever took the picture held the phone with a thumb on the lens.
  return p.paint(path('M1100 1010C1010 1000 930 1060 900 1170C884 1240 892 1300 910 1400H1100Z', '#7c5a46'), {
    blur: 26,
    opacity: 0.93,
  });
}

function roofs(scale) {
  const mood = MOODS.blue;
  const p = chat('kst_roofs', scale);
  p.sky(
    [
      [0, '#1a2b38'],
      [0.25, '#48697c'],
      [0.42, '#9db6bd'],
      [1, '#9db6bd'],
    ],
    { cloud: 0.25 },
  );
  const far = ridgeLine({ y: 470, rise: 120, size: 520, seed: 8 });
  p.paint(hill(far, '#6d8d9b') + path(firs(far, { height: 64, gap: 0.2, seed: 2 }), '#6d8d9b'), {
    blur: 1.5,
    sink: { from: 400, to: 600, colour: '#b4c8cc' },
  });
  // What the lake has given back: mud, then roofs.
  const mud = x => 590 + 20 * Math.sin(x / 170) - 14 * clouds(x / 50, 4, 2, 3);
  p.paint(hill(mud, '#5b7583'), { sink: { from: 560, to: 660, colour: '#b4c8cc', most: 0.7 } });
  p.fog('#b9ccd0', { at: 640, depth: 50, thick: 0.85 });
  /** A house up to its neck in the lake: roof, chimney and what shows of the walls, from the eaves at `y` down. */
  const roof = (x, y, w, h, lean = 0) => {
    const chimney = x + w * 0.3 + lean;
    const ridge = `L${x - w * 0.56 + lean} ${y - h}H${chimney}V${y - h * 1.45}h${w * 0.2}V${y - h}H${x + w * 0.6 + lean}`;
    // The walls are narrower than the eaves and go 70 below them. For eaves at 712 that is 782,
    // lower than the water line of 760, so p.water, which comes later, hides where they end.
    return `M${x - w} ${y}${ridge}L${x + w} ${y}H${x + w * 0.84}V${y + 70}H${x - w * 0.84}V${y}Z`;
  };
  const line = 760;
  const back = '#496677';
  const front = '#1e3442';
  p.paint(
    path(roof(190, 690, 70, 46) + roof(410, 690, 60, 44, 4) + roof(965, 688, 76, 50, -4), back) +
      path(church(660, 712, 190), back),
    { blur: 0.8, sink: { from: 640, to: 760, colour: '#a9c0c6', most: 0.75 } },
  );
  p.fog('#b0c5ca', { at: 712, depth: 34, thick: 0.7, layer: 2 });
  const gable = 'M300 800V648H286L410 520L534 648H520V800Z';
  p.glow(410, 664, 250, mood.glow, 0.7);
  p.paint(
    path(`${roof(820, 712, 118, 78, 6)}${gable}M452 580V520H484V614Z`, front) + path(roof(86, 724, 92, 58, -8), front),
  );
  // The mask repeats the gable and the roof at 820 from the paint call above. Move one and the
  // other must follow, or the texture slips off the house.
  p.stain(path(gable + roof(820, 712, 118, 78, 6), '#000'), (x, y) => 0.7 + 0.5 * clouds(x / 30, y / 9, 4, 3));
  p.shine('<rect x="388" y="640" width="44" height="56" fill="#ffdc9c"/>', { strength: 1.45, bloom: 13, halo: 1 });
  p.paint(path('M407 638h6v60h-6ZM386 664h48v6h-48Z', front));
  p.water(line, { tint: '#203a4a', ripple: 8, deep: 0.35 });
  trail(p, 410, line + 90, 1250, mood.glow, { width: 60, strength: 0.45, seed: 6 });
  p.fog('#a4bbc2', { at: line + 14, depth: 38, thick: 0.6, layer: 3 });
  return reedFringe(p, mood, { height: 150, seed: 14 });
}

function gauge(scale) {
  const mood = MOODS.night;
  const p = chat('kst_gauge', scale);
  p.sky(skyOf(mood, 0.5), { cloud: 0.2 });
  const far = ridgeLine({ y: 440, rise: 60, size: 500, seed: 8 });
  p.paint(hill(far, mood.far) + path(firs(far, { height: 80, gap: 0.2, seed: 9 }), mood.far), {
    blur: 3,
    sink: { from: 390, to: 540, colour: mood.fog },
  });
  p.fog(mood.fog, { at: 520, depth: 70, thick: 0.8 });
  p.water(560, { tint: mood.water, deep: 0.45 });
  const level = 985;
  const post = 'M404 120H672V1400H404Z';
  p.paint(path(post, '#6b543f'));
  p.stain(path(post, '#000'), (x, y) => 0.35 + 0.9 * clouds(x / 9, y / 330, 2, 4) * (0.75 + 0.25 * Math.sin(x / 21)));
  // White board, a mark every ten centimetres, a number every metre: it stands at 41.7.
  const metre = 300;
  const board = 'M452 150H624V1300H452Z';
  p.paint(path(board, '#d8d6c4'));
  let marks = '';
  let numbers = '';
  for (let i = 0; i < 36; i++) {
    // Mark 0 is 41.0 and mark 7 sits on the water line, which gives the 41.7. Ten marks make 300
    // units: mark 0 lies at 1195, mark 10 at 895, mark 30 at 295. Mark 35 would be at 145, above
    // the board, and is skipped.
    const y = level - ((i - 7) * metre) / 10;
    if (y < 160 || y > 1290) continue;
    const wide = i % 10 === 0 ? 84 : i % 5 === 0 ? 56 : 34;
    marks += `M452 ${y - 4}h${wide}v8h${-wide}Z`;
    if (i % 10 === 0)
      numbers += path(
        letters(String(41 + i / 10), { x: 548, y: y + 22, size: 66, face: 'oswald 500' }).d,
        i === 30 ? '#a8372c' : '#1d2629',
      );
  }
  p.paint(path(marks, '#1d2629') + numbers, { blur: 0.4 });
  p.stain(path(board, '#000'), (x, y) => {
    const grime = clouds(x / 60, y / 90, 6, 5);
    // A darker band just above the water: the bell curve is centred on level - 20, which is 965,
    // and has faded to about a third 60 units away.
    const tide = 1 - 0.45 * Math.exp(-(((y - level + 20) / 60) ** 2)) * clouds(x / 20, 1, 3, 3) * 1.6;
    return (0.62 + 0.55 * grime) * tide;
  });
  const lamp = lantern(770, 640, 190, '#0b1214');
  p.lit(...lamp.light, 330, '#ffc27a', { ambient: '#5a7076', strength: 1.7 });
  p.glow(...lamp.light, 420, mood.glow, 0.55);
  p.paint('<path d="M668 452H772V478" fill="none" stroke="#0b1214" stroke-width="9"/>' + lamp.frame);
  p.shine(lamp.glass(mood.lamp), { strength: 1.5, bloom: 16, halo: 1 });
  p.paint(lamp.wires);
  // The water hides the rest.
  const surface = x => level + 5 * Math.sin(x / 60) + 3 * Math.sin(x / 23);
  const under = hill(surface, mood.water, { width: 1080 });
  p.paint(under, { opacity: 0.9, blur: 1 });
  // The mirror line is 988, half of 2 * level + 6, so the board from 640 to 990 lands between 986
  // and 1336.
  p.paint(
    `<g transform="translate(0 ${2 * level + 6}) scale(1 -1)">${path('M452 640H624V990H452Z', '#a9a78f')}${path('M404 700H452V990H404ZM624 700H672V990H624Z', '#40372c')}</g>`,
    { blur: 12, opacity: 0.13 },
  );
  p.paint(
    '<path d="M380 987C430 978 640 978 700 988" stroke="#dfe9e4" stroke-opacity="0.5" stroke-width="4" fill="none"/>',
    { blur: 1.5 },
  );
  trail(p, 770, level + 30, 1340, mood.glow, { width: 70, strength: 0.55, seed: 2 });
  return p;
}

/**
 * The names here repeat the ones the functions give to chat, so rename both together.
 */
export default [
  image('kst_lamp_lit', lampLit, PROFILE),
  image('kst_figure', figure),
  image('kst_boat', emptyBoat, PROFILE),
  image('kst_your_window', yourWindow),
  image('kst_dam', dam, PROFILE),
  image('kst_lanterns', lanterns),
  image('kst_beam', beam),
  image('kst_pier_morning', pierMorning),
  image('kst_roofs', roofs),
  image('kst_gauge', gauge, PROFILE),
];
