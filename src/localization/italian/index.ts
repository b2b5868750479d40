/**
 * The Italian texts.
 *
 * Larkmoor Hills is "il paese": small, fond of gossip, with a straight face. It says "tu", and never a word
 * that tells whether a player is a man or a woman. What does not load "si è perso nella nebbia".
 *
 * Words that return: storia, chat, episodio, eco (gli echi), obiettivo, distintivo, reputazione, personaggio;
 * concorso (contest), sfida (challenge), proposta (what a player submits to either), traccia (its preset).
 * Ticket, Nutrition and Circuits stay as they are, in the plural, too. So do the names on the home screen:
 * Scrapbook ("lo Scrapbook"), Halloweek.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsItalian } from './account.ts';
import { alertsTextsItalian } from './alerts.ts';
import { appletsTextsItalian } from './applets.ts';
import { audioTextsItalian } from './audio.ts';
import { chatTextsItalian } from './chat.ts';
import { commonTextsItalian } from './common.ts';
import { communityTextsItalian } from './community.ts';
import { contestsTextsItalian } from './contests.ts';
import { homeTextsItalian } from './home.ts';
import { libraryTextsItalian } from './library.ts';
import { localizationTextsItalian } from './localization.ts';
import { minigamesTextsItalian } from './minigames.ts';
import { onboardingTextsItalian } from './onboarding.ts';
import { profileTextsItalian } from './profile.ts';
import { puzzlesTextsItalian } from './puzzles.ts';
import { shellTextsItalian } from './shell.ts';
import { socialsTextsItalian } from './socials.ts';
import { studioTextsItalian } from './studio.ts';

export const ITALIAN: Dictionary = {
  ...commonTextsItalian,
  ...shellTextsItalian,
  ...localizationTextsItalian,
  ...alertsTextsItalian,
  ...chatTextsItalian,
  ...homeTextsItalian,
  ...onboardingTextsItalian,
  ...libraryTextsItalian,
  ...accountTextsItalian,
  ...socialsTextsItalian,
  ...profileTextsItalian,
  ...audioTextsItalian,
  ...appletsTextsItalian,
  ...minigamesTextsItalian,
  ...studioTextsItalian,
  ...communityTextsItalian,
  ...contestsTextsItalian,
  ...puzzlesTextsItalian,
};
