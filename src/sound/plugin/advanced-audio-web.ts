/** Plays the app's sound in the web view, and keeps the rules between the channels. */
import { WebPlugin } from '@capacitor/core';
import { AdvancedAudioPlugin, AmbientTrack, AudioQueueItem, AudioState, ShortSound } from './advanced-audio';
import { Ambient } from './ambient';
import { Longform } from './longform';
import { Player } from './player';
import { WebSoundPool } from './web-sound-pool';

/**
 * Each channel plays by itself; what one does to another is decided here, mainly in clipPlay,
 * clipStop and playLongform. A clip puts others on hold and gives way again, while longform
 * playback ends clip and music for good.
 */
export class AdvancedAudioWeb extends WebPlugin implements AdvancedAudioPlugin {
  /**
   * Ambient reads this through its mayPlay callback, so it must be set before the ambient is asked
   * to play.
   */
  private musicEnabled = true;
  private soundEnabled = true;
  private clipId: string | null = null;

  private readonly longform = new Longform(
    () => this.emitState(),
    (mode, event) => this.notifyListeners(`${mode}PositionChanged`, event),
  );
  private readonly clip = new Player(
    () => this.emitState(),
    () => this.notifyListeners('clipPositionChanged', { audioId: this.clipId, ...this.clip.progress }),
  );
  /**
   * Asked anew at every attempt to start. A paused clip still keeps the music silent, a paused
   * album does not.
   */
  private readonly ambient = new Ambient(
    () => this.emitState(),
    () => this.musicEnabled && this.longform.status !== 'playing' && this.clip.status === 'idle',
  );
  private readonly sounds = new WebSoundPool();

  constructor() {
    super();
    // Music belongs to what is on the screen. Radio, albums and clips are listened to with the phone in a pocket.
    const follow = () => {
      // A hold of its own, apart from the clip's, so that either may end first: the music returns
      // only when both are gone.
      if (document.hidden) this.ambient.hold('hidden');
      else this.ambient.release('hidden');
      this.emitState();
    };
    document.addEventListener('visibilitychange', follow);
    // The page may already be hidden when the engine is made, and no event would tell so.
    follow();
  }

  async radioLoadQueue({ items }: { items: readonly AudioQueueItem[] }): Promise<void> {
    this.longform.load('radio', items);
  }

  async radioPlay(): Promise<void> {
    // Radio and album share one queue, so a call for the mode that is not loaded does nothing.
    if (this.longform.mode === 'radio') await this.playLongform();
  }

  async radioPause(): Promise<void> {
    if (this.longform.mode === 'radio') this.longform.pause();
  }

  async radioSkipNext(): Promise<void> {
    if (this.longform.mode === 'radio') await this.longform.skip(1);
  }

  async albumLoad({ items, startIndex }: { items: readonly AudioQueueItem[]; startIndex?: number }): Promise<void> {
    this.longform.load('album', items, startIndex);
  }

  async albumPlay(): Promise<void> {
    if (this.longform.mode === 'album') await this.playLongform();
  }

  async albumPause(): Promise<void> {
    if (this.longform.mode === 'album') this.longform.pause();
  }

  async albumSkipNext(): Promise<void> {
    if (this.longform.mode === 'album') await this.longform.skip(1);
  }

  async albumSkipPrevious(): Promise<void> {
    if (this.longform.mode === 'album') await this.longform.skip(-1);
  }

  async albumSeekTo({ position }: { position: number }): Promise<void> {
    if (this.longform.mode === 'album') this.longform.seekTo(position);
  }

  async albumStop(): Promise<void> {
    // Clears the mode too, so a later albumPlay() stays without effect until something is loaded.
    if (this.longform.mode === 'album') this.longform.load(null, []);
  }

  async clipPlay({ clipId, url }: { clipId: string; url: string }): Promise<void> {
    // Only what is playing is held. An album paused by hand is therefore not started when the clip
    // ends.
    if (this.longform.status === 'playing') this.longform.hold();
    else if (this.ambient.status !== 'idle') this.ambient.hold('clip');
    // Set before the start, so that events sent while the clip loads already carry its id.
    this.clipId = clipId;
    // A clip that fails ends like one that is over; otherwise what it interrupted would stay on
    // hold.
    const end = () => void this.clipStop();
    await this.clip.start(url, { ended: end, failed: end });
  }

  async clipPause(): Promise<void> {
    if (this.clip.status !== 'playing') return;
    this.clip.pause();
    this.emitState();
  }

  async clipResume(): Promise<void> {
    if (this.clip.status === 'paused') await this.clip.resume();
  }

  async clipStop(): Promise<void> {
    // The order matters. Ambient starts on release only if the clip is idle and no longform plays,
    // so the clip goes first and the longform is back before the music is asked.
    this.dropClip();
    this.longform.release();
    this.ambient.release('clip');
    this.emitState();
  }

  async clipSeekTo({ position }: { position: number }): Promise<void> {
    this.clip.seekTo(position);
    this.emitState();
  }

  async setAmbientTrack(track: AmbientTrack): Promise<void> {
    await this.ambient.set(track);
  }

  async ambientStop(): Promise<void> {
    this.ambient.forget();
  }

  async soundPlay(sound: ShortSound): Promise<void> {
    if (this.soundEnabled) this.sounds.play(sound);
  }

  async setMusicEnabled({ enabled }: { enabled: boolean }): Promise<void> {
    const { track } = this.ambient;
    // False when music was on already, so enabling it twice does not start a track again.
    const comesBack = enabled && !this.musicEnabled && track;
    this.musicEnabled = enabled;
    if (!enabled) this.ambient.silence();
    // The element was discarded, so the track begins anew, and from now on it loops even if it was
    // set with loop false. During a clip it is only remembered: "lake, hello, music off, music on"
    // stays silent afterwards.
    if (comesBack) await this.ambient.set({ ...track, loop: true });
    else this.emitState();
  }

  async setSoundEnabled({ enabled }: { enabled: boolean }): Promise<void> {
    this.soundEnabled = enabled;
    if (enabled) this.sounds.preloadMessage();
    else this.sounds.stopAll();
    this.emitState();
  }

  async getState(): Promise<AudioState> {
    return this.computeState();
  }

  private emitState(): void {
    this.notifyListeners('stateChanged', { state: this.computeState() });
  }

  private computeState(): AudioState {
    return {
      ...this.longform.describe(),
      ambient: { status: this.ambient.status, trackId: this.ambient.track?.trackId ?? null },
      clip: { status: this.clip.status, clipId: this.clipId, ...this.clip.progress },
      musicEnabled: this.musicEnabled,
      soundEnabled: this.soundEnabled,
    };
  }

  /** It comes first: clip and music end, and do not return by themselves. */
  private async playLongform(): Promise<void> {
    // Without this, playing an empty queue would end clip and music and put nothing in their
    // place.
    if (this.longform.isEmpty) return;
    this.dropClip();
    // Drops the element but keeps the track, so pausing the album later does not bring the music
    // back.
    this.ambient.silence();
    await this.longform.play();
  }

  /**
   * Releases no holds; clipStop() does that itself, and playLongform() must not let the music
   * return.
   */
  private dropClip(): void {
    this.clip.drop();
    this.clipId = null;
  }
}

/** The plug-in's only one. */
export const advancedAudioWeb = new AdvancedAudioWeb();
