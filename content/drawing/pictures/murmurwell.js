/** Murmurwell out of doors, where the moss grows over what was left standing. */
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { lantern, MOODS, skyOf } from '../lib/scenery.js';
import { image, PROFILE } from '../lib/files.js';
import { birds, firs, group, hill, path, rect, ridgeLine, stroke } from '../lib/shapes.js';

/**
 * Both the default side of a shaft and the measure for its stones: a picture 1080 wide gets them
 * 1.5 times as large.
 */
const SLEEVE = 720;

/** A round tent with a pointed roof; its foot stands at x, y. */
function tent(x, y, width, fill) {
  // The shapes below are drawn around the middle of the foot for a width of 200. At 400 everything
  // doubles, so the tip of the flag stands 428 above y.
  const s = width / 200;
  // Ten bows of 20 units lead from -100 to 100 and form the lower edge of the roof. They continue
  // the path begun at -100, -92, so that start and their number belong together.
  const scallops = Array.from({ length: 10 }, (_, i) => `Q${-90 + i * 20} -74 ${-80 + i * 20} -92`).join('');
  const poles = [-88, -44, 0, 44, 88].map(at => `M${at - 2.5} 12V-90h5V12Z`).join('');
  const roof = `M-1.5 -188h3L6 -168C24 -136 66 -112 104 -98L100 -92H-100L-104 -98C-66 -112 -24 -136 -6 -168Z`;
  const flag = 'M-1 -214V-186h2V-201L22 -207Z';
  return group(
    path(`${roof}M-100 -92${scallops}Z${poles}${flag}M-92 -12H92V14H-92Z`, fill),
    `translate(${x} ${y}) scale(${s})`,
  );
}

/** A market stall, its shutter down. */
function stall(x, y, width, fill) {
  // A width of 100 stands for the body, which is 96 wide; the awning reaches 58 to each side. At
  // 210 it is thus about 244 wide, more than the number passed.
  const s = width / 100;
  return group(
    path('M-58 -74L-44 -104H44L58 -74Q50 -62 42 -74Q34 -62 26 -74Q18 -62 10 -74Q2 -62 -6 -74Q-14 -62 -22 -74Q-30 -62 -38 -74Q-46 -62 -58 -74ZM-48 -76H48V12H-48Z', fill),
    `translate(${x} ${y}) scale(${s})`,
  );
}

/** A string of pennants that hangs between two points. */
function pennants([x0, y0], [x1, y1], { sag, size, fill, count, seed }) {
  const chance = random(seed);
  // The term 4t(1 - t) is 0 at both ends and 1 in the middle, so sag is the depth at the lowest
  // pull. The string below has its control point 2 * sag down, which gives exactly this curve;
  // with another factor the pennants would come off it.
  const at = t => [x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t)];
  let d = '';
  for (let i = 0; i < count; i++) {
    // Some were taken by the wind.
    if (chance() < 0.14) continue;
    // A pennant takes the part from 0.2 to 0.8 of its share of the string, which leaves gaps
    // between neighbours.
    const [x, y] = at((i + 0.2) / count);
    const [u, v] = at((i + 0.8) / count);
    const sway = chance.around(0, size * 0.3);
    d += `M${x} ${y}L${u} ${v}L${(x + u) / 2 + sway} ${(y + v) / 2 + size}Z`;
  }
  return stroke(`M${x0} ${y0}Q${(x0 + x1) / 2} ${(y0 + y1) / 2 + 2 * sag} ${x1} ${y1}`, fill, size * 0.07) + path(d, fill);
}

