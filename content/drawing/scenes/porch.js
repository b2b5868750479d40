/** The porch above the lake, on the evening before the festival. */
import { backdrop, DUSK } from '../lib/backdrop.js';
import { ball, blob, box, field, glow, group, lamp, lathe, metal, plain, plate, print, rough, sheet, skin, tube, veil, wood } from '../lib/solids.js';
import { Camera } from '../lib/camera.js';
import { random } from '../lib/random.js';
import * as things from '../lib/things.js';

const { put } = things;
/**
 * The eye is at y -4.2, so a distance of 4.2 leads to the house wall at y 0. Where a builder needs
 * y from a distance, it subtracts 4.2, which has to change along with this camera.
 */
const camera = new Camera(1080, 1823, { from: [0, -4.2, 1.1], focus: 1386, middle: [540, 787] });

export default {
  id: 'porch',
  camera,
  air: '#2a4149',
  mist: { tint: '#7f9c97', half: 260, most: 0.75 },
  // Lays two soft glows over the picture, around the hanging bulb and the window. top is taken off
  // their heights for a picture that begins further down: with 340, the window's centre moves from
  // 640 to 300. Neither depends on change.
  finish: (p, top = 0) => p.glow(685, 330 - top, 420, '#ffb765', 0.1).glow(610, 640 - top, 380, '#ffb765', 0.06),
  spots: [
    { id: 'cat', lv: 1, box: [266, 773, 430, 908] },
    { id: 'sign', lv: 1, box: [72, 561, 194, 683] },
    { id: 'blanket', lv: 1, box: [522, 941, 671, 1147] },
    { id: 'window', lv: 1, box: [517, 390, 718, 870], more: [[615, 1280, 686, 1357], [694, 1172, 770, 1361]] },
    { id: 'chime', lv: 2, box: [325, 543, 389, 684] },
    { id: 'mug', lv: 2, box: [675, 973, 745, 1040] },
    { id: 'boot', lv: 2, box: [833, 1008, 918, 1206] },
    { id: 'rowboat', lv: 2, box: [14, 975, 178, 1070], more: [[110, 1068, 169, 1115]] },
    { id: 'carving', lv: 2, box: [186, 1447, 279, 1532] },
    { id: 'star', lv: 2, box: [144, 1559, 207, 1626], more: [[145, 1641, 198, 1694]] },
    { id: 'knocker', lv: 3, box: [868, 710, 929, 784] },
    { id: 'bulb', lv: 3, box: [630, 260, 740, 364] },
    { id: 'gourd', lv: 3, box: [924, 1079, 1052, 1164] },
  ],
  frame: [340, 1440],
  // Where something can be hidden: seen there, on what height or how far away, and how large.
  places: [
    [480, 1262, { z: 0 }, 92],
    [300, 1290, { z: 0 }, 88],
    [610, 1330, { z: 0 }, 84],
    [800, 1310, { z: 0 }, 100],
    [350, 1195, { z: 0 }, 72],
    [1000, 1290, { z: 0 }, 86],
    [600, 1515, { z: -0.18 }, 100],
    [430, 1520, { z: -0.18 }, 84],
    [820, 1735, { z: -0.36 }, 120],
    [985, 1700, { z: -0.36 }, 110],
    [410, 1740, { z: -0.36 }, 105],
    [92, 1565, { z: -0.1 }, 84],
    [305, 1556, { z: -0.1 }, 74],
    [575, 868, { far: 4.08 }, 58],
    [672, 868, { far: 4.08 }, 56],
    [880, 424, { far: 4.1 }, 66],
    [60, 1150, { z: -3.9 }, 70],
  ],
  // The id 'window' is passed to change twice, in windowAndDoor for the room and in floor for its
  // light on the boards. Both calls have to keep the same id, or the figure would appear without
  // the light going out.
  build: change => [house(), lake(change), steps(change), porch(change), light()],
};

