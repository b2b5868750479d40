/** What is remembered of two towns: places that are drawn already, cut small, and things photographed for it. */
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { disc, line, oval, TINT, turned } from '../lib/icon.js';
import { photograph } from '../lib/photograph.js';
import { path, rect } from '../lib/shapes.js';

/**
 * The side in pixels of the pictures made by cut; the photographed things take their size from
 * photograph.
 */
const SIZE = 240;

/** A square of a finished picture: its middle and its side, as shares of the width; `light` multiplies red, green and blue. */
const cut =
  (of, x, y, side, light = [1, 1, 1]) =>
  async () => {
    // Resolved from this module and not from the working directory, which leads to content/media.
    // The picture is read from disk when the cut is drawn, so one that another list makes has to
    // exist by then: marrow_lamps and wharf_coffee come from records.js, radio_playlist_lowlights
    // from radio.js.
    const file = fileURLToPath(new URL(`../../media/${of}`, import.meta.url));
    // The width alone is the measure, for the vertical position too. In a picture that is not
    // square, a y of 0.5 is therefore half a width down from the top, not half the height.
    const { width } = await sharp(file).metadata();
    // The middle becomes a left upper corner, in whole pixels as extract wants them. The raven, at
    // 0.5 and 0.45 with a side of 0.86, takes from a picture 1000 wide a square of 860 that starts
    // at 70 and 20. A square that reaches past the edge makes sharp fail, so middle and side have
    // to be changed together.
    const [left, top, wide] = [x - side / 2, y - side / 2, side].map(share => Math.round(share * width));
    // Cut first and shrunk afterwards, so the shares count in pixels of the full picture. Dropping
    // the alpha leaves three channels, which the three factors of light need, and the buffer
    // closes this step before the light is applied.
    const small = await sharp(file)
      .extract({ left, top, width: wide, height: wide })
      .removeAlpha()
      .resize(SIZE, SIZE)
      .png()
      .toBuffer();
    // Each channel is multiplied by its factor and nothing is added. Factors above 1 can run into
    // the upper limit: with 1.7, as in emptyroom, a red of 160 would be 272 and stops at 255.
    return sharp(small).linear(light, [0, 0, 0]);
  };

/**
 * Returns the draw function for a photographed object. The first argument of draw goes unused,
 * while the second has to carry the file, which photograph receives. Most things leave out how,
 * and spreading undefined adds nothing; the phone uses it for its turn.
 */
const thing =
  (on, draw, how) =>
  (_, { file }) =>
    photograph(file, { on, ...how }, draw);

/**
 * An orange flame with a pale core, drawn around a point near its foot: it reaches 20 up and 10
 * down before scaling. At a scale of 0.75 and a height of 6 it runs from -9 to 13.5, which sets it
 * just above a candle that begins at 14.
 */
const flame = (x, y, s) =>
  `<g transform="translate(${x} ${y}) scale(${s})"><path d="M0 10C10 6 8 -8 0 -20C-8 -8 -10 6 0 10Z" fill="#ffb04a"/><path d="M0 9C5 6 4 -2 0 -9C-4 -2 -5 6 0 9Z" fill="#fff0c4"/></g>`;
/**
 * Draws one pumpkin around its middle and hands back what shine returns, so that calls can be
 * nested: the picture with two pumpkins passes the result of the first, smaller one in as the
 * drawing for the second, which then lies in front.
 */
const pumpkin = (t, x, y, s) => {
  // Scales first and moves afterwards, so the numbers below are measured from the pumpkin's own
  // middle.
  const at = content => `<g transform="translate(${x} ${y}) scale(${s})">${content}</g>`;
  // The stem comes before the ribs. It ends at about -25 while the ribs begin at -28, so they
  // cover its lower edge.
  t.solid(at(path('M-4 -26Q-6 -40 6 -44L11 -38Q4 -34 5 -25Z', TINT.moss)), { round: 4 });
  // From the outside to the middle: the pairs at 22 and 11 come first and the lightest rib last,
  // so each rib overlaps the one further out. Another order would turn the body inside out.
  for (const [dx, rx, tint] of [
    [-22, 17, '#c8692c'],
    [22, 17, '#c8692c'],
    [-11, 18, '#d87a35'],
    [11, 18, '#d87a35'],
    [0, 15, '#e58a40'],
  ])
    t.solid(at(oval(dx, 0, rx, 28, tint)), { round: 12, lift: 0.5, gloss: 0.4 });
  // The face is one path of two eyes and a mouth, put on after the ribs because it crosses several
  // of them.
  return t.shine(
    at(
      path(
        'M-24 -4L-14 -18L-6 -4ZM24 -4L14 -18L6 -4ZM-26 6Q0 22 26 6Q20 24 8 23L5 17L0 23L-8 23Q-20 22 -26 6Z',
        '#ffdf8e',
      ),
    ),
    { bloom: 3, halo: 0.5 },
  );
};

