/** What lies behind the back button of a phone's browser. */

/**
 * A screen's own way back is one more step in the browser's history, and one step before it lies the screen that was left.
 * This goes back to where that one was opened.
 */
export async function forgetLeftScreen(): Promise<void> {
  // Older browsers don't tell what lies in it.
  if (!('navigation' in globalThis)) return;
  const here = navigation.currentEntry;
  const opener = here && navigation.entries()[here.index - 2];
  if (!opener || address(opener) !== address(here)) return;
  // The player may be on to something else already.
  await navigation.traverseTo(opener.key).finished?.catch(() => {});
  // The router hears of it a moment later, and takes it for a way of its own if the next screen is opened before.
  await new Promise(resolve => setTimeout(resolve));
}

/** The router drops a "/" at the end of a path. */
function address({ url }: NavigationHistoryEntry): string {
  const { pathname, search } = new URL(url!);
  return pathname.replace(/\/$/, '') + search;
}