/** The gate of the lantern festival on the morning after. Somebody has left one light on. */
function festivalClosed(scale) {
  const mood = MOODS.moss;
  const p = new Picture('shb_festival_closed', 1080, 1350, scale);
  p.sky(skyOf(mood, 0.6), { cloud: 0.3, size: 460 });
  // Hill and firs get the same ridge, so that the trees stand on its edge.
  const hills = ridgeLine({ y: 640, rise: 90, size: 420, seed: 8 });
  p.paint(hill(hills, mood.far) + path(firs(hills, { height: 150, gap: 0.2, seed: 9 }), mood.far), {
    blur: 3,
    sink: { from: 560, to: 800, colour: mood.fog },
  });
  p.fog(mood.fog, { at: 760, depth: 70, thick: 0.7 });
  // The layers go from far to near, each painted over the last: hills, fog, tent, ground, stalls,
  // fog again. Moving one changes what it hides.
  p.paint(tent(548, 842, 400, '#5d6c50'), { blur: 1.4, sink: { from: 660, to: 900, colour: mood.fog, most: 0.8 } });
  const ground = x => 900 - 16 * clouds(x / 200, 3, 5, 3);
  p.paint(hill(ground, '#4b5a42'), { blur: 3, sink: { from: 860, to: 1000, colour: '#8f9873', most: 0.6 } });
  const stalls = stall(196, 926, 210, '#34422f') + stall(22, 950, 240, '#2c3828') + stall(922, 930, 230, '#34422f');
  p.paint(stalls, { blur: 0.8, sink: { from: 780, to: 990, colour: mood.fog, most: 0.7 } });
  p.fog(mood.fog, { at: 950, depth: 60, thick: 0.65, layer: 2 });

  const lamp = lantern(540, 1010, 150, '#10150f');
  p.glow(...lamp.light, 430, mood.glow, 0.8);
  // The trodden path, and what the guests have dropped on it.
  p.paint(path('M330 1010C420 1000 660 1000 750 1010C860 1120 1010 1250 1120 1370H-40C70 1250 220 1120 330 1010Z', '#5b5a41'), {
    blur: 12,
    opacity: 0.75,
  });
  const chance = random(12);
  const papers = ['#c9c39c', '#9a6a4c', '#7f9079', '#b8a35f'];
  let scraps = '';
  for (let i = 0; i < 90; i++) {
    // The power of 0.8 draws the scraps a little towards us: a draw of 0.5 becomes 0.57 and lands
    // at about 1235, not 1215. Size and spread grow with y too, from 3.6 at 1080 to 11.7 at 1350.
    const y = 1080 + 270 * chance() ** 0.8;
    const size = 3 + (y - 1060) * 0.03;
    const place = `translate(${540 + chance.around(0, 300 + (y - 1060))} ${y}) rotate(${chance.between(0, 90)})`;
    scraps += group(rect(-size, -size / 3, 2 * size, size * 0.7, chance.pick(papers)), place);
  }
  p.paint(scraps, { blur: 0.8, opacity: 0.8 });
  p.lit(lamp.light[0], lamp.light[1] + 40, 420, '#ffd691', { ambient: '#a6b09c', strength: 1.15, flat: 1.2 });

  const wood = '#1a2119';
  let gate = rect(232, 400, 34, 720, wood, 4) + rect(814, 400, 34, 720, wood, 4);
  gate += stroke('M246 462C338 300 742 300 834 462', wood, 22) + stroke('M250 540C350 390 730 390 830 540', wood, 12);
  // These struts join the two arches, whose curves are only approximated here. In the middle, lift
  // is 1 and the strut runs from 342 to 427, while the arches pass at about 340 and 427. Bend an
  // arch and 128 or 113 must change with it.
  for (let i = 1; i < 12; i++) {
    const t = i / 12;
    const lift = 4 * t * (1 - t);
    gate += stroke(`M${240 + 600 * t} ${470 - 128 * lift}L${254 + 572 * t} ${540 - 113 * lift}`, wood, 7);
  }
  // The two wings of the gate, each 258 wide, with a gap of 24 around the middle at 540.
  for (const [from, to] of [
    [270, 528],
    [552, 810],
  ]) {
    // Slats are 22 wide and follow every 32. In the left wing they start at 278 and the eighth, at
    // 502, ends at 524, just inside the wing.
    for (let x = from + 8; x < to - 10; x += 32) {
      // Half a sine wave makes the slats highest in the middle of each wing, by up to 26.
      const rise = 26 * Math.sin(((x - from) / (to - from)) * Math.PI);
      gate += path(`M${x} 1112V${872 - rise}l11 -16l11 16V1112Z`, wood);
    }
    gate += rect(from, 916, to - from, 15, wood) + rect(from, 1064, to - from, 15, wood);
  }
  p.paint(gate, { blur: 0.6 });
  // Bulbs that nobody will light before next year.
  let bulbs = '';
  // The half step centres each bulb in its share of the bow. The eighth hangs at 540, 362.5,
  // between the two arches.
  for (let i = 0; i < 15; i++) {
    const t = (i + 0.5) / 15;
    bulbs += `<circle cx="${232 + 616 * t}" cy="${490 - 510 * t * (1 - t)}" r="9" fill="#8c9678"/>`;
  }
  p.paint(bulbs, { blur: 0.8 });
  // A bow from 503 to 577 across the gap, painted over both wings so that it seems to tie them
  // together.
  p.paint(stroke('M503 862Q540 908 577 862', '#0f140e', 7));
  // The glass shines first and the frame is painted over it, so that its bars stand dark before
  // the light.
  p.shine(lamp.glass('#ffdf9a'), { strength: 1.7, bloom: 16, halo: 1.2 });
  p.paint(lamp.frame + lamp.wires);

  p.fog(mood.fog, { at: 1130, depth: 46, thick: 0.45, layer: 3 });
  // The nearest layer, hence the strong blur. Both ends of the string lie outside the picture, so
  // nobody sees where it is tied.
  return p.paint(
    pennants([-60, 60], [1150, 190], { sag: 90, size: 120, fill: mood.near, count: 11, seed: 3 }),
    { blur: 7 },
  );
}

