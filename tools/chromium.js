/** Finds a Chromium for journeys and pictures. */
import { spawnSync } from 'node:child_process';
import { installPackage } from './apt.js';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

export function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const name of NAMES) {
    const found = spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim();
    if (found) return found;
  }
  return null;
}

/** As root, installs Debian's; else says what to install and fails. */
export function ensureChromium() {
  if (findChromium()) return;
  installPackage('chromium', 'Chromium');
  if (findChromium()) return;
  console.error('The browser journeys need Chromium: install it (Debian: "apt-get install chromium") or set CHROMIUM.');
  process.exit(1);
}
