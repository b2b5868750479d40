/** Kestrine, the town's posts and the library's shelf are there in all languages, and for the texts as they now are. */
import { expect, it } from 'vitest';
import { withPlayerName } from '../../src/engine/message-texts';
import { shippedDocuments } from '../compile.ts';
import { TRANSLATIONS, translations, wanted } from './read.ts';

const placeholdersOf = (text: string) => text.match(/\[\w+\]/g)?.toSorted();

it.each(TRANSLATIONS)('%s has every text with its placeholders, and none that is gone', language => {
  shippedDocuments();
  for (const [section, texts] of wanted) {
    const known = translations.get(language)?.get(section) ?? new Map<string, string>();
    expect([...known.keys()].toSorted(), section).toEqual([...texts].toSorted());
    for (const [english, text] of known) expect(placeholdersOf(text), english).toEqual(placeholdersOf(english));
    // Who keeps their name to themselves is spoken to without one.
    for (const text of known.values()) expect(withPlayerName(text, 'none')).not.toMatch(/[¡¿]\s*[!?]/);
  }
});
