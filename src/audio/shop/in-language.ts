/** Reads what a shop has in the player's language, else in English. Null when it cannot be had; the console tells why. */
const ENGLISH = 'EN';

export function inLanguageOf(shop: string) {
  return async <T>(lang: string, what: string, read: (lang: string) => Promise<T | null>): Promise<T | null> => {
    try {
      const found = (await read(lang)) ?? (lang === ENGLISH ? null : await read(ENGLISH));
      if (!found) console.warn(`[${shop}] ${what} not found`);
      return found;
    } catch (error) {
      console.warn(`[${shop}] ${what} fetch failed`, error);
      return null;
    }
  };
}
