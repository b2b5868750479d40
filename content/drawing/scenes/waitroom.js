/** The doctor's waiting room, late in the evening. */
import { ball, blob, box, cloth, field, glow, group, lamp, lathe, metal, plain, plate, print, rough, sheet, tube, wood } from '../lib/solids.js';
import { Camera } from '../lib/camera.js';
import { random } from '../lib/random.js';
import * as things from '../lib/things.js';

/**
 * Models a waiting room as solids and gives the picture's spots and hiding places in pixels. Many
 * positions begin as a pixel: camera.at turns it into a point at a given distance, and camera.on
 * into a point at a given height, so things land where the picture needs them. Calling build runs
 * seven builders and returns nested lists of parts; six get change and hand it a spot's id with
 * two versions, while the lamps are the same for both. The builders share the camera and the
 * helpers but no changing state, so what joins them is agreement on coordinates.
 */
const { put, words } = things;
/**
 * The back wall's face is at y 0, which is distance 5.2 from here, and a distance d means y = d -
 * 5.2. A pixel offset from [540, 560] counts d / 1100 units, so changing the focus or position
 * moves everything that is placed by pixel and leaves fixed coordinates behind.
 */
const camera = new Camera(1080, 1822, { from: [0, -5.2, 1.5], focus: 1100, middle: [540, 560] });

/**
 * The boxes in spots are left, top, right, bottom in pixels and are written by hand. The clock is
 * placed at pixel (246, 323), the middle of its box [161, 235, 331, 412]; moving a thing therefore
 * means updating its box as well. A spot in two or more pieces lists the others under more.
 */
export default {
  id: 'waitroom',
  camera,
  air: '#22343a',
  develop: { exposure: 1.3 },
  // The glow sits in the reception opening, and subtracting top keeps it there when the picture
  // starts lower: top 230 turns row 520 into 290.
  finish: (p, top = 0) => p.glow(220, 520 - top, 420, '#ffb765', 0.07),
  spots: [
    { id: 'receptionist', lv: 1, box: [73, 418, 342, 707], key: true },
    { id: 'patient', lv: 1, box: [692, 840, 1080, 1115], more: [[587, 1079, 1080, 1604], [903, 601, 1080, 876]], key: true },
    { id: 'clock', lv: 1, box: [161, 235, 331, 412] },
    { id: 'coatrack', lv: 1, box: [689, 397, 841, 742] },
    { id: 'redchair', lv: 1, box: [407, 745, 588, 932] },
    { id: 'toy', lv: 1, box: [284, 991, 443, 1164] },
    { id: 'doormat', lv: 1, box: [38, 1610, 974, 1822] },
    { id: 'sanitizer', lv: 2, box: [24, 727, 116, 897] },
    { id: 'boot', lv: 2, box: [17, 1248, 247, 1526] },
    { id: 'smoke', lv: 2, box: [590, 17, 718, 99] },
    { id: 'snow', lv: 3, box: [446, 386, 661, 461] },
    { id: 'magazines', lv: 3, box: [119, 798, 247, 918], more: [[186, 924, 275, 1031]] },
    { id: 'handle', lv: 3, box: [0, 1072, 88, 1199] },
  ],
  frame: [230, 1440],
  // Where something can be hidden: seen there, on what height or how far away, and how large.
  places: [
    [95, 712, { far: 3.08 }, 74],
    [345, 712, { far: 3.08 }, 56],
    [262, 902, { z: 0.725 }, 78],
    [560, 640, { far: 5.1 }, 46],
    [700, 834, { far: 4.3 }, 66],
    [868, 834, { far: 4.3 }, 62],
    [480, 1015, { z: 0 }, 84],
    [630, 1010, { z: 0 }, 78],
    [560, 1210, { z: 0 }, 100],
    [300, 1300, { z: 0 }, 100],
    [455, 1440, { z: 0 }, 118],
    [860, 1500, { z: 0 }, 110],
    [955, 1400, { z: 0 }, 100],
    [345, 388, { far: 3.08 }, 60],
    [70, 388, { far: 3.08 }, 70],
    [500, 905, { z: 0 }, 56],
    [300, 1620, { z: 0.012 }, 110],
  ],
  build: change => [room(change), reception(change), cabinet(change), chairs(change), floor(change), patient(change), light()],
};

