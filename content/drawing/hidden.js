/**
 * Hides things in the places of `scenes/`: `node hidden.js` in all, `node hidden.js porch` in those whose name has one of the
 * words, `node hidden.js icons` draws the things alone. What lies where goes to `content/levels/hidden-object.json`.
 */
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';
import { cutouts } from './lib/cutouts.js';
import { hide } from './lib/hide.js';
import * as things from './lib/things.js';

const here = dirname(fileURLToPath(import.meta.url));
/**
 * OUT takes the place of the media folder itself, so `scenes` and `icons` lie directly in it.
 */
const media = process.env.OUT ?? join(here, '../media/hidden-object');
const TABLE = join(here, '../levels/hidden-object.json');
const KILOBYTES = 120;

/** Place and light, and what is hidden there. */
const SCENES = {
  porch_evening: ['porch', 'teapot key radio alarmClock binoculars duck hourglass crown telephone horseshoe'],
  porch_night: ['porch', 'skull owl camera bell snowGlobe toyCar witchHat book cheese compass'],
  porch_morning: ['porch', 'kettle cactus record glove bread teddy magnifier basket trumpet lifebuoy'],
  waitroom_evening: ['waitroom', 'duck camera crown skull padlock teapot toyCar cheese anchor ballOfWool'],
  waitroom_night: ['waitroom', 'owl hourglass lifebuoy kettle dice ghost horseshoe gramophone pear key'],
  waitroom_morning: ['waitroom', 'radio basket fish mouse magnifier suitcase snowGlobe trumpet glove cake'],
  train_evening: ['fentrain', 'duck compass bread camera skull chessKnight horseshoe plant owl bell'],
  train_night: ['fentrain', 'crown candlestick mouse cheese telephone alarmClock witchHat fish dice cactus'],
  train_morning: ['fentrain', 'radio magnifier toyCar ballOfWool scissors cake teddy kettle padlock book'],
  stall_evening: ['vendorstall', 'cheese duck camera telephone horseshoe lifebuoy glove cactus bell fish'],
  stall_night: ['vendorstall', 'skull crown owl padlock compass boot hourglass mouse anchor kettle'],
  stall_morning: ['vendorstall', 'cheese toyCar plant magnifier book bread gramophone suitcase scissors record'],
  yard_evening: ['zarayard', 'alarmClock crown camera skull boot trumpet cake telephone lifebuoy book'],
  yard_night: ['zarayard', 'owl ghost candlestick teapot dice fish hourglass glove cauldron binoculars'],
  yard_morning: ['zarayard', 'teddy kettle toyCar magnifier gramophone cheese ballOfWool anchor radio bread'],
  driveway_evening: ['driveway', 'teapot crown cactus boot telephone horseshoe alarmClock cheese trumpet owl'],
  driveway_night: ['driveway', 'cat cauldron witchHat skull bell fish gramophone compass snowGlobe mouse'],
  driveway_morning: ['driveway', 'duck teddy kettle camera book anchor cake birdhouse magnifier ballOfWool'],
};

const words = process.argv.slice(2);
/**
 * Also asked for 'icons', as if that were a scene. Without words everything is made; with `porch`
 * the three porch scenes are, and no icons.
 */
const wanted = name => !words.length || words.some(word => name.includes(word));
await mkdir(join(media, 'scenes'), { recursive: true });
await mkdir(join(media, 'icons'), { recursive: true });
// One scene after the other, because each reads the table and writes it back. Side by side they
// would overwrite each other's rows.
for (const [id, [place, list]] of Object.entries(SCENES)) if (wanted(id)) await scene(id, place, list.split(' '));
// The things of all scenes, whichever were asked for. A duck hidden in several places is drawn
// once.
if (wanted('icons')) await icons([...new Set(Object.values(SCENES).flatMap(([, list]) => list.split(' ')))]);

/**
 * `id` names the picture and its row in the table, `place` the module of the room. They may
 * differ: train_evening plays in `fentrain`.
 */
async function scene(id, place, find) {
  const { default: room } = await import(`./scenes/${place}.js`);
  console.log(id);
  // The mood is what follows the underscore, so "porch_night" gives "night". A name without one
  // would give undefined.
  const { picture, objects, exposure } = await hide({ id, room, mood: id.split('_')[1], find });
  // Developed once and kept without loss, so that each try below starts from the same pixels.
  const flat = await picture.develop({ grain: 0.006, vignette: 0.3, exposure }).png({ compressionLevel: 1 }).toBuffer();
  // Goes from 80 down to 48 in steps of 4, nine tries at most. The first file within the limit is
  // written, and at 48 any file is.
  for (let quality = 80; ; quality -= 4) {
    const file = await sharp(flat).jpeg({ quality, mozjpeg: true }).toBuffer();
    if (quality > 48 && file.length > KILOBYTES * 1024) continue;
    await writeFile(join(media, 'scenes', `${id}.jpg`), file);
    break;
  }
  // A trial run into another folder leaves the table alone, so it still fits the pictures of the
  // project.
  if (process.env.OUT) return;
  // Without a table it begins with an empty one. A table that is there but cannot be parsed still
  // stops the run.
  const table = JSON.parse(await readFile(TABLE, 'utf8').catch(() => '{}'));
  table[id] = objects;
  // Rows follow the order of SCENES, not that of drawing. A scene without a row yet is left out,
  // and a row whose scene is gone from SCENES is dropped. Each object gets a line of its own, so a
  // moved thing changes one line.
  const rows = Object.keys(SCENES).filter(key => table[key]).map(key => `"${key}": [\n${table[key].map(row => `    ${JSON.stringify(row)}`).join(',\n')}\n  ]`);
  await writeFile(TABLE, `{\n  ${rows.join(',\n  ')}\n}\n`);
}

async function icons(names) {
  // Every name in the lists of SCENES must be a function of `things.js`; a misspelt one fails
  // here. All are handed over together and come back under their names.
  const cells = await cutouts(Object.fromEntries(names.map(name => [name, things[name]()])));
  for (const name of names) await cells[name].webp({ quality: 82, alphaQuality: 85 }).toFile(join(media, 'icons', `${name}.webp`));
  console.log(`${names.length} icons`);
}
