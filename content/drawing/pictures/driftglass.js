/** Driftglass: what the people of the coast photograph after the flood. The library's covers stand in shelf.js. */
import { image, portrait, PROFILE } from '../lib/files.js';
import { boards, paper } from '../lib/interior.js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { MOODS, skyOf } from '../lib/scenery.js';
import { group, hill, path, rect, ridgeLine, stroke } from '../lib/shapes.js';

/**
 * The spread must come first so that the four entries below replace the mood's own. Whatever is
 * not replaced, such as the glow colour used in nearly every scene, still comes from the blue
 * mood.
 */
const GLASS = {
  ...MOODS.blue,
  sky: ['#08161a', '#18383e', '#4a7f80', '#97bcb0'],
  fog: '#9dbfb6',
  water: '#12292e',
  near: '#071315',
};

/**
 * The scenes divide their horizon by 1350 to get its share of the height, so this size and those
 * divisions have to change together.
 */
const chat = (name, scale) => new Picture(name, 1080, 1350, scale);

/**
 * Each outline stands on y = 0, is centred on x = 0 and grows upwards into negative y. A translate
 * therefore sets the foot, and a scale leaves the foot where it is.
 */
const BOTTLES = [
  'M-40 0V-150C-40 -184 -16 -190 -16 -218V-270H16V-218C16 -190 40 -184 40 -150V0Z',
  'M-52 0V-104C-52 -140 -18 -146 -18 -168V-206H18V-168C18 -146 52 -140 52 -104V0Z',
  'M-34 0V-196C-34 -224 -14 -226 -14 -250V-306H14V-250C14 -226 34 -224 34 -196V0Z',
  'M-46 0V-120Q-46 -150 -30 -156V-176H30V-156Q46 -150 46 -120V0Z',
];

function table(scale) {
  const p = chat('glz_table', scale);
  const line = 640;
  p.sky(skyOf(GLASS, line / 1350), { cloud: 0.24, size: 420 });
  const light = [640, 800];
  p.glow(640, 660, 620, GLASS.glow, 0.75);
  p.water(line, { tint: GLASS.water, ripple: 6, deep: 0.3 });
  p.fog(GLASS.fog, { at: line + 6, depth: 34, thick: 0.6 });
  // The ridge swings between 884 and 916, so the table top painted later from 956 down never
  // reaches up to its edge.
  p.paint(
    hill(x => 900 + 16 * Math.sin(x / 130), '#14262a'),
    { blur: 3 },
  );
  // Each entry is x, index into BOTTLES, tint and size. The wide gap between 486 and 808 leaves
  // room for the larger bottle at 640.
  const row = [
    [120, 0, '#2f5f5e', 0.92],
    [232, 1, '#3d6f6a', 0.96],
    [350, 3, '#51695a', 1],
    [486, 2, '#2b5561', 1.04],
    [808, 1, '#3d6f6a', 1.02],
    [920, 0, '#45604f', 0.96],
    [1020, 3, '#2f5f5e', 0.94],
  ];
  // The feet stand at 960, four units below the table's upper edge at 956. The table is painted
  // afterwards and covers that overlap, so no gap shows under the glass.
  const bottle = ([x, kind, tint, size]) =>
    group(path(BOTTLES[kind], tint), `translate(${x} 960) scale(${size * 1.18})`);
  p.paint(row.map(bottle).join(''), { opacity: 0.9 });
  // The brightness falls off with distance from x = 640. With the cloud term at zero it is 0.55 +
  // 0.54 = 1.09 at the middle and about 0.69 at x = 1020. The outer brackets are needed because
  // JavaScript rejects a bare minus in front of the base of a power.
  p.stain(
    row.map(bottle).join(''),
    (x, y) => 0.55 + 0.9 * Math.exp(-(((x - 640) / 330) ** 2)) * (0.6 + 0.5 * clouds(x / 7, y / 200, 4, 2)),
  );
  // The one that knows you.
  const own = 'translate(640 960) scale(1.5)';
  // Everything belonging to this bottle is drawn in its own units and placed with the same
  // transform, so glass, light, cork and gleam stay together if it is moved. The light from -138
  // to -42 lands at 753 to 897 in the picture.
  p.paint(group(path(BOTTLES[0], '#6fb7a6'), own), { opacity: 0.75 });
  p.shine(group(rect(-17, -138, 34, 96, '#ffdda0', 8), own), { strength: 1.3, bloom: 24, halo: 1.3 });
  p.paint(group(stroke('M-17 -96H17', '#b06a35', 5) + rect(-14, -276, 28, 26, '#7a5634', 5), own));
  p.paint(group(stroke('M-26 -12V-142', '#e2fff2', 5), own), { blur: 2.5, opacity: 0.7 });
  const top = rect(-20, 956, 1120, 420, '#6d5a45');
  p.paint(top);
  // The remainder draws the gaps between planks: five dark units in every 112, starting at 956,
  // 1068, 1180 and 1292. The 956 repeats the top of the rectangle and has to move with it.
  p.stain(top, (x, y) => ((y - 956) % 112 < 5 ? 0.35 : 1) * (0.62 + 0.5 * clouds(x / 420, y / 7, 5, 3)));
  p.glow(light[0], 1010, 430, GLASS.glow, 0.5, { flat: 2.2 });
  // The lamplight comes last, after bottles and table, with its centre at 640 like the middle
  // bottle.
  return p.lit(640, 930, 640, '#ffe6bd', { ambient: '#6e8486', strength: 0.95 });
}

