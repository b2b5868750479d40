/** Farshore: a lake that has a second shore for one night, and the green light that leads across it. */
import { image, portrait, PROFILE } from '../lib/files.js';
import { boards, paper } from '../lib/interior.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { boat, MOODS, reedFringe, skyOf } from '../lib/scenery.js';
import { bareTree, group, hill, path, rect, ridgeLine, stroke } from '../lib/shapes.js';

/** Fog in the light of a green glass, with the flame still warm in it. */
const MOOD = {
  ...MOODS.fog,
  sky: ['#081312', '#193430', '#4b7265', '#88aa93'],
  far: '#5d8173',
  land: '#2a4740',
  fog: '#8fb39c',
  water: '#0f2421',
  near: '#07110f',
  lamp: '#e6ffc4',
  glow: '#74d383',
};

/**
 * The five larger scenes share a canvas of 1080 by 1350 design units, so their coordinates are
 * written once and hold at whatever scale is asked for.
 */
const chat = (name, scale) => new Picture(name, 1080, 1350, scale);

/** Water to the far edge, and fog where it ends. */
function openLake(p, line, { light, reach = 520, strength = 0.9, ripple = 7 } = {}) {
  p.sky(skyOf(MOOD, line / p.designHeight), { cloud: 0.25, size: 420 });
  if (light) p.glow(...light, reach, MOOD.glow, strength);
  p.fog(MOOD.fog, { at: line - 30, depth: 60, thick: 0.6 });
  // The water comes in a second step, when the caller runs the returned function. What is painted
  // between the two steps is already in the picture when the water is drawn; what is painted
  // afterwards stands in front of it. A caller that never runs it gets sky and fog but no lake.
  return () => {
    p.water(line, { tint: MOOD.water, ripple, deep: 0.35 });
    p.fog(MOOD.fog, { at: line + 12, depth: 34, thick: 0.6, layer: 2 });
  };
}

/** Somebody who sits, seen from the side; the seat is at x, y. */
const seated = (x, y, size, fill, more = '') =>
  group(
    path(
      'M-13 0C-17 -30 -15 -52 -4 -60H6C15 -50 16 -26 14 -10L36 -8C42 -7 43 -2 42 4L40 34H31L31 8L4 8C-8 8 -13 6 -13 0Z',
      fill,
    ) +
      path('M-7 -62C-9 -80 11 -80 10 -62C9 -52 -5 -52 -7 -62Z', fill) +
      more,
    `translate(${x} ${y}) scale(${size / 100})`,
  );

/**
 * Drawn in the coordinates of seated, with the seat at zero, so it must be handed over as more:
 * there it is moved and scaled along with the head it sits on.
 */
const HAT = 'M-27 -71C-15 -77 -11 -76 -10 -77C-11 -97 14 -97 13 -77C14 -76 19 -77 31 -71C14 -65 -10 -65 -27 -71Z';

