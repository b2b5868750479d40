/**
 * The Turkish texts.
 *
 * The town says "sen", as neighbours do, and never "siz" or "lütfen". It speaks in short, warm sentences with a saying at
 * hand ("sabah ola, hayrola"), and lets slip that it knows more. What does not load "sisin içinde kayboldu".
 *
 * Words that return: hikâye, sohbet, bölüm (chapter and episode alike; a part of a podcast is a "kısım"), sahne, yankı
 * (echo), seçim, itibar and unvan, başarım, rozet, anı defteri and its parça, yarışma and the eser one sends there,
 * meydan okuma (challenge), gönderi, yorum, seviye, hedef (par), ilerleme, bakiye.
 * The lake is Uzunsu, its feast Fener Gecesi, and the lamp across the water a "fener".
 * Applets: Profil, Ayarlar, Destek, Temalar, Fotoğraflar, Radyo, Hikâyeler, Başarımlar, Anı defteri, Hesap, Yarışmalar,
 * Hava durumu; the podcast's desk is "Masa". Halloweek keeps its name, and so do Tickets, Nutrition and Circuits.
 *
 * Endings follow the sound of a word, so none is hung on a placeholder. Larkmoor Hills sounds like "hilz": Hills’de.
 */
import type { Dictionary } from '../dictionaries.ts';
import { accountTextsTurkish } from './account.ts';
import { alertsTextsTurkish } from './alerts.ts';
import { appletsTextsTurkish } from './applets.ts';
import { audioTextsTurkish } from './audio.ts';
import { chatTextsTurkish } from './chat.ts';
import { commonTextsTurkish } from './common.ts';
import { communityTextsTurkish } from './community.ts';
import { contestsTextsTurkish } from './contests.ts';
import { homeTextsTurkish } from './home.ts';
import { libraryTextsTurkish } from './library.ts';
import { localizationTextsTurkish } from './localization.ts';
import { minigamesTextsTurkish } from './minigames.ts';
import { onboardingTextsTurkish } from './onboarding.ts';
import { profileTextsTurkish } from './profile.ts';
import { puzzlesTextsTurkish } from './puzzles.ts';
import { shellTextsTurkish } from './shell.ts';
import { socialsTextsTurkish } from './socials.ts';
import { studioTextsTurkish } from './studio.ts';

export const TURKISH: Dictionary = {
  ...commonTextsTurkish,
  ...shellTextsTurkish,
  ...localizationTextsTurkish,
  ...alertsTextsTurkish,
  ...chatTextsTurkish,
  ...homeTextsTurkish,
  ...onboardingTextsTurkish,
  ...libraryTextsTurkish,
  ...accountTextsTurkish,
  ...socialsTextsTurkish,
  ...profileTextsTurkish,
  ...audioTextsTurkish,
  ...appletsTextsTurkish,
  ...minigamesTextsTurkish,
  ...studioTextsTurkish,
  ...communityTextsTurkish,
  ...contestsTextsTurkish,
  ...puzzlesTextsTurkish,
};
