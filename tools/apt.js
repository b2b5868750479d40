/** Installs what the tests need beside npm's packages, where that is possible. */
import { spawnSync } from 'node:child_process';

/** As root, on Debian and its like. */
export function installPackage(name, title) {
  if (process.getuid?.() !== 0 || spawnSync('which', ['apt-get']).status !== 0) return;
  console.log(`Installing ${title} …`);
  spawnSync('apt-get', ['update', '-qq'], { stdio: 'inherit' });
  spawnSync('apt-get', ['install', '-y', '-qq', name], { stdio: ['ignore', 'ignore', 'inherit'] });
}
