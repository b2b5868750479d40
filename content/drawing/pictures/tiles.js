/** The home screen's tiles of the games that one plays alone: signs on plates, as the other tiles of the town. */
import { ON_DARK } from '../lib/glyphs.js';
import { plate } from './icons.js';

const { ink, soft, lamp } = ON_DARK;
const line = (d, tint = ink, width = 6.5, fill = 'none') =>
  `<path d="${d}" fill="${fill}" stroke="${tint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const area = (d, fill) => `<path d="${d}" fill="${fill}"/>`;

/** A lens over things that lie about; the one under it is found. */
const hiddenObject =
  line('M43 12A30 30 0 1 1 42.9 12Z', ink, 6.5, soft) +
  line('M65 64L86 86', ink, 10) +
  `<circle cx="34" cy="42" r="8" fill="none" stroke="${lamp}" stroke-width="6"/>` +
  line('M42 42H59V50M51 42V48', lamp, 6);

/** A detective's hat, its band lit. */
const merge =
  area('M27 56C27 30 31 18 40 18C45 18 46 22 50 22S55 18 60 18C69 18 73 30 73 56Z', ink) +
  area('M26.5 48Q50 56 73.5 48L74 61Q50 68 26 61Z', lamp) +
  line('M10 60C18 70 34 73 50 73S82 70 90 60', ink, 9);

/** A lock on a wall of code. */
const decrypt =
  line('M33 45V32A17 17 0 0 1 67 32V45') +
  `<rect x="19" y="45" width="62" height="41" rx="9" fill="${soft}" stroke="${ink}" stroke-width="6.5"/>` +
  [31, 45.5, 60]
    .map((x, n) => `<rect x="${x}" y="56.5" width="9" height="19" rx="3" fill="${n === 1 ? lamp : ink}"/>`)
    .join('');

/** The day's grid, and the programme that still fits. */
const schedule =
  `<rect x="14" y="20" width="72" height="66" rx="10" fill="${soft}" stroke="${ink}" stroke-width="6.5"/>` +
  line('M32 11V25M68 11V25') +
  line('M17 38H83') +
  area('M28 49H46V61H60V74H28Z', lamp) +
  `<rect x="64" y="49" width="10" height="25" rx="2" fill="${ink}"/><rect x="50" y="49" width="10" height="8" rx="2" fill="${ink}"/>`;

const tile = (name, sign, ground) => ({
  file: `content/media/images/icon_homescreen_${name}.jpg`,
  draw: () => plate(sign, ground),
});

export default [
  tile('hidden_object', hiddenObject, ['#62528a', '#241e38']),
  tile('merge', merge, ['#7c6640', '#2c221a']),
  tile('decrypt', decrypt, ['#35795a', '#122c22']),
  tile('radio_schedule', schedule, ['#33727e', '#14292f']),
];
