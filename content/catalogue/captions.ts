/** What is heard in the films, for those who do not hear it. */
import type { Catalogue } from './index.ts';
import { text, type Text } from './text.ts';

/** Captions of the films, one entry for each second. */
const captions: Readonly<Record<string, readonly Text[]>> = {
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
};

export const writeCaptions: Catalogue = language =>
  Object.fromEntries(
    Object.entries(captions).map(([film, lines]) => [
      `captions/langs/${language}/${film}`,
      { captions: lines.map(words => words[language]) },
    ]),
  );