function room(change) {
  const green = rough('#7f9a8c', { depth: 0.88, size: 4, bump: 0.1 });
  const wainscot = wood('#4f6f68', 'z', { depth: 0.8 });
  const parts = [
    box([0, 0.05, 0], [6, 0.1, 2.9], green),
    box([1.75, -2.6, 0], [0.1, 6, 2.9], green),
    box([0, -2.6, 2.8], [6, 6, 0.1], plain('#b9bfae', 0.9)),
    box([0, -0.012, 0], [6, 0.03, 0.85], wainscot),
    box([0, -0.02, 0.85], [6, 0.05, 0.05], wood('#3d5852', 'x')),
    box([1.69, -2.6, 0], [0.03, 6, 0.85], wainscot),
    box([1.68, -2.6, 0.85], [0.05, 6, 0.05], wood('#3d5852', 'y')),
  ];
  // Tiles of 0.396 on a 0.4 grid leave thin joints, and starting at -0.05 puts their surface at
  // height 0. For negative sums the remainder is -1 instead of 1, which still counts as true, so
  // the chequered pattern holds across zero.
  for (let x = -9; x < 9; x++) for (let y = -12; y < 1; y++) parts.push(box([x * 0.4 + 0.2, y * 0.4 - 0.2, -0.05], [0.396, 0.396, 0.05], rough((x + y) % 2 ? '#b8ab8c' : '#55716b', { size: 10, depth: 0.85, bump: 0.05, rough: 0.35 }), { rounded: 0.003 }));
  // The window's centre, on the back wall: pixel (558, 512) gives x 0.085 and z 1.727. Frame, sill
  // and plants are all measured from it.
  const [wx, , wz] = camera.at(558, 512, 5.2);
  const [w, h] = [0.93, 1.18];
  const white = wood('#d5cfb8', 'z', { depth: 0.9 });
  parts.push(sheet([wx, -0.008, wz], [w, h], view()));
  // Only the snow on the mountain is another picture, so that the rest stays as it is.
  const [, , sz] = camera.at(0, 424, 5.2);
  // The strip lies 0.0015 nearer the viewer than the view behind it and so covers that part of it.
  // Its 0.3 height around z 2.143 ends just under the top bar of the frame.
  parts.push(change('snow', sheet([wx, -0.0095, sz], [w, 0.3], peaks(true)), sheet([wx, -0.0095, sz], [w, 0.3], peaks(false))));
  parts.push(...[-1, 1].map(s => box([wx + s * (w / 2 + 0.02), -0.03, wz - h / 2 - 0.03], [0.06, 0.07, h + 0.06], white)));
  // The values of t are shares of the window's height from its centre: bottom bar, crossbar and
  // top bar. The crossbar at 0.02 is the slimmer one.
  parts.push(...[-0.5, 0.02, 0.5].map(t => box([wx, -0.03, wz + t * h - 0.02], [w, t === 0.02 ? 0.03 : 0.07, t === 0.02 ? 0.03 : 0.05], white)), box([wx, -0.028, wz - h / 2], [0.028, 0.03, h], white));
  parts.push(box([wx, -0.09, wz - h / 2 - 0.06], [w + 0.2, 0.2, 0.04], white));
  parts.push(put(things.cactus(), [wx - 0.3, -0.1, wz - h / 2 - 0.02], 0, 0.85), put(things.plant({ tall: 0.2, pot: '#3f6b74' }), [wx + 0.27, -0.1, wz - h / 2 - 0.02], 0, 0.75));

  const [hx, , hz] = camera.at(765, 425, 5.2);
  const hooks = [box([hx, -0.02, hz], [0.66, 0.03, 0.1], wood('#6b4428', 'x')), ...[-0.22, 0, 0.22].map(x => tube([[hx + x, -0.03, hz + 0.05], [hx + x, -0.1, hz + 0.03], [hx + x, -0.11, hz + 0.08]], 0.009, metal('#cda45a')))];
  // A coat is three chains of points, the body and two sleeves, each point being x, y, z and a
  // radius relative to the hook. The hem is at -long, so long has to stay above 0.5 or the body
  // would fold back on itself. With the hook board at 2.138, a long of 1.1 puts the last body
  // point at about 1.06.
  const coat = (x, tint, long) => blob([hx + x, -0.09, hz + 0.02], [[[0, 0, 0, 0.04], [0, -0.01, -0.16, 0.085], [0.01, -0.01, -0.5, 0.1], [0.01, -0.01, -long, 0.115]], [[-0.06, 0, -0.09, 0.05], [-0.135, -0.03, -0.3, 0.04], [-0.15, -0.04, -0.58, 0.038]], [[0.06, 0, -0.09, 0.05], [0.135, -0.03, -0.3, 0.04], [0.15, -0.04, -0.58, 0.038]]], 0.012, cloth(tint), { soft: 3 });
  const dressed = [coat(-0.16, '#9c3a2c', 0.95), coat(0.13, '#c9a24c', 1.1)];
  parts.push(put(things.topHat({ tint: '#2a3a3a' }), [hx + 0.24, -0.14, hz + 0.08], 0, 0.8));
  const witch = [put(things.broom(), [hx + 0.2, -0.13, hz - 1.22], 0, 1.02), coat(-0.14, '#3d2b52', 1.15), put(things.witchHat({ tint: '#4a3568' }), [hx - 0.14, -0.14, hz + 0.02], 0, 0.85)];
  parts.push(hooks, change('coatrack', dressed, witch));

  // Finds the point of the ceiling, at height 2.8, that shows at pixel (654, 62): roughly x 0.30,
  // y -2.33. The alarm's outline runs from 0 down to -0.06 so that it hangs from there, and the
  // spider is turned by 180 to cling upside down.
  const [sx, sy] = camera.on(654, 62, 2.8);
  const alarm = [lathe([sx, sy, 2.8], [[0.001, -0.06], [0.1, -0.055], [0.125, -0.03], [0.13, 0]], plain('#ece7d8', 0.4)), ball([sx + 0.05, sy - 0.03, 2.742], 0.012, glow('#ff3a1a', 12))];
  parts.push(change('smoke', alarm, group(things.spider({ tint: '#0e0c10' }), [sx, sy, 2.8], { scale: 1.45, turn: [180, 0, 0] })));
  parts.push(poster(1.635, -1.5, 1.55, 'LISTEN TO|YOUR HEART', '#b23c2e'), poster(1.635, -2.35, 1.5, 'SLEEP|IS FREE', '#33555a'));
  return parts;
}

