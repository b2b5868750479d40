/** What is said about languages. */
export const localizationTexts = {
  language: 'Language',
  language_name: 'English',
  localization_missingLocalizations_b:
    'The below episodes or echoes are not available in the chosen language yet. Only the original language version is available for:',
  chooseLanguage: 'Choose a language',
  chooseLanguage_info: 'Choose the language in which you want to play.',
};
