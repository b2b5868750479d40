/** The player's records, from which they choose the song that they like best. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { Album } from './album';

/**
 * Draws one of four states, checked in this order: loading, an open record with its tracks, the
 * grid of records, or a line saying that there are none. The state lives in Album; taps call it
 * and the template follows its signals. A cover opens its record, the back button opens null and
 * so returns to the grid, and a track is picked together with its record. A track counts as the
 * favourite when both record id and title match, since another record may hold the same title.
 */
@Component({
  selector: 'app-song-shelf',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent],
  template: `
    @let favourite = album.albumSong();
    @if (album.albumRecordsLoading()) {
      <p class="waiting"><blm-icon name="record-vinyl" animation="spin" /></p>
    } @else if (album.albumRecord(); as record) {
      <button type="button" class="back" (click)="album.openRecord(null)">
        <blm-icon name="chevron-left" /> {{ texts.me_album_shelf }}
      </button>
      <div class="head">
        <img [src]="record.cover" alt="" />
        <p>
          <strong>{{ record.title }}</strong>{{ record.artist }}
        </p>
      </div>
      @for (track of record.tracks; track $index) {
        <button
          type="button"
          class="track"
          [attr.aria-pressed]="favourite?.al === record.id && favourite?.t === track.t"
          (click)="album.pickSong(record, track)"
        >
          <span>
            {{ track.t }}
            @if (track.a !== record.artist) {
              <small>{{ track.a }}</small>
            }
          </span>
          <blm-icon name="check" />
        </button>
      }
    } @else if (album.albumRecords().length) {
      <div class="records">
        @for (record of album.albumRecords(); track record.id) {
          <button type="button" [attr.aria-pressed]="favourite?.al === record.id" (click)="album.openRecord(record)">
            <img [src]="record.cover" alt="" loading="lazy" />
            <strong>{{ record.title }}</strong>
            {{ record.artist }}
          </button>
        }
      </div>
    } @else {
      <p class="nothing">{{ texts.me_album_noRecords }}</p>
    }
  `,
  styleUrl: './song-shelf.scss',
})
export class SongShelf {
  protected readonly texts = inject(LocalizationService).texts;
  /**
   * The shelf starts no loading itself. While records load, the spinner wins even over an open
   * record, because that check comes first.
   */
  protected readonly album = inject(Album);
}