function oar(scale) {
  const p = chat('far_oar', scale);
  boards(p, { wide: 210, tint: '#4a4f42', upright: true, seed: 7 });
  const blade =
    'M470 -20H610V240C720 330 770 470 770 720C770 1010 730 1190 690 1262C640 1310 440 1310 390 1262C350 1190 310 1010 310 720C310 470 360 330 470 240Z';
  p.paint(group(path(blade, '#0a0d0a'), 'translate(26 30)'), { blur: 24, opacity: 0.7 });
  p.paint(path(blade, '#a98656'));
  // The callback gives a brightness factor for a point. With grain at 0.5 it is 0.68 + 0.25 = 0.93
  // in the middle of the blade, and about 0.63 at its widest edge, where x is 310 and round falls
  // to about 0.68.
  p.stain(path(blade, '#000'), (x, y) => {
    const grain = clouds(x / 11, y / 520, 4, 3);
    const round = 1 - 0.35 * Math.abs((x - 540) / 240) ** 2;
    return (0.68 + 0.5 * grain) * round;
  });
  const signs = [
    ['#58c06a', 'M-62 44V-18H-78L0 -84L78 -18H62V44H16V4H-16V44Z'],
    ['#cf4a3a', 'M-88 44L-58 -26L-22 -4L14 -78L52 -30L66 -38L90 44Z'],
    [
      '#f3efdf',
      'M-5 -40C-30 -92 -92 -84 -86 -36C-82 -6 -40 4 -12 -8C-44 0 -58 40 -34 50C-16 56 -6 30 -4 6H4C6 30 16 56 34 50C58 40 44 0 12 -8C40 4 82 -6 86 -36C92 -84 30 -92 5 -40ZM-6 -40C-8 -62 -20 -78 -28 -84L-24 -88C-12 -80 -2 -62 0 -50C2 -62 12 -80 24 -88L28 -84C20 -78 8 -62 6 -40Z',
    ],
  ];
  signs.forEach(([tint, sign], n) => {
    const y = 500 + n * 256;
    // Cut into the wood: dark above, light below.
    p.paint(group(path(sign, '#3b2a17'), `translate(632 ${y})`), { blur: 0.8 });
    // The light copy sits 2 right and 5 down and spills over the cut; the dark shape goes on again
    // after it, so that the light stays mainly as a thin lower edge.
    p.paint(group(path(sign, '#e2bf86'), `translate(634 ${y + 5})`), { blur: 1.4, opacity: 0.35 });
    p.paint(group(path(sign, '#3b2a17'), `translate(632 ${y})`), { blur: 0.8, opacity: 0.8 });
    p.paint(
      `<circle cx="440" cy="${y - 14}" r="54" fill="#3b2a17"/><circle cx="440" cy="${y - 14}" r="45" fill="${tint}"/>`,
    );
    p.stain(
      `<circle cx="440" cy="${y - 14}" r="45" fill="#000"/>`,
      (x, py) => 0.78 + 0.4 * clouds(x / 14, py / 60, 8, 3),
    );
  });
  return p.lit(400, 420, 640, '#ffe2ae', { ambient: '#57685f', strength: 1.15 });
}

function bird(scale) {
  const p = chat('far_bird', scale);
  const line = 900;
  const flood = openLake(p, line, { light: [560, 520], reach: 620, strength: 0.85 });
  const post = rect(518, 690, 50, 460, MOOD.near, 8);
  // One wing serves for both sides: scale(-1 1) turns it over at x 0, so the bird's axis has to
  // stay at zero.
  const wing =
    'M24 -250C70 -300 130 -312 206 -300C262 -290 312 -262 350 -220C338 -214 330 -212 322 -212C334 -196 340 -180 342 -160C328 -166 316 -168 306 -168C312 -148 312 -130 308 -112C294 -124 282 -130 270 -132C272 -112 268 -96 260 -82C246 -100 234 -108 222 -112C218 -94 212 -82 202 -70C190 -96 176 -112 158 -124C120 -144 70 -160 30 -150Z';
  const body =
    'M-30 -232C-40 -180 -40 -110 -26 -54C-20 -30 -16 -8 -18 6H-44V16H44V6H20C26 -14 34 -40 38 -74C46 -140 44 -190 34 -240C28 -270 26 -290 40 -316C52 -338 58 -352 52 -372C46 -394 22 -404 0 -394C-10 -390 -18 -384 -24 -380L-108 -392C-116 -394 -120 -388 -118 -380C-116 -374 -112 -372 -108 -374L-112 -380L-30 -362C-14 -358 -2 -350 -2 -334C-4 -302 -24 -272 -30 -232ZM-16 0L-34 74H14L20 0Z';
  // The bird's feet are near its own zero, which lands at 543, 690: the middle of the post, 518 +
  // 25, and its top.
  const whole = group(
    path(body, MOOD.near) + path(wing, MOOD.near) + group(path(wing, MOOD.near), 'scale(-1 1)'),
    'translate(543 690) scale(1.18)',
  );
  // The water has to come before the post, which reaches down to 690 + 460 = 1150, far below the
  // line at 900, and would otherwise be flooded.
  flood();
  // The flip sends y to 1960 - y, so the feet at 690 come out at 1270, and whatever is higher than
  // 610 falls below the picture's end at 1350. It is painted before the bird itself, so it stays
  // behind it.
  p.paint(`<g transform="translate(0 ${2 * line + 160}) scale(1 -1)">${whole}</g>`, { blur: 9, opacity: 0.35 });
  p.paint(post + whole, { blur: 0.8 });
  // The eye is placed in picture coordinates, outside the bird's group, and has to be moved by
  // hand if the bird's place or scale changes.
  p.shine('<circle cx="545" cy="243" r="6" fill="#d9ffc0"/>', { strength: 1.2, bloom: 4, halo: 0.6 });
  p.fog(MOOD.fog, { at: 1110, depth: 60, thick: 0.85, layer: 4 });
  return reedFringe(p, MOOD, { height: 160 });
}

