/** The German texts. Every English key has its German one, or this does not compile. */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsGerman } from './account.ts';
import { alertsTextsGerman } from './alerts.ts';
import { appletsTextsGerman } from './applets.ts';
import { audioTextsGerman } from './audio.ts';
import { chatTextsGerman } from './chat.ts';
import { commonTextsGerman } from './common.ts';
import { communityTextsGerman } from './community.ts';
import { contestsTextsGerman } from './contests.ts';
import { homeTextsGerman } from './home.ts';
import { libraryTextsGerman } from './library.ts';
import { localizationTextsGerman } from './localization.ts';
import { minigamesTextsGerman } from './minigames.ts';
import { onboardingTextsGerman } from './onboarding.ts';
import { profileTextsGerman } from './profile.ts';
import { puzzlesTextsGerman } from './puzzles.ts';
import { shellTextsGerman } from './shell.ts';
import { socialsTextsGerman } from './socials.ts';
import { studioTextsGerman } from './studio.ts';

/**
 * Merges the German tables into one flat object, once, when the module loads. Later spreads win:
 * if a key stood in both the common and the puzzles table, the puzzles text would replace the
 * other without a compile error. As long as no key is shared, the order has no effect. Extra keys
 * that arrive by spread are not reported here either; that check happens in the tables, through
 * their own Record types. A new table needs its import and its spread.
 */
export const GERMAN: Dictionary = {
  ...commonTextsGerman,
  ...shellTextsGerman,
  ...localizationTextsGerman,
  ...alertsTextsGerman,
  ...chatTextsGerman,
  ...homeTextsGerman,
  ...onboardingTextsGerman,
  ...libraryTextsGerman,
  ...accountTextsGerman,
  ...socialsTextsGerman,
  ...profileTextsGerman,
  ...audioTextsGerman,
  ...appletsTextsGerman,
  ...minigamesTextsGerman,
  ...studioTextsGerman,
  ...communityTextsGerman,
  ...contestsTextsGerman,
  ...puzzlesTextsGerman,
};
