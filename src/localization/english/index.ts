/** The texts that the app is born with: what every screen says until a dictionary is read. */
import { FIRST_TEXTS } from './first.ts';
import { FURTHER_TEXTS } from './further.ts';

export const ENGLISH = { ...FIRST_TEXTS, ...FURTHER_TEXTS };

export type Texts = Record<keyof typeof ENGLISH, string>;
export type TextKey = keyof Texts;
