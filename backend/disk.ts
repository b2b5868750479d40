/** Tells those who run the game when the disk with its data gets full: then players can save nothing more. */
import { statfs } from 'node:fs/promises';
import { LEAST_FREE_BYTES } from './limits.ts';

const LOOKS_EVERY_MS = 60_000;
/** Said once, and again when so much less is left. */
const SAID_AGAIN_BELOW = 0.5;

export function watchDisk(folder: string): () => void {
  let said = LEAST_FREE_BYTES / SAID_AGAIN_BELOW;
  const look = async () => {
    const { bavail, bsize } = await statfs(folder);
    const free = bavail * bsize;
    if (free > LEAST_FREE_BYTES) said = LEAST_FREE_BYTES / SAID_AGAIN_BELOW;
    if (free > said * SAID_AGAIN_BELOW || said === 0) return;
    said = free;
    console.error(`The disk gets full: ${Math.floor(free / 1e6)} MB are left for what players write, in ${folder}.`);
  };
  const lookQuietly = () => void look().catch(error => console.error(error));
  lookQuietly();
  const timer = setInterval(lookQuietly, LOOKS_EVERY_MS);
  timer.unref();
  return () => clearInterval(timer);
}
