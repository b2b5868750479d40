/*
 * Holds isEnglish against the game's own dictionaries: over nine tenths of the longer English
 * texts must be recognised, and texts of other languages must not be, unless they equal an English
 * one.
 */
import { DICTIONARIES } from '../localization/dictionaries';
import { isEnglish } from './english-texts';

it('knows English sentences, and takes no other language for one', () => {
  const { EN, ...others } = DICTIONARIES;
  const isSentence = (text: string) => text.split(' ').length > 4;
  const sentences = Object.values(EN).filter(isSentence);
  expect(sentences.filter(isEnglish).length / sentences.length).toBeGreaterThan(0.9);
  const english = new Set(Object.values(EN));
  const mistaken = Object.values(others).flatMap(texts =>
    Object.values(texts).filter(text => isEnglish(text) && !english.has(text)),
  );
  // Italians say so, too.
  expect(mistaken).toEqual(['On the road']);
});

it('knows the beginning of a chat, and a German who wants something', () => {
  expect(isEnglish('Memo 1. To: the summer help. Re: welcome. Welcome. O. Plum, Office of Wishes')).toBe(true);
  // "will" is one word of four and so reaches the 0.25 share, but it is a shared word; without one
  // that is English alone the answer is no.
  expect(isEnglish('Ich will nach Hause')).toBe(false);
});
