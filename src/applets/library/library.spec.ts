/*
 * Opens the library page on a test backend whose documents are keyed by path, taps through it as a
 * reader would, and checks the words on the screen and what ends up in the store. All but the
 * first test start with `enter`, which sets up the providers before the page is created. Pages
 * arrive asynchronously, so the tests wait for a text or let the screen settle before they go on.
 * Cutting the backend, or holding back one answer, brings about the late and the failed cases.
 */
import { TestBed } from '@angular/core/testing';
import { KeyValueStore, MemoryStore } from '../../platform/key-value-store';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { coverUrl, Exhibit, headerLabel, monogram } from './exhibits';
import { LibraryPage } from './library-page';

const SOCIETY = { name: 'Larkmoor', est: '1962', address: 'Steps' };
/**
 * An exhibit with enough filled in to be listed. It has no blocks, so its pages have to be
 * fetched. Fields in `more` win over the defaults.
 */
const about = (id: string, more: Partial<Exhibit> = {}): Exhibit => ({
  id,
  title: `The ${id}`,
  era: '1904',
  docCount: 12,
  minutes: 8,
  ...more,
});
const prose = (text: string) => ({ blocks: [{ type: 'prose' as const, text }] });
/**
 * One plain, one featured and one still to come, so two of the three can be opened.
 */
const STORE = {
  society: SOCIETY,
  exhibits: [about('lamp'), about('well', { featured: true }), about('bell', { soon: true, soonNote: 'In May' })],
};
/**
 * The file with the pages of `lamp`. The script in it is there to be stripped: the first test that
 * opens it expects just the emphasis to survive.
 */
const LAMP = { 'library/exhibits/exhibits/lamp': about('lamp', prose('Light <em>it</em><script>no()</script>')) };

/**
 * A store can be passed in with something already in it. Otherwise each call gets an empty one.
 */
async function enter(documents: Record<string, object>, store = new MemoryStore()) {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const backend = testBackend({ documents });
  const providers = [...backend.providers, { provide: KeyValueStore, useValue: store }];
  TestBed.configureTestingModule({ providers });
  return { backend, screen: await openScreen(LibraryPage) };
}

it('names what it shows', () => {
  // One word gives one letter, and several give those of the first and the last: `ab cd ef`
  // becomes AE. The dot stands in where no letter is found, which here includes a name of accented
  // letters.
  const names = ['', 'ab', 'ab cd ef', 'x. y-z w', 'Éé'];
  expect(names.map(monogram)).toEqual(['·', 'A', 'AE', 'XW', '·']);
  expect([undefined, 'http://a/b.jpg', 'b.jpg'].map(cover => coverUrl({ cover }))).toEqual([
    '',
    'http://a/b.jpg',
    '/media/images/b.jpg',
  ]);
  expect(headerLabel(about('lamp'))).toBe('The lamp · 1904');
});

it('keeps what was opened, beside what was opened before', async () => {
  const store = new MemoryStore();
  // An id that is not in the catalogue. It must not count as opened, and must still be in the
  // store at the end.
  await store.set('var_library_read', '["gone"]');
  const { screen } = await enter({ 'library/store': STORE, ...LAMP }, store);
  await vi.waitFor(() => expect(screen.text()).toContain('● New · not yet openedThe well'));
  await screen.tap('Collection');
  expect(screen.text()).toContain('0 of 2 opened');
  // The third row is `bell`, which is still to come: it brings up the notice, and the count below
  // shows that it was not marked.
  screen.all('.row')[2].click();
  await screen.settle();
  expect(screen.text()).toContain('Opening soon');
  await screen.tap('Close');
  screen.all('.row')[0].click();
  await vi.waitFor(() => expect(screen.all('.prose')[0].innerHTML).toBe('Light <em>it</em>'));
  screen.all('lib-reader .back')[0].click();
  await screen.settle();
  expect(screen.text()).toContain('1 of 2 opened');
  expect(await store.get('var_library_read')).toBe('["gone","lamp"]');
});

it('brings no file to a reader who has gone on to another', async () => {
  const { backend, screen } = await enter({ 'library/store': STORE, ...LAMP });
  await vi.waitFor(() => expect(screen.text()).toContain('The well'));
  const { documents } = backend.player;
  // Taken before the spy replaces it, and bound, so that the held request can still reach the real
  // method.
  const read = documents.get.bind(documents);
  const late = Promise.withResolvers<void>();
  // Just the next request is held, which is the one for `lamp`. The one for `well` goes straight
  // through.
  vi.spyOn(documents, 'get').mockImplementationOnce(async path => {
    await late.promise;
    return read(path) as never;
  });
  screen.all('.rail button')[0].click();
  await screen.settle();
  expect(screen.text()).toContain('Bringing it up from the stacks…');
  screen.all('lib-reader .back')[0].click();
  screen.all('.feature')[0].click();
  // The pages of `lamp` arrive now, with `well` open. `bring` finds another id in the reader and
  // drops them, so no prose may appear.
  late.resolve();
  await screen.settle();
  expect(screen.all('lib-reader h1')[0].textContent).toBe('The well');
  expect(screen.all('.prose')).toEqual([]);
});

it('opens the reading room once the catalogue is there', async () => {
  // Without a society the page counts as closed, even though the catalogue did arrive.
  const { backend, screen } = await enter({ 'library/store': { exhibits: [] } });
  await vi.waitFor(() => expect(screen.text()).toContain('The Reading Room is closed right now.'));
  backend.ship({ 'library/store': { society: SOCIETY } });
  // Called by hand, as no navigation takes place here. Entering again is what asks for the
  // catalogue anew.
  screen.page.ionViewDidEnter();
  await vi.waitFor(() => expect(screen.text()).toContain('0 exhibitions'));
});

it('says when the pages of an exhibit do not arrive, and fetches them again', async () => {
  const { backend, screen } = await enter({
    'library/store': { ...STORE, exhibits: [null, ...STORE.exhibits] },
    ...LAMP,
  });
  await vi.waitFor(() => expect(screen.text()).toContain('The well'));
  // Cut after the catalogue has arrived, so that just the pages of the exhibit fail.
  backend.cut();
  screen.all('.rail button')[0].click();
  await vi.waitFor(() => expect(screen.text()).toContain('Try again'));
  backend.restore();
  await screen.tap('Try again');
  await vi.waitFor(() => expect(screen.all('.prose')).toHaveLength(1));
});