/** Handwriting that nobody has to read: the picture serves in every language. */
function scribble(x, y, long, seed) {
  // The seed fixes the writing, so the same arguments give the same strokes. An extra draw
  // anywhere in the loops would change everything written after it.
  const chance = random(seed);
  let d = `M${x} ${y}`;
  // The loop has no step of its own: the letters and the gap after each word move the position on.
  // A length of zero leaves only the opening move, which draws nothing.
  for (let at = x; at < x + long;) {
    const word = chance.between(60, 150);
    // A word is cut off at the end of the line, but its last letter is still finished, so the ink
    // can run past the end by less than one letter's width.
    for (let end = Math.min(at + word, x + long); at < end;) {
      const wide = chance.between(11, 20);
      const high = chance() < 0.2 ? 46 : chance.between(16, 25);
      // One arch per letter: the curve climbs to its crest at half the width, and the smooth
      // second half mirrors it back to the baseline. With wide 20 and high 16 the pen rises 16
      // over 10 units, then falls 16 over the next 10, so it stays level with the counter.
      d += `q${wide * 0.2} ${-high} ${wide * 0.5} ${-high}t${wide * 0.5} ${high}`;
      at += wide;
    }
    at += 30;
    // The move lifts the pen across the gap and returns it to the exact baseline. After the last
    // word it stays behind without drawing anything.
    d += `M${at} ${y}`;
  }
  return d;
}

function letter(scale) {
  const p = chat('glz_letter', scale);
  boards(p, { wide: 190, tint: '#5d5244', seed: 14 });
  // The page has its origin at its centre. All ink and damp marks use this same transform, so they
  // tilt with the paper.
  const place = 'translate(540 650) rotate(-4)';
  const sheet =
    'M-370 -500C-200 -512 200 -490 372 -502C366 -200 380 200 368 506C200 494 -180 512 -372 500C-362 200 -378 -200 -370 -500Z';
  // The offset stands to the left of the page's transform and so is applied after the rotation:
  // the shadow falls 20 right and 28 down in the picture, whatever the tilt of the sheet.
  p.paint(group(path(sheet, '#080b0b'), `translate(20 28) ${place}`), { blur: 22, opacity: 0.7 });
  const page = group(path(sheet, '#efe6cc'), place);
  p.paint(page);
  p.stain(page, paper(4, 0.3));
  // It was rolled up for a long time.
  p.stain(page, x => 0.82 + 0.2 * Math.cos((x - 540) / 74));
  const ink = '#23343d';
  const number = (n, y) => path(letters(`${n}.`, { x: -300, y, size: 104, face: 'im-fell-english 400 italic' }).d, ink);
  // One scribble per length in rows, 84 apart. Adding the row number to the seed keeps the rows
  // from repeating each other, so the seeds passed in must leave room for the rows: 3, then 8 and
  // 9, then 15 and 16.
  const lines = (y, seed, rows) =>
    rows.map((long, n) => stroke(scribble(-190, y + n * 84, long, seed + n), ink, 6)).join('');
  p.paint(
    group(
      number(1, -310) + lines(-320, 3, [430]) + number(2, -110) + lines(-120, 8, [470, 250]) + number(3, 190),
      place,
    ),
  );
  // The third number is written sharply with the others above, while its two rows are kept apart
  // so that only they are blurred beyond reading.
  const third = group(lines(180, 15, [460, 330]), place);
  p.paint(third, { blur: 15, opacity: 0.85 });
  p.paint(group('<ellipse cx="50" cy="230" rx="300" ry="110" fill="#6d8b92"/>', place), { blur: 40, opacity: 0.35 });
  // Slightly larger than the patch before it and on the same centre, so it reads as the rim left
  // by dried water.
  p.paint(group('<ellipse cx="50" cy="230" rx="306" ry="118" fill="none" stroke="#8d8763" stroke-width="5"/>', place), {
    blur: 3,
    opacity: 0.45,
  });
  return p.lit(430, 300, 820, '#ffe8c2', { ambient: '#6b7a7c', strength: 1.05 });
}

