/** Plays the song pieces, and lets the record of the one that sounds spin. */
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { HifiService } from '../../sound/hifi';
import type { AudioState } from '../../sound/plugin/advanced-audio';
import { trackUrl } from '../../audio/recordstore/links';
import { VibrationService } from '../../shell/vibration';
import { ScrapbookEntry } from './entries';

/** How this page knows its own tracks. */
const OWN = 'sb::';

/**
 * Not provided in root, so a component or route has to provide it, and the subscription ends along
 * with that injector.
 */
@Injectable()
export class Songs {
  private readonly hifi = inject(HifiService);
  private readonly vibration = inject(VibrationService);

  /** The key of the piece that plays. */
  readonly playingKey = signal('');
  /**
   * True from a tap until the player service first reports one of our tracks with a status other
   * than idle. Until then, reports of a foreign track or of idle are leftovers and must not clear
   * the key. After that, the same reports mean that our song is over.
   */
  private startingSong = false;

  constructor() {
    const states = this.hifi.state$.subscribe(state => this.onAudio(state));
    inject(DestroyRef).onDestroy(() => states.unsubscribe());
  }

  async toggleSong(entry: ScrapbookEntry): Promise<void> {
    void this.vibration.click();
    if (this.playingKey() === entry.key) return this.stopSong();
    const { albumId, track } = entry;
    if (!canPlay(entry)) return;
    // Set before loading, so that a second tap on the same piece during the load already stops it.
    this.playingKey.set(entry.key);
    this.startingSong = true;
    const item = {
      audioId: `${OWN}${albumId}::${track}`,
      url: trackUrl(albumId!, track!),
      title: entry.title ?? '',
      artist: entry.from ?? '',
      album: entry.album ?? '',
      artwork: entry.src ?? '',
    };
    try {
      await this.hifi.album_load([item], 0);
      await this.hifi.album_togglePlayPause();
    } catch {
      // Another piece may have been tapped while this one was loading, and its key must survive
      // this failure.
      if (this.playingKey() === entry.key) this.forget();
    }
  }

  async stopSong(): Promise<void> {
    if (!this.playingKey()) return;
    // Comes before the stop, so that reports caused by stopping find no key and are ignored.
    this.forget();
    await this.hifi.album_stop();
  }

  onAudio({ album }: AudioState): void {
    if (!this.playingKey()) return;
    const isOurs = !!album.currentTrack?.audioId.startsWith(OWN);
    // What was playing before may still report.
    if (this.startingSong) this.startingSong = !isOurs || album.status === 'idle';
    else if (!isOurs || album.status === 'idle') this.forget();
  }

  private forget(): void {
    this.startingSong = false;
    this.playingKey.set('');
  }
}

export function canPlay({ albumId, track }: ScrapbookEntry): boolean {
  // Track 0 can be played, hence the comparison with undefined. An empty albumId can't.
  return !!albumId && track !== undefined;
}
