/** The stories as the library offers them. */
import { episodes } from './feeds.ts';
import type { Catalogue } from './index.ts';
import { series } from './series.ts';
import { LANGUAGES, textInAll as text, type AnyLanguage, type Text } from './text.ts';

/**
 * Holds the list of stories and turns it into two catalogue records: the stories in one language,
 * and the layout of the screen that shows them. What a story says depends on whether its id is in
 * the set of written ones that writeShelf receives: a written story is live, another is announced
 * with its day, and one with neither is left out. Series get their episode data from episodesOf,
 * and teasers pass through teaserOf, which may add a note about the language. The layout refers to
 * stories by id and keeps its labels in all their languages.
 */
interface Story {
  /**
   * Looked up in the set of written stories and, for a series, in the series table, so it must be
   * spelled the same in all of them.
   */
  readonly id: string;
  /**
   * Without a kind the story goes out as 'story'. Only 'series' makes writeShelf add episode data,
   * so planned has no effect on other kinds.
   */
  readonly kind?: 'feed' | 'series';
  /**
   * One title for all languages, unlike the texts below.
   */
  readonly title: string;
  readonly teaser: Text<AnyLanguage>;
  readonly cover: string;
  readonly tags: readonly Text<AnyLanguage>[];
  /**
   * Pairs of a heading and its text. The list may be empty, as it is for several announced
   * stories, and then info is an empty list too.
   */
  readonly details: readonly [Text<AnyLanguage>, Text<AnyLanguage>][];
  /** Place among the first stories that a new player can choose from. */
  readonly first?: number;
  /** How many episodes a series will have that is not written yet. */
  readonly planned?: number;
  /** Until it is written, the story is announced for this day. */
  readonly release?: string;
  /** A film in `videos/`. */
  readonly trailer?: string;
  /** Told in all languages, not in English and German alone. */
  readonly isTranslated?: true;
}

/** Nobody should find out in the first chat. */
const IN_ENGLISH = text('This story is told in English.');

export const FROM_TWELVE = text('Ages 12+', 'Ab 12');

/**
 * The order here is the order on the shelf, because writeShelf numbers the stories as they stand.
 * A story without a release, such as kst, appears only once it is written; one with a release
 * appears before and after. Pellingham takes its teaser and cover from the episode itself, so
 * these are changed there.
 */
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
    tags: [text('Mystery'), text('Suspense', 'Spannung'), text('Friendship', 'Freundschaft'), FROM_TWELVE],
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
          'Whom you tell the truth decides who trusts you later.',
          'Wem du die Wahrheit sagst, entscheidet, wer dir später traut.',
        ),
      ],
    ],
    first: 1,
    isTranslated: true,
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
      [text('How long', 'Wie lange'), text('Ten days, six chats, one ladder.', 'Zehn Tage, sechs Chats, eine Leiter.')],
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
  {
    id: 'drfgl',
    kind: 'series',
    title: 'Driftglass',
    teaser: text(
      'Since the flood, the post comes in bottles. One is addressed to you, and dated tomorrow.',
      'Seit der Flut kommt die Post in Flaschen. Eine ist an dich adressiert und trägt das Datum von morgen.',
    ),
    cover: 'spinoff_cover_drfgl.jpg',
    tags: [text('End of the world', 'Endzeit'), text('Mystery'), text('Hope', 'Hoffnung')],
    details: [
      [
        text('The coast', 'Die Küste'),
        text(
          'What the sea takes it gives back, ground round and without its name. Somebody has to find out whose it was.',
          'Was das Meer nimmt, gibt es zurück, rund geschliffen und ohne Namen. Jemand muss herausfinden, wem es gehört hat.',
        ),
      ],
    ],
    release: '2027-05-08',
  },
  {
    id: 'ha4',
    title: 'Sallowreach',
    teaser: text(
      'Somebody has hung a lantern in the old willow. Whoever rows out to put it out lights the next one.',
      'Jemand hat eine Laterne in die alte Weide gehängt. Wer hinausrudert, um sie zu löschen, zündet die nächste an.',
    ),
    cover: 'spinoff_wide_sallowreach.jpg',
    tags: [text('Horror', 'Grusel'), text('One night', 'Eine Nacht')],
    details: [],
    release: '2027-10-31',
    trailer: 'ha4_trailer',
  },
  {
    id: 'ha3',
    title: 'Fennick',
    teaser: text(
      'A fox brings back what people have lost. Last night it brought you a shoe that you are still wearing.',
      'Ein Fuchs bringt zurück, was die Leute verloren haben. Heute Nacht brachte er dir einen Schuh, den du noch anhast.',
    ),
    cover: 'spinoff_wide_fennick.jpg',
    tags: [text('Folk tale', 'Sage'), text('Mystery')],
    details: [],
    release: '2027-09-22',
  },
  {
    id: 'ha1',
    title: 'Mirefall',
    teaser: text(
      'A light walks across the mire and knows the way home. It has never said whose.',
      'Ein Licht geht übers Moor und kennt den Weg nach Hause. Es hat nur nie gesagt, zu wem.',
    ),
    cover: 'spinoff_wide_mirefall.jpg',
    tags: [text('Horror', 'Grusel'), text('Folk tale', 'Sage')],
    details: [],
    release: '2027-10-13',
  },
  {
    id: 'ha2',
    title: 'Blightmoor',
    teaser: text(
      'Nothing has grown on the moor since 1911. This morning there was an apple.',
      'Auf der Heide wächst seit 1911 nichts mehr. Heute Morgen lag dort ein Apfel.',
    ),
    cover: 'spinoff_wide_blightmoor.jpg',
    tags: [text('Horror', 'Grusel'), text('Family', 'Familie')],
    details: [],
    release: '2027-11-11',
  },
  {
    id: 'thcb',
    kind: 'series',
    title: 'Thistlecomb Falls',
    teaser: text(
      'For one hour a day the waterfall runs upwards. The village has agreed not to mention it.',
      'Eine Stunde am Tag fließt der Wasserfall bergauf. Das Dorf ist übereingekommen, darüber kein Wort zu verlieren.',
    ),
    cover: 'spinoff_cover_thcb.jpg',
    tags: [text('Mystery'), text('Comedy', 'Komödie')],
    details: [],
    planned: 4,
    release: '2027-06-21',
  },
];