function house() {
  const parts = [];
  // The boards are 0.126 high at steps of 0.13, which leaves a fine joint. The small tilt and the
  // 0.004 between odd and even boards set them off from each other.
  for (let i = 0; i < 22; i++)
    parts.push(box([1.35, 0.06 - 0.004 * (i % 2), i * 0.13], [3.9, 0.05, 0.126], wood(i % 3 ? '#5f7d7a' : '#58746f', 'x', { depth: 0.8 }), { turn: [4, 0, 0] }));
  // One loop lays both floor and ceiling, so their joints line up. The floor boards, 0.04 thick
  // from -0.04, end at 0, the height that things on the porch stand on.
  for (let i = 0; i < 34; i++) {
    const x = -0.72 + i * 0.125;
    parts.push(box([x, -0.78, -0.04], [0.121, 1.6, 0.04], wood(i % 4 ? '#8a6747' : '#7a5a3e', 'y', { depth: 0.6 })));
    parts.push(box([x, -0.8, 2.75], [0.121, 1.9, 0.03], wood(i % 3 ? '#6d8a84' : '#64807a', 'y', { depth: 0.8 })));
  }
  parts.push(box([0.8, -1.5, 2.52], [7, 0.1, 0.2], wood('#cfc9b2', 'x', { depth: 0.85 })));
  parts.push(box([1.35, -1.545, -0.5], [4.2, 0.03, 0.46], wood('#4c5a54', 'x')));
  return parts;
}

function lake(change) {
  const chance = random('porch shore');
  // Starts from a plain dark look and replaces or adds the fields that roughen it, so the ripples
  // are set here alone.
  const water = { ...plain('#16292e', 0.08), other: [0.004, 0.012, 0.015], size: 1.2, grain: [0.35, 2.5, 1], bump: 0.35 };
  // Six rows of 24 points form the bank, from the shoreline 18.5 away up to the ground before the
  // steps. The first row lies at -3.9, level with the water, and the sine moves each point by up
  // to 0.05, which makes the shoreline uneven.
  const slope = [-3.9, -3.2, -2.2, -1.1, -0.52, -0.5].map((z, i) => {
    const far = [18.5, 15, 10, 5, 3, 0.3][i];
    return Array.from({ length: 24 }, (_, k) => [-14 + k * 0.8, far - 4.2, z + 0.05 * Math.sin(k * 2.3 + i)]);
  });
  const reeds = Array.from({ length: 90 }, () => {
    const far = chance.between(13, 18);
    const x = -chance.between(3, 9);
    // Follows the bank's slope: at a distance of 15 it gives -3.9 + 3.5 * 0.2 = -3.2, the height
    // of the bank's second row. The stalk starts 0.1 lower, so the bank's unevenness doesn't leave
    // it hanging in the air.
    const z = -3.9 + (18.5 - far) * 0.2;
    const tall = chance.between(0.5, 1.15);
    return tube([[x, far - 4.2, z - 0.1], [x + 0.05, far - 4.2, z + tall * 0.6], [x + chance.around(0.1, 0.15), far - 4.2, z + tall]], [0.016, 0.012, 0.004], plain(chance.pick(['#4f5d36', '#6a6a3c', '#3c4c34'])));
  });
  const [x, y] = camera.on(96, 1062, -3.9);
  // Seven ribs from end to end, each with five points from one edge under the keel to the other.
  // In the middle the half width is 0.435; at the ends t ** 4 leaves only 0.015, so the sides
  // nearly meet without collapsing to a line. up raises the ends by 0.14.
  const hull = [-1, -0.75, -0.4, 0, 0.4, 0.75, 1].map(t => {
    const wide = 0.42 * (1 - t ** 4) + 0.015;
    const up = 0.14 * t * t;
    return [[t * 1.4, -wide, 0.36 + up], [t * 1.34, -wide * 0.85, 0.12 + up], [t * 1.3, 0, 0.01], [t * 1.34, wide * 0.85, 0.12 + up], [t * 1.4, wide, 0.36 + up]];
  });
  const boat = [skin(hull, wood('#a8542e', 'x', { depth: 0.7 }), { thick: 0.04 }), box([0, 0, 0.24], [0.2, 0.7, 0.03], wood('#b98a55', 'y')), box([-0.8, 0, 0.28], [0.2, 0.5, 0.03], wood('#b98a55', 'y'))];
  const glowing = [put(things.stormLantern({ lit: 40 }), [0.78, 0, 0.3], 0, 2.6), ball([0.78, 0, 0.75], 0.16, glow('#ffb65a', 8))];
  const coat = plain('#e0aa26', 0.7, { glow: 0.25 });
  const figure = [blob([0.2, 0, 0.1], [[[0, 0, 0.15, 0.26], [0, 0, 0.6, 0.21], [0.02, 0, 0.95, 0.15]], [[0.02, 0, 1.15, 0.13], [0.02, 0, 1.3, 0.05]]], 0.03, coat)];
  // The water's upper face is at -3.9, and it reaches back to 197.5, past the backdrop at 196, so
  // no gap opens at the horizon. Boat and variant are two groups with the same place and turn;
  // change one and the other must follow.
  return [
    backdrop([-50, 196, 48], [110, 110], DUSK, { seed: 4, line: 0.955 }),
    box([0, 90, -4], [260, 215, 0.1], water, { rounded: 0 }),
    skin(slope, rough('#4b5636', { other: '#2c3a26', size: 5, bump: 1 })),
    reeds,
    group(boat, [x, y, -3.92], { turn: 6 }),
    group(change('rowboat', glowing, figure), [x, y, -3.92], { turn: 6 }),
  ];
}

