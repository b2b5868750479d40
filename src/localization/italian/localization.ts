/*
 * Gives the Italian wording for choosing a language and for episodes or echoes not yet available
 * in it, with keys checked against the English table.
 */
import type { localizationTexts } from '../english/localization.ts';

/**
 * The language names itself in its own words here, and the missing-episodes text ends in a colon
 * because a list follows it.
 */
export const localizationTextsItalian: Record<keyof typeof localizationTexts, string> = {
  language: 'Lingua',
  language_name: 'Italiano',
  localization_missingLocalizations_b:
    'Questi episodi o echi non ci sono ancora nella lingua che hai scelto. Li trovi solo nella versione originale:',
  chooseLanguage: 'Scegli la lingua',
  chooseLanguage_info: 'Scegli la lingua in cui vuoi giocare.',
};
