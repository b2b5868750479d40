/** The stories that have scenes: feeds, which go on from chat to chat, and episodes, which end. */
import type { Catalogue } from './index.ts';
import { textInAll as text, type AnyLanguage, type Text } from './text.ts';

interface Feed {
  /** Document under `feed/`. */
  readonly segment: string;
  /** Raise it with every release: it makes the phones read the beats again. */
  readonly version: number;
  readonly chapter: number;
  /** The story has come to its end: nothing is promised behind the last chat. */
  readonly complete?: boolean;
}

export const feeds: Readonly<Record<string, Feed>> = {
  kst: { segment: 'kst', version: 2, chapter: 2, complete: true },
  shb: { segment: 'shb2', version: 2, chapter: 1, complete: true },
};

interface Episode {
  readonly version: number;
  readonly title: Text<AnyLanguage>;
  readonly about: Text<AnyLanguage>;
  readonly cover: string;
}

export const episodes: Readonly<Record<string, Episode>> = {
  hu1: {
    version: 1,
    title: text('Pellingham'),
    about: text(
      'One night at the front desk. Three rules. A room that does not exist and would like a blanket.',
      'Eine Nacht am Empfang. Drei Regeln. Ein Zimmer, das es nicht gibt und das gern eine Decke hätte.',
    ),
    cover: 'spinoff_cover_hu1.jpg',
  },
};

export const writeEpisodes: Catalogue<AnyLanguage> = (language, written, meta) => ({
  [`${meta}/episodes`]: {
    episodes: Object.entries(episodes)
      .filter(([id]) => written.has(id))
      .map(([i, { title, about }]) => ({
        i,
        t: title[language],
        ep: [{ i, s: 1, e: 1, o: 1, t: title[language], d: about[language] }],
      })),
  },
});
