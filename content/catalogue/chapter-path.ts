/** The chapters of Kestrine in their order, with the posts between them, and the photos that its feed gives away. */
import { translations } from '../translations/read.ts';
import type { Catalogue } from './index.ts';
import { textInAll as text, type AnyLanguage, type Text } from './text.ts';

/**
 * Stands twice in the path of the list, feed/lkh1/simp/lkh1, and once in the path of each item.
 */
const SEGMENT = 'lkh1';
/**
 * The photos hang under this id, and not under SEGMENT. Chat items name it as pid and the beats of
 * photos as prj, so all three have to change together.
 */
const FEED = 'kst';

/**
 * The key in `chapters` serves as id in the list, as the last part of the item's path and, for a
 * chat, as the id of the chat.
 */
interface Chapter {
  readonly title: Text<AnyLanguage>;
  /** 100 for each step. */
  readonly progress: number;
  /** A chat leads to the scene of its id. */
  readonly post?: Post;
}

/**
 * Everything that differs by language is a Text here. The two file names are shared by all
 * languages.
 */
interface Post {
  readonly author: Text<AnyLanguage>;
  readonly portrait: string;
  /**
   * With its ending, unlike the names in `photos`, which get .jpg added when they are written. The
   * folder is put in front in itemOf.
   */
  readonly picture: string;
  /**
   * Paragraphs are parted by an empty line, written as two line breaks.
   */
  readonly text: Text<AnyLanguage>;
  /** What the reader can answer, and what comes back. */
  readonly reactions: readonly (readonly [answer: Text<AnyLanguage>, reply: Text<AnyLanguage>])[];
}

/**
 * The order of the keys is the order of the path, as Object.entries keeps it for names like these.
 * A key made of digits alone would jump to the front. Progress rises by 100 from entry to entry,
 * so a chapter put in between moves all later numbers, and those in `photos` with them.
 */
const chapters: Readonly<Record<string, Chapter>> = {
  kst_goodnight: { title: text('Goodnight, Mara', 'Gute Nacht, Mara'), progress: 100 },
  kst_counter: { title: text('Second Signal'), progress: 200 },
  kst_path_lamp: {
    title: text('Lamp for sale', 'Lampe zu verkaufen'),
    progress: 300,
    post: {
      author: text('Ilka'),
      portrait: 'ilka.jpg',
      picture: 'kst_lamp_lit.jpg',
      text: text(
        "Eleven nights of light, and no power line. That takes forty batteries a night.\n\nI am the only one here who sells batteries. I haven't sold any.",
        'Elf Nächte Licht und keine Stromleitung. Das braucht vierzig Batterien pro Nacht.\n\nBatterien verkaufe hier nur ich. Ich habe keine verkauft.',
      ),
      reactions: [
        [
          text('Then it is a ghost.', 'Dann ist es ein Geist.'),
          text('Ghosts pay in advance.', 'Geister zahlen im Voraus.'),
        ],
        [
          text('Somebody brought their own.', 'Da hat wer eigene mitgebracht.'),
          text(
            'To a house you can only reach by boat. Careful. That was nearly a thought.',
            'In ein Haus, zu dem nur ein Boot fährt. Vorsicht. Das war fast ein Gedanke.',
          ),
        ],
        [text('How much for the lamp?', 'Was kostet die Lampe?'), text('Ask it yourself.', 'Frag sie selbst.')],
        [
          text('It blinks in a pattern.', 'Sie blinkt nach einem Muster.'),
          text('Delete that. Then text me.', 'Lösch das. Und dann schreib mir.'),
        ],
      ],
    },
  },
  kst_routine: { title: text('A routine matter', 'Reine Routine'), progress: 400 },
  kst_welcome: { title: text('Welcome basket', 'Willkommenskorb'), progress: 500 },
  kst_watch: { title: text('03:07'), progress: 600 },
  kst_path_lake: {
    title: text('Our lake, in numbers', 'Unser See in Zahlen'),
    progress: 700,
    post: {
      author: text('Corvin Thale'),
      portrait: 'corvin.jpg',
      picture: 'kst_gauge.jpg',
      text: text(
        'Good news! The Long Water stands at exactly the height at which we have always wanted it. No need to measure it yourselves. We have taken the rulers off the pier so that nobody trips!',
        'Gute Nachrichten! Das Lange Wasser steht genau so hoch, wie wir es immer haben wollten. Selbst messen muss niemand. Die Messlatten am Steg haben wir abgebaut, damit keiner stolpert!',
      ),
      reactions: [
        [
          text('What is under it?', 'Was liegt darunter?'),
          text('More lake! Great question.', 'Noch mehr See! Super Frage.'),
        ],
        [
          text('I have a ruler.', 'Ich habe ein Lineal.'),
          text("We'd love to see it. When are you home?", 'Das würden wir gern sehen. Wann bist du zu Hause?'),
        ],
      ],
    },
  },
  kst_twin: { title: text('The drawer', 'Die Schublade'), progress: 800 },
  kst_own_number: { title: text('You', 'Du'), progress: 900 },
};

