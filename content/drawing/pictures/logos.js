/** The names of the stories as lettering: light on nothing, with a soft shadow that keeps them readable on any cover. */
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { letters } from '../lib/lettering.js';
import { path, polygon } from '../lib/shapes.js';

/**
 * Also the search text with which logo makes the shadow: parts painted in exactly this string turn
 * black there, so lettering in another spelling of the colour would cast a coloured shadow.
 */
const INK = '#f6f2e6';

async function logo(content, wide = 900) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="800" viewBox="-800 -400 1600 800">
    <defs><filter id="s" x="-20%" y="-40%" width="140%" height="180%"><feGaussianBlur stdDeviation="9"/></filter></defs>
    <g filter="url(#s)" opacity="0.5">${content.replaceAll(INK, '#000')}</g>${content}</svg>`;
  const png = new Resvg(svg).render().asPng();
  // Trimming comes first so that wide measures the lettering with its shadow, not the 1600 by 800
  // canvas. The height follows in proportion. What comes back is a sharp object that the caller
  // still has to write out.
  return sharp(await sharp(png).trim({ threshold: 4 }).png().toBuffer()).resize({ width: wide });
}

/** KESTRINE, its I a lamp-house. */
function kestrine(rays) {
  const face = { face: 'marcellus', size: 190, spacing: 0.07, y: 60 };
  const before = letters('KESTR', { ...face, x: 0 });
  const after = letters('NE', { ...face, x: 0 });
  const gap = 70;
  const whole = before.width + after.width + gap * 2;
  const start = -whole / 2;
  // The I's centre, with a gap to each side. If KESTR were 500 wide and NE 250, whole would be
  // 890, start -445 and middle 125; NE would then begin at 195 and end at 445, so the name stays
  // centred on 0.
  const middle = start + before.width + gap;
  // The foot is at 0 and up is negative; the group below moves it to the baseline at 60. The last
  // subpath is the lamp's opening, which the evenodd rule turns into a hole.
  const tower = `M-31 0L-18 -104H-27V-115H-15V-146H-19C-16 -160 -7 -168 0 -170C7 -168 16 -160 19 -146H15V-115H27V-104H18L31 0ZM-8 -144V-117H8V-144Z`;
  // side is -1 for left and 1 for right. reach, a word's width plus the gap, takes the beam to the
  // outer end of that word. It starts at height 131, within the lamp's opening.
  const beam = (side, reach) =>
    path(
      polygon([
        [side * 22, -131],
        [side * reach, -232],
        [side * reach, -166],
      ]),
      `url(#${side < 0 ? 'l' : 'r'})`,
    );
  const fade = (id, a, b) =>
    `<linearGradient id="${id}" x1="${a}" x2="${b}" y1="0" y2="0"><stop offset="0" stop-color="${INK}" stop-opacity="0.85"/><stop offset="1" stop-color="${INK}" stop-opacity="0"/></linearGradient>`;
  return `<defs>${fade('l', 1, 0)}${fade('r', 0, 1)}</defs>
    <g transform="translate(${start} 0)">${path(before.d, INK)}</g><g transform="translate(${middle + gap} 0)">${path(after.d, INK)}</g>
    <g transform="translate(${middle} 60)">${path(tower, INK, 'fill-rule="evenodd"')}${rays ? beam(-1, before.width + gap) + beam(1, after.width + gap) : ''}</g>`;
}

/** Murmurwell, and what the well makes of it. */
function murmurwell(echoes) {
  const word = letters('Murmurwell', { face: 'im-fell-english 400 italic', size: 230, anchor: 0.5 }).d;
  const echo = (y, size, opacity) =>
    `<g transform="translate(0 ${y}) scale(${size})" opacity="${opacity}">${path(word, INK)}</g>`;
  // The faintest and smallest echo comes first, so nearer ones lie over it. Scaling works from the
  // origin, and the word is centred there, so the echoes stay centred too.
  return (echoes ? echo(146, 0.56, 0.34) + echo(84, 0.76, 0.62) : '') + path(word, INK);
}

/** PELLINGHAM as over a hotel's door. */
function pellingham(lines) {
  const word = letters('PELLINGHAM', { face: 'poiret-one', size: 170, anchor: 0.5, spacing: 0.06 });
  const w = word.width / 2;
  // The line leaves 34 free on both sides of the middle and the diamond takes 15 of it. w must
  // stay above 34, or the two halves would cross.
  const rule = y =>
    `<path d="M${-w} ${y}H-34M34 ${y}H${w}" stroke="${INK}" stroke-width="5"/><path d="M0 ${y - 15}L15 ${y}L0 ${y + 15}L-15 ${y}Z" fill="${INK}"/>`;
  return `<path d="${word.d}" fill="${INK}" stroke="${INK}" stroke-width="6" stroke-linejoin="round"/>${lines ? rule(-176) + rule(58) : ''}`;
}