function steps(change) {
  const chance = random('porch leaves');
  const stone = rough('#7b807a', { other: '#565f5b', size: 7, bump: 0.6 });
  // Step i has its upper face at -0.18 * i, the height that places and the things on the steps
  // use. A depth of 0.32 at steps of 0.3 lets the stones overlap slightly.
  const parts = [1, 2].map(i => box([1.35, -1.54 - i * 0.3 + 0.15, -0.18 * i - 0.18], [3.4, 0.32, 0.18], stone, { rounded: 0.02 }));
  for (let i = 0; i < 130; i++) {
    // Repeated numbers act as weights: two in five leaves fall on the boards, one in five on the
    // first step and two in five on the second. Skipped leaves aren't replaced, so fewer than 130
    // can end up here.
    const step = chance.pick([0, 0, 1, 2, 2]);
    const at = [chance.between(-0.25, 1.15), -1.54 - step * 0.3 + chance.between(0.03, 0.26), -0.18 * step + 0.006];
    // The boards where the window's light falls stay free.
    if (step === 0 && at[0] < 0.55) continue;
    parts.push(ball(at, [chance.between(0.012, 0.024), 0.012, 0.002], plain(chance.pick(['#b8641f', '#8c3d16', '#c99a2e', '#7a2f1c'])), { turn: [chance.around(0, 40), chance.around(0, 40), chance() * 360] }));
  }
  // The crate's upper edge: it stands at -0.5 and is 0.4 high. The lid and the carved pumpkin are
  // placed from this value.
  const top = -0.1;
  const [cx] = camera.at(192, 0, 2.2);
  parts.push(put(things.crate({ tint: '#a5794a', size: [0.46, 0.3, 0.4] }), [cx, -2, -0.5]));
  parts.push(box([cx, -2, top - 0.012], [0.47, 0.31, 0.014], wood('#8f6840', 'x')));
  const [px] = camera.at(233, 0, 2.07);
  const face = name => put(things.pumpkin({ radius: 0.14, tall: 0.232, face: name, carve: 0.62, lit: 8 }), [px, -2, top + 0.004]);
  parts.push(change('carving', face('grin'), face('sad')));
  // At a distance of 2.03 a focus of 1386 gives about 682 pixels to one unit, so r / 682 turns a
  // radius in pixels into scene size: 29 becomes 0.043. The marks float 0.02 in front of the
  // crate. outline is a function that makes a closed shape from a radius.
  const mark = outline => [[175, 1592, 29], [171, 1667, 24]].map(([sx, sy, r]) => plate(camera.at(sx, sy, 2.03), outline(r / 682), 0.006, plain('#f0e2bd', 0.6)));
  parts.push(change('star', mark(r => things.star(0, 0, r)), mark(moon)));
  parts.push(put(things.pumpkin({ radius: 0.17, tall: 0.25, tint: '#b95a1c' }), [0.72, -1.66, -0.18], 20));
  parts.push(put(things.pumpkin({ radius: 0.1, tall: 0.13, tint: '#cf9a48' }), [0.5, -1.7, -0.18]));
  parts.push(put(things.stormLantern({ lit: 14 }), [0.0, -2, -0.36], 0, 0.8), lamp([0, -2.03, -0.26], '#ffab4f', 1.2, { soft: 0.03 }));
  return parts;
}

