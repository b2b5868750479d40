/*
 * French wording for picking a language, held to the English keys.
 */
import type { localizationTexts } from '../english/localization.ts';

/**
 * language_name names French in French; the missing-localizations text ends in a colon and needs
 * something after it.
 */
export const localizationTextsFrench: Record<keyof typeof localizationTexts, string> = {
  language: 'Langue',
  language_name: 'Français',
  localization_missingLocalizations_b:
    'Ces épisodes ou échos n’existent pas encore dans la langue choisie. Tu les joueras dans leur langue d’origine :',
  chooseLanguage: 'Choisis une langue',
  chooseLanguage_info: 'Dans quelle langue veux-tu jouer ?',
};
