/** The driveway at nightfall; somebody has just come home, or is about to leave. */
import { backdrop, NIGHT } from '../lib/backdrop.js';
import { Camera } from '../lib/camera.js';
import { bulb, fir, grass, hung, leaves } from '../lib/outdoors.js';
import { ball, blob, box, field, glazed, glow, group, lamp, lathe, metal, plain, plate, print, rough, sheet, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

const { put, words } = things;
/**
 * beside() asks this camera for the ground under given pixels, so its things follow a change of
 * view, while house and car have fixed coordinates.
 */
const camera = new Camera(1080, 1822, { from: [0, -8.2, 1.7], focus: 1420, middle: [540, 800] });

/**
 * Each id among the spots is used by one change call in build, with the two forms after it. Hiding
 * places on the drive have z 0.012, just above the slabs, whose upper face is 0.01.
 */
export default {
  id: 'driveway',
  camera,
  air: '#1a2c36',
  mist: { tint: '#3d5a5f', half: 150, most: 0.6 },
  develop: { exposure: 1.15 },
  // Top is taken off so that the glow stays on the same spot when the picture begins lower: with
  // top 100 it is drawn at 600.
  finish: (p, top = 0) => p.glow(540, 700 - top, 520, '#ffb765', 0.06),
  spots: [
    { id: 'driver', lv: 1 },
    { id: 'garage', lv: 1 },
    { id: 'mailbox', lv: 1 },
    { id: 'roof', lv: 1 },
    { id: 'plate', lv: 2 },
    { id: 'headlamp', lv: 2 },
    { id: 'basketball', lv: 2 },
    { id: 'window', lv: 2 },
    { id: 'bin', lv: 2 },
    { id: 'tricycle', lv: 2 },
    { id: 'gnome', lv: 3 },
    { id: 'hose', lv: 3 },
  ],
  frame: [380, 1440],
  // Where something can be hidden: seen there, on what height or how far away, and how large.
  places: [
    [560, 974, { far: 6.78 }, 66],
    [410, 1250, { z: 0.012 }, 86],
    [700, 1280, { z: 0.012 }, 88],
    [560, 1400, { z: 0.012 }, 100],
    [770, 1650, { z: 0.012 }, 122],
    [560, 1720, { z: 0.012 }, 126],
    [930, 1740, { z: 0.012 }, 120],
    [480, 1560, { z: 0.012 }, 108],
    [665, 1510, { z: 0.012 }, 104],
    [850, 1330, { z: 0.012 }, 86],
    [60, 1330, { z: 0 }, 88],
    [1015, 1370, { z: 0 }, 92],
    [315, 1098, { z: 0.012 }, 62],
    [745, 1098, { z: 0.012 }, 62],
    [420, 681, { far: 8.12 }, 54],
    [665, 681, { far: 8.12 }, 54],
    [400, 1420, { z: 0.012 }, 90],
  ],
  build: change => [land(), garage(change), car(change), beside(change), light()],
};

function land() {
  const drive = [];
  // Two columns of nine slabs, 1.12 long at steps of 1.15, which leaves joints of 0.03. The inner
  // edges lie at 0.02 on either side, the outer ones at 1.54, just short of the grass at 1.58.
  for (let r = 0; r < 9; r++) for (const s of [-1, 1]) drive.push(box([s * 0.78, -9 + r * 1.15, -0.05], [1.52, 1.12, 0.06], rough('#8b908a', { other: '#686f6c', size: 3, bump: 0.3 }), { rounded: 0.01 }));
  return [
    backdrop([0, 90, 27], [130, 84], NIGHT, { seed: 17, line: 0.8, glow: 0.8, moon: [0.635, 0.5] }),
    box([0, 40, -0.12], [160, 110, 0.1], rough('#3f5236', { other: '#2c3d2a', size: 0.7 }), { rounded: 0 }),
    drive,
    grass('drive left', [-3.4, -6.4, -1.58, 0], 3500, { tall: 0.08, tints: ['#4d6238', '#5f7040', '#3c5030'] }),
    grass('drive right', [1.58, -6.4, 3.4, 0], 3500, { tall: 0.08, tints: ['#4d6238', '#5f7040', '#3c5030'] }),
    leaves('drive', 320, chance => [chance.between(-2.8, 2.8), chance.between(-6.4, -0.2), 0.02]),
    ...[[-5.4, 6, 8], [5.6, 7, 9], [-7.6, 9, 8], [7.9, 10, 8.5]].map(([x, y, tall], i) => put(fir(tall, i + 21, { tint: '#24403a' }), [x, y, -0.1])),
  ];
}

function garage(change) {
  const parts = [];
  // Twenty-four boards, 0.13 high at steps of 0.135, climb to about 3.24, so the last one laps
  // over the foot of the gable at 3.2.
  for (let i = 0; i < 24; i++) {
    const z = i * 0.135;
    const look = wood(i % 3 ? '#7f9490' : '#778c86', 'x', { depth: 0.85 });
    // Up to here a row is two pieces, from 1.4 to 3.1 on either side, leaving the doorway 2.8
    // wide. Row 16 starts at 2.16 and is split; row 17, at 2.295, runs across.
    if (z < 2.2) for (const s of [-1, 1]) parts.push(box([s * 2.25, 0.05, z], [1.7, 0.05, 0.13], look, { turn: [4, 0, 0] }));
    else parts.push(box([0, 0.05, z], [6.2, 0.05, 0.13], look, { turn: [4, 0, 0] }));
  }
  parts.push(plate([0, 0.06, 3.2], [[-3.1, 0], [3.1, 0], [0, 1.9]], 0.06, wood('#7f9490', 'x', { depth: 0.85 })));
  // The pitch follows the gable: a rise of 1.9 over 3.1 gives 31.5 degrees. That slope is 3.64
  // long, and the 4.05 of the roof leaves an overhang; alter the gable and both numbers must
  // follow.
  for (const s of [-1, 1]) parts.push(box([s * 1.62, 0.5, 4.14], [4.05, 1.6, 0.12], rough('#454f50', { size: 8 }), { turn: [0, s * 31.5, 0] }));
  const white = wood('#dcd6c0', 'z', { depth: 0.9 });
  parts.push(...[-1, 1].map(s => box([s * 1.46, -0.02, 0], [0.14, 0.1, 2.3], white)), box([0, -0.02, 2.22], [3.06, 0.12, 0.16], white));
  parts.push(box([0, 2.4, 0], [2.9, 0.05, 2.3], rough('#b08a5a', { depth: 0.85 })), ...[-1, 1].map(s => box([s * 1.42, 1.2, 0], [0.04, 2.4, 2.3], rough('#a47f52'))), box([0, 1.2, 2.25], [2.9, 2.4, 0.04], rough('#8c6c46')));
  // What hangs and stands inside.
  parts.push(box([0, 2.25, 1.5], [2.4, 0.28, 0.03], wood('#7d5832', 'x')), box([0, 2.25, 1.92], [2.4, 0.28, 0.03], wood('#7d5832', 'x')));
  const shelf = [[things.jar({}), -0.95, 1.53], [things.jar({ inside: '#5f7a3c' }), -0.75, 1.53], [things.bucket({}), 0.9, 1.53], [things.radio(), 0.35, 1.53], [things.paintBrush(), -0.5, 1.53], [things.suitcase(), -0.7, 1.95], [things.basket(), 0.1, 1.95], [things.lifebuoy(), 0.85, 1.93]];
  // Scale goes by index: the five on the lower shelf get 1.15, the lifebuoy, index 7, gets 0.6 and
  // the two others 0.85. Inserting a thing shifts these, so adjust the tests.
  parts.push(shelf.map(([thing, x, z], i) => put(thing, [x, 2.2, z], 0, i === 7 ? 0.6 : i < 5 ? 1.15 : 0.85)));
  const tool = [put(things.broom(), [-1.15, 1.9, 0], 0, 1), put(things.oar(), [1.2, 1.9, 0], 0, 0.9)];
  parts.push(tool);
  // The ring has 14 points, and 0.4488 is a fourteenth of a full turn, so it closes evenly; a
  // different count needs a different step. The other rings here do the same with 12 and 0.5236.
  const hood = [plate([0, -0.03, 2.95], [[-0.3, 0], [0.3, 0], [0.3, 0.42], [-0.3, 0.42]], 0.03, plain('#e9e4d2')), tube(Array.from({ length: 14 }, (_, i) => [0.2 * Math.sin(i * 0.4488), -0.28 + 0.2 * Math.cos(i * 0.4488), 2.98]), 0.014, plain('#d8611e', 0.4), { closed: true })];
  parts.push(hood);
  // A window in the gable: a lamp behind it, or someone.
  const loft = figure => sheet([0, -0.012, 4.02], [0.62, 0.72], print(310, 360, `<rect width="310" height="360" fill="#f2b25a"/><path d="M0 0H70C66 120 50 240 0 300ZM310 0H240C244 120 260 240 310 300Z" fill="#b8552e"/>${figure ? '<path d="M70 360C80 250 110 232 124 222L112 130L98 76L134 104C146 98 164 98 176 104L212 76L198 130L186 222C200 232 230 250 240 360Z" fill="#17110e"/><circle cx="136" cy="146" r="11" fill="#ffe27a"/><circle cx="174" cy="146" r="11" fill="#ffe27a"/>' : '<path d="M155 360V270M110 270H200L180 190H130Z" stroke="#7a3a1c" stroke-width="12" fill="#ffe6a8"/>'}`, { glow: 1.3 }));
  // The frame and its bars are outside the change and lie nearer to us than the picture, so they
  // cover its edges in either form.
  parts.push(change('window', loft(false), loft(true)), ...[-1, 1].map(s => box([s * 0.34, -0.03, 3.62], [0.08, 0.08, 0.84], white)), ...[3.6, 4.38].map(z => box([0, -0.03, z], [0.82, 0.1, 0.08], white)), box([0, -0.03, 3.66], [0.035, 0.05, 0.72], white), box([0, -0.03, 4.0], [0.62, 0.05, 0.035], white));
  const web = [put(things.spider({ tint: '#120f12' }), [0, 0, 0], 0, 3.2, { turn: [90, 0, 0] })];
  const wreath = [tube(Array.from({ length: 12 }, (_, i) => [0.17 * Math.sin(i * 0.5236), 0, 0.17 * Math.cos(i * 0.5236)]), 0.055, rough('#5d7a3a', { other: '#a8501c', size: 22, bump: 1 }), { closed: true }), ball([0, -0.05, -0.17], [0.07, 0.03, 0.05], plain('#c0392b'))];
  parts.push(group(change('garage', wreath, web), [-2.12, -0.1, 1.72]));
  parts.push(hung([-3.05, -0.12, 3.12], [3.05, -0.12, 3.12], 15, i => bulb(['#ffb04a', '#ff7a3a', '#ffd98a'][i % 3], 6, 0.035), { sag: 0.14 }));
  return parts;
}

/** An old estate car that looks at us, its roof 1.5 m high. */
function car(change) {
  const paint = plain('#2f6a74', 0.22, { gloss: 1 });
  const chrome = metal('#d5dad8', 0.2);
  const rubber = plain('#121414', 0.8);
  // Car parts are measured from the car's own origin, front towards us at negative y; the group at
  // the end moves them all by x, y and 0.02.
  const x = 0.2;
  const y = -1.7;
  // The profile is turned to lie on its side. Radius and hub height are both 0.32, so the tyres
  // end at 0 and the group's 0.02 brings them up to the slabs.
  const wheels = [-0.68, 0.68].flatMap(s => [0.35, 2.2].map(d => lathe([s, d, 0.32], [[0.001, -0.1], [0.3, -0.1], [0.32, -0.07], [0.32, 0.07], [0.3, 0.1], [0.001, 0.1]], rubber, { turn: [0, 90, 0] })));
  const body = [
    box([0, 1.2, 0.3], [1.66, 3.1, 0.48], paint, { rounded: 0.12 }),
    box([0, 0.3, 0.66], [1.52, 1.1, 0.2], paint, { rounded: 0.09 }),
    box([0, 1.9, 1.28], [1.34, 1.7, 0.12], paint, { rounded: 0.055 }),
    ...[-1, 1].map(s => tube([[s * 0.72, 0.78, 0.82], [s * 0.62, 1.14, 1.33]], 0.035, paint)),
    box([0, 2.72, 0.75], [1.4, 0.05, 0.56], paint),
    box([0, 1.3, 0.6], [1.4, 0.1, 0.24], plain('#1c1816')),
    box([0, -0.36, 0.34], [1.74, 0.1, 0.12], chrome, { rounded: 0.04 }),
    box([0, -0.335, 0.53], [0.82, 0.03, 0.17], plain('#1a2022'), { rounded: 0.02 }),
    ...Array.from({ length: 9 }, (_, i) => box([-0.36 + i * 0.09, -0.355, 0.54], [0.018, 0.02, 0.15], chrome)),
    sheet([0, 0.93, 1.06], [1.26, 0.52], plain('#c4d6d6', 0.05, { pane: true }), { turn: [-33, 0, 0] }),
  ];
  const eye = (s, on) => [lathe([s * 0.61, -0.33, 0.6], [[0.14, 0], [0.145, 0.03], [0.12, 0.045]], chrome, { turn: [90, 0, 0] }), ball([s * 0.61, -0.335, 0.6], [0.122, 0.05, 0.122], on ? glow('#ffe7b0', 5) : plain('#8fa0a2', 0.08, { gloss: 1 }))];
  // At y -0.42 the plate lies just before the bumper, whose front is at -0.41; further back it
  // would vanish.
  const sign = text => sheet([0, -0.42, 0.36], [0.6, 0.165], print(460, 120, `<rect width="460" height="120" rx="12" fill="#ece6d0"/><rect x="6" y="6" width="448" height="108" rx="9" fill="none" stroke="#26332f" stroke-width="5"/>${words(text, 230, 60, 100, '#26332f')}`));
  const driver = [blob([0.34, 1.28, 0.7], [[[0, 0, 0, 0.17], [0, 0, 0.12, 0.13]], [[0, 0, 0.28, 0.1]]], 0.016, plain('#2a3436')), put(things.cap({ tint: '#a8452a' }), [0.34, 1.28, 1.04], 0, 1.15)];
  const bones = [blob([0.34, 1.28, 0.7], [[[0, 0, 0, 0.17], [0, 0, 0.12, 0.13]]], 0.016, plain('#2a3436')), put(things.skull({ tint: '#efe6cc' }), [0.34, 1.24, 0.86], 0, 1.35)];
  const luggage = [put(things.suitcase({ tint: '#9c5a2c' }), [-0.22, 1.6, 1.4], 0, 1.15), put(things.suitcase({ tint: '#4a5f3c' }), [0.34, 1.66, 1.4], 0, 0.9)];
  const squash = [put(things.pumpkin({ radius: 0.34, tall: 0.48, face: 'grin', lit: 4 }), [0, 1.6, 1.39])];
  return group(
    [
      wheels,
      body,
      eye(-1, true),
      change('headlamp', eye(1, true), eye(1, false)),
      change('plate', sign('LH 412'), sign('BOO 13')),
      change('driver', driver, bones),
      ...[-0.5, 0.5].map(s => tube([[s, 1.15, 1.4], [s, 2.4, 1.4]], 0.016, chrome)),
      change('roof', luggage, squash),
      lamp([0.1, 1.0, 1.2], '#ffc98a', 3.4, { soft: 0.05 }),
    ],
    [x, y, 0.02],
    { turn: 0 },
  );
}

function beside(change) {
  const at = (px, py) => camera.on(px, py, 0);
  const [mx, my] = at(170, 1420);
  const post = [box([0, 0, 0], [0.09, 0.09, 1], wood('#a9a28a', 'z')), box([0, 0, 1], [0.2, 0.42, 0.03], wood('#a9a28a', 'y'))];
  // Straight sides up to 0.13, then nine points of a half circle with radius 0.095. The box is
  // 0.42 deep, so its front is at -0.21 and the number sits at -0.212.
  const letterbox = [plate([0, 0, 1.03], [[-0.095, 0], [0.095, 0], [0.095, 0.13], ...Array.from({ length: 9 }, (_, i) => [0.095 * Math.cos((i * Math.PI) / 8), 0.13 + 0.095 * Math.sin((i * Math.PI) / 8)]), [-0.095, 0.13]], 0.42, glazed('#b0382a')), sheet([0, -0.212, 1.12], [0.13, 0.07], print(130, 70, `<rect width="130" height="70" fill="#b0382a"/>${words('412', 65, 36, 60, '#f0e4c4')}`))];
  const perched = put(things.owl(), [0, -0.02, 1.03], 0, 1.35);
  const [bx, by] = at(920, 1460);
  const [tx, ty] = at(300, 1640);
  const [cx, cy] = at(905, 1195);
  const [gx, gy] = at(268, 1216);
  const [hx] = at(1010, 1180);
  // Hoops widen by 0.065 per unit of height, nearly as the wall does, 0.2 to 0.24 over 0.6, so
  // they follow its slant.
  const bin = [lathe([0, 0, 0], [[0.001, 0], [0.2, 0], [0.24, 0.6], [0.25, 0.62]], metal('#8fa3a6', 0.45)), ...[0.15, 0.3, 0.45].map(z => lathe([0, 0, z], [[0.2 + z * 0.065, -0.008], [0.21 + z * 0.065, 0], [0.2 + z * 0.065, 0.008]], metal('#8fa3a6', 0.4)))];
  const lid = (up, tilt) => group([lathe([0, 0, 0], [[0.26, 0], [0.26, 0.03], [0.1, 0.07], [0.001, 0.075]], metal('#8fa3a6', 0.45)), tube([[-0.06, 0, 0.07], [-0.04, 0, 0.11], [0.04, 0, 0.11], [0.06, 0, 0.07]], 0.01, metal('#5a6668'))], [0, 0, up], { turn: [0, tilt, 0] });
  // Brings its own lid, raised to 0.86 and tilted on the head; so change swaps the whole top of
  // the bin instead of adding to a closed one.
  const racoon = [group(lid(0.86, 14)), ball([0, 0, 0.69], [0.17, 0.15, 0.13], rough('#55585a', { size: 40 })), ball([0, -0.13, 0.7], [0.125, 0.03, 0.04], plain('#14161a')), ...[-1, 1].flatMap(s => [ball([s * 0.055, -0.155, 0.705], 0.027, glow('#ffe27a', 4)), ball([s * 0.12, -0.02, 0.8], [0.04, 0.03, 0.045], plain('#3c3f42'))])];
  // The rear wheels take their y from the list, the front one is set to the middle. Each hub is as
  // high as its radius, so all three touch the ground.
  const trike = [
    ...[[0.2, 0.13, 0.13], [-0.2, 0.09, 0.1], [-0.2, -0.09, 0.1]].map(([x, y, r]) => lathe([x, x > 0 ? 0 : y, r], [[r * 0.7, -0.016], [r, -0.016], [r, 0.016], [r * 0.7, 0.016], [r * 0.7, -0.016]], plain('#1d2020', 0.7), { turn: [90, 0, 0] })),
    tube([[-0.2, 0, 0.1], [-0.08, 0, 0.24], [0.14, 0, 0.3], [0.2, 0, 0.13]], 0.016, glazed('#c23a2a')),
    tube([[0.14, 0, 0.29], [0.12, 0, 0.43], [0.1, -0.11, 0.45]], 0.012, metal('#d0d6d4', 0.25)),
    tube([[0.12, 0, 0.43], [0.1, 0.11, 0.45]], 0.012, metal('#d0d6d4', 0.25)),
    ball([-0.08, 0, 0.28], [0.09, 0.06, 0.025], plain('#2a2420')),
  ];
  const ghostRider = put(things.ghost({ tall: 0.34 }), [-0.06, 0, 0.28], 24, 1);
  const gnome = tint => [lathe([0, 0, 0], [[0.001, 0], [0.09, 0], [0.1, 0.08], [0.075, 0.2], [0.001, 0.22]], plain('#3f6f7a')), ball([0, -0.01, 0.24], 0.062, plain('#e0b48c')), blob([0, -0.05, 0.17], [[[0, 0, 0, 0.045], [0, 0, 0.045, 0.04]], [[0, 0, -0.05, 0.025]]], 0.008, cloth2('#eeeade')), lathe([0, 0, 0.265], [[0.07, 0], [0.045, 0.1], [0.004, 0.21]], plain(tint))];
  // Loops are 0.035 apart but 0.048 thick, so they press into one coil.
  const hose = tint => [...Array.from({ length: 3 }, (_, i) => tube(Array.from({ length: 12 }, (_, k) => [0.2 * Math.sin(k * 0.5236), -0.02 - i * 0.035, 0.2 * Math.cos(k * 0.5236)]), 0.024, plain(tint, 0.4), { closed: true }))];
  // The tricycle stays in either form, with nothing or the ghost added; inside the same group, the
  // rider turns and grows along with it.
  return [
    group([post, change('mailbox', letterbox, perched)], [mx, my, 0], { turn: -16 }),
    change('basketball', [ball([bx, by, 0.12], 0.12, rough('#c9641f', { size: 90, depth: 0.8, bump: 0.3 })), ...[0, 90].map(turn => tube(Array.from({ length: 12 }, (_, i) => [0.121 * Math.sin(i * 0.5236), 0, 0.121 * Math.cos(i * 0.5236)]), 0.004, plain('#1c1412'), { closed: true, at: [bx, by, 0.12], turn: [20, 0, turn + 20] }))], put(things.skull(), [bx, by, 0], -16, 1.3)),
    group([trike, change('tricycle', [], ghostRider)], [tx, ty, 0], { turn: -14, scale: 1.25 }),
    group([bin, change('bin', lid(0.62, 0), racoon)], [cx, cy, 0]),
    change('gnome', put(gnome('#c0392b'), [gx, gy, 0], 0, 1.25), put(gnome('#3d7a4a'), [gx, gy, 0], 0, 1.25)),
    group(change('hose', hose('#4f9a4a'), hose('#c9a23a')), [hx - 0.02, -0.1, 1.42]),
  ];
}

/**
 * Unlike the functions, this constant does not exist until the module has run. The gnome may use
 * it from above because it is made when build is called, which is later.
 */
const cloth2 = tint => rough(tint, { size: 50, depth: 0.8 });

function light() {
  // The wall lights are pairs: a glowing body at y -0.14 and the actual lamp before it at -0.45.
  // The low lamp at y -3.4 shares the car's x, 0.2, and lights its front.
  return [
    lamp([0, 1.2, 2.05], '#ffbf78', 60, { soft: 0.12 }),
    ...[-1, 1].map(s => lamp([s * 1.75, -0.45, 2.2], '#ffb765', 20, { soft: 0.06 })),
    ...[-1, 1].map(s => lathe([s * 1.75, -0.14, 2.12], [[0.05, 0], [0.07, 0.16], [0.03, 0.2]], plain('#ffd08a', 0.8, { glow: 4 }))),
    field([-5, -8, 7], [6, 6], '#8fb4c6', 620, { turn: [45, 0, -32] }),
    lamp([0.2, -3.4, 0.55], '#ffe2b0', 14, { soft: 0.2 }),
  ];
}
