/*
 * Tests the record shop as a player uses it: each test opens MusicstorePage against a pretended
 * backend and audio, taps, and then looks at the text, at the variables kept for the player and at
 * the album channel of HifiService. The backend holds a store document and one document for each
 * of two records. Services are taken from the same TestBed as the page, so a test can prepare a
 * library before opening and inspect it afterwards. Timers are fake, so playing time passes only
 * when a test moves it or waits with vi.waitFor.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { EventsService } from '../../platform/events';
import { DocumentError, Documents } from '../../platform/documents';
import { HomescreenService } from '../../home/homescreen';
import { pretendAudio } from '../../testing/audio';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { HifiService } from '../../sound/hifi';
import type { MusicstoreMeta, RecordAlbum } from './musicstore';
import { MusicstorePage } from './musicstore-page';

/**
 * Three tracks of 60 seconds, named after the record: "Low Water 2" is the second of Low Water.
 * Tests rely on both the names and the length.
 */
const album = (id: string, title: string): RecordAlbum => ({
  id,
  title,
  artist: `Band ${id}`,
  year: 1974,
  genre: 'Jazz',
  cover: '',
  tracks: [1, 2, 3].map(n => ({ n, title: `${title} ${n}`, duration: 60 })),
});
const [low, lamps] = [album('low', 'Low Water'), album('lamps', 'Lamps')];
/**
 * The racks hold both records, the staff's picks only Lamps.
 */
const store: Partial<MusicstoreMeta> = { storefront: { racks: [low, lamps], staffPicks: [lamps] } };
/**
 * The store and the records are separate documents, which is what lets one test fail the records
 * alone while the shop still opens.
 */
const documents = {
  'recordstore/store/langs/EN': store,
  'recordstore/albums/EN/low': low,
  'recordstore/albums/EN/lamps': lamps,
};

beforeEach(() => {
  vi.useFakeTimers();
  pretendAudio();
  // Keeps expected warnings out of the test output; they are not checked.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

/**
 * Returns the backend so that a test can cut and restore the line. Variables that a test wants in
 * place have to be set between this and openScreen.
 */
function setUp() {
  const backend = testBackend({ documents });
  TestBed.configureTestingModule({ providers: backend.providers });
  TestBed.inject(HifiService);
  return backend;
}

type Screen = Awaited<ReturnType<typeof openScreen<MusicstorePage>>>;
/**
 * Counts from 1 like the track numbers, so row 2 is track 2.
 */
const row = (screen: Screen, n: number) => screen.all('li button')[n - 1];
/**
 * The text of the rows marked as current; an empty list means that nothing is marked.
 */
const lit = (screen: Screen) => screen.all('li [aria-current]').map(({ textContent }) => textContent?.trim());

it('plays a record, keeps it in the library, and follows the channel from track to track', async () => {
  setUp();
  const screen = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'low' });
  await vi.waitFor(() => expect(screen.text()).toContain('Jazz · 1974 · 3 tracks'));
  row(screen, 2).click();
  await vi.waitFor(() => expect(lit(screen)[0]).toContain('Low Water 2'));
  const varias = TestBed.inject(VariasService);
  // Playing a track is enough to take the record home.
  expect(await varias.getArray('musicstore_owned')).toEqual(['low']);

  // A second more than the 60 of a track, so the channel has gone on from track 2 to track 3
  // without a tap.
  await vi.advanceTimersByTimeAsync(61_000);
  await vi.waitFor(() => expect(lit(screen)[0]).toContain('Low Water 3'));
  // The remembered track follows the channel, and not only what was tapped.
  expect(await varias.getVariable('musicstore_last_track')).toBe(3);

  await screen.tap('Pause');
  await vi.waitFor(() => expect(TestBed.inject(HifiService).album_isPlaying).toBe(false));
  // Pausing keeps the bar; only closing it, further down, takes away both the bar and the mark on
  // the row.
  expect(screen.all('app-player-bar')).toHaveLength(1);
  await screen.tap('Close');
  await vi.waitFor(() => expect(screen.all('app-player-bar')).toHaveLength(0));
  expect(lit(screen)).toEqual([]);
});

