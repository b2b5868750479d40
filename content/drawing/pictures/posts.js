/** What the town posts: a bus stop with a goose, shops before they open, and what stands for those who have a shop. */
import { sourceOf } from '../lib/cuts.js';
import { image, portrait } from '../lib/files.js';
import { boards, deskLamp, paper } from '../lib/interior.js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { MOODS, skyOf } from '../lib/scenery.js';
import { bareTree, firs, group, hill, house, path, rect, ridgeLine, stroke, windowPane } from '../lib/shapes.js';

/**
 * Positions below are written straight in these units, 1080 by 1350, and for the portraits 640
 * square, so another size means moving what is drawn.
 */
const post = (name, scale) => new Picture(name, 1080, 1350, scale);
/**
 * The word comes back as an outline, so it can be painted, shone or put in a group like other
 * shapes. Callers give the middle of a sign as x, to go with the anchor of 0.5.
 */
const word = (text, x, y, size, fill, face = 'oswald 500') =>
  path(letters(text, { x, y, size, face, anchor: 0.5 }).d, fill);

/**
 * The outline stands on 0, 0 with up as minus, and its highest point is at -145. `goose` divides
 * by the same 145, so a head of another height needs both changed. The goose on the bus is this
 * outline alone.
 */
const BODY =
  'M-64 -46C-50 -50 -44 -64 -26 -70C-6 -76 12 -72 20 -66C28 -76 22 -98 20 -116C18 -134 28 -146 42 -145C54 -144 60 -136 61 -128L80 -122C76 -116 64 -115 58 -117C48 -112 44 -104 46 -92C50 -68 46 -40 30 -26C14 -14 -16 -14 -32 -24C-44 -30 -54 -36 -64 -46Z';
const WING = 'M-62 -46C-44 -62 -22 -68 -2 -62C10 -58 14 -48 8 -40C-8 -28 -36 -30 -62 -46Z';

/** A goose that has made up its mind; its feet stand at x, y. */
export function goose(x, y, height, { plumage = '#d9d6c6', shade = '#a9aaa0' } = {}) {
  const s = height / 145;
  // The legs start at -20 and -22, a little inside the body, and come first in the group so that
  // the body covers their upper ends.
  const legs = stroke('M-8 -20V-2L6 0M-8 -2L-14 0M14 -22V-2L28 0M14 -2L8 0', '#b4702c', 5);
  const beak = path('M58 -136L82 -123C78 -116 64 -115 57 -118Z', '#c9802f');
  return group(
    `${legs}${path(BODY, plumage)}${path(WING, shade)}${beak}<circle cx="47" cy="-131" r="3.4" fill="#15181a"/>`,
    `translate(${x} ${y}) scale(${s})`,
  );
}

/** Houses on the far side of the street, hardly there. */
function street(p, mood, line, { seed = 4, lit = 0 } = {}) {
  // The steps and the houses draw from this one chance in turn, so one more draw early on changes
  // the houses to the right of it.
  const chance = random(seed);
  let town = '';
  const panes = [];
  for (let x = -20; x < 1140; x += chance.between(130, 210)) {
    const one = house(x, line, chance.between(130, 190), chance, { tall: chance.between(1, 1.7) });
    town += one.d;
    panes.push(...one.windows);
  }
  p.paint(path(town, mood.far), { blur: 2.5, sink: { from: line - 330, to: line + 20, colour: mood.fog, most: 0.75 } });
  // Takes panes 4, 13, 22 and so on and keeps the first `lit` of them. A street with too few panes
  // gets fewer lights.
  const bright = panes.filter((_, i) => i % 9 === 4).slice(0, lit);
  if (lit) p.shine(bright.map(pane => windowPane(pane, mood.lamp)).join(''), { strength: 0.7, bloom: 8, blur: 2 });
  p.fog(mood.fog, { at: line - 60, depth: 70, thick: 0.6 });
}

