/*
 * Tests HifiService together with the audio plugin, on pretended audio files. `files.heard` lists
 * what sounds at the moment with its position, as in 'lake at 2', and `vars` shows what the
 * service remembers. Tests mostly start a call without awaiting it and then let fake time pass
 * with `seconds`, in which variables are looked up and tracks move on.
 */
import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { VariasService } from '../shell/variables/varias';
import { KeyValueStore, MemoryStore } from '../platform/key-value-store';
import { FakeAudioFiles, pretendAudio } from '../testing/audio';
import { HifiService } from './hifi';
import { AdvancedAudio } from './plugin/advanced-audio';

describe('HifiService', () => {
  let files: FakeAudioFiles;

  beforeEach(async () => {
    files = pretendAudio();
    Object.assign(files.lengths, { hello: 5, song: 5 });
    // The engine is loaded at the first call.
    await AdvancedAudio.getState();
    // Only after the engine is there, since from here on time moves through `seconds` alone.
    vi.useFakeTimers();
  });
  afterEach(async () => {
    // Destroying the service runs its cleanup; the second that follows lets it finish while the
    // pretended audio is still in place.
    TestBed.resetTestingModule();
    await seconds(1);
    vi.unstubAllGlobals();
  });

  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000);

  async function start(stored: Record<string, unknown> = {}) {
    const store = new MemoryStore(Object.entries(stored));
    TestBed.configureTestingModule({ providers: [{ provide: KeyValueStore, useValue: store }] });
    const hifi = TestBed.inject(HifiService);
    await seconds(1);
    return { hifi, vars: TestBed.inject(VariasService).vars };
  }

  it('starts the background music of a new player', async () => {
    const { hifi, vars } = await start();
    expect(files.heard).toEqual(['kst_ambient_0 at 1']);
    expect(vars['ach_music']).toBe(true);
    expect(hifi.ambient_isPlayingById('kst_ambient_0')).toBe(true);
  });

  it('is silent for who wants no music, until it is switched on', async () => {
    const { hifi, vars } = await start({ var_stt_music: false, var_stt_track: 'lake' });
    expect([files.heard, vars['ach_music'] ?? null]).toEqual([[], null]);
    void hifi.setMusicEnabled(true).then(() => hifi.ambient_play());
    await seconds(2);
    expect([files.heard, vars['stt_music']]).toEqual([['lake at 2'], true]);
  });

  it('plays the song that the player chose in a story', async () => {
    const { hifi, vars } = await start({ var_stt_track: 'lake', var_sys_tickets: 3 });
    // Nothing has been chosen in this channel, and `undefined` names no track: both calls come to
    // nothing, and 'lake' plays on from 1 to 2 seconds.
    void hifi.ambient_switch('songchoice_shb_1');
    void hifi.ambient_switch(undefined);
    await seconds(1);
    expect(files.heard).toEqual(['lake at 2']);

    void hifi.ambient_setChoice('song', 'songchoice_shb_1');
    void hifi.ambient_setChoice('99', 'sys_tickets');
    void hifi.ambient_switch('songchoice_shb_1', { loop: false, persist: false });
    await seconds(1);
    expect([files.heard, vars['stt_track'], vars['sys_tickets']]).toEqual([['song at 1'], 'lake', 3]);
    // The song lasts 5 seconds and is not looped, so after 6 it is over.
    await seconds(5);
    expect(files.heard).toEqual([]);
    void hifi.ambient_resume();
    await seconds(1);
    expect(files.heard).toEqual(['lake at 1']);

    // By default it loops and becomes the player's own: 7 seconds into a 5-second song it is at 2.
    void hifi.ambient_switch('songchoice_shb_1');
    await seconds(7);
    expect([files.heard, vars['stt_track']]).toEqual([['song at 2'], 'song']);
  });

  it('starts no music that was stopped before its name was found', async () => {
    const { hifi } = await start({ var_songchoice_1: 'song' });
    void hifi.ambient_switch('songchoice_1');
    // The start has taken wish 1, the switch takes 2 and waits for its variable, the pause takes 3
    // and grants it at once. When 'song' is found, 2 is below 3 and playAmbient returns.
    void hifi.ambient_pause();
    await seconds(1);
    expect(files.heard).toEqual([]);
  });

  it('plays, pauses and follows one clip at a time', async () => {
    const { hifi } = await start({ var_stt_music: false });
    let ticks = 0;
    hifi.clipTick$.subscribe(() => ticks++);
    // Worked out again only when a signal it read has changed, so methods that read plain fields
    // would leave it at 'false,0,0'.
    const card = computed(() =>
      [
        hifi.aud_isPlayingById('hello'),
        hifi.aud_positionById('hello').toFixed(),
        hifi.aud_durationById('hello'),
      ].join(),
    );
    expect(card()).toBe('false,0,0');
    void hifi.aud_toggle('hello');
    await seconds(0.5);
    expect(card()).toBe('true,0,5');
    await seconds(2);
    expect(card()).toBe('true,2,5');
    expect(ticks).toBe(4);
    void hifi.aud_toggle('hello');
    await seconds(1);
    // Seeking while paused moves the position but starts nothing; the next toggle goes on from 4.
    void hifi.aud_seekTo(4);
    await seconds(1);
    expect([card(), files.heard]).toEqual(['false,4,5', []]);
    void hifi.aud_toggle('hello');
    await seconds(0.5);
    expect(files.heard).toEqual(['hello at 4']);
    await seconds(2);
    expect([card(), hifi.clip_getCurrentClipId()]).toEqual(['false,0,0', null]);

    void hifi.clip_toggle('hello');
    await seconds(1);
    void hifi.clip_toggle('bye');
    await seconds(1);
    expect([files.heard, card()]).toEqual([['bye at 1'], 'false,0,0']);
  });

  it('plays the album that was loaded last, and nothing after the clean-up', async () => {
    const { hifi } = await start();
    const album = (name: string) => [
      { audioId: name, url: `/records/${name}.mp3`, title: '', artist: '', album: '', artwork: '' },
    ];
    for (const name of ['first', 'second']) {
      // The toggle would pause an album that plays, so loading the second must first have ended
      // the first.
      void hifi.album_load(album(name)).then(() => hifi.album_togglePlayPause());
      await seconds(1);
    }
    expect([files.heard, hifi.album_isPlaying]).toEqual([['second at 1'], true]);
    const records: unknown[] = [];
    hifi.state$.subscribe(({ album }) => records.push(album.currentTrack?.audioId));
    expect(records).toEqual(['second']);
    // It removes the listeners last, so the stop of the album still reaches the state that is read
    // below.
    void hifi.cleanup();
    await seconds(1);
    expect([files.heard, hifi.album_isPlaying]).toEqual([[], false]);
  });
});
