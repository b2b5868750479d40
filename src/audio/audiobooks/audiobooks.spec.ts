/*
 * Checks the bookshop in two ways: helpers for times, languages, greetings and search are called
 * directly, and the whole page is run against a pretended backend, audio and store. The page tests
 * share one course: fill the store if a past is needed, enter, tap, let the fake clock run, then
 * compare what is sounding in files.heard with what was saved. The store must be filled before
 * enter, because the page reads it while it opens.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { FakeAudioFiles, pretendAudio } from '../../testing/audio';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { AudiobooksPage } from './audiobooks-page';
import { Audiobook, BookstoreMeta, chapterUrl, fmtDur, recordedIn } from './books';
import { searchBooks } from './search';
import { bannerOf } from './store-front';

const chapter = (n: number, seconds: number) => ({ n, title: `Part ${n}`, dur: { EN: seconds } });
/**
 * Ten seconds of opening and chapters of 100 and 200 seconds make 310 in all; the waits in the
 * page tests are reckoned from these lengths.
 */
const BOOK: Audiobook = {
  id: 'lake',
  type: 'book',
  title: 'The Lake',
  author: 'Marsh',
  narrator: 'the author',
  cat: 'water',
  languages: ['EN'],
  blurb: '',
  chapters: [chapter(1, 100), chapter(2, 200)],
  introS: { EN: 10 },
};
/**
 * Shares the category of the other book, so a search for water would return both if being secret
 * made no difference.
 */
const SECRET: Audiobook = { ...BOOK, id: 'brosca', title: 'Bound', chapters: [chapter(1, 5)], secret: true };
/**
 * Only Tuesday has hours, and the day used in the greeting test is a Tuesday.
 */
const META: BookstoreMeta = {
  shop: { name: 'Books', hours: { tue: [9, 18] } },
  banner: { morning: ['morning'], day: ['day'], evening: ['evening'], closed: ['closed'], sub: '' },
  categories: [{ id: 'water', name: 'Water', tone: '#123' }],
  storefront: { featured: [BOOK], newShelf: [], oneEvening: [] },
};

it('tells times, languages and addresses', () => {
  // Minutes are rounded: 7170 seconds are 119.5 minutes and become two full hours, while 3725 are
  // just over 62 and stay 1h 02m.
  expect([3900, 2520, 3725, 7170, 1500].map(fmtDur)).toEqual(['1h 05m', '42m', '1h 02m', '2h 00m', '25m']);
  const read = (languages: string[], lang: string) => recordedIn({ id: '', languages }, lang);
  // The wanted language comes first, then English, then what there is: a book only in DE stays DE,
  // one in FR and EN is read in EN to a JA player, and an empty list gives EN.
  expect([read(['DE'], 'EN'), read(['FR', 'EN'], 'JA'), read([], 'DE')]).toEqual(['DE', 'EN', 'EN']);
  expect(chapterUrl('lake', 'EN', 0)).toBe('/media/bookstore/lake/lake_EN_0.mp3');
});

it('greets by the hour, and hides what nobody should find', () => {
  const at = (time: string) => bannerOf(META, new Date(`2026-12-22T${time}`));
  // The shop is open from 9 to 18: one minute before nine is still closed, and 18:00 itself is
  // closed again.
  expect(['08:59', '11:30', '12:00', '17:30', '18:00'].map(time => at(time).line)).toEqual([
    'closed',
    'morning',
    'day',
    'evening',
    'closed',
  ]);
  const found = (q: string) => searchBooks([BOOK, SECRET], q, null, META.categories!).map(({ id }) => id);
  // A single b is enough to find the secret book, but broscas, one letter longer than its id,
  // finds nothing.
  expect([found('water'), found('part 2'), found('b'), found('broscas')]).toEqual([['lake'], ['lake'], ['brosca'], []]);
});

