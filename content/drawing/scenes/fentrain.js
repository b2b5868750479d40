/** A compartment of the last train along the lake. */
import { Camera } from '../lib/camera.js';
import { backdrop, DUSK } from '../lib/backdrop.js';
import { ball, blob, box, cloth, field, glow, group, lamp, lathe, metal, pane, plain, plate, print, rough, sheet, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

/**
 * put stands a thing with its foot at the given point, then takes a turn in degrees and a size, as
 * one factor or one per axis. A turn about the three axes can follow, as for the umbrella that
 * lies on the rack.
 */
const { put, words } = things;
/**
 * The eye stands inside the compartment, 2.2 in front of the window wall at y 0, and larger y lies
 * farther away. If the camera moves, things placed by pixel keep their place in the picture, but
 * those with fixed coordinates slip away from it and from the boxes in spots.
 */
const camera = new Camera(1080, 1822, { from: [0, -2.2, 1.25], focus: 1100, middle: [540, 700] });
/**
 * Height of the table's upper face. The first entries in places repeat it as a plain 0.72, so the
 * two have to change together.
 */
const TABLE = 0.72;

/**
 * Each id in spots needs a change call of the same name in one of the builders below. Boxes are
 * left, top, right and bottom in picture pixels and have to cover both variants: the shirt's box
 * reaches down to 837 because the raincoat hangs lower than the shirt.
 */
export default {
  id: 'fentrain',
  camera,
  air: '#1d2d33',
  develop: { exposure: 1.2 },
  spots: [
    { id: 'bag', lv: 1, box: [334, 7, 905, 275], fill: [[328, 1, 915, 281]] },
    { id: 'shirt', lv: 1, box: [889, 326, 1069, 837], fill: [[883, 321, 1075, 843]] },
    { id: 'farm', lv: 3, box: [476, 672, 661, 745], fill: [[470, 667, 667, 751]] },
    { id: 'bottle', lv: 2, box: [89, 902, 204, 1129], fill: [[83, 896, 200, 1143]] },
    {
      id: 'table',
      lv: 2,
      box: [416, 935, 547, 1129],
      more: [[515, 1019, 647, 1121], [515, 1100, 582, 1152], [562, 1089, 654, 1147], [576, 1114, 823, 1223]],
      fill: [[411, 930, 595, 1177], [467, 1013, 687, 1169], [501, 1052, 630, 1200], [518, 1041, 702, 1195], [528, 1066, 829, 1229]],
    },
    { id: 'apple', lv: 2, box: [196, 1005, 296, 1104], fill: [[200, 999, 302, 1110]] },
    { id: 'mug', lv: 3, box: [902, 1025, 1039, 1251], fill: [[896, 1007, 1045, 1256]] },
    { id: 'bin', lv: 3, box: [345, 1309, 514, 1428], fill: [[335, 1303, 520, 1434]] },
    { id: 'boot', lv: 1, box: [657, 1567, 807, 1721], fill: [[626, 1557, 813, 1727]] },
  ],
  frame: [130, 1440],
  // Where something can be hidden: seen there, on what height or how far away, and how large.
  places: [
    [345, 1015, { z: 0.72 }, 68],
    [640, 1000, { z: 0.72 }, 60],
    [765, 1045, { z: 0.72 }, 76],
    [850, 1125, { z: 0.72 }, 84],
    [385, 1205, { z: 0.72 }, 96],
    [225, 1225, { z: 0.72 }, 104],
    [560, 1245, { z: 0.72 }, 90],
    [115, 1195, { z: 0.72 }, 84],
    [880, 1005, { z: 0.72 }, 60],
    [250, 262, { far: 1.7 }, 100],
    [945, 262, { far: 1.7 }, 90],
    [620, 1440, { z: 0 }, 84],
    [770, 1450, { z: 0 }, 80],
    [900, 1545, { z: 0 }, 100],
    [520, 1550, { z: 0 }, 104],
    [350, 878, { far: 2.14 }, 52],
    [660, 878, { far: 2.14 }, 56],
  ],
  // change takes a spot's id and its two variants. Both are already built when it is called, so
  // building one must not disturb the other. compartment and light get no change and come out the
  // same in either state.
  build: change => [outside(change), compartment(), rack(change), table(change), floor(change), light()],
};

function outside(change) {
  // From the eye at y -2.2, a distance of 41 leads to y 38.8, just in front of the backdrop at y
  // 40, which would otherwise cover the building.
  const far = 41;
  const barn = '<path d="M96 116V66L128 34L160 66V116Z" fill="#a8382a"/><path d="M90 68L128 28L166 68" stroke="#e8dfc8" stroke-width="6" fill="none"/><path d="M160 66H250V116H160Z" fill="#8e2f24"/><path d="M126 32H216L254 68H162Z" fill="#5a4a40"/><path d="M114 116V84H142V116Z" fill="#ffcf7a"/><path d="M262 116V44a15 15 0 0 1 30 0V116Z" fill="#cfd6cc"/><path d="M180 80H194V94H180ZM214 80H228V94H214Z" fill="#ffcf7a"/>';
  const lighthouse = '<path d="M150 116L166 50H226L242 116Z" fill="#1c3034"/><path d="M158 50H234V42H158Z" fill="#1c3034"/><path d="M176 42V16H216V42Z" fill="#ffd684"/><path d="M170 18L196 0L222 18Z" fill="#1c3034"/><path d="M188 42V16M204 42V16" stroke="#1c3034" stroke-width="4"/>';
  // 330 by 129 pixels on 6.7 by 2.62 keeps the proportions, at about 49 pixels to one unit. Seen
  // from 41 away with a focus of 1100, the sheet covers about 180 by 70 pixels, which just fits
  // the farm's box.
  const building = drawing => sheet(camera.at(568, 709, far), [6.7, 2.62], print(330, 129, drawing, { glow: 0.9 }), { ghost: true });
  // The wires run 0.6 to either side of each pole, within the crossarm's half width of 0.75, and
  // pass at 4.85, just above its upper edge at 4.82. The lower point between the poles makes them
  // sag.
  return [backdrop([0, 40, 4.4], [50, 32], DUSK, { seed: 11, line: 0.6, glow: 0.85, moon: [0.37, 0.2] }), 
    // Poles and wires along the line.
    [-7.2, 5.4].map(x => [tube([[x, 16, -3], [x, 16, 5.6]], 0.09, plain('#1d3134')), box([x, 16, 4.7], [1.5, 0.1, 0.12], plain('#1d3134'))]),
    [-0.6, 0.6].map(d => tube([[-20, 16, 5.3], [-7.2 + d, 16, 4.85], [-1, 16, 4.2], [5.4 + d, 16, 4.85], [20, 16, 4]], 0.02, plain('#1d3134'))),
    change('farm', building(barn), building(lighthouse)),
  ];
}

/**
 * i fills three columns row by row: i = 4 gives x 250 and y 130 + 165 = 295. As a row holds an odd
 * number of diamonds, i % 2 alternates the colours down the rug as well as across it.
 */
const carpet = `<rect width="500" height="920" fill="#6f3a2c"/><rect x="22" y="22" width="456" height="876" fill="none" stroke="#d0a766" stroke-width="10"/>${Array.from({ length: 15 }, (_, i) => `<path d="M${[120, 250, 380][i % 3]} ${130 + Math.floor(i / 3) * 165}l44 60l-44 60l-44 -60Z" fill="${i % 2 ? '#2f5558' : '#c08a4a'}"/>`).join('')}`;

function compartment() {
  const panel = wood('#8a5430', 'z', { worn: 0.35, depth: 0.7 });
  const trim = wood('#5b3219', 'x', { worn: 0.3 });
  // Two opposite corners of the window, given as pixels at the wall's distance, yield an opening
  // of about x -0.67 to 0.66 and z 0.88 to 2.05. The hole, pane, trim and curtains are measured
  // from these values, so they move together.
  const [left, , top] = camera.at(205, 300, 2.2);
  const [right, , low] = camera.at(868, 885, 2.2);
  const plush = tint => ({ ...cloth(tint), sheen: 1 });
  // The plate's second outline is the hole for the window. A box stands on its z, so the floor,
  // 0.05 thick from -0.05, ends at exactly 0. The rug lies 0.002 higher, since two faces in one
  // plane would compete for the same pixels.
  const parts = [
    plate([0, 0, 0], [[[-1.3, 0], [1.3, 0], [1.3, 2.6], [-1.3, 2.6]], [[left, low], [right, low], [right, top], [left, top]]], 0.06, panel),
    sheet([(left + right) / 2, 0, (top + low) / 2], [right - left, top - low], pane('#eaf4f2')),
    ...[[left, 0.05], [right, 0.05], [0, 0.03]].map(([x, w]) => box([x, -0.03, low], [w, 0.04, top - low], trim)),
    ...[low - 0.03, top - 0.02, top - 0.27].map(z => box([(left + right) / 2, -0.03, z], [right - left + 0.05, 0.045, 0.04], trim)),
    box([0, -1.3, 2.55], [3, 3, 0.05], plain('#d8ccaa')),
    box([0, -1.3, -0.05], [3, 3, 0.05], rough('#4b5c58', { size: 3, depth: 0.8, bump: 0.1 })),
    sheet([0, -1.15, 0.002], [1.25, 2.3], print(500, 920, carpet), { turn: [-90, 0, 0] }),
    ...[-1, 1].map(s => box([s * 1.22, -1.2, 0], [0.05, 2.6, 2.6], panel)),
  ];
  for (const s of [-1, 1]) {
    // The parts overlap so that no gap shows: the back starts at 0.42, below the seat's upper face
    // at 0.47, and the headrest at 1.14, below the back's end at 1.2.
    parts.push(box([s * 0.92, -1.05, 0.3], [0.56, 2, 0.17], plush('#7d2a2c'), { rounded: 0.05 }), box([s * 1.12, -1.05, 0.42], [0.14, 2, 0.78], plush('#7d2a2c'), { rounded: 0.05 }), box([s * 1.08, -1.05, 1.14], [0.16, 2, 0.13], plush('#d7c9a4'), { rounded: 0.04 }));
    for (const y of [-0.35, -0.9]) parts.push(tube([[s * 1.045, y, 0.48], [s * 1.04, y, 1.1]], 0.006, plain('#5a1a1c')));
  }
  // Seven upright tubes make the folds. For a width of 0.14 they stand 0.023 apart and are 0.031
  // thick, so neighbours merge into one cloth.
  const curtain = (x, wide) => Array.from({ length: 7 }, (_, i) => tube([[x + (i * wide) / 6, -0.07, top - 0.03], [x + (i * wide) / 6 + 0.006, -0.07, low + 0.02]], wide / 9, cloth('#c58d3c')));
  parts.push(curtain(left + 0.02, 0.14), curtain(right - 0.16, 0.14), tube([[left - 0.04, -0.08, top - 0.01], [right + 0.04, -0.08, top - 0.01]], 0.01, metal('#d8ab55', 0.3)));
  parts.push(sheet([-0.93, -0.035, 1.62], [0.17, 0.22], print(170, 220, `<rect width="170" height="220" fill="#e8dcbc"/><rect x="8" y="8" width="154" height="204" fill="none" stroke="#8a2f26" stroke-width="5"/>${words('DO NOT', 85, 54, 36, '#26332f')}${words('LEAN OUT', 85, 98, 34, '#26332f')}${words('LOOK IN', 85, 160, 36, '#8a2f26')}`)));
  return parts;
}

function rack(change) {
  const brass = metal('#d8ab55', 0.3);
  // Only depth and height are used here. The rails have a radius of 0.01, so whatever rests on the
  // rack is put at z + 0.01.
  const [, y, z] = camera.at(0, 268, 1.72);
  const parts = [-0.14, 0, 0.14].map(d => tube([[-1.2, y + d, z], [1.2, y + d, z]], 0.01, brass));
  parts.push(...[-0.86, -0.3, 0.3, 0.86].map(x => tube([[x, y - 0.16, z + 0.03], [x, y, z - 0.012], [x, 0, z - 0.06]], 0.009, brass)));
  const [middle] = camera.at(620, 0, 1.62);
  const case1 = [put(things.suitcase({ tint: '#a8642e' }), [middle - 0.1, y, z + 0.01], 0, [1.32, 1.3, 1.05]), put(things.umbrella({ tint: '#2f6a70' }), [middle + 0.37, y - 0.14, z + 0.06], 0, 0.8, { turn: [0, -90, 0] })];
  const shape = [[-0.4, 0.06], [-0.4, 0.24], [-0.1, 0.3], [0.4, 0.22], [0.4, 0.08], [-0.1, 0]];
  // The lid repeats the outline, shortened to 0.88 and narrowed to 0.76 about its middle height
  // 0.15, so the corner at 0.3 comes down to 0.264. At y - 0.126 it lies on the front face, which
  // is half of 0.24 from the centre.
  const coffin = [plate([middle - 0.02, y, z + 0.01], shape, 0.24, wood('#3a2320', 'x', { worn: 0.3 }), { rounded: 0.01 }), plate([middle - 0.02, y - 0.126, z + 0.01], shape.map(([a, b]) => [a * 0.88 - 0.01, 0.15 + (b - 0.15) * 0.76]), 0.01, wood('#5b3530', 'x', { worn: 0.3 })), ...[-0.2, 0.2].map(x => tube([[middle + x - 0.07, y - 0.135, z + 0.17], [middle + x - 0.05, y - 0.17, z + 0.13], [middle + x + 0.05, y - 0.17, z + 0.13], [middle + x + 0.07, y - 0.135, z + 0.17]], 0.009, brass))];
  parts.push(change('bag', case1, coffin), put(things.topHat(), [-0.62, y, z + 0.01], 0, 0.95));

  const [sx, sy, sz] = camera.at(979, 352, 1.9);
  const hanger = [tube([[sx - 0.12, sy, sz - 0.06], [sx, sy, sz], [sx + 0.12, sy, sz - 0.06]], 0.007, wood('#a8743c')), tube([[sx, sy, sz], [sx, sy, sz + 0.05], [sx + 0.02, sy, sz + 0.08]], 0.004, brass)];
  // Each chain lists points with a radius, for the body, its two sides and the two sleeves. long
  // moves only the lower hem; the sleeves keep their length in both garments.
  const garment = (look, long) => blob([sx, sy, sz - 0.07], [[[0, 0, 0, 0.04], [0, 0, -0.12, 0.075], [0, 0, -long, 0.085]], [[-0.05, 0, -0.1, 0.06], [-0.05, 0, -long, 0.07]], [[0.05, 0, -0.1, 0.06], [0.05, 0, -long, 0.07]], [[-0.07, 0, -0.04, 0.035], [-0.118, -0.02, -0.3, 0.027], [-0.122, -0.03, -0.52, 0.026]], [[0.07, 0, -0.04, 0.035], [0.118, -0.02, -0.3, 0.027], [0.122, -0.03, -0.52, 0.026]]], 0.009, look, { soft: 3, scale: [1, 0.6, 1] });
  // The body is 0.085 thick at the hem and flattened to 0.6, which makes 0.051, so buttons at
  // 0.052 sit on its surface. The lowest, at 0.5, still fits the shorter garment's 0.56.
  const buttons = [0.14, 0.26, 0.38, 0.5].map(d => ball([sx, sy - 0.052, sz - 0.07 - d], [0.008, 0.004, 0.008], plain('#2c3a3c')));
  const shirt = [garment(cloth('#dfe4da'), 0.56), buttons, plate([sx, sy - 0.055, sz - 0.12], [[-0.02, 0], [0.02, 0], [0.012, -0.04], [0.026, -0.3], [0, -0.34], [-0.026, -0.3], [-0.012, -0.04]], 0.008, cloth('#a8322a'))];
  const raincoat = [garment(plain('#e3ab22', 0.35), 0.68), blob([sx, sy, sz - 0.03], [[[0, 0, 0, 0.07], [0, 0.01, 0.05, 0.03]]], 0.008, plain('#e3ab22', 0.35)), buttons];
  parts.push(hanger, change('shirt', shirt, raincoat));
  return parts;
}

function table(change) {
  const parts = [
    box([0, -0.62, TABLE - 0.035], [1.1, 1.15, 0.035], wood('#9c6a3a', 'y', { worn: 0.3, depth: 0.65 }), { rounded: 0.012 }),
    tube([[0, -0.5, 0], [0, -0.5, TABLE - 0.03]], 0.03, metal('#5a6466')),
  ];
  // Turns the pixel where a thing's foot should appear into a point on the table. Variants given
  // the same pixel therefore stand in the same place.
  const on = (x, y) => {
    const [wx, wy] = camera.on(x, y, TABLE);
    return [wx, wy, TABLE];
  };
  const candle = [put(things.bottle({ tint: '#2f6a4f', label: '#e6d8b4' }), [0, 0, 0], 0, 0.62), put(things.candle({ tall: 0.05 }), [0, 0, 0.165], 0, 0.9)];
  parts.push(change('bottle', put(things.bottle({ tint: '#2f7a56' }), on(147, 1112), 0, 0.93), put(candle, on(147, 1112))));
  parts.push(change('apple', put(things.apple({ tint: '#c42a1f' }), on(247, 1090), 0, 1.18), put(things.pear({ tint: '#c9c04e' }), on(247, 1090), 0, 0.98)));
  parts.push(change('mug', put(things.mug({ tint: '#e4dcc4', band: '#b5382a' }), on(970, 1228), 100, [1.38, 1.38, 1.85]), put(things.mug({ tint: '#e4dcc4', band: '#2f5f8a' }), on(970, 1228), 100, [1.38, 1.38, 1.85])));
  // The profile runs as radius and height from the centre below, out to the rim at 0.1 and back
  // inside. The cupcakes stand at 0.006, the height of its inner face.
  const plate1 = [lathe([0, 0, 0], [[0.001, 0.002], [0.06, 0], [0.098, 0.01], [0.1, 0.014], [0.06, 0.006], [0.001, 0.006]], plain('#dfe6e0', 0.2)), put(things.cupcake(), [-0.035, 0, 0.006], 0, 0.62), put(things.cupcake({ icing: '#e9d9a8' }), [0.04, 0, 0.006], 0, 0.62)];
  const tea = [put(things.teapot({ tint: '#d8cfb4', knob: '#b5382a' }), on(482, 1108), 205, 0.6), put(things.mug({ tint: '#b5382a' }), on(588, 1108), 0, 0.82), put(plate1, on(700, 1186), 0, 0.95)];
  const cards = [['#b02a1a', '<path d="M50 104C10 70 20 34 36 34C46 34 50 44 50 50C50 44 54 34 64 34C80 34 90 70 50 104Z"/>'], ['#1c1c1c', '<path d="M50 26L78 70C84 92 62 98 52 84L58 112H42L48 84C38 98 16 92 22 70Z"/>'], ['#b02a1a', '<path d="M50 24L80 70L50 116L20 70Z"/>']];
  // The cards share one depth, taken from row 1176. They are about 56 pixels wide but only 50
  // apart, so each lies 0.001 above the one before to keep the overlap in order.
  const game = [
    put(things.hourglass({ sand: '#d9543a' }), on(482, 1106), 0, 0.92),
    put(things.chessKnight(), on(580, 1108), 0, 0.75),
    ...cards.map(([tint, sign], i) => sheet([on(650 + i * 50, 1180)[0], on(0, 1176)[1], TABLE + 0.003 + i * 0.001], [0.062, 0.088], print(100, 140, `<rect width="100" height="140" fill="#f1ead6"/><g fill="${tint}">${sign}</g>`), { turn: [-90, 0, -12 + i * 12] })),
  ];
  parts.push(change('table', tea, game));
  return parts;
}

function floor(change) {
  const [bx, by] = camera.on(430, 1412, 0);
  // The bin stands outside change, so only what looks out of it differs. Its contents are placed
  // from bx and by and follow it when it moves.
  const bin = put(things.bucket({ tint: '#b9c4c2' }), [bx, by, 0], 0, [0.92, 0.92, 0.66]);
  const paper = [[-0.05, -0.03, 0.15], [0.05, 0, 0.155], [0, 0.04, 0.16]].map(([x, y, z]) => ball([bx + x, by + y, z], 0.042, rough('#e8dfc6', { size: 30, bump: 1 })));
  const eyes = [ball([bx, by - 0.03, 0.14], [0.08, 0.06, 0.06], plain('#0e0d0e')), ...[-1, 1].map(s => ball([bx + s * 0.032, by - 0.082, 0.172], [0.017, 0.01, 0.017], glow('#ffd24a', 3)))];
  const [sx, sy] = camera.on(732, 1706, 0);
  const shoe = put(things.boot({ tint: '#7a3d1c', sole: '#1c1410', tall: 0.18 }), [sx - 0.01, sy + 0.02, 0], -24, 0.66);
  const thief = [put(things.cheese(), [sx - 0.03, sy + 0.05, 0], 0, 0.95), put(things.mouse({ tint: '#b5aaa0' }), [sx + 0.02, sy - 0.01, 0], 160, 0.95)];
  return [
    bin,
    change('bin', paper, eyes),
    change('boot', shoe, thief),
    put(things.suitcase({ tint: '#3d5f62' }), [-0.36, -0.95, 0], 14, 0.75),
    sheet([0.35, -1.0, 0.003], [0.26, 0.36], print(260, 360, `<rect width="260" height="360" fill="#ddd5bd"/>${words('THE WREN', 130, 40, 48, '#26332f')}<path d="M20 76H240M20 220H120M20 240H120M20 260H120M20 280H120M20 300H120M140 90H240M140 110H240M140 130H240M140 150H240M140 170H240M140 190H240M140 220H240M140 240H240M140 260H240" stroke="#6d6a5c" stroke-width="7"/><path d="M20 92H122V204H20Z" fill="#5f7c78"/>`), { turn: [-90, 0, 24] }),
  ];
}

function light() {
  // s mirrors the sconce to the other side. The shade only glows; the lamp hangs 0.12 in front of
  // its axis, outside the widest radius of 0.06, so that the shade doesn't shut its light in.
  const sconce = s => [lathe([s * 0.93, -0.1, 1.78], [[0.045, 0], [0.06, 0.08], [0.04, 0.11]], plain('#ffd9a0', 0.8, { glow: 2.2 })), tube([[s * 0.93, 0, 1.74], [s * 0.93, -0.1, 1.74], [s * 0.93, -0.1, 1.79]], 0.008, metal('#d8ab55', 0.3)), lamp([s * 0.88, -0.22, 1.84], '#ffbe78', 9, { soft: 0.06 })];
  // The second field stands at y 0.2, behind the window wall, and gives the cool light from
  // outside. The lamp at 0.62 is below the table top and brightens the floor there.
  return [
    group(sconce(-1)),
    field([0, -1.4, 2.5], [0.8, 0.8], '#ffd7a0', 22),
    lamp([0.1, -1.75, 0.6], '#ffc288', 16, { soft: 0.15 }),
    lamp([0.1, -0.6, 0.62], '#ffb870', 1.6, { soft: 0.1 }),
    field([0, 0.2, 1.5], [1.2, 1], '#a9c8cc', 10, { turn: [90, 0, 0] }),
    lamp([0.2, -2.1, 1.7], '#ffd0a0', 5, { soft: 0.3 }),
  ];
}