const poster = (x, y, z, text, tint) =>
  sheet([x, y, z], [0.5, 0.68], print(300, 408, `<rect width="300" height="408" fill="#e6dcc0"/><circle cx="150" cy="140" r="86" fill="${tint}"/><path d="M150 200C90 150 100 100 130 100C145 100 150 116 150 122C150 116 155 100 170 100C200 100 210 150 150 200Z" fill="#f0dfb8"/>${text.split('|').map((line, i) => words(line, 150, 290 + i * 50, 40, '#26332f')).join('')}`), { turn: -90 });

/** What the window shows, and its upper quarter with the mountain. */
const view = () => print(400, 508, `<defs><linearGradient id="s" x2="0" y2="1"><stop offset="0" stop-color="#27424e"/><stop offset="0.5" stop-color="#7f9f9c"/><stop offset="0.7" stop-color="#d9b58a"/></linearGradient></defs><rect width="400" height="508" fill="url(#s)"/><path d="M0 330L60 290L120 322L200 280L290 326L400 296V508H0Z" fill="#3f5f60"/><path d="M0 400L90 372L210 402L330 376L400 396V508H0Z" fill="#24403f"/>${[60, 150, 262, 330].map((x, i) => `<path d="M${x} 440V400L${x + 22} 380L${x + 44} 400V440Z" fill="#172a2c"/><rect x="${x + 15}" y="408" width="13" height="15" fill="${i === 1 ? '#1f3436' : '#ffc468'}"/>`).join('')}`, { glow: 0.75 });
/**
 * Both versions draw the same sky and mountain, and snow merely adds the white caps. The 400 by
 * 129 print has the proportions of the 0.93 by 0.3 strip it fills.
 */
const peaks = snow => print(400, 129, `<defs><linearGradient id="s" x2="0" y2="1"><stop offset="0" stop-color="#29454f"/><stop offset="1" stop-color="#5f8286"/></linearGradient></defs><rect width="400" height="129" fill="url(#s)"/><path d="M20 129L120 40L180 90L262 20L385 129Z" fill="#46666a"/>${snow ? '<path d="M72 83L120 40L156 71L138 84L120 70L100 90ZM212 62L262 20L322 74L298 88L276 66L252 92L232 68Z" fill="#eef3ee"/>' : ''}`, { glow: 0.75 });

