/**
 * Who may do what with each kind of document, written by hand: whoever changes a right changes it here, too. Each letter is a
 * visitor:
 *
 *     o  whom the path names (in the last lines of the studio a fellow, where only a member can be meant)
 *     f  a fellow, c  a collab and a  an admin of the project; a also leads the series, f and c play the run for two
 *     e  an editor of hidden-object scenes, m  a maker
 *     s  somebody else who is signed in
 *     n  somebody who is not
 *
 * "in" is everybody who is signed in. What stands behind the account "goes" when the player deletes it.
 */
import { expect, it } from 'vitest';
import type { Call } from '../../backend/access/conditions.ts';
import { FEATURES } from '../../backend/access/index.ts';
import { LONGEST_LIST } from '../../backend/limits.ts';
import type { Player, TestBackend } from '../testing/backend';
import { BACKENDS } from '../testing/hosted/backend';
import { increment, serverTime, type Documents, type Query } from './documents';
import { timestamp } from './documents/values';

/**
 * The tests below read this text as data. Each line needs seven words: the pattern, five rights
 * and what becomes of the document when the account goes. A pattern must therefore hold no space,
 * and a right that nobody has is written as a dash. The cells are compared as text with what was
 * found, so the letters in a cell must stand in the order of VISITORS: "fca" passes where "acf"
 * would fail for the same rights.
 */
