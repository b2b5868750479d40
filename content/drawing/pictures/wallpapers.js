/** What the stories hang up behind their chats. Calm in the middle, where the lines stand. */
import { image } from '../lib/files.js';
import { Picture } from '../lib/picture.js';
import { clouds, random } from '../lib/random.js';
import { firFrame, MOODS, reedFringe, skyOf } from '../lib/scenery.js';
import { firs, group, hill, path, rect, ridgeLine, stroke } from '../lib/shapes.js';

/**
 * Coordinates below are on a sheet of 1080 by 1920 whatever the scale, which goes to Picture
 * alone.
 */
const tall = (name, scale) => new Picture(`wallpaper ${name}`, 1080, 1920, scale);

/** Pellingham's top corridor: paper older than the guests, a lamp, and dark wood below. */
function corridor(scale) {
  const p = tall('hu1_corridor', scale);
  p.paint(rect(0, 0, 1080, 1920, '#4a3548'));
  const ogee = 'M0 -150C54 -96 82 -56 82 0C82 56 54 96 0 150C-54 96 -82 56 -82 0C-82 -56 -54 -96 0 -150Z';
  const bloom =
    'M0 -74C24 -46 24 -24 8 -8C28 -22 52 -16 58 10C40 26 20 22 8 6C14 30 10 52 0 72C-10 52 -14 30 -8 6C-20 22 -40 26 -58 10C-52 -16 -28 -22 -8 -8C-24 -24 -24 -46 0 -74Z';
  let pattern = '';
  for (let row = -1; row < 15; row++)
    for (let column = -1; column < 8; column++) {
      // Odd rows shift by half a column, so each tile, 164 wide and 300 high, sits between two of
      // the row above. Row -1 shifts too, since -1 % 2 is -1 and counts as true; starting at -1
      // covers the top and left edges.
      const place = `translate(${column * 180 + (row % 2 ? 90 : 0)} ${row * 150})`;
      pattern += group(stroke(ogee, '#5f475a', 5) + path(bloom, '#5b4357'), place);
    }
  p.paint(pattern, { blur: 0.8 });
  // The stain comes before the wood, so the unevenness belongs to the paper and the panelling is
  // painted over it.
  p.stain(rect(0, 0, 1080, 1920, '#000'), (x, y) => 0.84 + 0.28 * clouds(x / 220, y / 420, 6, 4));
  const wood = '#3a2620';
  p.paint(rect(0, 1560, 1080, 400, wood) + rect(0, 1540, 1080, 34, '#573a2c'));
  for (const x of [40, 400, 760])
    p.paint(rect(x, 1620, 300, 330, '#2c1c18', 6) + rect(x + 14, 1636, 272, 330, '#442d25', 4), { blur: 0.6 });
  const light = [860, 330];
  // Lit once wall and wood are there; the bracket and the shade follow, so this light does not
  // tint them. Its centre, y 360, lies within the shade, which spans 262 to 392.
  p.lit(light[0], light[1] + 30, 640, '#ffd596', { ambient: '#4e4656', strength: 1.5 });
  p.paint(
    path('M838 470C838 420 882 420 882 470V540C882 566 838 566 838 540Z', '#a27a3c') +
      stroke('M860 470C860 420 860 420 860 392', '#a27a3c', 12),
  );
  return p.shine(path('M796 392C802 318 824 270 860 262C896 270 918 318 924 392Z', '#ffdc9e'), {
    strength: 1.05,
    bloom: 26,
    halo: 0.9,
  });
}

/** Driftglass: down in the street that the sea has taken, one lamp is still on. */
function street(scale) {
  const p = tall('glz_street', scale);
  p.sky(
    [
      [0, '#7fb3ad'],
      [0.16, '#3f7f83'],
      [0.55, '#1d4a52'],
      [1, '#0b2229'],
    ],
    { cloud: 0.18, size: 420, stretch: 3 },
  );
  // The light of the surface falls in long sheets.
  const chance = random(5);
  let sheets = '';
  for (let i = 0; i < 11; i++) {
    const x = chance.between(-100, 1100);
    const wide = chance.between(30, 110);
    // Sheets lean more the further right they start, 190 at x 540 but 30 at x -100, and widen 2.2
    // times on the way down.
    const lean = 190 + (x - 540) * 0.25;
    sheets += `<path d="M${x} -20H${x + wide}L${x + wide * 2.2 + lean} 1250H${x + lean}Z" fill="#cfeee4" fill-opacity="${chance.between(0.05, 0.15)}"/>`;
  }
  // They sink fully into one of the sky's own colours at 1250, just where they end, so no lower
  // edge shows.
  p.paint(sheets, { blur: 26, sink: { from: 500, to: 1250, colour: '#1d4a52', most: 1 } });
  const gable = (x, y, w, h) => `M${x} 1960V${y}L${x + w / 2} ${y - h}L${x + w} ${y}V1960Z`;
  p.paint(path(gable(-90, 1420, 330, 170) + gable(700, 1370, 260, 190) + gable(930, 1440, 300, 150), '#28595f'), {
    blur: 5,
    sink: { from: 1200, to: 1800, colour: '#17424a', most: 0.7 },
  });
  const light = [792, 1336];
  p.glow(...light, 420, '#e9b25c', 0.85);
  // Painted after the glow, so the nearer roofs stand dark in front of it, while the far ones
  // above lie behind.
  p.paint(path(gable(-180, 1580, 420, 210) + gable(220, 1690, 260, 120), '#12343b'), { blur: 2 });
  p.paint(
    path('M783 1900V1420H801V1900ZM758 1400H826L812 1420H772ZM750 1290H834L792 1244Z', '#08191d') +
      hill(x => 1836 + 14 * Math.sin(x / 90), '#08191d'),
  );
  p.shine(path('M760 1292H824L814 1398H770Z', '#ffe0a0'), { strength: 1.2, bloom: 20, halo: 1.1 });
  let weed = '';
  for (let i = 0; i < 34; i++) {
    const x = chance.between(0, 1080);
    const high = chance.between(40, 170);
    // Roots start at 1870, under the ground line, which dips no lower than 1850, so no blade
    // floats; the two bends pull to opposite sides at 40 and 70 percent of the height.
    weed += `M${x} 1870C${x + 20} ${1870 - high * 0.4} ${x - 22} ${1870 - high * 0.7} ${x + chance.around(0, 16)} ${1870 - high}`;
  }
  p.paint(stroke(weed, '#0d2a2c', 9), { blur: 1.2 });
  const fish = (x, y, s) =>
    group(
      path('M-30 0C-12 -16 16 -14 30 0C16 14 -12 16 -30 0ZM-26 0L-46 -13V13Z', '#0f3038'),
      `translate(${x} ${y}) scale(${s})`,
    );
  return p.paint(fish(270, 1240, 1) + fish(350, 1275, 0.7) + fish(216, 1296, 0.6), { blur: 1 });
}

