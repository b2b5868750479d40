/** Makes the sounds of the game: `node sound.js` all of them, `node sound.js message` those whose name has the word. */
import { mkdirSync, readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const here = dirname(fileURLToPath(import.meta.url));
const out = process.env.OUT ?? join(here, '../..');
const words = process.argv.slice(2);

for (const name of readdirSync(join(here, 'sounds'))
  .filter(name => name.endsWith('.js'))
  .sort()) {
  for (const { file, make, ...format } of (await import(`./sounds/${name}`)).default) {
    if (words.length && !words.some(word => file.includes(word))) continue;
    const path = join(out, file);
    mkdirSync(dirname(path), { recursive: true });
    make().save(path, format);
  }
}
