/** What the first screens, the chat and every alert say. */
import { alertsTexts } from './alerts.ts';
import { chatTexts } from './chat.ts';
import { commonTexts } from './common.ts';
import { homeTexts } from './home.ts';
import { libraryTexts } from './library.ts';
import { localizationTexts } from './localization.ts';
import { shellTexts } from './shell.ts';

export const FIRST_TEXTS = {
  ...commonTexts,
  ...shellTexts,
  ...localizationTexts,
  ...alertsTexts,
  ...chatTexts,
  ...homeTexts,
  ...libraryTexts,
};