/**
 * Roughly centred on the origin, so it turns about its middle. The shadow, the green light and the
 * glass itself all use this one outline.
 */
const SHARD =
  'M-250 -60C-262 -160 -160 -214 -30 -206C90 -222 214 -178 246 -74C276 20 214 128 110 168C10 206 -120 190 -190 122C-236 76 -244 10 -250 -60Z';

function shard(scale) {
  const p = chat('glz_glass', scale);
  const ground = rect(0, 0, 1080, 1350, '#5b5a4e');
  p.paint(ground);
  // Two sizes of noise are added: steps of 5 units make the grain, and the broad one makes patches
  // wider than they are high.
  p.stain(ground, (x, y) => 0.5 + 0.5 * clouds(x / 5, y / 5, 3, 2) + 0.4 * clouds(x / 260, y / 120, 6, 3));
  const chance = random(31);
  let pebbles = '';
  for (let i = 0; i < 46; i++) {
    // Position and radius are drawn before the angle further down. Changing the number or order of
    // draws would rearrange all the pebbles that follow.
    const [x, y, r] = [chance.between(0, 1080), chance.between(0, 1350), chance.between(8, 34)];
    pebbles += `<ellipse cx="${x}" cy="${y}" rx="${r * 1.3}" ry="${r}" transform="rotate(${chance.between(-40, 40)} ${x} ${y})" fill="${['#39423f', '#6d6c5f', '#48524c', '#7f7a68'][i % 4]}"/>`;
  }
  p.paint(pebbles, { blur: 1.2 });
  // The light is laid on the ground before the glass and its shadow are painted, whereas the table
  // and the letter receive theirs at the end.
  p.lit(360, 330, 620, '#ffe0ad', { ambient: '#45565a', strength: 1.25 });
  const place = 'translate(540 640) rotate(-12) scale(1.12)';
  // Light falls through it and lies green on the sand.
  p.paint(group(path(SHARD, '#070c0b'), `translate(40 52) ${place}`), { blur: 26, opacity: 0.7 });
  // The scale is applied before the rotation, so the shape is flattened along its own axes and
  // then turned by the same angle as the glass. It lies down and to the right, on the side away
  // from the light at 360, 330.
  p.shine(group(path(SHARD, '#3fae78'), 'translate(690 850) rotate(-12) scale(0.86 0.6)'), {
    strength: 0.3,
    bloom: 34,
    halo: 0.6,
    blur: 30,
  });
  const piece = group(path(SHARD, '#4fbd8d'), place);
  p.paint(piece, { opacity: 0.92 });
  // The brightest point, 620, 730, lies off the middle of the glass, on the side away from the
  // light, where light passing through gathers. Without noise it is 1.3 there and about 1.05 at
  // the centre 540, 640.
  p.stain(
    piece,
    (x, y) =>
      0.55 + 0.75 * Math.exp(-(((x - 620) / 230) ** 2) - ((y - 730) / 170) ** 2) + 0.14 * clouds(x / 6, y / 6, 8, 2),
  );
  p.shine(group('<ellipse cx="60" cy="80" rx="120" ry="58" fill="#b9ffcf"/>', place), {
    strength: 0.42,
    bloom: 20,
    halo: 0.4,
    blur: 34,
  });
  return p.paint(
    group(stroke('M-214 -70C-212 -140 -130 -176 -30 -172C40 -180 110 -166 160 -132', '#eafff3', 12), place),
    { blur: 5, opacity: 0.75 },
  );
}