/** Farshore: black water, green fog, and one small light that somebody holds for you. */
function farLight(scale) {
  const p = tall('far_light', scale);
  // A copy with five entries replaced; the shared mood itself stays as it is.
  const m = {
    ...MOODS.fog,
    sky: ['#06100f', '#142b27', '#3d6356', '#7a9c87'],
    far: '#55796b',
    fog: '#86aa94',
    water: '#0b1b19',
    near: '#050d0c',
  };
  const line = 1090;
  const light = [660, 1040];
  p.sky(skyOf(m, line / 1920), { cloud: 0.24, size: 520 });
  const far = ridgeLine({ y: line - 60, rise: 34, size: 330, seed: 9 });
  // Hill and firs take the same ridge, so the trees stand on it.
  p.paint(hill(far, m.far) + path(firs(far, { height: 74, gap: 0.2, seed: 3 }), m.far), {
    blur: 3,
    sink: { from: line - 150, to: line, colour: m.fog, most: 0.95 },
  });
  p.fog(m.fog, { at: line - 30, depth: 50, thick: 0.8 });
  p.glow(...light, 430, '#74d383', 0.95);
  p.paint(path('M622 1082V1030H612L660 988L708 1030H698V1082ZM600 1080H800V1086H600Z', m.near), { blur: 0.6 });
  p.shine(rect(643, 1036, 34, 30, '#e6ffc4', 3), { strength: 1.4, bloom: 12, halo: 1.3 });
  // Water goes in once shore, hut and lamp are done; near fog, firs and reeds come later because
  // they stand in front.
  p.water(line, { tint: m.water, ripple: 9, deep: 0.35 });
  p.fog(m.fog, { at: line + 20, depth: 34, thick: 0.5, layer: 2 });
  firFrame(p, m, { height: 420, left: 0.06, right: 0.97 });
  return reedFringe(p, m, { height: 240 });
}

/** For pictures of the game alone: a lake between day and dream, and a boathouse in which somebody waits. */
function dreamy(scale) {
  const p = tall('wp_dreamy1', scale);
  const line = 1180;
  const light = [742, 1112];
  // The palest stop, at 0.64, is y 1229, just below the waterline at 1180, so the sky is still
  // brightening where it meets the lake.
  p.sky(
    [
      [0, '#2e4459'],
      [0.26, '#4f647b'],
      [0.44, '#8f9cbb'],
      [0.56, '#dd97b2'],
      [0.64, '#ffe4f6'],
      [1, '#96acc5'],
    ],
    { cloud: 0.42, size: 560, stretch: 2.4 },
  );
  const far = ridgeLine({ y: line - 96, rise: 70, size: 430, seed: 4 });
  p.paint(hill(far, '#8a86a8') + path(firs(far, { height: 70, gap: 0.2, seed: 6 }), '#8a86a8'), {
    blur: 3,
    sink: { from: line - 180, to: line, colour: '#e6c6dc', most: 0.95 },
  });
  p.fog('#f2d4e6', { at: line - 40, depth: 70, thick: 0.8 });
  p.glow(...light, 420, '#f9d871', 0.75);
  const house = '#1b2338';
  p.paint(path('M640 1180V1086L742 1010L844 1086V1180Z', house) + rect(600, 1172, 300, 12, house), { blur: 0.6 });
  p.shine(rect(706, 1088, 72, 86, '#ffe9a6', 6), { strength: 1.15, bloom: 18, halo: 1.1 });
  p.water(line, { tint: '#326978', ripple: 9, deep: 0.3 });
  p.fog('#dd97b2', { at: line + 30, depth: 60, thick: 0.35, layer: 2 });
  return reedFringe(p, { ...MOODS.fog, near: '#090424' }, { height: 260 });
}

/**
 * Image fields come first in the spread, so file and thumb here win over fields of the same name.
 */
const wallpaper = (name, draw) => ({
  ...image(name, draw, { finish: { vignette: 0.2 } }),
  file: `content/media/wallpapers/${name}.jpg`,
  thumb: 240,
});

export default [
  wallpaper('hu1_corridor', corridor),
  wallpaper('glz_street', street),
  wallpaper('far_light', farLight),
  wallpaper('wp_dreamy1', dreamy),
];