const RIGHTS = `
                                                                          get   list  create update delete account
sync/{uid}/**                                                             o     o     o      o      o      goes
users/{uid}                                                               o     -     o      o      o      goes
sync_auid/{device}                                                        -     -     all    -      -      stays
sync_x/{device}                                                           all   -     in     in     -      stays
csupport/threads/threads/{uid}                                            o     -     o      o      o      goes
coupon_uses/{code}/players/{uid}                                          -     -     -      -      -      goes
roles/{uid}                                                               o     -     -      -      -      goes
journ/{feed}/journ/{uid}                                                  o     -     o      o      o      goes
journ/{feed}/purr/{progress}_{uid}                                        o     -     o      o      o      goes
journ/lkh/spinoffs/{story}                                                all   all   in     in     -      stays
coop/{code}                                                               in    -     in     f      -      stays
coop/{code}/vars/co_{name}                                                fc    fc    f      -      -      stays
coop/{code}/vars/_left_{seat}                                             fc    fc    f      f      f      stays
coop/{code}/vars/{mark}                                                   fc    fc    -      -      -      stays
coop/{code}/seen/{seat}                                                   fc    fc    f      f      f      stays
socials/posts/interactions/{post}                                         all   all   -      -      -      stays
socials2_polls/{post}                                                     all   all   -      -      -      stays
socials2_comments/{comment}                                               o     all   o      -      -      goes
taps/{uid}                                                                -     -     -      -      -      goes
hiddenObject/{scene}                                                      all   all   -      e      -      stays
halloweek/beta_reports/card_reports/{report}                              -     -     in     -      -      stays

cugc/comments/catalogue/{uid}_{content}                                   o     -     o      o      o      goes
cugc/comments/comments/{comment}                                          o     all   o      -      -      goes
cugc/catalogue/catalogue/{content}/comments/{uid}                         all   all   -      -      o      goes
cugc/catalogue/catalogue/{content}/votes/{uid}                            o     -     -      -      -      goes
cugc/catalogue/catalogue/{content}/collections/{collection}               all   all   a      a      a      stays
cugc/projects/projects/{project}/collections/{collection}                 all   all   a      a      a      stays
cugc/reportings/reportings/{report}                                       -     -     in     -      -      stays
cugc/collections/collections/{collection}                                 all   all   a      a      a      stays
cugc/collections/collections/{collection}/projects/{project}              all   all   a      a      a      stays
cugc/collections/collections/{collection}/admins/{uid}                    all   all   -      -      -      goes
cugc/authors/authors/{uid}/collections/{collection}                       o     o     -      -      a      goes
cugc/authors/authors/{uid}/public/exports/collections/{collection}        all   all   o      o      o      goes
editor/**                                                                 all   all   -      -      -      stays

contests/**                                                               all   all   -      -      -      stays
cugc/contributions/{uid}/**                                               o     o     o      o      o      goes
cugc/submissions/{preset}/{uid}                                           all   all   o      o      o      goes
cugc/submissions/{preset}/{uid}/submissions/{entry}                       all   all   o      o      o      goes
cugc/votes/votes/{entry}/votes/{uid}                                      o     -     o      o      -      goes
cugc/reports/presets/{preset}/submissions/{entry}/reports/{report}        -     -     in     -      -      stays
cugc/challenges/challenges/{challenge}/submissions/{submission}           all   all   am     am     am     stays
cugc/challenges/lkh/{challenge}/submissions/{submission}                  all   all   am     am     am     stays
cugc/challenges/challenges/{challenge}                                    all   all   m      m      m      stays
cugc/challenges/lkh/{challenge}                                           all   all   m      m      m      stays

cugc/projects/projects/{project}                                          all   -     -      a      -      stays
cugc/projects/projects/{project}/admins/{uid}                             ofca  ofca  a      -      o      goes
cugc/projects/projects/{project}/collabs/{uid}                            ofca  ofca  a      a      oa     goes
cugc/projects/projects/{project}/fellows/{uid}                            ofca  ofca  a      a      oa     goes
cugc/projects/projects/{project}/credits/{uid}                            all   all   fca    fca    fca    stays
cugc/projects/projects/{content}/challenges/{challenge}                   all   all   ca     ca     ca     stays
cugc/projects/projects/{project}/draftings/{link}                         fca   fca   fca    fca    fca    stays
cugc/projects/projects/{project}/chat/{line}                              fca   fca   fca    -      f      stays
cugc/projects/projects/{project}/contacts/{contact}                       fca   fca   fca    ca     ca     stays
cugc/projects/projects/{project}/contacts/{contact}/authors/{uid}         fca   fca   a      a      a      goes
cugc/projects/projects/{project}/scenes/{scene}                           fca   fca   fca    ca     ca     stays
cugc/projects/projects/{project}/scenes/{scene}/authors/{uid}             fca   fca   a      a      a      goes
cugc/projects/projects/{project}/scenes/{scene}/authors/{uid}/contacts/{contact} fca fca fa  fa     fa     goes
cugc/projects/projects/{project}/scenes/{scene}/typings/{uid}             fca   fca   f      f      f      goes
cugc/projects/projects/{project}/scenes/{scene}/items/{item}              fca   fca   ca     ca     ca     stays
cugc/projects/projects/{project}/scenes/{scene}/items/{item}/comments/{line} fca fca  fca    -      f      stays
cugc/projects/projects/{project}/**                                       fca   fca   ca     ca     ca     stays
trove/scenes/{project}/{scene}                                            fca   fca   -      -      -      stays

cugc/authors/authors/{uid}                                                o     -     o      o      o      goes
cugc/authors/authors/{uid}/public/info                                    all   all   o      o      o      goes
cugc/authors/authors/{uid}/public/exports/exports/{content}               all   all   fca    fca    fca    goes
cugc/authors/authors/{uid}/public/exports/challenges/{challenge}/submissions/{content} all all fca fca fca goes
cugc/authors/authors/{uid}/public/**                                      all   all   -      -      -      goes
cugc/authors/authors/{uid}/projects/{project}                             o     o     o      o      oa     goes
cugc/authors/authors/{uid}/invites/{project}                              o     o     a      a      oa     goes
cugc/authors/authors/{uid}/friends/{friend}                               so    o     o      o      so     goes
cugc/authors/authors/{uid}/friendrequests/{friend}                        so    o     o      o      so     goes
cugc/authors/authors/{uid}/**                                             o     o     o      o      o      goes

cugc/echoes/echoes/{content}/echoes/**                                    all   all   cam    cam    cam    stays
cugc/episodes/episodes/{project}                                          all   all   cam    cam    cam    stays
cugc/episodes/episodes/{project}/versions/**                              all   all   cam    cam    cam    stays
cugc/catalogue/catalogue/{content}                                        all   all   cam    cam    cam    stays
meta/contactpics                                                          all   all   m      m      m      stays
meta/tags                                                                 all   all   m      m      m      stays
meta/tracks                                                               all   all   m      m      m      stays
feed/{feed}/beats/**                                                      all   all   m      m      m      stays
cugc/presets/presets/**                                                   all   all   m      m      m      stays
cugc/challenges/presets/{challenge}                                       all   all   m      m      m      stays
cugc/invites/invites/{invite}                                             all   -     a      -      -      stays
`;

/** Everybody reads them, and nobody writes them. */
const SHIPPED =
  'achievements2 bookstore captions contacts* contexts cugc/echoes cugc/episodes cugc/feeds decrypt echoes* episodes* feed ' +
  'halloweek/cards halloweek/packs hiddenObject library meta* photos profiles2 radio-schedule radio recordstore serials ' +
  'signal-flow socials themes';