function reception(change) {
  // Two opposite corners of the reception opening, taken from pixels at distance 3.2, which puts
  // the wall at y -2. They give x from -1.42 to -0.51 and z from 1.05 to 1.95.
  const [left, y, top] = camera.at(52, 404, 3.2);
  const [right, , low] = camera.at(364, 714, 3.2);
  // The wall's free edge. It has to stay to the right of the opening's -0.51, or the hole in the
  // plate would break through the outline.
  const end = -0.46;
  const parts = [
    plate([0, y, 0], [[[-4, 0], [end, 0], [end, 2.8], [-4, 2.8]], [[left, low], [right, low], [right, top], [left, top]]], 0.1, rough('#a5936c', { depth: 0.9, size: 4, bump: 0.1 })),
    box([end + 0.0, y / 2 - 0.05, 0], [0.1, -y, 2.8], rough('#8f8364', { depth: 0.9, size: 4, bump: 0.1 })),
    box([(left + right) / 2, y - 0.06, low - 0.04], [right - left + 0.16, 0.28, 0.045], wood('#6b4428', 'x', { worn: 0.35 })),
    ...[left - 0.03, right + 0.03].map(x => box([x, y - 0.06, low], [0.06, 0.06, top - low + 0.06], wood('#6b4428', 'z'))),
    box([(left + right) / 2, y - 0.06, top], [right - left + 0.12, 0.06, 0.06], wood('#6b4428', 'x')),
    box([-1.52, y + 1.2, 0], [2, 0.05, 2.8], rough('#c9a86c', { depth: 0.9 })),
  ];
  const chance = random('reception files');
  for (const z of [1.42, 1.78]) parts.push(box([-1.15, y + 1, z - 0.03], [1.5, 0.3, 0.025], wood('#5b3a22', 'x')), put(things.bookRow(chance, 1.3, { tall: 0.28, tints: ['#b5a98a', '#7c8f84', '#a8543a', '#c9b98c', '#4f6a68'] }), [-1.8, y + 0.95, z]));
  // Distance 3.62 places the figure 0.42 behind the opening, in front of the file shelves. The
  // height from the pixel is left out, as the body starts at a fixed 0.9.
  const [fx, fy] = camera.at(210, 600, 3.62);
  const coat = plain('#dfe6dc', 0.8);
  // Both versions use this body. Its neck ends at 0.9 + 0.62 = 1.52, the height at which the
  // pumpkin is set on in place of a head.
  const body = blob([fx, fy, 0.9], [[[0, 0, 0.1, 0.17], [0, 0, 0.4, 0.16], [0, 0, 0.5, 0.1]], [[-0.17, 0, 0.42, 0.07], [-0.24, -0.05, 0.15, 0.055]], [[0.17, 0, 0.42, 0.07], [0.24, -0.05, 0.15, 0.055]], [[0, 0, 0.55, 0.055], [0, 0, 0.62, 0.05]]], 0.014, coat);
  const hair = { ...rough('#5a2f1a', { size: 30, depth: 0.6 }) };
  const nurse = [body, blob([fx, fy, 1.66], [[[0, 0, 0, 0.108]], [[0, 0.0, -0.03, 0.1]]], 0.01, hair), ball([fx, fy - 0.03, 1.8], 0.055, hair), tube([[fx - 0.09, fy - 0.03, 1.72], [fx, fy - 0.095, 1.745], [fx + 0.09, fy - 0.03, 1.72]], 0.01, plain('#c8452e'))];
  const squash = [body, put(things.pumpkin({ radius: 0.15, tall: 0.235, face: 'grin', lit: 5 }), [fx, fy, 1.52])];
  parts.push(change('receptionist', nurse, squash));
  // The distance is 3.12 because the clock hangs about 0.08 in front of the wall at 3.2; using the
  // wall's own distance would shift it slightly in the picture.
  const [cx, , cz] = camera.at(246, 323, 3.12);
  parts.push(change('clock', put(things.wallClock({ hour: 10, minute: 10, size: 0.44 }), [cx, y - 0.075, cz]), put(things.wallClock({ hour: 3, minute: 7, size: 0.44, face: '#17242a', ink: '#e8dcb8', rim: '#a8863c' }), [cx, y - 0.075, cz])));
  // Just the x is taken from the pixel, so its row of 0 has no effect. The height low + 0.005 is
  // the sill's upper surface: it starts at low - 0.04 and is 0.045 thick.
  parts.push(put(things.bell(), [camera.at(310, 0, 3.1)[0], y - 0.12, low + 0.005], 0, 0.7));
  return parts;
}