function lamp(scale) {
  const p = chat('glz_lamp', scale);
  const line = 960;
  const light = [540, 330];
  p.sky(skyOf(GLASS, line / 1350), { cloud: 0.25, size: 440 });
  p.glow(...light, 620, GLASS.glow, 1);
  // Here w is half the width at the eaves. The ridge is 0.66 as wide and lies 0.46 w higher: for w
  // = 190 and y = 966 the roof spans -20 to 360 and tops out near 879.
  const roof = (x, y, w) =>
    path(`M${x - w} ${y}L${x - w * 0.66} ${y - w * 0.46}H${x + w * 0.66}L${x + w} ${y}Z`, '#31545a');
  p.paint(roof(170, 966, 190) + roof(930, 964, 150) + rect(206, 846, 30, 60, '#31545a'), {
    blur: 2.5,
    sink: { from: 860, to: 1010, colour: GLASS.fog, most: 0.7 },
  });
  p.fog(GLASS.fog, { at: line - 20, depth: 40, thick: 0.6 });
  const post =
    'M526 1010V520H554V1010ZM512 520H568V500H512ZM500 470H580L566 500H514ZM476 210H604L540 142ZM488 210L508 470H518L502 210ZM592 210L572 470H562L578 210Z';
  const box = rect(420, 690, 240, 190, '#9a3b2e', 22) + rect(452, 728, 176, 18, '#3a1512', 9);
  const bird = '';
  p.paint(path(post, GLASS.near) + bird);
  p.shine(path('M502 214H578L564 468H516Z', '#ffe0a0'), { strength: 1.35, bloom: 24, halo: 1.1 });
  // Painted after the post, so the box hides the stretch of it between 690 and 880 and seems to
  // hang in front.
  p.paint(box);
  // This rectangle repeats the outer edge of the box, corners included, and must follow it if the
  // box is moved or resized.
  p.stain(
    rect(420, 690, 240, 190, '#000', 22),
    (x, y) => 0.62 + 0.5 * Math.exp(-(((x - 540) / 90) ** 2)) + 0.2 * clouds(x / 30, y / 30, 4, 3),
  );
  p.paint(path(letters('3', { x: 540, y: 850, size: 104, face: 'oswald 500', anchor: 0.5 }).d, '#f6ead0'));
  // The water comes after post and roofs, which reach down to 1010, 966 and 964. All of them pass
  // the line at 960, so they stand in the flood without a gap.
  p.water(line, { tint: GLASS.water, ripple: 8, deep: 0.3 });
  return p.fog(GLASS.fog, { at: line + 16, depth: 34, thick: 0.5, layer: 2 });
}

function house(scale) {
  const p = chat('glz_house', scale);
  const line = 1010;
  p.sky(skyOf(GLASS, line / 1350), { cloud: 0.22, size: 440 });
  p.glow(540, 640, 720, GLASS.glow, 0.95);
  // The corners match those of the frame further down, so the glow fills the glass exactly up to
  // the bars.
  const wall = 'M170 980V520L540 250L910 520V980Z';
  p.shine(path(wall, '#f5c67c'), { strength: 0.72, bloom: 26, halo: 0.6 });
  const chance = random(12);
  let stems = '';
  let leaves = '';
  let fruit = '';
  for (let i = 0; i < 30; i++) {
    const x = chance.between(190, 890);
    // Keeps the doorway free: it runs from 466 to 614, which is 74 either side of the middle, plus
    // 10 for the stems. A skipped try is not repeated, so there can be fewer than 30 plants.
    if (Math.abs(x - 540) < 84) continue;
    const top = 980 - chance.between(190, 440);
    stems += `M${x} 980C${x + 14} 860 ${x - 14} 760 ${x + 6} ${top}`;
    // Leaves follow the stem down from its tip every 44 units and stop short of the ground. Tips
    // lie between 540 and 790, below the eaves at 520.
    for (let y = top; y < 950; y += 44) {
      const side = chance() < 0.5 ? -1 : 1;
      // Multiplying by side mirrors the leaf. The second curve undoes the first, 56 out and 56
      // back, so each leaf closes on the stem's x. A fruit hangs on the opposite side.
      leaves += `M${x} ${y}q${side * 26} -34 ${side * 56} -8q${side * -18} 26 ${side * -56} 8Z`;
      if (chance() < 0.24)
        fruit += `<circle cx="${x - side * 16}" cy="${y + 12}" r="${chance.between(10, 15)}" fill="#b8392a"/>`;
    }
  }
  p.paint(stroke(stems, '#39502f', 6) + path(leaves, '#3f5f37') + fruit, { blur: 1.2, opacity: 0.92 });
  const frame =
    'M170 980V520L540 250L910 520V980M170 520H910M170 750H466M614 750H910M318 980V412M762 980V412M540 250V520M318 412L318 520M466 980V520M614 980V520M466 640H614';
  // The bars go over the plants so that these appear to stand behind glass. The rail at 750 is
  // broken between 466 and 614 for the door.
  p.paint(stroke(frame, '#0c1d20', 13));
  // The door, and what hangs beside it.
  p.paint(
    stroke('M650 640V800', '#0c1d20', 8) +
      path('M626 800C630 768 670 768 674 800L682 826H618Z', '#c79a4c') +
      '<circle cx="594" cy="812" r="10" fill="#0c1d20"/>',
  );
  // The rock rises to 972 and so covers the feet of wall, frame and stems at 980. Its own lower
  // edge at 1070 lies below the water line at 1044.
  const rock = 'M-20 1030L90 990L160 972H920L1000 990L1100 1030V1070H-20Z';
  p.paint(path(rock, GLASS.near) + path('M480 972H600L640 1040H440Z', '#1d3033'));
  p.water(line + 34, { tint: GLASS.water, ripple: 8, deep: 0.35 });
  p.fog(GLASS.fog, { at: line + 44, depth: 30, thick: 0.5, layer: 2 });
  return p.paint(path('M250 1400C340 1270 440 1190 540 1160C640 1190 740 1270 830 1400Z', GLASS.near), { blur: 4 });
}

