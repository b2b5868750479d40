/*
 * Polish wording for choosing a language; language_name gives the language's own name for itself,
 * "Polski", as the list in LANGUAGES does.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsPolish: Record<keyof typeof localizationTexts, string> = {
  language: 'Język',
  language_name: 'Polski',
  localization_missingLocalizations_b:
    'Tych odcinków i ech nie ma jeszcze w wybranym języku. Na razie można je poznać tylko w oryginale:',
  chooseLanguage: 'Wybierz język',
  chooseLanguage_info: 'W jakim języku chcesz grać?',
};