/**
 * Returns a crescent as one closed outline. The outer arc goes the long way round and leaves the
 * right side open; the inner one, on a smaller circle shifted by 0.42 r, runs back the other way,
 * so the line doesn't cross itself. On the left it is r - 0.3 r = 0.7 r thick.
 */
function moon(r) {
  const outer = Array.from({ length: 20 }, (_, i) => 0.6 + (i / 19) * 5.1).map(a => [r * Math.cos(a), r * Math.sin(a)]);
  const inner = Array.from({ length: 16 }, (_, i) => 5.2 - (i / 15) * 4.1).map(a => [r * 0.42 + r * 0.72 * Math.cos(a), r * 0.72 * Math.sin(a)]);
  return [...outer, ...inner];
}

function porch(change) {
  return [windowAndDoor(change), railing(change), bench(change), hanging(change), floor(change)];
}

function windowAndDoor(change) {
  const white = wood('#d8d2ba', 'z', { depth: 0.88 });
  const [wx, , wz] = camera.at(617.5, 630, 4.2);
  const [w, h] = [0.52, 1.32];
  // The room is a printed sheet in front of the wall boards, not an opening. Its 260 by 660 pixels
  // match 0.52 by 1.32 at 500 to one unit. Later shapes cover earlier ones, so the figure has to
  // come after the room and before the curtains.
  const room = figure => sheet([wx, 0.02, wz], [w, h], print(260, 660, `
    <defs><radialGradient id="r" cx="0.5" cy="0.35" r="0.8"><stop offset="0" stop-color="#ffdf9c"/><stop offset="0.6" stop-color="#f0a04a"/><stop offset="1" stop-color="#a3521f"/></radialGradient></defs>
    <rect width="260" height="660" fill="url(#r)"/><path d="M0 470H260V660H0Z" fill="#7a3d1c"/><path d="M172 470V330H236V470Z" fill="#8a4a20"/><path d="M180 340H228V392H180ZM180 402H228V460H180Z" fill="#5f3014"/>
    ${figure ? '<path d="M62 660C58 520 70 420 104 396C112 390 112 376 108 368C86 340 92 282 132 282S178 340 156 368C152 376 152 390 160 396C196 420 208 520 204 660Z" fill="#1a0f0a"/>' : ''}
    <path d="M0 0H66C60 200 44 420 10 660H0ZM260 0H194C200 200 216 420 250 660H260Z" fill="#c98a4e"/><path d="M18 0C20 220 14 420 4 600M38 0C38 200 28 400 16 560M242 0C240 220 246 420 256 600M222 0C222 200 232 400 244 560" stroke="#8e5226" stroke-width="5" fill="none"/>`, { glow: 1.15 }));
  const bars = [[0, -h / 2, w, 0.03], [0, h / 2 - 0.03, w, 0.03], [0, -0.02, w, 0.035]].map(([x, z, a, b]) => box([wx + x, -0.005, wz + z], [a, 0.04, b], white));
  bars.push(box([wx, -0.005, wz - h / 2], [0.022, 0.035, h], white));
  const frame = [[-1, 0], [1, 0]].map(([s]) => box([wx + s * (w / 2 + 0.045), -0.015, wz - h / 2 - 0.05], [0.09, 0.07, h + 0.1], white));
  // Head and sill are w + 0.26 = 0.78 wide, while the side posts reach 0.7 from edge to edge, so
  // both stand out by 0.04 on either side.
  frame.push(box([wx, -0.02, wz + h / 2], [w + 0.26, 0.09, 0.1], white), box([wx, -0.04, wz - h / 2 - 0.09], [w + 0.26, 0.14, 0.05], white));

  const [dx] = camera.at(898, 0, 4.14);
  const red = wood('#8a2f26', 'z', { depth: 0.8, worn: 0.4 });
  const door = [box([dx, -0.01, 0.02], [0.84, 0.05, 2.03], red)];
  // Each panel is two boxes, the inner one 0.08 smaller and 0.01 further forward. Its z goes up by
  // 0.04, half of that, because boxes are placed by their lower edge and would otherwise sit off
  // centre.
  for (const [x, z, a, b] of [[-0.2, 0.16, 0.3, 0.72], [0.2, 0.16, 0.3, 0.72], [-0.2, 1.5, 0.3, 0.42], [0.2, 1.5, 0.3, 0.42]]) door.push(box([dx + x, -0.035, z], [a, 0.02, b], red, { rounded: 0.008 }), box([dx + x, -0.045, z + 0.04], [a - 0.08, 0.02, b - 0.08], red, { rounded: 0.008 }));
  door.push(...[-1, 1].map(s => box([dx + s * 0.47, -0.02, 0], [0.1, 0.09, 2.1], white)), box([dx, -0.03, 2.06], [1.08, 0.11, 0.12], white));
  door.push(ball([dx - 0.35, -0.08, 0.98], 0.032, metal('#d8a94e', 0.25)), box([dx - 0.35, -0.042, 0.9], [0.05, 0.01, 0.16], metal('#d8a94e', 0.3)));
  const brass = plain('#f0be5c', 0.3, { metal: 0.35 });
  const [, , kz] = camera.at(898, 748, 4.14);
  // Fourteen steps of 0.4488 make a full circle, and closed joins the last point to the first, so
  // the start isn't repeated. The ring's top, at kz + 0.042, reaches into the knob it hangs from.
  const ring = [ball([dx, -0.06, kz + 0.052], [0.036, 0.03, 0.036], brass), tube(Array.from({ length: 14 }, (_, i) => [dx + 0.064 * Math.sin(i * 0.4488), -0.075, kz - 0.022 + 0.064 * Math.cos(i * 0.4488)]), 0.0125, brass, { closed: true })];
  const fish = [plate([dx, -0.062, kz], [[0, 0.1], [0.03, 0.06], [0.045, 0.01], [0.025, -0.04], [0.012, -0.062], [0.05, -0.1], [0, -0.085], [-0.05, -0.1], [-0.012, -0.062], [-0.025, -0.04], [-0.045, 0.01], [-0.03, 0.06]], 0.03, brass, { rounded: 0.008 }), ball([dx + 0.012, -0.085, kz + 0.05], 0.008, plain('#3a2208'))];
  return [change('window', room(false), room(true)), bars, frame, door, change('knocker', ring, fish), sheet([dx, -0.3, 0.004], [0.78, 0.42], print(390, 210, '<rect width="390" height="210" fill="#6a5a38"/><rect x="12" y="12" width="366" height="186" fill="none" stroke="#2d2a1c" stroke-width="9"/>' + things.words('GOOD EVENING', 195, 105, 46, '#2d2a1c')), { turn: [-90, 0, 0] })];
}

