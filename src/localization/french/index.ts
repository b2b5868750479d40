/**
 * The French texts.
 *
 * The town speaks like a neighbour who knows a little too much: short sentences, a dry smile, never an exclamation too
 * many. What does not load "s’est perdu dans la brume". It says "tu" and never guesses whether a player is a man or a
 * woman ("ton compte est connecté", "l’autre personne"), nor puts dots in the middle of words.
 *
 * Words that return: histoire, discussion (a chat), épisode, chapitre, écho, scène (also what one sends to a contest),
 * concours, défi, règles (its guidelines), réputation, succès, publication (a post), trouvaille (what the Scrapbook
 * holds), Atelier (the writer's desk). A tap is "touche". Names stay: Scrapbook, Halloweek, Re-Play, Tickets, Nutrition,
 * Circuits. The podcast's desk is "La Rédaction".
 *
 * Before ? ! ; : % and inside « » stands a narrow space that does not break (U+202F).
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsFrench } from './account.ts';
import { alertsTextsFrench } from './alerts.ts';
import { appletsTextsFrench } from './applets.ts';
import { audioTextsFrench } from './audio.ts';
import { chatTextsFrench } from './chat.ts';
import { commonTextsFrench } from './common.ts';
import { communityTextsFrench } from './community.ts';
import { contestsTextsFrench } from './contests.ts';
import { homeTextsFrench } from './home.ts';
import { libraryTextsFrench } from './library.ts';
import { localizationTextsFrench } from './localization.ts';
import { minigamesTextsFrench } from './minigames.ts';
import { onboardingTextsFrench } from './onboarding.ts';
import { profileTextsFrench } from './profile.ts';
import { puzzlesTextsFrench } from './puzzles.ts';
import { shellTextsFrench } from './shell.ts';
import { socialsTextsFrench } from './socials.ts';
import { studioTextsFrench } from './studio.ts';

export const FRENCH: Dictionary = {
  ...commonTextsFrench,
  ...shellTextsFrench,
  ...localizationTextsFrench,
  ...alertsTextsFrench,
  ...chatTextsFrench,
  ...homeTextsFrench,
  ...onboardingTextsFrench,
  ...libraryTextsFrench,
  ...accountTextsFrench,
  ...socialsTextsFrench,
  ...profileTextsFrench,
  ...audioTextsFrench,
  ...appletsTextsFrench,
  ...minigamesTextsFrench,
  ...studioTextsFrench,
  ...communityTextsFrench,
  ...contestsTextsFrench,
  ...puzzlesTextsFrench,
};
