/*
 * Gives the Korean wording for choosing a language and for episodes still confined to their
 * original one, keyed like the English table.
 */
import type { localizationTexts } from '../english/localization.ts';

export const localizationTextsKorean: Record<keyof typeof localizationTexts, string> = {
  language: '언어',
  language_name: '한국어',
  localization_missingLocalizations_b:
    '아래 에피소드와 에코는 아직 선택한 언어로 나오지 않았어요. 지금은 원래 언어로만 플레이할 수 있어요:',
  chooseLanguage: '언어 선택',
  chooseLanguage_info: '어떤 언어로 플레이할지 골라 주세요.',
};
