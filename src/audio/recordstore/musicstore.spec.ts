/*
 * Checks the record shop's catalog against a test backend: its fallback to English, its recovery
 * after a failed read, and the addresses built for covers and tracks. Each catalog test gets its
 * documents and a German-speaking player from one helper, which also hands back the means to
 * change the language or cut the connection.
 */
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '../../localization/localization';
import { testBackend } from '../../testing/backend';
import { imageUrl, trackUrl } from './links';
import { MusicstoreService } from './musicstore';

beforeEach(() => vi.spyOn(console, 'warn').mockImplementation(() => {}));

/**
 * The language is set before the shop is injected, so the shop never sees another one first.
 * Calling speak again changes the answer of the same spy.
 */
function open(documents: Record<string, object>) {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  const localization = TestBed.inject(LocalizationService);
  const speak = (lang: string) => vi.spyOn(localization, 'storeLang').mockReturnValue(lang);
  speak('DE');
  return { backend, speak, shop: TestBed.inject(MusicstoreService) };
}

it('shows what there is in English where the player’s language has nothing', async () => {
  const { shop, speak } = open({
    'recordstore/store/langs/EN': { shop: { name: 'Slow Spin' } },
    'recordstore/albums/EN/low': { id: 'low', title: 'Low Water' },
    'recordstore/albums/EN/old': { id: 'old', title: 'Withdrawn', active: false },
    'recordstore/albums/FR/bas': { id: 'bas', title: 'Eau basse' },
  });
  await Promise.all([shop.loadMetadata(), shop.loadAllAlbums()]);
  expect([shop.meta?.shop.name, shop.metaError]).toEqual(['Slow Spin', false]);
  // Withdrawn records stay out of the list, yet the next line still gets one by its id.
  expect(shop.albums.map(({ id }) => id)).toEqual(['low']);
  expect((await shop.getAlbum('old'))?.title).toBe('Withdrawn');
  // An id that points out of the albums' folder finds nothing.
  expect(await shop.getAlbum('../store')).toBeNull();

  speak('FR');
  await shop.loadAllAlbums();
  // What was read in English is not carried over once the language is French.
  expect([shop.albumSync('bas')?.title, shop.albumSync('old')]).toEqual(['Eau basse', undefined]);
});

it('asks again after a read that failed', async () => {
  const { backend, shop } = open({ 'recordstore/store/langs/DE': { shop: { name: 'Slow Spin' } } });
  backend.cut();
  await shop.loadMetadata();
  // The failed read does not reject; it shows only in metaError, and a second call clears that.
  expect([shop.meta, shop.metaError]).toEqual([null, true]);
  backend.restore();
  await shop.loadMetadata();
  expect([shop.meta?.shop.name, shop.metaError]).toEqual(['Slow Spin', false]);
});

it('knows where covers and tracks lie', () => {
  // An empty name stays empty instead of becoming the address of the folder, and a full address
  // passes unchanged.
  expect([imageUrl(''), imageUrl('low.jpg'), imageUrl('https://example.org/a.jpg')]).toEqual([
    '',
    '/media/images/low.jpg',
    'https://example.org/a.jpg',
  ]);
  expect(trackUrl('low', 3)).toBe('/media/recordstore/low/low_3.mp3');
});
