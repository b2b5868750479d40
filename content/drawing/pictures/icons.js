/** The tiles of the home screen: signs on their own, and signs on plates. */
import sharp from 'sharp';
import { GLYPHS, ON_DARK, ON_LIGHT, pumpkin, record } from '../lib/glyphs.js';

/**
 * Pixel size of a tile; the drawing itself works in a viewBox of 100 units, so one unit comes out
 * as 2.56 pixels.
 */
const SIZE = 256;
/**
 * Returns a sharp pipeline that is not yet encoded, so the output format is left to the caller.
 */
const svg = content =>
  sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 100 100">${content}</svg>`,
    ),
  );
/**
 * Centres a sign drawn on the 100-unit grid: size 66 moves it by 17 and scales it by 0.66, so it
 * spans 17 to 83.
 */
const inside = (content, size) =>
  `<g transform="translate(${50 - size / 2} ${50 - size / 2}) scale(${size / 100})">${content}</g>`;

/** A plate with the fog's light from above, and a sign on it. */
export function plate(sign, [top, bottom], size = 66) {
  // The ids p and g can repeat from tile to tile because each tile is an SVG document of its own.
  return svg(`<defs><linearGradient id="p" x1="0" y1="0" x2="0.35" y2="1"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
    <radialGradient id="g" cx="0.5" cy="0.46" r="0.62"><stop offset="0" stop-color="#fff" stop-opacity="0.13"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
    <rect width="100" height="100" fill="url(#p)"/><rect width="100" height="100" fill="url(#g)"/>${inside(sign, size)}`);
}

const SIGNS = { ...GLYPHS, music: record, halloweek: pumpkin };
/**
 * These keys decide which plates are made. Each one needs an entry in SIGNS and in LIGHT, or
 * drawing its tile throws.
 */
const DARK = {
  radio: ['#2f5a60', '#16292e'],
  music: ['#5f4a3f', '#2a201d'],
  audiobooks: ['#3a5f50', '#182b25'],
  socials: ['#4b6f7c', '#1d313a'],
  halloweek: ['#4c3a55', '#1e1727'],
};
const LIGHT = {
  radio: ['#eef3f0', '#b9cfcb'],
  music: ['#f6efe3', '#dccbb4'],
  audiobooks: ['#eff4ec', '#bfd2c2'],
  socials: ['#eff4f5', '#bcd0d8'],
  halloweek: ['#f3edf3', '#cfc0d3'],
};
const SYSTEM = ['#3d4b4d', '#1a2325'];

const bare = {
  more_v3: GLYPHS.more,
  account_v3: GLYPHS.account,
  themes_v3: GLYPHS.themes,
  photos_v3: GLYPHS.photos,
  scrapbook_v1: GLYPHS.scrapbook,
  settings_v3: GLYPHS.settings,
  support_v3: GLYPHS.support,
  contests_v3: GLYPHS.contests,
  stories_v3: GLYPHS.stories,
  achievements_v3: GLYPHS.achievements,
  lkhr: GLYPHS.radio,
  vinyl: record,
  audiobooks: GLYPHS.audiobooks,
  halloweekfestival: pumpkin,
  moorwren: GLYPHS.socials,
};

/** What the scrapbook keeps of an applet. */
const kept = {
  me: 'card',
  settings: 'settings',
  support: 'support',
  themes: 'themes',
  photos: 'photos',
  radio: 'radio',
  musicstore: 'music',
  audiobooks: 'audiobooks',
  halloweek: 'halloweek',
  socials: 'socials',
  spinoffs: 'stories',
  achievements: 'achievements',
  scrapbook: 'scrapbook',
};

const images = 'content/media/images';
export default [
  ...Object.entries(bare).map(([name, sign]) => ({
    file: `${images}/icon_homescreen_${name}.png`,
    // The sign is built when draw is called, not when the list is loaded.
    draw: () => svg(sign(ON_DARK)),
  })),
  ...Object.keys(DARK).flatMap(name => [
    { file: `${images}/icon_homescreen_dark_${name}.jpg`, draw: () => plate(SIGNS[name](ON_DARK), DARK[name]) },
    { file: `${images}/icon_homescreen_light_${name}.jpg`, draw: () => plate(SIGNS[name](ON_LIGHT), LIGHT[name]) },
  ]),
  ...Object.entries(kept).map(([id, name]) => ({
    file: `${images}/icon_scrapbook_${id}.jpg`,
    // A sign without a pair in DARK falls back to SYSTEM: "me" becomes card and gets the grey
    // plate, while "musicstore" becomes music and keeps its brown one.
    draw: () => plate(SIGNS[name](ON_DARK), DARK[name] ?? SYSTEM),
  })),
];
