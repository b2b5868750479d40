/** One stall of the lantern festival, seen from where one buys. */
import { Camera } from '../lib/camera.js';
import { bulb, cobbles, flag, houseFront, hung, leaves, walker } from '../lib/outdoors.js';
import { ball, box, cloth, field, group, lamp, metal, plain, plate, print, sheet, skin, tube, wood } from '../lib/solids.js';
import * as things from '../lib/things.js';

/**
 * Models a festival market stall as lists of solids, along with the camera, spots and hiding
 * places that describe its picture. Calling build runs six builders in turn and returns their
 * parts as nested lists, so the receiver has to accept lists inside lists. Four of the builders
 * get change and call it with a spot's id and two versions of a part; the ground and the lamps do
 * not, so they are the same for both versions. The builders pass nothing to one another but rely
 * on matching positions, such as lamps placed beside the lanterns they belong to.
 */
const { put, words } = things;
/**
 * The camera stands at y -3.6 and looks towards larger y, so a smaller y is nearer the viewer. A
 * thing at height z and distance d lands on row 760 + (1.45 - z) * 1330 / d. Changing these
 * numbers shifts the solids away from the pixel positions written in places.
 */
const camera = new Camera(1080, 1822, { from: [0, -3.6, 1.45], focus: 1330, middle: [540, 760] });
/**
 * Height of the counter's upper surface. The places with far 2.98 rest on it: row 985 gives 1.45 -
 * 225 * 2.98 / 1330, about 0.946. The shelves match in the same way at far 4.05, where row 703
 * gives 1.62 and row 835 gives 1.22, so raising any of them calls for new rows there.
 */
const COUNTER = 0.95;

export default {
  id: 'vendorstall',
  camera,
  air: '#1a2a34',
  mist: { tint: '#4a5f66', half: 40, most: 0.7 },
  // Subtracting top keeps the glow on the stall when the picture starts lower down: with top 230
  // its centre is at row 330 instead of 560.
  finish: (p, top = 0) => p.glow(540, 560 - top, 560, '#ffb765', 0.07),
  spots: [
    { id: 'sign', lv: 1 },
    { id: 'pumpkin', lv: 1 },
    { id: 'mask', lv: 1 },
    { id: 'crate', lv: 1 },
    { id: 'cat', lv: 2 },
    { id: 'lantern', lv: 2 },
    { id: 'cake', lv: 2 },
    { id: 'jar', lv: 2 },
    { id: 'hat', lv: 2 },
    { id: 'clock', lv: 3 },
    { id: 'candle', lv: 3 },
    { id: 'bottle', lv: 3 },
    { id: 'apple', lv: 3 },
  ],
  frame: [230, 1440],
  // Where something can be hidden: seen there, on what height or how far away, and how large.
  places: [
    [490, 985, { far: 2.98 }, 92],
    [692, 985, { far: 2.98 }, 84],
    [872, 985, { far: 2.98 }, 72],
    [215, 703, { far: 4.05 }, 50],
    [295, 703, { far: 4.05 }, 48],
    [485, 703, { far: 4.05 }, 56],
    [596, 703, { far: 4.05 }, 52],
    [900, 703, { far: 4.05 }, 54],
    [538, 835, { far: 4.05 }, 50],
    [610, 1440, { z: 0 }, 104],
    [330, 1400, { z: 0 }, 90],
    [560, 1600, { z: 0 }, 116],
    [760, 1650, { z: 0 }, 112],
    [940, 1655, { z: 0 }, 104],
    [560, 1350, { z: 0 }, 80],
    [60, 1405, { z: 0 }, 80],
  ],
  build: change => [ground(), frame(change), shelves(change), counter(change), below(change), light()],
};

function ground() {
  return [
    cobbles([-4, -4, 4, 6]),
    leaves('stall', 200, chance => [chance.between(-2, 2), chance.between(-2.7, -0.7), 0.006], { size: 0.035 }),
    put(houseFront({ wide: 3.4, tall: 4.6, tint: '#6f6a58', windows: [[-0.8, 2.7, 0.7, 1.1, 1], [0.8, 2.7, 0.7, 1.1], [0.8, 0.9, 0.7, 1.1, 1]] }), [-3.4, 5, 0], 8),
    put(houseFront({ wide: 3.2, tall: 5, tint: '#56686a', windows: [[-0.8, 2.9, 0.7, 1.1], [0.8, 2.9, 0.7, 1.1, 1], [-0.8, 1, 0.7, 1.1, 1]] }), [3.5, 5, 0], -8),
    put(walker({ coat: '#8c3a2c', hat: '#2f4c50' }), [-1.72, 2.3, 0], 10),
    put(walker({ coat: '#3d5a4c', scarf: '#c98a34' }), [1.7, 2.6, 0], -6),
  ];
}