// Portraits

const SIZE = 640;

/**
 * The callers keep drawing on what this returns, so it depends on glow handing back the picture.
 * The sky takes the full height, as a portrait has no horizon.
 */
function air(name, scale, [x, y], reach = 380) {
  const p = new Picture(name, SIZE, SIZE, scale);
  p.sky(skyOf(GLASS, 1), { cloud: 0.3, size: 260 });
  return p.glow(x, y, reach, GLASS.glow, 0.95);
}

/** A post bag with one letter left in it. */
function bag(scale) {
  const p = air('portrait sol', scale, [330, 210], 420);
  p.paint(stroke('M128 330C150 30 490 30 512 330', '#2b1d14', 30));
  // Strap, letter, sack and flap are painted from back to front. The letter reaches down to about
  // 330 and the sack begins at 300, which is what tucks it in.
  p.paint(
    group(
      rect(-120, -150, 240, 180, '#f2e8cb', 6) + stroke('M-116 -146L0 -50L116 -146', '#a89b78', 9),
      'translate(330 300) rotate(7)',
    ),
  );
  const sack = 'M96 300H544C560 420 560 520 526 586C500 606 140 606 114 586C80 520 80 420 96 300Z';
  p.paint(path(sack, '#8a5a34'));
  p.stain(
    path(sack, '#000'),
    (x, y) => 0.5 + 0.5 * Math.exp(-(((x - 330) / 190) ** 2)) + 0.35 * clouds(x / 26, y / 26, 5, 3),
  );
  const flap = 'M90 292H550C552 380 500 450 320 456C140 450 88 380 90 292Z';
  p.paint(path(flap, '#a06c40'));
  p.stain(
    path(flap, '#000'),
    (x, y) => 0.6 + 0.5 * Math.exp(-(((x - 330) / 170) ** 2)) + 0.25 * clouds(x / 22, y / 22, 9, 3),
  );
  return p.paint(
    stroke('M108 312C116 380 170 430 320 436C470 430 524 380 532 312', '#5d3a20', 5) +
      rect(286, 424, 68, 62, '#d3a85c', 10) +
      rect(306, 442, 28, 28, '#5d3a20', 5),
  );
}

