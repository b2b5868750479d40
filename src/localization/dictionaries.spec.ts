/*
 * Holds each dictionary against the English one and fails with the key, the English text and the
 * translation of every mismatch.
 */
import { expect, it } from 'vitest';
import { DICTIONARIES } from './dictionaries';

const PLACEHOLDER = /\[\w+\]|\{\{?\w+\}?\}/g;
/**
 * Sorted and without repeats, so a translation may reorder or repeat its placeholders.
 */
const placeholdersOf = (text: string) => [...new Set(text.match(PLACEHOLDER))].sort();

it.each(Object.keys(DICTIONARIES))('%s has every text, with its placeholders', language => {
  const texts: Readonly<Record<string, string>> = DICTIONARIES[language];
  const wrong = Object.entries<string>(DICTIONARIES['EN']).filter(
    ([key, english]) =>
      (english && !texts[key]?.trim()) || `${placeholdersOf(texts[key] ?? '')}` !== `${placeholdersOf(english)}`,
  );
  expect(wrong.map(([key, english]) => [key, english, texts[key]])).toEqual([]);
});