function frame(change) {
  const post = wood('#70492a', 'z');
  const parts = [];
  // The rear posts are taller because the awning falls from 2.66 at the back to 2.22 in front;
  // both pairs end just below the cloth.
  for (const s of [-1, 1]) parts.push(box([s * 1.32, -0.5, 0], [0.09, 0.09, 2.25], post), box([s * 1.32, 0.62, 0], [0.09, 0.09, 2.5], post), box([s * 1.32, 0.05, 1.15], [0.05, 1.1, 0.08], wood('#70492a', 'y')));
  const tints = ['#a8342a', '#e9dfc4'];
  // Thirteen strips of 0.234 reach from -1.52 to about 1.52, and the odd number puts red at both
  // ends.
  for (let i = 0; i < 13; i++) {
    const [a, b] = [-1.52 + i * 0.234, -1.52 + (i + 1) * 0.234];
    const edge = Array.from({ length: 9 }, (_, k) => a + ((b - a) * k) / 8);
    // Gives the hem its scallops: 2.03 at the strip's two edges (k 0 and 8) and 1.92 in the middle
    // (k 4), so neighbouring strips meet at one height.
    const drop = k => 2.03 - 0.11 * Math.sin((Math.PI * k) / 8);
    parts.push(skin([edge.map(x => [x, 0.8, 2.66]), edge.map(x => [x, -0.82, 2.22]), edge.map((x, k) => [x, -0.84, drop(k)])], cloth(tints[i % 2])));
  }
  // The lettering is a sheet 0.002 in front of the board's face at y -0.925, since two surfaces in
  // one plane would compete. A sheet is placed by its centre and a box by its underside, hence
  // 2.46 and 2.28 for a board 0.36 tall. The print is 1000 times the sheet's size both ways, which
  // keeps the letters undistorted.
  const board = (one, tint) => [box([0, -0.9, 2.28], [1.5, 0.05, 0.36], wood('#5b3a22', 'x')), sheet([0, -0.927, 2.46], [1.44, 0.31], print(1440, 310, `<rect width="1440" height="310" rx="26" fill="${tint}"/><rect x="18" y="18" width="1404" height="274" rx="18" fill="none" stroke="#e8cf96" stroke-width="9"/>${words(one, 720, 156, 200, '#f3e4bf', 'cinzel-decorative 700')}`, { glow: 0.12 }))];
  parts.push(change('sign', board('SWEETS', '#2f5558'), board('SECRETS', '#5a2a4a')));
  parts.push(hung([-1.4, -0.88, 2.02], [1.4, -0.88, 2.02], 11, i => bulb(['#ffcf7a', '#ff9a4a'][i % 2], 6, 0.024), { sag: 0.1 }));
  parts.push(hung([-2.8, -0.4, 3.05], [2.8, -0.4, 3.1], 14, i => flag(['#c0452f', '#d9a43c', '#3f7a7c', '#e6dcc0'][i % 4], 0.24), { sag: 0.14 }));
  // Hangs the lantern 0.36 below the group's origin, so the group is placed by its hanging point.
  // The two lamps at x -1.02 and 1.02 in light() belong to these lanterns and stay warm even when
  // the right one is green.
  const lit = tint => [put(things.paperLantern({ tint, lit: 2.6 }), [0, 0, -0.36])];
  parts.push(group(lit('#ffa24a'), [-1.02, -0.62, 2.05]), group(change('lantern', lit('#ffa24a'), lit('#7fd06a')), [1.02, -0.62, 2.05]));
  return parts;
}

