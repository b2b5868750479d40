/** The records that the player has taken home. */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { IconComponent } from '../../kit/icon';
import { LoadingComponent } from '../../kit/loading';
import { LocalizationService } from '../../localization/localization';
import { VibrationService } from '../../shell/vibration';
import { MsCover } from './ms-cover';
import type { RecordAlbum } from './musicstore';
import { RecordPlayer } from './record-player';

/**
 * Two sources feed this screen. Whether the library is empty is told by the owned ids, while the
 * records themselves come from the player's library loader. While that loads or after it has
 * failed, the list may be bare, but the text for an empty library stays away as long as something
 * is owned. The loader itself is passed to blm-loading below the list.
 */
@Component({
  selector: 'app-library-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LoadingComponent, MsCover],
  template: `
    <button type="button" class="back" (click)="left.emit(); click()">
      <blm-icon name="arrow-left" /> {{ texts.musicstore_store }}
    </button>
    <h1>{{ texts.musicstore_myLibrary }}</h1>
    <p>{{ count() }} {{ texts.musicstore_inYourLibrary }}</p>

    @if (!player.owned().length) {
      <div class="empty">
        <i></i><i></i><i></i><i></i>
        <p>{{ texts.musicstore_libraryEmpty }}</p>
      </div>
    }
    <div class="records">
      @for (album of player.libraryAlbums(); track album.id) {
        @let isPlaying = player.isAlbumPlaying(album);
        <div>
          <button type="button" class="open" aria-label="Open album" (click)="opened.emit(album); click()">
            <ms-cover size="fluid" [album]="album" />
          </button>
          <span class="words">
            <strong>{{ album.title }}</strong>
            {{ album.artist }}
          </span>
          <button
            type="button"
            class="play"
            [attr.aria-label]="texts.musicstore_play"
            [attr.aria-pressed]="isPlaying"
            (click)="player.playAlbum(album); click()"
          >
            <blm-icon [name]="isPlaying ? 'pause' : 'play'" />
          </button>
        </div>
      }
    </div>
    <blm-loading [of]="player.library" />
  `,
  styleUrl: './library-screen.scss',
})
export class LibraryScreen {
  /**
   * Public to the template, which asks it for the owned ids, the loaded records and which of them
   * plays.
   */
  protected readonly player = inject(RecordPlayer);
  protected readonly texts = inject(LocalizationService).texts;
  private readonly vibration = inject(VibrationService);

  /** "3 records" */
  readonly count = input.required<string>();
  /**
   * Like the opening of a record, going back is left to whoever shows this screen.
   */
  readonly left = output<void>();
  /**
   * Carries the whole record, tracks included, so the receiver has it in hand without looking it
   * up by id.
   */
  readonly opened = output<RecordAlbum>();

  constructor() {
    // Asks for the records anew each time the screen is created, so that one taken home since the
    // last visit is listed too.
    this.player.library.refresh();
  }

  protected click(): void {
    void this.vibration.click();
  }
}
