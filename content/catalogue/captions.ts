/** What is heard in the films, for those who do not hear it. */
import type { Catalogue } from './index.ts';
import { text, type Text } from './text.ts';

/** Captions of the films, one entry for each second. */
const captions: Readonly<Record<string, readonly Text[]>> = {
  kst_blink: [
    text('(wind)', '(Wind)'),
    text('one', 'eins'),
    text('two', 'zwei'),
    text('three', 'drei'),
    text('four', 'vier'),
    text(''),
    text('shh', 'pst'),
    text('one', 'eins'),
    text(''),
    text(''),
    text('one', 'eins'),
    text('two', 'zwei'),
    text(''),
    text('… did you get that?', '… hast du das?'),
  ],
};

export const writeCaptions: Catalogue = language =>
  Object.fromEntries(
    Object.entries(captions).map(([film, lines]) => [
      `captions/langs/${language}/${film}`,
      { captions: lines.map(words => words[language]) },
    ]),
  );
