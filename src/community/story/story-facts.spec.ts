/*
 * Checks which language a story is shown in and which facts remain when its fields are missing or
 * odd. Plain objects go straight into the functions, so no page is needed.
 */
import { ENGLISH } from '../../localization/english';
import { descriptionOf, factsOf, readingLanguage } from './story-facts';

it('speaks the language of its reader, or else its own', () => {
  // Case, the repeated German code and the empty one must not count: DE, EN and FR remain, hence
  // "+2". FR has an entry in loc but no text there, so its reader gets the trimmed d.
  const story = { lang: 'de', langs: ['en', 'DE', 'fr', ''], d: ' Nebel ', loc: { EN: { d: 'Fog' }, FR: {} }, l: true };
  const told = (language: string) => [
    readingLanguage(story, language),
    factsOf(story, language, ENGLISH)[1].value,
    descriptionOf(story, language),
  ];
  expect([told('EN'), told('FR'), told('IT')]).toEqual([
    ['EN', 'EN +2', 'Fog'],
    ['FR', 'FR +2', 'Nebel'],
    ['DE', 'DE +2', 'Nebel'],
  ]);
});

it('tells on its poster what is known', () => {
  // Months count from zero, so 10 is November.
  const at = new Date(2023, 10, 14, 12).getTime();
  const told = (story: Parameters<typeof factsOf>[0]) =>
    factsOf(story, 'EN', ENGLISH).map(({ label, value }) => `${label}: ${value}`);
  expect(told({ len: 'endless', msgc: 250, lang: 'en', uat: at, crat: 5, l: true })).toEqual([
    ...['Length: Short', 'Language: EN', 'Updated: Nov 14, 2023'],
  ]);
  // The same moment in seconds, about 1.7e9, lies below the limit of 1e12 and must give the same
  // day. Without a language that fact is dropped, and a missing l counts as offline.
  expect(told({ uat: at / 1_000 })).toEqual(['Length: Very short', 'Updated: Nov 14, 2023', 'Status: Offline']);
});