/**
 * Gives the fields that only a series has. Driftglass is in the series table, so it gets the
 * prefix glz, a count of 3 and three titles. Thistlecomb Falls is not, so it falls back on its own
 * id as prefix, the planned count of 4 and no titles.
 */
function episodesOf({ id, planned }: Story, language: AnyLanguage): object {
  const { prefix, episodes } = series[id] ?? { prefix: id, episodes: [] };
  // The planned number wins over the count of written episodes for as long as it is set. It has to
  // go once the episodes are in the series table, or the count will not follow them.
  return { bli: prefix, eps: planned ?? episodes.length, epts: episodes.map(({ title }) => title[language]) };
}

/** What every screen that offers the story says of it. One that is only announced has no language yet. */
export function teaserOf(about: Text<AnyLanguage>, language: AnyLanguage, isToldInAll: boolean): string {
  // Either the story is told in every language, or the reader's language is one of LANGUAGES and
  // needs no note.
  const isUnderstood = isToldInAll || LANGUAGES.some(known => known === language);
  if (isUnderstood) return about[language];
  // The note is in the reader's own language, since it tells them about the chat's language before
  // they start. Japanese puts no space between sentences, so there the two are joined directly.
  return [about[language], IN_ENGLISH[language]].join(language === 'JA' ? '' : ' ');
}

/**
 * Filtering comes before numbering, so the order has no gaps but shifts with what is written: with
 * nothing written, kst, shb and hu1 drop out and drfgl becomes number 1. An unwritten story counts
 * as told in all languages, which keeps the note about English off a mere announcement. Once a
 * story is written, live replaces rel, even if its release is still in the table. The second
 * record's key and content do not depend on the language, so each run yields the same one, with
 * its labels left untranslated.
 */
export const writeShelf: Catalogue<AnyLanguage> = (language, written) => ({
  [`serials/stories/langs/${language}`]: {
    spinoffs: stories
      .filter(story => story.release || written.has(story.id))
      .map((story, order) => ({
        id: story.id,
        ty: story.kind ?? 'story',
        t: story.title,
        tsr: teaserOf(story.teaser, language, !written.has(story.id) || !!story.isTranslated),
        cov: story.cover,
        tags: story.tags.map(tag => tag[language]),
        info: story.details.map(([title, detail]) => ({ t: title[language], d: detail[language] })),
        ...(written.has(story.id) ? { live: true } : { rel: story.release }),
        o: order + 1,
        ...(story.first ? { sl: story.first } : {}),
        ...(story.kind === 'series' ? episodesOf(story, language) : {}),
        ...(story.trailer ? { trl: `videos/${story.trailer}.mp4` } : {}),
      })),
  },
  'serials/storiesScreen/langs/composition': {
    sections: [
      {
        type: 'hero',
        stories: ['kst', 'far', 'drfgl'],
        labels: {
          kst: text('Two chapters are out', 'Zwei Kapitel sind da'),
          far: text('For you, a friend and two phones', 'Für dich, jemanden und zwei Handys'),
        },
        autoplay: 8,
      },
      { type: 'keepPlaying' },
      { type: 'spotlight', story: 'shb', label: text('For a good mood', 'Für gute Laune') },
      {
        type: 'stories',
        title: text('One night each', 'Für je eine Nacht'),
        stories: ['hu1', 'ha4', 'ha3', 'ha1', 'ha2', '*'],
        perScreen: 2.3,
      },
      { type: 'heading', label: text('Towns by the water', 'Orte am Wasser') },
      { type: 'episodes', story: 'drfgl', covers: 'photo', perScreen: 2.3 },
      { type: 'spotlight', story: 'thcb', heading: false },
    ],
    more: {
      kst: ['far', 'shb', 'hu1', 'drfgl'],
      far: ['kst', 'hu1', 'drfgl', 'shb'],
      shb: ['hu1', 'kst', 'thcb', 'ha3'],
      hu1: ['kst', 'shb', 'ha3', 'ha4'],
      drfgl: ['thcb', 'kst', 'hu1', 'shb'],
      thcb: ['shb', 'drfgl', 'hu1', 'ha3'],
      ha1: ['ha4', 'ha2', 'ha3', 'hu1'],
      ha2: ['ha1', 'ha4', 'ha3', 'hu1'],
      ha3: ['shb', 'ha1', 'hu1', 'ha2'],
      ha4: ['ha1', 'hu1', 'kst', 'ha2'],
    },
    new: ['far', 'hu1'],
    focus: {},
  },
});
