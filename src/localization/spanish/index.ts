/**
 * The Spanish texts, from Spain, but in words that both sides of the ocean share wherever there are some: "teléfono",
 * never "móvil" or "celular".
 *
 * Larkmoor Hills is "el pueblo": it knows everything, says it in few words and keeps a straight face. It says "tú",
 * and nothing that tells whether a player is a man or a woman. What does not load "se ha perdido en la niebla".
 *
 * Words that return: historia, chat ("conversación" for what is said in it), episodio, eco, reputación, logro,
 * insignia, tema (a look), recorte (what the Scrapbook holds); concurso (contest), reto (challenge), propuesta (what a
 * player submits to either), normas (its guidelines).
 * Names stay: Scrapbook, Halloweek, Re-Play, Tickets, Nutrition, Circuits. The podcast's desk is "La Redacción".
 * Quotation marks are “these”. How the people of Kestrine talk stands in `content/translations/ES.txt`.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsSpanish } from './account.ts';
import { alertsTextsSpanish } from './alerts.ts';
import { appletsTextsSpanish } from './applets.ts';
import { audioTextsSpanish } from './audio.ts';
import { chatTextsSpanish } from './chat.ts';
import { commonTextsSpanish } from './common.ts';
import { communityTextsSpanish } from './community.ts';
import { contestsTextsSpanish } from './contests.ts';
import { homeTextsSpanish } from './home.ts';
import { libraryTextsSpanish } from './library.ts';
import { localizationTextsSpanish } from './localization.ts';
import { minigamesTextsSpanish } from './minigames.ts';
import { onboardingTextsSpanish } from './onboarding.ts';
import { profileTextsSpanish } from './profile.ts';
import { puzzlesTextsSpanish } from './puzzles.ts';
import { shellTextsSpanish } from './shell.ts';
import { socialsTextsSpanish } from './socials.ts';
import { studioTextsSpanish } from './studio.ts';

export const SPANISH: Dictionary = {
  ...commonTextsSpanish,
  ...shellTextsSpanish,
  ...localizationTextsSpanish,
  ...alertsTextsSpanish,
  ...chatTextsSpanish,
  ...homeTextsSpanish,
  ...onboardingTextsSpanish,
  ...libraryTextsSpanish,
  ...accountTextsSpanish,
  ...socialsTextsSpanish,
  ...profileTextsSpanish,
  ...audioTextsSpanish,
  ...appletsTextsSpanish,
  ...minigamesTextsSpanish,
  ...studioTextsSpanish,
  ...communityTextsSpanish,
  ...contestsTextsSpanish,
  ...puzzlesTextsSpanish,
};