/**
 * Any run of spaces parts two cells, so the columns may be aligned freely.
 */
const toRow = (line: string) => line.split(/ +/);
/**
 * The trim must come first: the text begins with a line break, and without the trim the slice
 * would drop that empty line instead of the header. The filter drops the blank lines between the
 * groups.
 */
const WRITTEN = RIGHTS.trim().split('\n').slice(1).filter(Boolean).map(toRow);
const ROWS = [...WRITTEN, ...SHIPPED.split(' ').map(folder => toRow(`${folder}/** all all - - - stays`))];

/** What the names stand for. */
const NAMES: Record<string, string> = {
  ...{ project: 'fog', content: 'fog', submission: 'fog', entry: 'own', collection: 'rain', seat: 'a' },
  friend: 'S',
  comment: 'O_1',
};

/**
 * The signing function in visit() replaces "ME" by a real id just before the document is written,
 * so one sample serves each visitor.
 */
const comment = { uid: 'ME', n: 'Wren', m: 'Hm.', at: 1, st: 'pending' };
/**
 * Goes with the comment samples. There the table lets only the writer get a comment, but everybody
 * list them, and the list that is tried asks for these alone.
 */
const approved: Query = { where: [['st', '==', 'approved']] };
/**
 * The small "a" is a seat and stays as it is, because only capital letters are turned into the ids
 * of visitors.
 */
const run = { story: 'duo', lead: 'a', createdAt: 1, a: { u: 'ME', n: 'Ada' }, b: null };
/**
 * Seat "a" fits the run in AROUND, where the fellow holds that seat. REFUSED tries the same
 * document with seat "b".
 */
const variable = { v: true, by: 'a', at: 1 };
const report = { cardId: 'c', cardText: '', pack: '', comment: '', turnCount: 1, timestamp: '', resources: null };
const submission = { id: 'fog', n: 'Fog', by: null, rtn: 1 };
/**
 * All three flags begin as false; REFUSED tries two of them as true.
 */
const request = { acc: false, dec: false, in: false, n: 'Wren', m: '' };

/**
 * What the tests write for one line of the table. A pattern without an entry gets an empty
 * document, a plain change and a path that names the owner, "O".
 */
interface Sample {
  /**
   * Serves twice: it is stored before get, list, update and delete are tried, and it is what a
   * visitor writes when create is tried. In the first case "ME" is whom the path names, in the
   * second the visitor who writes.
   */
  document?: object;
  /**
   * Sent as an update of some fields. The test of the widest documents lays it over a whole
   * document instead.
   */
  change?: object;
  /**
   * Narrows the list that is tried; without it the whole collection is asked for.
   */
  query?: Query;
  /** Whom the path names. */
  whose?: string;
}

