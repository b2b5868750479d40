/*
 * Checks how two changed copies of a record become one, and what a guest's writing adds to an
 * account. Short tables are encoded the way the variables store them, run through mergeRecords or
 * withGuests, and decoded again for comparison. Note keys are left out of the expectations, and a
 * page made along the way may have any string as its key.
 */
import { mergeRecords, RecordKey, withGuests } from './player-records';

const write = (mark: string, record: unknown) => mark + encodeURIComponent(JSON.stringify(record));
/**
 * The mark is optional because the profile's records are stored with it and the scrapbook without.
 */
const read = (stored: unknown) => JSON.parse(decodeURIComponent(String(stored).replace(/^u:/, '')));

type Pages = Record<string, string | Record<string, string>>;

/** A page is its title, or its notes; both are told apart by their keys. */
function book(pages: Pages): string {
  const written = Object.entries(pages).map(([key, page]) => {
    const notes = Object.entries(typeof page === 'string' ? {} : page);
    const entries = notes.map(([key, text]) => ({ key, kind: 'text', text, font: 'pen' }));
    return { key, title: typeof page === 'string' ? page : '', entries };
  });
  return write('', { v: 1, pages: written });
}

/** Keys of new notes are made anew. */
function pagesOf(stored: unknown): unknown {
  interface Page {
    key: string;
    title: string;
    entries: { text: string }[];
  }
  return read(stored).pages.map(({ key, title, entries }: Page) => [key, title, ...entries.map(({ text }) => text)]);
}

describe('a scrapbook that two phones have changed', () => {
  // In 'a  Oak Elm' the two spaces enclose an empty title: our Oak stays in note x, and their Elm,
  // which Oak does not contain, gets a note of its own. Where both titles have changed, Oak stays
  // the title and Elm becomes a note.
  const CASES: [what: string, before: Pages, ours: Pages, theirs: Pages, both: unknown][] = [
    [
      'has the new pages of both',
      { a: 'Lake' },
      { a: 'Lake', b: 'Hill' },
      { a: 'Lake', c: 'Bay' },
      'a Lake, c Bay, b Hill',
    ],
    ['lacks what either has taken out', { a: '1', b: '2', c: '3' }, { a: '1', c: '3' }, { b: '2', c: '3' }, 'c 3'],
    ['keeps a page that one has torn out and the other written on', { a: '' }, {}, { a: { x: 'Hi' } }, 'a  Hi'],
    [
      'keeps a note that one has taken out and the other changed',
      { a: { x: '1' } },
      { a: { x: '2' } },
      { a: {} },
      'a  2',
    ],
    ['keeps the words of both', { a: { x: '1' } }, { a: { x: 'Oak' } }, { a: { x: 'Elm' } }, 'a  Oak Elm'],
    ['keeps both titles', { a: '' }, { a: 'Oak' }, { a: 'Elm' }, 'a Oak Elm'],
    [
      'has the order of who has moved something',
      { a: { x: '1', y: '2' } },
      { a: { y: '2', x: '1' } },
      { a: { x: '1', y: '2', z: '3' } },
      'a  2 1 3',
    ],
  ];
  it.each(CASES)('%s', (_, before, ours, theirs, both) => {
    const merged = mergeRecords('scrapbook', book(before), book(ours), book(theirs));
    expect((pagesOf(merged) as string[][]).map(page => page.join(' ')).join(', ')).toBe(both);
  });

  it('has all pages when nobody knows what both had before', () => {
    // With null for the earlier state, a page that only one side has counts as new, not as torn
    // out by the other.
    const merged = mergeRecords('scrapbook', null, book({ a: 'Lake' }), book({ b: "Lou's" }));
    expect(pagesOf(merged)).toEqual([
      ['b', "Lou's"],
      ['a', 'Lake'],
    ]);
    // encodeURIComponent leaves an apostrophe as it is, so the merge has to write %27 itself.
    expect(merged).not.toContain("'");
  });
});

// In the second case we have dropped the job while the other phone changed it to Cook: the change
// outlasts the removal.
it.each<[RecordKey, before: unknown, ours: unknown, theirs: unknown, both: unknown]>([
  [
    'me_album',
    { food: 'Pie' },
    { food: 'Soup', motto: 'Go' },
    { food: 'Pie', job: 'Pilot' },
    { food: 'Soup', motto: 'Go', job: 'Pilot' },
  ],
  [
    'me_album',
    { food: 'Pie', job: 'Pilot' },
    { food: 'Pie' },
    { food: 'Soup', job: 'Cook' },
    { food: 'Soup', job: 'Cook' },
  ],
  [
    'me_people',
    [{ k: 'friend' }],
    [{ k: 'friend', c: 'Tobin' }],
    [{ k: 'friend' }, { k: 'own', l: 'Boss' }],
    [
      { k: 'friend', c: 'Tobin' },
      { k: 'own', l: 'Boss' },
    ],
  ],
])('%s has what has changed on either phone', (key, before, ours, theirs, both) => {
  const [was, our, their] = [before, ours, theirs].map(record => write('u:', record));
  expect(read(mergeRecords(key, was, our, their))).toEqual(both);
});

// These end before any merging, so one of the stored texts comes back unaltered. '%' is no
// complete escape, so decoding it throws and theirs is taken.
it.each([
  ['what the account has never had', null, 'x', null, 'x'],
  ['what only the other phone has changed', 'x', 'x', 'y', 'y'],
  ['what nobody can read, but not over the rest', 'x', '%', book({}), book({})],
])('takes over %s', (_, before, ours, theirs, both) => {
  expect(mergeRecords('scrapbook', before, ours, theirs)).toBe(both);
});

describe('what a guest has written', () => {
  it('comes behind the pages of the account, without what a player before them has written', () => {
    const before = book({ a: { x: 'hers' }, b: 'Her lake' });
    // Only y and c are new. Page a is therefore copied with y alone under a fresh key, b drops
    // out, and c is taken whole with its own key.
    const now = book({ a: { x: 'hers', y: 'mine' }, b: 'Her lake', c: 'My hill' });
    const withTheirs = withGuests('scrapbook', book({ d: 'Home' }), before, now);
    expect(pagesOf(withTheirs)).toEqual([
      ['d', 'Home'],
      [expect.any(String), '', 'mine'],
      ['c', 'My hill'],
    ]);
    expect(pagesOf(withGuests('scrapbook', null, before, now))).toHaveLength(2);
    // Nothing new since then means the account's text is returned as it stands, even one that
    // cannot be decoded.
    expect(withGuests('scrapbook', 'as it was', before, before)).toBe('as it was');
  });

  it('answers what the account has left open', () => {
    // Soup was there before, so it is not the guest's. Tea yields to the account's Milk, and only
    // the motto is added.
    const [before, now] = [{ food: 'Soup' }, { food: 'Soup', drink: 'Tea', motto: 'Row on' }];
    const album = withGuests('me_album', write('u:', { drink: 'Milk' }), write('u:', before), write('u:', now));
    expect(read(album)).toEqual({ drink: 'Milk', motto: 'Row on' });
    const seats = withGuests(
      'me_people',
      write('u:', [{ k: 'friend' }]),
      null,
      write('u:', [{ k: 'friend', c: 'ilka' }]),
    );
    expect(read(seats)).toEqual([{ k: 'friend', c: 'ilka' }]);
  });
});
