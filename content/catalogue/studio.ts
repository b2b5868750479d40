/** What the studio offers authors: story worlds, tags, music, portraits, covers and tools elsewhere. */
import { CONTACT_PICTURES, TAGS, TRACKS } from '../../src/studio/pages/overview/offered.ts';
import type { Catalogue } from './index.ts';
import { text } from './text.ts';

/**
 * Only `t` and `d` are in two languages; writeStudio picks one of them and hands the other fields
 * on as they are. Another field made with text() would reach the document as a pair of languages,
 * unless it is picked there too.
 */
const WORLDS = [
  {
    i: 'lkh',
    ic: 'water',
    t: text('The Lake', 'Der See'),
    d: text(
      'Kestrine, the drowned town below it, and a lamp that should not be lit.',
      'Kestrine, die versunkene Stadt darunter und eine Lampe, die nicht brennen dürfte.',
    ),
  },
  {
    i: 'shb',
    ic: 'leaf',
    t: text('Murmurwell', 'Murmurwell'),
    d: text(
      'A garden town where wishes are answered. Not always kindly.',
      'Eine Gartenstadt, in der Wünsche beantwortet werden. Nicht immer freundlich.',
    ),
  },
  {
    i: 'drfgl',
    ic: 'envelope',
    t: text('Driftglass', 'Driftglas'),
    d: text('The beach post delivers what the sea brings back.', 'Die Strandpost stellt zu, was das Meer zurückbringt.'),
  },
];

/**
 * Each `id` becomes the key of its entry and also stands inside it. Of two collections with the
 * same id only the later would remain.
 */
const COLLECTIONS = [
  {
    id: 'kst_evenings',
    h: text('Evenings in Kestrine', 'Abende in Kestrine'),
    d: text('What happens while Tobin watches the lamp.', 'Was geschieht, während Tobin die Lampe bewacht.'),
  },
  {
    id: 'shb_wishes',
    h: text('Small Wishes', 'Kleine Wünsche'),
    d: text('Five people who asked the well for something.', 'Fünf Leute, die den Brunnen um etwas baten.'),
  },
];

/**
 * `l` is an address and the same in both languages, so only `t` is picked.
 */
const TOOLS = [
  { t: text('A page for everybody to write on', 'Eine Seite, auf der alle schreiben'), l: 'https://cryptpad.fr' },
  { t: text('A whiteboard for plots', 'Eine Tafel für die Handlung'), l: 'https://excalidraw.com' },
  { t: text('A second look at spelling', 'Ein zweiter Blick auf die Rechtschreibung'), l: 'https://languagetool.org' },
];

/**
 * Answers documents by their path. With 'DE' the first world becomes { i: 'lkh', ic: 'water', t:
 * 'Der See', … }. TAGS, TRACKS and CONTACT_PICTURES go in whole, whatever the language, and the
 * last two paths do not depend on `meta`.
 */
export const writeStudio: Catalogue = (language, _written, meta) => ({
  [`${meta}/cosmos`]: { cosmos: WORLDS.map(({ t, d, ...world }) => ({ ...world, t: t[language], d: d[language] })) },
  [`${meta}/discoveries`]: {
    discoveries_lkhapp: Object.fromEntries(
      COLLECTIONS.map(({ id, h, d }) => [id, { t: 'set', id, h: h[language], d: d[language] }]),
    ),
  },
  [`${meta}/tools`]: { tools: TOOLS.map(({ t, l }) => ({ t: t[language], l })) },
  [`${meta}/tags`]: { tags: TAGS },
  [`${meta}/tracks`]: { tracks: TRACKS },
  [`${meta}/meta`]: { cos: 1, tgs: 1, tls: 1, trk: 1, d: 1 },
  'meta/contactpics': CONTACT_PICTURES,
  'meta/covers': { covers: 8, membercovers: 8 },
});