it('finds what plays and what is owned when the player comes back, and gives way to a book', async () => {
  setUp();
  const first = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'low' });
  await vi.waitFor(() => expect(row(first, 1)).toBeTruthy());
  row(first, 1).click();
  await vi.waitFor(() => expect(TestBed.inject(HifiService).album_isPlaying).toBe(true));
  // The page goes but the channel plays on, so the second page has to find out by itself what is
  // playing.
  await first.leave();

  const screen = await openScreen(MusicstorePage, { asModal: true });
  await vi.waitFor(() => expect(screen.text()).toContain('1 record'));
  await vi.waitFor(() => expect(screen.all('app-player-bar')).toHaveLength(1));
  const hifi = TestBed.inject(HifiService);
  // The id begins with ab and not with ms, as those of the shop's tracks do; by this the page can
  // tell that the channel no longer plays a record.
  const chapter = { audioId: 'ab::doors::1', url: '/doors.mp3', title: '', artist: '', album: '', artwork: '' };
  await hifi.album_load([chapter]);
  void hifi.album_togglePlayPause();
  await vi.waitFor(() => expect(screen.all('app-player-bar')).toHaveLength(0));
  // The bar is gone, yet the shop still offers the last track heard. The words run together
  // because text content puts no space between elements.
  expect(screen.text()).toContain('Low Water 1Low Water · Band low');
});

it('adds a record to what has come into the library meanwhile, such as from a chat', async () => {
  setUp();
  const screen = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'low' });
  await vi.waitFor(() => expect(row(screen, 1)).toBeTruthy());
  const varias = TestBed.inject(VariasService);
  // Changes the list that the service holds while the page is already open, and then stores it, as
  // another part of the app would.
  (await varias.getArray('musicstore_owned')).push('lamps');
  await varias.setArray('musicstore_owned');
  row(screen, 1).click();
  await vi.advanceTimersByTimeAsync(100);
  // The record that came in from outside has to survive: a page that wrote back the list it read
  // on opening would lose it.
  expect(await varias.getArray('musicstore_owned')).toEqual(['lamps', 'low']);
});

it('counts as used also from a chat, and is where the next start leads only as an applet', async () => {
  setUp();
  const homescreen = TestBed.inject(HomescreenService);
  const used = vi.spyOn(homescreen, 'updateLastUsedIcons');
  // Both ways of opening count as use, but only the applet is remembered as the place for the next
  // start; as a modal it leaves the route at null.
  for (const asModal of [true, false]) {
    await (await openScreen(MusicstorePage, { asModal })).leave();
    await vi.waitFor(() => expect(used).toHaveBeenCalledWith('musicstore'));
    await vi.advanceTimersByTimeAsync(100);
    expect(await homescreen.getLastUsedAppletRoute()).toBe(asModal ? null : '/applets/musicstore');
    // Otherwise the call from the first round would satisfy the check in the second.
    used.mockClear();
  }
});

it('plays the last of two records that were tapped at once', async () => {
  setUp();
  const screen = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'low' });
  await vi.waitFor(() => expect(row(screen, 1)).toBeTruthy());
  // No waiting between the two taps, so the second comes while the first is still being loaded.
  // Track 3 has to win, whichever load is done first.
  row(screen, 1).click();
  row(screen, 3).click();
  await vi.advanceTimersByTimeAsync(100);
  const { album: channel } = TestBed.inject(HifiService).state;
  expect([channel.status, channel.currentTrack?.audioId]).toEqual(['playing', 'ms::low::3']);
});

it('keeps a song that is held, and does not play it', async () => {
  setUp();
  const keep = vi.fn();
  TestBed.inject(EventsService).subscribe('keepSong', keep);
  const screen = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'low' });
  await vi.waitFor(() => expect(row(screen, 2)).toBeTruthy());
  // Shift and F10 is the keyboard's way to a context menu, and stands here for holding the row.
  row(screen, 2).dispatchEvent(new KeyboardEvent('keydown', { key: 'F10', shiftKey: true, bubbles: true }));
  expect(keep).toHaveBeenCalledWith(expect.objectContaining({ title: 'Low Water 2', albumId: 'low', track: 2 }));
  // Idle shows that the hold was not also taken as a tap.
  expect(TestBed.inject(HifiService).state.album.status).toBe('idle');
});