/** Inside the well, in the light of something that stands there. */
function shaft(name, scale, light, { width = SLEEVE, height = SLEEVE } = {}) {
  // The parameter light holds x, y and a radius, in that order, and is spread into p.lit below;
  // the colour follows right after it, so exactly three numbers are needed.
  const p = new Picture(name, width, height, scale);
  const mood = MOODS.moss;
  const size = width / SLEEVE;
  p.sky([
    [0, '#3d4a33'],
    [1, '#10160f'],
  ]);
  const chance = random(31);
  let stones = '';
  // A row is 58 high before scaling. Counting until its top passes the height fills any format: 13
  // rows for 720, and 16 for a picture 1080 by 1350.
  for (let row = 0; row * 58 * size < height; row++) {
    // Towards the middle the wall curves away from us.
    for (let i = -1; i < 9; i++) {
      // The sine makes stones wide in the middle and narrow at the sides: at a width of 720, an
      // eighth of the way covers about 157 beside the middle but only 31 at the edge. The extra 50
      // pushes that edge out of the picture.
      const at = t => width / 2 + (width / 2 + 50 * size) * Math.sin((t - 0.5) * Math.PI);
      // Odd rows are shifted by half a stone, so that the joints do not line up. The 0.06 left
      // free on both sides is the joint.
      const from = at((i + (row % 2) / 2 + 0.06) / 8);
      const to = at((i + (row % 2) / 2 + 0.94) / 8);
      // One draw serves all three channels, so stones differ in brightness while green always
      // leads.
      const tone = Math.round(54 + chance.between(-12, 14));
      stones += rect(from, (row * 58 + 3) * size, to - from, 52 * size, `rgb(${tone + 4},${tone + 12},${tone - 4})`, 7 * size);
    }
  }
  p.paint(stones, { blur: 1.2 });
  p.stain(rect(0, 0, width, height, '#000'), (x, y) => 0.55 + 0.9 * clouds(x / 34, y / 34, 4, 3));
  p.lit(...light, mood.glow, { ambient: '#0b120d', strength: 1.5 });
  return p;
}

/** Ottilie's lamp, standing at x, y: its foot, its green shade and what shines under it. */
function officeLamp(x, y, height) {
  // Drawn for a height of 100 and scaled. The parts come separately because callers stain the
  // shade and let the light shine by itself. The value at does not pass through place and is
  // worked out in coordinates of the picture: a lamp 380 high on 1050 has it at 860, just below
  // the bright strip.
  const place = content => group(content, `translate(${x} ${y}) scale(${height / 100})`);
  return {
    foot: place(rect(-3, -62, 6, 60, '#8d7b4c') + path('M-24 0C-24 -7 -10 -9 0 -9S24 -7 24 0Z', '#8d7b4c')),
    shade: place(path('M-48 -58C-44 -86 -24 -100 0 -100S44 -86 48 -58Z', '#3f7a5c')),
    light: place(path('M-46 -58H46L42 -52H-42Z', '#fff0c4')),
    at: [x, y - height * 0.5],
  };
}

