/** A contact sheet of pictures: `node sheet.js sheet.png width file…`. */
import sharp from 'sharp';

const [out, cell, ...files] = process.argv.slice(2);
const size = Number(cell);
/**
 * At a cell of 400 the 1500 pixels hold three columns. A cell wider than 1500 still gets one, and
 * few files make a narrower sheet.
 */
const columns = Math.min(files.length, Math.max(1, Math.floor(1500 / size)));
const tiles = await Promise.all(
  files.map(file =>
    sharp(file)
      .flatten({ background: '#3a4a4a' })
      .resize(size - 8, undefined)
      .png()
      .toBuffer({ resolveWithObject: true }),
  ),
);
let top = 0;
const placed = [];
for (let i = 0; i < tiles.length; i += columns) {
  const row = tiles.slice(i, i + columns);
  row.forEach((tile, k) => placed.push({ input: tile.data, left: k * size + 4, top: top + 4 }));
  // A row is as tall as its tallest tile, with 4 above and 4 below; after the last row, top is the
  // height of the sheet.
  top += Math.max(...row.map(tile => tile.info.height)) + 8;
}
await sharp({ create: { width: columns * size, height: top, channels: 3, background: '#888' } })
  .composite(placed)
  .png()
  .toFile(out);
