/**
 * The Dutch texts.
 *
 * Voice: a small town that says "je", puts the kettle on and lets slip more than it meant to. Short, dry, warm; no
 * "u", and hardly ever a "please". What does not load "is verdwaald in de mist".
 *
 * Words that return: verhaal, chat, gesprek, bericht (a message), post (in the network), reactie, aflevering,
 * hoofdstuk, scène, echo, keuze, reputatie, prestatie, plakboek with its plaksels, wedstrijd, uitdaging, inzending,
 * vrijspelen, toestel, voortgang. The currencies are names: Tickets, Nutrition, Circuits.
 * Applets: Profiel, Instellingen, Support, Thema’s, Foto’s, Radio, Zoekplaatje, Ontcijferen, Verhalen, Prestaties,
 * Plakboek, Account, Wedstrijden, Weer; Halloweek keeps its name.
 *
 * A thing of common gender is "hij" or "die", as people say it.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsDutch } from './account.ts';
import { alertsTextsDutch } from './alerts.ts';
import { appletsTextsDutch } from './applets.ts';
import { audioTextsDutch } from './audio.ts';
import { chatTextsDutch } from './chat.ts';
import { commonTextsDutch } from './common.ts';
import { communityTextsDutch } from './community.ts';
import { contestsTextsDutch } from './contests.ts';
import { homeTextsDutch } from './home.ts';
import { libraryTextsDutch } from './library.ts';
import { localizationTextsDutch } from './localization.ts';
import { minigamesTextsDutch } from './minigames.ts';
import { onboardingTextsDutch } from './onboarding.ts';
import { profileTextsDutch } from './profile.ts';
import { puzzlesTextsDutch } from './puzzles.ts';
import { shellTextsDutch } from './shell.ts';
import { socialsTextsDutch } from './socials.ts';
import { studioTextsDutch } from './studio.ts';

export const DUTCH: Dictionary = {
  ...commonTextsDutch,
  ...shellTextsDutch,
  ...localizationTextsDutch,
  ...alertsTextsDutch,
  ...chatTextsDutch,
  ...homeTextsDutch,
  ...onboardingTextsDutch,
  ...libraryTextsDutch,
  ...accountTextsDutch,
  ...socialsTextsDutch,
  ...profileTextsDutch,
  ...audioTextsDutch,
  ...appletsTextsDutch,
  ...minigamesTextsDutch,
  ...studioTextsDutch,
  ...communityTextsDutch,
  ...contestsTextsDutch,
  ...puzzlesTextsDutch,
};
