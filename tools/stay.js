/** Commands that run until somebody ends them. */
import { spawn } from 'node:child_process';
import { ENV, ROOT } from './project.js';

const MOST_ENDS = 5;
const WITHIN_MS = 60_000;

/**
 * Runs a command until it or we are ended; one that ends takes the others along. Where it fails, `comesBack` says whether it
 * begins anew, and is told whether it had been ready.
 */
export function stay(command, args, env = {}, comesBack = () => false) {
  let isWanted = true;
  let child;
  begin();
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      isWanted = false;
      child.kill(signal);
    });
  }
  process.on('exit', () => child.kill());

  function begin() {
    let wasReady = false;
    const stdio = ['inherit', 'inherit', 'inherit', 'ipc'];
    child = spawn(command, args, { cwd: ROOT, env: { ...ENV, ...env }, stdio });
    child.on('message', () => (wasReady = true));
    child.on('exit', code => {
      if (isWanted && code !== 0 && comesBack(wasReady)) begin();
      // Who was killed has no code, and has failed all the same.
      else process.exit(code ?? (isWanted ? 1 : 0));
    });
  }
}

let ends = [];

/** The game comes back, but not over a taken port or a wrong setting, nor again and again. */
export function gameComesBack(hadAnswered) {
  if (!hadAnswered) return false;
  ends = [...ends, Date.now()].slice(-MOST_ENDS);
  const isHopeless = ends.length === MOST_ENDS && ends.at(-1) - ends[0] < WITHIN_MS;
  if (isHopeless) console.error(`The game has ended ${MOST_ENDS} times within a minute, and is not started again.`);
  else console.error('The game has ended by itself. It starts again.');
  return !isHopeless;
}
