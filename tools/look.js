/** Draws screens into the folder look/: `npm run look -- /language "/chat/?sceneId=…" [--var key=value] [--phone]`. */
import { build, install, run } from './project.js';
import { ensureChromium } from './chromium.js';

install();
ensureChromium();
build();
run('node', ['tools/look-at.ts', ...process.argv.slice(2)]);
