/** One record: its cover, what the counter says about it, and its tracks. */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { clockText } from '../../kit/clock-text';
import { LkhHoldDirective } from '../../kit/hold';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { CounterNoteComponent } from './counter-note';
import { MsCover } from './ms-cover';
import type { RecordAlbum, RecordTrack } from './musicstore';
import { RecordPlayer } from './record-player';

@Component({
  selector: 'app-album-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CounterNoteComponent, IconComponent, LkhHoldDirective, MsCover],
  templateUrl: './album-screen.html',
  styleUrl: './album-screen.scss',
})
export class AlbumScreen {
  protected readonly player = inject(RecordPlayer);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly vibration = inject(VibrationService);

  /** Only its name and cover, until it is loaded. */
  readonly route = input.required<RecordAlbum>();
  /**
   * Failed and unknown are kept apart so that a record that does not exist is not taken for a lost
   * connection.
   */
  readonly state = input.required<'ready' | 'loading' | 'failed' | 'unknown'>();
  /** Where the way back leads. */
  readonly albumBackLabel = input.required<string>();

  /**
   * The screen does not navigate or load by itself; it only reports, and whoever holds it acts.
   */
  readonly left = output<void>();
  readonly libraryOpened = output<void>();
  readonly reloaded = output<void>();

  protected readonly isPlaying = computed(() => this.player.isAlbumPlaying(this.route()));
  /**
   * Gives "Jazz · 1974 · 3 tracks". An empty genre or a missing year drops out together with its
   * dot, while the count stays, as its text is never empty: one track takes the singular, none or
   * several the plural.
   */
  protected readonly facts = computed(() => {
    const { genre, year, tracks } = this.route();
    const { musicstore_track: one, musicstore_tracks: many } = this.texts;
    return [genre, year, `${tracks.length} ${tracks.length === 1 ? one : many}`].filter(Boolean).join(' · ');
  });
  protected readonly fmtTime = clockText;

  /**
   * Not awaited, so the tap is felt at once and not only when the sound has loaded.
   */
  protected playTrack(track: RecordTrack): void {
    void this.player.playTrack(this.route(), track);
    this.click();
  }

  /**
   * Hands the song over with its record, as a track alone does not say where it belongs. Nothing
   * starts to play.
   */
  protected keepSong(track: RecordTrack): void {
    this.player.keepSong(this.route(), track);
    this.click();
  }

  protected click(): void {
    void this.vibration.click();
  }
}
