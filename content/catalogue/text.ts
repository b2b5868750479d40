/** Words in English and German, side by side. The nine other languages read the English, unless it is translated. */
import { translationsOf, type Translated } from '../translations/read.ts';

export const LANGUAGES = ['EN', 'DE'] as const;
/** Those in which everything is written. */
export type Language = (typeof LANGUAGES)[number];
export type AnyLanguage = Language | Translated;
export type Text<L extends AnyLanguage = Language> = Readonly<Record<L, string>>;

export const text = (EN: string, DE = EN): Text => ({ EN, DE });

/** Words that may not be translated, in any language. */
export const inLanguage = (words: Text & Partial<Text<AnyLanguage>>, language: AnyLanguage): string =>
  words[language] ?? words.EN;

/** Words that `content/translations/` has in all languages, there under the name of this section. */
export const textsInAll =
  (section: string) =>
  (EN: string, DE = EN): Text<AnyLanguage> => ({ EN, DE, ...translationsOf(section, EN) });

export const textInAll = textsInAll('catalogue');
