/** Words in the languages that are written here; the others read the English ones. */
export const LANGUAGES = ['EN', 'DE'] as const;
export type Language = (typeof LANGUAGES)[number];
export type Text = Readonly<Record<Language, string>>;

export const text = (EN: string, DE = EN): Text => ({ EN, DE });