/** Stop 412. There has been no bus since spring. */
export function stop(name, scale, { mood = MOODS.fog, who = goose(470, 1118, 300), extra = '', bus = false } = {}) {
  const p = post(name, scale);
  const line = 1010;
  // This point sits above the middle of the pole, which is 16 wide from 762. Pole, shade and sign
  // have their own numbers around 770, so moving it alone moves just the glow.
  const light = [770, 330];
  p.sky(skyOf(mood, 0.72), { cloud: 0.25, size: 420 });
  street(p, mood, 900, { lit: 2 });
  p.glow(...light, 560, mood.glow, 0.95);
  p.paint(
    hill(x => line + 8 * Math.sin(x / 190), mood.land),
    { blur: 1 },
  );
  // The number is about 0.55 far from the lamp and up to 1.85 in the middle of the pool at 640,
  // 1100, before the noise. Reading the noise at x / 50 but y / 9 stretches its patches sideways,
  // so they lie flat on the ground.
  p.stain(rect(0, line, 1080, 400, '#000'), (x, y) => {
    const pool = Math.exp(-(((x - 640) / 380) ** 2) - ((y - 1100) / 110) ** 2);
    return 0.55 + 1.3 * pool + 0.25 * clouds(x / 50, y / 9, 4, 3);
  });
  // The bus is painted before the pole and the sign, which therefore stand in front of it. It also
  // replaces `who`, which is left out further down.
  if (bus) {
    // It has come after all.
    const body = 'M-60 1060V560C-60 520 -30 500 20 500H560C600 500 622 530 626 570L650 900V1060Z';
    p.paint(path(body, '#8a3b31'));
    p.stain(path(body, '#000'), (x, y) => 0.5 + 0.35 * clouds(x / 200, y / 30, 5, 3) + (y < 540 ? 0.4 : 0));
    const windows = [20, 220, 420].map(x => rect(x, 590, x === 420 ? 160 : 180, 210, '#ffdf9f', 14)).join('');
    p.shine(windows, { strength: 1.05, bloom: 20, halo: 0.6 });
    // At 1.32 the outline reaches from about 639 to 808, while the windows end at 800. The band
    // painted next starts at 800 and covers its lower edge, so it has to come after the goose.
    p.paint(group(path(BODY, '#2b2220'), 'translate(290 830) scale(1.32)'), { blur: 1 });
    p.paint(rect(-60, 800, 700, 34, '#6d2c26') + rect(392, 520, 190, 52, '#171311', 8));
    p.shine(word('412', 487, 562, 42, '#ffc766'), { strength: 1.1, bloom: 6, halo: 0.6 });
    p.paint('<circle cx="130" cy="1050" r="66" fill="#0b1012"/><circle cx="520" cy="1050" r="66" fill="#0b1012"/>');
    p.shine('<circle cx="632" cy="940" r="20" fill="#fff0c8"/>', { strength: 1.5, bloom: 22, halo: 1.1 });
  }
  const pole = rect(762, 360, 16, 780, mood.near, 4) + path('M730 1140H810L798 1122H742Z', mood.near);
  const lamp = 'M712 356H828L806 318H734Z';
  const sign = '<circle cx="770" cy="560" r="84" fill="#24484c"/><circle cx="770" cy="560" r="70" fill="#e4dcc0"/>';
  p.paint(pole + path(lamp, mood.near));
  p.shine('<ellipse cx="770" cy="358" rx="46" ry="11" fill="#ffe0a0"/>', { strength: 1.7, bloom: 18, halo: 1.2 });
  p.paint(sign + word('412', 770, 586, 70, '#1c3033') + rect(714, 668, 112, 150, '#d8cfb0', 6));
  p.paint([0, 1, 2, 3, 4, 5].map(i => rect(728, 686 + i * 20, i % 3 === 2 ? 50 : 84, 6, '#6f7568', 3)).join(''));
  if (!bus) {
    // The shadow stays between x 330 and 630 whatever is passed as `who`, so another figure has to
    // stand near 480 to fit it.
    p.paint(`<ellipse cx="480" cy="1122" rx="150" ry="16" fill="#05090a"/>`, { blur: 9, opacity: 0.55 });
    p.paint(who);
    p.stain(who, (x, y) => 0.62 + 0.5 * Math.exp(-(((x - 560) / 120) ** 2)) - 0.2 * ((y - 900) / 260));
  }
  // Comes after the stain, so these things keep their plain colours, with just the last fog over
  // them.
  if (extra) p.paint(extra);
  p.fog(mood.fog, { at: 1240, depth: 80, thick: 0.75, layer: 4 });
  return p;
}