function cabinet(change) {
  const [right] = camera.at(292, 0, 2.45);
  // The y of the cabinet's front, -2.75. Doors, handle and the lower magazine are set off from it
  // by small amounts towards the viewer, that is, with a minus.
  const front = camera.from[1] + 2.45;
  const oak = wood('#8a6238', 'x', { worn: 0.4 });
  const parts = [box([right - 0.7, front + 0.34, 0.06], [1.4, 0.68, 0.62], wood('#7c5630', 'x')), box([right - 0.7, front + 0.33, 0.68], [1.44, 0.72, 0.04], oak)];
  const [hx, , hz] = camera.at(42, 1135, 2.42);
  for (const x of [right - 0.155, right - 0.53]) parts.push(box([x - 0.005, front - 0.008, 0.1], [0.35, 0.02, 0.54], oak, { rounded: 0.01 }));
  const brass = plain('#e2b257', 0.25, { metal: 0.5 });
  // The usual handle is a bow whose ends touch the door and whose middle stands 0.07 off it. The
  // other is a knob on a disc; a lathe shape stands upright by itself, so the disc is turned by 90
  // to lie against the door.
  parts.push(change('handle', tube([[hx - 0.01, front - 0.02, hz + 0.1], [hx, front - 0.07, hz + 0.08], [hx, front - 0.07, hz - 0.08], [hx - 0.01, front - 0.02, hz - 0.1]], 0.014, brass), [ball([hx, front - 0.05, hz], 0.048, brass), lathe([hx, front - 0.015, hz], [[0.07, 0], [0.06, 0.012], [0.001, 0.012]], brass, { turn: [90, 0, 0] })]));

  const [sx, sy] = camera.on(70, 893, 0.72);
  // Lathe outlines are pairs of radius and height. The blue band has radius 0.0475 against the
  // bottle's 0.047, just enough to lie outside it. All parts are built around the origin, so one
  // put can place and enlarge them together.
  const soap = [lathe([0, 0, 0], [[0.001, 0], [0.045, 0], [0.047, 0.01], [0.047, 0.14], [0.018, 0.17], [0.018, 0.19], [0.001, 0.19]], plain('#dfeeee', 0.1, { gloss: 1 })), lathe([0, 0, 0.04], [[0.0475, 0], [0.0475, 0.07]], plain('#3c86a0')), tube([[0, 0, 0.19], [0, 0, 0.235], [0.05, 0, 0.235]], 0.008, plain('#3c86a0')), lathe([0, 0, 0.185], [[0.02, 0], [0.02, 0.016], [0.001, 0.016]], plain('#3c86a0'))];
  const potion = [lathe([0, 0, 0], [[0.001, 0], [0.04, 0], [0.064, 0.05], [0.05, 0.1], [0.02, 0.13], [0.02, 0.18], [0.026, 0.185]], plain('#3f9a3c', 0.1, { gloss: 1, glow: 0.5 })), lathe([0, 0, 0.175], [[0.018, 0], [0.022, 0.045], [0.001, 0.045]], rough('#a87a4a')), sheet([0, -0.066, 0.058], [0.06, 0.05], print(120, 100, '<rect width="120" height="100" fill="#eadfc0"/><circle cx="60" cy="42" r="26" fill="#1c1c1c"/><path d="M44 60H76V82H44Z" fill="#1c1c1c"/><circle cx="50" cy="42" r="8" fill="#eadfc0"/><circle cx="70" cy="42" r="8" fill="#eadfc0"/>'))];
  // The cabinet's top is at 0.68 + 0.04 = 0.72, and both bottles stand a hair above it.
  parts.push(change('sanitizer', put(soap, [sx, sy, 0.722], 0, 1.45), put(potion, [sx, sy, 0.722], 0, 1.5)));

  const cover = (one, tint, sign) => print(200, 250, `<rect width="200" height="250" fill="${tint}"/>${words(one, 100, 44, 46, '#f6ecd0')}${sign}`);
  const [mx, my, mz] = camera.at(183, 860, 2.5);
  const [nx, , nz] = camera.at(230, 977, 2.42);
  const fruit = '<circle cx="100" cy="150" r="62" fill="#e8742a"/><path d="M92 94C92 74 110 66 122 66L118 94Z" fill="#4f6a2c"/>';
  const eye = '<path d="M20 150C60 90 140 90 180 150C140 210 60 210 20 150Z" fill="#f2ead2"/><circle cx="100" cy="150" r="36" fill="#1c3c44"/>';
  // The cover is placed by its centre and the block of pages by its underside, so the block starts
  // half the height lower. The cover lies 0.006 forward, which clears the block's front face at
  // 0.004.
  const issue = (at, size, look) => [sheet([at[0], at[1] - 0.006, at[2]], size, look), box([at[0], at[1], at[2] - size[1] / 2], [size[0], 0.008, size[1]], plain('#ddd5bd'))];
  parts.push(box([mx, my + 0.05, 0.72], [0.3, 0.1, 0.06], oak), box([nx + 0.0, front - 0.028, nz - 0.14], [0.24, 0.03, 0.05], oak));
  // Both magazines change together under one id, which is why that spot has a second area.
  parts.push(change('magazines', [issue([mx, my, mz + 0.005], [0.2, 0.235], cover('HEALTH', '#2f6a70', fruit)), issue([nx, front - 0.024, nz], [0.17, 0.2], cover('LAKE', '#b98a2e', fruit))], [issue([mx, my, mz + 0.005], [0.2, 0.235], cover('STEALTH', '#7a2a3a', eye)), issue([nx, front - 0.024, nz], [0.17, 0.2], cover('AWAKE', '#4a3a6a', eye))]));
  return parts;
}