function railing(change) {
  const white = wood('#d5cfb6', 'z', { depth: 0.86 });
  // This distance puts the railing at y -1.44, near the edge of the boards. Posts, rail and the
  // animal on it take their places from pixels at the same distance.
  const far = 2.76;
  const [left, y] = camera.at(228, 0, far);
  const [right] = camera.at(472, 0, far);
  const [, , top] = camera.at(0, 909, far);
  const parts = [left, right].map(x => box([x, y, 0], [0.085, 0.085, 2.6], white));
  parts.push(box([(left + right) / 2, y, top - 0.045], [right - left, 0.1, 0.045], wood('#d5cfb6', 'x', { depth: 0.86 })), box([(left + right) / 2, y, 0.1], [right - left, 0.05, 0.04], wood('#d5cfb6', 'x', { depth: 0.86 })));
  // The bars start at 0.12, inside the lower rail, and end at top - 0.04, 0.005 inside the upper
  // one, so neither end shows a gap.
  for (let i = 1; i < 5; i++) parts.push(box([left + ((right - left) * i) / 5, y, 0.12], [0.026, 0.026, top - 0.16], white));
  const [cx] = camera.at(352, 0, far);
  parts.push(change('cat', put(things.cat({ tint: '#c8742e', chest: '#efe2c8', eyes: '#9fc24a' }), [cx - 0.03, y, top], 16, 0.72), put(things.owl({ tint: '#9a8f86', belly: '#ddd3c0' }), [cx - 0.03, y, top], 14, 1)));
  return parts;
}