it('says that the shop is dark, and opens on another try with all that the player owns', async () => {
  const backend = setUp();
  const varias = TestBed.inject(VariasService);
  (await varias.getArray('musicstore_owned')).push('lamps');
  await varias.setArray('musicstore_owned');
  // The texts have to be there before the line is cut, or the page might lack the very words that
  // are checked below.
  await TestBed.inject(LocalizationService).complete();
  backend.cut();
  const screen = await openScreen(MusicstorePage, { asModal: true });
  await vi.waitFor(() => expect(screen.text()).toContain('The shop’s dark right now'));
  backend.restore();
  await screen.tap('Try again');
  await vi.waitFor(() => expect(screen.text()).toContain('From the racks'));
  // Lamps is owned but was never played, so the shop offers to start with it and not to go on.
  expect(screen.text()).toContain('Start listeningLamps');
  await vi.waitFor(() => expect(screen.text()).toContain('1 record'));
  await screen.tap('See all');
  await vi.waitFor(() => expect(screen.all('.records button')).toHaveLength(2));
  // Only a track title contains this, and with a capital letter. So the search has to look into
  // the tracks and ignore case, and one button is left of two.
  await screen.enter('Title, artist, song…', 'lamps 3');
  expect(screen.all('.records button').map(({ textContent }) => textContent)).toEqual([
    expect.stringContaining('Band lamps'),
  ]);
});

it('says of a library that lost its line that it cannot be reached, and shows it once it can', async () => {
  setUp();
  const varias = TestBed.inject(VariasService);
  (await varias.getArray('musicstore_owned')).push('lamps');
  await varias.setArray('musicstore_owned');
  await TestBed.inject(LocalizationService).complete();
  const documents = TestBed.inject(Documents);
  // The real method, bound before the spy replaces it; calling documents.get inside the mock would
  // call the mock again without end.
  const read = documents.get.bind(documents);
  const line = vi.spyOn(documents, 'get').mockImplementation(async path => {
    // Only paths to records fail, so the shop opens as usual and the library alone is out of
    // reach.
    if (path.includes('albums')) throw new DocumentError('unavailable');
    return read(path) as never;
  });
  const screen = await openScreen(MusicstorePage, { asModal: true });
  await screen.tap('Library 1 record');
  // The count comes from the owned ids, so it is right even though the record itself could not be
  // read.
  await vi.waitFor(() => expect(screen.text()).toContain('1 record in your library'));
  // Brings the real method back, so the next try succeeds on the page that is already open.
  line.mockRestore();
  await screen.tap('Try again');
  await vi.waitFor(() => expect(screen.text()).toContain('Band lamps'));
});

it('says that it has no such record, and does not blame the connection', async () => {
  setUp();
  // The line works and there is simply no document for this id. Trying again would change nothing,
  // so it must not be offered.
  const screen = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'lost' });
  await vi.waitFor(() => expect(screen.text()).toContain('Nothing under that name'));
  expect(screen.text()).not.toContain('Try again');
});

it('offers to go on with a track only once something of it was heard', async () => {
  setUp();
  const varias = TestBed.inject(VariasService);
  // An earlier visit ended at the second track of Lamps; this is what must not be overwritten too
  // soon.
  await varias.setVariable('musicstore_last_album', 'lamps');
  await varias.setVariable('musicstore_last_track', 2);
  const screen = await openScreen(MusicstorePage, { asModal: true, openAlbumId: 'low' });
  await vi.waitFor(() => expect(row(screen, 1)).toBeTruthy());
  // A load that never settles: the tap is accepted, but no sound ever comes.
  const line = vi.spyOn(TestBed.inject(HifiService), 'album_load').mockReturnValue(new Promise(() => {}));
  row(screen, 1).click();
  await vi.advanceTimersByTimeAsync(100);
  // Still the old record, as nothing of the new one was heard.
  expect(await varias.getVariable('musicstore_last_album')).toBe('lamps');
  line.mockRestore();
  row(screen, 3).click();
  // With the real load back, two seconds of playing are enough for Low Water to become the record
  // to go on with.
  await vi.advanceTimersByTimeAsync(2_000);
  expect(await varias.getVariable('musicstore_last_album')).toBe('low');
});