function chairs(change) {
  // Builds a chair around its own origin on the floor, then moves and turns it as one group. The
  // legs taper from radius 0.02 under the seat to 0.014 at the floor.
  const seat = (tint, x, y, turn = 0) => group([box([0, 0, 0.3], [0.54, 0.5, 0.14], cloth(tint), { rounded: 0.04 }), box([0, 0.22, 0.34], [0.54, 0.12, 0.27], cloth(tint), { rounded: 0.04 }), ...[-1, 1].map(s => box([s * 0.27, 0, 0.3], [0.07, 0.5, 0.26], cloth(tint), { rounded: 0.03 })), ...[-1, 1].flatMap(s => [-0.2, 0.2].map(t => tube([[s * 0.22, t, 0], [s * 0.2, t, 0.3]], [0.014, 0.02], wood('#4a2c18', 'z'))))], [x, y, 0], { turn });
  // The pixel marks a floor point near the front legs, so the chair's centre is put 0.12 further
  // back. Both versions of the red chair share the same shape and place; the colour alone differs.
  const [cx, cy] = camera.on(508, 920, 0);
  const [ox, oy] = camera.on(700, 920, 0);
  return [change('redchair', seat('#b5301f', cx, cy + 0.12), seat('#2f7f8a', cx, cy + 0.12)), seat('#55705a', ox, oy + 0.15), seat('#55705a', ox + 0.72, oy + 0.15), put(things.plant({ tall: 0.75, pot: '#8c4a2c', leaves: 17 }), [1.42, -0.35, 0], 0, 1.5)];
}

function floor(change) {
  const [tx, ty] = camera.on(366, 1136, 0);
  const [bx, by] = camera.on(128, 1478, 0);
  const boots = [put(things.boot({ tint: '#3f7048' }), [bx - 0.06, by + 0.03, 0], 20, 0.9), put(things.boot({ tint: '#3f7048' }), [bx + 0.05, by, 0], -24, 0.86)];
  // The sheet is turned by -90 to lie flat, 0.008 above the tiles. Pixel column 506 is the middle
  // of the doormat's box. The hiding place with z 0.012 is on this mat, so moving the mat means
  // moving that too.
  const mat = (one, two) => sheet([(506 - 540) / 760, camera.from[1] + 1.37, 0.008], [1.2, 0.5], print(1200, 500, `<rect width="1200" height="500" rx="14" fill="#8a6a3c"/><rect x="26" y="26" width="1148" height="448" fill="none" stroke="#3a2a18" stroke-width="14"/>${words(one, 600, 160, 170, '#2c2014')}${words(two, 600, 360, 130, '#2c2014')}`), { turn: [-90, 0, 0] });
  return [
    change('toy', put(things.teddy(), [tx, ty + 0.02, 0], -14, 1.4), put(things.duck(), [tx - 0.02, ty, 0], -12, 3.3)),
    change('boot', boots, [boots[0], put(things.raven(), [bx + 0.02, by, 0], 0, 1.05)]),
    change('doormat', mat('PLEASE WAIT', ''), mat('DO NOT WAIT', '')),
  ];
}

