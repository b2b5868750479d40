/** What the phones' systems show of the app: its icon in layers, the mark of its notifications, and the launch picture. */
import sharp from 'sharp';
import { Picture } from '../lib/picture.js';
import { firs, hill, lampHouse, path } from '../lib/shapes.js';
import { icon } from './app.js';
import { splash } from './splash.js';

const ANDROID = 'android/app/src/main/res';
const IOS = 'ios/App/App/Assets.xcassets';

/** Pixels of a point, by the name that Android gives them. */
const DENSITIES = { mdpi: 1, hdpi: 1.5, xhdpi: 2, xxhdpi: 3, xxxhdpi: 4 };
/** Of a layer, the system shows the middle two thirds and moves the rest in and out of sight. */
const LAYER_POINTS = 108;
const NOTIFICATION_POINTS = 24;

const SIDE = 768;
const HOUSE = lampHouse(SIDE / 2, 516, 235, '#0d1b1e');

/** Behind the house: the evening sky and the woods across the water. */
function layerBehind() {
  const p = new Picture('icon', SIDE, SIDE);
  p.sky(
    [
      [0.12, '#16282c'],
      [0.5, '#4d716f'],
      [0.7, '#a9c0b5'],
      [1, '#c3d3c6'],
    ],
    { cloud: 0.05, size: 300 },
  );
  const far = x => 500 - 60 * Math.exp(-(((x - 238) / 110) ** 2)) - 40 * Math.exp(-(((x - 558) / 90) ** 2));
  const woods = path(firs(far, { to: SIDE + 40, height: 74, gap: 0.26, seed: 3 }), '#6f918b');
  p.paint(hill(far, '#6f918b', { width: SIDE }) + woods, { sink: { from: 458, to: 558, colour: '#b4c8bc' } });
  p.glow(...HOUSE.light, 330, '#f4b45e', 1);
  return p.develop({ grain: 0.008, vignette: 0 });
}

const svg = content =>
  sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${content}</svg>`));

function layerInFront() {
  const ridge = hill(x => 524 + 0.0009 * (x - SIDE / 2) ** 2, '#0d1b1e', { width: SIDE });
  const [x, y] = HOUSE.light;
  const shine = `<radialGradient id="a"><stop stop-color="#ffd992" stop-opacity="0.85"/><stop offset="0.4" stop-color="#f9bd66" stop-opacity="0.3"/><stop offset="1" stop-color="#f4b45e" stop-opacity="0"/></radialGradient>`;
  const halo = `${shine}<circle cx="${x}" cy="${y}" r="120" fill="url(#a)"/>`;
  return svg(ridge + HOUSE.body + halo + HOUSE.lamp('#fff0c4') + HOUSE.bars);
}

/** The house in one colour, its lamp left open. `size` is that of the whole picture, in which it stands in the middle. */
function mark(size) {
  const house = lampHouse(SIDE / 2, SIDE / 2 + 0.425 * size, size, '#fff');
  const hole = `<mask id="a"><rect width="${SIDE}" height="${SIDE}" fill="#fff"/>${house.lamp('#000')}</mask>`;
  return svg(`${hole}<g mask="url(#a)">${house.body}</g>${house.bars}`);
}

/** The launch picture goes on to both sides, for tablets. */
async function launch() {
  const side = 2732;
  const p = splash(side / 1920);
  const middle = await p.develop(p.finish).png({ compressionLevel: 1 }).toBuffer();
  const left = Math.floor((side - p.width) / 2);
  return sharp(middle).extend({ left, right: side - p.width - left, extendWith: 'mirror' });
}

const dimmed = async image => sharp(await (await image).png().toBuffer()).modulate({ brightness: 0.7 });
const largeIcon = () => icon(2).develop(icon(2).finish);

const inAllDensities = (folder, file, points, draw) =>
  Object.entries(DENSITIES).map(([density, pixels]) => ({
    file: `${ANDROID}/${folder}-${density}/${file}`,
    draw: async () => sharp(await draw().png().toBuffer()).resize(points * pixels),
  }));

export default [
  ...inAllDensities('mipmap', 'ic_launcher_background.webp', LAYER_POINTS, layerBehind),
  ...inAllDensities('mipmap', 'ic_launcher_foreground.png', LAYER_POINTS, layerInFront),
  ...inAllDensities('mipmap', 'ic_launcher_monochrome.png', LAYER_POINTS, () => mark(260)),
  ...inAllDensities('drawable', 'ic_stat_notification_icon.png', NOTIFICATION_POINTS, () => mark(400)),
  { file: `${IOS}/AppIcon.appiconset/icon.png`, draw: largeIcon },
  { file: `${IOS}/AppIcon.appiconset/icon-dark.png`, draw: () => dimmed(largeIcon()) },
  { file: `${IOS}/Splash.imageset/launch.jpg`, draw: launch, kilobytes: 600 },
  { file: `${IOS}/Splash.imageset/launch-dark.jpg`, draw: () => dimmed(launch()), kilobytes: 600 },
];
