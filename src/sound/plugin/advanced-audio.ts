/**
 * The app's audio plug-in: everything that sounds goes through it, on four channels.
 *
 * - longform: a queue of tracks, in radio or in album mode; loading one replaces the other
 * - ambient: the background music
 * - clip: a voice clip or an audio message
 * - sounds: short effects, which no other channel minds
 *
 * Longform playback ends the clip and the ambient. A clip holds what it interrupts until it ends.
 */
import { PluginListenerHandle, registerPlugin } from '@capacitor/core';

export type AudioStatus = 'idle' | 'playing' | 'paused';

export interface AudioQueueItem {
  /** The caller's own, unique in its queue. It comes back in the state, so that each caller knows its tracks. */
  audioId: string;
  url: string;
  title: string;
  artist: string;
  album: string;
  artwork: string;
  /** Of radio items only, as is the show or playlist that the item was drawn from. */
  type?: 'speak' | 'music' | 'ads';
  poolId?: string;
}

/** In seconds. A duration is 0 until the length is known. */
export interface Progress {
  position: number;
  duration: number;
}

type AlbumTrack = Pick<AudioQueueItem, 'audioId' | 'title' | 'artist' | 'album' | 'artwork'> & Progress;
type RadioTrack = AlbumTrack & Required<Pick<AudioQueueItem, 'type' | 'poolId'>>;

interface QueueState<Track> {
  status: AudioStatus;
  currentTrack: Track | null;
  /** -1 without a current track. */
  queueIndex: number;
  queueLength: number;
}

export interface AudioState {
  /** Idle while an album is loaded, as `album` is while the radio is. */
  radio: QueueState<RadioTrack> & { activeSpeakPoolId: string | null; activeMusicPoolId: string | null };
  album: QueueState<AlbumTrack>;
  /** The track is remembered while it is silent; "paused" only while a clip holds it. */
  ambient: { status: AudioStatus; trackId: string | null };
  clip: { status: AudioStatus; clipId: string | null } & Progress;
  musicEnabled: boolean;
  soundEnabled: boolean;
}

export interface AudioPositionEvent extends Progress {
  /** Of a clip, its `clipId`. */
  audioId: string;
}

export interface AmbientTrack {
  trackId: string;
  url: string;
  /** True unless given as false. */
  loop?: boolean;
}

/** A file that comes with the app, or any address. */
export interface ShortSound {
  asset?: string;
  url?: string;
}

export interface AdvancedAudioPlugin {
  radioLoadQueue(queue: { items: readonly AudioQueueItem[] }): Promise<void>;
  radioPlay(): Promise<void>;
  radioPause(): Promise<void>;
  radioSkipNext(): Promise<void>;

  albumLoad(queue: { items: readonly AudioQueueItem[]; startIndex?: number }): Promise<void>;
  albumPlay(): Promise<void>;
  albumPause(): Promise<void>;
  albumSkipNext(): Promise<void>;
  albumSkipPrevious(): Promise<void>;
  albumSeekTo(to: { position: number }): Promise<void>;
  albumStop(): Promise<void>;

  clipPlay(clip: { clipId: string; url: string }): Promise<void>;
  clipPause(): Promise<void>;
  clipResume(): Promise<void>;
  clipStop(): Promise<void>;
  clipSeekTo(to: { position: number }): Promise<void>;

  /** The track that already plays does not start again. */
  setAmbientTrack(track: AmbientTrack): Promise<void>;
  /** Forgets the track, too. */
  ambientStop(): Promise<void>;

  soundPlay(sound: ShortSound): Promise<void>;
  /** Governs the ambient only. */
  setMusicEnabled(music: { enabled: boolean }): Promise<void>;
  /** Governs the short sounds only. */
  setSoundEnabled(sound: { enabled: boolean }): Promise<void>;

  getState(): Promise<AudioState>;
  /** An operation that changes the state tells so before it completes. */
  addListener(event: 'stateChanged', hear: (event: { state: AudioState }) => void): Promise<PluginListenerHandle>;
  /** Every second while the channel sounds. */
  addListener(
    event: 'radioPositionChanged' | 'albumPositionChanged' | 'clipPositionChanged',
    hear: (event: AudioPositionEvent) => void,
  ): Promise<PluginListenerHandle>;
  /** Whoever attached them. */
  removeAllListeners(): Promise<void>;
}

const IDLE_QUEUE = { status: 'idle', currentTrack: null, queueIndex: -1, queueLength: 0 } as const;

export const SILENCE: AudioState = {
  radio: { ...IDLE_QUEUE, activeSpeakPoolId: null, activeMusicPoolId: null },
  album: IDLE_QUEUE,
  ambient: { status: 'idle', trackId: null },
  clip: { status: 'idle', clipId: null, position: 0, duration: 0 },
  musicEnabled: true,
  soundEnabled: true,
};

const inBrowser = () => import('./advanced-audio-web').then(engine => engine.advancedAudioWeb);

/** A phone without a native side plays in its web view. */
export const AdvancedAudio = registerPlugin<AdvancedAudioPlugin>('AdvancedAudio', {
  web: inBrowser,
  ios: inBrowser,
  android: inBrowser,
});
