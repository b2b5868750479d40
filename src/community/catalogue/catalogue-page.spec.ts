/** What readers find on the shelves of the studio's catalogue. */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { expect, it, vi } from 'vitest';
import { NavigationService } from '../../shell/navigation';
import { cataloguePlace } from '../../studio/places';
import type { CatalogueEntry } from '../../studio/records';
import { aStudioAt } from '../../studio/testing/a-studio-at';
import { openScreen } from '../../testing/screen';
import { CataloguePage } from './catalogue-page';

/**
 * Drives the catalogue page against a test backend and checks which posters it shows, in which
 * order, and where a tap leads. A test hands browse the query of the address, writes its entries
 * through put, and then opens the page; what is put later reaches the open page as well, since its
 * lists are live. Router and content navigation are spied on, so that calls are recorded and
 * nothing navigates. Titles are polled wherever entries arrive in their own time.
 */
async function browse(address: Record<string, string>) {
  const { backend } = await aStudioAt(address);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const content = vi.spyOn(TestBed.inject(NavigationService), 'pushCUGC_content').mockReturnValue();
  // The defaults make an open episode titled with its own id. What a test passes is spread last
  // and wins, so it names only the fields it is about.
  const put = (id: string, more: Partial<CatalogueEntry> = {}) =>
    backend.write(cataloguePlace(id).join('/'), { t: id, l: true, priv: false, ty: 'ep', ...more });
  const open = async () => {
    const screen = await openScreen(CataloguePage);
    return { screen, titles: () => screen.all('app-poster').map(({ textContent }) => textContent!.trim()) };
  };
  return { put, open, navigate, content };
}

it('begins with what is recommended, and leaves the way back free', async () => {
  // This is neither a key of the views nor search, so mode becomes undefined and the page sends
  // itself to the featured shelf.
  const { open, navigate } = await browse({ mode: 'nonsense' });
  await open();
  expect(navigate).toHaveBeenCalledExactlyOnceWith(
    ['/quest_catalogue'],
    expect.objectContaining({ queryParams: { mode: 'featured' }, replaceUrl: true }),
  );
});

it('recommends the highest first, and nothing that is private or withdrawn', async () => {
  const { put, open, content } = await browse({ mode: 'featured' });
  await put('low', { ftd: true, o: 1 });
  await put('high', { ftd: true, o: 9, ftc: 'Read it.' });
  // An echo is opened with its project first and its own id second, which is why the calls below
  // begin with fog and not with fog_bell.
  await put('fog_bell', { ftd: true, o: 5, ty: 'ech', prj: 'fog' });
  await put('secret', { ftd: true, o: 8, priv: true });
  await put('plain');
  const { screen, titles } = await open();
  await expect.poll(titles).toEqual(['high', 'fog_bell', 'low']);
  expect(screen.text()).toContain('"Read it."');
  await put('high', { ftd: true, o: 9, l: false });
  await expect.poll(titles).toEqual(['fog_bell', 'low']);
  for (const poster of screen.all('app-poster')) poster.click();
  expect(content.mock.calls).toEqual([
    ['fog', 'fog_bell', 'echo'],
    ['low', 'low', 'episode'],
  ]);
});

it('stands whatever an author has sent as a title', async () => {
  const { put, open } = await browse({ mode: 'new' });
  // The number must come out as the text 7, and the higher crat puts this entry before plain.
  await put('odd', { t: 7 as never, im: {} as never, crat: 2 });
  await put('plain', { crat: 1 });
  const { titles } = await open();
  await expect.poll(titles).toEqual(['7', 'plain']);
});

it('shows the newest first, more when asked, and what comes meanwhile at the end', async () => {
  const { put, open } = await browse({ mode: 'new' });
  // The first page takes the 30 newest, t31 down to t2. Asking for more brings t1 and t0, and then
  // the button has to go.
  for (let nr = 0; nr < 32; nr++) await put(`t${nr}`, { crat: nr });
  const { screen, titles } = await open();
  await expect.poll(titles).toHaveLength(30);
  expect(titles()[0]).toBe('t31');
  await screen.tap('Mehr laden...');
  await expect.poll(titles).toHaveLength(32);
  expect(screen.text()).not.toContain('Mehr laden');
  await put('fresh', { crat: 99 });
  await expect.poll(titles).toHaveLength(33);
  expect(titles().at(-1)).toBe('fresh');

  // Going to another view and back must not read the list anew: by crat 99, fresh would then stand
  // first.
  for (const mode of ['collections', 'new'] as const) {
    screen.page.mode.set(mode);
    await screen.settle();
  }
  expect(titles().at(-1)).toBe('fresh');
});

it('finds titles by their beginning, and a private story by its whole title alone', async () => {
  const { put, open } = await browse({ mode: 'search', title: 'Under' });
  await put('a', { t: 'Under the stairs' });
  await put('b', { t: 'Under the stairs, twice ', priv: true });
  await put('c', { t: 'Under the lake', l: false });
  await put('d', { t: 'under water' });
  const { screen, titles } = await open();
  await expect.poll(titles).toEqual(['Under the stairs']);
  const search = async (term: string) => {
    screen.page.searchTerm.set(term);
    await screen.settle();
    screen.all<HTMLButtonElement>('button.search')[0].click();
    await screen.settle();
  };
  await search('Under the stairs, twice');
  await expect.poll(titles).toEqual(['Under the stairs, twice']);
  // Three letters are below the shortest term, so the search is not started and the former result
  // stays. Were it started, the open story would be found instead.
  await search('Und');
  expect(titles()).toEqual(['Under the stairs, twice']);
  await search('Nobody');
  await expect.poll(screen.text).toContain('Keine Story beginnt mit diesem Titel.');
  // Keyboards put a blank behind a word that they complete.
  const [field] = screen.all<HTMLInputElement>('blm-searchbar input');
  field.value = 'Under the stairs ';
  field.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter', bubbles: true }));
  await expect.poll(titles).toEqual(['Under the stairs']);
});