function shelves(change) {
  const parts = [box([0, 0.62, 0], [2.6, 0.04, 2.4], wood('#6b4a2e', 'z', { depth: 0.6 }))];
  const board = wood('#9a6c3e', 'x');
  // Here z is the surface things stand on, so the board starts its own thickness lower. The
  // heights 1.22 and 1.62 are repeated in the positions below and have to change with it.
  for (const z of [1.22, 1.62]) parts.push(box([0, 0.47, z - 0.03], [2.56, 0.28, 0.03], board));
  const sweets = ['#c9432f', '#e0a030', '#5f8f3c', '#d9708a', '#7a4a8a', '#e8dcb8', '#3f8a94'];
  for (let i = 0; i < 6; i++) {
    const jar = tint => put(things.jar({ inside: tint, lid: i % 2 ? '#b98a3e' : '#a8382a' }), [-1.08 + i * 0.19, 0.44, 1.22], 0, 1.45);
    parts.push(i === 3 ? change('jar', jar('#5f8f3c'), put(things.skull(), [-1.08 + i * 0.19, 0.43, 1.22], 0, 0.9)) : jar(sweets[i]));
  }
  parts.push(put(things.snowGlobe(), [0.16, 0.42, 1.22], 0, 1.3), put(things.teapot({ tint: '#c9b98c' }), [0.42, 0.44, 1.22], 0, 0.95));
  for (let i = 0; i < 4; i++) {
    const flask = tint => put(things.bottle({ tint }), [0.68 + i * 0.15, 0.44, 1.22], 0, 1.05);
    parts.push(i === 1 ? change('bottle', flask('#a8322a'), flask('#3c6f9a')) : flask(['#2f6a4f', '', '#b98a2e', '#4a3a6a'][i]));
  }
  const clock = (h, m) => put(things.wallClock({ hour: h, minute: m, size: 0.4, rim: '#a8743c' }), [0, 0.57, 1.86]);
  parts.push(change('clock', clock(8, 0), clock(12, 50)));
  const bear = put(things.teddy(), [-0.42, 0.44, 1.62], 0, 0.95);
  parts.push(bear, put(things.radio(), [0.42, 0.46, 1.62], 0, 1.05));
  const faces = ['#e9e2cc', '#d8742a'];
  // Builds a mask around its own origin, facing the viewer. The cat outline has nine points, with
  // the ears at x -0.12 and 0.12; the other is an oval of 20 points, one every 18 degrees. Eyes
  // are shared, then a cat gets a nose and the oval a bent tube as its mouth.
  const mask = (tint, kind) => [plate([0, 0, 0], [kind === 'cat' ? [[-0.11, 0.02], [-0.09, -0.09], [0, -0.13], [0.09, -0.09], [0.11, 0.02], [0.12, 0.16], [0.05, 0.08], [-0.05, 0.08], [-0.12, 0.16]] : Array.from({ length: 20 }, (_, i) => [0.11 * Math.cos((i * Math.PI) / 10), 0.135 * Math.sin((i * Math.PI) / 10)])], 0.03, plain(tint, 0.4), { rounded: 0.01 }), ...[-1, 1].map(s => ball([s * 0.042, -0.02, 0.005], [0.022, 0.01, 0.016], plain('#120f0e', 1))), ...(kind === 'cat' ? [ball([0, -0.022, -0.055], [0.012, 0.008, 0.008], plain('#7a2a2a'))] : [tube([[-0.045, -0.02, -0.05], [0, -0.022, -0.078], [0.045, -0.02, -0.05]], 0.006, plain('#7a2a2a'))])];
  parts.push(group(mask(faces[1], 'cat'), [-1.05, 0.56, 1.86]), group(change('mask', mask('#e9e2cc', 'round'), mask('#5c5a78', 'cat')), [-0.76, 0.56, 1.86]), group(mask('#3f8a7c', 'round'), [1.1, 0.56, 1.9]));
  const hat = tint => put(things.witchHat({ tint }), [0.8, 0.44, 1.62], 0, 0.9);
  parts.push(change('hat', hat('#8a62b8'), put(things.topHat({ tint: '#7d8a8c' }), [0.8, 0.44, 1.62], 0, 0.95)));
  return parts;
}

