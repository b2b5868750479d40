/*
 * Tests the radio from its rules up to the page. The first tests call isOnAir and radioQueue
 * directly, with a fixed time and chance so that the outcome can be written down. The page tests
 * open RadioPage against a pretended backend and audio, tap as a player would, and read the result
 * from the same RadioStation instance that the page uses. Timers are fake there, so what happens
 * later is awaited with vi.waitFor.
 */
import { TestBed } from '@angular/core/testing';
import { pretendAudio } from '../../testing/audio';
import { testBackend, TestBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { HifiService } from '../../sound/hifi';
import { isOnAir, radioQueue, RadioPlaylist, RadioShow } from './programme';
import { RadioPage } from './radio-page';
import { RadioStation } from './station';

/**
 * Three files and no hours unless the test says otherwise; such a show is never on air.
 */
const show = (id: string, more: Partial<RadioShow> = {}): RadioShow => ({
  id,
  title: `Show ${id}`,
  artist: `Host ${id}`,
  description: '',
  length: 3,
  type: 'show',
  ...more,
});
const playlist = (id: string, length = 2): RadioPlaylist => ({
  id,
  title: `List ${id}`,
  artist: '',
  description: '',
  length,
  type: 'playlist',
});

it('is on air by the hours, also over midnight', () => {
  const hoursOf = (start: number, end: number) =>
    Array.from({ length: 24 }, (_, hour) => hour).filter(hour => isOnAir(show('a', { time: { start, end } }), hour));
  // The hours are filtered from 0 to 23, so the night from 22 to 2 is listed as 0, 1, 22, 23.
  expect([hoursOf(22, 2), hoursOf(6, 8), hoursOf(5, 5)]).toEqual([[0, 1, 22, 23], [6, 7], []]);
  expect(isOnAir(show('a'), 5)).toBe(false);
});

it('mixes talk, music and adverts, and leaves out what has no files', () => {
  // A chance of 0.99 draws the last file of each pool: 2 of 3 for the show, 1 of 2 for the
  // playlist, 28 of 29 for the adverts.
  const queue = radioQueue(show('a'), playlist('b'), 7, () => 0.99);
  const types = queue.slice(0, 10).map(({ type }) => type);
  expect(types).toEqual(['speak', 'music', 'music', 'speak', 'music', 'ads', 'ads', 'ads', 'music', 'music']);
  // Ten rounds of ten slots. The same few files recur throughout, yet no two entries may share an
  // audio id.
  expect([queue.length, new Set(queue.map(({ audioId }) => audioId)).size]).toEqual([100, 100]);
  expect([queue[0], queue[1], queue[6]].map(({ url }) => url)).toEqual([
    '/media/radio/a/a_2.mp3',
    '/media/radio/b/b_1.mp3',
    '/media/radio/ads/ads_28.mp3',
  ]);
  expect(radioQueue(show('a'), playlist('b', 0), 7, () => 0).some(({ type }) => type === 'music')).toBe(false);
});

describe('the radio page', () => {
  const hour = new Date().getHours();
  // The modulo matters in the last hour of the day: 23 gives an end of 0, which isOnAir takes as
  // running over midnight.
  const onAir = { time: { start: hour, end: (hour + 1) % 24 }, recPlaylistId: 'b2' };
  // What is on air and what it recommends both come second, so a page that simply took the first
  // of each list would fail.
  const programme = {
    shows: [show('a1', { special: true }), show('a2', onAir)],
    playlists: [playlist('b1'), playlist('b2')],
  };

  beforeEach(() => {
    vi.useFakeTimers();
    pretendAudio();
  });

  function open(backend: TestBackend) {
    TestBed.configureTestingModule({ providers: backend.providers });
    return openScreen(RadioPage);
  }

  it('starts what is on air, and then mixes what is tapped with the other side', async () => {
    const backend = testBackend({ documents: { 'radio/lkhr/langs/EN': programme } });
    const screen = await open(backend);
    const station = TestBed.inject(RadioStation);
    const pair = () => [station.radio_currentSpeakPool?.pool.id, station.radio_currentMusicPool?.pool.id];
    await vi.waitFor(() => expect(screen.text()).toContain('ON AIR NOW'));
    // Opening the page only suggests; nothing is in the player until Play is tapped.
    expect(pair()).toEqual([undefined, undefined]);
    await screen.tap('Play');
    await vi.waitFor(() => expect(pair()).toEqual(['a2', 'b2']));
    screen.all('.playlists button')[0].click();
    await vi.waitFor(() => expect(pair()).toEqual(['a2', 'b1']));
    // A tapped playlist skips the opening talk, so music is heard first.
    await vi.waitFor(() => expect(station.radio_currentPlayingPool).toBe('music'));
    // The last show on the page is the special a1, though it comes first in the programme.
    screen.all('.show').at(-1)!.click();
    await vi.waitFor(() => expect(pair()).toEqual(['a1', 'b1']));
    await screen.tap('Pause');
    await vi.waitFor(() => expect(TestBed.inject(HifiService).radio_isPlaying).toBe(false));
  });

  it('says that the station cannot be reached, and tries again', async () => {
    const backend = testBackend({ documents: { 'radio/lkhr/langs/EN': programme } });
    // Cut before the page opens, so that its very first read fails.
    backend.cut();
    const screen = await open(backend);
    await vi.waitFor(() => expect(screen.text()).toContain('Try again'));
    backend.restore();
    await screen.tap('Try again');
    await vi.waitFor(() => expect(screen.text()).toContain('Show a2'));
  });
});