function shore(scale) {
  const p = chat('far_shore', scale);
  const line = 960;
  const light = [700, 420];
  const flood = openLake(p, line, { light, reach: 560, strength: 1 });
  const back = ridgeLine({ y: 800, rise: 40, size: 300, seed: 5 });
  p.paint(hill(back, MOOD.far) + path(bareTree(200, 850, 420, 5) + bareTree(930, 860, 360, 9), MOOD.far), {
    blur: 3,
    sink: { from: 700, to: 940, colour: MOOD.fog, most: 0.9 },
  });
  // A low rise round x 560: the ground is at 930 - 66 = 864 there and at about 906 at x 980. The
  // lamp's foot, drawn to 900, is thus sunk into the ground, which is at about 871 at that spot.
  const ground = x => 930 - 66 * Math.exp(-(((x - 560) / 420) ** 2));
  const lamp = 'M690 900V470H710V900ZM664 470H736L722 372H678ZM656 372H744L700 330Z';
  const bench =
    'M320 770H620V786H320ZM336 786H350V880H336ZM590 786H604V880H590ZM320 700H334V786H320ZM606 700H620V786H606ZM320 700H620V714H320Z';
  p.paint(
    hill(ground, MOOD.near, { bottom: line + 10 }) +
      path(lamp + bench, MOOD.near) +
      seated(452, 766, 240, MOOD.near, path(HAT, MOOD.near)),
    { blur: 0.7 },
  );
  p.shine(path('M674 462H726L715 380H685Z', MOOD.lamp), { strength: 1.35, bloom: 18, halo: 1.1 });
  flood();
  // Our bow.
  return p.paint(path('M240 1400C330 1240 440 1140 548 1106C656 1140 760 1240 850 1400Z', MOOD.near), { blur: 4 });
}

