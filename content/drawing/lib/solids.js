/** What scenes for the camera are built of: surfaces, solids and lamps. */
import { createHash } from 'node:crypto';
import { existsSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { colour } from './picture.js';

/* Surfaces */

export const plain = (tint, rough = 0.6, more) => ({ colour: colour(tint), rough, ...more });
export const metal = (tint, rough = 0.35, more) => plain(tint, rough, { metal: 0.75, ...more });
export const glazed = (tint, more) => plain(tint, 0.25, { gloss: 0.6, ...more });
export const cloth = (tint, more) => plain(tint, 0.95, { sheen: 0.5, ...spotted(tint, 0.75, 60), bump: 0.25, ...more });
export const glow = (tint, strength = 4) => plain(tint, 1, { glow: strength });
/** Light that lies on a surface, or hangs in the air: it hides nothing and throws no shadow. */
export const veil = (tint, strength = 1, more) => plain(tint, 1, { veil: strength, ...more });
export const pane = (tint = '#f4fbfa') => plain(tint, 0, { pane: true });

const dim = (tint, amount) => colour(tint).map(c => c * amount);
const spotted = (tint, amount, size) => ({ other: dim(tint, amount), size });

/** Rough stone, plaster, earth, skin of fruit. */
export const rough = (tint, { size = 12, depth = 0.6, bump = 0.5, other, ...more } = {}) =>
  plain(tint, 0.85, { ...spotted(tint, depth, size), ...(other && { other: colour(other) }), bump, ...more });

/** Wood, its grain running along x, y or z. */
export const wood = (tint, along = 'x', { depth = 0.5, worn = 0.6, bump = 0.25, ...more } = {}) =>
  plain(tint, worn, { ...spotted(tint, depth, 5), grain: ['x', 'y', 'z'].map(axis => (axis === along ? 0.35 : 7)), swirl: 0.4, bump, ...more });

/** A surface that shows a drawing: an SVG of so many pixels. */
export function print(width, height, content, more) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;
  const file = join(tmpdir(), `print-${createHash('sha1').update(svg).digest('hex')}.png`);
  if (!existsSync(file)) writeFileSync(file, new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng());
  return plain('#ffffff', 0.8, { picture: file, ...more });
}

/* Solids. They stand on their place; `turn` is in degrees, around the upright or [x, y, z]. */

export const group = (parts, at = [0, 0, 0], more) => ({ parts: [parts].flat(9), at, ...more });
export const box = (at, size, look, more) => ({ kind: 'box', shape: { size }, at, look, rounded: Math.min(0.012, Math.min(...size) * 0.16), ...more });
export const ball = (at, size, look, more) => ({ kind: 'ball', shape: { size: Array.isArray(size) ? size : [size, size, size] }, at, look, ...more });
/** Turned on a lathe: pairs of radius and height, from below. */
export const lathe = (at, profile, look, more) => ({ kind: 'lathe', shape: { profile }, at, look, ...more });
export const tube = (points, radius, look, { straight = false, closed = false, ...more } = {}) => ({
  kind: 'tube',
  shape: { points, radius, smooth: !straight, closed },
  look,
  ...more,
});
/** Cut out of a board that stands upright: outline in x and z, and holes. */
export const plate = (at, outlines, depth, look, { rounded = 0, ...more } = {}) => ({
  kind: 'plate',
  shape: { outlines: Array.isArray(outlines[0][0]) ? outlines : [outlines], depth, rounded },
  at,
  look,
  ...more,
});
/** A thin upright sheet around its middle; flat on the ground with `turn: [-90, 0, 0]`. */
export const sheet = (at, size, look, more) => ({ kind: 'sheet', shape: { size }, at, look, ...more });
/** A skin over rows of points; closed: each row is a ring. */
export const skin = (rows, look, { closed = false, ...more } = {}) => ({ kind: 'grid', shape: { rows, closed }, look, ...more });
/** A living shape: chains of [x, y, z, radius] that grow together; `fine` is the smallest thing that shows. */
export const blob = (at, chains, fine, look, { soft = 6, ...more } = {}) => ({ kind: 'blob', shape: { chains, fine, soft }, at, look, ...more });

/** Many small flat things in one: each a list of three or four points. */
export const flakes = (list, look, more) => {
  const points = list.flat();
  let next = 0;
  const faces = list.map(flake => flake.map(() => next++));
  return { kind: 'mesh', shape: { points, faces, smooth: false }, look, ...more };
};

/* Lamps. They cannot be seen. */

export const lamp = (at, tint, power, { soft = 0.05, ...more } = {}) => ({ kind: 'lamp', at, colour: colour(tint), power, soft, ...more });
/** A lit field, as of a window or the sky; it shines downwards until it is turned. */
export const field = (at, size, tint, power, more) => ({ kind: 'lamp', shape: 'AREA', at, size, colour: colour(tint), power, ...more });
