/** The stories as the library offers them. */
import { episodes } from './feeds.ts';
import type { Catalogue } from './index.ts';
import { text, type Text } from './text.ts';

interface Story {
  readonly id: string;
  readonly kind?: 'feed';
  readonly title: string;
  readonly teaser: Text;
  readonly cover: string;
  readonly tags: readonly Text[];
  readonly details: readonly [Text, Text][];
  /** Place among the first stories that a new player can choose from. */
  readonly first?: number;
}

const stories: readonly Story[] = [
  {
    id: 'kst',
    kind: 'feed',
    title: 'Kestrine',
    teaser: text(
      'Your new number belonged to someone. Every night her brother writes to it. Tonight you answer.',
      'Deine neue Nummer hat jemandem gehört. Jeden Abend schreibt ihr Bruder dorthin. Heute antwortest du.',
    ),
    cover: 'spinoff_cover_lkh.jpg',
    tags: [text('Mystery'), text('Suspense', 'Spannung'), text('Friendship', 'Freundschaft')],
    details: [
      [
        text('The lamp', 'Die Lampe'),
        text(
          'Across the lake, in a house without power, a light has been burning for eleven nights. It blinks as if it had something to say.',
          'Drüben überm See, in einem Haus ohne Strom, brennt seit elf Nächten ein Licht. Es blinkt, als hätte es etwas zu sagen.',
        ),
      ],
      [
        text('Your part', 'Dein Teil'),
        text(
          'Whom you tell the truth decides who trusts you later. From 12 years.',
          'Wem du die Wahrheit sagst, entscheidet, wer dir später traut. Ab 12 Jahren.',
        ),
      ],
    ],
    first: 1,
  },
  {
    id: 'shb',
    kind: 'feed',
    title: 'Murmurwell',
    teaser: text(
      'A summer job at the Office of Wishes: the old well answers within three working days.',
      'Ein Ferienjob im Wunschamt: Der alte Brunnen antwortet binnen drei Werktagen.',
    ),
    cover: 'spinoff_cover_shb.jpg',
    tags: [text('Fantasy'), text('Comedy', 'Komödie')],
    details: [
      [
        text('The office', 'Das Amt'),
        text(
          'Grant, file, or return to sender. You have three stamps and no training.',
          'Gewähren, ablegen oder zurück an Absender. Du hast drei Stempel und keine Ausbildung.',
        ),
      ],
      [
        text('The well', 'Der Brunnen'),
        text(
          'Eleven metres deep, three hundred years old, and never once asked how it is.',
          'Elf Meter tief, dreihundert Jahre alt und noch nie gefragt worden, wie es ihm geht.',
        ),
      ],
    ],
    first: 2,
  },
  {
    id: 'hu1',
    title: 'Pellingham',
    teaser: episodes.hu1.about,
    cover: episodes.hu1.cover,
    tags: [text('Ghost story', 'Geistergeschichte'), text('Comedy', 'Komödie')],
    details: [
      [
        text('The rules', 'Die Regeln'),
        text(
          'Never run. Always answer kindly. And there is no Room 12, whatever it writes to you.',
          'Nie rennen. Immer freundlich antworten. Und es gibt kein Zimmer 12, egal was es dir schreibt.',
        ),
      ],
      [text('How long', 'Wie lange'), text('One night, four chats.', 'Eine Nacht, vier Chats.')],
    ],
  },
];

export const writeShelf: Catalogue = (language, written) => ({
  [`serials/stories/langs/${language}`]: {
    spinoffs: stories
      .filter(story => written.has(story.id))
      .map((story, order) => ({
        id: story.id,
        ty: story.kind ?? 'story',
        t: story.title,
        tsr: story.teaser[language],
        cov: story.cover,
        tags: story.tags.map(tag => tag[language]),
        info: story.details.map(([title, detail]) => ({ t: title[language], d: detail[language] })),
        live: true,
        o: order + 1,
        ...(story.first ? { sl: story.first } : {}),
      })),
  },
  'serials/storiesScreen/langs/composition': {
    sections: [
      { type: 'hero', newPlayer: ['kst'], returning: ['shb', 'hu1', 'kst'], fallback: 'lastPlayed' },
      { type: 'keepPlaying' },
      { type: 'stories', stories: ['kst', 'shb', 'hu1', '*'], perScreen: 2.3 },
    ],
    more: { kst: ['shb', 'hu1'], shb: ['kst', 'hu1'], hu1: ['kst', 'shb'] },
    new: ['kst'],
    focus: { kst: 50, shb: 50, hu1: 50 },
  },
});
