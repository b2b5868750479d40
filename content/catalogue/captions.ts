/** What is heard in the films, for those who do not hear it. */
import type { Catalogue } from './index.ts';
import { textInAll as text, type AnyLanguage, type Text } from './text.ts';

/** Captions of the films, one entry for each second. */
const captions: Readonly<Record<string, readonly Text<AnyLanguage>[]>> = {
  kst_blink: [
    // They describe what is heard and never count: that is the player's part.
    text('(wind)', '(Wind)'),
    text('tip'),
    text('tap'),
    text('tip'),
    text('tap'),
    text(''),
    text('shh', 'pst'),
    text('tip'),
    text(''),
    text(''),
    text('tip'),
    text('tap'),
    text(''),
    text('… did you get that?', '… hast du das?'),
  ],
  mwr_goose: [
    text('(wind)', '(Wind)'),
    text('(no bus)', '(kein Bus)'),
    text("she's been here since six", 'sie steht hier seit sechs'),
    text("she's been here since six", 'sie steht hier seit sechs'),
    text(''),
    text('(no bus)', '(kein Bus)'),
    text(''),
    text(''),
    text(''),
    text('HONK', 'TRÖÖT'),
    text('sorry', 'entschuldigung'),
    text('honk.', 'tröt.'),
  ],
  kst_bellwether: [
    text('ding dong'),
    text('Good evening, flock!', 'Guten Abend, liebe Herde!'),
    text('Good evening, flock!', 'Guten Abend, liebe Herde!'),
    text('The Long Water stands at', 'Das Lange Wasser steht bei'),
    text('The Long Water stands at', 'Das Lange Wasser steht bei'),
    text('thirty-eight point six metres.', 'achtunddreißig Komma sechs Metern.'),
    text('thirty-eight point six metres.', 'achtunddreißig Komma sechs Metern.'),
    text('thirty-eight point six metres.', 'achtunddreißig Komma sechs Metern.'),
    text('All is wool!', 'Eure Schäfchen sind im Trockenen!'),
    text('(crackle)', '(Knistern)'),
  ],
};

/**
 * Unlike catalogues that ignore their argument, this one is called once per language and puts the
 * language into the path as well as the words, so the results for two languages do not overwrite
 * each other. The place of a line in its list is its second, counted from 0: HONK in mwr_goose has
 * index 9, so it belongs to the tenth second. A line that lasts is repeated, as the height in
 * kst_bellwether is at indexes 5, 6 and 7. Inserting or dropping an entry shifts everything after
 * it against the film, so quiet seconds need their entry too.
 */
export const writeCaptions: Catalogue<AnyLanguage> = language =>
  Object.fromEntries(
    Object.entries(captions).map(([film, lines]) => [
      `captions/langs/${language}/${film}`,
      { captions: lines.map(words => words[language]) },
    ]),
  );
