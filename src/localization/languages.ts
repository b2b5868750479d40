/** The languages that the game speaks, and where the backend keeps their content. */
export interface LanguageInfo {
  code: string;
  name: string;
  englishName: string;
}

export const LANGUAGES: readonly LanguageInfo[] = [
  { code: 'EN', name: 'English', englishName: 'English' },
  { code: 'DE', name: 'Deutsch', englishName: 'German' },
  { code: 'FR', name: 'Français', englishName: 'French' },
  { code: 'ES', name: 'Español', englishName: 'Spanish' },
  { code: 'PT', name: 'Português', englishName: 'Portuguese' },
  { code: 'IT', name: 'Italiano', englishName: 'Italian' },
  { code: 'NL', name: 'Nederlands', englishName: 'Dutch' },
  { code: 'PL', name: 'Polski', englishName: 'Polish' },
  { code: 'TR', name: 'Türkçe', englishName: 'Turkish' },
  { code: 'JA', name: '日本語', englishName: 'Japanese' },
  { code: 'KO', name: '한국어', englishName: 'Korean' },
];

/** In the order in which previews go through them. */
export const MAJOR_LANG_CODES: readonly string[] = LANGUAGES.map(({ code }) => code).sort();

/** Stories with episodes of their own in a language whose other stories are read in English. */
export const EXTRA_STORY_LANGS: Readonly<Record<string, readonly string[]>> = { NL: ['ha1', 'ha2', 'ha3', 'ha4'] };

export function isLanguage(code: string): boolean {
  return LANGUAGES.some(language => language.code === code);
}

interface ContentCollections {
  contacts: string;
  echoes: string;
  echoesInfo: string;
  episodes: string;
  meta: string;
}

/** German content lies in the collections without suffix; Dutch reads the English episodes. */
export function collectionsOf(code: string): ContentCollections {
  const suffix = code === 'DE' ? '' : `_${code}`;
  return {
    contacts: `contacts${suffix}`,
    echoes: `echoes${suffix}`,
    echoesInfo: `echoesInfo${suffix}`,
    episodes: code === 'NL' ? 'episodes_EN' : `episodes${suffix}`,
    meta: `meta${suffix}`,
  };
}
