/** The address under which others open a story of the catalogue. */
import { Capacitor } from '@capacitor/core';
import { SETTINGS } from '../../platform/settings';

export function storyLink(contentId: string): string {
  // Inside the app, the page's own address means nothing to others.
  const base = Capacitor.isNativePlatform() ? SETTINGS.appAddress : document.baseURI;
  return new URL(`start?story=${encodeURIComponent(contentId)}`, base).href;
}
