/*
 * Checks where a kept item lands and what the player is told. `setUp` replaces the modal
 * controller and the sheets: toasts end up in `said`, and `open` answers in the player's place.
 * The items then go through `ScrapbookService`, so the tests compare both the book and the
 * messages.
 */
import { TestBed } from '@angular/core/testing';
import { ModalController } from '../../../platform/modal-controller';
import { Sheets } from '../../../kit/open-sheet';
import { testBackend } from '../../../testing/backend';
import { SCRAPBOOK_PAGE_MAX } from '../entries';
import { ScrapbookService } from '../scrapbook';
import type { KeepNews } from './keep-toast';

/** `answer` is what the player does with the sheet. */
function setUp(answer: (pages: readonly { title: string }[]) => unknown = () => undefined) {
  const said: KeepNews[] = [];
  // Records the news instead of showing it. The returned object has just enough for the toast to
  // be presented.
  const create = async ({ componentProps }: { componentProps: { news: KeepNews } }) => {
    said.push(componentProps.news);
    return { addEventListener: () => {}, present: async () => {} };
  };
  // The return value of `answer` acts as the choice made in the sheet; undefined is a sheet closed
  // without one.
  const open = vi.fn(async (_page: unknown, { inputs }: { inputs: { pages: [] } }) => answer(inputs.pages));
  TestBed.configureTestingModule({
    providers: [
      ...testBackend().providers,
      { provide: ModalController, useValue: { create } },
      { provide: Sheets, useValue: { open } },
    ],
  });
  return { said, open, scrapbook: TestBed.inject(ScrapbookService) };
}

it('lays an item onto the only page, and says when that is full', async () => {
  const { said, open, scrapbook } = setUp();
  const page = await scrapbook.addPage('Lanterns');
  await scrapbook.keep(scrapbook.badge('/media/images/badge.png', 'Night owl'));
  // Starts at 1 because the badge already takes a place: 23 photos bring the page to 24, and the
  // message after them finds no room.
  for (let n = 1; n < SCRAPBOOK_PAGE_MAX; n++) await scrapbook.addEntry(page, scrapbook.photo('kst_boat'));
  await scrapbook.keep(scrapbook.message('hello', 'Me', null, true));
  expect(open).not.toHaveBeenCalled();
  expect(page.entries).toHaveLength(SCRAPBOOK_PAGE_MAX);
  expect(said).toEqual([
    {
      heading: 'Added to Scrapbook',
      text: 'Lanterns',
      picture: '/media/images/badge.png',
      contain: true,
      icon: 'award',
    },
    { heading: 'Page is full', text: 'Lanterns holds 24 items. Start a new page for more.' },
  ]);
});

it('asks for the page when there is none or a choice, and keeps nothing without an answer', async () => {
  let answer: (pages: readonly { title: string }[]) => unknown = () => ({ title: 'Trip' });
  // The wrapper looks up `answer` at each call, so reassigning it changes what the next sheet
  // returns.
  const { said, scrapbook } = setUp(pages => answer(pages));
  await scrapbook.keep(scrapbook.message('hello', 'Tobin', 'tobin.jpg'));
  // With a second page there is a choice, so the next `keep` asks again.
  await scrapbook.addPage('');
  answer = pages => ({ page: pages[1] });
  await scrapbook.keep(scrapbook.photo('kst_boat'));
  answer = () => undefined;
  await scrapbook.keep(scrapbook.photo('kst_boat'));
  // The third `keep` got no answer, so each page still has one item and there are only two
  // messages.
  expect((await scrapbook.book()).map(({ title, entries }) => [title, entries.length])).toEqual([
    ['Trip', 1],
    ['', 1],
  ]);
  expect(said.map(({ text, picture }) => [text, picture])).toEqual([
    ['Trip', '/media/contacts/tobin.jpg'],
    ['Untitled page', '/media/images/kst_boat.jpg'],
  ]);
});