/** The bottom of the well on the first day on which anybody could see it. */
function bottom(scale) {
  const lamp = officeLamp(640, 800, 250);
  const p = shaft('shb_bottom', scale, [640, 690, 330], { width: 1080, height: 1350 });
  p.glow(640, 700, 330, MOODS.moss.glow, 0.4);
  // The ledge, and what has been wiped dry: a scarf, a key, half a record.
  const stone = '#6f7558';
  // The upper edge at 800 is the floor for all that lies here: lamp, scarf, key and record have
  // their feet on that number.
  const ledge = rect(90, 800, 900, 46, stone, 10);
  p.paint(ledge + rect(110, 846, 860, 16, '#2a3123', 6));
  p.stain(ledge, (x, y) => 0.7 + 0.6 * clouds(x / 26, y / 14, 4, 3));
  const things =
    path('M322 800C316 762 336 744 372 744S428 762 422 800ZM340 796H372V912H340Z', '#a5503c') +
    stroke('M326 778H418M334 760H410M340 868H372M340 888H372', '#d9c48c', 6) +
    path('M768 800A70 70 0 0 1 908 800Z', '#20251d') +
    path('M815 800A23 23 0 0 1 861 800Z', '#c9a04e');
  p.paint(things, { blur: 0.6 });
  // The key is drawn with its foot at 0, 0, so it tilts about the point where it touches the
  // ledge.
  const key = group(
    '<circle cx="0" cy="-58" r="17" fill="none" stroke="#c9a961" stroke-width="9"/>' +
      path('M-5 -42H5V0H-5ZM5 -14H20V-5H5ZM5 -30H16V-22H5Z', '#c9a961'),
    'translate(484 800) rotate(9)',
  );
  p.paint(key, { blur: 0.4 });
  p.lit(640, 720, 420, '#ffe3ad', { ambient: '#8d9a84', strength: 0.95 });
  p.paint(lamp.foot);
  p.paint(lamp.shade);
  // Brightens the shade towards its lower edge and its middle. At x 640 the factor rises from
  // about 0.72 at the top to 1.42 at the bottom, where it is still 0.93 at 70 to the side. The
  // numbers follow the lamp's place and height and must move with it.
  p.stain(lamp.shade, (x, y) => 0.65 + 0.8 * Math.exp(-(((x - 640) / 70) ** 2)) * ((y - 540) / 120));
  p.shine(lamp.light, { strength: 1.6, bloom: 22, halo: 1.1 });
  p.water(1010, { tint: '#1a261c', deep: 0.5, ripple: 8 });
  // The sky lies in the water, as big as a plate.
  p.shine('<ellipse cx="420" cy="1180" rx="104" ry="30" fill="#8ba397"/>', { strength: 0.55, bloom: 10, halo: 0.3, blur: 3 });
  // The ladder stands close to us.
  const wood = '#0d130e';
  // The rungs shift and widen with i because the rails lean outwards. Their ends need not meet the
  // rails exactly, as a stroke of 24 hides a difference of up to 12.
  const rungs = Array.from({ length: 11 }, (_, i) => `M${62 + i * 1.5} ${60 + i * 128}H${238 + i * 6}`).join('');
  return p.paint(stroke(`M56 -20L84 1370M232 -20L306 1370${rungs}`, wood, 24), { blur: 4 });
}

