/*
 * Dutch texts about choosing a language; language_name is the language's own name for itself, and
 * localization_missingLocalizations_b ends in a colon to lead into what follows.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsDutch: Record<keyof typeof localizationTexts, string> = {
  language: 'Taal',
  language_name: 'Nederlands',
  localization_missingLocalizations_b:
    'Deze afleveringen of echo’s zijn er nog niet in de taal die je hebt gekozen. Je speelt ze voorlopig in de oorspronkelijke taal:',
  chooseLanguage: 'Kies een taal',
  chooseLanguage_info: 'Kies de taal waarin je wilt spelen.',
};
