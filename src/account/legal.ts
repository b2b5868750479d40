/** Where the pages about privacy and terms lie. They open outside the app. */
import { Capacitor } from '@capacitor/core';
import { SETTINGS } from '../platform/settings';

export function legalPage(page: 'privacy' | 'terms', lang: string): string {
  const base = Capacitor.isNativePlatform() ? `${SETTINGS.appAddress}/` : document.baseURI;
  return new URL(`assets/legal/${page}_${lang === 'DE' ? 'DE' : 'EN'}.html`, base).href;
}
