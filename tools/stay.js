/** Commands that run until somebody ends them. */
import { spawn } from 'node:child_process';
import { ENV, ROOT } from './project.js';

/** Runs a command until it or we are ended; one that ends takes the others along. */
export function stay(command, args, env = {}) {
  const child = spawn(command, args, { cwd: ROOT, env: { ...ENV, ...env }, stdio: 'inherit' });
  let isWanted = true;
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
    process.on(signal, () => {
      isWanted = false;
      child.kill(signal);
    });
  }
  process.on('exit', () => child.kill());
  // Who was killed has no code, and has failed all the same.
  child.on('exit', code => process.exit(code ?? (isWanted ? 1 : 0)));
}
