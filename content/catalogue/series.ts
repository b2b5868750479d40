/** Stories in numbered episodes. Each episode has a script, and a storyboard called by the prefix and its number. */
import { textInAll as text, type AnyLanguage, type Text } from './text.ts';

interface Series {
  readonly version: number;
  readonly prefix: string;
  readonly cover: string;
  readonly episodes: readonly { readonly title: Text<AnyLanguage>; readonly about: Text<AnyLanguage> }[];
}

export const series: Readonly<Record<string, Series>> = {
  drfgl: {
    // The studio's sequencer reads this edition by its number.
    version: 20,
    prefix: 'glz',
    cover: 'spinoff_cover_drfgl.jpg',
    episodes: [
      {
        title: text('The Bottle', 'Die Flasche'),
        about: text(
          'First day at the beach post. A letter for you, dated tomorrow.',
          'Erster Tag bei der Strandpost. Ein Brief an dich, mit dem Datum von morgen.',
        ),
      },
      {
        title: text('The Street Lamp', 'Die Straßenlaterne'),
        about: text(
          'Out at sea a street lamp is burning. It stands in a street that has been under water for nineteen years.',
          'Draußen im Meer brennt eine Straßenlaterne. Die Straße dazu liegt seit neunzehn Jahren unter Wasser.',
        ),
      },
      {
        title: text('The Glass House', 'Das Glashaus'),
        about: text(
          'Somebody has to write the letter. You know the handwriting.',
          'Jemand muss den Brief schreiben. Die Handschrift kennst du.',
        ),
      },
    ],
  },
};
