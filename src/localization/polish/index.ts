/**
 * The Polish texts.
 *
 * Voice: a small town that says “ty” (in small letters), speaks softly and knows more than it lets on. Short, warm,
 * a little wry; “żeby” and not “aby”, no offices, hardly ever a “proszę”. What does not load “zaginęło we mgle”.
 *
 * Nobody is called he or she: present tense and imperative in place of “zrobiłeś” and “zrobiłaś”, of people in stories
 * too, since a name comes without its gender (“[name] przesyła zdjęcie”). Names stand where they need no ending.
 *
 * Numbers: words that are right behind every number (“Odcinki: [n]”, “12 odc.”, “3 na półce”).
 *
 * Words that return: historia, czat, rozmowa (a conversation), wiadomość, post, komentarz, odcinek, rozdział, scena,
 * echo, wybór, zakończenie, reputacja, ranga, osiągnięcie, odznaka, album (the scrapbook; a record is a płyta),
 * konkurs, wyzwanie, praca (an entry), zasady, regulamin, postępy. The currencies are names without endings: Tickets,
 * Nutrition, Circuits.
 * People and places keep their names, but the lake is the Długa Woda. How each person in the stories sounds stands at the
 * head of `content/translations/PL.txt`.
 * Applets: Profil, Ustawienia, Pomoc, Motywy, Zdjęcia, Radio, Muzyka, Audiobooki, Ukryte rzeczy, Tablica śledcza,
 * Deszyfracja, Ramówka, Historie, Osiągnięcia, Album, Konto, Konkursy, Pogoda; Halloweek keeps its name.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsPolish } from './account.ts';
import { alertsTextsPolish } from './alerts.ts';
import { appletsTextsPolish } from './applets.ts';
import { audioTextsPolish } from './audio.ts';
import { chatTextsPolish } from './chat.ts';
import { commonTextsPolish } from './common.ts';
import { communityTextsPolish } from './community.ts';
import { contestsTextsPolish } from './contests.ts';
import { homeTextsPolish } from './home.ts';
import { libraryTextsPolish } from './library.ts';
import { localizationTextsPolish } from './localization.ts';
import { minigamesTextsPolish } from './minigames.ts';
import { onboardingTextsPolish } from './onboarding.ts';
import { profileTextsPolish } from './profile.ts';
import { puzzlesTextsPolish } from './puzzles.ts';
import { shellTextsPolish } from './shell.ts';
import { socialsTextsPolish } from './socials.ts';
import { studioTextsPolish } from './studio.ts';

export const POLISH: Dictionary = {
  ...commonTextsPolish,
  ...shellTextsPolish,
  ...localizationTextsPolish,
  ...alertsTextsPolish,
  ...chatTextsPolish,
  ...homeTextsPolish,
  ...onboardingTextsPolish,
  ...libraryTextsPolish,
  ...accountTextsPolish,
  ...socialsTextsPolish,
  ...profileTextsPolish,
  ...audioTextsPolish,
  ...appletsTextsPolish,
  ...minigamesTextsPolish,
  ...studioTextsPolish,
  ...communityTextsPolish,
  ...contestsTextsPolish,
  ...puzzlesTextsPolish,
};
