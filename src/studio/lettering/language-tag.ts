/** For the `lang` of what authors have written. Whatever they have stored there, their story is shown. */
export const languageTag = (lang: unknown): string => (typeof lang === 'string' ? lang.toLowerCase() : '');