/** Those that are not `{}`, and then changed in their `n`. "ME" is who writes, or whose it is. */
const SAMPLES: Record<string, Sample> = {
  'sync_x/{device}': { document: { u: 'ME' }, change: { u: 'ME' } },
  'csupport/threads/threads/{uid}': { document: { uid: 'ME' }, change: { unread: true } },
  'journ/lkh/spinoffs/{story}': { document: { count: 1 }, change: { count: increment(1) } },
  'coop/{code}': { document: run, change: { a: { u: 'ME', n: 'Ada L.' } }, whose: 'F' },
  'coop/{code}/vars/co_{name}': { document: variable, change: { v: false } },
  'coop/{code}/vars/_left_{seat}': { document: variable, change: { v: false } },
  'coop/{code}/seen/{seat}': { document: { at: 1 }, change: { at: 2 } },
  'socials2_comments/{comment}': { document: { ...comment, post: 'p', ctx: 'c', lang: 'EN' }, query: approved },
  'hiddenObject/{scene}': { document: { t: 'Attic' }, change: { status: 'ready' } },
  'halloweek/beta_reports/card_reports/{report}': { document: report },
  'cugc/comments/catalogue/{uid}_{content}': { document: { ...comment, prj: 'fog' } },
  'cugc/comments/comments/{comment}': { document: { ...comment, prj: 'fog', pt: '' }, query: approved },
  'cugc/catalogue/catalogue/{content}/comments/{uid}': { document: comment },
  'cugc/catalogue/catalogue/{content}/collections/{collection}': { change: { id: 'rain' } },
  'cugc/projects/projects/{project}/collections/{collection}': { change: { id: 'rain' } },
  'cugc/reportings/reportings/{report}': { document: { rid: 'ME' } },
  'cugc/collections/collections/{collection}/projects/{project}': { change: { o: 2 } },
  'cugc/authors/authors/{uid}/public/exports/collections/{collection}': { change: { t: 'Rain' } },
  'cugc/submissions/{preset}/{uid}': { change: { uid: 'ME' } },
  'cugc/submissions/{preset}/{uid}/submissions/{entry}': {
    document: { prj: 'own', pre: 'preset' },
    change: { t: 'Roof' },
  },
  'cugc/votes/votes/{entry}/votes/{uid}': { document: { vts: 1, lst: 0, at: serverTime() }, change: { vts: 2 } },
  'cugc/reports/presets/{preset}/submissions/{entry}/reports/{report}': { document: { report: '' } },
  'cugc/challenges/challenges/{challenge}/submissions/{submission}': { document: submission },
  'cugc/challenges/lkh/{challenge}/submissions/{submission}': { document: submission },
  'cugc/projects/projects/{project}/chat/{line}': { document: { uid: 'ME', t: 'Hm.' }, whose: 'F' },
  'cugc/projects/projects/{project}/scenes/{scene}/authors/{uid}/contacts/{contact}': { whose: 'F' },
  'cugc/projects/projects/{project}/scenes/{scene}/typings/{uid}': { whose: 'F' },
  'cugc/projects/projects/{project}/scenes/{scene}/items/{item}/comments/{line}': {
    document: { uid: 'ME', t: 'Hm.' },
    whose: 'F',
  },
  'cugc/authors/authors/{uid}/public/exports/exports/{content}': { change: { t: 'Fog' }, whose: 'F' },
  'cugc/authors/authors/{uid}/public/exports/challenges/{challenge}/submissions/{content}': { whose: 'F' },
  'cugc/authors/authors/{uid}/invites/{project}': { change: { id: 'fog' } },
  'cugc/authors/authors/{uid}/friendrequests/{friend}': { document: request },
  'cugc/catalogue/catalogue/{content}': { change: { t: 'Fog' } },
  'cugc/presets/presets/**': { document: { t: 'Lamp' } },
  'hiddenObject/**': { document: { t: 'Attic' } },
  'cugc/invites/invites/{invite}': { document: { uid: 'ME', prjId: 'fog' } },
};

/**
 * Two days ahead of now in milliseconds. REFUSED puts it where a document bears a time, and each
 * such write must be turned down.
 */
const LATE = Date.now() + 2 * 86_400_000;
/**
 * Longer than any text field in REFUSED may be: 200,000 characters.
 */
const LONG = 'x'.repeat(200_000);

/** What those who may write such a document cannot write into it, one at a time. */
const REFUSED: readonly (readonly [by: string, pattern: string, fields: object])[] = [
  ['o', 'csupport/threads/threads/{uid}', { uid: 'S', lastIn: 'late', msgs: 'none', v: LONG }],
  ['s', 'sync_x/{device}', { u: 'O', n: 'more' }],
  ['s', 'coop/{code}', { b: { u: 'O', n: '' }, a: { u: 'ME', n: LONG }, createdAt: 'late' }],
  ['f', 'coop/{code}/vars/co_{name}', { by: 'b' }],
  ['o', 'socials2_comments/{comment}', { uid: 'S', st: 'approved', at: LATE, m: LONG, n: LONG, lang: 5, ch: true }],
  ['o', 'cugc/comments/comments/{comment}', { uid: 'S', st: 'approved', at: LATE, m: LONG, prj: '', pt: 5, au: true }],
  ['o', 'cugc/comments/catalogue/{uid}_{content}', { uid: 'S', st: 'approved', at: LATE, m: LONG, n: LONG }],
  ['s', 'cugc/reportings/reportings/{report}', { rid: 'O', m: LONG }],
  ['a', 'cugc/collections/collections/{collection}', { n: LONG, d: 5, im: null, pub: 'yes' }],
  ['o', 'cugc/authors/authors/{uid}/public/exports/collections/{collection}', { lang: 5, t: LONG }],
  [
    'o',
    'cugc/submissions/{preset}/{uid}/submissions/{entry}',
    { prj: 'fog', pre: 'x', vts: 9, ver: true, pat: LATE, t: LONG },
  ],
  ['o', 'cugc/votes/votes/{entry}/votes/{uid}', { vts: 3, lst: -1, at: { seconds: 1, nanoseconds: 0 } }],
  ['s', 'cugc/reports/presets/{preset}/submissions/{entry}/reports/{report}', { report: LONG }],
  ['a', 'cugc/challenges/challenges/{challenge}/submissions/{submission}', { rtn: 9, n: LONG }],
  ['a', 'cugc/projects/projects/{project}/fellows/{uid}', { n: LONG, crt: true }],
  ['f', 'cugc/projects/projects/{project}/chat/{line}', { uid: 'O', at: LATE }],
  ['f', 'cugc/projects/projects/{project}/scenes/{scene}', { s: true, flw: [{ aid: 'O' }], t: 5 }],
  ['o', 'cugc/authors/authors/{uid}/public/info', { n: LONG, more: 1 }],
  ['f', 'cugc/authors/authors/{uid}/public/exports/exports/{content}', { lang: 5, t: LONG, athrs: 'Wren' }],
  ['a', 'cugc/authors/authors/{uid}/invites/{project}', { n: 'more' }],
  ['o', 'cugc/authors/authors/{uid}/friendrequests/{friend}', { in: true, acc: true, m: LONG, n: LONG }],
  ['a', 'cugc/echoes/echoes/{content}/echoes/**', { info: { feed: 'shb' } }],
  ['a', 'cugc/episodes/episodes/{project}', { lang: 5, crat: LATE }],
  ['a', 'cugc/catalogue/catalogue/{content}', { bdg_edt: true, ftd: 1, lang: 5, t: LONG, crat: LATE, tgs: 'none' }],
  ['a', 'cugc/invites/invites/{invite}', { uid: 'O', prjId: 'own', usn: LONG }],
];