/** A jar full of driftglass with a candle in it. */
function jar(scale) {
  const p = air('portrait wick', scale, [320, 340], 430);
  const chance = random(8);
  const glass =
    'M176 190C150 214 146 236 146 260V530C146 570 166 584 200 584H440C474 584 494 570 494 530V260C494 236 490 214 464 190Z';
  // The thin body of the jar goes behind flame, candle and pieces. Its outline is drawn again from
  // the same path near the end, so that the rim lies in front of them.
  p.paint(path(glass, '#2d5c5d'), { opacity: 0.55 });
  p.shine(path('M320 236C352 290 366 322 348 352C336 372 304 372 292 352C274 322 290 290 320 236Z', '#ffdf9c'), {
    strength: 1.4,
    bloom: 26,
    halo: 1.3,
  });
  p.paint(rect(286, 372, 68, 130, '#e9dcb6', 8) + stroke('M320 372V350', '#33281c', 6));
  const tints = ['#5fc79a', '#3f9bb0', '#a9dcc0', '#e0b45c', '#2f7f78', '#7fc4cf', '#d2654c'];
  let pieces = '';
  // Rows are laid from the bottom up, at about 556, 524, 492 and 460, each partly over the one
  // before. The candle ends at 502, so the upper rows bury its foot.
  for (let row = 0; row < 4; row++)
    for (let i = 0; i < 7; i++) {
      const x = 184 + i * 46 + chance.around(0, 12);
      const y = 556 - row * 32 + chance.around(0, 6);
      pieces += `<ellipse cx="${x}" cy="${y}" rx="${chance.between(22, 32)}" ry="${chance.between(14, 20)}" transform="rotate(${chance.between(-30, 30)} ${x} ${y})" fill="${tints[Math.floor(chance() * tints.length)]}"/>`;
    }
  p.paint(pieces, { blur: 0.7 });
  p.lit(320, 330, 330, '#ffe7bb', { ambient: '#7d9a9a', strength: 0.95 });
  p.paint(
    `<path d="${glass}" fill="none" stroke="#bfe6dc" stroke-width="8"/>` + rect(168, 150, 304, 46, '#a98546', 12),
    { opacity: 0.9 },
  );
  return p.paint(stroke('M178 270V500', '#ecfff8', 10), { blur: 4, opacity: 0.6 });
}

/** A tomato, lit from within the house. */
function tomato(scale) {
  const p = new Picture('portrait linden', SIZE, SIZE, scale);
  p.sky([
    [0, '#2c2a18'],
    [0.5, '#b98743'],
    [1, '#4a4a26'],
  ]);
  p.glow(250, 210, 420, '#ffd08a', 0.7);
  // The stems begin and end outside the 640 square, so no cut ends show.
  p.paint(
    stroke('M320 -10C312 60 330 130 320 236M-20 110C120 90 210 60 320 70M322 60C430 40 540 70 670 40', '#2f4a27', 17),
  );
  const leaf = 'M0 0C40 -70 130 -70 190 -16C150 40 60 50 0 0Z';
  p.paint(
    group(path(leaf, '#3d6434'), 'translate(90 96) rotate(24)') +
      group(path(leaf, '#2f5229'), 'translate(560 60) rotate(150)'),
    { blur: 2 },
  );
  const fruit =
    'M320 214C430 160 540 232 536 366C532 496 430 578 320 572C210 578 108 496 104 366C100 232 210 160 320 214Z';
  p.paint(path(fruit, '#d8412c'));
  // The light sits left of the middle at 260, 320, where the value is 1.27. At the right edge,
  // near 536, 366, it has fallen to about 0.52, which gives the fruit its roundness.
  p.stain(path(fruit, '#000'), (x, y) => 0.42 + 0.85 * Math.exp(-(((x - 260) / 190) ** 2) - ((y - 320) / 170) ** 2));
  p.paint(
    path(
      'M320 226C292 190 236 186 196 214C236 216 262 232 280 256C250 262 226 286 218 318C252 296 284 284 312 270C318 300 336 330 366 344C360 310 356 286 358 266C392 276 424 272 452 252C416 244 392 230 376 216C400 200 410 184 412 166C374 172 344 192 320 226Z',
      '#34572d',
    ),
  );
  return p.paint('<ellipse cx="226" cy="330" rx="30" ry="46" transform="rotate(24 226 330)" fill="#ffe9d6"/>', {
    blur: 13,
    opacity: 0.75,
  });
}

/**
 * The list holds the drawing functions themselves, not finished pictures; each takes a scale when
 * called. The names repeat those given to the pictures inside the functions, so rename both
 * together.
 */
export default [
  image('glz_table', table, PROFILE),
  image('glz_letter', letter),
  image('glz_glass', shard, PROFILE),
  image('glz_lamp', lamp),
  image('glz_house', house),
  portrait('sol', bag),
  portrait('wick', jar),
  portrait('linden', tomato),
];