function bench(change) {
  const plank = wood('#7d5a3a', 'x', { depth: 0.65 });
  const [left] = camera.at(496, 0, 3.86);
  const [right] = camera.at(768, 0, 3.86);
  const [middle, wide] = [(left + right) / 2, right - left];
  const parts = [0, 1, 2].map(i => box([middle, -0.5 + i * 0.14, 0.39], [wide, 0.13, 0.032], plank));
  parts.push(...[0.52, 0.64].map(z => box([middle, -0.1, z], [wide, 0.03, 0.09], plank)));
  for (const x of [left + 0.05, right - 0.05]) parts.push(box([x, -0.5, 0], [0.05, 0.05, 0.39], plank), box([x, -0.12, 0], [0.05, 0.05, 0.75], plank));
  const [bx] = camera.at(597, 0, 3.75);
  // Lays a cloth over the bench, the same way for both variants. way is its path from the backrest
  // down, across the seat and over the front edge, as y and z.
  const drape = look => {
    const way = [[-0.128, 0.645], [-0.13, 0.56], [-0.15, 0.46], [-0.2, 0.436], [-0.35, 0.434], [-0.5, 0.438], [-0.575, 0.43], [-0.592, 0.38], [-0.595, 0.3], [-0.6, 0.22], [-0.598, 0.17]];
    // The 25 points spread 0.17 to either side of bx. Rows 2 to 6 lie on the seat and ripple by
    // 0.006 in height, little enough to stay above its face at 0.422; from row 7 on the cloth
    // hangs and waves forward and back instead.
    const rows = way.map(([y, z], r) => Array.from({ length: 25 }, (_, c) => [bx + ((c - 12) / 24) * 0.34, y - (r > 6 ? 0.012 * Math.sin(c * 0.9) : 0), z + (r > 1 && r < 7 ? 0.006 * Math.sin(c * 0.7 + r) : 0)]));
    return skin(rows, look, { thick: 0.012 });
  };
  const stripes = Array.from({ length: 7 }, (_, i) => `<path d="M${20 + i * 44} 0V500" stroke="#1f3a3c" stroke-width="15" stroke-opacity="0.75"/><path d="M0 ${22 + i * 72}H300" stroke="#1f3a3c" stroke-width="17" stroke-opacity="0.75"/><path d="M${42 + i * 44} 0V500M0 ${58 + i * 72}H300" stroke="#e8cf96" stroke-width="4"/>`).join('');
  const plaid = print(300, 500, `<rect width="300" height="500" fill="#b3372a"/>${stripes}`, { sheen: 0.5 });
  // The face is drawn low, between 372 and 484 of 500, so that it falls on the part hanging in
  // front. Each arc ends 0.1 beside its start, because SVG draws nothing for an arc that ends
  // where it began.
  const spook = print(300, 500, '<rect width="300" height="500" fill="#e9ece4"/><path d="M92 372a24 34 0 1 0 0.1 0ZM208 372a24 34 0 1 0 0.1 0ZM150 440a17 22 0 1 0 0.1 0Z" fill="#14191b"/>', { sheen: 0.5 });
  parts.push(change('blanket', drape(plaid), drape(spook)));
  const [mx, my] = camera.at(702, 1037, 3.74);
  const cup = { tint: '#e8dfc6', band: '#3c7a7c' };
  // Both variants stand at 0.423, a hair above the seat planks, which end at 0.39 + 0.032 = 0.422.
  parts.push(change('mug', put(things.mug(cup), [mx, my, 0.423], 0, 1.55), [put(things.candle({ tall: 0.075, lit: 14 }), [mx, my, 0.423], 0, 1.5)]));
  return parts;
}

