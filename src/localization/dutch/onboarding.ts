/*
 * Supplies the Dutch texts of the first steps: three slides, the question about measuring use, and
 * a few lines about the list of stories. English counts the same group among its FIRST_TEXTS,
 * while Dutch merges it with all its other groups into the one object DUTCH.
 */
import type { onboardingTexts } from '../english/onboarding.ts';

/**
 * The slide titles are in capitals in the text itself, so a new title needs them too. No text here
 * has a placeholder; putting a word in square or curly brackets in Dutch alone would make the spec
 * fail.
 */
export const onboardingTextsDutch: Record<keyof typeof onboardingTexts, string> = {
  onboarding_slide1_title: 'KIES JE EERSTE VERHAAL',
  onboarding_slide1_subtitle:
    'Welkom in Larkmoor Hills, een stadje vol verhalen. Kies er een uit en je bent onderweg. Aan een ander verhaal kun je altijd nog beginnen.',
  onboarding_slide1_footer:
    'Larkmoor Hills is fictie. De personages, organisaties en gebeurtenissen zijn verzonnen, en elke gelijkenis met bestaande personen, levend of dood, of met echte gebeurtenissen berust op toeval. In het spel zitten beelden, video’s, stemmen en muziek die met AI zijn gemaakt.',
  onboarding_slide2_title: 'JE TELEFOON GAAT',
  onboarding_slide2_subtitle: 'Lees wat ze je schrijven, kies wat je terugzegt en ontdek wie je kunt vertrouwen.',
  onboarding_slide2_footer: 'Elk antwoord verandert wat er daarna gebeurt.',
  onboarding_slide3_title: 'EN ER IS MEER',
  onboarding_slide3_subtitle: 'De verhalen zijn nog maar het begin. Ontdek wat Larkmoor Hills allemaal in huis heeft.',
  onboarding_button_continue: 'Verder',
  onboarding_button_start: 'Beginnen',
  onboarding_privacy_title: 'Help ons de app beter te maken',
  onboarding_privacy_subtitle: 'Jouw privacy doet ertoe',
  onboarding_privacy_text:
    'We zijn een klein, onafhankelijk team en doen ons best om je in Larkmoor Hills een mooie tijd te bezorgen. Als we mogen meten hoe je de app gebruikt, zien we wat jij belangrijk vindt en wat er beter kan. Zo steken we ons werk in de dingen waar jij van houdt.',
  spinoffs_showMore: 'Meer tonen',
  stories_unreachable: 'De verhalen zijn verdwaald in de mist. Controleer je verbinding en probeer het nog eens.',
  placeholder_viewMode_spinoffs: 'Er zijn nog geen spin-offs. Kom later nog eens langs.',
};
