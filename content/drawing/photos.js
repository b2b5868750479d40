/**
 * Photographs the scenes of `scenes/`: `node photos.js` all of them, `node photos.js porch` those whose name has one of
 * the words. Writes the pairs of second look and their table. With OUT=folder small, coarse pictures go there, to look first.
 */
import { mkdir, readdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { pair } from './lib/pair.js';

const here = dirname(fileURLToPath(import.meta.url));
const quick = 'OUT' in process.env;
const media = process.env.OUT ?? join(here, '../media');
const TABLE = join(here, '../../src/minigames/second-look/photos.ts');
const KILOBYTES = 150;
/** The rows of the table; the first one is played where a level names none. */
const ORDER = ['porch', 'market', 'vendorstall', 'cemparty', 'waitroom', 'zarayard', 'driveway', 'fentrain'];

const words = process.argv.slice(2);
const wanted = name => !words.length || words.some(word => name.includes(word));
const files = (await readdir(join(here, 'scenes'))).filter(wanted);
for (const file of files) {
  const { default: scene } = await import(`./scenes/${file}`);
  const { original, changed, spots } = await pair(scene, { quick });
  const folder = join(media, 'images/secondlook');
  await mkdir(folder, { recursive: true });
  // Both get the same quality, or a piece of one would show in the other.
  const touch = { grain: 0.006, vignette: 0.3, ...scene.develop };
  const pictures = await Promise.all([original, changed].map(p => p.develop(touch).png({ compressionLevel: 1 }).toBuffer()));
  for (let quality = 80; ; quality -= 4) {
    const written = await Promise.all(pictures.map(picture => sharp(picture).jpeg({ quality, mozjpeg: true }).toBuffer()));
    if (quality > 44 && written.some(({ length }) => length > KILOBYTES * 1024)) continue;
    await Promise.all(['original', 'changed'].map((which, i) => writeFile(join(folder, `${scene.id}-${which}.jpg`), written[i])));
    console.log(scene.id, written.map(({ length }) => `${Math.round(length / 1024)} KB`).join(', '), `quality ${quality}`);
    break;
  }
  if (quick) await writeFile(join(folder, `${scene.id}.json`), JSON.stringify(spots));
  else await enter({ id: scene.id, w: scene.camera.width, h: scene.camera.height, original: `${scene.id}-original.jpg`, changed: `${scene.id}-changed.jpg`, spots });
}

/** The row of a photograph, among those that are there. */
async function enter(photo) {
  const { PHOTOS } = await import(`${TABLE}?${photo.id}`);
  const rows = { ...PHOTOS, [photo.id]: photo };
  const order = [...ORDER, ...Object.keys(rows).filter(id => !ORDER.includes(id))].filter(id => rows[id]);
  const spot = ({ id, lv, box, more, fill, key }) => JSON.stringify({ id, lv, box, more, fill, key });
  const text = order.map(id => {
    const { spots, ...row } = rows[id];
    return `${id}: { ${JSON.stringify(row).slice(1, -1)}, spots: [${spots.map(spot).join(',\n')}] },`;
  });
  const source = `/** All photographs of second look; the first one is played where a level names none. \`content/drawing/photos.js\` writes them. */
import type { SecondLookPhoto } from './photo';

export const PHOTOS: Readonly<Record<string, SecondLookPhoto>> = {
${text.join('\n')}
};
`;
  const { format, resolveConfig } = await import('prettier');
  await writeFile(TABLE, await format(source, { ...(await resolveConfig(TABLE)), filepath: TABLE }));
}
