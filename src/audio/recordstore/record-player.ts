/** Plays the shop's records on the album channel, and keeps the player's own library of them. */
import { computed, DestroyRef, effect, inject, Injectable, Injector, signal, untracked } from '@angular/core';
import { loading } from '../../kit/loading';
import { DocumentError } from '../../platform/documents';
import { VariasService } from '../../shell/variables/varias';
import { TelemetryService } from '../../shell/telemetry';
import { EventsService } from '../../platform/events';
import { HifiService } from '../../sound/hifi';
import { AdvancedAudio, AudioState, Progress } from '../../sound/plugin/advanced-audio';
import { imageUrl } from './links';
import { AlbumSummary, MusicstoreService, RecordAlbum, RecordTrack } from './musicstore';
import { recordQueue, TrackRef, trackRefOf } from './record-queue';

const LIBRARY = 'musicstore_owned';
const LAST_ALBUM = 'musicstore_last_album';
const LAST_TRACK = 'musicstore_last_track';

/** Belongs to the page; what plays goes on without it, and is found again by the next one. */
@Injectable()
export class RecordPlayer {
  private readonly catalog = inject(MusicstoreService);
  private readonly varias = inject(VariasService);
  private readonly hifi = inject(HifiService);
  private readonly telemetry = inject(TelemetryService);
  private readonly events = inject(EventsService);

  /** Ids, in the order in which the records came into the library. */
  readonly owned = signal<readonly string[]>([], { equal: (a, b) => String(a) === String(b) });
  /** What the channel holds, playing or paused. */
  readonly current = signal<TrackRef | null>(null);
  readonly playing = signal(false);
  /** From 0 to 1. */
  readonly progress = signal(0);
  /** The last track of which the player has heard something. */
  readonly lastPlayed = signal<TrackRef | null>(null);

  /** The records themselves: without them the library cannot show its covers. */
  readonly library = loading(
    async owned => {
      const albums = await Promise.all(owned.map(id => this.catalog.getAlbum(id)));
      const isOutOfReach = (id: string, n: number) => !albums[n] && !this.catalog.isUnknown(id);
      if (owned.some(isOutOfReach)) throw new DocumentError('unavailable');
      return albums;
    },
    // A shop that was dark opens later, and only then has the records.
    () => (this.catalog.meta ? this.owned() : null),
  );
  readonly libraryAlbums = computed(() => [...new Set(this.owned())].flatMap(id => this.catalog.albumSync(id) ?? []));
  /** With those that cannot be read now. */
  readonly librarySize = computed(() =>
    this.library.state() === 'ready' ? this.libraryAlbums().length : new Set(this.owned()).size,
  );
  readonly currentAlbum = computed(() => this.catalog.albumSync(this.current()?.albumId ?? '') ?? null);
  readonly currentTrack = computed(() => {
    const tracks = this.currentAlbum()?.tracks ?? [];
    return tracks.find(({ n }) => n === this.current()?.n) ?? tracks.at(0) ?? null;
  });

  /** A start whose queue the channel has not yet taken up: what it tells until then is about what played before. */
  private nativeStarting = false;
  private starts = 0;
  /** Until it is read, nothing is followed, started or saved. */
  private readonly isRestored = this.restore();

  isOwned({ id }: Pick<AlbumSummary, 'id'>): boolean {
    return this.owned().includes(id);
  }

  isActiveTrack({ id }: Pick<AlbumSummary, 'id'>, { n }: Pick<RecordTrack, 'n'>): boolean {
    const current = this.current();
    return current?.albumId === id && current.n === n;
  }

  isAlbumPlaying({ id }: Pick<AlbumSummary, 'id'>): boolean {
    return this.playing() && this.current()?.albumId === id;
  }

  /** The track that plays is paused. A paused one begins anew. */
  async playTrack(album: RecordAlbum, track: RecordTrack): Promise<void> {
    await this.isRestored;
    void this.ensureInLibrary(album);
    if (this.isActiveTrack(album, track) && this.playing()) await this.hifi.album_togglePlayPause();
    else await this.beginPlayback(album, track);
  }

  /** Pauses the record, or plays it from its first track. */
  async playAlbum(album: AlbumSummary): Promise<void> {
    if (this.isAlbumPlaying(album)) return this.hifi.album_togglePlayPause();
    const found = await this.catalog.getAlbum(album.id);
    const first = found?.tracks?.at(0);
    if (first) await this.playTrack(found!, first);
  }