/** A bucket of the well on a visit. */
function visit(scale) {
  const mood = MOODS.moss;
  const p = new Picture('shb_bucket', 1080, 1350, scale);
  p.sky(skyOf(mood, 0.62), { cloud: 0.35, size: 420 });
  const hills = ridgeLine({ y: 640, rise: 110, size: 460, seed: 21 });
  p.paint(hill(hills, mood.far) + path(firs(hills, { height: 130, gap: 0.24, seed: 22 }), mood.far), {
    blur: 4,
    sink: { from: 560, to: 800, colour: mood.fog },
  });
  p.paint(`<path d="${birds(300, 300, 30, 5, 6)}" fill="#1a231a"/>`, { blur: 1 });
  p.fog(mood.fog, { at: 800, depth: 90, thick: 0.75 });
  p.paint(hill(x => 880 - 14 * clouds(x / 160, 2, 6, 3), '#44533a'), {
    blur: 6,
    sink: { from: 840, to: 1000, colour: '#8f9873', most: 0.5 },
  });
  const lamp = officeLamp(790, 1050, 380);
  p.glow(...lamp.at, 430, mood.glow, 0.75);

  // The table reaches out of the picture towards us.
  const table = path('M-40 1040H1120L1240 1400H-160Z', '#6b5335');
  p.paint(table);
  p.stain(table, (x, y) => {
    // Dividing by a value that grows with y makes the boards run towards a far point: one is 95
    // wide at the back edge and about 160 at 1350. Near a whole number lies a seam, 4 hundredths
    // of a board wide.
    const board = (x - 540) / (0.5 + (y - 1040) / 900) / 190;
    return (Math.abs(board - Math.round(board)) < 0.02 ? 0.4 : 1) * (0.75 + 0.4 * clouds(x / 12, y / 160, 7, 3));
  });
  p.paint('<ellipse cx="400" cy="1216" rx="210" ry="34" fill="#000"/>', { blur: 14, opacity: 0.6 });

  const bucket = 'M196 850L246 1196Q400 1252 554 1196L604 850Z';
  p.paint(path(bucket, '#7c6d48') + stroke('M210 944Q400 1004 590 944M238 1126Q400 1180 562 1126', '#2f3729', 20));
  p.stain(path(bucket, '#000'), x => {
    // The remainder keeps the sign, so left of 400 it is negative and Math.abs is needed. Joints
    // follow every 62 and are about 3 wide, twice that in the middle, where both sides meet.
    const stave = ((x - 400) / 62) % 1;
    return (Math.abs(stave) < 0.05 ? 0.5 : 1) * (0.5 + 0.7 * Math.exp(-(((x - 500) / 130) ** 2)));
  });
  p.lit(690, 960, 430, '#ffd998', { ambient: '#8b9a88', strength: 0.9, flat: 1.1 });
  // A whole sky fits in, with all that flies there.
  p.paint('<ellipse cx="400" cy="850" rx="208" ry="66" fill="#3a3424"/>');
  const water = '<ellipse cx="400" cy="852" rx="190" ry="56" fill="#9db5a6"/>';
  p.shine(water, { strength: 0.75, bloom: 10, halo: 0.14 });
  // The first slope runs from the upper edge of the water at 796 to its lower edge at 908, so the
  // far side is darker; the clouds come on top.
  p.stain(water, (x, y) => 0.35 + 0.5 * ((y - 796) / 112) + 0.75 * clouds(x / 120, y / 26, 9, 3));
  const bird = 'M-34 -13Q-15 -18 0 0Q15 -18 34 -13Q18 -9 7 8Q0 13 -7 8Q-18 -9 -34 -13Z';
  // The third number is the size. Height is multiplied by another 0.6, since the birds lie on a
  // surface seen at a slant.
  p.paint(
    [
      [330, 846, 1],
      [418, 832, 0.7],
      [474, 862, 0.85],
    ]
      .map(([x, y, s]) => group(path(bird, '#26332c'), `translate(${x} ${y}) scale(${s} ${s * 0.6}) rotate(-8)`))
      .join(''),
    { blur: 0.5 },
  );
  p.paint(stroke('M198 846C190 640 610 640 602 846', '#20281d', 11), { blur: 0.5 });

  p.paint(lamp.foot + lamp.shade);
  // The same shading as in bottom, with numbers for this lamp: its shade reaches from 670 to about
  // 830.
  p.stain(lamp.shade, (x, y) => 0.65 + 0.8 * Math.exp(-(((x - 790) / 110) ** 2)) * ((y - 650) / 180));
  p.shine(lamp.light, { strength: 1.7, bloom: 24, halo: 1.1 });
  return p.fog(mood.fog, { at: 1360, depth: 60, thick: 0.25, layer: 3 });
}

