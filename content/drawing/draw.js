/**
 * Draws the pictures of the game: `node draw.js` all of them, `node draw.js hero lake` those whose path has one of
 * the words. With OUT=folder they go there instead of into the project.
 */
import { mkdir, readdir, writeFile } from 'node:fs/promises';
import { availableParallelism } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { isMainThread, Worker, workerData } from 'node:worker_threads';
import sharp from 'sharp';

const here = dirname(fileURLToPath(import.meta.url));
/**
 * Each entry's `file` is a path below this folder. Without OUT that is two folders above this one.
 */
const out = process.env.OUT ?? join(here, '../..');

/**
 * Every worker thread builds this list for itself and takes its pictures by their index. So the
 * order must be the same in all: the names are sorted, and Promise.all keeps their order however
 * long an import takes.
 */
async function entries() {
  const files = (await readdir(join(here, 'pictures'))).filter(name => name.endsWith('.js')).sort();
  const lists = await Promise.all(files.map(async name => (await import(`./pictures/${name}`)).default));
  return lists.flat();
}

/**
 * The ending of `file` chooses the format; whatever is neither .png nor .webp is written as JPEG.
 */
async function write(entry) {
  const path = join(out, entry.file);
  await mkdir(dirname(path), { recursive: true });
  const drawn = await entry.draw(entry.scale ?? 1, entry);
  // What has a develop() still needs its finish, in which the entry's own settings win over those
  // of the drawing. Anything else is taken as a finished image.
  const image = drawn.develop ? drawn.develop({ ...drawn.finish, ...entry.finish }) : drawn;
  if (path.endsWith('.png')) {
    const file = await image.png({ compressionLevel: 9, palette: entry.palette ?? false }).toBuffer();
    await writeFile(path, file);
    if (entry.thumb) {
      const small = await sharp(file).resize(entry.thumb).png({ compressionLevel: 9, palette: entry.palette ?? false });
      await small.toFile(path.replace('.png', '_thumb.png'));
    }
  } else if (path.endsWith('.webp')) {
    await writeFile(path, await image.webp({ quality: 82, alphaQuality: 85 }).toBuffer());
  } else if (path.endsWith('.webp')) {
    await writeFile(path, await image.webp({ quality: 82, alphaQuality: 85 }).toBuffer());
  } else {
    // JPEG knows no transparency. The picture is rendered once, without loss and quickly, because
    // jpeg() may encode it several times.
    const flat = await image.removeAlpha().png({ compressionLevel: 1 }).toBuffer();
    await writeFile(path, await jpeg(flat, entry.kilobytes ?? 200));
    if (entry.thumb) {
      const small = await sharp(flat).resize(entry.thumb).png().toBuffer();
      await writeFile(path.replace('.jpg', '_thumb.jpg'), await jpeg(small, 24));
    }
  }
  console.log(entry.file);
}

/** The best quality that keeps the file small enough. */
async function jpeg(image, kilobytes) {
  // Tries 84, 80, 76 and so on, ten times at most. At 48 it answers the file even if that is still
  // too large, so the loop ends.
  for (let quality = 84; ; quality -= 4) {
    const file = await sharp(image).jpeg({ quality, mozjpeg: true }).toBuffer();
    if (file.length <= kilobytes * 1024 || quality <= 48) return file;
  }
}

/**
 * A worker gets the same words through `argv`, and so finds the same list.
 */
const words = process.argv.slice(2);
const wanted = (await entries()).filter(entry => !words.length || words.some(word => entry.file.includes(word)));

if (isMainThread && wanted.length > 1) {
  const count = Math.min(availableParallelism(), wanted.length);
  // The shares interleave: of ten pictures and four workers, share 1 draws numbers 1, 5 and 9.
  for (let share = 0; share < count; share++)
    new Worker(new URL(import.meta.url), { argv: words, workerData: { share, count } });
} else {
  // On the main thread workerData is null. Then one share holds everything, which is one picture
  // or none.
  const { share, count } = workerData ?? { share: 0, count: 1 };
  for (let i = share; i < wanted.length; i += count) await write(wanted[i]);
}
