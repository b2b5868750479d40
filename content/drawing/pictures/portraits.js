/** Portraits: each person as a thing that belongs to them, in their own light. */
import { portrait } from '../lib/files.js';
import { candle, deskLamp } from '../lib/interior.js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { lantern, MOODS } from '../lib/scenery.js';
import { firs, group, hill, path, rect, stroke } from '../lib/shapes.js';

const SIZE = 640;

/** Fog of the mood with the light of the thing in it. */
function air(p, mood, [x, y], { reach = 330, strength = 0.9, top = 0, deep = 1 } = {}) {
  // `top` moves the first two stops along the mood's sky tones, and `deep` squeezes the gradient
  // upwards: 0.5 puts the stops at 0, 0.25 and 0.5. The glow comes after the sky, which is the
  // ground it has to fall on.
  p.sky(
    [
      [0, mood.sky[top]],
      [0.5 * deep, mood.sky[1 + top]],
      [deep, mood.sky[2]],
    ],
    { cloud: 0.3, size: 260, stretch: 1.6 },
  );
  return p.glow(x, y, reach, mood.glow, strength);
}

/**
 * One painter for each thing, looked up by name in `thing`. It gets the picture and a mood and
 * works from back to front on a square of 640: air, bodies, their shading, then what shines. Since
 * a later step lies over an earlier one, moving a line changes what covers what.
 */
