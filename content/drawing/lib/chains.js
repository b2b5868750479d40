/** The merge game's chains: each thing is a little larger than the one before, and the last three have light around them. */
import { icons } from './icon.js';

export const FOLDER = 'content/media/merge/icons';

const TIERS = 10;
const SMALLEST = 0.84;

/** A table of ten things, the lowest first. */
export const chain = things =>
  icons(FOLDER, things, {
    place: tier => ({ size: SMALLEST + ((1 - SMALLEST) * tier) / (TIERS - 1), middle: [50, 52] }),
  });
