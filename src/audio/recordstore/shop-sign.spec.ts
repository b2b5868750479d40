/*
 * Checks the door sign at chosen moments of one week, the staff card behind it, and the record
 * search. The sign cases run from a made-up shop document through `shopStatusAt` and compare only
 * `who` and `msg`. The search cases compare titles, so order counts as well.
 */
import type { MusicstoreMeta, RecordAlbum } from './musicstore';
import { ALL_GENRES, searchResults } from './record-search';
import { shopStatusAt, signStaff } from './shop-sign';

/**
 * Sunday, Wednesday and Thursday have no entry at all, which must count as closed just like
 * Tuesday's null.
 */
const meta: Partial<MusicstoreMeta> = {
  shop: { name: '', blurb: '', hours: { mon: [9, 18], tue: null, fri: [9.5, 20], sat: [9, 20] } },
  shopSign: {
    staff: { rizu: { initials: 'R', tint: 'ember' }, dell: { initials: 'D', tint: 'moss' } },
    shifts: { default: 'rizu', weekend: 'rezuza', evening: 'dell', eveningFrom: 17 },
    notes: {
      beforeOpen: { who: 'rizu', lines: ['at {open}'] },
      afterClose: { who: 'dell', lines: ['asleep', 'back {next}'] },
      closedAllDay: { who: 'zudu', lines: ['a', 'b {open}', 'c'] },
      open: { rizu: ['till {close}, {close} and {tea}'], rezuza: ['weekend'] },
    },
  },
};

// The weekday picks the line: Thursday is 4, and 4 % 3 = 1 gives the second closed line. On Monday
// evening `{next}` has no answer, so only "asleep" is left to choose from.
it.each([
  ['Mon 08:59', 'rizu', 'at 9am'],
  ['Mon 09:00', 'rizu', 'till 6pm, 6pm and {tea}'],
  ['Mon 17:59', 'dell', 'till 6pm, 6pm and {tea}'],
  // Tuesday is closed.
  ['Mon 18:00', 'dell', 'asleep'],
  ['Tue 12:00', 'zudu', 'c'],
  ['Thu 12:00', 'zudu', 'b {open}'],
  ['Fri 21:00', 'dell', 'back 9am'],
  ['Sat 19:00', 'rezuza', 'weekend'],
])('on %s, %s says "%s"', (time, who, msg) => {
  const [day, clock] = time.split(' ');
  // 1 November 2026 is a Sunday, so Mon becomes the 2nd and Sat the 7th.
  const date = 1 + ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'].indexOf(day);
  const [hour, minute] = clock.split(':').map(Number);
  expect(shopStatusAt(meta, new Date(2026, 10, date, hour, minute))).toMatchObject({ who, msg });
});

it('gives who is not known the card of the usual hand', () => {
  expect([signStaff(meta.shopSign!, 'zudu'), signStaff({}, 'dell')]).toEqual([
    { initials: 'R', tint: '--ember' },
    { initials: '', tint: '--ember' },
  ]);
  expect(shopStatusAt({}, new Date())).toBeNull();
});

it('finds records by title, artist, genre and song, and secret ones only for who knows of them', () => {
  const record = (title: string, more: Partial<RecordAlbum> = {}) =>
    ({ id: title, title, artist: 'Marrow', genre: 'Jazz', tracks: [{ n: 1, title: 'Rope' }], ...more }) as RecordAlbum;
  const records = [record('Lamps'), record('Wharf', { genre: 'Folk' }), record('Hidden Tides', { secret: true })];
  const find = (q: string, genre = ALL_GENRES) => searchResults(records, q, genre).map(({ title }) => title);
  // "Hidden Tides" has the song "Rope" too, yet only a query that matches its title brings it up.
  expect([find(''), find('', 'Jazz'), find(' ROPE '), find('hid'), find('e', 'Jazz'), find('zzz')]).toEqual([
    ['Lamps', 'Wharf'],
    ['Lamps'],
    ['Lamps', 'Wharf'],
    ['Hidden Tides'],
    ['Lamps', 'Hidden Tides'],
    [],
  ]);
});