/** A bakery at a quarter to five, seen from the street. */
function bakery(scale) {
  const mood = MOODS.night;
  const p = post('mwr_bakery', scale);
  const chance = random(12);
  p.paint(rect(0, 0, 1080, 1350, '#223338'));
  // Bricks are 44 high and 100 wide with joints of 4, and odd rows are moved by 50. At x 52, y 50
  // the row is 1, and (52 + 50) % 100 is 2, so this is a joint and darkens to 0.6.
  p.stain(rect(0, 0, 1080, 1350, '#000'), (x, y) => {
    const row = Math.floor(y / 44);
    const joint = y % 44 < 4 || (x + (row % 2) * 50) % 100 < 4 ? 0.6 : 1;
    return joint * (0.7 + 0.5 * clouds(x / 40, y / 20, 7, 3));
  });
  p.glow(540, 660, 640, mood.glow, 0.4);
  p.paint(rect(150, 300, 780, 720, '#0d1719', 10));
  p.shine(rect(176, 326, 728, 668, '#f6b562', 4), { strength: 0.72, bloom: 26, halo: 0.5 });
  p.stain(
    rect(176, 326, 728, 668, '#000'),
    (x, y) => 0.55 + 0.75 * Math.exp(-(((x - 540) / 300) ** 2) - ((y - 430) / 330) ** 2),
  );
  // Forty rolls, and one place where there was a roll.
  let rolls = '';
  let cuts = '';
  for (let row = 0; row < 4; row++) {
    const y = 520 + row * 140;
    rolls += rect(196, y + 26, 688, 14, '#5a3418');
    for (let i = 0; i < 8; i++) {
      // Leaves out the sixth place on the third shelf, near x 670, y 800. The skip comes before
      // the draws, so the later rolls take the numbers this one would have had.
      if (row === 2 && i === 5) continue;
      const x = 240 + i * 86 + chance.around(0, 4);
      rolls += `<ellipse cx="${x}" cy="${y}" rx="40" ry="27" fill="${chance.pick(['#a8662c', '#b87535', '#9c5b26'])}"/>`;
      cuts += stroke(`M${x - 20} ${y - 4}Q${x} ${y - 20} ${x + 20} ${y - 6}`, '#e9bd7c', 6);
    }
  }
  p.paint(rolls);
  p.paint(cuts, { blur: 1.4, opacity: 0.85 });
  p.paint(rect(532, 326, 14, 668, '#0d1719') + rect(176, 444, 728, 12, '#0d1719'));
  const awning = Array.from({ length: 10 }, (_, i) =>
    path(
      `M${130 + i * 82} 190H${212 + i * 82}V310C${212 + i * 82} 350 ${130 + i * 82} 350 ${130 + i * 82} 310Z`,
      i % 2 ? '#c9c2a8' : '#7d3b30',
    ),
  ).join('');
  p.paint(awning);
  p.stain(awning, (x, y) => 0.3 + 0.5 * ((y - 190) / 150) + 0.2 * clouds(x / 30, y / 30, 3, 3));
  p.paint(rect(120, 1020, 840, 34, '#0a1214', 4));
  return p.fog(mood.fog, { at: 1290, depth: 90, thick: 0.6 });
}

