/** Words as shapes, from open fonts. */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import opentype from 'opentype.js';

const require = createRequire(import.meta.url);
const fonts = new Map();

/** The font "cinzel 600" from its package; "gowun-batang 400 normal korean" has other letters than ours. */
export function font(name) {
  if (!fonts.has(name)) {
    const [family, weight = '400', style = 'normal', alphabet = 'latin'] = name.split(' ');
    const file = require.resolve(`@fontsource/${family}/files/${family}-${alphabet}-${weight}-${style}.woff`);
    const bytes = readFileSync(file);
    fonts.set(name, opentype.parse(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.byteLength)));
  }
  return fonts.get(name);
}

/** A line of text as path data; anchor 0 starts at x, 0.5 stands in the middle, 1 ends there. */
export function letters(text, { x = 0, y = 0, size = 40, face = 'oswald 500', anchor = 0, spacing = 0 }) {
  const drawn = font(face);
  const unit = size / drawn.unitsPerEm;
  const placed = [];
  let width = 0;
  let before;
  for (const letter of text) {
    const glyph = drawn.charToGlyph(letter);
    if (before) width += drawn.getKerningValue(before, glyph) * unit + spacing * size;
    placed.push([glyph, width]);
    width += glyph.advanceWidth * unit;
    before = glyph;
  }
  return {
    d: placed
      .map(([glyph, at]) =>
        glyph
          .getPath(x - width * anchor + at, y, size)
          .commands.map(written)
          .join(''),
      )
      .join(''),
    width,
  };
}

const written = ({ type, ...at }) =>
  type +
  ['x1', 'y1', 'x2', 'y2', 'x', 'y']
    .filter(k => k in at)
    .map(k => at[k].toFixed(2))
    .join(' ');
