/** The lane of stalls on the first evening of the festival. */
import { Camera } from '../lib/camera.js';
import { bulb, cobbles, flag, houseFront, hung, lampPost, leaves, stall, walker } from '../lib/outdoors.js';
import { ball, box, field, glow, group, lamp, lathe, plain, plate, rough, sheet, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

const { put } = things;
/**
 * The lane runs away from the eye along y: the stalls stand near 0, the houses at 8.4 and the
 * tower at 12.6.
 */
const camera = new Camera(1080, 1822, { from: [0, -5.2, 1.65], focus: 980, middle: [540, 690] });

/**
 * The spots here carry no boxes, only an id and lv. Each id has to match the one in its change
 * call.
 */
export default {
  id: 'market',
  camera,
  air: '#1a2b36',
  mist: { tint: '#45626a', half: 26, most: 0.85 },
  develop: { exposure: 1.2 },
  spots: [
    { id: 'guest', lv: 1 },
    { id: 'pumpkin', lv: 1 },
    { id: 'moon', lv: 1 },
    { id: 'cat', lv: 1 },
    { id: 'kettle', lv: 2 },
    { id: 'lantern', lv: 2 },
    { id: 'barrel', lv: 2 },
    { id: 'basket', lv: 2 },
    { id: 'clock', lv: 3 },
    { id: 'window', lv: 3 },
    { id: 'flag', lv: 3 },
    { id: 'jar', lv: 3 },
  ],
  build: change => [town(change), stalls(change), lane(change), light()],
};

/** It shows where the wind comes from. */
const pennant = side => plate([0, 12.6, 12.5], [[0, 0], [side * 1.9, 0.5], [0, 1]], 0.05, plain('#c8452e', 0.8, { glow: 0.25 }));

function town(change) {
  const wall = rough('#6a7370', { other: '#4b5754', size: 3 });
  const clock = (hour, minute) => put(things.wallClock({ hour, minute, size: 1.9, face: '#ffdf9c', rim: '#a8843c' }), [0, 11.3, 6.7]);
  // This upper window is a sheet of its own and not in the house's windows list, so that it alone
  // can go dark. It lies at y 8.37, just in front of the house, with its frame at 8.34.
  const lit = on => sheet([3.05, 8.37, 4.05], [0.8, 1.15], on ? plain('#ffb45c', 0.8, { glow: 2 }) : plain('#1a2a30', 0.1));
  const sky = [10.5, 60, 27];
  const full = [ball(sky, 3.1, glow('#f6e9c4', 1.5))];
  // The moon's near side is at y 60 - 3.1 = 56.9, so the dark winged outline at 56.5 passes in
  // front of it. The outline is drawn around zero, which lets the group scale it before moving it
  // into the sky.
  const bitten = [ball(sky, 3.1, glow('#f08a3a', 1.5)), group(plate([0, 0, 0], [[-2.6, 0.6], [-1.3, 0.9], [-0.5, 0.5], [-0.35, 1], [0, 0.75], [0.35, 1], [0.5, 0.5], [1.3, 0.9], [2.6, 0.6], [1.7, 0.1], [1.2, -0.4], [0.6, 0], [0, -0.7], [-0.6, 0], [-1.2, -0.4], [-1.7, 0.1]], 0.1, plain('#10181c')), [sky[0], 56.5, sky[2]], { scale: 0.85 })];
  // The tower's parts sink into each other: the roof starts at 8.4 inside the slab that ends at
  // 8.45, and the pole starts at 11.6, below the roof's tip at 11.8. The clock hangs at 11.3, 0.1
  // in front of the wall.
  return [
    box([0, 12.6, 0], [2.6, 2.4, 8.2], wall, { rounded: 0 }),
    box([0, 12.6, 8.2], [3, 2.8, 0.25], wall),
    lathe([0, 12.6, 8.4], [[1.9, 0], [1, 1.3], [0.02, 3.4]], rough('#33444a', { size: 5 })),
    change('clock', clock(7, 55), clock(12, 0)),
    tube([[0, 12.6, 11.6], [0, 12.6, 13.6]], 0.05, plain('#1c2628')),
    change('flag', pennant(1), pennant(-1)),
    put(houseFront({ wide: 3.4, tall: 5.4, tint: '#6f6a58', windows: [[-0.85, 3.2, 0.8, 1.15, 1], [0.85, 3.2, 0.8, 1.15], [0.85, 1.1, 0.8, 1.15, 1]] }), [-3.6, 8.4, 0], 6),
    put(houseFront({ wide: 3.4, tall: 5.6, tint: '#55686a', windows: [[-0.85, 1.2, 0.8, 1.15, 1], [0.85, 1.2, 0.8, 1.15]] }), [3.9, 8.4, 0]),
    change('window', lit(true), lit(false)),
    ...[-1, 1].map(s => box([3.05 + s * 0.43, 8.34, 3.47], [0.08, 0.08, 1.2], wood('#d5cdb4', 'z'))),
    box([3.05, 8.34, 3.42], [1, 0.14, 0.08], wood('#d5cdb4')),
    box([3.05, 8.34, 4.62], [1, 0.1, 0.08], wood('#d5cdb4')),
    change('moon', full, bitten),
  ];
}

function stalls(change) {
  // The goods use the stall's own coordinates, with the counter at 0.91 and the shelf at 1.38, and
  // are turned together with it later. A new thing belongs in this list, or it won't follow the
  // turn.
  const left = [
    stall({ lit: 50, wide: 2 }),
    change('kettle', put(things.cauldron(), [-0.55, 0.05, 0.91], 0, 1.05), put(things.cake(), [-0.55, 0.05, 0.91], 0, 1.4)),
    put(things.bread(), [0, 0.05, 0.91], 20, 1.2),
    put(things.bread(), [0.1, 0.12, 0.98], -14, 1.1),
    put(things.candlestick(), [0.42, 0, 0.91], 0, 1.2),
    ...[-0.6, -0.3, 0, 0.3, 0.6].map((x, i) => put(things.bottle({ tint: ['#2f6a4f', '#a8322a', '#b98a2e', '#3c6f9a', '#4a3a6a'][i] }), [x, 0.86, 1.38], 0, 1.1)),
  ];
  // The jar that changes continues the row of fixed ones, which stand 0.24 apart: -0.14 + 0.24 =
  // 0.1. The variants differ only in what is inside.
  const jar = tint => put(things.jar({ inside: tint }), [0.1, 0.02, 0.91], 0, 1.9);
  const right = [
    stall({ lit: 50, wide: 2, tints: ['#3f7274', '#e6dcc0'] }),
    ...[-0.62, -0.38, -0.14].map((x, i) => put(things.jar({ inside: ['#c9432f', '#e0a030', '#d9708a'][i] }), [x, 0.02, 0.91], 0, 1.9)),
    change('jar', jar('#5f8f3c'), jar('#ece2c4')),
    put(things.teddy(), [0.5, 0.05, 0.91], 10, 1.2),
    ...[-0.5, 0, 0.5].map((x, i) => put([things.owl, things.snowGlobe, things.topHat][i](), [x, 0.86, 1.38], 0, [1, 1.5, 0.9][i])),
  ];
  // The lantern hangs 0.5 below its group's origin, so the group is placed by the point it hangs
  // from. Within stalls this name hides the scene's own light function.
  const light = tint => put(things.paperLantern({ tint, lit: 2.8 }), [0, 0, -0.5], 0, 1.4);
  return [
    group(left, [-1.95, 0.2, 0], { turn: 34 }),
    group(right, [1.95, 0.4, 0], { turn: -34 }),
    hung([-2.6, -0.4, 3.35], [2.6, -0.4, 3.4], 16, i => flag(['#c0452f', '#d9a43c', '#3f7a7c', '#e6dcc0'][i % 4], 0.26), { sag: 0.3 }),
    hung([-2.8, 2.6, 3.5], [2.8, 2.6, 3.5], 17, i => bulb(['#ffcf7a', '#ff9a4a'][i % 2], 7, 0.045), { sag: 0.4 }),
    hung([-2.8, 5.4, 4.1], [2.8, 5.4, 4.1], 15, i => bulb(['#ffcf7a', '#ff9a4a'][i % 2], 7, 0.055), { sag: 0.5 }),
    group(light('#ff9d48'), [-0.72, 0.3, 3.15]),
    group(change('lantern', light('#ff9d48'), light('#6fc0d8')), [0.72, 0.3, 3.15]),
    ...[-0.72, 0.72].map(x => tube([[x, 0.3, 3.1], [x * 1.4, 0.3, 3.9]], 0.004, plain('#20201c'))),
  ];
}

function lane(change) {
  // Gives the point on the ground seen at a pixel. Pixel 505, 1210 lies about 3.1 from the eye,
  // near y -2.1.
  const at = (px, py) => camera.on(px, py, 0);
  const [gx, gy] = at(505, 1210);
  const [px, py] = at(255, 1640);
  const [cx, cy] = at(570, 1620);
  const [bx, by] = at(905, 1500);
  const [kx, ky] = at(800, 1720);
  const barrel = [put(things.barrel(), [bx, by, 0], 0, 0.92)];
  // The barrel, the basket and the lamp by the pumpkin are outside change and stay in both states.
  // What lies in the basket is placed relative to it, through a group at the same point, so basket
  // and group have to move together.
  return [
    cobbles([-6, -5, 6, 13]),
    leaves('market', 240, chance => [chance.between(-2, 2), chance.between(-3.9, 1), 0.006], { size: 0.035 }),
    change('guest', put(walker({ coat: '#9c3a2c', hat: '#d9a43c', scarf: '#3f7a7c' }), [gx, gy, 0], 6), put(things.ghost({ tall: 1.4 }), [gx, gy, 0])),
    put(walker({ coat: '#2f4c50', hair: '#2a1c14' }), [-0.62, 3.4, 0], -8),
    put(walker({ coat: '#5a4a2c', hat: '#7a2f2a', child: true }), [-0.16, 3.2, 0], 4),
    put(walker({ coat: '#4a3a5a' }), [0.75, 5.2, 0], 0),
    change('pumpkin', put(things.pumpkin({ radius: 0.23, tall: 0.33, face: 'grin', lit: 5 }), [px, py, 0], 12), put(things.skull(), [px, py, 0], 12, 1.85)),
    lamp([px + 0.05, py - 0.42, 0.14], '#ffb04a', 4, { soft: 0.1 }),
    put(things.pumpkin({ radius: 0.13, tall: 0.18, tint: '#d9a04a' }), [px - 0.3, py - 0.2, 0]),
    change('cat', put(things.cat({ tint: '#2a2a2c', chest: '#e8e2d2' }), [cx, cy, 0], 18, 1), put(things.duck(), [cx, cy, 0], -10, 2.2)),
    barrel,
    change('barrel', put(things.stormLantern({ lit: 12 }), [bx, by, 0.55], 0, 1.2), put(things.hourglass(), [bx, by, 0.55], 0, 1.8)),
    put(things.basket(), [kx, ky, 0], 0, 1),
    group(change('basket', [-0.07, 0.07].map((x, i) => put(things.apple(), [x * 0.85, 0, 0.1 + 0.01 * i], 0, 1.4)), [put(things.mouse(), [0, 0, 0.12], 20, 1.45)]), [kx, ky, 0]),
    put(lampPost({ tall: 3.1, lit: 5 }), [2.1, 4.2, 0]),
  ];
}

function light() {
  // The warm lamps grow stronger with depth, from 80 over the stalls to 160 before the tower, so
  // the far end doesn't sink into the dark. The cool field comes from behind the eye, high on the
  // left.
  return [
    lamp([0, 0.3, 2.7], '#ffb25e', 80, { soft: 0.3 }),
    lamp([0, 4.4, 3.2], '#ffb765', 120, { soft: 0.5 }),
    lamp([0, 9, 7], '#ffcf8a', 160, { soft: 0.5 }),
    lamp([0.1, -4, 2.6], '#ffcf9a', 75, { soft: 0.5 }),
    field([-6, -8, 8], [6, 6], '#8fb4c6', 520, { turn: [42, 0, -38] }),
  ];
}
