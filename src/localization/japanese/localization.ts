/*
 * Gives the Japanese wording for the choice of language and for episodes not yet translated, keyed
 * like the English table.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsJapanese: Record<keyof typeof localizationTexts, string> = {
  language: '言語',
  language_name: '日本語',
  localization_missingLocalizations_b:
    '次のエピソードとエコーは、選んだ言語ではまだ読めません。原語のままでお楽しみください：',
  chooseLanguage: '言語を選ぶ',
  chooseLanguage_info: 'どの言語で遊びますか？',
};