/** Two sleeves that lie in the office: what hangs in the well, and who plays at its bottom. */
function lowBucket(scale) {
  const p = shaft('shb_song1', scale, [360, 330, 210]);
  // The rope ends at 318 and the top of the handle's bow lies at 321, so the two strokes meet.
  p.paint(stroke('M360 -10V318', '#0c100b', 7) + stroke('M284 402Q360 240 436 402', '#0c100b', 9), { blur: 0.6 });
  p.shine('<ellipse cx="360" cy="404" rx="74" ry="17" fill="#ffdf9a"/>', { strength: 1.5, bloom: 18, halo: 1.3 });
  // The front comes after the light. Its edge sags to 417 in the middle, so the glowing opening
  // stays visible above it from 387.
  p.paint(
    path('M282 404Q360 430 438 404L416 546Q360 566 304 546Z', '#141a12') +
      stroke('M287 436Q360 462 433 436M299 516Q360 538 421 516', '#2c3626', 7),
    { blur: 0.5 },
  );
  p.dust(MOODS.moss.glow, { count: 70, size: 3, strength: 0.4 });
  return p.fog(MOODS.moss.fog, { at: 730, depth: 110, thick: 0.5 });
}

function brassBand(scale) {
  const p = shaft('shb_song2', scale, [360, 372, 250]);
  // A tuba that looks up at us, and two who wait for their bar.
  const mouth = (x, y, r, tilt) => {
    // Ordered from the outside in, since each smaller ellipse is painted over the larger ones.
    // Each also sits lower, by up to 40 for the big tuba, which gives the funnel its depth.
    const rings = [
      [1, '#6d5526'],
      [0.9, '#a5803a'],
      [0.7, '#7b5c26'],
      [0.46, '#463313'],
      [0.25, '#171007'],
    ];
    return rings
      .map(([part, fill]) => `<ellipse cx="${x}" cy="${y + (1 - part) * r * 0.3}" rx="${r * part}" ry="${r * part * tilt}" fill="${fill}"/>`)
      .join('');
  };
  const horn = (x, y, r) => {
    // Turns multiples of the radius into a point, so one outline serves every size. The pipe ends
    // 2 r below the mouth.
    const at = (dx, dy) => `${x + dx * r} ${y + dy * r}`;
    const side = `C${at(-0.72, 0.95)} ${at(-0.2, 0.85)} ${at(-0.17, 2)}L${at(0.17, 2)}C${at(0.2, 0.85)} ${at(0.72, 0.95)} ${at(0.99, 0.1)}`;
    return path(`M${at(-0.99, 0.1)}${side}Z`, '#4a3814');
  };
  p.paint(horn(128, 560, 72) + horn(606, 548, 66), { blur: 1.6, opacity: 0.9 });
  p.paint(horn(360, 372, 178), { blur: 1 });
  p.paint(mouth(360, 372, 178, 0.62), { blur: 0.8 });
  p.paint(mouth(128, 560, 72, 0.5) + mouth(606, 548, 66, 0.48), { blur: 1.6, opacity: 0.9 });
  // Follows the rim of the big mouth, whose half axes are 178 and 178 * 0.62, about 110. It has to
  // change along with that call.
  p.shine(stroke('M196 329A178 110 0 0 1 470 286', '#ffe2a0', 7), { strength: 1.3, bloom: 12, halo: 1.1 });
  // The pipes reach down to 728, 704 and 680, all below this line, so their cut ends lie under
  // water.
  p.water(640, { tint: '#1f2c1d', deep: 0.5, ripple: 6 });
  return p.fog(MOODS.moss.fog, { at: 700, depth: 90, thick: 0.45 });
}

/**
 * The functions are handed over uncalled and take the scale as their one argument. The name each
 * gives its Picture is also the name of its file here.
 */
export default [
  { file: 'content/media/images/shb_song1.jpg', draw: lowBucket, kilobytes: 70 },
  { file: 'content/media/images/shb_song2.jpg', draw: brassBand, kilobytes: 70 },
  { file: 'content/media/images/shb_festival_closed.jpg', draw: festivalClosed, kilobytes: 160 },
  image('shb_bottom', bottom, PROFILE),
  image('shb_bucket', visit, PROFILE),
];