function hanging(change) {
  const cord = plain('#3b3226');
  const [sx, sy, sz] = camera.at(133, 622, 2.7);
  // text holds two words, one for each line. The sheet lies 0.0015 in front of the wooden board,
  // whose half thickness is 0.012; further back, the wood would cover the writing.
  const board = text => [
    sheet([sx, sy - 0.0135, sz], [0.214, 0.214], print(400, 400, `<rect width="400" height="400" fill="#e4d6ae"/><rect x="20" y="20" width="360" height="360" fill="none" stroke="#8a2f26" stroke-width="12"/>${things.words(text[0], 200, 142, 148, '#26332f')}${things.words(text[1], 200, 276, 148, '#8a2f26')}`)),
  ];
  const [bx, by, bz] = camera.at(685, 312, 3.95);
  const [cx, cy] = camera.at(357, 0, 3.05);
  const [, , ct] = camera.at(357, 551, 3.05);
  // Builds what hangs from the disc: five tubes of different lengths, or spoons at places 0, 2 and
  // 4 only, moved apart by another 0.006 at the sides.
  const chime = bones => [0, 1, 2, 3, 4].map(i => {
    const x = cx - 0.05 + i * 0.025;
    const long = [0.2, 0.24, 0.215, 0.25, 0.19][i];
    const top = ct - 0.03;
    if (!bones) return [tube([[x, cy, top], [x, cy, top - long]], 0.0088, plain('#e0b45c', 0.25, { metal: 0.5 }), { straight: true })];
    if (i % 2) return [];
    return [put(things.spoon({ tint: '#eef2ee' }), [x + (i - 2) * 0.003, cy, top - 0.235], 0, 1.2)];
  });
  return [
    box([sx, sy, sz - 0.112], [0.224, 0.024, 0.224], wood('#c9b98c', 'x')),
    ...[-1, 1].map(s => tube([[sx + s * 0.08, sy, sz + 0.1], [sx + s * 0.08, sy, 2.6]], 0.003, cord, { straight: true })),
    change('sign', board(['STAY', 'HERE']), board(['RUN', 'NOW'])),
    tube([[cx, cy, ct + 0.02], [cx, cy, 2.75]], 0.002, cord, { straight: true }),
    lathe([cx, cy, ct - 0.014], [[0.001, 0], [0.064, 0], [0.064, 0.014], [0.001, 0.014]], wood('#7a5030')),
    change('chime', chime(false), chime(true)),
    tube([[bx, by, bz + 0.12], [bx, by, 2.75]], 0.006, plain('#1d2424'), { straight: true }),
    change('bulb', [lathe([bx, by, bz + 0.07], [[0.04, 0], [0.045, 0.03], [0.02, 0.05], [0.001, 0.052]], plain('#1d2424')), ball([bx, by, bz - 0.02], 0.098, glow('#ffd08a', 4.5), { ghost: true })], [lathe([bx, by, bz + 0.07], [[0.04, 0], [0.045, 0.03], [0.02, 0.05], [0.001, 0.052]], plain('#1d2424')), put(things.pumpkin({ radius: 0.1, tall: 0.16, face: 'cat', stem: '#2a2a1c', lit: 5 }), [bx, by, bz - 0.115])]),
  ];
}

