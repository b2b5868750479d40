/*
 * Words the choice of language in Turkish; language_name stays “Türkçe”, since a language is
 * listed under its own name for those who speak it.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsTurkish: Record<keyof typeof localizationTexts, string> = {
  language: 'Dil',
  language_name: 'Türkçe',
  localization_missingLocalizations_b:
    'Aşağıdaki bölümlerin ve yankıların seçtiğin dildeki hâli henüz yok. Şimdilik özgün dilinde oynayabilirsin:',
  chooseLanguage: 'Dilini seç',
  chooseLanguage_info: 'Hangi dilde oynamak istersin?',
};
