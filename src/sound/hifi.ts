/**
 * The one door through which the app plays music, clips and short sounds.
 *
 * Screens read what sounds from here and are redrawn when it changes.
 */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Subject } from 'rxjs';
import { VariasService } from '../shell/variables/varias';
import { mediaUrl } from '../platform/media';
import { AdvancedAudio, AudioQueueItem, AudioState, SILENCE } from './plugin/advanced-audio';

const MESSAGE_SOUND = 'receiveMessage';

@Injectable({ providedIn: 'root' })
export class HifiService {
  private readonly varias = inject(VariasService);

  private readonly stateSubject = new BehaviorSubject<AudioState>(SILENCE);
  /** Starts with the current state. */
  readonly state$ = this.stateSubject.asObservable();
  private readonly currentState = toSignal(this.stateSubject, { requireSync: true });
  /** The latest word on the clip: its position is told every second, the state only when it changes. */
  private readonly clipLive = signal<Omit<AudioState['clip'], 'status'>>(SILENCE.clip);
  /** Fires whenever the state or the position of the clip has changed. */
  readonly clipTick$ = new Subject<void>();

  /** Wishes for background music are counted, and the latest one that came to something is remembered. */
  private ambientWishes = 0;
  private grantedWish = 0;

  constructor() {
    void this.followPlugin();
    void this.applySettings();
    inject(DestroyRef).onDestroy(() => this.cleanup());
  }

  get state(): AudioState {
    return this.currentState();
  }

  async setMusicEnabled(enabled: boolean): Promise<void> {
    await this.varias.keepHere('stt_music', enabled);
    await AdvancedAudio.setMusicEnabled({ enabled });
  }

  async setSoundEnabled(enabled: boolean): Promise<void> {
    await this.varias.keepHere('stt_sound', enabled);
    await AdvancedAudio.setSoundEnabled({ enabled });
  }

  /** Plays the player's own background track. */
  ambient_play(): Promise<void> {
    return this.playAmbient(() => this.varias.getVariable('stt_track'));
  }

  /** Nothing happens without a track. `persist` makes it the player's own. */
  ambient_switch(trackId: string | null | undefined, { loop = true, persist = true } = {}): Promise<void> {
    return this.playAmbient(async () => {
      const chosen = isMusicChannel(trackId) ? await this.varias.getVariable(trackId) : trackId;
      if (chosen && persist) await this.varias.keepHere('stt_track', chosen);
      return chosen;
    }, loop);
  }

  /** Remembers the track for later scenes whose music is that key. */
  async ambient_setChoice(trackId: string, choiceKey: string): Promise<void> {
    if (isMusicChannel(choiceKey)) await this.varias.setVariable(choiceKey, trackId);
  }

  ambient_test(trackId: string): Promise<void> {
    return this.ambient_switch(trackId);
  }

  ambient_stop(): Promise<void> {
    this.grantedWish = ++this.ambientWishes;
    return AdvancedAudio.ambientStop();
  }

  ambient_pause(): Promise<void> {
    return this.ambient_stop();
  }

  ambient_resume(): Promise<void> {
    return this.ambient_play();
  }

  ambient_isPlayingById(trackId: string): boolean {
    const { ambient } = this.state;
    return ambient.status === 'playing' && ambient.trackId === trackId;
  }

  /** Plays the clip; another tap pauses it, and the next one goes on. */
  clip_toggle(clipId: string): Promise<void> {
    const { clip } = this.state;
    if (clip.clipId !== clipId) return AdvancedAudio.clipPlay({ clipId, url: mediaUrl('clips', `${clipId}.mp3`) });
    return clip.status === 'playing' ? AdvancedAudio.clipPause() : AdvancedAudio.clipResume();
  }

  aud_toggle(clipId: string): Promise<void> {
    return this.clip_toggle(clipId);
  }

  clip_stopAll(): Promise<void> {
    return AdvancedAudio.clipStop();
  }

  clip_isPlayingById(clipId: string): boolean {
    const { clip } = this.state;
    return clip.status === 'playing' && clip.clipId === clipId;
  }

  aud_isPlayingById(clipId: string): boolean {
    return this.clip_isPlayingById(clipId);
  }

  clip_getCurrentClipId(): string | null {
    return this.state.clip.clipId;
  }

