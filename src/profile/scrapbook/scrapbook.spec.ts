/*
 * Checks the scrapbook service from two sides: the records it hands out, and the text it leaves in
 * storage. `openBook` starts a test on a memory store, while the tests on what the account holds
 * start a whole phone on a test backend. Changes go through the service and the stored text is
 * then read back with `readBook`, so a change that stayed in memory does not pass for a saved one.
 * Many expectations use `toBe`, because screens hold on to the page and entry records, which must
 * outlive a change.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { adaHasPlayed } from '../../account/testing/own-phone';
import { VariasService } from '../../shell/variables/varias';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { EventsService } from '../../platform/events';
import { testBackend } from '../../testing/backend';
import { readBook } from './book-text';
import { ScrapbookEntry } from './entries';
import { ScrapbookService } from './scrapbook';

const STORED = 'var_scrapbook';

/**
 * The value is put into the store before the service is injected, so the first read finds it.
 * `kept` reads the store anew at each call, and `saves` counts the event that the service
 * publishes only after a successful save.
 */
function openBook(stored?: unknown) {
  const store = TestBed.inject(KeyValueStore) as MemoryStore;
  if (stored !== undefined) store.values.set(STORED, stored);
  const scrapbook = TestBed.inject(ScrapbookService);
  let saves = 0;
  TestBed.inject(EventsService).subscribe('scrapbookChanged', () => saves++);
  return { scrapbook, store, saves: () => saves, kept: () => readBook(store.values.get(STORED)) };
}

/**
 * Without a key, which `addEntry` gives it.
 */
const text = (words: string) => ({ kind: 'text', text: words });

it('stores a book that variables cannot harm', async () => {
  const { scrapbook, store, kept } = openBook();
  const page = await scrapbook.addPage("  Lou's page ");
  // `encodeURIComponent` leaves an apostrophe as it is, so `%27` shows that the stored text
  // escapes more than that. The spaces around the title are gone as well.
  expect(store.values.get(STORED)).toContain('%22title%22%3A%22Lou%27s%20page%22');
  await scrapbook.removePage(page);
  // A book without pages is still written as a book, not as an empty value.
  expect(store.values.get(STORED)).toBe('%7B%22v%22%3A1%2C%22pages%22%3A%5B%5D%7D');

  const long = await scrapbook.addPage('x'.repeat(50));
  // The cut would fall into the middle of a character.
  await scrapbook.addEntry(long, text('a'.repeat(239) + '🌲🌲'));
  // Only entries of kind `text` are cut, so all 300 characters of a message stay.
  await scrapbook.addEntry(long, { kind: 'message', text: 'm'.repeat(300) });
  const [{ title, entries }] = kept()!;
  // The trees take two code units each. A cut at 240 keeps the first half of the first tree, which
  // is then dropped, leaving 239.
  expect([title.length, ...entries.map(entry => entry.text!.length)]).toEqual([40, 239, 300]);
});

it('reads what is a page, and sets aside what is no book', async () => {
  const pages = [
    { key: 'a', title: '', entries: [] },
    { title: 'no key', entries: [] },
    { key: 'b', entries: {} },
  ];
  // Another version number does not make the book unreadable. Pages without a key, or whose
  // entries are no list, are dropped one by one while the rest stays.
  expect(readBook(encodeURIComponent(JSON.stringify({ v: 7, pages })))).toEqual([pages[0]]);

  const { scrapbook, store } = openBook('%7B%22half');
  expect(await scrapbook.book()).toEqual([]);
  await scrapbook.addPage('new');
  await scrapbook.addPage('newer');
  // Two saves, but one value set aside: the first save clears the unreadable value it has moved.
  // The key ends in the time of the save, so it is found by its beginning.
  const aside = [...store.values].filter(([key]) => key.startsWith('scrapbook_unreadable'));
  expect(aside.map(([, value]) => value)).toEqual(['%7B%22half']);
});

