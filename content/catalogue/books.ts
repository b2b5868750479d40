/** The bookshop: its hours, its greetings and its books. How long each is read, the recordings themselves tell. */
import { existsSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Audiobook, BookCategory, BookstoreMeta, BookSummary, Durations } from '../../src/audio/audiobooks/books.ts';
import type { Catalogue } from './index.ts';
import { LANGUAGES, text, type Language, type Text } from './text.ts';

/** Of all recordings. */
const BYTES_A_SECOND = 48_000 / 8;

/**
 * The shelves, in the order in which the store lists them. A book names its shelf by `id` in its
 * `cat`, which is a plain string: the compiler does not notice a misspelt one.
 */
const CATEGORIES: readonly { id: string; name: Text; tone: string }[] = [
  { id: 'water', name: text('Stories with water in them', 'Geschichten mit Wasser'), tone: '#2d5a63' },
  { id: 'facts', name: text('Things that may be true', 'Was stimmen könnte'), tone: '#8a5a2b' },
  { id: 'night', name: text('To be read with the light off', 'Nur bei gelöschtem Licht'), tone: '#3b3350' },
];

/**
 * A book as written by hand, in all its wordings. bookOf takes out what has to be translated or
 * worked out; whatever else stands here reaches the finished book as it is.
 */
interface Written {
  title: Text;
  author: string;
  narrator: Text;
  cat: string;
  tone: string;
  motif: number;
  year: number;
  blurb: Text;
  /** From the first one on. */
  chapters: readonly Text[];
  /**
   * Without one, the finished book has no such key.
   */
  keeperNote?: Text;
  keeperSig?: string;
  /**
   * Passed on to the finished book, but nothing here filters by it. `nothere` stays off the
   * storefront because the lists in writeBooks do not name it; its own page is written like the
   * others.
   */
  secret?: true;
}

/**
 * The key is the book's id and also names the folder and the files of its recordings, so renaming
 * one means renaming those as well.
 */
const BOOKS: Readonly<Record<string, Written>> = {
  lakeback: {
    title: text('The Man Who Took Back a Lake', 'Der Mann, der einen See zurückgab'),
    author: 'Isolde Marsh',
    narrator: text('Fergus Tamm', 'Jost Brander'),
    cat: 'water',
    tone: '#28525c',
    motif: 1,
    year: 1931,
    blurb: text(
      'He ordered a quiet one. What he got plays the piano every night from ten until two. A story about complaints, and about what happens when somebody finally listens to one.',
      'Er hatte einen leisen bestellt. Bekommen hat er einen, der jede Nacht von zehn bis zwei Klavier spielt. Eine Geschichte über Beschwerden und darüber, was geschieht, wenn endlich jemand zuhört.',
    ),
    chapters: [text('The Counter', 'Der Schalter'), text('The Complaint', 'Die Beschwerde')],
    keeperNote: text(
      'I have read this six times. I still check the box before I open parcels.',
      'Ich habe es sechsmal gelesen. Pakete mache ich seitdem nur noch über der Wanne auf.',
    ),
  },
  doors: {
    title: text('A Short History of Doors', 'Eine kurze Geschichte der Türen'),
    author: 'Barnaby Locke',
    narrator: text('the author'),
    cat: 'facts',
    tone: '#7a4a22',
    motif: 0,
    year: 1958,
    blurb: text(
      'Two thousand, one hundred and six doors, and a man who has knocked on all but one. With a broom, a window that is no window, and an ending.',
      'Zweitausendeinhundertsechs Türen und ein Mann, der an alle geklopft hat bis auf eine. Mit einem Besen, einem Fenster, das keins ist, und einem Ende. In englischer Sprache.',
    ),
    chapters: [text('Doors That Open', 'Türen, die aufgehen'), text('Doors That Do Not', 'Türen, die es nicht tun')],
  },
  leiselicht: {
    title: text('The Light Under the Door', 'Das leise Licht'),
    author: 'Wenke Thorsen',
    narrator: text('Henrike Moll'),
    cat: 'night',
    tone: '#3d3456',
    motif: 2,
    year: 1974,
    blurb: text(
      'A light that nobody switched on, and a plate of soup on the top step. In German: follow the voice, it knows the way.',
      'Ein Licht, das keiner angemacht hat, und jeden Abend ein Teller Suppe auf der obersten Stufe.',
    ),
    chapters: [text('The Light', 'Das Licht unter der Tür'), text('The Soup', 'Die Suppe')],
    keeperNote: text('Bring a spoon.', 'Löffel mitbringen.'),
    keeperSig: '— D.',
  },
  nothere: {
    title: text('Brosca', 'Brosca'),
    author: 'nobody',
    narrator: text('Odette Farrow'),
    cat: 'night',
    tone: '',
    motif: 3,
    year: 0,
    blurb: text('It is not on the list. It is the list.', 'Es steht nicht auf der Liste. Es ist die Liste.'),
    chapters: [text('Page 8260', 'Seite 8260')],
    secret: true,
  },
};

