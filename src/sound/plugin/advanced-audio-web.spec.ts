/*
 * Runs the web audio engine against pretended files and a fake clock, and compares what is heard
 * and which state is told after a list of named steps. The table covers the rules between the
 * channels; the tests after it go into queues, retries, refused starts, fades and short sounds.
 * play() looks up a step in STEPS, starts it on the current engine and moves the clock by one
 * second, so a figure such as "lake at 2" counts steps as well as seconds. Engine, files and
 * warnings are made anew before each test, while `state` holds whatever event came last.
 */
import { vi } from 'vitest';
import { FakeAudioFiles, pretendAudio } from '../../testing/audio';
import { AudioQueueItem, AudioState } from './advanced-audio';
import { AdvancedAudioWeb } from './advanced-audio-web';

/**
 * The name serves as id and as file name, and the file name is what `files.heard` shows. `more` is
 * spread last, so it can replace any default.
 */
const anItem = (name: string, more: Partial<AudioQueueItem> = {}): AudioQueueItem => ({
  audioId: name,
  url: `/radio/${name}.mp3`,
  title: name.toUpperCase(),
  artist: 'A. Singer',
  album: 'Songs',
  artwork: '',
  ...more,
});
/**
 * Two items are enough to reach both ends. A startIndex of 7 lands on "two", and skipping beyond
 * either end lets the current track play on: "previous track" on "one" gives "one at 2", not a new
 * start.
 */
const ALBUM = { items: [anItem('one'), anItem('two')] };
const LAKE = { trackId: 'lake', url: '/music/lake.mp3' };
const TOWN = { trackId: 'town', url: '/music/town.mp3' };
const MESSAGE = { asset: 'sounds/receiveMessage.mp3' };

/**
 * The engine is a parameter because beforeEach builds a new one for each test. The two steps that
 * look away and back act on the document instead.
 */
const STEPS: Record<string, (audio: AdvancedAudioWeb) => unknown> = {
  lake: audio => audio.setAmbientTrack(LAKE),
  town: audio => audio.setAmbientTrack(TOWN),
  'music off': audio => audio.setMusicEnabled({ enabled: false }),
  'music on': audio => audio.setMusicEnabled({ enabled: true }),
  'no music': audio => audio.ambientStop(),
  hello: audio => audio.clipPlay({ clipId: 'hello', url: '/clips/hello.mp3' }),
  bye: audio => audio.clipPlay({ clipId: 'bye', url: '/clips/bye.mp3' }),
  'pause clip': audio => audio.clipPause(),
  'resume clip': audio => audio.clipResume(),
  'stop clip': audio => audio.clipStop(),
  'load album': audio => audio.albumLoad(ALBUM),
  'load album at the end': audio => audio.albumLoad({ ...ALBUM, startIndex: 7 }),
  'play album': audio => audio.albumPlay(),
  'pause album': audio => audio.albumPause(),
  'next track': audio => audio.albumSkipNext(),
  'previous track': audio => audio.albumSkipPrevious(),
  'stop album': audio => audio.albumStop(),
  'load radio': audio => audio.radioLoadQueue(ALBUM),
  'play radio': audio => audio.radioPlay(),
  'pause radio': audio => audio.radioPause(),
  'next item': audio => audio.radioSkipNext(),
  'put away': () => look(false),
  'take up': () => look(true),
};

/**
 * The engine reads document.hidden inside its listener, so the getter must be replaced before the
 * event is sent.
 */
function look(isAtIt: boolean): void {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(!isAtIt);
  document.dispatchEvent(new Event('visibilitychange'));
}