/** Each with the chat in which it came, the first one first. */
const photos: readonly (readonly [picture: string, scene: string, progress: number])[] = [
  ['kst_lamp_lit', 'kst_goodnight', 100],
  ['kst_figure', 'kst_watch', 600],
  ['kst_glove', 'kst_oars', 700],
  ['kst_your_window', 'kst_curtains', 700],
  ['kst_drawer', 'kst_twin', 800],
  ['kst_gauge', 'kst_twin', 800],
  ['kst_low_larkmoor', 'kst_volume', 1200],
  ['kst_letter', 'kst_letter', 1300],
  ['kst_dam', 'kst_forty_four', 1400],
  ['kst_logbook', 'kst_forty_four', 1400],
  ['kst_lanterns', 'kst_programme', 1500],
  ['kst_wheel', 'kst_wheel', 1700],
  ['kst_beam', 'kst_light', 1700],
  ['kst_pier_morning', 'kst_morning', 1800],
  ['kst_roofs', 'kst_population', 1900],
];

/**
 * Writes the list of chapters, one item for each of them, and one document for each photo. The
 * first photo alone gets frst: for the others the spread of false adds no field at all, so moving
 * another picture to the top moves the mark too. A picture listed twice would leave one document,
 * that of the later entry.
 */
export const writeChapterPath: Catalogue = () => ({
  [`feed/${SEGMENT}/simp/${SEGMENT}`]: {
    simp: Object.entries(chapters).map(([i, { title, progress, post }]) => ({
      i,
      t: title.EN,
      ty: post ? 'post' : 'chat',
      prog: progress,
      langs: besideEnglish(language => ({ t: title[language] })),
    })),
  },
  ...Object.fromEntries(
    Object.entries(chapters).map(([id, chapter]) => [`feed/${SEGMENT}/items/${id}`, itemOf(id, chapter)]),
  ),
  ...Object.fromEntries(
    photos.map(([picture, scene, progress], place) => [
      `feed/${FEED}/photos/${picture}`,
      {
        i: picture,
        cov: `${picture}.jpg`,
        prog: progress,
        ...(place === 0 && { frst: true }),
        beat: { i: scene, prj: FEED, scn: scene, prog: progress },
      },
    ]),
  ),
});

function itemOf(id: string, { title, post }: Chapter): object {
  // A chat carries no words here, since its title already stands in the list: kst_twin becomes ty
  // chat, pid kst, cid kst_twin.
  if (!post) return { ty: 'chat', pid: FEED, cid: id };
  // Used for English and for every other language alike, so that each entry in langs has the same
  // fields as the post itself.
  const words = (language: AnyLanguage) => ({
    t: title[language],
    n: post.author[language],
    txt: post.text[language],
    rcts: post.reactions.map(([answer, reply]) => ({ rct: answer[language], rpl: reply[language] })),
  });
  // The English words are spread straight into the post, and the other languages lie under langs.
  return {
    ty: 'post',
    i: id,
    cov: `/media/images/${post.picture}`,
    pic: post.portrait,
    ...words('EN'),
    langs: besideEnglish(words),
  };
}

/**
 * English is left out because callers put it at the top level themselves. German is named by hand,
 * and the rest come from the translations that were read. As a const it exists only once the
 * module has loaded this far, which is enough because it is first called when the catalogue is
 * written.
 */
const besideEnglish = (words: (language: AnyLanguage) => object) =>
  Object.fromEntries(['DE' as const, ...translations.keys()].map(language => [language, words(language)]));
