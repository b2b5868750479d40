/**
 * The Portuguese texts, in Brazilian usage that Portugal understands: "você", "celular", "tela", but "apagar" and
 * "guardar" rather than words that only one side of the sea knows.
 *
 * The town speaks like a neighbour at the window: warm, in short sentences, with a wink. What does not load is lost "na
 * neblina". It never guesses whether a player is a man or a woman ("boas-vindas", "você entrou na sua conta").
 *
 * Words that return: história, chat (and conversa for what is said in it), capítulo, episódio, cena, eco, reputação,
 * recorte (what the Scrapbook holds), concurso, desafio, participação (an entry), regras (the guidelines), conquista.
 * Names stay: Scrapbook, Halloweek, Re-Play, Tickets, Nutrition, Circuits. The minigames: Decifrar, Objetos ocultos,
 * Mural de pistas, Lampejo, Lembranças, De memória, Quebra-cofre.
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
