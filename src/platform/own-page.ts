/** Where the pages of the game's own web site lie. They open outside the app. */
import { appLink } from './app-link';

/** `ownPage('legal/privacy', lang)` */
export const ownPage = (name: string, lang: string): string =>
  appLink(`assets/${name}_${lang === 'DE' ? 'DE' : 'EN'}.html`);
