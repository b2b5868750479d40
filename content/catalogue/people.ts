/** Who writes in the stories, and how each is called. */
import type { Catalogue } from './index.ts';
import { textInAll as text, type AnyLanguage, type Text } from './text.ts';

/** The other player in a story for two, who brings name and picture along. */
export const PARTNER = 'partner';

/** Everyone who writes, by contact id. The portrait is `contacts/<id>.jpg`. */
export const people: Readonly<Record<string, Text<AnyLanguage>>> = {
  user: text('You', 'Du'),
  [PARTNER]: text('[partnername]'),

  tobin: text('Tobin'),
  ilka: text('Ilka'),
  hesper: text('Hesper Quill'),
  brandt: text('Sergeant Brandt'),
  corvin: text('Corvin Thale'),
  mara: text('Mara'),
  bellwether: text('Bellwether'),
  ownnumber: text('Your number', 'Deine Nummer'),

  ottilie: text('Ottilie Plum'),
  thewell: text('The Well', 'Der Brunnen'),
  bram: text('Bram'),

  aldous: text('Mrs Aldous', 'Frau Aldous'),
  finch: text('Finch, kitchen', 'Finch, Küche'),
  room12: text('Room 12', 'Zimmer 12'),

  pym: text('Ferry Office', 'Fährbüro'),
  bess: text("Bess's notes", 'Zettel von Bess'),
  hat: text('Somebody in a hat', 'Jemand mit Hut'),

  sol: text('Sol, Beach Post', 'Sol, Strandpost'),
  wick: text('Wick'),
  linden: text('3 Orchard Lane', 'Obstgasse 3'),

  helpBot: text('Help-Bot'),
};

export const writePeople: Catalogue<AnyLanguage> = (language, _, meta) => ({
  [`${meta}/contacts`]: {
    contacts: Object.entries(people)
      .filter(([id]) => id !== 'user' && id !== PARTNER)
      .map(([i, name]) => ({ i, n: name[language] })),
  },
});
