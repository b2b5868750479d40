/** How the small things of the games are drawn: their colours, a few shapes, and the list entries. */
import { Relief } from './relief.js';

/** Muted as the town, but bright enough for a dark board. */
export const TINT = {
  cream: '#efe3c8',
  paper: '#e9dcbf',
  white: '#f1efe6',
  steel: '#aebdbe',
  slate: '#6d8488',
  ink: '#2c4146',
  night: '#1d2c31',
  teal: '#4d938f',
  lake: '#6fa9b4',
  moss: '#7f9a5e',
  leaf: '#94b267',
  brass: '#d3a04b',
  gold: '#eabb5c',
  copper: '#c07a4a',
  crust: '#c98a48',
  wood: '#a9754a',
  bark: '#74492f',
  coffee: '#5b3524',
  brick: '#bd5a45',
  red: '#cc4a41',
  wine: '#8c3a47',
  rose: '#dc9590',
  plum: '#87607f',
  lamp: '#ffd27a',
};

export const oval = (x, y, rx, ry, fill, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;
export const disc = (x, y, r, fill, more = '') => oval(x, y, r, r, fill, more);
export const line = (d, tint, width, more = '') =>
  `<path d="${d}" fill="none" stroke="${tint}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;
export const turned = (degrees, content, x = 50, y = 50) =>
  `<g transform="rotate(${degrees} ${x} ${y})">${content}</g>`;

/**
 * The pictures of a table `{file: thing => …}`. Kept for the sharpest phone: a cell of the board has some 60 points.
 * `place(n)` says how large the nth one is drawn.
 */
export function icons(folder, things, { pixels = 176, place = () => ({}) } = {}) {
  return Object.entries(things).map(([file, draw], n) => ({
    file: `${folder}/${file}`,
    palette: true,
    draw: (scale = 1) => draw(new Relief(Math.round(pixels * scale), place(n))).done(),
  }));
}
