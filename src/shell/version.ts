/** Which version of the game this is. */
import { version } from '../../package.json';

export const VERSION = version;

const [major, minor, patch] = VERSION.split('.').map(Number);

/** 110020 for 11.0.20: content names the lowest version that can play it so. */
export const VERSION_CODE = major * 10_000 + minor * 100 + patch;