/**
 * Each key becomes the name of a file, so renaming one renames its picture. The values are draw
 * functions of two kinds: cut takes a square from a finished picture, thing photographs a drawing
 * whose coordinates run roughly from 0 to 100, with some shapes reaching a little beyond.
 */
const blightmoor = {
  greendoor: thing('plaster', t =>
    t
      .solid(path('M18 104V20Q18 -4 50 -4T82 20V104Z', TINT.cream), { round: 5 })
      .solid(path('M26 104V22Q26 4 50 4T74 22V104Z', '#4f8a5c'), { round: 3, lift: 0 })
      .solid(
        rect(32, 30, 15, 26, '#3f7049', 2) +
          rect(53, 30, 15, 26, '#3f7049', 2) +
          rect(32, 64, 15, 30, '#3f7049', 2) +
          rect(53, 64, 15, 30, '#3f7049', 2),
        { round: 3, high: -0.7, lift: 0 },
      )
      .shine(path('M32 24Q34 10 50 10T68 24Z', '#ffd98a'), { bloom: 3, halo: 0.5, strength: 1 })
      .solid(disc(69.5, 60, 3.4, TINT.gold), { round: 4, gloss: 1, lift: 0.9 }),
  ),
  raven: cut('images/far_bird.jpg', 0.5, 0.45, 0.86, [0.95, 0.8, 1.1]),
  cake: thing('linen', t => {
    // The plate lies lowest and has to come first; it reaches down to 98, so its rim still shows
    // below the cake, which ends at 92.
    t.solid(oval(50, 84, 48, 14, TINT.white), { round: 6 });
    // The arc's radius of 36 is half the width from 14 to 86, so the lower edge is exactly half an
    // oval. Its sweep of 0 makes it bulge downwards.
    t.solid(path('M14 48V80A36 12 0 0 0 86 80V48Z', '#e6b9a6'), { round: 20 });
    t.print(path('M14 62Q50 78 86 62V68Q50 84 14 68Z', TINT.wine));
    // The icing follows the cake's side and the wine band, so its drips hang over them. It is 2
    // wider than the cake on either side.
    t.solid(path('M12 46A38 13 0 0 1 88 46Q89 60 82 58T70 66T58 62T46 70T34 62T22 64T12 46Z', TINT.cream), {
      round: 7,
      gloss: 0.5,
    });
    // The remainder is 0 for the first and the last berry only, which puts those two at 43 and the
    // middle two at 38. The row thus bends like the oval top of the cake.
    t.solid([26, 42, 58, 74].map((x, n) => disc(x, n % 3 ? 38 : 43, 5.5, TINT.red)).join(''), {
      round: 6,
      gloss: 0.9,
      lift: 0.8,
    });
    // The candle stands from 14 to 40. Its foot lies on the icing, so it has to come after it.
    t.solid(rect(47, 14, 6, 26, TINT.lake, 2), { round: 4 });
    return t.shine(flame(50, 6, 0.75), { bloom: 5, halo: 0.9 });
  }),
  painting: cut('images/kst_low_larkmoor.jpg', 0.5, 0.62, 0.88),
  cocktail: thing('night', t =>
    t
      .solid(line('M70 34L88 0', TINT.red, 3), { round: 2 })
      .solid(oval(50, 95, 22, 6, '#bcd8d6'), { round: 5, gloss: 0.9 })
      .solid(rect(47.5, 56, 5, 38, '#bcd8d6', 2), { round: 3, gloss: 0.9 })
      .solid(path('M20 26H80L50 60Z', '#e08a4a'), { round: 12, gloss: 0 })
      .print(path('M20 26H80L70 37H30Z', '#f0b860'), { blur: 2 })
      .glass(path('M10 14H90L52 60H48Z', '#d8ece8'), { round: 6, tint: 0.12 })
      .solid('<circle cx="22" cy="18" r="12" fill="#f0c85a"/>', { round: 3, lift: 0.8 })
      .print(
        '<circle cx="22" cy="18" r="9" fill="#f8e2a0"/>' +
          line('M22 9V27M13 18H31M16 12L28 24M28 12L16 24', '#f0c85a', 1.6),
      ),
  ),
  tophat: thing('boards', t =>
    t
      .solid(oval(50, 82, 48, 14, '#2c3a42'), { round: 6, gloss: 0.7 })
      .solid(path('M22 10Q20 4 50 4T78 10Q72 44 76 80A26 8 0 0 1 24 80Q28 44 22 10Z', '#34454e'), {
        round: 22,
        gloss: 0.8,
      })
      .print(path('M25 60Q50 69 75 60L76 78Q50 88 24 78Z', TINT.wine))
      .solid(oval(50, 10, 28, 7, '#425660'), { round: 4, lift: 0 }),
  ),
  rabbit: thing('felt', t =>
    t
      .solid(path('M36 40C22 24 22 -4 32 -4S46 20 46 38ZM64 40C78 24 78 -4 68 -4S54 20 54 38Z', TINT.white), {
        round: 8,
        gloss: 0,
      })
      .print(path('M37 32C29 20 29 4 33 4S42 20 42 32ZM63 32C71 20 71 4 67 4S58 20 58 32Z', TINT.rose), { blur: 0.8 })
      .solid(path('M20 102C16 78 30 70 50 70S84 78 80 102Z', '#dcd8cc'), { round: 12, gloss: 0 })
      .solid(path('M50 30C74 30 82 46 80 60C78 78 64 84 50 84S22 78 20 60C18 46 26 30 50 30Z', TINT.white), {
        round: 26,
        gloss: 0,
      })
      .solid(disc(36, 54, 5, TINT.night) + disc(64, 54, 5, TINT.night), { round: 5, gloss: 1, lift: 0 })
      .solid(path('M44 62H56L50 69Z', TINT.rose), { round: 3, lift: 0.5 })
      .print(line('M50 69V74M50 74Q44 79 41 74M50 74Q56 79 59 74', '#8c7f74', 2)),
  ),
  camaro: thing('night', t =>
    t
      .solid(rect(10, 74, 20, 22, '#1c2529', 5) + rect(70, 74, 20, 22, '#1c2529', 5), { round: 6 })
      .solid(path('M26 40L34 16Q36 12 42 12H58Q64 12 66 16L74 40Z', '#8c3232'), { round: 6, gloss: 0.8 })
      .print(path('M31 38L37 20Q38 17 42 17H58Q62 17 63 20L69 38Z', '#89b0b4'))
      .solid(path('M4 52Q4 40 20 38H80Q96 40 96 52V76Q96 84 88 84H12Q4 84 4 76Z', '#b23d3a'), { round: 11, gloss: 1 })
      .print(path('M40 38H47V54H40ZM53 38H60V54H53Z', TINT.cream))
      .solid(rect(24, 56, 52, 13, '#1f2b30', 4), { round: 4, high: -0.7, lift: 0 })
      .solid(rect(4, 74, 92, 8, TINT.steel, 4), { round: 4, gloss: 1, lift: 0.8 })
      .shine(disc(16, 61, 8, '#fff0c0') + disc(84, 61, 8, '#fff0c0'), { bloom: 6, halo: 1 }),
  ),
  crystalball: thing('felt', t =>
    t
      .solid(path('M24 86Q26 76 50 76T76 86L82 98H18Z', TINT.brass), { round: 7, gloss: 0.9 })
      .glow(disc(50, 42, 36, '#9fd8e0'), { bloom: 6, strength: 0.5 })
      .solid(disc(50, 42, 40, '#5f8fa6'), { round: 40, gloss: 0.2 })
      .shine(
        '<radialGradient id="orb"><stop offset="0" stop-color="#fff0c8"/><stop offset="0.45" stop-color="#e9b6d0" stop-opacity="0.7"/><stop offset="1" stop-color="#7fb4cc" stop-opacity="0"/></radialGradient><circle cx="52" cy="48" r="31" fill="url(#orb)"/>',
        { halo: 0, strength: 1 },
      )
      .glass(disc(50, 42, 40, '#cfe8ee'), { round: 40, tint: 0.06 }),
  ),
  parkbench: cut('images/far_shore.jpg', 0.42, 0.52, 0.72, [1.15, 0.95, 1]),
  lakehouse: cut('images/kst_roofs.jpg', 0.4, 0.62, 0.56),
  teacup: cut('images/wharf_coffee.jpg', 0.285, 0.43, 0.4),
  bouquet: thing('linen', t => {
    // The stems are laid first, because leaves, flowers and paper all cover their upper part.
    t.solid(line('M50 60L38 100M50 60L48 102M50 60L58 101M50 60L66 96', TINT.moss, 4), { round: 3 });
    t.solid(path('M10 38L50 76L90 38L74 20H26Z', TINT.moss), { round: 8, gloss: 0 });
    // Six petals around a middle, then the heart. With r at 17 the petals sit 10.5 out and measure
    // 7.8 from their own middle, so neighbours overlap and the flower ends at about 18.4. They
    // leave a gap of 2.7 in the centre, which the heart of 6.1 covers. The petals are joined into
    // one shape before solid is called, so they are raised together.
    const bloom = (x, y, r, tint, heart) =>
      t
        .solid(
          Array.from({ length: 6 }, (_, n) => turned(n * 60, disc(x, y - r * 0.62, r * 0.46, tint), x, y)).join(''),
          { round: 6, lift: 1, gloss: 0.2 },
        )
        .solid(disc(x, y, r * 0.36, heart), { round: 4, lift: 0.4 });
    // The two outer flowers lie at the back and the red one in front, since later ones cover
    // earlier ones.
    bloom(24, 28, 17, TINT.lake, TINT.cream);
    bloom(76, 28, 17, TINT.plum, TINT.gold);
    bloom(50, 16, 18, TINT.gold, TINT.bark);
    bloom(38, 44, 17, TINT.white, TINT.gold);
    bloom(64, 44, 18, TINT.red, TINT.gold);
    // The paper goes over the lower flowers and the stems, which come out again below 84. The
    // ribbon follows, since it holds the paper together.
    t.solid(path('M22 52L50 66L78 52L58 84H42Z', TINT.paper), { round: 7, lift: 1.2 });
    return t.solid(path('M41 76H59V84H41Z', TINT.wine), { round: 4, lift: 0.6 });
  }),
  nursinghome: cut('images/spinoff_cover_hu1.jpg', 0.5, 0.52, 0.66, [1.25, 1.2, 1.1]),
  office: cut('images/shb_office.jpg', 0.5, 0.68, 0.9),
  bakery: cut('images/mwr_bakery.jpg', 0.5, 0.52, 0.82),
  darkhouse: cut('images/radio_playlist_lowlights.jpg', 0.62, 0.42, 0.62, [1.4, 1.4, 1.3]),
  sign: cut('images/mwr_town_sign.jpg', 0.5, 0.47, 0.78),
  pumpkins: thing('night', t => pumpkin(pumpkin(t, 28, 44, 0.7), 62, 62, 1.02)),
  contract: cut('images/glz_letter.jpg', 0.48, 0.5, 0.8),
  lasertag: thing('night', t =>
    t
      .shine(turned(-18, rect(-14, 27, 30, 5, '#ff8ac4', 2.5)), { bloom: 6, halo: 1.3 })
      .solid(turned(-18, path('M64 38H82L90 84Q90 90 84 90H74Q69 90 68 84Z', TINT.ink)), { round: 7, gloss: 0.6 })
      .solid(turned(-18, path('M18 22H34L38 16H84Q94 16 94 26V38Q94 46 84 46H40L34 38H18Z', TINT.steel)), {
        round: 9,
        gloss: 0.9,
      })
      .solid(turned(-18, rect(44, 24, 36, 8, '#34525c', 4)), { round: 4, lift: 0 })
      .shine(turned(-18, [49, 57, 65, 73].map(x => disc(x, 28, 2.8, '#7fe6da')).join('')), { bloom: 2.5, halo: 0.8 })
      .solid(turned(-18, line('M50 47Q50 58 62 58', TINT.steel, 4)), { round: 3, gloss: 0.9 }),
  ),
  concert: cut('contacts/av_grunge_maxwell.jpg', 0.5, 0.5, 0.96),
  theater: thing('night', t =>
    t
      .shine(
        '<linearGradient id="spot" x1="0.5" y1="0" x2="0.5" y2="1"><stop offset="0" stop-color="#fff0c4" stop-opacity="0.85"/><stop offset="1" stop-color="#ffcf7a" stop-opacity="0.25"/></linearGradient><path d="M44 -8H56L78 92H22Z" fill="url(#spot)"/>',
        { halo: 0, strength: 1 },
      )
      .shine(oval(50, 90, 28, 7, '#ffe2a2'), { bloom: 4, halo: 0.4, strength: 1 })
      .solid(path('M-10 -10H38C36 40 22 62 6 74L10 110H-10ZM110 -10H62C64 40 78 62 94 74L90 110H110Z', '#a83f40'), {
        round: 8,
        gloss: 0.2,
        lift: 2,
      })
      .print(
        line('M4 -8V66M15 -8Q16 40 8 66M26 -8Q24 40 14 62M96 -8V66M85 -8Q84 40 92 66M74 -8Q76 40 86 62', '#74282e', 3),
        { blur: 0.8 },
      )
      .solid(path('M-10 -10H110V8Q95 20 80 9Q65 20 50 9Q35 20 20 9Q5 20 -10 8Z', '#bd4c48'), { round: 7, lift: 2 })
      .print(line('M-10 8Q5 20 20 9Q35 20 50 9Q65 20 80 9Q95 20 110 8', TINT.gold, 3)),
  ),
  emptyroom: cut('wallpapers/hu1_corridor.jpg', 0.6, 0.48, 0.78, [1.7, 1.6, 1.6]),
  demolished: thing('plaster', t => {
    // The wall with its broken upper edge. Joints, window and fallen stones are laid on it in that
    // order.
    t.solid(path('M8 96V30L18 34L22 12L36 18L40 6L54 14V40L66 44L70 62L84 66L90 96Z', '#b0705a'), { round: 4 });
    let joints = '';
    // Courses are 10 high, from 14 to 94, and row counts along to shift every second one.
    for (let y = 14, row = 0; y < 96; y += 10, row++) {
      joints += `M8 ${y}H90`;
      // Upright joints are 18 apart. Even rows begin at 12 and odd rows at 21, half a stone
      // further, so no joint stands directly on the one below.
      for (let x = 12 + (row % 2) * 9; x < 90; x += 18) joints += `M${x} ${y}V${y + 10}`;
    }
    t.print(line(joints, '#7f4e40', 1.8));
    // The opening is laid over the joints, so no brickwork shows in it, and its cross is printed
    // last.
    t.solid(rect(24, 42, 20, 26, '#2c3a3e'), { round: 4, high: -0.8, lift: 0 }).print(
      line('M34 42V68M24 55H44', TINT.cream, 2.6),
    );
    // For each stone its middle and its turn in degrees.
    const stones = [
      [10, 94, -12],
      [30, 97, 8],
      [52, 95, -20],
      [74, 97, 14],
      [92, 92, 30],
      [62, 86, 24],
      [84, 82, -10],
      [20, 86, 20],
    ];
    // Each stone is 20 by 10, set around its middle and turned about that same point, so changing
    // the angle does not move it. They come last and lie in front of the foot of the wall.
    return t.solid(stones.map(([x, y, a]) => turned(a, rect(x - 10, y - 5, 20, 10, '#c4836a', 2), x, y)).join(''), {
      round: 4,
      lift: 1,
    });
  }),
};