/** A robot that waits in a shop window for a name. */
function robot(scale) {
  const mood = MOODS.night;
  const p = post('mwr_robot', scale);
  boards(p, { top: 0, bottom: 1010, wide: 180, tint: '#5b4634', upright: true, seed: 3 });
  p.paint(rect(0, 1000, 1080, 360, '#39291d'));
  // One string for the whole robot, because it is used three times: moved and blurred behind it,
  // painted, and stained. A part added here gets all three, while the eyes, the mouth and the card
  // come later and get none.
  const body =
    rect(360, 560, 360, 380, '#7c9090', 34) +
    rect(420, 300, 240, 220, '#8b9f9c', 40) +
    rect(510, 516, 60, 50, '#4b5c5d') +
    rect(392, 936, 90, 80, '#566868', 14) +
    rect(598, 936, 90, 80, '#566868', 14) +
    stroke('M362 640C280 680 270 760 292 850M718 640C800 680 812 760 790 850', '#66797a', 42) +
    stroke('M540 300V226', '#566868', 12) +
    '<circle cx="540" cy="214" r="22" fill="#9a4436"/>' +
    rect(420, 620, 240, 150, '#2a3838', 14) +
    [0, 1, 2].map(i => `<circle cx="${460 + i * 80}" cy="850" r="20" fill="#39494a"/>`).join('');
  p.paint(group(body, 'translate(18 16)'), { blur: 18, opacity: 0.5 });
  p.paint(body);
  p.stain(body, (x, y) => 0.72 + 0.4 * clouds(x / 26, y / 26, 5, 3) - 0.18 * Math.max(0, (x - 540) / 260));
  p.paint(stroke('M470 410L506 410M574 410L610 410', '#1b2728', 14) + stroke('M496 470Q540 458 584 470', '#1b2728', 8));
  // Drawn around its own 0, 0, so that it turns about its middle, and then moved to the middle of
  // the dark panel on the chest.
  const card = group(
    rect(-150, -74, 300, 148, '#e9dfc1', 4) +
      word('HELLO, I AM', 0, -28, 34, '#4a3c2c') +
      stroke('M-112 44H112', '#4a3c2c', 4),
    'translate(540 694) rotate(-3)',
  );
  p.paint(card);
  const lamp = deskLamp(956, 1006, 400, '#141d1e', { flip: -1 });
  // The light is laid on before the lamp's own body is painted, so the body keeps its dark colour.
  // The glow goes over both.
  p.lit(...lamp.light, 560, '#ffd39a', { ambient: '#5d7072', strength: 1.45 });
  p.paint(lamp.body);
  return p.glow(...lamp.light, 240, mood.glow, 0.6);
}

/** A sign at the edge of town, with a number that somebody keeps up to date. */
function townSign(scale) {
  const mood = MOODS.dawn;
  const p = post('mwr_town_sign', scale);
  p.sky(skyOf(mood, 0.7), { cloud: 0.25 });
  p.glow(540, 760, 620, mood.glow, 0.55);
  const far = ridgeLine({ y: 760, rise: 90, size: 480, seed: 6 });
  p.paint(hill(far, mood.far) + path(firs(far, { height: 120, gap: 0.22, seed: 8 }), mood.far), {
    blur: 2.5,
    sink: { from: 640, to: 880, colour: mood.fog, most: 0.85 },
  });
  p.fog(mood.fog, { at: 860, depth: 80, thick: 0.7 });
  p.paint(hill(x => 1080 + 14 * Math.sin(x / 150), mood.land) + path(bareTree(150, 1090, 640, 6), mood.near), {
    blur: 1,
  });
  p.paint(rect(300, 520, 30, 620, '#2b3d3c') + rect(750, 520, 30, 620, '#2b3d3c'));
  const board = rect(210, 420, 660, 330, '#e8dfc2', 18);
  p.paint(board + rect(228, 438, 624, 294, '#24484c', 12));
  // The number is in two pieces: this one is centred on 500, and the card at 634 makes it 1,204.
  p.paint(word('LARKMOOR HILLS', 540, 560, 82, '#efe6cb') + word('1,20', 500, 682, 92, '#efe6cb'));
  // The last digit hangs on a nail.
  p.paint(group(rect(-36, -78, 72, 96, '#efe6cb', 4) + word('4', 0, 0, 80, '#8a3b31'), 'translate(634 680) rotate(5)'));
  p.stain(board, (x, y) => 0.78 + 0.36 * clouds(x / 60, y / 40, 4, 4));
  return p.fog(mood.fog, { at: 1270, depth: 110, thick: 0.85, layer: 3 });
}

