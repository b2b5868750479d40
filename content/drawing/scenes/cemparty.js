/** The churchyard, where the festival ends, and nobody minds who sits at the table. */
import { backdrop, NIGHT } from '../lib/backdrop.js';
import { Camera } from '../lib/camera.js';
import { fence, grass, gravestone, hung, leaves, tree } from '../lib/outdoors.js';
import { box, cloth, field, group, lamp, lathe, plain, plate, print, rough, sheet, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

const { put, words } = things;
/**
 * front() turns pixels of this picture into places on the ground with camera.on, so its things
 * keep their place in the picture when the camera moves; the rest is set in fixed coordinates.
 */
const camera = new Camera(1080, 1822, { from: [0, -5, 1.6], focus: 1120, middle: [540, 700] });

/**
 * Each spot's id returns once in build as the first argument of change, followed by its two forms;
 * a new spot needs both entries.
 */
export default {
  id: 'cemparty',
  camera,
  air: '#1b2c34',
  mist: { tint: '#4c6a6c', half: 34, most: 0.8 },
  develop: { exposure: 1.2 },
  spots: [
    { id: 'guest', lv: 1 },
    { id: 'stone', lv: 1 },
    { id: 'cake', lv: 1 },
    { id: 'door', lv: 1 },
    { id: 'raven', lv: 2 },
    { id: 'hat', lv: 2 },
    { id: 'lantern', lv: 2 },
    { id: 'music', lv: 2 },
    { id: 'pot', lv: 2 },
    { id: 'rose', lv: 3 },
    { id: 'candle', lv: 3 },
    { id: 'cross', lv: 3 },
  ],
  build: change => [church(change), yard(change), table(change), front(change), light()],
};

function church(change) {
  const wall = rough('#6c7672', { other: '#4a5652', size: 3 });
  // Outline around the middle of the foot: straight up to h, then to a point at h + 1.5w, so
  // arch(0.34, 1.1) peaks at 1.61.
  const arch = (w, h) => [[-w, 0], [w, 0], [w, h], [w * 0.8, h + w * 0.75], [0, h + w * 1.5], [-w * 0.8, h + w * 0.75], [-w, h]];
  // The bars stand 0.04 nearer to us than the glass, and the upright ends at 1.55, under the peak.
  const pane = at => [plate(at, arch(0.34, 1.1), 0.04, plain('#ffb45c', 0.8, { glow: 2 })), tube([[at[0], at[1] - 0.04, at[2]], [at[0], at[1] - 0.04, at[2] + 1.55]], 0.025, plain('#20282a')), tube([[at[0] - 0.34, at[1] - 0.04, at[2] + 0.8], [at[0] + 0.34, at[1] - 0.04, at[2] + 0.8]], 0.025, plain('#20282a'))];
  const dark = plain('#4a2f20', 0.7);
  const shut = [plate([-2.2, 8.95, 0], arch(0.62, 1.5), 0.06, wood('#6a3f28', 'z')), tube([[-2.2, 8.9, 0], [-2.2, 8.9, 2.3]], 0.02, dark)];
  const open = [plate([-2.2, 8.95, 0], arch(0.62, 1.5), 0.06, plain('#ffcf86', 0.8, { glow: 2.2 })), put(things.ghost({ tall: 1.5, tint: '#20282c' }), [-2.2, 8.7, 0])];
  // The spire's point: base 5.4 plus height 3.5. Change the tower and this must follow, or cross
  // and bat hang in the air.
  const tip = [-2.2, 10.4, 8.9];
  const cross = [tube([[0, 0, 0], [0, 0, 1]], 0.05, plain('#1c2628')), tube([[-0.32, 0, 0.66], [0.32, 0, 0.66]], 0.05, plain('#1c2628'))];
  const bat = put(things.bat(), [0, 0, 0.1], 0, 2.6);
  // Front walls lie at y 9.0 for the tower and 9.4 for the nave, half their depth before the
  // centre. Door and windows sit 0.04 or 0.05 before these, or the walls would swallow them.
  return [
    backdrop([0, 110, 34], [170, 110], NIGHT, { seed: 31, line: 0.79, glow: 0.95, moon: [0.592, 0.4] }),
    box([-2.2, 10.2, 0], [2.6, 2.4, 5.4], wall, { rounded: 0 }),
    lathe([-2.2, 10.2, 5.4], [[1.95, 0], [0.03, 3.5]], rough('#33444a', { size: 6 })),
    box([1.4, 10.6, 0], [4.6, 2.4, 3.2], wall, { rounded: 0 }),
    box([1.4, 9.75, 3.95], [4.8, 0.12, 2.3], rough('#33444a', { size: 6 }), { turn: [-38, 0, 0] }),
    pane([0.5, 9.36, 0.9]),
    pane([1.9, 9.36, 0.9]),
    pane([-2.2, 8.96, 3.2]),
    change('door', shut, open),
    group(change('cross', cross, bat), tip),
  ];
}

function yard(change) {
  const stones = [[-2.7, 2.6, 0.9, 6], [-1.9, 4.8, 0.8, -8], [2.5, 3.2, 0.95, -6], [3, 5.4, 0.8, 5], [0.6, 6, 0.85, 3], [-3.4, 5.6, 0.9, 0]];
  const light = tint => put(things.paperLantern({ tint, lit: 2.8 }), [0, 0, -0.36], 0, 1);
  // Seven lanterns; the one with index 4 can change from orange to green, the others alternate two
  // tints. The -0.36 in light lets each hang below the string.
  const line = hung([-2.7, 1.6, 3.2], [2.6, 1.6, 3.15], 7, i => (i === 4 ? change('lantern', light('#ff9d48'), light('#7fd06a')) : light(i % 2 ? '#ffb45c' : '#ff8f3c')), { sag: 0.3 });
  // The ground's upper face is z 0; stones and trees start a little below it, so that no gap shows
  // at their feet.
  return [
    box([0, 40, -0.12], [160, 110, 0.12], rough('#465338', { other: '#303d2c', size: 0.8 }), { rounded: 0 }),
    grass('churchyard', [-3.4, -3.4, 3.4, 7], 6500, { tall: 0.1, tints: ['#586a3c', '#6c7440', '#465a34'] }),
    leaves('churchyard', 260, chance => [chance.between(-2.6, 2.6), chance.between(-3, 2), 0.03]),
    stones.map(([x, y, tall, turn], i) => put(gravestone({ tall, cross: i % 3 === 1 }), [x, y, -0.03], turn)),
    fence([-5, 7.6], [5, 7.6], { tint: '#3a4644', tall: 0.95, gap: 0.2 }),
    put(tree(6, 5, { spread: 0.7, leaf: ['#a8501c', '#c97a24'] }), [-3.1, 1.7, -0.1]),
    put(tree(5.6, 9, { spread: 0.7 }), [3.2, 1.9, -0.1]),
    line,
  ];
}

function table(change) {
  // Middle of the table and height of its upper face: the board starts at top - 0.04 and is 0.04
  // thick, so whatever is put at top stands on it.
  const [y, top] = [0.5, 0.78];
  const drape = print(600, 200, `<rect width="600" height="200" fill="#e6dfca"/>${Array.from({ length: 13 }, (_, i) => `<path d="M${i * 48 + 12} 200V130" stroke="#c3b99c" stroke-width="6"/>`).join('')}<path d="M0 176H600" stroke="#a8382a" stroke-width="9"/>`);
  const gateau = put(things.cake(), [0, y, top], 0, 1.35);
  const stack = put(things.pumpkin({ radius: 0.2, tall: 0.27, face: 'cat', lit: 5 }), [0, y, top]);
  const guests = [put(things.ghost({ tall: 1.15, tint: '#dfe6de' }), [-0.85, y + 0.55, 0.12], 8), put(things.ghost({ tall: 0.95, tint: '#dfe6de' }), [0.05, y + 0.6, 0.2], -4)];
  const third = put(things.ghost({ tall: 1.2, tint: '#dfe6de' }), [0.88, y + 0.55, 0.12], -10);
  // Sits at 0.56, not 0.12 like the ghost it replaces, since the table, 0.78 high, stands between
  // it and us.
  const bear = put(things.teddy(), [0.88, y + 0.5, 0.56], -8, 2.6);
  const flame = lit => put(things.candlestick({ lit }), [-0.42, y - 0.08, top], 0, 1.15);
  return [
    box([0, y, top - 0.04], [2.5, 0.8, 0.04], wood('#7d5a38', 'x')),
    sheet([0, y - 0.41, top - 0.2], [2.52, 0.4], drape),
    box([0, y, top], [2.52, 0.82, 0.006], cloth('#e6dfca'), { rounded: 0 }),
    ...[-1.1, 1.1].flatMap(x => [-0.3, 0.3].map(d => tube([[x, y + d, 0], [x, y + d, top]], 0.03, wood('#6a4a2e', 'z')))),
    guests,
    change('guest', third, bear),
    change('cake', gateau, stack),
    change('candle', flame(16), flame(0)),
    put(things.candlestick(), [0.46, y - 0.08, top], 0, 1.15),
    ...[-0.95, -0.66, 0.75].map((x, i) => put(things.mug({ tint: ['#3f7a7c', '#b5442e', '#c9a24a'][i] }), [x, y - 0.15, top], i * 30, 1.15)),
    put(things.cupcake(), [0.98, y - 0.14, top], 0, 1.3),
    put(things.bottle({ tint: '#2f6a4f' }), [-1.12, y, top], 0, 1.05),
  ];
}

function front(change) {
  // The three anchors lie on the ground, height 0; moving one moves all that is placed from it,
  // such as stone, words, bird and vase for the first.
  const [sx, sy] = camera.on(300, 1420, 0);
  const [mx, my] = camera.on(830, 1450, 0);
  const [px, py] = camera.on(560, 1640, 0);
  const face = text => sheet([sx, sy - 0.076, 0.6], [0.5, 0.46], print(460, 420, text.map((line, i) => words(line, 230, 130 + i * 140, 138, '#0c1416', 'im-fell-english 400')).join('')));
  // Bird and hat heights follow from the stones: 0.92 * 1.12 - 0.02 is about 1.01, and 0.7 * 1.1 -
  // 0.02 is 0.75, so both rest a hair into the top.
  return [
    put(gravestone({ tall: 0.92 }), [sx, sy, -0.02], 0, 1.12),
    change('stone', face(['GONE', 'HOME']), face(['BACK', 'SOON'])),
    change('raven', put(things.raven(), [sx - 0.02, sy, 1.0], 0, 1.05), put(things.owl(), [sx - 0.02, sy, 1.0], 0, 1)),
    put(gravestone({ tall: 0.7 }), [mx + 0.36, my + 0.5, -0.02], -8, 1.1),
    change('hat', put(things.witchHat(), [mx + 0.34, my + 0.5, 0.73], 0, 1), put(things.topHat({ tint: '#5d6a6c' }), [mx + 0.34, my + 0.5, 0.73], 0, 1)),
    change('music', put(things.gramophone(), [mx - 0.05, my, 0], -6, 1.05), [put(things.barrel(), [mx - 0.05, my, 0], 0, 0.62), put(things.trumpet(), [mx - 0.05, my, 0.38], 0, 1.1)]),
    put(things.pumpkin({ radius: 0.19, tall: 0.27, face: 'wow', lit: 5 }), [px - 0.5, py + 0.1, 0], 10),
    change('pot', put(things.cauldron(), [px, py, 0], 0, 1), put(things.basket(), [px, py, 0], 0, 0.85)),
    change('rose', put(things.vase({ flowers: '#c0302c' }), [sx + 0.42, sy - 0.12, 0], 0, 1.05), put(things.vase({ flowers: '#e6dfca' }), [sx + 0.42, sy - 0.12, 0], 0, 1.05)),
    put(things.stormLantern({ lit: 12 }), [mx + 0.28, my - 0.5, 0], 0, 1.1),
  ];
}

function light() {
  // Warm lamps run from before the table back to y 8, near the church; the cool field comes from
  // the upper left behind the camera, which stands at y -5. None depends on change.
  return [
    lamp([0, 0.2, 2.3], '#ffb45e', 55, { soft: 0.4 }),
    ...[-1.4, 1.4].map(x => lamp([x, 1.2, 2.5], '#ffa552', 26, { soft: 0.2 })),
    lamp([0, -0.1, 1.35], '#ffbf74', 7, { soft: 0.2 }),
    lamp([0.2, -4, 2.4], '#ffd0a0', 80, { soft: 0.5 }),
    lamp([0, 8, 2.6], '#ffbf74', 60, { soft: 0.4 }),
    field([-6, -7, 8], [6, 6], '#94bccb', 620, { turn: [42, 0, -38] }),
  ];
}

