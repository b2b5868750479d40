/** For a page whose code does not come while it starts: it starts again as soon as the game answers. */
import { isReachable } from '../shell/missing-code';

const LOOKS_EACH_MS = 3_000;

export async function startAgain(address: string): Promise<void> {
  // The router is about to put "/" in its place. Whoever reloads the page meanwhile means this one.
  setTimeout(() => history.replaceState(null, '', address));
  // The launch picture also lies behind the cover, and without a cover nothing takes it away.
  document.getElementById('boot-splash')?.remove();
  document.documentElement.classList.add('booting');
  do await new Promise(resolve => setTimeout(resolve, LOOKS_EACH_MS));
  while (!(await isReachable()));
  location.assign(address);
}
