/** The address under which others open a place in the game: `appLink('start?story=fog')`. */
import { Capacitor } from '@capacitor/core';
import { SETTINGS } from './settings';

export function appLink(place: string): string {
  // Inside the app, the page's own address means nothing to others.
  const base = Capacitor.isNativePlatform() ? `${SETTINGS.appAddress}/` : document.baseURI;
  return new URL(place, base).href;
}