it('writes nothing over a book that could not be read', async () => {
  const before = encodeURIComponent(JSON.stringify({ v: 1, pages: [{ key: 'a', title: 'Old', entries: [] }] }));
  const { scrapbook, store, kept } = openBook(before);
  const reads = vi.spyOn(store, 'getMany').mockRejectedValue(new Error('locked'));
  await expect(scrapbook.book()).rejects.toThrow('locked');
  // `addPage` awaits `book()` before it saves, so a failed read ends it before anything is
  // written.
  await expect(scrapbook.addPage('New')).rejects.toThrow('locked');
  expect(store.values.get(STORED)).toBe(before);
  reads.mockRestore();
  const [first, second] = await Promise.all([scrapbook.book(), scrapbook.book()]);
  // Both calls answer with the service's own list, not with copies.
  expect(first).toBe(second);
  await scrapbook.addPage('New');
  expect(kept()!.map(({ title }) => title)).toEqual(['Old', 'New']);
});

it('keeps entries in order, within limits, and saves only what has changed', async () => {
  const { scrapbook, saves } = openBook();
  const page = await scrapbook.addPage('');
  for (let n = 0; n < 24; n++) await scrapbook.addEntry(page, text(`${n}`));
  const before = saves();
  // A refused change makes `save` write nothing and publish nothing, so the count stays the same
  // below.
  expect(await scrapbook.addEntry(page, text('one too many'))).toBe(false);
  await scrapbook.removePage({ key: 'other', title: '', entries: [] });
  scrapbook.removeEntry(page, { key: 'other', kind: 'text' });
  expect([page.entries.length, saves()]).toEqual([24, before]);

  const [first, second] = page.entries;
  // Halves go upwards: -1.25 becomes -12.5 tenths, then -12, so -1.2. The call is not awaited, so
  // the expectations after it also need the records to change before it returns.
  scrapbook.placeEntries(page, [{ entry: first, x: -1.25, y: 33.333 }], first);
  expect(page.entries.at(-1)).toBe(first);
  // Raising the entry that is already on top must neither double it nor change the order.
  scrapbook.placeEntries(page, [], first);
  expect([page.entries[0], page.entries.at(-1)]).toEqual([second, first]);
  scrapbook.turnEntry(first, -12.34);
  scrapbook.sizeEntry(first, 1.234);
  expect(first).toMatchObject({ x: -1.2, y: 33.3, r: -12.3, s: 1.23 });
  // Within 0.001 of full size the scale is removed instead of stored as 1, so `s` is missing from
  // the keys below.
  scrapbook.sizeEntry(first, 1.0004);
  scrapbook.updateEntry(first, { font: 'pen', text: undefined });
  expect([Object.keys(first).sort(), first.font]).toEqual([['font', 'key', 'kind', 'r', 'x', 'y'], 'pen']);

  scrapbook.setPaper(page, 'lake');
  scrapbook.setTitleStyle(page, 'pen');
  expect(page).toMatchObject({ paper: 'lake', titleStyle: 'pen' });
  // `cream` and `marker` are the defaults, and are kept by leaving the field out.
  scrapbook.setPaper(page, 'cream');
  scrapbook.setTitleStyle(page, 'marker');
  expect(Object.keys(page).sort()).toEqual(['entries', 'key', 'title']);
});

it('makes an item of what a screen shows', () => {
  const { scrapbook } = openBook();
  const made: [object, Partial<ScrapbookEntry>][] = [
    [scrapbook.message(' hi ', 'Mara', 'mara.jpg', true), { kind: 'message', text: 'hi', from: 'Mara', mine: true }],
    [
      scrapbook.message('hi', null, 'lou.jpg'),
      { kind: 'message', text: 'hi', from: '', avatar: '/media/contacts/lou.jpg' },
    ],
    [
      scrapbook.post({ t: ' Fog ', n: 'Lou', showHearts: 3, thumbed: true, hearted: true }),
      { kind: 'post', text: 'Fog', from: 'Lou', react: { h: 3, t: 0, c: 0, s: 0, g: ['h', 't'] } },
    ],
    [scrapbook.post({}), { kind: 'post', text: '', from: '', react: { h: 0, t: 0, c: 0, s: 0 } }],
    [
      scrapbook.song('Low Water', 'The Kestrines', 'Low Water', '/c.jpg', 'kst_low_water'),
      { kind: 'song', title: 'Low Water', from: 'The Kestrines', album: 'Low Water', src: '/c.jpg' },
    ],
    [scrapbook.profilePicture('kst_1'), { kind: 'photo', src: '/media/images/kst_1.jpg' }],
  ];
  // `toEqual` treats a field that is undefined like a missing one, so builders may leave either.
  for (const [entry, expected] of made) expect(entry).toEqual(expected);
});