const SIZE = 640;
const face = (name, scale) => new Picture(`portrait ${name}`, SIZE, SIZE, scale);

function roll(scale) {
  const p = face('mwr_crumb', scale);
  boards(p, { tint: '#5f4630', wide: 170, seed: 2 });
  const bun = '<ellipse cx="320" cy="350" rx="214" ry="150" fill="#b3702f"/>';
  p.paint('<ellipse cx="336" cy="420" rx="220" ry="110" fill="#150d08"/>', { blur: 22, opacity: 0.7 });
  p.paint(bun);
  p.stain(
    bun,
    (x, y) =>
      0.65 + 0.6 * Math.exp(-(((x - 270) / 130) ** 2) - ((y - 280) / 90) ** 2) + 0.2 * clouds(x / 16, y / 16, 4, 3),
  );
  p.paint(stroke('M190 320Q320 230 456 318', '#f0cb8d', 34), { blur: 5, opacity: 0.9 });
  return p.lit(240, 160, 330, '#ffd9a0', { ambient: '#59604f', strength: 1.5 });
}

function mast(scale) {
  const p = face('mwr_lkhr', scale);
  const mood = MOODS.night;
  p.sky(skyOf(mood, 0.9), { cloud: 0.25, size: 260 });
  p.glow(320, 150, 300, '#e0523c', 0.8);
  // Firs and hill share this line, so the trees stand on the ground.
  const line = x => 520 + 20 * Math.sin(x / 80);
  p.paint(
    path(firs(line, { to: 680, height: 110, gap: 0.24, seed: 7 }), mood.land) + hill(line, mood.land, { width: SIZE }),
  );
  let lattice = 'M320 150L250 560M320 150L390 560';
  for (let i = 0; i < 7; i++) {
    const y = 210 + i * 50;
    // The legs spread by 70 over a height of 410, so half the width is about 10 at y 210 and about
    // 61 at 510. Fifty further down a leg is 8.5 further out, hence the 8 added to the end of the
    // slanting bar.
    const half = ((y - 150) / 410) * 70;
    lattice += `M${320 - half} ${y}H${320 + half}M${320 - half} ${y}L${320 + half + 8} ${y + 50}`;
  }
  p.paint(stroke(lattice, mood.near, 8));
  p.shine('<circle cx="320" cy="140" r="18" fill="#ff7a5c"/>', { strength: 1.6, bloom: 14, halo: 1.4 });
  return p.paint(
    stroke(
      'M252 92A84 84 0 0 0 252 188M388 92A84 84 0 0 1 388 188M206 60A138 138 0 0 0 206 220M434 60A138 138 0 0 1 434 220',
      '#f0b49c',
      10,
    ),
    { blur: 1.4, opacity: 0.8 },
  );
}