describe('AdvancedAudioWeb', () => {
  let files: FakeAudioFiles;
  let audio: AdvancedAudioWeb;
  let state: AudioState;
  let warnings: string[];

  beforeEach(() => {
    vi.useFakeTimers();
    files = pretendAudio();
    // Clips of 5 seconds end within the six-second wait of the table, while tracks of 20 seconds
    // cannot run out there: the highest figure expected is "one at 10".
    Object.assign(files.lengths, { hello: 5, bye: 5, one: 20, two: 20 });
    audio = new AdvancedAudioWeb();
    // The constructor tells its first state before this listener is attached, so `state` is not
    // set until an operation tells a new one.
    void audio.addListener('stateChanged', event => (state = event.state));
    warnings = [];
    vi.spyOn(console, 'warn').mockImplementation(text => warnings.push(text));
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    // Also gives document.hidden its real getter back. Otherwise a case that ends with "put away"
    // would make the next engine start with its music on hold.
    vi.restoreAllMocks();
  });

  // The async variant lets promises settle between timers; the engine needs that, as its next
  // timer is often set only after an awaited play().
  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000);

  /** One step a second: "lake, hello". */
  async function play(steps: string): Promise<void> {
    for (const step of steps.split(', ')) {
      // Not awaited, because a promise that hangs on a timer could never settle here: the clock
      // moves only in the line below.
      void STEPS[step](audio);
      await seconds(1);
    }
  }

  // What is heard a second after the last step, and six seconds later, when a clip is over.
  it.each([
    ['lake', 'lake at 1', 'lake at 7'],
    ['lake, lake', 'lake at 2', 'lake at 8'],
    ['lake, town', 'town at 1', 'town at 7'],
    ['lake, music off', '', ''],
    ['lake, music off, town, music on', 'town at 1', 'town at 7'],
    ['lake, no music, music off, music on', '', ''],

    ['lake, hello', 'hello at 1', 'lake at 3'],
    ['lake, hello, bye', 'bye at 1', 'lake at 3'],
    ['lake, hello, stop clip', 'lake at 2', 'lake at 8'],
    ['lake, hello, pause clip', '', ''],
    ['lake, hello, pause clip, resume clip', 'hello at 2', 'lake at 4'],
    ['lake, hello, lake', 'hello at 2', 'lake at 4'],
    ['lake, hello, music off', 'hello at 2', ''],
    ['lake, hello, music off, music on', 'hello at 3', ''],
    ['lake, hello, no music', 'hello at 2', ''],

    // Music stops while nobody looks; all else plays on.
    ['lake, put away', '', ''],
    ['lake, put away, take up', 'lake at 2', 'lake at 8'],
    ['lake, put away, town, take up', 'town at 1', 'town at 7'],
    ['lake, put away, music off, music on, take up', 'lake at 1', 'lake at 7'],
    ['lake, hello, put away', 'hello at 2', ''],
    ['lake, hello, put away, take up', 'hello at 3', 'lake at 5'],
    ['lake, put away, hello, take up, stop clip', 'lake at 2', 'lake at 8'],
    ['load album, play album, put away', 'one at 2', 'one at 8'],
    ['lake, load album, play album, pause album, put away, take up', '', ''],

    ['lake, hello, load album, play album', 'one at 1', 'one at 7'],
    ['load album, play album, lake', 'one at 2', 'one at 8'],
    ['load album, play album, lake, pause album', '', ''],
    ['load album, play album, pause album, play album', 'one at 2', 'one at 8'],
    ['load album, play album, play album', 'one at 1', 'one at 7'],
    ['load album, play album, hello, bye', 'bye at 1', 'one at 3'],
    // Paused by hand stays paused.
    ['load album, play album, hello, pause album', 'hello at 2', ''],
    ['load album, play album, hello, next track, bye', 'bye at 1', 'two at 3'],
    ['lake, load album, hello, next track', 'hello at 2,two at 1', 'two at 7'],

    ['load album at the end, play album, next track', 'two at 2', 'two at 8'],
    ['load album, play album, previous track', 'one at 2', 'one at 8'],
    ['load album, play album, next track, previous track', 'one at 1', 'one at 7'],
    ['load radio, play radio, pause album, next track, stop album', 'one at 4', 'one at 10'],
    ['load album, play album, pause radio, next item', 'one at 3', 'one at 9'],
    ['load radio, play radio, load album', '', ''],
    ['load album, play album, stop album, play album', '', ''],
  ])('plays "%s"', async (steps, now, later) => {
    await play(steps);
    // Sorted, since two files can sound together and the order of their starts should not matter,
    // as in "hello at 2,two at 1".
    const heard = [files.heard.sort().join()];
    // In "lake, hello" the clip has 4 of its 5 seconds left. Lake then goes on from 1 for the
    // remaining 2 seconds, which gives "lake at 3".
    await seconds(6);
    expect([...heard, files.heard.join()]).toEqual([now, later]);
  });

  it('plays a queue to its end, tells the position every second, and begins again', async () => {
    const positions: string[] = [];
    void audio.addListener('radioPositionChanged', ({ audioId, position, duration }) =>
      positions.push(`${audioId} ${position.toFixed()}/${duration}`),
    );
    const talk = anItem('one', { type: 'speak', poolId: 'dawn' });
    await audio.radioLoadQueue({ items: [talk, anItem('two', { type: 'music', poolId: 'folk' })] });
    expect(state.radio).toMatchObject({ status: 'idle', queueIndex: 0, queueLength: 2 });
    await play('play radio');
    await seconds(20);
    // The position is 0 although "two" has sounded for about a second: `state` is the last
    // stateChanged event, and the passing seconds are told by radioPositionChanged alone. The
    // speak pool still names the item before.
    expect(state.radio).toEqual({
      status: 'playing',
      currentTrack: {
        audioId: 'two',
        title: 'TWO',
        artist: 'A. Singer',
        album: 'Songs',
        artwork: '',
        type: 'music',
        poolId: 'folk',
        position: 0,
        duration: 20,
      },
      queueIndex: 1,
      queueLength: 2,
      activeSpeakPoolId: 'dawn',
      activeMusicPoolId: 'folk',
    });
    expect(state.album.currentTrack).toBeNull();
    // That makes 43 seconds since the start, past the 40 that both items last. The length stays 2
    // at the end, so the queue is still there to be played again.
    await seconds(22);
    expect(state.radio).toMatchObject({ status: 'idle', currentTrack: null, queueIndex: -1, queueLength: 2 });
    // One event a second puts "one 18/20" at index 17. Neither 20/20 nor 0/20 is told at the
    // change of tracks.
    expect(positions.slice(17, 21)).toEqual(['one 18/20', 'one 19/20', 'two 1/20', 'two 2/20']);
    const told = positions.length;
    await play('play radio');
    // The pause falls at 1.5 seconds, so an event for second 2 would show that the ticking went
    // on.
    await seconds(0.5);
    await play('pause radio');
    await seconds(3);
    expect(positions.slice(told)).toEqual(['one 1/20']);
  });

  it('tries a missing track three times and goes on to the next', async () => {
    files.missing.add('one');
    await play('load album, play album');
    // Now 3.4 seconds after the start. The retries come 0.5, 1.5 and 3.5 seconds after it, so the
    // last is still due and the album must count as playing meanwhile.
    await seconds(2.4);
    expect(state.album).toMatchObject({ status: 'playing', queueIndex: 0 });
    // Now at 5.6 seconds. The last retry failed at 3.5, which leaves "two" about 2.1 seconds to
    // sound.
    await seconds(2.2);
    expect(files.heard).toEqual(['two at 2']);
    expect(warnings).toEqual([
      '[AdvancedAudio:web] longform load failed, retry 1/3 in 500ms',
      '[AdvancedAudio:web] longform load failed, retry 2/3 in 1000ms',
      '[AdvancedAudio:web] longform load failed, retry 3/3 in 2000ms',
      '[AdvancedAudio:web] longform load failed after retries — skipping',
    ]);
  });

  it('tries again only while somebody wants to listen, and where the track broke off', async () => {
    await play('load album, play album');
    await seconds(6);
    files.breakOff('one');
    void STEPS['pause album'](audio);
    // Far longer than the 500 ms of a first retry, which must not wake a paused album. The track
    // had reached 7, so one second after the next play it is at 8.
    await seconds(10);
    expect(files.heard).toEqual([]);
    await play('play album');
    expect(files.heard).toEqual(['one at 8']);

    files.breakOff('one');
    // Half a second of waiting for the retry and one second of sound: from 8 to 9.
    await seconds(1.5);
    expect(files.heard).toEqual(['one at 9']);

    files.breakOff('one');
    await play('hello');
    expect(files.heard).toEqual(['hello at 1']);
    // The clip ends 5 seconds after the break, and only then does the track go on, from 9. The
    // retry that fell due during the clip must not sound over it.
    await seconds(5);
    expect(files.heard).toEqual(['one at 10']);

    files.breakOff('one');
    await play('next track');
    // One second in play() and five here make "two at 6", so the retry left over from "one" has
    // not disturbed the new track.
    await seconds(5);
    expect(files.heard).toEqual(['two at 6']);
  });

  it('does not start late what was paused while it loaded', async () => {
    await play('load album');
    void audio.albumPlay();
    // Called in the same turn as albumPlay(), before the file can have started.
    void audio.albumPause();
    await seconds(1);
    expect([files.heard, state.album.status]).toEqual([[], 'paused']);
    void audio.setAmbientTrack(LAKE);
    void STEPS['hello'](audio);
    await seconds(1);
    expect(files.heard).toEqual(['hello at 1']);
    await seconds(5);
    expect(files.heard).toEqual(['lake at 1']);
    // The clip interrupted the music at its very start. Ambient fades in an element that still has
    // its starting volume when play() succeeds, so the music must not stay at that faint level.
    expect(files.volumeOf('lake')).toBe(1);
  });

  it('calls nothing playing that the browser refuses, and starts the music at the next tap', async () => {
    files.mayStart = false;
    await play('load album, play album, hello');
    expect([state.album.status, state.clip.status]).toEqual(['paused', 'paused']);
    await play('stop clip, lake');
    expect(state.ambient).toEqual({ status: 'idle', trackId: 'lake' });
    // Refused as well. The listeners are removed before the music is tried, so the failed attempt
    // has to set up new ones for the tap that follows.
    document.body.click();
    await seconds(1);
    expect(state.ambient.status).toBe('idle');
    files.mayStart = true;
    document.body.click();
    await seconds(1);
    expect([state.ambient.status, ...files.heard]).toEqual(['playing', 'lake at 1']);

    files.mayStart = false;
    // "town" is refused and waits for a tap, then is forgotten. The tap must find that its element
    // is no longer the current one.
    await play('town, no music');
    files.mayStart = true;
    document.body.click();
    await seconds(1);
    expect(files.heard).toEqual([]);
  });

  it('fades from one music to the next, also from one that was just fading in', async () => {
    void audio.setAmbientTrack(LAKE);
    // The fade takes 12 steps about 37 ms apart, the first at once. Six are done by now, so lake
    // fades out from 0.5 and not from 1.
    await seconds(0.2);
    void audio.setAmbientTrack(TOWN);
    const volumes: string[] = [];
    for (let step = 0; step < 5; step++) {
      await seconds(0.11);
      volumes.push(`${files.volumeOf('lake')?.toFixed(1)} ${files.volumeOf('town')?.toFixed(1)}`);
    }
    // After 110 ms three steps are done: lake is at 0.5 × 9/12 = 0.375 and town at 3/12 = 0.25.
    // Lake is discarded at the twelfth step, hence undefined.
    expect(volumes).toEqual(['0.4 0.3', '0.3 0.5', '0.1 0.8', 'undefined 1.0', 'undefined 1.0']);
  });

  it('forgets music that has ended or is missing', async () => {
    files.lengths['lake'] = 3;
    void audio.setAmbientTrack({ ...LAKE, loop: false });
    await seconds(1);
    expect(state.ambient).toEqual({ status: 'playing', trackId: 'lake' });
    await seconds(3);
    expect(state.ambient).toEqual({ status: 'idle', trackId: null });
    files.missing.add('town');
    await play('town');
    expect(state.ambient).toEqual({ status: 'idle', trackId: null });
  });

  it('plays short sounds beside everything else, four at most, and none for long', async () => {
    await audio.setSoundEnabled({ enabled: true });
    void audio.soundPlay(MESSAGE);
    void audio.soundPlay(MESSAGE);
    await seconds(1);
    expect(files.heard).toEqual(['receiveMessage at 1']);
    void audio.soundPlay(MESSAGE);
    for (const name of ['bell', 'rain', 'wind']) void audio.soundPlay({ url: `/sounds/${name}.mp3` });
    await seconds(1);
    // The message is at 1, not 2: playing it again starts it over and takes no second place among
    // the four.
    expect(files.heard).toEqual(['receiveMessage at 1', 'bell at 1', 'rain at 1', 'wind at 1']);
    await seconds(30);
    expect(files.heard).toEqual([]);

    void audio.soundPlay(MESSAGE);
    await seconds(1);
    await audio.setSoundEnabled({ enabled: false });
    void audio.soundPlay(MESSAGE);
    await seconds(1);
    expect(files.heard).toEqual([]);
    // Needed for the rejections below, as soundPlay() ignores its argument while sound is off.
    await audio.setSoundEnabled({ enabled: true });
    await expect(audio.soundPlay({ asset: 'sounds/horn.mp3' })).rejects.toThrow('Unsupported bundled sound');
    await expect(audio.soundPlay({})).rejects.toThrow('Missing asset or url');
  });
});
