/** Small things photographed where they lie, in the light of one lamp. */
import sharp from 'sharp';
import { Picture } from './picture.js';
import { clouds } from './random.js';
import { Relief } from './relief.js';
import { rect } from './shapes.js';

const SIZE = 240;

const GROUNDS = {
  boards: {
    tint: '#5d4a3b',
    // Noise is squeezed across and stretched along y, so it runs as lengthwise streaks. Once in 60
    // units a strip 1.6 wide falls to 0.55 of the shade, as the gap between two boards.
    grain: (x, y) => (0.86 + 0.3 * clouds(x / 9, y / 120, 3)) * (x % 60 < 1.6 ? 0.55 : 1),
  },
  linen: {
    tint: '#7d8a83',
    grain: (x, y) => 0.87 + 0.06 * Math.sin(x * 2.1) * Math.sin(y * 2.1) + 0.16 * clouds(x / 60, y / 60, 5),
  },
  tiles: {
    tint: '#56757a',
    grain: (x, y) => (x % 80 < 2.4 || y % 80 < 2.4 ? 0.62 : 0.94 + 0.12 * clouds(x / 40, y / 40, 7)),
  },
  felt: { tint: '#5c4a5c', grain: (x, y) => 0.82 + 0.36 * clouds(x / 5, y / 5, 9, 3) },
  night: { tint: '#2c434b', grain: (x, y) => 0.7 + 0.6 * clouds(x / 90, y / 50, 4, 4) },
  plaster: { tint: '#8a8064', grain: (x, y) => 0.8 + 0.4 * clouds(x / 34, y / 34, 8, 4) },
};

/** `on` names the ground; `draw` is given a `Relief`, on which the thing fills `size` of the picture. */
export async function photograph(name, { on, turn = 0, size = 0.84 }, draw) {
  const { tint, grain } = GROUNDS[on];
  const ground = new Picture(`photograph ${name}`, SIZE, SIZE);
  // Both stops are equal and there is no cloud, so this is a flat fill. It has to come first: a
  // new picture is black, and the stain and the lamp only multiply what they find.
  ground.sky(
    [
      [0, tint],
      [1, tint],
    ],
    { cloud: 0 },
  );
  // Only the cover of this shape counts, so its black never shows.
  ground.stain(rect(0, 0, SIZE, SIZE, '#000'), grain);
  ground.lit(60, 40, 190, '#ffdfae', { ambient: '#74868c', strength: 1.3 });
  const below = await ground.develop({ vignette: 0.5, grain: 0.02 }).png().toBuffer();
  const thing = draw(new Relief(SIZE, { size, middle: [50, 50], turn })).done({ shadow: 0.75 });
  return sharp(below).composite([{ input: await thing.png().toBuffer() }]);
}
