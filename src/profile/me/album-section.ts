/** Favourites, answers and the motto, as if written into an album by hand. */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { BottomSheet } from '../../kit/bottom-sheet';
import { IconComponent } from '../../kit/icon';
import { LocalizationService } from '../../localization/localization';
import { Album, ALBUM_ROWS, ANSWER_MAX } from './album';
import { SongShelf } from './song-shelf';
import { TextAnswer } from './text-answer';

/**
 * The key must be one of `ALBUM_ROWS`: the `!` only quiets the type check, and an unknown key
 * would give undefined.
 */
const rowOf = (key: string) => ALBUM_ROWS.find(row => row.key === key)!;

@Component({
  selector: 'app-profile-album',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BottomSheet, IconComponent, SongShelf, TextAnswer],
  templateUrl: './album-section.html',
  styleUrls: ['./profile-sheet.scss', './suggestions.scss', './album-section.scss'],
})
export class AlbumSection {
  protected readonly localization = inject(LocalizationService);
  protected readonly texts = this.localization.texts;
  /**
   * `Album` is not provided in the root and not here either, so an injector above this component
   * must provide it.
   */
  protected readonly album = inject(Album);
  protected readonly albumMax = ANSWER_MAX;
  /**
   * `albumRows` leaves these three out, so they are held here by name.
   */
  protected readonly story = rowOf('story');
  protected readonly song = rowOf('song');
  protected readonly motto = rowOf('motto');
}