  /** In seconds; 0 for any other than the current clip. */
  aud_positionById(clipId: string): number {
    const live = this.clipLive();
    return live.clipId === clipId ? live.position : 0;
  }

  /** 0 until the length is known. */
  aud_durationById(clipId: string): number {
    const live = this.clipLive();
    return live.clipId === clipId ? live.duration : 0;
  }

  aud_seekTo(seconds: number): Promise<void> {
    return AdvancedAudio.clipSeekTo({ position: seconds });
  }

  sound_play(soundId: string): Promise<void> {
    if (soundId === MESSAGE_SOUND) return AdvancedAudio.soundPlay({ asset: `sounds/${MESSAGE_SOUND}.mp3` });
    return AdvancedAudio.soundPlay({ url: mediaUrl('sounds', `${soundId}.mp3`) });
  }

  /** Takes the place of whatever the radio or another album played. Starts nothing. */
  album_load(items: readonly AudioQueueItem[], startIndex = 0): Promise<void> {
    return AdvancedAudio.albumLoad({ items, startIndex });
  }

  album_togglePlayPause(): Promise<void> {
    return this.album_isPlaying ? AdvancedAudio.albumPause() : AdvancedAudio.albumPlay();
  }

  album_skipToNext(): Promise<void> {
    return AdvancedAudio.albumSkipNext();
  }

  album_skipToPrevious(): Promise<void> {
    return AdvancedAudio.albumSkipPrevious();
  }

  album_seekTo(seconds: number): Promise<void> {
    return AdvancedAudio.albumSeekTo({ position: seconds });
  }

  album_pause(): Promise<void> {
    return AdvancedAudio.albumPause();
  }

  album_stop(): Promise<void> {
    return AdvancedAudio.albumStop();
  }

  get album_isPlaying(): boolean {
    return this.state.album.status === 'playing';
  }

  radio_pause(): Promise<void> {
    return AdvancedAudio.radioPause();
  }

  get radio_isPlaying(): boolean {
    return this.state.radio.status === 'playing';
  }

  /** Silences everything. For the moment before the app reloads: nothing is followed any more. */
  async cleanup(): Promise<void> {
    this.grantedWish = ++this.ambientWishes;
    try {
      await AdvancedAudio.radioPause();
      await AdvancedAudio.radioLoadQueue({ items: [] });
      await AdvancedAudio.albumStop();
      await AdvancedAudio.clipStop();
      await AdvancedAudio.ambientStop();
      await AdvancedAudio.removeAllListeners();
    } catch (error) {
      console.error('[hifi] cleanup failed', error);
    }
  }

  private async followPlugin(): Promise<void> {
    await AdvancedAudio.removeAllListeners();
    await AdvancedAudio.addListener('stateChanged', ({ state }) => {
      this.stateSubject.next(state);
      this.clipLive.set(state.clip);
      this.clipTick$.next();
    });
    await AdvancedAudio.addListener('clipPositionChanged', ({ audioId, position, duration }) => {
      this.clipLive.set({ clipId: audioId, position, duration });
      this.clipTick$.next();
    });
    await AdvancedAudio.getState().then(
      state => this.stateSubject.next(state),
      () => {},
    );
  }

  private async applySettings(): Promise<void> {
    const music = (await this.varias.getVariable('stt_music')) !== false;
    const sound = (await this.varias.getVariable('stt_sound')) !== false;
    if (music && !(await this.varias.getVariable('ach_music'))) await this.varias.keepHere('ach_music', true);
    await AdvancedAudio.setMusicEnabled({ enabled: music });
    await AdvancedAudio.setSoundEnabled({ enabled: sound });
    await this.ambient_play();
  }

  /** A track that is found late does not break into what was wished for since. */
  private async playAmbient(find: () => Promise<unknown>, loop = true): Promise<void> {
    const wish = ++this.ambientWishes;
    const trackId = await find();
    if (!trackId || wish < this.grantedWish) return;
    this.grantedWish = wish;
    const id = String(trackId);
    await AdvancedAudio.setAmbientTrack({ trackId: id, url: mediaUrl('music', `${id}.mp3`), loop });
  }
}

/**
 * Scenes name a track or a channel, which stands for the track that the player chose in it. A channel keeps that choice
 * in the variable of its name, so nobody may name another variable.
 */
export function isMusicChannel(name: string | null | undefined): name is string {
  return !!name?.startsWith('songchoice_');
}
