/** What all other screens say. It is read right behind the first one. */
import { accountTexts } from './account.ts';
import { appletsTexts } from './applets.ts';
import { audioTexts } from './audio.ts';
import { communityTexts } from './community.ts';
import { contestsTexts } from './contests.ts';
import { minigamesTexts } from './minigames.ts';
import { profileTexts } from './profile.ts';
import { socialsTexts } from './socials.ts';
import { studioTexts } from './studio.ts';

export const FURTHER_TEXTS = {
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
