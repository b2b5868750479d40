/** Tells those who run the game when the disk with its data gets full: then players can save nothing more. */
import { statfs } from 'node:fs/promises';
import { LEAST_FREE_BYTES } from './limits.ts';
import { tell, tellError } from './log.ts';

/** Then the game has told where it answers. */
const LOOKS_FIRST_AFTER_MS = 1_000;
const LOOKS_EVERY_MS = 60_000;

export function watchDisk(folder: string): () => void {
  let lastTold = Infinity;
  const look = async () => {
    const { bavail, bsize } = await statfs(folder);
    const free = bavail * bsize;
    if (free > LEAST_FREE_BYTES) lastTold = Infinity;
    // Said once, and again when half of it is gone.
    if (free > Math.min(LEAST_FREE_BYTES, lastTold / 2) || lastTold === 0) return;
    lastTold = free;
    tell(`The disk gets full: ${Math.floor(free / 1e6)} MB are left for what players write, in ${folder}.`);
  };
  const lookQuietly = () => void look().catch(error => tellError(error));
  const first = setTimeout(lookQuietly, LOOKS_FIRST_AFTER_MS);
  const timer = setInterval(lookQuietly, LOOKS_EVERY_MS);
  return () => {
    clearTimeout(first);
    clearInterval(timer);
  };
}