function lampHut(scale) {
  const p = chat('far_hut', scale);
  boards(p, { wide: 124, tint: '#6b6a55', upright: true, seed: 12 });
  p.paint(rect(250, 210, 580, 600, '#2a2a20', 8) + rect(284, 244, 512, 532, '#35564c'));
  const chance = random(21);
  const air = new Picture('hutfog', 1080, 1350, scale).sky([
    [0.1, '#1f3b35'],
    [0.6, '#7ea592'],
  ]);
  const pane = p.shapes(rect(284, 244, 512, 532, '#fff'));
  // Light has three values to a pixel and the mask four, hence the two steps. The mask's fourth
  // value says how much of the pixel belongs to the pane: at 1 the fog replaces the boards, at 0
  // nothing changes, and an edge pixel gets a mix.
  for (let i = 0, j = 0; j < pane.length; i += 3, j += 4)
    for (let c = 0; c < 3; c++) p.light[i + c] += (air.light[i + c] - p.light[i + c]) * pane[j + 3];
  p.paint(rect(532, 244, 16, 532, '#2a2a20') + rect(284, 500, 512, 16, '#2a2a20'));
  p.paint(rect(180, 806, 790, 46, '#8a8063', 6));
  // Notes on everything.
  const note = (x, y, turn, size = 1) =>
    group(
      rect(-56, -44, 112, 92, '#efe6c8', 2) +
        stroke('M-38 -14H36M-38 6H28M-38 26H12', '#7d7660', 5) +
        '<circle cx="0" cy="-36" r="7" fill="#b3473a"/>',
      `translate(${x} ${y}) rotate(${turn}) scale(${size})`,
    );
  const places = [
    [130, 250],
    [118, 470],
    [944, 300],
    [966, 520],
    [420, 120],
    [690, 110],
    [136, 690],
    [940, 930],
    [180, 950],
  ];
  // The nine shadows go first, so that none falls on top of a note. The replacement makes paper,
  // lines and pin one dark colour; it finds six lower-case hex digits, so a colour written
  // otherwise would show in the shadow.
  for (const [x, y] of places)
    p.paint(group(note(x, y, chance.around(0, 9)), 'translate(8 12)').replace(/#[0-9a-f]{6}/g, '#0d0f0b'), {
      blur: 7,
      opacity: 0.5,
    });
  // The same seed as chance, drawn from in the same order, gives each note the angle its shadow
  // got. One extra draw from either would part them.
  const turned = random(21);
  p.paint(places.map(([x, y]) => note(x, y, turned.around(0, 9))).join(''));
  // Three glasses stand on the sill, the lamp in their midst.
  const glass = (x, tint) => {
    const shape = `M${x - 62} 806V662C${x - 62} 620 ${x + 62} 620 ${x + 62} 662V806Z`;
    return [shape, tint];
  };
  // The light comes before the lamp and the glasses, so its dim ambient tone falls on walls and
  // notes and not on them.
  p.lit(540, 690, 600, '#ffe2a6', { ambient: '#50615a', strength: 1.35 });
  const lamp = 'M476 806H604L590 770H490ZM498 770H582V748H498ZM506 566H574L560 520H520ZM528 520H552V500H528Z';
  p.paint(path(lamp, '#17140d'));
  p.shine(path('M502 748C470 690 486 610 506 566H574C594 610 610 690 578 748Z', '#ffd992'), {
    strength: 1.25,
    bloom: 20,
    halo: 1,
  });
  for (const [shape, tint] of [glass(352, '#57d07a'), glass(728, '#e2503f'), glass(866, '#eef3ea')]) {
    p.shine(path(shape, tint, 'fill-opacity="0.8"'), { strength: 0.62, bloom: 9, halo: 0.55 });
    p.paint(`<path d="${shape}" fill="none" stroke="#1c1f18" stroke-width="7"/>`);
  }
  p.paint(
    group(
      path(
        'M-90 0C-104 -90 -60 -130 0 -130S104 -90 90 0ZM-22 -130V-150H22V-130ZM84 -84L150 -128L164 -112L96 -42Z',
        '#242a25',
      ) + stroke('M-84 -100C-90 -230 90 -230 84 -100', '#242a25', 14),
      'translate(540 1140)',
    ),
  );
  p.paint(rect(0, 1140, 1080, 220, '#3d3a2c'));
  return p.paint(note(540, 1066, -4, 0.8) + note(330, 1230, 6) + note(770, 1240, -7));
}

function crossing(scale) {
  const p = chat('far_boat', scale);
  const line = 700;
  const flood = openLake(p, line, { light: [540, 640], reach: 760, strength: 1.05 });
  flood();
  // The second figure faces the other way. It is drawn at zero and moved by the outer group,
  // because a place given to seated itself would be mirrored too and turn 420 into -420.
  const fleet =
    boat(540, 880, 640, MOOD.near) +
    seated(700, 842, 236, MOOD.near, path(HAT, MOOD.near)) +
    group(seated(0, 0, 236, MOOD.near), 'translate(420 842) scale(-1 1)') +
    stroke('M380 760L250 960M380 760L520 800', MOOD.near, 14);
  p.paint(`<g transform="translate(0 ${2 * 930}) scale(1 -1)">${fleet}</g>`, { blur: 10, opacity: 0.4 });
  p.paint(fleet, { blur: 0.8 });
  p.fog(MOOD.fog, { at: 980, depth: 40, thick: 0.5, layer: 4 });
  return reedFringe(p, MOOD, { height: 190 });
}

// Portraits

const SIZE = 640;

