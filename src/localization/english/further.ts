/** What all other screens say. It comes while the player reads the first one. */
import { accountTexts } from './account.ts';
import { alertsTexts } from './alerts.ts';
import { appletsTexts } from './applets.ts';
import { audioTexts } from './audio.ts';
import { chatTexts } from './chat.ts';
import { communityTexts } from './community.ts';
import { contestsTexts } from './contests.ts';
import { homeTexts } from './home.ts';
import { libraryTexts } from './library.ts';
import { localizationTexts } from './localization.ts';
import { minigamesTexts } from './minigames.ts';
import { profileTexts } from './profile.ts';
import { socialsTexts } from './socials.ts';
import { studioTexts } from './studio.ts';

/**
 * The groups share one flat set of keys: if two of them had the same key, the later spread would
 * silently win, so a new key must be unique across groups. The puzzle texts are neither here nor
 * in FIRST_TEXTS; dictionaries.ts adds them to EN.
 */
export const FURTHER_TEXTS = {
  ...localizationTexts,
  ...alertsTexts,
  ...chatTexts,
  ...homeTexts,
  ...libraryTexts,
  ...accountTexts,
  ...socialsTexts,
  ...profileTexts,
  ...audioTexts,
  ...appletsTexts,
  ...minigamesTexts,
  ...studioTexts,
  ...communityTexts,
  ...contestsTexts,
};
