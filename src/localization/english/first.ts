/** What the first screen says, and whatever can go wrong on it. */
import { commonTexts } from './common.ts';
import { onboardingTexts } from './onboarding.ts';
import { shellTexts } from './shell.ts';

export const FIRST_TEXTS = {
  ...commonTexts,
  ...shellTexts,
  ...onboardingTexts,
};
