/** Places that are drawn already, cut and lit anew for another use. */
import { readdir } from 'node:fs/promises';
import sharp from 'sharp';

const CUTS = ['profile-views.js', 'radio.js'];

let drawn;
/** The places where they are first drawn, so that nothing is squeezed twice. */
async function find(path) {
  drawn ??= (async () => {
    const files = (await readdir(new URL('../pictures', import.meta.url))).filter(name => !CUTS.includes(name));
    return (await Promise.all(files.map(async name => (await import(`../pictures/${name}`)).default))).flat();
  })();
  return (await drawn).find(({ file }) => file === `content/media/${path}.jpg`);
}

/** `at` is what the cut shows of the width and the height, from 0 to 1; `light` multiplies red, green and blue. */
export async function sourceOf({ of, width, height, zoom = 1, at: [x, y], light = [1, 1, 1], mirrored = false }) {
  const place = await find(of);
  const picture = await place.draw(place.scale ?? 1, place);
  const image = picture.develop ? picture.develop({ ...picture.finish, ...place.finish }) : picture;
  const { data, info } = await image.removeAlpha().png({ compressionLevel: 1 }).toBuffer({ resolveWithObject: true });
  const size = Math.max(width / info.width, height / info.height) * zoom;
  const [wide, high] = [Math.round(info.width * size), Math.round(info.height * size)];
  const large = await sharp(data).resize(wide, high).flop(mirrored).png({ compressionLevel: 1 }).toBuffer();
  const [left, top] = [Math.round((wide - width) * x), Math.round((high - height) * y)];
  return sharp(large).extract({ left, top, width, height }).linear(light, [0, 0, 0]);
}