function counter(change) {
  const parts = [box([0, -0.42, COUNTER - 0.05], [2.86, 0.72, 0.05], wood('#a87744', 'x', { worn: 0.35 }))];
  // Planks 0.145 wide at steps of 0.15 leave gaps of 0.005. They end at 0.02 + 0.88 = 0.90,
  // exactly where the counter top begins.
  for (let i = 0; i < 18; i++) parts.push(box([-1.275 + i * 0.15, -0.68, 0.02], [0.145, 0.03, COUNTER - 0.07], wood(i % 3 ? '#7c5330' : '#6d4829', 'z', { depth: 0.6 })));
  parts.push(hung([-1.3, -0.71, 0.86], [1.3, -0.71, 0.86], 13, i => flag(['#c0452f', '#e6dcc0', '#d9a43c'][i % 3], 0.15), { sag: 0.06 }));
  parts.push(box([-0.1, -0.715, 0.26], [0.62, 0.02, 0.4], plain('#232b2a', 0.9)), sheet([-0.1, -0.728, 0.46], [0.58, 0.36], print(580, 360, `<rect width="580" height="360" fill="#232b2a"/>${words('three for a smile', 290, 70, 66, '#e9e2cc', 'caveat 700')}${words('five for a story', 290, 165, 66, '#e9b85c', 'caveat 700')}<path d="M290 235l16 34l38 4l-28 26l8 38l-34 -19l-34 19l8 -38l-28 -26l38 -4Z" fill="#e9e2cc"/>`)));
  const on = (x, y = -0.5) => [x, y, COUNTER];
  const squash = put(things.pumpkin({ radius: 0.19, tall: 0.28, face: 'grin', lit: 6 }), on(-0.99));
  const kettle = put(things.cauldron(), on(-0.99), 0, 1.12);
  parts.push(change('pumpkin', squash, kettle));
  // The colour index (i + k) % 3 gives the front and back cake of a column different icing; the
  // last one, i 2 and k 1, wraps round to 0.
  const tray = [box([0, 0, 0], [0.5, 0.3, 0.02], metal('#c8cfcc', 0.3)), ...[-0.16, 0, 0.16].flatMap((x, i) => [-0.07, 0.07].map((y, k) => put(things.cupcake({ icing: ['#d98a9a', '#e9d9a8', '#9ac0a0'][(i + k) % 3] }), [x, y, 0.02], 0, 1.15)))];
  parts.push(group(tray, on(-0.36)));
  const gateau = [put(things.cake(), [0, 0, 0], 0, 1.05)];
  parts.push(group(change('cake', gateau, [put(things.cake({ icing: '#6d8f4a', berry: '#e8dcb8' }), [0, 0, 0], 0, 1.05)]), on(0.14)));
  // Four apples lie on the counter and the fifth is raised by 0.055 to rest on them.
  const apples = [0, 1, 2, 3, 4].map(i => [[-0.08, 0], [0.02, -0.05], [0.1, 0.02], [-0.02, 0.06], [0.01, 0]][i].concat(i === 4 ? 0.055 : 0));
  // Apple 1 has the smallest y, so it lies in front of the others and its change of colour stays
  // in view.
  parts.push(group(apples.map(([x, y, z], i) => (i === 1 ? change('apple', put(things.apple({ tint: '#c42a1f' }), [x, y, z], 0, 1.2), put(things.apple({ tint: '#8fae3c' }), [x, y, z], 0, 1.2)) : put(things.apple({ tint: '#b8281e' }), [x, y, z], 0, 1.2))), on(0.56)));
  parts.push(group(change('cat', put(things.cat({ tint: '#2a2a2c', chest: '#e8e2d2' }), [0, 0, 0], 16, 1.02), put(things.raven(), [-0.02, 0, 0], 0, 1.15)), on(0.98)));
  const wick = lit => put(things.candlestick({ lit }), on(-0.66, -0.5), 0, 0.92);
  parts.push(change('candle', wick(16), wick(0)));
  return parts;
}

function below(change) {
  const box1 = put(things.crate({ size: [0.66, 0.42, 0.36] }), [0, 0, 0]);
  const fruits = [-0.2, 0, 0.2].flatMap((x, i) => [-0.08, 0.1].map((y, k) => put(things.pumpkin({ radius: 0.095, tall: 0.13, tint: ['#c65f17', '#d9a03c', '#b9541a'][(i + k) % 3] }), [x, y, 0.28])));
  const kittens = [put(things.owl(), [-0.17, 0, 0.16], 8, 1.35), put(things.owl({ tint: '#8f8a80', belly: '#d8d2c0' }), [0.14, 0, 0.16], -10, 1.35)];
  // The crate stands outside the change but in the same group as its contents, so fruit or owls
  // turn by -10 along with it.
  return [
    group([box1, change('crate', fruits, kittens)], [0.62, -1.35, 0], { turn: -10 }),
    put(things.basket(), [-0.2, -1.1, 0], 0, 1.05),
    put(things.ballOfWool(), [-0.24, -1.12, 0.06], 0, 1.3),
    put(things.pumpkin({ radius: 0.19, tall: 0.27, tint: '#cf7a2a' }), [-0.98, -1.2, 0]),
    put(things.pumpkin({ radius: 0.12, tall: 0.16, tint: '#e0b060' }), [-0.68, -1.38, 0]),
    put(things.broom(), [1.52, -0.75, 0], 0, 1.1, { turn: [0, -7, 0] }),
    put(things.stormLantern({ lit: 12 }), [-0.42, -1.72, 0], 0, 1),
  ];
}

/**
 * The lamp at [-0.42, -1.75, 0.2] belongs to the storm lantern in below() and has to move with it.
 * The one at y -2.9 lights the stall from the buyer's side, and the one at y 3 lights the street
 * behind the back wall.
 */
function light() {
  return [
    lamp([0, -0.35, 2.12], '#ffbe74', 85, { soft: 0.12 }),
    ...[-1.02, 1.02].map(x => lamp([x, -0.72, 1.72], '#ffa85a', 12, { soft: 0.1 })),
    lamp([-0.42, -1.75, 0.2], '#ffab4f', 2.2),
    lamp([0.1, -2.9, 1.9], '#ffcf9a', 44, { soft: 0.4 }),
    field([-5, -5, 6], [5, 5], '#8fb4c6', 520, { turn: [45, 0, -42] }),
    lamp([0, 3, 3], '#ffb765', 50, { soft: 0.3 }),
  ];
}
