/** Badges: each a small place or thing under glass, in a ring of brass. At 64 pixels one light and one shape remain. */
import sharp from 'sharp';
import { candle } from '../lib/interior.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { MOODS } from '../lib/scenery.js';
import { birds, firs, group, hill, lampHouse, path, rect, stroke, walker } from '../lib/shapes.js';

/**
 * The unit of all scenes and of the ring. Many numbers below, such as the 240 of the middle and
 * the 480 of the mirrored halves, are written out for this size, so another value here would not
 * move them.
 */
const SIZE = 480;
const MIDDLE = SIZE / 2;

/**
 * Each metal in the order in which mount() takes it apart: light, middle, dark, gleam.
 */
const RINGS = {
  brass: ['#f4d796', '#c18f41', '#6b4517', '#fff1c9'],
  moss: ['#d9d79a', '#8f9a52', '#3d4a22', '#f4f6cf'],
};

const disc = (x, y, r, fill, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`;

/** Fog that is brightest where the light is. */
function air(p, m, [x, y], { reach = 250, strength = 0.95, from = 0 } = {}) {
  // Lays the ground of a scene, so a scene calls it, or p.sky() itself, before it paints. `from`
  // picks the two upper colours while the lowest stays sky[2]: with 1 the sky would be one colour
  // from 0.55 down.
  p.sky(
    [
      [0, m.sky[from]],
      [0.55, m.sky[from + 1]],
      [1, m.sky[2]],
    ],
    { cloud: 0.3, size: 220, stretch: 1.6 },
  );
  return p.glow(x, y, reach, m.glow, strength);
}

/** Far woods in the fog. */
function woods(p, m, y, seed) {
  // Trees and ground share this line, so the firs stand on it. It swings 14 either way, about once
  // across the badge: y 330 runs between 316 and 344. `seed` shifts the swell as well as the
  // trees.
  const line = x => y + 14 * Math.sin(x / 70 + seed);
  p.paint(path(firs(line, { to: 520, height: 92, gap: 0.26, seed }), m.far) + hill(line, m.far, { width: SIZE }), {
    blur: 2.4,
  });
  return p.fog(m.fog, { at: y + 30, depth: 46, thick: 0.75 });
}

/**
 * The keys become the file names of the badges. Each scene gets a new picture and the mood's
 * colours, and must return the picture, because mount() develops what comes back.
 */
const KESTRINE = {
  ach_music(p, m) {
    air(p, m, [300, 190], { reach: 260 });
    const horn = 'M196 330C196 268 214 240 244 214L190 118C262 66 372 108 392 214L286 252C262 262 238 288 232 330Z';
    p.paint(path(horn, m.near) + rect(128, 326, 190, 58, m.near, 10) + rect(112, 380, 222, 16, m.near, 6));
    // The upper edge is the same curve as in `horn`, from 190 118 to 392 214, so the light reaches
    // exactly to the rim. Whoever bends one has to bend the other.
    p.shine(path('M190 118C262 66 372 108 392 214C330 236 216 186 190 118Z', '#ffbf63'), {
      strength: 0.95,
      bloom: 16,
      halo: 0.8,
    });
    p.paint(path('M252 152C290 136 330 160 340 196C306 202 264 184 252 152Z', '#7c4a1c'), { blur: 7, opacity: 0.85 });
    return p.paint(stroke('M318 352H352V332', m.near, 9));
  },
  ach_settings(p, m) {
    air(p, m, [240, 226], { reach: 300 });
    p.paint(stroke('M240 -10V112', m.near, 7) + rect(212, 104, 56, 58, m.near, 9));
    p.shine(path('M214 160H266C268 196 316 210 316 262A76 76 0 0 1 164 262C164 210 212 196 214 160Z', m.lamp), {
      strength: 0.85,
      bloom: 20,
      halo: 0.8,
    });
    // The filament goes on after the bulb's light, or the bulb would cover it.
    p.paint(stroke('M228 168L222 250L236 232L240 254L244 232L258 250L252 168', '#9a5a1c', 6), { blur: 1 });
    return p.paint(stroke('M330 -10V300', m.near, 4) + disc(330, 314, 14, m.near));
  },
  ach_goodnight(p, m) {
    air(p, m, [240, 220], { reach: 280, strength: 0.8 });
    woods(p, m, 330, 4);
    // Case, screen and signs are drawn round their own zero and share one transform: turned by -6
    // degrees first, then moved to 240 246. They stay aligned only while the three copies of it
    // are equal.
    p.paint(group(rect(-78, -140, 156, 290, m.near, 26), 'translate(240 246) rotate(-6)'));
    p.shine(group(rect(-60, -112, 120, 208, m.lamp, 10), 'translate(240 246) rotate(-6)'), {
      strength: 0.9,
      bloom: 20,
      halo: 0.7,
    });
    return p.paint(
      group(
        path('M8 -84A46 46 0 1 0 40 -12A38 38 0 1 1 8 -84Z', '#7a4a1a') +
          path('M-40 36H28Q38 36 38 46V58Q38 68 28 68H-22L-38 80V68Q-50 66 -50 56V46Q-50 36 -40 36Z', '#7a4a1a'),
        'translate(240 246) rotate(-6)',
      ),
    );
  },
  ach_photos(p, m) {
    air(p, m, [240, 220], { reach: 280, strength: 0.75 });
    const print = (turn, tint) => group(rect(-112, -128, 224, 262, tint, 5), `translate(240 240) rotate(${turn})`);
    p.paint(print(12, '#8b968c'), { blur: 0.8 });
    p.paint(print(-7, '#e9e3d0'));
    // The same turn as the upper print, so that sky, hill and house lie straight in its window.
    // The hill keeps to the window's sides, -94 and 94, and ends at its lower edge, -110 + 182 =
    // 72. The glow is round and needs no turn.
    const place = 'translate(240 240) rotate(-7)';
    p.paint(group(rect(-94, -110, 188, 182, m.sky[1]), place));
    p.glow(238, 190, 110, m.glow, 0.8);
    p.paint(group(path('M-94 26Q-30 -22 10 -14T94 20V72H-94Z', m.near), place));
    const house = lampHouse(0, -6, 74, m.near);
    p.paint(group(house.body, place));
    return p.shine(group(house.lamp(m.lamp), place), { strength: 1.6, bloom: 10, halo: 1.3 });
  },
  ach_theme(p, m) {
    p.sky(
      [
        [0, m.land],
        [1, m.near],
      ],
      { cloud: 0.15 },
    );
    p.shine(rect(132, 96, 216, 268, m.lamp, 4), { strength: 0.85, bloom: 26, halo: 0.8 });
    p.paint(rect(235, 96, 10, 268, m.near) + rect(132, 214, 216, 9, m.near));
    // The left curtain ends at 246. Mirrored, x becomes 480 - x, so the right one begins at 234,
    // and the two overlap by 12 in the middle instead of leaving a slit.
    const left = 'M118 86H246C240 190 200 232 150 256C176 300 178 340 176 384H118Z';
    const curtain = path(left, '#a34f34') + group(path(left, '#a34f34'), 'translate(480 0) scale(-1 1)');
    p.paint(curtain);
    // The folds: the factor swings between 0.62 and 1.12, with one fold about every 41 units,
    // which is 13 times pi.
    p.stain(curtain, x => 0.62 + 0.5 * Math.abs(Math.sin(x / 13)));
    return p.paint(rect(98, 76, 284, 14, m.near, 7) + rect(116, 362, 248, 20, m.near, 4));
  },
  ach_skip(p, m) {
    air(p, m, [240, 250], { reach: 280 });
    const glass =
      'M158 106H322C322 186 262 206 256 240C262 274 322 294 322 374H158C158 294 218 274 224 240C218 206 158 186 158 106Z';
    p.paint(path(glass, '#cfdcd4'), { opacity: 0.34 });
    p.shine(path('M178 152H302C288 190 254 206 246 238H234C226 206 192 190 178 152Z', '#ffbe5e'), {
      strength: 0.95,
      bloom: 12,
      halo: 0.8,
    });
    // The falling sand starts at 236, two units above the point where the upper sand ends, so the
    // thread does not break. It runs into the heap at 330.
    p.shine(path('M237 236H243V330L292 368H188L237 330Z', '#ffcf80'), { strength: 1, bloom: 12, halo: 0.8 });
    return p.paint(
      rect(136, 84, 208, 24, m.near, 9) +
        rect(136, 372, 208, 24, m.near, 9) +
        stroke('M150 100V380M330 100V380', m.near, 9),
    );
  },
  ach_count(p, m) {
    // Made first, although it is painted further down, because the air needs to know where its
    // light is.
    const house = lampHouse(240, 344, 212, m.near);
    air(p, m, house.light, { reach: 260, strength: 1.05 });
    woods(p, m, 330, 9);
    // Both beams run 20 units beyond the sides, so their blurred ends fall outside the picture.
    // Their start at 240 168 is written by hand and does not follow `house.light` when the house
    // is moved.
    p.paint(path('M240 168L-20 92V206ZM240 168L500 92V206Z', m.glow), { blur: 16, opacity: 0.42 });
    p.paint(hill(x => 352 + ((x - 240) / 30) ** 2, m.near, { width: SIZE }) + house.body);
    p.shine(house.lamp(m.lamp), { strength: 1.7, bloom: 16, halo: 1.2 });
    return p.paint(house.bars);
  },
  ach_number(p, m) {
    air(p, m, [240, 240], { reach: 300, from: 0 });
    const card = 'M136 118Q136 94 160 94H280L344 160V362Q344 386 320 386H160Q136 386 136 362Z';
    p.shine(path(card, m.lamp), { strength: 0.8, bloom: 20, halo: 0.9 });
    // A slightly smaller dark card over the lit one leaves a bright rim. The left edge goes from
    // 136 to 8 + 0.967 * 136 = 139.5 and the right from 344 to 340.6, so about 3.5 units stay lit
    // at the sides and nearly 5 above and below.
    p.paint(group(path(card, '#10191b'), 'translate(8 8) scale(0.967)'));
    const pads =
      `<rect x="178" y="212" width="124" height="128" rx="18" fill="#c88d3d" fill-opacity="0.3" stroke="#ffce85" stroke-width="9"/>` +
      stroke('M178 254H218M178 298H218M302 254H262M302 298H262M218 226V326M262 226V326', '#ffce85', 8);
    return p.shine(pads, { strength: 0.9, bloom: 8, halo: 0.6 });
  },
  ach_account(p, m) {
    air(p, m, [240, 210], { reach: 280 });
    p.paint(rect(96, 146, 288, 196, m.near, 26) + path('M96 190Q96 110 176 110H304Q384 110 384 190Z', m.near));
    p.paint(rect(226, 336, 28, 120, m.near));
    // The slot spans 178 to 198. The letter, painted later, ends at 184 + 8 = 192 before its
    // slight tilt, inside the slot, so it seems to stick out of it.
    p.shine(rect(146, 178, 188, 20, m.lamp, 10), { strength: 1.1, bloom: 12, halo: 0.9 });
    p.paint(rect(172, 246, 136, 52, '#c9a15a', 5));
    p.paint(stroke('M190 274C204 256 206 290 218 272S236 262 244 276S264 264 288 272', '#3a2912', 5));
    // The letter that has just come.
    return p.paint(
      group(
        rect(-62, -62, 124, 70, '#efe6cf', 4) + stroke('M-60 -60L0 -22L60 -60', '#a99d80', 4),
        'translate(244 184) rotate(4)',
      ),
    );
  },
  ach_volume(p, m) {
    air(p, m, [240, 220], { reach: 290 });
    p.glow(240, 250, 160, m.glow, 0.9);
    const leaf = 'M240 214C204 182 138 176 84 192V348C138 332 204 338 240 366Z';
    const right = group(path(leaf, '#e9dcbc'), 'translate(480 0) scale(-1 1)');
    p.paint(path('M72 206H408V372H72Z', '#5b3a22') + path(leaf, '#f3e7c8') + right);
    // Two lines of writing, one for each page, mirrored about the spine at 240: with w at 100 the
    // left runs from 112 to 212 and the right from 268 to 368. Another width would break the
    // symmetry, as both starts are fixed.
    const row = (y, w) => `M${112} ${y}q50 -10 ${w} 10M${268} ${y + 10}q50 -20 ${w} -10`;
    p.paint(stroke([226, 250, 274, 298].map(y => row(y, 100)).join(''), '#8a7350', 6));
    p.lit(240, 190, 230, '#ffd79a', { ambient: '#8b9a94', strength: 0.9 });
    // The page on which the lake tells the truth.
    return p.shine(path('M330 170H358V268L344 254L330 268Z', '#ffb347'), { strength: 1.1, bloom: 10, halo: 0.9 });
  },
  ach_lantern(p, m) {
    air(p, m, [240, 216], { reach: 270, strength: 1 });
    const far = [
      [92, 316, 10],
      [150, 306, 8],
      [338, 308, 9],
      [396, 318, 11],
    ];
    // Each far light is a square of side 2r that stands on its y. The lowest is at 318, so all
    // stay above the water, which begins at 328.
    p.shine(far.map(([x, y, r]) => rect(x - r, y - 2 * r, 2 * r, 2 * r, '#ffb75a', 3)).join(''), {
      strength: 0.8,
      bloom: 6,
      halo: 1,
    });
    p.shine(path('M162 146H318L300 316H180Z', '#ffb657'), { strength: 0.9, bloom: 22, halo: 0.8 });
    p.shine(path('M240 196C262 232 272 252 262 278C256 292 224 292 218 278C208 252 220 232 240 196Z', '#fff2cf'), {
      strength: 1.5,
      bloom: 6,
      halo: 0,
      blur: 8,
    });
    p.paint(stroke('M162 146H318M180 314H300M201 146L210 314M279 146L270 314M167 204H313M174 262H306', '#7b3a18', 6), {
      blur: 0.6,
    });
    // The foot ends at 312 + 16 = 328, just where the water begins, so the lantern stands on it
    // without a gap.
    p.paint(rect(156, 312, 168, 16, m.near, 5));
    return p.water(328, { tint: m.water, ripple: 4, deep: 0.25 });
  },
  ach_population(p, m) {
    air(p, m, [262, 250], { reach: 260, strength: 0.9 });
    woods(p, m, 236, 3);
    const roof = 'M104 340L126 236L190 158H330L376 236V340Z';
    p.paint(path(roof, m.near) + rect(300, 116, 30, 70, m.near) + path('M94 244L186 144H338L396 244Z', m.near));
    // These and the walls of the house reach down to 340, two units past the waterline at 338, so
    // that no strip of sky shows between them and the water.
    p.paint(path('M20 340L58 262L96 340ZM396 340L424 282L462 340Z', m.land), { blur: 1 });
    p.shine(rect(212, 258, 62, 66, m.lamp, 2), { strength: 1.5, bloom: 16, halo: 1.1 });
    p.paint(rect(240, 256, 6, 70, m.near) + rect(210, 286, 66, 6, m.near));
    return p.water(338, { tint: m.water, ripple: 5, deep: 0.3 });
  },
  ach_radio(p, m) {
    air(p, m, [206, 268], { reach: 280 });
    p.paint(stroke('M322 176L392 70', m.near, 8) + disc(393, 68, 9, m.near));
    p.paint(rect(92, 172, 296, 194, m.near, 26) + rect(122, 360, 44, 20, m.near, 4) + rect(314, 360, 44, 20, m.near, 4));
    p.shine(disc(198, 268, 66, '#ffbf63'), { strength: 0.95, bloom: 18, halo: 0.9 });
    // The bars of the grille are chords of a circle of radius 60, whose square is 3600: the middle
    // one reaches 60 up and down, the outer ones at 44 about 41. The lit disc has 66, so a bright
    // ring remains. An offset beyond 60 would give NaN.
    const lines = [-44, -22, 0, 22, 44].map(x => `M${198 + x} ${268 - Math.sqrt(3600 - x * x)}V${268 + Math.sqrt(3600 - x * x)}`);
    p.paint(stroke(lines.join(''), '#6d421a', 5));
    return p.paint(disc(326, 228, 22, '#3f6663') + disc(326, 306, 22, '#3f6663') + stroke('M326 228V212M326 306L338 294', '#a9c0b5', 5));
  },
  ach_socials(p, m) {
    air(p, m, [300, 150], { reach: 270 });
    woods(p, m, 330, 4);
    p.paint(stroke('M-10 300Q240 336 490 290', m.near, 6));
    // The beak ends at 318 206. The tail of the speech bubble comes down to 322 200, right beside
    // it, so bird and bubble have to move together.
    const bird = 'M150 316C128 262 160 214 214 206C226 172 272 166 288 196L318 206L290 218C296 274 250 314 196 312L116 352Z';
    p.paint(path(bird, m.near) + stroke('M196 308V324M216 308V324', m.near, 6));
    // What it has to say is already lit.
    p.shine(path('M300 100H372A20 20 0 0 1 392 120V160A20 20 0 0 1 372 180H346L322 200V180H300A20 20 0 0 1 280 160V120A20 20 0 0 1 300 100Z', '#ffbf63'), {
      strength: 0.95,
      bloom: 14,
      halo: 0.8,
    });
    return p.paint(stroke('M304 128H368M304 152H346', '#7c4a1c', 8) + disc(262, 200, 5, '#dfe8dc'));
  },
  ach_contests(p, m) {
    air(p, m, [206, 344], { reach: 270 });
    // The nib is drawn upright with its tip at 240 372 and then turned about that very point, so
    // the tip stays where the written line ends. The shaft starts as high as -60 so that, once
    // tilted, it still runs out past the round edge.
    const pen = path('M240 372L176 250C166 196 186 152 196 104H284C294 152 314 196 304 250Z', m.near);
    p.paint(group(pen + rect(190, -60, 100, 176, m.near, 8), 'rotate(28 240 372)'));
    // The line that is being written.
    p.shine(stroke('M84 372C104 348 116 348 124 370S148 392 160 368S186 350 194 372S222 386 240 372', '#ffbf63', 11), {
      strength: 1.25,
      bloom: 14,
      halo: 1,
    });
    return p.paint(group(stroke('M240 356V262', '#a9c0b5', 5) + disc(240, 250, 13, '#a9c0b5'), 'rotate(28 240 372)'));
  },
};

const MURMURWELL = {
  ech_shb_form_cmp(p, m) {
    air(p, m, [240, 330], { reach: 300 });
    p.shine(rect(106, 366, 268, 30, '#ffc46c', 6), { strength: 0.9, bloom: 18, halo: 0.8 });
    const stamp =
      disc(240, 138, 58, '#8b4227') +
      path('M218 176H262L276 296H204Z', '#7d3d26') +
      path('M142 296H338L354 350H126Z', '#a2552f');
    p.paint(stamp);
    // A soft gleam down the handle, strongest at x 216 with about 1.27 and falling back to 0.72.
    // The clouds change far faster across than down, 9 against 60, which draws them out into
    // upright grain.
    p.stain(stamp, (x, y) => 0.72 + 0.55 * Math.exp(-(((x - 216) / 40) ** 2)) + 0.1 * clouds(x / 9, y / 60, 3, 3));
    // Covers the seam where the stamp's foot, ending at 350, meets the lit pad, which starts at
    // 366.
    return p.paint(rect(120, 348, 240, 24, m.near, 5));
  },
  ech_shb_depth_cmp(p, m) {
    // From the bottom of the well.
    p.sky([
      [0, m.near],
      [1, m.near],
    ]);
    // The seed is fixed and one number is drawn for each stone, from the inner ring outwards. A
    // further ring outside therefore leaves the tones of the others as they are, while another
    // count of stones shifts them.
    const chance = random(5);
    let stones = '';
    for (let ring = 0; ring < 4; ring++) {
      // The radii grow by 1.24, but a stone is just 1.2 deep. The first ring runs from 136 to
      // about 163 and the second starts near 169, which leaves a dark joint between them.
      const inner = 136 * 1.24 ** ring;
      for (let i = 0; i < 15; i++) {
        // Start and end angle of a stone. Fifteen of them take 24 degrees each, of which 0.05 to
        // 0.94 is filled. Odd rings are shifted by half a stone, as in a wall: the first one of
        // ring 1 goes from 13.2 to about 34.6 degrees.
        const [a, b] = [0.05, 0.94].map(edge => ((i + (ring % 2) / 2 + edge) / 15) * 2 * Math.PI);
        const at = (angle, r) => `${MIDDLE + Math.cos(angle) * r} ${MIDDLE - 6 + Math.sin(angle) * r}`;
        const tone = Math.round(78 + chance.between(-16, 18));
        const tint = `rgb(${tone + 4},${tone + 14},${tone - 4})`;
        stones += path(`M${at(a, inner)}L${at(b, inner)}L${at(b, inner * 1.2)}L${at(a, inner * 1.2)}Z`, tint);
      }
    }
    p.paint(stones, { blur: 0.7 });
    p.lit(MIDDLE, MIDDLE - 6, 170, '#ffe0a8', { ambient: '#0a0d08', strength: 1.6 });
    // A radius of 132 stays 4 inside the first stones, so the opening keeps a dark edge.
    p.shine(disc(MIDDLE, MIDDLE - 6, 132, '#f7cf85'), { strength: 0.85, bloom: 16, halo: 0.5 });
    p.paint(disc(MIDDLE - 30, MIDDLE + 40, 90, '#fff0c6'), { blur: 26, opacity: 0.5 });
    return p.paint(
      `<path d="${birds(232, 256, 26, 3, 4)}" fill="${m.near}"/>` +
        group(
          path('M-58 -26Q-26 -34 0 0Q26 -34 58 -26Q30 -18 12 14Q0 24 -12 14Q-30 -18 -58 -26Z', m.near),
          'translate(214 196) rotate(-14)',
        ),
    );
  },
  ech_shb_bram_cmp(p, m) {
    air(p, m, [240, 170], { reach: 280 });
    // The water comes before the boat here: the hull reaches down to 366, past the waterline at
    // 344, and has to lie in front of it.
    p.water(344, { tint: m.water, ripple: 4, deep: 0.3 });
    const light = candle(240, 252, 84, { width: 28, wax: '#efe2c4' });
    p.paint(light.body);
    p.paint(
      path('M84 246L156 366H324L396 246L304 296L240 222L176 296Z', '#e9e4d2') +
        path('M240 222L304 296L396 246L324 366H240Z', '#b9b7a3') +
        path('M176 296L240 222L304 296L240 318Z', '#fffaf0'),
    );
    // Candle and paper are painted by now and take the light; the flame follows afterwards, so
    // that it stays out of this step and keeps its own brightness.
    p.lit(240, 190, 230, '#ffd79c', { ambient: '#8d9b8c', strength: 0.85 });
    return p.shine(light.flame, { strength: 1.5, bloom: 14, halo: 1.4 });
  },
  shb_kind(p, m) {
    // The hat with the harbour.
    air(p, m, [304, 128], { reach: 250, strength: 0.9 });
    const crown = 'M148 326C140 236 156 178 196 168C226 160 262 160 288 168C326 178 340 236 332 326Z';
    const brim = 'M48 332C84 300 120 314 148 318H332C360 314 396 300 432 332C404 372 330 384 240 384S76 372 48 332Z';
    p.paint(path(crown, '#5d4a74') + path(brim, '#4c3c62'));
    // The side of the hat towards the lamp is brighter: about 1.32 at x 286, 0.94 at 60 units from
    // there, and close to 0.72 at the far brim.
    p.stain(path(crown + brim, '#000'), x => 0.72 + 0.6 * Math.exp(-(((x - 286) / 60) ** 2)));
    p.paint(path('M146 276C200 292 280 292 334 276L334 318C280 332 200 332 146 318Z', '#d6b15f'));
    p.paint(
      path(
        'M142 296C96 262 88 310 96 332C118 330 132 318 142 302ZM142 296C110 240 148 236 164 262C164 280 154 290 146 300Z',
        '#e6c678',
      ),
    );
    // Its mole, a boat, and the light at the end.
    p.paint(
      path('M176 172H318V158H176Z', m.near) +
        path('M292 160L298 96H314L320 160Z', '#e9e2cc') +
        path('M184 150H246L236 166H196ZM214 148V104L242 146Z', '#efe8d2'),
    );
    // The light ends at 98 and the tower begins at 96, so the two overlap and no gap opens between
    // them.
    return p.shine(rect(296, 80, 20, 18, m.lamp, 4), { strength: 1.8, bloom: 12, halo: 1.5 });
  },
  shb_on_foot(p, m) {
    air(p, m, [240, 200], { reach: 300 });
    p.shine(disc(240, 212, 74, '#ffcb7c'), { strength: 0.75, bloom: 22, halo: 0.6 });
    woods(p, m, 274, 7);
    // A figure round its own zero; the hair is inside the group and grows with it. The lower edge
    // at 84 lands on 352 for size 1 and on about 357 for 1.06, both behind the bench, which covers
    // 344 to 362.
    const sitting = (x, size, hair) =>
      group(
        path('M-46 84C-48 34 -38 6 -14 0H14C38 6 48 34 46 84Z', m.near) + disc(0, -28, 25, m.near) + hair,
        `translate(${x} 268) scale(${size})`,
      );
    return p.paint(
      sitting(172, 1, path('M-27 -30C-30 -62 30 -62 27 -30Z', m.near)) +
        sitting(304, 1.06, path('M-42 -38C-22 -44 -26 -62 0 -62S22 -44 42 -38C20 -30 -20 -30 -42 -38Z', m.near)) +
        rect(76, 344, 328, 18, m.near, 4) +
        rect(112, 356, 16, 90, m.near) +
        rect(352, 356, 16, 90, m.near),
    );
  },
  shb_told_ottilie(p, m) {
    p.sky(
      [
        [0, m.land],
        [1, m.near],
      ],
      { cloud: 0.15 },
    );
    p.glow(240, 250, 300, m.glow, 0.7);
    p.paint(path('M128 400V176C128 76 352 76 352 176V400Z', m.near));
    p.shine(path('M146 400V180C146 96 334 96 334 180V400Z', '#ffd086'), { strength: 0.9, bloom: 24, halo: 0.8 });
    // The open door shares the edge at 146 with the lit doorway, as if hinged there. Its outer
    // corner hangs down to 448, below the threshold, so it seems to swing towards us.
    p.paint(path('M146 400V180C146 140 176 116 204 108V430L146 448Z', '#5c6b3d'));
    p.paint(walker(264, 398, 226, { fill: m.near, hair: 'hat' }));
    // Painted last, the floor covers the lower ends of frame and doorway at 400. It begins at 398,
    // where the walker stands, and the patch of light widens from there towards the front.
    return p.paint(path('M-10 398H490V500H-10Z', m.near) + path('M190 398H340L420 500H120Z', '#e9b666'), {
      blur: 3,
      opacity: 0.92,
    });
  },
  ech_shb_ladder_cmp(p, m) {
    // The lamp has been carried down.
    air(p, m, [240, 356], { reach: 330, strength: 1 });
    p.paint(disc(240, 96, 50, '#b7c4ae'), { blur: 2 });
    // Each rung is 46 lower and 7 wider on either side than the one above, from 204 to 276 at the
    // top and from 169 to 311 at the bottom. That follows the slant of the rails, so a change to
    // these needs new steps here.
    const rungs = [150, 196, 242, 288, 334, 380].map((y, i) => `M${204 - i * 7} ${y}H${276 + i * 7}`).join('');
    p.paint(stroke(`M214 84L158 440M266 84L322 440${rungs}`, m.near, 13));
    p.paint(rect(235, 330, 10, 70, '#8d7b4c') + path('M182 342C186 302 212 288 240 288S294 302 298 342Z', '#3f7a5c'));
    p.shine(path('M186 342H294L288 356H192Z', '#ffe3a8'), { strength: 1.6, bloom: 18, halo: 1.3 });
    return p.water(404, { tint: m.water, ripple: 4, deep: 0.3 });
  },
  ech_shb_birthday_cmp(p, m) {
    air(p, m, [240, 150], { reach: 280 });
    const light = candle(240, 222, 74, { width: 22, wax: '#efe2c4' });
    p.paint(light.body);
    p.paint(path('M128 216H352L326 396H154Z', '#8d7446') + stroke('M138 262H342M150 350H330', m.near, 10));
    // Somebody has tied a bow round it.
    p.paint(path('M228 216H252V396H228Z', '#a5452f'));
    p.paint(path('M240 300C196 256 150 270 158 306S204 336 240 300C276 336 314 342 322 306S284 256 240 300Z', '#b9523a'));
    // The knot covers the point at 240 300 where both loops begin and end.
    p.paint(disc(240, 300, 15, '#8d3a28'));
    p.lit(240, 170, 260, '#ffd79c', { ambient: '#8d9b8c', strength: 0.85 });
    return p.shine(light.flame, { strength: 1.5, bloom: 14, halo: 1.4 });
  },
  ech_shb_wednesday_cmp(p, m) {
    // A chair that is taken at last: a good jacket hangs over its back.
    air(p, m, [240, 190], { reach: 290 });
    p.shine(disc(240, 196, 96, '#ffcb7c'), { strength: 0.7, bloom: 22, halo: 0.6 });
    p.paint(stroke('M176 290L164 410M304 290L316 410M196 300V404M284 300V404', m.near, 13));
    p.paint(rect(160, 276, 160, 24, m.near, 6) + stroke('M180 284V132M300 284V132', m.near, 13));
    p.paint(path('M166 146C176 118 210 112 240 130C270 112 304 118 314 146L330 262H262L240 170L218 262H150Z', '#5b4a34'));
    p.paint(path('M240 130L214 160L240 182L266 160Z', '#d9cda6') + disc(252, 216, 6, '#d6b15f') + disc(254, 240, 6, '#d6b15f'));
    // The floor goes over the ends of the chair's legs, which reach 404 and 410, so they do not
    // stop in the open.
    return p.paint(rect(-10, 404, 500, 90, m.near), { blur: 2 });
  },
};

/** Under glass, and set in metal. */
async function mount(p, [light, middle, dark, gleam]) {
  // 72 notches at 5 degrees make the full circle. They lie between the radii 228 and 237, on the
  // outer part of the metal, which spans 206 to 240.
  const notches = Array.from({ length: 72 }, (_, i) => `<path d="M240 3V12" transform="rotate(${i * 5} 240 240)"/>`);
  // The viewBox is the unit of the scenes while width and height are those of the picture, so the
  // ring fits at any scale. The order counts: the gleam of the glass and the shadow lie under the
  // metal. The narrow inner edge is shaded the opposite way to the band, which makes it look
  // bevelled.
  const ring = `<svg xmlns="http://www.w3.org/2000/svg" width="${p.width}" height="${p.height}" viewBox="0 0 ${SIZE} ${SIZE}">
    <defs><linearGradient id="m" x1="0.2" y1="0" x2="0.75" y2="1"><stop offset="0" stop-color="${gleam}"/><stop offset="0.22" stop-color="${light}"/><stop offset="0.55" stop-color="${middle}"/><stop offset="0.85" stop-color="${dark}"/><stop offset="1" stop-color="${light}"/></linearGradient>
    <linearGradient id="b" x1="0.75" y1="1" x2="0.2" y2="0"><stop offset="0" stop-color="${gleam}"/><stop offset="0.5" stop-color="${middle}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
    <linearGradient id="g" x1="0" y1="0" x2="0.4" y2="1"><stop offset="0" stop-color="#fff" stop-opacity="0.3"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>
    <path d="M60 196A184 184 0 0 1 330 78C240 84 130 130 60 196Z" fill="url(#g)"/>
    <circle cx="240" cy="240" r="204" fill="none" stroke="#05090a" stroke-opacity="0.55" stroke-width="12"/>
    <circle cx="240" cy="240" r="223" fill="none" stroke="url(#m)" stroke-width="34"/>
    <circle cx="240" cy="240" r="209" fill="none" stroke="url(#b)" stroke-width="6"/>
    <g stroke="${dark}" stroke-opacity="0.55" stroke-width="3">${notches.join('')}</g>
    <circle cx="240" cy="240" r="238" fill="none" stroke="${dark}" stroke-width="3"/></svg>`;
  // The mask is 2 units wide, so a radius of 0.995 means 238.8 of 240: the outermost hair of the
  // ring is trimmed.
  const round = `<svg xmlns="http://www.w3.org/2000/svg" width="${p.width}" height="${p.height}" viewBox="0 0 2 2"><circle cx="1" cy="1" r="0.995"/></svg>`;
  // Grain and vignette go on the scene alone, before the metal is laid over it.
  const scene = await p.develop({ vignette: 0.2, grain: 0.006 }).png().toBuffer();
  const mounted = await sharp(scene)
    .ensureAlpha()
    .composite([{ input: Buffer.from(ring) }])
    .png()
    .toBuffer();
  // A step of its own, since a second composite() in one sharp pipeline replaces the first.
  // `dest-in` keeps what lies under the circle and leaves the corners transparent.
  return sharp(mounted).composite([{ input: Buffer.from(round), blend: 'dest-in' }]);
}

const badges = (scenes, mood, metal) =>
  Object.entries(scenes).map(([id, draw]) => ({
    file: `content/media/images/${id}.png`,
    thumb: 240,
    palette: true,
    // Nothing is drawn until `draw` is called, and each call starts with a new picture, so a badge
    // can be made at several scales without traces of the last one.
    draw: scale => mount(draw(new Picture(id, SIZE, SIZE, scale), mood), metal),
  }));

/**
 * The first set takes the fog mood with a sky of its own; the spread makes a copy, so MOODS.fog
 * itself stays unchanged. The second uses its mood as it is.
 */
export default [
  ...badges(KESTRINE, { ...MOODS.fog, sky: ['#12262b', '#2f5055', '#6d8f8a', '#a9c0b5'] }, RINGS.brass),
  ...badges(MURMURWELL, MOODS.moss, RINGS.moss),
];
