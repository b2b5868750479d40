/** The sleeves of the record shop. The town's places lend themselves for some of them. */
import sharp from 'sharp';
import { sourceOf } from '../lib/cuts.js';
import { letters } from '../lib/lettering.js';
import { Picture } from '../lib/picture.js';
import { random } from '../lib/random.js';

const SIDE = 720;

/**
 * Sets a text as outlines. The SVG holds paths and no text elements, so drawing it needs no font.
 */
const line = (text, fill, at) => `<path fill="${fill}" d="${letters(text, at).d}"/>`;

/** A window with a cat, as seen from the street, and the names where the wall is dark. */
async function lamps() {
  const window = await sourceOf({
    of: 'images/onboarding_privacy',
    width: SIDE,
    height: SIDE,
    at: [0.5, 0.56],
    zoom: 1.02,
  });
  // Both lines are anchored by their middle at 360, half of the side, and stay centred when the
  // words change.
  const words =
    line('LAMPS FOR ONE EVENING', '#f4dfae', {
      x: 360,
      y: 62,
      size: 41,
      face: 'poiret-one',
      anchor: 0.5,
      spacing: 0.1,
    }) + line('ODILE MARROW', '#f4dfae', { x: 360, y: 690, size: 26, face: 'poiret-one', anchor: 0.5, spacing: 0.3 });
  // As large as the window, so the lettering lies on it without being moved or scaled.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${SIDE}" height="${SIDE}">${words}</svg>`;
  // The window is rendered to a buffer first, so the names are laid on finished pixels. This
  // sleeve returns a sharp pipeline, while the other two return a Picture.
  return sharp(await window.png().toBuffer()).composite([{ input: Buffer.from(svg) }]);
}

/** Four places, three coffees. */
function coffee(scale) {
  const p = new Picture('wharf coffee', SIDE, SIDE, scale);
  p.sky(
    [
      [0, '#d9a050'],
      [1, '#cf8c3c'],
    ],
    { cloud: 0.05, size: 300 },
  );
  // The order matters: the place at index 3 stays without a cup, and the spoon further down is set
  // by hand at its position.
  const places = [
    [200, 300],
    [520, 300],
    [200, 560],
    [520, 560],
  ];
  // The shadows lie 12 to the right and 16 below their saucers, in one group, so they blur
  // together before any saucer is painted.
  const shadow = places.map(([x, y]) => `<circle cx="${x + 12}" cy="${y + 16}" r="112"/>`).join('');
  p.paint(`<g fill="#4a2410">${shadow}</g>`, { blur: 9, opacity: 0.5 });
  const cups = places.map(([x, y], i) => {
    const saucer = `<circle cx="${x}" cy="${y}" r="112" fill="#f3e4c4"/><circle cx="${x}" cy="${y}" r="72" fill="#e4cfa6"/>`;
    if (i === 3) return saucer;
    // There are three angles for three cups; the fourth place has already returned its bare
    // saucer.
    const turn = [-35, 20, 200][i];
    // The handle is drawn before the cup, which covers its inner 12. It ends 108 from the middle,
    // still on the saucer of 112.
    return `${saucer}<g transform="rotate(${turn} ${x} ${y})"><rect x="${x + 58}" y="${y - 13}" width="50" height="26" rx="13" fill="#1f4a4c"/></g>
      <circle cx="${x}" cy="${y}" r="70" fill="#1f4a4c"/><circle cx="${x}" cy="${y}" r="57" fill="#2e150a"/>
      <path d="M${x - 38} ${y - 18}a42 42 0 0 1 40 -24" stroke="#a8672f" stroke-width="7" stroke-linecap="round" fill="none"/>`;
  });
  // A spoon waits at the fourth.
  p.paint(
    `${cups.join('')}<g transform="rotate(38 520 560)" fill="#9a7b50"><rect x="515" y="535" width="9" height="78" rx="4"/><ellipse cx="519.500" cy="522" rx="14" ry="22"/></g>`,
  );
  p.paint(
    line('SECOND COFFEE', '#3a1a0b', { x: 84, y: 106, size: 82, face: 'oswald 700' }) +
      line('SUNDAY WHARF TRIO', '#1f4a4c', { x: 88, y: 150, size: 30, face: 'oswald 500', spacing: 0.09 }),
  );
  return p;
}

/** They come from everywhere, and nobody has asked them. */
function moths(scale) {
  const p = new Picture('halogen moths', SIDE, SIDE, scale);
  p.sky(
    [
      [0, '#171326'],
      [0.6, '#2c2142'],
      [1, '#120f1d'],
    ],
    { cloud: 0.3, size: 260 },
  );
  p.glow(360, 330, 330, '#f6b35a', 0.9);
  p.shine('<circle cx="360" cy="330" r="62" fill="#fff1cf"/>', { strength: 1.5, bloom: 22 });
  // A fixed seed, so the swarm is the same each time. A moth that is skipped below takes one
  // number fewer, so moving the limit for the names also rearranges those that follow.
  const chance = random(9);
  const wings = (x, y, size, turn) =>
    `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})"><path d="M0 -3C-9 -20 -31 -22 -34 -9C-36 2 -20 9 -3 5C-13 9 -17 19 -9 23C-3 25 0 14 0 8C0 14 3 25 9 23C17 19 13 9 3 5C20 9 36 2 34 -9C31 -22 9 -20 0 -3Z"/></g>`;
  let near = '';
  let far = '';
  for (let i = 0; i < 34; i++) {
    // A step of 2.4 radians is about 137.5 degrees, so moths that follow each other sit on
    // different sides of the lamp.
    const angle = i * 2.4;
    // Without the scatter this grows from 95 for the first to about 412 for the last, and the
    // moths wind outwards in a spiral.
    const reach = 95 + i * 9.6 + chance.around(0, 14);
    const [x, y] = [360 + Math.cos(angle) * reach, 330 + Math.sin(angle) * reach * 0.95];
    // The names stay free.
    if (y > 590) continue;
    // Size grows with distance from the lamp, from about 0.57 at a reach of 95 to 1.32 at 412. The
    // turn follows the angle, so the wings are set in relation to the lamp, with some scatter.
    const moth = wings(x, y, 0.34 + reach / 420, (angle * 180) / Math.PI - 90 + chance.around(0, 30));
    // Two of three go to the near group. The far group is painted first and softer, so it stays
    // behind.
    if (i % 3) near += moth;
    else far += moth;
  }
  p.paint(`<g fill="#5b4460">${far}</g>`, { blur: 1.6, opacity: 0.85 });
  p.paint(`<g fill="#0d0a14">${near}</g>`, { blur: 0.5 });
  p.paint(
    line('halogen choir', '#f2d7a6', { x: 40, y: 664, size: 38, face: 'federo' }) +
      line('weather for moths', '#f2d7a6', { x: 680, y: 664, size: 38, face: 'federo', anchor: 1 }),
    { opacity: 0.92 },
  );
  return p;
}

const sleeve = (id, draw) => ({
  file: `content/media/images/${id}.jpg`,
  kilobytes: 110,
  finish: { vignette: 0.2, grain: 0.022 },
  draw,
});

export default [sleeve('marrow_lamps', lamps), sleeve('wharf_coffee', coffee), sleeve('halogen_moths', moths)];
