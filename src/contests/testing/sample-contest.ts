/** A contest with a full catalogue and winners, and a player with an entry in each of the states that entries go through. */
import { authorPlace, projectPlace, publicInfoOf } from '../../studio/places.ts';
import { choose, say, write } from '../../studio/testing/write-items.ts';
import { contributionsPlace, markerPlace, presetPlace, submissionPlace } from '../places.ts';
import type { ContestCatalogueEntry, ContestContribution, ContestInfoBlock, ContestSubmission } from '../records.ts';
import { aContest, CONTEST } from './a-contest.ts';

const DAY_MS = 86_400_000;
const OTHERS = 60;
/**
 * The winners are the entries at 1 up to this number. The entry at 0 is passed over, because it
 * has neither votes nor a cover.
 */
const WINNERS = 2;

/**
 * Titles, names and covers are picked by the remainder of the position, so the 60 entries repeat
 * them. With twelve titles and six names, a title always meets the same name: 'Seventeen Reasons…'
 * is at 3, 15, 27 and so on, where the name is empty.
 */
const TITLES = [
  'It Was Only the Moon',
  'Roof',
  'Dachdeckerinnenballade',
  'Seventeen Reasons Not to Look Up, and the Cat That Is All of Them',
  'Who Turned It Off?',
  'Gute Nacht, Antenne',
  'The Lamp Has Left the Group',
  'Moth',
  'Do Not Lean on the Sky',
  'Der Schornstein weiß es',
  'Second Breakfast, First Ghost',
  'Unten brennt noch Licht',
];
const NAMES = ['Edie', 'Toby Finch', 'Maximiliane von Hollerbusch-Nordermoor', '', 'June, Otis Gray', 'krumme gurke'];
const COVERS = ['kst_lamp_lit', 'mwr_bakery', 'kst_telescope', 'mwr_lake_two', 'kst_boat', 'mwr_robot', 'kst_kettle'];
const ABOUT =
  'Somebody sits up there with a thermos. They have been waiting for you, and they have brought a second cup.';

const BRIEF: readonly ContestInfoBlock[] = [
  { ty: 'txt', txt: 'The lamp across the lake is off, and somebody sits on a roof. Whose roof is it?' },
  { ty: 'img', src: 'kst_telescope' },
  { ty: 'txt', txt: 'Go on from the first lines. Nobody has to fall.' },
  { ty: 'lnk', txt: 'How to write a chat', src: 'https://example.com/' },
];

/** Two thirds have a cover, and some nobody has voted for. */
function submissionOf(at: number, now: number): ContestSubmission & { uid: string } {
  // Everything follows from the position and the given time, so the same arguments give the same
  // entry. At 1 it has 900 / 2 = 450 votes, is selected, has the cover mwr_bakery, and was created
  // three days before now and published one day before. At 0 the remainders give no votes, the
  // short text and no cover, since spreading the number 0 adds no field.
  const id = `roof${at}`;
  return {
    id,
    prj: id,
    scn: 'top',
    pre: CONTEST,
    uid: `author${at}`,
    athrs: [],
    athrn: NAMES[at % NAMES.length],
    t: TITLES[at % TITLES.length],
    d: at % 4 ? ABOUT : 'Up.',
    cat: now - (at + 2) * DAY_MS,
    pat: now - at * DAY_MS,
    ver: true,
    vts: at % 7 ? Math.round(900 / (at + 1)) : 0,
    sel: at > 0 && at <= WINNERS,
    ...(at % 3 && { cov: COVERS[at % COVERS.length] }),
  };
}

/**
 * What is left out here is filled in by sampleContest, the same way for each stage. A stage
 * without the submitted part has never been handed in or is no longer, and gets no submission
 * document.
 */
type Stage = Omit<ContestContribution, 'id' | 'prj' | 'scn' | 'pre' | 'at'> & {
  submitted?: Partial<ContestSubmission>;
};

/**
 * Only the flags on the contribution. In OWN they are spread next to a key that is also called
 * submitted, which holds something else: the fields of the submission document that differ from
 * the usual ones.
 */
const submitted = { s_ed: true, s_pt: true, s_gd: true, pub: true };

/**
 * The key becomes part of the id, so 'chosen' is filed as ownchosen, both as contribution and as
 * project.
 */
const OWN: Readonly<Record<string, Stage>> = {
  begun: { t: 'The lamp' },
  written: { t: 'Two Cups', d: 'There is tea on the roof.', s_ed: true, s_pt: true },
  checked: { t: 'Mind the Gutter', d: ABOUT, ...submitted, submitted: { ver: true } },
  chosen: {
    t: 'Higher Than That',
    d: ABOUT,
    ...submitted,
    submitted: { ver: true, trl: true, langs: ['EN', 'DE', 'PL'], sel: true, vts: 412, cov: 'kst_lamp_lit' },
  },
  refused: {
    t: 'Oops',
    d: 'It ends in the middle of a',
    ...submitted,
    submitted: { prob: true, note: 'The scene cannot be played to an end.' },
  },
  withdrawn: { t: 'Down Again', d: 'I have thought about it.', s_ed: true, s_pt: true, s_gd: false, pub: false },
};