describe('the bookshop', () => {
  let files: FakeAudioFiles;
  let store: MemoryStore;

  beforeEach(() => {
    vi.useFakeTimers();
    files = pretendAudio();
    // The keys follow the file names that chapterUrl builds, with 0 for the opening.
    Object.assign(files.lengths, { lake_EN_0: 10, lake_EN_1: 100, lake_EN_2: 200 });
    store = new MemoryStore();
  });

  // Builds a fresh page on the store as it stands, and returns only when the book's title is on
  // screen, so that the taps find the loaded shop.
  async function enter() {
    const documents = {
      'bookstore/store/langs/EN': META,
      'bookstore/books/EN/lake': BOOK,
      'bookstore/books/EN/brosca': SECRET,
    };
    TestBed.resetTestingModule();
    const providers = [...testBackend({ documents }).providers, { provide: KeyValueStore, useValue: store }];
    TestBed.configureTestingModule({ providers });
    const screen = await openScreen(AudiobooksPage);
    await vi.waitFor(() => expect(screen.text()).toContain('The Lake'));
    return screen;
  }
  // The async form also lets promises settle between timers, which loading and saving need.
  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000);
  const kept = async () => JSON.parse(String(await store.get('var_audiobooks_progress')));

  it('begins with the opening, reads chapter by chapter, and remembers what was heard to its end', async () => {
    const screen = await enter();
    await screen.tap('Play');
    await seconds(3);
    expect(files.heard).toEqual([expect.stringContaining('lake_EN_0')]);
    // After 33 seconds the ten of the opening are over and chapter 1 is sounding. The next 290
    // lead to 323, past the end at 310, so nothing is heard and the book is finished.
    await seconds(30);
    expect(files.heard).toEqual([expect.stringContaining('lake_EN_1')]);
    expect(await kept()).toMatchObject({ lake: { n: 1 } });
    await seconds(290);
    expect(files.heard).toEqual([]);
    expect(await kept()).toMatchObject({ lake: { n: 2, fin: true } });
    expect(await store.get('var_audiobooks_owned')).toBe('["lake"]');
  });

  it('goes on where the player stopped, also after the shop was left', async () => {
    await store.set('var_audiobooks_progress', '{"lake":{"n":2,"pos":125,"t":1}}');
    await store.set('var_audiobooks_owned', '["lake"]');
    const screen = await enter();
    await screen.tap('Play');
    await seconds(4);
    // The place was 125 in chapter 2. Four seconds later the sound must be at 125 to 129, not near
    // 0, and ten seconds after leaving it must have moved on into the 130s.
    expect(files.heard).toEqual([expect.stringMatching(/lake_EN_2 at 12[5-9]/)]);
    await screen.leave();
    await seconds(10);
    expect(files.heard).toEqual([expect.stringMatching(/lake_EN_2 at 13/)]);
  });

  it('keeps the place when the connection is lost, and nothing after it can be heard', async () => {
    await store.set('var_audiobooks_progress', '{"lake":{"n":1,"pos":70,"t":1}}');
    await store.set('var_audiobooks_owned', '["lake"]');
    const screen = await enter();
    await screen.tap('Play');
    await seconds(10);
    // Both chapters must be missing: otherwise the channel could go on to the second, and the
    // saved place would rightly move with it.
    files.missing.add('lake_EN_1').add('lake_EN_2');
    files.breakOff('lake_EN_1');
    await seconds(60);
    expect(files.heard).toEqual([]);
    const { lake } = await kept();
    expect([lake.n, lake.pos > 70]).toEqual([1, true]);
  });

  it('writes nothing over the places in other books when it could not read them', async () => {
    const before = '{"sea":{"n":2,"pos":125,"t":1}}';
    await store.set('var_audiobooks_progress', before);
    // The original is bound before the spy replaces it, so that reads of other keys still get
    // through and only the places fail.
    const read = store.getMany.bind(store);
    vi.spyOn(store, 'getMany').mockImplementation(async keys => {
      if (keys.includes('var_audiobooks_progress')) throw new Error('locked');
      return read(keys) as never;
    });
    const screen = await enter();
    await screen.tap('Play');
    await seconds(15);
    // The book is still heard: a failed read stops the saving, not the sound.
    expect(files.heard).toHaveLength(1);
    expect(await store.get('var_audiobooks_progress')).toBe(before);
  });

  it('goes on saving the place after the clock was set back', async () => {
    const screen = await enter();
    await screen.tap('Play');
    await seconds(15);
    // What was saved before this carries a time an hour ahead of the new clock. A time no later
    // than now therefore proves that the place was saved again.
    vi.setSystemTime(Date.now() - 3_600_000);
    await seconds(20);
    expect((await kept()).lake.t).toBeLessThanOrEqual(Date.now());
  });

  it('falls silent when the candle has burnt down, also while another page is open', async () => {
    // Long enough that the silence at the end cannot come from the book running out: the test
    // lasts under 16 minutes, and this chapter alone over 33.
    files.lengths['lake_EN_1'] = 2_000;
    const screen = await enter();
    await screen.tap('Play');
    await seconds(15);
    await screen.tap('Open');
    await screen.tap('sleep timer');
    // Called directly, so that the page is left but not destroyed, as when another page lies over
    // it.
    screen.page.ionViewWillLeave();
    await seconds(14 * 60);
    expect(files.heard).toHaveLength(1);
    await seconds(90);
    expect(files.heard).toEqual([]);
  });
});
