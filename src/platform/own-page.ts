/** Where the pages of the game's own web site lie. They open outside the app. */
import { Capacitor } from '@capacitor/core';
import { SETTINGS } from './settings';

/** `ownPage('legal/privacy', lang)` */
export function ownPage(name: string, lang: string): string {
  const base = Capacitor.isNativePlatform() ? `${SETTINGS.appAddress}/` : document.baseURI;
  return new URL(`assets/${name}_${lang === 'DE' ? 'DE' : 'EN'}.html`, base).href;
}