function floor(change) {
  // Lays a patch of window light on the floor. The corners are pixels, two for the far edge and
  // then two for the near one, each from left to right; another order would twist the patch.
  // picture is set last so that the pattern survives whatever veil brings. lit is declared below,
  // which works because shine isn't called before the return.
  const shine = corners => skin([corners.slice(0, 2), corners.slice(2)].map(row => row.map(([x, y]) => camera.on(x, y, 0.004))), { ...lit, ...veil('#ffb257', 0.3), picture: lit.picture });
  const lit = print(100, 200, '<defs><filter id="b"><feGaussianBlur stdDeviation="7"/></filter></defs><rect width="100" height="200"/><path d="M18 20H82V92H18ZM18 106H82V180H18Z" fill="#ffb257" filter="url(#b)"/>');
  const [bx, by] = camera.on(868, 1196, 0);
  const [gx, gy] = camera.on(988, 1158, 0);
  const inBoot = [-0.03, 0, 0.03].map((x, i) => tube([[0, 0, 0.3], [x, 0, 0.42], [x * 2.2, 0, 0.49]], [0.004, 0.004, 0.012], plain(['#c9a24a', '#b8742a', '#c9a24a'][i])));
  const wellington = tint => put(things.boot({ tint }), [bx - 0.01, by, 0], -62, 0.94);
  const yellow = [wellington('#d3a021'), group(inBoot, [bx - 0.024, by + 0.02, 0.0])];
  const fishy = [wellington('#d3a021'), put(things.fish({ tint: '#8fb6b8' }), [bx - 0.062, by + 0.02, 0.36], 0, 0.95, { turn: [0, 90, 0] })];
  // With the figure at the window, the empty list leaves the floor without its light. The gourd is
  // the same in both variants but turned by 180 degrees, and its offset changes sign so that it
  // stays in the same part of the picture.
  return [
    change('window', [shine([[626, 1286], [680, 1286], [621, 1351], [681, 1351]]), shine([[702, 1180], [746, 1180], [704, 1354], [763, 1354]])], []),
    change('boot', yellow, fishy),
    change('gourd', put(things.gourd(), [gx - 0.06, gy + 0.02, 0], 0, 1.36), put(things.gourd(), [gx + 0.06, gy + 0.02, 0], 180, 1.36)),
  ];
}

function light() {
  const [bx, by, bz] = camera.at(685, 312, 3.95);
  // These lights don't depend on change, so the porch stays lit when a variant replaces its
  // source. The first lamp hangs below the bulb, whose lower edge is at bz - 0.118, and so isn't
  // enclosed by it or by the pumpkin. The first field stands before the window and carries its
  // warmth outward.
  return [
    lamp([bx, by - 0.05, bz - 0.16], '#ffb765', 42, { soft: 0.1 }),
    field([0.24, -0.06, 1.55], [0.5, 1.3], '#ffab58', 16, { turn: [90, 0, 0] }),
    field([-7, -7, 6], [5, 5], '#9cc0cc', 420, { turn: [58, 0, -48] }),
    lamp([-0.52, -2.45, 0.15], '#ffa64a', 1.4),
    lamp([0.35, -1.25, 2.3], '#ffc07a', 9, { soft: 0.1 }),
  ];
}
