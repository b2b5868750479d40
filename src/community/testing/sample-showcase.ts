/** A showcase in which every lettering, colour, badge and length can be seen, with titles of all sizes. */
import { COLOR_KEYS, TITLE_FONTS } from '../../studio/lettering/look-keys.ts';
import type { CommunityStoryEntry } from '../records.ts';

const DAY_MS = 86_400_000;
/**
 * Numbers run from 0 to 15 and then start again.
 */
const COVERS = 16;

const TITLES = [
  'The Lighthouse Is Lying',
  'Fog',
  'Nachtschicht im Fundbüro',
  'Seven Things My Grandmother Never Told the Police, and One That She Did',
  'Goose!',
  'Leuchtturmwärterhäuschen',
  'Text Me When You Are Dead',
  'Über den Dächern',
  'The Bakery at the End of the Last Tram Line but One',
  'Möwe',
  'Hello, Stranger',
  'Unwiederbringlichkeitsbescheinigung',
  'Who Feeds the Harbour Cat?',
  'II',
  'Salt, Rust & Rosemary',
];
const AUTHORS = ['Wilhelmina Aldergate', 'June', 'Toby Finch', 'Maximiliane von Hollerbusch-Nordermoor', 'Edie'];
const BADGES = ['bdg_edt', 'bdg_can', 'bdg_fav', 'bdg_pop', 'bdg_fin', 'bdg_ptu', 'bdg_cmt'] as const;

/** Each third has no cover, and each fourth is new. */
function sampleStory(at: number, now: number): CommunityStoryEntry {
  // Authors repeat after five and titles after fifteen, so a title keeps its author through the
  // whole showcase.
  const author = AUTHORS[at % AUTHORS.length];
  // Each trait follows the rest of at by a small number, so the same position gives the same look
  // again. Story 5 has no cover, names Wilhelmina Aldergate in athrs, is in EN with two languages,
  // is 35 days old, has 40 messages, carries a warning and has the badge "bdg_ptu". Where a
  // condition is false, the spread adds no field. Story 0 alone gets the seven badges together,
  // which makes it the one to look at for a crowded poster.
  return {
    t: TITLES[at % TITLES.length],
    d: 'Somebody has left a light on. You are the only one who can see it, and it has begun to write to you.',
    loc: { DE: { d: 'Jemand hat ein Licht brennen lassen. Nur du siehst es, und jetzt schreibt es dir.' } },
    ...(at % 3 !== 2 && { im: `_cugc_cov${at % COVERS}.jpg` }),
    tf: TITLE_FONTS[at % TITLE_FONTS.length],
    col: COLOR_KEYS[at % COLOR_KEYS.length],
    msgc: [40, 180, 640, 1_800, 4_000][at % 5],
    ...(at % 2 ? { athrs: [{ n: author }] } : { crd: [{ n: author, cr: 'Story' }, { n: 'Otis Gray' }] }),
    lang: at % 4 ? 'EN' : 'DE',
    langs: at % 3 ? ['DE', 'EN'] : [],
    crat: now - (at % 4 ? 30 + at : 1) * DAY_MS,
    l: true,
    priv: false,
    pmax: 300,
    ...(at % 5 === 0 && { wrn: 'There is a spider in it. It is friendly, but it is large.' }),
    cat: [['crime'], ['romance', 'horror'], ['driftglass', 'comedy']][at % 3],
    tgs: ['night', 'harbour', 'slow burn'],
    spo: ['Spiders', 'An unreliable lighthouse'],
    [BADGES[at % BADGES.length]]: true,
    ...(at === 0 && Object.fromEntries(BADGES.map(badge => [badge, true]))),
  };
}

/**
 * Gives the cards and, for "shown0", what is needed to show a cast as well. These three further
 * documents are there whatever the count, even with 0 cards.
 */
export function sampleShowcase(count: number, now: number): Record<string, object> {
  const ids = Array.from({ length: count }, (_, at) => `shown${at}`);
  const cast = [
    { id: 'keeper', n: 'The keeper', im: '' },
    { id: 'cat', n: 'Harbour cat', im: '' },
  ];
  // The chain has to agree: the beat's scn names the scene "shown0_a", and that scene is filed
  // under DE because story 0 has this as its lang. If the language by position in sampleStory
  // changes, this path has to follow.
  return {
    ...Object.fromEntries(ids.map((id, at) => [`cugc/feeds/catalogue/${id}`, sampleStory(at, now)])),
    'cugc/feeds/feeds/shown0': { ty: 'feed', ugc: true, l: true, lang: 'DE', uat: now },
    'cugc/feeds/feeds/shown0/beats/100': { i: '100', prog: 100, scn: 'shown0_a', t: 'Light', txt: 'Are you awake?' },
    'cugc/feeds/feeds/shown0/scenes/shown0_a/langs/DE': { info: { i: 'shown0_a', cnts: cast }, messages: [] },
  };
}