function portraitAir(name, scale, light, reach = 380) {
  const p = new Picture(name, SIZE, SIZE, scale);
  p.sky(skyOf(MOOD, 1), { cloud: 0.3, size: 260 });
  return p.glow(...light, reach, MOOD.glow, 0.95);
}

/** A ticket, punched. */
function ticket(scale) {
  const p = portraitAir('portrait pym', scale, [320, 320], 430);
  // The last two arcs draw a circle of radius 38 round 118, 0; evenodd turns it into a hole, in
  // the shadow as well as in the card.
  const shape =
    'M-210 -120H210V-40A40 40 0 0 0 210 40V120H-210V40A40 40 0 0 0 -210 -40ZM118 -38A38 38 0 1 0 118 38A38 38 0 1 0 118 -38Z';
  const place = 'translate(320 326) rotate(-14) scale(1.16)';
  // The shift stands before the ticket's own transform, so the shadow falls right and down in the
  // picture however the ticket is turned.
  p.paint(group(path(shape, '#06100e', 'fill-rule="evenodd"'), `translate(14 20) ${place}`), {
    blur: 13,
    opacity: 0.7,
  });
  const card = group(path(shape, '#efe4bd', 'fill-rule="evenodd"'), place);
  p.paint(card);
  p.stain(card, paper(5));
  const little = group(
    path('M-52 0C-44 34 44 34 56 -6C30 6 -26 8 -52 0ZM0 -4V-70L44 -14Z', '#20443b'),
    'translate(-74 10) scale(1.5)',
  );
  p.paint(group(little + stroke('M34 -96V96', '#20443b', 5), place));
  return p;
}

/** A note with a pin in it. */
function pinned(scale) {
  const p = new Picture('portrait bess', SIZE, SIZE, scale);
  boards(p, { wide: 170, tint: '#4f5a4a', upright: true, seed: 3 });
  const place = 'translate(320 330) rotate(5)';
  const sheet = 'M-176 -186H176V120L112 186H-176Z';
  p.paint(group(path(sheet, '#050a08'), `translate(14 20) ${place}`), { blur: 14, opacity: 0.75 });
  const note = group(path(sheet, '#f4e9c4'), place);
  p.paint(note);
  p.stain(note, paper(9));
  p.paint(
    group(
      path('M176 120L112 186V120Z', '#cdbf93') + stroke('M-120 -70H120M-120 -6H92M-120 58H40', '#4c4a3a', 17),
      place,
    ),
  );
  // The sheet is lit before the pin is painted, so the pin keeps its own colours.
  p.lit(380, 230, 380, '#e9ffd0', { ambient: '#6c8377', strength: 1.1 });
  return p.paint(
    group(
      '<circle cx="6" cy="-150" r="34" fill="#8e2f24"/><circle cx="-2" cy="-158" r="24" fill="#dd5a46"/><circle cx="-8" cy="-166" r="8" fill="#ffd9cc"/>',
      place,
    ),
  );
}

/** A hat on somebody whom the light leaves out. */
function hat(scale) {
  const p = portraitAir('portrait hat', scale, [320, 250], 440);
  const brim =
    'M60 330C120 300 190 296 214 290C206 130 250 92 320 116C390 92 434 130 426 290C450 296 520 300 580 330C500 392 140 392 60 330Z';
  p.paint(path('M150 650C160 520 220 470 262 452V360H378V452C420 470 480 520 490 650Z', MOOD.near));
  p.paint(path(brim, '#10211d'));
  p.paint(path('M212 264C280 296 360 296 428 264V300C360 330 280 330 212 300Z', '#7ac47f'));
  return p.paint(stroke('M66 330C126 304 192 298 216 291M424 291C448 298 514 304 574 330', '#bfeab0', 5), {
    blur: 2,
    opacity: 0.7,
  });
}

export default [
  image('far_oar', oar),
  image('far_bird', bird),
  image('far_shore', shore),
  image('far_hut', lampHut, PROFILE),
  image('far_boat', crossing),
  portrait('pym', ticket),
  portrait('bess', pinned),
  portrait('hat', hat),
];