function gazette(scale) {
  const p = face('mwr_gazette', scale);
  boards(p, { tint: '#4c3c2c', wide: 190, seed: 6 });
  const sheet = rect(110, 80, 420, 620, '#d9d2ba', 3);
  const page =
    sheet +
    word('GAZETTE', 320, 182, 74, '#22282a', 'im-fell-english') +
    rect(140, 210, 360, 5, '#22282a') +
    rect(140, 240, 170, 150, '#5d6d6c') +
    Array.from({ length: 22 }, (_, i) => {
      // Two columns of eleven lines. In the left one, lines above y 400 are dropped to make room
      // for the picture, which ends at 390, so its text starts with row 7 at 414. The remainder
      // varies the widths: i = 3 gives 170 - 31 = 139.
      const [column, row] = [i % 2, Math.floor(i / 2)];
      const y = 246 + row * 24;
      return column === 0 && y < 400 ? '' : rect(140 + column * 190, y, 170 - ((i * 37) % 40), 9, '#6a6c62');
    }).join('');
  const turned = group(page, 'rotate(-7 320 320)');
  // The shadow is the sheet with its colour swapped. The text looked for has to be the colour of
  // `sheet`: if one is changed without the other, nothing is replaced and a pale sheet lies behind
  // the page.
  p.paint(group(sheet, 'translate(14 18) rotate(-7 320 320)').replace('#d9d2ba', '#0c0906'), {
    blur: 18,
    opacity: 0.7,
  });
  p.paint(turned);
  p.stain(turned, paper(5, 0.2));
  return p.lit(210, 190, 330, '#ffdcaa', { ambient: '#59645f', strength: 1.4 });
}

/** Places that are drawn already, cut to a portrait. */
const cut = (name, of) => ({ ...portrait(name, () => sourceOf({ width: 480, height: 480, ...of })), thumb: 240 });

/**
 * `of` is spread last, so an entry may override the size or the zoom. The function takes no scale,
 * unlike the drawings above.
 */
const lake = (name, of) => image(name, () => sourceOf({ width: 1080, height: 1080, zoom: 1, ...of }));

/**
 * `stop` is wrapped because it takes its name as an argument. The drawings passed directly hold
 * theirs inside, so a new name has to be written in both places.
 */
export default [
  image('mwr_goose_one', scale => stop('mwr_goose_one', scale)),
  image('mwr_goose_two', scale =>
    stop('mwr_goose_two', scale, {
      mood: MOODS.dawn,
      who: goose(430, 1118, 300),
      extra:
        path('M560 1124L552 1030L572 1040L590 1026L610 1040L630 1028L626 1124Z', '#b08a58') +
        '<ellipse cx="676" cy="1112" rx="30" ry="18" fill="#b87535"/>',
    }),
  ),
  image('mwr_goose_three', scale => stop('mwr_goose_three', scale, { mood: MOODS.blue, bus: true })),
  image('mwr_bakery', bakery),
  image('mwr_robot', robot),
  image('mwr_town_sign', townSign),

  portrait('mwr_crumb', roll),
  portrait('mwr_lkhr', mast),
  portrait('mwr_gazette', gazette),
  cut('mwr_signal', { of: 'images/kst_drawer', at: [0.5, 0.5], zoom: 1.5 }),
  cut('mwr_pellingham', { of: 'images/spinoff_cover_hu1', at: [0.42, 0.42], zoom: 2 }),
  cut('mwr_records', { of: 'images/kst_low_water', at: [0.5, 0.5], zoom: 1.1 }),
  cut('mwr_town', { of: 'heros/kst_lantern_water', at: [0.58, 0.82], zoom: 2.1 }),
  cut('mwr_murmurwell', { of: 'heros/shb_moss_garden', at: [0.57, 0.5], zoom: 1.9 }),
  // Three views of one lake, for a strip.
  lake('mwr_lake_one', { of: 'wallpapers/kst_fog_water', at: [0.5, 0.62] }),
  lake('mwr_lake_two', { of: 'wallpapers/kst_fog_reeds', at: [0.5, 0.62], light: [0.95, 1.02, 1] }),
  lake('mwr_lake_three', { of: 'wallpapers/kst_fog_water', at: [0.5, 0.62], mirrored: true, light: [1.12, 1.02, 0.9] }),
];