/**
 * The order matters in two ways. The visitor who is not signed in must come first, because "in" is
 * this word without its first letter. And wordFor() writes its letters in this order, which the
 * cells of the table have to follow.
 */
const VISITORS = 'nsofcaem';

/** What others must have written before: roles, a friendship that is asked for, a run. */
const AROUND = {
  'roles/E': { editor: true },
  'roles/M': { maker: true },
  'cugc/projects/projects/fog': {},
  'cugc/projects/projects/fog/fellows/F': {},
  'cugc/projects/projects/fog/collabs/C': {},
  'cugc/projects/projects/fog/admins/A': {},
  'cugc/projects/projects/fog/scenes/scene': {},
  'cugc/projects/projects/fog/contacts/contact': {},
  'cugc/projects/projects/own/admins/O': {},
  'cugc/collections/collections/rain/admins/A': {},
  'cugc/submissions/preset/O/submissions/own': {},
  'cugc/votes/votes/own': { pre: 'preset', uid: 'O' },
  'cugc/authors/authors/A/friends/O': {},
  'cugc/authors/authors/S/friendrequests/O': request,
  'coop/code': { ...run, a: { u: 'F' }, b: { u: 'C' } },
};

/**
 * Prepares one backend for a test: a player for each letter, the documents of AROUND, and the
 * helpers that turn letters into ids. The ids exist only after signing in, so samples and paths
 * keep their letters until a helper is called.
 */
async function visit(backend: TestBackend) {
  const players: Record<string, Player> = {};
  const uids: Record<string, string> = {};
  for (const letter of VISITORS) {
    players[letter] = backend.newPlayer();
    // The ids are kept under capital letters, the players under small ones. "n" never signs in and
    // has no id, so "ME" stays the plain word "ME" in what that visitor writes.
    if (letter !== 'n') uids[letter.toUpperCase()] = (await players[letter].auth.signInAnonymously()).uid;
  }
  // Replaces a capital letter only where it stands alone between slashes, underscores or the end
  // of the path. In cugc/comments/catalogue/O_fog the "O" becomes an id, while a capital inside a
  // longer name stays. Paths that have no such letter come back unchanged.
  const placed = (path: string) => path.replaceAll(/(?<=[/_])[A-Z](?=$|[/_])/g, letter => uids[letter]);
  /** "ME" and the letters of visitors become their ids. */
  const signed = (value: unknown, me: string): never =>
    (typeof value === 'string'
      ? (uids[value === 'ME' ? me.toUpperCase() : value] ?? value)
      : value && Object.getPrototypeOf(value) === Object.prototype
        ? Object.fromEntries(Object.entries(value).map(([name, part]) => [name, signed(part, me)]))
        : value) as never;
  // Writes past the visitors' rights, through the backend itself: it has to lay down documents
  // such as roles, which the table lets nobody create. Null deletes the document. "ME" becomes the
  // id of the given letter, the owner's where none is given.
  const put = (path: string, data: object | null, whose = 'O') =>
    data
      ? backend.write(placed(path), signed(data, whose))
      : backend.data.write({ type: 'delete', path: placed(path).split('/') });
  // Must be done before any visitor tries something, since roles, memberships and friendships
  // decide the answers.
  for (const [path, data] of Object.entries(AROUND)) await put(path, data);
  return { players, placed, signed, put };
}

