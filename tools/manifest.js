/** Lists the files of the web bundle for the updater: where each lies, how long it is, and its checksum. */
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { DIST } from './project.js';

const MANIFEST = 'live-update.json';

const entries = readdirSync(DIST, { withFileTypes: true, recursive: true })
  .filter(entry => entry.isFile() && !entry.name.startsWith('.') && entry.name !== MANIFEST)
  .map(entry => relative(DIST, join(entry.parentPath ?? entry.path, entry.name)))
  .sort()
  .map(href => {
    const content = readFileSync(join(DIST, href));
    return { checksum: createHash('sha256').update(content).digest('hex'), href, sizeInBytes: content.length };
  });
writeFileSync(join(DIST, MANIFEST), JSON.stringify(entries));
