/** Every language that has all texts. */
import { DUTCH } from './dutch/index.ts';
import { ENGLISH, type Texts } from './english/index.ts';
import { puzzlesTexts } from './english/puzzles.ts';
import { FRENCH } from './french/index.ts';
import { GERMAN } from './german/index.ts';
import { ITALIAN } from './italian/index.ts';
import { JAPANESE } from './japanese/index.ts';
import { KOREAN } from './korean/index.ts';
import { POLISH } from './polish/index.ts';
import { PORTUGUESE } from './portuguese/index.ts';
import { SPANISH } from './spanish/index.ts';
import { TURKISH } from './turkish/index.ts';

/** With those that the puzzles alone need. */
export type Dictionary = Texts & Record<keyof typeof puzzlesTexts, string>;

/**
 * EN is put together here because the English puzzle texts are kept apart; each other language
 * must bring its own to satisfy Dictionary. A text missing there fails to compile, but the
 * record's keys are plain strings, so an unlisted code such as 'XX' gives undefined at run time.
 */
export const DICTIONARIES: Readonly<Record<string, Dictionary>> = {
  EN: { ...ENGLISH, ...puzzlesTexts },
  DE: GERMAN,
  FR: FRENCH,
  ES: SPANISH,
  PT: PORTUGUESE,
  IT: ITALIAN,
  NL: DUTCH,
  PL: POLISH,
  TR: TURKISH,
  JA: JAPANESE,
  KO: KOREAN,
};