const THINGS = {
  tobin(p, m) {
    const [x, y] = [320, 300];
    p.sky(
      [
        [0, m.sky[1]],
        [0.5, m.sky[2]],
        [0.8, m.sky[3]],
      ],
      { cloud: 0.2, size: 260 },
    );
    // Ground line between 370 and 430. Firs and hill share it, so the trees stand on the slope.
    const line = px => 400 + 30 * Math.sin(px / 90);
    p.paint(
      path(firs(line, { to: 680, height: 120, gap: 0.26, seed: 3 }), m.far) + hill(line, m.far, { width: SIZE }),
      { blur: 4 },
    );
    p.fog(m.fog, { at: 440, depth: 70, thick: 0.7 });
    // The posts come after the fog, which therefore doesn't pale them, and before the glow, which
    // spills over them.
    p.paint(path('M60 -10H88V520H60ZM552 -10H580V520H552ZM60 96H580V116H60Z', m.near), { blur: 2.5 });
    p.glow(x, y, 400, m.glow, 1.05);
    p.paint(path('M-10 486H650V650H-10Z', m.near) + rect(-10, 478, 660, 12, m.land));
    // Painted after the glow, so the housing stays dark against it. Its disc has a radius of 150
    // and the lit glass one of 124, which leaves a rim of 26.
    p.paint(
      rect(286, 420, 68, 64, m.near, 6) +
        rect(246, 462, 148, 26, m.near, 8) +
        `<circle cx="${x}" cy="${y}" r="150" fill="${m.near}"/>` +
        path('M200 170C240 110 400 110 440 170L420 190H220Z', m.near),
    );
    p.shine(`<circle cx="${x}" cy="${y}" r="124" fill="${m.lamp}"/>`, { strength: 0.95, bloom: 22, halo: 0.55 });
    // The rings have to follow the glass, or its light would cover them. The small bright core and
    // the white reflex then go over the rings.
    p.paint(
      [98, 72, 46]
        .map(
          r =>
            `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="#c47f35" stroke-opacity="0.5" stroke-width="7"/>`,
        )
        .join(''),
      { blur: 1.5 },
    );
    p.shine(`<circle cx="${x}" cy="${y}" r="34" fill="#fff0cc"/>`, { strength: 2.2, bloom: 6, halo: 0, blur: 8 });
    return p.paint(
      `<path d="M${x - 92} ${y - 60}A110 110 0 0 1 ${x - 20} ${y - 108}" fill="none" stroke="#fff" stroke-opacity="0.7" stroke-width="12" stroke-linecap="round"/>`,
      { blur: 2 },
    );
  },
  ilka(p, m) {
    // The glowing end is the pivot: the shapes are drawn with it at (0, 0), lying to the right,
    // then turned by 34 degrees and moved here. The point (170, 0) lands at about (409, 451).
    const tip = [268, 356];
    air(p, m, tip, { reach: 300, strength: 0.95 });
    p.paint(
      group(
        path('M-10 0L18 -10H170V10H18Z', '#93a3a0') +
          rect(165, -20, 34, 40, '#56666a', 6) +
          path('M196 -27C250 -36 330 -36 520 -30V30C330 36 250 36 196 27Z', m.near) +
          path('M214 -30h9v60h-9ZM236 -32h9v64h-9ZM258 -33h9v66h-9Z', '#2f4448'),
        `translate(${tip[0]} ${tip[1]}) rotate(34)`,
      ),
    );
    // Comes between body and ember: the body is to take the light, while the ember is drawn
    // afterwards and keeps its full strength. The ember repeats the body's transform and must
    // change with it.
    p.lit(...tip, 210, '#ffb877', { ambient: '#9aa9aa', strength: 1.2 });
    p.shine(group(path('M-14 0L20 -11H62V11H20Z', '#ffb457'), `translate(${tip[0]} ${tip[1]}) rotate(34)`), {
      strength: 1.6,
      bloom: 13,
      halo: 1.5,
    });
    // One path drawn twice, as a wide, strongly blurred veil and a thin core. It starts just above
    // the tip, so it has to move along when the tip does.
    const smoke = 'M262 344C240 300 300 280 284 232C270 190 226 180 244 132C256 98 296 92 290 40';
    p.paint(stroke(smoke, '#dfe6e0', 20), { blur: 11, opacity: 0.36 });
    return p.paint(stroke(smoke, '#eef2ec', 6), { blur: 3, opacity: 0.5 });
  },
  hesper(p, m) {
    // The lantern comes in parts so that light can go between them: frame, glowing glass, flame,
    // and at the end the wires, which cross the flame as dark lines.
    const lamp = lantern(320, 590, 545, m.near);
    air(p, m, [320, 400], { reach: 430, strength: 1.05 });
    p.paint(lamp.frame, { blur: 0.6 });
    p.shine(lamp.glass('#ffc76e'), { strength: 0.62, bloom: 20, halo: 0.6 });
    p.shine(path('M320 300C344 346 366 384 352 430C344 458 296 458 288 430C274 384 300 350 320 300Z', '#fff3cf'), {
      strength: 1.9,
      bloom: 6,
      halo: 0,
      blur: 7,
    });
    return p.paint(lamp.wires);
  },
  brandt(p, m) {
    // The lamp is made first, though its body is painted last, because the air, the light on the
    // desk and the glowing opening take their place from lamp.light.
    const lamp = deskLamp(215, 386, 268, m.near);
    air(p, m, lamp.light, { reach: 300, strength: 0.8 });
    p.paint(rect(0, 384, 640, 260, '#7d6a58') + rect(96, 436, 448, 160, '#8f7a64', 8));
    // Dividing x by 240 but y by 5 draws the clouds out into long level streaks, the grain of the
    // wood. The fittings are painted afterwards and stay free of it.
    p.stain(rect(0, 384, 640, 260, '#000'), (x, y) => 0.7 + 0.45 * clouds(x / 240, y / 5, 3, 3));
    p.paint(
      `<rect x="96" y="436" width="448" height="160" rx="8" fill="none" stroke="#2b2019" stroke-width="6"/>` +
        rect(0, 384, 640, 16, '#a58e74') +
        rect(258, 498, 124, 16, '#d5c08c', 8) +
        '<circle cx="320" cy="552" r="9" fill="#1a120e"/>' +
        path('M317 552h6l4 20h-14Z', '#1a120e'),
    );
    p.lit(lamp.light[0], lamp.light[1] + 60, 230, '#ffc27c', { ambient: '#5f777e', strength: 1.7 });
    p.glow(lamp.light[0] + 12, lamp.light[1] + 50, 170, m.glow, 0.5);
    // The corners are offsets from the lamp's light, so the bright opening follows when the lamp
    // is moved.
    p.shine(
      path(
        `M${lamp.light[0] - 54} ${lamp.light[1] + 6}L${lamp.light[0] + 52} ${lamp.light[1] - 14}L${lamp.light[0] + 30} ${lamp.light[1] + 20}L${lamp.light[0] - 30} ${lamp.light[1] + 28}Z`,
        m.lamp,
      ),
      { strength: 1.4, bloom: 12, halo: 0.9 },
    );
    return p.paint(lamp.body);
  },
  corvin(p, m) {
    air(p, m, [320, 268], { reach: 330, strength: 1 });
    // The disc reaches from 196 to 328. The wall comes over it, and its curved crest is at 282 in
    // the middle, so the lower part is hidden and the light seems to rise behind it.
    p.shine(`<circle cx="320" cy="262" r="66" fill="${m.lamp}"/>`, { strength: 1.1, bloom: 22, halo: 0.7 });
    // The wall stands in its valley; both flanks belong to the model.
    const wall = 'M120 252Q320 312 520 252L470 520H170Z';
    p.paint(path(wall, '#c3ced0'));
    // Three factors make the wall round: brightness falls from 1.1 in the middle to about 0.72 at
    // 190 pixels to the side, a rib of 4 pixels in 46 is darker, and the foot gets down to 0.36.
    // Adding 4000 keeps the remainder positive left of the middle, so that the ribs stay evenly
    // spaced.
    p.stain(path(wall, '#000'), (x, y) => {
      const bend = 0.5 + 0.6 * Math.cos(((x - 320) / 190) * 1.2);
      const rib = Math.abs((x - 320 + 4000) % 46) < 4 ? 0.66 : 1;
      return bend * rib * (1 - 0.62 * ((y - 252) / 260));
    });
    p.paint(
      stroke('M112 250Q320 312 528 250', '#eef4f2', 13) +
        path('M298 286h44v-40h-44Z', '#93a2a6') +
        path('M290 248h60l-30 -22Z', '#63747a'),
    );
    // One flank is drawn, and the other is its mirror image: x becomes 640 - x.
    const flank = 'M36 520L78 232L104 204L150 214L168 250L196 330L214 420L286 520Z';
    p.paint(path(flank, m.near) + group(path(flank, m.near), 'translate(640 0) scale(-1 1)'));
    return p.paint(
      rect(24, 514, 592, 40, '#5d4a39', 5) + rect(-10, 552, 660, 100, m.near) + rect(258, 526, 124, 16, '#c9b27c', 3),
    );
  },
  mara(p, m) {
    const lamp = lantern(484, 424, 190, m.near);
    air(p, m, lamp.light, { reach: 430, strength: 1.15 });
    // Water before pier and figure, which are painted over it.
    p.water(470, { tint: m.water, ripple: 5, deep: 0.35 });
    // A planked pier, and on it the coat: a pointed hood, one arm out with the light.
    p.paint(path('M-10 566H650V650H-10Z', m.near) + stroke('M-10 566H650', '#24383d', 6));
    const coat =
      'M262 62C222 96 198 150 196 214C150 262 118 400 92 536H430C408 400 380 262 330 214C330 150 304 96 262 62Z';
    const arm = 'M296 246C360 236 424 226 476 216C496 214 502 246 484 254C430 276 372 304 326 322Z';
    // Coat and arm together, so that painting and shading use the same outline and no seam of
    // light shows where they overlap.
    const all = path(coat, '#f0bd36') + path(arm, '#f0bd36');
    // The boots go first: they begin at 530 and the coat hangs down to 536, so its hem covers
    // their tops.
    p.paint(path('M168 530H240V578H158ZM282 530H354L364 578H282Z', '#0a1316'));
    p.paint(all);
    p.stain(all, (x, y) => {
      // A soft step from shadow to light, towards the side of the lamp: about 0.47 at x = 100,
      // 0.73 at 250 and 1.03 at 484.
      const side = 0.42 + 0.62 / (1 + Math.exp(-(x - 250) / 60));
      return side * (0.86 + 0.28 * clouds(x / 50, y / 240, 5, 3));
    });
    // The seams follow the shading, which would otherwise darken them as well.
    p.paint(stroke('M198 216C230 250 296 250 328 216', '#6b4d12', 11) + stroke('M262 246V534', '#8a661c', 6), {
      blur: 1.4,
      opacity: 0.8,
    });
    p.paint(lamp.frame);
    p.shine(lamp.glass(m.lamp), { strength: 1.5, bloom: 17, halo: 1.2 });
    // The rain is last, so it falls in front of lantern and coat too.
    return p.paint(lamp.wires).fall('#d6e2e2', { count: 70, length: 46, opacity: 0.24 });
  },
  bellwether(p, m) {
    // The glow, the small lamp and the four arcs share the middle (404, 92); the arcs are
    // symmetrical about x = 404. Whoever moves one has to move the others.
    air(p, m, [404, 92], { reach: 260, strength: 0.9 });
    const bell = 'M218 242C236 196 404 196 422 242L470 474C474 496 166 496 170 474Z';
    p.paint(
      stroke('M404 226V100', m.near, 9) + rect(150, 150, 340, 34, '#5a3d2c', 8) + rect(262, 168, 116, 52, m.near, 10),
    );
    p.paint(path(bell, '#b08d4c'));
    // A broad light at x = 372 and a faint second one at 232 make the metal round: about 1.15 and
    // 0.57 before the mottling. Mouth, clapper and the lower band are painted later and keep their
    // own tones.
    p.stain(
      path(bell, '#000'),
      (x, y) =>
        (0.4 + 0.75 * Math.exp(-(((x - 372) / 84) ** 2)) + 0.12 * Math.exp(-(((x - 232) / 30) ** 2))) *
        (0.85 + 0.35 * clouds(x / 24, y / 24, 4, 3)),
    );
    p.paint(
      '<ellipse cx="320" cy="482" rx="150" ry="20" fill="#2a2014"/><circle cx="320" cy="508" r="32" fill="#4a3a20"/>' +
        stroke('M178 446Q320 476 462 446', '#5f4a22', 7),
    );
    p.shine(`<circle cx="404" cy="92" r="17" fill="${m.lamp}"/>`, { strength: 1.6, bloom: 13, halo: 1.5 });
    return p.paint(
      stroke(
        'M352 60A62 62 0 0 0 352 124M456 60A62 62 0 0 1 456 124M318 34A104 104 0 0 0 318 150M490 34A104 104 0 0 1 490 150',
        '#f2d9a6',
        9,
      ),
      { blur: 1.4, opacity: 0.75 },
    );
  },
  ownnumber(p, m) {
    p.sky(
      [
        [0, m.sky[0]],
        [0.5, m.sky[1]],
        [1, m.sky[0]],
      ],
      { cloud: 0.3, size: 260 },
    );
    p.glow(320, 320, 360, m.glow, 1);
    const card = 'M178 130Q178 104 204 104H372L462 194V510Q462 536 436 536H204Q178 536 178 510Z';
    p.shine(path(card, m.lamp), { strength: 0.9, bloom: 24, halo: 0.9 });
    // A dark copy at 0.97 of the size covers the shining card but for its rim, about 4 pixels at
    // the sides and 6 above and below. The shift of 9.6 is 3 per cent of 320 and keeps the copy
    // centred.
    p.paint(group(path(card, '#10191b'), 'translate(9.6 9.6) scale(0.97)'));
    // The stroke and the faint fill are put in by replacing the text fill="none" that `rect`
    // writes. If `rect` wrote it differently, replace would change nothing, without an error, and
    // the plate would stay unseen.
    const pads =
      rect(238, 282, 164, 168, 'none', 22).replace(
        'fill="none"',
        'fill="#c88d3d" fill-opacity="0.25" stroke="#ffce85" stroke-width="9"',
      ) + stroke('M238 338H290M238 394H290M402 338H350M402 394H350M290 300V432M350 300V432M290 366H350', '#ffce85', 8);
    return p.shine(pads, { strength: 0.85, bloom: 9, halo: 0.6 });
  },
  user(p, m) {
    p.sky(
      [
        [0, m.land],
        [1, m.near],
      ],
      { cloud: 0.1 },
    );
    // Turns the plain ground into bricks before any light falls on it, so that the light below
    // works on the joints as well.
    p.each((x, y, pixel) => {
      const course = Math.floor(y / 44);
      // Joints are 4 pixels wide, and odd courses are shifted by half a brick, 52 of 104. In
      // course 1, x = 53 gives 105 % 104 = 1, a joint; x = 50 gives 102, brick.
      const joint = y % 44 < 4 || (x + (course % 2) * 52) % 104 < 4;
      // The course number shifts the clouds, so the mottling doesn't run on from one row of bricks
      // into the next.
      const tone = joint ? 0.55 : 0.8 + 0.5 * clouds(x / 50, y / 20 + course * 9, 4, 3);
      for (let c = 0; c < 3; c++) pixel[c] *= tone * 1.5;
    });
    p.lit(320, 310, 230, '#ffb669', { ambient: '#7d9094', strength: 1.5 });
    p.shine(rect(196, 120, 248, 340, m.lamp), { strength: 0.95, bloom: 30, halo: 0.8 });
    // The curtains lie over the bright pane and let some of it through; the frame painted next
    // covers their outer edges.
    p.paint(path('M196 120H300C292 230 262 330 196 392ZM444 120H350C362 220 382 330 444 400Z', '#c98b45'), {
      blur: 3,
      opacity: 0.7,
    });
    p.paint(path('M184 108H456V124H184ZM184 108H200V470H184ZM440 108H456V470H440ZM166 458H474V486H166Z', '#0e1719'));
    // Both wings stand open.
    return p.paint(
      path(
        'M186 112L74 78V520L186 466ZM172 140L92 116V300L172 292ZM172 312L92 322V488L172 446Z',
        '#0e1719',
        'fill-rule="evenodd"',
      ) +
        path(
          'M454 112L566 78V520L454 466ZM468 140L548 116V300L468 292ZM468 312L548 322V488L468 446Z',
          '#0e1719',
          'fill-rule="evenodd"',
        ),
    );
  },
  ottilie(p, m) {
    air(p, m, [208, 250], { reach: 330, strength: 0.95 });
    p.paint(rect(-10, 496, 660, 160, '#6b4c32') + rect(-10, 490, 660, 12, '#9a7148'));
    // Kept by name, because the shading has to cover exactly the outline that was painted.
    const shade = 'M70 268C82 176 128 150 208 150S334 176 346 268Z';
    p.paint(
      rect(196, 260, 24, 226, '#b08d4c') +
        path('M130 496C130 472 170 466 208 466S286 472 286 496Z', '#b08d4c') +
        path(shade, '#2f7a56'),
    );
    // Brightest near x = 190 and growing downwards, as if lit from within: there about 0.76 at y =
    // 150 and 1.58 at the lower edge, 268.
    p.stain(path(shade, '#000'), (x, y) => 0.62 + 0.9 * Math.exp(-(((x - 190) / 90) ** 2)) * ((y - 130) / 130));
    p.shine(path('M84 268H332L318 282H98Z', m.lamp), { strength: 1.5, bloom: 18, halo: 1 });
    p.lit(208, 340, 320, '#ffd08a', { ambient: '#8b9a80', strength: 1 });
    p.paint(
      '<circle cx="462" cy="250" r="52" fill="#7d3d26"/>' +
        path('M444 290H480L490 404H434Z', '#7d3d26') +
        path('M388 404H536L548 452H376Z', '#93492d') +
        rect(372, 450, 180, 42, '#20190f', 5),
    );
    // Soft highlights on the left of the shape, the side that faces the lamp.
    p.paint('<ellipse cx="444" cy="232" rx="18" ry="12" fill="#f0bd8e"/>' + stroke('M450 306L442 396', '#d58e62', 8), {
      blur: 5,
      opacity: 0.7,
    });
    return p;
  },
  thewell(p, m) {
    const [x, y] = [320, 296];
    p.sky([
      [0, m.near],
      [1, m.near],
    ]);
    const chance = random(8);
    let stones = '';
    for (let ring = 0; ring < 7; ring++) {
      // Each ring is 1.22 times as wide as the one inside it, and a stone fills 1.2 of that, which
      // leaves a joint. The seventh ring starts at 580, beyond the corners of the picture, which
      // are at most 470 away.
      const inner = 176 * 1.22 ** ring;
      const outer = inner * 1.2;
      const count = 17;
      for (let i = 0; i < count; i++) {
        // A stone takes the part from 0.05 to 0.95 of its seventeenth of the circle. Odd rings are
        // turned by half a stone, so the upright joints don't line up.
        const a = ((i + (ring % 2) / 2 + 0.05) / count) * 2 * Math.PI;
        const b = ((i + (ring % 2) / 2 + 0.95) / count) * 2 * Math.PI;
        // Outer rings sink a little, by 12 per cent of their distance from 176, nearly 49 pixels
        // at a radius of 580. So the shaft is seen slightly aslant rather than straight from
        // above.
        const at = (angle, r) => `${x + Math.cos(angle) * r} ${y + Math.sin(angle) * r + (r - 176) * 0.12}`;
        const tone = Math.round(70 + chance.between(-16, 18));
        stones += path(
          `M${at(a, inner)}L${at(b, inner)}L${at(b, outer)}L${at(a, outer)}Z`,
          `rgb(${tone + 6},${tone + 14},${tone})`,
          `stroke="rgb(${tone + 6},${tone + 14},${tone})" stroke-width="6" stroke-linejoin="round"`,
        );
      }
    }
    p.paint(stones, { blur: 0.8 });
    p.stain(rect(0, 0, SIZE, SIZE, '#000'), (px, py) => 0.6 + 0.8 * clouds(px / 26, py / 26, 4, 3));
    p.lit(x, y, 215, '#ffe0a8', { ambient: '#050806', strength: 1.7 });
    // The opening is a picture of its own, at the same scale so that both light arrays have equal
    // length. It goes in after the stones are shaded and lit, and so keeps its brightness.
    const sky = new Picture('wellsky', SIZE, SIZE, p.scale).sky(
      [
        [0.1, m.sky[1]],
        [0.5, m.sky[2]],
        [0.74, m.glow],
      ],
      { cloud: 0.35, size: 170 },
    );
    // The radius of 170 stays within the innermost stones at 176, which leaves a thin edge of the
    // dark ground between stone and sky.
    const hole = p.shapes(`<circle cx="${x}" cy="${y}" r="170" fill="#fff"/>`, 1.5);
    // Light has three values to a pixel and the mask four, hence two counters. The mask's fourth
    // value is the share: 0 keeps the stone, 1 puts the sky there, brightened by 1.15, and the
    // soft edge mixes both.
    for (let i = 0, j = 0; j < hole.length; i += 3, j += 4)
      for (let c = 0; c < 3; c++) p.light[i + c] += (sky.light[i + c] * 1.15 - p.light[i + c]) * hole[j + 3];
    p.shine('<circle cx="372" cy="222" r="7" fill="#fff6da"/>', { strength: 1.6, bloom: 7, halo: 1.3 });
    // Beam, rope and bucket come after the sky, so they stand dark before it.
    return p.paint(
      rect(130, 286, 380, 17, m.near, 6) +
        stroke('M306 300C308 340 303 360 306 404', m.near, 6) +
        path('M276 404H338L330 462H284Z', m.near) +
        stroke('M278 406C282 380 332 380 336 406', m.near, 5),
    );
  },
  bram(p, m) {
    air(p, m, [320, 236], { reach: 360, strength: 1 });
    p.water(440, { tint: m.water, ripple: 5, deep: 0.3 });
    const light = candle(320, 330, 104, { width: 34, wax: '#efe2c4' });
    const boat =
      path('M120 330L212 470H428L520 330L402 392L320 300L238 392Z', '#e9e4d2') +
      path('M320 300L402 392L520 330L428 470H320Z', '#b9b7a3') +
      path('M238 392L320 300L402 392L320 420Z', '#fffaf0');
    // The boat comes after the water, so its reflection is drawn here. It turns y into 938 - y,
    // which puts the hull's lower edge from 470 to 468, right against the boat itself.
    p.paint(`<g transform="translate(0 938) scale(1 -1)">${boat}</g>`, { blur: 9, opacity: 0.3 });
    // The candle goes before the boat, whose side then hides its lower end. The flame waits until
    // the scene is lit, so that it isn't toned down.
    p.paint(light.body);
    p.paint(boat);
    p.lit(320, 250, 300, '#ffd79c', { ambient: '#8d9b8c', strength: 0.85 });
    return p.shine(light.flame, { strength: 1.5, bloom: 16, halo: 1.4 });
  },
  aldous(p, m) {
    air(p, m, [320, 300], { reach: 380, strength: 0.95 });
    // Builds a key hanging from (0, 0), which is set at (320, 150) and is also the point it turns
    // about. An entry of `bit` is [distance from the end, width, height]: with a length of 218, a
    // tooth at 70 begins at 256, while the shaft ends at 326.
    const key = (turn, length, bit, tone) =>
      group(
        `<circle cx="0" cy="64" r="46" fill="none" stroke="${tone}" stroke-width="20"/>` +
          rect(-10, 108, 20, length, tone, 6) +
          path(bit.map(([at, w, h]) => `M8 ${108 + length - at}h${w}v${h}h${-w}Z`).join(''), tone),
        `translate(320 150) rotate(${turn}) scale(1.32)`,
      );
    p.paint(
      rect(306, -10, 28, 66, m.near, 4) +
        stroke('M320 50C320 84 350 84 350 62', m.near, 15) +
        `<circle cx="320" cy="136" r="72" fill="none" stroke="${m.near}" stroke-width="15"/>`,
    );
    // From back to front: this key swings to the left, the next to the right, and the bright one
    // hangs nearly straight before them. The ring was painted earlier and lies behind all three.
    p.paint(
      key(
        30,
        190,
        [
          [64, 40, 20],
          [30, 52, 24],
        ],
        '#4d3c2c',
      ),
      { blur: 0.6 },
    );
    p.paint(
      key(
        -27,
        178,
        [
          [58, 44, 22],
          [26, 34, 20],
        ],
        '#5a4632',
      ),
      { blur: 0.5 },
    );
    p.paint(
      key(
        2,
        218,
        [
          [70, 48, 24],
          [34, 40, 22],
        ],
        '#b78f4a',
      ),
    );
    // Takes the same turn, length and teeth as the key painted just above; if they differed, the
    // shading would miss its edges.
    p.stain(
      key(
        2,
        218,
        [
          [70, 48, 24],
          [34, 40, 22],
        ],
        '#000',
      ),
      (x, y) => 0.55 + 0.75 * Math.exp(-(((x - 310) / 30) ** 2)) + 0.2 * clouds(x / 20, y / 20, 3, 3),
    );
    return p;
  },
  finch(p, m) {
    p.sky(
      [
        [0, m.land],
        [1, m.near],
      ],
      { cloud: 0.1 },
    );
    p.paint(rect(60, 60, 520, 400, m.near, 30));
    p.shine(rect(98, 98, 444, 324, '#ffb253', 18), { strength: 0.85, bloom: 30, halo: 0.7 });
    // The bars go over the glowing window and cross it as dark lines.
    p.paint(stroke('M98 190H542M98 300H542', '#8a4a1c', 8), { blur: 1.5, opacity: 0.7 });
    p.paint(rect(-10, 506, 660, 150, m.near));
    const crust = 'M-50 0V-142C-74 -160 -68 -206 -34 -210C-12 -214 12 -214 34 -210C68 -206 74 -160 50 -142V0Z';
    // The crust is drawn with its foot at (0, 0), and a smaller, raised copy forms the crumb.
    // Slices off the middle lean outwards, by 3.55 degrees at 178 and 462.
    const slice = x =>
      group(
        path(crust, '#6a3c1c') + group(path(crust, '#b9803f'), 'translate(0 -10) scale(0.82 0.88)'),
        `translate(${x} 500) rotate(${(x - 320) / 40})`,
      );
    p.paint([178, 320, 462].map(slice).join(''));
    p.stain([178, 320, 462].map(slice).join(''), (x, y) => 0.72 + 0.5 * clouds(x / 18, y / 18, 3, 3));
    // The rack is painted after the slices are shaded, so its wires pass in front of them and keep
    // their own tone.
    return p.paint(
      stroke(
        'M92 508H548M106 506V404C106 372 136 372 136 404V506M248 506V404C248 372 250 372 250 404M390 506V404M534 506V404C534 372 504 372 504 404V506M106 430H534',
        '#161014',
        12,
      ),
    );
  },
  room12(p, m) {
    p.sky(
      [
        [0, m.land],
        [1, m.near],
      ],
      { cloud: 0.15 },
    );
    p.paint(rect(150, 40, 340, 520, m.near, 4) + rect(170, 60, 300, 500, '#54384a'));
    // The grain is laid before the panels, which are painted over it and stay smooth.
    p.stain(rect(170, 60, 300, 500, '#000'), (x, y) => 0.75 + 0.4 * clouds(x / 6, y / 200, 3, 3));
    // A darker border 8 pixels wide round a lighter field. The four calls are placed evenly about
    // x = 320, the middle of the door.
    const panel = (x, y, w, h) => rect(x, y, w, h, '#3b2634', 4) + rect(x + 8, y + 8, w - 16, h - 16, '#5f4153', 3);
    p.paint(
      panel(200, 96, 108, 170) + panel(332, 96, 108, 170) + panel(200, 330, 108, 196) + panel(332, 330, 108, 196),
    );
    p.paint(
      `<circle cx="440" cy="304" r="14" fill="#d2a75c"/>` +
        path(letters('12', { x: 320, y: 316, size: 58, face: 'oswald 500', anchor: 0.5 }).d, '#d2a75c'),
    );
    // The light comes from the gap below the door, at y = 570. The floor is painted after it and
    // would otherwise be brightened twice, here and by the glow that follows.
    p.lit(320, 570, 250, '#ffc681', { ambient: '#6d6474', strength: 1.6, flat: 1.15 });
    p.paint(path('M-10 566H650V650H-10Z', '#2a1c26'));
    p.glow(320, 582, 330, m.glow, 0.95, { flat: 2.4 });
    // The spill widens towards the viewer, from 284 pixels at the door to 480 at the lower edge.
    // The narrow bright strip comes last and stays sharp over the blur.
    p.paint(path('M178 570H462L560 660H80Z', '#ffc980'), { blur: 16, opacity: 0.6 });
    return p.shine(rect(172, 556, 296, 15, '#ffe7b4'), { strength: 1.7, bloom: 13, halo: 1.4 });
  },
  maxwell(p, m) {
    air(p, m, [330, 300], { reach: 360, strength: 0.95 });
    // Drawn upright around (0, 0), then enlarged, turned by 24 degrees and moved, in that order.
    // The top of the neck at (0, -396) lands at about (471, -2), so it just touches the upper
    // edge.
    const guitar =
      'M-78 60C-120 40 -130 -30 -84 -52C-58 -64 -40 -40 -22 -46C-12 -50 -12 -66 0 -66S12 -52 24 -46C44 -36 66 -74 92 -46C124 -12 108 52 70 66C40 78 -30 84 -78 60Z';
    return p.paint(
      group(
        path(guitar, m.near) +
          rect(-13, -330, 26, 280, m.near) +
          path('M-20 -396H24L18 -326H-16Z', m.near) +
          rect(-34, -20, 68, 14, '#c79a55', 4) +
          rect(-34, 18, 68, 14, '#c79a55', 4) +
          stroke('M-5 -320V34M5 -320V34', '#c79a55', 2),
        'translate(270 450) rotate(24) scale(1.25)',
      ),
    );
  },
  pete(p, m) {
    air(p, m, [400, 240], { reach: 320, strength: 0.95 });
    p.water(470, { tint: m.water, ripple: 5 });
    // The line runs from the rod's tip at (430, 120) to (456, 452), where the float hangs. Float
    // and ripples share x = 456 and must move together with it.
    p.paint(
      stroke('M60 640L430 120', m.near, 13) +
        stroke('M430 120C470 220 452 330 456 452', '#dfe6da', 2.5) +
        `<circle cx="164" cy="498" r="34" fill="${m.near}"/>`,
    );
    p.paint(
      '<ellipse cx="456" cy="486" rx="80" ry="12" fill="none" stroke="#e9efe2" stroke-width="4" stroke-opacity="0.6"/><ellipse cx="456" cy="486" rx="42" ry="6" fill="none" stroke="#e9efe2" stroke-width="4" stroke-opacity="0.7"/>',
      { blur: 1 },
    );
    return p.shine('<circle cx="456" cy="466" r="22" fill="#ffb457"/>', { strength: 1.3, bloom: 12, halo: 1.1 });
  },
  ruvevo(p, m) {
    air(p, m, [320, 350], { reach: 330, strength: 0.85 });
    const line = x => 380 + 20 * Math.sin(x / 80);
    p.paint(path(firs(line, { to: 680, height: 190, gap: 0.24, seed: 6 }), m.far), { blur: 3 });
    p.fog(m.fog, { at: 400, depth: 60, thick: 0.7 });
    p.paint(path('M150 470V280H128L320 130L512 280H490V470Z', m.near));
    p.shine(path('M230 470V330Q230 296 264 296H376Q410 296 410 330V470Z', '#f6bd6c'), {
      strength: 0.72,
      bloom: 18,
      halo: 0.6,
    });
    p.paint(path('M262 470C290 486 350 486 378 470L366 440H274Z', m.near));
    // The water comes last here, when house, light and boat are already in the picture; they end
    // at the waterline, 470, or dip a little below it.
    return p.water(470, { tint: m.water, ripple: 6, deep: 0.3 });
  },
  podcast(p, m) {
    // Sky and shapes have colours of their own; of the mood, this one takes the glow alone.
    p.sky([
      [0, '#3d2a22'],
      [1, '#1c1512'],
    ]);
    // The discs shrink from 300 to 248 and 196. The largest has to come first, or it would cover
    // the others.
    ['#d99a45', '#c46f38', '#93452f'].forEach((tint, i) =>
      p.paint(`<circle cx="320" cy="300" r="${300 - i * 52}" fill="${tint}"/>`),
    );
    p.glow(320, 250, 280, m.glow, 0.7);
    p.paint(
      rect(222, 92, 196, 300, '#16191a', 98) +
        stroke('M168 280C168 500 472 500 472 280M320 450V560M220 566H420', '#16191a', 22),
    );
    let mesh = '';
    // Six bars, from 132 to 242, across the microphone's head.
    for (let y = 132; y < 262; y += 22) mesh += `M240 ${y}H400`;
    return p
      .paint(stroke(mesh, '#7a8584', 7), { opacity: 0.8 })
      .shine('<circle cx="320" cy="318" r="15" fill="#ffcf86"/>', { strength: 1.5, bloom: 9, halo: 1 });
  },
  unknown(p, m) {
    air(p, m, [320, 320], { reach: 360, strength: 0.9 });
    p.paint(rect(150, 70, 340, 500, m.near, 170));
    const hole = 'M320 196A66 66 0 0 1 356 318L388 452H252L284 318A66 66 0 0 1 320 196Z';
    // The keyhole is light laid on the dark plate, not a hole cut into it.
    return p.shine(path(hole, m.lamp), { strength: 1.1, bloom: 26, halo: 1 });
  },
};

