/** A contest with its first lines, as documents by their path. */
import { say, write } from '../../studio/testing/write-items.ts';

/**
 * The id is part of every path that aContest builds, and the sample contest files its own
 * documents under the same id.
 */
export const CONTEST = 'lamp1';

const MARA = { id: 'mara', n: 'Mara', im: 'mara.jpg' };

/**
 * The preset document comes first, then one items document for each language. With the default
 * that makes three, and with an empty list only the preset is left.
 */
export function aContest(languages: readonly string[] = ['EN', 'DE']): Record<string, object> {
  const place = `cugc/presets/presets/${CONTEST}`;
  const items = write(say('mara', 'Is that you on the roof?'), say('mara', 'The lamp is off.')).map(item => ({
    ...item,
    id: item.i,
    pres: true,
  }));
  return {
    [place]: {
      t: 'The lamp',
      tloc: { EN: 'The lamp', DE: 'Die Lampe' },
      mu: { i: 'signature3', t: 'Signature' },
      cnts: [MARA, { id: 'user', n: 'You', driv: true }],
      sc: MARA,
    },
    ...Object.fromEntries(languages.map(language => [`${place}/items/${language}`, { items }])),
  };
}