it('stays whole, also when it is thicker than a document of the account', async () => {
  const backend = testBackend();
  const phone = await adaHasPlayed(backend, { scrapbook: 'an earlier book' });
  phone.start();
  await phone.settled();
  const scrapbook = TestBed.inject(ScrapbookService);
  const page = await scrapbook.addPage('Large');
  // Messages are not cut, so this one entry takes the book past a million characters.
  await scrapbook.addEntry(page, { kind: 'message', text: 'm'.repeat(1_100_000) });
  const [book] = await phone.held('scrapbook');
  await phone.settled();
  phone.start();
  await phone.settled();
  expect(await phone.held('scrapbook')).toEqual([book]);
  // Equal values before and after the restart would also fit the earlier book; the title proves
  // that the large one was kept.
  expect(readBook(book)![0].title).toBe('Large');
});

it('goes on with what another phone has made of the book, and changes that', async () => {
  const { scrapbook, kept } = openBook();
  const [mine, torn] = [await scrapbook.addPage('Mine'), await scrapbook.addPage('Torn out')];
  await scrapbook.addEntry(mine, { kind: 'photo', src: 'boat.jpg' });
  await scrapbook.addEntry(mine, text('taken out'));
  const [photo, takenOut] = mine.entries;
  const pages = [
    { key: 'a', title: 'Theirs', entries: [] },
    { ...mine, title: 'Renamed', paper: 'lake', entries: [{ ...photo, x: 10, y: 20 }] },
  ];
  const copy = encodeURIComponent(JSON.stringify({ v: 1, pages }));
  await TestBed.inject(VariasService).keepHere('scrapbook', copy);

  // The first change after the other copy arrived. `save` follows the stored text before it does
  // its work, so the turn is added to the new position instead of overwriting it.
  scrapbook.turnEntry(photo, 5);
  scrapbook.setTitleStyle(mine, 'pen');
  expect(await scrapbook.updateEntry(takenOut, { text: 'too late' })).toBe(false);
  expect(await scrapbook.addEntry(torn, text('too late'))).toBe(false);
  expect(await scrapbook.addEntry(mine, text('new'))).toBe(true);
  expect(kept()).toEqual([
    pages[0],
    {
      ...{ key: mine.key, title: 'Renamed', paper: 'lake', titleStyle: 'pen' },
      entries: [
        { ...photo, x: 10, y: 20, r: 5 },
        { ...text('new'), key: expect.any(String) },
      ],
    },
  ]);
  // The page now comes second, yet is the same record, so a screen that holds it can go on using
  // it.
  expect((await scrapbook.book())[1]).toBe(mine);
});

it('leaves the book of another phone alone when the player only looks into an empty one', async () => {
  const backend = testBackend();
  const phone = await adaHasPlayed(backend, {});
  phone.start();
  const copy = `sync/${phone.uid}/vars_a/scrapbook`;
  await backend.write(copy, { v: 'the book of another phone' });
  const scrapbook = TestBed.inject(ScrapbookService);
  // The blank page exists only in memory until something is put on it.
  const [page] = await scrapbook.openBook();
  await phone.settled();
  expect(backend.read(copy)).toEqual({ v: 'the book of another phone' });
  await scrapbook.addEntry(page, text('mine'));
  expect(readBook((await phone.held('scrapbook'))[0])).toHaveLength(1);
});
