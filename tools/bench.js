/** Measures what should stay fast and prints the figures: `npm run bench [-- backend engine …]`. */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { ensureChromium } from './chromium.js';
import { build, install, ROOT, run } from './project.js';

install();
// Some of them play unit tests for longer.
install('hosted');
ensureChromium();
build();
const words = process.argv.slice(2);
const options = words.filter(word => word.startsWith('--'));
const wanted = words.filter(word => !options.includes(word));
for (const file of readdirSync(join(ROOT, 'tools/bench')).sort()) {
  const name = file.replace('.ts', '');
  if (!file.endsWith('.ts') || (wanted.length && !wanted.includes(name))) continue;
  console.log(`\n— ${name}`);
  run('node', [`tools/bench/${file}`, ...options]);
}