/**
 * The mood of a portrait's plain version, whose file is named after the key alone. A key must also
 * be in THINGS. Where a mood is spread first, the fields after it replace its own, and the rest
 * stay as in MOODS.
 */
const own = {
  tobin: MOODS.fog,
  ilka: { ...MOODS.night, sky: ['#1a1512', '#3a2c26', '#6a5142', '#8a6f5a'] },
  hesper: { ...MOODS.fog, sky: ['#1b2a26', '#3f5a4d', '#7c9a85', '#a9c0b5'] },
  brandt: { ...MOODS.blue, sky: ['#17212b', '#2d3f4f', '#566d80', '#8fa5b4'] },
  corvin: { ...MOODS.blue, sky: ['#1b2c36', '#42616f', '#86a3ad', '#c3d3d6'] },
  mara: { ...MOODS.night, sky: ['#0c1922', '#1f3a49', '#42647a', '#6d8d9b'] },
  bellwether: { ...MOODS.fog, sky: ['#2b4a3e', '#52786a', '#93b3a2', '#c3d3c6'] },
  ownnumber: { ...MOODS.night, sky: ['#060a0c', '#142024', '#24363b', '#3a5157'] },
  user: { ...MOODS.night, land: '#3d5357' },
  ottilie: MOODS.moss,
  thewell: MOODS.moss,
  bram: { ...MOODS.moss, sky: ['#1a2a2a', '#35544f', '#6d8f7d', '#b6b98f'] },
  aldous: MOODS.plum,
  finch: { ...MOODS.plum, land: '#56404f' },
  room12: { ...MOODS.plum, land: '#4a3648' },
};