/** A path that fits the pattern. */
function sampleOf(pattern: string, whose = 'O'): string {
  const path = pattern
    .replace('/**', pattern.split('/').length % 2 ? '/below/it' : '/it')
    .replaceAll('*', '')
    .replaceAll(/\{(\w+)\}/g, (_, name) => (name === 'uid' ? whose : (NAMES[name] ?? name)));
  return path;
}

it('names each line of the table of access', () => {
  // Gathers the patterns of all features from the code that grants the rights.
  const lines = FEATURES.flatMap(({ documents }) => Object.keys(documents));
  // Compares sorted lists, not sets, so a line that is missing, left over or written twice fails.
  // A new line of access thus needs a row in the table before this passes, and the tests below
  // then try it.
  expect(ROWS.map(([pattern]) => pattern).toSorted()).toEqual(lines.toSorted());
});

// Lets the visitors really try each right on each row and writes down who got through, in the form
// of the table. The two tables are compared at the end, so one run shows all differences. The
// limit is five minutes.
it.each(BACKENDS)('gives everybody their rights and no other (%s)', { timeout: 300_000 }, async (name, open) => {
  const { players, placed, signed, put } = await visit(await open({ whenWritten: {} }));
  const found: string[][] = [];
  // The hosted database takes its time: there makers and editors only try where they may do something.
  const isHosted = name === 'hosted';
  // The hosted database is spared the shipped folders, too; they are tried on the other backend.
  const rows = isHosted ? WRITTEN : ROWS;
  for (const [pattern, ...expected] of rows) {
    // Where no one is named here, the helpers fall back to the owner.
    const { document = {}, change = { n: 'New' }, query = {}, whose } = SAMPLES[pattern] ?? {};
    const sample = sampleOf(pattern, whose);
    const path = placed(sample).split('/');
    // The order of the entries must be that of the columns, because the position of a try picks
    // the cell with which it is compared.
    const tries: Record<string, (by: Documents, letter: string) => Promise<unknown>> = {
      get: by => by.get(path),
      // Without its last segment, the path of a document is that of its collection.
      list: by => by.list(path.slice(0, -1), query),
      // Signed by the visitor, not by whom the path names: each writes in their own name, so a
      // refusal does not come merely from a foreign id in the document.
      create: (by, letter) => by.set(path, signed(document, letter)),
      update: (by, letter) => by.update(path, signed(change, letter)),
      delete: by => by.delete(path),
    };
    const row = [pattern];
    for (const [at, [right, attempt]] of Object.entries(tries).entries()) {
      // A create needs an empty place, since setting a document that is already there would count
      // as an update.
      const stored = right === 'create' ? null : document;
      // True when the try succeeds, false when it is denied for want of rights.
      const isAllowed = async (letter: string) =>
        attempt(players[letter].documents, letter).then(
          () => true,
          error => {
            // Another error is no answer about rights. Thrown on, it fails the test instead of
            // passing for a refusal.
            if (error.code !== 'permission-denied') throw error;
            return false;
          },
        );
      await put(sample, stored, whose);
      const may = lettersOf(expected[at]);
      // The last cell is left out of the search, because the word "goes" holds an "e" and would
      // have editors tried on each such row. Visitors whom the table allows are tried in any case;
      // this concerns only those who should be refused.
      const isTried = (letter: string) =>
        !isHosted || !'em'.includes(letter) || expected.slice(0, -1).join().includes(letter);
      const others = [...VISITORS].filter(letter => !may.includes(letter) && isTried(letter));
      // They change nothing, unless one of them can.
      const allowed = await Promise.all(others.map(async letter => ((await isAllowed(letter)) ? letter : '')));
      // One after the other, because these change the document.
      for (const letter of may) {
        // A create leaves a document behind and a delete leaves none, so the place is made ready
        // again for each visitor. Otherwise the second creator would in fact be updating.
        if (right === 'create' || right === 'delete') await put(sample, stored, whose);
        if (await isAllowed(letter)) allowed.push(letter);
      }
      // The empty strings of those refused do no harm: wordFor() looks only for letters of
      // VISITORS.
      row.push(wordFor(allowed));
    }
    found.push(row);
    // Some samples are documents of AROUND themselves, such as coop/code or the project fog. They
    // must be as before for the next rows, whose rights hang on them; other samples are deleted.
    // The lookup takes the sample with its letters, not the path with ids.
    await put(sample, (AROUND as Record<string, object>)[sample] ?? null);
  }
  // The last column is left out here; the test of deleted accounts checks it.
  expect(found.map(row => row.join(' '))).toEqual(rows.map(row => row.slice(0, -1).join(' ')));
});

