/** The town's radio station: its programme, who is on air, and what the player's radio plays. */
import { inject, Injectable } from '@angular/core';
import { LocalizationService } from '../../localization/localization';
import { LanguageDocuments } from '../../platform/language-document';
import { liveFields } from '../../platform/live-fields';
import { TelemetryService } from '../../shell/telemetry';
import { HifiService } from '../../sound/hifi';
import { AdvancedAudio } from '../../sound/plugin/advanced-audio';
import { isOnAir, RadioPlaylist, RadioProgramme, radioQueue, RadioShow } from './programme';

/**
 * A pool as the player's radio holds it. The position is 0 by its type, so it tells nothing about
 * how far the queue has got.
 */
export interface PoolReference<Pool> {
  pool: Pool;
  position: 0;
}

@Injectable({ providedIn: 'root' })
export class RadioStation extends liveFields({
  radio_shows: [] as readonly RadioShow[],
  radio_playlists: [] as readonly RadioPlaylist[],
}) {
  private readonly documents = inject(LanguageDocuments);
  private readonly localization = inject(LocalizationService);
  private readonly telemetry = inject(TelemetryService);
  private readonly hifi = inject(HifiService);
  /**
   * The language whose programme is in the two lists; null until one has been read.
   */
  private loadedLang: string | null = null;

  /** Fails when the programme cannot be read; who asks next tries anew. */
  async radio_initializeData(): Promise<void> {
    // Kept in a constant, because the player may change the language while the document is being
    // read; the answer is then dropped and the reading starts over with the new one.
    const lang = this.localization.storeLang();
    if (lang === this.loadedLang) return;
    const found = await this.documents.read<RadioProgramme>(code => ['radio', 'lkhr', 'langs', code], lang);
    // The player speaks another language by now.
    if (lang !== this.localization.storeLang()) return this.radio_initializeData();
    // A missing document is no failure: both lists become empty and the language counts as loaded,
    // so it is not asked for again until the language changes.
    if (!found) console.warn('[hifi] radio document not found');
    this.radio_shows = found?.data.shows ?? [];
    this.radio_playlists = found?.data.playlists ?? [];
    // Set last, after the read has succeeded. A read that throws leaves it as it was, which is
    // what lets the next caller try again.
    this.loadedLang = lang;
  }

  async radio_getShows(): Promise<readonly RadioShow[]> {
    await this.radio_initializeData();
    return this.radio_shows;
  }

  async radio_getPlaylists(): Promise<readonly RadioPlaylist[]> {
    await this.radio_initializeData();
    return this.radio_playlists;
  }

  /**
   * Goes by the clock of the device. When the hours of two shows overlap, the one listed first is
   * on air.
   */
  async radio_getCurrentShow(): Promise<RadioShow | null> {
    const hour = new Date().getHours();
    return (await this.radio_getShows()).find(show => isOnAir(show, hour)) ?? null;
  }

  async radio_getRecommendedPlaylist(id: string): Promise<RadioPlaylist | null> {
    return (await this.radio_getPlaylists()).find(playlist => playlist.id === id) ?? null;
  }

  /** `skipFirst` begins with music. */
  async radio_generateAndStartQueue(show: RadioShow, playlist: RadioPlaylist, skipFirst = false): Promise<void> {
    // The present time goes into the audio ids, which keeps a new queue's entries apart from those
    // of an earlier one with the same pair.
    const items = radioQueue(show, playlist, Date.now(), Math.random);
    // Loading has to be finished before playing starts, or play would meet the former queue or
    // none.
    await AdvancedAudio.radioLoadQueue({ items });
    await AdvancedAudio.radioPlay();
    for (const name of [`radio_show_${show.id}`, `radio_playlist_${playlist.id}`]) this.telemetry.logEvent(name, {});
    for (const name of [`radio_playlist_${playlist.id}`, `radio_show_${show.id}`]) this.telemetry.verify(name);
    // The queue opens with talk unless the show has no files. In that case music is first already,
    // and skipping would cost a song.
    if (skipFirst && items[0]?.type === 'speak') await AdvancedAudio.radioSkipNext();
  }

  /**
   * Pauses what plays, goes on with a queue that is loaded, and otherwise starts the first show
   * with the first playlist. If one of them is missing, nothing happens.
   */
  async radio_togglePlayPause(): Promise<void> {
    if (this.hifi.radio_isPlaying) return AdvancedAudio.radioPause();
    if (this.hifi.state.radio.queueLength) return AdvancedAudio.radioPlay();
    const [show] = await this.radio_getShows();
    // Read directly, since radio_getShows has just loaded both lists.
    const [playlist] = this.radio_playlists;
    if (show && playlist) await this.radio_generateAndStartQueue(show, playlist);
  }

  radio_skipToNext(): Promise<void> {
    return AdvancedAudio.radioSkipNext();
  }

  /**
   * The player knows only the id, so the pool is looked up in the present programme. It is null
   * before the programme is loaded, and for an id that the programme does not contain.
   */
  get radio_currentSpeakPool(): PoolReference<RadioShow> | null {
    return referenceTo(this.radio_shows, this.hifi.state.radio.activeSpeakPoolId);
  }

  get radio_currentMusicPool(): PoolReference<RadioPlaylist> | null {
    return referenceTo(this.radio_playlists, this.hifi.state.radio.activeMusicPoolId);
  }

  /** Adverts belong to the talk. */
  get radio_currentPlayingPool(): 'music' | 'speak' | null {
    // Without a track the null passes straight through; of the rest, whatever is not music counts
    // as talk.
    const { currentTrack } = this.hifi.state.radio;
    return currentTrack && (currentTrack.type === 'music' ? 'music' : 'speak');
  }
}

function referenceTo<Pool extends { id: string }>(
  pools: readonly Pool[],
  id: string | null,
): PoolReference<Pool> | null {
  const pool = pools.find(found => found.id === id);
  return pool ? { pool, position: 0 } : null;
}
