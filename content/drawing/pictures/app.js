/** The app's own marks and the small pictures of its frame. */
import sharp from 'sharp';
import { Picture } from '../lib/picture.js';
import { firs, hill, lampHouse, path, ridgeLine } from '../lib/shapes.js';

/** The icon: the lamp across the water, large enough for the smallest screen. */
export function icon(scale) {
  const p = new Picture('icon', 512, 512, scale);
  p.sky(
    [
      [0, '#16282c'],
      [0.5, '#4d716f'],
      [0.8, '#a9c0b5'],
      [1, '#c3d3c6'],
    ],
    { cloud: 0.05, size: 300 },
  );
  // Two far hills. As y counts downwards, the bumps at x 110 and 430 lift the line to about 312
  // and 332, while at 256, where the house stands, it dips back to about 361.
  const far = x => 372 - 60 * Math.exp(-(((x - 110) / 110) ** 2)) - 40 * Math.exp(-(((x - 430) / 90) ** 2));
  p.paint(
    hill(far, '#6f918b', { width: 512 }) + path(firs(far, { to: 540, height: 74, gap: 0.26, seed: 3 }), '#6f918b'),
    {
      sink: { from: 330, to: 430, colour: '#b4c8bc' },
    },
  );
  const house = lampHouse(256, 392, 246, '#0d1b1e');
  p.glow(...house.light, 330, '#f4b45e', 1);
  // The ground is highest at 400 beneath the house and falls to about 459 at both edges. Painted
  // after the glow, it stands dark against it.
  const ridge = x => 400 + 0.0009 * (x - 256) ** 2;
  p.paint(hill(ridge, '#0d1b1e', { width: 512 }) + house.body);
  p.shine(house.lamp('#ffdf9e'), { strength: 1.5, bloom: 12, halo: 0.9 });
  p.paint(house.bars);
  p.finish = { grain: 0.008, vignette: 0.25 };
  return p;
}

/**
 * One icon is developed with the finish that a second, equal one carries, and its finished pixels
 * are then shrunk to `size`. A scale handed in by the caller has no effect.
 */
const iconOf = size => async () => sharp(await icon(1).develop(icon(1).finish).png().toBuffer()).resize(size);

/** The header behind screens that have no story of their own. */
function woods(scale) {
  const p = new Picture('woods', 900, 640, scale);
  p.sky([
    [0, '#1b2e31'],
    [0.45, '#54746f'],
    [0.8, '#a5bbb0'],
    [1, '#8ea9a0'],
  ]);
  const rows = [
    [300, 90, '#6d8c86', 340, 470, 2],
    [390, 150, '#486662', 430, 570, 5],
    [520, 260, '#213639', 560, 720, 8],
  ];
  // From far to near. The fog has to stay inside the loop: after all rows it would veil the
  // nearest trees as well.
  for (const [y, height, fill, from, to, seed] of rows) {
    const line = ridgeLine({ y, rise: 50, size: 400, seed });
    p.paint(hill(line, fill, { width: 900 }) + path(firs(line, { to: 940, height, gap: 0.2, seed }), fill), {
      sink: { from, to, colour: '#a9beb3', most: 0.9 },
    });
    p.fog('#adc2b6', { at: y + 60, depth: 45, thick: 0.6, layer: seed });
  }
  // The arguments repeat those of the first row, so 610 gives the height of its crest and the
  // window sits there. Change both together.
  const lit = ridgeLine({ y: 300, rise: 50, size: 400, seed: 2 })(610);
  p.glow(610, lit + 10, 150, '#f2b566', 0.45);
  p.shine(`<rect x="606" y="${lit + 2}" width="8" height="11" fill="#ffd796"/>`, { strength: 1.5, bloom: 6 });
  p.finish = { grain: 0, vignette: 0.3 };
  return p;
}

/** Fine dots, a tile that repeats. */
const dots = fill => () => {
  // Dots at 2, 6 and 10 on the diagonal. The next tile goes on at 14, so the step of 4 holds
  // across the seam, and no dot is cut by an edge.
  const at = [2, 10, 6].map((y, i) => `<circle cx="${[2, 10, 6][i]}" cy="${y}" r="0.9" fill="${fill}"/>`).join('');
  return sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 12 12">${at}</svg>`),
  );
};

/** Stands where a picture is still on its way: fog. */
function blank() {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="240" height="240">
    <defs><linearGradient id="a" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#7c9691"/><stop offset="1" stop-color="#aebfb6"/></linearGradient></defs>
    <rect width="240" height="240" fill="url(#a)" fill-opacity="0.35"/></svg>`;
  return sharp(Buffer.from(svg));
}

export default [
  { file: 'src/assets/icon/pwa-192.png', draw: iconOf(192) },
  { file: 'src/assets/icon/favicon.png', draw: iconOf(64) },
  { file: 'src/assets/img/misc/woods-silhouette.png', draw: woods, palette: true },
  { file: 'src/assets/img/misc/dots2.png', draw: dots('rgba(0,0,0,0.09)') },
  { file: 'src/assets/img/misc/dots_dark.png', draw: dots('rgba(255,255,255,0.07)') },
  { file: 'src/assets/img/misc/blanko.png', draw: blank },
];
