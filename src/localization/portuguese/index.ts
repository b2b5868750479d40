/**
 * The Portuguese texts, in Brazilian usage that Portugal understands: "você", "celular" and "tela", but "apagar" and
 * "guardar" where each side of the ocean has a word of its own.
 *
 * The town speaks like a neighbour at the window: warm, in short sentences, with a wink. What does not load is lost "na
 * neblina". It never guesses whether a player is a man or a woman ("boas-vindas", "você entrou na sua conta").
 *
 * Words that return: história, chat ("conversa" for what is said in it), capítulo, episódio, eco, reputação, concurso,
 * desafio, cena (also the entry of a contest), regras (its guidelines), conquista, recorte (what the Scrapbook holds).
 * Names stay: Scrapbook, Halloweek, Re-Play, Tickets, Nutrition, Circuits. The podcast's desk is "A Redação".
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsPortuguese } from './account.ts';
import { alertsTextsPortuguese } from './alerts.ts';
import { appletsTextsPortuguese } from './applets.ts';
import { audioTextsPortuguese } from './audio.ts';
import { chatTextsPortuguese } from './chat.ts';
import { commonTextsPortuguese } from './common.ts';
import { communityTextsPortuguese } from './community.ts';
import { contestsTextsPortuguese } from './contests.ts';
import { homeTextsPortuguese } from './home.ts';
import { libraryTextsPortuguese } from './library.ts';
import { localizationTextsPortuguese } from './localization.ts';
import { minigamesTextsPortuguese } from './minigames.ts';
import { onboardingTextsPortuguese } from './onboarding.ts';
import { profileTextsPortuguese } from './profile.ts';
import { puzzlesTextsPortuguese } from './puzzles.ts';
import { shellTextsPortuguese } from './shell.ts';
import { socialsTextsPortuguese } from './socials.ts';
import { studioTextsPortuguese } from './studio.ts';

export const PORTUGUESE: Dictionary = {
  ...commonTextsPortuguese,
  ...shellTextsPortuguese,
  ...localizationTextsPortuguese,
  ...alertsTextsPortuguese,
  ...chatTextsPortuguese,
  ...homeTextsPortuguese,
  ...onboardingTextsPortuguese,
  ...libraryTextsPortuguese,
  ...accountTextsPortuguese,
  ...socialsTextsPortuguese,
  ...profileTextsPortuguese,
  ...audioTextsPortuguese,
  ...appletsTextsPortuguese,
  ...minigamesTextsPortuguese,
  ...studioTextsPortuguese,
  ...communityTextsPortuguese,
  ...contestsTextsPortuguese,
  ...puzzlesTextsPortuguese,
};