/**
 * Works like the table above. Two of its cuts rest on records.js: litwindow takes its square from
 * marrow_lamps, and cups takes a wide one from wharf_coffee, where the teacup of the other town
 * frames only the first cup.
 */
const sallowreach = {
  lakefog: cut('images/mwr_lake_two.jpg', 0.5, 0.5, 1),
  litwindow: cut('images/marrow_lamps.jpg', 0.5, 0.52, 0.78),
  sneakers: thing('boards', t => {
    // One shoe, measured from a corner near its heel. Its outline ends at 50, so the first, moved
    // up by 2, ends at 48, about where the second begins.
    const shoe = (x, y, tint) => {
      const at = content => `<g transform="translate(${x} ${y})">${content}</g>`;
      t.solid(at(path('M2 12Q4 2 14 4Q22 8 30 2Q36 -2 40 4L52 18Q60 23 74 25Q82 28 82 38V42H0Q-2 26 2 12Z', tint)), {
        round: 12,
        gloss: 0.3,
      });
      // The sole starts at 38 while the upper part reaches down to 42, so the seam between them
      // stays hidden.
      t.solid(at(path('M-2 38H84Q86 50 78 50H6Q-2 50 -2 38Z', TINT.white)), { round: 5, lift: 0.5 });
      t.solid(at(path('M62 23Q80 24 82 39H60Q56 30 62 23Z', TINT.white)), { round: 6, lift: 0.3 });
      return t
        .solid(at(line('M36 10L46 4M42 17L52 10M49 23L58 16', TINT.cream, 3.2)), { round: 2, lift: 0.6 })
        .print(at(line('M8 30Q24 32 34 16', TINT.cream, 3.6)));
    };
    shoe(14, -2, '#b5514a');
    return shoe(0, 48, '#c65c52');
  }),
  earplugs: thing('felt', t => {
    // One plug around its own middle. It is turned before it is moved, so the angle tips it
    // without shifting it.
    const plug = (x, y, turn) => {
      const at = content => `<g transform="translate(${x} ${y}) rotate(${turn})">${content}</g>`;
      t.solid(at(path('M-15 26V-10Q-13 -32 0 -32T15 -10V26Q15 32 0 32T-15 26Z', '#e9a04a')), { round: 14, gloss: 0.1 });
      return t.solid(at(oval(0, 26, 15, 6, '#f3ba6c')), { round: 3, lift: 0, gloss: 0 });
    };
    // The cord comes first, so the plugs lie over it where they meet.
    t.solid(line('M26 70C30 110 60 96 56 84C52 72 80 98 76 66', TINT.lake, 3.6), { round: 3 });
    plug(28, 36, -22);
    return plug(72, 34, 20);
  }),
  locker: thing('tiles', t => {
    t.solid(rect(6, -2, 88, 104, '#4a6f78', 3), { round: 4 });
    // Two doors, each 38 wide, from 10 to 48 and from 52 to 90, which leaves a gap of 4 with the
    // cabinet showing through.
    for (const [x, tint] of [
      [10, '#6b97a0'],
      [52, '#6b97a0'],
    ]) {
      t.solid(rect(x, 3, 38, 94, tint, 3), { round: 4, gloss: 0.5, lift: 0.5 });
      // The slits are 20 wide and begin 9 inside the door, which leaves 9 on the other side as
      // well.
      t.print(line([13, 20, 27].map(y => `M${x + 9} ${y}H${x + 29}`).join(''), '#35545c', 3.4));
      t.solid(rect(x + 28, 48, 5, 14, TINT.steel, 2), { round: 3, gloss: 1, lift: 0.6 });
    }
    // The lock hangs from the right handle: that one spans 80 to 85 and ends at 62, so 82.5 is its
    // middle and the lock begins at 62.5. It has to move along if the door does.
    t.solid(disc(82.5, 68, 5.5, TINT.gold), { round: 5, gloss: 1, lift: 1 });
    // Note and writing are turned by the same angle about the same point, which keeps the lines
    // straight on the paper.
    return t
      .solid(turned(-8, rect(15, 44, 17, 20, '#f0cf67')), { round: 2, lift: 0.6 })
      .print(turned(-8, line('M19 51H28M19 57H26', '#8f6c24', 2)));
  }),
  computer: thing('night', t =>
    t
      .solid(path('M36 70H64L68 86H32Z', '#b8ae94'), { round: 5 })
      .solid(rect(6, 0, 88, 72, '#d6cbb0', 8), { round: 8, gloss: 0.4 })
      .shine(rect(15, 8, 70, 50, '#1f4a4a', 5), { halo: 0, strength: 1 })
      .shine(
        [
          [22, 17, 34],
          [22, 27, 50],
          [22, 37, 24],
          [22, 47, 8],
        ]
          .map(([x, y, w]) => rect(x, y, w, 4.5, '#9df0c8', 2))
          .join(''),
        { bloom: 3, halo: 0.9, strength: 1 },
      )
      .solid(disc(82, 65, 2.6, TINT.red), { round: 2, lift: 0.3 })
      .solid(path('M12 84H88L96 98Q97 102 92 102H8Q3 102 4 98Z', '#d6cbb0'), { round: 4, lift: 1 })
      .print(line('M16 89H84M13 95H87', '#8f8670', 3, 'stroke-dasharray="4 5"')),
  ),
  busseat: cut('images/mwr_goose_three.jpg', 0.31, 0.69, 0.6),
  lakebook: cut('images/kst_logbook.jpg', 0.5, 0.6, 0.92),
  tray: thing('linen', t =>
    t
      .solid(rect(-2, 14, 104, 74, '#b8694c', 12), { round: 6 })
      .solid(rect(4, 20, 92, 62, '#cc7d5c', 8), { round: 4, high: -0.6, lift: 0 })
      .solid(disc(36, 51, 25, TINT.white), { round: 6, lift: 1 })
      .solid(path('M20 50Q20 36 36 36T52 50Q50 62 36 62T20 50Z', TINT.gold), { round: 9, lift: 0.8 })
      .solid(disc(30, 60, 5, TINT.leaf) + disc(38, 63, 5, TINT.leaf) + disc(46, 59, 5, TINT.leaf), {
        round: 5,
        lift: 0.6,
      })
      .solid(disc(79, 38, 13, TINT.lake), { round: 4, gloss: 0.6, lift: 1.6 })
      .print(disc(79, 38, 9, '#7a4a2c'))
      .solid(line('M72 60V78M84 60V78', TINT.steel, 3.6) + rect(69.5, 57, 5, 9, TINT.steel, 2), { round: 2, gloss: 1 }),
  ),
  gravestone: cut('images/gridreset_cam_ha3_3.jpg', 0.45, 0.56, 0.86, [0.95, 1.15, 1.2]),
  candles: thing('night', t => {
    // For each candle its middle, the height of its top and its width. The bodies all stand on 94.
    for (const [x, top, w] of [
      [20, 44, 17],
      [50, 20, 20],
      [80, 56, 17],
    ]) {
      t.solid(path(`M${x - w / 2} ${top}H${x + w / 2}V94H${x - w / 2}Z`, '#efdcb6'), { round: 10, gloss: 0.3 });
      // Melted wax over the rim, 1 wider than the candle on either side, with the longest drip on
      // the left. Its numbers hang on top and w, so it fits each of the three.
      t.solid(
        path(
          `M${x - w / 2 - 1} ${top + 1}Q${x} ${top - 6} ${x + w / 2 + 1} ${top + 1}V${top + 12}Q${x + w / 3} ${top + 18} ${x + w / 4} ${top + 8}Q${x} ${top + 14} ${x - w / 4} ${top + 8}Q${x - w / 2} ${top + 30} ${x - w / 2 - 1} ${top + 12}Z`,
          '#fbeed0',
        ),
        { round: 5, lift: 0.5 },
      );
      // At this scale the flame reaches 8 down, so it ends 4 above the candle's top, just clear of
      // the wax, which rises to about 2.5 above it.
      t.shine(flame(x, top - 12, 0.8), { bloom: 6, halo: 1.1 });
    }
    // The dish comes last and begins at 89, so it covers the feet of the candles.
    return t.solid(oval(50, 96, 50, 7, TINT.brass), { round: 5, gloss: 0.9 });
  }),
  smoke: cut('contacts/ilka.jpg', 0.42, 0.36, 0.7),
  wardrobe: thing('plaster', t => {
    // The feet reach to 104 and the body ends at 96, so the body covers where they begin.
    t.solid(rect(12, 94, 10, 10, TINT.bark, 2) + rect(78, 94, 10, 10, TINT.bark, 2), { round: 4 });
    t.solid(rect(6, 2, 88, 94, '#8a5a3a', 4), { round: 5 });
    t.solid(rect(0, -5, 100, 11, '#9d6a46', 4), { round: 4, lift: 1 });
    // The dark inside fills the whole front. The closed door then covers its right half, and what
    // stays dark from 12 to 52 is the open part.
    t.print(rect(12, 10, 76, 80, '#1f2a2d'));
    t.solid(rect(52, 10, 36, 80, '#a9754a', 2), { round: 4, lift: 0 }).solid(
      rect(58, 17, 24, 30, '#94633e', 2) + rect(58, 54, 24, 30, '#94633e', 2),
      { round: 3, high: -0.7, lift: 0 },
    );
    // The clothes hang between 17 and 50, inside the open half. The second overlaps the first and
    // has to follow it.
    t.solid(path('M17 22L28 16L39 22L37 62H19Z', TINT.wine), { round: 6 }).solid(
      path('M32 24L42 18L50 24L49 70H35Z', TINT.teal),
      { round: 6, lift: 0.8 },
    );
    // The open door, seen almost from its edge: 80 high at the hinge and 94 at the near side,
    // which makes it seem to swing forward.
    t.solid(path('M12 10L2 4V98L12 90Z', '#b98356'), { round: 3, lift: 1 });
    return t.solid(disc(56, 51, 3, TINT.gold), { round: 3, gloss: 1 });
  }),
  police: thing('night', t =>
    t
      .solid(rect(8, 74, 84, 20, '#2a3a41', 6), { round: 7, gloss: 0.7 })
      .solid(rect(40, 66, 20, 12, TINT.steel, 3), { round: 4, gloss: 0.9 })
      .glow(path('M14 72V48Q14 26 40 26V72Z', '#6fb0ff'), { bloom: 9, strength: 0.9 })
      .glow(path('M60 72V26Q86 26 86 48V72Z', '#ff7a6a'), { bloom: 9, strength: 0.7 })
      .solid(path('M14 74V46Q14 24 42 24V74Z', '#4f8fe0'), { round: 14, gloss: 1 })
      .solid(path('M58 74V24Q86 24 86 46V74Z', '#d2483f'), { round: 14, gloss: 1 })
      .shine(oval(29, 52, 7, 11, '#d6ecff') + oval(71, 52, 7, 11, '#ffd2c0'), { bloom: 4, halo: 1 }),
  ),
  paint: thing('boards', t =>
    t
      .solid('<path d="M16 30C16 -10 84 -10 84 30" fill="none" stroke="#aebdbe" stroke-width="4"/>', {
        round: 3,
        gloss: 1,
      })
      .solid(path('M12 28H88V90A38 10 0 0 1 12 90Z', TINT.steel), { round: 24, gloss: 0.9 })
      .print(path('M12 44H88V80Q50 92 12 80Z', TINT.cream))
      .solid(oval(50, 28, 39, 12, '#c8d3d1'), { round: 4, lift: 0.5, gloss: 0.9 })
      .solid(oval(50, 29, 34, 9, '#3f8f8a'), { round: 4, lift: 0, gloss: 0.7 })
      .solid(
        path(
          'M20 34Q38 42 58 39V62Q58 70 52 70T46 62V52Q46 46 41 46T36 54V76Q36 83 30 83T24 76V46Q20 42 20 34Z',
          '#4aa09a',
        ),
        { round: 6, lift: 0.8, gloss: 0.9 },
      ),
  ),
  cups: cut('images/wharf_coffee.jpg', 0.5, 0.62, 0.74),
  phone: thing(
    'boards',
    t => {
      // The aerial comes before the body, which begins at 0 and covers its lower end.
      t.solid(rect(62, -8, 8, 20, '#2f4349', 4), { round: 4, gloss: 0.6 });
      t.solid(rect(24, 0, 52, 102, '#5f8790', 13), { round: 12, gloss: 0.7 });
      t.shine(rect(31, 12, 38, 30, '#d5e6a6', 4), { bloom: 4, halo: 0.5, strength: 1 });
      t.print(line('M36 20H56M36 27H62M36 34H48', '#3f5a3a', 3));
      // Four rows of three keys, each 10 by 7 and set around its middle. The outer columns run
      // from 31 to 69, exactly the width of the screen. flatMap puts the rows into one flat list,
      // so that they can be joined into a single shape.
      const keys = [52, 63, 74, 85].flatMap(y => [36, 50, 64].map(x => rect(x - 5, y - 3.5, 10, 7, TINT.cream, 3)));
      return t.solid(keys.join(''), { round: 3, lift: 0.7 });
    },
    { turn: 12 },
  ),
  bike: cut('images/kst_pier_morning.jpg', 0.64, 0.79, 0.42),
  bonfire: thing('night', t =>
    t
      .solid(turned(14, rect(6, 78, 88, 13, TINT.bark, 6)) + turned(-14, rect(6, 78, 88, 13, '#8a5a3a', 6)), {
        round: 7,
      })
      .glow(path('M18 78Q10 40 50 0Q90 40 82 78Z', '#ff9d45'), { bloom: 9, strength: 0.7 })
      .shine(
        path('M50 -4C54 16 82 26 80 56C78 76 66 84 50 84S22 76 20 56C20 42 30 38 32 24C40 28 46 14 50 -4Z', '#f08a3a'),
        { halo: 0, strength: 1 },
      )
      .shine(
        path('M52 22C54 36 70 42 68 60C66 76 60 82 50 82S34 76 33 62C33 52 42 48 42 38C48 40 50 32 52 22Z', '#ffc35a'),
        { halo: 0, strength: 1 },
      )
      .shine(path('M51 48C53 56 60 60 59 68C58 78 54 81 50 81S41 77 41 69C41 62 49 58 51 48Z', '#fff2cc'), {
        halo: 0,
        strength: 1,
      }),
  ),
  hood: cut('contacts/mara.jpg', 0.44, 0.4, 0.76),
};

/**
 * Turns a table into entries of the list. The draw function is handed on as it is and not wrapped,
 * so a thing still receives the second argument with the file. The town is part of the path, so
 * both tables may use the same key.
 */
const photos = (town, table) =>
  Object.entries(table).map(([name, photo]) => ({
    file: `src/assets/img/minigames/${town}/recall/${name}.webp`,
    draw: photo,
  }));

export default [...photos('blightmoor', blightmoor), ...photos('sallowreach', sallowreach)];
