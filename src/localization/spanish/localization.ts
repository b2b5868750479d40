/*
 * Words the choice of language in Spanish; language_name is the language's name in its own tongue,
 * and the notice on missing episodes ends in a colon to introduce them.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsSpanish: Record<keyof typeof localizationTexts, string> = {
  language: 'Idioma',
  language_name: 'Español',
  localization_missingLocalizations_b:
    'Estos episodios o ecos todavía no existen en el idioma elegido. De momento los seguirás jugando en su idioma original:',
  chooseLanguage: 'Elige un idioma',
  chooseLanguage_info: 'Elige el idioma en el que quieres jugar.',
};
