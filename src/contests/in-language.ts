/** Contests and entries in the language of a screen. */
import type { Localized } from './records';

interface Told {
  t?: string;
  tloc?: Localized;
  d?: string;
  dloc?: Localized;
}

/** English stands in for a language that is missing, and the plain text for a record that was never translated. */
export function inLanguage<T extends Told>(record: T, language: string): T {
  const { t, tloc, d, dloc } = record;
  return { ...record, t: tloc ? textIn(tloc, language) : t, d: dloc ? textIn(dloc, language) : d };
}

const textIn = (texts: Localized, language: string) => texts[language] || texts['EN'] || '';