  async togglePlay(): Promise<void> {
    if (this.current()) await this.hifi.album_togglePlayPause();
  }

  async skip(direction: -1 | 1): Promise<void> {
    if (!this.current()) return;
    await (direction > 0 ? this.hifi.album_skipToNext() : this.hifi.album_skipToPrevious());
  }

  closePlayer(): Promise<void> {
    return this.stopPlayback();
  }

  async stopPlayback(): Promise<void> {
    this.starts++;
    await this.hifi.album_stop();
    this.forget();
  }

  keepSong({ id, title, artist, cover }: RecordAlbum, track: RecordTrack): void {
    const song = { title: track.title, artist, album: title, cover: imageUrl(cover), albumId: id, track: track.n };
    this.events.publish('keepSong', song);
  }

  onAudioState({ album }: AudioState): void {
    const track = album.status === 'idle' ? null : trackRefOf(album.currentTrack?.audioId);
    if (this.nativeStarting && !track) return;
    this.nativeStarting = false;
    if (!track) return this.forget();
    this.playing.set(album.status === 'playing');
    const { albumId, n } = this.current() ?? {};
    if (track.albumId !== albumId || track.n !== n) {
      this.current.set(track);
      void this.catalog.getAlbum(track.albumId);
    }
    this.follow(album.currentTrack!);
  }

  private async beginPlayback(album: RecordAlbum, track: RecordTrack): Promise<void> {
    const start = ++this.starts;
    this.nativeStarting = true;
    this.current.set({ albumId: album.id, n: track.n });
    this.progress.set(0);
    this.playing.set(true);
    try {
      await this.hifi.album_load(recordQueue(album), Math.max(0, album.tracks.indexOf(track)));
      // Another record was chosen meanwhile, or none.
      if (start !== this.starts) return;
      await this.hifi.album_togglePlayPause();
      this.telemetry.verify(`album_${album.id}`);
    } catch (error) {
      console.warn('[musicstore] album channel failed', error);
      this.forget();
    }
  }

  private async ensureInLibrary({ id }: RecordAlbum): Promise<void> {
    // A shop that lay over a chat may have added records since this one was opened.
    const owned = await this.varias.getArray<string>(LIBRARY);
    if (!owned.includes(id)) {
      owned.push(id);
      await this.varias.setArray(LIBRARY);
    }
    this.owned.set([...owned]);
  }

  private rememberPlayed(track: TrackRef): void {
    const last = this.lastPlayed();
    if (track.albumId === last?.albumId && track.n === last.n) return;
    this.lastPlayed.set(track);
    void this.varias.keepHere(LAST_ALBUM, track.albumId);
    void this.varias.keepHere(LAST_TRACK, track.n);
  }

  private forget(): void {
    this.nativeStarting = false;
    this.playing.set(false);
    this.current.set(null);
    this.progress.set(0);
  }

  private follow({ position, duration }: Progress): void {
    const current = this.current();
    if (current && position > 0) this.rememberPlayed(current);
    this.progress.set(duration ? Math.min(1, position / duration) : 0);
  }

  private async restore(): Promise<void> {
    const destroyed = inject(DestroyRef);
    const injector = inject(Injector);
    const [owned, [albumId, n]] = await Promise.all([
      this.varias.getArray<string>(LIBRARY),
      this.varias.getVariables([LAST_ALBUM, LAST_TRACK]),
    ]);
    this.owned.set([...owned]);
    if (destroyed.destroyed) return;
    const last = { albumId: String(albumId || ''), n: parseInt(String(n), 10) };
    // A shop that was dark opens later, and only then has the records.
    const opening = effect(() => void (this.catalog.meta, untracked(() => this.loadPersisted(last))), { injector });
    destroyed.onDestroy(() => opening.destroy());
    const states = this.hifi.state$.subscribe(state => this.onAudioState(state));
    const ticks = AdvancedAudio.addListener('albumPositionChanged', event => {
      if (this.current() && !this.nativeStarting) this.follow(event);
    });
    destroyed.onDestroy(() => {
      states.unsubscribe();
      void ticks.then(listener => listener.remove());
    });
  }

  private async loadPersisted(last: TrackRef): Promise<void> {
    const album = await this.catalog.getAlbum(last.albumId);
    const isThere = album?.tracks?.some(({ n }) => n === last.n);
    if (isThere && !this.lastPlayed()) this.lastPlayed.set(last);
  }
}
