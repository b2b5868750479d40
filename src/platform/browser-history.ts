/** What lies behind the back button of a phone's browser. */
import { NavigationCancel, NavigationEnd, NavigationError, NavigationSkipped, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';

const ENDS = [NavigationEnd, NavigationSkipped, NavigationCancel, NavigationError];

/**
 * A screen's own way back is one more step in the browser's history, and one step before it lies the screen that was left.
 * This goes back to where that one was opened.
 */
export async function forgetLeftScreen(router: Router): Promise<void> {
  // Older browsers don't tell what lies in it.
  if (!('navigation' in globalThis)) return;
  const here = navigation.currentEntry;
  const opener = here && navigation.entries()[here.index - 2];
  if (!opener || address(opener) !== address(here)) return;
  // The router hears of the step later and follows it: a screen that is opened before would be left at once.
  const followed = firstValueFrom(router.events.pipe(filter(event => ENDS.some(end => event instanceof end))), {
    defaultValue: null,
  });
  try {
    await navigation.traverseTo(opener.key).finished;
  } catch {
    // The player is on to something else already.
    return;
  }
  await followed;
}

/** The router drops a "/" at the end of a path. */
function address({ url }: NavigationHistoryEntry): string {
  const { pathname, search } = new URL(url!);
  return pathname.replace(/\/$/, '') + search;
}