/** All documents by their path. */
export function sampleContest(player: string, now: number): Record<string, object> {
  // Paths stay lists of segments until the end, where they are joined. The submissions and the
  // player's entries are pushed onto this list later, so it must not be turned into documents
  // before that.
  const all: [path: readonly string[], document: object][] = [
    [authorPlace(player), { n: 'Wren' }],
    [publicInfoOf(player), { id: player, n: 'Wren' }],
    [markerPlace(CONTEST, player), { uid: player }],
    ...['EN', 'DE'].flatMap((language): typeof all => [
      [presetPlace(CONTEST, 'infos', language), { infos: BRIEF }],
      [
        ['contests', 'lkh', language, CONTEST],
        { id: CONTEST, t: 'The lamp', tsr: 'It is off. Somebody is on the roof.', prog: 0, o: 0, cov: 'kst_lamp_lit' },
      ],
    ]),
  ];
  // The id goes into the path and is taken out of the document. Each submission also brings a
  // document of its own among the votes, which ties the id to the contest and its author.
  const submit = (uid: string, { id, ...submission }: ContestSubmission) =>
    all.push([submissionPlace(CONTEST, uid, id), submission], [['cugc', 'votes', 'votes', id], { pre: CONTEST, uid }]);

  const others = Array.from({ length: OTHERS }, (_, at) => submissionOf(at, now));
  // The uid is needed for the path and for the votes document, but is kept out of the submission
  // itself.
  for (const { uid, ...submission } of others) submit(uid, submission);
  // These are roof1 with 450 votes and roof2 with 300. The player's chosen entry is not among them
  // although it has sel set, because the list is drawn from the others only.
  const slcts = others
    .filter(({ sel }) => sel)
    .map(({ id, t, d, cov, athrn, vts, pre, uid }): ContestCatalogueEntry => {
      return { id, t, d, ...(cov && { cov }), athrn, vts, sel: true, pre, uid };
    });

  // Taking submitted out here keeps the outcome of the submission from landing in the player's
  // contribution.
  for (const [stage, { submitted: judged, ...entry }] of Object.entries(OWN)) {
    const id = `own${stage}`;
    const names = { prj: id, scn: 'top', pre: CONTEST };
    all.push(
      [contributionsPlace(player, CONTEST, id), { ...names, at: now - DAY_MS, ...entry }],
      ...projectOf(player, id, entry),
    );
    // The stages begun, written and withdrawn end here, with a contribution and a project but no
    // submission.
    if (!judged) continue;
    const { t = '', d = '' } = entry;
    // The outcome is spread last so that it can override or add to the common fields, as 'chosen'
    // does with its 412 votes and its cover.
    submit(player, { id, ...names, t, d, cat: now - DAY_MS, pat: now, athrs: [], athrn: 'Wren', ...judged });
  }

  const documents = { ...aContest(), ...Object.fromEntries(all.map(([path, document]) => [path.join('/'), document])) };
  const preset = presetPlace(CONTEST).join('/');
  const opener = { mim: 'mara.jpg', mcn: 'Mara', msg: 'Is that you on the roof?' };
  // The preset is extended and not replaced: title, contacts and the rest come from aContest. This
  // needs presetPlace to give the very path that aContest spells out by hand. Otherwise the spread
  // would add nothing and those fields would be missing.
  return { ...documents, [preset]: { ...documents[preset], cov: 'kst_lamp_lit', ...opener, slcts } };
}

/** What the editor opens. */
function projectOf(player: string, id: string, { t }: Stage): [readonly string[], object][] {
  // The only scene is both the start and the end, and its key 'top' is the scn that contributions
  // and submissions name.
  const scene = { t, n: 'end', s: true, sce: true, que: false, pre: CONTEST, c: 'mara', cim: 'mara.jpg' };
  // The first two lines repeat those of aContest and have to stay in front, since the marking
  // below goes by position: the first two items get pres, all later ones presm.
  const lines = write(
    say('mara', 'Is that you on the roof?'),
    say('mara', 'The lamp is off.'),
    choose(['It is me.', 'Ich bin es.'], ['What roof?', 'Welches Dach?']),
    say('mara', 'Stay there. I am bringing a second cup.'),
  );
  return [
    [projectPlace(id), { id, n: t }],
    [projectPlace(id, 'admins', player), { id: player, n: 'Wren', crt: true }],
    [projectPlace(id, 'contacts', 'mara'), { id: 'mara', n: 'Mara', im: 'mara.jpg' }],
    [projectPlace(id, 'contacts', 'user'), { id: 'user', n: 'You', im: 'user.jpg', driv: true }],
    [projectPlace(id, 'scenes', 'top'), scene],
    ...lines.map((line, at): [readonly string[], object] => [
      projectPlace(id, 'scenes', 'top', 'items', line.i),
      at < 2 ? { ...line, pres: true } : { ...line, presm: true },
    ]),
  ];
}
