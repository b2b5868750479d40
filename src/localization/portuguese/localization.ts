/*
 * Portuguese wording for choosing a language; the text about missing episodes ends in a colon
 * because it leads into what is named after it.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsPortuguese: Record<keyof typeof localizationTexts, string> = {
  language: 'Idioma',
  language_name: 'Português',
  localization_missingLocalizations_b:
    'Estes episódios ou ecos ainda não existem no idioma escolhido. Por enquanto, você os joga no idioma original:',
  chooseLanguage: 'Escolha um idioma',
  chooseLanguage_info: 'Escolha o idioma em que você quer jogar.',
};
