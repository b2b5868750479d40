/** Lays small forms beside the files of the built app, once and as small as can be. The backend sends those. */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { DIST } from './project.js';

const IS_TEXT = /\.(css|html|ico|js|json|map|svg|txt|webmanifest)$/;
const SMALLEST = 1024;

/** By what stands behind the name. Browsers ask for the first one only over a safe line. */
const FORMS = {
  br: bytes => promisify(brotliCompress)(bytes, { params: { [constants.BROTLI_PARAM_SIZE_HINT]: bytes.length } }),
  gz: bytes => promisify(gzip)(bytes, { level: constants.Z_BEST_COMPRESSION }),
};

const files = readdirSync(DIST, { withFileTypes: true, recursive: true })
  .filter(entry => entry.isFile() && IS_TEXT.test(entry.name))
  .map(entry => join(entry.parentPath, entry.name));
await Promise.all(
  files.map(async file => {
    const bytes = readFileSync(file);
    if (bytes.length < SMALLEST) return;
    for (const [ending, compress] of Object.entries(FORMS)) writeFileSync(`${file}.${ending}`, await compress(bytes));
  }),
);
