/** The texts that the app is born with: what every screen says until a dictionary is read. */
import { accountTexts } from './account.ts';
import { alertsTexts } from './alerts.ts';
import { appletsTexts } from './applets.ts';
import { audioTexts } from './audio.ts';
import { chatTexts } from './chat.ts';
import { commonTexts } from './common.ts';
import { communityTexts } from './community.ts';
import { contestsTexts } from './contests.ts';
import { homeTexts } from './home.ts';
import { libraryTexts } from './library.ts';
import { localizationTexts } from './localization.ts';
import { minigamesTexts } from './minigames.ts';
import { profileTexts } from './profile.ts';
import { shellTexts } from './shell.ts';
import { socialsTexts } from './socials.ts';
import { studioTexts } from './studio.ts';

export const ENGLISH = {
  ...commonTexts,
  ...shellTexts,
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

export type Texts = Record<keyof typeof ENGLISH, string>;
export type TextKey = keyof Texts;