/** Sits at the right and looks to the left, collar up. */
function patient(change) {
  const far = 1.78;
  // Hip and knee come from pixels at distance 1.78, giving x 0.744 and 0.186. The thighs stretch
  // between them, so the figure faces left.
  const [hx, y] = camera.at(1000, 0, far);
  const knee = camera.at(655, 0, far)[0];
  // Torso, near leg, far leg and arm, in that order. The person's clothes pick them by index, so
  // reordering them would dress the wrong limb.
  const limbs = [
    [[hx, 0, 0.53, 0.15], [hx + 0.02, 0, 0.78, 0.145], [hx + 0.015, 0, 0.97, 0.11]],
    [[hx - 0.02, -0.07, 0.5, 0.095], [knee + 0.02, -0.07, 0.5, 0.07], [knee + 0.03, -0.07, 0.1, 0.052]],
    [[hx - 0.02, 0.09, 0.5, 0.095], [knee + 0.06, 0.09, 0.5, 0.07], [knee + 0.1, 0.09, 0.1, 0.052]],
    [[hx - 0.02, -0.15, 0.94, 0.065], [hx - 0.08, -0.17, 0.7, 0.055], [hx - 0.3, -0.12, 0.63, 0.045]],
  ];
  const feet = [[[knee + 0.03, -0.07, 0.05, 0.05], [knee - 0.06, -0.07, 0.04, 0.042]], [[knee + 0.1, 0.09, 0.05, 0.05], [knee + 0.01, 0.09, 0.04, 0.042]]];
  const head = [[[hx, 0, 1.05, 0.065], [hx - 0.01, 0, 1.13, 0.07]], [[hx - 0.01, 0, 1.19, 0.098]]];
  // x and z in the chains are already room coordinates, while their y is an offset from the
  // figure's middle, so the origin supplies y alone.
  const at = [0, y, 0];
  const person = [
    blob(at, [limbs[0], limbs[3]], 0.013, cloth('#b9882c')),
    blob(at, [[[hx, 0, 0.56, 0.16]], limbs[1], limbs[2]], 0.012, cloth('#3b4a4c')),
    blob(at, feet, 0.01, plain('#3a2418', 0.4)),
    blob(at, head, 0.01, rough('#6a3a22', { size: 30, depth: 0.6 })),
    lathe([hx, y, 0.98], [[0.1, 0], [0.115, 0.03], [0.11, 0.08], [0.09, 0.1]], cloth('#9c3326')),
    put(things.cap({ tint: '#33555a' }), [hx - 0.012, y, 1.205], -90, 1.2),
  ];
  const wound = { ...rough('#e4ddc6', { other: '#8f8468', size: 9, bump: 1 }), grain: [0.6, 0.6, 5] };
  // The same limbs, feet and head as the person, joined into one blob of a single material, so
  // both versions keep one pose.
  const mummy = [blob(at, [...limbs, ...feet, ...head], 0.011, wound), ball([hx - 0.095, y - 0.045, 1.2], 0.018, glow('#ffb030', 6))];
  // The chair is outside the change and remains under either figure. Its back is at the right,
  // behind someone facing left.
  return [
    box([hx + 0.06, y, 0.3], [0.52, 0.5, 0.06], cloth('#55705a')),
    box([hx + 0.28, y, 0.3], [0.07, 0.5, 0.62], cloth('#55705a')),
    ...[-0.16, 0.24].flatMap(x => [-0.2, 0.2].map(t => tube([[hx + x, y + t, 0], [hx + x, y + t, 0.3]], 0.016, metal('#6d7a78')))),
    change('patient', person, mummy),
  ];
}

/**
 * The first lamp hangs inside the reception and shines out through its opening. The first field
 * lies just under the ceiling, and the second is behind the camera, tilted by 30, filling the
 * shadows with cooler light.
 */
function light() {
  return [
    lamp([-1.05, -1.55, 2.2], '#ffb765', 40, { soft: 0.1 }),
    field([0.5, -2.6, 2.7], [1.2, 0.5], '#ffe2b5', 42),
    field([0.5, -5.4, 2.6], [2, 1], '#b9d4d6', 26, { turn: [30, 0, 0] }),
    lamp([-0.9, -4.3, 1.9], '#ffc98c', 7, { soft: 0.2 }),
  ];
}