// Changes one field at a time in a document that is otherwise fine, so a refusal can be traced to
// that field. Answers and expectations are gathered as lines of text, and a failure shows them
// side by side. The entry for sync_x with its two fields gives five lines: two refused creates,
// one accepted write and two refused updates.
it.each(BACKENDS)('refuses what nobody may write, and what others would stumble over (%s)', async (_, open) => {
  const { players, placed, signed, put } = await visit(await open({ whenWritten: {} }));
  const answers: string[] = [];
  const asExpected: string[] = [];
  for (const [by, pattern, fields] of REFUSED) {
    const { document = {}, whose } = SAMPLES[pattern] ?? {};
    const sample = sampleOf(pattern, whose);
    // The place must be empty for the creates. As each of them should be refused, it stays empty
    // from one field to the next.
    await put(sample, null);
    // Lays the given fields over the sample and signs the result as the visitor. It uses set in
    // both rounds: whether that counts as a create or an update depends on whether the document
    // exists.
    const write = async (more: object) => {
      const data = signed({ ...document, ...more }, by);
      // Turns success and failure alike into a word, so that a refusal does not end the loop.
      return players[by].documents.set(placed(sample).split('/'), data).then(
        () => 'ok',
        ({ code }) => code,
      );
    };
    const writeEach = async (right: string) => {
      for (const [name, value] of Object.entries(fields)) {
        answers.push(`${pattern} ${right} ${name}: ${await write({ [name]: value })}`);
        asExpected.push(`${pattern} ${right} ${name}: permission-denied`);
      }
    };
    await writeEach('create');
    // The sample without a change must be accepted. This proves that the refusals before it came
    // from the changed fields, and it leaves the document in place that the updates need.
    answers.push(`${pattern}: ${await write({})}`);
    asExpected.push(`${pattern}: ok`);
    // The same fields again, now against a stored document: a rule might check them on create and
    // forget them on update.
    await writeEach('update');
    // Later entries rely on what AROUND has laid down, so it is put back.
    await put(sample, (AROUND as Record<string, object>)[sample] ?? null);
  }
  expect(answers).toEqual(asExpected);
});

/** Values as wide as they may be, by what the hosted rules ask of a field. `n` makes others of them. */
const WIDEST: Record<string, (n: number, most: number) => unknown> = {
  // As n is 1 or 2, a single digit, the text is exactly as long as the limit: a limit of 5 gives
  // "11111" and then "22222".
  hasText: (n, most) => String(n).repeat(most),
  hasSomeText: (n, most) => String(n).repeat(most),
  hasTextOrNull: (n, most) => String(n).repeat(most),
  hasNumber: n => n,
  hasTime: n => n,
  hasDateOrNull: n => timestamp(n),
  // False for the first document and true for the second, so that the update changes the flag as
  // well.
  hasFlag: n => n === 2,
  // As many entries as a list may have at the most.
  hasList: n => Array.from({ length: LONGEST_LIST }, () => n),
};

/** All fields that the line of access looks at. */
function widest(pattern: string, n: number): object {
  const fields: Record<string, unknown> = {};
  // Stands in for the writer of the hosted rules. The rule of access calls it for each condition;
  // here it notes the field and a value for it instead of building the rule's text. Taking the
  // limits from the rule itself means that a changed limit is tried without touching this test.
  const call: Call = (head, _, field = '', ...limits) => {
    const [name] = head.split('(');
    // Only a field given as a quoted name counts, and the quotes are cut off. The last argument is
    // taken as the limit; a condition that needs none ignores it.
    if (name in WIDEST && field.startsWith("'")) fields[field.slice(1, -1)] = WIDEST[name](n, Number(limits.at(-1)));
    // The rule expects text to go on with, and the name of the condition will do.
    return name;
  };
  // The first feature that has the pattern. One must exist, which the comparison of the table with
  // the features ensures.
  const rule = FEATURES.map(({ documents }) => documents[pattern]).find(Boolean)!;
  // Each placeholder stands for its own name, as in a rule's path: {uid} gives uid.
  const at = Object.fromEntries([...pattern.matchAll(/\{(\w+)\}/g)].map(([, name]) => [name, name]));
  // Called for its effect on the fields, not for its answer. A line without a rule for writing
  // leaves them empty. The two data names are those by which Firestore's rules call the stored and
  // the incoming document.
  rule.write?.says({ right: 'create', at, now: 'resource.data', next: 'request.resource.data', call });
  return fields;
}

