/** Zara's yard on the morning after a windy night. */
import { backdrop, DAY } from '../lib/backdrop.js';
import { Camera } from '../lib/camera.js';
import { fence, fir, grass, hung, leaves, scarecrow, tree } from '../lib/outdoors.js';
import { ball, blob, box, cloth, field, group, lathe, metal, plain, plate, rough, sheet, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

const { put } = things;
/**
 * The camera stands at y = -6 and looks along +y: x runs to the right, y away from the viewer, z
 * up from the ground at 0. The builders share it, because camera.on turns a point of the picture,
 * in pixels, into the x and y where it meets a given height.
 */
const camera = new Camera(1080, 1822, { from: [0, -6, 1.55], focus: 1250, middle: [540, 760] });

/**
 * Each id in spots comes back as the first argument of one change call in the builders below,
 * twelve of each. A spot that is added, renamed or dropped here needs the same done there.
 */
export default {
  id: 'zarayard',
  camera,
  air: '#8fb0b8',
  mist: { tint: '#d9dccb', half: 55, most: 0.9 },
  develop: { exposure: 0.95 },
  spots: [
    { id: 'ghost', lv: 1 },
    { id: 'scarecrow', lv: 1 },
    { id: 'dog', lv: 1 },
    { id: 'barrow', lv: 1 },
    { id: 'swing', lv: 2 },
    { id: 'birdhouse', lv: 2 },
    { id: 'bucket', lv: 2 },
    { id: 'door', lv: 2 },
    { id: 'vane', lv: 3 },
    { id: 'sock', lv: 3 },
    { id: 'crow', lv: 3 },
    { id: 'picket', lv: 3 },
  ],
  frame: [340, 1440],
  // Where something can be hidden: seen there, on what height or how far away, and how large.
  places: [
    [150, 1108, { far: 3.66 }, 92],
    [480, 1190, { z: 0.02 }, 84],
    [560, 1320, { z: 0.02 }, 88],
    [620, 1075, { z: 0.02 }, 64],
    [420, 1120, { z: 0.02 }, 72],
    [985, 1560, { z: 0.02 }, 116],
    [870, 1700, { z: 0.02 }, 124],
    [480, 1745, { z: 0.02 }, 118],
    [150, 1735, { z: 0.02 }, 120],
    [770, 1520, { z: 0.02 }, 96],
    [1015, 1300, { z: 0.02 }, 92],
    [345, 1065, { z: 0.02 }, 62],
    [885, 968, { far: 5.58 }, 74],
    [255, 1160, { z: 0.02 }, 72],
    [520, 1500, { z: 0.02 }, 100],
    [640, 1200, { z: 0.02 }, 80],
  ],
  // Each builder returns a list, which may hold further lists. A change call names a spot and
  // gives two variants of one thing; the lamps have no spot and so take no change.
  build: change => [land(change), shed(change), washing(change), right(change), front(change), light()],
};

function land(change) {
  const pickets = { tint: '#d8d4c0', tall: 1.05 };
  // The one picket stands apart, so that it can fall.
  const loose = 20;
  const picket = [[-0.04, 0], [0.04, 0], [0.04, 0.99], [0, 1.05], [-0.04, 0.99]];
  // The middle of the gap is counted from the start of the fence: -3.2 + 20.5 * 0.13 = -0.535,
  // which holds as long as the pickets stand 0.13 apart. Tint and tip, 1.05, repeat the values in
  // pickets by hand, so change them together or the post no longer matches its neighbours.
  const post = turn => plate([-3.2 + (loose + 0.5) * 0.13, 0.985, 0], [picket], 0.02, wood('#d8d4c0', 'y', { depth: 0.75 }), { turn: [0, turn, 0] });
  // A box is placed by its underside, so the ground, 0.1 thick from z = -0.1, has its top at 0,
  // where things stand. With its centre at 40 and a depth of 100 it reaches y = 90, the place of
  // the backdrop.
  return [
    backdrop([0, 90, 24.2], [120, 80], DAY, { seed: 8, line: 0.78, glow: 0.95 }),
    box([0, 40, -0.1], [160, 100, 0.1], rough('#7d8a4a', { other: '#5f7038', size: 0.6, bump: 0.2 }), { rounded: 0 }),
    grass('yard near', [-2.6, -5, 2.6, 1], 7000, { tall: 0.075, tints: ['#7f8c40', '#94994c', '#667a38'] }),
    grass('yard far', [-9, 1.2, 9, 14], 3000, { tall: 0.22, tints: ['#a89c54', '#8c9048', '#bba860'] }),
    leaves('yard', 260, chance => [chance.between(-2.4, 2.4), chance.between(-4.4, 0.8), 0.035]),
    fence([-3.2, 1], [3.2, 1], { ...pickets, skip: i => i === loose }),
    change('picket', post(0), post(-24)),
    ...[[-6, 9, 5.5], [-3.6, 12, 7], [4.4, 10, 6.4], [6.6, 13, 8], [1.6, 15, 6.5]].map(([x, y, tall], i) => put(fir(tall, i + 2, { tint: '#47664e' }), [x, y, -0.1])),
  ];
}

function shed(change) {
  const red = wood('#9c4a34', 'z', { depth: 0.7 });
  const parts = [];
  for (let i = 0; i < 11; i++) parts.push(box([-2.75 + i * 0.15, 0.2, 0], [0.145, 0.05, 2.1], wood(i % 3 ? '#9c4a34' : '#8c402c', 'z', { depth: 0.7 })));
  parts.push(box([-1.2, 0.8, 0], [0.05, 1.3, 2.1], red));
  parts.push(plate([-2, 0.2, 2.08], [[-0.85, 0], [0.82, 0], [0, 0.62]], 0.05, red));
  // The slabs follow the gable: 0.62 up over about 0.83 across is a slope of roughly 37 degrees.
  // The ridge is at 2.08 + 0.62 = 2.70, and the vane starts at 2.72, so a new gable needs both
  // numbers changed.
  for (const s of [-1, 1]) parts.push(box([-2 + s * 0.45, 0.7, 2.34], [1.2, 1.5, 0.06], rough('#5b6460', { size: 10 }), { turn: [0, s * 37, 0] }));
  const frame = wood('#e3dcc4', 'z', { depth: 0.88 });
  const [dx, dz] = [-1.86, 0.02];
  // No hole is cut in the wall. The open door is a dark panel just in front of the boards, with
  // two pairs of glowing balls before it. Smaller y is nearer the camera, so in the shut door the
  // cross pieces at 0.13 and the knob at 0.12 stand out from the door at 0.155.
  const inside = [box([dx, 0.165, dz], [0.78, 0.02, 1.72], plain('#14110f', 1)), ...[[-0.12, 1.05], [0.02, 1.05], [0.16, 0.62], [0.26, 0.62]].map(([x, z]) => ball([dx + x, 0.15, dz + z], 0.026, plain('#ffd24a', 1, { glow: 2.2 })))];
  const shut = [box([dx, 0.155, dz], [0.78, 0.04, 1.72], wood('#5f8a86', 'z', { depth: 0.75 })), ...[0.25, 1.35].map(z => box([dx, 0.13, dz + z], [0.74, 0.03, 0.11], wood('#4c726e', 'x'))), box([dx, 0.128, dz + 0.35], [0.11, 0.025, 1.02], wood('#4c726e', 'z'), { turn: [0, 32, 0] }), ball([dx + 0.3, 0.12, dz + 0.9], 0.028, metal('#3a3a38'))];
  parts.push(change('door', shut, inside));
  parts.push(...[-1, 1].map(s => box([dx + s * 0.43, 0.15, 0], [0.08, 0.06, 1.8], frame)), box([dx, 0.15, 1.76], [0.96, 0.07, 0.09], frame));
  const iron = plain('#23292a', 0.5);
  const top = [-2, 0.1, 2.72];
  const rooster = plate([0, 0, 0.3], [[-0.2, 0.1], [-0.24, 0.24], [-0.14, 0.2], [-0.1, 0.1], [0.02, 0.1], [0.07, 0.22], [0.1, 0.27], [0.15, 0.26], [0.2, 0.21], [0.14, 0.19], [0.13, 0.06], [0.05, -0.02], [-0.1, -0.02]], 0.012, iron);
  const witch = [plate([0, 0, 0.3], [[-0.3, 0.04], [-0.2, 0.02], [0.28, 0.05], [0.28, 0.07], [0.06, 0.07], [0.09, 0.16], [0.05, 0.2], [0.15, 0.22], [0.06, 0.25], [0, 0.38], [-0.04, 0.25], [-0.1, 0.23], [-0.02, 0.2], [-0.04, 0.16], [-0.14, 0.06], [-0.3, 0.1]], 0.012, iron)];
  // Rod and crossbar belong to both variants and only the figure is exchanged, so both figures are
  // drawn around the rod at the same height, 0.3.
  parts.push(group([tube([[0, 0, 0], [0, 0, 0.34]], 0.012, iron), tube([[-0.17, 0, 0.14], [0.17, 0, 0.14]], 0.008, iron), change('vane', rooster, witch)], top));
  const [rx, ry] = camera.on(150, 1290, 0);
  parts.push(put(things.barrel({ tint: '#7d5a38' }), [rx, ry, 0], 0, 0.95));
  return parts;
}

function washing(change) {
  const [from, to] = [[-1.35, -0.9, 2.02], [1.72, -0.9, 2.05]];
  const pole = x => [tube([[x, -0.9, 0], [x, -0.9, 2.12]], 0.03, wood('#8a7a5c', 'z')), tube([[x - 0.2, -0.9, 2.04], [x + 0.2, -0.9, 2.04]], 0.018, wood('#8a7a5c', 'x'))];
  // What hangs on the line is modelled around its hanging point: z = 0 is the rope, the cloth goes
  // down from there, and a peg reaches from -0.02 to 0.05 across it.
  const peg = x => box([x, 0, -0.02], [0.018, 0.02, 0.07], wood('#d0a468', 'z'));
  const dress = tint => [blob([0, 0, 0], [[[0, 0, -0.06, 0.07], [0, 0, -0.28, 0.08], [0, 0, -0.66, 0.16]], [[-0.08, 0, -0.07, 0.05], [-0.2, 0, -0.17, 0.042]], [[0.08, 0, -0.07, 0.05], [0.2, 0, -0.17, 0.042]]], 0.013, cloth(tint), { scale: [1, 0.35, 1] }), peg(-0.08), peg(0.08)];
  const trousers = [blob([0, 0, 0], [[[-0.08, 0, -0.06, 0.075], [0.08, 0, -0.06, 0.075]], [[-0.08, 0, -0.12, 0.078], [-0.1, 0, -0.74, 0.058]], [[0.08, 0, -0.12, 0.078], [0.1, 0, -0.74, 0.058]]], 0.013, cloth('#44607a'), { scale: [1, 0.35, 1] }), peg(-0.1), peg(0.1)];
  const stocking = (tint, toe) => [blob([0, 0, 0], [[[0, 0, -0.04, 0.035], [0, 0, -0.22, 0.034], [0.09, 0, -0.25, 0.03]]], 0.008, cloth(tint), { scale: [1, 0.5, 1] }), ball([0.1, 0, -0.25], [0.026, 0.018, 0.028], cloth(toe)), peg(0)];
  const bedsheet = [sheet([0, 0, -0.38], [0.62, 0.72], cloth('#e9ebe2'), { thick: 0.006 }), peg(-0.26), peg(0.26)];
  const spook = [group(things.ghost({ tall: 0.88, tint: '#eceee6' }), [0, 0, -0.9]), peg(-0.05), peg(0.05)];
  // hung asks for six items, so there are six entries. The empty ones leave the rope free for the
  // two spots, which are placed by hand with at.
  const items = [dress('#c9553a'), trousers, [], [], [], []];
  const line = hung(from, to, 6, i => items[i], { sag: 0.12, rope: '#e6e0cc', thick: 0.005 });
  // This repeats the curve of the rope. 0.03 is the rise from 2.02 to 2.05, and 0.48 is four times
  // the sag of 0.12, because t * (1 - t) is 0.25 at its highest. at(0.46) gives x = 0.062 and z =
  // 1.915. If the ends or the sag change, these numbers have to follow, or sheet and stocking
  // leave the rope.
  const at = t => [from[0] + (to[0] - from[0]) * t, -0.9, from[2] + 0.03 * t - 0.48 * t * (1 - t)];
  return [pole(-1.4), pole(1.78), line, group(change('ghost', bedsheet, spook), at(0.46)), group(change('sock', stocking('#e0b23c', '#b8402e'), stocking('#5b8a8c', '#e8dcc0')), at(0.8))];
}

function right(change) {
  const head = [blob([0, 0, 0.1], [[[0, 0, 0, 0.12], [0, 0, 0.05, 0.115]]], 0.014, rough('#c9a873', { size: 40 })), ...[-1, 1].map(s => ball([s * 0.045, -0.115, 0.14], 0.014, plain('#1a1614'))), tube([[-0.05, -0.12, 0.075], [0, -0.125, 0.06], [0.05, -0.12, 0.075]], 0.005, plain('#5a2c1c')), put(things.witchHat({ tint: '#7a5a30', band: '#a8382a' }), [0, 0, 0.2], 0, 0.95)];
  const melon = [put(things.pumpkin({ radius: 0.17, tall: 0.27, face: 'grin', lit: 1.6, light: '#ffd060' }), [0, 0, -0.02])];
  const [sx, sy] = [1.12, 1.5];
  const [tx, ty] = [2.35, -0.2];
  // The ropes hang at x = 1.37 and 1.79 and end at z = 3.4, inside the branch, which passes there
  // at about that height. The seat has its centre midway, at 1.58, and reaches 0.04 past each
  // rope.
  const ropes = [tube([[tx - 0.98, ty - 0.2, 3.4], [tx - 0.98, ty - 0.2, 0.62]], 0.009, plain('#b89a66')), tube([[tx - 0.56, ty - 0.2, 3.4], [tx - 0.56, ty - 0.2, 0.62]], 0.009, plain('#b89a66'))];
  const seat = box([tx - 0.77, ty - 0.2, 0.58], [0.5, 0.2, 0.035], wood('#a8743c', 'x'));
  const rider = put(things.teddy({ tint: '#8a5a30' }), [tx - 0.77, ty - 0.22, 0.61], 0, 1.3);
  return [
    group(scarecrow(change('scarecrow', head, melon), { coat: '#5d6f6a' }), [sx, sy, 0], { scale: 1.36 }),
    put(tree(5.4, 12, { leaf: ['#c97a24', '#d89a34', '#a8501c'], spread: 0.6 }), [tx, ty, -0.05]),
    tube([[3.6, ty - 0.2, 3.1], [2.4, ty - 0.2, 3.42], [1.5, ty - 0.2, 3.38], [0.8, ty - 0.2, 3.5]], [0.12, 0.07, 0.045, 0.008], wood('#4a3a2c', 'x')),
    ropes,
    seat,
    change('swing', [], rider),
    change('birdhouse', put(things.birdhouse({ tint: '#e0b23c', roof: '#8c3b2a' }), [1.95, ty - 0.3, 1.5], 0, 1.35), put(things.birdhouse({ tint: '#3f8a94', roof: '#2c4448' }), [1.95, ty - 0.3, 1.5], 0, 1.35)),
  ];
}

function front(change) {
  const [kx, ky] = camera.on(815, 1400, 0);
  // The second outline of the front plate is the doorway, and the dark box behind it is what shows
  // through. The roof's 41.6 degrees come from the gable, 0.32 up over 0.36 across.
  const kennel = [
    plate([0, 0.3, 0], [[[-0.36, 0], [0.36, 0], [0.36, 0.5], [0, 0.82], [-0.36, 0.5]], [[-0.17, 0.02], [0.17, 0.02], [0.17, 0.36], [0.1, 0.44], [0, 0.47], [-0.1, 0.44], [-0.17, 0.36]]], 0.04, wood('#b5683a', 'y')),
    box([0, 0.7, 0], [0.68, 0.7, 0.5], plain('#2a1a12', 1)),
    ...[-1, 1].map(s => box([s * 0.2, 0.6, 0.64], [0.62, 0.8, 0.04], wood('#4f6f6a', 'y'), { turn: [0, s * 41.6, 0] })),
  ];
  const fur = rough('#c9a06a', { size: 40, depth: 0.7, bump: 0.3 });
  // The blob is moved by 0.1 in y, nose and eyes are not. The tip of the muzzle is therefore at
  // 0.1 - 0.18 - 0.045 = -0.125, and the nose at -0.128 sits right on it.
  const dog = [
    blob([0, 0.1, 0], [[[0, 0.2, 0.12, 0.12], [0, 0, 0.14, 0.1]], [[0, -0.06, 0.2, 0.08], [0, -0.1, 0.3, 0.085]], [[0, -0.18, 0.275, 0.045]], [[-0.07, -0.06, 0.32, 0.03], [-0.105, -0.08, 0.22, 0.026]], [[0.07, -0.06, 0.32, 0.03], [0.105, -0.08, 0.22, 0.026]], [[-0.06, -0.05, 0.1, 0.04], [-0.06, -0.22, 0.03, 0.032]], [[0.06, -0.05, 0.1, 0.04], [0.06, -0.22, 0.03, 0.032]]], 0.011, fur),
    ball([0, -0.128, 0.285], [0.018, 0.012, 0.014], plain('#1a1412', 0.2)),
    ...[-1, 1].map(s => ball([s * 0.034, -0.075, 0.335], 0.011, plain('#17100c', 0.05))),
  ];
  const [wx, wy] = camera.on(330, 1560, 0);
  const steel = plain('#5f8a7c', 0.4);
  // The wheel has a radius of 0.15 and its centre at z = 0.15, so it just touches the ground,
  // where the legs end too.
  const barrow = [
    plate([0, -0.22, 0.24], [[-0.26, 0], [0.24, 0], [0.4, 0.26], [-0.36, 0.26]], 0.015, steel),
    plate([0, 0.22, 0.24], [[-0.26, 0], [0.24, 0], [0.4, 0.26], [-0.36, 0.26]], 0.015, steel),
    box([0, 0, 0.24], [0.5, 0.44, 0.015], steel),
    box([0.33, 0, 0.25], [0.3, 0.44, 0.015], steel, { turn: [0, -58, 0] }),
    lathe([0.42, 0, 0.15], [[0.04, -0.03], [0.15, -0.03], [0.15, 0.03], [0.04, 0.03]], plain('#2a2a28', 0.8), { turn: [90, 0, 0] }),
    ...[-1, 1].flatMap(s => [tube([[0.44, s * 0.05, 0.15], [0, s * 0.2, 0.22], [-0.75, s * 0.26, 0.46]], 0.018, wood('#a8743c', 'x')), tube([[-0.24, s * 0.2, 0.24], [-0.28, s * 0.22, 0]], 0.014, plain('#3c4a46'))]),
  ];
  const squash = [[-0.16, 0, 0.13, '#c65f17'], [0.12, -0.04, 0.15, '#d07a24'], [-0.01, 0.08, 0.13, '#b9541a']].map(([x, y, r, tint]) => put(things.pumpkin({ radius: r, tall: r * 1.5, tint }), [x, y, 0.36]));
  const skulls = [[-0.16, -0.02, 1.35], [0.13, -0.04, 1.5], [-0.01, 0.08, 1.4]].map(([x, y, size], i) => put(things.skull(), [x, y, 0.38], i * 20 - 20, size));
  const [bx, by] = camera.on(650, 1640, 0);
  // Crow and dog are placed relative to the kennel, and the load relative to the barrow, so they
  // move and turn with their group. The bucket has no group and adds bx and by itself.
  return [
    group([kennel, change('crow', put(things.raven(), [-0.03, 0.3, 0.86], 0, 0.78), put(things.raven(), [-0.03, 0.3, 0.86], 180, 0.78)), change('dog', dog, put(things.owl({ tint: '#8a7a6a' }), [0, 0.02, 0], 0, 1.3))], [kx, ky, 0], { turn: -8 }),
    group([barrow, change('barrow', squash, skulls)], [wx, wy, 0], { turn: 8 }),
    change('bucket', [put(things.bucket({ tint: '#b9c6c8' }), [bx, by, 0], 0, 0.9), put(things.duck(), [bx, by, 0.19], 0, 1.1)], [put(things.bucket({ tint: '#b9c6c8' }), [bx - 0.1, by + 0.02, 0.1], 0, 0.9, { turn: [0, 90, 30] })]),
    put(things.rope(), [1.35, -3.6, 0], 0, 1),
  ];
}

function light() {
  // The small field, behind the camera on the left, gives warm light with clear shadows; the wide
  // one overhead is cool and softens them.
  return [field([-6, -7, 8], [1.2, 1.2], '#ffe0ae', 2600, { turn: [48, 0, -38] }), field([0, -3, 9], [12, 12], '#bcd8e2', 900)];
}