/** `banks` are fog that lies before the thing. */
const thing = (file, name, mood, banks = []) =>
  portrait(file, scale => {
    // The picture is named after the thing and not after the file, so versions in different moods
    // go by the same name.
    const p = new Picture(`portrait ${name}`, SIZE, SIZE, scale);
    // What the painter returns is dropped: it has to work on p itself, not hand back another
    // picture.
    THINGS[name](p, mood);
    for (const bank of banks) p.fog(mood.fog, bank);
    return p;
  });

/**
 * Versions of several things in one mood, filed as `id_name`. They share the mood object, so a
 * painter must not change it.
 */
const pack = (name, mood, ids, banks) => ids.map(id => thing(`${id}_${name}`, id, mood, banks));

export default [
  ...Object.entries(own).map(([id, mood]) => thing(id, id, mood)),
  ...pack(
    'fog',
    { ...MOODS.blue, sky: ['#16304a', '#34607f', '#7fa9c0', '#bcd6e0'] },
    ['tobin', 'ilka', 'hesper', 'brandt', 'corvin', 'mara'],
    [
      { at: 600, depth: 130, thick: 0.95 },
      { at: 430, depth: 70, thick: 0.45, layer: 2 },
    ],
  ),
  ...pack('lantern', MOODS.lantern, ['tobin', 'ilka', 'mara']),
  ...pack(
    'moss',
    { ...MOODS.moss, sky: ['#22301f', '#55683f', '#a3aa6c', '#d3cc94'], fog: '#8fa45c' },
    ['ottilie', 'thewell', 'bram'],
    [
      { at: 620, depth: 120, thick: 0.85 },
      { at: 30, depth: 110, thick: 0.5, layer: 2 },
    ],
  ),
  thing('av_grunge_maxwell', 'maxwell', { ...MOODS.night, sky: ['#1b1614', '#4a382f', '#86644c', '#a9825f'] }),
  thing('av_vintage-postcard_pete', 'pete', MOODS.dawn),
  thing('av_vintage-postcard_ruvevo', 'ruvevo', { ...MOODS.dawn, near: '#22343a' }),
  thing('av_70s_podcast', 'podcast', MOODS.night),
  thing('av_teal_unknown1', 'unknown', {
    ...MOODS.night,
    sky: ['#07211f', '#12443f', '#2f7a70', '#5aa396'],
    near: '#041312',
  }),
];
