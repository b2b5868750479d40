/** The pictures of the festival's cards, a file for each: eight places at night, each with one warm light. */
import { backdrop, NIGHT } from '../lib/backdrop.js';
import { Camera, photograph } from '../lib/camera.js';
import { bulb, cobbles, fence, fir, flag, grass, houseFront, hung, lampPost, leaves, parkBench, scarecrow, stall, walker } from '../lib/outdoors.js';
import { ball, blob, box, cloth, field, glow, group, lamp, lathe, metal, plain, plate, rough, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

const { put } = things;
const { PI, sin, cos } = Math;
const SIZE = 720;
const WARM = '#ffb45e';

/** What the moon gives. */
const moonlight = (power = 320) => field([-7, -9, 9], [6, 6], '#86aec4', power, { turn: [45, 0, -38] });
/**
 * A box is set by its base: this one starts at -0.12, is 0.12 high, and so brings the surface to
 * 0, the height on which posts, stalls and walkers stand. y runs away from the viewer; with its
 * middle at 40 and a depth of 110 the ground reaches from -15, behind the cameras, to 95.
 */
const ground = (tint, other) => box([0, 40, -0.12], [160, 110, 0.12], rough(tint, { other, size: 0.8, bump: 0.3 }), { rounded: 0 });
/**
 * Takes x, y and height for each fir. The seed counts up along the list, so neighbours differ and
 * yet come out alike at each drawing; the gate uses 3 to 8 and the stalls 40 to 42, which keeps
 * their woods apart. Trunks start at -0.1, a little below the ground, so that no gap shows under
 * them.
 */
const wood1 = (seed, list) => list.map(([x, y, tall], i) => put(fir(tall, seed + i, { tint: '#233f3a' }), [x, y, -0.1]));
/**
 * What glows and what lights are two things: the lantern is there to be seen, and the lamp, set a
 * little before and above it, throws the light on its surroundings. The offsets grow with size, at
 * 1.5 to 0.18 forward and 0.3 up, but the power does not, so larger lanterns are given more power
 * by their callers: 22 beside the key, 46 for the dance.
 */
const lantern = (at, size = 1, power = 7) => [put(things.stormLantern({ lit: 14 }), at, 0, size), lamp([at[0], at[1] - 0.12 * size, at[2] + 0.2 * size], WARM, power, { soft: 0.04 })];

/** The festival's gate: two posts, an arch of lanterns, and a path that leads into the fog. */
function gate({ closed = false, lit = 7, before = [] }) {
  const stone = rough('#6d7672', { other: '#48524f', size: 6 });
  // Runs from 0 at the left post to 1 at the right: t 0 gives x -1.6 and height 2.7, t 0.5 gives 0
  // and 3.65. Posts and caps reach 2.6 + 0.14 = 2.74, so the ends of the arch sit in the caps.
  // Both arch tubes and the lanterns are placed by it, so a change of shape here moves them
  // together.
  const arch = t => [-1.6 * cos(t * PI), 0, 2.7 + 0.95 * sin(t * PI)];
  // Two leaves, mirrored by s, that meet at x 0. The seven uprights of a leaf stand from 0.12 to
  // 1.32, inside the post's inner face at 1.6 - 0.23 = 1.37, and rise from 1.9 in the middle to
  // 2.2 at the post; two rails at 0.3 and 1.5 join them. An open gate has an empty list here.
  const bars = closed ? [-1, 1].map(s => [...Array.from({ length: 7 }, (_, i) => tube([[s * (0.12 + i * 0.2), 0, 0.08], [s * (0.12 + i * 0.2), 0, 1.9 + 0.05 * i]], 0.017, metal('#2c3736', 0.5))), ...[0.3, 1.5].map(z => tube([[s * 0.06, 0, z], [s * 1.4, 0, z]], 0.02, metal('#2c3736', 0.5)))]) : [];
  return [
    ground('#33443a', '#263530'),
    box([0, 9, -0.1], [2.5, 26, 0.11], rough('#7d7a6c', { other: '#5a5b52', size: 5 })),
    [-1, 1].map(s => [box([s * 1.6, 0, 0], [0.46, 0.46, 2.6], stone, { rounded: 0.03 }), box([s * 1.6, 0, 2.6], [0.6, 0.6, 0.14], stone, { rounded: 0.03 }), fence(s < 0 ? [-6, 0.1] : [1.85, 0.1], s < 0 ? [-1.85, 0.1] : [6, 0.1], { tint: '#4c5a55', tall: 1.15 })]),
    [0, 0.14].map(d => tube(Array.from({ length: 13 }, (_, i) => { const [x, y, z] = arch(i / 12); return [x, y, z - d]; }), 0.028, metal('#2c3736', 0.5))),
    Array.from({ length: 9 }, (_, i) => {
      // Half a step inwards, so that no lantern hangs on a post and the fifth of the nine, at t
      // 0.5, is at the very top. As a rule the lit ones are counted from the left: 3 means i 0 to
      // 2. With lit at 1 it is the one at the top instead of the leftmost, as on the last-day
      // card.
      const [x, y, z] = arch((i + 0.5) / 9);
      return put(things.paperLantern({ tint: (lit === 1 ? i === 4 : i < lit) ? '#ff9d48' : '#4a4238', lit: (lit === 1 ? i === 4 : i < lit) ? 2.6 : 0 }), [x, y, z - 0.46], 0, 0.92);
    }),
    lit > 1 ? lamp([0, -0.5, 2.7], WARM, 12 + 4 * lit, { soft: 0.4 }) : lamp([0, -0.7, 2.9], WARM, 70, { soft: 0.1 }),
    bars,
    before,
    leaves('gate', 160, chance => [chance.between(-2.4, 2.4), chance.between(-3.2, 2), 0.015]),
    wood1(3, [[-5, 6, 7], [-3.4, 9, 8], [3.8, 7, 7.5], [5.8, 5, 7], [2.2, 12, 8], [-7, 10, 9]]),
    moonlight(),
  ];
}

/** One stall, near enough to smell what it sells. */
const counter = ware => [
  cobbles([-4, -4, 4, 8], {}),
  put(stall({ lit: 110 }), [0, 0, 0]),
  lamp([0.2, -1.1, 1.75], WARM, 16, { soft: 0.2 }),
  group(ware, [0, 0.08, 0.91]),
  put(stall({ tints: ['#3f6f72', '#d8d2ba'], lit: 0 }), [-2.9, 1.4, 0], 14),
  put(stall({ tints: ['#b98a3a', '#d8d2ba'], lit: 0 }), [2.9, 1.6, 0], -14),
  wood1(40, [[-5, 7, 8], [4.5, 8, 9], [0.5, 11, 9]]),
  moonlight(240),
];

/** The town square; `middle` is what the picture looks at. */
const square = (middle, { tower = true } = {}) => [
  cobbles([-8, -4, 8, 14], {}),
  tower ? clockTower([-3.4, 12, 0], false) : [],
  put(houseFront({ wide: 4, tall: 5.4, tint: '#4f6062', windows: [[-1, 3, 0.8, 1.2], [1, 3, 0.8, 1.2]] }), [4.6, 12, 0], -8),
  put(houseFront({ wide: 3.6, tall: 4.8, tint: '#5d5a4e', windows: [[-0.9, 2.8, 0.8, 1.2], [0.9, 2.8, 0.8, 1.2]] }), [0.6, 14, 0]),
  hung([-5, 4, 4.3], [5, 4, 4.4], 18, i => flag(['#8c3a2c', '#9c7c34', '#3c6264', '#a9a492'][i % 4], 0.3), { sag: 0.5 }),
  middle,
  moonlight(300),
];

/**
 * The inner parts are measured from the foot of the tower, which the group then moves to at. The
 * body is 2.2 deep, its front at y -1.1, and the dial hangs just before it at -1.14. When lit, the
 * dial takes a warmer face and a lamp in front lights the wall. The clock card has square leave
 * out its distant, unlit tower and puts a lit one in the middle.
 */
function clockTower(at, lit) {
  const wall = rough('#5f6a68', { other: '#475351', size: 3 });
  return group([
    box([0, 0, 0], [2.2, 2.2, 7], wall, { rounded: 0 }),
    box([0, 0, 7], [2.5, 2.5, 0.2], wall),
    lathe([0, 0, 7.2], [[1.6, 0], [0.9, 1.1], [0.02, 3]], rough('#2c3a40', { size: 5 })),
    put(things.wallClock({ hour: 11, minute: 55, size: 1.7, rim: '#a8843c', ...(lit ? { face: '#ffe0a0' } : { face: '#8c8c78' }) }), [0, -1.14, 5.7]),
    lit ? lamp([0, -2.4, 5.9], WARM, 90, { soft: 0.3 }) : [],
  ], at);
}

/** A street of narrow old houses. */
const lane = (middle, lit = []) => [
  cobbles([-6, -4, 6, 12], {}),
  [[-3.3, 3.2, '#5b6a66', 74], [3.3, 3.2, '#6a6252', -74], [-3.1, 6.6, '#6a5c4c', 80], [3.1, 6.6, '#4f6064', -80]].map(([x, y, tint, turn], i) =>
    put(houseFront({ wide: 3.3, tall: 4.4 + (i % 3) * 0.5, tint, windows: [[-0.8, 2.6, 0.75, 1.15, lit.includes(i) ? 1 : 0], [0.8, 2.6, 0.75, 1.15], [0.8, 0.8, 0.75, 1.15]], door: [-0.7, '#3c4c48'] }), [x, y, 0], turn),
  ),
  middle,
  moonlight(300),
];

/** A desk in the town hall under a green lamp. */
const desk = what => [
  box([0, 0.4, -0.08], [4, 1.9, 0.08], wood('#6d4527', 'x', { worn: 0.3 })),
  box([0, 1.6, -1], [7, 0.1, 4], wood('#2f3f3c', 'z', { depth: 0.7 })),
  box([0, 1.42, 0.75], [5, 0.3, 0.03], wood('#4a3220', 'x')),
  Array.from({ length: 15 }, (_, i) => box([-1.7 + i * 0.24, 1.42, 0.78], [0.12 + 0.05 * (i % 3), 0.22, 0.24 + 0.05 * ((i * 5) % 4)], cloth(['#5a3a34', '#3f5550', '#6a5c3c', '#4a4456'][i % 4]))),
  group([
    lathe([0, 0, 0], [[0.001, 0], [0.1, 0], [0.09, 0.02], [0.015, 0.035], [0.012, 0.36]], metal('#c99a4a', 0.25)),
    blob([0, 0, 0.39], [[[-0.12, 0, 0, 0.052], [0.12, 0, 0, 0.052]]], 0.01, plain('#2f7a58', 0.2, { gloss: 1, glow: 0.25 })),
  ], [-0.34, 0.42, 0], { scale: 1.25 }),
  lamp([-0.3, 0.3, 0.4], '#ffcf8a', 22, { soft: 0.06 }),
  Array.from({ length: 14 }, (_, i) => box([0.52 + 0.008 * sin(i * 3), 0.5, i * 0.008], [0.23, 0.32, 0.006], plain('#d9d0b4', 0.9), { turn: (i * 37) % 9, rounded: 0 })),
  what,
  field([-3, -3, 3], [2, 2], '#86aec4', 26, { turn: [45, 0, -38] }),
];

/** Black water before the pier; what floats lies on it. */
const lake = (floating, { moon } = {}) => [
  backdrop([0, 150, 40], [240, 120], NIGHT, { seed: 5, line: 0.83, glow: 0.7, moon }),
  box([0, 70, -0.1], [260, 170, 0.1], { ...plain('#0c1a1f', 0.06), other: [0.003, 0.009, 0.011], size: 2.2, grain: [0.5, 2.4, 1], bump: 0.3 }, { rounded: 0 }),
  Array.from({ length: 9 }, (_, i) => box([-2.2, -2.6 + i * 0.36, 0.3], [1.5, 0.33, 0.05], wood('#5c5244', 'x'))),
  [-2.8, -1.6].flatMap(x => [-1.4, 0.2].map(y => tube([[x, y, -0.6], [x, y, 0.62]], 0.07, wood('#4c4438', 'z')))),
  floating,
  moonlight(200),
];

/**
 * Water level is 0, and the pumpkin starts at -0.06, so it sits in the lake and not on it. The
 * lamp goes before it towards the viewer, farther for larger sizes, and its power grows likewise:
 * at size 1.5 it is 0.45 nearer and has 3.9.
 */
const floatingPumpkin = ([x, y], face = 'grin', size = 1) => [put(things.pumpkin({ face, lit: 6 }), [x, y, -0.06], 0, size), lamp([x, y - 0.3 * size, 0.16], WARM, 2.6 * size)];
/**
 * A wooden raft 0.02 thick carries a glowing box, which is what is seen, while the lamp lights
 * what is near. Boxes and power follow size, but the lamp's distance, 0.2 forward and 0.4 up,
 * stays the same.
 */
const floatingLantern = ([x, y], size = 1) => [box([x, y, 0], [0.26 * size, 0.26 * size, 0.02], wood('#7a5a38')), box([x, y, 0.02], [0.2 * size, 0.2 * size, 0.26 * size], plain('#ffb765', 0.9, { glow: 3 })), lamp([x, y - 0.2, 0.4], WARM, 2.2 * size)];

/** The pumpkin field at the wood's edge. */
const pumpkins = what => [
  ground('#3a4030', '#2a3226'),
  grass('field cards', [-5, -3, 5, 5], 2600, { tall: 0.12, tints: ['#4f5a38', '#6a6440', '#3d4a34'] }),
  [[-1.7, 0.2, 0.2], [-2.3, 1.4, 0.26], [1.6, 0.4, 0.22], [2.4, 1.8, 0.28], [-1.1, 2.6, 0.24], [1.1, 3.2, 0.2], [-3.2, 3.4, 0.28], [3.3, 4, 0.26], [-0.8, -0.9, 0.15], [2.1, -0.7, 0.18]].map(([x, y, r], i) => put(things.pumpkin({ radius: r, tall: r * 1.45, tint: ['#b85a1c', '#c9742a', '#a84e18'][i % 3] }), [x, y, 0], i * 40)),
  wood1(60, [[-4.6, 7, 7], [-2.4, 9, 8.5], [0.2, 10, 8], [2.6, 8.5, 7.6], [5, 7, 8], [-7, 8, 9], [7, 9, 9]]),
  what,
  moonlight(340),
];

/** The bus stop outside the town. */
const stop = what => [
  ground('#35443c', '#28352f'),
  box([0, -2.4, -0.09], [40, 2.6, 0.1], rough('#3f4847', { other: '#303837', size: 4, bump: 0.2 })),
  put(lampPost({ tall: 3, lit: 6 }), [1.35, 0.5, 0]),
  lamp([1.35, 0.2, 2.5], WARM, 90, { soft: 0.15 }),
  lamp([0.9, -1.3, 1.9], WARM, 16, { soft: 0.2 }),
  tube([[-1.5, 0.1, 0], [-1.5, 0.1, 2.3]], 0.03, metal('#8a9694')),
  lathe([-1.5, 0.06, 2.3], [[0.001, -0.02], [0.26, -0.02], [0.26, 0.02], [0.001, 0.02]], plain('#b8862c', 0.5), { turn: [90, 0, 0] }),
  put(parkBench({ wide: 1.7 }), [0, 0.4, 0]),
  what,
  wood1(80, [[-4, 5, 7], [-1.4, 7, 8], [3.4, 6, 8], [5.6, 5, 7], [1.2, 9, 9], [-6.6, 7, 9]]),
  moonlight(260),
];

/**
 * The bird stands at zero and looks along positive x, so a turn round the upright axis points it.
 * The blob takes two chains of balls, given as x, y, z and radius: the first runs from tail to
 * breast, the second from breast up the neck to the head at 0.53, close enough to melt together.
 * The beak narrows from 0.024 to 0.01. There is one eye, on the side of negative y, which faces
 * the viewer; a view from the other side would need a second.
 */
const goose = [
  blob([0, 0, 0], [[[-0.24, 0, 0.21, 0.035], [-0.14, 0, 0.17, 0.1], [-0.03, 0, 0.15, 0.135], [0.08, 0, 0.16, 0.12], [0.13, 0, 0.2, 0.08]], [[0.14, 0, 0.24, 0.06], [0.18, 0, 0.4, 0.036], [0.2, 0, 0.53, 0.045]]], 0.012, plain('#e9ebe4', 0.8)),
  tube([[0.23, 0, 0.53], [0.32, 0, 0.51]], [0.024, 0.01], plain('#d97a24', 0.4)),
  ball([0.215, -0.04, 0.545], 0.009, plain('#0c0c0c', 0.1)),
];

/**
 * The shell has radius 0.3 and the two hoops 0.31, so they stand out from it and do not share its
 * surface. The upper one starts at 0.37 and rises to 0.41, just over the top at 0.4.
 */
const drum = [lathe([0, 0, 0], [[0.001, 0], [0.3, 0], [0.3, 0.4], [0.001, 0.4]], plain('#a8342a', 0.4)), ...[0, 0.37].map(z => lathe([0, 0, z], [[0.31, 0], [0.31, 0.04]], metal('#d8a94e', 0.3)))];
/**
 * Built once, when the module loads, and used by the wheel card. The wheel stands upright in x and
 * z, flat towards the viewer, with its hub at zero and a radius of 3. The card lifts the hub to
 * 3.9, so even a car at the very bottom, 0.72 below the rim, would clear the ground by 3.9 - 3 -
 * 0.72 = 0.18.
 */
const wheel = (() => {
  const iron = metal('#8a9a9c', 0.4);
  const parts = [tube(Array.from({ length: 24 }, (_, i) => [3 * cos((i * PI) / 12), 0, 3 * sin((i * PI) / 12)]), 0.05, iron, { closed: true })];
  for (let i = 0; i < 10; i++) {
    // Ten spokes, 36 degrees apart, begun at 0.16 so that none lies level.
    const a = (i * PI) / 5 + 0.16;
    parts.push(tube([[0, 0, 0], [3 * cos(a), 0, 3 * sin(a)]], 0.03, iron));
    // The car hangs straight down from its spoke's end, because 0.72 is taken from z whatever the
    // angle; were it turned with the spoke, it would be upside down on one half of the wheel. The
    // roof is a second body with its brim 0.14 below the rim, over the cup's edge at 0.72 - 0.3 =
    // 0.42.
    parts.push(lathe([3 * cos(a), 0, 3 * sin(a) - 0.72], [[0.001, 0], [0.26, 0.02], [0.33, 0.3], [0.31, 0.3]], plain(['#a8342a', '#3f6f72', '#b98a3a'][i % 3], 0.4)), lathe([3 * cos(a), 0, 3 * sin(a) - 0.14], [[0.36, 0], [0.001, 0.16]], plain('#d8d2ba')));
    // Three bulbs for each spoke, at 0, 0.2 and 0.4 on from it. The next spoke is at 0.63, so the
    // thirty bulbs lie nearly evenly round the rim. At y -0.1 they are in front of the tube, whose
    // radius is 0.05.
    parts.push(...[0, 0.2, 0.4].map(b => ball([3 * cos(a + b), -0.1, 3 * sin(a + b)], 0.06, glow('#ffc46e', 10))));
  }
  return parts;
})();
/**
 * A heap without chance in it: a turn of 2.4, close to the golden angle, and a distance that grows
 * with the square root of i spread 34 coins evenly over an oval of 0.12 by 0.09. Early coins lie
 * in the middle and high, i 0 at 0.045, later ones outside and lower; at i 33 the height would be
 * just under 0, and the maximum keeps that coin on the table. The tilts come from remainders, so
 * they look uneven but repeat.
 */
const coins = Array.from({ length: 34 }, (_, i) => lathe([0.12 * cos(i * 2.4) * Math.sqrt(i / 34) + 0.04, 0.09 * sin(i * 2.4) * Math.sqrt(i / 34), Math.max(0, 0.045 - i * 0.0014)], [[0.001, 0], [0.024, 0], [0.024, 0.004], [0.001, 0.004]], metal(['#d0a04a', '#a8a490', '#b87a3c'][i % 3], 0.3), { turn: [(i * 13) % 24, (i * 29) % 20, 0] }));
const note = (x, y, turn, tint = '#e6dcc0') => box([x, y, 0.002], [0.11, 0.08, 0.002], plain(tint, 0.9), { turn, rounded: 0 });
/**
 * With ears the outline has nine points, two of them raised to 0.15; without them it is an oval of
 * twenty points, 0.1 by 0.12. The eyes are dark flattened balls set into the front, not holes, so
 * they have to be moved if the plate's place or thickness changes.
 */
const mask = (tint, ears) => [plate([0, 0, 0.12], [ears ? [[-0.1, 0.02], [-0.08, -0.08], [0, -0.12], [0.08, -0.08], [0.1, 0.02], [0.11, 0.15], [0.045, 0.07], [-0.045, 0.07], [-0.11, 0.15]] : Array.from({ length: 20 }, (_, i) => [0.1 * cos((i * PI) / 10), 0.12 * sin((i * PI) / 10)])], 0.03, plain(tint, 0.4), { rounded: 0.01 }), ...[-1, 1].map(s => ball([s * 0.04, -0.02, 0.125], [0.02, 0.01, 0.014], plain('#0e0c0c', 1)))];
/**
 * The parts are stacked upwards from the feet at 0: legs to 0.1, trunk to 0.46, head from 0.5 to
 * 0.7, then a rod and a red ball. Eyes, arms and legs are written once and mirrored by s.
 */
const puppet = [box([0, 0, 0.1], [0.34, 0.22, 0.36], metal('#9fb0b2', 0.35)), box([0, 0, 0.5], [0.26, 0.2, 0.2], metal('#9fb0b2', 0.35)), ...[-1, 1].flatMap(s => [ball([s * 0.06, -0.1, 0.6], 0.028, glow('#ffcf6a', 5)), tube([[s * 0.18, 0, 0.4], [s * 0.27, -0.05, 0.2]], 0.03, metal('#7d8e90')), tube([[s * 0.09, 0, 0.1], [s * 0.09, 0, 0]], 0.045, metal('#7d8e90'))]), tube([[0, 0, 0.7], [0, 0, 0.8]], 0.008, metal('#7d8e90')), ball([0, 0, 0.81], 0.022, plain('#b8342a', 0.3))];

/**
 * from is the camera's place, before the scene at negative y; a shorter distance or a larger focus
 * brings the subject closer. middle is a point in the 720 square: its second number is small for
 * the views that look down, 130 at the stall and the desk, and large for those that look up, such
 * as 860 for the clock. Cards that need a slight change spread a view and replace from.
 */
const NEAR = { from: [0, -2.5, 1.3], focus: 900, middle: [360, 330] };
const WIDE = { from: [0, -4.6, 1.5], focus: 800, middle: [360, 400] };
/**
 * The wares are set at 0.91 and the camera at 1.75, so it looks down on them from 0.84 above.
 */
const STALL = { from: [0, -2.1, 1.75], focus: 1060, middle: [360, 130] };
/**
 * The export at the end compares a card's view with this very object to leave out the mist
 * indoors. A card that spreads it into a new object, as some do with NEAR and WIDE, would no
 * longer match and would get the mist.
 */
const DESK = { from: [0.08, -0.95, 0.62], focus: 760, middle: [360, 130] };
const WATER = { from: [0, -2.3, 1], focus: 900, middle: [360, 210] };

/** What each card shows, and from where. */
const CARDS = {
  placeholder: [WIDE, () => gate({ closed: true, lit: 3 })],
  key: [{ ...WIDE, from: [0, -4.3, 1.4] }, () => gate({ closed: true, lit: 0, before: [lantern([0.42, -0.7, 0], 1.5, 22), lamp([0.2, -0.7, 1.5], WARM, 9), put(things.key({ tint: '#f0c468' }), [0, -0.06, 0.95], 0, 3.2)] })],
  four: [WIDE, () => gate({ before: [-0.9, -0.32, 0.3, 0.92].map((x, i) => put(walker({ coat: ['#2f4448', '#6a2f2a', '#3d4a34', '#4a3a5a'][i], hat: i % 2 ? '#a8843c' : undefined, child: i === 2 }), [x, -1 + 0.12 * i, 0], i * 7 - 10)) })],
  coaches: [WIDE, () => gate({ lit: 2, before: [0.9, -0.9].map((x, i) => [box([x * 1.1, 5 + i * 4, 0.3], [2, 4, 2.5], plain('#26383c', 0.3, { gloss: 0.6 }), { rounded: 0.15 }), ...[-0.6, 0.6].map(s => [ball([x * 1.1 + s, 2.95 + i * 4, 0.75], 0.16, glow('#ffe0a0', 12)), lamp([x * 1.1 + s, 2.5 + i * 4, 0.8], '#ffdca0', 26)])]) })],
  exit: [{ ...WIDE, from: [0.9, -4.6, 1.5] }, () => gate({ lit: 4, before: [put(walker({ coat: '#8a3a2a', scarf: '#c99a3a' }), [0.1, 2.2, 0], 0)] })],
  last_day: [WIDE, () => gate({ lit: 1, before: [put(things.broom(), [1.2, -0.35, 0], 0, 1.1, { turn: [0, 9, 0] }), put(things.basket(), [0.7, -0.7, 0], 0, 1.2)] })],

  first_lantern: [STALL, () => counter([put(things.paperLantern({ lit: 4 }), [0, 0, 0], 0, 1.7), lamp([0, -0.4, 0.25], WARM, 9), put(things.spoon(), [0.5, -0.05, 0.01], 0, 1, { turn: [90, 0, 30] }), put(things.rope(), [-0.6, 0, 0], 0, 0.9)])],
  rolls: [STALL, () => counter([put(things.basket(), [0, 0, 0], 0, 1.5), ...[[-0.12, 0, 0.2], [0.12, 0, 0.2], [0, -0.06, 0.24]].map(([x, y, z], i) => put(things.bread(), [x, y, z], i * 40, 1.15)), ...[0.55, -0.6].map((x, i) => put(things.bread(), [x, 0, 0], i * 30 - 15, 1.4))])],
  soup: [STALL, () => counter([put(things.cauldron({ brew: '#d9742a' }), [0, 0, 0], 0, 1.55), ...[-0.55, 0.5, 0.72].map((x, i) => put(things.mug({ tint: ['#3f7a7c', '#b5442e', '#c9a24a'][i], drink: '#c9641f' }), [x, -0.04 * i, 0], i * 30, 1.5))])],
  apples: [STALL, () => counter([put(things.crate({ size: [0.8, 0.4, 0.2] }), [0, 0, 0]), ...Array.from({ length: 18 }, (_, i) => put(things.apple({ tint: i === 8 ? '#d9b23c' : '#b3271f' }), [-0.3 + (i % 6) * 0.12, -0.12 + Math.floor(i / 6) * 0.11, 0.15 + 0.02 * (i % 2)], 0, 1.35))])],
  pumpkin: [{ ...STALL, from: [0, -4.2, 1.3] }, () => counter([group([put(things.pumpkin({ radius: 0.78, tall: 1.1, face: 'wow', lit: 5 }), [0, -1.2, -0.91]), lamp([0, -2.3, -0.2], WARM, 12)])])],
  candy: [STALL, () => counter([-0.62, -0.36, -0.1, 0.16, 0.42, 0.68].map((x, i) => put(things.jar({ inside: ['#c9432f', '#e0a030', '#5f8f3c', '#d9708a', '#7a4a8a', '#3f8a94'][i] }), [x, 0.02 * (i % 2), 0], 0, 2.1)))],

  wheel: [{ from: [0, -6, 1.5], focus: 760, middle: [360, 560] }, () => square([group(wheel, [0, 4, 3.9]), ...[-1, 1].map(s => tube([[s * 1.7, 4.2, 0], [0, 4.2, 3.9]], 0.09, metal('#5c6a6c'))), lamp([0, 1.6, 3.4], WARM, 420, { soft: 0.6 })], { tower: false })],
  clock: [{ from: [0, -5, 1.5], focus: 700, middle: [360, 860] }, () => square([clockTower([0, 3.4, 0], true)], { tower: false })],
  band: [WIDE, () => square([box([0, 2.2, 0], [4.2, 2, 0.5], wood('#6a4a30', 'x')), put(drum, [0, 1.9, 0.5], 0, 1.5), put(things.trumpet(), [-1.1, 1.5, 0.9], 14, 2.4), tube([[-1.1, 1.55, 0.5], [-1.1, 1.55, 0.95]], 0.015, metal('#9aa6a6')), put(things.gramophone(), [1.2, 1.8, 0.5], 0, 1.6), hung([-2.2, 1.2, 3.1], [2.2, 1.2, 3.1], 13, i => bulb(i % 2 ? '#ffb04a' : '#ffd98a', 8, 0.05), { sag: 0.3 }), lamp([0, 0.2, 2.6], WARM, 260, { soft: 0.3 })])],
  parade: [WIDE, () => square([-1.5, -0.7, 0.15, 0.95, 1.6].map((x, i) => [put(walker({ coat: ['#6a2f2a', '#2f4448', '#5a4a2c', '#3d4a5a', '#4a3a5a'][i], hat: i % 2 ? '#7a5a2c' : undefined, child: i === 1 }), [x, 0.4 + i * 0.9, 0], -8), tube([[x + 0.3, 0.35 + i * 0.9, 0.9], [x + 0.42, 0.3 + i * 0.9, 2.2]], 0.012, wood('#7a5a3a', 'z')), put(things.paperLantern({ lit: 3 }), [x + 0.42, 0.3 + i * 0.9, 1.86], 0, 0.95), lamp([x + 0.42, 0.1 + i * 0.9, 1.95], WARM, 9)]))],
  boo: [{ ...WIDE, from: [0, -4, 1.9] }, () => square([tube([[0, 0.3, 0], [0, 0.3, 2.9]], 0.06, wood('#5c4a38', 'z')), ...[-1, 1].map(s => lathe([s * 0.1, 0.2, 2.35], [[0.05, 0], [0.08, 0.2], [0.28, 0.52], [0.27, 0.53]], metal('#a9b4b2', 0.35), { turn: [68, 0, s * 34] })), put(things.raven(), [0, 0.3, 2.9], 0, 1.2), lamp([0.5, -1.2, 2.7], WARM, 80)])],
  dance: [WIDE, () => square([lantern([0, 0.6, 0], 1.9, 46), ...Array.from({ length: 6 }, (_, i) => put(walker({ coat: ['#2f4448', '#6a2f2a', '#3d4a34'][i % 3], child: i % 3 === 1 }), [1.9 * cos(i * 1.05 + 0.3), 2.4 + 1.5 * sin(i * 1.05 + 0.3), 0], i * 60))])],

  too_many: [WIDE, () => lane([box([0, 4, 0], [2, 1.6, 2], wood('#5f4a34', 'z')), box([0, 3.17, 0.05], [0.8, 0.03, 1.6], glow('#ffb45c', 2.4)), box([0.28, 3.1, 0.05], [0.75, 0.04, 1.6], wood('#4c3a28', 'z'), { turn: 40 }), ...[-1, 1].map(s => box([s * 0.55, 4, 2.2], [1.35, 1.9, 0.08], rough('#36444a'), { turn: [0, s * 28, 0] })), lamp([0, 2.5, 0.9], WARM, 30)])],
  last_page: [NEAR, () => [put(houseFront({ wide: 5, tall: 4, tint: '#55645f', windows: [[0, 0.85, 1.1, 1.2, 2]] }), [0, 0.4, 0]), put(things.book({ tint: '#7a2f2a' }), [0, 0.3, 0.86], 20, 1.4), put(things.candlestick(), [0.36, 0.32, 0.86], 0, 1), lamp([0, -0.3, 1.5], WARM, 16, { soft: 0.3 }), moonlight(180)]],
  robot: [NEAR, () => [put(houseFront({ wide: 6, tall: 4, tint: '#4c5a5c' }), [0, 0.5, 0]), box([0, 0.42, 0.55], [1.9, 0.1, 1.5], glow('#ffb765', 0.9)), ...[-1, 1].map(s => box([s * 1, 0.2, 0.5], [0.12, 0.5, 1.6], wood('#6a3f26', 'z'))), box([0, 0.15, 0.45], [2.2, 0.6, 0.12], wood('#6a3f26', 'x')), box([0, 0.2, 2.05], [2.2, 0.5, 0.14], wood('#6a3f26', 'x')), put(puppet, [0, 0.2, 0.57], 0, 1.25), put(things.toyCar(), [-0.6, 0.1, 0.57], 20, 1.7), put(things.teddy(), [0.62, 0.15, 0.57], 0, 1.3), lamp([0, -0.2, 1.8], WARM, 14), moonlight(160)]],
  cat: [{ ...NEAR, from: [0, -1.7, 1.45] }, () => lane([box([0, 0.7, 0], [7, 0.34, 1], rough('#66706c', { other: '#46504d', size: 5 })), put(things.cat(), [0, 0.6, 1], 10, 1.7), put(lampPost({ tall: 2.6, lit: 5 }), [0.95, 1.3, 0]), lamp([0.75, 0.1, 2], WARM, 50), lamp([-0.3, -0.6, 1.9], WARM, 8)], [0])],
  mirrors: [NEAR, () => lane([[-0.75, 0.9, 1.1, -16], [0.05, 1.3, 1.5, 6], [0.85, 0.8, 1.2, 20]].map(([x, y, tall, turn]) => group([box([0, 0, 0], [0.62, 0.05, tall], metal('#c99a4a', 0.35)), box([0, -0.03, 0.06], [0.5, 0.01, tall - 0.12], plain('#dfe8e8', 0.02, { metal: 1 }), { rounded: 0 })], [x, y, 0], { turn })).concat([lantern([-0.3, 0.35, 0.02], 1.5, 34), lamp([0.1, -0.9, 1.5], WARM, 12)]), [])],
  toast: [{ ...NEAR, from: [0, -2.7, 0.9] }, () => [cobbles([-4, -4, 4, 2], {}), put(houseFront({ wide: 5, tall: 4, tint: '#525f5c', door: [0, '#5a2c24'] }), [0, 0.6, 0]), box([0, 0.5, 0], [0.86, 0.05, 0.035], glow('#ffc878', 12)), lamp([0, 0.2, 0.09], WARM, 12, { soft: 0.2 }), put(things.boot(), [0.72, 0.3, 0], -20, 1), moonlight(200)]],

  darkness: [DESK, () => desk([put(things.candlestick({ lit: 0 }), [0.16, 0.16, 0], 0, 1.1), note(0, -0.02, 8), box([0, -0.02, 0.004], [0.2, 0.27, 0.003], plain('#dcd3b8'), { turn: -6 })])],
  masks: [DESK, () => desk([[-0.12, 0.1, '#d8742a', true], [0.13, 0.05, '#e6dfca', false], [0.36, 0.14, '#3f7a7c', true]].map(([x, y, tint, ears]) => put(mask(tint, ears), [x, y, 0], 0, 1.15, { turn: [-28, 0, x * -40] })))],
  lost_father: [DESK, () => desk([put(things.topHat({ tint: '#3c4648' }), [0.12, 0.12, 0], 0, 0.95), put(things.envelope(), [0.05, -0.12, 0.004], 0, 0.9, { turn: [-90, 0, 14] }), put(things.glasses(), [-0.16, -0.06, 0], 20, 1)])],
  coins: [DESK, () => desk([group(coins, [0.06, 0.02, 0], { scale: 1.5 }), put(things.magnifier(), [-0.2, -0.04, 0.012], 0, 0.9, { turn: [-90, 0, 60] })])],
  wishes: [DESK, () => desk([put(things.jar({ inside: '#d9cfa8' }), [0.12, 0.1, 0], 0, 1.9), ...Array.from({ length: 9 }, (_, i) => note(-0.16 + (i % 5) * 0.1, -0.12 + 0.06 * (i % 3), i * 47, ['#e6dcc0', '#d9b88a', '#b8cfc8'][i % 3]))])],
  writer: [DESK, () => desk([box([0.05, 0.04, 0], [0.44, 0.3, 0.012], plain('#6a2f2a')), ...[-1, 1].map(s => box([0.05 + s * 0.105, 0.04, 0.012], [0.205, 0.28, 0.016], plain('#e6dcc0'), { turn: [0, s * -3, 0] })), tube([[0.12, 0, 0.04], [0.3, -0.08, 0.2], [0.36, -0.1, 0.3]], [0.003, 0.006, 0.012], plain('#dfe4da')), put(things.bottle({ tint: '#22303c', label: '#c9b98c' }), [0.34, 0.14, 0], 0, 0.55)])],

  lagoon: [WATER, () => lake([floatingPumpkin([0, 0.2], 'grin', 1.5), floatingPumpkin([1.2, 1.8], 'wow', 1.4), floatingPumpkin([-0.9, 2.6], 'cat', 1.4), floatingPumpkin([0.5, 4.4], 'sad', 1.4)])],
  bridge: [{ from: [0, -3.2, 1.2], focus: 700, middle: [360, 440] }, () => lake([Array.from({ length: 21 }, (_, i) => box([-3 + i * 0.3, 3.4, 0.7 + 0.7 * sin((i * PI) / 20)], [0.27, 1.1, 0.06], wood('#6a5a44', 'y'))), ...[2.9, 3.9].map(y => [tube(Array.from({ length: 11 }, (_, i) => [-3 + i * 0.6, y, 1.5 + 0.7 * sin((i * PI) / 10)]), 0.04, wood('#6a5a44')), ...Array.from({ length: 8 }, (_, i) => tube([[-2.7 + i * 0.77, y, 0.8 + 0.6 * sin((i + 0.4) * PI / 8)], [-2.7 + i * 0.77, y, 1.5 + 0.68 * sin((i + 0.4) * PI / 8)]], 0.03, wood('#6a5a44', 'z')))]), lantern([0, 2.8, 1.5], 1.5, 30)])],
  choir: [WATER, () => lake([...[[0, 1.4, 0.9], [-0.8, 2.4, 0.6], [0.9, 2.7, 0.7]].map(([x, y, r], i) => things.pool([x, y, 0.004 + 0.012 * i], r * 1.5, '#ffc878', 1.6)), lamp([0, 1, 0.7], WARM, 12, { soft: 0.6 }), ...[[-0.6, 0.5], [0.7, 0.9]].map(at => floatingLantern(at, 0.8))])],
  moon: [WATER, () => lake([ball([0.5, 60, 9.2], 4, glow('#ffe6b4', 2.4)), put(walker({ coat: '#2c3a40' }), [-2.1, 0.1, 0.35], -20, 0.9), lamp([0.5, 30, 9], '#ffe0a8', 4000, { soft: 3, mirrored: false })])],
  one_lantern: [WATER, () => lake([floatingLantern([0.1, 0.6], 1.7)])],

  scarecrow: [WIDE, () => pumpkins([put(scarecrow(put(things.pumpkin({ face: 'grin', lit: 5 }), [0, 0, -0.02], 0, 0.95)), [0, 1, 0], 0, 1.25), put(things.raven(), [0.62, 1, 1.72], 180, 1.3), lantern([0.5, 0.2, 0], 1.4, 60), lamp([-0.2, -0.4, 2.3], WARM, 16)])],
  fog_machine: [WIDE, () => pumpkins([put(things.barrel(), [0, 0.8, 0.1], 0, 1.5), tube([[0.2, 0.6, 0.9], [0.7, 0.2, 1], [1, -0.2, 0.5]], 0.08, metal('#b08a4a', 0.3)), blob([0, 0, 0], Array.from({ length: 22 }, (_, i) => [[1.05 - i * 0.11 + 0.1 * sin(i * 2.1), -0.3 + 0.25 * cos(i * 1.7), 0.1 + 0.12 * ((i * 5) % 4), 0.13 + 0.04 * (i % 3)]]), 0.03, plain('#dfe6e2', 1, { glow: 0.08 }), { soft: 14 }), lantern([-1.0, -0.5, 0], 1.4, 60), lamp([0.4, -1.4, 1.6], WARM, 26)])],
  ghost_train: [WIDE, () => pumpkins([box([0, 2.2, 0.02], [14, 0.9, 0.05], rough('#4c4840')), ...[-1.5, 0, 1.5].map((x, i) => [box([x, 2.2, 0.25], [1.25, 0.8, i === 2 ? 0.95 : 0.6], plain(['#6a2f2a', '#3f5f62', '#2c3436'][i], 0.4)), ...[-0.4, 0.4].map(s => lathe([x + s, 1.76, 0.22], [[0.001, -0.04], [0.2, -0.04], [0.2, 0.04], [0.001, 0.04]], metal('#4c5658'), { turn: [90, 0, 0] })), i < 2 ? put(things.ghost({ tall: 0.75 }), [x, 2.2, 0.7]) : [lathe([x + 0.3, 2.2, 1.2], [[0.1, 0], [0.09, 0.35], [0.16, 0.5]], metal('#3a4446')), ball([x + 0.66, 2.1, 0.7], 0.14, glow('#ffe0a0', 12)), lamp([x + 1, 1.7, 0.8], WARM, 34)]]), lamp([-0.7, 0.4, 1.9], WARM, 70, { soft: 0.2 })])],
  dog_show: [NEAR, () => pumpkins([put(things.crate({ size: [1, 0.6, 0.4] }), [0, 0.6, 0]), box([0, 0.6, 0.4], [1.1, 0.66, 0.04], wood('#8a6238', 'x')), put(dog(), [0, 0.55, 0.44], 10, 1.7), lantern([0.72, 0.1, 0], 1.3, 16), lamp([0.5, -0.8, 1.6], WARM, 26)])],
  costume: [WIDE, () => pumpkins([hung([-2.4, 1, 2.5], [2.4, 1, 2.5], 1, () => put(things.ghost({ tall: 1.7, tint: '#f0dcb0' }), [0, 0, -1.75]), { sag: 0.15 }), ...[-2.4, 2.4].map(x => tube([[x, 1, 0], [x, 1, 2.6]], 0.05, wood('#5c4a38', 'z'))), lamp([0, 0.2, 1], WARM, 26, { soft: 0.3 })])],

  goose: [{ ...NEAR, from: [0, -2.6, 1.3] }, () => stop([put(goose, [0, 0.5, 0.45], -14, 1.5)])],
  hotel: [{ ...NEAR, from: [0, -2.8, 1.2] }, () => stop([put(things.suitcase({ tint: '#8a5230' }), [-0.2, -0.2, 0], 8, 1.7), put(things.suitcase({ tint: '#3f5f62' }), [0.5, 0, 0], -10, 1.35), put(things.suitcase({ tint: '#a8843c' }), [-0.18, -0.2, 0.48], -6, 1.1), lamp([0.3, -1.6, 1.5], WARM, 24), put(things.umbrella({ tint: '#6a2f2a' }), [0.95, 0.2, 0], 0, 1, { turn: [0, -12, 0] })])],
  bus: [WIDE, () => stop([box([0.4, 6, 0.35], [2.5, 6, 2.7], plain('#7a3a2a', 0.3, { gloss: 0.6 }), { rounded: 0.2 }), box([0.4, 2.98, 1.5], [2.1, 0.05, 1.1], plain('#ffcf8a', 0.3, { glow: 0.7 })), ...[-0.9, 0.9].map(s => [ball([0.4 + s, 2.95, 0.85], 0.2, glow('#fff0c8', 14)), lamp([0.4 + s, 2.3, 0.9], '#ffe0a8', 60)])])],
  well: [{ ...NEAR, from: [0, -3.4, 1.4] }, () => [ground('#35443c', '#28352f'), lathe([0, 0.6, 0], [[0.7, 0], [0.72, 0.75], [0.56, 0.78], [0.54, 0]], rough('#77807b', { other: '#505a56', size: 5, bump: 1 })), lathe([0, 0.6, 0.1], [[0.001, 0], [0.55, 0]], plain('#080c0e', 0.1)), ...[-1, 1].map(s => [box([s * 0.62, 0.6, 0.7], [0.1, 0.1, 1.3], wood('#6a4c30', 'z')), box([s * 0.42, 0.6, 2.14], [1.12, 1.1, 0.06], rough('#4a3530'), { turn: [0, s * 32, 0] })]), tube([[-0.7, 0.6, 1.8], [0.7, 0.6, 1.8]], 0.05, wood('#6a4c30', 'x')), tube([[0, 0.6, 1.8], [0, 0.6, 1.28]], 0.014, plain('#b89a66')), group(lantern([0, 0.6, 0.84], 1.35, 18)), wood1(90, [[-4, 5, 7], [-1.4, 7, 8], [2.4, 6, 8], [5, 5, 7]]), moonlight(260)]],
  museum: [NEAR, () => stop([box([0, 0, 0], [0.62, 0.62, 0.9], wood('#5a3a24', 'z', { worn: 0.3 })), put(things.crown(), [0, 0, 0.91], 0, 1.9), ...[-1, 1].flatMap(s => [-1, 1].map(t => tube([[s * 0.28, t * 0.28, 0.9], [s * 0.28, t * 0.28, 1.45]], 0.01, metal('#c99a4a')))), tube([[-0.28, -0.28, 1.45], [0.28, -0.28, 1.45], [0.28, 0.28, 1.45], [-0.28, 0.28, 1.45]], 0.01, metal('#c99a4a'), { straight: true, closed: true }), lamp([0.1, -0.7, 1.5], WARM, 34)])],
};

/**
 * Sits at zero and looks towards the viewer, along negative y. The blob melts seven chains of
 * balls into one coat: body, neck and head, muzzle, then ears and front legs in pairs that mirror
 * each other in x, so a change on one side has to be made on the other too. Nose and eyes are
 * separate balls because they have another surface. The muzzle ends at y -0.18 - 0.045 = -0.225,
 * which is where the nose is set.
 */
function dog() {
  return [
    blob([0, 0, 0], [[[0, 0.12, 0.12, 0.11], [0, 0, 0.16, 0.1]], [[0, -0.06, 0.22, 0.08], [0, -0.1, 0.31, 0.085]], [[0, -0.18, 0.285, 0.045]], [[-0.07, -0.06, 0.33, 0.03], [-0.105, -0.08, 0.23, 0.026]], [[0.07, -0.06, 0.33, 0.03], [0.105, -0.08, 0.23, 0.026]], [[-0.06, -0.05, 0.12, 0.04], [-0.06, -0.12, 0.03, 0.032]], [[0.06, -0.05, 0.12, 0.04], [0.06, -0.12, 0.03, 0.032]]], 0.011, rough('#c9a06a', { size: 40, depth: 0.7 })),
    ball([0, -0.225, 0.295], [0.018, 0.012, 0.014], plain('#1a1412', 0.2)),
    ...[-1, 1].map(s => ball([s * 0.034, -0.178, 0.34], 0.011, plain('#17100c', 0.05))),
  ];
}

/**
 * A card's key becomes the file name and also the name handed to photograph, so a new key means a
 * new file. scene is a function and is run inside draw, so the bodies of a scene are put together
 * when its picture is drawn and not for all cards when the module loads.
 */
export default Object.entries(CARDS).map(([id, [view, scene]]) => ({
  file: `content/media/images/halloweek/${id}.jpg`,
  kilobytes: 40,
  finish: { vignette: 0.5, grain: 0.008, exposure: 1.5 },
  draw: scale => photograph(id, scene(), new Camera(SIZE, SIZE, view), { scale, samples: 12, fast: true, air: '#0d181f', mist: view === DESK ? undefined : { tint: '#2f474e', half: 24, most: 0.9 } }),
}));

