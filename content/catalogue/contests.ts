/**
 * Writing contests: what each asks for. Its first lines, and how an entry of our own goes on, stand in the script of its
 * name (`stories/contest-<id>.story`).
 */
import { textInAll, type AnyLanguage, type Text } from './text.ts';

/**
 * In `brief` the kind of an entry follows from its type: a plain string names a picture, and
 * anything to be read is a Text. A paragraph typed as a bare string would compile and be taken for
 * the name of a picture, so wrap it in textInAll. Pictures are named without folder and ending
 * throughout.
 */
interface Contest {
  /** The story world that lists it. */
  readonly world: string;
  /**
   * Takes every language and not just the two that are written here, which is why the entries use
   * textInAll.
   */
  readonly title: Text<AnyLanguage>;
  /**
   * One or two short sentences that give the situation; the rules belong in `brief`.
   */
  readonly teaser: Text<AnyLanguage>;
  /** A picture, by its name. */
  readonly cover: string;
  /** Paragraphs, and names of pictures between them. */
  readonly brief: readonly (Text<AnyLanguage> | string)[];
  /** Pictures that entries can use. */
  readonly gallery: readonly string[];
  /** Cover of our own entry, and the day on which it was written. */
  readonly ownCover: string;
  /**
   * Year, month and day, as in 2026-12-01. It belongs to our own entry, not to the start of the
   * contest.
   */
  readonly written: string;
}

/**
 * The key is the id of the contest and has to match the name of its script. Both briefs promise
 * that seven messages are written already and that 25 messages and choices are enough, so an
 * entrant adds at least 18. These numbers are plain prose and nothing compares them with the
 * script: whoever lengthens or shortens the first lines there has to correct the brief here, in
 * both languages.
 */
export const contests: Readonly<Record<string, Contest>> = {
  waving: {
    world: 'lkh',
    title: textInAll('Stop Waving', 'Hör auf zu winken'),
    teaser: textInAll(
      'Tobin can see you at your window. You are on the bridge.',
      'Tobin sieht dich an deinem Fenster. Du bist auf der Brücke.',
    ),
    cover: 'contest_waving',
    brief: [
      textInAll(
        'Seven messages are there already. The eighth is yours, and so is whoever stands in your window.',
        'Sieben Nachrichten stehen schon da. Die achte ist von dir, und wer da in deinem Fenster steht, bestimmst du auch.',
      ),
      'kst_telescope',
      textInAll(
        'You write with Tobin. He is fifteen, writes in small letters, makes jokes when he is afraid, and counts things. Tonight he has got as far as one, and that is one too many.',
        'Du schreibst mit Tobin. Er ist fünfzehn, schreibt alles klein, macht Witze, wenn er Angst hat, und zählt Sachen. Heute Abend ist er bei eins, und das ist eins zu viel.',
      ),
      textInAll(
        'It can be frightening, sad or very silly. It needs 25 messages and choices, the first seven among them. And let us choose at least once: we would have answered differently.',
        'Es darf gruselig sein, traurig oder sehr albern. 25 Nachrichten und Entscheidungen braucht es, die ersten sieben zählen mit. Und lass uns mindestens einmal wählen: Wir hätten anders geantwortet.',
      ),
    ],
    gallery: ['kst_lamp_lit', 'kst_telescope', 'mwr_bakery', 'mwr_lake_one', 'mwr_lake_two', 'mwr_robot', 'mwr_town_sign', 'kst_boat', 'mwr_goose_one'],
    ownCover: 'contest_coat',
    written: '2026-12-01',
  },
  granted: {
    world: 'shb',
    title: textInAll('Granted', 'Gewährt'),
    teaser: textInAll(
      'Your wish has arrived. You don’t remember making one.',
      'Dein Wunsch ist da. Du weißt nur von keinem.',
    ),
    cover: 'shb_office',
    brief: [
      textInAll(
        'Your wish stands in the Office of Wishes, knows your name, and has taken off its shoes. Nobody has said yet what it is.',
        'Dein Wunsch steht im Wunschamt, kennt deinen Namen und hat die Schuhe ausgezogen. Was er ist, hat noch niemand gesagt.',
      ),
      'shb_wish',
      textInAll(
        'You write with Ottilie Plum, 74, head of the office. She is exact, she is shy, and the tender part stands in brackets.',
        'Du schreibst mit Ottilie Plum, 74, Leiterin des Amtes. Sie ist genau, sie ist schüchtern, und das Zärtliche steht in Klammern.',
      ),
      textInAll(
        'What did you whisper? How large is it? Does it get on with your cat? 25 messages and choices are enough, and seven are written already.',
        'Was hast du geflüstert? Wie groß ist er? Verträgt er sich mit deiner Katze? 25 Nachrichten und Entscheidungen genügen, und sieben stehen schon da.',
      ),
    ],
    gallery: ['shb_wish', 'shb_office', 'shb_festival_closed', 'mwr_goose_two', 'mwr_bakery', 'far_hut'],
    ownCover: 'contest_minutes',
    written: '2026-12-08',
  },
};