/** Stories whose name alone is their sign: each has a face of its own. */
const NAMES = {
  ha1: ['Mirefall', { face: 'uncial-antiqua', size: 200 }],
  ha2: ['Blightmoor', { face: 'pirata-one', size: 270, spacing: 0.02 }],
  ha3: ['Fennick', { face: 'fondamento', size: 220, spacing: 0.16 }],
  ha4: ['Sallowreach', { face: 'cinzel-decorative', size: 180, thick: 3 }],
  drfgl: ['DRIFTGLASS', { face: 'megrim', size: 220, spacing: 0.05, thick: 9 }],
  ...Object.fromEntries(
    ['I', 'II', 'III'].map((number, i) => [
      `glz${i + 1}`,
      ['DRIFTGLASS', { face: 'megrim', size: 220, spacing: 0.05, thick: 9 }, number],
    ]),
  ),
  far: ['Farshore', { face: 'federo', size: 240, spacing: 0.03 }],
  thcb: ['Thistlecomb', { face: 'macondo-swash-caps', size: 230, thick: 2 }, 'FALLS'],
};

function named([word, { thick = 0, ...face }, below]) {
  const { d } = letters(word, { ...face, anchor: 0.5 });
  // The second line overrides size, spacing and y because these stand after the spread. At size
  // 220 it is about 79 high, with its baseline at 123.
  const second = below
    ? letters(below, { ...face, size: face.size * 0.36, spacing: 0.5, anchor: 0.5, y: face.size * 0.56 }).d
    : '';
  return `<path d="${d}${second}" fill="${INK}" stroke="${INK}" stroke-width="${thick}" stroke-linejoin="round"/>`;
}

/** What the poster of the feast says, line by line, by what its file's name ends with. */
const LANTERN_NIGHT = {
  '': ['Lantern', 'Night'],
  _de: ['Laternennacht'],
  _es: ['Noche de', 'Farolillos'],
  _it: ['Notte delle', 'Lanterne'],
  _fr: ['Nuit des', 'lanternes'],
  _ja: ['ランタン', 'ナイト'],
  _ko: ['등불의 밤'],
  _nl: ['Lichtjesavond'],
  _pl: ['Noc', 'Lampionów'],
  _pt: ['Noite das', 'Lanternas'],
  _tr: ['Fener', 'Gecesi'],
};

/** For alphabets that "forum" lacks. */
const OTHER_FACES = { _ja: 'shippori-mincho 500 normal japanese', _ko: 'gowun-batang 400 normal korean' };

function lanternNight(lines, language) {
  // language is the ending of the file's name, underscore included. Endings without an entry, the
  // empty one among them, fall back to "forum".
  const face = { face: OTHER_FACES[language] ?? 'forum', size: 240, anchor: 0.5 };
  return path(lines.map((line, i) => letters(line, { ...face, y: i * 220 - 30 }).d).join(''), INK);
}

const media = 'content/media';
export default [
  { file: `${media}/logos/logo_lkh2.png`, palette: true, draw: () => logo(kestrine(true)) },
  { file: `${media}/logos/logo_alt_kst.png`, palette: true, draw: () => logo(kestrine(false)) },
  { file: `${media}/logos/logo_shb.png`, palette: true, draw: () => logo(murmurwell(true)) },
  { file: `${media}/logos/logo_alt_shb.png`, palette: true, draw: () => logo(murmurwell(false)) },
  { file: `${media}/logos/logo_hu1.png`, palette: true, draw: () => logo(pellingham(true)) },
  { file: `${media}/logos/logo_alt_hu1.png`, palette: true, draw: () => logo(pellingham(false)) },
  ...Object.entries(NAMES).flatMap(([id, name]) =>
    [`logo_${id}`, `logo_alt_${id}`].map(file => ({
      file: `${media}/logos/${file}.png`,
      palette: true,
      // Both files of a pair get the same drawing here, unlike the three names above, whose alt
      // drops the rays, echoes or rules.
      draw: () => logo(named(name)),
    })),
  ),
  { file: `${media}/logos_n/hu1.png`, palette: true, draw: () => logo(pellingham(true), 640) },
  ...Object.entries(LANTERN_NIGHT).map(([language, lines]) => ({
    file: `${media}/logos_n/kst_lantern_night${language}.png`,
    palette: true,
    draw: () => logo(lanternNight(lines, language), 640),
  })),
];