/** By language, as far as there is a recording. */
function durationsOf(id: string, n: number): Durations {
  // Each language gives either one pair or an empty list, which flatMap makes vanish. The pair
  // stands in a list of its own because flatMap takes away one level.
  const found = LANGUAGES.flatMap(lang => {
    // Found from where this module lies, not from the working directory. Chapter 1 of `lakeback`
    // in German is `lakeback_DE_1.mp3`.
    const file = fileURLToPath(new URL(`../media/bookstore/${id}/${id}_${lang}_${n}.mp3`, import.meta.url));
    // The length follows from the size alone, which holds only at a constant 48 kbit/s: 1,080,000
    // bytes / 6,000 = 180 seconds. A recording at another bit rate would get a wrong length.
    return existsSync(file) ? [[lang, Math.round(statSync(file).size / BYTES_A_SECOND)] as const] : [];
  });
  return Object.fromEntries(found);
}

/**
 * Joins what is written about a book with what its recordings tell. `lang` chooses the wording
 * only; the lengths cover all recorded languages.
 */
function bookOf(id: string, lang: Language): Audiobook {
  // What is named here is replaced below; the rest goes through `...book` untouched. A new Text in
  // Written must be taken out here too, or all its wordings end up in the book.
  const { title, narrator, blurb, chapters, keeperNote, ...book } = BOOKS[id];
  // Chapters count from 1, because number 0 is the introduction.
  const read = chapters.map((name, n) => ({ n: n + 1, title: name[lang], dur: durationsOf(id, n + 1) }));
  // A language counts only if all chapters are recorded in it; one gap takes it out.
  const languages = LANGUAGES.filter(code => read.every(({ dur }) => code in dur));
  // Only for codes from `languages`: where a chapter has no length, the sum would be NaN. The
  // introduction is not in it.
  const sum = (code: string) => read.reduce((seconds, { dur }) => seconds + dur[code], 0);
  return {
    ...book,
    id,
    type: 'book',
    title: title[lang],
    narrator: narrator[lang],
    blurb: blurb[lang],
    chapters: read,
    languages,
    durS: Object.fromEntries(languages.map(code => [code, sum(code)])),
    introS: durationsOf(id, 0),
    ...(keeperNote && { keeperNote: keeperNote[lang] }),
  };
}

/**
 * The short form for the shelves. It builds the whole book first, so lengths and languages cannot
 * differ from those on the book's own page.
 */
function summaryOf(id: string, lang: Language): BookSummary {
  const { title, author, narrator, cat, tone, motif, languages, durS, chapters } = bookOf(id, lang);
  return { id, title, author, narrator, cat, tone, motif, languages, durS, chapterCount: chapters.length };
}

/**
 * All lines of a time of day are handed over; which one is shown is not decided here.
 */
const GREETINGS = {
  morning: [
    text('The kettle is on. The crime shelf is awake.', 'Das Wasser kocht. Das Krimiregal ist wach.'),
    text('Duvo is upstairs. He is looking for page one.', 'Duvo ist oben. Er sucht Seite eins.'),
  ],
  day: [
    text('Come in. The rain is reading over your shoulder.', 'Komm rein. Der Regen liest schon mit.'),
    text('All stories, all day. Bring your own chair.', 'Alle Geschichten, den ganzen Tag. Stuhl mitbringen.'),
  ],
  evening: [
    text('One more chapter. That is what they all say.', 'Nur noch ein Kapitel. Das sagen sie alle.'),
    text('The lamp is lit. So is Duvo’s pipe.', 'Die Lampe brennt. Duvos Pfeife auch.'),
  ],
  closed: [
    text('Closed. The books are telling each other how they end.', 'Geschlossen. Die Bücher verraten sich gerade ihr Ende.'),
    text('Closed. Something on the second shelf is still talking.', 'Geschlossen. Im zweiten Regal redet noch wer.'),
  ],
};

/**
 * Gives one entry for the store and one for each book, by path. An id in the storefront lists that
 * is not in BOOKS makes bookOf throw, and nothing is written for that language.
 */
export const writeBooks: Catalogue = language => {
  const said = (lines: readonly Text[]) => lines.map(line => line[language]);
  // Sunday has no hours, and an hour may be a fraction, as on Saturday. The second featured book
  // depends on the language: `leiselicht` in German, `doors` otherwise.
  const store: BookstoreMeta = {
    shop: {
      name: 'Revenant Books',
      hours: { mon: [10, 19], tue: [10, 19], wed: [13, 19], thu: [10, 19], fri: [10, 23], sat: [9.5, 22] },
    },
    banner: {
      morning: said(GREETINGS.morning),
      day: said(GREETINGS.day),
      evening: said(GREETINGS.evening),
      closed: said(GREETINGS.closed),
      sub: text('Every book comes back.', 'Jedes Buch kommt zurück.')[language],
    },
    categories: CATEGORIES.map(({ id, name, tone }): BookCategory => ({ id, name: name[language], tone })),
    storefront: {
      featured: ['lakeback', language === 'DE' ? 'leiselicht' : 'doors'].map(id => summaryOf(id, language)),
      newShelf: ['doors', 'lakeback', 'leiselicht'].map(id => summaryOf(id, language)),
      oneEvening: ['leiselicht', 'doors'].map(id => summaryOf(id, language)),
    },
  };
  // Takes all of BOOKS, including those that no shelf names.
  const books = Object.keys(BOOKS).map(id => [`bookstore/books/${language}/${id}`, bookOf(id, language)]);
  return { [`bookstore/store/langs/${language}`]: store, ...Object.fromEntries(books) };
};
