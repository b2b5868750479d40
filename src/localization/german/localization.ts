/*
 * German wording for picking a language, held to the English keys.
 */
import type { localizationTexts } from '../english/localization.ts';

/**
 * language_name names German in German, and the missing-localizations text ends in a colon,
 * leading into what comes after it.
 */
export const localizationTextsGerman: Record<keyof typeof localizationTexts, string> = {
  language: 'Sprache',
  language_name: 'Deutsch',
  localization_missingLocalizations_b:
    'Diese Folgen oder Echos gibt es in der gewählten Sprache noch nicht. Du spielst sie weiter in der Originalsprache:',
  chooseLanguage: 'Sprache wählen',
  chooseLanguage_info: 'Wähle die Sprache, in der du spielen möchtest.',
};
