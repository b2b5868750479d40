/** Stories for two players. Each lead has a storyboard of their own, called by the story's id and "a" or "b". */
import type { Catalogue } from './index.ts';
import { FROM_TWELVE, teaserOf } from './shelf.ts';
import { textInAll as text, type AnyLanguage, type Text } from './text.ts';

/**
 * Every text here carries its languages side by side. writePairs picks a single one from each when
 * it runs, so one entry serves the documents of all languages.
 */
interface Pair {
  readonly version: number;
  readonly title: Text<AnyLanguage>;
  readonly about: Text<AnyLanguage>;
  /**
   * The whole file name with its ending, as writePairs passes it on untouched.
   */
  readonly cover: string;
  readonly tags: readonly Text<AnyLanguage>[];
  /**
   * A heading and the words below it. The first becomes t and the second d of one entry in info,
   * in the order given here: "The boat" goes to t, the line about fog and two oars to d.
   */
  readonly details: readonly (readonly [Text<AnyLanguage>, Text<AnyLanguage>])[];
  /** What the players choose from. */
  readonly leads: { readonly a: Text<AnyLanguage>; readonly b: Text<AnyLanguage> };
}

/**
 * The key is what writePairs looks up in written and also the id that goes into the document, so
 * renaming a key changes both.
 */
export const pairs: Readonly<Record<string, Pair>> = {
  far: {
    version: 1,
    title: text('Farshore'),
    about: text(
      'One night a year the lake has another shore. One of you rows. The other holds the lamp. Each has half of the instructions.',
      'Einmal im Jahr hat der See ein zweites Ufer. Jemand von euch rudert, jemand hält die Lampe. Und beide haben nur die halbe Anleitung.',
    ),
    cover: 'spinoff_cover_far.jpg',
    tags: [text('For two', 'Zu zweit'), text('Ghost story', 'Geistergeschichte'), text('Friendship', 'Freundschaft'), FROM_TWELVE],
    details: [
      [
        text('The boat', 'Das Boot'),
        text(
          'Fog, two oars and a passenger with a return ticket. You know the lights, but not the birds.',
          'Nebel, zwei Ruder und ein Fahrgast mit Rückfahrkarte. Du kennst die Lichter, aber nicht die Vögel.',
        ),
      ],
      [
        text('The lamp', 'Die Lampe'),
        text(
          'A hut full of notes, three coloured glasses and a chart. You know the birds, but not the lights.',
          'Eine Hütte voller Zettel, drei bunte Gläser und eine Karte. Du kennst die Vögel, aber nicht die Lichter.',
        ),
      ],
      [
        text('How long', 'Wie lange'),
        text('A quarter of an hour, if you write back quickly.', 'Eine Viertelstunde, wenn ihr euch schnell antwortet.'),
      ],
    ],
    leads: { a: text('The boat', 'Das Boot'), b: text('The lamp', 'Die Lampe') },
  },
};

/**
 * Keeps the stories whose bare id is in written: "far" itself has to be there, not just the names
 * of its two storyboards. If no story passes, the document is still written, with an empty
 * spinoffsDuo.
 */
export const writePairs: Catalogue<AnyLanguage> = (language, written) => ({
  [`serials/stories/langs/${language}`]: {
    spinoffsDuo: Object.entries(pairs)
      .filter(([id]) => written.has(id))
      .map(([id, { title, about, cover, tags, details, leads }]) => ({
        id,
        ty: 'coop',
        t: title[language],
        tsr: teaserOf(about, language, false),
        cov: cover,
        tags: tags.map(tag => tag[language]),
        info: details.map(([heading, detail]) => ({ t: heading[language], d: detail[language] })),
        leads: { a: leads.a[language], b: leads.b[language] },
        live: true,
      })),
  },
});
