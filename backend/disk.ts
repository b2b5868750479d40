/** Tells those who run the game when the disk with its data gets full: then players can save nothing more. */
import { statfsSync, type StatsFs } from 'node:fs';
import { statfs } from 'node:fs/promises';
import { LEAST_FREE_BYTES } from './limits.ts';
import { tell, tellError } from './log.ts';

/** Then the game has told where it answers. */
const LOOKS_FIRST_AFTER_MS = 1_000;
const LOOKS_EVERY_MS = 60_000;

/** `hear` is told how much room is left: now, and at each look. */
export function watchDisk(folder: string, hear: (freeBytes: number) => void): () => void {
  let lastTold = Infinity;
  hear(freeIn(statfsSync(folder)));
  const look = async () => {
    const free = freeIn(await statfs(folder));
    hear(free);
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

const freeIn = ({ bavail, bsize }: StatsFs) => bavail * bsize;