// The counterpart of the refusals: documents filled up to their limits must still be accepted,
// from each visitor whom the table lets create or update them. This matters most for the hosted
// rules, where a large document might cost more than a rule may spend.
it.each(BACKENDS)('stores the widest documents that players may write (%s)', async (_, open) => {
  const { players, placed, signed, put } = await visit(await open({ whenWritten: {} }));
  const refused: string[] = [];
  // Takes the create and the update cell of each row, and only rows whose rule looks at some
  // field.
  for (const [pattern, , , creators, changers] of WRITTEN.filter(([line]) => Object.keys(widest(line, 1)).length)) {
    const { document = {}, change = {}, whose } = SAMPLES[pattern] ?? {};
    const sample = sampleOf(pattern, whose);
    // The sample goes on top, because some of its fields must hold a certain value, such as the
    // writer's id, which a row of digits would spoil.
    const [before, after] = [1, 2].map(n => ({ ...widest(pattern, n), ...document }));
    const write = async (right: string, by: string, data: object) =>
      players[by].documents.set(placed(sample).split('/'), signed(data, by)).catch(({ code }) => {
        // Gathers refusals instead of stopping, so that the last check names them all.
        refused.push(`${pattern} ${right} ${by} ${code}`);
      });
    for (const by of lettersOf(creators)) {
      // Empties the place for each creator, as the one before has left a document there.
      await put(sample, null);
      await write('create', by, before);
    }
    for (const by of lettersOf(changers)) {
      // Each update starts from the first document, so that all widest fields really change from 1
      // to 2.
      await put(sample, before, whose);
      // A set of the whole document, not an update of some fields: the rule then has to judge each
      // wide value at once.
      await write('update', by, { ...after, ...change });
    }
    await put(sample, (AROUND as Record<string, object>)[sample] ?? null);
  }
  expect(refused).toEqual([]);
});

// Stores one document for each row, all in the owner's name, deletes the owner's account once and
// looks at what is left. It checks both sides: nothing of the player may remain, and nothing
// shared may vanish.
it.each(BACKENDS)('takes what a player has written along with the account, and no more (%s)', async (_, open) => {
  const backend = await open({ whenWritten: {} });
  const { players, placed, put } = await visit(backend);
  // Where nobody can search paths, a field says whose it is.
  const named = { uid: 'ME', id: 'ME', u: 'ME' };
  // Called without a name, so the paths name the owner even where the samples are made for the
  // fellow. The sample's own fields win over the general ones.
  for (const [pattern] of ROWS) await put(sampleOf(pattern), { ...named, ...SAMPLES[pattern]?.document });
  await players['o'].auth.deleteAccount();
  // The ids were noted at sign-in, so the paths can still be built although the account is gone.
  const found = ROWS.map(([pattern]) =>
    [pattern, backend.read(placed(sampleOf(pattern))) ? 'stays' : 'goes'].join(' '),
  );
  expect(found).toEqual(ROWS.map(row => [row[0], row.at(-1)].join(' ')));
});

/**
 * Reads a cell of the table: "all" gives each letter, "in" all but the first, a dash none, and
 * other words are letters already. The fallback must be ?? and not ||, since the empty string is a
 * true answer here.
 */
const lettersOf = (word: string) => ({ all: VISITORS, in: VISITORS.slice(1), '-': '' })[word] ?? word;

/**
 * The way back from letters to a cell. Going through VISITORS puts them in order and drops doubles
 * and empty strings: "a", "" and "f" give "fa".
 */
function wordFor(letters: readonly string[]): string {
  const word = [...VISITORS].filter(letter => letters.includes(letter)).join('');
  // Full sets get their short word, as the table writes them; no letters at all give the dash.
  return { [VISITORS]: 'all', [VISITORS.slice(1)]: 'in', '': '-' }[word] ?? word;
}
