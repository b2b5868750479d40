/** Rooms and things in lamplight: boards, paper, lamps. */
import { clouds, noise } from './random.js';
import { path } from './shapes.js';

/** Boards that run across (or down), painted and grained. */
export function boards(
  p,
  {
    top = 0,
    bottom = p.designHeight,
    left = 0,
    right = p.designWidth,
    wide = 150,
    tint = '#8a6a4c',
    upright = false,
    seed = 1,
    gap = 4,
    contrast = 0.5,
  },
) {
  const rect = `<rect x="${left}" y="${top}" width="${right - left}" height="${bottom - top}" fill="${tint}"/>`;
  // The fill goes down first; the stain over the same rectangle then returns one factor for each
  // point, made of joint, board and grain.
  p.paint(rect);
  return p.stain(rect, (x, y) => {
    // From here on the code knows only along and across the grain, so upright boards need no
    // second formula.
    const [along, across] = upright ? [y, x - left] : [x, y - top];
    const board = Math.floor(across / wide);
    const inBoard = across - board * wide;
    // Each board reads the noise at another offset, otherwise the grain would run on across the
    // joints.
    const shift = noise(board * 7.3, seed, seed) * 900;
    const wave = clouds((along + shift) / 700, across / 46 + board * 9, seed + board, 3);
    const rings = 0.5 + 0.5 * Math.sin((across / 9 + wave * 26) * 1.1);
    const fibre = clouds((along + shift) / 260, across / 2.6, seed + 7, 2);
    // The joint is the first gap units and the last one: with 4 and 150 it is 5 wide, at a quarter
    // of the value.
    const edge = inBoard < gap || inBoard > wide - 1 ? 0.25 : 1;
    return (
      edge *
      (0.8 + 0.35 * noise(board * 3.1, 5, seed)) *
      (1 - contrast * (0.34 * rings * wave + 0.5 * (1 - fibre) * 0.7))
    );
  });
}

/** Fibres and stains of old paper. */
export const paper =
  (seed, strength = 0.25) =>
  (x, y) =>
    1 - strength * (0.7 * clouds(x / 190, y / 190, seed, 4) + 0.5 * clouds(x / 9, y / 9, seed + 3, 2) - 0.4);

/** A desk lamp with a bent arm; its light falls downwards. */
export function deskLamp(x, y, size, fill, { flip = 1, shade = fill } = {}) {
  // Drawn in units of a hundredth of the size, with the foot at 0, 0. The light point lies outside
  // the scaled group and so repeats scale and flip by hand: at size 200 and flip -1 it is 94 left
  // of the foot and 136 above.
  const s = size / 100;
  return {
    body: `<g transform="translate(${x} ${y}) scale(${s * flip} ${s})">
      <path d="M-26 0C-26 -6 -14 -8 0 -8S26 -6 26 0Z" fill="${fill}"/>
      <path d="M0 -6L-16 -52L28 -92" fill="none" stroke="${fill}" stroke-width="3.4" stroke-linejoin="round" stroke-linecap="round"/>
      <circle cx="-16" cy="-52" r="4" fill="${fill}"/>
      <path d="M21 -101C29 -106 38 -101 40 -94L66 -79C69 -77 68 -73 65 -72L27 -66C23 -65.5 20 -69 21 -73L24 -88C19 -92 17 -97 21 -101Z" fill="${shade}"/></g>`,
    light: [x + 47 * s * flip, y - 68 * s],
  };
}

/** A candle with its flame apart. */
export function candle(x, y, height, { width = height * 0.24, wax = '#d9cdb0' } = {}) {
  const w = width / 2;
  const body = `M${x - w} ${y}V${y - height * 0.9}C${x - w} ${y - height} ${x + w * 0.3} ${y - height * 0.93} ${x + w} ${y - height}V${y}Z`;
  const top = y - height;
  // The flame is measured by half the width: a candle 100 tall has w 12, and its flame ends 55
  // above the wax, beyond the given height.
  const flame = `M${x} ${top - w * 4.6}C${x + w * 0.3} ${top - w * 3} ${x + w * 0.95} ${top - w * 2.1} ${x + w * 0.72} ${top - w * 1.1}C${x + w * 0.5} ${top - w * 0.3} ${x - w * 0.5} ${top - w * 0.3} ${x - w * 0.72} ${top - w * 1.1}C${x - w * 0.95} ${top - w * 2.1} ${x - w * 0.1} ${top - w * 3.2} ${x} ${top - w * 4.6}Z`;
  return {
    body: path(body, wax) + `<path d="M${x} ${top + 2}V${top - w * 0.9}" stroke="#2a2320" stroke-width="${w * 0.16}"/>`,
    flame: path(flame, '#ffdc96'),
    light: [x, top - w * 2],
  };
}
